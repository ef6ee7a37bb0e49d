#pragma once

#include "game/character/tools/CharacterToolStage.h"

namespace engine {
class Label;
}

namespace vexa {

/// Builds people from seeds, and tells how long that took.
class CharacterCreatorRunner : public Component {
  COMPONENT(CharacterCreatorRunner)

 public:
  /// One, from a new seed.
  void GuiSingleCharacterWithTemplateAndSeed();
  /// Puts the next shirt on everybody.
  void GuiUniforms();
  /// Those of the seeds 0 to 24, in a row.
  void GuiMultipleCharacters();

 private:
  void Start() override;
  void ShowCreationTime(double seconds);

  Needed<CharacterToolStage> stage;
  std::vector<Needed<Material>> _tshirtMaterials;
  Needed<Label> seedText, creationTime;
  std::size_t tShirtIndex = 0;
};

}  // namespace vexa
