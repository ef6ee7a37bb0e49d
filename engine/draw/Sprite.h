#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/core/Math.h"
#include "engine/core/Ref.h"
#include "engine/draw/Texture.h"

namespace engine {

/// A picture for the interface: a whole texture, its size on a canvas, and the edges that don't stretch.
class Sprite : public Resource {
 public:
  /// In canvas units.
  struct Border {
    float left = 0;
    float top = 0;
    float right = 0;
    float bottom = 0;

    bool operator==(const Border&) const = default;
  };

  /// The PNG under assets/ with this path and no ending, with what the folder's sprites.xml says about it; none when
  /// there is no such picture.
  static Ref<Sprite> Load(std::string_view path);

  /// `density` is the texture's pixels a canvas unit. Throws without a texture.
  explicit Sprite(Ref<Texture> texture, float density = 1);
  Sprite(Ref<Texture> texture, float density, Border border);

  /// The texture's name, which for a file is its name without folder and ending.
  const std::string& Name() const { return texture_->Name(); }
  const Ref<Texture>& GetTexture() const { return texture_; }

  float Density() const { return density_; }
  /// In canvas units.
  Vec2 Size() const { return Vec2(texture_->Width(), texture_->Height()) / density_; }
  const Border& GetBorder() const { return border_; }
  bool HasBorder() const { return border_ != Border{}; }
  /// The colour of what lies inside the border, if it is the same all over. The first call decodes the picture.
  std::optional<Pixel> CenterColor();

 private:
  Ref<Texture> texture_;
  float density_;
  Border border_;
  bool centerIsExamined_ = false;
  std::optional<Pixel> centerColor_;
};

}  // namespace engine
