#pragma once

#include <string>
#include <vector>

#include "engine/ui/Selectable.h"

namespace engine {

class Label;

/// Shows one of several texts, and on a click all of them to choose from. Its template holds the hidden `list`, placed
/// below it and as high as it may get, and in that one item, a toggle with a label, under a column that fits its
/// content.
class Dropdown : public Selectable, public ClickHandler {
  COMPONENT(Dropdown)

 public:
  /// With the index of the new option; also when code changes it.
  Event<int> onValueChanged;

  const std::vector<std::string>& Options() const { return options_; }
  /// They show as they stand, without reading tags.
  void SetOptions(std::vector<std::string> options);
  int Value() const { return value_; }
  /// Clamps it to the options.
  void SetValue(int index);

  bool IsOpen() const { return bool(popup_); }
  void Open();
  void Close();

  void OnPointerClick(const PointerEvent& event) override;
  void FieldsChanged() override { ShowValue(); }

 private:
  void Enable() override { ShowValue(); }
  void Disable() override;
  void ShowValue();
  void Fill(Object& list);
  void PlaceOnScreen(Object& list) const;

  Needed<Label> caption_;
  Needed<Object> list_;
  std::vector<std::string> options_;
  int value_ = 0;

  /// Covers the canvas, closes at a click, and holds the copy of the list.
  Ref<Object> popup_;
};

}  // namespace engine
