/*
 * Dresses a character by exchanging the shirt material on his body, with `ready` telling whether
 * that shirt is finished. A random shirt has its picture from the start, while a team's begins
 * without one and is requested from the page manager's shirt shoot, which receives the worn
 * material and this controller.
 */
#include "game/character/CharacterUniformController.h"

#include "engine/draw/Material.h"
#include "engine/draw/SkinnedMeshRenderer.h"
#include "engine/draw/Texture.h"
#include "game/character/TransferAgentShirtConfig.h"
#include "game/identity/TShirtShoot.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

DESCRIBE_COMPONENT(CharacterUniformController, Component, ready, body, _myTeamMaterial, _freeAgentMaterial,
                   _opposingTeamMaterial, _fallbackMaterial)

namespace {

// Works on a copy, so that others wearing the same material keep their picture. A null picture
// leaves the shirt blank, which `CharacterLocation` takes as a sign to wait.
Ref<Material> CopyWithPicture(const Material& shirt, Ref<Texture> picture) {
  const Ref<Material> copy = shirt.Copy();
  copy->SetTexture("_Diffuse", std::move(picture));
  return copy;
}

}  // namespace

void CharacterUniformController::Wake() {
  // A body that was assigned beforehand wins; otherwise the model must have a part of this name.
  if (!body) body = GetObject().FindBelow("body_base")->Get<SkinnedMeshRenderer>();
}

void CharacterUniformController::SetTShirtMaterial(const Ref<Material>& material) {
  body->SetMaterial(material, T_SHIRT_MATERIAL_INDEX);
}

void CharacterUniformController::SetTShirtMaterial(const Ref<Material>& material, bool myTeam, std::int64_t teamID,
                                                   std::shared_ptr<TShirtDataObject> shirtData, std::string logoJSON) {
  SetTShirtMaterial(material);
  if (!myTeam || !PageManager::IsInstantiated()) return;
  PageManager::Instance()->tShirtShoot->RequestTextureTShirt(material, teamID, std::move(shirtData),
                                                             std::move(logoJSON), this);
}

void CharacterUniformController::UseMyTeamUniform(std::int64_t teamID, std::shared_ptr<TShirtDataObject> shirtData,
                                                  std::string logoJSON) {
  // Cleared before the request, so that an answer arriving at once isn't overwritten.
  ready = false;
  SetTShirtMaterial(CopyWithPicture(*_myTeamMaterial, nullptr), true, teamID, std::move(shirtData),
                    std::move(logoJSON));
}

void CharacterUniformController::UseRandomUniform(int playerID) {
  if (!PageManager::IsInstantiated()) return UseFallbackUniform();
  const Ref<Texture> picture = PageManager::Instance()->transferAgentShirtConfig->GetRandomShirt(playerID);
  // No shirt for this player is an expected answer and leads to the fallback.
  if (!picture) return UseFallbackUniform();
  WearFinished(CopyWithPicture(*_myTeamMaterial, picture));
}

void CharacterUniformController::WearFinished(const Ref<Material>& material) {
  SetTShirtMaterial(material);
  // Set last, so that whoever sees it finds the material in place.
  ready = true;
}

}  // namespace vexa
