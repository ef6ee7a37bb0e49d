#include "game/ui/toolkit/ScaleToFit.h"

#include <algorithm>

#include "engine/core/Object.h"

namespace vexa {

DESCRIBE_COMPONENT(ScaleToFit, Component, content)

void ScaleToFit::Fit() {
  const Vec2 room = GetObject().Size(), size = content->Size();
  content->SetLocalScale(std::min(room.x / size.x, room.y / size.y));
}

}  // namespace vexa
