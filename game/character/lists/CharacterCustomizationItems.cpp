/*
 * Repairs a copy of a record so that it can be built from this list. ForEachItemId pairs each id
 * with its list, the lambda resets those that don't fit, and a single warning names them all.
 */
#include "game/character/lists/CharacterCustomizationItems.h"

#include "engine/core/Log.h"
#include "engine/core/Text.h"

namespace vexa {

DESCRIBE_COMPONENT(CharacterCustomizationItems, Component, rigContainers, latticeRepository, accessorySettings,
                   faceDecalSettings, bodyTextureItems, blendShapeWeightRanges, heightContraints, resources)

CharacterAppearanceSettings CharacterCustomizationItems::Mended(CharacterAppearanceSettings settings) const {
  // No material shows it, so it may be anything.
  settings.decalIds.extraId = 0;

  std::vector<std::string> strays;
  const auto mend = [&](std::string_view name, int& id, const auto& list) {
    // The exchange reports the old id while storing 0: armsId 7 in a list of 5 adds "armsId 7".
    if (id < 0 || id >= std::ssize(list)) strays.push_back(Format("{0} {1}", name, std::exchange(id, 0)));
  };
  ForEachItemId(settings, mend, *this);
  if (!strays.empty())
    Log::Warning(Format("Player {0} gets the first entry in place of {1}", settings.playerID, Join(strays, ", ")));

  if (settings.heightModifier <= 0) settings.heightModifier = 1;
  return settings;
}

}  // namespace vexa
