#include "game/matchday/MatchDAO.h"
#include "game/matchday/PostMatchDAO.h"
#include "game/matchday/PostMatchDataEntity.h"
#include "game/matchday/PrematchData.h"
#include "game/viewer/MatchViewerDataEntity.h"
#include "game/viewer/clips/MatchClip.h"
#include "tests/game/support/RecordTable.h"
#include "tests/game/support/ReplyTest.h"

namespace vexa {
namespace {

using testing::ElementsAre;
using testing::FieldsAre;
using testing::StartsWith;
using testing::ThrowsMessage;

/// The least that makes a match, with `changes` merged in; a null there takes a key away.
MatchDAO MatchWith(std::string_view changes) {
  Json match = Json::parse(R"({"maps": [], "player_stats": [], "veto": [], "team1": {}, "team2": {}})");
  match.merge_patch(Json::parse(changes));
  return MatchDAO(Read<MatchDTO>(match));
}

auto Refuses(std::string field) { return ThrowsMessage<JsonError>(StartsWith(field + ":")); }

class MatchRecords : public ReplyTest {
 protected:
  /// The reply for the home team's first match in its secondary tournament, a best of three, or for its next one.
  Json FetchSeries(bool played) {
    const Json ids = Fetch("aux/get-status")["match_ids"];
    const std::string id = played ? ids.front() : ids.back();
    known = server.Snapshot().matches.at(std::stoi(id));
    return Fetch("match/get-info", {{"match_id", id}});
  }

  server::Match known;
};

TEST_F(MatchRecords, AreSound) {
  ExpectSoundRecord<MatchDTO>();
  ExpectSoundRecord<PreMatchDTO>([](auto record) {
    if (record->team1 && record->team2) PreMatchDAO(record).status();
  });
  ExpectSoundRecord<PostMatchDTO>([](auto record) { PostMatchDAO(record).IsTeam1RewardClaimed(); });
}

TEST_F(MatchRecords, AMatchNamesWhatItLacks) {
  const std::pair<const char*, const char*> unbuildable[] = {
      {R"({"maps": null})", "maps"},
      {R"({"player_stats": null})", "player_stats"},
      {R"({"veto": null})", "veto"},
      {R"({"team1": null})", "team1"},
      {R"({"team2": null})", "team2"},
      {R"({"player_stats": [[], null]})", "player_stats[1]"},
      {R"({"maps": [{"rounds": []}, {}]})", "maps[1].rounds"},
      {R"({"maps": [{"rounds": [{"round_info": {}, "actions": [{"time": "1"}]}]}]})",
       "maps[0].rounds[0].actions[0].time"}};
  for (const auto& [changes, field] : unbuildable) EXPECT_THAT([&] { MatchWith(changes); }, Refuses(field));

  const MatchDAO match = MatchWith(
      R"({"maps": [{"rounds": [], "score": [1]}], "player_stats": [[null, {"kills": 3}]], "win_chance": [[55, 45], [60]]})");
  EXPECT_EQ(match.team1PlayerStats().at(1).kills(), 3);
  EXPECT_THAT(match.winChancesTeam1(), ElementsAre(55, 60));
  EXPECT_THAT([&] { match.winChancesTeam2(); }, Refuses("win_chance[1][1]"));
  EXPECT_THAT([&] { match.team2PlayerStats(); }, Refuses("player_stats[1]"));
  EXPECT_THAT([&] { match.maps[0].team2Score(); }, Refuses("score[1]"));
  EXPECT_THAT([&] { match.maps[0].lastRound(); }, Refuses("rounds[0]"));
}

TEST_F(MatchRecords, KeysAreComparedExactly) {
  for (const auto& [changes, isTournament] : {std::pair(R"({"tournament_id": 0})", true),
                                              {R"({"tournament_id": 1, "type": "zavez"})", true},
                                              {R"({"type": "major"})", false},
                                              {R"({"tournament_id": 1, "type": "ladder"})", false},
                                              {R"({"tournament_id": 1, "type": "cup"})", false}})
    EXPECT_EQ(MatchWith(changes).IsTournament(), isTournament) << changes;

  const MatchDAO match = MatchWith(R"({"veto": [{"type": "b"}, {"type": "B"}],
      "maps": [{"name": "dust2", "t_first": 1, "rounds": []}, {"name": "Dust2", "t_first": 2, "rounds": []}]})");
  EXPECT_THAT(std::tuple(match.vetoes[0].choice(), match.maps[0].mapType(), match.maps[0].isTerroristsFirst()),
              FieldsAre(Veto::VetoChoice::Ban, MapType::Dust2, true));
  EXPECT_THAT(std::tuple(match.vetoes[1].choice(), match.maps[1].mapType(), match.maps[1].isTerroristsFirst()),
              FieldsAre(Veto::VetoChoice::Pick, MapType::None, false));
}

TEST_F(MatchRecords, APreviewNeedsItsTeamsAndTakesDemoVetoes) {
  EXPECT_THAT([] { PreMatchDAO(FromJsonText<PreMatchDTO>(R"({"team1": {}})")); }, Refuses("team2"));
  PreMatchDAO match(FromJsonText<PreMatchDTO>(R"({"team1": {}, "team2": {}, "veto": [{"name": "nuke"}]})"));
  EXPECT_THAT([&] { match.maps(); }, Refuses("maps"));
  for (const char* demo : {"", "{", "[]", R"({"data": {}})", R"({"data": {"veto": [{"name": "train"}]}})"})
    match.AddDemoVetoData(demo);
  ASSERT_EQ(match.vetoes.size(), 2);
  EXPECT_EQ(match.vetoes[1].map(), "train");
}

TEST_F(MatchRecords, AClaimIsWrittenIntoTheRecordThatThePageKeeps) {
  const PostMatchDataEntity entity = PostMatchDataEntity::FromJson(
      *ParseJson(R"({"postmatch": {"reward": {"team1": {"reward_id": 1234}, "team2": {"reward_id": "a"}}}})"));
  PostMatchDAO summary(entity.postMatch);
  EXPECT_EQ(TextOf(*std::get<PostMatchUnclaimedRewardDTO>(summary.Team1Reward()).reward_id), "1234");
  summary.SetTeam1Reward({.rewards = ParseJson("[7]")});

  const SharedJson option = entity.ToJson();
  EXPECT_EQ(option->at("postMatch")["reward"].dump(), R"({"team1":{"rewards":[7]},"team2":{"reward_id":"a"}})");
  const PostMatchDAO reopened(PostMatchDataEntity::FromJson(*option).postMatch);
  EXPECT_TRUE(reopened.IsTeam1RewardClaimed() && !reopened.IsTeam2RewardClaimed());

  const PostMatchDAO bare(FromJsonText<PostMatchDTO>(R"({"reward": {"team1": {"reward_id": null}, "team2": 5}})"));
  EXPECT_TRUE(bare.IsTeam1RewardClaimed() && bare.IsTeam2RewardClaimed());
  EXPECT_EQ(bare.team2bestPlayer.playerID(), 0);
}

/// Counts the kills that an action and those below it tell of.
void CountKills(const RoundActions& action, std::map<int, int>& kills) {
  if (action.is_kill) ++kills[action.playerID];
  if (action.damage_is_return_kill) ++kills[action.playerID_Enemy];
  for (const RoundActions& below : action.subActions) CountKills(below, kills);
}

TEST_F(MatchRecords, ABestOfThreeIsAsTheServerPlayedIt) {
  // It takes the whole road: the viewer reads the reply and hands it on in the page option.
  const auto reply = Read<MatchViewerDataEntity>(FetchSeries(true));
  const SharedJson option = PostMatchDataEntity{reply.match, reply.postmatch}.ToJson();
  const PostMatchDataEntity entity = PostMatchDataEntity::FromJson(*option);
  EXPECT_TRUE(*entity.ToJson() == *option);
  const MatchDAO match(entity.match);
  const PostMatchDAO summary(entity.postMatch);
  const server::MatchLog log = known.Replay();
  EXPECT_THAT(std::tuple(match.bestOf(), match.type(), match.IsTournament(), match.team2.teamID(), match.vetoes.size()),
              FieldsAre(3, Fixture::FixtureType::ZAVEZ, true, known.teams[1], 7));

  std::map<int, int> kills;
  int clips = 0;
  ASSERT_EQ(match.maps.size(), log.maps.size());
  for (size_t index = 0; const MatchMapDAO& map : match.maps) {
    const MapRoundDAO& last = map.lastRound();
    EXPECT_EQ(map.team1Score() + map.team2Score(), index);
    EXPECT_EQ((std::array{last.team1Score() + last.team1IsWinner(), last.team2Score() + last.team2IsWinner()}),
              log.maps[index++].score);
    EXPECT_EQ(last.current + 1, map.rounds.size());
    EXPECT_NE(map.mapType(), MapType::None);
    for (const MapRoundDAO& round : map.rounds) {
      EXPECT_NE(round.roundInfo.winType(), RoundTypes::None);
      for (const RoundActions& action : round.roundActions) {
        CountKills(action, kills);
        clips += action.matchClip && action.matchClip->GetTeam(action.matchClip->povId) != clips::Team::None;
      }
    }
  }
  EXPECT_GT(clips, 0);
  for (const WeaponReference& weapon : match.weaponReferences)
    EXPECT_NE(weapon.type, MatchTypes::Weapon_Type::none) << weapon.typeString();

  for (const int side : {0, 1}) {
    const std::vector<Player>& players = (side ? match.team2 : match.team1).players;
    for (size_t place = 0; place < 5; ++place) {
      EXPECT_EQ(kills[players.at(place).playerID()], log.stats[side][place].kills);
      EXPECT_EQ(match.playerStats[side].at(place).kills(), log.stats[side][place].kills);
    }
    const auto best = std::ranges::max_element(log.stats[side], {}, &server::Stats::Rating);
    const BestPlayerDAO& named = side ? summary.team2bestPlayer : summary.team1bestPlayer;
    EXPECT_EQ(named.playerID(), players[best - log.stats[side].begin()].playerID());
    EXPECT_FLOAT_EQ(named.accolades.at(0).amount(), best->Rating());
  }
  EXPECT_EQ(summary.playersKilled().size(), match.maps[0].rounds.size());
}

TEST_F(MatchRecords, OneThatIsYetToBePlayedReadsAlikeInBothForms) {
  const Json data = FetchSeries(false);
  const auto reply = Read<MatchViewerDataEntity>(data);
  EXPECT_FALSE(reply.match);
  const PreMatchDAO match(reply.prematch);
  EXPECT_THAT(std::tuple(match.status(), match.fixtureName, match.startIn(), match.team1.players.size()),
              FieldsAre(Fixture::Status::None, "Preliminary round", known.start - kStartUtc, 5));
  EXPECT_THAT(match.maps(), testing::ElementsAreArray(known.Maps(server.Snapshot())));
  EXPECT_EQ(match.winChancesTeam1().at(2) + match.winChancesTeam2().at(2), 100);

  const PrematchData older = PrematchData::PrematchDataFromToken(data["prematch"]);
  EXPECT_THAT(std::tuple(older.id, older.fixtureName, older.tournamentID, older.startIn, older.maps,
                         older.winChancesTeam2, older.team2.value().teamID(), older.vetoes.size()),
              FieldsAre(match.ID(), match.fixtureName, known.tournamentId, match.startIn(), match.maps(),
                        match.winChancesTeam2(), known.teams[1], 7));
}

TEST_F(MatchRecords, PlayingALadderMatchGivesItsRecordAndARewardToClaim) {
  const std::string id = Fetch("ladder/create-match")["match_id"];
  const auto reply = Read<MatchViewerDataEntity>(Fetch("match/play", {{"match_id", id}}));
  const MatchDAO match(reply.match);
  EXPECT_THAT(std::tuple(match.ID(), match.IsTournament(), match.maps.size()), FieldsAre(id, false, 1));

  const bool isFirst = match.team1.teamID() == homeTeamID;
  const PostMatchDAO summary(reply.postmatch);
  EXPECT_EQ(isFirst ? summary.Team1LadderRating() : summary.Team2LadderRating(), HomeTeam().ladder.PointsInTier());
  const auto reward = std::get<PostMatchUnclaimedRewardDTO>(isFirst ? summary.Team1Reward() : summary.Team2Reward());
  Fetch("team/claim-reward", {{"reward_id", TextOf(*reward.reward_id)}});
  const PostMatchDAO later(Read<PostMatchDTO>(Fetch("match/get-info", {{"match_id", id}}), "postmatch"));
  EXPECT_THAT(std::tuple(later.IsTeam1RewardClaimed(), later.IsTeam2RewardClaimed()), FieldsAre(isFirst, !isFirst));
}

}  // namespace
}  // namespace vexa
