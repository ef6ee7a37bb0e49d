#include "game/gameroom/GameRoom_Page.h"

#include <algorithm>

#include "engine/draw/Material.h"
#include "engine/motion/Animator.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/ScrollView.h"
#include "game/app/Config.h"
#include "game/app/DataManager.h"
#include "game/app/notifications/LocalNotificationHelper.h"
#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/character/CharacterCreator.h"
#include "game/character/PhotoShoot.h"
#include "game/character/random/SeededRandom.h"
#include "game/gameroom/GameRoomPlayerHolder.h"
#include "game/gameroom/room/GameRoomVisualsManager.h"
#include "game/gameroom/training/TrainAndStreamRewardElement.h"
#include "game/gameroom/training/TrainingSummationBar.h"
#include "game/gameroom/training/TrainingTrails.h"
#include "game/net/APICallManager.h"
#include "game/squad/SquadReplies.h"
#include "game/squad/StreamOrTrain.h"
#include "game/tutorial/FreeTutorialManager.h"
#include "game/tutorial/pointers/FFHighlightBox.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/framework/menu/TopBarV3.h"
#include "game/ui/toolkit/Countdown.h"
#include "game/ui/toolkit/Renewal.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(GameRoom_Page, GamePage, runTeamTrainingBtn, testLevelUpBtn, trainAgainTxt,
                   nextTrainingAndStreamingSessionLabel, academyLabel, teamIDLabel, TrainProgress,
                   practiceAndStreamingLabel, background_clear, mainPlayerHolders, academyPlayerHolders,
                   basementPlayerModelBtnParent, cafePlayerModelBtnParent, hqPlayerModelBtnParent, ScrollView,
                   haveLeveledUpMessageParent, singleDigitObject, doubleDigit1Object, doubleDigit2Object,
                   haveLeveledUpNewLevelTxt, singleDigitMaterial, tenDigitMaterial, levelUpEffectAnimator,
                   changingRoomMessageParent, changingRoomMessageTxt, HighlightBox, resetGameRoomLevel, onDataReceived,
                   gameRoomVisualsManager, trainingButtonCanvasGroup, workingOnTrainingCanvasGroup,
                   workingOnTrainingAnimator, trainAndStreamRewards, basementTrainAndStreamRewardPoints,
                   cafeTrainAndStreamRewardPoints, hqTrainAndStreamRewardPoints, trainingSumBar, trainingTrails,
                   extraDelayUntilCloseButtonAppears, forceError, RunTeamTraining, academyChevron, sheet, roster,
                   TurnAcademyChevron)

namespace {

constexpr std::int64_t kSecondsUntilReminder = 90'000;
constexpr float kHiddenListY = -200;
constexpr float kSwitchHeight = 50;
constexpr int kLastLevelWithCaption = 10;
constexpr const char* kRoomGreetings[] = {"Moms basement, YAY", "Net Café or bust", "Pro Office coming up"};

/// The same at every visit, since his photo is kept by his id.
CharacterAppearanceSettings RandomLookOf(int playerID) {
  const SeededRandom seeded(playerID);
  auto look = PageManager::Instance()->photoShoot->characterCreator->CreateRandomCharacterAppearanceSettings();
  look.playerID = playerID;
  return look;
}

}  // namespace

void GameRoom_Page::Enable() {
  Init();
  if (IsOwnClub())
    GetObject().GetOrAdd<Renewal>()->RenewAfterPause({this, &GameRoom_Page::Init},
                                                     {this, [this] { return !pressedTrain && !isFullScreen; }});
  LocalNotificationHelper::Schedule(LocalNotificationHelper::NotificationType::YOU_CAN_TRAIN_YOUR_PLAYERS_NOW,
                                    kSecondsUntilReminder);
}

void GameRoom_Page::Disable() {
  haveLeveledUpMessageParent->SetActive(false);
  Tween::Cancel(listSlide);
  Tween::Cancel(tweenIDs);
}

void GameRoom_Page::Init() {
  GetObject().GetOrAdd<Renewal>()->NoteLoad();
  PageManager::ShowLoadingOverlay(true);
  teamID = PageManager::Instance()->GetPageOptions().GetInt("teamID");
  if (teamID == 0) teamID = static_cast<int>(DataManager::Instance().GetUser().id);

  if (IsOwnClub()) {
    if (IsHintDue()) {
      HighlightBox->Initialize(FreeFlowArrowDirection::Down, TalkingCharacter::Coach,
                               LocalizeHelper::Get("FreeFlow/Train your players and develop their skills!"), true);
      HighlightBox->ActivateAndOpen();
    }
    runTeamTrainingBtn->SetupWithOnlyTextChanges("Game/Practice And Stream", {this, &GameRoom_Page::TrainingClick});
    testLevelUpBtn->SetupWithoutTextChanges({this, [this] { gameRoomVisualsManager->TestLevelUp(); }});
  } else {
    runTeamTrainingBtn->GetObject().SetActive(false);
    trainAgainTxt->GetObject().SetActive(false);
    nextTrainingAndStreamingSessionLabel->GetObject().SetActive(false);
    practiceAndStreamingLabel->SetActive(false);
    // The place of the switches, which only the own players have.
    for (const Ref<Object>& part : {sheet, roster}) part->SetHeight(part->Height() - kSwitchHeight);
  }

  if (resetGameRoomLevel && Config::ADMIN()) {
    PlayerPrefsManager::SetLastCheckedLevel(PlayerPrefsManager::CheckType::GameroomLevel, 0);
    resetGameRoomLevel = false;
  }
  GetTeamGameRoom(teamID);
  TranslateLabels();
}

bool GameRoom_Page::IsOwnClub() const { return teamID == DataManager::Instance().GetUser().id; }

bool GameRoom_Page::IsHintDue() {
  const Ref<FreeTutorialManager> hints = FreeTutorialManager::Instance();
  return hints->IsActive && hints->OnPageEntryNotCompleted(kHint);
}

void GameRoom_Page::TranslateLabels() {
  academyLabel->SetText(LocalizeHelper::Get("Game/Academy", "Academy"));
  nextTrainingAndStreamingSessionLabel->SetText(
      LocalizeHelper::Get("Game/Next Practice And Streaming Session", "Next Practice and Streaming Session"));
  teamIDLabel->SetText(LocalizeHelper::TeamId(teamID));
}

void GameRoom_Page::GetTeamGameRoom(int teamID) {
  APICallManager::Instance()->PostAfter(kSquadChanges, {{"team_id", std::to_string(teamID)}}, "team/get-game-room",
                                        {this, &GameRoom_Page::OnSuccess});
}

void GameRoom_Page::OnSuccess(const Json& reply) {
  const Json& data = RequiredMember(reply, "data");
  gameRoomDataAccessObject.emplace(Read<GameRoomDTO>(data));
  GiveEveryPlayerALook();
  if (IsOwnClub()) ShowTokens(gameRoomDataAccessObject->training);
  // First, so that the new room doesn't take the last load's pictures for this one's.
  SetupPlayerHolders();
  gameRoomVisualsManager->SetupStart(this, gameRoomDataAccessObject->staffLevel(), !IsOwnClub());
  onDataReceived.Raise(data);
  // A page that was asked for in this very frame has put its own picture there.
  const Ref<PageManager> pages = PageManager::Instance();
  if (pages->DestinationPageState() == pageState) pages->pageBackground->SetSprite(background_clear);
}

void GameRoom_Page::GiveEveryPlayerALook() {
  for (GameRoomPlayerDAO& player : gameRoomDataAccessObject->players) {
    if (player.appearance) continue;
    player.appearance = std::make_shared<CharacterAppearanceSettings>(RandomLookOf(player.playerID()));
    player.SetTeam(gameRoomDataAccessObject->team);
  }
}

void GameRoom_Page::ShowTokens(const TokenStatsDAO& tokens) {
  DataManager::Instance().SetTrainingTokens(tokens.tokens());
  if (tokens.isTokensAvailable()) return ShowReadyToTrain();
  if (tokens.nextTokenIn() <= 0) return;

  nextTrainingAndStreamingSessionLabel->GetObject().SetActive(true);
  trainAgainTxt->Get<Countdown>()->ResetSeconds(tokens.nextTokenIn()).Play().OnCountdownEnd = {
      this, [this](float) { TakeNextToken(); }};
  trainAgainTxt->SetColor(Color::White());
  runTeamTrainingBtn->SetInteractable(false);
  runTeamTrainingBtn->buttonGraphicsHolder->SetActive(false);
  TrainProgress->GetObject().Parent()->SetActive(true);
  const double wholeWait = tokens.nextTokenInMax();
  TrainProgress->SetFillAmount(wholeWait > 0 ? Clamp01(1 - tokens.nextTokenIn() / wholeWait) : 0);
}

void GameRoom_Page::TakeNextToken() {
  DataManager::Instance().SetTrainingTokens(1);
  ShowReadyToTrain();
}

void GameRoom_Page::ShowReadyToTrain() {
  trainAgainTxt->Get<Countdown>()->ResetSeconds(0);
  trainAgainTxt->SetText("");
  runTeamTrainingBtn->SetInteractable(true);
  runTeamTrainingBtn->UpdateButtonColor(MainButtonColorPreset::ORANGE_IMPORTANT);
  runTeamTrainingBtn->buttonGraphicsHolder->SetActive(true);
  practiceAndStreamingLabel->SetActive(false);
  TrainProgress->GetObject().Parent()->SetActive(false);
  nextTrainingAndStreamingSessionLabel->GetObject().SetActive(false);
}

void GameRoom_Page::SetupPlayerModelButtons() {
  const Ref<Object> groups[] = {basementPlayerModelBtnParent, cafePlayerModelBtnParent, hqPlayerModelBtnParent};
  const Ref<Object> shown = groups[gameRoomVisualsManager->OpenRoomIndex()];
  for (const Ref<Object>& group : groups) group->SetActive(group == shown);

  const std::vector<GameRoomPlayerDAO> players = gameRoomDataAccessObject->GetMainTeam();
  for (int index = 0; const Ref<MainButton>& button : shown->GetAllBelow<MainButton>(Inactive::Include)) {
    const bool hasPlayer = index < std::ssize(players);
    button->GetObject().SetActive(hasPlayer);
    if (hasPlayer) button->Setup(players[index].nickname(), {this, [this, index] { PlayerClick(index); }});
    ++index;
  }
}

void GameRoom_Page::SetupPlayerHolders() {
  FillHolders(mainPlayerHolders, gameRoomDataAccessObject->GetMainTeam());
  FillHolders(academyPlayerHolders, gameRoomDataAccessObject->GetAcademyTeam());
  doneLoading = false;
  loading.Stop();
  loading = StartTask(WaitForPictures());
}

void GameRoom_Page::FillHolders(const Holders& holders, const std::vector<GameRoomPlayerDAO>& players) {
  for (int index = 0; index < std::ssize(holders); ++index) {
    if (index < std::ssize(players))
      holders[index]->Init(players[index], this, IsOwnClub(), index, {this, &GameRoom_Page::GoToPlayerPage});
    else
      holders[index]->Hide();
  }
}

std::vector<Ref<GameRoomPlayerHolder>> GameRoom_Page::VisibleHolders() const {
  std::vector<Ref<GameRoomPlayerHolder>> visible;
  for (const Holders* holders : {&mainPlayerHolders, &academyPlayerHolders})
    for (const Ref<GameRoomPlayerHolder>& holder : *holders)
      if (!holder->hidden) visible.push_back(holder);
  return visible;
}

Task GameRoom_Page::WaitForPictures() {
  for (const Ref<GameRoomPlayerHolder>& holder : VisibleHolders())
    while (!holder->HasPicture()) co_await EndOfFrame();
  doneLoading = true;
}

void GameRoom_Page::ActivateFullScreen() {
  isFullScreen = true;
  PageManager::Instance()->topBar->ToggleVisibility(false, true);
  if (IsOwnClub() && IsHintDue()) HighlightBox->CloseAndDeactivate();
  ToggleContent(false);
}

void GameRoom_Page::DeactivateFullscreen() {
  isFullScreen = false;
  if (Config::ADMIN() && IsOwnClub()) testLevelUpBtn->GetObject().SetActive(true);
  if (IsOwnClub() && IsHintDue()) HighlightBox->ActivateAndOpen();
  PageManager::Instance()->topBar->ToggleVisibility(true, true);
  ToggleContent(true);
  if (postTrainingLevelUpDone) After(0.5f, {this, &GameRoom_Page::RunPostTrainingLevelUpDone});
}

void GameRoom_Page::ToggleContent(bool show) {
  const Vec3 contentPosition = ScrollView->Content()->LocalPosition();
  ScrollView->Content()->SetLocalPosition({contentPosition.x, 0, contentPosition.z});
  ScrollView->SetEnabled(show);

  const Ref<CanvasGroup> group = ScrollView->Get<CanvasGroup>();
  const float from = ScrollView->GetObject().LocalPosition().y, to = show ? 0 : kHiddenListY;
  Tween::Cancel(listSlide);
  group->SetBlocksInput(show && from == to);
  if (from == to) return;

  const auto moveTo = [this, group](float y) {
    const Vec3 position = group->GetObject().LocalPosition();
    group->GetObject().SetLocalPosition({position.x, y, position.z});
    // The list stands higher than it sinks.
    group->SetAlpha(1 - y / kHiddenListY);
    FadeNames();
  };
  listSlide = Tween::Value(this, from, to, 0.4f, moveTo).With(Ease::OutSine).Then([=] { group->SetBlocksInput(show); });
}

void GameRoom_Page::FadeNames() {
  const float alpha = ScrollView->Get<CanvasGroup>()->Alpha() * ScrollView->VerticalPosition();
  for (const Ref<Object>& names : {basementPlayerModelBtnParent, cafePlayerModelBtnParent, hqPlayerModelBtnParent})
    names->Get<CanvasGroup>()->SetAlpha(alpha);
}

void GameRoom_Page::TurnAcademyChevron(Vec2 scrolled) {
  academyChevron->SetLocalEuler({0, 0, 180 * (1 - scrolled.y)});
  FadeNames();
}

void GameRoom_Page::ShowLevelUp(int newLevel) {
  haveLeveledUpMessageParent->SetActive(true);
  haveLeveledUpNewLevelTxt->SetText(LocalizeHelper::Get("Game/Organization Level Up"));
  haveLeveledUpNewLevelTxt->GetObject().SetActive(newLevel <= kLastLevelWithCaption);

  const std::string digits = std::to_string(std::max(newLevel, 0));
  const bool hasTwo = digits.size() > 1;
  singleDigitObject->SetActive(!hasTwo);
  doubleDigit1Object->SetActive(hasTwo);
  doubleDigit2Object->SetActive(hasTwo);
  if (hasTwo) tenDigitMaterial->SetInt("_Number", digits[0] - '0');
  singleDigitMaterial->SetInt("_Number", digits[hasTwo ? 1 : 0] - '0');
  levelUpEffectAnimator->SetTrigger("reveal");
}

void GameRoom_Page::ShowChangingRoomScreen(int roomID) {
  if (roomID >= 0 && roomID < std::ssize(kRoomGreetings)) changingRoomMessageTxt->SetText(kRoomGreetings[roomID]);
  changingRoomMessageParent->SetActive(true);
  changingRoom.Stop();
  changingRoom = StartTask(EndChangingRoomScreen());
}

Task GameRoom_Page::EndChangingRoomScreen() {
  co_await Seconds(2.5f);
  RunPostTrainingLevelUpDone();
  changingRoomMessageParent->SetActive(false);
  DeactivateFullscreen();
}

void GameRoom_Page::RunPostTrainingLevelUpDone() { std::exchange(postTrainingLevelUpDone, {})(); }

void GameRoom_Page::PlayerClick(int index) {
  // In full-screen mode a new level is being revealed, which leaving would lose.
  if (awaitsResults || isFullScreen || ModalManager::Instance()->ModalIsVisible()) return;
  const std::vector<GameRoomPlayerDAO> players = gameRoomDataAccessObject->GetMainTeam();
  if (index >= std::ssize(players)) return;
  PageManager::Instance()->ShowPage(PageState::PLAYER, PageOptions().Add("player_id", players[index].playerID()));
}

void GameRoom_Page::GoToPlayerPage(int playerID) {
  if (awaitsResults) return;
  PageManager::Instance()->ShowPage(
      PageState::PLAYER, PageOptions().Add("player_id", playerID).Add("players", gameRoomDataAccessObject->players));
}

void GameRoom_Page::SetPlayerStreamOrTrain(int playerID, bool streaming) { StreamOrTrain::Send(playerID, streaming); }

}  // namespace vexa
