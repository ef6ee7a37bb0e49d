/*
 * Draws the parts of a random logo and turns them into a record for a given team name.
 */
#include "game/identity/logo/RandomLogo.h"

#include "game/identity/logo/LogoAssetManagement.h"

namespace vexa {
namespace {

int Below(int count) { return Random::Shared().Range(0, count); }

}  // namespace

// Members are initialised in the order of their declaration, whatever the order here. Moving a
// field in the struct therefore changes which random number it gets, and `preset` has to stay
// first to be drawn first.
RandomLogo::RandomLogo(const LogoCreatorPresets& presets, const LogoAssetManagement& assets)
    : preset(presets.PickRandom()),
      font(Below(assets.FontsCount())),
      illustration(Below(assets.AssetCount(LogoLayer::Illustrations))),
      shape(Below(assets.AssetCount(LogoLayer::Shapes))),
      pattern(Below(assets.AssetCount(LogoLayer::Patterns))),
      colour(Below(assets.AssetCount(LogoLayer::Colours))) {}

LogoDataObject RandomLogo::ToRecord(std::string teamName) const {
  return {preset.PlaceText(std::move(teamName), font),
          preset.PlaceIllustration(illustration),
          preset.PlaceShape(shape, pattern),
          {.Ramp = colour}};
}

}  // namespace vexa
