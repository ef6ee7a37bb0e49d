#include <gmock/gmock.h>

#include <algorithm>
#include <map>
#include <sstream>

#include "tests/server/ServerTest.h"

namespace server {
namespace {

using Json = nlohmann::ordered_json;
using PathsTest = ServerTest;

Json Connect(SampleServer& server, const std::string& token) {
  return Json::parse(server.Ask("public/connect", {{"token", token}}));
}

/// Each of the blank-separated JSON pointers, written without the first slash, leads to a value.
void ExpectKeys(const Json& json, const std::string& keys) {
  std::istringstream stream(keys);
  for (std::string key; stream >> key;) {
    const Json::json_pointer pointer("/" + key);
    EXPECT_TRUE(json.contains(pointer) && !json[pointer].is_null()) << key;
  }
}

TEST_F(PathsTest, ANewDeviceIsToldSoAndAKnownTokenGetsItsTeam) {
  EXPECT_EQ(Connect(server, "stranger"), Json::parse(R"({"data": {"success": false, "skip_video": false}})"));

  const Json known = Connect(server, kToken);
  EXPECT_EQ(known["data"]["success"], true);
  EXPECT_EQ(known["data"]["user"]["id"], homeId);
  EXPECT_EQ(known["data"]["user"]["name"], Home().name);
  EXPECT_FALSE(known["data"]["user"].contains("admin"));
  EXPECT_EQ(known["user"]["cash"], Home().cash);
  ExpectKeys(known["user"], "credits tokens/youth tokens/ladder tokens/training alerts/staff");

  EXPECT_EQ(server.AddTeam(kToken), homeId);
  EXPECT_NE(server.AddTeam("stranger"), homeId);
  EXPECT_EQ(Connect(server, "stranger")["data"]["success"], true);
}

TEST_F(PathsTest, AnAdoptedTokenGetsTheHomeTeamOnEveryRun) {
  for (const char* token : {"one run", "another run"}) {
    SampleServer adopting({.adoptUnknownTokens = true});
    EXPECT_EQ(Connect(adopting, "")["data"]["success"], false);
    const Json user = Connect(adopting, token)["data"]["user"];
    EXPECT_EQ(user["id"], homeId);
    EXPECT_EQ(user["name"], Home().name);
  }
}

TEST_F(PathsTest, TheChosenLanguageComesBackAtTheNextLogin) {
  EXPECT_EQ(Data("settings/set-language", {{"language", "pt-BR"}})["success"], true);
  EXPECT_EQ(Reply("settings/set-language", {{"language", "xx"}})["error"], "unknown_language");
  const Json user = Data("public/connect")["user"];
  EXPECT_EQ(user["language"], "pt-BR");
  EXPECT_EQ(user["language_ostrel"], "Brazilian");
}

TEST_F(PathsTest, ATeamThatHasRisenIsAskedForItsRatingOnce) {
  const auto isAskedAfter = [&](const char* moment) {
    return Data("delta-dna/request-engagement", {{"decision_point", moment}})["engagement"]["parameters"] ==
           Json{{"action", "app_rating"}};
  };
  ChangeHome([](Team& team) { team.ladder = {.points = 160, .seasonHigh = 199}; });
  EXPECT_FALSE(isAskedAfter("ladderreward5claim"));
  ChangeHome([](Team& team) { team.ladder.seasonHigh = 200; });
  EXPECT_FALSE(isAskedAfter("addyouthroll"));
  EXPECT_TRUE(isAskedAfter("ladderreward5claim"));
  EXPECT_FALSE(isAskedAfter("ladderreward5claim"));
}

TEST_F(PathsTest, EveryReplyHasWhatItsScreenReads) {
  ChangeHome([](Team& team) { team.engagementAction = "app_rating"; });
  const std::pair<const char*, const char*> cases[] = {
      {"user/get-languages", "languages/0/suffix languages/0/language_ostrel languages/0/country"},
      {"delta-dna/request-engagement", "engagement/parameters/action"},
      {"settings/get-settings", "user/language team/logo team/shirt/CanvasColor languages/0/suffix"},
      {"player/get-player-overview", "players/7/id skins/0/textures/d"},
      {"team/get-skins", "skins/0/type_id skins/0/wear_quality skins/0/offset/1 skins/0/player_id"},
      {"tactics/get-cards", "cards/0/requirements/0 cards/0/next_level_cost cards/0/next_level_cost_cash"},
      {"tactics/get-tactics", "maps/6/players_ct/4 maps/6/cards/0/id maps/6/skills/t/5/1 players/0/on_team"},
      {"team/get-game-room", "team/team_id players/0/team/logo staff/level staff/xp training/next_token_in_max"},
      {"youth/get", "max_spins spin_cost player/skills/12 player/age/months current_spin/2/3/s1 current_spin/2/3/v1"},
      {"staff/get", "level_xp next_level_xp staff/3/points_available staff/3/talents/4/text_replace/5"},
      {"shop/get-shop", "tabs/0 sections/0/section sections/0/products/2/value/0/rewards/1/rarity"},
      {"skin/get-skins-collected", "skins_collected/3/progress skins_collected/0/collected/0/collected_skins/0/id"},
      {"skin/get-store", "skins/4/price skins/4/expires_in skins/4/can_purchase"},
      {"transfer/get-daily-free-agents", "players/3/free_agent/price players/3/appearance players/3/equipment/skins"},
  };
  for (const auto& [path, keys] : cases) {
    SCOPED_TRACE(path);
    ExpectKeys(Data(path, {{"team_id", std::to_string(homeId)}}), keys);
  }
}

TEST_F(PathsTest, PlayersHaveEveryFieldAndTheirLoadoutsAddUp) {
  const Json skins = Data("team/get-skins")["skins"];
  const Json players = Data("player/get-players")["players"];
  int worn = 0;
  for (const Json& player : players) {
    ExpectKeys(player,
               "id firstname lastname nickname country price sell_value age/years on_team signed status is_streaming "
               "tagline/type stats/rating weapon_reference/16/type equipment/top_percent team/shirt/DetailIndex "
               "skills/12 skill_attributes/enthusiasm roles/str training/role_up/rif streaming/views");
    ExpectKeys(Json::parse(player["appearance"].get<std::string>()),
               "blendShapeSettings/headBlendShapeWeights/11 blendShapeSettings/bodyBlendShapeWeights/0 "
               "accessoryIds/eyePiercingId decalIds/eyeId bodyTextureIds/tShritId heightModifier");
    ExpectKeys(Json::parse(player["team"]["logo"].get<std::string>()), "TextData/TeamName GradientData/RampName");
    EXPECT_THAT(player["age"]["years"].get<int>(), testing::AllOf(testing::Ge(18), testing::Le(29)));

    int value = 0;
    for (const Json& skin : skins) {
      if (skin["player_id"] != player["id"]) continue;
      ++worn;
      value += skin["value"].get<int>();
      EXPECT_EQ(std::ranges::count(player["equipment"]["skins"], skin), 1);
      const auto holdsIt = [&](const Json& slot) { return slot.value("skin", Json()) == skin; };
      EXPECT_EQ(std::ranges::count_if(player["weapon_reference"], holdsIt), skin["category"] == "glo" ? 0 : 1);
    }
    EXPECT_EQ(player["equipment"]["total_value"], value);
  }
  EXPECT_GT(worn, 5);
}

TEST_F(PathsTest, FindsOtherTeamsAndTheirPlayers) {
  const Team other = server.Snapshot().teams[30];
  std::string shouted = other.name.substr(1);
  for (char& letter : shouted) letter = static_cast<char>(std::toupper(letter));
  for (const std::string& query : {shouted, std::to_string(other.id)}) {
    const Json teams = Data("team/search", {{"q", query}})["teams"];
    ASSERT_EQ(teams.size(), 1) << query;
    EXPECT_EQ(teams[0]["id"], other.id);
  }
  EXPECT_EQ(Data("team/search", {{"q", "#"}})["teams"], Json::array());
  EXPECT_EQ(Data("team/search", {{"q", ""}})["teams"].size(), 20) << "somebody to begin with";

  const Json room = Data("team/get-game-room", {{"team_id", std::to_string(other.id)}});
  EXPECT_EQ(Data("player/get-player", {{"player_id", std::to_string(other.players[1].id)}})["player"]["team"],
            room["players"][1]["team"]);
  EXPECT_EQ(Data("player/get-player", {{"player_id", "7"}})["player"], nullptr);
  EXPECT_EQ(Reply("team/get-game-room", {{"team_id", "7"}})["status"], 404);
}

TEST_F(PathsTest, AChestIsBookedAsItIsShown) {
  const Team before = Home();
  const Json reply = Reply("test/give-chest", {{"rarity", "5"}});
  const Json& crate = reply["data"]["reward"];
  EXPECT_EQ(crate["is_crate"], true);
  EXPECT_EQ(crate["rarity"], 5);

  std::map<std::string, Json> rewards;
  for (const Json& reward : crate["rewards"]) rewards[reward["type"]] = reward;
  EXPECT_EQ(reply["user"]["cash"], before.cash + rewards["cash"]["amount"].get<int>());
  EXPECT_EQ(reply["user"]["credits"], before.credits + rewards["credits"]["amount"].get<int>());
  EXPECT_EQ(Data("team/get-skins")["skins"].back(), rewards["skin"]["skins"][0]);
  const Json cards = Data("tactics/get-cards")["cards"];
  EXPECT_EQ(std::ranges::count(cards, rewards["tacticscard"]["card"]), 1);
  EXPECT_EQ(Reply("test/give-chest", {{"rarity", "6"}})["status"], 400);
}

TEST_F(PathsTest, ATrainingCostsATokenAndRaisesWhatItReports) {
  ChangeHome([](Team& team) {
    team.trainingTokens = {.max = 6, .period = kHour, .counted = 1, .countedAt = kStart};
    team.staff.xp = Staff::LevelXp(7) - 1;
  });
  const Team before = Home();
  const Json reply = Reply("training/run-team-training");
  const Json& results = reply["data"]["results"];
  ASSERT_EQ(results.size(), before.players.size());

  std::int64_t cash = before.cash;
  for (std::size_t i = 0; i < results.size(); ++i) {
    const Player& was = before.players[i];
    EXPECT_EQ(results[i]["skills"].size(), was.isStreaming ? 0 : 2);
    for (const Json& raised : results[i]["skills"]) {
      const int skill = raised["skill"];
      EXPECT_NEAR(results[i]["player"]["skills"][std::to_string(skill)].get<double>(),
                  was.skills[skill - 1] + raised["score"].get<double>(), 0.001);
    }
    if (was.isStreaming) cash += results[i]["reward"]["rewards"][0]["amount"].get<int>();
  }
  EXPECT_GT(cash, before.cash);
  EXPECT_EQ(reply["user"]["cash"], cash);
  EXPECT_EQ(reply["data"]["staff_level"]["level"], 7);
  EXPECT_EQ(reply["data"]["token_info"]["tokens"], 0);

  EXPECT_EQ(Reply("training/run-team-training")["error"], "not_enough_tokens");
  server.Wind(kHour);
  EXPECT_FALSE(Reply("training/run-team-training").contains("error"));
}

TEST_F(PathsTest, DailyOffersLastUntilTheirCountdownEnds) {
  const std::pair<const char*, const char*> cases[] = {
      {"skin/get-store", "/skins/0/expires_in"},
      {"transfer/get-daily-free-agents", "/players/0/free_agent/expires_in"}};
  for (const auto& [path, countdown] : cases) {
    const auto firstId = [&] { return Data(path).front()[0]["id"].get<Id>(); };
    const Id offered = firstId();
    server.Wind(Data(path)[Json::json_pointer(countdown)].get<double>() - 1);
    EXPECT_EQ(firstId(), offered) << path;
    server.Wind(1);
    EXPECT_NE(firstId(), offered) << path;
  }
}

TEST_F(PathsTest, ACollectionCountsEachDesignOnceInEachWear) {
  ChangeHome([](Team& team) {
    const SkinType* legendary = &SkinTypes()[16];
    team.skins = {{1, legendary, 5}, {2, legendary, 6}, {3, legendary + 1, 7}, {4, legendary, 90}, {5, legendary, 91}};
  });
  const Json collections = Data("skin/get-skins-collected")["skins_collected"];
  EXPECT_EQ(collections[0]["progress"], 3.3);  // 3 of 18 × 5
  const Json& groups = collections[0]["collected"];
  ASSERT_EQ(groups.size(), 2);
  EXPECT_TRUE(groups[0]["wear_quality"] == "bs" && groups[0]["is_completed"] == false);
  EXPECT_TRUE(groups[1]["wear_quality"] == "fn" && groups[1]["is_completed"] == true);
  EXPECT_EQ(collections[1]["progress"], 0);
}

TEST_F(PathsTest, TheWaitForAYouthCanBeBoughtOff) {
  ChangeHome([](Team& team) { team.academy.youthReadyAt = kStart + 500; });
  const Json waiting = Data("youth/get");
  EXPECT_EQ(waiting["next_youth_ready_in"], 500);
  EXPECT_EQ(waiting["player"], nullptr);

  ChangeHome([&](Team& team) { team.cash = waiting["start_reset_cost"].get<int>() - 1; });
  EXPECT_EQ(Reply("youth/get", {{"buy_reset", "1"}})["error"], "not_enough_cash");
  ChangeHome([](Team& team) { ++team.cash; });
  const Json bought = Reply("youth/get", {{"buy_reset", "1"}});
  EXPECT_EQ(bought["data"]["player"]["id"], Home().academy.youth.id);
  EXPECT_EQ(bought["user"]["cash"], 0);
}

}  // namespace
}  // namespace server
