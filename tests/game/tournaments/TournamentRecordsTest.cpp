#include "game/app/DataManager.h"
#include "game/squad/Team.h"
#include "game/tournaments/AuxStatusDAO.h"
#include "game/tournaments/MajorStatusDAO.h"
#include "game/tournaments/TournamentPrizeDAO.h"
#include "game/tournaments/TournamentPrizePoolData.h"
#include "game/tournaments/secondary/SecondaryTournamentData.h"
#include "server/world/competitions/Circuit.h"
#include "tests/game/support/RecordTable.h"
#include "tests/game/support/ReplyTest.h"
#include "tests/game/support/Watching.h"

namespace vexa {
namespace {

using testing::ElementsAre;
using testing::Field;
using testing::FieldsAre;
using testing::StartsWith;
using testing::ThrowsMessage;

auto HasId(const char* id) { return Field(&Fixture::id, id); }

class TournamentRecords : public ReplyTest {
 protected:
  TournamentRecords() { DataManager::Instance().GetUser().id = homeTeamID; }
};

TEST_F(TournamentRecords, AreSound) {
  ExpectSoundRecord<MajorStatusDTO>();
  ExpectSoundRecord<AUXStatusDTO>();
  ExpectSoundRecord<TournamentPrizeDTO>([](auto record) { TournamentPrizeDAO(record).tournamentReference.place(); });
}

TEST_F(TournamentRecords, StatusesAndStagesAreComparedExactly) {
  using enum CurrentRoundStatus;
  const struct {
    const char *status, *stage;
    CurrentRoundStatus parsed;
    bool isInMajor;
    int stageIndex;
  } cases[] = {
      {"active", "open_qual", Active, true, 0},          {"prequalified", "closed_qual", Prequalified, true, 1},
      {"qualified", "minor_groups", Qualified, true, 2}, {"eliminated", "minor_playoff", Eliminated, false, 3},
      {"not_drawn", "challengers", NotDrawn, true, 4},   {"not_qualified", "legends", NotQualified, false, 4},
      {"Eliminated", "champions", None, true, 5},        {"", "pre_minor", None, true, 0}};
  for (const auto& [status, stage, parsed, isInMajor, stageIndex] : cases) {
    const MajorStatusDAO major(
        Read<std::shared_ptr<MajorStatusDTO>>(Json{{"status", status}, {"current_stage", stage}}));
    EXPECT_THAT(
        std::tuple(major.currentRoundStatus(), major.IsInMajor(), major.IsEliminated(), major.currentStageAsInt()),
        FieldsAre(parsed, isInMajor, parsed == Eliminated, stageIndex))
        << status;
  }
}

TEST_F(TournamentRecords, NoStatusIsNotAnEmptyOne) {
  const MajorStatusDAO major;
  EXPECT_THAT(std::tuple(major.HasStatus(), major.IsInMajor(), major.currentRoundStatus()),
              FieldsAre(false, false, CurrentRoundStatus::None));
  const auto values = [](const AuxStatusDAO& aux) {
    return std::tuple(aux.tournamentID(), aux.round(), aux.isBronze(), aux.isEntrySeen(), aux.city());
  };
  EXPECT_THAT(values(AuxStatusDAO()), FieldsAre(-1, std::nullopt, std::nullopt, true, ""));
  EXPECT_THAT(values(AuxStatusDAO(std::make_shared<AUXStatusDTO>())), FieldsAre(0, 0, false, false, ""));
}

TEST_F(TournamentRecords, APrizeNoticeTellsWhatAndWhatFor) {
  const TournamentPrizeDAO prize(FromJsonText<TournamentPrizeDTO>(
      R"({"type": "cash", "reward_type": "major_place", "tournament_reference": {"tournament": "doz"}})"));
  EXPECT_THAT(std::tuple(prize.type(), prize.rewardType(), prize.prizeType(), prize.tournamentReference.fixtureType(),
                         prize.tournamentReference.place()),
              FieldsAre(LadderReward::LadderRewardType::Cash, Reward::RewardType::Cash,
                        TournamentPrizeData::TournamentPrizeType::Major, Fixture::FixtureType::DOZ, 0));
  EXPECT_EQ(TournamentPrizeDAO().prizeType(), TournamentPrizeData::TournamentPrizeType::AUX);
}

TEST_F(TournamentRecords, ThePrizePoolListsEveryPlacementBestFirst) {
  Json data = Fetch("tournament/get-prize-pools");
  const auto read = [&] { return TournamentPrizePoolData::TournamentPrizePoolDataFromToken(data); };
  const TournamentPrizePoolData pool = read();
  const auto expectAsKnown = [](const auto& prizes, const server::Format& format) {
    ASSERT_EQ(prizes.size(), format.prizes.size());
    for (size_t row = 0; row < prizes.size(); ++row) EXPECT_EQ(prizes[row].value().amount, format.prizes[row].cash);
  };
  expectAsKnown(pool.majorPrizes, server::MajorFormat());
  for (size_t brand = 0;
       const auto& prizes : {pool.vuverozivarPrizes, pool.zavezPrizes, pool.vureduruvPrizes, pool.dozPrizes})
    expectAsKnown(prizes, server::SecondaryFormats()[brand++]);
  EXPECT_EQ(pool.majorRegionalsPrize.value().amount, data["major"]["minor_playoff"]["amount"]);

  data["major"].erase("champions");
  data["doz"] = nullptr;
  const TournamentPrizePoolData less = read();
  EXPECT_THAT(std::tuple(less.majorPrizes.size(), less.majorPrizes[3].has_value(), less.majorPrizes[4].has_value(),
                         less.dozPrizes.size()),
              FieldsAre(9, false, true, 0));
  data["zavez"].erase("13");
  EXPECT_THAT(read, ThrowsMessage<JsonError>(StartsWith("zavez.13:")));
}

TEST_F(TournamentRecords, ASecondaryTournamentKeepsThePlayersMatches) {
  const SharedJson payload = ParseJson(R"({"current_stage": "Preliminary", "teams": [{"id": 1}, {"id": 2}, {"id": 3}],
      "preliminary_round": {
        "tables": {"1": [{"team_id": 2, "wins": 3, "losses": 3}], "2": [{"team_id": 1}], "3": [{"team_id": 1}]},
        "matches": [{"id": "a", "team1_id": 2, "team2_id": 1, "score": "", "winner": 1, "loser": 2},
                    {"id": "b", "team1_id": 2, "team2_id": 3}, {"id": "c", "team1_id": 1, "team2_id": 9}]},
      "champions_rounds": [{"round": 1, "matches": [{"id": "f", "team1_id": 3}, {}]}, {"round": 2, "matches": []}, {"matches": [{}]},
        {"round": 3, "matches": [{"id": "s"}]}, {"round": 4, "matches": [{"id": "q"}]}, {"round": 3, "matches": [{"id": "t"}]}]})");
  DataManager::Instance().GetUser().id = 4;
  const auto outside = DOZTournamentData::DOZTournamentDataFromToken(*payload);
  EXPECT_THAT(std::tuple(outside.playerIsInTournament, outside.usersGroupIndex, outside.preliminaryMatches.size(),
                         DataManager::Instance().GetTeam()),
              FieldsAre(false, 0, 3, nullptr));
  EXPECT_THAT(outside.championsSemiMatches, ElementsAre(HasId("s"), HasId("t")));

  DataManager::Instance().GetUser().id = 1;
  const auto groups = ZAVEZTournamentData::ZAVEZTournamentDataFromToken(*payload);
  EXPECT_THAT(std::tuple(groups.playerIsInTournament, groups.usersGroupIndex, groups.yourNextPreliminaryMatchIndex,
                         groups.currentStage),
              FieldsAre(true, 2, 1, AUXStage::Champions));
  EXPECT_THAT(groups.preliminaryMatches, ElementsAre(HasId("a"), HasId("c")));
  EXPECT_THAT(groups.championsQuarterMatches, ElementsAre(HasId("q")));
  EXPECT_EQ(groups.championsFinaleMatch.value().team1, groups.teams[2]);
  EXPECT_FALSE(groups.championsBronzeMatch);
  EXPECT_EQ(DataManager::Instance().GetTeam(), groups.teams[0]);

  const auto swiss = VUREDURUVTournamentData::VUREDURUVTournamentDataFromToken(*payload);
  EXPECT_THAT(std::tuple(swiss.teamMatchesWon, swiss.teamMatchesLost, swiss.preliminaryTable.at(0).standingProgress,
                         swiss.preliminaryTable[0].team),
              FieldsAre(1, 0, SwissStandingData::StandingProgress::Advanced, swiss.teams[1]));
  EXPECT_EQ(DOZTournamentData::DOZTournamentDataFromToken(Json::object()).currentStage, AUXStage::Preliminary);
}

TEST_F(TournamentRecords, TheHomePageIsToldWhatTheServerKnows) {
  const Json home = Fetch("team/get-home");
  server::World world = server.Snapshot();
  const server::Tournament& knownMajor = server::CurrentMajor(world, kStartUtc);
  const MajorStatusDAO major(Read<std::shared_ptr<MajorStatusDTO>>(home, "major_status"));
  EXPECT_THAT(std::tuple(major.currentRoundStatus(), major.majorID(), major.currentStageAsInt(), major.region(),
                         major.nextMatchIn()),
              FieldsAre(CurrentRoundStatus::Active, knownMajor.season.number, 2, "eur",
                        server::MatchesOf(world, knownMajor, homeTeamID).back()->start - kStartUtc));
  EXPECT_EQ(ToJsonText(Read<MajorStatusDTO>(Fetch("major/get-status"), "team")),
            ToJsonText(major.GetDataTransferObject()));

  const server::Tournament& knownAux = *server::CurrentSecondary(world, world.teams[0], kStartUtc);
  const AuxStatusDAO aux(Read<std::shared_ptr<AUXStatusDTO>>(Fetch("major/get-status"), "aux"));
  EXPECT_THAT(std::tuple(aux.tournamentID(), aux.city(), aux.round(), aux.matchIDs().size()),
              FieldsAre(knownAux.id, knownAux.city, 10, 3));

  const server::PrizeNotice notice = server::OpenPrizes(world, world.teams[0], kStartUtc).at(0);
  const TournamentPrizeDAO prize =
      WrapAll<TournamentPrizeDAO>(Read<Records<TournamentPrizeDTO>>(home, "tournament_prizes")).at(0);
  EXPECT_THAT(std::tuple(prize.rewardID(), prize.amount(), prize.tournamentReference.place(),
                         prize.tournamentReference.fixtureType()),
              FieldsAre(notice.rewardId, notice.prize->cash, notice.prize->place, Fixture::FixtureType::VuverOzivar));
}

TEST_F(TournamentRecords, AGroupOfTheMajorHasTheTableThatItsFixturesGive) {
  const Json data = Fetch("major/get-stage", {{"stage", "minor_groups"}});
  std::map<int, int> wins;
  WithElements(data, "matches", [&](const Json& match) { ++wins[Fixture::FixtureFromToken(match).winningTeamID]; });
  EXPECT_EQ(wins[0], 2) << "the third round is still to be played";
  int roundBalance = 0;
  ASSERT_EQ(data["table"].size(), 4);
  for (const Json& row : data["table"]) {
    const auto standing = Minor64TStandingData::Minor64TStandingDataFromToken(row);
    EXPECT_THAT(std::tuple(standing.wins, standing.losses, standing.matches),
                FieldsAre(wins[standing.teamID], 2 - wins[standing.teamID], 2));
    EXPECT_GE(standing.roundScore, 16 * standing.wins);
    roundBalance += standing.roundScore - standing.roundScoreAgainst;
  }
  EXPECT_EQ(roundBalance, 0);
}

TEST_F(TournamentRecords, EachBrandIsReadToItsFinal) {
  const auto expectFinished = [&](const SecondaryTournamentData& data, std::string_view type) {
    EXPECT_THAT(std::tuple(data.type, data.playerIsInTournament, data.championsSemiMatches.size()),
                FieldsAre(type, true, 2));
    EXPECT_EQ(data.championsFinaleMatch.value().team1->teamID(), data.championsSemiMatches.at(0).winningTeamID);
    EXPECT_EQ(data.championsBronzeMatch.value().team2->teamID(), data.championsSemiMatches.at(1).losingTeamID);
    EXPECT_EQ(data.status == "winner", data.championsFinaleMatch->IsWinner(homeTeamID));
    server.Wind(7 * server::kDay);
  };
  const auto fetchSeen = [&] {
    SeeAllResults(server);
    return Fetch("aux/get-status");
  };
  server.Wind(4 * server::kDay);
  const auto zavez = ZAVEZTournamentData::ZAVEZTournamentDataFromToken(fetchSeen());
  expectFinished(zavez, "zavez");
  EXPECT_THAT(std::tuple(zavez.preliminaryMatches.size(), zavez.preliminaryGroup4Table.size(),
                         zavez.championsQuarterMatches.size()),
              FieldsAre(3, 4, 4));

  const auto swiss = VUREDURUVTournamentData::VUREDURUVTournamentDataFromToken(fetchSeen());
  expectFinished(swiss, "vureduruv");
  const auto own = std::ranges::find(swiss.preliminaryTable, homeTeamID, &SwissStandingData::teamID);
  ASSERT_NE(own, swiss.preliminaryTable.end());
  EXPECT_THAT(std::tuple(own->wins, own->losses, own->team->teamName()),
              FieldsAre(swiss.teamMatchesWon, swiss.teamMatchesLost, HomeTeam().name));

  const auto doz = DOZTournamentData::DOZTournamentDataFromToken(fetchSeen());
  expectFinished(doz, "doz");
  EXPECT_THAT(doz.usersGroupIndex == 1 ? doz.preliminaryGroup1Table : doz.preliminaryGroup2Table,
              testing::Contains(Field(&StandingData::teamID, homeTeamID)));
}

}  // namespace
}  // namespace vexa
