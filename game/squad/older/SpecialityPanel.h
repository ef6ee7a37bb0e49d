#pragma once

#include "engine/core/Component.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/squad/RoleSkill.h"

namespace vexa {

/// One role as a chip: its icon, its name in English, and its value.
class SpecialityPanel : public Component {
  COMPONENT(SpecialityPanel)

 public:
  void SetData(RoleSkill role) { roleSkill = role; }
  void ReloadPanel();

 private:
  RoleSkill roleSkill;
  /// A fallback, then one for each role by its number.
  std::vector<Needed<Sprite>> SkillIcons;
  Needed<Label> label;
  Needed<Image> Icon;
};

}  // namespace vexa
