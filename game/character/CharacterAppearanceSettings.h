#pragma once

#include "game/Engine.h"
#include "game/identity/TShirtDataObject.h"

namespace vexa {

class CustomizationItemsRepository;

/// Weights in percent. The lists are as long as the server made them.
struct BlendShapeSettings {
  /// The body is as heavy as the face isn't slim.
  void FitBodyToHead() { bodyBlendShapeWeights = {100 - headBlendShapeWeights.at(1)}; }

  /// Sad, slim, eyebrows, puffy cheeks, jaw, tight lips, nose up, nose down, high cheeks, big lips, eyes, boyishness.
  std::vector<float> headBlendShapeWeights = std::vector<float>(12);
  std::vector<float> bodyBlendShapeWeights = std::vector<float>(1);
};
DESCRIBE(BlendShapeSettings, headBlendShapeWeights, bodyBlendShapeWeights)

struct AccessoryIdSettings {
  int hairAndHatsId = 0;
  int eyeWearId = 0;
  int beardId = 0;
  int headphonesId = 0;
  int scarfId = 0;
  int earringsId = 0;
  int nosePiercingId = 0;
  int eyePiercingId = 0;
};
DESCRIBE(AccessoryIdSettings, hairAndHatsId, eyeWearId, beardId, headphonesId, scarfId, earringsId, nosePiercingId,
         eyePiercingId)

struct DecalIdSettings {
  int skinId = 0;
  int skinRampId = 0;
  int hairRampId = 0;
  int eyebrowId = 0;
  int beardId = 0;  ///< the stubble, not the accessory
  int zone1EyesId = 0;
  int zone2NoseId = 0;
  int zone3ChinId = 0;
  int freckleId = 0;
  int extraId = 0;
  int eyeId = 0;
};
DESCRIBE(DecalIdSettings, skinId, skinRampId, hairRampId, eyebrowId, beardId, zone1EyesId, zone2NoseId, zone3ChinId,
         freckleId, extraId, eyeId)

struct BodyTextureIdsSettings {
  int tShritId = 0;  ///< spelled so on the wire
  int pantsId = 0;
  int armsId = 0;
};
DESCRIBE(BodyTextureIdsSettings, tShritId, pantsId, armsId)

struct PostureSettings {
  int postureId = 0;
  float value = 0;
};
DESCRIBE(PostureSettings, postureId, value)

/// How a player looks in 3D. Weights and height that were read from JSON are finite. The ids are positions in the
/// character creator's lists and come unchecked: whoever looks one up checks it.
struct CharacterAppearanceSettings {
  /// Null for a text that holds no appearance: empty, "null" or unreadable.
  static std::shared_ptr<CharacterAppearanceSettings> Parse(std::string_view text);
  /// Drawn from one group list with the shared generator, and converted to the master list. The order of the draws
  /// decides which person a seed gives.
  static CharacterAppearanceSettings CreateRandom(const CustomizationItemsRepository& repository);

  int version = 1;
  int characterCustomizationItemsListId = 0;
  int rigContainerId = 0;
  int latticeDeformId = 0;
  BlendShapeSettings blendShapeSettings;
  AccessoryIdSettings accessoryIds;
  DecalIdSettings decalIds;
  BodyTextureIdsSettings bodyTextureIds;
  float heightModifier = 1;

  // Copied in from the player and their team.
  std::shared_ptr<TShirtDataObject> shirtData;
  std::optional<std::string> logoJSON;
  std::int64_t teamID = 0;
  std::int64_t playerID = 0;
};
void DescribeFields(CharacterAppearanceSettings& record, FieldVisitor visit);

}  // namespace vexa
