#include "engine/draw/Unpacking.h"

#include <algorithm>

#include "engine/core/ParallelFor.h"
#include "engine/draw/Material.h"
#include "engine/draw/Shader.h"

namespace engine {
namespace {

/// All that another thread may touch of an order.
struct Unpacking {
  std::size_t index;
  PackedPicture packed;
  PixelSize ownSize, wantedSize;
  std::optional<Bitmap> pixels;

  int Area() const { return ownSize.width * ownSize.height; }

  void Run() {
    pixels = packed.UnpackTo(ownSize);
    if (pixels && ownSize != wantedSize) pixels = pixels->Resampled(wantedSize.width, wantedSize.height);
  }
};

}  // namespace

void UnpackTogether(const std::vector<PictureOrder>& orders, FunctionRef<void(std::size_t, Bitmap)> take) {
  std::vector<Unpacking> all;
  for (const auto& [texture, size] : orders) all.push_back({all.size(), texture->Packed(), texture->Size(), size});
  // The largest first, so that no thread is left alone with one at the end.
  std::ranges::stable_sort(all, std::greater(), &Unpacking::Area);
  // A picture is work enough for a whole batch.
  ParallelForBatches(all.size() * kParallelBatch,
                     [&](std::size_t begin, std::size_t) { all[begin / kParallelBatch].Run(); });

  for (Unpacking& one : all) {
    const auto& [texture, size] = orders[one.index];
    Device::Counted().picturesDecoded += one.pixels.has_value();
    // A damaged one is left to its texture, which reports it.
    take(one.index, one.pixels ? std::move(*one.pixels) : texture->ReadPixels().Resampled(size.width, size.height));
  }
}

void UnpackWhole(const std::vector<Ref<Texture>>& textures) {
  std::vector<PictureOrder> orders;
  for (const Ref<Texture>& texture : textures)
    if (texture && texture->NeedsUnpacking() && !std::ranges::count(orders, texture, &PictureOrder::texture))
      orders.push_back({texture, texture->Size()});
  UnpackTogether(orders,
                 [&](std::size_t index, Bitmap pixels) { orders[index].texture->TakeUnpacked(std::move(pixels)); });
}

void CollectStillPacked(const Material& material, std::vector<Ref<Texture>>& textures) {
  for (const Shader::Property& property : material.GetShader()->Properties()) {
    if (property.type != Shader::Property::Type::Picture) continue;
    const Ref<Texture> texture = material.GetTexture(property.name);
    if (texture && texture->NeedsUnpacking()) textures.push_back(texture);
  }
}

}  // namespace engine
