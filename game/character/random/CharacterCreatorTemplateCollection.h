#pragma once

#include <string>
#include <vector>

#include "game/character/lists/CharacterCustomizationItemsResources.h"
#include "game/character/random/LootTable.h"

namespace vexa {

using CharacterCustomizationItemsResourcesItem = LootTableItem<CharacterCustomizationItemsResources>;
DESCRIBE(CharacterCustomizationItemsResourcesItem, item, weight)

using CharacterCustomizationItemsResourcesTable = LootTable<CharacterCustomizationItemsResources>;
DESCRIBE(CharacterCustomizationItemsResourcesTable, _lootTableItems)

struct NationalityCharacterAppearanceSettings {
  std::string nationalityName;
  CharacterCustomizationItemsResourcesTable subRacialGroups;
};
DESCRIBE(NationalityCharacterAppearanceSettings, nationalityName, subRacialGroups)

/// Which lists are how common in which country. Looks come from the server, so no build reads it.
struct CharacterCreatorTemplateCollection {
  int version = 1;
  std::vector<NationalityCharacterAppearanceSettings> templates;
};
DESCRIBE(CharacterCreatorTemplateCollection, version, templates)

}  // namespace vexa
