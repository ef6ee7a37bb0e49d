#include "game/tutorial/views/TutorialMask.h"

#include "engine/core/Clock.h"

namespace vexa {

DESCRIBE_COMPONENT(TutorialMask, Graphic, frame)

constexpr float kFadeSeconds = 0.25f;
/// What is left undimmed around the button. It takes no taps, since a neighbour may lie there.
constexpr float kMargin = 6;

void TutorialMask::Free(std::string targetPath) {
  target = TutorialTarget(std::move(targetPath));
  Follow();
}

void TutorialMask::Follow() {
  opening = target.RectIn(GetObject());
  frame->SetActive(opening.has_value());
  if (opening) {
    frame->SetLocalPosition({opening->Center(), 0});
    frame->SetSize(opening->Size() + 2 * kMargin);
  }
  dimming = Clamp01(dimming + (opening ? 1 : -1) * Clock::DeltaTime() / kFadeSeconds);
  InvalidateMesh();
}

bool TutorialMask::Covers(Vec2 localPoint) { return !opening || !opening->Contains(localPoint); }

void TutorialMask::BuildMesh(GraphicMesh& mesh) {
  if (dimming == 0) return;
  Color color = GetColor();
  color.a *= dimming;
  const Rect whole = GetObject().LocalRect();
  const Vec2 middle = frame->LocalPosition();
  const Rect clear = whole.Intersection({middle - frame->Size() / 2.f, middle + frame->Size() / 2.f});

  GraphicPart& part = mesh.emplace_back();
  for (const Rect& side : {Rect{whole.min, {whole.max.x, clear.min.y}}, Rect{{whole.min.x, clear.max.y}, whole.max},
                           Rect{{whole.min.x, clear.min.y}, {clear.min.x, clear.max.y}},
                           Rect{{clear.max.x, clear.min.y}, {whole.max.x, clear.max.y}}})
    if (!side.IsEmpty()) part.AddQuad(side.min, side.max, Vec2(0), Vec2(0), ToPixel(color));
}

}  // namespace vexa
