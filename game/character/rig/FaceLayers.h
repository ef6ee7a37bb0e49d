#pragma once

#include "engine/draw/Material.h"
#include "game/character/lists/CharacterCustomizationItems.h"

namespace vexa {

/// Gives a material of the face shader its two ramps and all that lies on the skin.
inline void SetFaceLayers(Material& face, const FaceDecalSettings& decals, const DecalIdSettings& ids) {
  face.SetTexture("_SkinColorRamp", decals.skinRamps.at(ids.skinRampId));
  face.SetTexture("_HairColorRamp", decals.hairRamps.at(ids.hairRampId));
  face.SetTexture("_Eyebrow", decals.eyebrows.at(ids.eyebrowId));
  face.SetTexture("_Beard", decals.beards.at(ids.beardId));
  face.SetTexture("_Zone1Eyes", decals.zone1Eyes.at(ids.zone1EyesId));
  face.SetTexture("_Zone2Nose", decals.zone2Nose.at(ids.zone2NoseId));
  face.SetTexture("_Zone3Chin", decals.zone3Chin.at(ids.zone3ChinId));
  face.SetTexture("_Freckles", decals.freckles.at(ids.freckleId));
}

}  // namespace vexa
