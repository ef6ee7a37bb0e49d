/*
 * Copies a mesh's channels and corners into GL buffers and draws triangles from them; a GL context
 * must be current. The sub-meshes share one index buffer, cut up by starts_. Attributes are bound
 * anew for every draw, since a posed geometry may replace the mesh's own.
 */
#include "engine/draw/MeshBuffers.h"

#include <GLES3/gl3.h>

namespace engine {
namespace {

// The order gives the attribute locations, 0 to 5, which the shaders must share.
enum Attribute : unsigned { kPosition, kNormal, kTangent, kUv, kColor, kSecondUv };

}  // namespace

void VertexBuffer::Write(const void* values, std::size_t count, int floatsEach) {
  floatsEach_ = count == 0 ? 0 : floatsEach;
  if (count == 0) return;
  // Only a hint to the driver: what is written a second time will likely be written again.
  const GLenum usage = handle_ ? GL_STREAM_DRAW : GL_STATIC_DRAW;
  if (!handle_) handle_.Make();
  glBindBuffer(GL_ARRAY_BUFFER, handle_);
  glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(count * floatsEach * sizeof(float)), values, usage);
}

void VertexBuffer::Bind(unsigned attribute, Vec4 standard) const {
  if (floatsEach_ == 0) {
    glDisableVertexAttribArray(attribute);
    glVertexAttrib4fv(attribute, &standard.x);
    return;
  }
  glBindBuffer(GL_ARRAY_BUFFER, handle_);
  glVertexAttribPointer(attribute, floatsEach_, GL_FLOAT, GL_FALSE, 0, nullptr);
  glEnableVertexAttribArray(attribute);
}

void GeometryBuffers::Write(const Geometry& geometry) {
  positions_.Write(geometry.positions);
  normals_.Write(geometry.normals);
  tangents_.Write(geometry.tangents);
}

void GeometryBuffers::Bind() const {
  positions_.Bind(kPosition, {0, 0, 0, 1});
  normals_.Bind(kNormal, {0, 0, -1, 0});
  tangents_.Bind(kTangent, {1, 0, 0, 1});
}

MeshBuffers::MeshBuffers(const MeshData& data) {
  geometry_.Write(data.geometry);
  uv_.Write(data.uv[0]);
  secondUv_.Write(data.uv[1]);
  colors_.Write(data.colors);

  std::vector<std::uint32_t> corners;
  for (const std::vector<std::uint32_t>& subMesh : data.subMeshes) {
    corners.insert(corners.end(), subMesh.begin(), subMesh.end());
    // Sub-meshes of 6 and 3 corners give 0, 6, 9.
    starts_.push_back(corners.size());
  }
  // The vertex array records the index buffer that is bound while it is bound itself, so it comes
  // first.
  glBindVertexArray(vertexArray_.Make());
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, corners_.Make());
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(corners.size() * sizeof(std::uint32_t)), corners.data(),
               GL_STATIC_DRAW);
}

void MeshBuffers::Draw(int subMesh, const GeometryBuffers* posed) const {
  // With starts_ at 0, 6, 9, index 1 draws corners 6 to 8 and index 2 draws all nine. A negative
  // index makes at() throw.
  const bool isWhole = subMesh + 1 >= std::ssize(starts_);
  const std::size_t begin = isWhole ? 0 : starts_.at(subMesh);
  const std::size_t end = isWhole ? starts_.back() : starts_[subMesh + 1];

  glBindVertexArray(vertexArray_);
  (posed ? *posed : geometry_).Bind();
  uv_.Bind(kUv, Vec4(0));
  secondUv_.Bind(kSecondUv, Vec4(0));
  colors_.Bind(kColor, Vec4(1));
  glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(end - begin), GL_UNSIGNED_INT,
                 reinterpret_cast<const void*>(begin * sizeof(std::uint32_t)));
  glBindVertexArray(0);
}

}  // namespace engine
