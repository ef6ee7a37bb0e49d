#pragma once

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "game/Engine.h"

namespace vexa {

/// The developers' log: silent unless `Config::DEBUG` is on. It takes texts, numbers, flags and enumerations, also
/// optional ones, and writes a blank after each.
class LogUtil {
 public:
  static void Log(const auto&... values) {
    if (IsOn()) engine::Log::Info(Line(values...));
  }
  static void LogError(const auto&... values) {
    if (IsOn()) engine::Log::Error(Line(values...));
  }
  /// `color` is six hexadecimal digits.
  static void LogWithColor(std::string_view color, const auto&... values) {
    if (IsOn()) engine::Log::Info(Format("<color={0}>{1}</color>", color, Line(values...)));
  }

  /// What is written for these values.
  static std::string Line(const auto&... values) { return (std::string() + ... + (Word(values) + " ")); }

 private:
  static bool IsOn();

  template <class T>
  static std::string Word(const T& value) {
    if constexpr (std::is_null_pointer_v<T>)
      return "null";
    else if constexpr (std::same_as<T, bool>)
      return value ? "True" : "False";
    else if constexpr (NamedEnum<T>)
      return NameOf(value);
    else if constexpr (requires { value.has_value(); })
      return value ? Word(*value) : "null";
    else
      return Format("{0}", value);
  }
};

}  // namespace vexa
