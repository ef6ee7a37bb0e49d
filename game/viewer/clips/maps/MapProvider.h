#pragma once

#include "engine/assets/Template.h"
#include "game/viewer/clips/MapType.h"

namespace vexa {

/// Where the maps' templates lie. They are named by path, so that only the one in use is loaded.
class MapProvider : public Component {
  COMPONENT(MapProvider)

 public:
  struct MapResourceReference {
    MapType mapType = MapType::None;
    std::string resourcePath;
  };

  /// None for a map that isn't listed, or whose file is missing or broken.
  Ref<Template> LoadMap(MapType mapType) const;
  const MapResourceReference* FindMapReference(MapType mapType) const;

  std::vector<MapResourceReference> _mapReferences;
};

}  // namespace vexa
