#pragma once

#include "engine/core/Random.h"
#include "game/viewer/clips/MatchClip.h"

namespace vexa {

class Encounter;

/// Asks for a demo clip. A value counts only where its `override` is set.
struct ClipHighlight {
  void Init() {
    if (randomizeArea) mapArea = MapAreas{Random::Shared().Range(0, 3)};
  }

  MapType mapType = MapType::None;
  int seed = 0;
  bool overrideSeed = false;
  int ctCount = 0, tCount = 0;
  bool overrideCount = false;
  clips::Team povTeam = clips::Team::None;
  bool overridePOV = false;
  MapAreas mapArea = MapAreas::A;
  bool randomizeArea = true;
  Ref<Encounter> demoEncounter;
  bool overrideEncounter = false;
};
DESCRIBE(ClipHighlight, mapType, seed, overrideSeed, ctCount, tCount, overrideCount, povTeam, overridePOV, mapArea,
         randomizeArea, overrideEncounter)

}  // namespace vexa
