#include "game/squad/overview/SortingHeader.h"

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

namespace vexa {

DESCRIBE_COMPONENT(SortingHeader, Component, headerText, skillIcon, arrowIcon, headerButton, pressedColor,
                   notPressedColor, headerType)

void SortingHeader::Wake() {
  UpdateHeader(false, -1);
  PlayersOverviewSortingData::Instance().OnSortingDataUpdated.Add(this, &SortingHeader::UpdateHeader);
  headerButton->onClick.Add(this, &SortingHeader::HeaderClicked);
}

void SortingHeader::HeaderClicked() {
  PlayersOverviewSortingData::Instance().HeaderClicked(static_cast<int>(headerType));
}

void SortingHeader::UpdateHeader(bool isDescending, int currentHighlightedHeaderIndex) {
  const bool isCurrent = currentHighlightedHeaderIndex == static_cast<int>(headerType);
  const Color color = isCurrent ? pressedColor : notPressedColor;
  headerText->SetColor(color);
  skillIcon->SetColor(color);
  arrowIcon->SetColor(color);
  arrowIcon->SetActive(isCurrent);
  arrowIcon->GetObject().SetLocalEuler({0, 0, isDescending ? -90 : 90});
}

}  // namespace vexa
