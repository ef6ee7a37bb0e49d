#pragma once

#include <tiny_gltf.h>

#include <cstring>
#include <string_view>
#include <vector>

#include "engine/assets/XmlFile.h"
#include "engine/core/Math.h"

namespace engine {

/// A parsed glTF file with checked access to its arrays. Whatever is out of range or of the wrong kind throws.
class GltfFile {
 public:
  /// Binary or text. It must hold its own buffers: no other file is opened, and pictures in it are left alone.
  explicit GltfFile(std::string_view bytes);

  const tinygltf::Model* operator->() const { return &model_; }

  /// An accessor's elements as floats, vectors or matrices.
  template <class T>
  std::vector<T> Read(int accessor) const {
    const std::vector<double> numbers = Numbers(accessor, sizeof(T) / sizeof(float));
    const std::vector<float> floats(numbers.begin(), numbers.end());
    std::vector<T> elements(floats.size() * sizeof(float) / sizeof(T));
    if (!floats.empty()) std::memcpy(static_cast<void*>(elements.data()), floats.data(), elements.size() * sizeof(T));
    return elements;
  }
  /// An accessor's numbers, `width` to an element, as indices below `limit` of the things called `what`.
  std::vector<std::uint32_t> ReadIndices(int accessor, int width, std::size_t limit, std::string_view what) const;

 private:
  std::vector<double> Numbers(int accessor, int width) const;
  std::vector<double> Decode(const tinygltf::Accessor& accessor, int width) const;
  void ApplySparse(const tinygltf::Accessor& accessor, int width, std::vector<double>& numbers) const;

  tinygltf::Model model_;
};

/// The entry that one part of the file names by its index.
template <class T>
const T& Entry(const std::vector<T>& entries, int index, std::string_view what) {
  if (index < 0 || index >= std::ssize(entries)) throw Fault("there is no {0} {1}", what, index);
  return entries[index];
}

// glTF is right-handed and the world is not. Mirroring x keeps how a model looks, and that it faces +z.
inline Vec3 MirroredPoint(Vec3 point) { return {-point.x, point.y, point.z}; }
/// Of a quaternion's x y z w.
inline Vec4 MirroredRotation(Vec4 rotation) { return {rotation.x, -rotation.y, -rotation.z, rotation.w}; }
inline Mat4 MirroredMatrix(const Mat4& matrix) {
  Mat4 mirror(1);
  mirror[0].x = -1;
  return mirror * matrix * mirror;
}

}  // namespace engine
