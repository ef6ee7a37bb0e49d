#pragma once

#include "engine/core/Component.h"
#include "game/matchday/MatchDAO.h"
#include "game/ui/framework/PageOptions.h"

namespace vexa {

/// A figure of each team, as they stand on the screen: the player's own team is on the left.
struct LeftAndRight {
  int left = 0, right = 0;
};

/// The match that is being watched and how far it has come, for all parts of the viewer's page.
class ViewerMatch : public Component {
  COMPONENT(ViewerMatch)

 public:
  /// Throws `JsonError` for a match that can't be read, or can't be played from its first round to its last.
  void Read(std::shared_ptr<MatchDTO> record);

  // These two throw once the match is over.
  const MatchMapDAO& Map() const { return MatchDataAccessObject.value().maps.at(PlayingMap); }
  const MapRoundDAO& Round() const { return Map().rounds.at(PlayingRound); }
  bool HasMap() const;
  bool HasRound() const;

  const Team& GetLeftTeam() const { return userIsTeam2 ? team2Data : team1Data; }
  const Team& GetRightTeam() const { return userIsTeam2 ? team1Data : team2Data; }
  /// Team 2 for anything but 1.
  const Team& GetTeamFromIndex(int index) const { return index == 1 ? team1Data : team2Data; }
  LeftAndRight Arrange(int ofTeam1, int ofTeam2) const;
  LeftAndRight StartScore(const MapRoundDAO& round) const { return Arrange(round.team1Score(), round.team2Score()); }

  /// Null for one who is in neither team.
  const Player* GetPlayerFromID(int player_id) const;
  /// Team 2 for one who is in neither.
  const Team& GetTeamFromPlayerID(int player_id) const;

  // Whether they attack in the round being played. Strangers don't, and nobody does after the match.
  bool GetTCTFromPlayerID(int player_id) const;
  bool IsTerrorist(int teamIndex) const;
  bool LeftIsTerrorist() const { return IsTerrorist(userIsTeam2 ? 2 : 1); }
  bool RightIsTerrorist() const { return IsTerrorist(userIsTeam2 ? 1 : 2); }

  /// In the attackers' colour for `tct`, else in the defenders'. Tags in the text count.
  std::string TxtTCTColor(std::string_view txt, bool tct) const;
  /// His nickname in his side's colour; empty for a stranger.
  std::string ColoredName(int player_id) const;

  std::optional<MatchDAO> MatchDataAccessObject;
  Team team1Data, team2Data;
  bool userIsTeam2 = false;
  PageOptions PostMatchOptions;
  /// After the match, both stand one past the end.
  int PlayingMap = 0, PlayingRound = 0;

  Color CTColor, TColor;
};

}  // namespace vexa
