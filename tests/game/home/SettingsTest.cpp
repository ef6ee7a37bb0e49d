#include <algorithm>

#include "engine/draw/Sprite.h"
#include "engine/ui/InputField.h"
#include "engine/ui/RawImage.h"
#include "game/app/DataManager.h"
#include "game/app/Preview.h"
#include "game/home/AppVersion.h"
#include "game/squad/Team.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"
#include "server/world/World.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

using server::Fault;
using testing::AnyOf;
using testing::Contains;
using testing::HasSubstr;
using testing::IsEmpty;

class SettingsTest : public GameTest {
 protected:
  SettingsTest() {
    LogInWithoutMatches();
    Open(PageState::SETTINGS);
  }

  void Enter(const std::string& field, const std::string& text) {
    driver.Tap(field);
    driver.Key("ctrl+a");
    driver.Key("backspace");
    driver.Type(text);
  }
  void Press(const std::string& button) {
    driver.Tap(button);
    driver.Wait(1);
  }
  void PickLanguage(const std::string& name) {
    Press("LanguageBtn");
    Press("scroller/text:" + name);
  }
  /// Gives its code.
  std::string PickFirstCountry() {
    Press("CountryBtn");
    Press("countryHolders 0");
    return server.Requests("settings/set-country").back().Field("country");
  }
  void RestartInTheSettings() {
    Restart();
    LogInWithoutMatches();
    Open(PageState::SETTINGS);
    driver.Wait(1);
  }

  std::string Entered(const std::string& field) { return driver.Find(field)->Get<InputField>()->Text(); }
  bool IsUsable(const std::string& button) { return driver.Find(button)->Get<MainButton>()->IsInteractable(); }
  bool ShowsFlag(const std::string& code) {
    return driver.Find("ImageFlagCountry")->Get<Image>()->GetSprite() == FlagConfig().GetFlagSprite(code);
  }
};

TEST(AppVersionTest, ReadsAsMajorMinorAndBuild) {
  const std::pair<int, const char*> versions[] = {
      {1000030, "1.0.30"}, {0, "0.0.0"}, {12345678, "12.34.5678"}, {123456789, "12.34.5678"}};
  for (const auto& [version, text] : versions) EXPECT_EQ(FormatAppVersion(version), text);
}

TEST_F(SettingsTest, ButtonsWaitForTextThatWillDo) {
  const struct {
    std::string field, text, button;
    bool usable;
  } cases[] = {{"teamNameInputField", "äö", "ChangeNameBtn", false},
               {"teamNameInputField", "äöü", "ChangeNameBtn", true},
               {"teamNameInputField", OwnTeam().name, "ChangeNameBtn", false},
               {"teamSearchInputField", "7", "TeamSearchBtn", true},
               {"teamSearchInputField", "a", "TeamSearchBtn", false},
               {"teamSearchInputField", "ab", "TeamSearchBtn", true}};
  for (const auto& [field, text, button, usable] : cases) {
    Enter(field, text);
    EXPECT_EQ(IsUsable(button), usable) << text;
  }
}

TEST_F(SettingsTest, NameCountryAndLanguageOutlastARestartAndShowInSearches) {
  server.Answer("settings/set-team-name", Fault::Cut(), 1);
  Enter("teamNameInputField", "Night <b>Owls");
  Press("ChangeNameBtn");
  EXPECT_FALSE(driver.Sees("notice") || IsUsable("ChangeNameBtn"));
  const std::string country = PickFirstCountry();
  EXPECT_TRUE(ShowsFlag(country));
  EXPECT_EQ(DataManager::Instance().GetUser().country, country);
  PickLanguage("Deutsch");

  RestartInTheSettings();
  EXPECT_EQ(Entered("teamNameInputField"), "Night <b>Owls");
  EXPECT_TRUE(ShowsFlag(country));
  EXPECT_EQ(driver.Text("languageHeaderLabel"), "Sprache");
  Enter("teamSearchInputField", "t <b");
  driver.Key("return");
  WaitForPage(PageState::TEAMSEARCH);
  EXPECT_THAT(driver.Texts("results"), Contains(HasSubstr("Owls")));
}

TEST_F(SettingsTest, ANewCountryReachesTheTeamThatTheSessionHolds) {
  driver.Tap("changeLogoBtn");
  WaitForPage(PageState::LOGOCREATOR);
  Open(PageState::SETTINGS);
  const std::string before = DataManager::Instance().TEAMCOUNTRY();
  const std::string country = PickFirstCountry();
  ASSERT_NE(country, before);
  EXPECT_EQ(DataManager::Instance().TEAMCOUNTRY(), country);
}

TEST_F(SettingsTest, TheLogoEditorStartsFromTheNewNameHoweverSlowTheServer) {
  const Vec2 editor = driver.PointOf("changeLogoBtn");
  Enter("teamNameInputField", "Night Owls");
  server.Answer("settings/get-settings", Fault::Late(2), 1);
  Press("ChangeNameBtn");
  for (; CurrentPage() == PageState::SETTINGS; driver.Wait(0.5)) driver.Tap(editor);
  WaitForPage(PageState::LOGOCREATOR);
  EXPECT_THAT(DataManager::Instance().GetTeam()->logo(), HasSubstr("Night Owls"));
}

TEST_F(SettingsTest, WhatWasUnderWayAsThePageOpenedShowsOnItAndInTheLogo) {
  const auto logo = [&] {
    driver.Wait(1);
    return driver.Get("teamLogo")->Get<RawImage>()->GetTexture();
  };
  Open(PageState::SETTINGS);
  const Ref<Texture> before = logo();
  for (const char* path : {"settings/set-country", "settings/set-team-name"}) server.Answer(path, Fault::Late(4), 1);
  const std::string country = PickFirstCountry();
  Enter("teamNameInputField", "Night Owls");
  driver.Tap("ChangeNameBtn");
  Open(PageState::SETTINGS);
  EXPECT_TRUE(ShowsFlag(country));
  EXPECT_EQ(Entered("teamNameInputField"), "Night Owls");
  EXPECT_NE(logo(), before);
}

TEST_F(SettingsTest, AfterARefusalTheTeamsOwnNameReturnsAndTheSameCanBeSentAgain) {
  const std::string before = OwnTeam().name, taken = ToUpper(server.Snapshot().teams[1].name);
  Enter("teamNameInputField", taken);
  Press("ChangeNameBtn");
  EXPECT_THAT(driver.Text("notice/reasonTxt"), HasSubstr("Another team has this name"));
  EXPECT_EQ(Entered("teamNameInputField"), before);
  EXPECT_FALSE(IsUsable("ChangeNameBtn"));
  EXPECT_EQ(OwnTeam().name, before);

  AnswerOnce("settings/set-team-name", R"({"data": {"success": false}})");
  for (const std::string& after : {before, std::string("Night Owls")}) {
    Enter("teamNameInputField", "Night Owls");
    Press("ChangeNameBtn");
    EXPECT_EQ(Entered("teamNameInputField"), after);
    EXPECT_EQ(OwnTeam().name, after);
  }
}

TEST_F(SettingsTest, EveryLabelFollowsAChangeOfLanguageWithoutARestart) {
  const std::vector<std::string> english = driver.Texts("SettingsV2_Page");
  PickLanguage("Русский");
  EXPECT_EQ(OwnTeam().language, "ru-RU");

  const std::string name = OwnTeam().name, version = driver.Text("buildVersionTxt");
  const auto isLatin = [](char letter) { return (letter | 32) >= 'a' && (letter | 32) <= 'z'; };
  Press("buttonMainMenu");
  for (const std::string& text : driver.Texts())
    if (std::ranges::any_of(text, isLatin)) EXPECT_THAT(text, AnyOf(name, version, "Google", HasSubstr("ID")));
  driver.Tap("closeBtn");
  driver.WaitUntilGone("modalHolder/closeBtn");

  PickLanguage("English");
  EXPECT_EQ(driver.Texts("SettingsV2_Page"), english);
  driver.Key("escape");
  WaitForPage(PageState::HOME);
}

TEST_F(SettingsTest, TheLanguageInUseIsNotSentAgain) {
  PickLanguage("English");
  EXPECT_FALSE(driver.Sees("scroller"));
  EXPECT_THAT(server.Requests("settings/set-language"), IsEmpty());
}

TEST_F(SettingsTest, AChoiceWhosePostIsLostIsPostedAtTheNextLoginAndNeverOnceAnswered) {
  server.Answer("settings/set-language", Fault::Drop());
  PickLanguage("Deutsch");
  EXPECT_EQ(driver.Text("languageHeaderLabel"), "Sprache");
  EXPECT_EQ(driver.Text("LanguageBtn/buttonLabel"), "Deutsch");

  server.Mend();
  RestartInTheSettings();
  EXPECT_EQ(driver.Text("languageHeaderLabel"), "Sprache");
  EXPECT_EQ(OwnTeam().language, "de-DE");

  // On another phone.
  ChangeOwnTeam([](server::Team& team) { team.language = "en-GB"; });
  RestartInTheSettings();
  EXPECT_EQ(driver.Text("languageHeaderLabel"), "Language");
  EXPECT_EQ(OwnTeam().language, "en-GB");
}

TEST_F(SettingsTest, ACountryThatWasLostUndoesNoNewerOne) {
  server.Answer("settings/set-country", Fault::Drop().After(4), 1);
  const std::string lost = PickFirstCountry();
  Press("CountryBtn");
  Press("countryHolders 1");
  driver.Wait(5);
  EXPECT_NE(OwnTeam().country, lost);
  EXPECT_EQ(server.Requests("settings/set-country").back().Field("country"), OwnTeam().country);
}

TEST_F(SettingsTest, ASocialLoginCountsAsConnected) {
  Open(PageState::SETTINGS);
  EXPECT_EQ(driver.Text("connectLabel"), LocalizeHelper::Get("Users/Connect"));
  DataManager::Instance().SetFacebookId("77");
  Open(PageState::HOME);
  Open(PageState::SETTINGS);
  EXPECT_EQ(driver.Text("connectLabel"), LocalizeHelper::Get("Users/Connected"));
}

TEST_F(SettingsTest, TheOlderPageMakesTheSameChanges) {
  Restart();
  Preview::Open("Pages/older/Settings_Page");
  driver.WaitFor("Settings_Page");
  driver.Wait(1);
  EXPECT_EQ(Entered("id"), std::to_string(OwnTeam().id));
  Press("ChangeNameBtn");
  EXPECT_THAT(server.Requests("settings/set-team-name"), IsEmpty());

  Enter("teamName", server.Snapshot().teams[1].name);
  Press("ChangeNameBtn");
  EXPECT_EQ(Entered("teamName"), OwnTeam().name);
  EXPECT_TRUE(driver.Sees("notice"));
  Enter("teamName", "Night Owls");
  Press("ChangeNameBtn");
  EXPECT_EQ(OwnTeam().name, "Night Owls");
  EXPECT_TRUE(ShowsFlag(PickFirstCountry()));
  PickLanguage("Deutsch");
  EXPECT_EQ(driver.Text("Settings_Page/languageHeaderLabel"), "Sprache");
}

}  // namespace
}  // namespace vexa
