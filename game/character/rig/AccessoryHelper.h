#pragma once

#include <vector>

#include "game/character/lists/CharacterCustomizationItems.h"

namespace vexa {

class DestinationRigContainer;
class MeshProvider;

/// Makes the accessories of one build, each with meshes of its own, and hangs them on the rig.
class AccessoryHelper {
 public:
  AccessoryHelper(const AccessorySettings& availableAccessories, const AccessoryIdSettings& accessoryIds)
      : _availableAccessories(availableAccessories), _accessoryIds(accessoryIds) {}

  void InstantiateDeformableAccessories();
  /// Of all that were made, in the order of the slots.
  const std::vector<Ref<MeshProvider>>& GetMeshProviders() const { return meshProviders; }
  void PlaceDeformedAccessoriessOnRig(const DestinationRigContainer& rigContainer) const;

 private:
  Ref<Object> CreateDeformableAccessory(const Ref<Template>& accessory);
  void FitHeadbandOverHair() const;
  static void PlaceAccessory(const Ref<Object>& accessory, const Ref<Object>& parent);

  const AccessorySettings& _availableAccessories;
  const AccessoryIdSettings& _accessoryIds;
  std::vector<Ref<MeshProvider>> meshProviders;
  Ref<Object> _deformedHairOrHat, _deformedEyeWear, _deformedBeard, _deformedHeadphones, _deformedScarf,
      _deformedEarrings, _deformedNosePiercing, _deformedEyePiercing;
};

}  // namespace vexa
