#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// Text is UTF-8 everywhere, and lengths count characters.

namespace engine {

/// Bytes that are no UTF-8 come as U+FFFD.
std::u32string Decode(std::string_view text);
std::string Encode(std::u32string_view characters);
int Length(std::string_view text);
/// `count` characters from the one at `first`, or as many as there are.
std::string Substring(std::string_view text, int first, int count);

std::string ToUpper(std::string_view text);
std::string ToLower(std::string_view text);
/// Only A to Z count as having a case: it is for keys and names in code.
bool EqualIgnoringCase(std::string_view left, std::string_view right);
/// Less than, equal to or more than 0, in the order of a dictionary of that language ("de", "ru" …).
int Collate(std::string_view left, std::string_view right, const std::string& language = "en");

bool Contains(std::string_view text, std::string_view part);
std::string_view Trim(std::string_view text);
/// Keeps empty parts; the empty text has none.
std::vector<std::string_view> Split(std::string_view text, char separator);
/// The parts between runs of white space.
std::vector<std::string_view> Words(std::string_view text);
std::string Join(std::span<const std::string> parts, std::string_view separator);
std::string ReplaceAll(std::string_view text, std::string_view part, std::string_view replacement);

/// The whole text as a number, or none.
std::optional<std::int64_t> ParseInteger(std::string_view text);
/// Takes the finite number with which the text begins off it: "1.6em" → 1.6 and "em". None leaves the text as it was.
std::optional<double> TakeNumber(std::string_view& text);
/// The whole text as a finite number, or none.
std::optional<double> ParseNumber(std::string_view text);

/// With exactly this many decimals, halves rounded away from zero on the decimal value: 2.25 → "2.3". `groups` stands
/// between the thousands.
std::string FormatFixed(double value, int decimals, std::string_view groups = "", std::string_view point = ".");
/// A float counts with the 7 digits it holds: 1.15f → "1.2".
std::string FormatFixed(float value, int decimals, std::string_view groups = "", std::string_view point = ".");
/// 1234567 → "1,234,567".
std::string FormatGrouped(std::int64_t value, std::string_view groups = ",");
/// Up to 7 significant digits, without trailing zeros.
std::string FormatGeneral(float value);
/// With zeros in front up to this many digits.
std::string FormatPadded(std::int64_t value, int digits);

/// Puts the arguments in place of "{0}", "{1}" …; braces that name none stay.
std::string FormatList(std::string_view pattern, std::span<const std::string> arguments);

/// The same for texts and numbers as they come: `Format("{0}:{1}", id, key)`.
template <class... Arguments>
std::string Format(std::string_view pattern, const Arguments&... arguments) {
  [[maybe_unused]] const auto text = []<class T>(const T& argument) {
    if constexpr (std::is_integral_v<T>)
      return std::to_string(argument);
    else if constexpr (std::is_floating_point_v<T>)
      return FormatGeneral(static_cast<float>(argument));
    else
      return std::string(argument);
  };
  const std::string texts[] = {text(arguments)..., ""};
  return FormatList(pattern, {texts, sizeof...(arguments)});
}

}  // namespace engine
