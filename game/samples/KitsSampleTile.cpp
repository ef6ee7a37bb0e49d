/*
 * Fills a tile with a team's name, logos and, if there is a place for it, its shirt. The shirt's
 * texture arrives later in a material of the tile's own, and a task then copies it to the front
 * view.
 */
#include "game/samples/KitsSampleTile.h"

#include "game/identity/TShirtShoot.h"
#include "game/squad/TeamBase.h"
#include "game/ui/framework/PageManager.h"

namespace vexa {

DESCRIBE_COMPONENT(KitsSampleTile, Component, teamName, logos, shirtFront, shirtMaterial, chosenMark)

void KitsSampleTile::Show(const TeamBase& team) {
  teamName->SetPlainText(team.teamName());
  for (const Ref<LogoShootRequester>& logo : logos) logo->Init(team.logo(), team);
  if (!shirtFront) return;

  shirt = shirtMaterial->Copy();
  // Cleared because `ShowShirtWhenBaked` takes any texture in this slot for the finished one; the
  // template's would end its wait at once.
  shirt->SetTexture("_Diffuse", nullptr);
  PageManager::Instance()->tShirtShoot->RequestTextureTShirt(shirt, team.teamID(), team.shirtData(), team.logo(), {});
  StartTask(ShowShirtWhenBaked());
}

Task KitsSampleTile::ShowShirtWhenBaked() {
  co_await Until([this] { return bool(shirt->GetTexture("_Diffuse")); });
  shirtFront->SetTexture(shirt->GetTexture("_Diffuse"));
}

}  // namespace vexa
