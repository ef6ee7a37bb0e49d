#pragma once

#include "game/viewer/clips/MapType.h"
#include "game/viewer/clips/WeaponsAllowed.h"

namespace vexa {

struct MatchClip;

/// What a clip asks of an encounter, or what an encounter can play.
struct MatchClipInfo {
  /// A player who is on neither side is logged and counts for none.
  static MatchClipInfo GetRequirementFromMatchClip(const MatchClip& clip);

  MapAreas mapArea = MapAreas::A;
  bool bombPlacement = false;
  bool bombDeffusement = false;
  bool killGuyWhoIsPlacingBomb = false;
  bool killGuyWhoIsDiffusingBomb = false;
  int terroristCount = 0;
  int counterTerroristCount = 0;
  // Those who shoot or are hit before and after the attempt to plant or defuse. The viewpoint always counts as before.
  int tCountBeforeKeyEvent = 0;
  int tCountAfterKeyEvent = 0;
  int ctCountBeforeKeyEvent = 0;
  int ctCountAfterKeyEvent = 0;
  WeaponsAllowed terroristWeaponsAllowed;
  WeaponsAllowed counterTerroristWeaponsAllowed;
  bool povCounterTerrorist = false;
  bool povTerrorist = false;
  bool molotov = false;
  bool smoke = false;
};
DESCRIBE(MatchClipInfo, mapArea, bombPlacement, bombDeffusement, killGuyWhoIsPlacingBomb, killGuyWhoIsDiffusingBomb,
         terroristCount, counterTerroristCount, tCountBeforeKeyEvent, tCountAfterKeyEvent, ctCountBeforeKeyEvent,
         ctCountAfterKeyEvent, terroristWeaponsAllowed, counterTerroristWeaponsAllowed, povCounterTerrorist,
         povTerrorist, molotov, smoke)

}  // namespace vexa
