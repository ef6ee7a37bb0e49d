#pragma once

#include <cstdint>

namespace server {

// clang-format off
enum class Pattern {
  Banner, Bricks, Camouflage, Chevrons, Circuit, Contours, Cracks, Crosses, Dazzle, Diamonds, Drips, Flames, Grid,
  Guilloche, Halftone, Hazard, Hexagons, Marble, Mesh, Morse, Pickets, Pines, Pixels, Plaid, Plasma, Racing, Rain,
  Redacted, Rings, Rust, Scales, Shards, Spiral, Splatter, Stars, Stickers, Strata, Tape, Tiger, Tread, Waves, Weave
};
// clang-format on

/// How the content host paints a design. Colours are 0xRRGGBB.
struct SkinLook {
  Pattern pattern;
  std::uint32_t paint;
  std::uint32_t accent;
};

/// Channels run from 0 to 1.
struct Rgb {
  float red, green, blue;
};

/// The colour at a place on a weapon seen from the side: x runs from -1 at the stock to 1 at the muzzle, y from -0.5 up
/// to 0.5. Edges are soft over `pixel`. Designs of one pattern differ by their `seed`.
Rgb PatternColour(const SkinLook& look, int seed, float x, float y, float pixel);

}  // namespace server
