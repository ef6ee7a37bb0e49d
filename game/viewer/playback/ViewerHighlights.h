#pragma once

#include "engine/assets/Template.h"
#include "game/viewer/RoundActions.h"
#include "game/viewer/clips/MapType.h"
#include "game/viewer/hud/IntermissionTransition.h"

namespace vexa {

class ClipVideo;
class Encounter;
class MatchHighlightController;
class MatchUtil;
class MatchviewerHighlightKillHolder;
class ViewerControls;
class ViewerMatch;
class ViewerPlayback;
class ViewerRoster;
class ViewerScoreboard;
class ViewerStage;

/// Cuts from the broadcast to a 3D clip and back. The rounds wait meanwhile, and go on exactly once: whether the clip
/// ends, is skipped, or can't be played.
class ViewerHighlights : public Component {
  COMPONENT(ViewerHighlights)

 public:
  using SkipBehaviour = IntermissionTransition::SkipHighlighButtonBehaviour;

  /// Moves the clips' holder out of the page, to the top of the scene.
  void Open();
  /// Ends all that stands in the holder. Harmless a second time.
  void Close();

  /// Passed over without a clip, and on a map that isn't among `AllowedHighlights`.
  void HighlightEvent(const RoundActions& action, MapType map);
  void SkipHighlightButtonClick(SkipBehaviour behaviour);

  std::vector<MapType> AllowedHighlights;
  Needed<Object> HighlightClip3DHolder;
  /// Those that have ended or were skipped.
  int highlightCount = 0;
  /// None between clips.
  Ref<Encounter> currentEncounter;

 private:
  MatchClip CompleteClip(MatchClip clip, MapType map) const;
  void SetHighlightDataStructure(const MatchClip& clip);
  void HighlightPreparation(const MatchClip& clip);
  void ShowViewpointAtDesk(int povId);
  Task SpawnHighlightEncounter(MatchClip clip);
  void PrepareMap(MapType map);
  Ref<Encounter> StartClip(const MatchClip& clip);
  void AddDeathInHighlight();

  void OnHighlightEventComplete();
  void CloseOnce(Task closing);
  Task OnHighlightEventCompleteSequence();
  Task SkipHighlightFromTransitionSequence();
  void ShowPopup(bool shown);
  void LeaveClip();
  void ResumeRounds();

  Needed<ViewerMatch> match;
  Needed<MatchUtil> util;
  Needed<ViewerPlayback> playback;
  Needed<ViewerControls> controls;
  Needed<ViewerScoreboard> scoreboard;
  Needed<ViewerRoster> roster;
  Needed<ViewerStage> stage;
  Needed<IntermissionTransition> intermissionTransition;
  Needed<RawImage> leftTeamLogo, rightTeamLogo;
  /// What the clip covers, and needn't be drawn meanwhile.
  std::vector<Needed<Object>> covered;

  Needed<Template> controllerTemplate;
  Needed<CanvasGroup> highlightVideoGroup;
  Needed<ClipVideo> HighlightVidPopup;
  Needed<Object> highlightUI;
  Needed<RawImage> highlightUILeftTeamLogo, highlightUIRightTeamLogo;
  Needed<Label> highlightUILeftTeamScoreTxt, highlightUIRightTeamScoreTxt, viewpointName;
  Needed<MatchviewerHighlightKillHolder> highlightKillHolder;

  Ref<MatchHighlightController> matchHighlightController;
  bool queueHighlightClipSkip = false;
  TaskHandle spawning, ending;
};

}  // namespace vexa
