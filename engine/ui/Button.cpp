#include "engine/ui/Button.h"

namespace engine {

DESCRIBE_COMPONENT(Button, Selectable, onClick)

void Button::OnPointerClick(const PointerEvent&) {
  if (IsUsable()) Report(onClick);
}

}  // namespace engine
