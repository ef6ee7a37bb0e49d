#pragma once

#include "game/identity/older/editor/Carousel.h"

namespace vexa {

/// Chooses the illustration, the shape, the pattern or the colours.
class SpriteCarousel : public Carousel {
  COMPONENT(SpriteCarousel)

 public:
  using CAROUSELTYPE = LogoLayer;

  void Initialize() override;

 private:
  void DataReceived(const std::optional<LogoDataObject>& record) override;
  void Assign() override;
  void UpdatePosition(float offset) override { _logoView->OffsetSprite(_type, offset); }
  void UpdateScale(float scale) override { _logoView->ScaleSprite(_type, scale); }

  CAROUSELTYPE _type = CAROUSELTYPE::Illustrations;
  Needed<Image> _image;
};

}  // namespace vexa
