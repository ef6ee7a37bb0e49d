#include "game/ui/toolkit/Magnified.h"

#include <algorithm>

#include "engine/core/Object.h"

namespace vexa {

DESCRIBE_COMPONENT(Magnified, Component, designSize, eitherSide, mostScale)

void Magnified::Fit() {
  Object& object = GetObject();
  const Vec2 room = object.Parent()->Size();
  const float wider = designSize.x > 0 ? room.x / designSize.x : room.y / designSize.y;
  const float higher = designSize.y > 0 ? room.y / designSize.y : wider;
  const float scale = std::clamp(eitherSide ? std::max(wider, higher) : std::min(wider, higher), 1.f, mostScale);

  object.SetAnchors({0, 0}, {1, 1});
  object.SetAnchoredPosition({0, 0});
  object.SetLocalScale(scale);
  object.SetSize(room / scale);
}

}  // namespace vexa
