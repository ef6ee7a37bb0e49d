#pragma once

#include <future>
#include <memory>
#include <string_view>

#include "engine/core/Ref.h"

struct Mix_Chunk;

namespace engine {

/// A piece of music or a noise, from an .ogg or .wav file.
class SoundClip : public Resource {
 public:
  /// By its path under assets/, without the ending; none when it is missing or unreadable.
  static Ref<SoundClip> Load(std::string_view path);

  /// Throws for bytes that are neither format.
  explicit SoundClip(std::string file);

  /// In seconds.
  float Length() const { return length_; }

 private:
  friend class Mixer;

  float length_ = 0;
  /// Decoded beside the frame loop, and only where there is a device to play it.
  std::shared_future<std::shared_ptr<Mix_Chunk>> samples_;
};

}  // namespace engine
