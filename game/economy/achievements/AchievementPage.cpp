#include "game/economy/achievements/AchievementPage.h"

#include <algorithm>

#include "engine/assets/Template.h"
#include "engine/core/Text.h"
#include "engine/ui/Label.h"
#include "game/app/DataManager.h"
#include "game/economy/achievements/Achievement.h"
#include "game/economy/achievements/AchievementEntry.h"
#include "game/net/APICallManager.h"
#include "game/net/ApiCalls.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/LogUtil.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(AchievementPage, GamePage, headerText, achivementListVisualsHolder, listIsEmptyMessage,
                   achivementListVisualItemTemplate)

void AchievementPage::Enable() {
  PageManager::ShowLoadingOverlay();
  TryGetAchievements();
}

void AchievementPage::TryGetAchievements() {
  APICallManager::Instance()->Post({{"team_id", std::to_string(DataManager::Instance().GetUser().id)}},
                                   ApiCalls::GET_ACHIEVEMENTS, {this, &AchievementPage::OnSuccess},
                                   {this, &AchievementPage::OnFail});
}

void AchievementPage::OnSuccess(const Json& results) {
  WithMember(results, "data", [this](const Json& data) { PopulateListVisuals(data); });
}

void AchievementPage::OnFail(const std::string& error) {
  LogUtil::LogError("Failed getting achievement list  |  Error =", error);
}

void AchievementPage::PopulateListVisuals(const Json& data) {
  const auto amount = [&](std::string_view key) { return std::to_string(Read<int>(RequiredMember(data, key))); };
  const std::string header = LocalizeHelper::Get("Teams/Achievements/amount_achievements_completed");
  headerText->SetText(ReplaceAll(ReplaceAll(header, "[amount1]", amount("complete")), "[amount2]", amount("total")));

  std::vector<Achievement> achievements;
  for (const Json& element : Elements(RequiredMember(data, "achievements")))
    achievements.push_back(Achievement::FromToken(element));
  std::ranges::stable_sort(achievements, &Achievement::ComesBefore);

  achivementListVisualsHolder->DestroyChildren();
  for (int place = 0; const Achievement& achievement : achievements) {
    const auto entry = achivementListVisualItemTemplate->Instantiate<AchievementEntry>(achivementListVisualsHolder);
    entry->GetObject().SetName(std::to_string(place++));
    entry->Init(achievement);
  }
  listIsEmptyMessage->SetActive(achievements.empty());
  PageManager::HideLoadingOverlay();
}

}  // namespace vexa
