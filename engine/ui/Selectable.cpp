#include "engine/ui/Selectable.h"

#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Graphic.h"

namespace engine {
namespace {

struct FocusHolder {
  Ref<Selectable> control;
};

void TintTree(const Object& object, Color color) {
  if (Graphic* graphic = object.GetPointer<Graphic>()) graphic->SetTint(color);
  for (const Object* child : object.ChildPointers())
    if (!child->GetPointer<Selectable>()) TintTree(*child, color);
}

}  // namespace

DESCRIBE_COMPONENT(Selectable, Component, interactable_, targetGraphic_, tintAll_, focusMark_, normalColor_,
                   highlightedColor_, pressedColor_, focusedColor_, disabledColor_, colorMultiplier_, fadeDuration_)

bool Selectable::IsUsable() const {
  return interactable_ && IsActiveAndEnabled() && CanvasGroup::AllowsInteraction(GetObject());
}

Selectable::State Selectable::GetState() const {
  if (!interactable_ || !CanvasGroup::AllowsInteraction(GetObject())) return State::Disabled;
  // Sliding off a button gives up the click, whereas a handle stays in the finger's grip.
  if (held_ && (hovered_ || dynamic_cast<const DragHandler*>(this))) return State::Pressed;
  if (IsFocused()) return State::Focused;
  return hovered_ ? State::Highlighted : State::Normal;
}

Color Selectable::* Selectable::ColorField(State state) {
  switch (state) {
    case State::Highlighted: return &Selectable::highlightedColor_;
    case State::Pressed: return &Selectable::pressedColor_;
    case State::Focused: return &Selectable::focusedColor_;
    case State::Disabled: return &Selectable::disabledColor_;
    case State::Normal: break;
  }
  return &Selectable::normalColor_;
}

Color Selectable::StateColor(State state) const { return this->*ColorField(state); }

void Selectable::SetStateColor(State state, Color color) { this->*ColorField(state) = color; }

Ref<Selectable> Selectable::Focused() { return PerApp<FocusHolder>().control.Get(); }

void Selectable::ClearFocus() { MoveFocus({}); }

bool Selectable::IsFocused() const { return PerApp<FocusHolder>().control == this; }

void Selectable::Focus() {
  if (IsUsable()) MoveFocus(this);
}

void Selectable::MoveFocus(Ref<Selectable> to) {
  if (Focused() == to) return;
  const Ref<Selectable> from = std::exchange(PerApp<FocusHolder>().control, to);
  if (from) from->RunGuarded([&] { from->FocusLost(); });
  // Losing the focus may have moved it once more.
  if (to && to->IsFocused()) to->RunGuarded([&] { to->FocusGained(); });
}

void Selectable::OnPointerEnter(const PointerEvent&) { hovered_ = true; }

void Selectable::OnPointerExit(const PointerEvent&) { hovered_ = false; }

void Selectable::OnPointerDown(const PointerEvent&) {
  hovered_ = held_ = true;
  Focus();
}

void Selectable::OnPointerUp(const PointerEvent&) { held_ = false; }

void Selectable::ShowState() {
  if (IsFocused() && !IsUsable()) ClearFocus();
  if (focusMark_) focusMark_->SetActive(IsFocused());

  const double now = Clock::RealTime();
  const auto faded = [&] {
    return Lerp(fadeFrom_, fadeTo_, fadeDuration_ > 0 ? (now - fadeBegan_) / fadeDuration_ : 1);
  };
  // A control that has just been shown takes its colour without a fade.
  if (const Color wanted = WantedColor(); wanted != fadeTo_ || !shown_) {
    fadeFrom_ = shown_ ? faded() : wanted;
    fadeTo_ = wanted;
    fadeBegan_ = now;
    shown_ = fading_ = true;
  }
  if (!fading_) return;
  Tint(faded());
  fading_ = now - fadeBegan_ < fadeDuration_;
}

void Selectable::Disable() {
  hovered_ = held_ = shown_ = false;
  Tint(WantedColor());
  if (focusMark_) focusMark_->SetActive(false);
  if (IsFocused()) ClearFocus();
}

void Selectable::RunGuarded(FunctionRef<void()> step) const {
  Guard([this] { return "the control " + GetObject().Path(); }, step);
}

Color Selectable::WantedColor() const {
  return StateColor(GetState()) * Color{colorMultiplier_, colorMultiplier_, colorMultiplier_, 1};
}

void Selectable::Tint(Color color) {
  if (tintAll_) return TintTree(GetObject(), color);
  if (const Ref<Graphic> graphic = targetGraphic_ ? Ref<Graphic>(targetGraphic_) : Get<Graphic>())
    graphic->SetTint(color);
}

}  // namespace engine
