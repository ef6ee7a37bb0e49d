#include "engine/ui/Dropdown.h"

#include <algorithm>

#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"

namespace engine {

DESCRIBE_COMPONENT(Dropdown, Selectable, caption_, list_, options_, value_, onValueChanged, SetValue)

void Dropdown::SetOptions(std::vector<std::string> options) {
  Close();
  options_ = std::move(options);
  SetValue(value_);
}

void Dropdown::SetValue(int index) {
  index = std::max(std::min<int>(index, std::ssize(options_) - 1), 0);
  const bool changed = std::exchange(value_, index) != index;
  ShowValue();
  if (changed) Report(onValueChanged, index);
}

void Dropdown::ShowValue() {
  if (caption_) caption_->SetPlainText(value_ >= 0 && value_ < std::ssize(options_) ? options_[value_] : "");
}

void Dropdown::OnPointerClick(const PointerEvent&) { Open(); }

void Dropdown::Disable() {
  Selectable::Disable();
  Close();
}

void Dropdown::Open() {
  const Ref<Canvas> canvas = Canvas::Of(GetObject());
  if (IsOpen() || !IsUsable() || options_.empty() || !canvas) return;

  // Directly under the canvas, nothing covers the list and no mask cuts it.
  popup_ = Object::Create("DropdownPopup", &canvas->GetObject());
  popup_->FillParent();
  popup_->SetLayer(GetObject().Layer());
  popup_->Add<Image>()->SetColor(Color::Clear());
  popup_->Add<Button>()->onClick.Add(this, &Dropdown::Close);

  const Ref<Object> list = list_->Clone(list_->Parent());
  const Vec2 size = list->Size();
  list->SetParent(popup_, Keep::World);
  list->SetSize(size);
  // The copy would keep the tint of the press that opened it.
  for (const Ref<Graphic>& graphic : list->GetAllBelow<Graphic>(Inactive::Include)) graphic->SetTint(Color::White());
  list->SetActive(true);
  Fill(*list);
  PlaceOnScreen(*list);
}

void Dropdown::Close() {
  if (popup_) popup_->Destroy();
}

void Dropdown::Fill(Object& list) {
  Object& sample = list.GetBelow<Toggle>(Inactive::Include)->GetObject();
  const Ref<Object> column = sample.Parent();
  for (int index = 0; index < std::ssize(options_); ++index) {
    const Ref<Object> item = sample.Clone(column);
    item->SetName(options_[index]);
    item->SetActive(true);
    item->GetBelow<Label>()->SetPlainText(options_[index]);
    item->Get<Toggle>()->SetOn(index == value_);
    item->Get<Toggle>()->onValueChanged.Add(this, [this, index](bool) {
      Close();
      SetValue(index);
    });
  }
  sample.Destroy();

  Layout::UpdateNow(list);
  list.SetHeight(list.Height() - std::max(column->Parent()->Height() - column->Height(), 0.f));
  if (const Ref<ScrollView> view = list.Get<ScrollView>())
    view->SetVerticalPosition(1 - InverseLerp(0, options_.size() - 1, value_));
}

void Dropdown::PlaceOnScreen(Object& list) const {
  const Rect screen = popup_->LocalRect();
  const Rect extent{list.LocalRect().min * Vec2(list.LocalScale()), list.LocalRect().max * Vec2(list.LocalScale())};
  Vec3 position = list.LocalPosition();
  if (position.y + extent.min.y < screen.min.y) {
    // Mirrored about the control's middle, it opens upwards.
    const float middle = popup_->PointToLocal(GetObject().PointToWorld({GetObject().LocalRect().Center(), 0})).y;
    position.y = std::min(2 * middle - position.y - extent.max.y - extent.min.y, screen.max.y - extent.max.y);
  }
  list.SetLocalPosition(position);
}

}  // namespace engine
