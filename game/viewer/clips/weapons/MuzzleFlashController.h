#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Shows one of a muzzle's ready-made flashes at each shot, for a frame at least.
class MuzzleFlashController : public Component {
  COMPONENT(MuzzleFlashController)

 public:
  void HandleMuzzleFlash();

 private:
  void Disable() override { HideFlashes(); }

  Task Flash();
  void HideFlashes();

  float muzzleFlashDuration = 0.05f;
  std::vector<Needed<Object>> muzzleFlashes;
  TaskHandle flashing;
};

}  // namespace vexa
