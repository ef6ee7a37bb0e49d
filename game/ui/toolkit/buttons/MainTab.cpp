/*
 * Derives a tab's look from three facts: whether its toggle is on, whether it is highlighted and
 * whether it is locked. Each change stores its flag first and then calls `ShowLook`, which reads
 * all three afresh, so the changes may come in any order. A toggle change also shows or hides the
 * panel before the callbacks run.
 */
#include "game/ui/toolkit/buttons/MainTab.h"

#include "game/ui/toolkit/colors/ColorUtility.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(MainTab, Component, tabIndex, translationSheet, translationKey, translationKeyWhenHighlighted,
                   canBeActivated, canBeHighlighted, isHighlighted, inactiveSprite, activeSprite, deactivatedSprite,
                   highlightedSprite, highlightedInactiveSprite, restingTint, nameLabel, toggleRef, imageRef,
                   glowEffect, padLock, TabMenu, ToggleListener, SetAsHighlighted, UnsetAsHighlighted,
                   SetCanBeActivated)

void MainTab::Start() {
  // The flag can be false without `SetCanBeActivated` having run, so the toggle is told here.
  if (!canBeActivated) toggleRef->SetInteractable(false);
  ShowLook();
  // The panel must match the toggle's first state even if no change has been reported yet.
  if (TabMenu) TabMenu->SetActive(toggleRef->IsOn());
  ShowName();
}

void MainTab::ToggleListener(bool toggle) {
  ShowLook();
  if (TabMenu) TabMenu->SetActive(toggle);
  callBack();
  toggleListenerCallback();
}

void MainTab::SetAsHighlighted() {
  if (canBeHighlighted) Highlight(true);
}

// Asks for the state and not for `canBeHighlighted`, so a highlight can still be taken away after
// that was switched off.
void MainTab::UnsetAsHighlighted() {
  if (isHighlighted) Highlight(false);
}

void MainTab::Highlight(bool highlighted) {
  isHighlighted = highlighted;
  ShowLook();
  ShowName();
  nameLabel->SetColor(ColorUtility::Instance().GetColor("FullWhite"));
}

void MainTab::SetCanBeActivated(bool can) {
  canBeActivated = can;
  toggleRef->SetInteractable(can);
  ShowLook();
}

void MainTab::ShowName() {
  // A tab without a key keeps the name that its page wrote.
  if (translationKey.empty()) return;
  const bool hasOtherKey = isHighlighted && !translationKeyWhenHighlighted.empty();
  nameLabel->SetText(LocalizeHelper::Get(translationSheet + "/" + translationKey,
                                         hasOtherKey ? translationKeyWhenHighlighted : translationKey));
}

void MainTab::ShowLook() {
  imageRef->SetSprite(Background());
  // The lock comes first: a locked tab keeps the resting tint even while it is on or highlighted.
  nameLabel->SetTint(canBeActivated && (toggleRef->IsOn() || isHighlighted) ? Color::White() : restingTint);
  if (glowEffect) glowEffect->SetEnabled(toggleRef->IsOn());
  if (padLock) padLock->SetActive(!canBeActivated);
}

// The lock outranks the other two states. A free tab that is highlighted but off gets
// `highlightedInactiveSprite`; once it is on, it gets `highlightedSprite`.
const Ref<Sprite>& MainTab::Background() const {
  if (!canBeActivated) return deactivatedSprite;
  if (toggleRef->IsOn()) return isHighlighted ? highlightedSprite : activeSprite;
  return isHighlighted ? highlightedInactiveSprite : inactiveSprite;
}

}  // namespace vexa
