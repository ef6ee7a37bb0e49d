#pragma once

#include "engine/core/Component.h"
#include "engine/motion/Tween.h"
#include "game/viewer/hud/HighlightMaps.h"

namespace engine {
class Animator;
class CanvasGroup;
class Image;
class Label;
class RawImage;
}  // namespace engine

namespace vexa {

class MainButton;

/// Covers the broadcast between its phases: plainly, for a side switch, for the fast forward, or before a highlight.
/// It only says which view is wanted; its animator moves, and the page waits. Team 01 is the one on the left.
class IntermissionTransition : public Component {
  COMPONENT(IntermissionTransition)

 public:
  /// What a click on the skip button asks for just now.
  MEMBER_ENUM(SkipHighlighButtonBehaviour, NotAllowed, SkipFromTransition, QueueUntilReady, SkipMidClip);
  using SkipCallback = Callback<void(SkipHighlighButtonBehaviour)>;

  void Init(Ref<Texture> team01Logo, bool isCT, Ref<Texture> team02Logo, MapType map, SkipCallback callback);
  /// A map that `HighlightOverlays` doesn't list has no picture.
  void SetupMapSelection(MapType map);
  void SetRound(int team01Score, int team02Score);
  /// "A", "B" or "MID"; anything else warns, and marks the middle.
  void SetZone(std::string_view area);

  void TransitionIn();
  void TransitionOut();
  void HighlightTransitionInt(int aliveAmount, bool leftHasMostAlive);
  void SkipTransitionIn(int team01Score, int team02Score);
  void SkipScoreUpdate(int team01Score, int team02Score);
  /// The teams change sides.
  void SkipSwitch();
  /// The same with a new score, whichever view was wanted before.
  void SwitchTransitionIn(int team01Score, int team02Score);

  /// A click counts once the fade has ended.
  void FadeSkipButtonIn();
  void FadeSkipButtonOut();
  void SkipButtonSetNonInteractable();
  void SkipButtonDisable();
  // A button that isn't allowed stays so.
  void SetSkipButtonToQueueSkip();
  void SetSkipButtonToMidClipSkip();

  /// Whether it is on the screen, or on its way there.
  bool TransitionedIn = false;

 private:
  void Wake() override;

  void SetTextColor();
  void Want(bool isHighlight, bool isSkip);
  void ComeIn();
  void ChangeSides();
  void SetBehaviourIfAllowed(SkipHighlighButtonBehaviour behaviour);
  void SkipHighlightButtonClick() { SkipHighlightClipCallback(skipHighlighButtonBehaviour); }

  std::vector<HighlightMaps> HighlightOverlays;
  Needed<RawImage> Team01Logo, Team02Logo, RightLogo;
  Needed<Image> Map, Overlay;
  Needed<Object> CTWind, TWind;
  Needed<Label> Team01Score, Team02Score, LeftAliveAmountLabel;
  Color CTTextColor, TTextColor;
  Needed<Animator> animator;
  Needed<MainButton> skipHighlightBtn;
  Needed<CanvasGroup> skipHighlightBtnCanvas;

  SkipHighlighButtonBehaviour skipHighlighButtonBehaviour = SkipHighlighButtonBehaviour::NotAllowed;
  SkipCallback SkipHighlightClipCallback;
  /// Whether team 01 defends.
  bool IsCT = false;
  HighlightMaps selectedMap;
  TweenId buttonFade = 0;
};

}  // namespace vexa
