/*
 * Builds people from records of looks that are given, drawn at random or drawn from a seed. All
 * public ways of creating one end in `CreateCharacterWithSettings`, which instantiates a rig
 * container, shapes the meshes, hangs and deforms the accessories, assigns materials and finally
 * detaches the finished person from the container. The steps share a `Build` of references and
 * depend on their order, since later ones search the rig for what earlier ones attached. Calls for
 * several people unload unused assets once, after the last is built.
 */
#include "game/character/CharacterCreator.h"

#include "engine/assets/Assets.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/draw/SkinnedMeshRenderer.h"
#include "game/character/CharacterUniformController.h"
#include "game/character/deform/FFDController.h"
#include "game/character/lists/CustomizationItemsRepository.h"
#include "game/character/random/SeededRandom.h"
#include "game/character/rig/AccessoryHelper.h"
#include "game/character/rig/BeardFit.h"
#include "game/character/rig/DestinationRigContainer.h"
#include "game/character/rig/FaceLayers.h"
#include "game/character/rig/MatcapReceiverController.h"
#include "game/character/rig/TextureBakerSimple.h"

namespace vexa {

DESCRIBE_COMPONENT(CharacterCreator, Component, _customizationRepository, _ffdController, _textureBaker,
                   _simpleMaterial, _advancedMaterial, _useSimpleMaterial)

namespace {

// The material slots of head and body.
constexpr int kFace = 0, kEyes = 1;
constexpr int kPants = 0, kArms = 1;

constexpr const char* kDiffuse = "_Diffuse";
constexpr const char* kColorRamp = "_ColorRamp";

// The argument is complete before the body runs, so unloading comes after all building. `built`
// keeps hold of the new characters meanwhile.
template <class Built>
Built AfterUnloading(Built built) {
  Assets::ReleaseUnused();
  return built;
}

void ApplyBlendShapeWeights(SkinnedMeshRenderer& renderer, const std::vector<float>& weights) {
  const int shapes = renderer.GetMesh()->BlendShapeCount(), given = static_cast<int>(weights.size());
  if (shapes != given)
    Log::Error(Format(
        "The Mesh '{0}' has blendShapeCount {1}. The blendShapeCount provided in settings is {2}. Number must be equal",
        renderer.GetMesh()->Name(), shapes, given));
  // After a mismatch the common part is still applied: with 12 shapes and 10 weights, shapes 0 to
  // 9 are set and the last two stay as they are.
  for (int shape = 0; shape < std::min(shapes, given); ++shape) renderer.SetBlendShapeWeight(shape, weights[shape]);
}

void SetRampWhereRead(Renderer& renderer, const Ref<Texture>& ramp) {
  // The shared material is asked first, so that `OwnMaterial` is called only for slots whose
  // shader reads a ramp.
  for (int slot = 0; slot < renderer.MaterialCount(); ++slot)
    if (renderer.SharedMaterial(slot)->HasProperty(kColorRamp))
      renderer.OwnMaterial(slot)->SetTexture(kColorRamp, ramp);
}

}  // namespace

Ref<Object> CharacterCreator::CreateCharacter(const CharacterAppearanceSettings& settings) {
  return AfterUnloading(CreateCharacterWithSettings(settings));
}

std::vector<Ref<Object>> CharacterCreator::CreateCharacters(std::span<const CharacterAppearanceSettings> settings) {
  std::vector<Ref<Object>> characters;
  // Not through `CreateCharacter`, which would unload after each person.
  for (const CharacterAppearanceSettings& each : settings) characters.push_back(CreateCharacterWithSettings(each));
  return AfterUnloading(std::move(characters));
}

Ref<Object> CharacterCreator::CreateCharacter() { return AfterUnloading(CreateRandomCharacter()); }

std::vector<Ref<Object>> CharacterCreator::CreateCharacters(int count) {
  std::vector<Ref<Object>> characters;
  // A count of zero or less gives an empty list.
  for (int made = 0; made < count; ++made) characters.push_back(CreateRandomCharacter());
  return AfterUnloading(std::move(characters));
}

Ref<Object> CharacterCreator::CreateCharacterFromSeed(int seed) {
  // Must stay a named local: the seed has to hold for all draws made before the return, and the
  // shared generator is left as it was afterwards.
  const SeededRandom seeded(seed);
  return CreateRandomCharacter();
}

Ref<Object> CharacterCreator::CreateCharacterFromSeedConfig(const CharacterSeedConfig& config) {
  return AfterUnloading(CreateCharacterFromSeed(config.seed));
}

std::vector<Ref<Object>> CharacterCreator::CreateCharactersFromSeedConfigs(
    std::span<const CharacterSeedConfig> configs) {
  std::vector<Ref<Object>> characters;
  // Each person is seeded anew, so his looks don't depend on his place in the list: for seeds 5
  // and 9 the second is the one that 9 alone gives.
  for (const CharacterSeedConfig& config : configs) characters.push_back(CreateCharacterFromSeed(config.seed));
  return AfterUnloading(std::move(characters));
}

CharacterAppearanceSettings CharacterCreator::CreateRandomCharacterAppearanceSettings() {
  return CharacterAppearanceSettings::CreateRandom(Repository());
}

const CustomizationItemsRepository& CharacterCreator::Repository() {
  // Later calls reuse this instance.
  if (!repository)
    repository = Template::Load(_customizationRepository)->Instantiate<CustomizationItemsRepository>(&GetObject());
  return *repository;
}

Ref<Object> CharacterCreator::CreateRandomCharacter() {
  return CreateCharacterWithSettings(CreateRandomCharacterAppearanceSettings());
}

Ref<Object> CharacterCreator::CreateCharacterWithSettings(const CharacterAppearanceSettings& unchecked) {
  const CharacterCustomizationItems& master = Repository().allItems();
  // The ids come unchecked, so the build uses the mended record alone. Passing `unchecked` to a
  // step would bring back ids that may lie outside the lists.
  const CharacterAppearanceSettings settings = master.Mended(unchecked);
  const auto rig = master.rigContainers.at(settings.rigContainerId)->Instantiate<DestinationRigContainer>();
  try {
    // Holds references to locals of this call, so no step may keep it. Materials and matcaps come
    // after the accessories, because they look for hair, beard and eyewear below the attach
    // points.
    const Build build{master, settings, *rig};
    ApplyBlendShapes(build);
    ApplyFFDToHeadAndAccessories(build);
    ApplyMaterials(build);
    RegisterAccessoryMatcapProviders(build);
  } catch (...) {
    // The container is already in the scene, and a failed step would otherwise leave a half-built
    // person there.
    rig->GetObject().Destroy();
    throw;
  }

  // Has to come before the container is destroyed, or the person would go with it.
  const Ref<Object> character = rig->DetachRig();
  character->SetLocalScale(settings.heightModifier);
  character->SetName(Format("Rig_{0}", settings.latticeDeformId));
  rig->GetObject().Destroy();
  return character;
}

void CharacterCreator::ApplyBlendShapes(const Build& build) {
  const BlendShapeSettings& weights = build.settings.blendShapeSettings;
  ApplyBlendShapeWeights(*build.rig.Head().Get<SkinnedMeshRenderer>(), weights.headBlendShapeWeights);
  ApplyBlendShapeWeights(*build.rig.Body().Get<SkinnedMeshRenderer>(), weights.bodyBlendShapeWeights);
}

// Hangs the accessories on the rig and bends them together with the head, so that they still fit
// the deformed face.
void CharacterCreator::ApplyFFDToHeadAndAccessories(const Build& build) {
  AccessoryHelper accessories(build.master.accessorySettings, build.settings.accessoryIds);
  // Taken before the head switches to its duplicate, because the beard is fitted to the original
  // mesh. The duplicate keeps the deformation away from the mesh that other heads use.
  const Ref<Mesh> face = build.rig.Head().GetMesh();
  build.rig.Head().AssignDuplicateMeshToSelf();
  accessories.InstantiateDeformableAccessories();
  accessories.PlaceDeformedAccessoriessOnRig(build.rig);
  // Looks below the beard's attach point, so the accessories must be placed by now. The fit comes
  // before the lattice, which then bends beard and face alike.
  if (const auto beard = build.rig.BeardParent()->GetBelow<MeshProvider>(); beard && build.rig.HasBeard())
    FitBeardToFace(*beard, build.rig.Head().GetObject(), *face,
                   build.settings.blendShapeSettings.headBlendShapeWeights);

  std::vector<Ref<MeshProvider>> meshes = accessories.GetMeshProviders();
  // The head is added by hand, as the helper lists accessories only.
  meshes.insert(meshes.begin(), &build.rig.Head());
  _ffdController->ApplyDeformations(meshes,
                                    build.master.latticeRepository.GetLatticeInfo(build.settings.latticeDeformId));
  // The controller serves every build, so nothing of this person may remain in it for the next.
  _ffdController->Clear();
}

// Only the face differs between the two modes; eyes, hair, body and shirt are treated alike in
// both.
void CharacterCreator::ApplyMaterials(const Build& build) {
  if (_useSimpleMaterial)
    BakeHeadTexturesAndAssignNewSimpleMaterial(build);
  else
    AssignNewAdvancedMaterialToHead(build);
  AssignEyeMaterial(build);
  AssignMaterialsToHairAccessories(build);
  AssignNewMaterialsToBody(build);
  AssignShirt(build);
}

void CharacterCreator::BakeHeadTexturesAndAssignNewSimpleMaterial(const Build& build) {
  const Ref<Texture> baked = _textureBaker->Bake(build.master, build.settings);
  const Ref<Renderer> head = build.rig.Head().Get<Renderer>();
  // The material goes in before `OwnMaterial` is asked for; the other way round, the picture would
  // land on the material that is being replaced.
  head->SetMaterial(_simpleMaterial, kFace);
  head->OwnMaterial(kFace)->SetTexture(kDiffuse, baked);
}

void CharacterCreator::AssignNewAdvancedMaterialToHead(const Build& build) {
  const Ref<Renderer> head = build.rig.Head().Get<Renderer>();
  head->SetMaterial(_advancedMaterial, kFace);
  const Ref<Material> face = head->OwnMaterial(kFace);
  face->SetTexture(kDiffuse, build.master.faceDecalSettings.skins.at(build.settings.decalIds.skinId));
  // Works on the same own material as the skin above, so the layers stay with this one head.
  SetFaceLayers(*face, build.master.faceDecalSettings, build.settings.decalIds);
}

void CharacterCreator::AssignEyeMaterial(const Build& build) {
  const Ref<Texture> eyes = build.master.faceDecalSettings.eyes.at(build.settings.decalIds.eyeId);
  build.rig.Head().Get<Renderer>()->OwnMaterial(kEyes)->SetTexture(kDiffuse, eyes);
}

void CharacterCreator::AssignMaterialsToHairAccessories(const Build& build) {
  const DestinationRigContainer& rig = build.rig;
  const Ref<Texture> ramp = build.master.faceDecalSettings.hairRamps.at(build.settings.decalIds.hairRampId);
  // A hat takes the hair ramp as well, since its model may contain hair. All renderers below are
  // visited, and those without a ramp are skipped.
  if (const auto hair = rig.HairOrHatParent()->GetBelow<MeshProvider>(); hair && (rig.HasHair() || rig.HasHat()))
    for (const Ref<Renderer>& renderer : hair->GetObject().GetAllBelow<Renderer>()) SetRampWhereRead(*renderer, ramp);
  if (const auto beard = rig.BeardParent()->GetBelow<MeshProvider>(); beard && rig.HasBeard())
    beard->Get<Renderer>()->OwnMaterial()->SetTexture(kColorRamp, ramp);
}

void CharacterCreator::AssignNewMaterialsToBody(const Build& build) {
  const BodyTextureItems& textures = build.master.bodyTextureItems;
  const BodyTextureIdsSettings& ids = build.settings.bodyTextureIds;
  const Ref<Renderer> body = build.rig.Body().Get<Renderer>();
  body->OwnMaterial(kPants)->SetTexture(kDiffuse, textures.pantsAndShoes.at(ids.pantsId));
  const Ref<Material> arms = body->OwnMaterial(kArms);
  arms->SetTexture(kDiffuse, textures.arms.at(ids.armsId));
  // The ramp's id comes from the face's decals, not from the body's ids.
  arms->SetTexture(kColorRamp, build.master.faceDecalSettings.skinRamps.at(build.settings.decalIds.skinRampId));
}

void CharacterCreator::AssignShirt(const Build& build) {
  const CharacterAppearanceSettings& settings = build.settings;
  const Ref<CharacterUniformController> uniform = build.rig.GetObject().GetBelow<CharacterUniformController>();
  // The order of the cases matters: a random shirt needs no logo, so it is tested before the logo
  // is. A team's shirt without a logo, whether absent or empty, falls back like a missing shirt.
  if (!settings.shirtData) return uniform->UseFallbackUniform();
  if (settings.shirtData->random) return uniform->UseRandomUniform(settings.shirtData->playerID);
  if (!settings.logoJSON || settings.logoJSON->empty()) return uniform->UseFallbackUniform();
  uniform->UseMyTeamUniform(settings.teamID, settings.shirtData, *settings.logoJSON);
}

void CharacterCreator::RegisterAccessoryMatcapProviders(const Build& build) {
  const DestinationRigContainer& rig = build.rig;
  const Ref<MatcapReceiverController> receiver = rig.GetObject().GetBelow<MatcapReceiverController>();
  // Covers everything hanging on these three points now; an accessory attached later wouldn't be
  // registered.
  for (const Ref<Object>& attachPoint : {rig.HairOrHatParent(), rig.EyeWearParent(), rig.BeardParent()})
    receiver->AddMatcapProviders(attachPoint->GetAllBelow<MatcapProvider>());
}

}  // namespace vexa
