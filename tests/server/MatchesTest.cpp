// What the server sends of a match is played back here as a viewer would, and must add up.

#include <gmock/gmock.h>

#include <map>
#include <set>

#include "server/match/Simulation.h"
#include "tests/server/ServerTest.h"

namespace server {
namespace {

using Json = nlohmann::ordered_json;
using testing::Contains;
using testing::IsSupersetOf;

/// Follows a match's log with nothing but the reply.
class Playback {
 public:
  explicit Playback(const Json& match) {
    for (const int side : {0, 1})
      for (const Json& player : match[side ? "team2" : "team1"]["players"]) players[player["id"]].side = side;
    for (const Json& reference : match["weapon_reference"])
      EXPECT_TRUE(weapons_.insert(reference["id"].get<int>()).second);
  }

  /// Gives how many of each side died.
  std::array<int, 2> PlayRound(const Json& round, bool opensHalf) {
    BeginRound(round, opensHalf);
    for (const Json& action : round["actions"]) Read(action, "the round");
    EXPECT_TRUE(promised_.empty()) << "a highlight's shots were not fired afterwards";
    std::array<int, 2> dead = {};
    for (const auto& [id, player] : players) dead[player.side] += player.health == 0;
    CheckEnding(round["round_info"], dead);
    ++rounds;
    return dead;
  }

  struct Player {
    int side = 0, health = 0, cash = 0, kills = 0, deaths = 0, damage = 0, headshots = 0, openingKills = 0;
    std::multiset<int> carried;
  };
  std::map<int, Player> players;
  int rounds = 0;
  std::set<std::string> seen;

 private:
  using Shot = std::tuple<int, int, int, int, bool>;  // by, at, weapon, damage, kill

  void BeginRound(const Json& round, bool opensHalf) {
    for (const Json& action : round["actions"])
      for (const Json& purchase : action.value("equipment", Json::array()))
        players.at(purchase["player_id"]).cash -= purchase["cash"].get<int>();
    for (auto& [id, player] : players) {
      const int cash = round["round_info"]["player_cash"].at(std::to_string(id));
      EXPECT_TRUE(opensHalf || cash == player.cash) << cash << " is not " << player.cash;
      EXPECT_TRUE(cash >= 0 && cash <= 16'000) << cash;
      player.cash = cash;
      player.health = 100;
      player.carried = round["round_info"]["player_weapons"].at(std::to_string(id)).get<std::multiset<int>>();
      EXPECT_TRUE(std::ranges::includes(weapons_, player.carried));
    }
    time_ = 0;
    planted_ = defused_ = anyKill_ = false;
  }

  void Read(const Json& action, const std::string& within) {
    if (action.contains("highlight")) return Promise(action);
    const std::string type = action["type"];
    seen.insert({type, type + " in " + within, type + " " + action.value("outcome", "")});
    EXPECT_GE(action.value("time", time_), time_);
    time_ = action.value("time", time_);
    EXPECT_TRUE(planted_ || time_ <= 115);
    if (action.contains("outcome") && action.contains("player_id"))
      EXPECT_GT(players.at(action["player_id"]).health, 0) << action;
    if (type == "CASH") players.at(action["player_id"]).cash += action["cash"].get<int>();
    if (type == "PLAYER_DAMAGE") Damage(action);
    if (action.value("is_kill", false)) seen.insert("kill in " + within);
    planted_ |= type == "BOMB_PLANT" && action["outcome"] == "SUCCESS";
    defused_ |= type == "BOMB_DEFUSE" && action["outcome"] == "SUCCESS";
    for (const Json& below : action.value("sub_actions", Json::array())) Read(below, type);
  }

  void Promise(const Json& clip) {
    seen.insert("HIGHLIGHT");
    for (const Json& shot : clip["actions"]) {
      EXPECT_TRUE(shot["player_id"] == clip["pov"] || shot["target_id"] == clip["pov"]);
      if (shot["kill"] && shot["target_id"] == clip["pov"]) {
        EXPECT_EQ(&shot, &clip["actions"].back());
        seen.insert("the viewpoint's death");
      }
      promised_.insert(Shot{shot["player_id"], shot["target_id"], shot["weapon_id"], shot["damage"], shot["kill"]});
    }
    for (const char* key : {"t_ids", "ct_ids"})
      for (const int id : clip[key]) sideInClips_.emplace_back(id, key == std::string("t_ids"));
  }

  void Damage(const Json& action) {
    if (action.value("damage_type", "SHOT") == "BOMB_EXPLOSION") {
      Player& victim = players.at(action["player_id"]);
      EXPECT_TRUE(planted_ && victim.health > 0 && victim.health == action["damage"]);
      victim.health = 0;
      ++victim.deaths;
      return;
    }
    EXPECT_GT(players.at(action["player_id"]).health, 0);
    EXPECT_GT(players.at(action["enemy_player_id"]).health, 0);
    const bool head = action["hit_area"] == "HEAD";
    Fire({action["player_id"], action["enemy_player_id"], action["weapon_id"], action["damage"], action["is_kill"]},
         head);
    Fire({action["enemy_player_id"], action["player_id"], action["enemy_weapon_id"], action["return_damage"],
          action["is_return_kill"]},
         head);
  }

  void Fire(const Shot& shot, bool head) {
    const auto [by, at, weapon, damage, kills] = shot;
    Player &shooter = players.at(by), &victim = players.at(at);
    EXPECT_NE(shooter.side, victim.side);
    EXPECT_THAT(shooter.carried, Contains(weapon));
    victim.health -= damage;
    EXPECT_GE(victim.health, 0);
    EXPECT_EQ(victim.health == 0, kills);
    shooter.damage += damage;
    promised_.erase(shot);
    if (!kills) return;
    ++shooter.kills, ++victim.deaths;
    shooter.headshots += head;
    shooter.openingKills += !std::exchange(anyKill_, true);
  }

  void CheckEnding(const Json& info, std::array<int, 2> dead) {
    const int winner = info["winner"].get<int>() - 1, attackers = info["t"].get<int>() - 1;
    const std::string how = info["win_type"];
    seen.insert(how);
    EXPECT_EQ(how == "BOMB_DEFUSE", defused_);
    if (how == "KILL") EXPECT_TRUE(dead[1 - winner] == 5 && (!planted_ || winner == attackers));
    if (how == "TIMEOUT") EXPECT_TRUE(!planted_ && winner != attackers && dead[0] < 5 && dead[1] < 5);
    if (how == "BOMB_EXPLODE") EXPECT_TRUE(planted_ && winner == attackers);
    if (how == "BOMB_DEFUSE") EXPECT_TRUE(planted_ && winner != attackers);
    for (const auto& [id, attacks] : std::exchange(sideInClips_, {}))
      EXPECT_EQ(players.at(id).side == attackers, attacks);
  }

  std::set<int> weapons_;
  std::set<Shot> promised_;
  std::vector<std::pair<int, bool>> sideInClips_;
  int time_ = 0;
  bool planted_ = false, defused_ = false, anyKill_ = false;
};

/// Gives the side that won.
int PlayMap(Playback& playback, const Json& map, Json& killed) {
  std::array<int, 2> score = {};
  for (int index = 0; const Json& round : map["rounds"]) {
    EXPECT_EQ(round["score"], Json(score));
    if (index < 30) EXPECT_EQ(round["round_info"]["t"] == map["t_first"], index < 15);
    killed.push_back(playback.PlayRound(round, index < 30 ? index % 15 == 0 : index % 3 == 0));
    ++score[round["round_info"]["winner"].get<int>() - 1];
    ++index;
  }
  const auto [low, high] = std::minmax(score[0], score[1]);
  EXPECT_TRUE(low < 15 ? high == 16 : high % 3 == 1 && high - low >= 2 && high - low <= 4) << high << "-" << low;
  if (low >= 15) playback.seen.insert("overtime");
  return score[1] > score[0];
}

void ExpectStatistics(const Playback& playback, const Json& reply, int side) {
  const char* key = side ? "team2" : "team1";
  const Json &lineUp = reply["match"][key]["players"], &table = reply["match"]["player_stats"][side];
  ASSERT_EQ(lineUp.size(), 5);
  ASSERT_EQ(table.size(), 5);
  double bestRating = 0, ratingOfBest = -1;
  for (std::size_t place = 0; place < 5; ++place) {
    const Json& stats = table[place];
    const Playback::Player& seen = playback.players.at(lineUp[place]["id"]);
    EXPECT_EQ(stats["player_id"], lineUp[place]["id"]);
    EXPECT_EQ(stats["kills"], seen.kills);
    EXPECT_EQ(stats["deaths"], seen.deaths);
    EXPECT_EQ(stats["survived"], playback.rounds - seen.deaths);
    EXPECT_EQ(stats["opening_kills"], seen.openingKills);
    EXPECT_NEAR(stats["damage"], 1.0 * seen.damage / playback.rounds, 0.5);
    EXPECT_NEAR(stats["headshots"], 100.0 * seen.headshots / std::max(1, seen.kills), 0.5);
    bestRating = std::max<double>(bestRating, stats["rating"]);
    if (stats["player_id"] == reply["postmatch"]["best_players"][key]["player_id"]) ratingOfBest = stats["rating"];
  }
  EXPECT_EQ(ratingOfBest, bestRating);
}

class Matches : public ServerTest {
 protected:
  Json Info(const Json& id) { return Data("match/get-info", {{"match_id", id}}); }
  Json Play(const Json& id) { return Reply("match/play", {{"match_id", id}}); }
  Json Claim(const Json& id) { return Data("team/claim-reward", {{"reward_id", id.dump()}}); }
};

TEST_F(Matches, LogsAddUpToScoresCashAndStatistics) {
  std::set<std::string> seen;
  const Json tournament = Data("aux/get-status");
  for (const Json& fixture : tournament["preliminary_round"]["matches"]) {
    if (fixture["status"] != "played" || HasFailure()) continue;
    const Json reply = Info(fixture["id"]);
    Playback playback(reply["match"]);
    std::array<int, 2> maps = {};
    for (const Json& map : reply["match"]["maps"]) {
      EXPECT_EQ(map["score"], Json(maps));
      Json killed;
      const int winner = PlayMap(playback, map, killed);
      EXPECT_EQ(map["winner"], winner + 1);
      if (maps == std::array{0, 0}) EXPECT_EQ(reply["postmatch"]["players_killed"], killed);
      ++maps[winner];
    }
    EXPECT_EQ(std::ranges::max(maps), 2);
    EXPECT_EQ(fixture["score"], std::to_string(maps[0]) + "-" + std::to_string(maps[1]));
    EXPECT_EQ(fixture["winner"], fixture[maps[0] == 2 ? "team1_id" : "team2_id"]);
    for (const int side : {0, 1}) ExpectStatistics(playback, reply, side);
    seen.merge(playback.seen);
  }
  EXPECT_THAT(seen, IsSupersetOf({"the viewpoint's death", "HIGHLIGHT", "GRENADE", "PICKUP", "CARD_PICK", "TEAMBUY",
                                  "MAP_CTRL", "KILL", "TIMEOUT", "BOMB_EXPLODE", "BOMB_DEFUSE", "overtime"}));
  EXPECT_THAT(seen,
              IsSupersetOf({"kill in the round", "kill in CARD_PICK", "MAP_CTRL in the round", "BOMB_PLANT FAIL"}));
}

TEST_F(Matches, APlayedOneStaysAsItWasWhenTheSquadChanges) {
  const Json id = Data("ladder/get-ladder")["matches"][0]["id"];
  const Json before = Info(id)["match"];
  ChangeHome([](Team& team) {
    team.players.erase(team.players.begin());
    team.players.back().onTeam = true;
    for (Player& player : team.players) player.skills.fill(99);
  });
  const Json after = Info(id)["match"];
  for (const char* key : {"maps", "player_stats", "weapon_reference", "win_chance"})
    EXPECT_TRUE(after[key] == before[key]) << key;
}

TEST_F(Matches, ALadderMatchCostsOneTokenAndCountsOnceHoweverOftenItIsAskedFor) {
  const Team before = Home();
  const Json id = Data("ladder/create-match")["match_id"];
  EXPECT_EQ(Data("ladder/create-match")["match_id"], id);
  EXPECT_EQ(Home().ladderTokens.Count(kStart), before.ladderTokens.Count(kStart) - 1);
  const Json preview = Info(id)["prematch"];

  const Json match = Play(id)["data"]["match"];
  EXPECT_EQ(match["maps"][0]["name"], preview["maps"][0]);
  EXPECT_EQ(match["veto"], preview["veto"]);
  EXPECT_TRUE(Play(id)["data"]["match"] == match);
  const bool won = match[match["maps"][0]["winner"] == 1 ? "team1" : "team2"]["id"] == homeId;
  EXPECT_EQ(Home().ladder.points - before.ladder.points, won ? 22 : -14);

  ChangeHome([](Team& team) { team.ladderTokens.Add(-team.ladderTokens.Count(kStart), kStart); });
  EXPECT_EQ(Reply("ladder/create-match")["error"], "not_enough_tokens");
}

TEST_F(Matches, FiveLadderMatchesInARowAreAgainstFiveTeams) {
  World world = server.Snapshot();
  std::vector<Id> rivals;
  for (int match = 0; match < 30; ++match) {
    const std::array<Id, 2> teams = ScheduleLadderMatch(world, world.teams.front(), kStart).teams;
    rivals.push_back(teams[teams[0] == homeId]);
    const std::set<Id> latest(rivals.end() - std::min<std::ptrdiff_t>(5, std::ssize(rivals)), rivals.end());
    EXPECT_EQ(latest.size(), std::min<std::size_t>(5, rivals.size())) << match;
  }
}

TEST_F(Matches, AnUnclaimedRewardKeepsItsMatchOnTheLadderUntilAHundredLaterOnesWait) {
  const auto play = [this] {
    ChangeHome([](Team& team) { team.ladderTokens.Add(1, kStart); });
    const std::string id = Data("ladder/create-match")["match_id"];
    Play(id);
    return std::stoi(id);
  };
  const auto isListed = [this](int id) {
    const Json listed = Data("ladder/get-ladder")["matches"];
    return std::any_of(listed.begin(), listed.end(),
                       [&](const Json& match) { return match["id"] == std::to_string(id); });
  };
  const int unclaimed = play();
  for (std::size_t later = 0; later < LadderRecord::kMatchesKept; ++later)
    for (const int id = play(); const int side : {0, 1}) Claim(id + 1 + side);
  EXPECT_TRUE(isListed(unclaimed));

  const auto addLaterOnes = [&](int count) {
    server.Change([&](World& world) {
      Match later = world.matches.at(unclaimed);
      ++later.start;
      while (count-- > 0) Schedule(world, later);
    });
  };
  addLaterOnes(99);
  EXPECT_EQ(Data("ladder/get-ladder")["matches"].size(), 11) << "those that other players began aren't on this ladder";
  World world = server.Snapshot();
  const Match match = world.matches.at(unclaimed);
  Team paid = Home();
  Grant(paid, MatchReward(world, match, match.teams[1] == homeId, kStart), kStart);
  addLaterOnes(1);
  EXPECT_EQ(Reply("match/get-info", {{"match_id", std::to_string(unclaimed)}})["error"], "match_not_found");
  EXPECT_EQ(std::tuple(Home().cash, Home().skins.size(), Home().cards.size()),
            std::tuple(paid.cash, paid.skins.size(), paid.cards.size()));
}

TEST_F(Matches, AMatchAddsToTheCareersOfThePlayedTeamAlone) {
  const std::string id = Data("ladder/create-match")["match_id"];
  ChangeHome([](Team& team) {
    for (Player& player : team.players) player.career = {};
  });
  const World before = server.Snapshot();
  Play(id);
  const std::array<int, 2> score = server.Snapshot().matches.at(std::stoi(id)).result->rounds;
  const int rounds = score[0] + score[1];
  for (const Player& player : Home().players) {
    EXPECT_EQ(player.career.rounds, player.onTeam ? rounds : 0);
    if (player.onTeam) EXPECT_NEAR(player.career.Rating(), 1, 0.7);
  }
  const World after = server.Snapshot();
  for (std::size_t team = 1; team < after.teams.size(); ++team)
    for (std::size_t player = 0; player < after.teams[team].players.size(); ++player)
      EXPECT_EQ(after.teams[team].players[player].career.rounds, before.teams[team].players[player].career.rounds);
}

TEST_F(Matches, OneOfATournamentWaitsForItsTime) {
  const Json next = Data("major/get-status")["team"]["matches"].back();
  EXPECT_EQ(Play(next["id"])["error"], "match_not_started");
  server.Wind(next["start_in"].get<double>() - 1);
  EXPECT_EQ(Info(next["id"])["prematch"]["start_in"], 1);
  server.Wind(1);
  EXPECT_TRUE(Info(next["id"]).contains("prematch")) << "its player is yet to see it";
  EXPECT_EQ(Data("match/play", {{"match_id", next["id"]}})["match"]["date"], next["time_start"]);
  EXPECT_EQ(Reply("match/get-info", {{"match_id", "4294967296"}})["error"], "match_not_found");
}

TEST_F(Matches, RewardsAndPrizesArePaidOnceAndOnlyToTheirTeam) {
  const Json home = Data("team/get-home");
  const Json fixture = Data("ladder/get-ladder")["matches"].back();
  const bool isFirst = fixture["team1_id"] == homeId;
  const Json rewards = Info(fixture["id"])["postmatch"]["reward"];
  EXPECT_FALSE(Claim(rewards[isFirst ? "team2" : "team1"]["reward_id"])["success"]);

  for (const Json& id :
       {rewards[isFirst ? "team1" : "team2"]["reward_id"], home["tournament_prizes"].at(0)["reward_id"]}) {
    const std::int64_t cash = Home().cash;
    const Json reward = Claim(id)["reward"];
    const bool isPrize = id == home["tournament_prizes"].at(0)["reward_id"];
    EXPECT_EQ(Claim(id)["reward"], isPrize ? Json() : reward) << "a match's reward shows again";
    EXPECT_EQ(Home().cash - cash, reward["rewards"][0]["amount"]);
  }
  EXPECT_TRUE(Info(fixture["id"])["postmatch"]["reward"][isFirst ? "team1" : "team2"].contains("rewards"));
  EXPECT_TRUE(fixture["has_unclaimed_reward"]);
  EXPECT_FALSE(Data("ladder/get-ladder")["matches"].back()["has_unclaimed_reward"]);
  EXPECT_TRUE(Data("team/get-home")["tournament_prizes"].empty());
}

TEST_F(Matches, AWinBringsACrateOfAKindThatThereIs) {
  Data("team/get-home");
  World world = server.Snapshot();
  Match match = std::ranges::find_if(world.matches, [](const auto& entry) { return entry.second.IsOver(); })->second;
  for (const Id tournament : {0, 1}) {
    match.tournamentId = tournament;
    for (int seed = 0; seed < 200; ++seed) {
      match.dice = Dice(seed);
      const RewardGroup crate = MatchReward(world, match, match.result->WinningSide(), kStart);
      EXPECT_LE(crate.rarity, TopRarityOfCrate(crate.crateType)) << crate.crateType;
    }
  }
}

TEST_F(Matches, ALostSeriesPaysAsOneSuchMapDoes) {
  Data("team/get-home");
  World world = server.Snapshot();
  Match match = std::ranges::find_if(world.matches, [](const auto& entry) { return entry.second.IsOver(); })->second;
  const auto cashFor = [&](std::array<int, 2> maps, std::array<int, 2> rounds) {
    Match::Result result = *match.result;
    result.maps = maps, result.rounds = rounds;
    match.result = std::make_shared<const Match::Result>(std::move(result));
    return MatchReward(world, match, 0, kStart).rewards.at(0).amount;
  };
  const int forOne = cashFor({0, 1}, {12, 16});
  EXPECT_EQ(cashFor({0, 2}, {24, 32}), forOne);
  EXPECT_EQ(cashFor({1, 2}, {36, 42}), forOne);
}

TEST(Simulation, WinsComeAboutAsOftenAsTheChanceSays) {
  const World world = MakeWorld(1, 1'780'000'000);
  for (const int rival : {20, 30, 36, 48}) {
    constexpr int kTries = 300;
    int wins = 0;
    for (int seed = 0; seed < kTries; ++seed)
      wins +=
          Simulate(world.teams[34], world.teams[rival], std::span(kMaps).first(1), Dice(seed)).maps[0].Winner() == 0;
    EXPECT_NEAR(100.0 * wins / kTries, WinChance(world.teams[34], world.teams[rival], kMaps[0]), 12) << rival;
  }
}

}  // namespace
}  // namespace server
