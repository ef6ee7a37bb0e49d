#include "game/tutorial/help/PaginationController.h"

#include <algorithm>
#include <span>
#include <utility>

#include "engine/platform/Input.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Pointer.h"
#include "game/tutorial/help/OnPageHelp_Slide_Special.h"
#include "game/tutorial/help/OnPageHelp_TournamentPrizePoolSlide.h"
#include "game/tutorial/help/PaginationDots.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/Settle.h"

namespace vexa {

DESCRIBE_COMPONENT(PaginationController, Component, slideTemplate, specialSlideTemplate, prizePoolSlideTemplate,
                   SlideContainer, emptyParent, paginationDots)

/// The share of the finger's movement that the strip follows beyond its ends.
constexpr float kRubberBand = 0.3f;

void PaginationController::Init(const HelpDoc& doc, Callback<> slideChangedAction) {
  if (slideChangedAction) SlideChangedAction = std::move(slideChangedAction);
  for (int index = 0; index < std::ssize(doc.slides); ++index)
    slides.emplace_back(CreateSlide(doc, index))->GetObject().SetName(std::to_string(index));
  LayOutStrip();
  paginationDots->Init(LastIndex() + 1);
  emptyParent->SetActive(slides.empty());
  SetBlockSliding(slides.size() < 2);
}

void PaginationController::LayOutStrip() {
  slideWidth = PageManager::Instance()->pageHolder->Width();
  canvasScale = PageManager::Instance()->mainCanvas->ScaleFactor();
  for (int index = 0; index < std::ssize(slides); ++index) {
    Object& slide = slides[index]->GetObject();
    slide.SetWidth(slideWidth);
    slide.SetAnchoredPosition({slideWidth * index, 0});
  }
  Tween::Cancel(glide);
  SetStripX(-slideWidth * SlideIndex);
}

Ref<OnPageHelp_Slide> PaginationController::CreateSlide(const HelpDoc& doc, int index) {
  const HelpSlideDoc& content = doc.slides[index];
  if (content.isTournamentPrizePoolSlide) {
    const auto slide = prizePoolSlideTemplate->Instantiate<OnPageHelp_TournamentPrizePoolSlide>(SlideContainer);
    slide->Init(content, doc.tournamentPrizePoolData.get());
    return slide;
  }
  if (content.isSpecialSlide) {
    const auto slide = specialSlideTemplate->Instantiate<OnPageHelp_Slide_Special>(SlideContainer);
    slide->SetSlideUp(std::ranges::none_of(std::span(doc.slides).first(index), &HelpSlideDoc::isSpecialSlide));
    return slide;
  }
  const auto slide = slideTemplate->Instantiate<OnPageHelp_Slide>(SlideContainer);
  slide->Init(content);
  return slide;
}

void PaginationController::Update() {
  if (blockSlideMovement) return;
  if (!Input::Fingers().empty()) return Follow(Input::Fingers().front());
  if (sliderAnimating) Settle();
}

void PaginationController::Follow(const Finger& finger) {
  // When the first finger has gone, the next takes over from where it is by then.
  if (finger.phase == Finger::Phase::Began || finger.id != followedFinger) {
    followedFinger = finger.id;
    startTouchTime = Clock::RealTime();
    startTouchPosition = finger.position - finger.movement;
  }
  // A quick swipe's only movement may come with its release.
  if (finger.movement != Vec2(0)) Move(finger);
  if (finger.phase == Finger::Phase::Ended) Release(finger);
}

void PaginationController::Move(const Finger& finger) {
  // A thumb rolls before it swipes, so what counts is where it has got to.
  const Vec2 reach = glm::abs(finger.position - startTouchPosition);
  IsScrollingHorizontally |=
      reach.x >= Pointer::kDragThreshold * canvasScale && reach.x > reach.y * SCROLL_DIRECTION_ASSIGNMENT_WEIGHT;
  if (IsScrollingHorizontally) Drag(finger.movement.x);
}

void PaginationController::Drag(float pixels) {
  Tween::Cancel(glide);
  const float rightEnd = -slideWidth * LastIndex();
  const float share = StripX() > 0 || StripX() < rightEnd ? kRubberBand : 1;
  SetStripX(std::clamp(StripX() + pixels * share / canvasScale, rightEnd - slideWidth, slideWidth));
  paginationDots->SetActiveDotPosition(pixels, slideWidth);
  slides[std::clamp(SlideIndex + (pixels > 0 ? -1 : 1), 0, LastIndex())]->ShowSlide();
}

void PaginationController::Release(const Finger& finger) {
  if (!std::exchange(IsScrollingHorizontally, false)) return;
  const float travelled = finger.position.x - startTouchPosition.x;
  const float screenWidth = slideWidth * canvasScale;
  // It may have been lifted at any moment since the frame before, which is long ago where frames are slow.
  const bool isFlick = Clock::RealTime() - Clock::RealDeltaTime() - startTouchTime < FLICK_TIME;
  const bool turnsThePage = std::abs(travelled) > screenWidth * FLICK_SENSITIVITY_MULTIPLIER &&
                            (isFlick || std::abs(travelled) > screenWidth / 3);
  if (turnsThePage) SlideIndex = std::clamp(SlideIndex + (travelled > 0 ? -1 : 1), 0, LastIndex());
  slides[SlideIndex]->ShowSlide();
  paginationDots->ActiveDotGoToNext(SlideIndex);
  sliderAnimating = true;
}

void PaginationController::Settle() {
  const float target = -slideWidth * SlideIndex;
  if (!HasSettled(StripX(), target)) return SetStripX(SettleStep(StripX(), target));
  SetStripX(target);
  sliderAnimating = false;
  for (const Ref<OnPageHelp_Slide>& slide : slides)
    if (slide != slides[SlideIndex]) slide->HideSlide();
  SlideChangedAction();
}

void PaginationController::GoToSlide(int index, bool animate, Callback<> onFinish) {
  if (blockSlideMovement || index < 0 || index > LastIndex()) return;
  for (int passed = std::min(index, SlideIndex); passed <= std::max(index, SlideIndex); ++passed)
    slides[passed]->ShowSlide();
  SlideIndex = index;
  sliderAnimating = false;
  Tween::Cancel(glide);
  paginationDots->ActiveDotGoToNext(index);

  const float target = -slideWidth * index;
  if (animate) {
    glide = Tween::MoveAnchored(SlideContainer, Axis::X, target, SWIPE_TIME).With(Ease::OutExpo).Then(onFinish);
    return;
  }
  SetStripX(target);
  onFinish();
}

}  // namespace vexa
