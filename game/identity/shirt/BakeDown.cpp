/*
 * Renders a stack of layers into a square texture. A bake sets the materials, switches camera and
 * layers on, renders into a fresh target, and switches all off again.
 */
#include "game/identity/shirt/BakeDown.h"

#include "engine/draw/Material.h"
#include "engine/draw/RenderTexture.h"

namespace vexa {

DESCRIBE_COMPONENT(BakeDown, Component, _bakeCam, _tShirtMeshArray)

void BakeDown::Wake() {
  SetRunning(false);
  ReInit();
}

void BakeDown::Initialize(int size) {
  _size = size;
  ReInit();
  const float side = static_cast<float>(size);
  for (const Ref<BakeMesh>& layer : _tShirtMeshArray) {
    // Centres each unit square: at size 1024 the centre is (512, -512), and the picture spans 0 to
    // 1024 across and 0 to -1024 down.
    layer->GetObject().SetLocalPosition({side / 2, -side / 2, 0});
    layer->GetObject().SetLocalScale({side, side, 1});
  }
}

Ref<RenderTexture> BakeDown::Bake(BakeType, std::span<const Ref<Material>> materials) {
  // More materials than layers makes `at` throw; with fewer, the remaining layers are drawn with
  // the material they had.
  for (std::size_t layer = 0; layer < materials.size(); ++layer)
    _tShirtMeshArray.at(layer)->SetMaterial(materials[layer]);
  const Ref<RenderTexture> picture = GetRenderTexture();
  // Gives the camera another target, so that a later render can't overwrite the picture being
  // returned.
  GetRenderTextureCleanUp();
  return picture;
}

Ref<RenderTexture> BakeDown::GetRenderTexture() {
  SetRunning(true);
  ReInit();
  _bakeCam->Render();
  return _bakeCam->Target();
}

void BakeDown::GetRenderTextureCleanUp() {
  SetRunning(false);
  ReInit();
}

void BakeDown::ReInit() { _bakeCam->SetTarget(Make<RenderTexture>(_size, _size)); }

void BakeDown::CleanUp() { GetObject().Destroy(); }

void BakeDown::SetRunning(bool running) {
  _bakeCam->SetActive(running);
  for (const Ref<BakeMesh>& layer : _tShirtMeshArray) layer->SetActive(running);
}

}  // namespace vexa
