/*
 * Shows a random flash at a random roll, then hides it after a short wait. A new shot stops the
 * earlier task first, or its late hiding would cut the new flash short.
 */
#include "game/viewer/clips/weapons/MuzzleFlashController.h"

#include "engine/core/Random.h"

namespace vexa {

DESCRIBE_COMPONENT(MuzzleFlashController, Component, muzzleFlashDuration, muzzleFlashes)

void MuzzleFlashController::HandleMuzzleFlash() {
  flashing.Stop();
  flashing = StartTask(Flash());
}

Task MuzzleFlashController::Flash() {
  Random& random = Random::Shared();
  Object& flash = *muzzleFlashes[random.Range(0, static_cast<int>(muzzleFlashes.size()))];
  flash.Rotate({0, 0, 1}, random.Range(0.f, 360.f));
  // Also hides the flash that a stopped task left on.
  HideFlashes();
  flash.SetActive(true);
  co_await Seconds(muzzleFlashDuration);
  HideFlashes();
}

void MuzzleFlashController::HideFlashes() {
  for (const Ref<Object>& flash : muzzleFlashes) flash->SetActive(false);
}

}  // namespace vexa
