#pragma once

#include "game/viewer/clips/maps/Encounter.h"

namespace engine {
class Camera;
}

namespace vexa {

/// A map's set of encounters.
class EncounterController : public Component {
  COMPONENT(EncounterController)

 public:
  /// The first that fits a clip plays it.
  std::vector<Needed<Encounter>> encounters;
  /// Turned off; they mark the map's best views.
  std::vector<Optional<Camera>> idleCams;
};

}  // namespace vexa
