#include "game/viewer/MatchUtil.h"

#include <algorithm>

#include "engine/core/Random.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/SpriteAtlas.h"
#include "game/ui/toolkit/LogUtil.h"

namespace vexa {

DESCRIBE_COMPONENT(MatchUtil, Component, skillIconAtlas, roleIconAtlas, weaponIconAtlas)

namespace {

using enum MatchTypes::Weapon_Type;

bool IsAmong(MatchTypes::Weapon_Type type, std::initializer_list<MatchTypes::Weapon_Type> types) {
  return std::ranges::count(types, type) > 0;
}

Ref<Sprite> SpriteOf(const Ref<SpriteAtlas>& atlas, std::string_view name) {
  return atlas ? atlas->GetSprite(name) : nullptr;
}

/// The roles that are shown by a skill or a grenade.
constexpr std::pair<std::string_view, std::string_view> kSkillsOfRoles[] = {
    {"MOVEMENT", "skill_icon_movement"},
    {"SMOKE", "weapon_icon_smo"},
    {"FLASH", "weapon_icon_fla"},
    {"MOLOTOV", "weapon_icon_mol"},
    {"GRENADE", "skill_icon_grenades"},
    {"GAMESENSE", "skill_icon_gamesense"},
    {"MORALE", "skill_icon_morale"},
    {"CROSSHAIRPOSITIONING", "skill_icon_crosshair_positioning"},
    {"COMMUNICATION", "skill_icon_communication"},
    {"REFLEX", "skill_icon_reflexes"}};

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

WeaponReferenceElement MatchUtil::GetElementFromWeaponReference(Weapon_Type weaponType) const {
  using enum MatchTypes::ElementType;
  const std::string name = NameOf(weaponType);
  if (weaponType == none) {
    LogUtil::LogError("Sprite With id " + name + " not found, a weapon id is missing");
    return {SpriteOf(skillIconAtlas, "bg_t"), Weapon, ak47};
  }
  if (IsAmong(weaponType, {hel, kev})) return {SpriteOf(skillIconAtlas, "armour_icon_" + name), Armour, weaponType};
  if (weaponType == bomb) return {GetWinSpriteFromID("explosion"), Special, weaponType};

  const auto elementType = IsAmong(weaponType, {mol, he, smo, fla}) ? Grenade : weaponType == def ? Special : Weapon;
  LogUtil::Log(elementType);
  return {SpriteOf(elementType == Weapon ? weaponIconAtlas : skillIconAtlas, "weapon_icon_" + name), elementType,
          weaponType};
}

Ref<Sprite> MatchUtil::GetSkillSpriteFromID(MatchTypes::Type skillType) const {
  using enum MatchTypes::Type;
  switch (skillType) {
    case GRENADE: return SpriteOf(skillIconAtlas, "skill_icon_grenades");
    case CROSSHAIRPOSITIONING: return SpriteOf(skillIconAtlas, "skill_icon_crosshair_positioning");
    case REFLEX: return SpriteOf(skillIconAtlas, "skill_icon_reflexes");
    case NOTHING: LogUtil::Log("Sprite With id", skillType, "not found"); return {};
    default: return SpriteOf(skillIconAtlas, "skill_icon_" + ToLower(NameOf(skillType)));
  }
}

Ref<Sprite> MatchUtil::GetRoleSpriteFromID(std::string_view roleName) const {
  if (roleName.empty()) {
    LogUtil::Log("Sprite With id", roleName, "not found");
    return {};
  }
  for (const auto& [role, icon] : kSkillsOfRoles)
    if (role == roleName) return SpriteOf(skillIconAtlas, icon);
  if (roleName == "RIFLE") return SpriteOf(roleIconAtlas, "role_rifler");
  if (roleName == "SUPPORT") return SpriteOf(roleIconAtlas, "role_support");
  if (roleName == "SNIPER") return SpriteOf(roleIconAtlas, "role_sniper");
  return SpriteOf(roleIconAtlas, "role_streamer");
}

Ref<Sprite> MatchUtil::GetWinSpriteFromID(std::string_view winType) {
  if (!winType.empty()) return SpriteOf(SpriteAtlas::Load("Icons/win_icons"), Format("icon_{0}", winType));
  LogUtil::Log("Sprite With id not found");
  return {};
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
