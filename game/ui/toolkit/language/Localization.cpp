/*
 * Keeps the app's current language and answers requests for texts, plurals and numbers in it.
 * `language` points into the constant table, and `own` holds that language's texts, with the
 * English ones to fill the gaps. The constructor, RestoreLanguage and SetLanguage go through Use,
 * which changes both members and the labels' language together.
 */
#include "game/ui/toolkit/language/Localization.h"

#include <unicode/plurrule.h>

#include <algorithm>

#include "engine/core/App.h"
#include "engine/core/Text.h"
#include "engine/platform/DeviceInfo.h"
#include "engine/platform/Preferences.h"
#include "engine/platform/Settings.h"
#include "engine/ui/Label.h"
#include "game/ui/toolkit/language/TextTable.h"

namespace vexa {
namespace {

constexpr std::string_view kEnglish = "en";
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
  // ICU knows the form "other" in every language, so it serves when the rules can't be had.
  if (U_FAILURE(status)) return "other";
  std::string form;
  // ICU overloads select for int32 and double, so an int64 needs the cast to choose one.
  return rules->select(static_cast<double>(count)).toUTF8String(form);
}

}  // namespace

Localization& Localization::Instance() { return PerApp<Localization>(); }

Localization::Localization() : english(std::make_unique<TextTable>(kEnglish)) {
  Label::SetTranslator([](const std::string& text) { return std::string(Instance().Find(text).value_or(text)); });
  // `language` is null until this call, and the number methods read it without a test.
  Use("English");
}

Localization::~Localization() = default;

void Localization::RestoreLanguage() {
  if (Use(Settings::Text("language", Preferences::Text(kPreferenceKey)))) return;
  // If none of them fits, the language set before stays, which at the start is the constructor's
  // English.
  for (const std::string& code : DeviceInfo::PreferredLanguages())
    if (Use(code)) return;
}

bool Localization::SetLanguage(std::string_view nameOrCode) {
  if (!Use(nameOrCode)) return false;
  Preferences::SetText(kPreferenceKey, language->name);
  return true;
}

bool Localization::Use(std::string_view nameOrCode) {
  // "de-AT" is cut to "de" for the comparison with codes, while names are compared whole. An empty
  // string matches no row.
  const std::string_view code = nameOrCode.substr(0, nameOrCode.find_first_of("-_"));
  const auto found = std::ranges::find_if(kLanguages, [&](const Language& candidate) {
    return EqualIgnoringCase(candidate.name, nameOrCode) || EqualIgnoringCase(candidate.code, code);
  });
  if (found == std::end(kLanguages)) return false;
  if (found == language) return true;

  language = found;
  own = language->code == kEnglish ? nullptr : std::make_unique<TextTable>(language->code);
  Label::SetLanguage(std::string(language->code), language->rightToLeft);
  return true;
}

std::optional<std::string_view> Localization::Find(std::string_view term) const {
  const std::string_view* text = own ? own->Find(term) : nullptr;
  if (!text) text = english->Find(term);
  return text ? std::optional(*text) : std::nullopt;
}

// In Polish, a count of 3 looks up "term.few" if the Polish table has the term. Otherwise the
// English rules apply, and 3 looks up "term.other" in the English table. A missing form falls back
// on the plain term.
std::optional<std::string_view> Localization::FindPlural(std::string_view term, std::int64_t count) const {
  // The form belongs to the language that the text comes in.
  const bool isOwn = own && own->Find(term);
  const std::string form = PluralForm(isOwn ? language->code : kEnglish, count);
  const std::string_view* text = (isOwn ? own : english)->Find(Format("{0}.{1}", term, form));
  return text ? *text : Find(term);
}

std::string Localization::FormatNumber(double value, int decimals) const {
  return FormatFixed(value, decimals, language->groupSeparator, language->decimalPoint);
}

// In German 2.5 becomes "2,5"; the group separator isn't used here.
std::string Localization::FormatGeneral(float value) const {
  return ReplaceAll(engine::FormatGeneral(value), ".", language->decimalPoint);
}

}  // namespace vexa
