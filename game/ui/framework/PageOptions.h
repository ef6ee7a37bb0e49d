#pragma once

#include <any>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

#include "engine/core/Json.h"
#include "engine/core/Text.h"
#include "game/Engine.h"

namespace vexa {

/// The named values that travel with a page request: `PageOptions().Add("teamID", 5).Add("stage", "final")`.
///
/// It is a handle, and its copies share one record: what a page writes into its options is what going back restores.
/// No getter fails.
class PageOptions {
 public:
  /// A new, empty record.
  PageOptions();
  PageOptions(const PageOptions&) = default;
  PageOptions& operator=(const PageOptions&) = default;

  static PageOptions GetInstance() { return {}; }
  template <class T>
  static PageOptions GetInstance(std::string_view key, T value) {
    return PageOptions().Add(key, std::move(value));
  }

  /// Sets or replaces a key. The value may be of any kind that can be copied, or `nullptr` for none.
  template <class T>
  PageOptions Add(std::string_view key, T value) {
    if constexpr (std::is_null_pointer_v<T>)
      return Store(key, {}, "");
    else if constexpr (std::same_as<T, Json>)
      return Add(key, Share(value));
    else if constexpr (std::same_as<T, const char*> || std::same_as<T, std::string_view>)
      return Add(key, std::string(value));
    else
      return Store(key, value, TextForm(value));
  }

  /// Also when its value is none.
  bool Has(std::string_view key) const;
  /// The text form of a text, number, flag, enumeration or document; that of anything else, and of none, is empty.
  std::string GetString(std::string_view key, std::string fallback = "") const;
  /// Reads the text form, so "12" counts.
  int GetInt(std::string_view key, int fallback = 0) const;
  std::int64_t GetLong(std::string_view key, std::int64_t fallback = 0) const;
  /// False for anything but a stored `true`.
  bool GetBool(std::string_view key) const;
  /// The stored value, or null when there is none of exactly this type. A document is stored as a `SharedJson`.
  template <class T>
  T* GetObject(std::string_view key) const {
    return std::any_cast<T>(Find(key));
  }

  /// A document that is attached as a whole, or null.
  const SharedJson& Data() const;
  PageOptions SetData(SharedJson data);
  /// The name of the slide that the opener asks for; empty for none.
  const std::string& GetSlide() const;
  PageOptions SetSlide(std::string slide);

  /// Whether the two share their record.
  bool operator==(const PageOptions&) const = default;

 private:
  struct Record;

  template <class T>
  static std::string TextForm(const T& value) {
    if constexpr (std::same_as<T, bool>)
      return value ? "true" : "false";
    else if constexpr (std::same_as<T, std::string> || std::is_arithmetic_v<T>)
      return Format("{0}", value);
    else if constexpr (NamedEnum<T>)
      return NameOf(value);
    else if constexpr (std::same_as<T, SharedJson>)
      return value ? TextOf(*value) : "";
    else
      return "";
  }

  PageOptions Store(std::string_view key, std::any value, std::string text);
  std::any* Find(std::string_view key) const;

  std::shared_ptr<Record> record_;
};

}  // namespace vexa
