#include "tests/server/ServerTest.h"

namespace server {
namespace {

class AcademyPathsTest : public ServerTest {
 protected:
  void Complete() {
    ChangeHome([](Team& team) {
      team.academy.acceptedSpins = Academy::kSpins;
      team.academy.spin.clear();
    });
  }
  Json Standing() { return {Reply("youth/get"), Data("player/get-players")}; }
  void ExpectRefused(const std::string& path, const char* error, const Fields& fields = {}) {
    const Json before = Standing();
    EXPECT_EQ(Reply(path, fields).value("error", ""), error) << path;
    EXPECT_EQ(Standing(), before) << path;
  }
  static Fields Selling(Id id) { return {{"sell_player_id", std::to_string(id)}}; }
};

TEST_F(AcademyPathsTest, OnlyACompleteYouthIsHiredAndOnlyForOneOfTheAcademy) {
  for (const char* path : {"youth/hire", "youth/sell"}) ExpectRefused(path, "not_available");
  Complete();
  ExpectRefused("youth/hire", "too_many_players");
  for (const Id id : {Home().players.front().id, Id{1}}) ExpectRefused("youth/hire", "not_available", Selling(id));

  const Json youth = Data("youth/get").at("player");
  ChangeHome([](Team& team) { team.players.pop_back(); });
  Data("youth/hire");
  const Json hired = Data("player/get-players").at("players").back();
  for (const char* key : {"id", "nickname", "appearance", "skills"}) EXPECT_EQ(hired.at(key), youth.at(key)) << key;
  EXPECT_EQ(hired.at("on_team"), false);
}

TEST_F(AcademyPathsTest, EachWayOutPaysOnceAndBringsANewYouthNextDay) {
  ChangeHome([](Team& team) {
    team.staff.talents = {};
    team.staff.talents[1][2] = 2;  // a fifth less to wait
    team.staff.talents[2].fill(Staff::kTopTalentLevel);
  });
  for (const std::string path : {"youth/hire", "youth/sell", "youth/delete"}) {
    Complete();
    const Json youth = Data("youth/get").at("player"), reserve = Data("player/get-players").at("players").at(6);
    const Fields fields = path == "youth/hire" ? Selling(Home().players.at(6).id) : Fields();
    const std::int64_t cash = Home().cash;
    const Json pay = path == "youth/hire"   ? reserve.at("sell_value")
                     : path == "youth/sell" ? youth.at("sell_value")
                                            : Json(0);

    EXPECT_EQ(Data(path, fields).at("next_youth_ready_in"), 16 * kHour) << path;
    EXPECT_EQ(Home().cash - cash, pay) << path;
    ExpectRefused(path, "not_available", fields);
    time = time + 16 * kHour;
    const Json next = Data("youth/get");
    EXPECT_NE(next.at("player").at("id"), youth.at("id"));
    EXPECT_EQ(next.at("accepted_spins"), 0);
    EXPECT_EQ(next.at("spin_ready"), true);
  }
}

TEST_F(AcademyPathsTest, HomeCountsDownToTheNextSpinAndTellsTheWholeWait) {
  const auto expectWait = [&](Json left, Time whole) {
    const Json youth = Data("team/get-home")["youth"];
    EXPECT_EQ(youth["next_roll_in"], left);
    EXPECT_EQ(youth["next_token_in_max"], whole);
  };
  ChangeHome([](Team& team) {
    team.staff.talents = {};
    team.academy.acceptedSpins = 3;
  });
  Data("youth/accept-spin");
  expectWait(5 * kMinute, 5 * kMinute);
  time = time + 2 * kMinute;
  expectWait(3 * kMinute, 5 * kMinute);
  time = time + 3 * kMinute;
  const Time period = Home().youthTokens.period;
  expectWait(0, period);
  ChangeHome([&](Team& team) {
    team.youthTokens.counted = 0;
    team.youthTokens.countedAt = time;
  });
  expectWait(2 * period, 2 * period);
  EXPECT_EQ(Data("youth/get")["next_spin_in"], 2 * period);
  Data("youth/delete");
  time = time + kHour;
  expectWait(19 * kHour, 20 * kHour);
}

TEST_F(AcademyPathsTest, AYouthSellsForAQuarterAlsoOnceHeIsHired) {
  ChangeHome([](Team& team) {
    team.staff.talents = {};
    team.academy.acceptedSpins = Academy::kSpins - 1;
    team.players.pop_back();
  });
  const Json youth = Data("youth/accept-spin")["player"];
  Player equal = Home().academy.youth;
  equal.rebate = 0;
  EXPECT_NEAR(youth["sell_value"].get<double>(), static_cast<double>(equal.SellValue()) / 4, 1);
  Data("youth/hire");
  EXPECT_EQ(Data("player/get-players")["players"].back()["sell_value"], youth["sell_value"]);
}

}  // namespace
}  // namespace server
