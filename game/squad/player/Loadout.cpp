#include "game/squad/player/Loadout.h"

#include "game/net/KeyTable.h"

namespace vexa {

int Loadout::GetWeaponCategoryName(std::string_view category, std::string_view weapon) {
  constexpr KeyRow<int> kSnipers[] = {{"AWP", 2}, {"Scout", 3}};
  constexpr KeyRow<int> kPistols[] = {{"Glock", 4}, {"USP-S", 5}, {"Deagle", 6}, {"P250", 7}};
  constexpr KeyRow<int> kShotguns[] = {{"Nova", 8}};
  constexpr KeyRow<int> kSubs[] = {{"UMP", 9}, {"MAC10", 10}, {"P90", 11}};
  constexpr KeyRow<int> kRifles[] = {{"M4A4", 12},  {"AK47", 13},  {"M4A1-S", 14},
                                     {"Famas", 15}, {"Galil", 16}, {"AUG", 17}};
  if (category == "glo") return 1;
  if (category == "sni") return MeaningOf(kSnipers, weapon, 0);
  if (category == "pis") return MeaningOf(kPistols, weapon, 0);
  if (category == "sho") return MeaningOf(kShotguns, weapon, 0);
  if (category == "smg" || category == "sub") return MeaningOf(kSubs, weapon, 0);
  if (category == "rif") return MeaningOf(kRifles, weapon, 0);
  return 0;
}

int Loadout::GetPoseAnim(std::string_view category) {
  constexpr KeyRow<int> kPoses[] = {{"pis", 1}, {"rif", 2}, {"sho", 2}, {"smg", 3}, {"sub", 3}, {"sni", 4}};
  return MeaningOf(kPoses, category, 0);
}

Loadout::HandPlacement Loadout::GetHandPlacement(std::string_view weaponSubtype) {
  const HandPlacement glove = {{-90, 0, -30}, {-0.075f, 0.1f, 0.03f}, 0.01f};
  const KeyRow<HandPlacement> placements[] = {{"AK47", {{12, 15, 102}, {0, 0.075f, 0.02f}, 0.003f}},
                                              {"M4A4", {{12, 15, 100}, {0, 0.075f, 0.02f}, 0.01f}},
                                              {"M4A1-S", {{12, 15, 100}, {0, 0.075f, 0.02f}, 0.01f}},
                                              {"AUG", {{12, 15, 100}, {0, 0.075f, 0.02f}, 0.01f}},
                                              {"Galil", {{12, 15, 107}, {0, 0.075f, 0.02f}, 0.01f}},
                                              {"Famas", {{12, 15, 110}, {0, 0.09f, 0.02f}, 0.01f}},
                                              {"AWP", {{0, 0, 95}, {0, 0.05f, 0.01f}, 0.01f}},
                                              {"Scout", {{0, 0, 95}, {0, 0.1f, 0.03f}, 0.01f}},
                                              {"Glock", {{0, 0, 100}, {0, 0.1f, 0.03f}, 1}},
                                              {"USP-S", {{0, 0, 100}, {-0.01f, 0.11f, 0.03f}, 0.0012f}},
                                              {"Deagle", {{0, 0, 100}, {0, 0.092f, 0.03f}, 0.01f}},
                                              {"P250", {{0, 0, 100}, {0, 0.09f, 0.03f}, 0.01f}},
                                              {"Nova", {{13, 15, 120}, {-0.025f, 0.1f, 0.04f}, 0.01f}},
                                              {"UMP", {{15, 0, 90}, {-0.015f, 0.09f, 0.04f}, 0.0012f}},
                                              {"MAC10", {{15, 0, 90}, {0, 0, 0}, 0.01f}},
                                              {"P90", {{15, 0, 90}, {0, 0, 0}, 0.01f}},
                                              {"Karambit", {{12, 15, 30}, {-0.02f, 0.1f, 0.022f}, 0.01f}},
                                              {"Butterfly", {{0, 15, 30}, {0, 0.08f, 0.02f}, 0.01f}},
                                              {"Bayonet", {{0, 15, 30}, {-0.02f, 0.1f, 0.04f}, 0.01f}},
                                              {"Viper", glove},
                                              {"Elite", glove},
                                              {"Goalkeeper", glove},
                                              {"Driving", glove}};
  return MeaningOf(placements, weaponSubtype, HandPlacement());
}

std::pair<size_t, size_t> Loadout::TwoHighestIDs(std::span<const std::int64_t> values) {
  size_t highestID = 0, secondID = 0;
  std::int64_t highest = 0, second = 0;
  for (size_t place = 0; place < values.size(); ++place) {
    if (values[place] > highest) {
      secondID = std::exchange(highestID, place);
      second = std::exchange(highest, values[place]);
    } else if (values[place] > second) {
      secondID = place;
      second = values[place];
    }
  }
  return {highestID, secondID};
}

}  // namespace vexa
