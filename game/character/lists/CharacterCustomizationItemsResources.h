/*
 * Mirrors the lists of CharacterCustomizationItems with references in place of templates and
 * textures. An asset is loaded when Load is called on its reference, not when the list is read.
 * Weight ranges and height limits are plain values, so both forms share those types.
 */
#pragma once

#include <string>
#include <vector>

#include "game/character/lists/BlendShapeWeightSettings.h"
#include "game/character/lists/ResourceReference.h"

namespace vexa {

// The same eight lists as in AccessorySettings; Load on an entry gives its template.
struct AccessorySettingsResources {
  std::vector<PrefabResourceReference> hairAndHats, eyeWear, beards, headphones, scarfs, earrings, nosePiercings,
      eyePiercings;
};
DESCRIBE(AccessorySettingsResources, hairAndHats, eyeWear, beards, headphones, scarfs, earrings, nosePiercings,
         eyePiercings)

struct FaceDecalSettingsResources {
  // Unlike FaceDecalSettings this has no skins, so a skinId has nothing to point to here.
  std::vector<Texture2DResourceReference> skinRamps, hairRamps, eyebrows, beards, zone1Eyes, zone2Nose, zone3Chin,
      freckles, extra, eyes;
};
DESCRIBE(FaceDecalSettingsResources, skinRamps, hairRamps, eyebrows, beards, zone1Eyes, zone2Nose, zone3Chin, freckles,
         extra, eyes)

struct BodyTextureItemsResources {
  std::vector<Texture2DResourceReference> pantsAndShoes, arms;
};
DESCRIBE(BodyTextureItemsResources, pantsAndShoes, arms)

/// A list of items that names them by path and so loads none. The creator doesn't build from these.
struct CharacterCustomizationItemsResources {
  std::string guidLinkToHardReferences;
  AccessorySettingsResources accessorySettings;
  FaceDecalSettingsResources faceDecalSettings;
  BodyTextureItemsResources bodyTextureItems;
  BlendShapeWeightSettings blendShapeWeightRanges;
  CharacterHeightConstraints heightContraints;
};
DESCRIBE(CharacterCustomizationItemsResources, guidLinkToHardReferences, accessorySettings, faceDecalSettings,
         bodyTextureItems, blendShapeWeightRanges, heightContraints)

}  // namespace vexa
