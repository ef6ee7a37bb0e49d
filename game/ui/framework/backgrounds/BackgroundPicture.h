#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Image;
class Sprite;
}  // namespace engine

namespace vexa {

/// Covers its rectangle with one of the backgrounds, whatever the screen's shape. The picture hangs from the top edge.
class BackgroundPicture : public Component {
  COMPONENT(BackgroundPicture)

 public:
  void Show(Ref<Sprite> sprite);

 private:
  void Enable() override { Fit(); }
  void SizeChanged() override { Fit(); }
  void Fit();

  Needed<Image> picture;
};

}  // namespace vexa
