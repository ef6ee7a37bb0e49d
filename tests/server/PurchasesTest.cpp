// The paths that take something from a team and give something for it.

#include <gmock/gmock.h>

#include <algorithm>

#include "tests/server/ServerTest.h"

namespace server {
namespace {

using std::to_string;
using testing::ElementsAre;
using testing::FieldsAre;

class Purchases : public ServerTest {
 protected:
  /// The reply's "error", after making sure that the team has lost and gained nothing.
  Json Refused(const std::string& path, Fields fields = {}) {
    const auto belongings = [&] {
      return Json::array(
          {Reply("team/get-skins"), Data("tactics/get-cards"), Data("player/get-players"), Data("youth/get")});
    };
    const Json before = belongings();
    const Json reply = Reply(path, std::move(fields));
    EXPECT_TRUE(belongings() == before) << path;
    return reply.value("error", reply.value("status", Json()));
  }

  void SetPurse(std::int64_t cash, int youthTokens = 0) {
    ChangeHome([&](Team& team) {
      team.cash = cash;
      team.youthTokens.Add(youthTokens - team.youthTokens.Count(kStart), kStart);
    });
  }
};

TEST_F(Purchases, ARespinKeepsTheHeldColumnsAndAcceptingAddsTheMiddleRow) {
  SetPurse(0, 1);
  const Json before = Data("youth/get");
  EXPECT_EQ(Refused("youth/respin", {{"hold", "0,x"}}), 400);
  const Json respun = Data("youth/respin", {{"hold", "2,0"}});
  EXPECT_EQ(respun["spin"][0], before["current_spin"][0]);
  EXPECT_NE(respun["spin"][1], before["current_spin"][1]);
  EXPECT_EQ(respun["spin"][2], before["current_spin"][2]);
  EXPECT_EQ(Refused("youth/respin"), "not_enough_tokens");

  Skills expected = Home().academy.youth.skills;
  for (const Json& column : respun["spin"]) expected[column[2]["s1"].get<int>() - 1] += column[2]["v1"].get<int>() / 10;
  EXPECT_EQ(Data("youth/accept-spin")["accepted_spins"], before["accepted_spins"].get<int>() + 1);
  EXPECT_EQ(Home().academy.youth.skills, expected);
  EXPECT_EQ(Refused("youth/accept-spin"), "not_available");
}

TEST_F(Purchases, TheNextSpinIsWaitedForOrBoughtButFreeInTheTutorial) {
  const Json waiting = Data("youth/accept-spin");
  const int cash = waiting["spin_reset_cost"], tokens = waiting["spin_cost"];
  SetPurse(cash - 1, tokens);
  EXPECT_EQ(Refused("youth/spin"), "not_available");
  EXPECT_EQ(Refused("youth/spin", {{"buy_reset", "1"}}), "not_enough_cash");
  SetPurse(cash, 2 * tokens);
  const Json bought = Reply("youth/spin", {{"buy_reset", "1"}});
  EXPECT_THAT(std::tie(bought["user"]["cash"], bought["data"]["tokens"], bought["data"]["next_spin_in"]),
              FieldsAre(0, tokens, 0));

  for (int left = Academy::kSpins - Data("youth/accept-spin")["accepted_spins"].get<int>(); left > 0; --left)
    for (const char* path : {"tutorial/spin-youth", "tutorial/respin-youth", "tutorial/accept-spin"})
      EXPECT_FALSE(Reply(path).contains("error")) << path;
  EXPECT_EQ(Data("tutorial/get-youth")["youth_complete"], true);
  EXPECT_EQ(Refused("tutorial/spin-youth"), "not_available");
}

TEST_F(Purchases, ATalentTakesAPointOfItsOwnMember) {
  ChangeHome([](Team& team) { team.staff = {.xp = Staff::LevelXp(2)}; });
  EXPECT_EQ(Data("staff/add-talent", {{"staff", "2"}, {"talent", "5"}})["success"], false);
  EXPECT_EQ(Refused("staff/add-talent", {{"staff", "1"}, {"talent", "6"}}), 400);
  const Json added = Data("staff/add-talent", {{"staff", "1"}, {"talent", "5"}});
  EXPECT_THAT(std::tie(added["points_available"], added["talent"]["level"]), FieldsAre(0, 1));
  EXPECT_EQ(Data("staff/get")["staff"]["1"]["talents"][4], added["talent"]);
}

TEST_F(Purchases, ACardsNextLevelCostsWhatTheCardSays) {
  ChangeHome([](Team& team) { team.cards[0].amount = team.cards[0].NextLevelCopies() + 1; });
  const Json card = Data("tactics/get-cards")["cards"][0];
  const Fields fields = {{"card_id", card["id"].dump()}};
  SetPurse(card["next_level_cost_cash"].get<int>() - 1);
  EXPECT_EQ(Refused("tactics/upgrade-card", fields), "not_enough_cash");
  SetPurse(card["next_level_cost_cash"]);
  const Json reply = Reply("tactics/upgrade-card", fields);
  EXPECT_THAT(std::tie(reply["data"]["card"]["level"], reply["data"]["card"]["amount"], reply["user"]["cash"]),
              FieldsAre(card["level"].get<int>() + 1, 1, 0));
  EXPECT_EQ(Refused("tactics/upgrade-card", fields), "not_enough_cards");
}

TEST_F(Purchases, ASetOfLikeSkinsBecomesABetterOne) {
  ChangeHome([](Team& team) {
    team.skins = {{14, &SkinTypes()[0], 10}, {15, &SkinTypes()[17], 50}};
    for (Id id = 1; id <= 13; ++id) team.skins.push_back({id, &SkinTypes()[0], 50});
  });
  const std::pair<const char*, Json> wrongSets[] = {
      {"1,1,1", 400}, {"", 400}, {"1,2,99", "not_available"}, {"1,2,14", "skins_differ"}, {"1,2,15", "skins_differ"}};
  for (const auto& [ids, error] : wrongSets) EXPECT_EQ(Refused("skin/upgrade-wear", {{"ids", ids}}), error) << ids;
  EXPECT_EQ(Refused("skin/upgrade-rarity", {{"ids", "1,2,3,4,5,6,7,8,9,15"}}), "skins_differ");

  const Json lessWorn = Data("skin/upgrade-wear", {{"ids", "11,12,13"}})["skin"];
  const Json rarer = Data("skin/upgrade-rarity", {{"ids", "1,2,3,4,5,6,7,8,9,14"}})["skin"];
  EXPECT_THAT(std::tie(lessWorn["type_id"], lessWorn["wear_quality"], rarer["rarity"]), FieldsAre(1, "mw", 2));
  std::vector<Json> left;
  for (const Skin& skin : Home().skins) left.push_back(skin.id);
  EXPECT_THAT(left, ElementsAre(15, 10, lessWorn["id"], rarer["id"]));
}

TEST_F(Purchases, TenOfTheTopRarityBringAnUnwornOne) {
  const SkinType* legendary = &*std::ranges::find(SkinTypes(), kTopRarity, &SkinType::rarity);
  for (int round = 0; round < 5; ++round) {
    std::string ids;
    ChangeHome([&](Team& team) {
      for (int copy = 1; copy <= 10; ++copy) {
        team.skins.push_back({100 * round + copy, legendary, 90});
        ids += (ids.empty() ? "" : ",") + to_string(team.skins.back().id);
      }
    });
    const Json better = Data("skin/upgrade-rarity", {{"ids", ids}})["skin"];
    EXPECT_THAT(std::tie(better["rarity"], better["wear_quality"]), FieldsAre(kTopRarity, "fn"));
  }
}

TEST_F(Purchases, ThreeAlikeThatCantBeLessWornBringTheRarityThatTheScreenPictures) {
  for (const auto& [rarity, brought] : {std::pair{1, 2}, {3, 4}, {4, 4}, {5, 5}}) {
    std::string ids;
    ChangeHome([&](Team& team) {
      const SkinType* type = &*std::ranges::find(SkinTypes(), rarity, &SkinType::rarity);
      for (const int copy : {1, 2, 3}) {
        team.skins.push_back({10 * rarity + copy, type, 5});
        ids += (ids.empty() ? "" : ",") + to_string(team.skins.back().id);
      }
    });
    EXPECT_EQ(Data("skin/upgrade-wear", {{"ids", ids}})["skin"]["rarity"], brought) << rarity;
  }
}

TEST_F(Purchases, ASkinLeavesItsWearerAndPushesOutTheOneInItsSlot) {
  const Id first = Home().players[0].id, second = Home().players[1].id;
  ChangeHome([&](Team& team) {
    team.skins = {
        {1, &SkinTypes()[0], 0, 0, first}, {2, &SkinTypes()[0], 0, 0, second}, {3, &SkinTypes()[1], 0, 0, second}};
  });
  const Json data = Data("player/set-skin", {{"player_id", to_string(second)}, {"skin_id", "1"}});
  EXPECT_THAT(std::tie(data["player"]["id"], data["prev_player"]["id"], data["skin"]["player_id"]),
              FieldsAre(second, first, second));
  EXPECT_EQ(data["prev_player"]["equipment"]["total_value"], 0);
  const std::vector<Skin> skins = Home().skins;
  EXPECT_THAT(std::tie(skins[1].playerId, skins[2].playerId), FieldsAre(0, second));
}

TEST_F(Purchases, AFreeAgentTakesThePlaceOfWhoeverIsSold) {
  SetPurse(0);
  const Json agents = Data("tutorial/get-tutorial-daily-free-agents")["players"], &agent = agents[1];
  const Player sold = Home().players[0];
  Fields fields = {{"free_agent_id", agent["id"].dump()}};
  EXPECT_EQ(Refused("transfer/buy-free-agent", fields), "too_many_players");

  fields.emplace_back("sell_player_id", to_string(sold.id));
  EXPECT_EQ(Data("transfer/buy-free-agent", fields)["success"], true);
  const Team team = Home();
  EXPECT_EQ(team.cash, sold.SellValue() - agent["free_agent"]["price"].get<int>());
  EXPECT_EQ(team.LineUp().at(0)->id, agent["id"]);
  EXPECT_LT(team.players[0].SellValue(), agent["free_agent"]["price"]) << "nobody is signed to be sold at a profit";
  EXPECT_THAT(team.tactics[6].defenders, testing::Contains(team.players[0].id));
  EXPECT_EQ(team.EquipmentValue(sold), 0);
  EXPECT_EQ(Refused("transfer/buy-free-agent", {fields[0]}), "not_available");

  const Id leaver = team.players[1].id;
  Data("transfer/buy-free-agent", {{"free_agent_id", agents[2]["id"].dump()}, {"sell_player_id", to_string(leaver)}});
  EXPECT_TRUE(Home().players[1].isStreaming) << "he was praised as a streamer";
}

TEST_F(Purchases, AStoreSkinIsSoldOnceAndOnlyForCashOnItsDay) {
  const Json offers = Data("skin/get-store")["skins"];
  const auto buying = [&](int place) { return Fields{{"id", offers[place]["id"].dump()}}; };
  const std::int64_t price = offers[3]["price"];
  ChangeHome([&](Team& team) { team.cash = price + 1; });

  EXPECT_EQ(Refused("skin/buy-skin", buying(0)), "not_enough_cash");
  EXPECT_EQ(Reply("skin/buy-skin", buying(3))["user"]["cash"], 1);
  EXPECT_EQ(Home().skins.back().id, offers[3]["id"]);
  EXPECT_EQ(Home().skins.back().wear, offers[3]["wear"]);
  EXPECT_EQ(Data("skin/get-store")["skins"][3]["can_purchase"], false);

  ChangeHome([&](Team& team) { team.cash = price; });
  EXPECT_EQ(Refused("skin/buy-skin", buying(3)), "not_available");
  time = kStart + kDay;
  EXPECT_EQ(Refused("skin/buy-skin", buying(4)), "not_available");
}

TEST_F(Purchases, TheStoreNeverOffersOneDesignTwice) {
  for (int day = 0; day < 60; ++day) {
    time = kStart + day * kDay;
    std::set<int> designs;
    for (const Json data = Data("skin/get-store"); const Json& offer : data["skins"])
      designs.insert(offer["type_id"].get<int>());
    EXPECT_EQ(designs.size(), 5) << day;
  }
}

TEST_F(Purchases, TradeOffersAskForEveryRarityOverTime) {
  std::set<int> rarities;
  for (int day = 0; day < 20; ++day) {
    time = kStart + day * kDay;
    const Json offers = Data("team/get-trade-offers")["offers"];
    for (const Json& offer : offers) rarities.insert(offer["give"][0]["rarity"].get<int>());
    EXPECT_EQ(offers[1]["receive"][0]["type"], "trade_offer");
    EXPECT_EQ(offers[2]["receive"].size(), 1);
  }
  EXPECT_THAT(rarities, testing::ElementsAre(1, 2, 3, 4, 5));
}

TEST_F(Purchases, AchievementsCountWhatTheTeamDoes) {
  const auto counts = [&] {
    std::map<std::string, int> byKey;
    for (Json data = Data("team/get-achievements", {{"team_id", std::to_string(homeId)}});
         const Json& achievement : data["achievements"])
      byKey[achievement["type"]] = achievement["current_value"];
    return byKey;
  };
  ChangeHome([](Team& team) {
    for (Card& card : team.cards) card = {.type = card.type, .amount = 2, .active = card.active};
  });
  std::map<std::string, int> expected = counts();

  const Fields match = {{"match_id", Data("ladder/create-match")["match_id"]}};
  Data("match/play", match);
  Data("match/play", match);
  Data("training/run-team-training");
  Data("tactics/upgrade-card", {{"card_id", "1"}});
  for (const char* key : {"play_match", "ladder", "team_training", "upgrade_tactics_card"})
    EXPECT_EQ(counts()[key], expected[key] + 1) << key;
  const bool hasWon = server.Snapshot().matches.at(std::stoi(match[0].second)).Winner() == homeId;
  EXPECT_EQ(counts()["powerhouse"], expected["powerhouse"] + hasWon);
}

TEST_F(Purchases, ATradeTakesOneThingOfTheRarityAskedForAndPaysKeys) {
  ChangeHome([](Team& team) {
    team.cards.clear();
    for (const CardType& type : CardTypes()) team.cards.push_back({.type = &type, .amount = 2});
  });
  const Json offers = Data("team/get-trade-offers")["offers"];
  ASSERT_EQ(offers.size(), 3);
  for (const Json& offer : offers) {
    const bool isSkin = offer["give"][0]["type"] == "skin";
    const auto owned = [&] { return Data(isSkin ? "team/get-skins" : "tactics/get-cards").front(); };
    const Json things = owned();
    const auto fits = [&](const Json& thing) { return thing["rarity"] == offer["give"][0]["rarity"]; };
    const auto giving = [&](const Json& thing) {
      return Fields{{"offer_id", offer["id"].dump()}, {"give_id", thing["id"].dump()}};
    };
    const Json given = *std::find_if(things.begin(), things.end(), fits);
    EXPECT_EQ(Refused("team/claim-trade-offer", giving(*std::find_if_not(things.begin(), things.end(), fits))),
              "wrong_rarity");

    const int keys = Home().keys;
    const Json reward = Data("team/claim-trade-offer", giving(given))["reward"];
    EXPECT_EQ(reward.value("type", "key"), offer["receive"][0].value("type", ""));
    EXPECT_EQ(Home().keys, keys + offer["receive"].back()["amount"].get<int>());
    EXPECT_THAT(owned(), testing::Not(testing::Contains(given)));
    EXPECT_EQ(Data("team/claim-trade-offer", giving(things.back()))["reward"], nullptr);
    EXPECT_EQ(Home().keys, keys + offer["receive"].back()["amount"].get<int>());
  }
  EXPECT_EQ(Data("team/get-home")["trade_offers"]["trade_offers_available"], 0);
}

TEST_F(Purchases, WhatADayGivesIsBookedOnceAndComesAgainTomorrow) {
  for (const auto& [type, goal] : {std::pair("3", 2), std::pair("4", 3)}) {
    const Fields training = {{"type", type}};
    ChangeHome([](Team& team) {
      team.keys = Team::kKeysPerCrate;
      team.players.front().isStreaming = true;
    });
    for (int done = 0; done < goal; ++done) {
      EXPECT_EQ(Data("mission/claim-mission", training)["reward"], nullptr);
      Reply("training/run-team-training");
    }
    for (const char* path :
         {"mission/claim-mission", "team/claim-key-crate", "training/claim-daily-chest", "ladder/claim-daily-crate"}) {
      const std::int64_t cash = Home().cash;
      const Json crate = Data(path, training)["reward"];
      EXPECT_EQ(Data(path, training)["reward"], nullptr) << path;
      EXPECT_EQ(Home().cash, cash + crate.at("rewards")[0]["amount"].get<int>()) << path;
    }
    EXPECT_EQ(Data("mission/get-missions")["missions"].size(), 2) << "a claimed one is no longer listed";
    server.Wind(kDay);
  }
}

TEST_F(Purchases, TheTutorialsMatchIsFreeAndTheSameEachTimeAndCompletesAMission) {
  const int tokens = Home().ladderTokens.Count(kStart);
  const Json data = Data("tutorial/get-fake-match");
  EXPECT_TRUE(Data("tutorial/get-fake-match") == data);
  EXPECT_EQ(Home().ladderTokens.Count(kStart), tokens);
  const Json& reward = data["postmatch"]["reward"][data["match"]["team1"]["id"] == homeId ? "team1" : "team2"];
  EXPECT_NE(Data("tutorial/claim-match-reward", {{"reward_id", reward["reward_id"].dump()}})["reward"], nullptr);
  EXPECT_NE(Data("tutorial/claim-mission", {{"type", "6"}})["reward"], nullptr);
}

}  // namespace
}  // namespace server
