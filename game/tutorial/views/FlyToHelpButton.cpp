/*
 * Moves a shape to the help button while shrinking it to nothing, both in 0.15 seconds, and calls
 * back when the shrinking ends.
 */
#include "game/tutorial/views/FlyToHelpButton.h"

#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/menu/TopBarV3.h"
#include "game/ui/toolkit/buttons/ButtonClickBehaviour.h"

namespace vexa {

void FlyToHelpButton(const Ref<Object>& shape, Callback<> onArrived) {
  constexpr float kSeconds = 0.15f;
  Tween::Move(shape, PageManager::Instance()->topBar->helpBtn->GetObject().Position(), kSeconds);
  Tween::Resize(shape, Vec2(0), kSeconds).Then(std::move(onArrived));
}

}  // namespace vexa
