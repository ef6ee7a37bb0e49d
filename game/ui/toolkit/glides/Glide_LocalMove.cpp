/*
 * Jumps to the start, then tweens the anchored position from wherever the moved object is.
 */
#include "game/ui/toolkit/glides/Glide_LocalMove.h"

namespace vexa {

DESCRIBE_COMPONENT(Glide_LocalMove, Glide_Runnable, transformToMove, startPos, endPos)

void Glide_LocalMove::Run() {
  GetObject().SetLocalPosition(startPos);
  // The lambdas hold the moved object and not `this`, so they don't need the component while the
  // tween runs.
  Tween::Property<Vec3>(
      transformToMove, endPos, time, [moved = transformToMove] { return moved->AnchoredPosition3D(); },
      [moved = transformToMove](Vec3 position) { moved->SetAnchoredPosition3D(position); })
      .With(ease);
}

}  // namespace vexa
