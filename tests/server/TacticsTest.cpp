/*
 * Checks that tactics, cards and map order are stored correctly and that they matter in matches.
 * The first group of tests sends changes through the server, reads them back, and follows them
 * into vetoes, previews and played matches. The second group needs no server: it builds teams that
 * differ in one choice, simulates many maps with fixed seeds, and compares the share won with the
 * chance that is foretold. Fixed seeds make those shares the same on each run, so the limits can
 * be tight without failing at random.
 */
#include <gmock/gmock.h>

#include <cstdlib>

#include "server/match/Simulation.h"
#include "tests/server/ServerTest.h"

namespace server {
namespace {

// The players of the second map, which the tests save as mirage, serve as a valid five, and the
// same five in reverse as a valid change.
class Tactics : public ServerTest {
 protected:
  // Attackers go under `players_t` and defenders under `players_ct`, both numbered from 0.
  static Fields Form(std::string map, std::array<Id, 5> attackers, std::array<Id, 5> defenders, int control) {
    Fields form = {{"map", std::move(map)}, {"map_control", std::to_string(control)}};
    for (int place = 0; place < 5; ++place) {
      form.emplace_back("players_t[" + std::to_string(place) + "]", std::to_string(attackers[place]));
      form.emplace_back("players_ct[" + std::to_string(place) + "]", std::to_string(defenders[place]));
    }
    return form;
  }

  // `skip` passes over that many matching cards; it is tested last in the condition, so cards of
  // another map, side or state do not use it up. The result is the id of the card's type, which is
  // what the calls take. A missing card throws rather than returning an id that a test of refusals
  // would take for a success.
  std::string CardId(std::string_view map, std::string_view side, bool active, int skip = 0) const {
    for (const Card& card : Home().cards)
      if (card.type->map == map && card.type->side == side && card.active == active && skip-- == 0)
        return std::to_string(card.TypeId());
    throw std::logic_error("The team has no such card");
  }

  // `comes` is the resting card and `goes` the active one whose place it takes.
  static Fields Swap(std::string comes, std::string goes) { return {{"card_id", comes}, {"deactivate_id", goes}}; }
  Json Standing() { return {Data("tactics/get-tactics")["maps"], Data("tactics/get-map-priority")}; }
  Json Info(const Json& id) { return Data("match/get-info", {{"match_id", id}}); }
  void Order(std::string order) { EXPECT_TRUE(Data("tactics/set-map-priority", {{"priority", order}})["success"]); }

  const std::array<Id, 5> five = Home().tactics[1].attackers;
  const std::array<Id, 5> turned = {five[4], five[3], five[2], five[1], five[0]};
};

TEST_F(Tactics, EachChangeIsBookedOnceHoweverOftenItIsSent) {
  // The cards are looked up while this table is built, before any change is sent.
  const std::pair<const char*, Fields> changes[] = {
      {"tactics/save-tactics", Form("mirage", turned, five, 3)},
      {"tactics/set-card-active", Swap(CardId("mirage", "T", false), CardId("mirage", "T", true))},
      {"tactics/set-map-priority", {{"priority", "cache,train,mirage,dust2,inferno,overpass,nuke"}}}};
  for (const auto& [path, fields] : changes) {
    const Json before = Standing();
    EXPECT_TRUE(Data(path, fields)["success"]) << path;
    const Json after = Standing();
    // Without a visible change the comparison after the second call would prove nothing.
    EXPECT_NE(after, before) << path;
    EXPECT_TRUE(Data(path, fields)["success"]) << path;
    EXPECT_EQ(Standing(), after) << path;
  }
  // The fields are matched in the order of their declaration: unlocked, attackers, defenders, map
  // control.
  EXPECT_THAT(Home().tactics[1], testing::FieldsAre(true, turned, five, 3));
  EXPECT_EQ(Home().mapOrder[1], "train");
}

TEST_F(Tactics, AllElseIsRefused) {
  // Locked here so that the form for nuke, otherwise valid, has just this against it.
  ChangeHome([](Team& team) { team.tactics[MapIndex("nuke")].unlocked = false; });
  auto twice = five, benched = five;
  twice[0] = twice[1];
  benched[0] = Home().players.back().id;
  const std::string resting = CardId("mirage", "T", false);
  // Each case breaks one rule: five different players of the line-up, a control from 1 to 3, a
  // known and unlocked map, a resting card for an active one of the same map and side, and an
  // order that names all seven maps once with nothing after them.
  const std::pair<const char*, Fields> cases[] = {
      {"save-tactics", Form("mirage", twice, five, 2)},
      {"save-tactics", Form("mirage", turned, benched, 2)},
      {"save-tactics", Form("mirage", turned, five, 0)},
      {"save-tactics", Form("mirage", turned, five, 4)},
      {"save-tactics", Form("moon", turned, five, 2)},
      {"save-tactics", Form("nuke", turned, five, 2)},
      {"set-card-active", Swap(resting, resting)},
      {"set-card-active", Swap(resting, CardId("train", "T", true))},
      {"set-card-active", Swap(resting, CardId("mirage", "CT", true))},
      {"set-card-active", Swap(CardId("mirage", "T", true, 1), CardId("mirage", "T", true))},
      {"set-card-active", Swap("999", CardId("mirage", "T", true))},
      {"set-map-priority", {{"priority", ""}}},
      {"set-map-priority", {{"priority", "cache,train,mirage,dust2,inferno,overpass"}}},
      {"set-map-priority", {{"priority", "cache,train,mirage,dust2,inferno,overpass,cache"}}},
      {"set-map-priority", {{"priority", "cache,train,mirage,dust2,inferno,overpass,nuke,"}}}};
  const Json before = Standing();
  for (const auto& [path, fields] : cases)
    EXPECT_TRUE(Reply(std::string("tactics/") + path, fields)["error"].is_string()) << testing::PrintToString(fields);
  EXPECT_EQ(Standing(), before);
}

TEST_F(Tactics, InAVetoATeamBansItsLastMapAndPicksItsFirst) {
  const Json id = Data("ladder/create-match")["match_id"];
  // Replies give the match id as text, while the world keys its matches by number.
  const Id matchId = std::stoi(id.get<std::string>());
  server.Change([&](World& world) {
    Match& match = world.matches.at(matchId);
    match.bestOf = 3;
    world.FindTeam(match.teams[0])->mapOrder = {"cache", "train", "mirage", "dust2", "inferno", "overpass", "nuke"};
    world.FindTeam(match.teams[1])->mapOrder = {"cache", "overpass", "inferno", "dust2", "mirage", "train", "nuke"};
  });
  std::string told;
  const Json vetoes = Info(id)["prematch"]["veto"];
  for (const Json& veto : vetoes) told += veto["type"].get<std::string>() + ":" + veto["name"].get<std::string>() + " ";
  // The first team bans nuke, its last. The second has nuke last too, so it bans train, the next
  // from the end. They pick cache and, with cache gone, overpass. Of what is left the first team
  // bans inferno and the second mirage, so dust2 remains and is told as a pick.
  EXPECT_EQ(told, "b:nuke b:train p:cache p:overpass b:inferno b:mirage p:dust2 ");
}

TEST_F(Tactics, TheNextMatchBringsTheSwappedCardAndIsNotOnTheLastMap) {
  const std::string comes = CardId("mirage", "T", false), goes = CardId("mirage", "T", true);
  Data("tactics/set-card-active", Swap(comes, goes));
  Order("cache,train,mirage,dust2,inferno,overpass,nuke");
  // Enough tokens for the five matches below, which are all created at one moment.
  ChangeHome([](Team& team) { team.ladderTokens.Add(10, kStart); });
  for (int round = 0; round < 5; ++round) {
    const Json id = Data("ladder/create-match")["match_id"];
    const Json preview = Info(id)["prematch"];
    EXPECT_NE(preview["maps"][0], "nuke");
    // The home team may stand on either side of a match.
    const Json& own = preview[preview["team1"]["id"] == homeId ? "team1" : "team2"];
    std::vector<std::string> active;
    // Dumped numbers have the same form as the ids from CardId, so the two can be compared.
    for (const Json& card : own["cards"])
      if (card["active"]) active.push_back(card["id"].dump());
    EXPECT_THAT(active, testing::AllOf(testing::Contains(comes), testing::Not(testing::Contains(goes))));
    Data("match/play", {{"match_id", id}});
  }
}

TEST_F(Tactics, AMatchWhoseTimeHasComeIsPlayedAsTheTeamWasThen) {
  // A match of the major has a fixed start, unlike a ladder match, which waits to be played.
  const Json next = Data("major/get-status")["team"]["matches"].back();
  const Json preview = Info(next["id"])["prematch"];
  const std::string map = preview["maps"][0];
  server.Wind(next["start_in"].get<double>());
  std::string order;
  for (const std::string_view other : kMaps)
    if (other != map) order += std::string(other) + ",";
  // With the previewed map now last, a veto held anew would have the home team ban it. The same
  // veto and chance therefore show that the match kept the tactics of its hour.
  Order(order + map);
  const Json played = Data("match/play", {{"match_id", next["id"]}})["match"];
  EXPECT_EQ(played["veto"], preview["veto"]);
  EXPECT_EQ(played["win_chance"], preview["win_chance"]);

  // Dropping the last character removes the comma that the loop left at the end.
  Order(map + "," + order.substr(0, order.size() - 1));
  Data("tactics/save-tactics", Form(map, turned, turned, 1));
  ChangeHome([](Team& team) {
    for (Card& card : team.cards) card.level = Card::kTopLevel;
  });
  // Played again after order, placement and card levels have changed, the match must still tell
  // its first result.
  const Json later = Data("match/play", {{"match_id", next["id"]}})["match"];
  for (const char* key : {"veto", "maps", "win_chance"}) EXPECT_TRUE(later[key] == played[key]) << key;
}

TEST_F(Tactics, TheFormIsTheLastFiveResultsNewestFirst) {
  const Json id = Data("ladder/create-match")["match_id"];
  const std::string map = Info(id)["prematch"]["maps"][0];
  Data("tactics/get-map-priority");
  server.Change([&](World& world) {
    MapForm& form = world.mapForms[homeId] = {};
    // Noted out of order on purpose. By age they are won, won, lost, lost, lost, lost, and the
    // sixth no longer fits into five.
    for (const int ago : {3, 1, 6, 2, 5, 4}) form.Note(map, kStart - ago, ago <= 2);
  });
  EXPECT_EQ(Data("tactics/get-map-priority")["form"][map], Json({"w", "w", "l", "l", "l"}));
  const Json match = Data("match/play", {{"match_id", id}})["match"];
  // The reply numbers the winner from 1, and the home team may be either side.
  const bool won = match[match["maps"][0]["winner"] == 1 ? "team1" : "team2"]["id"] == homeId;
  // The new result comes first and pushes the oldest loss out.
  EXPECT_EQ(Data("tactics/get-map-priority")["form"][map], Json({won ? "w" : "l", "w", "w", "l", "l"}));
}

/// The team with the placement on the first map that is strongest, or with `sign` -1 weakest.
Team Placed(Team team, int sign) {
  // Attackers are settled first, then defenders with those attackers in place. The pointers lead
  // into the parameter, so trying an order changes just this copy, and MapStrength sees it at
  // once.
  for (auto* side : {&team.tactics[0].attackers, &team.tactics[0].defenders}) {
    // next_permutation reaches all 120 orders only when it starts from the lowest.
    std::ranges::sort(*side);
    // Pairs compare by strength first, so the ids decide only between equals. With `sign` -1 the
    // greatest value belongs to the weakest order.
    std::pair best(sign * MapStrength(team, kMaps[0]), *side);
    while (std::ranges::next_permutation(*side).found)
      best = std::max(best, {sign * MapStrength(team, kMaps[0]), *side});
    *side = best.second;
  }
  return team;
}

/// `MAPS=2000 ./test Choices` is the long form, which holds the chance to 5 points.
TEST(Choices, WinMapsAgainstTheSameTeam) {
  const int maps = std::getenv("MAPS") ? std::atoi(std::getenv("MAPS")) : 300;
  const Team team = MakeWorld(1, 1'780'000'000).teams.front();
  Team upgraded = team, rarer = team;
  for (Card& card : upgraded.cards) card.level += 3;
  Team common = team;
  // The two teams share their second card and differ only in the type of the first, so the
  // difference in wins comes from that card.
  common.cards = {{.type = &CardTypes()[0], .active = true}, {.type = &CardTypes()[7], .active = true}};
  rarer.cards = {{.type = &CardTypes()[6], .active = true}, common.cards[1]};
  const std::tuple<const char*, Team, Team> cases[] = {
      {"placement", Placed(team, 1), Placed(team, -1)}, {"levels", upgraded, team}, {"rarity", rarer, common}};
  for (const auto& [name, better, worse] : cases) {
    int wins = 0;
    for (int seed = 0; seed < maps; ++seed)
      wins += Simulate(better, worse, std::span(kMaps).first(1), Dice(seed)).maps[0].Winner() == 0;
    // At a true chance of 60, 300 maps scatter by about 3 points and 2000 by about 1, which is why
    // the margin below narrows with more maps.
    const double share = 100.0 * wins / maps;
    EXPECT_GE(share, 60) << name;
    EXPECT_NEAR(share, WinChance(better, worse, kMaps[0]), maps >= 2000 ? 5 : 10) << name;
  }
}

/// How many of a hundred rounds in defence the first team wins on the first map.
double RoundsHeld(const Team& team, const Team& rival) {
  // Team 1 attacking means that the first team defends. Rounds of all the maps go into one sum, so
  // long maps weigh more: 1500 held out of 3000 gives 50.
  int rounds = 0, held = 0;
  for (int seed = 0; seed < 300; ++seed) {
    const MatchLog match = Simulate(team, rival, std::span(kMaps).first(1), Dice(seed));
    for (const RoundLog& round : match.maps[0].rounds) {
      rounds += round.attackers == 1;
      held += round.attackers == 1 && round.winner == 0;
    }
  }
  return 100.0 * held / rounds;
}

TEST(Choices, OfMapControlAreEachTheBestForSomebody) {
  const Team rival = MakeWorld(1, 1'780'000'000).teams.front();
  // The weaker team does best with 1, equals with 2 and the stronger team with 3.
  for (const auto& [skillsAhead, best] : {std::pair(-25, 1), {0, 2}, {25, 3}}) {
    // Copied anew for each row, so the skills of one row do not add to the next.
    Team team = rival;
    for (Player& player : team.players)
      for (double& skill : player.skills) skill += skillsAhead;
    std::map<int, int> chances;
    std::map<int, double> held;
    for (const int choice : {1, 2, 3}) {
      // Only the first map is simulated, so only its tactics need the choice.
      team.tactics[0].mapControl = choice;
      chances[choice] = WinChance(team, rival, kMaps[0]);
      held[choice] = RoundsHeld(team, rival);
    }
    for (const int other : {1, 2, 3}) {
      if (other == best) continue;
      EXPECT_GT(chances[best], chances[other]) << skillsAhead;
      // Among equals the difference is too small for so few maps.
      if (skillsAhead != 0) EXPECT_GT(held[best], held[other] + 1) << skillsAhead;
    }
  }
}

TEST(Choices, OfMapControlSetHowManyEarlyFightsThereAre) {
  Team team = MakeWorld(1, 1'780'000'000).teams.front();
  // Only the early fights are ever in the middle.
  const auto duelsInTheMiddle = [&](int mapControl) {
    team.tactics[0].mapControl = mapControl;
    int duels = 0;
    for (int seed = 0; seed < 10; ++seed) {
      // The team meets itself, so both sides make the same choice and neither is stronger.
      const MatchLog log = Simulate(team, team, std::span(kMaps).first(1), Dice(seed));
      for (const RoundLog& round : log.maps[0].rounds)
        for (const Action& action : round.actions) duels += action.enemy != 0 && action.area == "MID";
    }
    return duels;
  };
  // If choice 1 gives 100 duels, choice 2 must give more than 130 and choice 3 more than 1.1 times
  // that.
  EXPECT_GT(duelsInTheMiddle(2), 1.3 * duelsInTheMiddle(1));
  EXPECT_GT(duelsInTheMiddle(3), 1.1 * duelsInTheMiddle(2));
}

}  // namespace
}  // namespace server
