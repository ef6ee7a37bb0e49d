#pragma once

#include <memory>
#include <string>

#include "engine/draw/Bitmap.h"

namespace engine {

/// An MP4 file with H.264 pictures and, if it has any, AAC sound. It is plain data, for any one thread at a time.
class Film {
 public:
  /// Throws for anything else, and for one that is longer than five minutes or larger than 1920 × 1088.
  explicit Film(std::string file);
  ~Film();

  /// In seconds.
  double Length() const;
  PixelSize Size() const;
  /// All of it as a WAV file; empty for a silent film.
  std::string DecodeSound() const;

  /// Writes the picture that is due at this time, unless an earlier call has, and tells whether it did. Time only goes
  /// forwards. `picture` has the film's size. Throws where the file is damaged.
  bool DecodePicture(double seconds, Bitmap& picture);

 private:
  struct State;
  std::unique_ptr<State> state_;
};

}  // namespace engine
