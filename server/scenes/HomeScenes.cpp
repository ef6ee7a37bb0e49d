// What the home page can have waiting, or lack.

#include "server/world/Scenes.h"
#include "server/world/World.h"
#include "server/world/competitions/Circuit.h"

namespace server {
namespace {

void FullKeyCrate(World& world) { world.teams.front().keys = Team::kKeysPerCrate; }

void FinishedMissions(World& world) {
  for (Mission& mission : AgendaOf(world, world.teams.front(), world.madeAt).missions) mission.progress = mission.goal;
}

/// Last week's: the prize of a final that can still be watched isn't shown.
void FirstPrize(World& world) {
  world.luck.past = Luck::Win;
  OpenPrizes(world, world.teams.front(), world.madeAt);
  world.luck.past = Luck::Fair;
}

void NoTokens(World& world) {
  Team& team = world.teams.front();
  for (Tokens* tokens : {&team.trainingTokens, &team.youthTokens, &team.ladderTokens})
    tokens->Add(-tokens->Count(world.madeAt), world.madeAt);
}

const Scenes scenes = {{"key-crate", FullKeyCrate},
                       {"missions", FinishedMissions},
                       {"first-prize", FirstPrize},
                       {"no-tokens", NoTokens},
                       {"update", [](World& world) { world.offersAnUpdate = true; }}};

}  // namespace
}  // namespace server
