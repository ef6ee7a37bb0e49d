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

/// Each kind of thing is traded for a crate of the other kind.
std::vector<TradeOffer> MakeTradeOffers(World& world, Dice dice) {
  std::vector<TradeOffer> offers;
  for (const Reward::Kind kind : {Reward::Kind::Skin, Reward::Kind::Card}) {
    const int rarity = dice.Between(1, 3);
    offers.push_back({.id = world.NextId(),
                      .give = {.kind = kind, .rarity = rarity},
                      .crate = Reward::Crate(kind == Reward::Kind::Skin ? "tactics" : "skin", rarity),
                      .keys = rarity});
  }
  return offers;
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
