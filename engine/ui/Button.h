#pragma once

#include "engine/ui/Selectable.h"

namespace engine {

class Button : public Selectable, public ClickHandler {
  COMPONENT(Button)

 public:
  Event<> onClick;

  /// What a tap does: nothing while it isn't usable.
  void Click() const;

  void OnPointerClick(const PointerEvent&) override { Click(); }
};

}  // namespace engine
