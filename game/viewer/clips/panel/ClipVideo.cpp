#include "game/viewer/clips/panel/ClipVideo.h"

#include "engine/draw/RenderTexture.h"
#include "engine/ui/Image.h"
#include "engine/ui/RawImage.h"

namespace vexa {

DESCRIBE_COMPONENT(ClipVideo, Component, sniperScope, crosshair, picture, resolution)

Ref<RenderTexture> ClipVideo::Open() {
  Close();
  const Vec2 size = glm::max(GetObject().Size(), Vec2(1));
  texture = RenderTexture::Borrow(static_cast<int>(std::lround(resolution * size.x / size.y)), resolution);
  picture->SetTexture(texture);
  picture->SetEnabled(true);
  return texture;
}

void ClipVideo::Close() {
  if (!texture) return;
  picture->SetEnabled(false);
  picture->SetTexture(nullptr);
  RenderTexture::GiveBack(std::exchange(texture, nullptr));
}

}  // namespace vexa
