/*
 * Finds by its name how a weapon's model is scaled, how far it is moved along x and which shadow
 * lies under it.
 */
#include "game/skins/models/WeaponPlacement.h"

#include "game/net/KeyTable.h"

namespace vexa {

WeaponPlacement WeaponPlacement::Of(std::string_view weaponSubtype) {
  using enum Shadow;
  // Each row holds scale, x and shadow in that order: "M4A1-S" stands at scale 1, x -17.46, over
  // the big shadow.
  static constexpr KeyRow<WeaponPlacement> kPlacements[] = {
      {"AWP", {0.9f, -20, Big}},     {"Scout", {0.9f, -20, Big}},   {"AK47", {0.266f, -20, Big}},
      {"UMP", {0.15f, 0, Big}},      {"Glock", {300, -20, Small}},  {"MAC10", {1.149904f, 0, Blob}},
      {"USP-S", {0.3f, -20, Small}}, {"P90", {1.5f, 0, Big}},       {"P250", {2.5f, -15, Small}},
      {"Karambit", {2, 0, Small}},   {"Butterfly", {2, 0, Small}},  {"Bayonet", {2, 0, Small}},
      {"Deagle", {2, -20, Small}},   {"Viper", {2, 0, Blob}},       {"Elite", {2, 0, Blob}},
      {"Goalkeeper", {2, 0, Big}},   {"Driving", {2, 0, Big}},      {"Nova", {1, -20, Big}},
      {"M4A4", {1, -20, Big}},       {"M4A1-S", {1, -17.46f, Big}}, {"Galil", {1, -12.46f, Big}}};
  // The empty braces stand for the struct's defaults, so an unknown name also gets x 0.
  return MeaningOf(kPlacements, weaponSubtype, {});
}

}  // namespace vexa
