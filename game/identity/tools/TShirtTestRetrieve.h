#pragma once

#include "engine/assets/Template.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Texture.h"
#include "game/Engine.h"

namespace vexa {

/// Puts the shirt that was saved on this device on a model.
class TShirtTestRetrieve : public Component {
  COMPONENT(TShirtTestRetrieve)

 public:
  void Received(const Ref<Texture>& texture);

 private:
  void Start() override;

  Needed<Template> retrieverTemplate;
  /// The target material is the one in this slot.
  Optional<Renderer> wearer;
  int slot = 0;
  /// Leaves the shirt to whoever calls `Received`.
  bool fromJSON = false;
};

}  // namespace vexa
