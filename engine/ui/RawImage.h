#pragma once

#include "engine/ui/Graphic.h"

namespace engine {

/// Shows any texture over its whole rectangle, and keeps it alive. Without one it shows nothing.
class RawImage : public Graphic {
  COMPONENT(RawImage)

 public:
  const Ref<Texture>& GetTexture() const { return texture_; }
  void SetTexture(Ref<Texture> texture);
  /// The region that is shown: left, top, width and height as shares of the texture.
  Vec4 Region() const { return region_; }
  void SetRegion(Vec4 region);

 private:
  void BuildMesh(GraphicMesh& mesh) override;

  Optional<Texture> texture_;
  Vec4 region_{0, 0, 1, 1};
};

}  // namespace engine
