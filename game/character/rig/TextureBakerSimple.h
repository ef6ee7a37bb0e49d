#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Camera;
class Material;
class MeshRenderer;
class Texture;
}  // namespace engine

namespace vexa {

class CharacterCustomizationItems;
struct CharacterAppearanceSettings;

/// Flattens a face's layers into one picture, which is cheaper to draw and dearer to keep. Its object is off but for
/// the moment of a bake.
class TextureBakerSimple : public Component {
  COMPONENT(TextureBakerSimple)

 public:
  MEMBER_ENUM(Size, _256 = 256, _512 = 512, _1024 = 1024, _2048 = 2048, _4096 = 4096);

  /// Over the skin that `_material` has, whatever the record's "skinId" is.
  Ref<Texture> Bake(const CharacterCustomizationItems& items, const CharacterAppearanceSettings& settings);

  Size _size = Size::_1024;

 private:
  void Wake() override;

  Needed<Camera> _bakeCam;
  Needed<Material> _material;
  /// What the camera sees: a square of side 1.
  Needed<MeshRenderer> sheet;
};

}  // namespace vexa
