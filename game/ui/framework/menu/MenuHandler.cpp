#include "game/ui/framework/menu/MenuHandler.h"

#include "engine/platform/AppEvents.h"

namespace vexa {

DESCRIBE_COMPONENT(MenuHandler, Component, Quit)

void MenuHandler::Quit() { AppEvents::Quit(); }

}  // namespace vexa
