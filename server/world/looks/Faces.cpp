#include "server/world/looks/Faces.h"

#include <array>
#include <initializer_list>
#include <nlohmann/json.hpp>
#include <numeric>

#include "server/world/Dice.h"

// An id is a place in one of the game's lists, in assets/Characters/Lists/Master.xml.

namespace server {
namespace {

using Json = nlohmann::ordered_json;

constexpr int kBald = 0, kGreyHair = 7;

/// A place in a list, each as often as its figure says.
int Weighted(Dice& dice, std::initializer_list<int> shares) {
  int left = dice.Between(1, std::accumulate(shares.begin(), shares.end(), 0));
  int place = 0;
  for (const int share : shares)
    if ((left -= share) > 0) ++place;
  return place;
}

int AnyOf(Dice& dice, int entries) { return dice.Between(0, entries - 1); }

/// From a list whose entry 0 is going without.
int Sometimes(Dice& dice, double share, int entries) { return dice.Chance(share) ? dice.Between(1, entries - 1) : 0; }

Json MakeBlendShapes(Dice& dice) {
  constexpr int kSlim = 1;
  std::array weights = {60, 80, 100, 100, 100, 80, 80, 80, 100, 100, 100, 100};  // how far each may go
  // A face is known by the few features that stand out, so the others stay slight.
  for (int& weight : weights)
    weight = dice.Chance(0.35) ? dice.Between(weight / 2, weight) : dice.Between(0, weight / 4);
  weights[kSlim] = dice.Between(5, 80);
  return {{"headBlendShapeWeights", weights}, {"bodyBlendShapeWeights", Json::array({100 - weights[kSlim]})}};
}

Json MakeAccessories(Dice& dice, int hairStyle) {
  return {{"hairAndHatsId", hairStyle},
          {"eyeWearId", Sometimes(dice, 0.25, 5)},
          {"beardId", Sometimes(dice, 0.33, 6)},
          {"headphonesId", Sometimes(dice, 0.35, 4)},
          {"scarfId", Sometimes(dice, 0.04, 2)},
          {"earringsId", Sometimes(dice, 0.14, 3)},
          {"nosePiercingId", Sometimes(dice, 0.04, 2)},
          {"eyePiercingId", Sometimes(dice, 0.04, 2)}};
}

Json MakeDecals(Dice& dice) {
  constexpr int kOlive = 3;
  const int complexion = Weighted(dice, {12, 16, 16, 13, 13, 11, 10, 9});  // from very fair to very dark
  const bool isFair = complexion < kOlive;
  // Black, dark brown, brown, chestnut, red, dark blond, blond, grey, and dyed blue and pink.
  const int hair = isFair ? Weighted(dice, {10, 14, 16, 12, 10, 14, 15, 3, 3, 3})
                          : Weighted(dice, {42, 26, 12, 6, 1, 1, 4, 3, 3, 2});
  // Dark, brown, hazel, green, blue, grey.
  const int eyes = isFair ? Weighted(dice, {5, 20, 15, 18, 30, 12}) : Weighted(dice, {50, 35, 11, 4});
  return {{"skinId", Weighted(dice, {6, 2, 2})},
          {"skinRampId", complexion},
          {"hairRampId", hair},
          {"eyebrowId", Weighted(dice, {5, 4, 4, 3, 3, 1})},
          {"beardId", Sometimes(dice, 0.4, 5)},
          {"zone1EyesId", Sometimes(dice, 0.3, 4)},
          {"zone2NoseId", Sometimes(dice, 0.3, 4)},
          {"zone3ChinId", Sometimes(dice, 0.35, 4)},
          {"freckleId", Sometimes(dice, isFair ? 0.3 : 0.06, 3)},
          {"extraId", 0},
          {"eyeId", eyes}};
}

Json AppearanceOf(std::uint32_t seed) {
  Dice dice = Dice(seed).For("face");
  return {{"version", 1},
          {"characterCustomizationItemsListId", 0},
          {"rigContainerId", 0},
          {"latticeDeformId", AnyOf(dice, 10)},
          {"blendShapeSettings", MakeBlendShapes(dice)},
          {"accessoryIds", MakeAccessories(dice, HairStyleOf(seed))},
          {"decalIds", MakeDecals(dice)},
          {"bodyTextureIds", {{"tShritId", 0}, {"pantsId", AnyOf(dice, 6)}, {"armsId", Sometimes(dice, 0.3, 5)}}},
          {"heightModifier", dice.Real(0.95, 1.05)},
          {"shirtData", nullptr},
          {"logoJSON", nullptr},
          {"teamID", 0},
          {"playerID", 0}};
}

}  // namespace

int HairStyleOf(std::uint32_t seed) {
  Dice dice = Dice(seed).For("hair");
  return Weighted(dice, {4,                                               // bald
                         6, 6, 6, 6, 5, 5, 6, 4, 4, 3, 6, 5, 4, 4, 4, 4,  // hair
                         4, 4, 4, 3});                                    // caps and hats
}

std::string MakeAppearance(std::uint32_t seed) { return AppearanceOf(seed).dump(); }

bool LooksYoung(std::uint32_t seed) {
  if (HairStyleOf(seed) == kBald) return false;
  const Json looks = AppearanceOf(seed);
  return looks["accessoryIds"]["beardId"] == 0 && looks["decalIds"]["beardId"] == 0 &&
         looks["bodyTextureIds"]["armsId"] == 0 && looks["decalIds"]["hairRampId"] != kGreyHair;
}

}  // namespace server
