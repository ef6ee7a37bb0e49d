#include "server/world/Agenda.h"

#include <algorithm>
#include <functional>

#include "server/world/World.h"

namespace server {
namespace {

/// A youth with fewer upgrades may not be ready by midnight.
bool CanHireToday(const Team& team) { return team.academy.acceptedSpins >= 3; }

/// Each day has one that costs next to nothing.
std::vector<Mission> MakeMissions(World& world, const Team& team, int turn) {
  using enum Mission::Type;
  const auto mission = [&](Mission::Type type, int goal, Reward reward) {
    return Mission{world.NextId(), type, goal, std::move(reward)};
  };
  switch (turn % 5) {
    case 0:
      return {mission(PlayLadder, 1, Reward::Token("youth", 3)), mission(Train, 2, Reward::Crate("tactics", 2)),
              mission(SpinYouth, 1, Reward::Cash(2'000))};
    case 1:
      return {mission(TrainWithAStreamer, 3, Reward::Crate("general", 2)),
              mission(BuySkin, 1, Reward::Token("ladder", 1)), mission(UpgradeCard, 1, Reward::Cash(3'000))};
    case 2:
      return {mission(TakeTradeOffer, 2, Reward::Crate("skin", 2)), mission(SwapCard, 1, Reward::Token("training", 1)),
              mission(CanHireToday(team) ? HireYouth : SpinYouth, 1, Reward::Token("youth", 4))};
    case 3:
      return {mission(SaveTactics, 1, Reward::Token("ladder", 2)), mission(SignFreeAgent, 1, Reward::Cash(5'000)),
              mission(AddTalent, 1, Reward::Token("training", 2))};
    default:
      return {mission(EquipSkin, 1, Reward::Cash(1'500)), mission(OrderMaps, 1, Reward::Crate("tactics", 1)),
              mission(TradeSkins, 1, Reward::Crate("skin", 3))};
  }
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

/// What was finished and not claimed stays. A claim names only the type, so the new one of that type gives way.
std::vector<Mission> CarryOver(std::vector<Mission> missions, std::vector<Mission> newMissions) {
  std::erase_if(missions, std::not_fn(&Mission::IsClaimable));
  for (Mission& mission : newMissions)
    if (std::ranges::count(missions, mission.type, &Mission::type) == 0) missions.push_back(std::move(mission));
  return missions;
}

}  // namespace

Agenda& AgendaOf(World& world, const Team& team, Time now) {
  Agenda& agenda = world.agendas[team.id];
  const Time today = now / kDay;
  if (agenda.day == today) return agenda;
  const bool isFirstDay = agenda.day < 0 || team.tutorial != "finished";
  const int turn = isFirstDay ? 0 : agenda.missionTurn + 1;
  agenda = {.day = today,
            .missions = CarryOver(std::move(agenda.missions), MakeMissions(world, team, turn)),
            .tradeOffers = MakeTradeOffers(world, world.DiceFor("trade", team.id).For("day", today)),
            .missionTurn = turn};
  return agenda;
}

void AdvanceMission(World& world, const Team& team, Mission::Type type, Time now) {
  for (Mission& mission : AgendaOf(world, team, now).missions)
    if (mission.type == type) mission.progress = std::min(mission.progress + 1, mission.goal);
}

}  // namespace server
