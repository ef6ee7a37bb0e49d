#include "tests/game/sturdiness/PageSight.h"

#include <span>

#include "engine/draw/Sprite.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "engine/ui/RectMask.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/Countdown.h"

namespace vexa {
namespace {

/// Parts of the places that may say something else when the page is opened anew.
constexpr std::string_view kMayDiffer[] = {
    // Chosen, but nothing is done with it yet.
    "selectionGlow",
    "focusMark",
    "canTradeParent",
    "skinsTop",
    "skinSelectedStateHolder",
    "noneSelectedStateHolder",
    "totalEquippedHeader",
    // The letter that is open: the inbox opens with the first unread one, and so reads it.
    "inboxPage/sheet/messageWindow",
    "inboxPage/sheet/buttonWindow",
    "unreadMark",
    // Beside home's first slide: they are there once they have been in sight.
    "SlideContainer/1",
    "SlideContainer/2",
    "SlideContainer/3",
    "SlideContainer/4",
    // What fades out over a picture that has come, and stands still while its tab is left.
    "LoadingCanvas",
    // The chips that roll by.
    "slotSpinnerRows",
};

constexpr std::string_view kViewControls[] = {
    "filterBar",      // of cards and skins
    "heads",          // of the squad's columns, which sort it
    "sortButton",     // the same after a match
    "advRolloutBtn",  // unfolds more of the shirt's controls
};

bool HasAny(std::string_view place, std::span<const std::string_view> parts) {
  return std::ranges::any_of(parts, [&](std::string_view part) { return Contains(place, part); });
}

/// Not faded out, nor folded away.
bool IsInSight(const Component& component) {
  if (!component.IsActiveAndEnabled() || CanvasGroup::AlphaOf(component.GetObject()) <= 0) return false;
  const Ref<RectMask> mask = component.GetObject().GetInParents<RectMask>();
  return !mask || mask->GetObject().Height() > 0;
}

}  // namespace

bool OnlyChangesTheView(std::string_view path) { return HasAny(path, kViewControls); }

PageSight::PageSight(Driver& driver) {
  const Ref<Object> page = PageManager::Instance()->pageHolder->Child(0);
  for (const Ref<ScrollView>& list : page->GetAllBelow<ScrollView>()) list->SetNormalizedPosition({0, 1});
  driver.WaitFrames(2);

  root = page->Path();
  for (const Ref<Label>& label : page->GetAllBelow<Label>())
    if (!label->Get<Countdown>() && !label->GetObject().GetInParents<InputField>()) Note(*label, "says", label->Text());
  for (const Ref<Image>& image : page->GetAllBelow<Image>())
    if (image->GetSprite()) Note(*image, "shows", image->GetSprite()->Name());
  for (const Ref<Selectable>& control : page->GetAllBelow<Selectable>()) {
    Note(*control, "is", control->IsInteractable() ? "free" : "locked");
    if (const auto toggle = control.As<Toggle>()) Note(*control, "is", toggle->IsOn() ? "on" : "off");
  }
}

void PageSight::Note(const Component& component, std::string_view verb, const std::string& value) {
  // The bar of a new tier slides in, and keeps its own name.
  const std::string place = ReplaceAll(component.GetObject().Path().substr(root.size()),
                                       "LadderProgressElementV2(Clone)", "currentLadderProgressElement");
  if (IsInSight(component) && !HasAny(place, kMayDiffer)) saysByPlace[Format("{0} {1}", place, verb)] += value + "|";
}

std::vector<std::string> PageSight::DifferencesFrom(const PageSight& other) const {
  std::vector<std::string> differences;
  for (const auto& [place, says] : saysByPlace) {
    const auto there = other.saysByPlace.find(place);
    const std::string otherSays = there == other.saysByPlace.end() ? "nothing" : there->second;
    if (says != otherSays) differences.push_back(Format("{0} {1}, not {2}", place, says, otherSays));
  }
  for (const auto& [place, says] : other.saysByPlace)
    if (!saysByPlace.contains(place)) differences.push_back(Format("{0} nothing, not {1}", place, says));
  return differences;
}

}  // namespace vexa
