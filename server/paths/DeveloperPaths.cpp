// What the buttons of the developers' page ask for.

#include <algorithm>

#include "server/wire/Records.h"

namespace server {
namespace {

/// Fails with the status in "code"; one that is no failure is answered well.
Json TestError(const Call& call) {
  const std::int64_t code = call.Number("code");
  if (code >= 400 && code < 600) throw HttpError{static_cast<int>(code)};
  return {{"success", true}};
}

Json GiveChest(const Call& call) {
  Team& team = call.Caller();
  Dice dice = call.world.DiceFor("chest", call.world.NextId());
  const std::string type = call.request.Has("type") ? call.request.Field("type") : "general";
  const int topRarity = TopRarityOfCrate(type);
  const std::int64_t rarity =
      call.request.Has("rarity") ? call.Number("rarity") : std::min(RollRarity(dice), topRarity);
  if (rarity < 1 || rarity > topRarity) throw HttpError{400};
  const RewardGroup crate = OpenCrate(call.world, dice, type, static_cast<int>(rarity), call.now);
  Grant(team, crate, call.now);
  return {{"reward", RewardGroupJson(crate, team)}};
}

/// For the samples that show every team's logo and shirt.
Json GetTeams(const Call& call) { return {{"teams", ArrayOf(call.world.teams, TeamJson)}}; }

const Paths paths = {{"test/error", TestError}, {"test/give-chest", GiveChest}, {"test/get-teams", GetTeams}};

}  // namespace
}  // namespace server
