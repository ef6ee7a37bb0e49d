/*
 * Sorts the clips' weapons into classes and keeps a flag for each class of gun. The flags start
 * out true, so whoever wants just the guns that a side holds calls BlockAllWeaponTypes first and
 * then enables them weapon by weapon.
 */
#include "game/viewer/clips/WeaponsAllowed.h"

#include <algorithm>

namespace vexa {

WeaponType WeaponsAllowed::GetWeaponType(WeaponId id) {
  using enum WeaponId;
  const auto among = [id](std::initializer_list<WeaponId> ids) { return std::ranges::count(ids, id) > 0; };
  if (id == Bomb) return WeaponType::BombC4;
  if (among({Bayonet, Butterfly, Karambit})) return WeaponType::Knife;
  if (among({CZ75Auto, DesertEagle, DualBerettas, FN57, Glock18, P250, P2000, R8Revolver, Tec9, USPS}))
    return WeaponType::Pistol;
  if (among({Mag7, Nova, SawedOff, XM1014})) return WeaponType::Shotgun;
  if (among({MAC10, MP5SD, MP7, MP9, P90, PPBizon, UMP45})) return WeaponType::SMG;
  if (among({Ak47, AUG, FAMAS, GalilAR, M4A4, M4A4S, SG553})) return WeaponType::AutomaticRifle;
  if (among({M249, Negev})) return WeaponType::LMG;
  if (among({AWP, G3SG1, SCAR20, SSG08})) return WeaponType::SiperRifle;
  // `None` ends here, and so would a weapon that was added to WeaponId but to none of these lists.
  return WeaponType::None;
}

void WeaponsAllowed::EnableWeaponTypeFromWeaponId(WeaponId id) {
  const WeaponType type = GetWeaponType(id);
  // Flags are raised here and not lowered: Ak47 and then Glock18 leave both automaticRifles and
  // pistols true.
  pistols |= type == WeaponType::Pistol;
  shotguns |= type == WeaponType::Shotgun;
  smgs |= type == WeaponType::SMG;
  automaticRifles |= type == WeaponType::AutomaticRifle;
  lmgs |= type == WeaponType::LMG;
  sniperRifles |= type == WeaponType::SiperRifle;
}

}  // namespace vexa
