// Sponsors' offers, signatures and payments.

#include "tests/server/ServerTest.h"

namespace server {
namespace {

// Signs through the server's own calls and then moves the base's clock, so a test sees payments
// and expiry purely as later replies tell them.
class SponsorTest : public ServerTest {
 protected:
  // Asked afresh each time, so the answer follows the clock and any signature made since.
  Json Sponsors() { return Data("team/get-sponsor")["sponsors"]; }
  /// The reply's error, or null.
  Json Sign(int length, int boost, int skip = 0, int otherSponsor = 0) {
    // The id comes from the current reply, so by default the sponsor at hand is signed;
    // `otherSponsor` 1 shifts it to one that is not on offer.
    return Reply("club/sign-sponsor",
                 {{"sponsor_id", std::to_string(Sponsors()["sponsor_id"].get<int>() + otherSponsor)},
                  {"sponsor_type", std::to_string(length)},
                  {"minigame_result", std::to_string(boost)},
                  {"skip", std::to_string(skip)}})["error"];
  }
  /// As the next reply tells them.
  std::int64_t Credits() { return Reply("staff/get")["user"]["credits"]; }
};

TEST_F(SponsorTest, PaysDayByDayAndTheRestOnTheLastThenAnotherSponsorOffers) {
  const Json offer = Sponsors();
  time += 5 * kDay;
  EXPECT_EQ(Sponsors(), offer);
  const std::int64_t before = Credits();
  ASSERT_EQ(Sign(1, 13), nullptr);
  const std::int64_t total = Sponsors()["sponsor_income"]["total_credits"];
  const std::int64_t daily = Sponsors()["sponsor_income"]["credits_per_day"];
  // Seven equal days could not show that the last one pays the rest, which is the total less six
  // times the daily sum.
  ASSERT_NE(total, 7 * daily);

  const Time signedAt = kStart + 5 * kDay;
  for (const auto& [since, paid] : {std::pair{kDay - 1, std::int64_t{0}},
                                    {kDay, daily},
                                    {7 * kDay - 1, 6 * daily},
                                    {7 * kDay, total},
                                    {30 * kDay, total}}) {
    // Counted from the signature rather than added up, so the rows do not depend on each other.
    time = static_cast<double>(signedAt + since);
    EXPECT_EQ(Credits(), before + paid) << since;
    // Without a running contract the default of 0 stands in for a missing expiry.
    EXPECT_EQ(Sponsors().value("sponsor_expiry", Time{0}), std::max<Time>(0, 7 * kDay - since));
  }
  EXPECT_NE(Sponsors()["sponsor_id"], offer["sponsor_id"]);
}

TEST_F(SponsorTest, ThanksByTheTierThatTheTeamHeldWhenTheContractEnded) {
  for (const auto& [points, tier, away] : {std::tuple{1250, 12, 30 * kDay}, {100, 1, 3 * kDay}}) {
    ChangeHome([&](Team& team) { team.ladder.points = points; });
    ASSERT_EQ(Sign(0, 0), nullptr);
    const std::int64_t total = Sponsors()["sponsor_income"]["total_credits"];
    time += away;  // the longer one also sees a season of the ladder end, which costs three tiers
    const Json letters = Data("message/get-messages", {{"offset", "0"}, {"limit", "150"}})["messages"];
    // A total of 100 at tier 12 gives 5 * 100 * 12, so "[cash=6000]".
    const std::string bonus = "[cash=" + std::to_string(5 * total * tier) + "]";
    const auto thanks = [&](const Json& letter) {
      return letter.value("message_type", 0) == 17 && letter["replace"]["[amount]"] == bonus;
    };
    EXPECT_EQ(std::ranges::count_if(letters, thanks), 1) << tier;
  }
}

TEST_F(SponsorTest, HoldsTheBoostWithinZeroAndTwenty) {
  for (const auto& [boost, percent] : {std::pair{-50, 100}, {900, 120}}) {
    // Must be read before signing; entry 0 is the deal that length 0 signs.
    const double offered = Sponsors()["deal_info"][0]["total_credits"];
    ASSERT_EQ(Sign(0, boost), nullptr);
    EXPECT_NEAR(Sponsors()["sponsor_income"]["total_credits"].get<double>(), offered * percent / 100, 1);
    // Lets the three-day contract run out, or the next signature would be refused.
    time += 3 * kDay;
  }
}

TEST_F(SponsorTest, BooksASignatureOnceAndRefusesAllOthers) {
  ChangeHome([](Team& team) { team.credits = 889; });
  EXPECT_EQ(Sign(0, 20, 1), "not_enough_credits");
  EXPECT_EQ(Sign(3, 0), "not_available");
  EXPECT_EQ(Sign(-1, 0), "not_available");
  EXPECT_EQ(Sign(0, 0, 0, 1), "not_available");

  // Skipping costs 890 credits: 889 were refused above, and these leave exactly 0.
  ChangeHome([](Team& team) { team.credits = 890; });
  EXPECT_EQ(Sign(0, 20, 1), nullptr);
  time += 60;
  // The same signature sent again succeeds, but neither charges again nor restarts the three days.
  EXPECT_EQ(Sign(0, 20, 1), nullptr);
  EXPECT_EQ(Sign(1, 20, 1), "has_sponsor");
  EXPECT_EQ(Sign(0, 20, 0), "has_sponsor");
  EXPECT_EQ(Credits(), 0);
  EXPECT_EQ(Sponsors()["sponsor_expiry"], 3 * kDay - 60);
  EXPECT_EQ(server.Snapshot().deeds.at(static_cast<Id>(homeId)).at(Deed::SignSponsor), 1);
}

}  // namespace
}  // namespace server
