#include "engine/ui/RawImage.h"

#include "engine/draw/Texture.h"

namespace engine {

DESCRIBE_COMPONENT(RawImage, Graphic, texture_, region_)

void RawImage::SetTexture(Ref<Texture> texture) {
  texture_ = std::move(texture);
  InvalidateMesh();
  // The old mesh would keep the old texture alive for as long as the image isn't drawn.
  CurrentMesh();
}

void RawImage::SetRegion(Vec4 region) {
  region_ = region;
  InvalidateMesh();
}

void RawImage::BuildMesh(GraphicMesh& mesh) {
  if (!texture_) return;
  const Rect rect = GetObject().LocalRect();
  GraphicPart& part = mesh.emplace_back();
  part.texture = texture_;
  part.snapsToPixels = true;
  part.AddQuad(rect.min, rect.max, {region_.x, region_.y + region_.w}, {region_.x + region_.z, region_.y},
               ToPixel(GetColor()));
}

}  // namespace engine
