/*
 * Turns UTF-8 text into characters and back, changes, compares and splits it, and converts numbers
 * from and to text. Searching and splitting work directly on bytes, since an ASCII byte never
 * turns up inside a longer character; counting characters goes through Decode(). ICU does what
 * depends on a language or on letters beyond ASCII. The views that Trim(), Split() and Words()
 * return point into the caller's text and must not outlive it.
 */
#include "engine/core/Text.h"

#include <locale.h>
#include <unicode/coll.h>
#include <unicode/unistr.h>
#include <unicode/utf8.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdlib>
#include <map>
#include <memory>

namespace engine {
namespace {

constexpr std::string_view kWhiteSpace = " \t\r\n";

bool IsAscii(std::string_view text) {
  return std::ranges::all_of(text, [](unsigned char byte) { return byte < 0x80; });
}

// Bytes from 0x80 on lie outside both ranges, so the parts of a longer UTF-8 character pass
// unchanged.
char AsciiLower(char letter) { return letter >= 'A' && letter <= 'Z' ? letter + ('a' - 'A') : letter; }
char AsciiUpper(char letter) { return letter >= 'a' && letter <= 'z' ? letter - ('a' - 'A') : letter; }

// Plain ASCII is spared ICU's way through UTF-16 and back. The root locale makes the result
// independent of the user's language; Turkish rules would give "i" a dotted capital. The result
// can have another length: "ß" becomes "SS".
std::string ChangeCase(std::string_view text, char (*ofAscii)(char),
                       icu::UnicodeString& (icu::UnicodeString::*ofAny)(const icu::Locale&)) {
  std::string changed;
  if (IsAscii(text)) {
    std::ranges::transform(text, std::back_inserter(changed), ofAscii);
    return changed;
  }
  return (icu::UnicodeString::fromUTF8(text).*ofAny)(icu::Locale::getRoot()).toUTF8String(changed);
}

template <std::integral Number>
std::optional<Number> ParseWhole(std::string_view text) {
  // from_chars() accepts no plus sign, so one is dropped. In "+-5" it stays, which makes the parse
  // fail instead of giving -5.
  if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
  Number number{};
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  // Empty text and numbers too large for the type set an error, and "12px" stops before the end.
  if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
  return number;
}

std::string Print(double value, std::chars_format format, int precision) {
  char buffer[40];
  return {buffer, std::to_chars(buffer, std::end(buffer), value, format, precision).ptr};
}

std::string Grouped(std::string digits, std::string_view groups) {
  const int first = digits.starts_with('-') ? 1 : 0;
  // Goes from the right, so that an insertion doesn't shift the places still to come. Stopping
  // above `first` keeps a separator from following the sign: "-123456" becomes "-123,456".
  for (int place = static_cast<int>(digits.size()) - 3; place > first; place -= 3) digits.insert(place, groups);
  return digits;
}

// Carries through nines, so "99" becomes "100", one digit longer. Empty digits become "1", which
// Fixed() needs to round 0.05 to one decimal.
void AddOne(std::string& digits) {
  for (auto digit = digits.rbegin(); digit != digits.rend(); ++digit) {
    if (*digit != '9') return void(++*digit);
    *digit = '0';
  }
  digits.insert(0, "1");
}

/// Rounds the decimal digits that the number stands for, not its binary value.
std::string Fixed(double value, int significant, int decimals, std::string_view groups, std::string_view point) {
  if (!std::isfinite(value)) return Print(value, std::chars_format::general, 1);

  // Printing to `significant` digits brings back the decimal that was meant: 1.005 is stored as
  // 1.00499999999999989…, but prints as "1.00500000000000e+00" and so rounds to 1.01.
  const std::string scientific = Print(std::abs(value), std::chars_format::scientific, significant - 1);
  const size_t exponentAt = scientific.find('e');
  // The digits that stay: exponent + 1 before the point, then the decimals. For 1.005 with two
  // decimals that is 0 + 1 + 2 = 3. For 0.0004 it is -4 + 1 + 2 = -1, and nothing is left.
  const int kept = static_cast<int>(*ParseInteger(scientific.substr(exponentAt + 1))) + 1 + decimals;
  std::string digits = scientific.substr(0, exponentAt).erase(1, 1);
  const bool roundsUp = kept >= 0 && kept < significant && digits[kept] >= '5';
  digits.resize(std::max(kept, 0), '0');
  if (roundsUp) AddOne(digits);
  if (std::ssize(digits) <= decimals) digits.insert(0, decimals + 1 - digits.size(), '0');

  // Zero gets no sign: -0.04 with one decimal comes out as "0.0".
  const bool negative = value < 0 && digits.find_first_not_of('0') != std::string::npos;
  // Taken from the size after rounding, because a carry may have added a digit: 9.96 with one
  // decimal turns "99" into "100", which gives "10.0".
  const size_t whole = digits.size() - decimals;
  std::string text = (negative ? "-" : "") + Grouped(digits.substr(0, whole), groups);
  if (decimals > 0) text.append(point).append(digits, whole);
  return text;
}

}  // namespace

std::u32string Decode(std::string_view text) {
  std::u32string characters;
  characters.reserve(text.size());
  const int size = static_cast<int>(text.size());
  for (int at = 0; at < size;) {
    UChar32 character;
    U8_NEXT_OR_FFFD(text.data(), at, size, character);
    characters += static_cast<char32_t>(character);
  }
  return characters;
}

std::string Encode(std::u32string_view characters) {
  std::string text;
  for (char32_t character : characters) {
    char bytes[U8_MAX_LENGTH];
    int size = 0;
    U8_APPEND_UNSAFE(bytes, size, character);
    text.append(bytes, size);
  }
  return text;
}

int Length(std::string_view text) { return static_cast<int>(Decode(text).size()); }

std::string Substring(std::string_view text, int first, int count) {
  const std::u32string characters = Decode(text);
  // substr() throws for a start beyond the end, and a negative count would turn into a huge one. A
  // negative start counts as 0 without shortening the count: ("hello", -2, 3) gives "hel".
  return Encode(characters.substr(std::clamp<int>(first, 0, characters.size()), std::max(count, 0)));
}

std::string ToUpper(std::string_view text) { return ChangeCase(text, AsciiUpper, &icu::UnicodeString::toUpper); }
std::string ToLower(std::string_view text) { return ChangeCase(text, AsciiLower, &icu::UnicodeString::toLower); }

bool EqualIgnoringCase(std::string_view left, std::string_view right) {
  return std::ranges::equal(left, right, {}, AsciiLower, AsciiLower);
}

int Collate(std::string_view left, std::string_view right, const std::string& language) {
  // Making a collator is slow, so they are kept by language. A map for each thread needs no lock.
  thread_local std::map<std::string, std::unique_ptr<icu::Collator>> collators;
  UErrorCode status = U_ZERO_ERROR;
  std::unique_ptr<icu::Collator>& collator = collators[language];
  if (!collator) collator.reset(icu::Collator::createInstance(icu::Locale(language.c_str()), status));
  // Without a collator the order is that of the bytes, and the next call for this language tries
  // again to make one.
  return collator ? collator->compareUTF8(left, right, status) : left.compare(right);
}

bool Contains(std::string_view text, std::string_view part) { return text.find(part) != std::string_view::npos; }

std::string_view Trim(std::string_view text) {
  const size_t first = text.find_first_not_of(kWhiteSpace);
  if (first == std::string_view::npos) return {};
  return text.substr(first, text.find_last_not_of(kWhiteSpace) - first + 1);
}

std::vector<std::string_view> Split(std::string_view text, char separator) {
  std::vector<std::string_view> parts;
  if (text.empty()) return parts;
  // What follows the last separator is a part too, so "a," gives "a" and "".
  for (size_t end; (end = text.find(separator)) != std::string_view::npos; text.remove_prefix(end + 1))
    parts.push_back(text.substr(0, end));
  parts.push_back(text);
  return parts;
}

std::vector<std::string_view> Words(std::string_view text) {
  std::vector<std::string_view> words;
  while (!(text = Trim(text)).empty()) {
    words.push_back(text.substr(0, text.find_first_of(kWhiteSpace)));
    text.remove_prefix(words.back().size());
  }
  return words;
}

std::string Join(std::span<const std::string> parts, std::string_view separator) {
  std::string joined;
  for (const std::string& part : parts) joined.append(&part == parts.data() ? "" : separator).append(part);
  return joined;
}

std::string ReplaceAll(std::string_view text, std::string_view part, std::string_view replacement) {
  std::string replaced;
  // An empty part would be found at 0 for ever. The replacement isn't searched again: "aa"
  // replaced by "a" in "aaa" gives "aa".
  for (size_t at; !part.empty() && (at = text.find(part)) != std::string_view::npos;) {
    replaced.append(text.substr(0, at)).append(replacement);
    text.remove_prefix(at + part.size());
  }
  return replaced.append(text);
}

std::optional<std::int64_t> ParseInteger(std::string_view text) { return ParseWhole<std::int64_t>(text); }

std::optional<double> TakeNumber(std::string_view& text) {
  // Not every standard library's from_chars reads fractions, and the process's own locale may have a decimal comma.
  static const locale_t plain = newlocale(LC_ALL_MASK, "C", nullptr);
  // strtod_l() needs a terminating zero, which a view may lack. The character set also keeps out
  // "inf", "nan" and hexadecimal numbers. Of "1.6em" this copies "1.6e", from which 1.6 is read
  // and three characters are taken.
  const std::string start(text.substr(0, text.find_first_not_of("+-.0123456789eE")));
  char* end = nullptr;
  const double number = strtod_l(start.c_str(), &end, plain);
  if (end == start.c_str() || !std::isfinite(number)) return std::nullopt;
  text.remove_prefix(end - start.c_str());
  return number;
}

std::optional<double> ParseNumber(std::string_view text) {
  const std::optional<double> number = TakeNumber(text);
  return text.empty() ? number : std::nullopt;
}

std::string FormatFixed(double value, int decimals, std::string_view groups, std::string_view point) {
  return Fixed(value, 15, decimals, groups, point);
}

// As a double, 1.15f is about 1.14999998. Rounded to 7 digits it is 1.150000, whose 5 then rounds
// up.
std::string FormatFixed(float value, int decimals, std::string_view groups, std::string_view point) {
  return Fixed(value, 7, decimals, groups, point);
}

std::string FormatGrouped(std::int64_t value, std::string_view groups) {
  return Grouped(std::to_string(value), groups);
}

// The test also catches -0, which would print as "-0".
std::string FormatGeneral(float value) { return value == 0 ? "0" : Print(value, std::chars_format::general, 7); }

std::string FormatPadded(std::int64_t value, int digits) {
  std::string text = std::to_string(value);
  const int sign = value < 0 ? 1 : 0;
  // The sign doesn't count as a digit: -5 with three digits gets 3 + 1 - 2 = 2 zeros after its
  // sign, "-005".
  return text.insert(sign, std::max<int>(digits + sign - std::ssize(text), 0), '0');
}

std::string FormatList(std::string_view pattern, std::span<const std::string> arguments) {
  std::string text;
  for (size_t open; (open = pattern.find('{')) != std::string_view::npos;) {
    const size_t close = pattern.find('}', open);
    if (close == std::string_view::npos) break;
    const std::optional<size_t> index = ParseWhole<size_t>(pattern.substr(open + 1, close - open - 1));
    const bool known = index && *index < arguments.size();
    text.append(pattern.substr(0, open)).append(known ? arguments[*index] : "{");
    // After unknown braces the search goes on right behind the "{", so the "{0}" in "{a{0}" is
    // still replaced. Arguments are appended without being searched, so braces in them stay.
    pattern.remove_prefix((known ? close : open) + 1);
  }
  return text.append(pattern);
}

}  // namespace engine
