/*
 * Draws the dimmed screen with a hole around one button and decides which taps are held back. Free
 * names the button and the lit spot; Follow looks them up at once and again in each LateUpdate,
 * then has the mesh rebuilt. Taps go by the opening itself, while the drawn hole is the frame, 6
 * units larger on each side.
 */
#include "game/tutorial/views/TutorialMask.h"

#include <vector>

#include "engine/core/Clock.h"

namespace vexa {

DESCRIBE_COMPONENT(TutorialMask, Graphic, frame)

constexpr float kFadeSeconds = 0.25f;
/// What is left undimmed around the button. It takes no taps, since a neighbour may lie there.
constexpr float kMargin = 6;

namespace {

/// What is left of the rectangles around a hole.
std::vector<Rect> Without(const std::vector<Rect>& rects, const Rect& hole) {
  std::vector<Rect> left;
  for (const Rect& rect : rects) {
    const Rect cut = rect.Intersection(hole);
    if (cut.IsEmpty()) {
      left.push_back(rect);
      continue;
    }
    // Two strips over the full width, then the pieces left and right of the hole. A hole from (40,
    // 40) to (60, 60) in a square of 100 leaves two of 100 x 40 and two of 40 x 20. They don't
    // overlap, as a translucent colour would show darker there.
    for (const Rect& side :
         {Rect{rect.min, {rect.max.x, cut.min.y}}, Rect{{rect.min.x, cut.max.y}, rect.max},
          Rect{{rect.min.x, cut.min.y}, {cut.min.x, cut.max.y}}, Rect{{cut.max.x, cut.min.y}, {rect.max.x, cut.max.y}}})
      if (!side.IsEmpty()) left.push_back(side);
  }
  return left;
}

}  // namespace

void TutorialMask::Free(std::string targetPath, std::string spotlightPath, bool dims) {
  target = TutorialTarget(std::move(targetPath));
  spotlight = TutorialTarget(std::move(spotlightPath));
  isDimmed = dims;
  Follow();
}

void TutorialMask::Follow() {
  opening = target.RectIn(GetObject());
  frame->SetActive(opening && isDimmed);
  // Without an opening, frame and lit keep their last values, so the hole stays in place while the
  // dimming fades out.
  if (opening) {
    frame->SetLocalPosition({opening->Center(), 0});
    frame->SetSize(opening->Size() + 2 * kMargin);
    lit = spotlight.RectIn(GetObject());
  }
  dimming = Clamp01(dimming + (opening && isDimmed ? 1 : -1) * Clock::DeltaTime() / kFadeSeconds);
  InvalidateMesh();
}

bool TutorialMask::Covers(Vec2 localPoint) { return !opening || !opening->Contains(localPoint); }

void TutorialMask::BuildMesh(GraphicMesh& mesh) {
  if (dimming == 0) return;
  Color color = GetColor();
  color.a *= dimming;
  const Vec2 middle = frame->LocalPosition();
  std::vector<Rect> dimmed =
      Without({GetObject().LocalRect()}, {middle - frame->Size() / 2.f, middle + frame->Size() / 2.f});
  if (lit) dimmed = Without(dimmed, *lit);

  GraphicPart& part = mesh.emplace_back();
  for (const Rect& rect : dimmed) part.AddQuad(rect.min, rect.max, Vec2(0), Vec2(0), ToPixel(color));
}

}  // namespace vexa
