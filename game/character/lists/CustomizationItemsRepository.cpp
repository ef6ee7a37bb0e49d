/*
 * Translates a record from a group's ids to those of the master list. It copies the looks, then
 * lets ForEachItemId look up each id's entry in the group and search for the same entry in the
 * master.
 */
#include "game/character/lists/CustomizationItemsRepository.h"

#include <algorithm>

namespace vexa {

DESCRIBE_COMPONENT(CustomizationItemsRepository, Component, _master, _items)

namespace {

// The target's length decides: surplus weights are dropped, and a source that is too short makes
// at() throw.
void CopyWeights(const std::vector<float>& from, std::vector<float>& to) {
  for (std::size_t index = 0; index < to.size(); ++index) to[index] = from.at(index);
}

}  // namespace

CharacterAppearanceSettings CustomizationItemsRepository::ConvertSettingsToMasterList(
    const CharacterAppearanceSettings& settings) const {
  CharacterAppearanceSettings converted{.version = settings.version,
                                        .rigContainerId = settings.rigContainerId,
                                        .latticeDeformId = settings.latticeDeformId,
                                        .accessoryIds = settings.accessoryIds,
                                        .decalIds = settings.decalIds,
                                        .bodyTextureIds = settings.bodyTextureIds,
                                        .heightModifier = settings.heightModifier};
  // ForEachItemId doesn't visit this id, so it would otherwise keep its value from the group.
  converted.bodyTextureIds.tShritId = 0;
  CopyWeights(settings.blendShapeSettings.headBlendShapeWeights, converted.blendShapeSettings.headBlendShapeWeights);
  CopyWeights(settings.blendShapeSettings.bodyBlendShapeWeights, converted.blendShapeSettings.bodyBlendShapeWeights);

  const auto convert = [](std::string_view, int& id, const auto& group, const auto& master) {
    // Entries are matched by equality and the first match wins: if the group's entry 2 is the
    // master's entry 5, id 2 becomes 5.
    const auto found = std::find(master.begin(), master.end(), group.at(id));
    id = found == master.end() ? -1 : static_cast<int>(found - master.begin());
  };
  // The group comes before the master, as the lambda's parameters expect.
  ForEachItemId(converted, convert, GetStartItems(settings.characterCustomizationItemsListId), allItems());
  return converted;
}

}  // namespace vexa
