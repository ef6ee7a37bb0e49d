/*
 * Turns filter settings into tests on a skin and into a sort order. Filter copies the skins that
 * pass the rarity, wear, type, equipped and name tests, leaving out those of the ignored menu.
 * Sort picks a row by index_Sorting from the screen's table, then a direction within it, and
 * compares by a main key and a tie-break. Both work from their arguments and keep no state.
 */
#include "game/skins/filters/SkinFiltering.h"

#include <algorithm>

#include "engine/core/Text.h"

namespace vexa {

namespace {

// The position is the type index that the settings hold, so reordering changes what an index
// means. The first kCategories entries are compared with categoryName, the rest with
// weaponSubtype.
constexpr std::string_view kTypes[] = {"Knife", "Gloves", "AWP", "Scout", "Glock", "USP-S",  "Deagle", "P250",  "Nova",
                                       "UMP",   "MAC10",  "P90", "M4A4",  "AK47",  "M4A1-S", "Famas",  "Galil", "AUG"};
/// The first types are whole categories.
constexpr int kCategories = 2;

using Comparison = std::strong_ordering (*)(const Skin&, const Skin&);

// Numbers compare directly. Other keys are first tested for equality and then go to Collate; if
// that gives 0, the tie-break takes over. The reference is stripped from the type because
// is_arithmetic is false for references.
template <auto key>
std::strong_ordering Up(const Skin& left, const Skin& right) {
  const auto &first = std::invoke(key, left), &second = std::invoke(key, right);
  if constexpr (std::is_arithmetic_v<std::remove_cvref_t<decltype(first)>>)
    return first <=> second;
  else
    return (first == second ? 0 : Collate(first, second)) <=> 0;
}

template <auto key>
std::strong_ordering Down(const Skin& left, const Skin& right) {
  return Up<key>(right, left);
}

struct Order {
  Comparison first, tieBreak;
};

struct BothWays {
  Order descending, ascending;
};

constexpr auto kTime = &Skin::timeAcquired, kValue = &Skin::value;
constexpr auto kRarity = &Skin::rarity, kWearClass = &Skin::wearQualityInt, kWear = &Skin::wearAndTear;
constexpr auto kWeapon = &Skin::weaponSubtype;
constexpr auto kName = &Skin::name;

// Wear and name run against their label: "descending" begins with the lowest, and with A.
constexpr BothWays kByDate = {{Down<kTime>, Up<kValue>}, {Up<kTime>, Up<kWeapon>}};
constexpr BothWays kByValue = {{Down<kValue>, Up<kTime>}, {Up<kValue>, Up<kWeapon>}};
constexpr BothWays kByName = {{Up<kName>, Up<kWearClass>}, {Down<kName>, Up<kWearClass>}};
// index_Sorting picks the row: 0 date, 1 value, 2 rarity, 3 wear, 4 name. Both tables need the
// same number of rows, as Sort binds one reference to either.
constexpr BothWays kInventoryOrders[] = {kByDate,
                                         kByValue,
                                         {{Down<kRarity>, Down<kValue>}, {Up<kRarity>, Up<kValue>}},
                                         {{Up<kWearClass>, Down<kValue>}, {Down<kWearClass>, Up<kValue>}},
                                         kByName};
constexpr BothWays kSelectorOrders[] = {kByDate,
                                        kByValue,
                                        {{Down<kRarity>, Up<kWear>}, {Up<kRarity>, Up<kWeapon>}},
                                        {{Up<kWear>, Up<kWeapon>}, {Down<kWear>, Up<kTime>}},
                                        kByName};

bool Holds(SkinFilterSettings::Range range, std::int64_t index) { return range.from <= index && index <= range.to; }

}  // namespace

std::string_view SkinFiltering::GetSelectedType(int typeIndex) {
  return typeIndex >= 0 && typeIndex < std::ssize(kTypes) ? kTypes[typeIndex] : "Error";
}

bool SkinFiltering::MatchesType(const Skin& skin, int typeIndex) {
  if (typeIndex == SkinFilterSettings::kAllTypes) return true;
  if (typeIndex >= 0 && typeIndex < kCategories) return skin.categoryName() == GetSelectedType(typeIndex);
  return skin.weaponSubtype == GetSelectedType(typeIndex);
}

bool SkinFiltering::MatchesEquipped(const Skin& skin, int equippedIndex) {
  // 0 accepts every skin, 1 those with playerID 0, and other values those with a nonzero playerID.
  return equippedIndex == 0 || (equippedIndex == 1) == (skin.playerID() == 0);
}

std::vector<Skin> SkinFiltering::Filter(const std::vector<Skin>& skins, const SkinFilterSettings& settings,
                                        MenuOpen ignored) {
  const std::string namePart = ToLower(settings.nameContains_NameFilter);
  const auto passes = [&](const Skin& skin) {
    // Rarity 1 has index 0, so a range of {0, 2} passes rarities 1 to 3. Widening comes before the
    // subtraction, so the lowest int cannot overflow.
    if (ignored != MenuOpen::Rarity && !Holds(settings.from_To_Rarity, std::int64_t{skin.rarity()} - 1)) return false;
    if (ignored != MenuOpen::WearAndTear && !Holds(settings.from_To_WearAndTear, skin.wearQualityInt())) return false;
    if (ignored != MenuOpen::Type && !MatchesType(skin, settings.index_Type)) return false;
    if (ignored == MenuOpen::More) return true;
    if (!MatchesEquipped(skin, settings.index_equipped)) return false;
    return settings.showAll_NameFilter || Contains(ToLower(skin.name()), namePart);
  };
  std::vector<Skin> passed;
  std::ranges::copy_if(skins, std::back_inserter(passed), passes);
  return passed;
}

void SkinFiltering::Sort(std::vector<Skin>& skins, const SkinFilterSettings& settings, Screen screen) {
  const auto& orders = screen == Screen::Inventory ? kInventoryOrders : kSelectorOrders;
  if (settings.index_Sorting < 0 || settings.index_Sorting >= std::ssize(orders)) return skins.clear();
  const BothWays& ways = orders[settings.index_Sorting];
  const Order& order = settings.sorting_decending ? ways.descending : ways.ascending;
  // Skins equal under both keys keep their earlier order. In the inventory, two skins of rarity 4
  // worth 10 and 30 come out as 30, 10 when sorted by descending rarity.
  std::ranges::stable_sort(skins, [&](const Skin& left, const Skin& right) {
    const std::strong_ordering first = order.first(left, right);
    return (first == 0 ? order.tieBreak(left, right) : first) < 0;
  });
}

}  // namespace vexa
