#pragma once

#include "engine/draw/ParticleSystem.h"
#include "engine/ui/Label.h"
#include "game/Engine.h"

namespace vexa {

/// A box with one or two lines: a word of the negotiation's tutorial, or its result.
class MiniGameTextBoxSystem : public Component {
  COMPONENT(MiniGameTextBoxSystem)

 public:
  void SetBoxInfo(const std::string& textLine1, const std::string& textLine2, bool showSfx, bool doNotDestroy);
  void triggerEmitter();
  /// Moves the box under the top bar, so that it outlives its page. The next page keeps it by destroying this component
  /// as it is enabled; else the box goes.
  void CarryToNextPage();

  Needed<Label> textBoxText;

 private:
  void Disable() override;
  Task GoUnlessTaken(Ref<Object> page);

  Optional<Object> vertUpperSfx, vertLowerSfx, particleSystemObj;
  Optional<ParticleSystem> emitter;
  int emitterCount = 24;
  /// Without it, hiding the box destroys it.
  bool dontDestroy = false;
};

}  // namespace vexa
