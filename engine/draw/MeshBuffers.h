#pragma once

#include <cstddef>
#include <vector>

#include "engine/draw/DeviceName.h"
#include "engine/draw/MeshData.h"

namespace engine {

/// One channel of a mesh on the device.
class VertexBuffer {
 public:
  template <class T>
  void Write(const std::vector<T>& values) {
    Write(values.data(), values.size(), sizeof(T) / sizeof(float));
  }
  /// Feeds an attribute of "mesh.glsl"; an empty channel gives every vertex `standard`.
  void Bind(unsigned attribute, Vec4 standard) const;
  /// Whether nothing was written into it since the GL context was made.
  bool IsBlank() const { return !handle_; }

 private:
  void Write(const void* values, std::size_t count, int floatsEach);

  DeviceName handle_{DeviceName::Kind::Buffer};
  int floatsEach_ = 0;  ///< 0 while it is empty.
};

/// What a skinned renderer writes anew for every pose.
class GeometryBuffers {
 public:
  void Write(const Geometry& geometry);
  void Bind() const;
  bool IsBlank() const { return positions_.IsBlank(); }

 private:
  VertexBuffer positions_, normals_, tangents_;
};

/// A whole mesh on the device.
class MeshBuffers {
 public:
  explicit MeshBuffers(const MeshData& data);

  /// Whether the GL context has taken it along.
  bool IsLost() const { return !vertexArray_; }

  /// As `Mesh::Draw`.
  void Draw(int subMesh, const GeometryBuffers* posed) const;

 private:
  GeometryBuffers geometry_;
  VertexBuffer uv_, secondUv_, colors_;
  DeviceName vertexArray_{DeviceName::Kind::VertexArray};
  DeviceName corners_{DeviceName::Kind::Buffer};
  /// Where each sub-mesh begins among the corners, and where the last ends.
  std::vector<std::size_t> starts_{0};
};

}  // namespace engine
