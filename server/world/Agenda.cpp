#include "server/world/Agenda.h"

#include <algorithm>
#include <functional>
#include <map>

#include "server/world/Transfers.h"
#include "server/world/World.h"

namespace server {
namespace {

using Type = Mission::Type;

/// One after the other, with what the team owns.
int OffersInReach(const Team& team, const std::vector<TradeOffer>& offers) {
  std::map<std::pair<Reward::Kind, int>, int> owned;
  for (const Skin& skin : team.skins) ++owned[{Reward::Kind::Skin, skin.type->rarity}];
  for (const Card& card : team.cards) owned[{Reward::Kind::Card, card.type->rarity}] += card.amount;
  return static_cast<int>(std::ranges::count_if(
      offers, [&](const TradeOffer& offer) { return owned[{offer.give.kind, offer.give.rarity}]-- > 0; }));
}

bool CanSignAFreeAgent(World& world, Team& team, Time now) {
  return std::ranges::any_of(FreeAgentsOf(world, team, now),
                             [&](const auto& offer) { return !offer.bought && AskedPrice(team, offer) <= team.cash; });
}

bool CanUpgradeACard(const Team& team) {
  return std::ranges::any_of(team.cards, [&](const Card& card) {
    return card.level < Card::kTopLevel && card.amount >= card.NextLevelCopies() && team.cash >= card.NextLevelCash();
  });
}

/// The common attacks are all active until a map has a rarer one.
bool CanSwapACard(const Team& team) {
  return std::ranges::any_of(team.cards, [](const Card& card) { return card.type->side == "T" && !card.active; });
}

bool CanTradeSkins(const Team& team) {
  std::map<int, int> ofRarity;
  std::map<std::pair<const SkinType*, int>, int> alike;
  return std::ranges::any_of(team.skins, [&](const Skin& skin) {
    const int rarity = skin.type->rarity;
    // The game lets only skins of one design be chosen with one of the two top rarities.
    return (rarity < kTopRarity - 1 && ++ofRarity[rarity] == kSkinsForRarity) ||
           ++alike[{skin.type, skin.WearIndex()}] == kSkinsForWear;
  });
}

bool CanAddATalent(const Staff& staff) {
  for (int member = 0; member < Staff::kMembers; ++member)
    if (staff.UnspentPoints(member) > 0) return true;
  return false;
}

/// Whether the team has the means for it by midnight, without any luck. `offers` are the day's.
bool CanBeDone(World& world, const Team& team, Type type, const std::vector<TradeOffer>& offers, Time now) {
  switch (type) {
    // The next youth would come too late.
    case Type::SpinYouth: return !team.academy.IsComplete();
    // A youth with fewer upgrades may not be ready.
    case Type::HireYouth: return team.academy.acceptedSpins >= 3;
    case Type::SignFreeAgent: return CanSignAFreeAgent(world, *world.FindTeam(team.id), now);
    case Type::TakeTradeOffer: return OffersInReach(team, offers) >= 2;
    case Type::UpgradeCard: return CanUpgradeACard(team);
    case Type::SwapCard: return CanSwapACard(team);
    case Type::TradeSkins: return CanTradeSkins(team);
    case Type::AddTalent: return CanAddATalent(team.staff);
    // Each day brings tokens and a skin for nothing.
    default: return true;
  }
}

/// One for a skin, one for a card, and one for either that pays more keys in place of a crate. Only the last two may
/// ask for the rarest things, and on its first day a team has none but common skins.
std::vector<TradeOffer> MakeTradeOffers(World& world, Dice dice, bool isFirstDay) {
  using Kind = Reward::Kind;
  const int forSkin = dice.Between(1, isFirstDay ? 1 : 3), forCard = dice.Between(1, kTopRarity),
            forKeys = dice.Between(1, kTopRarity);
  const char* crateForSkin = dice.Chance(0.6) ? "tactics" : "skin";
  const Kind either = dice.Chance(0.5) ? Kind::Skin : Kind::Card;
  return {{world.NextId(), {.kind = Kind::Skin, .rarity = forSkin}, Reward::Crate(crateForSkin, forSkin), forSkin},
          {world.NextId(), {.kind = Kind::Card, .rarity = forCard}, Reward::Crate("trade_offer", forCard), forCard},
          {world.NextId(), {.kind = either, .rarity = forKeys}, std::nullopt, 2 * forKeys}};
}

struct Task {
  Type type;
  int goal = 1;
};

/// Each is the first of its tasks that can be done; the last one always can. Each day has one that costs next to
/// nothing.
std::vector<Mission> MakeMissions(World& world, const Team& team, int turn, const std::vector<TradeOffer>& offers,
                                  Time now) {
  using enum Mission::Type;
  const auto mission = [&](std::initializer_list<Task> tasks, Reward reward) {
    const Task* task = tasks.begin();
    while (task + 1 != tasks.end() && !CanBeDone(world, team, task->type, offers, now)) ++task;
    return Mission{world.NextId(), task->type, task->goal, std::move(reward)};
  };
  switch (turn % 5) {
    case 0:
      return {mission({{PlayLadder}}, Reward::Token("youth", 3)), mission({{Train, 2}}, Reward::Crate("tactics", 2)),
              mission({{SpinYouth}, {HireYouth}}, Reward::Cash(2'000))};
    case 1:
      return {mission({{TrainWithAStreamer, 3}}, Reward::Crate("general", 2)),
              mission({{BuySkin}}, Reward::Token("ladder", 1)),
              mission({{UpgradeCard}, {OrderMaps}}, Reward::Cash(3'000))};
    case 2:
      return {mission({{TakeTradeOffer, 2}, {Train, 2}}, Reward::Crate("skin", 2)),
              mission({{SwapCard}, {SaveTactics}}, Reward::Token("training", 1)),
              mission({{HireYouth}, {SpinYouth}}, Reward::Token("youth", 4))};
    case 3:
      return {mission({{SaveTactics}}, Reward::Token("ladder", 2)),
              mission({{SignFreeAgent}, {PlayLadder}}, Reward::Cash(5'000)),
              mission({{AddTalent}, {Train}}, Reward::Token("training", 2))};
    default:
      return {mission({{EquipSkin}}, Reward::Cash(1'500)), mission({{OrderMaps}}, Reward::Crate("tactics", 1)),
              mission({{TradeSkins}, {BuySkin}}, Reward::Crate("skin", 3))};
  }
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
  std::vector<TradeOffer> offers =
      MakeTradeOffers(world, world.DiceFor("trade", team.id).For("day", today), isFirstDay);
  agenda = {.day = today,
            .missions = CarryOver(std::move(agenda.missions), MakeMissions(world, team, turn, offers, now)),
            .tradeOffers = std::move(offers),
            .missionTurn = turn};
  return agenda;
}

void AdvanceMission(World& world, const Team& team, Mission::Type type, Time now) {
  if (!world.IsPlayed(team.id)) return;
  for (Mission& mission : AgendaOf(world, team, now).missions)
    if (mission.type == type) mission.progress = std::min(mission.progress + 1, mission.goal);
}

}  // namespace server
