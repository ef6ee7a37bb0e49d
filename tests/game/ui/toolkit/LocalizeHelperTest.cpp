#include "game/ui/toolkit/language/LocalizeHelper.h"

#include <gmock/gmock.h>

#include "engine/assets/Template.h"
#include "engine/core/Json.h"
#include "engine/draw/Sprite.h"
#include "engine/platform/Files.h"
#include "engine/platform/TemporaryFolder.h"
#include "engine/ui/Label.h"
#include "game/ui/toolkit/language/CountryHelper.h"
#include "game/ui/toolkit/language/FlagConfig.h"
#include "game/ui/toolkit/language/Localization.h"
#include "server/world/looks/Names.h"
#include "tests/engine/support/AssetTest.h"

namespace vexa {
namespace {

using L = LocalizeHelper;
using Texts = AssetTest;
using Countries = AssetTest;

void Speak(std::string_view language) { ASSERT_TRUE(Localization::Instance().SetLanguage(language)) << language; }

TEST_F(Texts, FallBackToEnglishThenToTheFallbackThenToTheTerm) {
  Write("texts/en/zz.txt", "Test/Whole | one\nTest/English | two");
  Write("texts/de/zz.txt", "Test/Whole | eins");
  Write("texts/ar/zz.txt", "Test/Whole | واحد");
  const struct {
    const char *language, *term, *text;
  } cases[] = {
      {"English", "Test/Whole", "one"},       {"German", "Test/Whole", "eins"},
      {"Arabic", "Test/Whole", "واحد"},       {"pt-BR", "Test/Whole", "one"},
      {"German", "Test/English", "two"},      {"Arabic", "Test/English", "two"},
      {"German", "test/whole", "test/whole"}, {"German", "", ""},
  };
  for (const auto& c : cases) {
    Speak(c.language);
    EXPECT_EQ(L::Get(c.term), c.text) << c.language;
  }
  EXPECT_EQ(L::Get("Test/Whole", "fallback"), "eins");
  EXPECT_EQ(L::Get("Test/Missing", "fallback"), "fallback");
  EXPECT_EQ(L::Get("Test/Missing", ""), "");
  EXPECT_EQ(L::Get("Test/Missing", std::nullopt), "Test/Missing");

  EXPECT_FALSE(Localization::Instance().SetLanguage("Klingon"));
  EXPECT_EQ(L::Get("Test/Whole"), "eins");
}

TEST_F(Texts, TakeThePluralFormOfTheLanguageTheyComeIn) {
  Write("texts/en/zz.txt", "Test/Wins | {0} wins\nTest/Wins.one | {0} win");
  const char* days = "Misc/Time/days";
  const struct {
    const char *language, *term;
    int count;
    const char* text;
  } cases[] = {
      {"en", days, 1, "day"},
      {"en", days, 0, "days"},
      {"de", days, 2, "Tage"},
      {"ru", days, 21, "день"},
      {"ru", days, 3, "дня"},
      {"ru", days, 11, "дней"},
      {"ar", days, 1, "يوم"},
      {"ar", days, 5, "أيام"},
      {"ar", days, 11, "يومًا"},
      {"ru", "Test/Wins", 21, "21 wins"},
      {"ru", "Test/Wins", 1, "1 win"},
      {"fr", "Test/Wins", 0, "0 wins"},
      {"en", "Test/Missing", 1, "Test/Missing"},
  };
  for (const auto& c : cases) {
    Speak(c.language);
    EXPECT_EQ(L::GetPlural(c.term, c.count), c.text) << c.language << " " << c.count;
  }
}

TEST_F(Texts, OfATemplateFollowTheLanguageInEachNewCopy) {
  Write("Caption.xml", R"(<text text="Game/Retry"/>)");
  const auto caption = [] { return Template::Load("Caption")->Instantiate()->Get<Label>()->Text(); };
  Speak("English");
  EXPECT_EQ(caption(), "Retry");
  Speak("Russian");
  EXPECT_EQ(caption(), "Повторить");
}

TEST(Localization, BeginsInTheChosenLanguageOrElseInTheFirstOfTheDevicesThatItSpeaks) {
  const TemporaryFolder folder;
  const struct {
    const char *device, *others, *expected, *chosenThen;
  } starts[] = {{"C", "", "English", ""},
                {"de_DE.UTF-8", "", "German", ""},
                {"sv_SE.UTF-8", "", "English", ""},
                {"sv_SE.UTF-8", "sv:pt_PT:de", "Portuguese/Brazil", "ar"},
                {"de_DE.UTF-8", "", "Arabic", ""}};
  for (const auto& start : starts) {
    setenv("LANG", start.device, 1);
    setenv("LANGUAGE", start.others, 1);
    App app;
    Files::SetDataFolder(folder.Path());
    Localization::Instance().RestoreLanguage();
    EXPECT_EQ(Localization::Instance().CurrentLanguage().name, start.expected) << start.device << " " << start.others;
    if (*start.chosenThen) Speak(start.chosenThen);
  }
}

TEST_F(Texts, NameTheGamesValuesUpToTheEndsOfTheirRanges) {
  const std::pair<std::string, std::string> cases[] = {
      {L::GetRarityName(-1), ""},
      {L::GetRarityName(0), "Common"},
      {L::GetRarityName(4), "Legendary"},
      {L::GetRarityName(5), ""},
      {L::GetWearAndTearName(0), "Badly scuffed"},
      {L::GetWearAndTearName(5), ""},
      {L::GetWearAndTearNameAbriviated(4), "FN"},
      {L::GetWearAndTearNameAbriviated(-1), ""},
      {L::StaffTitle(0), ""},
      {L::StaffTitle(1), "President"},
      {L::StaffTitle(8), "Secretary"},
      {L::GetTalentName(10), "Channel Meta"},
      {L::GetTalentName(11), "Charisma"},
      {L::GetTalentName(13), ""},
      {L::RegionName(Regions::Asia), "Asia"},
      {L::RegionName(Regions::CIS), "CIS"},
      {L::RegionName(Regions(9)), "Countries/"},
      {L::GetTournamentStageFullName("minor_playoff"), "Regional playoffs"},
      {L::GetTournamentStageFullName("Legends"), ""},
      {L::GetTournamentStatusText("eliminated"), "Knocked out"},
      {L::GetTournamentStatusText(""), "Something went wrong while loading."},
      {L::GetTradeOfferName("Skin", true, 3, 3), "x3 Rare Skin Crate"},
      {L::GetTradeOfferName("Skin", false, 1, 1), "Common Skin"},
      {L::GetTradeOfferName("Key", false, 0, 2), "x2  Keys"},
      {L::AchievementsTitle("ladder"), "Ladder Match"},
      {L::AchievementsDescription("ladder"), "Play ladder matches"},
      {L::AchievementsTitle("unknown"), "-"},
      {L::AchievementsDescription(""), "-"},
  };
  for (const auto& [actual, expected] : cases) EXPECT_EQ(actual, expected);
}

TEST_F(Texts, NameATradeItemInTheOrderAndFormsOfTheLanguage) {
  Speak("de");
  EXPECT_EQ(L::GetTradeOfferName("Skin", true, 3, 3), "x3 Skin-Kiste (Selten)");
  EXPECT_EQ(L::GetTradeOfferName("Key", false, 0, 1), " Schlüssel");
  EXPECT_EQ(L::GetTradeOfferName("TacticCard", false, 3, 1), "Taktikkarte (Selten)");
  Speak("ru");
  EXPECT_EQ(L::GetTradeOfferName("Skin", false, 3, 1), "Редкий скин");
  EXPECT_EQ(L::GetTradeOfferName("TacticCard", false, 3, 1), "Редкая карточка тактики");
}

TEST_F(Texts, JoinWordsAndFiguresAsEachLanguageDoes) {
  const struct {
    const char *language, *percent, *gain, *teams, *id, *region;
  } cases[] = {
      {"en", "8.9%", "+10%", "1 team, 2 teams, 5 teams, 64 teams, 100 teams", "Team ID: 7", "Europe region"},
      {"de", "8,9\u00A0%", "+10\u00A0%", "1 Team, 2 Teams, 5 Teams, 64 Teams, 100 Teams", "Team-ID: 7",
       "Region Europa"},
      {"nl", "8,9%", "+10%", "1 team, 2 teams, 5 teams, 64 teams, 100 teams", "Team-ID: 7", "Regio Europa"},
      {"da", "8,9\u00A0%", "+10\u00A0%", "1 hold, 2 hold, 5 hold, 64 hold, 100 hold", "Hold-ID: 7", "Region Europa"},
      {"fr", "8,9\u00A0%", "+10\u00A0%", "1 équipe, 2 équipes, 5 équipes, 64 équipes, 100 équipes",
       "ID de l'équipe\u00A0: 7", "Région Europe"},
      {"es", "8,9\u00A0%", "+10\u00A0%", "1 equipo, 2 equipos, 5 equipos, 64 equipos, 100 equipos", "ID del equipo: 7",
       "Región Europa"},
      {"it", "8,9%", "+10%", "1 squadra, 2 squadre, 5 squadre, 64 squadre, 100 squadre", "ID squadra: 7",
       "Regione Europa"},
      {"pt", "8,9%", "+10%", "1 time, 2 times, 5 times, 64 times, 100 times", "ID do time: 7", "Região Europa"},
      {"pl", "8,9%", "+10%", "1 drużyna, 2 drużyny, 5 drużyn, 64 drużyny, 100 drużyn", "ID drużyny: 7", "Europa"},
      {"ru", "8,9%", "+10%", "1 команда, 2 команды, 5 команд, 64 команды, 100 команд", "ID команды: 7", "Европа"},
      {"tr", "%8,9", "+%10", "1 takım, 2 takım, 5 takım, 64 takım, 100 takım", "Takım ID: 7", "Avrupa bölgesi"},
      {"ar", "\u200E8.9%", "\u200E+10%", "1 فريق, 2 فريق, 5 فرق, 64 فريقًا, 100 فريق", "رقم الفريق: 7", "منطقة أوروبا"},
  };
  for (const auto& c : cases) {
    Speak(c.language);
    EXPECT_EQ(L::Percent(8.9), c.percent) << c.language;
    EXPECT_EQ(L::PercentGain(10), c.gain) << c.language;
    std::string teams;
    for (const int count : {1, 2, 5, 64, 100}) teams += (teams.empty() ? "" : ", ") + L::TeamCount(count);
    EXPECT_EQ(teams, c.teams) << c.language;
    EXPECT_EQ(L::TeamId(7), c.id) << c.language;
    EXPECT_EQ(L::RegionNameInFull(Regions::Europe), c.region) << c.language;
  }
}

TEST_F(Texts, ReplacePlaceholdersButNoneInsideAValue) {
  const auto replaced = [](const char* json, const char* text) {
    return L::TextReplace::FromToken(*ParseJson(json)).Replace(text);
  };
  EXPECT_EQ(replaced(R"({"[z]":"[a]!","[a]":7})", "[z] [a][a] [z]"), "[a]! 77 [a]!");
  EXPECT_EQ(replaced(R"({"[rarity]":"1"})", "[rarity] crate"), "Common crate");
  EXPECT_EQ(replaced(R"({"[rarity]":5})", "[rarity]"), "Legendary");
  EXPECT_EQ(replaced(R"({"[rarity]":"shiny","":"x"})", "[rarity]"), "shiny");
  EXPECT_EQ(replaced("[]", "[a]"), "[a]");
}

TEST(Localization, ListsTheServersLanguagesAsFarAsTheyCanBeRead) {
  const auto list = L::Language::CreateList(*ParseJson(R"([
      {"suffix":"ptbr","language":"Português","language_en":"Portuguese","suffix_2char":"pt",
       "language_ostrel":"Brazilian","country":"br"},
      {"suffix":null,"language_ostrel":"brazilian"},
      {"suffix":"de","language":{},"country":"de"},
      7])"));
  using testing::FieldsAre;
  EXPECT_THAT(list, testing::ElementsAre(FieldsAre("ptbr", "Português", "Portuguese", "pt", "Portuguese/Brazil", "br"),
                                         FieldsAre("", "", "", "", "brazilian", ""),
                                         FieldsAre("de", "", "", "", "", ""), FieldsAre("", "", "", "", "", "")));
  EXPECT_TRUE(L::Language::CreateList(*ParseJson(R"({"suffix":"de"})")).empty());
}

TEST_F(Countries, HaveATranslatedNameAndAContinent) {
  Speak("German");
  const char* cases[][3] = {
      {"dk", "Dänemark", "Europe"},
      {"kh", "Kambodscha", "Asia"},
      {"ct", "Schottland", "Europe"},
      {"br", "Brasilien", "South America"},
      {"gb", "Countries/Country/gb", "Unknown"},
      {"DK", "Countries/Country/DK", "Unknown"},
      {"", "Countries/Country/", "Unknown"},
  };
  for (const auto& [code, name, continent] : cases)
    EXPECT_THAT(CountryHelper::GetCountry(code), testing::FieldsAre(code, name, continent));
}

TEST_F(Countries, AreTheSameAmongFlagsNamesAndContinents) {
  EXPECT_EQ(FlagConfig().GetAllFlagsSprites().size(), 251);
  for (const std::string& code : FlagConfig::Flags()) {
    EXPECT_EQ(CountryHelper::getContinent(code) == "Unknown", code == "xx") << code;
    EXPECT_THAT(L::CountryName(code), testing::Not(testing::HasSubstr("/")));
  }
}

TEST_F(Countries, PlayMajorsInTheRegionOfTheirContinent) {
  int ofTheCis = 0;
  for (const std::string& code : FlagConfig::Flags()) {
    const std::string continent = CountryHelper::getContinent(code);
    const std::string_view region = server::RegionOf(code);
    if (region == "cis")
      ++ofTheCis;
    else if (continent.ends_with("America"))
      EXPECT_EQ(region, "americas") << code;
    else
      EXPECT_EQ(region, continent == "Asia" || continent == "Oceania" ? "asia" : "europe") << code;
  }
  EXPECT_EQ(ofTheCis, 11);
}

TEST_F(Countries, ShowTheNeutralFlagForACodeWithoutOne) {
  const char* cases[][2] = {{"dk", "dk"}, {"DK", "dk"}, {"da-DK", "dk"}, {"gb", "xx"},
                            {"", "xx"},   {"d", "xx"},  {"../..", "xx"}, {"дк", "xx"}};
  for (const auto& [code, flag] : cases) EXPECT_EQ(FlagConfig().GetFlagSprite(code)->Name(), flag) << code;
}

}  // namespace
}  // namespace vexa
