#include "game/tournaments/secondary/SecondaryGroupsPage.h"
#include "game/tournaments/secondary/SecondaryTournamentData.h"

namespace vexa {

/// Four groups, then quarter-finals.
class ZAVEZ_Tournament_Page : public SecondaryGroupsPage {
  COMPONENT(ZAVEZ_Tournament_Page)

 private:
  void Init(const Json& payload) override {
    const auto data = ZAVEZTournamentData::ZAVEZTournamentDataFromToken(payload);
    PopulateGroups(data, {&data.preliminaryGroup1Table, &data.preliminaryGroup2Table, &data.preliminaryGroup3Table,
                          &data.preliminaryGroup4Table});
    PopulateStages(data, data.championsQuarterMatches);
  }
};

DESCRIBE_COMPONENT(ZAVEZ_Tournament_Page, SecondaryGroupsPage)

}  // namespace vexa
