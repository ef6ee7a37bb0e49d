#include <gmock/gmock.h>

#include <algorithm>
#include <set>

#include "tests/server/ServerTest.h"

namespace server {
namespace {

using std::to_string;
using testing::ElementsAre;

class Missions : public ServerTest {
 protected:
  /// Does what a mission of this type asks for, once.
  void Do(Mission::Type type) {
    using enum Mission::Type;
    const Team team = Home();
    switch (type) {
      case SpinYouth: Reply("youth/accept-spin"), Reply("youth/spin", {{"buy_reset", "1"}}); break;
      case TrainWithAStreamer: ChangeHome([](Team& own) { own.players.front().isStreaming = true; }); [[fallthrough]];
      case Train: Reply("training/run-team-training"); break;
      case PlayLadder: Reply("match/play", {{"match_id", Text(Data("ladder/create-match")["match_id"])}}); break;
      case SignFreeAgent:
        Reply("transfer/buy-free-agent",
              {{"free_agent_id", Text(Data("transfer/get-daily-free-agents")["players"][0]["id"])},
               {"sell_player_id", to_string(team.players.back().id)}});
        break;
      case HireYouth: HireAYouth(); break;
      case TakeTradeOffer: TakeAnOffer(); break;
      case UpgradeCard: Reply("tactics/upgrade-card", {{"card_id", to_string(team.cards.front().TypeId())}}); break;
      case SwapCard:
        Reply("tactics/set-card-active",
              {{"card_id", AttackCard(team, false)}, {"deactivate_id", AttackCard(team, true)}});
        break;
      case BuySkin: Reply("skin/buy-skin", {{"id", Text(Data("skin/get-store")["skins"][0]["id"])}}); break;
      case OrderMaps: Reply("tactics/set-map-priority", {{"priority", MapsInOrder()}}); break;
      case SaveTactics: Reply("tactics/save-tactics", Positions(team)); break;
      case TradeSkins: Reply("skin/upgrade-wear", {{"ids", "1,2,3"}}); break;
      case EquipSkin: Reply("player/set-skin", {{"player_id", to_string(team.players[0].id)}, {"skin_id", "4"}}); break;
      case AddTalent: Reply("staff/add-talent", {{"staff", "1"}, {"talent", "1"}}); break;
    }
  }

  /// Gives the team the means for every deed: also four worn skins of each rarity, numbered from 1.
  void Provide() {
    ChangeHome([](Team& team) {
      team.cash = team.credits = 10'000'000;
      team.staff.talents = {};
      for (Card& card : team.cards) card.amount = 1'000;
      Id id = 0;
      for (int rarity = 1; rarity <= kTopRarity; ++rarity)
        for (int copy = 0; copy < 4; ++copy)
          team.skins.push_back(
              {++id, &*std::ranges::find(SkinTypes(), rarity, &SkinType::rarity), 2 * Skin::kWearPerQuality, kStart});
    });
  }

 private:
  static std::string Text(const Json& id) { return id.is_string() ? id.get<std::string>() : id.dump(); }

  static std::string AttackCard(const Team& team, bool active) {
    return to_string(std::ranges::find_if(team.cards, [&](const Card& card) {
                       return card.type->map == team.cards.front().type->map && card.type->side == "T" &&
                              card.active == active;
                     })->TypeId());
  }

  static std::string MapsInOrder() {
    std::string order;
    for (const std::string_view map : kMaps) order.append(order.empty() ? "" : ",").append(map);
    return order;
  }

  static Fields Positions(const Team& team) {
    Fields fields = {{"map", std::string(kMaps[0])}, {"map_control", "1"}};
    int place = 0;
    for (const Player& player : team.players) {
      if (!player.onTeam) continue;
      for (const std::string side : {"players_t", "players_ct"})
        fields.emplace_back(side + "[" + to_string(place) + "]", to_string(player.id));
      ++place;
    }
    return fields;
  }

  void HireAYouth() {
    for (int spin = 0; spin < 30 && !Home().academy.IsComplete(); ++spin) {
      ChangeHome([](Team& team) { team.youthTokens.counted = team.youthTokens.max; });
      Do(Mission::Type::SpinYouth);
    }
    Reply("youth/hire", {{"sell_player_id", to_string(Home().players.back().id)}});
  }

  void TakeAnOffer() {
    const std::vector<TradeOffer> offers = server.Snapshot().agendas.at(homeId).tradeOffers;
    const TradeOffer& offer = *std::ranges::find(offers, false, &TradeOffer::claimed);
    const Team team = Home();
    const Id given =
        offer.give.kind == Reward::Kind::Skin
            ? std::ranges::find(team.skins, offer.give.rarity, [](const Skin& skin) { return skin.type->rarity; })->id
            : std::ranges::find(team.cards, offer.give.rarity, [](const Card& card) {
                return card.type->rarity;
              })->TypeId();
    Reply("team/claim-trade-offer", {{"offer_id", to_string(offer.id)}, {"give_id", to_string(given)}});
  }
};

TEST_F(Missions, AllFifteenTakeTurnsAndEachIsCountedByItsOwnDeed) {
  Provide();
  std::set<int> seen;
  for (int day = 0; day < 5; ++day, server.Wind(day == 2 ? 3 * kDay : kDay)) {
    const Json missions = Data("mission/get-missions")["missions"];
    for (const Json& mission : missions) {
      const int type = mission["mission_type"];
      seen.insert(type);
      const Fields claim = {{"type", to_string(type)}};
      for (int done = 0; done < mission["progress_max"]; ++done) {
        EXPECT_EQ(Data("mission/claim-mission", claim)["reward"], nullptr) << type;
        Do(static_cast<Mission::Type>(type));
      }
      EXPECT_NE(Data("mission/claim-mission", claim)["reward"], nullptr) << type;
    }
    EXPECT_THAT(Data("mission/get-missions")["missions"], testing::IsEmpty());
  }
  EXPECT_EQ(seen.size(), 15);
  EXPECT_EQ(server.Snapshot().agendas.size(), 1) << "nobody looks at what a rival's day brings";
}

TEST_F(Missions, EachDaysFreeAgentsAreNewUntilTheyAreLookedAtAlsoWhenOneIsToBeSigned) {
  const auto areNew = [&](const char* path) { return Reply(path)["user"]["alerts"]["free_agent"] == 1; };
  for (int day = 0; day < 5; ++day, server.Wind(kDay)) {
    EXPECT_TRUE(areNew("mission/get-missions")) << day;
    EXPECT_FALSE(areNew("transfer/get-daily-free-agents")) << day;
  }
}

TEST_F(Missions, AFinishedOneStaysUntilItIsClaimedAndANewOneOfItsTypeGivesWay) {
  using enum Mission::Type;
  const auto types = [&] {
    const Json missions = Data("mission/get-missions")["missions"];
    std::vector<Mission::Type> types;
    for (const Json& mission : missions) types.push_back(mission["mission_type"]);
    return types;
  };
  Provide();
  ChangeHome([](Team& team) { team.academy.acceptedSpins = 0; });
  EXPECT_THAT(types(), ElementsAre(PlayLadder, Train, SpinYouth));
  Data("youth/respin");  // counts as a new spin does
  server.Wind(kDay);
  EXPECT_THAT(types(), ElementsAre(SpinYouth, TrainWithAStreamer, BuySkin, UpgradeCard));
  // Its turn comes again: a spin stands in for a youth who can't be ready to hire.
  server.Wind(kDay);
  EXPECT_THAT(types(), ElementsAre(SpinYouth, TakeTradeOffer, SwapCard));
  EXPECT_EQ(Data("mission/claim-mission", {{"type", "2"}})["reward"]["rewards"][0]["amount"], 2'000);
  server.Wind(kDay);
  EXPECT_THAT(types(), ElementsAre(SaveTactics, SignFreeAgent, AddTalent));
}

TEST_F(Missions, OnlyWhatCanBeDoneThatDayIsAskedFor) {
  using enum Mission::Type;
  struct Case {
    int turn, place;
    Mission::Type asked, instead;
    std::function<void(Team&)> hinder;
  };
  const auto eachCard = [](auto change) { return [=](Team& team) { std::ranges::for_each(team.cards, change); }; };
  const auto spendAll = [](Team& team) { team.cash = 0; };
  const Case cases[] = {
      {0, 2, SpinYouth, HireYouth, [](Team& team) { team.academy.acceptedSpins = Academy::kSpins; }},
      {1, 2, UpgradeCard, OrderMaps, eachCard([](Card& card) { card.level = Card::kTopLevel; })},
      {1, 2, UpgradeCard, OrderMaps, eachCard([](Card& card) { card.amount = 1; })},
      {1, 2, UpgradeCard, OrderMaps, spendAll},
      {2, 0, TakeTradeOffer, Train, [](Team& team) { team.skins.clear(), team.cards.clear(); }},
      {2, 1, SwapCard, SaveTactics,
       [](Team& team) { std::erase_if(team.cards, [](const Card& card) { return !card.active; }); }},
      {2, 2, HireYouth, SpinYouth, [](Team& team) { team.academy.acceptedSpins = 2; }},
      {3, 1, SignFreeAgent, PlayLadder, spendAll},
      {3, 2, AddTalent, Train, [](Team& team) { team.staff.xp = 0; }},
      {4, 2, TradeSkins, BuySkin, [](Team& team) { team.skins.resize(2); }},
  };
  const auto asked = [&](const Case& day) {
    server.Change([&](World& world) { world.agendas[homeId] = {.day = 0, .missionTurn = day.turn - 1}; });
    return static_cast<Mission::Type>(Data("mission/get-missions")["missions"][day.place]["mission_type"]);
  };
  for (const Case& day : cases) {
    Provide();
    ChangeHome([](Team& team) { team.academy.acceptedSpins = 3; });
    EXPECT_EQ(asked(day), day.asked) << day.turn;
    const Team before = Home();
    ChangeHome(day.hinder);
    EXPECT_EQ(asked(day), day.instead) << day.turn;
    ChangeHome([&](Team& team) { team = before; });
  }
}

}  // namespace
}  // namespace server
