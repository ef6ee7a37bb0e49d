#include "game/youth/ranking/TypeRankPanel.h"

#include "engine/core/Text.h"
#include "engine/draw/text/RichText.h"
#include "game/ui/toolkit/colors/ColorUtility.h"

namespace vexa {

DESCRIBE_COMPONENT(TypeRankPanel, Component, NameLabel, ScoreLabel, highlight)

void TypeRankPanel::ReloadPanel() {
  if (!typeRank) return;
  const auto& [nickname, firstname, lastname] = typeRank->Name;
  NameLabel->SetText(
      EscapeTags(typeRank->UseNickname ? nickname : Format("{0} ({1} {2})", nickname, firstname, lastname)));
  ScoreLabel->SetText(FormatGeneral(typeRank->Score));
  const Color color = ColorUtility::Instance().GetColor(typeRank->IsHighlighted ? "TypeRankPanelHighlightedText"
                                                                                : "TypeRankPanelDefaultText");
  NameLabel->SetColor(color);
  ScoreLabel->SetColor(color);
  highlight->SetActive(typeRank->IsHighlighted);
}

}  // namespace vexa
