#pragma once

#include "game/viewer/MatchTypes.h"

namespace vexa {

struct MatchClip;

/// A player's part in a tactic card.
struct Players {
  int player_id = 0;
  MatchTypes::Player_Role role = MatchTypes::Player_Role::SUPPORT;
};
DESCRIBE(Players, player_id, role)

/// One purchase.
struct Equipment {
  int player_id = 0;
  int cash = 0;
  int id = 0;  ///< of a weapon reference
};
DESCRIBE(Equipment, player_id, cash, id)

/// The tactic cards of the attackers and of the defenders.
struct Card {
  int TCardID = 0;
  int CTCardID = 0;
};

/// One action of a round's log, with up to two levels of actions that follow from it.
struct RoundActions {
  /// Throws `JsonError` for a value of the wrong kind.
  static RoundActions RoundActionsFromToken(const Json& action);

  std::vector<RoundActions> subActions;
  std::string area;  ///< "A", "MID" or "B"; empty when it has none
  int playerID = 0;
  MatchTypes::Type action_type = MatchTypes::Type::CONTROL;
  MatchTypes::Cash_Type cash_type = MatchTypes::Cash_Type::WEAPON_BUY;
  int cash = 0;
  MatchTypes::Action_Outcome action_outcome = MatchTypes::Action_Outcome::SUCCESS;
  int team_id = 0;
  int damage = 0;  ///< dealt to the enemy
  int playerID_Enemy = 0;
  int damage_return = 0;  ///< dealt by the enemy
  int weapon_id = 0;
  int enemy_weapon_id = 0;
  bool is_kill = false;
  bool damage_is_return_kill = false;
  MatchTypes::Hit_Area hit = MatchTypes::Hit_Area::LEG;

  // Only an action of the top level has these.
  std::vector<Players> players;
  std::vector<Equipment> equipmentList;
  MatchTypes::Damage_Type damage_type = MatchTypes::Damage_Type::SHOT;
  int time = 0;               ///< seconds into the round; 0 when it isn't told
  std::vector<int> card_ids;  ///< team 1's card, then team 2's
  float sequence = 0;         ///< the seconds that playback waits after it
  /// Of a highlight; null otherwise. The viewer completes it before it runs.
  std::shared_ptr<MatchClip> matchClip;

  // No log has these.
  int id = 0;
  std::optional<Card> card;
  std::string equipment_name;
};

}  // namespace vexa
