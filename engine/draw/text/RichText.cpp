#include "engine/draw/text/RichText.h"

#include <charconv>
#include <cmath>
#include <utility>

#include "engine/assets/Styles.h"
#include "engine/core/Text.h"

namespace engine {
namespace {

constexpr std::size_t kLongestTag = 32;
constexpr float kLargestLength = 2000;
constexpr TextLength kLabelSize{.ofFontSize = 1};

std::optional<Color> ParseTagColor(std::string_view value) {
  static constexpr std::pair<std::string_view, std::string_view> kNames[] = {
      {"black", "#000000"},  {"blue", "#0000FF"}, {"green", "#00FF00"}, {"grey", "#808080"},  {"orange", "#FF8000"},
      {"purple", "#A020F0"}, {"red", "#FF0000"},  {"white", "#FFFFFF"}, {"yellow", "#FFEB04"}};
  for (const auto& [name, hex] : kNames)
    if (value == name) return ParseTagColor(hex);
  if (!value.starts_with('#')) return Styles::FindColor(value);
  if (value.size() != 7 && value.size() != 9) return std::nullopt;
  if (value.find_first_not_of("0123456789abcdefABCDEF", 1) != value.npos) return std::nullopt;
  Color color;
  ParseValue(value, color);
  return color;
}

TextLength Scaled(TextLength length, float factor) {
  return {length.units * factor, length.ofFontSize * factor, length.ofWidth * factor};
}

/// Reads "18", "18px", "1.6em" or "80%", given what an em and 100% are.
std::optional<TextLength> ParseLength(std::string_view value, TextLength em, TextLength whole) {
  std::string_view unit = value;
  const std::optional<double> taken = TakeNumber(unit);
  if (!taken || std::abs(*taken) > kLargestLength) return std::nullopt;
  const float number = static_cast<float>(*taken);
  if (unit.empty() || unit == "px") return TextLength{.units = number};
  if (unit == "em") return Scaled(em, number);
  if (unit == "%") return Scaled(whole, number / 100);
  return std::nullopt;
}

/// The values that the open tags of one kind have replaced, so that each closing tag brings the outer one back.
template <class T>
class Nesting {
 public:
  template <class Value>
  bool Open(T& current, const std::optional<Value>& value) {
    if (!value) return false;
    outer_.push_back(current);
    current = *value;
    return true;
  }

  bool Close(T& current) {
    if (outer_.empty()) return true;
    current = outer_.back();
    outer_.pop_back();
    return true;
  }

 private:
  std::vector<T> outer_;
};

/// Control characters, and those that embed, override or isolate a direction: with these a name could turn the sentence
/// around it, and stray ones make FriBidi 1.0.8 touch freed memory.
bool IsIgnored(char32_t code) {
  return (code < ' ' && code != '\n') || (code >= 0x7F && code <= 0x9F) || (code >= 0x2028 && code <= 0x202E) ||
         (code >= 0x2066 && code <= 0x2069);
}

class TagReader {
 public:
  RichText Read(std::string_view text, bool readsTags) {
    const std::u32string codes = Decode(text);
    text_.characters.reserve(codes.size());
    for (std::size_t i = 0; i < codes.size(); ++i) {
      const std::size_t tagLength = readsTags && codes[i] == '<' ? ReadTag(std::u32string_view(codes).substr(i)) : 0;
      if (tagLength > 0)
        i += tagLength - 1;
      else
        Add(Shown(codes[i]));
    }
    if (text_.styles.empty()) text_.styles.emplace_back();
    return std::move(text_);
  }

 private:
  /// Each character of a plain text stays one character, so that an input field's caret can count them.
  static char32_t Shown(char32_t code) {
    if (code == RichText::kTab || code == RichText::kSprite) return ' ';
    return IsIgnored(code) ? U'\u200B' : code;
  }

  void Add(char32_t code) {
    if (std::exchange(styleChanged_, false)) text_.styles.push_back(style_);
    text_.characters.push_back({code, int(text_.styles.size()) - 1});
  }

  /// Obeys the tag at the start of `rest` and gives its length; 0 when there is none.
  std::size_t ReadTag(std::u32string_view rest) {
    const std::size_t end = rest.substr(0, kLongestTag).find('>');
    if (end == rest.npos) return 0;
    std::string tag;
    for (const char32_t code : rest.substr(1, end - 1)) {
      if (code > 0x7F) return 0;
      if (code != '"') tag += char(code >= 'A' && code <= 'Z' ? code - 'A' + 'a' : code);
    }
    styleChanged_ = true;
    return Obey(tag) ? end + 1 : 0;
  }

  bool Obey(std::string_view tag) {
    if (tag.starts_with('/')) return Close(tag.substr(1));
    if (tag.starts_with('#')) return Open("color", tag);
    if (const std::size_t equals = tag.find('='); equals != tag.npos)
      return Open(tag.substr(0, equals), tag.substr(equals + 1));
    if (tag != "br" && tag != "lt") return Switch(tag, true);
    Add(tag == "br" ? '\n' : '<');
    return true;
  }

  bool Open(std::string_view name, std::string_view value) {
    if (name == "color") return colors_.Open(style_.color, ParseTagColor(value));
    if (name == "voffset") return raises_.Open(style_.raise, ParseLength(value, style_.size, style_.size));
    if (name == "pos") return AddTab(value);
    if (value.starts_with('-')) return false;
    if (name == "size") return sizes_.Open(style_.size, ParseLength(value, kLabelSize, kLabelSize));
    if (name == "mspace") return cellWidths_.Open(style_.cellWidth, ParseLength(value, style_.size, style_.size));
    return name == "sprite" && AddSprite(value);
  }

  bool Close(std::string_view name) {
    if (name == "color") return colors_.Close(style_.color);
    if (name == "voffset") return raises_.Close(style_.raise);
    if (name == "size") return sizes_.Close(style_.size);
    if (name == "mspace") return cellWidths_.Close(style_.cellWidth);
    return name == "pos" || Switch(name, false);
  }

  bool Switch(std::string_view name, bool on) {
    const auto turn = [on](Nesting<bool>& nesting, bool& flag) {
      return on ? nesting.Open(flag, std::optional(true)) : nesting.Close(flag);
    };
    if (name == "b") return turn(bolds_, style_.bold);
    if (name == "i") return turn(italics_, style_.italic);
    if (name == "s") return turn(strikes_, style_.struck);
    if (name == "keep") return turn(keeps_, style_.kept);
    return name == "nobr" && turn(noBreaks_, style_.noBreak);
  }

  bool AddSprite(std::string_view value) {
    const auto [end, error] = std::from_chars(value.begin(), value.end(), style_.sprite);
    if (error != std::errc() || end != value.end()) return false;
    Add(RichText::kSprite);
    return true;
  }

  bool AddTab(std::string_view value) {
    const std::optional<TextLength> position = ParseLength(value, style_.size, {.ofWidth = 1});
    if (!position) return false;
    style_.tab = *position;
    Add(RichText::kTab);
    return true;
  }

  RichText text_;
  TextStyle style_;
  bool styleChanged_ = true;
  Nesting<TextLength> sizes_, raises_;
  Nesting<std::optional<TextLength>> cellWidths_;
  Nesting<std::optional<Color>> colors_;
  Nesting<bool> bolds_, italics_, strikes_, noBreaks_, keeps_;
};

}  // namespace

RichText RichText::Tagged(std::string_view text) { return TagReader().Read(text, true); }

RichText RichText::Plain(std::string_view text) { return TagReader().Read(text, false); }

std::string EscapeTags(std::string_view text) { return ReplaceAll(text, "<", "<lt>"); }

std::string StripTags(std::string_view text) {
  std::u32string shown;
  for (const RichText::Character character : RichText::Tagged(text).characters)
    if (character.code != RichText::kSprite) shown += character.code == RichText::kTab ? U' ' : character.code;
  return Encode(shown);
}

}  // namespace engine
