#include "game/viewer/playback/ViewerPlayback.h"

#include "engine/motion/Tween.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/menu/TopBarV3.h"
#include "game/ui/toolkit/LogUtil.h"
#include "game/ui/toolkit/colors/ColorUtility.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"
#include "game/viewer/MatchUtil.h"
#include "game/viewer/ViewerMatch.h"
#include "game/viewer/feed/ViewerFeed.h"
#include "game/viewer/hud/IntermissionTransition.h"
#include "game/viewer/hud/ViewerRoster.h"
#include "game/viewer/hud/ViewerScoreboard.h"
#include "game/viewer/hud/ViewerStage.h"
#include "game/viewer/playback/ViewerActionReader.h"
#include "game/viewer/playback/ViewerControls.h"
#include "game/viewer/playback/ViewerHighlights.h"
#include "game/viewer/playback/ViewerTutorial.h"

namespace vexa {

DESCRIBE_COMPONENT(ViewerPlayback, Component, match, reader, controls, scoreboard, roster, feed, stage, highlights,
                   intermissionTransition)

namespace {

constexpr float kSideSwitchSeconds = 3;

/// Where the fast forward stops, and from where on it is of no use.
bool StartsWith13(const MapRoundDAO& round) { return round.team1Score() == 13 || round.team2Score() == 13; }

/// How the feed tells a round's end.
struct WinLook {
  const char* term;
  const char* icon;
};

std::optional<WinLook> LookOf(std::string_view winType, bool terroristsWon) {
  if (winType == "BOMB_EXPLODE") return WinLook{"Matchviewer/Bomb Detonated", "explosion"};
  if (winType == "AVERTED" || winType == "BOMB_DEFUSE") return WinLook{"Matchviewer/Threat Averted", "defuse"};
  if (winType == "TIMEOUT") return WinLook{"Matchviewer/Time Ran Out", "clock"};
  if (winType != "KILL") return {};
  return WinLook{terroristsWon ? "Matchviewer/Counter Forces Eliminated" : "Matchviewer/Terrorists Eliminated",
                 "skull"};
}

std::string Shortened(const std::string& text) { return Length(text) < 24 ? text : Substring(text, 0, 20) + "..."; }

}  // namespace

void ViewerPlayback::Init() {
  controls->Setup({this, &ViewerPlayback::PausePlayClick}, {this, &ViewerPlayback::FastForwardClick},
                  {this, &ViewerPlayback::SkipToEndClick});
}

void ViewerPlayback::BeginNextRound() {
  // The controls can be reached a moment before the first round, so the match may have been skipped already.
  if (progress == Progress::MatchOver) return;
  feed->ClearAllMessages();
  if (!match->HasRound()) return NextMap();

  const MapRoundDAO& round = match->Round();
  progress = Progress::InRound;
  reader->bombPlanted = false;
  FeedEntryData start;
  start.msgTypeID = MatchTypes::Type::ROUND_START;
  start.middle =
      ReplaceAll(LocalizeHelper::Get("Matchviewer/Round x Start"), "[count]", std::to_string(round.current + 1));
  feed->AddMessage(start);
  const auto [left, right] = match->StartScore(round);
  intermissionTransition->SetRound(left, right);
  roster->ClearSkillHistory();
  if (StartsWith13(round)) controls->DisableFastForward();

  const bool sidesChange = teamWasTlastRound != round.roundInfo.terrorist();
  if (sidesChange || intermissionTransition->TransitionedIn) StartIntermission(sidesChange);
  teamWasTlastRound = round.roundInfo.terrorist();
  Resume();

  UpdateScoreText();
  scoreboard->ShowClock(0);
  scoreboard->ReadRoundInfo(round.roundInfo);
  roster->ReadRoundInfo(round.roundInfo);
  roster->CountEarlierRounds();
  UpdateCurrentRound();
}

void ViewerPlayback::Resume() {
  const bool roundIsOn = progress == Progress::InRound || progress == Progress::RoundOver;
  if (roundIsOn && !isPaused && !isPlayingHighlight && !isPlayingIntermission) isPlay = true;
}

void ViewerPlayback::UpdateCurrentRound() {
  scoreboard->ShowRoundNumber(match->Round().current + 1);
  roundLoop = StartTask(UpdateCurrentActionsOfRound());
}

Task ViewerPlayback::UpdateCurrentActionsOfRound() {
  const MapRoundDAO& round = match->Round();
  for (size_t index = 0;; ++index) {
    for (bool goesOn = false; !goesOn;) {
      if (std::exchange(queuePause, false)) isPlay = false;
      goesOn = isPlay;
      co_await NextFrame();
    }
    if (index == round.roundActions.size()) break;

    LogUtil::Log(Format("Going through action: {0} of round: {1}", index, match->PlayingRound));
    const RoundActions& action = round.roundActions[index];
    reader->ReadAction(action);
    co_await Seconds(action.sequence);
    co_await NextFrame();
  }

  progress = Progress::RoundOver;
  RoundEndEvent(round.roundInfo.winTypeString(), round.roundInfo.winner());
  co_await Seconds(0.3f);
  feed->KillFeedUpdate();
  co_await Seconds(1.5f);
  RoundExecuted();
}

void ViewerPlayback::RoundEndEvent(const std::string& winType, int winningTeamIndex) {
  const MapRoundDAO& round = match->Round();
  team1RoundFinalScore = round.team1Score() + round.team1IsWinner();
  team2RoundFinalScore = round.team2Score() + !round.team1IsWinner();
  const auto [left, right] = match->Arrange(team1RoundFinalScore, team2RoundFinalScore);

  FeedEntryData entry;
  entry.msgTypeID = MatchTypes::Type::ROUND_WIN;
  entry.pName2 = match->TxtTCTColor(std::to_string(left), match->LeftIsTerrorist()) +
                 Format("<color=#{0}> - </color>", ColorUtility::Instance().GetColorHex("FullWhite")) +
                 match->TxtTCTColor(std::to_string(right), match->RightIsTerrorist());
  const bool terroristsWon = match->IsTerrorist(winningTeamIndex);
  if (const auto look = LookOf(winType, terroristsWon)) {
    entry.pName1 = match->TxtTCTColor(Shortened(LocalizeHelper::Get(look->term)), terroristsWon);
    entry.pSkill1 = MatchUtil::GetWinSpriteFromID(look->icon);
  }
  // The log ends with the last thing that happened, which may be long before.
  if (winType == "TIMEOUT") scoreboard->ShowClock(ViewerScoreboard::roundTimeStart);
  feed->AddMessage(entry);
}

void ViewerPlayback::RoundExecuted() {
  roster->DisableAllEffects();
  roundLoop.Stop();
  ++match->PlayingRound;
  roster->ResetHP();
  BeginNextRound();
}

void ViewerPlayback::NextMap() {
  ++match->PlayingMap;
  if (!match->HasMap()) return EndMatch();
  scoreboard->UpdateMapScore();
  intermissionTransition->SetupMapSelection(match->Map().mapType());
  match->PlayingRound = 0;
  BeginNextRound();
}

void ViewerPlayback::EndMatch() {
  progress = Progress::MatchOver;
  scoreboard->ShowOnClock("FIN");
  isPlay = false;
  highlights->Close();
  PlayVictoryReaction();
  leaving = StartTask(ReturnToHome(5));
}

void ViewerPlayback::PlayVictoryReaction() {
  const bool team1Won = team1RoundFinalScore > team2RoundFinalScore;
  stage->Cheer(team1Won != match->userIsTeam2);
}

Task ViewerPlayback::ReturnToHome(float timeLeft) {
  const auto [team1Score, team2Score] = match->MatchDataAccessObject->FinalScore();
  scoreboard->ShowFinalScore(match->Arrange(team1Score, team2Score));
  match->MatchDataAccessObject->MarkAsWatched();
  roster->CountEarlierRounds();
  scoreboard->ShowOnClock(LocalizeHelper::Get("Matchviewer/Fulltime"));
  co_await Seconds(timeLeft);

  if (TutorialManager::IsRunning())
    ViewerTutorial::ReportEnd(match->PlayingRound, match->PostMatchOptions);
  else
    PageManager::Instance()->ReplacePage(PageState::MATCHES_POSTMATCH, match->PostMatchOptions);
}

void ViewerPlayback::UpdateScoreText() {
  scoreboard->ShowScore();
  const auto [own, other] = match->StartScore(match->Round());
  if (own != 0 || other != 1 || !TutorialManager::IsRunning()) return;
  if (!match->userIsTeam2) return PauseForTutorial();
  Tween::Call(this, 0.5f, {this, &ViewerPlayback::PauseForTutorial});
}

void ViewerPlayback::PauseForTutorial() {
  // The delayed call may find the player gone on.
  if (progress == Progress::FastForward || progress == Progress::MatchOver) return;
  queuePause = true;
  isPlay = false;
  ViewerTutorial::Interrupt({this, [this] {
                               queuePause = isPaused;
                               Resume();
                             }});
}

void ViewerPlayback::StartIntermission(bool useSwitch) {
  isPlayingIntermission = true;
  isPlay = false;
  intermission = StartTask(IntermissionSequence(useSwitch));
}

Task ViewerPlayback::IntermissionSequence(bool useSwitch) {
  if (useSwitch) {
    ViewerTutorial::SetTextBoxVisible(false);
    intermissionTransition->SkipSwitch();
    co_await Seconds(kSideSwitchSeconds);
  }
  co_await Seconds(1);
  intermissionTransition->TransitionOut();
  co_await Seconds(1);
  if (TutorialManager::IsRunning())
    ViewerTutorial::SetTextBoxVisible(true);
  else
    PageManager::Instance()->topBar->ToggleVisibility(true, true);
  co_await Seconds(1);
  roster->SwitchSides();
  co_await Seconds(1);
  isPlayingIntermission = false;
  Resume();
}

void ViewerPlayback::PausePlayClick() {
  isPaused = !isPaused;
  queuePause = isPaused;
  controls->ShowPaused(isPaused);
  if (isPaused) {
    controls->BlockMVFastForwardBtn();
    controls->BlockMVSkipToEndBtn();
    return;
  }
  Resume();
  controls->UnblockMVFastForwardBtn();
  controls->UnblockMVSkipToEndBtn();
}

void ViewerPlayback::FastForwardClick() {
  if (isPlayingHighlight) return;
  // Once a map's last round is over, there is nothing left of it to run through.
  const bool roundsAreLeft = progress == Progress::InRound ||
                             (progress == Progress::RoundOver && &match->Round() != &match->Map().lastRound());
  if (roundsAreLeft) SkipTo13();
}

void ViewerPlayback::SkipToEndClick() {
  if (!isPlayingHighlight) SkipToEnd();
}

void ViewerPlayback::SkipTo13() {
  const auto [left, right] = match->StartScore(match->Round());
  PageManager::Instance()->topBar->ToggleVisibility(false, true);
  intermissionTransition->SkipTransitionIn(left, right);
  controls->DisableFastForward();
  controls->BlockAll();
  isPlay = false;
  progress = Progress::FastForward;
  fastForward = StartTask(FindRoundIndex({this, &ViewerPlayback::BeginNextRound}));
  roster->DisableAllEffects();
  roundLoop.Stop();
  intermission.Stop();
  isPlayingIntermission = false;
  roster->ResetHP();
  ViewerTutorial::Report(ViewerTutorial::Trigger::FastForwarded, match->PlayingRound);
  controls->UnblockAll();
}

Task ViewerPlayback::FindRoundIndex(Callback<> callback) {
  ViewerTutorial::SetTextBoxVisible(false);
  co_await Seconds(0.45f);

  const std::vector<MapRoundDAO>& rounds = match->Map().rounds;
  teamWasTlastRound = match->Round().roundInfo.terrorist();
  int index = match->PlayingRound;
  for (;; ++index) {
    const MapRoundDAO& round = rounds[index];
    const LeftAndRight score = match->StartScore(round);
    co_await Seconds(0.1f);
    intermissionTransition->SkipScoreUpdate(score.left, score.right);
    co_await Seconds(0.1f);
    if (round.roundInfo.terrorist() != teamWasTlastRound) {
      isPlayingIntermission = true;
      intermissionTransition->SkipSwitch();
      co_await Seconds(kSideSwitchSeconds);
      intermissionTransition->SkipTransitionIn(score.left, score.right);
      isPlayingIntermission = false;
    }
    teamWasTlastRound = round.roundInfo.terrorist();
    if (StartsWith13(round) || &round == &rounds.back()) break;
  }
  match->PlayingRound = index;
  callback();
}

void ViewerPlayback::SkipToEnd() {
  isPlay = false;
  progress = Progress::MatchOver;
  ViewerTutorial::Report(ViewerTutorial::Trigger::Skipped, match->PlayingRound);
  controls->DisableSkipToEnd();
  controls->BlockAll();
  roster->DisableAllEffects();
  for (const TaskHandle& task : {roundLoop, intermission, fastForward, leaving}) task.Stop();

  const std::vector<MatchMapDAO>& maps = match->MatchDataAccessObject->maps;
  match->PlayingMap = static_cast<int>(maps.size());
  match->PlayingRound = static_cast<int>(maps.back().rounds.size());
  highlights->Close();
  leaving = StartTask(ReturnToHome(0.1f));
}

}  // namespace vexa
