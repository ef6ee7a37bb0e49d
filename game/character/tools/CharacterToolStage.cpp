#include "game/character/tools/CharacterToolStage.h"

#include <limits>

#include "engine/core/Random.h"
#include "engine/draw/Camera.h"
#include "engine/draw/RenderTexture.h"
#include "engine/ui/RawImage.h"
#include "game/character/CharacterLocation.h"
#include "game/character/rig/DestinationRigContainer.h"

namespace vexa {

DESCRIBE_COMPONENT(CharacterToolStage, Component, _characterCreatorPrefab, set, _location, _headCamera, _bodyCamera,
                   headView, bodyView)

namespace {

void Connect(Camera& camera, RawImage& view) {
  const glm::ivec2 size = view.GetObject().Size();
  const Ref<RenderTexture> picture = Make<RenderTexture>(size.x, size.y);
  camera.SetTarget(picture);
  camera.SetEnabled(true);
  view.SetTexture(picture);
}

}  // namespace

void CharacterToolStage::Wake() {
  _characterCreator = _characterCreatorPrefab->Instantiate<CharacterCreator>(&GetObject());
  // It is measured in metres and seen by two cameras, so it can't stay on the canvas.
  set->SetParent({});
  set->SetActive(true);
  Connect(*_headCamera, *headView);
  Connect(*_bodyCamera, *bodyView);
}

void CharacterToolStage::Destroyed() {
  if (set) set->Destroy();
}

int CharacterToolStage::DrawSeed() {
  return Random::Shared().Range(std::numeric_limits<int>::min(), std::numeric_limits<int>::max());
}

void CharacterToolStage::DestroyActiveCharacters() {
  for (const Ref<Object>& character : std::exchange(activeCharacters, {})) character->Destroy();
}

void CharacterToolStage::AddCharacter(const Ref<Object>& character) {
  character->SetParent(set);
  _location->Place(character);
  activeCharacters.push_back(character);
}

void CharacterToolStage::ShowCharacter(const Ref<Object>& character) {
  DestroyActiveCharacters();
  AddCharacter(character);
}

void CharacterToolStage::UpdateCameras() {
  if (activeCharacters.empty()) return;
  const Ref<Object> headTop = activeCharacters.front()->FindBelow(DestinationRigContainer::kHeadTop);
  _headCamera->GetObject().Parent()->SetPosition(headTop->Position());
}

}  // namespace vexa
