#pragma once

#include <cstddef>

namespace engine {

/// The process's memory. The allocator keeps what is freed, since a large scene would otherwise hand megabytes to the
/// system and fetch them again in every frame.
class Memory {
 public:
  /// For a page change, or the end of a long load. Memory that is fetched anew costs more than the pictures that fill
  /// it, so what was freed is only given back when the process has grown large.
  static void PrepareForScene();
  /// Hands what the allocator keeps to the system. It takes milliseconds.
  static void GiveBackFreed();
  /// The same, but only when it is large and much has gathered since: the next frame must fetch the renderer's share
  /// again.
  static void GiveBackFreedIfMuch();
  /// The answer to the system's low-memory event, between two frames: all goes that can be had again.
  static void ReleaseAll();

  /// For whoever loads or takes a picture.
  static void NoteArrival();
  /// Whether something came within the last second.
  static bool ArePicturesComing();

  /// What the process occupies now.
  static std::size_t ResidentBytes();
};

}  // namespace engine
