/*
 * Creates icons from a list of templates that is indexed by the enum's value, and remembers each
 * one so that all can be destroyed together.
 */
#include "game/gameroom/training/PopIconHandler.h"

#include "engine/assets/Template.h"

namespace vexa {

DESCRIBE_COMPONENT(PopIconHandler, Component, iconTemplates)

Ref<Object> PopIconHandler::PopIcon(PopIconType type, const Ref<Object>& parent, Vec2 position) {
  const auto place = static_cast<std::size_t>(type);
  // The list is filled in the template, so it may be shorter than the enum.
  if (place >= iconTemplates.size()) throw std::out_of_range("type");
  const Ref<Object> icon = iconTemplates[place]->Instantiate(parent);
  icon->SetPosition({position, 0});
  icons.push_back(icon);
  return icon;
}

void PopIconHandler::ClearAllIcons() {
  // An icon may already be gone by now, hence the test.
  for (const Ref<Object>& icon : icons)
    if (icon) icon->Destroy();
  icons.clear();
}

PopIconHandler::PopIconType PopIconHandler::GetTacticsIconTypeFromRarity(int rarity) {
  // Rarity 2 gives 5, which is `TACTICS_UNCOMMON`, and 5 gives 8, `TACTICS_LEGENDARY`. Reordering
  // the enum would break this sum.
  return rarity >= 2 && rarity <= 5 ? static_cast<PopIconType>(rarity + 3) : PopIconType::TACTICS_COMMON;
}

}  // namespace vexa
