// Prints the line of a language's countries.txt for each country code given, from ICU's data.

#include <unicode/locdspnm.h>

#include <algorithm>
#include <array>
#include <iostream>
#include <map>
#include <memory>
#include <span>
#include <string>

namespace {

/// The game's own codes, and names too long for a row.
constexpr std::array<std::string_view, 5> kOwnCodes = {"en", "ct", "hk", "mo", "xx"};

const std::map<std::string, std::array<std::string, kOwnCodes.size()>> ownNames = {
    {"ar", {"إنجلترا", "اسكتلندا", "هونغ كونغ", "ماكاو", "دولي"}},
    {"da", {"England", "Skotland", "Hongkong", "Macao", "International"}},
    {"de", {"England", "Schottland", "Hongkong", "Macau", "International"}},
    {"en", {"England", "Scotland", "Hong Kong", "Macao", "International"}},
    {"es", {"Inglaterra", "Escocia", "Hong Kong", "Macao", "Internacional"}},
    {"fr", {"Angleterre", "Écosse", "Hong Kong", "Macao", "International"}},
    {"it", {"Inghilterra", "Scozia", "Hong Kong", "Macao", "Internazionale"}},
    {"nl", {"Engeland", "Schotland", "Hongkong", "Macau", "Internationaal"}},
    {"pl", {"Anglia", "Szkocja", "Hongkong", "Makau", "Międzynarodowe"}},
    {"pt", {"Inglaterra", "Escócia", "Hong Kong", "Macau", "Internacional"}},
    {"ru", {"Англия", "Шотландия", "Гонконг", "Макао", "Международная"}},
    {"tr", {"İngiltere", "İskoçya", "Hong Kong", "Makao", "Uluslararası"}},
};

std::string NameIn(const std::string& language, const std::string& code) {
  const auto own = std::ranges::find(kOwnCodes, code);
  if (own != kOwnCodes.end()) return ownNames.at(language)[own - kOwnCodes.begin()];

  const std::unique_ptr<icu::LocaleDisplayNames> names(icu::LocaleDisplayNames::createInstance(language.c_str()));
  icu::UnicodeString name;
  std::string text;
  return names->regionDisplayName(icu::Locale("", code.c_str()).getCountry(), name).toUTF8String(text);
}

}  // namespace

int main(int count, char** arguments) {
  const std::string language = arguments[1];
  std::cout << "# Made by tools/texts/countries.\n";
  for (const std::string code : std::span(arguments + 2, count - 2))
    std::cout << "Countries/Country/" << code << " | " << NameIn(language, code) << '\n';
}
