#include "game/economy/cards/TacticCardFace.h"

#include "engine/assets/Styles.h"
#include "engine/core/Text.h"
#include "engine/ui/Label.h"
#include "game/economy/TacticCard.h"
#include "game/net/KeyTable.h"
#include "game/ui/toolkit/language/Localization.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(TacticCardFace, Component, backgroundImg, mapName, cardName, progressTxt, progressLvl, progressBar,
                   xpBarMaxWidth, skillSprites, cardSkillHolders)

void TacticCardFace::Show(const TacticCard& card) {
  mapName->SetText(LocalizeHelper::Get("Game/" + card.map()));
  cardName->SetText(LocalizeHelper::Get("TacticCards/" + card.name()));
  ShowSkills(card.requirements());
  ShowProgress(card);
}

void TacticCardFace::ShowSkills(const std::vector<std::string>& requirements) {
  for (std::size_t place = 0; place < cardSkillHolders.size(); ++place) {
    const Ref<Sprite> icon = place < requirements.size() ? GetSkillIcon(requirements[place]) : nullptr;
    cardSkillHolders[place]->SetActive(place < requirements.size());
    const Ref<Image> image = cardSkillHolders[place]->Child(0)->Get<Image>();
    image->SetSprite(icon);
    // Without a sprite it would be a white square.
    image->SetEnabled(bool(icon));
  }
}

void TacticCardFace::ShowProgress(const TacticCard& card) {
  // No copies of none are an empty bar, and some of none a full one.
  const float share =
      card.amount() == 0 ? 0 : static_cast<float>(card.amount()) / static_cast<float>(card.nextLevelCost());
  progressBar->GetObject().SetWidth(xpBarMaxWidth * Clamp01(share));
  progressBar->SetColor(Styles::Color(card.HasCopiesToUpgrade() ? "button-orange" : "button-blue"));
  const Localization& numbers = Localization::Instance();
  progressTxt->SetText(numbers.FormatNumber(card.amount()) + "/" + numbers.FormatNumber(card.nextLevelCost()));
  progressLvl->SetText(Format("{0} {1}", LocalizeHelper::Get("Game/Sort/Level"), card.level()));
}

std::string TacticCardFace::GetSkillIconName(std::string_view skillKey) {
  constexpr KeyRow<std::string_view> kIcons[] = {
      {"movement", "skill_icon_movement"}, {"rifle", "weapon_icon_ak47"},
      {"support", "weapon_icon_ump"},      {"he", "weapon_icon_he"},
      {"smoke", "weapon_icon_smo"},        {"sniper", "weapon_icon_awp"},
      {"fire", "weapon_icon_mol"},         {"gamesense", "skill_icon_gamesense"},
      {"flash", "weapon_icon_fla"}};
  return std::string(MeaningOf(kIcons, skillKey, ""));
}

Ref<Sprite> TacticCardFace::GetSkillIcon(std::string_view skillKey) const {
  return skillSprites->GetSprite(GetSkillIconName(skillKey));
}

}  // namespace vexa
