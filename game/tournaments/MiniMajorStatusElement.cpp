#include "game/tournaments/MiniMajorStatusElement.h"

#include "game/ui/toolkit/colors/ColorUtility.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(MiniMajorStatusElement, Component, EliminatedLabel, EliminatedGlow, barFill, notches)

void MiniMajorStatusElement::Init(int stage) {
  const ColorUtility& colors = ColorUtility::Instance();
  majorStageAsInt = stage;
  EliminatedLabel->SetColor(colors.GetColor("TournamentPanelEliminationRed"));
  EliminatedLabel->SetText(LocalizeHelper::Get("Tournaments/Eliminated"));
  EliminatedGlow->SetColor(colors.GetColor("TournamentPanelEliminationRed40"));
  SetupFill();
}

void MiniMajorStatusElement::SetupFill() {
  const ColorUtility& colors = ColorUtility::Instance();
  Object& fill = barFill->GetObject();
  if (!fullWidth) fullWidth = fill.Width();
  const float widths[] = {44, 98, 152, 207, 260, *fullWidth};
  fill.SetWidth(majorStageAsInt >= 0 && majorStageAsInt < std::ssize(widths) ? widths[majorStageAsInt] : 0);
  barFill->SetColor(colors.GetColor("TournamentPanelGreenFill"));
  for (int notch = 0; notch < std::ssize(notches); ++notch)
    notches[notch]->SetColor(colors.GetColor(notch < majorStageAsInt ? "White40" : "FullWhite"));
}

}  // namespace vexa
