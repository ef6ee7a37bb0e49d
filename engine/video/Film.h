#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/draw/Bitmap.h"

namespace engine {

/// An MP4 file with H.264 pictures and, if it has any, AAC sound. It is plain data, for any one thread at a time.
class Film {
 public:
  /// Throws for anything else, and for one that is longer than five minutes, is larger than 1920 × 1088, or has more
  /// than 120 pictures in any one second.
  explicit Film(std::string file);
  ~Film();

  /// In seconds.
  double Length() const;
  PixelSize Size() const;
  /// All of it as a WAV file; empty for a silent film.
  std::string DecodeSound() const;

  /// The picture that is due at this time; none if an earlier call has given it. Time only goes forwards. Throws where
  /// the file is damaged.
  std::optional<Bitmap> DecodePicture(double seconds);

 private:
  struct State;
  std::unique_ptr<State> state_;
};

}  // namespace engine
