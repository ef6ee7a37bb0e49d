// Prints the line of assets/texts/countries.txt for each country code given, from ICU's data.

#include <unicode/locdspnm.h>

#include <iostream>
#include <map>
#include <memory>
#include <span>
#include <string>

namespace {

/// The game's own codes, and names too long for a row.
const std::map<std::string, std::string> ownNames = {
    {"en", "England | England | Англия | إنجلترا"},
    {"ct", "Scotland | Schottland | Шотландия | اسكتلندا"},
    {"hk", "Hong Kong | Hongkong | Гонконг | هونغ كونغ"},
    {"mo", "Macao | Macau | Макао | ماكاو"},
    {"xx", "International | International | Международная | دولي"},
};

std::string NameIn(const char* language, const std::string& code) {
  const std::unique_ptr<icu::LocaleDisplayNames> names(icu::LocaleDisplayNames::createInstance(language));
  icu::UnicodeString name;
  std::string text;
  return names->regionDisplayName(icu::Locale("", code.c_str()).getCountry(), name).toUTF8String(text);
}

}  // namespace

int main(int count, char** arguments) {
  std::cout << "# Made by tools/texts/countries.\n";
  for (const std::string code : std::span(arguments + 1, count - 1)) {
    std::cout << "Countries/Country/" << code;
    if (ownNames.contains(code))
      std::cout << " | " << ownNames.at(code);
    else
      for (const char* language : {"en", "de", "ru", "ar"}) std::cout << " | " << NameIn(language, code);
    std::cout << '\n';
  }
}
