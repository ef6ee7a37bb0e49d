#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "game/Engine.h"

namespace vexa {

class TextTable;

/// The current language and the texts in it. Screens ask through `LocalizeHelper`.
class Localization {
 public:
  struct Language {
    std::string_view name;  ///< "German", "Portuguese/Brazil"
    std::string_view code;  ///< "de", "pt"
    std::string_view groupSeparator;
    std::string_view decimalPoint;
    bool rightToLeft = false;
  };

  /// From its first use on, labels translate the texts that templates give them. It begins in English.
  static Localization& Instance();

  Localization();
  ~Localization();

  /// For the game's start, before the first template: takes the setting "language", else the one last chosen, else the
  /// first of the device's that the game speaks. That one isn't remembered, since nobody chose it.
  void RestoreLanguage();
  /// Switches to the language of this name or code, and remembers it for the next start. Labels that are already
  /// filled keep their texts. A language that the game doesn't offer changes nothing and gives false.
  bool SetLanguage(std::string_view nameOrCode);
  const Language& CurrentLanguage() const { return *language; }

  /// In the current language, or else in English; none when the term has neither. The text lasts until the language
  /// changes.
  std::optional<std::string_view> Find(std::string_view term) const;
  /// The same in the form that goes with this count: that of "term.one", "term.few" … where the language has one.
  std::optional<std::string_view> FindPlural(std::string_view term, std::int64_t count) const;

  /// With the current language's separators and exactly this many decimals.
  std::string FormatNumber(double value, int decimals = 0) const;
  /// With the current language's point and as many decimals as it has.
  std::string FormatGeneral(float value) const;

 private:
  bool Use(std::string_view nameOrCode);

  std::unique_ptr<const TextTable> english;
  /// The current language's texts; none in English.
  std::unique_ptr<const TextTable> own;
  const Language* language = nullptr;
};

}  // namespace vexa
