#include "game/identity/LogoShoot.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/loading/ErrorMessageManager.h"
#include "game/ui/toolkit/language/Localization.h"
#include "server/world/World.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

class LanguageChangeTest : public GameTest {
 protected:
  /// With the error pop-up open, because it outlives every page, as the top bar does.
  std::vector<std::string> AllTexts() {
    const Ref<ErrorMessageManager> errors = PageManager::Instance()->errorMessageManager;
    errors->PopError("500", nullptr, ErrorMessageManager::ErrorType::General, "stack");
    driver.Wait(1);
    // The studio keeps the name on the last logo that it drew.
    PageManager::Instance()->logoShoot->SetActive(false);
    std::vector<std::string> texts = driver.Texts();
    errors->CloseError();
    return texts;
  }
};

TEST_F(LanguageChangeTest, AReloadedPageReadsAsAfterARestart) {
  LogIn();
  const std::vector<std::string> english = AllTexts();
  Localization::Instance().SetLanguage("Russian");
  PageManager::Instance()->ReloadPage();
  WaitForPage(PageState::HOME);
  const std::vector<std::string> reloaded = AllTexts();
  EXPECT_NE(reloaded, english);

  // As the settings do, since a login follows the account.
  ChangeOwnTeam([](server::Team& team) { team.language = "ru-RU"; });
  Reopen();
  LogIn();
  EXPECT_THAT(reloaded, testing::ContainerEq(AllTexts()));
}

}  // namespace
}  // namespace vexa
