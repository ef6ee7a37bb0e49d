#pragma once

#include "game/tournaments/StandingData.h"
#include "game/tournaments/secondary/SecondaryTournamentPage.h"
#include "game/tournaments/widgets/Major64TMinorStandingsElement.h"

namespace vexa {

/// The page of a brand that begins with round-robin groups.
class SecondaryGroupsPage : public SecondaryTournamentPage {
  COMPONENT(SecondaryGroupsPage)

 protected:
  /// No row is filled unless every table has some.
  void PopulateGroups(const SecondaryTournamentData& data,
                      std::initializer_list<const std::vector<Minor64TStandingData>*> tables);

 private:
  /// Each holds the rows of one table.
  std::vector<Needed<Object>> groups;
  std::vector<Needed<MajorGroupMatchElement>> majorGroupMatchElements;
};

}  // namespace vexa
