#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "game/ui/framework/PageState.h"
#include "game/ui/framework/backgrounds/BackgroundType.h"

namespace engine {
class CanvasGroup;
class ScrollView;
}  // namespace engine

namespace vexa {

class Slide;

/// The base of the component on every page's root. A page does its own work in `Enable`, and hides the load screen
/// when it has its data; on its first frame the base fades it in and announces it, which shows its slides.
class GamePage : public Component {
  COMPONENT(GamePage)

 public:
  /// None before the page has started.
  const Ref<CanvasGroup>& PageCanvasGroup() const { return pageCanvasGroup; }
  void FadePageIn();

  // A frame later, each of these lays the active slides out side by side, shows the first and announces the page again.
  void RemoveSlides(std::vector<Ref<Slide>> slides);
  void RemoveSlide(Ref<Slide> slide);
  void RepositionSlides();

  PageState pageState = PageState::EMPTY;
  BackgroundType background = BackgroundType::STANDARD_DEFAULT;
  bool showTopAppBar = true;
  bool showTopMiddleBar = true;
  /// Whether the background drifts with `scrollRect`.
  bool enableParallaxScrolling = false;
  Optional<ScrollView> scrollRect;
  /// Whether a player who comes back finds each list where he left it. Not for lists that follow what the page opens.
  bool keepsPlaces = true;

 protected:
  /// A page that overrides it calls it too.
  void Start() override;

  /// The parent of the slides; left out, the root's first child.
  Optional<Object> slideContainer;
  /// One for each of the container's children, none where that is no active slide.
  std::vector<Ref<Slide>> slideScripts;

 private:
  std::vector<Ref<Object>> SlideObjects() const;
  Task LayOutSlides();
  void Announce();
  void OfferHelp();

  Ref<CanvasGroup> pageCanvasGroup;
};

}  // namespace vexa
