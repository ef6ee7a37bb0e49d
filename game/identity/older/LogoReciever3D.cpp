/*
 * Asks for the team's logo at the start, then polls in `Update` until the inherited `rawImage` has
 * a texture, and puts it on the object once.
 */
#include "game/identity/older/LogoReciever3D.h"

#include "engine/draw/Material.h"
#include "game/app/DataManager.h"
#include "game/squad/Team.h"

namespace vexa {

DESCRIBE_COMPONENT(LogoReciever3D, LogoShootRequester, renderer)

void LogoReciever3D::Start() {
  // A copy, so that the logo doesn't appear on other objects that share the material.
  logoMaterial = renderer->SharedMaterial()->Copy();
  logoSeaching = true;
  SetActive(false);
  if (const std::shared_ptr<Team>& team = DataManager::Instance().GetTeam()) SetTexture(team->logo(), *team);
}

void LogoReciever3D::Update() {
  if (!logoSeaching || !rawImage->GetTexture()) return;
  logoSeaching = false;
  logoMaterial->SetTexture("_TextureAlpha", rawImage->GetTexture());
  renderer->SetMaterial(logoMaterial);
}

}  // namespace vexa
