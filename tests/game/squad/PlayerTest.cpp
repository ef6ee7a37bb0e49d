/*
 * Checks the player record and the Player wrapper around it, first with small literal texts and
 * then with whole replies compared member by member with the simulated server's own team. PlayerOf
 * and TeamOf parse a text into a record and wrap it. Several wrappers can share one record, and a
 * change of team made through one is seen through the others. What a text leaves out reads as
 * zero, empty or absent rather than as an error.
 */
#include <cmath>

#include "engine/core/Text.h"
#include "game/squad/Team.h"
#include "tests/game/support/RecordTable.h"
#include "tests/game/support/ReplyTest.h"

namespace vexa {

namespace {

using testing::ElementsAre;
using testing::Pair;

Player PlayerOf(std::string_view text) { return Player(FromJsonText<PlayerDTO>(text)); }
Team TeamOf(std::string_view text) { return Team(FromJsonText<TeamDTO>(text)); }

// The order is that of the skill numbers, control being 1 and enthusiasm 12, so a result can be
// compared with 1 to 12 directly. The parameter is generic because a player's skills and his last
// increases are both passed in.
std::vector<float> ByName(const auto& skills) {
  return {skills.control(),  skills.reflexes(),    skills.crosshairPosition(), skills.communication(),
          skills.morale(),   skills.calling(),     skills.movement(),          skills.gameSense(),
          skills.grenades(), skills.channelMeta(), skills.charisma(),          skills.enthusiasm()};
}

TEST(PlayerRecord, IsSound) {
  ExpectSoundRecord<PlayerDTO>([](auto record) {
    const Player player(record);
    EXPECT_EQ(player.appearance->playerID, player.playerID());
    // The sum comes from a fractional power, which is not a number for a negative base, so odd
    // values in a record must not reach it unchecked.
    EXPECT_TRUE(std::isfinite(player.GetSkinValueSum()));
  });
}

TEST(PlayerRecord, WhatIsLeftOutReadsAsNothing) {
  const Player player = PlayerOf(R"({"training": {"role_up": {"igl": 2}}})");
  EXPECT_EQ(player.lastTrainedIglRoleUp(), 2);
  EXPECT_THAT(ByName(player.skills), testing::Each(0));
  EXPECT_THAT(ByName(player.lastTrainedSkillUps), testing::Each(0));
  // Each value is expected to be 0, so adding them up checks them in one go.
  EXPECT_EQ(player.ageYears() + player.tagline() + player.freeAgent_Price() + player.stats.kills(), 0);
  EXPECT_EQ(player.stats.rating() + player.playerEquipment.totalValue() + player.GetRoleSkillSum().rifler, 0);
  EXPECT_FALSE(player.isModified());
  // It is the presence of the member that counts, not its value: even a 0 marks the player as
  // modified.
  EXPECT_TRUE(PlayerOf(R"({"tutorial_modified": 0})").isModified());
}

TEST(PlayerRecord, SkillsAreNumberedFromOneToTwelve) {
  // The skills are listed backwards on purpose, so that reading them by position instead of by
  // name would give wrong numbers.
  const std::string skills = R"({"enthusiasm": 12, "charisma": 11, "channelmeta": 10, "grenades": 9, "gamesense": 8,
      "movement": 7, "calling": 6, "morale": 5, "communication": 4, "crosshair": 3, "reflexes": 2, "control": 1})";
  const Player player =
      PlayerOf(Format(R"({"skill_attributes": {0}, "training": {"skill_attribute_increases": {0}}})", skills));
  // Runs past both ends: -1, 0 and 13 belong to no skill and must give 0 instead of failing.
  for (int index = -1; index <= 13; ++index) {
    const float expected = index >= 1 && index <= 12 ? index : 0;
    EXPECT_EQ(player.skills.GetSkillFromIndex(index), expected);
    EXPECT_EQ(player.lastTrainedSkillUps.GetSkillFromIndex(index), expected);
  }
  EXPECT_THAT(ByName(player.skills), ElementsAre(1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12));
}

TEST(PlayerRecord, RawSkillMapsAreOnlyCheckedWhenAskedFor) {
  // The "?" is not a map, yet reading the record succeeds. The error comes from GetPlayerSkillUps,
  // when the raw value is first converted.
  const auto record = FromJsonText<PlayerDTO>(R"({"skills": {"1": 40.5, "12": 7}, "training": {"skill_up": "?"}})");
  EXPECT_THAT(record.GetPlayerSkills(), ElementsAre(Pair(1, 40.5f), Pair(12, 7)));
  EXPECT_THROW(record.training->GetPlayerSkillUps(), JsonError);
  EXPECT_TRUE(PlayerDTO().GetPlayerSkills().empty());
}

TEST(PlayerRecord, WrappersOfOneRecordWearWhatTheTeamHas) {
  Player player = PlayerOf(
      R"({"id": 5, "appearance": "{\"rigContainerId\": 3}", "team": {"id": 1, "logo": "first", "shirt": {"DetailIndex": 4}}})");
  // The wrapper made here is gone at the end of the statement while its looks are used further on.
  // They must therefore belong to the shared record that player keeps alive, not to the wrapper.
  // The appearance itself arrives as JSON inside a string.
  const CharacterAppearanceSettings& looks = *Player(player.ShareDataTransferObject()).appearance;
  EXPECT_EQ(looks.rigContainerId, 3);
  EXPECT_EQ(looks.playerID, 5);

  // The id is 2 more than 4294967296, and the looks keep the lower 32 bits, which gives 2. This
  // team brings no logo and no shirt, so those of the first team stay on.
  player.SetTeam(TeamOf(R"({"team_id": 4294967298})"));
  EXPECT_EQ(looks.teamID, 2);
  EXPECT_EQ(looks.logoJSON, "first");
  EXPECT_EQ(looks.shirtData->DetailIndex, 4);

  const Team given = TeamOf(R"({"id": 3, "logo": "second", "shirt": {}})");
  // Building a wrapper with a team dresses the shared looks as well. The shirt is the team's own
  // object, not a copy, hence the comparison with given.shirtData().
  EXPECT_EQ(Player(given, player.ShareDataTransferObject()).team->teamID(), 3);
  EXPECT_EQ(looks.logoJSON, "second");
  EXPECT_EQ(looks.shirtData, given.shirtData());
}

TEST(PlayerRecord, SkinValuesLieOnAFlatteningCurve) {
  // The total is divided by 2,916,000 and raised to the power 0.4. One skin of 1,000,000 gives
  // about 0.343 and then 0.652; with the second skin the total is exactly 2,916,000, which gives
  // 1. Ten times the value therefore counts only about 2.5 times as much, and a negative total
  // counts as 0.
  const std::pair<const char*, float> cases[] = {{"", 0},
                                                 {R"({"value": 1000000})", 0.652f},
                                                 {R"({"value": 1000000}, {"value": 1916000})", 1},
                                                 {R"({"value": 10000000})", 1.637f},
                                                 {R"({"value": -5})", 0}};
  for (const auto& [skins, sum] : cases)
    EXPECT_NEAR(PlayerOf(Format(R"({"equipment": {"skins": [{0}]}})", skins)).GetSkinValueSum(), sum, 0.001) << skins;
}

using PlayerReplies = ReplyTest;

TEST_F(PlayerReplies, TheSquadIsAsTheServerKnowsIt) {
  const auto players = WrapAll<Player>(Read<Records<PlayerDTO>>(Fetch("player/get-players"), "players"));
  const server::Team team = HomeTeam();
  // The loop below pairs both lists by index, so it may start only when they are equally long.
  ASSERT_EQ(players.size(), team.players.size());
  for (size_t index = 0; index < players.size(); ++index) {
    const Player& player = players[index];
    const server::Player& known = team.players[index];
    EXPECT_EQ(player.playerID(), known.id);
    EXPECT_EQ(player.nickname(), known.nickname);
    EXPECT_EQ(player.onTeam(), known.onTeam);
    EXPECT_EQ(player.price(), known.Price());
    EXPECT_EQ(player.sellValue(), known.SellValue());
    EXPECT_EQ(player.signed_(), known.signedAt);
    EXPECT_THAT(ByName(player.skills), testing::Pointwise(testing::FloatNear(0.006), known.skills));

    // The wrapper gives whole numbers, rounded down, so the server's value is floored before the
    // comparison: 61.9 has to read as 61.
    const auto role = [&](server::Role role) { return std::floor(server::RoleValue(known.skills, role)); };
    const auto [rifler, awper, igl, support, streamer] = player.GetRoleSkillSum();
    using enum server::Role;
    const auto roles = ElementsAre(role(Rifler), role(Sniper), role(Leader), role(Support), role(Streamer));
    // The sums can be had together or one at a time, and both ways have to agree with the server.
    // Its Sniper and Leader are the awper and igl here.
    EXPECT_THAT((std::vector{rifler, awper, igl, support, streamer}), roles);
    EXPECT_THAT((std::vector{player.riflerRoleSkillSum(), player.awperRoleSkillSum(), player.iglRoleSkillSum(),
                             player.supportRoleSkillSum(), player.streamerRoleSkillSum()}),
                roles);

    const PlayerStat& stats = player.stats;
    const server::Stats& career = known.career;
    EXPECT_THAT(
        (std::vector{stats.kills(), stats.deaths(), stats.assists(), stats.damage(), stats.headshots(), stats.kast(),
                     stats.traded(), stats.survived(), stats.multiKills(), stats.openingKills(), stats.clutchesWon()}),
        ElementsAre(career.kills, career.deaths, career.assists, career.damage, career.headshots, career.kast,
                    career.traded, career.survived, career.multiKills, career.openingKills, career.clutchesWon));
    EXPECT_FLOAT_EQ(stats.rating(), career.Rating());

    EXPECT_EQ(player.playerEquipment.totalValue(), team.EquipmentValue(known));
    EXPECT_NEAR(player.GetSkinValueSum(), std::pow(team.EquipmentValue(known) / 2'916'000.0, 0.4), 1e-4);
    // There is one reference for each weapon slot, in the server's order, even where nothing is
    // equipped.
    ASSERT_EQ(player.weaponReferences.size(), server::kWeaponSlots.size());
    for (size_t slot = 0; slot < server::kWeaponSlots.size(); ++slot) {
      const WeaponReference& weapon = player.weaponReferences[slot];
      const server::Skin* skin = team.Equipped(known, server::kWeaponSlots[slot]);
      EXPECT_NE(weapon.type, MatchTypes::Weapon_Type::none) << weapon.typeString();
      // An empty slot has no skin on either side; both then count as 0, so they match.
      EXPECT_EQ(weapon.skin ? weapon.skin->id() : 0, skin ? skin->id : 0);
    }
    EXPECT_EQ(player.appearance->teamID, team.id);
    EXPECT_EQ(player.appearance->logoJSON, team.logo);
  }
}

TEST_F(PlayerReplies, FreeAgentsCarryTheirOffers) {
  const auto agents = WrapAll<Player>(Read<Records<PlayerDTO>>(Fetch("transfer/get-daily-free-agents"), "players"));
  // Read after the fetch, so that these are the offers the reply was made from.
  const auto offers = HomeTeam().freeAgents.offers;
  ASSERT_EQ(agents.size(), offers.size());
  EXPECT_EQ(agents[0].freeAgent_Price(), offers[0].price);
  // The server's clock stands at noon, so 43200 seconds are left until the offers change at
  // midnight.
  EXPECT_EQ(agents[0].expiresIn(), 12 * 3600);
  EXPECT_TRUE(agents[0].isNew());
  EXPECT_FALSE(agents[0].isBought());
  // A free agent belongs to nobody, so the wrapper has no team at all rather than an empty one.
  EXPECT_FALSE(agents[0].team);
}

}  // namespace

}  // namespace vexa
