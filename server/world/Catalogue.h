#pragma once

#include <array>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "server/save/Saved.h"
#include "server/world/looks/SkinPattern.h"

// What is the same in every world: maps, weapons, skin designs, tactic cards, languages.

namespace server {

inline constexpr std::array<std::string_view, 7> kMaps = {"dust2",   "mirage", "nuke",    "train",
                                                          "inferno", "cache",  "overpass"};

/// A map's place in `kMaps`; the size of that for an unknown one.
constexpr std::size_t MapIndex(std::string_view map) {
  std::size_t index = 0;
  while (index < kMaps.size() && kMaps[index] != map) ++index;
  return index;
}

/// From worst to best.
inline constexpr std::array<std::string_view, 5> kWearQualities = {"bs", "ww", "ft", "mw", "fn"};

/// A collection's id is its place here plus 1.
inline constexpr std::array<std::string_view, 4> kCollections = {"Vanguard", "False Flag", "Cataclysm", "Renegade"};

/// What every player carries, named as in a weapon reference. Each slot can wear one skin.
inline constexpr std::array<std::string_view, 17> kWeaponSlots = {"kni",  "glock", "usp",  "p250",  "deag",  "mac10",
                                                                  "ump",  "p90",   "nova", "galil", "famas", "ak47",
                                                                  "m4a4", "m4a1s", "aug",  "scout", "awp"};

/// Something that skins are made for.
struct Weapon {
  std::string_view key;        // as in a skin record
  std::string_view category;   // "pis", "rif", "sni", "sho", "sub", "kni" or "glo"
  std::string_view side;       // "T", "CT" or "both"
  std::string_view slot;       // one of `kWeaponSlots`, or "gloves"
  std::string_view reference;  // what the slot is called while it holds this
};

/// One design of one weapon.
struct SkinType {
  int id;
  std::string_view name;
  const Weapon* weapon;
  int collectionId;  // 0 for none
  int rarity;
  SkinLook look;

  /// Empty for none.
  std::string_view Collection() const { return collectionId == 0 ? "" : kCollections[collectionId - 1]; }
  /// Its picture's name in the content host's folder "skins". The app brings those of the two top rarities along.
  std::string Texture() const;
};

/// A tactic card. Its id is the same for every team that holds it.
struct CardType {
  int id;
  std::string_view map;
  std::string_view name;
  std::string_view side;  // "T" or "CT"
  std::string_view zone;  // "A", "M" or "B"
  int rarity;
  int risk;  // 1 to 3
  std::vector<std::string_view> requirements;
};

struct Language {
  std::string_view code;
  std::string_view name;
  std::string_view englishName;
  std::string_view storeName;
  std::string_view country;
};

/// By id, from 1: collection by collection, each with 6 common, 4 uncommon, 4 rare, 2 exceptional and 2 legendary.
/// Then two rare ones that are in no collection.
std::span<const SkinType> SkinTypes();
/// By id, from 1: map by map, each with 7 attacking cards and a defending one for each zone.
std::span<const CardType> CardTypes();
std::span<const Language> Languages();

SAVED_BY(SkinType, id, SkinTypes())
SAVED_BY(CardType, id, CardTypes())

}  // namespace server
