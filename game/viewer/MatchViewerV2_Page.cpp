#include "game/viewer/MatchViewerV2_Page.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/draw/Sprite.h"
#include "engine/motion/Animator.h"
#include "engine/platform/DeviceInfo.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/RawImage.h"
#include "game/app/Config.h"
#include "game/app/DataManager.h"
#include "game/character/CharacterCreator.h"
#include "game/character/PhotoShoot.h"
#include "game/matchday/PostMatchDataEntity.h"
#include "game/matchday/prematch/PrematchController.h"
#include "game/net/APICallManager.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/loading/ErrorMessageManager.h"
#include "game/ui/toolkit/colors/ColorUtility.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"
#include "game/viewer/MatchUtil.h"
#include "game/viewer/ViewerMatch.h"
#include "game/viewer/feed/ViewerFeed.h"
#include "game/viewer/hud/IntermissionTransition.h"
#include "game/viewer/hud/MatchGroupElementsHolder.h"
#include "game/viewer/hud/ViewerRoster.h"
#include "game/viewer/hud/ViewerScoreboard.h"
#include "game/viewer/hud/ViewerStage.h"
#include "game/viewer/playback/ViewerControls.h"
#include "game/viewer/playback/ViewerHighlights.h"
#include "game/viewer/playback/ViewerPlayback.h"

namespace vexa {

DESCRIBE_COMPONENT(MatchViewerV2_Page, GamePage, match, util, playback, controls, scoreboard, roster, feed, stage,
                   highlights, intermissionTransition, leftTeamLogo, rightTeamLogo, prematchController, PrematchPanel,
                   MatchPanel, MVContentPanel, background3D_Android, scoreUIHolder, BottomSectionSBUI,
                   loadingMatchCanvasGroup, loadingMatchAnimator, errorMessage, alphaTest_MatchID, backgroundClear)

namespace {

using LoadErrorType = MatchViewerV2_Page::LoadErrorType;

constexpr float kLoadingFadeSeconds = 0.5f;
constexpr float kIntroSeconds = 1;
constexpr double kLongestShirtWait = 5;

bool IsOwn(const Team& team) { return DataManager::Instance().GetUser().id == team.teamID(); }

Color FullWhite() { return ColorUtility::Instance().GetColor("FullWhite"); }

/// Null for a type that has no message of its own.
const char* TermOf(LoadErrorType type) {
  switch (type) {
    case LoadErrorType::NoData: return "Game/Error/NoDataAvailable";
    case LoadErrorType::WrongOrMissingData: return "Game/Error/An Error occured when loading";
    case LoadErrorType::ServerError: return "Game/Error/Match could not be found";
    default: return nullptr;
  }
}

std::string WithoutFullStop(std::string sentence) {
  if (sentence.ends_with('.')) sentence.pop_back();
  return sentence;
}

}  // namespace

void MatchViewerV2_Page::Enable() {
  DeviceInfo::SetKeptAwake(true);
  highlights->Open();
  const Ref<PageManager> pages = PageManager::Instance();
  intermissionTransition->GetObject().SetParent(&pages->topBarCanvas->GetObject());
  Init(pages->GetPageOptions().GetString("match_id"));
}

void MatchViewerV2_Page::Disable() {
  DeviceInfo::SetKeptAwake(false);
  Tween::Cancel(tweenIDs);
  if (intermissionTransition) intermissionTransition->GetObject().Destroy();
  highlights->Close();
  if (PageManager::IsInstantiated()) PageManager::Instance()->pageBackground->SetColor(FullWhite());
}

void MatchViewerV2_Page::Init(std::string id) {
  PageManager::ShowLoadingOverlay();
  playback->Init();
  match_id = std::move(id);
  alphaTest_MatchID->SetPlainText(Config::DEBUG() || Config::ADMIN() ? match_id : "");

  if (!TutorialManager::IsRunning()) return GetMatchInfo(match_id);
  ShowTutorialResult(PageManager::Instance()->GetPageOptions().GetObject<SharedJson>("TutorialResult"));
}

void MatchViewerV2_Page::GetMatchInfo(const std::string& id) {
  if (id.empty()) return FailedToLoadState("missing match id", LoadErrorType::ServerError);
  APICallManager::Instance()->PostAfter("", {{"match_id", id}}, "match/get-info",
                                        {this, &MatchViewerV2_Page::OnSuccess}, {this, &MatchViewerV2_Page::OnFail});
  // A run's first people take long to load. Here the load screen hides it, and the reply is awaited anyway.
  PageManager::Instance()->photoShoot->characterCreator->Repository();
}

void MatchViewerV2_Page::PlayMatch() {
  const std::string id = preMatchDataAccessObject->ID();
  if (id.empty()) return FailedToLoadState("missing prematch id", LoadErrorType::ServerError);
  APICallManager::Instance()->PostDeed("match " + id, {{"match_id", id}}, "match/play",
                                       {this, &MatchViewerV2_Page::OnSuccess}, {this, &MatchViewerV2_Page::OnFail});
}

void MatchViewerV2_Page::ShowTutorialResult(const SharedJson* reply) {
  try {
    OnSuccess(reply && *reply ? **reply : *ParseJson("null"));
  } catch (const JsonError&) {
    // The page has said so, and there is no request whose failure could be reported.
  }
}

void MatchViewerV2_Page::OnSuccess(const Json& reply) {
  try {
    const auto data = Read<MatchViewerDataEntity>(RequiredMember(reply, "data"));
    // A second preview, in answer to "match/play", would lead nowhere.
    if (!data.match && (!data.prematch || statusWasNoneOnStart))
      return FailedToLoadState("No Match Data", LoadErrorType::NoData);

    LeaveFailedState();
    if (!data.match) return PresentNewMatch(data.prematch);
    matchStatus = Fixture::Status::Played;
    StartTask(ExtractMatchData(data));
  } catch (const std::exception& error) {
    FailedToLoadState(error.what(), LoadErrorType::WrongOrMissingData);
    throw;
  }
}

void MatchViewerV2_Page::OnFail(const std::string& error) { FailedToLoadState(error, LoadErrorType::ServerError); }

void MatchViewerV2_Page::PresentNewMatch(std::shared_ptr<PreMatchDTO> record) {
  const PreMatchDAO& preview = preMatchDataAccessObject.emplace(std::move(record));
  matchStatus = Fixture::Status::None;
  statusWasNoneOnStart = true;
  match->team1Data = preview.team1;
  match->team2Data = preview.team2;
  prematchController->Init(preview, IsOwn(preview.team2), {this, &MatchViewerV2_Page::BeginNewMatchClick},
                           {this, &MatchViewerV2_Page::SkipNewMatchClick});
}

Task MatchViewerV2_Page::ExtractMatchData(MatchViewerDataEntity dataEntity) {
  if (statusWasNoneOnStart) {
    skipInsteadOfBegin ? PageManager::ShowLoadingOverlay(false) : ShowVersusOverlay();
    co_await EndOfFrame();
    PrematchPanel->SetActive(false);
  }
  co_await EndOfFrame();

  try {
    co_await ReadMatch(dataEntity);
    if (skipInsteadOfBegin)
      OpenPostMatch();
    else if (statusWasNoneOnStart)
      StartTask(PrematchToMatchSequenceSetup());
    else
      prematchController->Init(*dataEntity.match, match->userIsTeam2,
                               {this, &MatchViewerV2_Page::BeginAlreadyPlayedMatchClick},
                               {this, &MatchViewerV2_Page::SkipAlreadyPlayedMatchClick});
  } catch (const std::exception& error) {
    FailedToLoadState(error.what(), LoadErrorType::WrongOrMissingData);
  }
}

/// A step a frame, so that the load screen keeps moving.
Task MatchViewerV2_Page::ReadMatch(MatchViewerDataEntity dataEntity) {
  match->Read(dataEntity.match);
  const MatchDAO& record = *match->MatchDataAccessObject;
  // The points tell how a ladder match ended, also to who leaves it now. A tournament's waits until its result is seen.
  if (statusWasNoneOnStart && !record.IsTournament()) record.MarkAsWatched();
  co_await EndOfFrame();
  match->team1Data = record.team1;
  match->team2Data = record.team2;
  co_await EndOfFrame();
  match->userIsTeam2 = IsOwn(match->team2Data);
  co_await EndOfFrame();
  match->PostMatchOptions.Add("team1", match->team1Data)
      .Add("team2", match->team2Data)
      .Add("data", PostMatchDataEntity{dataEntity.match, dataEntity.postmatch}.ToJson());
  co_await EndOfFrame();
  for (Team* team : {&match->team1Data, &match->team2Data}) {
    for (Player& player : team->players) player.SetTeam(*team);
    co_await EndOfFrame();
  }
  util->weaponRef.insert(util->weaponRef.end(), record.weaponReferences.begin(), record.weaponReferences.end());
  co_await EndOfFrame();
  scoreboard->SetUpMapPips(record.bestOf());
  co_await EndOfFrame();
}

void MatchViewerV2_Page::FailedToLoadState(const std::string& error, LoadErrorType loadErrorType) {
  Log::Error(Format("Match {0} failed to load | Error Message: {1}", match_id, error));
  if (const char* term = TermOf(loadErrorType))
    errorMessage->SetPlainText(WithoutFullStop(LocalizeHelper::Get(term)) + ".  MatchID: " + match_id);
  SetFailed(true);
  PageManager::HideLoadingOverlay();
  // The tutorial has put away the top bar, and with it every way out.
  if (TutorialManager::IsRunning())
    PageManager::Instance()->errorMessageManager->PopError(LocalizeHelper::Get("Game/Error/Oops"));
}

void MatchViewerV2_Page::LeaveFailedState() {
  if (!errorMessage->IsActive()) return;
  SetFailed(false);
  // Takes over the load screen that the pop-up's Reload has put up, which would else go before the page is ready.
  PageManager::ShowLoadingOverlay();
}

void MatchViewerV2_Page::SetFailed(bool failed) {
  PrematchPanel->SetActive(!failed);
  MVContentPanel->SetActive(!failed);
  leftTeamLogo->SetActive(!failed);
  rightTeamLogo->SetActive(!failed);
  errorMessage->SetActive(failed);
}

void MatchViewerV2_Page::SkipNewMatchClick() {
  skipInsteadOfBegin = true;
  LoadingMatchAnimation();
}

void MatchViewerV2_Page::LoadingMatchAnimation() {
  loadingMatchCanvasGroup->SetAlpha(0);
  loadingMatchCanvasGroup->SetActive(true);
  Tween::Alpha(prematchController->buttonsCanvasGroup, 0, kLoadingFadeSeconds);
  loadingMatchAnimator->SetTrigger("Open");
  Tween::Alpha(loadingMatchCanvasGroup, 1, kLoadingFadeSeconds).Then({this, &MatchViewerV2_Page::OnLoadingMatchShown});
}

void MatchViewerV2_Page::OnLoadingMatchShown() {
  prematchController->buttonsCanvasGroup->SetActive(false);
  loadingMatchAnimator->SetTrigger("Loop");
  if (statusWasNoneOnStart) return PlayMatch();
  ShowVersusOverlay();
  StartTask(PrematchToMatchSequenceSetup());
}

void MatchViewerV2_Page::ShowVersusOverlay() {
  PageManager::ShowVSLoadingOverlay(prematchController->LeftLogo(), prematchController->RightLogo(), false);
}

void MatchViewerV2_Page::OpenPostMatch() {
  PageManager::Instance()->ReplacePage(PageState::MATCHES_POSTMATCH, match->PostMatchOptions);
}

Task MatchViewerV2_Page::PrematchToMatchSequenceSetup() {
  const MapRoundInfoDAO& firstRound = match->Round().roundInfo;
  roster->leftInMatchGroupElementsHolder->SetupTeamPlayerModels(match->GetLeftTeam());
  co_await NextFrame();
  roster->rightInMatchGroupElementsHolder->SetupTeamPlayerModels(match->GetRightTeam());
  co_await NextFrame();
  leftTeamLogo->SetTexture(prematchController->LeftLogo());
  rightTeamLogo->SetTexture(prematchController->RightLogo());
  co_await NextFrame();
  playback->UpdateScoreText();
  co_await NextFrame();
  scoreboard->UpdateCash(0, true);
  scoreboard->UpdateCash(0, false);
  co_await NextFrame();
  scoreboard->UpdateEQ(firstRound.team1EquipmentValue(), true);
  scoreboard->UpdateEQ(firstRound.team2EquipmentValue(), false);
  co_await NextFrame();
  scoreboard->SetEquipmentColors();
  co_await NextFrame();
  playback->teamWasTlastRound = firstRound.terrorist();
  intermissionTransition->Init(leftTeamLogo->GetTexture(), !match->LeftIsTerrorist(), rightTeamLogo->GetTexture(),
                               match->Map().mapType(), {highlights.Get(), &ViewerHighlights::SkipHighlightButtonClick});
  co_await NextFrame();
  roster->InitializePlayerStatusEntries();
  co_await NextFrame();
  co_await LoadingPlayers();
  co_await PrematchToMatchSequence();
}

Task MatchViewerV2_Page::LoadingPlayers() {
  do co_await NextFrame();
  while (stage->IsPopulating());
  const double givesUpAt = Clock::GameTime() + kLongestShirtWait;
  while (!stage->FirstPlayersAreDressed() && Clock::GameTime() < givesUpAt) co_await NextFrame();
}

Task MatchViewerV2_Page::PrematchToMatchSequence() {
  MVContentPanel->SetAlpha(0);
  PrematchPanel->SetActive(false);
  MatchPanel->SetActive(true);
  FadeToArena();
  co_await NextFrame();
  PageManager::HideLoadingOverlay();
  co_await Seconds(kIntroSeconds);

  if (!TutorialManager::IsRunning()) controls->SlideIn();
  roster->leftInMatchGroupElementsHolder->IntroSequence();
  roster->rightInMatchGroupElementsHolder->IntroSequence();
  for (const Ref<CanvasGroup>& group :
       std::initializer_list<Ref<CanvasGroup>>{MVContentPanel, scoreUIHolder, BottomSectionSBUI,
                                               feed->Get<CanvasGroup>(), leftTeamLogo->Get<CanvasGroup>()})
    tweenIDs.push_back(Tween::Alpha(group, 1, kIntroSeconds));
  tweenIDs.push_back(Tween::Alpha(rightTeamLogo->Get<CanvasGroup>(), 1, kIntroSeconds)
                         .Then({playback.Get(), &ViewerPlayback::BeginNextRound}));
}

/// The arena stands in the page, over the background: so it comes as the background goes.
void MatchViewerV2_Page::FadeToArena() {
  const Ref<Image> background = PageManager::Instance()->pageBackground;
  background->SetColor(FullWhite());
  background3D_Android->SetAlpha(0);
  background3D_Android->SetActive(true);
  const auto fade = [this, background](float alpha) {
    background->SetColor(Color::White().WithAlpha(alpha));
    background3D_Android->SetAlpha(1 - alpha);
  };
  const auto clear = [this, background] {
    // A page that was asked for in this very frame has put its own picture there.
    if (PageManager::Instance()->DestinationPageState() == pageState) background->SetSprite(backgroundClear);
    background->SetColor(FullWhite());
  };
  tweenIDs.push_back(Tween::Value(this, 1.f, 0.f, kIntroSeconds, fade).Then(clear));
}

}  // namespace vexa
