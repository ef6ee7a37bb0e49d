#pragma once

#include <vector>

#include "engine/ui/Image.h"
#include "game/youth/ranking/TypeRankPanel.h"

namespace vexa {

/// The ranking of one role.
class ClassPanel : public Component {
  COMPONENT(ClassPanel)

 public:
  /// Best first.
  void SetData(RoleSkillTypes skillType, std::vector<TypeRank> typeRanks);
  void Activate() { SetActive(true); }
  void Deactivate() { SetActive(false); }
  /// Shows as many rows as it has slots.
  void ReloadPanel();

 private:
  std::string GetLocalizedName() const;
  Ref<Sprite> GetRoleSkillIcon() const;

  Needed<Label> SkillTypeNameLabel;
  Needed<Image> SkillTypeIcon;
  std::vector<Needed<TypeRankPanel>> TypeRankPanels;

  RoleSkillTypes SkillType = RoleSkillTypes::Leader;
  std::vector<TypeRank> TypeRanks;
};

}  // namespace vexa
