/*
 * Sets one texture on the first or on all material slots of a renderer. The renderer is looked up
 * at the first Apply, if none was assigned, and kept from then on. A slot without a material is
 * skipped.
 */
#include "game/character/rig/MatcapProvider.h"

#include "engine/draw/Material.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Texture.h"

namespace vexa {

DESCRIBE_COMPONENT(MatcapProvider, Component, _renderer, _targetType, _applyType)

void MatcapProvider::Apply(const Ref<Texture>& texture) {
  if (!_renderer) _renderer = Get<Renderer>();
  const int slots = _targetType == RendererTarget::All ? _renderer->MaterialCount() : 1;
  for (int slot = 0; slot < slots; ++slot) {
    const bool isOwn = _applyType == ApplyType::Instanced;
    if (const Ref<Material> material = isOwn ? _renderer->OwnMaterial(slot) : _renderer->SharedMaterial(slot))
      material->SetTexture(MATCAP_TEXTURE_ID, texture);
  }
}

}  // namespace vexa
