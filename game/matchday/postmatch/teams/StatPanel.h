#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "game/matchday/postmatch/TeamStatComparer.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vexa {

/// One statistic of both teams, over a bar that the left team fills by its share.
class StatPanel : public Component {
  COMPONENT(StatPanel)

 public:
  void Show(const TeamStatComparer& stat, Color baseColor, Color fillColor);

  // Set these before `Show`.
  Color HighestAmountColor, LowestAmountColor;

 private:
  void ShowSide(const TeamStatComparer& stat, float own, float other, Label& title, Label& amount) const;

  /// For all four texts when the values are equal.
  Color HighlightColor;
  Color HighestTitleColor, LowestTitleColor, BorderColor = Color::Black();
  Needed<Label> LeftStatTitle, RightStatTitle, LeftStatLabel, RightStatLabel;
  std::vector<Needed<Image>> BorderElements;
  Needed<Image> BaseImg, FillImg;
};

}  // namespace vexa
