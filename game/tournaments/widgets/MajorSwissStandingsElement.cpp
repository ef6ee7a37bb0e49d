#include "game/tournaments/widgets/MajorSwissStandingsElement.h"

#include "engine/core/Text.h"
#include "game/tournaments/TournamentPayload.h"
#include "game/ui/toolkit/UtilityFunctions.h"
#include "game/ui/toolkit/colors/ColorUtility.h"

namespace vexa {

DESCRIBE_COMPONENT(MajorSwissStandingsElement, TournamentTableRow, background, listPiece_start, listPiece_mid,
                   listPiece_end, listPiece_startAndEnd, matchesAmountTxt, winsAmountTxt, lossesAmountTxt, scoreTxt)

void MajorSwissStandingsElement::ShowTable(std::span<const Needed<MajorSwissStandingsElement>> rows,
                                           const std::vector<SwissStandingData>& table) {
  using enum SwissStandingLineStatus;
  for (std::size_t row = 0; row < std::min(rows.size(), table.size()); ++row)
    rows[row]->SetData(IsOwn(table[row].teamID), row == 0 ? First : row + 1 == rows.size() ? Last : Mid, table[row]);
}

void MajorSwissStandingsElement::SetData(bool isThisYou, SwissStandingLineStatus lineStatus,
                                         const SwissStandingData& standing) {
  const std::string key =
      Format("MajorSwissStanding{0}{1}", isThisYou ? "Highlighted" : "", NameOf(standing.standingProgress));
  background->SetColor(ColorUtility::Instance().GetColor(key, isThisYou ? 0.6f : 0.2f));

  constexpr const char* kLineColors[] = {"#8CC63F", "#C60000", "#0084FF"};  // advanced, eliminated, contender
  for (int status = 0; const auto& piece : {listPiece_start, listPiece_mid, listPiece_end, listPiece_startAndEnd}) {
    piece->SetActive(status++ == static_cast<int>(lineStatus));
    piece->SetColor(UtilityFunctions::HexToColor(kLineColors[static_cast<int>(standing.standingProgress)]));
  }

  matchesAmountTxt->SetText(std::to_string(standing.matches));
  winsAmountTxt->SetText(std::to_string(standing.roundWins));
  lossesAmountTxt->SetText(std::to_string(standing.roundLosses));
  scoreTxt->SetText(Format("{0}-{1}", standing.wins, standing.losses));
  ShowTeam(isThisYou, standing);
}

}  // namespace vexa
