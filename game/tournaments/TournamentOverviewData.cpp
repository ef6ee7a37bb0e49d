#include "game/tournaments/TournamentOverviewData.h"

#include "game/net/KeyTable.h"

namespace vexa {

CurrentRoundStatus TournamentOverviewData::GetStatus(std::string_view identifier) {
  using enum CurrentRoundStatus;
  constexpr KeyRow<CurrentRoundStatus> kKeys[] = {{"active", Active},
                                                  {"eliminated", Eliminated},
                                                  {"not_drawn", NotDrawn},
                                                  {"not_qualified", NotQualified},
                                                  {"prequalified", Prequalified},
                                                  {"qualified", Qualified}};
  return MeaningOf(kKeys, identifier, None);
}

int TournamentOverviewData::SetStageAsInt(std::string_view stage) {
  constexpr KeyRow<int> kPlaces[] = {{"open_qual", 0},   {"closed_qual", 1}, {"minor_groups", 2}, {"minor_playoff", 3},
                                     {"challengers", 4}, {"legends", 4},     {"champions", 5}};
  return MeaningOf(kPlaces, stage, 0);
}

}  // namespace vexa
