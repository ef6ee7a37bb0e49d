/*
 * Works out what a clip needs from an encounter. It walks through the actions in order, allows
 * each shooter's weapon for his side, and sorts shooters and targets by whether they appear before
 * or after the first attempt to plant or defuse. The sizes of these sets become the counts.
 */
#include "game/viewer/clips/MatchClipInfo.h"

#include <set>

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "game/viewer/clips/MatchClip.h"

namespace vexa {
namespace {

/// Who of one side is in the fight, and with what.
struct Side {
  // A reference into the `MatchClipInfo` being built, so enabling a weapon here changes the result
  // directly.
  WeaponsAllowed& weapons;
  std::set<int> before = {}, after = {};
};

}  // namespace

MatchClipInfo MatchClipInfo::GetRequirementFromMatchClip(const MatchClip& clip) {
  MatchClipInfo info;
  info.mapArea = clip.mapArea;
  info.counterTerroristCount = static_cast<int>(clip.ct.size());
  info.terroristCount = static_cast<int>(clip.t.size());
  // Everything is blocked first, so that only weapons fired in the clip end up allowed.
  info.terroristWeaponsAllowed.BlockAllWeaponTypes();
  info.counterTerroristWeaponsAllowed.BlockAllWeaponTypes();

  Side terrorists{info.terroristWeaponsAllowed}, counters{info.counterTerroristWeaponsAllowed};
  const auto enlist = [&](int playerId) -> Side* {
    const clips::Team team = clip.GetTeam(playerId);
    if (team == clips::Team::None) {
      Log::Error(Format("No team with player id {0}", playerId));
      return nullptr;
    }
    Side& side = team == clips::Team::Counter ? counters : terrorists;
    // Once set, the flags stay set, so each later shot counts as after. If 7 shoots 9 both before
    // and after a plant, each is in both sets, but a viewpoint of 7 stays in `before` alone.
    const bool isAfter = (info.bombPlacement || info.bombDeffusement) && playerId != clip.povId;
    (isAfter ? side.after : side.before).insert(playerId);
    return &side;
  };
  for (const ClipAction& action : clip.actions) {
    info.bombPlacement |= std::holds_alternative<TryPlantBombAction>(action);
    info.bombDeffusement |= std::holds_alternative<TryDiffuseBombAction>(action);
    const auto* shot = std::get_if<ShootingDamageAction>(&action);
    Side* shooters = shot ? enlist(shot->playerId) : nullptr;
    // Without a known shooter the whole shot is dropped, its target too.
    if (!shooters) continue;
    shooters->weapons.EnableWeaponTypeFromWeaponId(WeaponId{shot->weaponId});
    enlist(shot->targetId);
  }
  // Sets hold an id once, so a player who fires five times before the event adds 1.
  info.tCountBeforeKeyEvent = static_cast<int>(terrorists.before.size());
  info.tCountAfterKeyEvent = static_cast<int>(terrorists.after.size());
  info.ctCountBeforeKeyEvent = static_cast<int>(counters.before.size());
  info.ctCountAfterKeyEvent = static_cast<int>(counters.after.size());

  const clips::Team povTeam = clip.GetTeam(clip.povId);
  // An unknown viewpoint is only logged; both flags below are then false.
  if (povTeam == clips::Team::None) Log::Error("Could not find pov player!");
  info.povCounterTerrorist = povTeam == clips::Team::Counter;
  info.povTerrorist = povTeam == clips::Team::Terrorist;
  return info;
}

}  // namespace vexa
