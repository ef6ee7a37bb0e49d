#pragma once

#include <vector>

#include "game/matchday/prematch/PrematchPart.h"
#include "game/squad/Player.h"

namespace vexa {

class PrematchPlayerSkillGroupElement;

/// One team's players in a column: sniper, support, riflers. Who beats his opposite number is marked.
class PrematchPlayerSkillGroup : public PrematchPart {
  COMPONENT(PrematchPlayerSkillGroup)

 public:
  /// "High" is better than the other team's player in that role.
  enum class PlayerSkillElementRole {
    None,
    Rifler,
    Rifler_High,
    Support,
    Support_High,
    Sniper,
    Sniper_High,
    Leader,
    Leader_High,
    Rating_High
  };
  enum class OverallHighestStat { None, Rating, Rifler, Support, Sniper, Leader };
  struct Pick {
    Player player;
    /// The first is his main role.
    std::vector<PlayerSkillElementRole> marks;
  };

  /// Both lists come ordered by rating. Where the opponents have nobody left for a role, ours is the better.
  static std::vector<Pick> PickRoles(const std::vector<Player>& players, const std::vector<Player>& opponentPlayers);

  void Init(const std::vector<Player>& players, const std::vector<Player>& opponentPlayers) {
    Run(Load(PickRoles(players, opponentPlayers)));
  }
  /// Whether each player has his place and his photo.
  bool HasAllPhotos() const;
  void MoveIntoPositionSequence();
  void PrepareToRedoSequence();
  void StopLoading(Callback<> loadingStoppedCallback) override;

 private:
  Task Load(std::vector<Pick> picks);

  bool isFilled = false;
  std::vector<Needed<PrematchPlayerSkillGroupElement>> elements;
};

}  // namespace vexa
