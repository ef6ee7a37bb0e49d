/*
 * Builds characters from seeds on the tool stage and shows how many seconds it took. A single
 * build draws a new seed and shows it, while the group has fixed seeds and so asks for the same
 * people each time. Putting them on the stage happens inside the timed work and counts too.
 */
#include "game/character/tools/CharacterCreatorRunner.h"

#include <chrono>

#include "engine/core/Text.h"
#include "engine/draw/Material.h"
#include "engine/ui/Label.h"
#include "game/character/CharacterUniformController.h"

namespace vexa {

DESCRIBE_COMPONENT(CharacterCreatorRunner, Component, stage, _tshirtMaterials, seedText, creationTime,
                   GuiSingleCharacterWithTemplateAndSeed, GuiUniforms, GuiMultipleCharacters)

namespace {

/// By the machine's clock, since the app's stands still within a stepped frame.
double SecondsTakenBy(FunctionRef<void()> work) {
  const auto begun = std::chrono::steady_clock::now();
  work();
  return std::chrono::duration<double>(std::chrono::steady_clock::now() - begun).count();
}

}  // namespace

// This seed is only shown: the first single build draws another.
void CharacterCreatorRunner::Start() { seedText->SetPlainText(std::to_string(CharacterToolStage::DrawSeed())); }

void CharacterCreatorRunner::GuiSingleCharacterWithTemplateAndSeed() {
  const int seed = CharacterToolStage::DrawSeed();
  seedText->SetPlainText(std::to_string(seed));
  ShowCreationTime(SecondsTakenBy(
      [&] { stage->ShowCharacter(stage->_characterCreator->CreateCharacterFromSeedConfig({.seed = seed})); }));
}

void CharacterCreatorRunner::GuiUniforms() {
  // The index keeps growing and the remainder wraps it: with three shirts, the calls take 0, 1, 2
  // and then 0 again. The list must not be empty, or the remainder would divide by zero.
  const Ref<Material> shirt = _tshirtMaterials.at(tShirtIndex++ % _tshirtMaterials.size());
  for (const Ref<Object>& character : stage->activeCharacters)
    character->Get<CharacterUniformController>()->SetTShirtMaterial(shirt);
}

void CharacterCreatorRunner::GuiMultipleCharacters() {
  constexpr int kCount = 25;
  std::vector<CharacterSeedConfig> configs;
  for (int seed = 0; seed < kCount; ++seed) configs.push_back({.seed = seed});
  ShowCreationTime(SecondsTakenBy([&] {
    stage->DestroyActiveCharacters();
    for (const Ref<Object>& character : stage->_characterCreator->CreateCharactersFromSeedConfigs(configs)) {
      // Taken before the character is added, so the first moves by 0 and the last of 25 by 24
      // along x. This relies on the stage having been emptied above.
      const Vec3 aside(stage->activeCharacters.size(), 0, 0);
      stage->AddCharacter(character);
      character->SetPosition(character->Position() + aside);
    }
  }));
}

void CharacterCreatorRunner::ShowCreationTime(double seconds) { creationTime->SetPlainText(FormatFixed(seconds, 4)); }

}  // namespace vexa
