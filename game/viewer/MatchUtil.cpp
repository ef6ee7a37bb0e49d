#include "game/viewer/MatchUtil.h"

#include <algorithm>

#include "engine/core/Random.h"

namespace vexa {

DESCRIBE_COMPONENT(MatchUtil, Component)

namespace {

using enum MatchTypes::Weapon_Type;

bool IsAmong(MatchTypes::Weapon_Type type, std::initializer_list<MatchTypes::Weapon_Type> types) {
  return std::ranges::count(types, type) > 0;
}

}  // namespace

const WeaponReference* MatchUtil::Find(int id) const {
  const auto last = std::ranges::find(weaponRef.rbegin(), weaponRef.rend(), id, &WeaponReference::ID);
  return last == weaponRef.rend() ? nullptr : &*last;
}

MatchUtil::Weapon_Type MatchUtil::GetWeaponTypeFromID(int id) const {
  const WeaponReference* reference = Find(id);
  return reference ? reference->type : none;
}

std::optional<Skin> MatchUtil::GetSkinDataFromID(int id) const {
  const WeaponReference* reference = Find(id);
  return reference ? reference->skin : std::nullopt;
}

bool MatchUtil::CheckIfWeaponIsPrimary(Weapon_Type weaponType) {
  return IsAmong(weaponType, {aug, p90, ak47, m4a4, m4a1s, awp, famas, galil, mac10, nova, scout, ump});
}

bool MatchUtil::CheckIfWeaponIsSecondary(Weapon_Type weaponType) {
  return IsAmong(weaponType, {glock, usps, p250, deag});
}

bool MatchUtil::CheckIfWeaponIsKnife(Weapon_Type weaponType) {
  return IsAmong(weaponType, {bayonette, butterfly, karambit});
}

bool MatchUtil::GetRandomBool() { return Random::Shared().Range(0, 100) % 2 == 0; }

std::vector<int> MatchUtil::GetValuesWithinSum(int sum, int n) {
  std::vector<int> values;
  for (int left = n; left > 0; --left) {
    values.push_back(left == 1 ? sum : Random::Shared().Range(0, sum));
    sum -= values.back();
  }
  return values;
}

int MatchUtil::RandomExclude(int min, int max, int disallowed) {
  const int drawn = Random::Shared().Range(min, max - 1);
  return drawn >= disallowed ? drawn + 1 : drawn;
}

}  // namespace vexa
