/*
 * Lists the enabled surfaces in the order of enabling and searches from the back, so when the
 * latest is turned off, the one enabled before it takes over.
 */
#include "engine/navigation/NavMeshSurface.h"

#include <ranges>

#include "engine/core/App.h"

namespace engine {
namespace {

struct Surfaces : std::vector<NavMeshSurface*> {};

}  // namespace

DESCRIBE_COMPONENT(NavMeshSurface, Component, ground_)

Ref<NavMeshSurface> NavMeshSurface::Current() {
  for (NavMeshSurface* surface : PerApp<Surfaces>() | std::views::reverse)
    if (surface->IsActiveAndEnabled()) return surface;
  return {};
}

void NavMeshSurface::Enable() { PerApp<Surfaces>().push_back(this); }

void NavMeshSurface::Disable() { std::erase(PerApp<Surfaces>(), this); }

}  // namespace engine
