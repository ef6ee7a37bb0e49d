#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/core/Ref.h"

namespace engine {

class Material;
class Texture;

/// What the screen would show now, summed up in one number: a frame that looks like the last one needn't be drawn. Each
/// kind of component that is drawn adds, beside its drawing code, all that this reads (`Drawn::SumUp`).
class FrameSum {
 public:
  /// Of all that the enabled cameras may see.
  static FrameSum OfScreen();

  /// Numbers, enumerations, addresses, vectors, colours and matrices.
  template <class... Values>
  void Add(const Values&... values) {
    (Mix(std::as_bytes(std::span(&values, 1))), ...);
  }
  template <class T>
  void AddAll(const std::vector<T>& values) {
    Mix(std::as_bytes(std::span(values)));
  }
  // Both may be none.
  void AddTexture(const Ref<Texture>& texture);
  void AddMaterial(const Ref<Material>& material);
  /// For what may look different in every frame, or doesn't know.
  void NeverRests() { rests_ = false; }

  /// Never, if either contains something that never rests.
  bool IsSameAs(const FrameSum& other) const { return rests_ && other.rests_ && sum_ == other.sum_; }

 private:
  void Mix(std::span<const std::byte> bytes);

  std::uint64_t sum_ = 0;
  bool rests_ = true;
};

}  // namespace engine
