#include "server/world/Agenda.h"

#include <algorithm>

#include "server/world/Onboarding.h"
#include "server/world/World.h"

namespace server {
namespace {

std::vector<Mission> MakeMissions(World& world) {
  return {{world.NextId(), Mission::Type::PlayLadder, 1, Reward::Token("youth", 3)},
          {world.NextId(), Mission::Type::Train, 2, Reward::Crate("tactics", 2)},
          {world.NextId(), Mission::Type::SpinYouth, 1, Reward::Cash(2'000)}};
}

/// One for a skin, one for a card, and one for either that pays more keys in place of a crate. Only the last two may
/// ask for the rarest things.
std::vector<TradeOffer> MakeTradeOffers(World& world, Dice dice) {
  using Kind = Reward::Kind;
  const int forSkin = dice.Between(1, 3), forCard = dice.Between(1, kTopRarity), forKeys = dice.Between(1, kTopRarity);
  const char* crateForSkin = dice.Chance(0.6) ? "tactics" : "skin";
  const Kind either = dice.Chance(0.5) ? Kind::Skin : Kind::Card;
  return {{world.NextId(), {.kind = Kind::Skin, .rarity = forSkin}, Reward::Crate(crateForSkin, forSkin), forSkin},
          {world.NextId(), {.kind = Kind::Card, .rarity = forCard}, Reward::Crate("trade_offer", forCard), forCard},
          {world.NextId(), {.kind = either, .rarity = forKeys}, std::nullopt, 2 * forKeys}};
}

}  // namespace

Agenda& AgendaOf(World& world, const Team& team, Time now) {
  Agenda& agenda = world.agendas[team.id];
  const Time today = now / kDay;
  if (agenda.day == today) return agenda;
  agenda = {today, MakeMissions(world), MakeTradeOffers(world, world.DiceFor("trade", team.id).For("day", today))};
  // The tutorial can't go on without claiming this one, so midnight doesn't take it.
  if (RepeatsTutorialDeed(team, "ladder") && !RepeatsTutorialDeed(team, "ladder_mission"))
    AdvanceMission(world, team, Mission::Type::PlayLadder, now);
  return agenda;
}

void AdvanceMission(World& world, const Team& team, Mission::Type type, Time now) {
  for (Mission& mission : AgendaOf(world, team, now).missions)
    if (mission.type == type) mission.progress = std::min(mission.progress + 1, mission.goal);
}

}  // namespace server
