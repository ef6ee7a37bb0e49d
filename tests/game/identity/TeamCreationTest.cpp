// Founding a team, and changing its logo and shirt later.

#include "engine/core/Scene.h"
#include "engine/draw/Screen.h"
#include "engine/platform/Attribution.h"
#include "engine/platform/Input.h"
#include "engine/platform/LocalNotifications.h"
#include "engine/ui/InputField.h"
#include "game/app/DataManager.h"
#include "game/app/preferences/PlayerPrefHelper.h"
#include "game/identity/LogoShoot.h"
#include "game/identity/logo/LogoCacheManager.h"
#include "game/identity/shirt/creator/TShirtCreatorController.h"
#include "game/net/APICallManager.h"
#include "game/squad/Team.h"
#include "game/ui/framework/PageManager.h"
#include "server/world/World.h"
#include "tests/game/support/GameTest.h"
#include "tests/game/support/TutorialSteps.h"

namespace vexa {
namespace {

using server::Fault;
using testing::HasSubstr;

constexpr const char* kProposal = "public/get-random-team-info";
constexpr const char* kCreate = "public/create-user";
constexpr const char* kChange = "settings/set-logo-shirt";

LogoDataObject LogoIn(const server::Request& request) { return *LogoDataObject::Parse(request.Field("logo")); }

class TeamCreationTest : public GameTest {
 protected:
  TeamCreationTest() : GameTest(Device::New) {
    server.Change([](server::World& world) { world.skipsIntroVideo = true; });
  }

  void Begin(std::string_view steps = "") {
    Start();
    UseTutorialSteps(steps);
    WaitForPage(PageState::LOGOCREATOR);
    driver.Wait(1.2);
  }
  void Use(const std::string& path) {
    driver.Tap(path);
    driver.Wait(1.5);
  }
  void TypeName(const std::string& name, const char* field = "nameInputField") {
    driver.Tap(field);
    driver.Key("ctrl+a");
    driver.Key("backspace");
    driver.Type(name);
    driver.Key("return");
  }
  void PickCountry(const std::string& code, const char* button = "editNationalityBtn") {
    Use(button);
    Use("flags/" + code);
  }
  std::string Name() { return driver.Get("nameInputField")->Get<InputField>()->Text(); }
  server::Team Founded() { return server.Snapshot().teams.back(); }
};

TEST_F(TeamCreationTest, FoundsTheTeamThatThePlayerDesigned) {
  Begin(
      "<use template='Tutorial/Steps/Auto' pageState='CONNECTING'/>"
      "<use template='Tutorial/Steps/None' Index='4' pageState='LOGOCREATOR' ProgressCheckPoint='true'/>"
      "<use template='Tutorial/Steps/None' Index='5' pageState='HOME'/>");
  const std::string proposed = Name();
  PickCountry("al");
  EXPECT_NE(Name(), proposed) << "a proposed name follows the country";
  TypeName("Night Owls");
  Use("illustrationListHolder/LogoChoice[22]");
  Use("shapeCategoryBtn");
  Use("shapeListHolder/LogoChoice[3]");
  Use("colorCategoryBtn");
  Use("colorListHolder/LogoChoice[9]");
  PickCountry("de");
  EXPECT_EQ(Name(), "Night Owls");

  const Vec2 button = driver.PointOf("useLogoBtn");
  for (int tap = 0; tap < 2; ++tap) driver.Tap(button);
  WaitForPage(PageState::HOME);
  ASSERT_EQ(server.Requests(kCreate).size(), 1);
  const server::Request sent = server.Requests(kCreate)[0];
  const LogoDataObject logo = LogoIn(sent);
  EXPECT_EQ(Format("{0} {1} {2} {3}", logo.TextData.TeamName, logo.IllustrationData.Illustration, logo.ShapeData.Shape,
                   logo.GradientData.RampName),
            "Night Owls 23 4 logo_gradient_010");
  const server::Team team = Founded();
  EXPECT_TRUE(team.name == "Night Owls" && team.country == "de" && team.language == "en-GB");
  EXPECT_TRUE(team.shirt == sent.Field("shirt") && sent.Field("signup_version") == "2");
  EXPECT_EQ(DataManager::Instance().GetUser().id, team.id);
  EXPECT_EQ(PlayerPrefHelper::GetInt(team.id, "LastCheckedLevelInStaff"), 1);
  EXPECT_EQ(PlayerPrefHelper::GetInt(team.id, "TutorialProgress"), 5);
  EXPECT_THAT(Scene::FindAll<TShirtCreatorController>(), testing::IsEmpty());
}

TEST_F(TeamCreationTest, AFirstPickAndAFirstEditOutlastANewCountryAndAProposalDoesnt) {
  const auto mascot = [] { return PageManager::Instance()->logoShoot->GetLogoData().IllustrationData.Illustration; };
  Begin();
  Use("illustrationListHolder/LogoChoice[22]");
  Input::SetClipboard("Max");
  driver.Tap("nameInputField");
  driver.Key("ctrl+v");
  EXPECT_EQ(Name(), "Max") << "the proposed name was selected";
  PickCountry("al");
  EXPECT_EQ(Name(), "Max");
  EXPECT_EQ(mascot(), 23);
  driver.Tap("nameInputField");
  driver.Type("i");
  EXPECT_EQ(Name().size(), 4) << "an own name is edited";

  Use("shuffleNameBtn");
  const std::string thrown = Name();
  Use("shuffleLogoBtn");
  const int shuffled = mascot();
  for (const char* country : {"de", "fr", "it"}) PickCountry(country);
  EXPECT_NE(Name(), thrown);
  EXPECT_EQ(mascot(), shuffled);
}

TEST_F(TeamCreationTest, TheDiceLeaveThePageInSightUnlessTheServerIsSlow) {
  // The wordmark and a button, which nothing but a cover changes.
  const auto top = [] {
    const Bitmap screen = Screen::Picture();
    return std::vector(screen.Pixels().begin(), screen.Pixels().begin() + 60 * screen.Width());
  };
  Begin();
  const std::vector<Pixel> uncovered = top();
  for (const char* dice : {"shuffleLogoBtn", "shuffleNameBtn"}) {
    driver.Tap(dice);
    for (int frame = 0; frame < 15; ++frame, driver.WaitFrames()) ASSERT_TRUE(top() == uncovered) << dice;
  }

  server.Answer(kProposal, Fault::Late(2), 1);
  const std::string before = Name();
  driver.Tap("shuffleNameBtn");
  driver.Wait(1);
  EXPECT_FALSE(top() == uncovered);
  driver.Wait(2);
  EXPECT_TRUE(top() == uncovered);
  EXPECT_NE(Name(), before);
}

TEST_F(TeamCreationTest, ANewPlayerIsMetInTheDevicesLanguageAndLaterInTheAccounts) {
  setenv("LANG", "de_DE.UTF-8", 1);
  Begin();
  EXPECT_EQ(driver.Text("useLogoBtn"), "Team gründen");
  driver.Tap("useLogoBtn");
  WaitForPage(PageState::INTROSTAGE);
  EXPECT_EQ(server.Requests(kCreate).at(0).Field("language"), "de-DE");

  server.Change([](server::World& world) {
    world.teams.back().tutorial = "finished";
    world.teams.back().language = "fr-FR";
  });
  Restart();
  WaitForPage(PageState::HOME);
  EXPECT_EQ(driver.Text("pageNameTxt"), "Accueil");
}

TEST_F(TeamCreationTest, OneWhoFindsNoOldTeamSignsUpAndIsRemindedOfTheFreeAgentsADayLater) {
  Begin();
  Use("alreadyHaveALogoBtn");
  Use("RecoverTeam_Modal/googleConnectBtn");
  driver.Key("escape");
  driver.Wait(1);
  driver.Tap("useLogoBtn");
  WaitForPage(PageState::INTROSTAGE);
  const User& user = DataManager::Instance().GetUser();
  EXPECT_NO_THROW(user.GetCreationDate());
  EXPECT_THAT(Attribution::Told().events,
              testing::ElementsAre(Attribution::TrackedEvent{
                  "Signup", {{"userId", std::to_string(Founded().id)}, {"creationDate", user.created_date}}}));

  ASSERT_EQ(LocalNotifications::Scheduled().size(), 1);
  const LocalNotification reminder = LocalNotifications::Scheduled()[0];
  EXPECT_NEAR(reminder.deliveryTime - Clock::Utc(), 24 * 3600, 10);
  Reopen(24 * 3600);
  LocalNotifications::TapWhileClosed(data.Path(), *reminder.id);
  server.Change([](server::World& world) { world.teams.back().tutorial = "finished"; });
  Start();
  WaitForPage(PageState::TRANSFER_FREEAGENTS);
}

TEST_F(TeamCreationTest, ATakenNameIsToldAndAFreeOneThenWorks) {
  Begin();
  TypeName(server.Snapshot().teams[5].name);
  Use("useLogoBtn");
  driver.Wait(1);
  EXPECT_THAT(driver.Text("notice"), HasSubstr("Another team has this name"));
  Use("shuffleNameBtn");
  EXPECT_FALSE(driver.Sees("notice"));
  const std::string free = Name();

  server.Answer(kCreate, Fault::Cut(), 1);
  driver.Tap("useLogoBtn");
  WaitForPage(PageState::INTROSTAGE);
  EXPECT_EQ(Founded().name, free);
  EXPECT_EQ(server.Snapshot().teams.size(), 81) << "the lost reply founded no second one";
  TakeErrors();
}

TEST_F(TeamCreationTest, AFailureStaysInSightUntilTheRequestIsSentAgain) {
  Begin();
  server.Answer(kCreate, Fault::Status(500));
  // It fails while the page is still fading, and is told later.
  server.Answer("generate_204", Fault::Late(2), 1);
  driver.Tap("useLogoBtn");
  driver.Wait(13);
  EXPECT_THAT(driver.Text("errorMessageManager"), HasSubstr("Oops"));
  server.Mend();
  driver.Tap("text:Reload");
  WaitForPage(PageState::INTROSTAGE);
  TakeErrors();
}

TEST_F(TeamCreationTest, AProposalOutsideTheListsPicksTheNearestButton) {
  for (const auto& [data, illustration] :
       {std::pair{R"({"logo_id": 999})", 24}, {R"({"logo_id": -2147483648})", 1}, {"null", 10}}) {
    Reopen();
    server.Answer(kProposal, Fault::Reply(200, std::string(R"({"data":)") + data + "}"), 1);
    Begin();
    EXPECT_EQ(PageManager::Instance()->logoShoot->GetLogoData().IllustrationData.Illustration, illustration);
    Use("shuffleLogoBtn");
  }
}

TEST_F(TeamCreationTest, TheOlderPageKeepsAnEnteredNameAndLogsTheNewTeamIn) {
  Begin();
  Open(PageState::LOGIN);
  driver.Wait(1);
  EXPECT_FALSE(driver.Sees("logoPageUIHolder/homeBtn"));
  TypeName("Old School", "nameInp");
  PickCountry("al", "buttonEditNationality");
  for (const char* button : {"randomLogoBtn", "continueToShirt", "backBtn", "continueToShirt"}) Use(button);
  driver.Tap("confirmBtn");
  driver.WaitUntil([&] { return server.Requests("public/connect").size() == 2; });

  const server::Request sent = server.Requests(kCreate).at(0);
  EXPECT_TRUE(Founded().name == "Old School" && Founded().country == "al" && Founded().shirt == sent.Field("shirt"));
  EXPECT_FALSE(sent.Has("signup_version"));
}

class KitChangeTest : public GameTest {
 protected:
  KitChangeTest() { LogIn(); }

  /// As the settings do.
  void OpenWithTeam(PageState page) {
    APICallManager::Instance()->Post("settings/get-settings", [](const Json& reply) {
      DataManager::Instance().SetTeam(std::make_shared<Team>(Read<TeamDTO>(Member(reply, "data"), "team")));
    });
    driver.WaitFrames(2);
    Open(page, PageOptions().Add("UpdatingLogo", true));
    driver.Wait(1);
  }
  /// The first try is refused.
  void SaveTwice(PageState page, const char* button) {
    AnswerOnce(kChange, R"({"error": "unheard of"})");
    driver.Tap(button);
    driver.Wait(1);
    EXPECT_EQ(CurrentPage(), page);
    EXPECT_THAT(driver.Text("notice"), HasSubstr("wasn't saved"));
    driver.Tap(button);
    WaitForPage(PageState::SETTINGS);
  }
};

TEST_F(KitChangeTest, ALogoIsSentOnlyWhenItChangedAndCountsOnlyWhenItWasTaken) {
  OpenWithTeam(PageState::LOGOCREATOR);
  driver.Tap("useLogoBtn");
  WaitForPage(PageState::SETTINGS);
  EXPECT_THAT(server.Requests(kChange), testing::IsEmpty());

  LogoDataObject stored = *LogoDataObject::Parse(OwnTeam().logo);
  stored.ShapeData.Shape = stored.GradientData.Ramp = 500;
  ChangeOwnTeam([&](server::Team& team) { team.logo = ToJsonText(stored); });
  OpenWithTeam(PageState::LOGOCREATOR);
  driver.Tap("illustrationListHolder/LogoChoice[6]");
  driver.Wait(1);
  SaveTwice(PageState::LOGOCREATOR, "useLogoBtn");
  const LogoDataObject logo = *LogoDataObject::Parse(OwnTeam().logo);
  EXPECT_EQ(Format("{0} {1} {2}", logo.IllustrationData.Illustration, logo.ShapeData.Shape, logo.GradientData.Ramp),
            "7 10 15");
  EXPECT_EQ(logo.TextData.TeamName, OwnTeam().name);
  TakeErrors();
}

TEST_F(KitChangeTest, AnotherColourOrMascotChangesNothingElse) {
  LogoDataObject stored = *LogoDataObject::Parse(OwnTeam().logo);
  stored.ShapeData.ShapePattern = 5;
  stored.TextData.VerticalOffset = -33;
  ChangeOwnTeam([&](server::Team& team) { team.logo = ToJsonText(stored); });
  const auto change = [&](const char* category, const char* choice) {
    OpenWithTeam(PageState::LOGOCREATOR);
    driver.Tap(category);
    driver.Tap(choice);
    driver.Wait(1);
    driver.Tap("useLogoBtn");
    WaitForPage(PageState::SETTINGS);
    return *LogoDataObject::Parse(OwnTeam().logo);
  };
  const int color = stored.GradientData.Ramp == 3 ? 4 : 3;
  stored.GradientData = {color, GradientObject::RampNameOf(color + 1)};
  EXPECT_EQ(ToJsonText(change("colorCategoryBtn", color == 3 ? "LogoChoice[3]" : "LogoChoice[4]")), ToJsonText(stored));
  LogoDataObject changed = change("illustrationCategoryBtn", "LogoChoice[8]");
  EXPECT_EQ(std::exchange(changed.IllustrationData, stored.IllustrationData).Illustration, 9);
  EXPECT_EQ(ToJsonText(changed), ToJsonText(stored));
}

TEST_F(KitChangeTest, TheOldLogoLeavesMemoryWhenANewOneIsSaved) {
  OpenWithTeam(PageState::LOGOCREATOR);
  const Team before = *DataManager::Instance().GetTeam();
  const auto answersFromMemory = [&] {
    const auto answered = std::make_shared<bool>(false);
    LogoCacheManager::Instance().GetLogo(before, [answered](const Ref<Texture>&) { *answered = true; }, [] {});
    const bool atOnce = *answered;
    driver.Wait(0.5);
    return atOnce;
  };
  LogoCacheManager::Instance().SaveLogo(before.teamID(), before.logo(), Make<Texture>(Bitmap(4, 4)));
  driver.Wait(0.5);
  answersFromMemory();
  ASSERT_TRUE(answersFromMemory());

  driver.Tap("shuffleLogoBtn");
  driver.Wait(1);
  driver.Tap("useLogoBtn");
  driver.WaitUntil([] { return PageManager::Instance()->DestinationPageState() == PageState::SETTINGS; });
  EXPECT_FALSE(answersFromMemory());
}

TEST_F(KitChangeTest, TheShirtEditorBeginsWithTheServersShirt) {
  const std::string before = ToJsonText(FromJsonText<TShirtDataObject>(OwnTeam().shirt));
  OpenWithTeam(PageState::SHIRTCREATOR);
  SaveTwice(PageState::SHIRTCREATOR, "saveBtn");
  EXPECT_EQ(OwnTeam().shirt, before);

  OpenWithTeam(PageState::SHIRTCREATOR);
  driver.Tap("randomBtn");
  driver.Tap("saveBtn");
  WaitForPage(PageState::SETTINGS);
  EXPECT_NE(OwnTeam().shirt, before);
  driver.Key("escape");
  WaitForPage(PageState::HOME);
}

}  // namespace
}  // namespace vexa
