#include "engine/ui/Button.h"

namespace engine {

DESCRIBE_COMPONENT(Button, Selectable, onClick)

void Button::Click() const {
  if (IsUsable()) Report(onClick);
}

}  // namespace engine
