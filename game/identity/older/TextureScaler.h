#pragma once

#include "engine/draw/Texture.h"
#include "game/Engine.h"

namespace vexa {

class TextureScaler {
 public:
  /// `Point` keeps hard pixels; the other two blend alike.
  enum class FilterMode { Point, Bilinear, Trilinear };

  /// Makes `tex` the same picture at another size. A texture's size is for life, so other holders keep the old one.
  static void scale(Ref<Texture>& tex, int width, int height, FilterMode mode);
};

}  // namespace vexa
