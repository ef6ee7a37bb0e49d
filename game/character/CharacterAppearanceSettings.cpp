/*
 * Reads a person's looks from JSON and draws random ones. `Parse` turns every unreadable text into
 * null, so its callers have one case to test. `CreateRandom` picks a group list, draws positions
 * within that group, and lets the repository translate them into positions in the master list,
 * which is what `CharacterCreator` looks them up in.
 */
#include "game/character/CharacterAppearanceSettings.h"

#include "engine/core/Json.h"
#include "game/character/lists/CustomizationItemsRepository.h"

namespace vexa {

// The members' names are the names in the JSON, so renaming one changes the format.
void DescribeFields(CharacterAppearanceSettings& record, FieldVisitor visitor) {
  const VisitSparingShirts visit(visitor);
  ENGINE_FOR_EACH(ENGINE_VISIT_FIELD, version, characterCustomizationItemsListId, rigContainerId, latticeDeformId,
                  blendShapeSettings, accessoryIds, decalIds, bodyTextureIds, heightModifier, shirtData, logoJSON,
                  teamID, playerID)
}

std::shared_ptr<CharacterAppearanceSettings> CharacterAppearanceSettings::Parse(std::string_view text) {
  if (text.empty()) return nullptr;
  try {
    return FromJsonText<std::shared_ptr<CharacterAppearanceSettings>>(text);
  } catch (const JsonError&) {
    // Only JSON errors end as null; other exceptions pass through to the caller.
    return nullptr;
  }
}

CharacterAppearanceSettings CharacterAppearanceSettings::CreateRandom(const CustomizationItemsRepository& repository) {
  CharacterAppearanceSettings drawn;
  // This draw comes first because all later ones choose from the lists of this group.
  drawn.characterCustomizationItemsListId = repository.GetRandomIndex();
  const CharacterCustomizationItems& group = repository.GetStartItems(drawn.characterCustomizationItemsListId);
  const AccessorySettings& accessories = group.accessorySettings;
  const FaceDecalSettings& decals = group.faceDecalSettings;

  drawn.rigContainerId = RandomIndexIn(group.rigContainers);
  drawn.latticeDeformId = group.latticeRepository.GetRandomIndex();
  // The iterator isn't checked against the end, so the ranges may not outnumber the 12 weights.
  // Their order must be that of the weights.
  auto weight = drawn.blendShapeSettings.headBlendShapeWeights.begin();
  for (const Range& range : group.blendShapeWeightRanges.InOrder()) *weight++ = range.GetRandomValue();
  // Has to follow the loop, since it reads the slim weight drawn there: slim 30 gives a body
  // weight of 70.
  drawn.blendShapeSettings.FitBodyToHead();
  drawn.decalIds.skinId = RandomIndexIn(decals.skins);

  drawn.accessoryIds.hairAndHatsId = RandomIndexIn(accessories.hairAndHats);
  drawn.accessoryIds.eyeWearId = RandomIndexIn(accessories.eyeWear);
  drawn.accessoryIds.beardId = RandomIndexIn(accessories.beards);
  drawn.accessoryIds.headphonesId = RandomIndexIn(accessories.headphones);

  drawn.decalIds.skinRampId = RandomIndexIn(decals.skinRamps);
  drawn.decalIds.hairRampId = RandomIndexIn(decals.hairRamps);
  drawn.decalIds.eyebrowId = RandomIndexIn(decals.eyebrows);
  drawn.decalIds.beardId = RandomIndexIn(decals.beards);
  drawn.decalIds.zone1EyesId = RandomIndexIn(decals.zone1Eyes);
  drawn.decalIds.zone2NoseId = RandomIndexIn(decals.zone2Nose);
  drawn.decalIds.zone3ChinId = RandomIndexIn(decals.zone3Chin);
  drawn.decalIds.freckleId = RandomIndexIn(decals.freckles);
  drawn.decalIds.eyeId = RandomIndexIn(decals.eyes);

  drawn.bodyTextureIds.pantsId = RandomIndexIn(group.bodyTextureItems.pantsAndShoes);
  drawn.bodyTextureIds.armsId = RandomIndexIn(group.bodyTextureItems.arms);
  drawn.heightModifier = group.heightContraints.scaleModifierRange.GetRandomValue();
  // Until here the ids are positions in the group's lists and would pick other items from the
  // master list. Ids that weren't drawn, such as the scarf's, go in as 0.
  return repository.ConvertSettingsToMasterList(drawn);
}

}  // namespace vexa
