#pragma once

#include "engine/draw/Sprite.h"
#include "game/viewer/clips/MapType.h"

namespace vexa {

/// A map's plan, and the marks of its three areas.
struct HighlightMaps {
  MapType type = MapType::None;
  Optional<Sprite> Map, OverlayA, OverlayB, OverlayMID;
};
DESCRIBE(HighlightMaps, type, Map, OverlayA, OverlayB, OverlayMID)

}  // namespace vexa
