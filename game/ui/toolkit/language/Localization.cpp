#include "game/ui/toolkit/language/Localization.h"

#include <unicode/plurrule.h>

#include <algorithm>

#include "engine/core/App.h"
#include "engine/core/Text.h"
#include "engine/platform/Preferences.h"
#include "engine/platform/Settings.h"
#include "engine/ui/Label.h"
#include "game/ui/toolkit/language/TextTable.h"

namespace vexa {
namespace {

constexpr size_t kEnglishColumn = 0;
constexpr const char* kPreferenceKey = "Language";
constexpr std::string_view kNoBreakSpace = "\u00A0";

constexpr Localization::Language kLanguages[] = {
    {"English", "en", ",", "."},
    {"Arabic", "ar", ",", ".", true},
    {"Danish", "da", ".", ","},
    {"Dutch", "nl", ".", ","},
    {"French", "fr", kNoBreakSpace, ","},
    {"German", "de", ".", ","},
    {"Italian", "it", ".", ","},
    {"Polish", "pl", kNoBreakSpace, ","},
    {"Portuguese/Brazil", "pt", ".", ","},
    {"Russian", "ru", kNoBreakSpace, ","},
    {"Spanish", "es", ".", ","},
    {"Turkish", "tr", ".", ","},
};

/// "zero", "one", "two", "few", "many" or "other".
std::string PluralForm(std::string_view languageCode, std::int64_t count) {
  UErrorCode status = U_ZERO_ERROR;
  const std::unique_ptr<icu::PluralRules> rules(icu::PluralRules::forLocale(std::string(languageCode).c_str(), status));
  if (U_FAILURE(status)) return "other";
  std::string form;
  return rules->select(static_cast<double>(count)).toUTF8String(form);
}

}  // namespace

Localization& Localization::Instance() { return PerApp<Localization>(); }

Localization::Localization() : table(std::make_unique<TextTable>()) {
  Label::SetTranslator([](const std::string& text) { return std::string(Instance().Find(text).value_or(text)); });
  Use("English");
}

Localization::~Localization() = default;

void Localization::RestoreLanguage() { Use(Settings::Text("language", Preferences::Text(kPreferenceKey))); }

bool Localization::SetLanguage(std::string_view nameOrCode) {
  if (!Use(nameOrCode)) return false;
  Preferences::SetText(kPreferenceKey, language->name);
  return true;
}

bool Localization::Use(std::string_view nameOrCode) {
  const std::string_view code = nameOrCode.substr(0, nameOrCode.find_first_of("-_"));
  const auto found = std::ranges::find_if(kLanguages, [&](const Language& candidate) {
    return EqualIgnoringCase(candidate.name, nameOrCode) || EqualIgnoringCase(candidate.code, code);
  });
  if (found == std::end(kLanguages)) return false;

  language = found;
  const auto column = std::ranges::find(TextTable::kColumns, language->code);
  ownColumn = column == TextTable::kColumns.end() ? kEnglishColumn : column - TextTable::kColumns.begin();
  Label::SetLanguage(std::string(language->code), language->rightToLeft);
  return true;
}

std::optional<std::string_view> Localization::Find(std::string_view term) const { return Cell(term, ColumnFor(term)); }

std::optional<std::string_view> Localization::FindPlural(std::string_view term, std::int64_t count) const {
  const size_t column = ColumnFor(term);
  const auto form = Cell(Format("{0}.{1}", term, PluralForm(TextTable::kColumns[column], count)), column);
  return form ? form : Cell(term, column);
}

std::string Localization::FormatNumber(double value, int decimals) const {
  return FormatFixed(value, decimals, language->groupSeparator, language->decimalPoint);
}

size_t Localization::ColumnFor(std::string_view term) const {
  return Cell(term, ownColumn) ? ownColumn : kEnglishColumn;
}

std::optional<std::string_view> Localization::Cell(std::string_view term, size_t column) const {
  const TextTable::Row* row = table->Find(term);
  if (!row || (*row)[column].empty()) return std::nullopt;
  return (*row)[column];
}

}  // namespace vexa
