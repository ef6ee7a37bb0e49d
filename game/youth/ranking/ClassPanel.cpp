#include "game/youth/ranking/ClassPanel.h"

#include "game/squad/roles/IconsConfig.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(ClassPanel, Component, SkillTypeNameLabel, SkillTypeIcon, TypeRankPanels)

void ClassPanel::SetData(RoleSkillTypes skillType, std::vector<TypeRank> typeRanks) {
  SkillType = skillType;
  TypeRanks = std::move(typeRanks);
}

void ClassPanel::ReloadPanel() {
  SkillTypeNameLabel->SetText(GetLocalizedName());
  SkillTypeIcon->SetSprite(GetRoleSkillIcon());
  for (size_t place = 0; place < TypeRankPanels.size(); ++place) {
    TypeRankPanels[place]->SetActive(place < TypeRanks.size());
    if (place >= TypeRanks.size()) continue;
    TypeRankPanels[place]->SetData(TypeRanks[place]);
    TypeRankPanels[place]->ReloadPanel();
  }
}

std::string ClassPanel::GetLocalizedName() const { return LocalizeHelper::Get(CaptionTermOf(SkillType)); }

Ref<Sprite> ClassPanel::GetRoleSkillIcon() const { return IconsConfig::GetRoleSprite(SkillType); }

}  // namespace vexa
