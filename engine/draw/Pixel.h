#pragma once

#include <algorithm>
#include <cstdint>

#include "engine/core/Math.h"

namespace engine {

/// A colour in four bytes.
struct Pixel {
  std::uint8_t r = 0;
  std::uint8_t g = 0;
  std::uint8_t b = 0;
  std::uint8_t a = 0;

  bool operator==(const Pixel&) const = default;
};

inline Pixel ToPixel(Color color) {
  const auto byte = [](float value) { return static_cast<std::uint8_t>(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f); };
  return {byte(color.r), byte(color.g), byte(color.b), byte(color.a)};
}

inline Color ToColor(Pixel pixel) { return {pixel.r / 255.0f, pixel.g / 255.0f, pixel.b / 255.0f, pixel.a / 255.0f}; }

/// The product of two bytes that stand for fractions of 255, rounded.
inline std::uint8_t MultiplyBytes(unsigned a, unsigned b) {
  const unsigned product = a * b + 128;
  return static_cast<std::uint8_t>((product + (product >> 8)) >> 8);
}

inline Pixel operator*(Pixel a, Pixel b) {
  return {MultiplyBytes(a.r, b.r), MultiplyBytes(a.g, b.g), MultiplyBytes(a.b, b.b), MultiplyBytes(a.a, b.a)};
}

inline Pixel Premultiplied(Pixel pixel) { return pixel * Pixel{pixel.a, pixel.a, pixel.a, 255}; }

}  // namespace engine
