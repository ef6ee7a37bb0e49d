/*
 * Turns one JSON entry of a round's log into a `RoundActions`. A highlight becomes an action that
 * carries little more than its clip. Any other entry is read together with its nested actions,
 * then gets the fields of the top level, and last the pause that playback makes after it.
 */
#include "game/viewer/RoundActions.h"

#include <algorithm>

#include "engine/core/Json.h"
#include "game/viewer/clips/MatchClip.h"

namespace vexa {
namespace {

using Type = MatchTypes::Type;

// Bounds the recursion in `ReadAction`: the top action is read with 2, its children with 1 and
// theirs with 0, where "sub_actions" is no longer looked at.
constexpr int kLevelsOfSubActions = 2;
constexpr float kNoPause = 0.00001f, kShortPause = 0.3f, kCardPause = 2.5f;

/// What an action has at every level.
RoundActions ReadAction(const Json& entry, int levelsBelow) {
  RoundActions action;
  if (levelsBelow > 0)
    WithElements(entry, "sub_actions",
                 [&](const Json& below) { action.subActions.push_back(ReadAction(below, levelsBelow - 1)); });
  ReadInto(action.action_type, entry, "type");
  ReadInto(action.action_outcome, entry, "outcome");
  ReadInto(action.playerID, entry, "player_id");
  ReadInto(action.playerID_Enemy, entry, "enemy_player_id");
  ReadInto(action.team_id, entry, "team_id");
  ReadInto(action.area, entry, "area");
  ReadInto(action.cash_type, entry, "cash_type");
  ReadInto(action.cash, entry, "cash");
  ReadInto(action.damage, entry, "damage");
  ReadInto(action.damage_return, entry, "return_damage");
  ReadInto(action.weapon_id, entry, "weapon_id");
  ReadInto(action.enemy_weapon_id, entry, "enemy_weapon_id");
  ReadInto(action.is_kill, entry, "is_kill");
  ReadInto(action.damage_is_return_kill, entry, "is_return_kill");
  ReadInto(action.hit, entry, "hit_area");
  return action;
}

/// Whether a duel or a grenade led to something worth a look: a lone kill, or map control among its first three.
bool IsWorthAPause(std::span<const RoundActions> results) {
  // A lone damage result is decided here by its kills alone, whichever side died.
  if (results.size() == 1 && results[0].action_type == Type::PLAYER_DAMAGE)
    return results[0].is_kill || results[0].damage_is_return_kill;
  // `first` must not ask for more than the span holds, hence the `min`. Map control in fourth
  // place doesn't count, and an empty list gives false.
  return std::ranges::count(results.first(std::min<size_t>(results.size(), 3)), Type::MAP_CTRL,
                            &RoundActions::action_type) > 0;
}

float PauseAfter(const RoundActions& action) {
  // Comes before the checks of the type, so even a card pick without an outcome gets no real
  // pause.
  if (action.action_outcome == MatchTypes::Action_Outcome::NOTHING) return kNoPause;
  const Type type = action.action_type;
  if (type == Type::MAP_CTRL || type == Type::BOMB_PLANT || type == Type::BOMB_DEFUSE || type == Type::HIGHLIGHT)
    return kShortPause;
  if (type == Type::CARD_PICK) return kCardPause;
  const bool isContest = MatchTypes::IsSkillAction(type) || type == Type::GRENADE;
  // A contest pauses for what followed from it, not for its own result, so the sub-actions must
  // have been read by now.
  return isContest && IsWorthAPause(action.subActions) ? kShortPause : kNoPause;
}

RoundActions ReadHighlight(const Json& entry) {
  RoundActions action;
  action.action_type = Type::HIGHLIGHT;
  action.matchClip = std::make_shared<MatchClip>(MatchClip::MatchClipFromToken(entry));
  return action;
}

}  // namespace

RoundActions RoundActions::RoundActionsFromToken(const Json& entry) {
  if (!IsObject(entry)) throw JsonError("", "expected an action");
  // The key decides, not its value: an entry with "highlight" set to false ends here as a default
  // action, with nothing else read from it.
  if (const auto highlight = Read<std::optional<bool>>(entry, "highlight"))
    return *highlight ? ReadHighlight(entry) : RoundActions();

  RoundActions action = ReadAction(entry, kLevelsOfSubActions);
  ReadInto(action.players, entry, "players");
  ReadInto(action.card_ids, entry, "card_id");
  ReadInto(action.damage_type, entry, "damage_type");
  ReadInto(action.equipmentList, entry, "equipment");
  ReadInto(action.time, entry, "time");
  // Needs the type, the outcome and the sub-actions, so it follows `ReadAction`. A highlight has
  // returned before this and keeps a `sequence` of 0.
  action.sequence = PauseAfter(action);
  return action;
}

}  // namespace vexa
