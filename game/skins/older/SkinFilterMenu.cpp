/*
 * Shows the demo page's filter flags as toggles and writes them back when it closes.
 */
#include "game/skins/older/SkinFilterMenu.h"

#include "engine/ui/Toggle.h"
#include "game/skins/older/SkinViewerDemo.h"

namespace vexa {

DESCRIBE_COMPONENT(SkinFilterMenu, Modal, toggle_Rarity, toggle_WeaponType, CloseClickEvent)

void SkinFilterMenu::Init(Ref<SkinViewerDemo> demo) {
  page = std::move(demo);
  // Toggles and flags are matched by place alone. With fewer toggles than flags, `at` throws.
  for (int place = 0; const bool shown : page->rarities) toggle_Rarity.at(place++)->SetOn(shown);
  for (int place = 0; const bool shown : page->weaponTypes) toggle_WeaponType.at(place++)->SetOn(shown);
}

void SkinFilterMenu::CloseClickEvent() {
  if (page) {
    for (int place = 0; bool& shown : page->rarities) shown = toggle_Rarity.at(place++)->IsOn();
    for (int place = 0; bool& shown : page->weaponTypes) shown = toggle_WeaponType.at(place++)->IsOn();
    // Comes after both loops, because the page filters by the flags they have just written.
    page->FilterList();
  }
  GetObject().Destroy();
}

}  // namespace vexa
