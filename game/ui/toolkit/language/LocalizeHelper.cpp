/*
 * Turns ids, counts and numbers into text in the current language. The tables hold terms, not
 * texts, so a change of language needs nothing here. Indexes go through TermAt and string ids
 * through FindRow; the term found goes to Get, which asks Localization and can fall back on the
 * term itself. Beside this, TextReplace fills the placeholders of a text in one pass, and
 * CreateList reads the languages for the picker.
 */
#include "game/ui/toolkit/language/LocalizeHelper.h"

#include <algorithm>
#include <span>

#include "engine/core/Json.h"
#include "engine/core/Text.h"
#include "game/ui/toolkit/language/Localization.h"

namespace vexa {
namespace {

/// In characters. Only a server gone wrong sends more than a label holds.
constexpr int kLongestResult = 10'000;
// UTF-8 spends at most four bytes on a character, so 10,000 * 4 = 40,000 bytes hold at least
// 10,000 characters. Replace can thus stop on a cheap byte count and still have enough for its
// last cut.
constexpr int kMostBytesOfACharacter = 4;

struct Named {
  std::string_view id;
  std::string_view term;
};

struct Achievement {
  std::string_view id;
  std::string_view title;
  std::string_view description;
};

// The place in the array is the id, counted from 1. A title put in between would rename those
// behind it.
constexpr std::string_view kStaffTitles[] = {
    "Staff/Titles/ClubPresident",    "Staff/Titles/SportingDirector", "Staff/Titles/FinancialDirector",
    "Staff/Titles/AssistantManager", "Staff/Titles/Physio",           "Staff/Titles/Stadium Manager",
    "Staff/Titles/Youth Coach",      "Staff/Titles/Secretary"};

// Serves callers who count from 0 and those who count from 1; the `first` they give to TermAt
// makes the difference.
constexpr std::string_view kRarities[] = {"Game/Rarity/Common", "Game/Rarity/Uncommon", "Game/Rarity/Rare",
                                          "Game/Rarity/Exceptional", "Game/Rarity/Legendary"};

constexpr std::string_view kWears[] = {"Game/Wear and Tear/BS", "Game/Wear and Tear/WW", "Game/Wear and Tear/FT",
                                       "Game/Wear and Tear/MW", "Game/Wear and Tear/FN"};

// The words behind the slash double as the fallback in GetTalentName, so they must stay fit to be
// shown.
constexpr std::string_view kTalents[] = {"Game/Control",       "Game/Reflexes",  "Game/Crosshair Positioning",
                                         "Game/Communication", "Game/Morale",    "Game/Calling",
                                         "Game/Movement",      "Game/Gamesense", "Game/Grenades",
                                         "Game/Channel Meta",  "Game/Charisma",  "Game/Enthusiasm"};

constexpr Named kStages[] = {
    {"open_qual", "Tournaments/TourneyNames/Open Qualifiers"},
    {"closed_qual", "Tournaments/TourneyNames/Closed Qualifiers"},
    {"challengers", "Tournaments/TourneyNames/Challengers"},
    {"legends", "Tournaments/TourneyNames/Legends"},
    {"champions", "Tournaments/TourneyNames/Champions"},
    {"pre_minor", "Tournaments/TourneyNames/Minor"},
    {"minor_groups", "Tournaments/TourneyNames/Minor Groups"},
    {"minor_playoff", "Tournaments/TourneyNames/Region Playoffs"},
};

constexpr Named kStatuses[] = {
    {"active", "Game/Next Match In"},
    {"eliminated", "Game/Knocked Out"},
    {"not_drawn", "Game/Error/Tournament not started yet"},
    {"not_qualified", "Game/Not Qualified"},
    {"qualified", "Game/Qualified For Round"},
    {"prequalified", "Game/Prequalified"},
};

// Ids and terms are keys, spelt as they have always been.
constexpr Achievement kAchievements[] = {
    {"ladder", "Tournaments/TourneyNames/Ladder Match", "Clubs/Achievements/Ladder Match"},
    {"world_tour", "Tournaments/TourneyNames/World Tour", "Clubs/Achievements/World Tour"},
    {"sponsor", "Teams/Achievements/Sponsor", "Teams/Achievements/Sponsor Description"},
    {"youth", "Teams/Achievements/Youth", "Teams/Achievements/Youth Description"},
    {"team_training", "Teams/Achievements/Team Training", "Teams/Achievements/Team Training Description"},
    {"upgrade_tactics_card", "Teams/Achievements/Upgrade Tactics Card",
     "Teams/Achievements/Upgrade Tactics Card Description"},
    {"play_match", "Teams/Achievements/Play Match", "Teams/Achievements/Play Match Description"},
    {"morvane", "Clubs/Achievements/Morvane", "Clubs/Achievements/Have a player from own academy retire"},
    {"locallegend", "Clubs/Achievements/Local Legend", "Clubs/Achievements/Local Legend"},
    {"sheik", "Clubs/Achievements/Sheik", "Clubs/Achievements/Get cash injections"},
    {"entrepreneur", "Clubs/Achievements/Entrepreneur", "Clubs/Achievements/Upgrade your stadium"},
    {"extra_hours", "Clubs/Achievements/Extra Hours", "Clubs/Achievements/Do personal tranings"},
    {"hattrick_hero", "Clubs/Achievements/Hattrick Hero", "Clubs/Achievements/Have a player score a hattrick"},
    {"thadrel", "Clubs/Achievements/Thadrel", "Clubs/Achievements/Finish #1 in the season after being promoted"},
    {"dynasty", "Clubs/Achievements/Dynasty", "Clubs/Achievements/Win the Premier Division"},
    {"up_rising", "Clubs/Achievements/Up & rising", "Clubs/Achievements/Promote to a higher league"},
    {"majestic", "Clubs/Achievements/Majestic", "Clubs/Achievements/Win 3 Pro cups"},
    {"grinder", "Clubs/Achievements/Grinder", "Clubs/Achievements/Watch ads"},
    {"youth_bias", "Clubs/Achievements/Youth bias", "Clubs/Achievements/Do youth searches"},
    {"treble", "Clubs/Achievements/Treble", "Clubs/Achievements/Win the treble"},
    {"safe_secure", "Clubs/Achievements/Safe & secure", "Clubs/Achievements/Avoid relegation"},
    {"golazo", "Clubs/Achievements/Golazo", "Clubs/Achievements/Score 100 league goals in a season"},
    {"alien", "Clubs/Achievements/Alien", "Clubs/Achievements/Win 3 Masters Leagues"},
    {"starter_pack", "Clubs/Achievements/Perfect Start", "Clubs/Achievements/Buy the starter pack"},
    {"spellvorn", "Clubs/Achievements/Spellvorn", "Clubs/Achievements/Score a specialist skill goal"},
    {"stone_cold", "Clubs/Achievements/Stone Cold", "Clubs/Achievements/Win a penalty shoot-out"},
    {"negotiator", "Clubs/Achievements/Negotiator", "Clubs/Achievements/Negoatiate Sponsor Deals"},
    {"catenaccio", "Clubs/Achievements/Catenaccio",
     "Clubs/Achievements/Go a season without conseding more than 10 goals"},
    {"knockout_king", "Clubs/Achievements/Knockout King", "Clubs/Achievements/Win the cup"},
    {"play_ball", "Clubs/Achievements/Play Ball", "Clubs/Achievements/Play competitive matches"},
    {"quellar", "Clubs/Achievements/Quellar", "Clubs/Achievements/Keep a clean sheet X matches"},
    {"devotion", "Clubs/Achievements/Devotion", "Clubs/Achievements/Total unique day logins"},
    {"hard_work", "Clubs/Achievements/Hard Work", "Clubs/Achievements/Do daily tranings"},
    {"the_big_ears", "Clubs/Achievements/The Big Ear", "Clubs/Achievements/Win the Champions League"},
    {"golden_boot", "Clubs/Achievements/Golden Boot", "Clubs/Achievements/Have your player become top goal scorer"},
    {"boot_camp", "Clubs/Achievements/Boot Camp", "Clubs/Achievements/Do training camps"},
    {"socializer", "Clubs/Achievements/Socializer", "Clubs/Achievements/Socializer"},
    {"easy_peasy", "Clubs/Achievements/Easy Peasy", "Clubs/Achievements/Win X matches"},
    {"steaua", "Clubs/Achievements/Steaua", "Clubs/Achievements/Go a season without losing"},
    {"powerhouse", "Clubs/Achievements/Powerhouse", "Clubs/Achievements/Win comptetive matches"},
    {"tiki_taka", "Clubs/Achievements/Tiki-taka", "Clubs/Achievements/Have 65% possession"},
    {"giant_killer", "Clubs/Achievements/Giant Killer", "Clubs/Achievements/Beat a team from a higher league"},
    {"preparation", "Clubs/Achievements/Preparation", "Clubs/Achievements/Win friendly matches"},
    {"mvp", "Clubs/Achievements/MVP", "Clubs/Achievements/Have your player become top performer"},
    {"vantle_time", "Clubs/Achievements/Vantle time", "Clubs/Achievements/Score goal in injury time"},
    {"fair_play", "Clubs/Achievements/Fair play", "Clubs/Achievements/Receive no cards"},
    {"champion", "Clubs/Achievements/Champion", "Clubs/Achievements/Win the league"},
    {"world_beater", "Clubs/Achievements/World Beater", "Clubs/Achievements/Reach global top rank"},
    {"loyalty", "Clubs/Achievements/Loyalty", "Clubs/Achievements/Loyalty"},
    {"comeback_kid", "Clubs/Achievements/Comeback Kid", "Clubs/Achievements/Win after trailing with 3 goals"},
};

/// The term of this index, when they count from `first`; the empty term, whose text is empty, for any other.
std::string_view TermAt(std::span<const std::string_view> terms, std::int64_t index, int first) {
  // The first test also keeps the subtraction from going below zero. With five rarities counted
  // from 1, index 5 reads place 4, Legendary, while 0 and 6 give the empty term.
  return index >= first && index - first < std::ssize(terms) ? terms[index - first] : "";
}

// Takes a table of rows that have an `id`, whatever else they hold. Null means an unknown id, so
// callers must test before they read the row.
template <class Row, size_t size>
const Row* FindRow(const Row (&rows)[size], std::string_view id) {
  const Row* row = std::ranges::find(rows, id, &Row::id);
  return row == std::end(rows) ? nullptr : row;
}

// Counts from 1, so 1 is Common and 5 Legendary. The wide parameter takes a parsed number without
// narrowing, so a huge one can't wrap round into the range.
std::string NameOfWireRarity(std::int64_t rarity) { return LocalizeHelper::Get(TermAt(kRarities, rarity, 1)); }

// Fills the fields one by one, so a JsonError keeps those read before it and leaves the rest as
// constructed. The entry is returned even then.
LocalizeHelper::Language ReadLanguage(const Json& entry) {
  LocalizeHelper::Language language;
  try {
    ReadInto(language.suffix, entry, "suffix");
    ReadInto(language.name, entry, "language");
    ReadInto(language.nameEN, entry, "language_en");
    ReadInto(language.suffixTwoChar, entry, "suffix_2char");
    ReadInto(language.nameOstrel, entry, "language_ostrel");
    // Localization's table has this language as "Portuguese/Brazil", and the picker compares this
    // field with Config::LANGUAGES.
    if (language.nameOstrel == "Brazilian") language.nameOstrel = "Portuguese/Brazil";
    ReadInto(language.country, entry, "country");
  } catch (const JsonError&) {
    // One bad entry must not cost the player the whole list.
  }
  return language;
}

}  // namespace

// A token that isn't an array gives an empty list instead of an error.
std::vector<LocalizeHelper::Language> LocalizeHelper::Language::CreateList(const Json& token) {
  std::vector<Language> languages;
  if (!IsArray(token)) return languages;
  for (const Json& entry : Elements(token)) languages.push_back(ReadLanguage(entry));
  return languages;
}

// Keeps the order of the members, because Replace lets the earlier pair win where two keys start
// at the same place.
LocalizeHelper::TextReplace LocalizeHelper::TextReplace::FromToken(const Json& token) {
  TextReplace replace;
  for (const auto& [key, value] : Members(token)) replace.keyValuePairs.emplace_back(key, TextOf(value));
  return replace;
}

// Treats "[rarity]" specially: a whole number as its value, such as "3", becomes the name of that
// rarity, here Rare, while a value that doesn't parse goes in as written. The text between keys is
// left alone.
std::string LocalizeHelper::TextReplace::Replace(std::string_view text) const {
  const auto insert = [](std::string_view key, const std::string& value) {
    const std::optional<std::int64_t> rarity = key == "[rarity]" ? ParseInteger(value) : std::nullopt;
    return rarity ? NameOfWireRarity(*rarity) : value;
  };
  return Replace(text, insert, [](std::string_view part) { return std::string(part); });
}

// Walks the text once from left to right, handing the stretches between keys to `keep` and the
// values to `insert`. Inserted text isn't searched again: with "[a]" standing for "[b]" and "[b]"
// for "x", "Hi [a]!" becomes "Hi [b]!".
std::string LocalizeHelper::TextReplace::Replace(std::string_view text, const Insert& insert, const Keep& keep) const {
  // Leaving out keys that don't occur shortens the search at each position. An empty key would
  // match everywhere without using up text, so the loop would not move on.
  std::vector<const std::pair<std::string, std::string>*> used;
  for (const auto& pair : keyValuePairs)
    if (!pair.first.empty() && Contains(text, pair.first)) used.push_back(&pair);

  std::string result;
  const auto isFull = [&] { return result.size() >= kLongestResult * kMostBytesOfACharacter; };
  size_t end = 0;  // of the part that stays
  // `text` is what remains, and no key starts within its first `end` bytes. In "Hi [a]!" the key
  // is found at `end` 3; 3 + 3 bytes are cut off, and "!" remains.
  while (end < text.size() && !isFull()) {
    const auto startsHere = [&](const auto* pair) { return text.substr(end).starts_with(pair->first); };
    const auto found = std::ranges::find_if(used, startsHere);
    if (found == used.end()) {
      ++end;
      continue;
    }
    const auto& [key, value] = **found;
    result += keep(text.substr(0, end));
    result += insert(key, Substring(value, 0, kLongestResult));
    text.remove_prefix(end + key.size());
    end = 0;
  }
  // Here the remainder holds no key, or the result is full and the remainder would be cut off
  // anyway.
  if (!isFull()) result += keep(text);
  // The byte test can overshoot the limit, so the exact cut, in characters, comes last.
  return Substring(result, 0, kLongestResult);
}

std::string LocalizeHelper::Get(std::string_view term) { return Get(term, std::nullopt); }

// Tries the text, then the fallback, then the term, so a missing text shows up as its key. An
// empty fallback counts as given. The result is a copy, because the view from Find lasts only
// until the language changes.
std::string LocalizeHelper::Get(std::string_view term, std::optional<std::string_view> fallback) {
  return std::string(Localization::Instance().Find(term).value_or(fallback.value_or(term)));
}

// The count both chooses the form and fills the text found. Without a text, the term itself is the
// pattern.
std::string LocalizeHelper::GetPlural(std::string_view term, std::int64_t count) {
  return Format(Localization::Instance().FindPlural(term, count).value_or(term), count);
}

// The translated pattern decides where the sign stands, and the number has the language's decimal
// point: 12.5 goes in as "12,5" in German.
std::string LocalizeHelper::Percent(double value) {
  return Format(Get("Misc/Percent"), Localization::Instance().FormatGeneral(static_cast<float>(value)));
}

std::string LocalizeHelper::PercentGain(double value) {
  return Format(Get("Misc/Percent.gain"), Localization::Instance().FormatGeneral(static_cast<float>(value)));
}

// For 3 teams in English, GetPlural looks up "Teams/Teams.other" before "Teams/Teams", and the
// number goes in front.
std::string LocalizeHelper::TeamCount(std::int64_t teams) {
  return Format("{0} {1}", teams, GetPlural("Teams/Teams", teams));
}

std::string LocalizeHelper::TeamId(std::int64_t id) { return Format(Get("Teams/Team ID"), id); }

// The code enters the key unchanged, so one without a text gives back the whole key, such as
// "Countries/Country/zz".
std::string LocalizeHelper::CountryName(std::string_view code) { return Get(Format("Countries/Country/{0}", code)); }

std::string LocalizeHelper::RegionName(Regions region) {
  switch (region) {
    case Regions::Europe: return Get("Countries/Region/Europe");
    case Regions::Americas: return Get("Countries/Region/Americas");
    case Regions::Asia: return Get("Countries/Continent/Asia");
    case Regions::CIS: return Get("Countries/Region/CIS");
  }
  // Reached by a value without a case above. As the switch has no default, compilers can warn of a
  // forgotten enumerator.
  return Get("Countries/");
}

std::string LocalizeHelper::RegionNameInFull(Regions region) {
  return Format(Get("Countries/Region/Named"), RegionName(region));
}

std::string LocalizeHelper::StaffTitle(int id) { return Get(TermAt(kStaffTitles, id, 1)); }

// Counts from 0, unlike NameOfWireRarity: here 2 is Rare, there 3.
std::string LocalizeHelper::GetRarityName(int rarity) { return Get(TermAt(kRarities, rarity, 0)); }

// Lets a language have its own form for cards, such as "Game/Rarity/Rare.card"; without one the
// plain rarity name serves.
std::string LocalizeHelper::GetCardRarityName(int rarity) {
  return Get(Format("{0}.card", TermAt(kRarities, rarity, 0)), GetRarityName(rarity));
}

std::string LocalizeHelper::GetWearAndTearName(int wearIndex) { return Get(TermAt(kWears, wearIndex, 0)); }

// Returns early when out of range, since otherwise ".abbr" alone would be looked up and shown as a
// missing term.
std::string LocalizeHelper::GetWearAndTearNameAbriviated(int wearIndex) {
  const std::string_view term = TermAt(kWears, wearIndex, 0);
  return term.empty() ? "" : Get(Format("{0}.abbr", term));
}

std::string LocalizeHelper::GetTournamentStageFullName(std::string_view identifier) {
  const Named* stage = FindRow(kStages, identifier);
  return stage ? Get(stage->term) : "";
}

// Without a text it shows the part behind the slash, not the key: talent 3 falls back on
// "Crosshair Positioning".
std::string LocalizeHelper::GetTalentName(int index) {
  const std::string_view term = TermAt(kTalents, index, 1);
  return term.empty() ? "" : Get(term, term.substr(term.find('/') + 1));
}

// An unknown status shows the loading error, whereas an unknown stage gives an empty string.
std::string LocalizeHelper::GetTournamentStatusText(std::string_view identifier) {
  const Named* status = FindRow(kStatuses, identifier);
  return Get(status ? status->term : "Game/Error/An Error occured when loading");
}

// Joins amount, rarity and item. Three of "TacticCard" with rarity 3 give the prefix "x3 ", the
// item in its form for 3, and the card name of Rare; a single item has no prefix.
std::string LocalizeHelper::GetTradeOfferName(std::string_view identifier, bool isCrate, int rarity, int amount) {
  const std::string prefix = amount >= 2 ? Format("x{0} ", amount) : "";
  const std::string term = Format(isCrate ? "Game/TradeOffer/Crate/{0}" : "Game/TradeOffer/{0}", identifier);
  // An amount of 0 or less takes the form for 1.
  const std::string item = GetPlural(term, std::max(amount, 1));
  // `rarity` counts from 1 here but GetCardRarityName from 0, hence the minus one for cards.
  const std::string rarityName = identifier == "TacticCard" ? GetCardRarityName(rarity - 1) : NameOfWireRarity(rarity);
  if (rarityName.empty()) return prefix + " " + item;
  // Where the rarity would have to agree with the item's gender, the language puts it in brackets behind it.
  return prefix + Format(Get("Game/TradeOffer/Rarity And Item"), rarityName, item);
}

// An id that the table lacks gives a dash, as it does for the description.
std::string LocalizeHelper::AchievementsTitle(std::string_view id) {
  const Achievement* achievement = FindRow(kAchievements, id);
  return achievement ? Get(achievement->title) : "-";
}

std::string LocalizeHelper::AchievementsDescription(std::string_view id) {
  const Achievement* achievement = FindRow(kAchievements, id);
  return achievement ? Get(achievement->description) : "-";
}

}  // namespace vexa
