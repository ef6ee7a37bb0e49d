#pragma once

#include <cstddef>

namespace engine {

/// The process's memory. The allocator keeps what is freed, since a large scene would otherwise hand megabytes to the
/// system and fetch them again in every frame.
class Memory {
 public:
  /// Hands what the allocator keeps to the system. It takes milliseconds: for moments such as a page change.
  static void GiveBackFreed();
  /// The same, but only when much has gathered since: the next frame must fetch the renderer's share again.
  static void GiveBackFreedIfMuch();
  /// The answer to the system's low-memory event, between two frames: all goes that can be had again.
  static void ReleaseAll();

  /// What the process occupies now.
  static std::size_t ResidentBytes();
};

}  // namespace engine
