#pragma once

#include <cstddef>
#include <vector>

#include "engine/draw/MeshData.h"

namespace engine {

/// One channel of a mesh on the device.
class VertexBuffer {
 public:
  VertexBuffer() = default;
  VertexBuffer(const VertexBuffer&) = delete;
  ~VertexBuffer();

  template <class T>
  void Write(const std::vector<T>& values) {
    Write(values.data(), values.size(), sizeof(T) / sizeof(float));
  }
  /// Feeds an attribute of "mesh.glsl"; an empty channel gives every vertex `standard`.
  void Bind(unsigned attribute, Vec4 standard) const;

 private:
  void Write(const void* values, std::size_t count, int floatsEach);

  unsigned handle_ = 0;
  int floatsEach_ = 0;  ///< 0 while it is empty.
};

/// What a skinned renderer writes anew for every pose.
class GeometryBuffers {
 public:
  void Write(const Geometry& geometry);
  void Bind() const;

 private:
  VertexBuffer positions_, normals_, tangents_;
};

/// A whole mesh on the device.
class MeshBuffers {
 public:
  explicit MeshBuffers(const MeshData& data);
  ~MeshBuffers();

  /// As `Mesh::Draw`.
  void Draw(int subMesh, const GeometryBuffers* posed) const;

 private:
  GeometryBuffers geometry_;
  VertexBuffer uv_, secondUv_, colors_;
  unsigned vertexArray_ = 0;
  unsigned corners_ = 0;
  /// Where each sub-mesh begins among the corners, and where the last ends.
  std::vector<std::size_t> starts_{0};
};

}  // namespace engine
