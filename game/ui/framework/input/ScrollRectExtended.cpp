#include "game/ui/framework/input/ScrollRectExtended.h"

#include <cmath>

#include "game/ui/framework/input/InputManager.h"

namespace vexa {

DESCRIBE_COMPONENT(ScrollRectExtended, Nym29ScrollRect)

void ScrollRectExtended::Start() {
  if (InputManager::IsInstantiated()) SetScrollSensitivity(InputManager::Instance()->ScrollSensitivity());
}

void ScrollRectExtended::Update() {
  if (std::abs(Velocity().y) < LOWER_VELOCITY_LIMIT) StopMovement();
}

}  // namespace vexa
