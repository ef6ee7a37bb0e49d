#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Ref.h"
#include "engine/draw/Bounds.h"
#include "engine/draw/MemoryBudget.h"
#include "engine/draw/MeshData.h"

namespace engine {

class GeometryBuffers;
class MeshBuffers;

/// Triangles that renderers draw. It is always whole: data whose lengths or indices don't fit is refused with an
/// exception and changes nothing. A model's meshes are shared by all its copies, so change a Copy().
class Mesh : public Resource {
 public:
  explicit Mesh(MeshData data, std::string name = {});
  ~Mesh() override;

  /// With every channel, sub-mesh and blend shape, and the same name.
  Ref<Mesh> Copy() const { return Make<Mesh>(Data(), name_); }

  const std::string& Name() const { return name_; }
  void SetName(std::string name) { name_ = std::move(name); }

  /// Good until the frame ends: a model's mesh may then leave memory, and is read again when it is next asked for.
  const MeshData& Data() const;
  void SetData(MeshData data);
  const std::vector<Vec3>& Vertices() const { return Data().geometry.positions; }
  /// As many as it has; the normals stay.
  void SetVertices(std::vector<Vec3> positions);
  /// Tells how its data can be had again, for as long as it isn't changed.
  void SetSource(std::function<MeshData()> source);

  int VertexCount() const { return static_cast<int>(Vertices().size()); }
  int BlendShapeCount() const { return static_cast<int>(Data().blendShapes.size()); }
  /// Follows every change of the vertices.
  const Bounds& GetBounds() const { return bounds_; }
  /// Differs from every other mesh's, and from its own before it was last changed.
  std::int64_t ContentNumber() const { return contentNumber_; }

  /// Draws a sub-mesh, or all of them for an index past the last, with the program in use. `posed` stands in for the
  /// mesh's own geometry.
  void Draw(int subMesh, const GeometryBuffers* posed = nullptr);

 private:
  void Changed();
  void NoteUse() const;
  void Evict();

  /// None while it is evicted.
  mutable std::optional<MeshData> data_;
  std::function<MeshData()> source_;
  std::size_t dataBytes_ = 0;
  std::string name_;
  Bounds bounds_;
  std::int64_t contentNumber_ = 0;
  std::unique_ptr<MeshBuffers> buffers_;
  mutable MemoryBudget::Share share_{[this] { Evict(); }};
};

}  // namespace engine
