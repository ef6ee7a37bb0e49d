/*
 * Holds the watched match and answers questions about its teams, sides and scores for the round
 * that `PlayingMap` and `PlayingRound` point at. `Read` checks a record before it stores it, and
 * the lookups by player id build on one search through both teams. Queries about sides go through
 * `HasRound`, so they still have an answer after the match.
 */
#include "game/viewer/ViewerMatch.h"

#include <algorithm>

#include "engine/draw/text/RichText.h"
#include "game/ui/toolkit/LogUtil.h"

namespace vexa {

DESCRIBE_COMPONENT(ViewerMatch, Component, CTColor, TColor)

namespace {

const Player* PlayerOf(const Team& team, int id) {
  const auto found = std::ranges::find(team.players, id, &Player::playerID);
  return found == team.players.end() ? nullptr : &*found;
}

}  // namespace

void ViewerMatch::Read(std::shared_ptr<MatchDTO> record) {
  MatchDAO match(std::move(record));
  // What playback will ask for fails here, and not with the match half shown.
  RequiredAt(match.maps, 0, "maps").firstRound();
  // `back` needs a map to be there, which the check of the first one has just settled. The results
  // here and in the loop are dropped, as only a throw matters.
  match.maps.back().lastRound();
  for (size_t later = 1; later < match.maps.size(); ++later) match.maps[later].team2Score();
  // Stored last, so that a throw above leaves the earlier match in place.
  MatchDataAccessObject = std::move(match);
}

// With three maps, a `PlayingMap` of 3 means that the match is over and gives false.
bool ViewerMatch::HasMap() const {
  return MatchDataAccessObject && PlayingMap < std::ssize(MatchDataAccessObject->maps);
}

bool ViewerMatch::HasRound() const { return HasMap() && PlayingRound < std::ssize(Map().rounds); }

// For a user in team 2, a score of 9 to 6 becomes 6 on the left and 9 on the right.
LeftAndRight ViewerMatch::Arrange(int ofTeam1, int ofTeam2) const {
  return userIsTeam2 ? LeftAndRight{ofTeam2, ofTeam1} : LeftAndRight{ofTeam1, ofTeam2};
}

// A stranger is looked for in team 2, the fallback of `GetTeamFromPlayerID`, and isn't found there
// either. The pointer leads into the team's own list, so it doesn't outlive a change of that list.
const Player* ViewerMatch::GetPlayerFromID(int player_id) const {
  const Player* player = PlayerOf(GetTeamFromPlayerID(player_id), player_id);
  if (!player) LogUtil::Log("Couldn't find the player from the id given");
  return player;
}

const Team& ViewerMatch::GetTeamFromPlayerID(int player_id) const {
  return PlayerOf(team1Data, player_id) ? team1Data : team2Data;
}

bool ViewerMatch::GetTCTFromPlayerID(int player_id) const {
  if (PlayerOf(team1Data, player_id)) return IsTerrorist(1);
  // Searches team 2 as well instead of assuming it, or strangers would get that team's side.
  return PlayerOf(team2Data, player_id) && IsTerrorist(2);
}

bool ViewerMatch::IsTerrorist(int teamIndex) const {
  return HasRound() && (teamIndex == 1 ? Round().team1IsTerrorist() : Round().team2IsTerrorist());
}

std::string ViewerMatch::TxtTCTColor(std::string_view txt, bool tct) const {
  return Format("<color=#{0}>{1}</color>", (tct ? TColor : CTColor).Hex(), txt);
}

std::string ViewerMatch::ColoredName(int player_id) const {
  const Player* player = GetPlayerFromID(player_id);
  // The nickname is escaped first, because `TxtTCTColor` lets tags in its text take effect.
  return player ? TxtTCTColor(EscapeTags(player->nickname()), GetTCTFromPlayerID(player_id)) : "";
}

}  // namespace vexa
