#pragma once

#include "game/viewer/clips/MapType.h"
#include "game/viewer/clips/maps/EncounterController.h"

namespace vexa {

/// The root of a map's template: its scenery, and the encounters that are staged in it.
class Map : public Component {
  COMPONENT(Map)

 public:
  MapType GetMapType() const { return _mapType; }

 private:
  MapType _mapType = MapType::None;
  std::vector<Needed<EncounterController>> _encounterControllers;
};

}  // namespace vexa
