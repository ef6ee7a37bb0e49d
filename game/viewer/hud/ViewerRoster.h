#pragma once

#include "engine/core/Component.h"
#include "game/viewer/RoundActions.h"

namespace vexa {

class MapRoundInfoDAO;
class MatchGroupElementsHolder;
class MatchUtil;
class PlayerStatusEntryHandler;
class ViewerMatch;
struct FeedEntryFields;

/// The status rows of both teams, by player. One without a row is passed over.
class ViewerRoster : public Component {
  COMPONENT(ViewerRoster)

 public:
  void InitializePlayerStatusEntries();
  /// None for a player without a row.
  Ref<PlayerStatusEntryHandler> GetPlayerStatusEntryFromID(int player_id) const;

  /// Gives everybody the gun with which he begins the round.
  void ReadRoundInfo(const MapRoundInfoDAO& info);
  void UpdatePlayerEquipment(const Equipment& equipmentElement);
  void CountKill(int killerId, int victimId);
  /// Shows the kills and deaths of every round before the one being played, whether it was watched or passed over.
  void CountEarlierRounds();
  void AddToSkillHistory(const FeedEntryFields& feedEntry, int player_id);

  void ClearSkillHistory();
  void DisableAllEffects();
  void ResetHP();
  void SwitchSides();

  Needed<MatchGroupElementsHolder> leftInMatchGroupElementsHolder, rightInMatchGroupElementsHolder;

 private:
  Needed<ViewerMatch> match;
  Needed<MatchUtil> util;

  /// Those that show a player, the left ones first.
  std::vector<Ref<PlayerStatusEntryHandler>> rows;
  std::vector<Ref<Object>> currentSkillCheckHistoryList;
};

}  // namespace vexa
