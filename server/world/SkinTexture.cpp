#include "server/world/SkinTexture.h"

#define STB_IMAGE_WRITE_IMPLEMENTATION
#define STB_IMAGE_WRITE_STATIC
#define STBI_WRITE_NO_STDIO
#include <stb/stb_image_write.h>

#include <cmath>
#include <numbers>
#include <vector>

#include "server/world/Catalogue.h"
#include "server/world/Dice.h"

namespace server {
namespace {

constexpr int kSize = 256;
constexpr int kChannels = 3;

/// Random values on a grid over the unit square that wraps at its edges.
class Noise {
 public:
  Noise(Dice& dice, int cells) : cells_(cells), values_(cells * cells) {
    for (double& value : values_) value = dice.Real(0, 1);
  }

  double Blocks(double x, double y) const { return At(static_cast<int>(x * cells_), static_cast<int>(y * cells_)); }

  double Smooth(double x, double y) const {
    const int column = static_cast<int>(x * cells_);
    const int row = static_cast<int>(y * cells_);
    const double across = Ease(x * cells_ - column);
    return std::lerp(std::lerp(At(column, row), At(column + 1, row), across),
                     std::lerp(At(column, row + 1), At(column + 1, row + 1), across), Ease(y * cells_ - row));
  }

 private:
  static double Ease(double t) { return t * t * (3 - 2 * t); }
  double At(int column, int row) const { return values_[row % cells_ * cells_ + column % cells_]; }

  int cells_;
  std::vector<double> values_;
};

double Wave(double turns) { return 0.5 + 0.5 * std::sin(2 * std::numbers::pi * turns); }

/// From -1, the darkest shade, over 0, the paint itself, to 1, the lightest.
double Shade(int collectionId, const Noise& coarse, const Noise& fine, double x, double y) {
  const double cloud = 0.7 * coarse.Smooth(x, y) + 0.3 * fine.Smooth(x, y);
  const auto banded = [](double value) { return value < 0.34 ? -1 : value < 0.46 ? -0.5 : value < 0.64 ? 0 : 1; };
  switch (collectionId) {
    case 1: return banded(cloud);                                                // camouflage
    case 2: return banded(0.5 * coarse.Blocks(x, y) + 0.5 * fine.Blocks(x, y));  // blocks
    case 3: return 2 * std::pow(Wave(2 * y + 3 * cloud), 2) - 1;                 // veins
    default: return banded(std::fmod(4 * (x + y) + 0.9 * cloud, 1));             // torn stripes
  }
}

std::string Paint(const SkinType& type) {
  Dice dice(type.id);
  const Noise coarse(dice, 8);
  const Noise fine(dice, 32);
  const double contrast = 0.3 + 0.1 * type.rarity;
  std::vector<unsigned char> pixels;
  for (int row = 0; row < kSize; ++row) {
    for (int column = 0; column < kSize; ++column) {
      const double shade = contrast * Shade(type.collectionId, coarse, fine, 1.0 * column / kSize, 1.0 * row / kSize);
      for (const int shift : {16, 8, 0}) {
        const double paint = type.paint >> shift & 0xFF;
        pixels.push_back(
            static_cast<unsigned char>(shade < 0 ? paint * (1 + shade) : std::lerp(paint, 255, shade / 2)));
      }
    }
  }

  std::string png;
  const auto append = [](void* to, void* bytes, int count) {
    static_cast<std::string*>(to)->append(static_cast<const char*>(bytes), count);
  };
  stbi_write_png_to_func(append, &png, kSize, kSize, kChannels, pixels.data(), kSize * kChannels);
  return png;
}

}  // namespace

std::optional<std::string> PaintSkinTexture(std::string_view name) {
  for (const SkinType& type : SkinTypes())
    if (name == "skins/" + type.Texture()) return Paint(type);
  return std::nullopt;
}

}  // namespace server
