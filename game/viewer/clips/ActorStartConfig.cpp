/*
 * Fills in how a player enters a clip, shortly before it runs: health from the status row, weapons
 * from what the round says he carries. Each weapon goes to the slot of its kind.
 */
#include "game/viewer/clips/ActorStartConfig.h"

#include <cmath>

#include "game/viewer/MapRoundInfoDAO.h"
#include "game/viewer/MatchUtil.h"

namespace vexa {
namespace {

std::optional<size_t> SlotOf(MatchTypes::Weapon_Type type) {
  if (MatchUtil::CheckIfWeaponIsPrimary(type)) return 0;
  if (MatchUtil::CheckIfWeaponIsSecondary(type)) return 1;
  if (MatchUtil::CheckIfWeaponIsKnife(type)) return 2;
  return std::nullopt;
}

}  // namespace

void ActorStartConfig::SetDataBeforeRun(float rowHealth, const MapRoundInfoDAO& round, const MatchUtil& util) {
  // Rounds down, so 57.9 becomes 57 and 0.4 becomes 0.
  health = static_cast<int>(std::floor(rowHealth));
  helmet = false;
  gloveSkinId = 0;
  hasDiffusalKit = false;
  SetWeapons(round, util);
}

void ActorStartConfig::SetWeapons(const MapRoundInfoDAO& round, const MatchUtil& util) {
  // Emptied first, so that a second run keeps nothing from the one before.
  weapons = {};
  const auto carried = round.playerWeapons.find(playerId);
  if (carried == round.playerWeapons.end()) return;
  // Weapons that fit no slot are skipped; of two for the same slot, the later one stays.
  for (const int id : carried->second)
    if (const auto slot = SlotOf(util.GetWeaponTypeFromID(id)))
      weapons[*slot] = WeaponConfig::WeaponConfigConstruct(id, util, util.GetSkinDataFromID(id), 0, 0);
}

}  // namespace vexa
