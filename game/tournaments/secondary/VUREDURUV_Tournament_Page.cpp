#include "game/tournaments/secondary/SecondaryTournamentData.h"
#include "game/tournaments/secondary/SecondaryTournamentPage.h"
#include "game/tournaments/widgets/MajorSwissMatchElement.h"
#include "game/tournaments/widgets/MajorSwissStandingsElement.h"

namespace vexa {

/// A Swiss table, then quarter-finals.
class VUREDURUV_Tournament_Page : public SecondaryTournamentPage {
  COMPONENT(VUREDURUV_Tournament_Page)

 private:
  void Init(const Json& payload) override {
    const auto data = VUREDURUVTournamentData::VUREDURUVTournamentDataFromToken(payload);
    MajorSwissStandingsElement::ShowTable(majorSwissStandingElements, data.preliminaryTable);
    MajorSwissMatchElement::ShowPath(matchElements, data.preliminaryMatches, data.teamMatchesWon, data.teamMatchesLost);
    PopulateStages(data, data.championsQuarterMatches,
                   data.teamMatchesWon > 2    ? Progress::Advanced
                   : data.teamMatchesLost > 2 ? Progress::Eliminated
                                              : Progress::Contender);
  }

  std::vector<Needed<MajorSwissStandingsElement>> majorSwissStandingElements;
  std::vector<Needed<MajorSwissMatchElement>> matchElements;
};

DESCRIBE_COMPONENT(VUREDURUV_Tournament_Page, SecondaryTournamentPage, majorSwissStandingElements, matchElements)

}  // namespace vexa
