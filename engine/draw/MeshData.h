#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/Math.h"

namespace engine {

/// The channels that blend shapes and bones move. Normals and tangents may be empty.
struct Geometry {
  std::vector<Vec3> positions;
  std::vector<Vec3> normals;
  /// The direction in which u grows; w is 1 or -1, so that `cross(normal, tangent) * w` points up in the picture.
  std::vector<Vec4> tangents;
};

/// The bones that move one vertex, with shares that add up to 1.
struct BoneWeight {
  std::array<std::uint8_t, 4> bones{};
  Vec4 shares{1, 0, 0, 0};
};

struct BlendShape {
  /// How far each vertex has moved when the shape has this weight.
  struct Frame {
    float weight = 100;
    Geometry moves;
  };

  std::string name;
  std::vector<Frame> frames;  ///< By rising weight, all above 0.
};

/// All that a mesh consists of, as plain arrays that jobs can work on. A channel is empty or has a value a vertex.
struct MeshData {
  static constexpr int kUvChannels = 8;
  static constexpr int kMostBones = 128;

  Geometry geometry;
  std::vector<Color> colors;
  /// From the picture's top left corner. Shaders get the first two.
  std::array<std::vector<Vec2>, kUvChannels> uv;
  /// For each material slot, three vertices a triangle: clockwise as its front is seen.
  std::vector<std::vector<std::uint32_t>> subMeshes;
  std::vector<BlendShape> blendShapes;
  std::vector<BoneWeight> boneWeights;
  /// For each bone: from the mesh's space into that of the bone at rest.
  std::vector<Mat4> bindPoses;
};

}  // namespace engine
