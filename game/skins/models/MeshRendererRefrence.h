#pragma once

#include "engine/draw/Material.h"
#include "engine/draw/Renderer.h"
#include "game/Engine.h"

namespace vexa {

/// Names the renderer of a model that takes its material.
class MeshRendererRefrence : public Component {
  COMPONENT(MeshRendererRefrence)

 public:
  void SetMaterialOnRenderer(Ref<Material> material) { renderer->SetMaterial(std::move(material)); }

  Needed<Renderer> renderer;
  bool isSkinnedMeshRenderer = true;
};

}  // namespace vexa
