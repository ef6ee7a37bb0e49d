#pragma once

#include <span>
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "game/character/CharacterAppearanceSettings.h"
#include "game/character/random/CharacterSeedConfig.h"

namespace engine {
class Material;
}

namespace vexa {

class CharacterCustomizationItems;
class DestinationRigContainer;
class FFDController;
class TextureBakerSimple;

/// Turns a record of looks into a person. Pages share the photo studio's: `photoShoot->characterCreator`.
///
/// He comes active, at the origin of the scene on layer 0, scaled by his height and facing +z, and belongs to the
/// caller. Only a team's shirt may come later: see `CharacterUniformController::ready` on his root. Every call but
/// `CreateCharacterFromSeed` ends by unloading the assets that nothing uses, so ask for several at once.
class CharacterCreator : public Component {
  COMPONENT(CharacterCreator)

 public:
  Ref<Object> CreateCharacter(const CharacterAppearanceSettings& settings);
  std::vector<Ref<Object>> CreateCharacters(std::span<const CharacterAppearanceSettings> settings);
  // With random looks.
  Ref<Object> CreateCharacter();
  std::vector<Ref<Object>> CreateCharacters(int count);
  // These leave the shared generator as it was.
  Ref<Object> CreateCharacterFromSeed(int seed);
  Ref<Object> CreateCharacterFromSeedConfig(const CharacterSeedConfig& config);
  std::vector<Ref<Object>> CreateCharactersFromSeedConfigs(std::span<const CharacterSeedConfig> configs);

  CharacterAppearanceSettings CreateRandomCharacterAppearanceSettings();
  /// Loaded at its first use, since it holds every model that people wear.
  const CustomizationItemsRepository& Repository();

  /// Whether a face's layers are baked into one picture, or else laid over each other by the shader.
  bool _useSimpleMaterial = false;

 private:
  /// What the steps of one build work on.
  struct Build {
    const CharacterCustomizationItems& master;
    const CharacterAppearanceSettings& settings;
    DestinationRigContainer& rig;
  };

  Ref<Object> CreateCharacterWithSettings(const CharacterAppearanceSettings& settings);
  Ref<Object> CreateRandomCharacter();

  static void ApplyBlendShapes(const Build& build);
  void ApplyFFDToHeadAndAccessories(const Build& build);
  void ApplyMaterials(const Build& build);
  void BakeHeadTexturesAndAssignNewSimpleMaterial(const Build& build);
  void AssignNewAdvancedMaterialToHead(const Build& build);
  static void AssignEyeMaterial(const Build& build);
  static void AssignMaterialsToHairAccessories(const Build& build);
  static void AssignNewMaterialsToBody(const Build& build);
  static void AssignShirt(const Build& build);
  static void RegisterAccessoryMatcapProviders(const Build& build);

  /// The path of its template.
  std::string _customizationRepository;
  Needed<FFDController> _ffdController;
  Needed<TextureBakerSimple> _textureBaker;
  Needed<Material> _simpleMaterial, _advancedMaterial;

  Ref<CustomizationItemsRepository> repository;
};

}  // namespace vexa
