#pragma once

#include "engine/core/Component.h"
#include "game/squad/overview/PlayersOverviewSortingData.h"

namespace engine {
class Button;
class Image;
class Label;
}  // namespace engine

namespace vexa {

/// A column's head, which sorts by it and shows the direction.
class SortingHeader : public Component {
  COMPONENT(SortingHeader)

 private:
  void Wake() override;

  void HeaderClicked();
  void UpdateHeader(bool isDescending, int currentHighlightedHeaderIndex);

  Needed<Label> headerText;
  Needed<Image> skillIcon;
  /// Its sprite points to the right.
  Needed<Image> arrowIcon;
  Needed<Button> headerButton;
  Color pressedColor, notPressedColor;
  PlayersOverviewSortingTypes headerType = PlayersOverviewSortingTypes::ByControl;
};

}  // namespace vexa
