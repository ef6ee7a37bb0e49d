/*
 * Opens the language pop-up in a logged-in game and checks what it lists and highlights, and what
 * remains after it closes or its request fails. `OpenPicker` hands over a list of languages or
 * leaves it out, and without one the list comes from the server's user/get-languages. Picks arrive
 * through the callback in `picked`, while highlights are read from the colour of the buttons on
 * screen, so the two can differ.
 */
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/framework/loading/ErrorMessageManager.h"
#include "game/ui/framework/loading/LoadSpinner.h"
#include "game/ui/toolkit/language/LanguageButton.h"
#include "game/ui/toolkit/language/LanguageSelect_ModalContent.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

using Language = LocalizeHelper::Language;
using testing::ElementsAre;
using testing::IsEmpty;

class LanguagePickerTest : public GameTest {
 protected:
  LanguagePickerTest() { LogIn(); }

  // The name doubles as the suffix, so `picked` can be compared with plain names. The store name
  // decides whether the game has the language.
  static Language Named(std::string name, std::string storeName = "English") {
    return {.suffix = name, .name = name, .nameOstrel = storeName};
  }

  void OpenPicker(std::optional<Language> current, std::optional<std::vector<Language>> languages = {}) {
    picker = ModalManager::Instance()->SetModal<LanguageSelect_ModalContent>(ModalType::LANGUAGE_SELECT);
    picker->Set(current, languages);
    // Set before the pop-up is shown, so no pick is missed. The wait then gives it time to open.
    picker->OnLanguage = [this](const Language& language) { picked.push_back(language.suffix); };
    ModalManager::Instance()->Show();
    driver.Wait(0.6);
  }

  // Sees only buttons that exist at the moment. In a list that recycles them, a picked language
  // that is scrolled away is not reported.
  std::vector<std::string> Highlighted() const {
    const Color orange = MainButtonDefinitions::GetColorPreset(MainButtonColorPreset::ORANGE_IMPORTANT);
    std::vector<std::string> names;
    for (const Ref<MainButton>& button : driver.Get("scroller")->GetAllBelow<MainButton>())
      if (button->buttonGraphics->GetColor() == orange)
        names.push_back(button->GetObject().GetAllBelow<Label>().back()->Text());
    return names;
  }

  // Turns empty once the pop-up is gone, which tests use to see that it closed.
  Ref<LanguageSelect_ModalContent> picker;
  std::vector<std::string> picked;
};

TEST_F(LanguagePickerTest, ShowsTheGivenLanguagesThatTheGameHasTwoToARow) {
  // "x" is dropped because its store name is unknown, which leaves five: three on the left and two
  // on the right. The current language is highlighted without a pick.
  OpenPicker(Named("c"), {{Named("a"), Named("x", "Klingon"), Named("b"), Named("c"), Named("d"), Named("<b>e")}});
  EXPECT_THAT(driver.Texts("scroller"), ElementsAre("a", "b", "c", "d", "<b>e"));
  EXPECT_EQ(driver.FindAll("buttonLeft").size(), 3);
  EXPECT_EQ(driver.FindAll("buttonRight").size(), 2);
  EXPECT_THAT(Highlighted(), ElementsAre("c"));
  EXPECT_THAT(server.Requests("user/get-languages"), IsEmpty());
}

TEST_F(LanguagePickerTest, OnlyTheLastPickIsHighlightedAlsoAfterScrolling) {
  std::vector<Language> many;
  for (int number = 0; number < 40; ++number) many.push_back(Named(std::to_string(number)));
  OpenPicker({}, many);
  EXPECT_THAT(Highlighted(), IsEmpty());
  driver.Tap("scroller/text:0");
  driver.Tap("scroller/text:3");
  EXPECT_THAT(Highlighted(), ElementsAre("3"));

  const Ref<RecyclingList> list = driver.Get("scroller")->Get<RecyclingList>();
  // Forty languages make 20 rows, so 19 is the last. The reused buttons must lose the highlight
  // there and get it back at the top.
  list->JumpTo(19);
  driver.Wait(0.1);
  EXPECT_THAT(Highlighted(), IsEmpty());
  list->JumpTo(0);
  driver.Wait(0.1);
  EXPECT_THAT(Highlighted(), ElementsAre("3"));
  EXPECT_THAT(picked, ElementsAre("0", "3"));
}

TEST_F(LanguagePickerTest, ClosingTellsTheOpenerAndLeavesNoDimLayer) {
  OpenPicker({});
  EXPECT_EQ(driver.Texts("scroller").size(), 12);
  int closes = 0;
  picker->OnClosed = [&] { ++closes; };
  driver.Tap("closeBtn");
  EXPECT_EQ(closes, 1);
  // The callback above counted one close, and the pop-up itself must be gone too, not just hidden.
  EXPECT_FALSE(picker);
  EXPECT_FALSE(driver.Sees("backgroundGroup"));
}

TEST_F(LanguagePickerTest, ABadReplyLeavesItOpenAndEmpty) {
  const Ref<PageManager> pages = PageManager::Instance();
  // The flag tells whether an error pop-up is expected. A reply of status 200 with missing or
  // wrongly typed data stays quiet, while status 500 shows one.
  const std::pair<server::Fault, bool> cases[] = {{server::Fault::Reply(200, "{}"), false},
                                                  {server::Fault::Reply(200, R"({"data": {}})"), false},
                                                  {server::Fault::Reply(200, R"({"data": {"languages": 3}})"), false},
                                                  {server::Fault::Status(500), true}};
  for (const auto& [fault, popsUp] : cases) {
    SCOPED_TRACE(fault.body);
    // Removes the fault of the previous row, so that only the new one answers.
    server.Mend();
    server.Answer("user/get-languages", fault);
    OpenPicker({});
    driver.Wait(8);
    EXPECT_THAT(driver.Texts("scroller"), IsEmpty());
    EXPECT_FALSE(pages->loadingSpinner->IsLoadScreenShown());
    EXPECT_EQ(pages->errorMessageManager->IsVisible(), popsUp);
  }
  TakeErrors();
}

TEST_F(LanguagePickerTest, AReloadWhoseReplyOutlastsItStillEndsTheLoadScreen) {
  // The first request fails, which brings up the button tapped below. The second is answered a
  // second late, when the picker that was open is gone, and the load screen must still end.
  server.Answer("user/get-languages", server::Fault::Status(500), 1);
  server.Answer("user/get-languages", server::Fault::Late(1), 1);
  OpenPicker({});
  driver.Tap("generalButton");
  driver.Wait(2);
  EXPECT_FALSE(picker);
  EXPECT_FALSE(PageManager::Instance()->loadingSpinner->IsLoadScreenShown());
  TakeErrors();
}

}  // namespace
}  // namespace vexa
