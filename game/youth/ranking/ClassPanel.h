#pragma once

#include <vector>

#include "engine/ui/Image.h"
#include "game/youth/ranking/TypeRankPanel.h"

namespace vexa {

/// The ranking of one role.
class ClassPanel : public Component {
  COMPONENT(ClassPanel)

 public:
  /// Best first. It shows as many as it has slots.
  void SetData(RoleSkillTypes skillType, const std::vector<TypeRank>& typeRanks);

 private:
  Needed<Label> SkillTypeNameLabel;
  Needed<Image> SkillTypeIcon;
  std::vector<Needed<TypeRankPanel>> TypeRankPanels;
};

}  // namespace vexa
