#pragma once

#include <vector>

#include "engine/core/FunctionRef.h"
#include "engine/draw/Texture.h"

namespace engine {

class Material;

/// A texture that needs unpacking, and the size at which its pixels are wanted.
struct PictureOrder {
  Ref<Texture> texture;
  PixelSize size;
};

/// Decodes the pictures that one frame needs on several threads, and then hands each to `take` on the caller's.
void UnpackTogether(const std::vector<PictureOrder>& orders, FunctionRef<void(std::size_t index, Bitmap pixels)> take);

/// Does so for those of the textures that need it, each once and at its own size, and leaves the pixels with them.
void UnpackWhole(const std::vector<Ref<Texture>>& textures);

/// Adds those of the material's pictures that need unpacking to `textures`.
void CollectStillPacked(const Material& material, std::vector<Ref<Texture>>& textures);

}  // namespace engine
