#pragma once

#include <vector>

#include "engine/ui/Graphic.h"
#include "game/Engine.h"

namespace vexa {

/// The band that a name is bent onto. Each edge is a quadratic Bezier curve from left to right: start, handle and end.
struct TextOutline {
  std::vector<Vec2> top, bottom;
};
DESCRIBE(TextOutline, top, bottom)

/// Shows the picture of a logo's name, bent onto one of its outlines and coloured by a ramp.
class CanvasMesh : public Graphic {
  COMPONENT(CanvasMesh)

 public:
  /// Throws when there is no such outline.
  void ChangeMesh(int index);
  int MeshCount() const { return static_cast<int>(_meshes.size()); }
  /// Without one the outline is filled plainly.
  void SetTextImage(Ref<Texture> texture);
  /// Sets the colour ramp.
  void SetTexture(Ref<Texture> texture);

  float GetHeight() const { return GetObject().Height(); }
  float VerticalOffset() const { return GetObject().AnchoredPosition().y; }
  void SetVerticalOffset(float offset) { GetObject().SetAnchoredPosition({0, offset}); }
  float Scale() const { return GetObject().LocalScale().x; }
  void SetScale(float scale) { GetObject().SetLocalScale(scale); }

 private:
  void BuildMesh(GraphicMesh& mesh) override;

  std::vector<TextOutline> _meshes;
  Ref<Texture> _renderTexture;
  int _currentMeshIndex = 0;
};

}  // namespace vexa
