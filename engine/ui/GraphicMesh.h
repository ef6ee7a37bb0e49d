#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "engine/core/Math.h"
#include "engine/core/Ref.h"
#include "engine/draw/Pixel.h"

namespace engine {

class Material;
class Texture;

struct GraphicVertex {
  Vec3 position{0};                 ///< In the object's own space, whose origin is the pivot.
  Vec2 uv{0};                       ///< (0, 0) is the top left corner of the texture.
  Pixel color{255, 255, 255, 255};  ///< Straight alpha; the shader gets it premultiplied and faded by the groups.
  Pixel secondColor{};              ///< For own shaders, such as the outline of a letter; treated like `color`.
  Vec4 parameters{0};               ///< For own shaders; handed over unchanged.

  bool operator==(const GraphicVertex&) const = default;
};

/// Triangles that share a texture and a material. Parts of any graphics that share both are drawn in one go, so what
/// differs from graphic to graphic belongs in the vertices and not in a copy of the material. The material's
/// shader includes "canvas.glsl".
struct GraphicPart {
  Ref<Texture> texture;    ///< None: plain colour.
  Ref<Material> material;  ///< None: the graphic's, or else the texture times the colour.
  std::vector<GraphicVertex> vertices;
  std::vector<std::uint32_t> indices;  ///< Three a triangle.
  /// Moves each vertex to the nearest pixel corner while the object is neither turned nor scaled, for crisp edges.
  bool snapsToPixels = false;
  /// Likewise, but moves all vertices as one, so that the object's origin lies on a pixel corner. Letters keep their
  /// shape.
  bool snapsOrigin = false;

  /// Appends four vertices, in the order bottom left, top left, top right, bottom right, and returns the first.
  GraphicVertex* AddQuad(Vec2 bottomLeft, Vec2 topRight, Vec2 uvBottomLeft, Vec2 uvTopRight, Pixel color);
  /// Cuts away all but a slice of pie that begins at `startAngle`, in degrees clockwise from the top, and runs
  /// clockwise. Along the cuts only positions and texture coordinates are interpolated.
  void KeepSector(Vec2 center, float startAngle, float sweep);
  /// The texture coordinate at a point; none where there is no triangle.
  std::optional<Vec2> UvAt(Vec2 point) const;

  bool operator==(const GraphicPart&) const = default;
};

/// What a graphic draws: its parts, from back to front.
using GraphicMesh = std::vector<GraphicPart>;

}  // namespace engine
