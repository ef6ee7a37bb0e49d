#include "tests/game/support/StillFrames.h"

#include <gtest/gtest.h>

#include "engine/core/App.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "game/ui/framework/PageManager.h"
#include "tests/engine/support/PictureDifference.h"

namespace vexa {

namespace {

/// The two ways in which the software renderer draws the same differ by up to so much.
constexpr int kSameToTheEye = 3;

void Compare(const Bitmap& shown, const Bitmap& drawn, const char* what) {
  const int difference = LargestDifference(shown, drawn);
  if (difference <= kSameToTheEye) return;
  shown.SavePng(testing::TempDir() + "/still-shown.png");
  drawn.SavePng(testing::TempDir() + "/still-drawn.png");
  ADD_FAILURE() << what << " differs by " << difference << "; see still-*.png in " << testing::TempDir();
}

/// The part of a picture of the screen in which an object lies.
Bitmap PartUnder(const Object& object, const Bitmap& screen) {
  const Ref<Canvas> canvas = Canvas::Of(object);
  const auto pixel = [&](Vec2 corner) {
    return glm::ivec2(glm::round(canvas->WorldToScreen(object.PointToWorld({corner, 0}))));
  };
  const glm::ivec2 from = glm::max(pixel(object.LocalRect().min), 0);
  const glm::ivec2 to = glm::min(pixel(object.LocalRect().max), {screen.Width(), screen.Height()});
  return screen.Cropped(from.x, screen.Height() - to.y, to.x - from.x, to.y - from.y);
}

}  // namespace

StillFrames::StillFrames() {
  // The screen must have joined the frames first.
  Screen::Size();
  App::Current().At(Phase::AfterFrame).Add(this, &StillFrames::EndFrame);
}

void StillFrames::EndFrame() {
  App::Current().At(Phase::Draw).Raise();
  if (Screen::ShownFrame() == Clock::Frame()) return shown.reset();
  ++leftOut;
  if (!shown) shown = Screen::Shown();
  Compare(*shown, Screen::Picture(), "A frame that was left out");

  const PageManager& pages = *PageManager::Instance();
  for (const Object* covered : {&pages.mainCanvas->GetObject(), &*pages.pageHolder}) {
    const Ref<CanvasGroup> group = covered->Get<CanvasGroup>();
    if (!group->IsCovered()) continue;
    const Ref<Object> cover = group->Cover();
    group->SetCover(nullptr);
    Compare(PartUnder(*cover, *shown), PartUnder(*cover, Screen::Picture()), "A dialog through which the page shows");
    group->SetCover(cover);
  }
}

}  // namespace vexa
