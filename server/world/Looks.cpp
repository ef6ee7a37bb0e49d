#include "server/world/Looks.h"

#include <array>
#include <nlohmann/json.hpp>
#include <span>

namespace server {
namespace {

using Json = nlohmann::ordered_json;

/// How long the game's lists of pictures are taken to be. An id is a place in such a list.
constexpr int kIllustrations = 12, kShapes = 8, kPatterns = 6, kRamps = 12, kTextOutlines = 4;
constexpr int kShirtDetails = 6, kShirtShapes = 8;

/// An appearance id with the length of its list. Entry 0 stands for "without", which is how the rest goes.
struct Choice {
  const char* key;
  int entries;
  double shareWith = 1;
};

constexpr Choice kAccessories[] = {{"hairAndHatsId", 8, 0.95},  {"eyeWearId", 3, 0.25},    {"beardId", 4, 0.3},
                                   {"headphonesId", 3, 0.4},    {"scarfId", 2, 0.05},      {"earringsId", 2, 0.1},
                                   {"nosePiercingId", 2, 0.04}, {"eyePiercingId", 2, 0.04}};
constexpr Choice kDecals[] = {{"skinId", 1},
                              {"skinRampId", 4},
                              {"hairRampId", 4},
                              {"eyebrowId", 2},
                              {"beardId", 3, 0.4},
                              {"zone1EyesId", 2, 0.4},
                              {"zone2NoseId", 2, 0.4},
                              {"zone3ChinId", 2, 0.4},
                              {"freckleId", 2, 0.2},
                              {"extraId", 1},
                              {"eyeId", 3}};
constexpr Choice kBodyTextures[] = {{"tShritId", 1}, {"pantsId", 1}, {"armsId", 1}};

Json Choose(Dice& dice, std::span<const Choice> choices) {
  Json ids;
  for (const Choice& choice : choices) {
    const int lowest = choice.shareWith < 1 ? 1 : 0;
    ids[choice.key] = dice.Chance(choice.shareWith) ? dice.Between(lowest, choice.entries - 1) : 0;
  }
  return ids;
}

std::string RampName(int number) {
  return (number < 10 ? "logo_gradient_00" : "logo_gradient_0") + std::to_string(number);
}

}  // namespace

std::string MakeLogo(Dice& dice, std::string_view teamName) {
  Json logo;
  logo["TextData"] = {{"TeamName", teamName},
                      {"Font", 0},
                      {"Scale", dice.Real(0.9, 1)},
                      {"VerticalOffset", dice.Real(-130, -100)},
                      {"DeformationIndex", dice.Between(0, kTextOutlines - 1)}};
  logo["IllustrationData"] = {{"Illustration", dice.Between(1, kIllustrations - 1)},
                              {"Scale", dice.Real(0.8, 1)},
                              {"VerticalOffset", dice.Real(40, 70)}};
  logo["ShapeData"] = {{"Shape", dice.Between(1, kShapes - 1)},
                       {"Scale", 1.0},
                       {"VerticalOffset", 0.0},
                       {"ShapePattern", dice.Between(0, kPatterns - 1)},
                       {"PatternTiling", dice.Real(0.5, 2)}};
  const int ramp = dice.Between(0, kRamps - 1);
  logo["GradientData"] = {{"Ramp", ramp}, {"RampName", RampName(ramp + 1)}};
  return logo.dump();
}

std::string MakeShirt(Dice& dice) {
  Json shirt = {{"random", false},
                {"playerID", 0},
                {"DetailIndex", dice.Between(0, kShirtDetails - 1)},
                {"ShapeAIndex", dice.Between(0, kShirtShapes - 1)},
                {"ShapeBIndex", dice.Between(0, kShirtShapes - 1)},
                {"LogoScale", dice.Real(0.8, 1.1)},
                {"LogoPositionX", 0.0},
                {"LogoPositionY", dice.Real(0, 0.1)}};
  for (const std::string layer : {"Detail", "ShapeA", "ShapeB"}) {
    shirt[layer + "Scale"] = dice.Real(0.8, 1.3);
    shirt[layer + "OffsetX"] = 0.0;
    shirt[layer + "OffsetY"] = dice.Real(-0.2, 0.2);
  }
  // Levels on the logo's colour ramp, far enough apart to tell the layers from each other.
  shirt["DetailColor"] = dice.Between(200, 255);
  shirt["ShapeColor"] = dice.Between(100, 170);
  shirt["CanvasColor"] = dice.Between(0, 70);
  return shirt.dump();
}

std::string MakeAppearance(std::uint32_t seed) {
  constexpr int kSlim = 1;
  Dice dice(seed);
  std::array<int, 12> head;
  for (int& weight : head) weight = dice.Between(0, 60);
  return Json{{"version", 1},
              {"characterCustomizationItemsListId", 0},
              {"rigContainerId", 0},
              {"latticeDeformId", dice.Between(0, 3)},
              {"blendShapeSettings",
               {{"headBlendShapeWeights", head}, {"bodyBlendShapeWeights", Json::array({100 - head[kSlim]})}}},
              {"accessoryIds", Choose(dice, kAccessories)},
              {"decalIds", Choose(dice, kDecals)},
              {"bodyTextureIds", Choose(dice, kBodyTextures)},
              {"heightModifier", dice.Real(0.95, 1.05)},
              {"shirtData", nullptr},
              {"logoJSON", nullptr},
              {"teamID", 0},
              {"playerID", 0}}
      .dump();
}

}  // namespace server
