#include "game/matchday/postmatch/SubContentTab.h"

#include "engine/draw/Sprite.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "game/matchday/postmatch/SubContent.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(SubContentTab, Component, TranslationSheet, TranslationKey, TranslationKeyHighlighted,
                   Deactivated_TextColor, InActive_TextColor, Active_TextColor, Highlighted_TextColor,
                   InActiveHighlighted_TextColor, Deactivated_Sprite, InActive_Sprite, Active_Sprite,
                   Highlighted_Sprite, InActiveHighlighted_Sprite, toggle, label, Background, Glow, PadLock,
                   OnToggleValueChanged)

void SubContentTab::SetupTab(int selectionIndex, Ref<SubContent> subContent, std::optional<std::string> name,
                             std::optional<std::string> highlightName, bool isHighlighted) {
  SelectionIndex = selectionIndex;
  frame = std::move(subContent);
  TranslationKey = name.value_or(TranslationKey);
  TranslationKeyHighlighted = highlightName.value_or(TranslationKeyHighlighted);
  CurrentTabState = TabState::inActive;
  SetIsHighlighted(isHighlighted);
}

void SubContentTab::OnToggleValueChanged(bool isOn) {
  const bool isChosen = isOn || toggle->IsOn();
  SetTabState(isChosen ? TabState::active : TabState::inActive);
  if (isChosen && frame) frame->SelectTab(SelectionIndex);
  if (Glow) Glow->SetActive(toggle->IsOn());
}

void SubContentTab::SetTabState(TabState tabState) {
  CurrentTabState = tabState;
  if (PadLock) PadLock->SetActive(tabState == TabState::deactivated);
  toggle->SetInteractable(tabState != TabState::deactivated);
  switch (tabState) {
    case TabState::active:
      Background->SetSprite(IsHighlighted ? Highlighted_Sprite : Active_Sprite);
      label->SetColor(IsHighlighted ? Highlighted_TextColor : Active_TextColor);
      return toggle->SetOn(true);
    case TabState::inActive:
      Background->SetSprite(IsHighlighted ? InActiveHighlighted_Sprite : InActive_Sprite);
      return label->SetColor(IsHighlighted ? InActiveHighlighted_TextColor : InActive_TextColor);
    case TabState::deactivated:
      Background->SetSprite(Deactivated_Sprite);
      return label->SetColor(Deactivated_TextColor);
  }
}

void SubContentTab::SetIsHighlighted(bool isHighlighted) {
  IsHighlighted = isHighlighted;
  label->SetText(
      LocalizeHelper::Get(TranslationSheet + "/" + (IsHighlighted ? TranslationKeyHighlighted : TranslationKey)));
  SetTabState(CurrentTabState);
}

}  // namespace vexa
