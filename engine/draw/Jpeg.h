#pragma once

#include <optional>
#include <string_view>

#include "engine/draw/Bitmap.h"

namespace engine {

/// None when the bytes are no whole JPEG or a side is longer than `largestSide`, which is checked before decoding.
std::optional<Bitmap> DecodeJpeg(std::string_view bytes, int largestSide = Bitmap::kLargestSide);

}  // namespace engine
