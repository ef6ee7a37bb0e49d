#pragma once

#include <vector>

#include "engine/assets/Template.h"
#include "engine/motion/Tween.h"
#include "game/tutorial/help/OnPageHelp_Slide.h"

namespace engine {
struct Finger;
}

namespace vexa {

class PaginationDots;

/// Lays a help document's slides side by side, each as wide as the screen, and lets the first finger swipe them.
class PaginationController : public Component {
  COMPONENT(PaginationController)

 public:
  /// `slideChangedAction` runs whenever a swipe has settled.
  void Init(const HelpDoc& doc, Callback<> slideChangedAction);
  /// Does nothing while sliding is blocked, and for a slide that isn't there.
  void GoToSlide(int index, bool animate, Callback<> onFinish = {});
  void SetBlockSliding(bool toggle) { blockSlideMovement = toggle; }

  std::vector<Ref<OnPageHelp_Slide>> slides;
  int SlideIndex = 0;

 private:
  static constexpr double FLICK_TIME = 0.2;
  static constexpr float SWIPE_TIME = 0.5f;
  static constexpr float SCROLL_DIRECTION_ASSIGNMENT_WEIGHT = 2;
  static constexpr float FLICK_SENSITIVITY_MULTIPLIER = 0.1f;

  void Update() override;
  void SizeChanged() override { LayOutStrip(); }

  /// The slides lie a screen apart, with the chosen one in view.
  void LayOutStrip();
  Ref<OnPageHelp_Slide> CreateSlide(const HelpDoc& doc, int index);
  void Follow(const Finger& finger);
  void Move(const Finger& finger);
  void Drag(float pixels);
  void Release(const Finger& finger);
  void Settle();
  float StripX() const { return SlideContainer->AnchoredPosition().x; }
  void SetStripX(float x) { SlideContainer->SetAnchoredPosition({x, SlideContainer->AnchoredPosition().y}); }
  int LastIndex() const { return static_cast<int>(slides.size()) - 1; }

  Needed<Template> slideTemplate, specialSlideTemplate, prizePoolSlideTemplate;
  Needed<Object> SlideContainer, emptyParent;
  Needed<PaginationDots> paginationDots;

  Callback<> SlideChangedAction;
  float slideWidth = 0, canvasScale = 1;
  bool blockSlideMovement = true;
  bool sliderAnimating = false;
  bool IsScrollingHorizontally = false;
  int followedFinger = 0;
  double startTouchTime = 0;
  Vec2 startTouchPosition{0};
  TweenId glide = 0;
};

}  // namespace vexa
