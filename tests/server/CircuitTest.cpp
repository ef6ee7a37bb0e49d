#include <gmock/gmock.h>

#include <map>
#include <ranges>
#include <set>

#include "server/world/Scenes.h"
#include "server/world/competitions/Circuit.h"
#include "server/world/looks/Names.h"
#include "tests/server/ServerTest.h"

namespace server {
namespace {

class Circuit : public ServerTest {
 protected:
  void Stage(const char* scene, Luck luck = Luck::Fair) {
    server.Change([&](World& world) {
      world = MakeWorld(1, kStart);
      world.Adopt(kToken);
      world.luck.coming = luck;
      StageScene(world, scene);
    });
    watched.clear();
  }
  Json Major() { return Data("team/get-home")["major_status"]; }
  Json StageReply(const std::string& key) { return Data("major/get-stage", {{"stage", key}}); }
  /// As he does who skips to the results that wait for him, and goes on. Tells whether there were any.
  bool WatchMatches() {
    bool hasWatched = false;
    const Json status = Data("major/get-status");
    for (const char* tournament : {"team", "aux"})
      for (const Json& match : status[tournament]["matches"]) {
        if (match["status"] != "played" || !watched.insert(match["id"]).second) continue;
        Data("match/play", {{"match_id", match["id"]}});
        Data("major/get-status", {{"seen_match", match["id"]}});
        hasWatched = true;
      }
    return hasWatched;
  }
  /// As the page with a match's result does. It learns of those that have been played by now.
  void ClaimMatchRewards() {
    const Json status = Data("major/get-status");
    for (const char* tournament : {"team", "aux"})
      for (const Json& match : status[tournament]["matches"]) {
        if (!match["has_unclaimed_reward"]) continue;
        const Match played = server.Snapshot().matches.at(std::stoll(match["id"].get<std::string>()));
        Data("team/claim-reward", {{"reward_id", std::to_string(played.RewardId(played.teams[1] == homeId))}});
      }
  }
  /// The kinds and times of the staff's letters since the start, newest first.
  std::vector<std::pair<int, Time>> Letters() {
    std::vector<std::pair<int, Time>> letters;
    const Json inbox = Data("message/get-messages", {{"offset", "0"}, {"limit", "50"}});
    for (const Json& message : inbox["messages"])
      if (message["time"] > kStart && message["type"] == "staff")
        letters.emplace_back(message["message_type"], message["time"]);
    return letters;
  }
  static std::string Where(const Json& status) {
    return status["status"].get<std::string>() + " " + status["current_stage"].get<std::string>();
  }

  std::set<std::string> watched;
};

TEST_F(Circuit, ScenesBeginWhereTheySay) {
  for (const auto& [scene, where] : {std::pair{"open-qualifier", "active open_qual"},
                                     {"closed-qualifier", "active closed_qual"},
                                     {"prequalified", "prequalified minor_groups"},
                                     {"through-groups", "active minor_groups"},
                                     {"qualified", "qualified minor_playoff"},
                                     {"veteran+qualified", "qualified minor_playoff"},
                                     {"knocked-out", "eliminated minor_groups"},
                                     {"not-qualified", "not_qualified open_qual"},
                                     {"champion", "not_qualified champions"}}) {
    Stage(scene);
    EXPECT_EQ(Where(Major()), where) << scene;
  }
  Stage("doz-winner");
  EXPECT_EQ(Where(Data("aux/get-status", {{"tournament_id", "entrance"}})), "winner champions");
  EXPECT_THROW(SampleServer({.scene = "nowhere"}), std::invalid_argument);
}

TEST_F(Circuit, HomeTellsTheFirstTenPrizesAndTheNextAsTheseAreClaimed) {
  for (int week = 0; week < 10; ++week, server.Wind(7 * kDay)) Data("team/get-home");
  std::vector<Id> open;
  server.Change([&](World& world) {
    for (const PrizeNotice& notice : OpenPrizes(world, *world.FindTeam(homeId), static_cast<Time>(server.Now())))
      open.push_back(notice.rewardId);
  });
  ASSERT_GT(open.size(), 12);
  for (; !open.empty(); open.erase(open.begin())) {
    std::vector<Id> told;
    const Json home = Data("team/get-home");
    for (const Json& prize : home["tournament_prizes"]) told.push_back(prize["reward_id"]);
    EXPECT_EQ(told, std::vector(open.begin(), open.begin() + std::min<std::ptrdiff_t>(std::ssize(open), 10)));
    Data("team/claim-reward", {{"reward_id", std::to_string(open.front())}});
  }
}

TEST_F(Circuit, OfPrizesThatNobodyClaimsTheOldestAreBooked) {
  std::map<Id, int> won;
  std::int64_t atFirst = 0;
  for (int week = 0; week < 18; ++week, server.Wind(7 * kDay)) {
    const Json told = Data("team/get-home")["tournament_prizes"];
    EXPECT_EQ(Data("team/get-home")["tournament_prizes"], told) << "they wait for their claims";
    server.Change([&](World& world) {
      Team& home = *world.FindTeam(homeId);
      std::int64_t open = 0, all = 0;
      for (const PrizeNotice& notice : OpenPrizes(world, home, static_cast<Time>(server.Now())))
        open += won[notice.rewardId] = notice.prize->cash;
      for (const auto& [reward, cash] : won) all += cash;
      if (week == 0) atFirst = home.cash;
      EXPECT_EQ(home.cash - atFirst, all - open) << "week " << week;

      // Nothing else is to pay cash.
      for (const auto& [id, match] : world.matches) world.claimedRewards[match.RewardId(match.teams[1] == homeId)];
      LadderRecordOf(world, home).rewardsClaimed = 1000;
    });
  }
  EXPECT_GT(won.size(), 25);
  EXPECT_LT(server.Snapshot().tournaments.size(), 25);
}

TEST_F(Circuit, HomeKeepsTheLatestFiveOldMatchesWhoseRewardsWaitAndHasTheNextAsTheseAreClaimed) {
  for (int week = 0; week < 2; ++week, server.Wind(7 * kDay)) Data("team/get-home");
  const double old = server.Now() - 3 * kDay;
  const auto told = [&] {
    std::vector<std::string> ids;
    const Json home = Data("team/get-home");
    for (const Json& match : home["matches"])
      if (match["type"] != "ladder" && match["time_start"] <= old) ids.push_back(match["id"]);
    return ids;
  };
  told();  // plays what is due
  std::map<Time, Match, std::greater<>> waiting;
  for (const auto& [id, match] : server.Snapshot().matches)
    if (match.tournamentId && match.start <= old && match.Has(homeId)) waiting.emplace(match.start, match);
  ASSERT_GT(waiting.size(), 6);
  for (; !waiting.empty(); waiting.erase(waiting.begin())) {
    std::vector<std::string> latest;
    for (const auto& [start, match] : waiting | std::views::take(5)) latest.push_back(std::to_string(match.id));
    EXPECT_EQ(told(), latest);
    const Match& match = waiting.begin()->second;
    Data("team/claim-reward", {{"reward_id", std::to_string(match.RewardId(match.teams[1] == homeId))}});
  }
  EXPECT_THAT(told(), testing::IsEmpty());
}

TEST_F(Circuit, AMatchWaitsForItsPlayerAndTheDrawFollowsTwoHoursAfterItsResult) {
  Stage("open-qualifier", Luck::Win);
  server.Wind(Major()["next_match_in"].get<double>() + 19 * kMinute);
  const Json begun = StageReply("open_qual")["matches"][0];
  EXPECT_EQ(begun["status"], "played");
  EXPECT_FALSE(begun.contains("score") || begun.contains("winner"));

  server.Wind(kMinute);
  WatchMatches();
  EXPECT_EQ(StageReply("open_qual")["matches"][0]["winner"], homeId);
  EXPECT_EQ(Major()["round_draw_in"], 2 * kHour);
  EXPECT_EQ(Major()["round_start_in"], 4 * kHour - 20 * kMinute);
  server.Wind(2 * kHour - 1);
  EXPECT_EQ(StageReply("open_qual")["matches"].size(), 1);
  server.Wind(1);
  EXPECT_EQ(StageReply("open_qual")["matches"][1]["round"], 57);

  Stage("live");
  time = kStart - (server.Now() - time);
  EXPECT_EQ(StageReply("minor_groups")["table"][0]["matches"], 1);
}

TEST_F(Circuit, TheMajorsAlertLastsUntilThisSeasonsMatchRewardsAreCollected) {
  const auto alert = [&] { return Reply("staff/get")["user"]["alerts"]["major"]; };
  Stage("open-qualifier", Luck::Win);
  EXPECT_EQ(alert(), 0);
  server.Wind(Major()["next_match_in"].get<double>() + Tournament::kLiveFor);
  Data("major/get-status");
  EXPECT_EQ(alert(), 1);
  ClaimMatchRewards();
  EXPECT_EQ(alert(), 0);
}

TEST_F(Circuit, LuckLeadsToTheTitleWithTrueLogsAndOnlyTheOwnStageHasAStatus) {
  Stage("open-qualifier", Luck::Win);
  std::vector<std::string> way;
  for (; server.Now() < kStart + 9 * kDay + 7 * kHour; server.Wind(kHour)) {
    WatchMatches();
    const Json status = Data("major/get-status")["team"];
    if (!way.empty() && way.back() == Where(status)) continue;
    way.push_back(Where(status));
    for (const StageFormat& stage : MajorFormat().stages)
      EXPECT_EQ(StageReply(std::string(stage.key)).contains("status"), status["stage"] == stage.key) << way.back();
  }
  EXPECT_THAT(way, testing::ElementsAre("active open_qual", "qualified closed_qual", "active closed_qual",
                                        "qualified minor_groups", "active minor_groups", "qualified minor_playoff",
                                        "active minor_playoff", "qualified legends", "active legends",
                                        "qualified champions", "active champions", "not_drawn champions"));
  World world = server.Snapshot();
  const Tournament& major = CurrentMajor(world, static_cast<Time>(server.Now()));
  EXPECT_EQ(PlaceOf(world, major, world.teams[0].id), 1);
  for (const Match* match : MatchesOf(world, major, world.teams[0].id))
    EXPECT_EQ(match->teams[match->Replay().maps.back().Winner()], homeId);
  EXPECT_EQ(std::ranges::count_if(major.stages[4].teams, [&](Id team) { return major.EntryOf(team).stage < 4; }), 4);
}

TEST_F(Circuit, TheOtherRegionsSendFourTeamsEachToTheSwissStage) {
  using Regions = std::map<std::string_view, int>;
  const auto invited = [](int players) {
    World world = MakeWorld(1, kStart);
    for (int player = 0; player < players; ++player) world.Adopt(std::to_string(player));
    Regions regions;
    for (const auto& [team, entry] : CurrentMajor(world, kStart).entries)
      if (entry.stage == 4) ++regions[RegionOf(world.FindTeam(team)->country)];
    return regions;
  };
  EXPECT_EQ(invited(1), (Regions{{"americas", 4}, {"asia", 4}, {"cis", 4}}));
  EXPECT_EQ(invited(55), (Regions{{"asia", 4}, {"cis", 2}, {"europe", 6}}))
      << "the best player is from the Americas, and players have most teams of the CIS";
}

TEST_F(Circuit, ATeamPlaysTheRegionalPlayoffsAgainstItsOwnRegion) {
  Stage("regional");
  const Json stage = StageReply("minor_playoff");
  const World world = server.Snapshot();
  std::vector<std::string> sections(4);
  const Json& round = stage["rounds"][0];
  ASSERT_EQ(round["round"], 34);
  std::size_t own = 0;
  for (std::size_t match = 0; match < round["matches"].size(); ++match)
    for (const char* side : {"team1_id", "team2_id"}) {
      const std::int64_t team = round["matches"][match][side];
      if (team == homeId) own = match / 4;
      sections[match / 4].append(RegionOf(world.FindTeam(team)->country)).append(" ");
    }
  EXPECT_THAT(sections[own], testing::MatchesRegex("(europe ){8}"));
}

TEST_F(Circuit, WhoHasMetInTheQualifiersStandsInAnotherGroup) {
  for (const int newcomers : {0, 1, 5})  // without any, the home team is the one that is played
    for (const std::uint32_t seed : {1, 2, 3}) {
      World world = MakeWorld(seed, kStart);
      for (int newcomer = 0; newcomer < newcomers; ++newcomer) {
        Dice dice = world.NextDice("new teams", 0);
        Team team = MakeNewTeam(world, dice, "Newcomers " + std::to_string(newcomer), "en", kStart);
        team.awaitsEntrance = false;
        world.teamsByToken[team.name] = team.id;
        world.teams.push_back(std::move(team));
      }
      world.calendar = {.firstMajorStart = kStart, .playsFirstQualifiers = true};
      world.luck.coming = Luck::Win;
      const Tournament& major = CurrentMajor(world, kStart + MajorFormat().RoundOffset(2, 0));
      ASSERT_EQ(major.stages.size(), 3);
      std::set<std::set<Id>> met;
      for (std::size_t stage = 0; stage < major.stages.size(); ++stage)
        for (const std::vector<Id>& round : major.stages[stage].rounds)
          for (const Id id : round) {
            const auto [one, other] = world.matches.at(id).teams;
            const bool isNew = met.insert({one, other}).second;
            EXPECT_TRUE(isNew || stage < 2) << newcomers << " newcomers, world " << seed;
          }
    }
}

TEST_F(Circuit, TheNextMajorsQualifiersAreAgainstOtherTeams) {
  Stage("open-qualifier", Luck::Win);
  const auto opponents = [&] {
    server.Wind(Major()["next_match_in"].get<double>() + 2 * kDay);
    Major();
    World world = server.Snapshot();
    std::vector<Id> teams;
    for (const std::vector<Id>& round : CurrentMajor(world, server.Now()).stages[0].rounds)
      for (const Id id : round)
        if (const auto [one, other] = world.matches.at(id).teams; one == homeId) teams.push_back(other);
    return teams;
  };
  const std::vector<Id> first = opponents();
  ASSERT_EQ(first.size(), 8);
  server.Wind(Major()["next_major_start_in"]);
  const std::vector<Id> next = opponents();
  ASSERT_EQ(next.size(), 8);
  int again = 0;
  for (std::size_t round = 0; round < first.size(); ++round) again += first[round] == next[round];
  EXPECT_LT(again, 4);
}

TEST_F(Circuit, ALoserIsPaidForItsQualifierAndAStrongTeamSkipsTheNext) {
  Stage("open-qualifier", Luck::Lose);
  server.Wind(5 * kDay);
  EXPECT_EQ(Where(Major()), "eliminated open_qual");
  EXPECT_THAT(Data("team/get-home")["tournament_prizes"].dump(), testing::HasSubstr("open_qual"));
  EXPECT_EQ(StageReply("minor_playoff")["teams"].size(), 32);

  ChangeHome([](Team& team) {
    for (Player& player : team.players) player.skills.fill(1000);
  });
  server.Wind(Major()["next_major_start_in"]);
  EXPECT_EQ(Where(Major()), "prequalified minor_groups");
}

TEST_F(Circuit, ATeamThatWasStillToComeInFindsItsPrizeAfterALongAbsence) {
  Stage("prequalified", Luck::Lose);
  ASSERT_EQ(Where(Major()), "prequalified minor_groups");
  server.Wind(60 * kDay);
  EXPECT_THAT(Data("team/get-home")["tournament_prizes"].dump(), testing::HasSubstr("minor_groups"));
}

/// What home, the overview and the cup's own page tell of an entrance.
struct CupTold {
  std::string home, overview, page;
  std::size_t rounds, prizes;

  bool operator==(const CupTold&) const = default;
};

TEST_F(Circuit, EveryPageTellsOfACupWhatItsPlayerHasSeen) {
  const auto told = [&] {
    const Json home = Data("team/get-home"), page = Data("aux/get-status", {{"tournament_id", "entrance"}});
    const auto place = [](const Json& status) {
      return status["status"].get<std::string>() + " " + status["round"].dump();
    };
    return CupTold{home.contains("aux_status") ? place(home["aux_status"]) : "", place(Data("major/get-status")["aux"]),
                   place(page), page["champions_rounds"].size(), home["tournament_prizes"].size()};
  };
  const auto all = [](const std::string& place, std::size_t rounds, std::size_t prizes) {
    return CupTold{place, place, place, rounds, prizes};
  };
  for (const bool isPatient : {false, true}) {
    server.Wind(kStart - server.Now());
    Stage("entrance", Luck::Lose);
    server.Wind(10 * kMinute + (isPatient ? 30 * kHour : 1));
    EXPECT_EQ(told(), all("active 3", 1, 0)) << "also when the match for third place is over";
    WatchMatches();
    EXPECT_EQ(told(), all("active 2", 3, 0)) << "at once";
    if (!isPatient) server.Wind(18 * kHour);
    EXPECT_EQ(told(), all("active 2", 3, 0));
    WatchMatches();
    EXPECT_EQ(told(), all("eliminated 2", 3, 1));
  }

  server.Wind(kStart - server.Now());
  Stage("entrance", Luck::Lose);
  server.Wind(10 * kMinute + 2 * kDay);
  EXPECT_EQ(told(), all("active 3", 1, 0));
  server.Wind(1);
  EXPECT_EQ(told(), all("active 2", 3, 0)) << "too old to be a secret";
  server.Wind(18 * kHour);
  EXPECT_EQ(told(), (CupTold{"", "eliminated 2", "eliminated 2", 3, 1})) << "home makes room, and the prize waits";
}

TEST_F(Circuit, AMajorStandsStillAtAMatchThatIsStillToBeWatched) {
  Stage("swiss", Luck::Lose);
  const auto told = [&] {
    const Json page = StageReply("legends");
    int counted = 0;
    for (const Json& row : page["table"]) counted += row["team_id"] == homeId ? row["matches"].get<int>() : 0;
    return std::tuple(Where(Major()), counted, page["matches"].back()["group_round"].get<int>());
  };
  EXPECT_EQ(told(), std::tuple("active legends", 2, 3));
  server.Wind(40 * kHour);
  EXPECT_EQ(told(), std::tuple("active legends", 2, 3));
  WatchMatches();
  EXPECT_EQ(told(), std::tuple("active legends", 3, 4));
  WatchMatches();
  WatchMatches();
  EXPECT_EQ(told(), std::tuple("eliminated legends", 5, 5));
}

TEST_F(Circuit, TheCalendarGoesOnWhileATeamsMatchesWaitToBeWatched) {
  Stage("open-qualifier", Luck::Win);
  const Json stages = Data("major/get-status")["stages"];
  server.Wind(stages[2]["time"].get<double>() + kHour - kStart);
  const Json status = Data("major/get-status");
  EXPECT_EQ(Where(status["team"]), "active open_qual");
  EXPECT_EQ(status["stage"], "minor_groups");
  EXPECT_EQ(status["round"], 35);
  for (const Json& stage : stages)
    if (stage["stage"] != "open_qual")
      EXPECT_EQ(StageReply(stage["stage"])["round_start_in"].get<double>(),
                std::max(0.0, stage["time"].get<double>() - server.Now()))
          << stage["stage"];
}

TEST_F(Circuit, TheFormOnAMapTellsNoSecret) {
  const auto form = [&] { return Data("tactics/get-map-priority")["form"]; };
  Stage("zavez-final", Luck::Lose);
  server.Change([&](World& world) {
    for (const std::string_view map : kMaps)
      for (Time ago = 1; ago <= 5; ++ago) world.mapForms[homeId].Note(map, kStart - ago, true);
  });
  const Json before = form();
  server.Wind(2 * kHour);
  EXPECT_EQ(form(), before);
  WatchMatches();
  EXPECT_NE(form(), before);
}

TEST_F(Circuit, ACupThatWasNeverHeldPaysNobody) {
  // Its entrance ends a day after it began: the team took long to get through its tutorial.
  server.Change([](World& world) {
    Team& team = world.teams.front();
    world.calendar.firstWeekStart = kStart - 6 * kDay;
    world.tournaments.clear();
    team.created = kStart - 7 * kDay;
    FoundEntrance(world, team, kStart);
  });
  std::set<Id> cups;
  for (int day = 0; day < 20; ++day, server.Wind(kDay)) {
    const Json home = Data("team/get-home");
    for (const Json& prize : home["tournament_prizes"])
      Data("team/claim-reward", {{"reward_id", std::to_string(prize["reward_id"].get<Id>())}});
    const World world = server.Snapshot();
    for (const Tournament& cup : world.tournaments)
      if (cup.format != &MajorFormat() && cup.Has(homeId) && cups.insert(cup.id).second)
        EXPECT_GT(cup.season.End(), server.Now()) << "founded after its end, on day " << day;
  }
  EXPECT_EQ(cups.size(), 4);
}

TEST_F(Circuit, WatchingRivalsTellsNothingOfTheOwnMatch) {
  Stage("entrance");
  server.Wind(kHour);
  const Json semiFinals = Data("aux/get-status")["champions_rounds"][0]["matches"];
  for (const Json& match : semiFinals) {
    const bool isOwn = match["team1_id"] == homeId || match["team2_id"] == homeId;
    const Json info = Data("match/get-info", {{"match_id", match["id"]}});
    EXPECT_EQ(info.contains("prematch"), isOwn) << "as before it was played";
    if (isOwn) EXPECT_FALSE(info["prematch"].contains("score") || info["prematch"].contains("winner"));
    if (!isOwn) Data("match/play", {{"match_id", match["id"]}});
  }
  EXPECT_EQ(Data("aux/get-status")["champions_rounds"].size(), 1);
}

constexpr int kKnockedOut = 10, kPrizeWon = 11;

TEST_F(Circuit, APlaceOnThePodiumIsToldAsAPrizeAndEveryOtherWayOutAsADefeatToo) {
  const struct {
    const char* scene;
    std::vector<Luck> matches;
    std::set<int> letters;
  } cases[] = {{"doz-final", {Luck::Lose}, {kPrizeWon}},
               {"doz-playoffs", {Luck::Lose, Luck::Win}, {kPrizeWon}},
               {"doz-playoffs", {Luck::Lose, Luck::Lose}, {kKnockedOut, kPrizeWon}},
               {"zavez-playoffs", {Luck::Win, Luck::Lose}, {kPrizeWon}},
               {"champions", {Luck::Win, Luck::Lose}, {kKnockedOut, kPrizeWon}}};
  for (const auto& [scene, matches, letters] : cases) {
    server.Wind(kStart - server.Now());
    Stage(scene);
    for (const Luck luck : matches) {
      server.Change([&](World& world) { world.luck.coming = luck; });
      server.Wind(18 * kHour);
      while (WatchMatches()) continue;
    }
    std::multiset<int> told;
    for (const auto& [letter, time] : Letters()) told.insert(letter);
    EXPECT_EQ(told, std::multiset<int>(letters.begin(), letters.end())) << scene << " " << matches.size();
  }
}

TEST_F(Circuit, AFinalsLettersWaitUntilItIsWatchedOrTwoDaysHavePassed) {
  constexpr Time kFinal = kStart + 45 * kMinute;
  Stage("zavez-final", Luck::Lose);
  server.Wind(90 * kMinute);
  EXPECT_THAT(Letters(), testing::IsEmpty());
  WatchMatches();
  const std::vector told = {std::pair(kPrizeWon, static_cast<Time>(server.Now()))};
  EXPECT_EQ(Letters(), told);
  server.Wind(3 * kDay);
  EXPECT_EQ(Letters(), told) << "once";

  server.Wind(kStart - server.Now());
  Stage("zavez-final", Luck::Lose);
  server.Wind(kFinal + 2 * kDay - kStart);
  EXPECT_THAT(Letters(), testing::IsEmpty());
  server.Wind(kHour);
  EXPECT_THAT(Letters(), testing::ElementsAre(std::pair(kPrizeWon, kFinal + 2 * kDay)));
}

TEST_F(Circuit, AMatchThatWasBegunTellsNothingUntilItsResultIsSeenOrItsRewardClaimed) {
  for (const bool claims : {false, true}) {
    server.Wind(kStart - server.Now());
    Stage("zavez-final", Luck::Lose);
    server.Wind(90 * kMinute);
    const Fields finale = {{"match_id", Data("aux/get-status")["match_ids"].back()}};
    const Json played = Data("match/play", finale)["match"];
    EXPECT_TRUE(Data("match/get-info", finale).contains("prematch"));
    EXPECT_THAT(Letters(), testing::IsEmpty());
    EXPECT_EQ(Data("match/play", finale)["match"], played) << "from its first round on";

    if (claims) ClaimMatchRewards();
    Data("team/get-home", {{"seen_match", claims ? "" : finale[0].second}});
    EXPECT_EQ(Letters().size(), 1);
    EXPECT_EQ(Data("match/get-info", finale)["match"], played);
  }
}

TEST_F(Circuit, AWinCountsForTheAchievementOnceItIsSeen) {
  Stage("zavez-final", Luck::Win);
  const auto wins = [&] {
    const Json data = Data("team/get-achievements", {{"team_id", std::to_string(homeId)}});
    EXPECT_EQ(data["achievements"][1]["type"], "powerhouse");
    return data["achievements"][1]["current_value"].get<int>();
  };
  const int before = wins();
  server.Wind(90 * kMinute);
  EXPECT_EQ(wins(), before);
  WatchMatches();
  EXPECT_EQ(wins(), before + 1);
}

TEST_F(Circuit, WhatWasToldWhileItsMatchStillWaitsIsNotToldAgain) {
  Stage("doz-playoffs", Luck::Lose);
  server.Wind(kDay);
  EXPECT_THAT(Letters(), testing::IsEmpty());
  server.Change([&](World& world) {
    Inbox& inbox = world.inboxes.at(homeId);
    for (const Tournament& tournament : world.tournaments)
      for (std::set<Id>* told : {&inbox.knockOutsTold, &inbox.prizesTold}) told->insert(tournament.id);
  });
  EXPECT_THAT(Letters(), testing::IsEmpty());
  server.Wind(2 * kDay);
  EXPECT_THAT(Letters(), testing::IsEmpty());
}

}  // namespace
}  // namespace server
