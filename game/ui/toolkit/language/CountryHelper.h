#pragma once

#include <string>
#include <string_view>

namespace vexa {

/// Countries by their two lower-case letters. England is "en" and Scotland "ct"; there is no "gb".
class CountryHelper {
 public:
  struct Country {
    std::string countryCode;
    std::string name;  ///< translated
    std::string continent;
  };

  static Country GetCountry(std::string_view code);
  /// "Africa", "Antarctic", "Asia", "Europe", "North America", "Oceania", "South America" or "Unknown".
  static std::string getContinent(std::string_view code);
};

}  // namespace vexa
