/*
 * Checks how a team is read from the server's JSON and what its parts share. Most tests build a
 * Team from a short text and look at one rule: which id counts, how cards are joined, who keeps
 * the record alive, what an unreadable shirt does. The last one compares a team found through the
 * server with the server's own.
 */
#include "game/squad/Team.h"

#include "engine/core/Text.h"
#include "game/character/CharacterAppearanceSettings.h"
#include "game/identity/LogoDataObject.h"
#include "tests/game/support/RecordTable.h"
#include "tests/game/support/ReplyTest.h"

namespace vexa {

namespace {

Team TeamOf(std::string_view text) { return Team(FromJsonText<TeamDTO>(text)); }

TEST(TeamRecord, IsSound) {
  ExpectSoundRecord<TeamDTO>([](auto record) { Team(record).teamID(); });
}

TEST(TeamRecord, TheIdIsTheFirstThatIsPresentCutTo32Bits) {
  // A 0 counts as present, a null doesn't. Only the low 32 bits are kept: 4294967297 is 2^32 + 1
  // and gives 1, and 2147483648 is 2^31 and turns into the lowest int.
  const std::pair<const char*, int> cases[] = {
      {R"({"team_id": 7, "id": 9})", 7},    {R"({"team_id": 0, "id": 9})", 0},
      {R"({"team_id": null, "id": 9})", 9}, {"{}", 0},
      {R"({"team_id": 4294967297})", 1},    {R"({"id": 2147483648})", INT32_MIN}};
  for (const auto& [text, id] : cases) EXPECT_EQ(TeamOf(text).teamID(), id) << text;
}

TEST(TeamRecord, JoinsBothListsOfCardsAndLeavesTheRecordAsItCame) {
  const Team first = TeamOf(R"({"tacticscards": [{"id": 2}], "cards": [{"id": 1}, null]})");
  // The second team is made from the record of the first. Had joining the lists written to that
  // record, it would have more than two cards.
  for (const Team& team : {first, Team(first.ShareDataTransferObject())}) {
    ASSERT_EQ(team.cards.size(), 2u);
    EXPECT_EQ(team.cards[0].id(), 1);
    EXPECT_EQ(team.cards[1].id(), 2);
    EXPECT_EQ(team.ladderRating.tier(), 0);
  }
}

TEST(TeamRecord, PartsOutliveTheirTeamAndLinkedPlayersKeepNothingAliveForEver) {
  std::weak_ptr<TeamDTO> record;
  std::optional<Player> kept;
  {
    Team team = TeamOf(R"({"name": "Owls", "shirt": {}, "players": [{"id": 1}, {"id": 2, "stats": {"kills": 9}}]})");
    record = team.ShareDataTransferObject();
    EXPECT_FALSE(team.players[1].team);
    // Links every player to the team that holds him. If this made a ring of owning pointers, the
    // record could never expire below.
    for (Player& player : team.players) player.SetTeam(team);
    kept = team.players[1];
  }
  EXPECT_EQ(kept->team->teamName(), "Owls");

  const PlayerStat stats = kept->stats;
  kept.reset();
  // The stats are still held here, so they must live on without keeping the whole team's record.
  EXPECT_TRUE(record.expired());
  EXPECT_EQ(stats.kills(), 9);
}

TEST(TeamRecord, AShirtThatCantBeReadCountsAsNoneAndTheRestIsUsed) {
  // A number that isn't accepted, a text in place of a number, and a number in place of the whole
  // shirt.
  for (const char* shirt : {R"({"CanvasColor": 900})", R"({"DetailIndex": "many"})", "7"}) {
    const Team team(FromJsonText<TeamDTO>(Format(R"({"shirt": {0}, "name": "Orcas"})", shirt)));
    EXPECT_FALSE(team.shirtData()) << shirt;
    EXPECT_EQ(team.teamName(), "Orcas");
    const auto looks = CharacterAppearanceSettings::Parse(Format(R"({"shirtData": {0}, "playerID": 7})", shirt));
    ASSERT_TRUE(looks) << shirt;
    EXPECT_TRUE(!looks->shirtData && looks->playerID == 7) << shirt;
  }
}

TEST(TeamRecord, AskingForAPlayersTeamChangesNoShirt) {
  Team team = TeamOf(R"({"id": 1, "logo": "new", "players": [{"team": {"id": 2, "logo": "old"}}]})");
  Player& player = team.players[0];
  player.SetTeam(team);
  // Reading the team comes before the look at the shirt on purpose: it must not bring back the old
  // logo from the player's own record.
  EXPECT_EQ(player.team->players.size(), 1u);
  EXPECT_EQ(player.appearance->logoJSON, "new");
}

using TeamReplies = ReplyTest;

TEST_F(TeamReplies, AFoundTeamIsAsTheServerKnowsIt) {
  const server::Team known = HomeTeam();
  const auto teams = WrapAll<Team>(Read<Records<TeamDTO>>(Fetch("team/search", {{"q", known.name}}), "teams"));
  ASSERT_EQ(teams.size(), 1u);
  const Team& team = teams[0];
  EXPECT_EQ(team.teamID(), known.id);
  EXPECT_EQ(team.teamName(), known.name);
  EXPECT_EQ(team.country(), known.country);
  EXPECT_EQ(team.language(), known.language);
  EXPECT_EQ(team.created(), known.created);
  EXPECT_EQ(team.ladderRating.tier(), known.ladder.Tier());
  EXPECT_EQ(team.logo(), known.logo);
  // Written again, both designs say all that the server said.
  EXPECT_EQ(*ParseJson(ToJsonText(LogoDataObject::Parse(team.logo()))), *ParseJson(known.logo));
  // Compared as parsed JSON, so differences in spacing don't count.
  EXPECT_EQ(*ParseJson(ToJsonText(team.shirtData())), *ParseJson(known.shirt));
}

}  // namespace

}  // namespace vexa
