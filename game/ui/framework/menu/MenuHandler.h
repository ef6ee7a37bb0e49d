#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Lets a control end the app: `onClick="MenuHandler.Quit"`.
class MenuHandler : public Component {
  COMPONENT(MenuHandler)

 public:
  void Quit();
};

}  // namespace vexa
