#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/ui/Selectable.h"

namespace engine {

class Button;
class CaretGraphic;
class Label;

/// A text that the player edits. Its label shows it without reading tags, and should lie in a `RectMask`: what is too
/// long for the label's rectangle scrolls with the caret. It works before its object has woken.
class InputField : public Selectable, public DragHandler {
  COMPONENT(InputField)

 public:
  /// Whether the player is typing into some field, so that keys such as backspace mean nothing else.
  static bool AnyHasFocus();

  const std::string& Text() const { return text_; }
  /// Tells `onValueChanged` when the text differs. The character limit binds only the player.
  void SetText(std::string text);

  /// Shown while the text is empty; none when the template has none.
  Ref<Label> Placeholder() const;
  Ref<Label> TextLabel() const;

  /// 0 for no limit.
  void SetCharacterLimit(int limit) { characterLimit_ = limit; }
  /// Whether the text wraps, and return starts a new line instead of ending the edit.
  void SetMultiLine(bool multiLine);

  /// Whether the tap that gives it the focus selects the whole text, so that typing replaces it.
  void SetSelectsAllAtFirst(bool selectsAll) { selectsAllAtFirst_ = selectsAll; }

  /// Selects what lies between the two, counted in characters, and puts the caret at the second.
  void Select(int anchor, int caret);
  std::string SelectedText() const;

  /// After each keystroke, paste or write by code that changed the text.
  Event<std::string> onValueChanged;
  /// When it loses the focus: by return, escape, a press elsewhere, or becoming unusable.
  Event<std::string> onEndEdit;

  void OnPointerDown(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;
  bool WantsDrag(const PointerEvent& event) const override;
  void OnKey(const InputEvent& event) override;

 private:
  void Wake() override;
  void LateUpdate() override;
  void Disable() override;
  void FocusGained() override;
  void FocusLost() override;

  void OnShortcut(std::string_view key);
  void OnEditingKey(std::string_view key, bool shift);
  std::optional<int> CaretAfter(std::string_view key, bool shift) const;
  int IndexUnder(const PointerEvent& event) const;
  void AskForKeyboard() const;
  void Type(std::string_view typed);
  void Erase(int direction);
  void Commit(std::string text, int caret);

  void ShowText();
  void ScrollTo(int index);
  void ShowCaret();

  std::string text_;
  int characterLimit_ = 0;
  bool multiLine_ = false;
  bool selectsAllAtFirst_ = false;
  Needed<Label> textLabel_;
  Optional<Label> placeholder_;
  /// Return, on a phone "Done", clicks it.
  Optional<Button> submitButton_;
  Color caretColor_;
  Color selectionColor_{0.33f, 0.67f, 1, 0.35f};

  int anchor_ = 0, caret_ = 0;
  Vec2 scroll_{0};
  double caretMovedAt_ = 0;
  Ref<CaretGraphic> caretGraphic_;
};

}  // namespace engine
