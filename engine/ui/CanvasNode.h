#pragma once

#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Mask.h"
#include "engine/ui/RectMask.h"
#include "engine/ui/Stage3D.h"

namespace engine {

/// What one object means to the canvas that draws it or tests it for hits: its enabled components of each kind.
struct CanvasNode {
  CanvasNode(const Object& object, const Canvas& walked) {
    for (Component* component : object.ComponentPointers()) {
      if (const Canvas* canvas = ComponentAs<Canvas>(component); canvas && canvas != &walked)
        isLeftOut = !canvas->IsEnabled() || canvas->IsDrawnApart();
      if (Take(component, stage) || !component->IsEnabled()) continue;
      Take(component, graphic) || Take(component, group) || Take(component, rectMask) || Take(component, mask);
    }
    if (!graphic) mask = nullptr;
  }

  /// Whether another canvas on it hides it, or draws it by itself, with all below.
  bool isLeftOut = false;
  Graphic* graphic = nullptr;
  const CanvasGroup* group = nullptr;
  const RectMask* rectMask = nullptr;
  const Mask* mask = nullptr;
  /// Enabled or not.
  const Stage3D* stage = nullptr;

 private:
  template <class T>
  static bool Take(Component* component, T*& field) {
    return !field && (field = ComponentAs<std::remove_const_t<T>>(component));
  }
};

}  // namespace engine
