/*
 * Enter whitens the image, and Leave restores the colour saved in Wake once no item is left.
 */
#include "game/ui/effects/dragging/DragPointLight.h"

#include "engine/ui/Image.h"

namespace vexa {

DESCRIBE_COMPONENT(DragPointLight, Component)

void DragPointLight::Enter(Ref<Component> item) {
  items.push_back(std::move(item));
  Get<Image>()->SetColor(Color::White());
}

void DragPointLight::Leave(const Ref<Component>& item) {
  // Empty references are swept out too, or they would keep the slot white.
  std::erase_if(items, [&](const Ref<Component>& known) { return !known || known == item; });
  if (items.empty()) Get<Image>()->SetColor(ownColor);
}

void DragPointLight::Wake() { ownColor = Get<Image>()->GetColor(); }

}  // namespace vexa
