#pragma once

#include <vector>

#include "game/matchday/MapRoundStats.h"
#include "game/matchday/MatchDAO.h"
#include "game/matchday/PlayerStats.h"
#include "game/matchday/PostMatchDAO.h"
#include "game/matchday/PostMatchOverviewStats.h"
#include "game/matchday/postmatch/TeamStatComparer.h"
#include "game/squad/Team.h"
#include "game/viewer/MapRoundDAO.h"

namespace vexa {

/// Works out what the tabs show: the overview the rounds of the first map, the others the whole match. Short lists give
/// what they hold.
class PostMatchTabData {
 public:
  /// The main team is team 1 if that is the player's, and else team 2.
  PostMatchTabData(const MatchDAO& match, const PostMatchDAO& summary, bool isTeamOne, Color CTColor, Color TColor);

  PostMatchOverviewStats Overview() const;
  PostMatchTeamStats MainTeamStats() const { return TeamStats(main, CTColor); }
  PostMatchTeamStats OpposingTeamStats() const { return TeamStats(other, TColor); }
  std::vector<TeamStatComparer> GetTeamStatComparers() const;
  /// The halves, the blocks of overtime, and last the group that ended the map.
  std::vector<MapRoundStats> GetMapRounds() const;

 private:
  const Team& TeamOf(size_t side) const { return side == 0 ? match.team1 : match.team2; }
  /// Of the first map.
  std::span<const MapRoundDAO> Rounds() const;
  MVPPlayer GetTeamMVP(size_t side) const;
  TeamRoundStatus StatusOf(size_t side, size_t roundIndex) const;
  PostMatchTeamStats TeamStats(size_t side, Color color) const;

  const MatchDAO& match;
  const PostMatchDAO& summary;
  /// 0 for team 1, 1 for team 2.
  size_t main, other;
  Color CTColor, TColor;
};

}  // namespace vexa
