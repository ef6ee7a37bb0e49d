// The page's training run: working loop, results, and the way back to rest.

#include "engine/core/Clock.h"
#include "engine/motion/Animator.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/ScrollView.h"
#include "game/gameroom/GameRoomPlayerHolder.h"
#include "game/gameroom/GameRoom_Page.h"
#include "game/gameroom/room/GameRoomVisualsManager.h"
#include "game/gameroom/training/TrainAndStreamRewardElement.h"
#include "game/gameroom/training/TrainingSummationBar.h"
#include "game/gameroom/training/TrainingTrails.h"
#include "game/net/APICallManager.h"
#include "game/squad/SquadReplies.h"
#include "game/tutorial/FreeTutorialManager.h"
#include "game/tutorial/pointers/FFHighlightBox.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/menu/TopBarV3.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/glides/Glide_ScrollRect.h"

namespace vexa {
namespace {

using Effect = TrainingEffectElement::EffectToPlay;

constexpr float kFadeSeconds = 0.5f;
constexpr float kMinTimeWorkingOnTraining = 2;
/// With the top bar out, a server that never answers would leave nothing to tap.
constexpr float kMaxTimeWorkingOnTraining = 15;

void ShowResultsIn(const std::vector<Needed<GameRoomPlayerHolder>>& holders,
                   const std::vector<TrainingAndStreamingData>& results) {
  auto result = results.begin();
  for (const Ref<GameRoomPlayerHolder>& holder : holders) {
    if (holder->hidden || result == results.end()) continue;
    holder->UpdateTopSkills(result->playerData);
    holder->ShowTrainAndStreamReward(*result++);
  }
}

}  // namespace

void GameRoom_Page::TrainingClick() {
  // The answer to something else may have taken the load screen off the empty room.
  if (!gameRoomDataAccessObject) return;
  runTeamTrainingBtn->SetInteractable(false);
  if (IsHintDue()) {
    FreeTutorialManager::Instance()->CompleteOnPageEntry(kHint);
    HighlightBox->CloseAndDeactivate();
  }
  RunTeamTraining();
}

void GameRoom_Page::RunTeamTraining() {
  if (pressedTrain) return;
  OpenWorkingDisplay({this, &GameRoom_Page::GetTeamTraining});
}

void GameRoom_Page::OpenWorkingDisplay(Callback<> onOpen) {
  // What is left of the run before: its controls fading in, or its way back from a failure.
  Tween::Cancel(tweenIDs);
  pressedTrain = awaitsResults = true;
  trainingFailed = false;
  workingOnTrainingCanvasGroup->SetAlpha(0);
  workingOnTrainingCanvasGroup->GetObject().SetActive(true);
  workingOnTrainingAnimator->SetTrigger("Open");
  tweenIDs.push_back(Tween::Alpha(trainingButtonCanvasGroup, 0, kFadeSeconds));
  tweenIDs.push_back(Tween::Alpha(workingOnTrainingCanvasGroup, 1, kFadeSeconds).Then([=, this] {
    StartWorkingLoop();
    onOpen();
  }));
}

void GameRoom_Page::StartWorkingLoop() {
  trainingButtonCanvasGroup->GetObject().SetActive(false);
  workingOnTrainingAnimator->SetTrigger("Loop");
  timeStartWorkingOnTraining = Clock::RealTime();
  startedWorkingOnTraining = true;
  trainingDataReady = false;
  gameRoomVisualsManager->PlayTrainingEffects(Effect::Start);

  trainingSumBar->Init({this, &GameRoom_Page::TrainingResultsClosed}, {this, &GameRoom_Page::DeactivateFullscreen});
  PageManager::Instance()->topBar->ToggleVisibility(false, true);
  ScrollView->Get<Glide_ScrollRect>()->Run();
  ScrollView->SetEnabled(false);
}

void GameRoom_Page::GetTeamTraining() {
  APICallManager::Instance()->PostDeed(kTraining, {}, "training/run-team-training",
                                       {this, &GameRoom_Page::OnSuccessGetTeamTraining},
                                       {this, [this](const std::string&) { OnFailedToRunTraining(); }});
  After(kMaxTimeWorkingOnTraining, [this] {
    if (!trainingDataReady) OnFailedToRunTraining();
  });
}

void GameRoom_Page::OnSuccessGetTeamTraining(const Json& reply) {
  const Json& data = Member(reply, "data");
  if (IsNull(data) || forceError) return OnFailedToRunTraining();
  TeamTrainingDAO training(Read<TeamTrainingDTO>(data));

  // What the reply leaves out stays as it was.
  if (!training.results.empty()) gameRoomDataAccessObject->UpdatePlayerDataFromTraining(training.getResultPlayers());
  GiveEveryPlayerALook();
  ShowTokens(training.tokenInfo);
  if (training.GetDataTransferObject().staff_level)
    gameRoomDataAccessObject->UpdateLevelDataFromTraining(training.staffLevel);
  teamTrainingDataAccessObject = std::move(training);
  trainingDataReady = true;
  // A late reply, or one that the error pop-up's Reload brought: the token is spent, so its results are shown.
  if (trainingFailed) OpenWorkingDisplay([this] { trainingDataReady = true; });
}

void GameRoom_Page::OnFailedToRunTraining() {
  if (!startedWorkingOnTraining) return;
  startedWorkingOnTraining = false;
  trainingFailed = true;
  ShowReadyToTrain();
  CloseWorkingDisplay();
  After(1.9f, [this] { trainingSumBar->inView ? trainingSumBar->OnCloseClickEvent() : TrainingResultsClosed(); });
}

void GameRoom_Page::CloseWorkingDisplay() {
  tweenIDs.push_back(Tween::Alpha(workingOnTrainingCanvasGroup, 0, kFadeSeconds).Then([this] {
    workingOnTrainingCanvasGroup->GetObject().SetActive(false);
  }));
  After(0.5f, [this] { gameRoomVisualsManager->PlayTrainingEffects(Effect::Done); });
}

void GameRoom_Page::Update() {
  if (!startedWorkingOnTraining || !trainingDataReady) return;
  if (Clock::RealTime() - timeStartWorkingOnTraining < kMinTimeWorkingOnTraining) return;
  startedWorkingOnTraining = false;
  EndListAbove(trainingSumBar->GetObject().Height());
  trainingSumBar->EmptyBarShowSequence({this, &GameRoom_Page::NewTrainingRewardSequence});
}

void GameRoom_Page::NewTrainingRewardSequence() {
  const std::vector<TrainingAndStreamingData> mainTeamResults = teamTrainingDataAccessObject->mainTeamResults();
  const std::vector<TrainingAndStreamingData> academyTeamResults = teamTrainingDataAccessObject->academyTeamResults();
  ShowResultsOverPlayers(mainTeamResults);
  ShowResultsIn(mainPlayerHolders, mainTeamResults);
  ShowResultsIn(academyPlayerHolders, academyTeamResults);
  CloseWorkingDisplay();

  trainingTrails->SpawnAcademyParticles(academyTeamResults);
  After(0.5f, [this, mainTeamResults] {
    for (std::size_t seat = 0; seat < std::min(trainAndStreamRewards.size(), mainTeamResults.size()); ++seat)
      trainingTrails->SpawnMainTeamParticles(*trainAndStreamRewards[seat], mainTeamResults[seat], 0.33f * seat + 1);
  });

  const float panelSeconds = 0.3f * trainAndStreamRewards.size() + 1;
  After(panelSeconds + 0.5f + extraDelayUntilCloseButtonAppears + panelSeconds, [this] {
    awaitsResults = false;
    trainingSumBar->ShowCloseButton();
  });
}

void GameRoom_Page::ShowResultsOverPlayers(const std::vector<TrainingAndStreamingData>& results) {
  const Points* pointsByRoom[] = {&basementTrainAndStreamRewardPoints, &cafeTrainAndStreamRewardPoints,
                                  &hqTrainAndStreamRewardPoints};
  const Points& points = *pointsByRoom[gameRoomVisualsManager->OpenRoomIndex()];
  for (std::size_t seat = 0; seat < trainAndStreamRewards.size(); ++seat) {
    Object& panel = trainAndStreamRewards[seat]->GetObject();
    panel.SetActive(seat < results.size());
    if (seat >= results.size()) continue;
    trainAndStreamRewards[seat]->ShowTrainAndStreamReward(results[seat]);
    panel.SetAnchoredPosition(points.at(seat)->AnchoredPosition());
  }
}

void GameRoom_Page::EndListAbove(float height) {
  const float contentHeight = ScrollView->Content()->Height();
  ScrollView->Viewport()->SetSizeDelta({0, -height});
  ScrollView->Content()->SetHeight(contentHeight);
}

void GameRoom_Page::TrainingResultsClosed() {
  awaitsResults = false;
  const float barHeight = -ScrollView->Viewport()->SizeDelta().y;
  tweenIDs.push_back(Tween::Value(this, barHeight, 0.f, kFadeSeconds, {this, &GameRoom_Page::EndListAbove}));
  const int level = gameRoomDataAccessObject->staffLevel();
  if (gameRoomVisualsManager->CheckForLevelUpAfterTraining(level)) {
    gameRoomVisualsManager->PostTrainingLevelUp(level);
    // A room that has nothing to reveal would never call back.
    if (isFullScreen) {
      postTrainingLevelUpDone = {this, &GameRoom_Page::TrainingResultsClosed};
      return;
    }
  }

  pressedTrain = false;
  for (const Ref<GameRoomPlayerHolder>& holder : VisibleHolders()) holder->ShowPlayerRolesElement();
  trainingButtonCanvasGroup->SetAlpha(0);
  trainingButtonCanvasGroup->GetObject().SetActive(true);
  tweenIDs.push_back(Tween::Alpha(trainingButtonCanvasGroup, 1, kFadeSeconds));
  PageManager::Instance()->topBar->ToggleVisibility(true, true);
  ScrollView->SetEnabled(true);
}

}  // namespace vexa
