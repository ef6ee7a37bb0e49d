/*
 * Keeps a borrowed texture in the shape of its object and shares it between the picture and the
 * cameras' callback. Open borrows it, a size change swaps it, and Close returns it.
 */
#include "game/viewer/clips/panel/ClipVideo.h"

#include "engine/draw/RenderTexture.h"
#include "engine/ui/Image.h"
#include "engine/ui/RawImage.h"

namespace vexa {

DESCRIBE_COMPONENT(ClipVideo, Component, sniperScope, crosshair, picture, resolution)

void ClipVideo::Open(Callback<void(const Ref<RenderTexture>&)> cameras) {
  Close();
  useTexture = std::move(cameras);
  TakeShape();
  picture->SetEnabled(true);
}

void ClipVideo::SizeChanged() {
  if (texture) TakeShape();
}

void ClipVideo::TakeShape() {
  // The floor of 1 prevents a division by zero; 1600 by 900 gives 720 rows and 1280 columns.
  const Vec2 size = glm::max(GetObject().Size(), Vec2(1));
  const Ref<RenderTexture> former = std::exchange(
      texture, RenderTexture::Borrow(static_cast<int>(std::lround(resolution * size.x / size.y)), resolution));
  picture->SetTexture(texture);
  useTexture(texture);
  // Returned last, once the picture and the callback have the new texture.
  RenderTexture::GiveBack(former);
}

void ClipVideo::Close() {
  if (!texture) return;
  picture->SetEnabled(false);
  picture->SetTexture(nullptr);
  RenderTexture::GiveBack(std::exchange(texture, nullptr));
}

}  // namespace vexa
