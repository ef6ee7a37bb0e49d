#include "game/tournaments/widgets/MajorSwissMatchElement.h"

#include "game/app/DataManager.h"
#include "game/tournaments/TournamentPayload.h"

namespace vexa {

DESCRIBE_COMPONENT(MajorSwissMatchElement, TournamentMatchTile, alreadyAdvancedMarker, alreadyEliminatedMarker,
                   advancedHereHighlight, eliminatedHereHighlight)

void MajorSwissMatchElement::ShowPath(std::span<const Needed<MajorSwissMatchElement>> tiles,
                                      const std::vector<Fixture>& matches, int won, int lost) {
  using enum StandingProgress;
  const StandingProgress outcome = won >= 3 ? Advanced : lost >= 3 ? Eliminated : Contender;
  const StandingProgress afterwards = won >= 3 ? AlreadyAdvanced : lost >= 3 ? AlreadyEliminated : Contender;
  for (int step = 0; step < std::ssize(tiles); ++step) {
    const Fixture* match = EntryAt(matches, step);
    if (!match) {
      const Team* own = step <= lost + 2 ? DataManager::Instance().GetTeam().get() : nullptr;
      tiles[step]->SetData(own, nullptr, MatchTileState::Undecided, afterwards, nullptr, 0, 0);
    } else if (const auto score = MatchScore::Of(*match)) {
      const bool isLast = step + 1 == std::min(std::ssize(matches), std::ssize(tiles));
      tiles[step]->SetData(match->team1.get(), match->team2.get(), MatchTileState::AlreadyPlayed,
                           isLast ? outcome : Contender, match, score->first, score->second);
    } else {
      tiles[step]->SetData(match->team1.get(), match->team2.get(), Fixture::GetTileStateFromStatus(match->status),
                           Contender, match, 0, 0);
    }
  }
}

void MajorSwissMatchElement::SetData(const Team* team1, const Team* team2, MatchTileState state,
                                     StandingProgress progress, const Fixture* match, int rightSideScore,
                                     int leftSideScore) {
  using enum StandingProgress;
  standingProgress = progress;
  const bool pathHasEnded = !match && (progress == AlreadyAdvanced || progress == AlreadyEliminated);
  Reset(state, match, pathHasEnded ? nullptr : team1, team2);
  alreadyAdvancedMarker->SetActive(pathHasEnded && progress == AlreadyAdvanced);
  alreadyEliminatedMarker->SetActive(pathHasEnded && progress == AlreadyEliminated);

  if (matchTileState == MatchTileState::Undecided) ShowUndecided();
  if (matchTileState == MatchTileState::Upcoming) ShowUpcoming();
  if (matchTileState == MatchTileState::Live) ShowLive();
  const bool showsScore = matchTileState == MatchTileState::AlreadyPlayed && ShowPlayed(rightSideScore, leftSideScore);
  advancedHereHighlight->SetActive(showsScore && progress == Advanced);
  eliminatedHereHighlight->SetActive(showsScore && progress == Eliminated);
}

}  // namespace vexa
