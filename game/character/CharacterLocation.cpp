/*
 * Puts a character on this spot and lights him to match. Position, rotation and pose are set at
 * once, while a task waits for his shirt's picture before it hands over the matcap.
 */
#include "game/character/CharacterLocation.h"

#include "engine/draw/Material.h"
#include "engine/draw/SkinnedMeshRenderer.h"
#include "engine/draw/Texture.h"
#include "game/character/CharacterAnimationController.h"
#include "game/character/CharacterLocationOffsets.h"
#include "game/character/CharacterUniformController.h"
#include "game/character/rig/MatcapReceiverController.h"

namespace vexa {

DESCRIBE_COMPONENT(CharacterLocation, Component, _quadMatcapTexture, _locationType, _offsets)

namespace {

// Expects a `CharacterUniformController` with its `body` set on the character's root.
bool ShirtHasPicture(const Object& character) {
  const Ref<SkinnedMeshRenderer> body = character.Get<CharacterUniformController>()->body;
  return bool(body->SharedMaterial(CharacterUniformController::T_SHIRT_MATERIAL_INDEX)->GetTexture("_Diffuse"));
}

}  // namespace

void CharacterLocation::Place(const Ref<Object>& character) {
  // The offset isn't turned with the place: (2, 0, 0) plus (0, 0.5, 0) is (2, 0.5, 0) at any
  // rotation.
  character->SetPosition(GetObject().Position() + _offsets->GetPositionOffset(_locationType));
  character->SetRotation(GetObject().Rotation());
  if (const auto animation = character->Get<CharacterAnimationController>()) animation->SetLocationType(_locationType);
  StartTask(SetLightingMatCap(character));
}

Task CharacterLocation::SetLightingMatCap(Ref<Object> character) {
  do {
    co_await EndOfFrame();
    // He may have been destroyed during the wait, so this is tested before each look at his shirt.
    if (!character) co_return;
  } while (!ShirtHasPicture(*character));

  if (const auto receiver = character->GetBelow<MatcapReceiverController>())
    receiver->SetMatcapTexture(_quadMatcapTexture);
}

}  // namespace vexa
