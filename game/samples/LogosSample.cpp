/*
 * Requests the teams and, when the reply comes, makes a tile for each under `grid`, with its name
 * and logos.
 */
#include "game/samples/LogosSample.h"

#include "engine/core/Json.h"
#include "engine/ui/Label.h"
#include "game/app/Preview.h"
#include "game/identity/LogoShootRequester.h"
#include "game/net/APICallManager.h"
#include "game/squad/TeamBase.h"

namespace vexa {

DESCRIBE_COMPONENT(LogosSample, Component, tileTemplate, grid)

namespace {

// Nothing here reads this object; constructing it at static initialization is its whole use.
const Preview::Example example("Samples/Logos");

}  // namespace

void LogosSample::Start() { APICallManager::Instance()->Post("test/get-teams", {this, &LogosSample::OnTeams}); }

void LogosSample::OnTeams(const Json& reply) {
  for (const TeamBase& team : WrapAll<TeamBase>(Read<Records<TeamDTO>>(Member(reply, "data"), "teams"))) {
    const Ref<Object> tile = tileTemplate->Instantiate(grid);
    tile->GetBelow<Label>()->SetPlainText(team.teamName());
    // Serves however many logos the template holds, so a further size needs no change here.
    for (const Ref<LogoShootRequester>& logo : tile->GetAllBelow<LogoShootRequester>()) logo->Init(team.logo(), team);
  }
}

}  // namespace vexa
