#include "game/youth/ranking/ClassPanel.h"

#include "game/squad/roles/IconsConfig.h"
#include "game/ui/toolkit/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(ClassPanel, Component, SkillTypeNameLabel, SkillTypeIcon, TypeRankPanels)

void ClassPanel::SetData(RoleSkillTypes skillType, const std::vector<TypeRank>& typeRanks) {
  SkillTypeNameLabel->SetText(LocalizeHelper::Get(CaptionTermOf(skillType)));
  SkillTypeIcon->SetSprite(IconsConfig::GetRoleSprite(skillType));
  for (size_t place = 0; place < TypeRankPanels.size(); ++place) {
    TypeRankPanels[place]->SetActive(place < typeRanks.size());
    if (place < typeRanks.size()) TypeRankPanels[place]->SetData(typeRanks[place]);
  }
}

}  // namespace vexa
