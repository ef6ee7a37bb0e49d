/*
 * Builds the JSON text of logos and shirts from small preset tables plus dice, and gives teams
 * emblems that differ. EmblemsFor settles illustration and ramp for a whole list of names at once,
 * asking MascotIn and ColorIn what a name fixes; MakeLogo takes such an emblem and rolls the rest.
 * Dice are drawn in the order written, so moving or adding a draw changes the design that a given
 * dice state leads to.
 */
#include "server/world/looks/Looks.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "server/world/looks/Names.h"

namespace server {
namespace {

using Json = nlohmann::ordered_json;

/// The game's lists of pictures. Illustrations, shapes and patterns count from 1, since entry 0 is "none".
constexpr int kPatterns = 6, kRamps = 16;
// Both are drawn from 0 to one less than the count, so eight details are 0 to 7 and entry 0 is a
// real choice here.
constexpr int kShirtDetails = 8, kShirtShapes = 12;

/// Where name and mascot lie on each shape, as in the game's Logo/presets.json.
struct LogoPreset {
  double textScale, textOffset;
  int textOutline;
  double mascotScale, mascotOffset;
};
// Shape n uses entry n - 1, and the table's length is also the highest shape that MakeLogo draws.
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

std::string RampName(int number) {
  return (number < 10 ? "logo_gradient_00" : "logo_gradient_0") + std::to_string(number);
}

}  // namespace

std::vector<Emblem> EmblemsFor(std::span<const std::string> teamNames) {
  std::vector<Emblem> emblems(teamNames.size());
  const auto choose = [&](std::size_t place) {
    const std::string& name = teamNames[place];
    // Both strides go through their whole list. They would meet again after 48, so the ramps then move on by one.
    for (int serial = static_cast<int>(place);; ++serial) {
      // A part that the name fixes ignores `serial`. The free ones step by 7 through 24 and by 5
      // through 16: serial 0 gives 1 and 0, serial 1 gives 8 and 5, and serial 48 gives 1 and 1,
      // where without `serial / 48` it would repeat 1 and 0.
      const Emblem emblem = {.illustration = MascotIn(name).value_or(1 + serial * 7 % kIllustrations),
                             .ramp = ColorIn(name).value_or((serial * 5 + serial / 48) % kRamps)};
      // Places not filled yet hold illustration 0, which no candidate has, so they can't clash
      // with one.
      if (std::ranges::count(emblems, emblem) == 0) return void(emblems[place] = emblem);
    }
  };
  // Those first that have no choice.
  const auto isFixed = [&](std::size_t place) { return ColorIn(teamNames[place]) && MascotIn(teamNames[place]); };
  // If a free name took a fixed one's pair first, the fixed one would have nothing else to try and
  // its search would not end. Two equal fixed names would do the same, which is why the names have
  // to differ.
  for (const bool fixed : {true, false})
    for (std::size_t place = 0; place < teamNames.size(); ++place)
      if (isFixed(place) == fixed) choose(place);
  return emblems;
}

std::string MakeLogo(Dice& dice, std::string_view teamName, Emblem emblem) {
  const int shape = dice.Between(1, std::size(kLogoPresets));
  const LogoPreset& preset = kLogoPresets[shape - 1];

  Json logo;
  logo["TextData"] = {{"TeamName", teamName},
                      {"Font", 0},
                      {"Scale", preset.textScale},
                      {"VerticalOffset", preset.textOffset},
                      {"DeformationIndex", preset.textOutline}};
  logo["IllustrationData"] = {
      {"Illustration", emblem.illustration}, {"Scale", preset.mascotScale}, {"VerticalOffset", preset.mascotOffset}};
  logo["ShapeData"] = {{"Shape", shape},
                       {"Scale", 1.0},
                       {"VerticalOffset", 0.0},
                       {"ShapePattern", dice.Between(0, kPatterns)},
                       {"PatternTiling", dice.Real(0.5, 2)}};
  // The ramp is stored from 0 but named from 1: ramp 0 goes with logo_gradient_001, ramp 15 with
  // logo_gradient_016.
  logo["GradientData"] = {{"Ramp", emblem.ramp}, {"RampName", RampName(emblem.ramp + 1)}};
  return logo.dump();
}

std::string WithName(const std::string& logo, std::string_view teamName) {
  // With exceptions off, unreadable text becomes a discarded value. `contains` is false for that
  // and for whatever isn't an object, so the input then comes back unchanged.
  Json design = Json::parse(logo, nullptr, false);
  if (!design.contains("TextData")) return logo;
  design["TextData"]["TeamName"] = teamName;
  return design.dump();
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
  // The detail layer has the same scale and offset whatever the preset; only the two shapes take
  // theirs from it.
  lay("Detail", {1, 0});
  lay("ShapeA", preset.shapeA);
  lay("ShapeB", preset.shapeB);
  shirt["DetailColor"] = preset.detailColor;
  shirt["ShapeColor"] = preset.shapeColor;
  shirt["CanvasColor"] = preset.canvasColor;
  return shirt.dump();
}

}  // namespace server
