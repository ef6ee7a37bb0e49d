#pragma once

#include "game/tournaments/StandingData.h"
#include "game/tournaments/TournamentPage.h"
#include "game/tournaments/widgets/TournamentBracket.h"
#include "game/tournaments/widgets/TournamentStatusLine.h"

namespace vexa {

struct SecondaryTournamentData;

/// What the four brands' pages share: the host city, the bracket and the status line.
class SecondaryTournamentPage : public TournamentPage {
  COMPONENT(SecondaryTournamentPage)

 protected:
  using Look = TournamentStatusLine::Look;
  using Progress = SwissStandingData::StandingProgress;

  /// All but the preliminary stage's tables and matches. A team that a Swiss table has decided about is told so in
  /// place of its next match.
  void PopulateStages(const SecondaryTournamentData& data, const std::vector<Fixture>& quarters,
                      Progress progress = Progress::Contender);
  /// Once all of the team's group matches are played; for a team in no group, all matches.
  static bool GroupsAreFinal(const SecondaryTournamentData& data);

  /// Whether the team's match in the latest round is still to be watched. Its outcome isn't told before.
  static bool HasUnwatched(const Fixture* finale, const Fixture* bronze, const std::vector<Fixture>& lastRound);
  /// At the bracket, for any status but "active". Who came second or third isn't told that he is out.
  void ShowOutcome(const std::string& status, const Fixture* finale, const Fixture* bronze);

  Needed<Label> cityNameTxt;
  Needed<TournamentBracket> bracket;
  Needed<TournamentStatusLine> statusLine;

 private:
  void ShowOut(const std::string& status);
  void PopulatePreliminaryBottomPanel(const SecondaryTournamentData& data, Progress progress);
  void PopulateChampionsBottomPanel(const SecondaryTournamentData& data, const std::vector<Fixture>& quarters);

  Optional<Object> stage2NotStartedHolder, stage2InProgressHolder;
};

}  // namespace vexa
