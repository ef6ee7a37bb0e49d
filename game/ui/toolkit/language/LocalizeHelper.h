#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "game/Engine.h"

namespace vexa {

ENUM(Regions, Europe, Americas, Asia, CIS);

/// Turns terms ("Game/Retry") and the game's values into texts of the current language. A missing term is never a
/// failure: it shows itself. The language is set at `Localization`; docs/texts.md tells how terms are added.
class LocalizeHelper {
 public:
  /// One of the languages that the server offers.
  struct Language {
    std::string suffix;  ///< the code that the session and the server use
    std::string name;    ///< in the language itself
    std::string nameEN;
    std::string suffixTwoChar;
    std::string nameOstrel;  ///< for `Localization::SetLanguage`
    std::string country;     ///< whose flag stands for it

    /// Never fails: an entry keeps the fields that could be read, and anything but an array gives none.
    static std::vector<Language> CreateList(const Json& token);
  };

  /// What the server wants put in place of the placeholders of a text.
  struct TextReplace {
    std::vector<std::pair<std::string, std::string>> keyValuePairs;

    static TextReplace FromToken(const Json& token);
    using Insert = std::function<std::string(std::string_view key, const std::string& value)>;
    using Keep = std::function<std::string(std::string_view part)>;

    /// Goes through the text once, so that no key is looked for in a value; where two begin at one place, the first
    /// counts. The result ends at 10,000 characters. The value of "[rarity]" is a rarity counted from 1 and comes as
    /// its name.
    std::string Replace(std::string_view text) const;
    /// The same with what `insert` makes of a pair, and `keep` of each part of the text between two keys.
    std::string Replace(std::string_view text, const Insert& insert, const Keep& keep) const;
  };

  /// The text, in reading order, or else the term itself.
  static std::string Get(std::string_view term);
  /// The text, or else the fallback.
  static std::string Get(std::string_view term, std::optional<std::string_view> fallback);
  /// The term's text in the form that goes with this count, which stands in place of its "{0}", if it has one.
  static std::string GetPlural(std::string_view term, std::int64_t count);

  /// "8.9%", with as many decimals as it has.
  static std::string Percent(double value);
  /// "+8.9%"
  static std::string PercentGain(double value);
  /// "64 teams"
  static std::string TeamCount(std::int64_t teams);
  /// "Team ID: 100001"
  static std::string TeamId(std::int64_t id);

  static std::string CountryName(std::string_view code);
  static std::string RegionName(Regions region);
  /// "Europe region"
  static std::string RegionNameInFull(Regions region);

  // These give the empty text for a value they don't know.
  /// 1 to 8.
  static std::string StaffTitle(int id);
  /// 0 (common) to 4.
  static std::string GetRarityName(int rarity);
  /// The same of a tactic card: some languages have a form that agrees with it.
  static std::string GetCardRarityName(int rarity);
  /// 0 (most worn) to 4.
  static std::string GetWearAndTearName(int wearIndex);
  static std::string GetWearAndTearNameAbriviated(int wearIndex);
  static std::string GetTournamentStageFullName(std::string_view identifier);
  /// 1 to 12, as `PlayerSkill` counts.
  static std::string GetTalentName(int index);

  /// An unknown status reads as an error text.
  static std::string GetTournamentStatusText(std::string_view identifier);
  /// "x3 Rare Skin". Here the rarity counts from 1, as on the wire.
  static std::string GetTradeOfferName(std::string_view identifier, bool isCrate, int rarity, int amount);

  // These give "-" for an unknown id.
  static std::string AchievementsTitle(std::string_view id);
  static std::string AchievementsDescription(std::string_view id);
};

}  // namespace vexa
