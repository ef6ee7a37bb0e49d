/*
 * Makes a build's accessories and hangs them on its rig. InstantiateDeformableAccessories comes
 * first: it fills the slots and the list of mesh providers, then fits the headset over the hair.
 * PlaceDeformedAccessoriessOnRig later moves the same instances under three attach points. The
 * lists and ids are held by reference, so they must outlive the helper.
 */
#include "game/character/rig/AccessoryHelper.h"

#include "engine/core/Log.h"
#include "engine/draw/Mesh.h"
#include "game/character/lists/AccessoryAttributes.h"
#include "game/character/rig/DestinationRigContainer.h"

namespace vexa {

void AccessoryHelper::InstantiateDeformableAccessories() {
  const AccessorySettings& lists = _availableAccessories;
  // at() throws for an id outside its list, -1 included, so a converted record has to go through
  // Mended first. The order of these calls is the order of the mesh providers.
  _deformedHairOrHat = CreateDeformableAccessory(lists.hairAndHats.at(_accessoryIds.hairAndHatsId));
  _deformedEyeWear = CreateDeformableAccessory(lists.eyeWear.at(_accessoryIds.eyeWearId));
  _deformedBeard = CreateDeformableAccessory(lists.beards.at(_accessoryIds.beardId));
  _deformedHeadphones = CreateDeformableAccessory(lists.headphones.at(_accessoryIds.headphonesId));
  _deformedScarf = CreateDeformableAccessory(lists.scarfs.at(_accessoryIds.scarfId));
  _deformedEarrings = CreateDeformableAccessory(lists.earrings.at(_accessoryIds.earringsId));
  _deformedNosePiercing = CreateDeformableAccessory(lists.nosePiercings.at(_accessoryIds.nosePiercingId));
  _deformedEyePiercing = CreateDeformableAccessory(lists.eyePiercings.at(_accessoryIds.eyePiercingId));
  // Comes last because it needs both the hair and the headset.
  FitHeadbandOverHair();
}

/// Stretches what lies above the ear cups, which stay on the ears.
void AccessoryHelper::FitHeadbandOverHair() const {
  // In metres from the top of the head, where headsets hang.
  constexpr float kCupsTop = -0.105f, kFullWidthFrom = -0.07f, kBandTop = 0.031f, kBandSide = 0.128f;
  if (!_deformedHairOrHat || !_deformedHeadphones) return;
  const Ref<Mesh> headset = _deformedHeadphones->GetBelow<MeshProvider>()->GetMesh();
  std::vector<Vec3> vertices = headset->Vertices();
  // When even the highest vertex is below kFullWidthFrom, no band crosses the hair and nothing
  // needs stretching.
  const bool goesBehindNeck = Bounds::Around(vertices).max.y < kFullWidthFrom;
  if (goesBehindNeck) return;

  const Ref<AccessoryAttributes> hair = _deformedHairOrHat->Get<AccessoryAttributes>();
  // The headset is only switched off; it keeps its slot and its mesh providers, and is still
  // placed on the rig.
  if (!hair->TakesHeadset()) return _deformedHeadphones->SetActive(false);
  const Vec2 room = hair->HeadbandRoom();
  for (Vec3& vertex : vertices) {
    // Grows with the distance from the middle, so both sides move outwards. With room.x = 0.01, a
    // vertex at x = 0.128 and y = -0.07 moves by 0.01, one at half that height between the limits,
    // y = -0.0875, by 0.005. This has to precede the next line, which changes the y it reads.
    vertex.x += room.x * vertex.x / kBandSide * InverseLerp(kCupsTop, kFullWidthFrom, vertex.y);
    // Nothing at the cups' top, half the room at y = -0.037 and all of it at 0.031.
    vertex.y += room.y * InverseLerp(kCupsTop, kBandTop, vertex.y);
  }
  headset->SetVertices(vertices);
}

Ref<Object> AccessoryHelper::CreateDeformableAccessory(const Ref<Template>& accessory) {
  constexpr std::size_t kMostMeshes = 2;
  // An empty entry means going without, and leaves the slot null; the later steps skip such slots.
  if (!accessory) return nullptr;
  const Ref<Object> instance = accessory->Instantiate();
  const std::vector<Ref<MeshProvider>> providers = instance->GetAllBelow<MeshProvider>();
  // Neither error stops the build: the instance is still returned, and all its providers are
  // registered.
  if (providers.empty()) Log::Error("Deformable transform requries mesh provider component!");
  if (providers.size() > kMostMeshes) Log::Error("WTF too many mesh providers on " + instance->Name());
  for (const Ref<MeshProvider>& provider : providers) {
    // Gives this instance its own mesh, so that fitting and bending it don't alter one that others
    // share.
    provider->AssignDuplicateMeshToSelf();
    meshProviders.push_back(provider);
  }
  return instance;
}

void AccessoryHelper::PlaceDeformedAccessoriessOnRig(const DestinationRigContainer& rigContainer) const {
  // Hair and beard come first under their attach points, where their colour looks for them.
  for (const Ref<Object>& worn : {_deformedHairOrHat, _deformedHeadphones, _deformedEarrings})
    PlaceAccessory(worn, rigContainer.HairOrHatParent());
  for (const Ref<Object>& worn : {_deformedEyeWear, _deformedEyePiercing})
    PlaceAccessory(worn, rigContainer.EyeWearParent());
  // Scarf and nose piercing share the beard's attach point, and the beard must stay ahead of them.
  for (const Ref<Object>& worn : {_deformedBeard, _deformedScarf, _deformedNosePiercing})
    PlaceAccessory(worn, rigContainer.BeardParent());
}

void AccessoryHelper::PlaceAccessory(const Ref<Object>& accessory, const Ref<Object>& parent) {
  if (!accessory) return;
  // Keeping the world pose preserves turn and size under the new parent; the next line then puts
  // only the origin on the attach point.
  accessory->SetParent(parent, Keep::World);
  accessory->SetLocalPosition(Vec3(0));
}

}  // namespace vexa
