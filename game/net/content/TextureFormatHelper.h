#pragma once

namespace vexa {

struct TextureFormat {
  int channels;
  int bitsPerChannel;
};

class TextureFormatHelper {
 public:
  /// What every downloaded picture is decoded into, whatever its file holds: RGBA, a byte a channel.
  static constexpr TextureFormat GetBestPossibleFormat() { return {.channels = 4, .bitsPerChannel = 8}; }
};

}  // namespace vexa
