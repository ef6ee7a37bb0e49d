/*
 * Turns a match's weapon reference into the model that the clips show. MatchUtil resolves the id
 * to a type, and a table of pairs leads from the type to the model, while skin and wear pass
 * through unchanged.
 */
#include "game/viewer/clips/WeaponConfig.h"

#include "game/viewer/MatchUtil.h"

namespace vexa {

WeaponConfig WeaponConfig::WeaponConfigConstruct(int weaponId, const MatchUtil& util, std::optional<Skin> skinData,
                                                 int skinId, float wearLevel) {
  // The values follow the order of the struct's fields, not that of the parameters: skinData comes
  // last.
  return {GetQuilmoWeaponIDFromVornixWeaponID(weaponId, util), skinId, wearLevel, std::move(skinData)};
}

WeaponId WeaponConfig::GetQuilmoWeaponIDFromVornixWeaponID(int id, const MatchUtil& util) {
  using enum MatchTypes::Weapon_Type;
  using enum WeaponId;
  // Two types may share a model, as kni and bayonette both give Bayonet, so the table can't be
  // read backwards.
  constexpr std::pair<MatchTypes::Weapon_Type, WeaponId> kModels[] = {
      {glock, Glock18},     {usps, USPS},         {kni, Bayonet},         {p250, P250},   {deag, DesertEagle},
      {aug, AUG},           {p90, P90},           {ak47, Ak47},           {m4a4, M4A4},   {m4a1s, M4A4S},
      {awp, AWP},           {bayonette, Bayonet}, {butterfly, Butterfly}, {famas, FAMAS}, {galil, GalilAR},
      {karambit, Karambit}, {mac10, MAC10},       {nova, Nova},           {scout, SSG08}, {ump, UMP45},
      {bomb, Bomb}};
  const MatchTypes::Weapon_Type type = util.GetWeaponTypeFromID(id);
  for (const auto& [known, model] : kModels)
    if (known == type) return model;
  // A type without a pair above ends here.
  return None;
}

}  // namespace vexa
