#pragma once

#include "engine/core/Enum.h"

namespace engine {

/// How what a shader returns, which is premultiplied, meets what is there already.
ENUM(Blend, Opaque, Alpha, Additive, Multiply);

/// Which fragments are drawn: all, those that nothing hides, or only those that something hides.
ENUM(DepthTest, Off, Visible, Hidden);

/// Which faces are left out. A front face is clockwise as it is seen.
ENUM(Cull, Back, Front, None);

struct DrawState {
  Blend blend = Blend::Opaque;
  DepthTest depthTest = DepthTest::Visible;
  bool writesDepth = true;
  Cull cull = Cull::Back;

  /// For flat pictures: no depth, both faces.
  static constexpr DrawState Flat(Blend blend) { return {blend, DepthTest::Off, false, Cull::None}; }
};

/// What lies beyond a texture's edges.
ENUM(Wrap, Clamp, Repeat);

/// How a texture is read. Mipmaps cost more and are needed only where it is drawn at less than half its size.
enum class Sampling { Bilinear, Mipmapped };

}  // namespace engine
