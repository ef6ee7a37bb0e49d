/*
 * Feeds JSON text to the round log's data objects and checks what they make of it, with no page or
 * server involved. The three helpers enter at different depths: a single action, a round's
 * summary, or a whole round that holds both. Tests of correct input compare fields, defaults and
 * the pause after an action. The last test goes through the whole round, because an error has to
 * name the path from the round down to the bad value.
 */
#include <gmock/gmock.h>

#include "engine/core/Text.h"
#include "game/viewer/MapRoundDAO.h"
#include "game/viewer/clips/MatchClip.h"

namespace vexa {
namespace {

using testing::ElementsAre;
using testing::FieldsAre;
using testing::IsEmpty;
using testing::Pair;
using testing::StartsWith;
using testing::ThrowsMessage;
using Type = MatchTypes::Type;

RoundActions ActionOf(std::string_view text) { return RoundActions::RoundActionsFromToken(*ParseJson(text)); }

// The index is the round's place in the map and matters only to the overtime check, so other tests
// leave it at 0.
MapRoundDAO RoundOf(std::string_view text, int index = 0) {
  return {FromJsonText<std::shared_ptr<MapRoundDTO>>(text), index};
}

MapRoundInfoDAO InfoOf(std::string_view text) {
  return MapRoundInfoDAO(FromJsonText<std::shared_ptr<MapRoundInfoDTO>>(text));
}

TEST(RoundLog, AnActionHasEveryKeyAtTheTopAndFewerBelow) {
  // The type is in lower case and the outcome is a number. The expected PLAYER_DAMAGE and
  // CRITICAL_SUCCESS show that an action accepts both forms.
  const std::string keys = R"("type": "player_damage", "outcome": 3, "player_id": 1, "enemy_player_id": 2, "team_id": 3,
      "area": "MID", "cash_type": "ROUND_END", "cash": 4, "damage": 5, "return_damage": 6, "weapon_id": 7,
      "enemy_weapon_id": 8, "is_kill": true, "is_return_kill": false, "hit_area": "HEAD", "damage_type": "BOMB_EXPLOSION",
      "time": 9, "players": [{"player_id": 10}], "card_id": [11, 12], "equipment": [{"player_id": 13, "cash": 14, "id": 15}])";
  std::string text = "{" + keys + "}";
  // Wraps the text from the inside out. Three passes around the first object give four levels, one
  // more than the log keeps, so the third level must come out with no sub-actions.
  for (int level = 0; level < 3; ++level) text = "{" + keys + R"(, "sub_actions": [)" + text + "]}";
  const RoundActions top = ActionOf(text);
  const RoundActions &sub = top.subActions.at(0), &lowest = sub.subActions.at(0);

  for (const RoundActions& one : {top, sub, lowest})
    EXPECT_THAT(std::tuple(one.action_type, one.action_outcome, one.playerID, one.playerID_Enemy, one.team_id, one.area,
                           one.cash_type, one.cash, one.damage, one.damage_return, one.weapon_id, one.enemy_weapon_id,
                           one.is_kill, one.damage_is_return_kill, one.hit),
                FieldsAre(Type::PLAYER_DAMAGE, MatchTypes::Action_Outcome::CRITICAL_SUCCESS, 1, 2, 3, "MID",
                          MatchTypes::Cash_Type::ROUND_END, 4, 5, 6, 7, 8, true, false, MatchTypes::Hit_Area::HEAD));
  // These fields are read only from a top action. The levels below carry the same keys in the text
  // and must still hold the defaults.
  const auto ofTheTop = [](const RoundActions& one) {
    return std::tuple(one.damage_type, one.time, one.players, one.card_ids, one.equipmentList);
  };
  // The player in the text has no role, so SUPPORT here is the default.
  EXPECT_THAT(ofTheTop(top), FieldsAre(MatchTypes::Damage_Type::BOMB_EXPLOSION, 9,
                                       ElementsAre(FieldsAre(10, MatchTypes::Player_Role::SUPPORT)),
                                       ElementsAre(11, 12), ElementsAre(FieldsAre(13, 14, 15))));
  EXPECT_THAT(ofTheTop(sub), FieldsAre(MatchTypes::Damage_Type::SHOT, 0, IsEmpty(), IsEmpty(), IsEmpty()));
  EXPECT_EQ(sub.sequence, 0);
  EXPECT_THAT(lowest.subActions, IsEmpty());
}

TEST(RoundLog, PlaybackPausesForWhatIsWorthALook) {
  // An action that deserves no pause still gets this tiny one, which differs from the plain 0 of a
  // highlight or a sub-action.
  constexpr float kNone = 0.00001f;
  const std::string control = R"({"type": "MAP_CTRL"})", other = R"({"type": "SHOT"})",
                    kill = R"({"type": "PLAYER_DAMAGE", "is_return_kill": true})",
                    hurt = R"({"type": "PLAYER_DAMAGE"})";
  // Place matters among the sub-actions. A return kill alone pauses a GRENADE, but not with a SHOT
  // after it; map control counts in third place and no longer in fourth. CASH and SMOKE get no
  // pause from the same control that gives CALLING 0.3.
  const struct {
    const char* type;
    std::vector<std::string> below;
    float pause;
    const char* outcome = "SUCCESS";
  } cases[] = {{"MAP_CTRL", {}, 0.3f},
               {"MAP_CTRL", {}, kNone, "NOTHING"},
               {"BOMB_PLANT", {}, 0.3f, "FAIL"},
               {"BOMB_DEFUSE", {}, 0.3f},
               {"HIGHLIGHT", {}, 0.3f},
               {"CARD_PICK", {}, 2.5f},
               {"CARD_PICK", {}, kNone, "NOTHING"},
               {"CASH", {control}, kNone},
               {"SMOKE", {control}, kNone},
               {"REFLEX", {}, kNone},
               {"CALLING", {control}, 0.3f},
               {"GAMESENSE", {hurt}, kNone},
               {"GRENADE", {kill}, 0.3f},
               {"GRENADE", {kill, other}, kNone},
               {"CONTROL", {kill, control}, 0.3f},
               {"REFLEX", {other, other, control}, 0.3f},
               {"MORALE", {other, other, other, control}, kNone}};
  for (const auto& [type, below, pause, outcome] : cases) {
    const std::string text =
        "{" + Format(R"("type": "{0}", "outcome": "{1}", "sub_actions": [{2}])", type, outcome, Join(below, ",")) + "}";
    EXPECT_EQ(ActionOf(text).sequence, pause) << text;
  }
}

TEST(RoundLog, TheHighlightFlagDecidesAlone) {
  // The flag wins over the CARD_PICK type, and neither the pause of 2.5 nor the sub-action in the
  // text is taken over.
  const RoundActions shown = ActionOf(R"({"highlight": true, "seed": 5, "type": "CARD_PICK", "sub_actions": [{}]})");
  EXPECT_THAT(std::tuple(shown.action_type, shown.matchClip->seed, shown.sequence, shown.subActions.size()),
              FieldsAre(Type::HIGHLIGHT, 5, 0, 0));
  // A flag that is present but false also overrules the type: the result is a bare CONTROL without
  // player, pause or clip.
  const RoundActions passed = ActionOf(R"({"highlight": false, "type": "MAP_CTRL", "player_id": 7})");
  EXPECT_THAT(std::tuple(passed.action_type, passed.playerID, passed.sequence, passed.matchClip),
              FieldsAre(Type::CONTROL, 0, 0, nullptr));
}

TEST(RoundLog, TheSummaryGoesByKeysAndKeepsThePlayersOrder) {
  // Team 2 comes first in the text, so values must be placed by key. Player 12 stands before 7,
  // which sorting the ids as numbers would turn round.
  const MapRoundInfoDAO info = InfoOf(
      R"({"equipment_value": {"2": 20, "1": 10}, "player_cash": {"12": 800, "7": 1400}, "player_weapons": {"7": [1, 2]}})");
  EXPECT_THAT(std::tuple(info.team1EquipmentValue(), info.team2EquipmentValue(), info.playerIDs, info.playerCash,
                         info.playerWeapons),
              FieldsAre(10, 20, ElementsAre(12, 7), ElementsAre(800, 1400), ElementsAre(Pair(7, ElementsAre(1, 2)))));
  // A missing team 1 is filled with 0 to keep team 2 in second place. With no values the list
  // stays empty, and the accessor has to answer 0 without reading it.
  EXPECT_THAT(InfoOf(R"({"equipment_value": {"2": 20}})").EquipmentValue, ElementsAre(0, 20));
  EXPECT_THAT(std::tuple(InfoOf("{}").EquipmentValue, InfoOf("{}").team2EquipmentValue()), FieldsAre(IsEmpty(), 0));

  using enum RoundTypes;
  // The element type is deduced from the first entry, so that one is spelled out as a pair. Unlike
  // an action's type, the win type is case-sensitive: "kill" gives None.
  for (const auto& [key, type] : {std::pair("BOMB_EXPLODE", Explode),
                                  {"AVERTED", Diffuse},
                                  {"BOMB_DEFUSE", Diffuse},
                                  {"KILL", Kill},
                                  {"TIMEOUT", Timeout},
                                  {"kill", None}})
    EXPECT_EQ(InfoOf(std::string(R"({"win_type": ")") + key + "\"}").winType(), type) << key;
}

TEST(RoundLog, ARoundKnowsItsSidesAndOvertime) {
  // The score lists one team only, so the second team's score must read as 0.
  constexpr std::string_view kText = R"({"score": [3], "round_info": {"winner": 2, "t": 1}, "actions": []})";
  const MapRoundDAO round = RoundOf(kText, 30);
  EXPECT_THAT(std::tuple(round.team1Score(), round.team2Score(), round.team1IsWinner(), round.team2IsWinner(),
                         round.team1IsTerrorist(), round.team2IsTerrorist()),
              FieldsAre(3, 0, false, true, true, false));
  EXPECT_FALSE(round.isOvertime());
  EXPECT_TRUE(RoundOf(kText, 31).isOvertime());
}

TEST(RoundLog, WhatCannotBeReadIsNamed) {
  // Each expected text is the start of the message: keys joined by dots, list places in brackets
  // counted from 0. A null in second place is therefore reported as actions[1].
  const std::pair<const char*, const char*> cases[] = {
      {R"({"actions": []})", "round_info:"},
      {R"({"round_info": {}, "actions": null})", "actions:"},
      {R"({"round_info": {"player_cash": {"x": 1}}, "actions": []})", "round_info.player_cash"},
      {R"({"round_info": {}, "actions": [{}, null]})", "actions[1]:"},
      {R"({"round_info": {}, "actions": [{"type": "DANCE"}]})", "actions[0].type:"},
      {R"({"round_info": {}, "actions": [{"card_id": 4}]})", "actions[0].card_id:"},
      {R"({"round_info": {}, "actions": [{"sub_actions": [{"cash": "5"}]}]})", "actions[0].sub_actions[0].cash:"}};
  for (const auto& [text, field] : cases)
    EXPECT_THAT([&] { RoundOf(text); }, ThrowsMessage<JsonError>(StartsWith(field)));
}

}  // namespace
}  // namespace vexa
