#include "game/ladder/LadderDAO.h"
#include "game/ladder/LadderRanking.h"
#include "game/ladder/LadderReward.h"
#include "tests/game/support/RecordTable.h"
#include "tests/game/support/ReplyTest.h"

namespace vexa {
namespace {

using testing::ElementsAre;
using testing::FieldsAre;
using testing::StartsWith;
using testing::ThrowsMessage;
using LadderTest = ReplyTest;

LadderDAO LadderOf(std::string_view text) { return LadderDAO(FromJsonText<LadderDTO>(text)); }

TEST_F(LadderTest, RecordsAreSound) {
  ExpectSoundRecord<LadderDTO>([](auto record) {
    if (record->rating && record->season) LadderDAO(record).rating.previousTier();
  });
  ExpectSoundRecord<ClaimedLadderRewardDTO>();
}

TEST_F(LadderTest, TiersHaveNames) {
  std::vector<std::string> names;
  for (int tier = -1; tier <= 18; ++tier) names.push_back(LadderRating::GetTierName(tier));
  EXPECT_THAT(names,
              ElementsAre("", "Bronze 1", "Bronze 1", "Bronze 2", "Bronze 3", "Bronze 4", "Bronze Elite", "Silver 1",
                          "Silver 2", "Silver 3", "Silver Elite", "Gold 1", "Gold 2", "Gold Elite", "Platinum 1",
                          "Platinum Elite", "Diamond Elite", "Supreme Master", "Global Elite", ""));
}

TEST_F(LadderTest, ACopiedRatingChangesTierAlone) {
  const LadderRating source(
      FromJsonText<TeamLadderRatingDTO>(R"({"tier": 4, "next_tier": 5, "rating": 37, "season_high_rating": 80})"));
  const auto changed = [&](bool higher) {
    LadderRating copy;
    copy.Copy(source);
    copy.ChangeTier(higher);
    return std::tuple(copy.tier(), copy.nextTier(), copy.rating(), copy.seasonHighRating());
  };
  EXPECT_THAT(changed(true), FieldsAre(5, 6, 0, 80));
  EXPECT_THAT(changed(false), FieldsAre(3, 4, 100, 80));
  EXPECT_EQ(LadderRating(FromJsonText<TeamLadderRatingDTO>(R"({"tier": 17})")).nextTier(), 17);
}

TEST_F(LadderTest, CountsWhatWaitsAndNeedsItsRatingAndSeason) {
  const LadderDAO ladder = LadderOf(R"({"rating": {}, "season": {}, "claimable_tier": {"rewards": []},
      "rewards": [{"claimable": true}, {"claimable": true, "claimed": true}, {}]})");
  EXPECT_THAT(
      std::tuple(ladder.ClaimableRewardsCount(), ladder.TierToClaim(), ladder.claimableTier->ClaimableTierCount()),
      FieldsAre(1, true, 0));
  EXPECT_THAT([] { LadderOf(R"({"season": {}})"); }, ThrowsMessage<JsonError>(StartsWith("rating")));
  EXPECT_THAT([] { LadderOf(R"({"rating": {}})"); }, ThrowsMessage<JsonError>(StartsWith("season")));
}

TEST_F(LadderTest, TheOlderRewardReadsWhatItsTypeHas) {
  const std::pair<const char*, const char*> cases[] = {
      // type, token, crate, rarity, amount, value
      {R"({"type": "cash", "amount": 69, "rarity": 2})", "Cash Skin General 0 0 69"},
      {R"({"type": "token", "token": "ladder", "amount": 64})", "Token Ladder General 0 64 0"},
      {R"({"type": "token", "token": "credit", "rarity": 3})", "Token Credit General 3 0 0"},
      {R"({"type": "token", "token": "tacticcard"})", "Token TacticCard General 0 0 0"},
      {R"({"type": "skin", "is_crate": true, "rarity": 2})", "Crate Skin Skin 2 1 0"},
      {R"({"type": "skin", "is_crate": false, "amount": 3})", "Skin Skin General 0 3 0"},
      {R"({"type": "general"})", "Crate Skin General 0 1 0"},
      {R"({"type": "tacticscard", "rarity": 4})", "TacticCard Skin General 4 1 0"},
      {R"({"type": "tacticcard"})", "Token Skin General 0 0 0"},
      {R"({"type": "cash", "reward": {"type": "key", "amount": 2, "rarity": 5}})", "Key Skin General 0 2 0"},
      {R"({"type": null})", "Token Skin General 0 0 0"}};
  for (const auto& [text, expected] : cases) {
    const LadderReward reward = LadderReward::LadderRewardFromToken(*ParseJson(text));
    EXPECT_EQ(Format("{0} {1} {2} {3} {4} {5}", NameOf(reward.ladderRewardType), NameOf(reward.tokenRewardType),
                     NameOf(reward.crateRewardType), reward.rarity, reward.amount, reward.value),
              expected)
        << text;
  }
  const LadderReward outer = LadderReward::LadderRewardFromToken(
      *ParseJson(R"({"claimed": true, "rating": 40, "reward": {"claimable": true, "rating": 1}})"));
  EXPECT_THAT(std::tuple(outer.claimed, outer.claimable, outer.rating), FieldsAre(true, false, 40));
}

TEST_F(LadderTest, ARankingMarksTheOwnTeamAndAnEntryMayLackItsTeam) {
  const server::Team known = HomeTeam();
  const Json rating = Fetch("ladder/get-ladder").at("rating");
  Json entry = Fetch("ladder/get-rank").at("global_bottom").at(1);
  const LadderRanking own = LadderRanking::LadderRankingFromToken(entry);
  EXPECT_THAT(own, FieldsAre(known.ladder.Tier(), known.ladder.PointsClimbed(), rating["global_rank"].get<int>(),
                             rating["region_rank"].get<int>(), rating["country_rank"].get<int>(), true, testing::_));
  EXPECT_EQ(own.team.teamName(), known.name);

  entry.erase("team");
  EXPECT_EQ(LadderRanking::LadderRankingFromToken(entry).team.teamID(), 0);
}

TEST_F(LadderTest, IsAsTheServerKnowsIt) {
  const auto setPoints = [&](int points) {
    server.Change([&](server::World& world) { world.teams[0].ladder.points = points; });
  };
  setPoints(665);
  Fetch("ladder/get-ladder");
  setPoints(745);
  const Json data = Fetch("ladder/get-ladder");
  const LadderDAO ladder(Read<LadderDTO>(data));
  EXPECT_THAT(std::tuple(LadderRating::GetTierName(ladder.rating.tier()), ladder.rating.rating(),
                         ladder.ClaimableRewardsCount()),
              FieldsAre("Silver 2", 45, 4));
  EXPECT_EQ(ladder.tokens(), HomeTeam().ladderTokens.Count(kStartUtc));
  EXPECT_EQ(ladder.rewards.at(0).reward.amount(), server::LadderReward(70).amount);
  EXPECT_THAT(std::tuple(ladder.claimableTier.value().tier(), ladder.claimableTier->ClaimableTierCount()),
              FieldsAre(6, 10));
  const ClaimableTier older = ClaimableTier::ClaimableTierFromToken(data["claimable_tier"]);
  EXPECT_THAT(std::tuple(older.tier, older.season, older.tierRewards.at(4).isCrate),
              FieldsAre(6, ladder.season.season(), true));

  const server::World world = server.Snapshot();
  ASSERT_EQ(ladder.matches.size(), world.ladderRecords.at(homeTeamID).matches.size());
  for (const FixtureDAO& fixture : ladder.matches) {
    const server::Match& match = world.matches.at(std::stoi(fixture.ID()));
    EXPECT_THAT(std::tuple(fixture.name(), fixture.winner(), fixture.team2.teamName()),
                FieldsAre("Ladder", match.Winner(), world.FindTeam(match.teams[1])->name));
  }
}

}  // namespace
}  // namespace vexa
