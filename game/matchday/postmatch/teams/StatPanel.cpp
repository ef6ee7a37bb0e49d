#include "game/matchday/postmatch/teams/StatPanel.h"

#include <cmath>

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/ui/toolkit/language/Localization.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(StatPanel, Component, HighestAmountColor, LowestAmountColor, HighlightColor, HighestTitleColor,
                   LowestTitleColor, BorderColor, LeftStatTitle, RightStatTitle, LeftStatLabel, RightStatLabel,
                   BorderElements, BaseImg, FillImg)

void StatPanel::Show(const TeamStatComparer& stat, Color baseColor, Color fillColor) {
  ShowSide(stat, stat.MainTeamStat, stat.OpposingTeamStat, *LeftStatTitle, *LeftStatLabel);
  ShowSide(stat, stat.OpposingTeamStat, stat.MainTeamStat, *RightStatTitle, *RightStatLabel);
  BaseImg->SetColor(baseColor);
  FillImg->SetColor(fillColor);
  FillImg->SetFillAmount(stat.compareStatValue());
  for (const auto& border : BorderElements) border->SetColor(BorderColor);
}

void StatPanel::ShowSide(const TeamStatComparer& stat, float own, float other, Label& title, Label& amount) const {
  const auto pick = [&](Color highest, Color lowest) {
    if (own == other) return HighlightColor;
    return own > other ? highest : lowest;
  };
  title.SetText(LocalizeHelper::Get("Game/" + stat.StatName));
  title.SetColor(pick(HighestTitleColor, LowestTitleColor));
  amount.SetText(stat.IsPercentage ? LocalizeHelper::Percent(std::round(own))
                                   : Localization::Instance().FormatNumber(own, stat.StatName == "Rating" ? 2 : 0));
  amount.SetColor(pick(HighestAmountColor, LowestAmountColor));
}

}  // namespace vexa
