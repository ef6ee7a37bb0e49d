#include "game/squad/alteration/TeamAlteration_Modal.h"

#include <algorithm>

#include "engine/assets/Template.h"
#include "engine/ui/RowLayout.h"
#include "engine/ui/ScrollView.h"
#include "game/squad/alteration/AlterationPlayerPanel.h"
#include "game/tutorial/FreeTutorialManager.h"
#include "game/ui/effects/FadePanel.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(TeamAlteration_Modal, Modal, playerBeingAlteratedPanel, TitleLabel, SubTitleLabel, CloseBtn, choice,
                   candidates, PlayerHolder, panelTemplate)

namespace {

/// Fewer than five stand further apart; more than five scroll.
float SpacingFor(size_t candidates) {
  constexpr float kLeast = 12, kPerMissingPanel = 37.35206f;
  return kLeast + kPerMissingPanel * std::max(0, 5 - static_cast<int>(candidates));
}

bool IsSigningGuided() {
  const Ref<FreeTutorialManager> hints = FreeTutorialManager::Instance();
  return hints->OnPageEntryNotCompleted("Transferagent1buy") || hints->OnPageEntryNotCompleted("Transferagent2buy");
}

}  // namespace

void TeamAlteration_Modal::Init(AlterationActions alterationAction, const std::vector<Player>& players,
                                const Player& playerBeingAlterated, const std::vector<std::int64_t>& sellAmounts,
                                const std::vector<float>& topSkills, Callback<void(int)> callbackSelectedPlayerID) {
  PageManager::ShowLoadingOverlay();
  playerBeingAlteratedPanel->SetData(alterationAction, playerBeingAlterated, 0, this, false);
  playerBeingAlteratedPanel->Get<FadePanel>()->Activate();

  const bool pointsAtWeakest = IsSigningGuided();
  float scrolled = 0;
  for (size_t place = 0; place < players.size(); ++place) {
    const bool isWeakest = place < topSkills.size() && topSkills[place] == std::ranges::min(topSkills);
    const auto panel = panelTemplate->Instantiate<AlterationPlayerPanel>(&PlayerHolder->GetObject());
    panel->SetData(alterationAction, players[place], place < sellAmounts.size() ? sellAmounts[place] : 0, this,
                   pointsAtWeakest && isWeakest);
    panel->Get<FadePanel>()->Activate();
    // An arrow beyond the row's edge would guide nobody.
    if (pointsAtWeakest && isWeakest && place > 0) scrolled = float(place) / (players.size() - 1);
  }
  PlayerHolder->SetSpacing(SpacingFor(players.size()));
  candidates->SetHorizontalPosition(scrolled);
  choice->SetActive(!players.empty());

  ShowTitles(alterationAction, players, playerBeingAlterated);
  CloseBtn->SetupWithoutTextChanges({this, &Modal::Close});
  callback = std::move(callbackSelectedPlayerID);
  PageManager::HideLoadingOverlay();
}

void TeamAlteration_Modal::ShowTitles(AlterationActions action, const std::vector<Player>& players,
                                      const Player& playerBeingAlterated) {
  const auto show = [this](std::string_view title, std::string_view subTitle) {
    TitleLabel->SetText(LocalizeHelper::Get(title));
    SubTitleLabel->SetText(LocalizeHelper::Get(subTitle));
  };
  if (action != AlterationActions::Move)
    show("Game/You have too many players", "Game/Sell a player to make room for a new one");
  else if (players.empty() ? !playerBeingAlterated.onTeam() : players.front().onTeam())
    show("Game/Choose a player from your main team",
         "Game/Choose a player from your main team that you want to swap into your academy");
  else
    show("Game/Choose a player from your academy",
         "Game/Choose a player from your academy that you want to swap into your main team");
}

void TeamAlteration_Modal::ActivateCallback(int playerID) {
  // A second panel's button can still be confirmed while the dialog fades out.
  std::exchange(callback, {})(playerID);
  Close();
}

}  // namespace vexa
