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
  /// Whether it can be heard at once. Its samples are decoded beside the frame loop.
  bool IsReady() const;

 private:
  friend class Mixer;

  float length_ = 0;
  /// Only where there is a device to play it.
  std::shared_future<std::shared_ptr<Mix_Chunk>> samples_;
};

}  // namespace engine
