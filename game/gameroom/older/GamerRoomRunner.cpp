/*
 * Sets up a scene for trying out the rooms: it draws random vornixes, creates five characters,
 * dresses them and hands both groups to the room controller for placement. The objects are made
 * once at the start and kept, and a step to the next upgrade moves the same ones again. Placement
 * goes to the controller's current room, so a level has to be set before it.
 */
#include "game/gameroom/older/GamerRoomRunner.h"

#include "engine/core/Random.h"
#include "game/character/CharacterCreator.h"
#include "game/character/CharacterUniformController.h"
#include "game/character/PhotoShoot.h"
#include "game/identity/logo/LogoRetrieverController.h"
#include "game/identity/shirt/TShirtRetrieverController.h"

namespace vexa {

DESCRIBE_COMPONENT(GamerRoomRunner, Component, _computerScreenTextures, _vornixTemplates, _gamerRoomController,
                   teamTshirtMaterial, _tshirtRetriever, _logoRetriever, _characterCreator, Next, UpdatePlacement)

void GamerRoomRunner::Start() {
  CreateRandomVornixes();
  _gamerRoomController->SetUpgradeLevel(0);
  _logo = _logoRetriever->GetLogoFromDisk();

  // A device on which no shirt was ever made leaves them in their own.
  const Ref<Texture> shirt = _tshirtRetriever->GetPlayerTShirt();
  // The shirt is set on a copy, so the configured material keeps its own texture. The five
  // characters share this one copy.
  const Ref<Material> teamShirt = teamTshirtMaterial->Copy();
  teamShirt->SetTexture("_Diffuse", shirt);
  _activeCharacters = _characterCreator->CreateCharacters(5);
  for (const Ref<Object>& character : _activeCharacters) {
    character->SetParent(&_gamerRoomController->GetObject());
    character->SetLayerWithChildren(PhotoShoot::kCharacterLayer);
    if (shirt) character->Get<CharacterUniformController>()->SetTShirtMaterial(teamShirt);
  }

  UpdatePlacement();
  _gamerRoomController->SetLogoTextureForAllRooms(_logo);
  // The upper bound is excluded, so the size itself is never drawn as an index.
  const int picture = Random::Shared().Range(0, static_cast<int>(_computerScreenTextures.size()));
  _gamerRoomController->SetComputerScreenTextureForAllRooms(_computerScreenTextures[picture]);
}

void GamerRoomRunner::Next() {
  _gamerRoomController->IncrementUpgradeLevel();
  // The step may have switched to another room, whose places differ.
  UpdatePlacement();
}

void GamerRoomRunner::UpdatePlacement() {
  _gamerRoomController->PlaceCharacters(_activeCharacters);
  _gamerRoomController->PlaceVornixes(_activeVornixes);
}

void GamerRoomRunner::CreateRandomVornixes() {
  // Draws 1 to 5, as the upper bound is excluded.
  const size_t count = Random::Shared().Range(1, 6);
  std::vector<Ref<Template>> drawn(_vornixTemplates.begin(), _vornixTemplates.end());
  // Shuffling a copy and cutting it short picks without repeating an entry. With 3 templates and a
  // draw of 5, all 3 appear.
  Random::Shared().Shuffle(drawn);
  drawn.resize(std::min(count, drawn.size()));
  for (const Ref<Template>& vornix : drawn) {
    _activeVornixes.push_back(vornix->Instantiate(&_gamerRoomController->GetObject()));
    _activeVornixes.back()->SetLayerWithChildren(PhotoShoot::kCharacterLayer);
  }
}

}  // namespace vexa
