#pragma once

#include "engine/draw/Texture.h"

namespace engine {

/// An opaque texture whose whole picture is replaced again and again. It starts black.
class FilmTexture : public Texture {
 public:
  explicit FilmTexture(PixelSize size) : Texture(size), picture_(size.width, size.height, {0, 0, 0, 255}) {}

  /// One of the texture's size.
  void SetPicture(Bitmap picture);
  Bitmap ReadPixels() override { return picture_; }

 private:
  unsigned Upload(unsigned handle) override;

  Bitmap picture_;
  bool isUploaded_ = false;
};

}  // namespace engine
