#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

class IntermissionTransition;
class ViewerActionReader;
class ViewerControls;
class ViewerFeed;
class ViewerHighlights;
class ViewerMatch;
class ViewerRoster;
class ViewerScoreboard;
class ViewerStage;

/// Plays the log back, round after round and map after map, and does what the three controls ask for.
class ViewerPlayback : public Component {
  COMPONENT(ViewerPlayback)

 public:
  void Init();
  /// Starts the round at `PlayingRound`, or goes on to the next map when there is none.
  void BeginNextRound();
  /// The score at the round's start. In the forced tutorial, the first lost round stops the match for a word.
  void UpdateScoreText();
  /// Holds the rounds until the widget, which shows or comes for the switch, has left.
  void StartIntermission(bool useSwitch);
  /// Sets `isPlay`, unless the player's pause or anything else still holds the rounds.
  void Resume();

  /// Whether the round loop may go on. Anybody may clear it; `Resume` sets it.
  bool isPlay = false;
  bool isPlayingHighlight = false;
  bool isPlayingIntermission = false;
  /// The team, 1 or 2, that attacked in the round before.
  int teamWasTlastRound = 1;

 private:
  enum class Progress { NotBegun, InRound, RoundOver, FastForward, MatchOver };

  void UpdateCurrentRound();
  Task UpdateCurrentActionsOfRound();
  void RoundEndEvent(const std::string& winType, int winningTeamIndex);
  void RoundExecuted();
  void NextMap();
  void EndMatch();
  void PlayVictoryReaction();
  Task ReturnToHome(float timeLeft);
  Task IntermissionSequence(bool useSwitch);
  void PauseForTutorial();

  void PausePlayClick();
  void FastForwardClick();
  void SkipToEndClick();
  void SkipTo13();
  Task FindRoundIndex(Callback<> callback);
  void SkipToEnd();

  Needed<ViewerMatch> match;
  Needed<ViewerActionReader> reader;
  Needed<ViewerControls> controls;
  Needed<ViewerScoreboard> scoreboard;
  Needed<ViewerRoster> roster;
  Needed<ViewerFeed> feed;
  Needed<ViewerStage> stage;
  Needed<ViewerHighlights> highlights;
  Needed<IntermissionTransition> intermissionTransition;

  Progress progress = Progress::NotBegun;
  /// The player's own pause, which outlasts intermissions and highlights.
  bool isPaused = false;
  /// A pause that the round loop takes at its next poll.
  bool queuePause = false;
  int team1RoundFinalScore = 0, team2RoundFinalScore = 0;
  TaskHandle roundLoop, intermission, fastForward, leaving;
};

}  // namespace vexa
