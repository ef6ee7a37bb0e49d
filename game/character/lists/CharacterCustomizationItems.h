#pragma once

#include <vector>

#include "engine/draw/Texture.h"
#include "game/character/CharacterAppearanceSettings.h"
#include "game/character/lists/CharacterCustomizationItemsResources.h"
#include "game/character/lists/LatticeRepository.h"

namespace vexa {

/// Templates with `AccessoryAttributes` on their root. An empty entry stands for going without.
struct AccessorySettings {
  std::vector<Optional<Template>> hairAndHats, eyeWear, beards, headphones, scarfs, earrings, nosePiercings,
      eyePiercings;
};
DESCRIBE(AccessorySettings, hairAndHats, eyeWear, beards, headphones, scarfs, earrings, nosePiercings, eyePiercings)

struct FaceDecalSettings {
  std::vector<Needed<Texture>> skins, skinRamps, hairRamps, eyebrows, beards, zone1Eyes, zone2Nose, zone3Chin, freckles,
      extra, eyes;
};
DESCRIBE(FaceDecalSettings, skins, skinRamps, hairRamps, eyebrows, beards, zone1Eyes, zone2Nose, zone3Chin, freckles,
         extra, eyes)

struct BodyTextureItems {
  std::vector<Needed<Texture>> pantsAndShoes, arms;
};
DESCRIBE(BodyTextureItems, pantsAndShoes, arms)

/// What people are put together from: everything in the master list, a choice in a group list. It bears its object's
/// name.
class CharacterCustomizationItems : public Component {
  COMPONENT(CharacterCustomizationItems)

 public:
  /// The record as it can be built from this list: an id outside its list is 0, which is warned of once, and a height
  /// of 0 or less is 1.
  CharacterAppearanceSettings Mended(CharacterAppearanceSettings settings) const;

  std::vector<Needed<Template>> rigContainers;
  LatticeRepository latticeRepository;
  AccessorySettings accessorySettings;
  FaceDecalSettings faceDecalSettings;
  BodyTextureItems bodyTextureItems;
  BlendShapeWeightSettings blendShapeWeightRanges;
  CharacterHeightConstraints heightContraints;
  CharacterCustomizationItemsResources resources;

 private:
  void Wake() override { latticeRepository.CacheLatticesControlPoints(); }
};

/// Calls `visit(name, id, list…)` for each id of the record, with what it points into in each of `items`.
void ForEachItemId(CharacterAppearanceSettings& settings, auto visit, const auto&... items) {
  visit("rigContainerId", settings.rigContainerId, items.rigContainers...);
  visit("latticeDeformId", settings.latticeDeformId, items.latticeRepository.lattices...);

  AccessoryIdSettings& worn = settings.accessoryIds;
  visit("hairAndHatsId", worn.hairAndHatsId, items.accessorySettings.hairAndHats...);
  visit("eyeWearId", worn.eyeWearId, items.accessorySettings.eyeWear...);
  visit("accessoryIds.beardId", worn.beardId, items.accessorySettings.beards...);
  visit("headphonesId", worn.headphonesId, items.accessorySettings.headphones...);
  visit("scarfId", worn.scarfId, items.accessorySettings.scarfs...);
  visit("earringsId", worn.earringsId, items.accessorySettings.earrings...);
  visit("nosePiercingId", worn.nosePiercingId, items.accessorySettings.nosePiercings...);
  visit("eyePiercingId", worn.eyePiercingId, items.accessorySettings.eyePiercings...);

  DecalIdSettings& decals = settings.decalIds;
  visit("skinId", decals.skinId, items.faceDecalSettings.skins...);
  visit("skinRampId", decals.skinRampId, items.faceDecalSettings.skinRamps...);
  visit("hairRampId", decals.hairRampId, items.faceDecalSettings.hairRamps...);
  visit("eyebrowId", decals.eyebrowId, items.faceDecalSettings.eyebrows...);
  visit("decalIds.beardId", decals.beardId, items.faceDecalSettings.beards...);
  visit("zone1EyesId", decals.zone1EyesId, items.faceDecalSettings.zone1Eyes...);
  visit("zone2NoseId", decals.zone2NoseId, items.faceDecalSettings.zone2Nose...);
  visit("zone3ChinId", decals.zone3ChinId, items.faceDecalSettings.zone3Chin...);
  visit("freckleId", decals.freckleId, items.faceDecalSettings.freckles...);
  visit("extraId", decals.extraId, items.faceDecalSettings.extra...);
  visit("eyeId", decals.eyeId, items.faceDecalSettings.eyes...);

  visit("pantsId", settings.bodyTextureIds.pantsId, items.bodyTextureItems.pantsAndShoes...);
  visit("armsId", settings.bodyTextureIds.armsId, items.bodyTextureItems.arms...);
}

}  // namespace vexa
