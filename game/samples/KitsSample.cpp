/*
 * Asks the server for teams and makes a tile for each. If the page has a `wearer`, a tap on a tile
 * puts that team's shirt on it through `Choose`.
 */
#include "game/samples/KitsSample.h"

#include "engine/core/Json.h"
#include "engine/ui/Button.h"
#include "game/app/Preview.h"
#include "game/character/CharacterUniformController.h"
#include "game/net/APICallManager.h"
#include "game/samples/KitsSampleTile.h"
#include "game/squad/TeamBase.h"

namespace vexa {

DESCRIBE_COMPONENT(KitsSample, Component, tileTemplate, grid, wearer, wearersTeam)

namespace {

const Preview::Example examples[] = {{"Samples/Logos"}, {"Samples/Shirts"}};

}  // namespace

void KitsSample::Start() { APICallManager::Instance()->Post("test/get-teams", {this, &KitsSample::OnTeams}); }

void KitsSample::OnTeams(const Json& reply) {
  for (const TeamBase& team : WrapAll<TeamBase>(Read<Records<TeamDTO>>(Member(reply, "data"), "teams"))) {
    const Ref<KitsSampleTile> tile = tileTemplate->Instantiate<KitsSampleTile>(grid);
    tile->Show(team);
    // A page without a wearer stops here, so its tiles need no `Button`.
    if (!wearer) continue;
    tile->Get<Button>()->onClick.Add(this, [this, tile] { Choose(tile); });
    // The first team is chosen at once. This must follow `Show`, which creates the material that
    // `Choose` reads.
    if (!chosen) Choose(tile);
  }
}

void KitsSample::Choose(const Ref<KitsSampleTile>& tile) {
  // Unmarks before it marks, so a second tap on the chosen tile leaves it marked.
  if (chosen) chosen->SetChosen(false);
  chosen = tile;
  chosen->SetChosen(true);
  wearer->SetMaterial(tile->Shirt(), CharacterUniformController::T_SHIRT_MATERIAL_INDEX);
  wearersTeam->SetPlainText(tile->TeamName());
}

}  // namespace vexa
