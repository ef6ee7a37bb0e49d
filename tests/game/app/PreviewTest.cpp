/*
 * Opens pages and dialogs by name through Preview and checks that they come into view, redirect
 * pages aside. The fixture starts the game, opens a template and waits until the preview reports
 * that it is done. One suite runs over the names that Preview lists, another over examples that
 * prepare a template first, and a third adds a folder of older templates to see which one the game
 * picks and whether a path still reaches the other.
 */
#include "game/app/Preview.h"

#include <filesystem>
#include <fstream>

#include "engine/assets/Assets.h"
#include "engine/assets/Template.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "tests/engine/support/CaseName.h"
#include "tests/game/support/GameTest.h"

namespace vexa {
namespace {

class PreviewTest : public GameTest {
 protected:
  void Show(const std::string& name) {
    Start();
    const Ref<Preview> preview = Preview::Open(name);
    driver.WaitUntil([&] { return preview->IsDone(); });
    driver.Wait(0.4);
  }
};

class PreviewTestOfEach : public PreviewTest, public testing::WithParamInterface<std::string> {};

TEST_P(PreviewTestOfEach, OpensAloneWithoutAnError) {
  Show(GetParam());
  // A name may carry an example after '#', which is no part of the template's path:
  // "Pages/Home_Page#test-fill" gives "Pages/Home_Page". Without a '#', find returns npos and
  // substr keeps the whole name.
  const std::string path = GetParam().substr(0, GetParam().find('#'));
  if (path.ends_with("Redirect_Page")) return;  // it has made way for the page that it leads to
  EXPECT_TRUE(driver.Sees(Template::Load(path)->Name() + "(Clone)"));
}

INSTANTIATE_TEST_SUITE_P(Templates, PreviewTestOfEach, testing::ValuesIn(Preview::Names()), CaseNameOfPath);

Task ShowAfterAWait(Preview& preview) {
  // The preview must not report that it is done before this wait is over, or the check for
  // filledLate would come too early.
  co_await Seconds(5);
  preview.Show([](Object& dialog) { Object::Create("filledLate", &dialog); });
}

const Preview::Example examples[] = {
    {"Pages/Home_Page#test-options", [] { return PageOptions().Add("asked", 7); }},
    {"Pages/Home_Page#test-fill", [](Object& page) { Object::Create("filled", &page); }},
    {"Modals/RateUs_Modal#test-wait", ShowAfterAWait},
};

TEST_F(PreviewTest, ExamplesGiveOptionsFillTheNewPageOrWaitFirst) {
  Show("Pages/Home_Page#test-options");
  EXPECT_EQ(PageManager::Instance()->GetPageOptions().GetInt("asked"), 7);
  Reopen();
  Show("Pages/Home_Page#test-fill");
  EXPECT_TRUE(driver.Sees("Home_Page/filled"));
  Reopen();
  Show("Modals/RateUs_Modal#test-wait");
  EXPECT_TRUE(driver.Sees("RateUs_Modal/filledLate"));
  EXPECT_THROW(Preview::Open("Pages/Home_Page#unknown"), std::runtime_error);
}

/// Gives a page and a dialog of the game an older generation.
class PreviewTestOfGenerations : public PreviewTest {
 protected:
  PreviewTestOfGenerations() {
    Write("Pages/older/FirstPage", R"(<GamePage pageState="NOTIMPLEMENTED"/>)");
    Write("Modals/older/FirstDialog", R"(<Modal modalType="RATEUS"/>)");
    Assets::AddFolder(assets.Path());
  }

  void Write(const std::string& path, const std::string& component) {
    const std::filesystem::path file = std::filesystem::path(assets.Path()) / (path + ".xml");
    std::filesystem::create_directories(file.parent_path());
    // The temporary stream closes at the end of this statement, so the file is complete before the
    // constructor adds the folder.
    std::ofstream(file) << "<object>" << component << "</object>";
  }

  TemporaryFolder assets;
};

TEST_F(PreviewTestOfGenerations, TheGameOpensTheNewer) {
  LogIn();
  Open(PageState::NOTIMPLEMENTED);
  ModalManager::Instance()->SetModalAndShow(ModalType::RATEUS);
  EXPECT_TRUE(driver.Sees("PageNotImplemented_Page"));
  EXPECT_TRUE(driver.Sees("RateUs_Modal"));
}

TEST_F(PreviewTestOfGenerations, TheOlderPageOpensByItsPath) {
  Show("Pages/older/FirstPage");
  EXPECT_TRUE(driver.Sees("FirstPage"));
}

TEST_F(PreviewTestOfGenerations, TheOlderDialogOpensByItsPath) {
  Show("Modals/older/FirstDialog");
  EXPECT_TRUE(driver.Sees("FirstDialog"));
}

}  // namespace
}  // namespace vexa
