#include "server/world/Looks.h"

#include <array>
#include <nlohmann/json.hpp>
#include <span>

namespace server {
namespace {

using Json = nlohmann::ordered_json;

/// The game's lists of pictures. Illustrations, shapes and patterns count from 1, since entry 0 is "none".
constexpr int kIllustrations = 24, kPatterns = 6, kRamps = 16;
constexpr int kShirtDetails = 8, kShirtShapes = 12;

/// Where name and mascot lie on each shape, as in the game's Logo/presets.json.
struct LogoPreset {
  double textScale, textOffset;
  int textOutline;
  double mascotScale, mascotOffset;
};
constexpr LogoPreset kLogoPresets[] = {{1, -140, 1, 0.74, 62}, {1, -150, 2, 0.7, 50},    {1, -145, 0, 0.74, 62},
                                       {1, -120, 3, 0.7, 74},  {0.96, -115, 4, 0.7, 74}, {0.96, -140, 1, 0.66, 55},
                                       {1, -135, 0, 0.74, 66}, {1, -150, 2, 0.7, 50},    {1, -145, 4, 0.74, 62},
                                       {1, -145, 3, 0.7, 54}};

/// As in the game's TShirt/presets.json. The colours are levels on the logo's ramp.
struct ShirtPreset {
  struct Layer {
    double scale, offsetY;
  };

  int canvasColor, shapeColor, detailColor;
  Layer shapeA, shapeB;
};
constexpr ShirtPreset kShirtPresets[] = {{40, 128, 255, {1, 0}, {1, 0}},       {128, 30, 255, {1, 0}, {1, 0}},
                                         {250, 128, 30, {1, 0}, {1, 0}},       {20, 128, 190, {1, 0}, {1.1, -0.03}},
                                         {128, 250, 20, {1.1, 0}, {1, 0}},     {75, 190, 255, {1, 0.02}, {1, 0}},
                                         {30, 75, 128, {1, 0}, {0.92, 0}},     {128, 85, 250, {0.92, 0}, {1, -0.04}},
                                         {245, 45, 128, {1, 0}, {1.15, 0.02}}, {190, 110, 25, {1.05, -0.02}, {1, 0}}};

/// A crest, a large print and a chest badge.
struct LogoPlacement {
  double scale, x, y;
};
constexpr LogoPlacement kLogoPlacements[] = {{3.4, 1, 0.5}, {2.4, 1, 0.32}, {6.1, 1.18, 0.72}};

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

std::string MakeLogo(Dice& dice, std::string_view teamName, int serial) {
  // Both strides go through their whole list. They would meet again after 48 teams, so the ramps then move on by one.
  const int illustration = 1 + serial * 7 % kIllustrations;
  const int ramp = (serial * 5 + serial / 48) % kRamps;
  const int shape = dice.Between(1, std::size(kLogoPresets));
  const LogoPreset& preset = kLogoPresets[shape - 1];

  Json logo;
  logo["TextData"] = {{"TeamName", teamName},
                      {"Font", 0},
                      {"Scale", preset.textScale},
                      {"VerticalOffset", preset.textOffset},
                      {"DeformationIndex", preset.textOutline}};
  logo["IllustrationData"] = {
      {"Illustration", illustration}, {"Scale", preset.mascotScale}, {"VerticalOffset", preset.mascotOffset}};
  logo["ShapeData"] = {{"Shape", shape},
                       {"Scale", 1.0},
                       {"VerticalOffset", 0.0},
                       {"ShapePattern", dice.Between(0, kPatterns)},
                       {"PatternTiling", dice.Real(0.5, 2)}};
  logo["GradientData"] = {{"Ramp", ramp}, {"RampName", RampName(ramp + 1)}};
  return logo.dump();
}

std::string MakeShirt(Dice& dice) {
  const ShirtPreset& preset = dice.Pick(kShirtPresets);
  const LogoPlacement& logo = dice.Pick(kLogoPlacements);
  Json shirt = {{"random", false},
                {"playerID", 0},
                {"DetailIndex", dice.Between(0, kShirtDetails - 1)},
                {"ShapeAIndex", dice.Between(0, kShirtShapes - 1)},
                {"ShapeBIndex", dice.Between(0, kShirtShapes - 1)},
                {"LogoScale", logo.scale},
                {"LogoPositionX", logo.x},
                {"LogoPositionY", logo.y}};
  const auto lay = [&](const std::string& name, ShirtPreset::Layer layer) {
    shirt[name + "Scale"] = layer.scale;
    shirt[name + "OffsetX"] = 0.0;
    shirt[name + "OffsetY"] = layer.offsetY;
  };
  lay("Detail", {1, 0});
  lay("ShapeA", preset.shapeA);
  lay("ShapeB", preset.shapeB);
  shirt["DetailColor"] = preset.detailColor;
  shirt["ShapeColor"] = preset.shapeColor;
  shirt["CanvasColor"] = preset.canvasColor;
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
