#include "game/tournaments/widgets/TournamentMatchTile.h"

#include "game/app/preferences/PlayerPrefsManager.h"
#include "game/ladder/fixtures/FixtureDisplay.h"
#include "game/tournaments/TournamentPayload.h"
#include "game/ui/toolkit/DateAndTimeHelper.h"
#include "game/ui/toolkit/UtilityFunctions.h"

namespace vexa {

DESCRIBE_COMPONENT(TournamentMatchTile, Component, isUpcomingParent, isUndecidedParent, isAlreadyPlayedParent,
                   isUnseenParent, liveCogs, face, team1Icon, team2Icon, countDown, rightSideScoreAmountTxt,
                   leftSideScoreAmountTxt, clickEvent, winColor, loseColor)

void TournamentMatchTile::Reset(MatchTileState state, const Fixture* match, const Team* team1, const Team* team2) {
  matchTileState = match ? state : MatchTileState::Undecided;
  matchData = match ? std::optional(*match) : std::nullopt;
  matchIsWatched = UtilityFunctions::IsMatchWatched(match);
  playerPlays = IsOwn(team1) || IsOwn(team2);
  for (const auto& look : {isUpcomingParent, isUndecidedParent, isAlreadyPlayedParent, isUnseenParent, liveCogs})
    look->SetActive(false);
  team1Icon->Show(team1);
  team2Icon->Show(team2);
}

void TournamentMatchTile::ShowUpcoming() {
  isUpcomingParent->SetActive(true);
  FixtureDisplay::StartCountdown(*countDown, matchData->startsIn, {this, [this](float) { ShowDue(); }});
}

void TournamentMatchTile::ShowDue() {
  // `matchIsWatched` would take it for watched once an earlier match was, since it has no time of its start yet.
  if (!playerPlays || PlayerPrefsManager::MatchIsWatched(matchData->id)) return OpenViewerOnTap();
  isUpcomingParent->SetActive(false);
  ShowUnseen();
}

void TournamentMatchTile::ShowLive() {
  liveCogs->SetActive(true);
  OpenViewerOnTap();
}

void TournamentMatchTile::ShowUnseen() {
  isUnseenParent->SetActive(true);
  OpenViewerOnTap();
}

bool TournamentMatchTile::ShowPlayed(int rightSideScore, int leftSideScore) {
  const bool isSecret = !matchIsWatched && matchData->timeStart >= DateAndTimeHelper::TwoDaysAgo();
  // Without a score, the server doesn't know that he has seen it.
  if (playerPlays && (isSecret || !IsScored(*matchData))) {
    ShowUnseen();
    return false;
  }

  const auto show = [this](Label& label, int score, bool wins) {
    label.SetText(std::to_string(score));
    label.SetColor(wins ? winColor : loseColor);
    label.SetFontMaterial(wins ? FontMaterial::Shadow : FontMaterial::Default);
  };
  const bool rightWins = rightSideScore > leftSideScore;
  show(*rightSideScoreAmountTxt, rightSideScore, rightWins);
  show(*leftSideScoreAmountTxt, leftSideScore, !rightWins);
  (rightWins ? team2Icon : team1Icon)->Fade();
  isAlreadyPlayedParent->SetActive(true);
  OpenViewerOnTap();
  return true;
}

void TournamentMatchTile::OpenViewerOnTap() { clickEvent->Init({this, &TournamentMatchTile::OpenViewer}, face); }

void TournamentMatchTile::OpenViewer() {
  if (matchData) FixtureDisplay::OpenViewer(matchData->IDToWatch());
}

}  // namespace vexa
