// Founding a team, and its way through the tutorial.

#include <gmock/gmock.h>

#include <map>
#include <set>

#include "server/world/competitions/Circuit.h"
#include "tests/server/ServerTest.h"

namespace server {
namespace {

using testing::IsEmpty;

class NewTeamTest : public ServerTest {
 protected:
  Json Ask(const std::string& path, Fields fields = {}) {
    fields.emplace_back("token", token);
    return Json::parse(server.Ask(path, std::move(fields)));
  }
  Json Create(const std::string& name, Fields more = {}) {
    more.insert(more.end(), {{"team_name", name}, {"country", "is"}, {"language", "de-DE"}, {"logo", Home().logo}});
    return Ask("public/create-user", more);
  }
  Team Own() const { return *server.Snapshot().TeamOfToken(token); }
  auto MarkedAgents() {
    const Json offered = Ask("tutorial/get-tutorial-daily-free-agents")["data"]["players"];
    return std::ranges::count_if(offered, [](const Json& agent) { return agent.contains("tutorial_modified"); });
  }
  std::string Status() { return Ask("public/connect")["data"]["tutorial"]["name"]; }

  /// Sends it twice, as a game that was closed before the reply came. Both must be answered alike, balances included.
  Json Deed(const std::string& path, const Fields& fields = {}) {
    const Json first = Ask(path, fields), second = Ask(path, fields);
    EXPECT_FALSE(first.contains("error")) << path;
    EXPECT_EQ(first, second) << path;
    return first["data"];
  }

  std::string token = "new-token";
};

TEST_F(NewTeamTest, ProposalsAreFreeAndNeverTheSameAndKeepTheCountry) {
  std::set<std::string> names;
  for (const Team& team : server.Snapshot().teams) names.insert(team.name);
  for (int asked = 0; asked < 200; ++asked) {
    const Json proposal = Ask("public/get-random-team-info", {{"country", "is"}})["data"];
    const std::string name = proposal["name"];
    EXPECT_TRUE(names.insert(name).second && name.size() <= 20) << name;
    EXPECT_EQ(proposal["country"], "is");
  }
  server.Change([](World& world) { world.country = "dk"; });
  EXPECT_EQ(Ask("public/get-random-team-info")["data"]["country"], "dk");
}

TEST_F(NewTeamTest, RefusesWhatCannotBeATeam) {
  std::string shouted = Home().name;
  std::ranges::transform(shouted, shouted.begin(), ::toupper);
  for (const auto& [name, error] : Fields{{"ab", "name_too_short"},
                                          {"  яя  ", "name_too_short"},
                                          {"    ", "name_too_short"},
                                          {std::string(21, 'a'), "name_too_long"},
                                          {" " + shouted, "name_taken"},
                                          {"bad\xFF\xFE", "unreadable_name"},
                                          {"two\nlines", "unreadable_name"}})
    EXPECT_EQ(Create(name)["error"], error) << name;
  for (const char* logo : {"", "{", "[]", R"({"TextData": 1})"})
    EXPECT_EQ(Ask("public/create-user", {{"team_name", "Fine"}, {"logo", logo}})["error"], "unreadable_logo") << logo;
  EXPECT_EQ(server.Snapshot().teams.size(), 80);

  EXPECT_EQ(Create("Двадцать букв в ряду", {{"shirt", "nonsense"}})["data"]["user"]["id"], Own().id);
  EXPECT_TRUE(Json::parse(Own().shirt).contains("CanvasColor")) << "one is made up";
}

TEST_F(NewTeamTest, AnotherStarTakesTheFirstOnesPlaceUntilTheTutorialGoesOn) {
  Create("Newcomers");
  const Json candidates = Ask("tutorial/get-star-players")["data"]["players"];
  Deed("tutorial/select-star-player", {{"player", "1"}});
  EXPECT_EQ(Status(), "pick_player");
  const Team first = Own();

  Deed("tutorial/select-star-player", {{"player", "3"}});
  Ask("tutorial/get-fake-match");
  Deed("tutorial/select-star-player", {{"player", "2"}});

  const Team last = Own();
  ASSERT_EQ(last.players.size(), 5);
  for (int place = 0; place < 4; ++place) EXPECT_EQ(last.players[place].id, first.players[place].id);
  EXPECT_EQ(last.players[4].id, candidates[2]["id"]);
}

TEST_F(NewTeamTest, AStarSharesNoNameWithATeamMateAnotherStarOrTheFirstYouth) {
  const auto expectAllNew = [](const Team& team, const std::vector<Player>& others) {
    for (std::string Player::* const name : {&Player::firstName, &Player::lastName}) {
      std::multiset<std::string> names;
      for (const Player& player : team.players) names.insert(player.*name);
      for (const Player& player : others) names.insert(player.*name);
      EXPECT_EQ(std::set(names.begin(), names.end()).size(), names.size()) << testing::PrintToString(names);
    }
  };
  for (int founded = 0; founded < 20; ++founded) {
    token = std::to_string(founded);
    Create("Newcomers " + token);
    Ask("tutorial/get-star-players");
    expectAllNew(Own(), Own().starCandidates);
    Deed("tutorial/select-star-player", {{"player", "2"}});
    expectAllNew(Own(), {Own().academy.youth});
  }
}

TEST_F(NewTeamTest, ADeviceFoundsOneTeamWithoutAPast) {
  const Json user = Create("Newcomers", {{"shirt", Home().shirt}})["data"]["user"];
  EXPECT_EQ(Create("Newcomers")["data"]["user"], user);
  EXPECT_EQ(Ask("public/get-random-team-info")["data"]["user"], user);
  EXPECT_EQ(server.Snapshot().teams.size(), 81);
  EXPECT_TRUE(Own().shirt == Home().shirt && Own().country == "is" && Own().language == "de-DE");
  EXPECT_EQ(Own().LineUp().size(), 5);

  const Json home = Ask("team/get-home")["data"];
  EXPECT_THAT(home["matches"], IsEmpty());
  EXPECT_THAT(home["tournament_prizes"], IsEmpty());
  EXPECT_EQ(home["major_status"]["status"], "not_qualified");
  Data("team/get-home");
  for (const Tournament& tournament : server.Snapshot().tournaments) EXPECT_FALSE(tournament.StageOf(Own().id));

  for (const char* path : {"player/get-players", "player/get-player-overview", "team/get-skins", "tactics/get-cards",
                           "tactics/get-tactics", "staff/get", "youth/get", "ladder/get-ladder", "ladder/get-rank",
                           "major/get-status", "shop/get-shop", "skin/get-store", "team/get-trade-offers",
                           "training/run-team-training", "ladder/create-match"})
    EXPECT_TRUE(Ask(path)["data"].is_object()) << path << ": " << Ask(path);
}

TEST_F(NewTeamTest, TheStatusFollowsTheDeedsAndNoneIsBookedTwice) {
  Create("Newcomers");
  EXPECT_EQ(Status(), "create");
  const Json match = Deed("tutorial/get-fake-match");
  EXPECT_EQ(Status(), "ladder");
  const Id rewardId = server.Snapshot().matches.rbegin()->second.RewardId(0);
  EXPECT_FALSE(Deed("tutorial/claim-match-reward", {{"reward_id", std::to_string(rewardId)}})["reward"].is_null());
  EXPECT_EQ(Status(), "ladder_reward");

  server.Wind(2 * kDay);
  EXPECT_FALSE(Deed("tutorial/claim-mission", {{"type", "6"}})["reward"].is_null()) << "it outlasts midnight";
  EXPECT_EQ(Status(), "ladder_mission");
  EXPECT_EQ(Deed("tutorial/get-youth")["spin_ready"], true);
  EXPECT_EQ(Status(), "youth_create");
  const Json spin = Deed("tutorial/spin-youth"), respin = Deed("tutorial/respin-youth");
  EXPECT_TRUE(spin["respin_ready"] == true && respin["respin_ready"] == true);
  EXPECT_EQ(spin["spin"][0], respin["spin"][0]);
  const auto gain = [](const Json& reply, int column) { return reply["spin"][column][2]["v1"].get<int>(); };
  for (const int column : {1, 2}) {
    EXPECT_GT(gain(spin, 0), gain(spin, column)) << "it is told to hold the first";
    EXPECT_GT(gain(respin, column), gain(spin, column));
  }
  Deed("tutorial/get-fake-match");
  EXPECT_EQ(Status(), "youth_respin");

  Deed("aux/create-entrance");
  EXPECT_EQ(Status(), "youth_respin");
  EXPECT_EQ(Deed("tutorial/accept-spin")["accepted_spins"], 1);
  EXPECT_EQ(Status(), "finished");
}

TEST_F(NewTeamTest, GetsOneEntranceTournamentAndWaitsForTheNextMajor) {
  Create("Night Owls");
  EXPECT_FALSE(Ask("team/get-home")["data"].contains("aux_status"));
  for (int time = 0; time < 2; ++time) Ask("aux/create-entrance");
  const Json home = Ask("team/get-home")["data"];
  EXPECT_EQ(home["aux_status"]["type"], "vuverozivar");
  EXPECT_EQ(home["aux_status"]["entrance"], true);
  EXPECT_EQ(home["major_status"]["status"], "not_qualified");
  EXPECT_TRUE(home["tournament_prizes"].empty());
  ASSERT_EQ(home["matches"].size(), 1);
  EXPECT_EQ(home["matches"][0]["is_entrance"], true);
  server.Wind(home["matches"][0]["start_in"]);
  EXPECT_EQ(Ask("team/get-home")["data"]["matches"][0]["status"], "played") << "home lists no live cup match";

  server.Wind(home["major_status"]["next_major_start_in"]);
  const Json later = Ask("team/get-home")["data"];
  EXPECT_EQ(later["major_status"]["current_stage"], "open_qual");
  EXPECT_EQ(later["major_status"]["status"], "active");
  EXPECT_FALSE(later.contains("aux_status")) << "home tells of the major";
  EXPECT_EQ(later["tournament_prizes"][0]["tournament_reference"]["tournament"], "vuverozivar");
}

TEST_F(NewTeamTest, HasAnEvenChanceInItsFirstCup) {
  constexpr int kWorlds = 20;
  double chances = 0;
  for (int seed = 1; seed <= kWorlds; ++seed) {
    World world = MakeWorld(seed, kStart);
    Dice dice(seed);
    Team& team = world.teams.emplace_back(MakeNewTeam(world, dice, "Newcomers", "dk", kStart));
    for (double& skill : team.players.front().skills) skill += 15;  // its star
    FoundEntrance(world, team, kStart);
    const std::vector<Id>& entrants = world.tournaments.back().entrants;
    for (const Id rival : entrants)
      if (rival != team.id)
        chances += WinChance(team, *world.FindTeam(rival), kMaps[0]) / (std::ssize(entrants) - 1.0) / kWorlds;
  }
  EXPECT_NEAR(chances, 50, 8);
}

TEST_F(NewTeamTest, LettersTellOfAnAchievementAndOfASponsorsLastDay) {
  constexpr int kWelcome = 1, kAchievement = 8, kSponsorPaid = 17;
  Create("Newcomers");
  const auto letters = [&] {
    std::vector<int> kinds;
    for (const Json data = Ask("message/get-messages", {{"offset", "0"}, {"limit", "9"}})["data"];
         const Json& letter : data["messages"])
      kinds.push_back(letter["message_type"]);
    return kinds;
  };
  Ask("team/get-home");  // the inbox is opened only later
  server.Change([](World& world) { world.deeds[world.teams.back().id][Deed::PlayLadderMatch] = 3; });
  const Json sponsor = Ask("team/get-sponsor")["data"]["sponsors"]["sponsor_id"];
  Ask("club/sign-sponsor",
      {{"sponsor_id", sponsor.dump()}, {"sponsor_type", "0"}, {"minigame_result", "0"}, {"skip", "0"}});
  for (int time = 0; time < 2; ++time) EXPECT_THAT(letters(), testing::ElementsAre(kAchievement, kWelcome));
  server.Wind(3 * kDay);
  EXPECT_EQ(letters().front(), kSponsorPaid);
}

TEST_F(NewTeamTest, TheFirstMatchIsLostAtFirstAndWonBySixteenRounds) {
  for (const char* name : {"First", "Second", "Third"}) {
    token = name;
    Create(name);
    Ask("tutorial/select-star-player", {{"player", "1"}});
    Ask("tutorial/get-fake-match");
    const World world = server.Snapshot();
    const Match& match = world.matches.at(world.ladderRecords.at(Own().id).tutorialMatch);
    const MapLog map = match.Replay().maps.at(0);
    const auto highlights = [&](int round) {
      return std::ranges::count(map.rounds[round].actions, "HIGHLIGHT", &Action::type);
    };
    EXPECT_TRUE(match.teams[0] == Own().id && match.Winner() == Own().id && match.bestOf == 1);
    EXPECT_EQ(map.score[0], 16);
    EXPECT_TRUE(map.rounds[0].winner == 1 && highlights(0) == 0 && highlights(1) == 1);
    const Id star = std::ranges::find(map.rounds[1].actions, "HIGHLIGHT", &Action::type)->highlight->star;
    EXPECT_EQ(std::ranges::count(Own().players, star, &Player::id), 1) << "the coach says that it is one of ours";
    EXPECT_EQ(Own().ladderTokens.Count(kStart), Own().ladderTokens.max);
  }
}

TEST_F(NewTeamTest, ALogoOrShirtChangesAloneAndOnlyWhenAllIsReadable) {
  const Team before = Home(), other = server.Snapshot().teams[1];
  EXPECT_EQ(Reply("settings/set-logo-shirt", {{"logo", other.logo}, {"shirt", "{}"}})["error"], "unreadable_shirt");
  EXPECT_EQ(Home().logo, before.logo);
  for (const auto& [field, value] : {std::pair<const char*, Json>{"CanvasColor", 900},
                                     {"ShapeColor", -1},
                                     {"DetailColor", 7.5},
                                     {"DetailIndex", true},
                                     {"LogoScale", "big"},
                                     {"random", 1}}) {
    Json shirt = Json::parse(other.shirt);
    shirt[field] = value;
    EXPECT_EQ(Reply("settings/set-logo-shirt", {{"shirt", shirt.dump()}})["error"], "unreadable_shirt") << field;
  }
  Data("settings/set-logo-shirt", {{"shirt", other.shirt}});
  EXPECT_EQ(Home().shirt, other.shirt);
  Data("settings/set-logo-shirt", {{"shirt", before.shirt}});
  Data("settings/set-logo-shirt", {{"logo", other.logo}});
  EXPECT_TRUE(Home().logo == other.logo && Home().shirt == before.shirt);
}

TEST_F(NewTeamTest, TheFreeAgentWhomTheTutorialPraisesIsTheBestOfTheDay) {
  const auto worth = [](const Player& player) {
    using enum Role;
    return std::ranges::max({RoleValue(player.skills, Rifler), RoleValue(player.skills, Sniper),
                             RoleValue(player.skills, Support), RoleValue(player.skills, Leader)});
  };
  for (std::uint32_t seed = 1; seed <= 20; ++seed) {
    server.Change([&](World& world) { (world = MakeWorld(seed, kStart)).Adopt(kToken); });
    Create("Newcomers");
    const Json first = Ask("tutorial/get-tutorial-daily-free-agents")["data"]["players"];
    const Json again = Ask("tutorial/get-tutorial-daily-free-agents")["data"]["players"];
    const std::vector<DailyOffers<Player>::Offer> offers = Own().freeAgents.offers;
    for (int place = 0; place < 4; ++place) {
      EXPECT_LE(worth(offers[place].thing), worth(offers[1].thing)) << seed;
      EXPECT_EQ(offers[place].price == 500, place == 1 || place == 2) << seed;
      EXPECT_EQ(first[place]["id"], again[place]["id"]) << seed;
    }
  }
}

TEST_F(NewTeamTest, TheTutorialsFreeAgentsAreCheapOnOneDayThatSuitsAndNoPriceChangesBeforeMidnight) {
  Create("Newcomers");
  const Time midnight = kStart + UntilMidnight(kStart);
  const struct {
    const char* when;
    Time time;
    bool canPayForAnother;
    int cash, marked;
  } cases[] = {{"too poor at first", kStart, false, 499, 0},
               {"the prices were seen", midnight - 1, false, 500, 0},
               {"may choose freely", midnight, true, 0, 0},
               {"has spent it", midnight + 1, false, 500, 0},
               {"a day that suits", midnight + kDay, false, 500, 2},
               {"can't pay them any more", midnight + kDay, false, 499, 0},
               {"still the same day", midnight + 2 * kDay - 1, false, 500, 2},
               {"they don't come again", midnight + 2 * kDay, false, 500, 0}};
  std::map<Time, std::vector<std::int64_t>> prices;  // by day
  for (const auto& each : cases) {
    SCOPED_TRACE(each.when);
    time = each.time;
    server.Change([&](World& world) {
      Team& team = world.teams.back();
      const auto& offers = FreeAgentsOf(world, team, each.time);
      team.cash = each.canPayForAnother ? std::ranges::min(offers, {}, &FreeAgentOffer::price).price : each.cash;
    });
    EXPECT_EQ(MarkedAgents(), each.marked);
    std::vector<std::int64_t> seen;
    for (const FreeAgentOffer& offer : Own().freeAgents.offers) seen.push_back(offer.price);
    EXPECT_EQ(prices.try_emplace(each.time / kDay, seen).first->second, seen);
  }
}

}  // namespace
}  // namespace server
