#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/core/Math.h"
#include "engine/draw/DeviceName.h"
#include "engine/draw/Pixel.h"

namespace engine {

/// Flat shapes in the world that face one camera. It is filled anew for each picture.
class BillboardMesh {
 public:
  struct RibbonPoint {
    Vec3 position;
    float width;
    Color color;
    /// Which column of the picture lies across the ribbon here, 0 to 1.
    float u;
  };

  /// Empties it, for a camera placed like this.
  void Begin(const Mat4& viewToWorld);
  /// The angle, anticlockwise from upright, under which the camera sees a direction.
  float AngleOf(Vec3 direction) const;
  /// The whole picture, turned anticlockwise by `degrees`.
  void AddQuad(Vec3 center, Vec2 size, float degrees, Color color);
  void AddRibbon(std::span<const RibbonPoint> points);

  /// With the program that is in use; "particle.glsl" shows its inputs.
  void Draw();

 private:
  struct Vertex {
    Vec3 position;
    Vec2 uv;
    Pixel color;
  };

  Vec2 Flatten(Vec3 direction) const { return {glm::dot(direction, right_), glm::dot(direction, up_)}; }
  Vec3 Raise(Vec2 flat) const { return right_ * flat.x + up_ * flat.y; }
  /// Adds the upper and the lower end of an edge, and the quad that joins it to the edge before.
  void AddEdge(Vec3 middle, Vec3 halfUp, float u, Color color, bool joined);
  void MakeBuffers();

  Vec3 right_, up_;
  std::vector<Vertex> vertices_;
  std::vector<std::uint32_t> indices_;
  DeviceName vertexArray_{DeviceName::Kind::VertexArray};
  DeviceName vertexBuffer_{DeviceName::Kind::Buffer};
  DeviceName indexBuffer_{DeviceName::Kind::Buffer};
};

}  // namespace engine
