/*
 * Reads and sets a row of toggles by index, and captions each through the label below it.
 */
#include "game/economy/lists/FilterRadioRow.h"

#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"

namespace vexa {

DESCRIBE_COMPONENT(FilterRadioRow, Component, radioButtons)

void FilterRadioRow::Choose(int index) {
  if (index >= 0 && index < std::ssize(radioButtons)) radioButtons[index]->SetOn(true);
}

// Toggle 0 is never asked: it is the answer when no other is on. If several were on, the highest
// index would win.
int FilterRadioRow::Chosen() const {
  for (int index = std::ssize(radioButtons) - 1; index > 0; --index)
    if (radioButtons[index]->IsOn()) return index;
  return 0;
}

void FilterRadioRow::SetCaptions(std::string (*captionOf)(int index)) {
  for (int index = 0; const Ref<Toggle>& toggle : radioButtons)
    toggle->GetObject().FindBelow("label")->Get<Label>()->SetText(captionOf(index++));
}

}  // namespace vexa
