#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/core/Math.h"
#include "engine/draw/DeviceName.h"
#include "engine/draw/DrawState.h"
#include "engine/draw/Pixel.h"
#include "engine/draw/PixelBox.h"

namespace engine {

class Material;
class RenderTexture;
class Texture;
class View;
struct SlotDraw;

/// Triangles on their way into one target, gathered into as few draws as possible: a piece joins an earlier batch of
/// its kind whenever nothing that came in between overlaps it.
class BatchList {
 public:
  /// As "canvas.glsl" reads it.
  struct Vertex {
    Vec4 position;  ///< In clip space.
    Vec2 uv;
    Pixel color;
    Pixel secondColor;
    Vec4 parameters;
  };

  /// What the pieces of one batch share.
  struct Kind {
    const Material* material = nullptr;
    Texture* texture = nullptr;
    Sampling sampling = Sampling::Bilinear;
    Blend blend = Blend::Alpha;
    Texture* maskSheet = nullptr;

    bool operator==(const Kind&) const = default;
  };

  /// Empties it and keeps its memory.
  void Clear();
  /// `bounds` lies around the triangles; only what is inside `clip` shows.
  void Add(const Kind& kind, PixelBox bounds, PixelBox clip, std::span<const Vertex> vertices,
           std::span<const std::uint32_t> indices);
  /// A renderer's slot, past which nothing is moved.
  void Add(const SlotDraw& slot, PixelBox clip);

  /// Tests against depth if the target draws with it.
  void Draw(RenderTexture& target, const View& view, float pixelsPerUnit);

 private:
  struct Batch {
    Kind kind;
    const SlotDraw* slot = nullptr;
    PixelBox clip;
    PixelBox extent;  ///< Around all of `covered`.
    std::vector<PixelBox> covered;
    std::vector<std::uint32_t> indices;

    bool Overlaps(const PixelBox& box) const;
  };

  Batch& Append(const Kind& kind, PixelBox clip, PixelBox shown);
  void Upload();
  static bool Prepare(const Kind& kind, bool testsDepth, float pixelsPerUnit);

  std::vector<Vertex> vertices_;
  std::vector<std::uint32_t> indices_;
  std::vector<Batch> batches_;
  DeviceName vertexArray_{DeviceName::Kind::VertexArray};
  DeviceName vertexBuffer_{DeviceName::Kind::Buffer};
  DeviceName indexBuffer_{DeviceName::Kind::Buffer};
};

}  // namespace engine
