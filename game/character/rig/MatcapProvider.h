#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Renderer;
class Texture;
}  // namespace engine

namespace vexa {

/// Hands a place's light to the materials of one renderer.
class MatcapProvider : public Component {
  COMPONENT(MatcapProvider)

 public:
  static constexpr const char* MATCAP_TEXTURE_ID = "_MatcapTexture";

  MEMBER_ENUM(RendererTarget, First, All);
  /// Whether all who share a material are lit with it, or the renderer gets a material of its own.
  MEMBER_ENUM(ApplyType, SharedMaterial, Instanced);

  void Apply(const Ref<Texture>& texture);

  RendererTarget TargetType() const { return _targetType; }
  void SetTargetType(RendererTarget type) { _targetType = type; }
  ApplyType GetApplyType() const { return _applyType; }
  void SetApplyType(ApplyType type) { _applyType = type; }

 private:
  /// Left out, the one on its own object.
  Optional<Renderer> _renderer;
  RendererTarget _targetType = RendererTarget::All;
  ApplyType _applyType = ApplyType::Instanced;
};

}  // namespace vexa
