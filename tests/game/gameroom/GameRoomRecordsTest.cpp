/*
 * Parses JSON into game-room and training DTOs, wraps them in DAOs and checks what the wrappers
 * derive from the raw records. The first cases use small hand-written records with some fields
 * left out on purpose. The last one runs a training on the test server and compares the room,
 * brought up to date from the reply, with the server's own team. Order matters there: the room is
 * fetched and the server's team copied before the training, and the expected gains are differences
 * between that copy and a later one.
 */
#include "game/gameroom/GameRoomDAO.h"
#include "game/gameroom/TeamTrainingDAO.h"
#include "tests/game/support/RecordTable.h"
#include "tests/game/support/ReplyTest.h"

namespace vexa {

namespace {

using testing::ElementsAre;
using testing::FieldsAre;

// Keeps the order of the list, so the ElementsAre checks below pin the order of the players as
// well as who is there.
std::vector<int> IdsOf(const std::vector<GameRoomPlayerDAO>& players) {
  std::vector<int> ids;
  for (const GameRoomPlayerDAO& player : players) ids.push_back(player.playerID());
  return ids;
}

TEST(GameRoomRecords, AreSound) {
  ExpectSoundRecord<GameRoomDTO>([](auto record) { GameRoomDAO(record).GetMainTeamAppearanceSettings(); });
  ExpectSoundRecord<TeamTrainingDTO>([](auto record) { TeamTrainingDAO(record).getResultPlayers(); });
}

TEST(GameRoomRecords, TheSquadIsSplitInOrderAndAPlayerMayLackAnAppearance) {
  // Player 2 has no appearance at all and player 4 has one that is cut off after its first brace.
  // Both must stay in their team lists.
  const GameRoomDAO room(FromJsonText<GameRoomDTO>(R"({"players": [{"id": 1, "appearance": "{}"},
      {"id": 2, "on_team": true, "team": {"id": 9}}, {"id": 3, "on_team": true, "appearance": "{}", "team": {"id": 9}},
      {"id": 4, "appearance": "{"}]})"));
  EXPECT_THAT(IdsOf(room.GetMainTeam()), ElementsAre(2, 3));
  EXPECT_THAT(IdsOf(room.GetAcademyTeam()), ElementsAre(1, 4));
  // Settings line up by place with the players of the same team, so a player without a usable
  // appearance leaves a null instead of shortening the list.
  EXPECT_THAT(room.GetMainTeamAppearanceSettings(), ElementsAre(nullptr, room.players[2].appearance));
  EXPECT_THAT(room.GetAcademyTeamAppearanceSettings(), ElementsAre(room.players[0].appearance, nullptr));
  // The appearance text itself holds no ids, so 3 and 9 can only come from the player record
  // around it.
  EXPECT_THAT(std::tie(room.players[2].appearance->playerID, room.players[2].appearance->teamID), FieldsAre(3, 9));
  // The JSON has no staff, training or team of its own here, and their numbers read as 0.
  EXPECT_THAT(std::tuple(room.staffLevel(), room.training.tokens(), room.team.teamID()), FieldsAre(0, 0, 0));

  // The list is a temporary that ends with this statement, yet the reference must stay usable.
  // That works because copies of a player's DAO share one Player, as the address check below
  // shows.
  const Player& fromAListThatIsGone = room.GetMainTeam()[1].GetAsPlayer();
  EXPECT_EQ(fromAListThatIsGone.playerID(), 3);
  EXPECT_EQ(&fromAListThatIsGone, &room.players[2].GetAsPlayer());
  EXPECT_EQ(room.players[2].GetAsPlayer().appearance, room.players[2].appearance);
  const GameRoomTeamDAO copy = room.team;
  EXPECT_EQ(&copy.GetAsTeam(), &room.team.GetAsTeam());
}

TEST(GameRoomRecords, ATrainingSkipsResultsWithoutAPlayerAndCountsTwoSkills) {
  // The second result names no player and is skipped, the first has a reward without a list in it,
  // and the third brings one skill where two can be shown.
  const TeamTrainingDAO training(FromJsonText<TeamTrainingDTO>(R"({"results": [{"player": {"id": 1}, "reward": {}},
      {"views_added": 5}, {"player": {"id": 2, "on_team": true}, "skills": [{"skill": 4, "score": 0.5, "value": 31.5}]}]})"));
  EXPECT_THAT(IdsOf(training.getResultPlayers()), ElementsAre(1, 2));
  EXPECT_TRUE(training.academyTeamResults().at(0).rewards.empty());
  const TrainingAndStreamingData result = training.mainTeamResults().at(0);
  // With a single skill sent, the second pair falls back to index 0 and amount 0.
  EXPECT_THAT(
      std::tuple(result.skillUp0Index(), result.skillUp0Amount(), result.skillUp1Index(), result.skillUp1Amount()),
      FieldsAre(4, 0.5, 0, 0));
}

using GameRoomReplies = ReplyTest;

TEST_F(GameRoomReplies, ATrainingBringsTheRoomUpToDate) {
  server.Change([](server::World& world) {
    // One point short of level 8, so the XP of a single training lifts the staff from 7 to 8.
    world.teams[0].staff.xp = server::Staff::LevelXp(8) - 1;
    // A streaming player gets his views, subscribers and cash checked in the loop below, but not
    // his skills.
    world.teams[0].players[0].isStreaming = true;
  });
  GameRoomDAO room(Read<GameRoomDTO>(Fetch("team/get-game-room", {{"team_id", std::to_string(homeTeamID)}})));
  const server::Team before = HomeTeam();
  EXPECT_THAT(std::tuple(room.team.teamID(), room.staffLevel(), room.GetMainTeam().size()),
              FieldsAre(homeTeamID, 7, 5));

  const TeamTrainingDAO training(Read<TeamTrainingDTO>(Fetch("training/run-team-training")));
  room.UpdateLevelDataFromTraining(training.staffLevel);
  room.UpdatePlayerDataFromTraining(training.getResultPlayers());
  const server::Team after = HomeTeam();
  EXPECT_THAT(std::tuple(room.staffLevel(), room.staffXP()), FieldsAre(8, before.staff.xp + training.xpPoint()));
  EXPECT_EQ(training.staffLevel.nextLevelXP(), server::Staff::LevelXp(9));
  // Neither update above touches room.training, so it still holds the count from before the
  // training, which costs one token.
  EXPECT_EQ(training.tokenInfo.tokens(), room.training.tokens() - 1);

  std::int64_t cash = before.cash;
  // Has to stop the test on a mismatch, because the loop reads results, players and the room by
  // one shared index.
  ASSERT_EQ(training.results.size(), after.players.size());
  for (size_t index = 0; index < after.players.size(); ++index) {
    const TrainingAndStreamingData& result = training.results[index];
    const server::Player& known = after.players[index];
    EXPECT_EQ(result.viewsUp(), known.views - before.players[index].views);
    EXPECT_EQ(result.subsUp(), known.subscriptions - before.players[index].subscriptions);
    for (const RewardDAO& reward : result.rewards)
      if (reward.type() == RewardUtility::RewardType::Cash) cash += reward.amount();
    if (known.isStreaming) continue;

    const GameRoomPlayerDAO& player = room.players[index];
    // The reply counts skills from 1 and lastGains from 0: index 4 is read from lastGains at 3. An
    // index of 0 would make at() throw.
    EXPECT_FLOAT_EQ(result.skillUp0Amount(), known.lastGains.at(result.skillUp0Index() - 1));
    EXPECT_NEAR(player.lastTrainedSkillUps.GetSkillFromIndex(result.skillUp1Index()), result.skillUp1Amount(), 0.006);
    // Works out the role's value from the gains alone, since the room reports how far a role rose
    // and not where it stands.
    const auto rise = [&](server::Role role) {
      return testing::FloatNear(server::RoleValue(known.lastGains, role), 0.006);
    };
    using enum server::Role;
    // The room's Awper and Igl are the server's Sniper and Leader; the two lists must keep the
    // same order.
    EXPECT_THAT(
        (std::vector{player.lastTrainedRiflerRoleUp(), player.lastTrainedAwperRoleUp(), player.lastTrainedIglRoleUp(),
                     player.lastTrainedSupportRoleUp(), player.lastTrainedStreamerRoleUp()}),
        ElementsAre(rise(Rifler), rise(Sniper), rise(Leader), rise(Support), rise(Streamer)));
  }
  // Rewards were added up before the loop skipped streaming players, so their cash is part of this
  // sum.
  EXPECT_EQ(cash, after.cash);
}

}  // namespace

}  // namespace vexa
