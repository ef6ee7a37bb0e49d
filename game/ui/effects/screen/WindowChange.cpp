/*
 * Registers one instance per app: a later one that wakes replaces it, and the scene is searched
 * while none is registered.
 */
#include "game/ui/effects/screen/WindowChange.h"

#include "engine/core/App.h"
#include "engine/core/Scene.h"

namespace vexa {

DESCRIBE_COMPONENT(WindowChange, Component)

Ref<WindowChange> WindowChange::Instance() {
  Ref<WindowChange>& registered = PerApp<Ref<WindowChange>>();
  if (!registered) registered = Scene::FindFirst<WindowChange>();
  return registered;
}

void WindowChange::Wake() { PerApp<Ref<WindowChange>>() = this; }

}  // namespace vexa
