#pragma once

#include <span>

#include "game/tournaments/widgets/TournamentTableRow.h"

namespace vexa {

/// A row of a Swiss table.
class MajorSwissStandingsElement : public TournamentTableRow {
  COMPONENT(MajorSwissStandingsElement)

 public:
  /// Which piece of the line along the table's side it draws.
  MEMBER_ENUM(SwissStandingLineStatus, First, Mid, Last, FirstAndLast);

  static void ShowTable(std::span<const Needed<MajorSwissStandingsElement>> rows,
                        const std::vector<SwissStandingData>& table);

  void SetData(bool isThisYou, SwissStandingLineStatus lineStatus, const SwissStandingData& standing);

 private:
  Needed<Image> background, listPiece_start, listPiece_mid, listPiece_end, listPiece_startAndEnd;
  Needed<Label> matchesAmountTxt, winsAmountTxt, lossesAmountTxt, scoreTxt;
};

}  // namespace vexa
