/*
 * Edits a string through an anchor and a caret, both counted in characters; what lies between them
 * is the selection. Pointer and keys end either in Select, which moves the two, or in Commit,
 * through which Type, Erase and SetText all change the text. Commit stores the text, places the
 * caret, hands the text to the label and then reports it. Positions on screen come from the
 * label's layout, so its characters must match the text one for one. LateUpdate scrolls to the
 * caret in every frame and, with the focus, redraws the caret or the selection.
 */
#include "engine/ui/InputField.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Clock.h"
#include "engine/core/Text.h"
#include "engine/draw/text/TextLayout.h"
#include "engine/platform/Input.h"
#include "engine/platform/Window.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CaretGraphic.h"
#include "engine/ui/Label.h"

namespace engine {
namespace {

constexpr float kCaretWidth = 2;
constexpr double kBlinkSeconds = 1;

/// What may enter a field of typed or pasted text.
std::u32string Admissible(std::string_view typed, bool multiLine) {
  // Tabs become spaces, and so do line breaks in a single line; other control characters are
  // dropped. A pasted "a\r\nb" thus enters a single line as "a b", and a field of many lines with
  // one break.
  std::u32string admitted;
  for (const char32_t code : Decode(typed)) {
    if (code == '\n' || code == '\t')
      admitted += code == '\n' && multiLine ? U'\n' : U' ';
    else if (code >= ' ' && code != 0x7F)
      admitted += code;
  }
  return admitted;
}

Rect CaretBox(const TextLayout& layout, int index) {
  const TextLayout::Line& line = layout.LineOf(index);
  // In a line that runs right to left the bar lies on the left of its position, on the side where
  // the text goes on.
  const float x = layout.CaretX(index) - (line.rightToLeft ? kCaretWidth : 0);
  return {{x, line.bottom}, {x + kCaretWidth, line.top}};
}

/// A box a character: where both directions meet, a selection isn't one piece.
std::vector<Rect> SelectionBoxes(const TextLayout& layout, int first, int end) {
  std::vector<Rect> boxes;
  for (const TextLayout::Line& line : layout.lines)
    for (int i = std::max(first, line.first); i < std::min(end, line.end); ++i)
      boxes.push_back({{layout.characters[i].left, line.bottom}, {layout.characters[i].right, line.top}});
  return boxes;
}

/// All that scrolling may bring into view: the label's rectangle, the text, and the caret at its end.
Rect ScrollRange(const TextLayout& layout, Vec2 viewSize, bool wraps) {
  Rect range{Vec2(0), viewSize};
  const auto include = [&](Rect box) { range = {glm::min(range.min, box.min), glm::max(range.max, box.max)}; };
  for (const Rect& box : SelectionBoxes(layout, 0, layout.characters.size())) include(box);
  include(CaretBox(layout, 0));
  include(CaretBox(layout, layout.characters.size()));
  // Wrapped text scrolls up and down only, a single line sideways only. Since the range starts out
  // as the view itself, it is at least as large as the view along both axes, which the clamp in
  // ScrollTo relies on.
  return wraps ? Rect{{0, range.min.y}, {viewSize.x, range.max.y}} : Rect{{range.min.x, 0}, {range.max.x, viewSize.y}};
}

}  // namespace

DESCRIBE_COMPONENT(InputField, Selectable, text_, characterLimit_, multiLine_, selectsAllAtFirst_, textLabel_,
                   placeholder_, submitButton_, caretColor_, selectionColor_, onValueChanged, onEndEdit, caretGraphic_)

bool InputField::AnyHasFocus() { return bool(Focused().As<InputField>()); }

void InputField::SetText(std::string text) {
  // A listener that tidies the text while the player types in the middle of it must not throw the caret to the end.
  const int caret = caret_ < Length(text_) ? caret_ : Length(text);
  Commit(std::move(text), caret);
}

Ref<Label> InputField::Placeholder() const { return placeholder_; }

Ref<Label> InputField::TextLabel() const { return textLabel_; }

void InputField::SetMultiLine(bool multiLine) {
  multiLine_ = multiLine;
  ShowText();
}

void InputField::Select(int anchor, int caret) {
  const int length = Length(text_);
  anchor_ = std::clamp(anchor, 0, length);
  caret_ = std::clamp(caret, 0, length);
  // Blinking starts anew with each move, so the caret stays visible while it is being moved.
  caretMovedAt_ = Clock::RealTime();
}

std::string InputField::SelectedText() const {
  return Substring(text_, std::min(anchor_, caret_), std::abs(caret_ - anchor_));
}

void InputField::OnPointerDown(const PointerEvent& event) {
  // Must be read before the base class handles the press, which may give this field the focus;
  // afterwards a first tap would look like any later one.
  const bool wasFocused = IsFocused();
  Selectable::OnPointerDown(event);
  if (!IsFocused()) return;
  // The player may have put it away while he was typing.
  AskForKeyboard();
  if (selectsAllAtFirst_ && !wasFocused) return Select(0, Length(text_));
  const int index = IndexUnder(event);
  Select(index, index);
}

/// Up and down over a single line, the finger means the list that the field lies in.
bool InputField::WantsDrag(const PointerEvent& event) const {
  const Vec2 way = glm::abs(event.position - event.pressPosition);
  return IsFocused() && (multiLine_ || way.x >= way.y);
}

void InputField::OnDrag(const PointerEvent& event) { Select(anchor_, IndexUnder(event)); }

void InputField::OnKey(const InputEvent& event) {
  if (event.kind == InputEvent::Kind::Text) return Type(event.text);
  if (event.kind != InputEvent::Kind::KeyDown) return;
  if (event.control) OnShortcut(event.key);
  // Runs after a shortcut too, so arrows work with control held. The shortcut letters themselves
  // mean nothing to it.
  OnEditingKey(event.key, event.shift);
}

void InputField::Wake() { ShowText(); }

void InputField::LateUpdate() {
  Selectable::LateUpdate();
  ScrollTo(IsFocused() ? caret_ : 0);
  if (IsFocused()) ShowCaret();
}

void InputField::Disable() {
  Selectable::Disable();
  // One that is destroyed no longer has the focus to lose.
  if (!AnyHasFocus()) Window::StopTextInput();
}

void InputField::FocusGained() {
  Select(Length(text_), Length(text_));
  AskForKeyboard();
}

void InputField::FocusLost() {
  // Drops the selection but leaves the caret where it is.
  anchor_ = caret_;
  if (caretGraphic_) caretGraphic_->SetBoxes({});
  Window::StopTextInput();
  onEndEdit.Raise(std::string(text_));
}

void InputField::OnShortcut(std::string_view key) {
  if (key == "a") return Select(0, Length(text_));
  if (key == "v") return Type(Input::Clipboard());
  if ((key != "c" && key != "x") || anchor_ == caret_) return;
  Input::SetClipboard(SelectedText());
  if (key == "x") Erase(0);
}

void InputField::OnEditingKey(std::string_view key, bool shift) {
  if (key == "backspace") return Erase(-1);
  if (key == "delete") return Erase(1);
  if (key == "return" && multiLine_) return Type("\n");
  if (key == "return" || key == "escape") {
    // Return and escape both give up the focus, and return does so before it clicks the button.
    ClearFocus();
    if (key == "return" && submitButton_) submitButton_->Click();
  }
  // With shift the anchor stays and the selection grows or shrinks; without it both move and the
  // selection is gone.
  if (const std::optional<int> caret = CaretAfter(key, shift)) Select(shift ? anchor_ : *caret, *caret);
}

std::optional<int> InputField::CaretAfter(std::string_view key, bool shift) const {
  const TextLayout& layout = textLabel_->GetLayout();
  const TextLayout::Line& line = layout.LineOf(caret_);
  if (key == "home") return line.first;
  // line.end is one past the line's last character. On the last line the caret may stand there; on
  // the others it stops one place earlier.
  if (key == "end") return &line == &layout.lines.back() ? line.end : layout.IndexBeside(line.end, -1);
  // Probes half a font size beyond the line, at the caret's present x. That x is taken anew at
  // each press, so no column is remembered from an earlier line.
  if (key == "up") return layout.IndexAt({layout.CaretX(caret_), line.top + layout.fontSize / 2});
  if (key == "down") return layout.IndexAt({layout.CaretX(caret_), line.bottom - layout.fontSize / 2});
  if (key != "left" && key != "right") return std::nullopt;
  // In a line that runs right to left, the right arrow leads to lower indices.
  const bool forwards = (key == "right") != line.rightToLeft;
  // Without shift an arrow first leaves the selection at its edge: with anchor 2 and caret 5,
  // going back gives 2 and going forwards 5.
  if (anchor_ != caret_ && !shift) return forwards ? std::max(anchor_, caret_) : std::min(anchor_, caret_);
  return layout.IndexBeside(caret_, forwards ? 1 : -1);
}

int InputField::IndexUnder(const PointerEvent& event) const {
  const Object& label = textLabel_->GetObject();
  // The layout counts from the label's lower left corner and knows nothing of scrolling. With the
  // rectangle beginning at -100, a press at -40 and a scroll of 30, x is 60 + 30 = 90.
  return textLabel_->GetLayout().IndexAt(event.PositionIn(label) - label.LocalRect().min + scroll_);
}

void InputField::AskForKeyboard() const {
  const Ref<Canvas> canvas = Canvas::Of(GetObject());
  if (!canvas) return;
  const Rect rect = GetObject().LocalRect();
  const auto onScreen = [&](Vec2 corner) { return canvas->WorldToScreen(GetObject().PointToWorld({corner, 0})); };
  Window::StartTextInput({onScreen(rect.min), onScreen(rect.max)});
}

void InputField::Type(std::string_view typed) {
  std::u32string text = Decode(text_);
  std::u32string admitted = Admissible(typed, multiLine_);
  const int first = std::min(anchor_, caret_), replaced = std::abs(caret_ - anchor_);
  // Replaced characters make room again: with a limit of 10, 8 characters and 3 of them selected,
  // 5 may enter. Code may have set a text beyond the limit, so room can be negative.
  const int room = characterLimit_ - (int(text.size()) - replaced);
  if (characterLimit_ > 0 && std::ssize(admitted) > room) admitted.resize(std::max(room, 0));
  if (admitted.empty()) return;
  Commit(Encode(text.replace(first, replaced, admitted)), first + admitted.size());
}

/// Takes out the selection, or without one the character before (-1) or behind (1) the caret, with all its marks.
void InputField::Erase(int direction) {
  // Turns a missing selection into one that spans the neighbouring character, so one erase serves
  // both cases. At caret 3, backspace over a plain letter selects 2 to 3 and leaves the caret at
  // 2. The direction doesn't matter when something is selected.
  if (anchor_ == caret_) Select(textLabel_->GetLayout().IndexBeside(caret_, direction), caret_);
  const int first = std::min(anchor_, caret_);
  Commit(Encode(Decode(text_).erase(first, std::abs(caret_ - anchor_))), first);
}

void InputField::Commit(std::string text, int caret) {
  // The new text must be in place before Select, which clamps to its length. The report comes last
  // and uses the local copy, so a listener that calls SetText finds the field in order and doesn't
  // alter the string being reported.
  const bool changed = std::exchange(text_, text) != text;
  Select(caret, caret);
  ShowText();
  if (changed) Report(onValueChanged, text);
}

void InputField::ShowText() {
  // The caret counts the characters of the text, so the label must show exactly those.
  textLabel_->SetCaps(false);
  textLabel_->SetEllipsis(false);
  textLabel_->SetWrap(multiLine_);
  // Else words would jump to other lines while one is being typed.
  textLabel_->SetEvenLines(false);
  textLabel_->SetPlainText(text_);
  if (placeholder_) placeholder_->SetEnabled(text_.empty());
}

void InputField::ScrollTo(int index) {
  const TextLayout& layout = textLabel_->GetLayout();
  const Vec2 view = textLabel_->GetObject().Size();
  const Rect caret = CaretBox(layout, index), range = ScrollRange(layout, view, multiLine_);
  // Moves no further than the caret needs: in a view 200 wide, a caret from 250 to 252 turns a
  // scroll of 0 into 52, while one already in view changes nothing.
  scroll_ = glm::min(glm::max(scroll_, caret.max - view), caret.min);
  // Pulls the text back when it has become shorter, so that no more empty space shows than the
  // range allows.
  scroll_ = glm::min(glm::max(scroll_, range.min), range.max - view);
  textLabel_->SetTextOffset(-scroll_);
}

void InputField::ShowCaret() {
  if (!caretGraphic_) {
    const Ref<Object> object = Object::Create("caret", &textLabel_->GetObject());
    object->SetLayer(textLabel_->GetObject().Layer());
    object->FillParent();
    caretGraphic_ = object->Add<CaretGraphic>();
  }
  const TextLayout& layout = textLabel_->GetLayout();
  std::vector<Rect> boxes = SelectionBoxes(layout, std::min(anchor_, caret_), std::max(anchor_, caret_));
  // Lit for the first half of each second since the last move: at 0.3 seconds it shows, at 0.7 it
  // doesn't.
  const bool lit = std::fmod(Clock::RealTime() - caretMovedAt_, kBlinkSeconds) < kBlinkSeconds / 2;
  for (Rect& box : boxes) box = {box.min - scroll_, box.max - scroll_};
  if (anchor_ == caret_ && lit) {
    // Spaces at the end of a wrapped line hang outside the field; the caret waits for the next word at its edge.
    const Rect box = CaretBox(layout, caret_);
    const float x = std::max(std::min(box.min.x - scroll_.x, textLabel_->GetObject().Width() - kCaretWidth), 0.f);
    boxes.push_back({{x, box.min.y - scroll_.y}, {x + kCaretWidth, box.max.y - scroll_.y}});
  }
  caretGraphic_->SetBoxes(std::move(boxes));
  // One graphic serves as caret and as selection; the two don't show at once, so one colour is
  // enough.
  caretGraphic_->SetColor(anchor_ == caret_ ? caretColor_ : selectionColor_);
}

}  // namespace engine
