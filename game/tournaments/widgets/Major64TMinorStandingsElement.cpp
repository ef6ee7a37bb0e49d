#include "game/tournaments/widgets/Major64TMinorStandingsElement.h"

#include "game/tournaments/TournamentPayload.h"
#include "game/ui/toolkit/UtilityFunctions.h"

namespace vexa {

DESCRIBE_COMPONENT(Major64TMinorStandingsElement, TournamentTableRow, background, activeLine, matchesAmountTxt,
                   winsAmountTxt, lossesAmountTxt, ptsTxt)

void Major64TMinorStandingsElement::ShowTable(std::span<const Ref<Major64TMinorStandingsElement>> rows,
                                              const std::vector<Minor64TStandingData>& table, bool isFinal) {
  using enum SwissStandingData::StandingProgress;
  for (std::size_t row = 0; row < std::min(rows.size(), table.size()); ++row)
    rows[row]->SetData(IsOwn(table[row].teamID), !isFinal ? Contender : row < 2 ? Advanced : Eliminated, table[row]);
}

void Major64TMinorStandingsElement::SetData(bool isThisYou, SwissStandingData::StandingProgress progress,
                                            const Minor64TStandingData& standing) {
  // By progress: advanced, eliminated, contender.
  constexpr struct {
    const char *own, *others;
  } kColors[] = {{"#ACD65F", "#8CC63F"}, {"#E62020", "#C60000"}, {"#29ABE2", "#0084FF"}};
  const auto& colors = kColors[static_cast<int>(progress)];
  Color ground = UtilityFunctions::HexToColor(isThisYou ? colors.own : colors.others);
  ground.a = isThisYou ? 0.6f : 0.2f;
  background->SetColor(ground);
  activeLine->SetColor(UtilityFunctions::HexToColor(colors.others));

  matchesAmountTxt->SetText(std::to_string(standing.matches));
  winsAmountTxt->SetText(std::to_string(standing.roundScore));
  lossesAmountTxt->SetText(std::to_string(standing.roundScoreAgainst));
  ptsTxt->SetText(std::to_string(std::int64_t{3} * standing.wins));
  ShowTeam(isThisYou, standing);
}

}  // namespace vexa
