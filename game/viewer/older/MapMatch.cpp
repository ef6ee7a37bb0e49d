/*
 * Turns the JSON of one map into plain structs, going down from map to rounds to each round's info
 * and actions. Errors travel up as JsonError. Those from the rounds stop at MapFromToken, while
 * those from the map's own score, name or first side reach its caller.
 */
#include "game/viewer/older/MapMatch.h"

#include "engine/core/Log.h"
#include "game/app/Config.h"
#include "game/net/Required.h"
#include "game/viewer/older/Keys.h"

namespace vexa::viewer {
namespace {

std::pair<int, int> ScoreOf(const Json& owner) {
  // Both numbers must be there, team 1's first; further ones are ignored.
  const auto score = Read<std::vector<int>>(owner, Keys::score);
  return {RequiredAt(score, 0, Keys::score), RequiredAt(score, 1, Keys::score)};
}

int PlayerIdOf(const std::string& key) {
  // The ids are member names and so come as text: "12" becomes 12. Text that gives no number, or
  // one too large for an int, throws instead of being cut short.
  const std::optional<std::int64_t> id = ParseInteger(key);
  if (!id || !std::in_range<int>(*id)) throw JsonError(key, "expected a player's id");
  return static_cast<int>(*id);
}

}  // namespace

RoundInfo RoundInfo::RoundInfoFromToken(const Json& info) {
  RoundInfo read;
  ReadInto(read.team1EquipmentValue, Member(info, Keys::equipment_value), "1");
  ReadInto(read.team2EquipmentValue, Member(info, Keys::equipment_value), "2");
  // Both lists grow in the same step, which keeps a player and his cash at one position.
  for (const auto& [player, cash] : Members(Member(info, "player_cash"))) {
    read.playerIds.push_back(PlayerIdOf(player));
    read.player_cash.push_back(Read<int>(cash));
  }
  for (const auto& [player, weapons] : Members(Member(info, "player_weapons")))
    read.playerWeapons[PlayerIdOf(player)] = Read<std::vector<int>>(weapons);
  ReadInto(read.whatTeamIsTerrorist, info, Keys::t);
  return read;
}

Round Round::RoundFromToken(const Json& round, int roundNr) {
  Round read;
  read.current = roundNr;
  read.isOvertime = roundNr > 30;
  std::tie(read.team1_round_score, read.team2_round_score) = ScoreOf(round);
  const Json& info = RequiredMember(round, Keys::round_info);
  read.winner = Read<int>(RequiredMember(info, Keys::winner));
  read.winType = Read<std::string>(RequiredMember(info, "win_type"));
  read.info = RoundInfo::RoundInfoFromToken(info);
  read.roundActions = GetRoundActionsFromJArray(Member(round, Keys::actions));
  return read;
}

std::vector<RoundActions> Round::GetRoundActionsFromJArray(const Json& actions) {
  std::vector<RoundActions> read;
  WithElements(actions, [&](const Json& action) { read.push_back(RoundActions::RoundActionsFromToken(action)); });
  return read;
}

MapMatch MapMatch::MapFromToken(const Json& mapToken, int mapNr) {
  MapMatch read;
  read.MapIndex = mapNr;
  std::tie(read.T1MapScore, read.T2MapScore) = ScoreOf(mapToken);
  ReadInto(read.mapName, mapToken, Keys::map_name);
  read.terrorist_first = Read<int>(mapToken, Keys::terrorists_first) == 1;
  try {
    // Assigned only after the last round was read, so an error in the fifth also drops the four
    // before it. The error is logged only in debug mode.
    read.Rounds = GetRoundsFromJArray(Member(mapToken, Keys::rounds));
  } catch (const JsonError& error) {
    if (Config::DEBUG()) Log::Error(Format("Error loading Round data {0}", error.what()));
  }
  return read;
}

std::vector<Round> MapMatch::GetRoundsFromJArray(const Json& rounds) {
  std::vector<Round> read;
  // The number passed is the count read so far, so the first round is 0.
  WithElements(rounds,
               [&](const Json& round) { read.push_back(Round::RoundFromToken(round, static_cast<int>(read.size()))); });
  return read;
}

}  // namespace vexa::viewer
