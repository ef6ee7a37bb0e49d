/*
 * Sets a page up when it starts: collects its slides, prepares its lists, fades it in and reports
 * it to the page manager. Removing slides starts a task that lays out the rest a frame later and
 * reports again, so that the manager gets the new list. Each report ends by deciding what the top
 * bar does about help.
 */
#include "game/ui/framework/GamePage.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/ScrollView.h"
#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/tutorial/TutorialManager.h"
#include "game/tutorial/help/OnPageHelp_Modal.h"
#include "game/ui/framework/KeptPlace.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/Slide.h"
#include "game/ui/framework/menu/TopBarV3.h"
#include "game/ui/toolkit/glides/GlideHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(GamePage, Component, pageState, background, showTopAppBar, showTopMiddleBar, enableParallaxScrolling,
                   scrollRect, keepsPlaces, slideContainer)

void GamePage::Start() {
  pageCanvasGroup = GetObject().GetOrAdd<CanvasGroup>();
  // Without a container set, the first child serves; a page with no children has no slides.
  if (!slideContainer && GetObject().ChildCount() > 0) slideContainer = GetObject().Child(0);
  // An inactive child leaves an empty entry here, so the indexes match the container's children.
  // LayOutSlides leaves such children out instead.
  for (const Ref<Object>& child : SlideObjects())
    slideScripts.push_back(child->IsActive() ? child->Get<Slide>() : nullptr);
  if (keepsPlaces && PageManager::IsInstantiated())
    for (const Ref<ScrollView>& list : GetObject().GetAllBelow<ScrollView>(Inactive::Include))
      if (list->IsVertical()) list->GetObject().GetOrAdd<KeptPlace>();
  FadePageIn();
  Announce();
}

void GamePage::FadePageIn() { GlideHelper::FadeInContent(pageCanvasGroup); }

void GamePage::RemoveSlides(std::vector<Ref<Slide>> slides) {
  for (const Ref<Slide>& slide : slides)
    if (slide) slide->GetObject().Destroy();
  RepositionSlides();
}

void GamePage::RemoveSlide(Ref<Slide> slide) { RemoveSlides({slide}); }

void GamePage::RepositionSlides() { StartTask(LayOutSlides()); }

std::vector<Ref<Object>> GamePage::SlideObjects() const {
  return slideContainer ? slideContainer->Children() : std::vector<Ref<Object>>();
}

Task GamePage::LayOutSlides() {
  // The frame's wait gives slides that were just destroyed time to leave the container.
  co_await NextFrame();
  const float slideWidth = PageManager::Instance()->mainCanvas->GetObject().Width();
  slideScripts.clear();
  for (const Ref<Object>& child : SlideObjects()) {
    if (!child->IsActive()) continue;
    const Ref<Slide> slide = child->Get<Slide>();
    // The count so far gives the place: with a canvas 1280 wide, the slides stand at 0, 1280 and
    // 2560.
    child->SetLocalPosition({slideScripts.size() * slideWidth, 0, 0});
    if (slide) slideScripts.empty() ? slide->ShowSlide() : slide->HideSlide();
    // A child without a Slide is added as an empty entry, because it takes up a place as well.
    slideScripts.push_back(slide);
  }
  // Brings the first slide back into view. The check also covers a page without a container.
  if (!slideScripts.empty()) slideContainer->SetLocalPosition({});
  Announce();
}

void GamePage::Announce() {
  // A page that is looked at alone has nobody to tell.
  const Ref<PageManager> pages = PageManager::Instance();
  if (!pages) return;
  pages->UpdatePageInfo(
      {.page = this, .pageState = pageState, .pageOptions = pages->GetPageOptions(), .slideScripts = slideScripts});
  OfferHelp();
}

void GamePage::OfferHelp() {
  const Ref<TopBarV3> topBar = PageManager::Instance()->topBar;
  if (OnPageHelp_Modal::GetPageKeyFromState(pageState) == OnPageHelp_Modal::kNoHelp)
    return topBar->ToggleHelp(false, false);

  const bool seen = PlayerPrefsManager::GetHasSeenHelp(pageState);
  // Pages other than home never open their help here; the second flag just tells the bar that it
  // hasn't been seen.
  if (pageState != PageState::HOME) return topBar->ToggleHelp(true, !seen);
  topBar->ToggleHelp(true, false);
  // Closing it completes a step, so during the tutorial it comes only in the step that is meant for it.
  const Ref<TutorialTypeData> step = TutorialManager::Instance()->GetCurrentTutorialTypeData();
  // During a tutorial the step alone decides, even if the help has been seen before. Without a
  // step, it opens until it has been seen.
  if (step ? !step->ShowHelpOnPage : seen) return;
  topBar->ShowConfetti();
  topBar->ShowHelp(false);
}

}  // namespace vexa
