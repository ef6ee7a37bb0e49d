#include "tests/game/sturdiness/PageSight.h"

#include "engine/draw/Sprite.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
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
    "canTradeParent/object/skinHolders",
    // Of the letter that is open: a page opens with the first unread one.
    "inboxPage/sheet/messageWindow",
    "inboxPage/sheet/buttonWindow",
    // Beside home's first slide: they are there once they have been in sight.
    "SlideContainer/1",
    "SlideContainer/2",
    "SlideContainer/3",
    // The chips that roll by.
    "slotSpinnerRows",
};

bool MayDiffer(std::string_view place) {
  return std::ranges::any_of(kMayDiffer, [&](std::string_view part) { return Contains(place, part); });
}

}  // namespace

const std::vector<std::string> kViewControls = {
    "filterBar",      // of cards and skins
    "heads",          // of the squad's columns, which sort it
    "sortButton",     // the same after a match
    "advRolloutBtn",  // unfolds more of the shirt's controls
};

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
  const std::string place = component.GetObject().Path().substr(root.size());
  if (component.IsActiveAndEnabled() && CanvasGroup::AlphaOf(component.GetObject()) > 0 && !MayDiffer(place))
    saysByPlace[Format("{0} {1}", place, verb)] += value + "|";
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
