#include "game/tournaments/secondary/SecondaryGroupsPage.h"

#include <algorithm>

#include "game/tournaments/secondary/SecondaryTournamentData.h"

namespace vexa {

DESCRIBE_COMPONENT(SecondaryGroupsPage, SecondaryTournamentPage, groups, majorGroupMatchElements)

void SecondaryGroupsPage::PopulateGroups(const SecondaryTournamentData& data,
                                         std::initializer_list<const std::vector<Minor64TStandingData>*> tables) {
  MajorGroupMatchElement::ShowAll(majorGroupMatchElements, data.preliminaryMatches);
  if (std::ranges::any_of(tables, [](const auto* table) { return table->empty(); })) return;
  for (std::size_t group = 0; const auto* table : tables)
    Major64TMinorStandingsElement::ShowTable(groups.at(group++)->GetAllBelow<Major64TMinorStandingsElement>(), *table,
                                             GroupsAreFinal(data));
}

}  // namespace vexa
