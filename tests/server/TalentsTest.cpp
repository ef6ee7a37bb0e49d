#include "server/world/Talents.h"

#include <gmock/gmock.h>

#include "tests/server/ServerTest.h"

namespace server {
namespace {

class TalentsTest : public ServerTest {
 protected:
  /// What the paths tell of one and the same world, in which only this talent is taken, up to this level.
  struct Outcome {
    double gains = 0, aimGains = 0, withoutAim = 0, cardsFound = 0, copiesEach = 0, xp = 0, trainingWait = 0;
    double trainingCap = 0, columns = 0, chipWorth = 0, chipRarity = 0, spinWait = 0, fittingChips = 0, youthWait = 0;
    double youthCap = 0, cash = 0, views = 0, agentPrice = 0, salePrice = 0, skipPrice = 0;
  };

  Outcome With(int member, int talent, int level) {
    server.Change([&](World& world) { world = start; });
    ChangeHome([&](Team& team) {
      team.staff = {.xp = Staff::LevelXp(40)};
      FitTokensToTalents(team, kStart);
      team.academy.spin.clear();
      team.academy.youth.skills = {60, 60, 60};
      team.trainingTokens.Add(kTrainings, kStart);
      team.youthTokens.Add(2 * kSpins, kStart);
      for (Player& player : team.players) player.isStreaming = !player.onTeam;
    });
    for (int taken = 0; taken < level; ++taken)
      Data("staff/add-talent", {{"staff", std::to_string(member)}, {"talent", std::to_string(talent)}});

    Outcome outcome;
    for (int training = 0; training < kTrainings; ++training) Train(outcome);
    Spin(outcome);
    const Team team = Home();
    outcome.trainingWait = team.trainingTokens.period, outcome.trainingCap = team.trainingTokens.max;
    outcome.youthWait = team.youthTokens.period, outcome.youthCap = team.youthTokens.max;
    outcome.agentPrice = Data("transfer/get-daily-free-agents")["players"][0]["free_agent"]["price"];
    Data("transfer/sell-player", {{"player_id", std::to_string(team.players.back().id)}});
    outcome.salePrice = Home().cash - team.cash;
    return outcome;
  }

 private:
  static constexpr int kTrainings = 8, kSpins = 15;

  void Train(Outcome& outcome) {
    const Json training = Data("training/run-team-training");
    outcome.xp += training["xp_points"].get<int>();
    for (const Json& result : training["results"]) {
      outcome.views += result["views_added"].get<int>();
      for (const Json& skill : result["skills"]) {
        EXPECT_THAT(skill["score"].dump(), testing::MatchesRegex("[0-9]\\.[0-9]{1,2}"));
        (skill["skill"] <= 3 ? outcome.aimGains : outcome.gains) += skill["score"].get<double>();
      }
      EXPECT_LE(result["skills"].size(), 2) << "the game would leave the third out of its sums";
      if (result["type"] == "training")
        outcome.withoutAim +=
            std::ranges::none_of(result["skills"], [](const Json& skill) { return skill["skill"] <= 3; });
      for (const Json& reward : result["reward"]["rewards"]) {
        if (!reward.contains("card")) outcome.cash += reward["amount"].get<int>();
        if (reward.contains("card")) ++outcome.cardsFound, outcome.copiesEach = reward["amount"];
      }
    }
  }

  void Spin(Outcome& outcome) {
    for (int spin = 0; spin < kSpins; ++spin) {
      const Json spun = Data(spin == 0 ? "youth/spin" : "youth/respin");
      outcome.columns = spun["spin"].size();
      EXPECT_EQ(spun["spinner_columns"], outcome.columns);
      for (int place = 0; place < 15; ++place) {
        const Json& chip = spun["spin"][place / 5][place % 5];
        outcome.chipWorth += chip["v1"].get<double>() / (2 * chip["r"].get<int>() - 1);
        outcome.chipRarity += chip["r"].get<int>();
        outcome.fittingChips += chip["s1"] <= 3;
      }
    }
    const Json accepted = Data("youth/accept-spin");
    outcome.spinWait = accepted["next_spin_in"], outcome.skipPrice = accepted["spin_reset_cost"];
  }

  World start = (Data("transfer/get-daily-free-agents"), server.Snapshot());
};

TEST_F(TalentsTest, EachDoesWhatItsTextSays) {
  struct Case {
    int member, talent, level;
    double Outcome::* changed;
    double least, most;  // times what it is without the talent
  };
  const Case cases[] = {
      {1, 1, 5, &Outcome::gains, 1.1, 1.25},       {1, 2, 3, &Outcome::aimGains, 1.1, 1.25},
      {1, 2, 4, &Outcome::withoutAim, 0, 0},       {1, 3, 5, &Outcome::cardsFound, 1.1, 2.5},
      {1, 3, 4, &Outcome::copiesEach, 2, 2},       {1, 4, 5, &Outcome::xp, 1.25, 1.25},
      {1, 5, 5, &Outcome::trainingWait, 0.8, 0.8}, {1, 5, 4, &Outcome::trainingCap, 1.16, 1.17},
      {2, 1, 1, &Outcome::columns, 1.33, 1.34},    {2, 1, 5, &Outcome::columns, 1.66, 1.67},
      {2, 1, 5, &Outcome::chipWorth, 1.3, 1.3},    {2, 2, 5, &Outcome::chipRarity, 1.03, 1.2},
      {2, 3, 5, &Outcome::spinWait, 0.5, 0.5},     {2, 4, 5, &Outcome::fittingChips, 1.2, 2.2},
      {2, 5, 5, &Outcome::youthWait, 0.8, 0.8},    {2, 5, 4, &Outcome::youthCap, 1.16, 1.17},
      {3, 1, 2, &Outcome::cash, 1.19, 1.2},        {3, 1, 3, &Outcome::cash, 1.29, 1.3},
      {3, 1, 5, &Outcome::views, 1.29, 1.31},      {3, 2, 2, &Outcome::cash, 1.05, 2},
      {3, 3, 5, &Outcome::agentPrice, 0.8, 0.8},   {3, 4, 5, &Outcome::salePrice, 1.25, 1.25},
      {3, 5, 5, &Outcome::skipPrice, 0.6, 0.6},
  };
  const Outcome plain = With(1, 1, 0);
  for (const Case& test : cases) {
    SCOPED_TRACE(testing::Message() << test.member << "_" << test.talent << " at " << test.level);
    const double ratio = With(test.member, test.talent, test.level).*test.changed / plain.*test.changed;
    EXPECT_THAT(ratio, testing::AllOf(testing::Gt(test.least - 0.001), testing::Lt(test.most + 0.001)));
  }
}

TEST_F(TalentsTest, AWaitingSpinKeepsItsColumns) {
  ChangeHome([](Team& team) { team.staff.talents[1][0] = 2; });
  EXPECT_EQ(Data("youth/respin")["spin"].size(), 3);
  EXPECT_EQ(Data("youth/accept-spin")["spinner_columns"], 5);
}

TEST_F(TalentsTest, TheOlderTreeRefusesWhatItsPageWouldNotOffer) {
  ChangeHome([](Team& team) { team.staff.xp = Staff::LevelXp(12); });
  const auto taken = [&](const char* talent, int tries) {
    int count = 0;
    while (tries-- > 0) count += Data("team/add-talent", {{"talent", talent}})["success"].get<bool>();
    return count;
  };
  EXPECT_EQ(taken("unheard_of", 1), 0);
  EXPECT_EQ(taken("stream_revenue", 1), 0) << "it hangs from another";
  EXPECT_EQ(taken("partnership_manager", 6), 5);
  EXPECT_EQ(taken("stream_revenue", 4), 4);
  EXPECT_EQ(taken("follower_loyalty", 1), 0) << "its tier opens at ten";
  EXPECT_EQ(taken("luck", 1), 1);
  EXPECT_EQ(taken("follower_loyalty", 3), 2) << "the pool is empty";
}

}  // namespace
}  // namespace server
