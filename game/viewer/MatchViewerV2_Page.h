#pragma once

#include "engine/motion/Tween.h"
#include "game/ladder/fixtures/Fixture.h"
#include "game/ui/framework/GamePage.h"
#include "game/viewer/MatchViewerDataEntity.h"

namespace engine {
class Animator;
class Label;
class RawImage;
class Sprite;
}  // namespace engine

namespace vexa {

class IntermissionTransition;
class MatchUtil;
class PrematchController;
class ViewerControls;
class ViewerFeed;
class ViewerHighlights;
class ViewerMatch;
class ViewerPlayback;
class ViewerRoster;
class ViewerScoreboard;
class ViewerStage;

/// The road of a match up to its first round: fetches the one of the option "match_id", hosts its presentation, has it
/// played if it is new, and brings up the broadcast. `ViewerPlayback` takes over from there.
class MatchViewerV2_Page : public GamePage {
  COMPONENT(MatchViewerV2_Page)

 public:
  MEMBER_ENUM(LoadErrorType, NoData, WrongOrMissingData, ServerError, Other);

  Needed<ViewerMatch> match;
  Needed<MatchUtil> util;
  Needed<ViewerPlayback> playback;
  Needed<ViewerControls> controls;
  Needed<ViewerScoreboard> scoreboard;
  Needed<ViewerRoster> roster;
  Needed<ViewerFeed> feed;
  Needed<ViewerStage> stage;
  Needed<ViewerHighlights> highlights;
  Needed<IntermissionTransition> intermissionTransition;
  Needed<RawImage> leftTeamLogo, rightTeamLogo;

 private:
  void Enable() override;
  void Disable() override;

  void Init(std::string id);
  void GetMatchInfo(const std::string& id);
  void PlayMatch();
  void OnSuccess(const Json& reply);
  void OnFail(const std::string& error);
  void ShowTutorialResult(const SharedJson* reply);
  void PresentNewMatch(std::shared_ptr<PreMatchDTO> record);
  Task ExtractMatchData(MatchViewerDataEntity dataEntity);
  Task ReadMatch(MatchViewerDataEntity dataEntity);

  void FailedToLoadState(const std::string& error, LoadErrorType loadErrorType);
  void LeaveFailedState();
  void SetFailed(bool failed);

  void BeginNewMatchClick() { LoadingMatchAnimation(); }
  void SkipNewMatchClick();
  void BeginAlreadyPlayedMatchClick() { LoadingMatchAnimation(); }
  void SkipAlreadyPlayedMatchClick() { OpenPostMatch(); }
  void LoadingMatchAnimation();
  void OnLoadingMatchShown();
  void ShowVersusOverlay();
  void OpenPostMatch();

  Task PrematchToMatchSequenceSetup();
  Task LoadingPlayers();
  Task PrematchToMatchSequence();
  void FadeToArena();

  Needed<PrematchController> prematchController;
  Needed<Object> PrematchPanel, MatchPanel;
  Needed<CanvasGroup> MVContentPanel, background3D_Android, scoreUIHolder, BottomSectionSBUI;
  Needed<CanvasGroup> loadingMatchCanvasGroup;
  Needed<Animator> loadingMatchAnimator;
  Needed<Label> errorMessage, alphaTest_MatchID;
  Needed<Sprite> backgroundClear;

  std::string match_id;
  Fixture::Status matchStatus = Fixture::Status::None;
  /// The match was new when the page opened, so the next record is the answer to Begin or Skip.
  bool statusWasNoneOnStart = false;
  bool skipInsteadOfBegin = false;
  std::optional<PreMatchDAO> preMatchDataAccessObject;
  std::vector<TweenId> tweenIDs;
};

}  // namespace vexa
