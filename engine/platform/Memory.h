#pragma once

#include <cstddef>

#include "engine/core/Event.h"

namespace engine {

/// The process's memory. The allocator keeps what is freed, since a large scene would otherwise hand megabytes to the
/// system and fetch them again in every frame. Giving it back makes a frame late. So a large process does that behind
/// the load screen, and any other time it waits until much is free, nothing has come for a second, and a frame was so
/// quick that it can bear it.
class Memory {
 public:
  /// For whoever has covered the screen and is about to uncover it.
  static void GiveBackUnseen();
  /// The answer to the system's low-memory event, between two frames: all goes that can be had again.
  static void ReleaseAll();
  /// Raised by that first of all, for whoever keeps such things outside the engine.
  static Event<>& OnReleaseAll();

  /// What the process occupies now.
  static std::size_t ResidentBytes();

  // The rest is for the engine's drawing, which tells of all that comes and goes.

  /// A picture or a mesh has come.
  static void NoteArrival();
  /// A camera has taken a picture. A second after the last of a row, what they showed is stale.
  static void NotePicture();
  /// After evictions, at a frame's end. False while things are still coming or frames are busy; then ask again.
  static bool GiveBackOnceSettled();
};

}  // namespace engine
