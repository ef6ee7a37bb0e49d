#pragma once

#include "engine/ui/Selectable.h"

namespace engine {

class Button : public Selectable, public ClickHandler {
  COMPONENT(Button)

 public:
  Event<> onClick;

  void OnPointerClick(const PointerEvent& event) override;
};

}  // namespace engine
