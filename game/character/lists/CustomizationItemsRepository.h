#pragma once

#include <vector>

#include "game/character/lists/CharacterCustomizationItems.h"

namespace vexa {

/// The master list, into which the ids of every record point, and the group lists that random looks are drawn from.
class CustomizationItemsRepository : public Component {
  COMPONENT(CustomizationItemsRepository)

 public:
  const CharacterCustomizationItems& allItems() const { return *_master; }
  /// Throws when there is no such group.
  const CharacterCustomizationItems& GetStartItems(int index) const { return *_items.at(index); }
  int GetCount() const { return static_cast<int>(_items.size()); }
  int GetRandomIndex() const { return RandomIndexIn(_items); }
  const CharacterCustomizationItems& GetRandom() const { return GetStartItems(GetRandomIndex()); }

  /// The same looks with ids of the master list, and without shirt, logo, team or player. What the master lacks becomes
  /// -1. Throws for an id outside the record's group, and for too few weights.
  CharacterAppearanceSettings ConvertSettingsToMasterList(const CharacterAppearanceSettings& settings) const;

 private:
  Needed<CharacterCustomizationItems> _master;
  std::vector<Needed<CharacterCustomizationItems>> _items;
};

}  // namespace vexa
