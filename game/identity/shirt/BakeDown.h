#pragma once

#include <span>

#include "engine/draw/Camera.h"
#include "game/identity/shirt/BakeMesh.h"

namespace vexa {

/// Draws flat layers with the caller's materials into a square texture. Between bakes its camera and its layers are
/// off, and its target takes no memory.
class BakeDown : public Component {
  COMPONENT(BakeDown)

 public:
  /// Who asks: a render service, or the shirt creator for its saved picture. Both are drawn alike.
  MEMBER_ENUM(BakeType, TShirt, CreateUser);

  void Initialize(int size);
  /// A new texture, in which layer i is drawn with material i.
  Ref<RenderTexture> Bake(BakeType bakeType, std::span<const Ref<Material>> materials);
  /// Draws the layers of the last bake again, into a new texture. `GetRenderTextureCleanUp` must follow.
  Ref<RenderTexture> GetRenderTexture();
  void GetRenderTextureCleanUp();
  /// Gives the camera a fresh target.
  void ReInit();
  /// Destroys its object.
  void CleanUp();

 private:
  void Wake() override;
  void SetRunning(bool running);

  Needed<Camera> _bakeCam;
  std::vector<Needed<BakeMesh>> _tShirtMeshArray;
  int _size = 1024;
};

}  // namespace vexa
