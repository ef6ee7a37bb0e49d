#pragma once

#include <span>

#include "game/tournaments/widgets/TournamentTableRow.h"

namespace vexa {

/// A row of a round-robin group.
class Major64TMinorStandingsElement : public TournamentTableRow {
  COMPONENT(Major64TMinorStandingsElement)

 public:
  /// Of a table that is final, the first two go on and the others are out.
  static void ShowTable(std::span<const Ref<Major64TMinorStandingsElement>> rows,
                        const std::vector<Minor64TStandingData>& table, bool isFinal);

  void SetData(bool isThisYou, SwissStandingData::StandingProgress progress, const Minor64TStandingData& standing);

 private:
  Needed<Image> background, activeLine;
  Needed<Label> matchesAmountTxt, winsAmountTxt, lossesAmountTxt, ptsTxt;
};

}  // namespace vexa
