#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Keeps a slot's image white for as long as any item lies on it. The first item to come adds it to the slot.
class DragPointLight : public Component {
  COMPONENT(DragPointLight)

 public:
  void Enter(Ref<Component> item);
  void Leave(const Ref<Component>& item);

 private:
  void Wake() override;

  Color ownColor;
  std::vector<Ref<Component>> items;
};

}  // namespace vexa
