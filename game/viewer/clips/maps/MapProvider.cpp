/*
 * Looks up a map's template path by its type and loads the template on request.
 */
#include "game/viewer/clips/maps/MapProvider.h"

#include <algorithm>

namespace vexa {

DESCRIBE(MapProvider::MapResourceReference, mapType, resourcePath)
DESCRIBE_COMPONENT(MapProvider, Component, _mapReferences)

Ref<Template> MapProvider::LoadMap(MapType mapType) const {
  const MapResourceReference* reference = FindMapReference(mapType);
  return reference ? Template::Load(reference->resourcePath) : nullptr;
}

const MapProvider::MapResourceReference* MapProvider::FindMapReference(MapType mapType) const {
  const auto found = std::ranges::find(_mapReferences, mapType, &MapResourceReference::mapType);
  // The pointer leads into `_mapReferences` and holds only until that list changes. Of two entries
  // for one map, the first counts.
  return found == _mapReferences.end() ? nullptr : &*found;
}

}  // namespace vexa
