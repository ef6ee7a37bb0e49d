#include "game/tournaments/secondary/SecondaryGroupsPage.h"
#include "game/tournaments/secondary/SecondaryTournamentData.h"

namespace vexa {

/// Two groups, then semi-finals.
class DOZ_Tournament_Page : public SecondaryGroupsPage {
  COMPONENT(DOZ_Tournament_Page)

 private:
  void Init(const Json& payload) override {
    const auto data = DOZTournamentData::DOZTournamentDataFromToken(payload);
    PopulateGroups(data, {&data.preliminaryGroup1Table, &data.preliminaryGroup2Table});
    PopulateStages(data, {});
  }
};

DESCRIBE_COMPONENT(DOZ_Tournament_Page, SecondaryGroupsPage)

}  // namespace vexa
