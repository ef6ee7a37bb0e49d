#include "game/matchday/postmatch/overview/PostMatchMVPPanel.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/matchday/postmatch/PlayerStatsColumn.h"
#include "game/squad/SquadStage.h"
#include "game/squad/SquadTexts.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/language/Localization.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

namespace {

constexpr int kCharacterLayer = 9;

}  // namespace

DESCRIBE_COMPONENT(PostMatchMVPPanel, Component, FadedTextColor, plate, SpawnPoint, CharacterHolder, AchievementHolder,
                   Achievement, NickNameLabel, FullnameAgeLabel, CountryFlag)

std::string PostMatchMVPPanel::TextOf(const MVPAchievement& achievement) {
  const auto columns = PlayerStatsColumn::All();
  const auto column = std::ranges::find(columns, achievement.Type, &PlayerStatsColumn::accoladeType);
  const bool isKnown = column != columns.end();
  const int decimals = achievement.Amount == std::floor(achievement.Amount) ? 0 : 2;
  const std::string amount = Localization::Instance().FormatNumber(achievement.Amount, decimals);
  return Format("{0} ({1})", LocalizeHelper::Get("Game/" + (isKnown ? column->key : achievement.Type)),
                isKnown && column->isPercentage ? Format(LocalizeHelper::Get("Misc/Percent"), amount) : amount);
}

void PostMatchMVPPanel::Show(const MVPPlayer& player, Color textColor) {
  plate->SetActive(!player.NickName.empty());
  if (player.CharacterSettings)
    SquadStage::KeepArmsClose(*SquadStage::Stand(SquadStage::Build(*player.CharacterSettings), CharacterHolder,
                                                 *SpawnPoint, kCharacterLayer));
  NickNameLabel->SetColor(textColor);
  NickNameLabel->SetPlainText(player.NickName);
  FullnameAgeLabel->SetColor(FadedTextColor.value_or(Color{textColor.r, textColor.g, textColor.b, 0.25f}));
  FullnameAgeLabel->SetText(SquadTexts::FullNameAndAge(player.FullName(), player.Age));
  CountryFlag->SetSprite(PageManager::Instance()->flagConfig.GetFlagSprite(player.Country));

  Ref<Label> label;
  for (const MVPAchievement& achievement : player.MVPAchievements) {
    if (achievement.Type == "traded" || achievement.Type == "survived") continue;
    label = label ? Achievement->GetObject().Clone(AchievementHolder)->Get<Label>() : Ref<Label>(Achievement);
    label->SetColor(textColor);
    label->SetPlainText(TextOf(achievement));
  }
}

}  // namespace vexa
