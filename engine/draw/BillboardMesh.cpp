/*
 * Collects camera-facing quads and ribbons as triangles and sends them to OpenGL. Begin() has to
 * come first, as it takes the camera's axes on which the other shapes and angles rest; then shapes
 * are added, and Draw() uploads them together. Both kinds of shape are rows of edges, two vertices
 * each, that AddEdge() joins.
 */
#include "engine/draw/BillboardMesh.h"

#include <GLES3/gl3.h>

#include <cmath>
#include <cstddef>

namespace engine {
namespace {

// A vector too short to have a direction gives zero instead of a division that could yield NaN.
Vec2 UnitOrZero(Vec2 vector) {
  const float length = glm::length(vector);
  return length > 1e-6f ? vector / length : Vec2();
}

}  // namespace

void BillboardMesh::Begin(const Mat4& viewToWorld) {
  // The first two columns are the camera's right and up in the world. Normalizing keeps a scale in
  // the matrix out of the sizes.
  right_ = glm::normalize(Vec3(viewToWorld[0]));
  up_ = glm::normalize(Vec3(viewToWorld[1]));
  vertices_.clear();
  indices_.clear();
}

float BillboardMesh::AngleOf(Vec3 direction) const {
  const Vec2 flat = Flatten(direction);
  // Up gives 0, left 90 and right -90 degrees.
  return glm::degrees(std::atan2(-flat.x, flat.y));
}

void BillboardMesh::AddQuad(Vec3 center, Vec2 size, float degrees, Color color) {
  const float cos = std::cos(glm::radians(degrees)), sin = std::sin(glm::radians(degrees));
  const Vec3 halfRight = Raise({cos, sin}) * (size.x / 2), halfUp = Raise({-sin, cos}) * (size.y / 2);
  AddEdge(center - halfRight, halfUp, 0, color, false);
  AddEdge(center + halfRight, halfUp, 1, color, true);
}

void BillboardMesh::AddRibbon(std::span<const RibbonPoint> points) {
  Vec2 arriving;
  for (std::size_t index = 0; index < points.size(); ++index) {
    const RibbonPoint& point = points[index];
    const bool isLast = index + 1 == points.size();
    const Vec2 leaving = isLast ? Vec2() : UnitOrZero(Flatten(points[index + 1].position - point.position));
    const Vec2 along = UnitOrZero(arriving + leaving);
    // A corner is mitred, so that both legs keep their width, but a sharp one no further than twice.
    const float mitre = 1 / std::max({glm::dot(along, arriving), glm::dot(along, leaving), 0.5f});
    // The edge stands across the mean direction of both legs. In a right-angled corner the dot
    // products are 0.71, so it is 1.41 times as long as on a straight stretch.
    AddEdge(point.position, Raise({-along.y, along.x}) * (point.width / 2 * mitre), point.u, point.color, index > 0);
    // A point at the same place as the next has no direction; the last real one is kept for the
    // corner that follows.
    if (leaving != Vec2()) arriving = leaving;
  }
}

void BillboardMesh::AddEdge(Vec3 middle, Vec3 halfUp, float u, Color color, bool joined) {
  const std::uint32_t upper = vertices_.size();
  const Pixel pixel = Premultiplied(ToPixel(color));
  vertices_.push_back({middle + halfUp, {u, 0}, pixel});
  vertices_.push_back({middle - halfUp, {u, 1}, pixel});
  // `upper - 2` and `upper - 1` are the ends of the edge before, so the first edge of a shape must
  // not be joined. With `upper` = 2 the triangles are 1, 0, 2 and 2, 3, 1.
  if (joined) indices_.insert(indices_.end(), {upper - 1, upper - 2, upper, upper, upper + 1, upper - 1});
}

void BillboardMesh::Draw() {
  if (indices_.empty()) return;
  if (!vertexArray_) MakeBuffers();
  glBindVertexArray(vertexArray_);
  // The vertex array remembers the index buffer but not this binding, so it is bound again before
  // the upload.
  glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer_);
  glBufferData(GL_ARRAY_BUFFER, std::span(vertices_).size_bytes(), vertices_.data(), GL_STREAM_DRAW);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, std::span(indices_).size_bytes(), indices_.data(), GL_STREAM_DRAW);
  glDrawElements(GL_TRIANGLES, indices_.size(), GL_UNSIGNED_INT, nullptr);
  glBindVertexArray(0);
}

void BillboardMesh::MakeBuffers() {
  glBindVertexArray(vertexArray_.Make());
  glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer_.Make());
  // Recorded in the bound vertex array, which must therefore be bound first.
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer_.Make());
  const auto describe = [](int location, int count, GLenum type, std::size_t offset) {
    glEnableVertexAttribArray(location);
    // Types other than float are normalized, so colour bytes reach the shader as 0 to 1.
    glVertexAttribPointer(location, count, type, type != GL_FLOAT, sizeof(Vertex), reinterpret_cast<void*>(offset));
  };
  describe(0, 3, GL_FLOAT, offsetof(Vertex, position));
  describe(1, 2, GL_FLOAT, offsetof(Vertex, uv));
  describe(2, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, color));
}

}  // namespace engine
