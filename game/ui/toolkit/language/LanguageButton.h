#pragma once

#include <optional>

#include "engine/ui/ListRow.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

/// A row of the language picker: two languages, each with its flag and its own name.
class LanguageButton : public ListRow {
  COMPONENT(LanguageButton)

 public:
  using Language = LocalizeHelper::Language;

  /// A half without a language is hidden. `selectedLanguage` is a suffix.
  void Set(const Language* languageLeft, const Language* languageRight,
           const std::optional<std::string>& selectedLanguage);
  static void SetSelected(bool selected, MainButton& button);

  Needed<MainButton> buttonLeft, buttonRight;

 private:
  Needed<Image> flagLeft, flagRight;
  Needed<Label> countryNameLeft, countryNameRight;
};

}  // namespace vexa
