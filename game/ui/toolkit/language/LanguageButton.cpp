/*
 * Fills both halves of a picker row by the same steps, so that a reused row takes on its new
 * languages; the selected half is told apart by the colour of its button.
 */
#include "game/ui/toolkit/language/LanguageButton.h"

#include "game/ui/toolkit/language/FlagConfig.h"

namespace vexa {

DESCRIBE_COMPONENT(LanguageButton, ListRow, buttonLeft, buttonRight, flagLeft, flagRight, countryNameLeft,
                   countryNameRight)

void LanguageButton::Set(const Language* languageLeft, const Language* languageRight,
                         const std::optional<std::string>& selectedLanguage) {
  const auto fill = [&](const Language* language, MainButton& button, Image& flag, Label& name) {
    button.SetActive(language);
    // A hidden half keeps its old flag and name.
    if (!language) return;
    flag.SetSprite(FlagConfig().GetFlagSprite(language->country));
    name.SetPlainText(language->name);
    // With no selection the optional is empty and equals no suffix, so the button turns blue.
    SetSelected(language->suffix == selectedLanguage, button);
  };
  fill(languageLeft, *buttonLeft, *flagLeft, *countryNameLeft);
  fill(languageRight, *buttonRight, *flagRight, *countryNameRight);
}

void LanguageButton::SetSelected(bool selected, MainButton& button) {
  button.UpdateButtonColor(selected ? MainButtonColorPreset::ORANGE_IMPORTANT
                                    : MainButtonColorPreset::BLUE_ALTERNATIVE);
}

}  // namespace vexa
