/*
 * Draws a face's layered material on a flat square and captures that as a texture. Wake builds the
 * square, and each Bake dresses it, switches the object on for the capture and then off again.
 */
#include "game/character/rig/TextureBakerSimple.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Material.h"
#include "engine/draw/MeshRenderer.h"
#include "game/character/rig/FaceLayers.h"

namespace vexa {

DESCRIBE_COMPONENT(TextureBakerSimple, Component, _size, _bakeCam, _material, sheet)

void TextureBakerSimple::Wake() {
  MeshData square;
  // Clockwise from the top left, with v running from 0 at the top to 1 at the bottom.
  square.geometry.positions = {{-0.5f, 0.5f, 0}, {0.5f, 0.5f, 0}, {0.5f, -0.5f, 0}, {-0.5f, -0.5f, 0}};
  square.geometry.normals.assign(4, {0, 0, -1});
  square.uv[0] = {{0, 0}, {1, 0}, {1, 1}, {0, 1}};
  square.subMeshes = {{0, 1, 2, 0, 2, 3}};
  sheet->SetMesh(Make<Mesh>(std::move(square)));
}

Ref<Texture> TextureBakerSimple::Bake(const CharacterCustomizationItems& items,
                                      const CharacterAppearanceSettings& settings) {
  // A copy, so that one face's layers don't stay behind in `_material`.
  const Ref<Material> layers = _material->Copy();
  SetFaceLayers(*layers, items.faceDecalSettings, settings.decalIds);

  SetActive(true);
  sheet->SetMaterial(layers);
  const int side = static_cast<int>(_size);
  Bitmap face = _bakeCam->Capture(side, side);
  sheet->SetMaterial(nullptr);
  SetActive(false);
  return Make<Texture>(std::move(face));
}

}  // namespace vexa
