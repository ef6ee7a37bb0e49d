/*
 * Supplies the pages and the dialog that the framework tests play with. The constructor writes
 * their templates into a temporary folder, makes that folder known to Assets and then logs in.
 * While the game runs, the probe components add their steps to a list kept per app, and the
 * fixture's methods hand out that list and the history with the long page names cut to A, B and C.
 */
#include "tests/game/ui/framework/ProbeTest.h"

#include <fstream>

#include "engine/assets/Assets.h"
#include "engine/ui/Label.h"
#include "game/net/APICallManager.h"
#include "game/ui/framework/GamePage.h"
#include "game/ui/framework/Slide.h"

namespace vexa {
namespace {

// A type of its own, because PerApp is asked by type alone and a plain vector of strings could be
// shared with other code.
struct Steps : std::vector<std::string> {};

constexpr std::pair<PageState, const char*> kProbes[] = {{ProbeTest::A, "A"}, {ProbeTest::B, "B"}, {ProbeTest::C, "C"}};

// Replaces names anywhere in the text, so "FEATUREDPLAYERS <- FEATUREDSKINS <- HOME" becomes "B <-
// A <- HOME". No probe's name contains another's, so the order of replacement doesn't matter.
std::string Shortened(std::string text) {
  for (const auto& [state, name] : kProbes) text = ReplaceAll(text, NameOf(state), name);
  return text;
}

class Probe_Page : public GamePage {
  COMPONENT(Probe_Page)

  void Enable() override {
    PageManager& pages = *PageManager::Instance();
    PerApp<Steps>().push_back("enable " + Shortened(NameOf(pages.CurrentPageInfo().pageState)));
    const PageOptions options = pages.GetPageOptions();
    origin->SetText(options.GetString("from"));
    // Returns with the load screen still up, as hiding it is left to the page that follows. A
    // redirect also takes precedence over "asks".
    if (const PageState* target = options.GetObject<PageState>("redirect")) return pages.ShowPage(*target, false);
    if (!options.Has("asks")) return PageManager::HideLoadingOverlay();
    APICallManager::Instance()->Post(options.GetString("asks"), {this, [this](const Json&) {
                                                                   origin->SetText("answered");
                                                                   PageManager::HideLoadingOverlay();
                                                                 }});
  }
  void Start() override {
    // Recorded before the base class goes on, so that "start" stands ahead of any slide steps that
    // follow from it.
    PerApp<Steps>().push_back("start " + Shortened(NameOf(pageState)));
    GamePage::Start();
  }
  void Go(PageState target) {
    // Hands over the short name, which the target's Enable puts into its "origin" label. Tests
    // read there where a page was opened from.
    PageManager::Instance()->ShowPage(target, PageOptions().Add("from", Shortened(NameOf(pageState))));
  }
  void OpenDialog() { ModalManager::Instance()->SetModalAndShow(ProbeTest::kDialog); }
  void Buy() {
    PageManager::ShowLoadingOverlay();
    APICallManager::Instance()->Post(ProbeTest::kPurchase);
  }

  Needed<Label> origin;
};
DESCRIBE_COMPONENT(Probe_Page, GamePage, origin, Go, OpenDialog, Buy)

class Probe_Slide : public Slide {
  COMPONENT(Probe_Slide)

  void OnShow() override { PerApp<Steps>().push_back("show " + GetSlideName()); }
};
DESCRIBE_COMPONENT(Probe_Slide, Slide)

constexpr const char* kPage = R"(<object name="Probe" fill="0">
  <Probe_Page pageState="{0}" background="STAGE" enableParallaxScrolling="true" scrollRect="list"/>
  <object name="slides" fill="0">
    <repeat count="3"><object name="slide {i}" fill="0"><CanvasGroup/><Probe_Slide/></object></repeat>
  </object>
  <text name="origin" at="0 200"/>
  <image name="toA" at="-500 100" size="80"><Button onClick="Probe_Page.Go FEATUREDSKINS"/></image>
  <image name="toB" at="-400 100" size="80"><Button onClick="Probe_Page.Go FEATUREDPLAYERS"/></image>
  <image name="toC" at="-300 100" size="80"><Button onClick="Probe_Page.Go PLAYER_AUCTION"/></image>
  <image name="dialog" at="-200 100" size="80"><Button onClick="Probe_Page.OpenDialog"/></image>
  <image name="buy" at="-100 100" size="80"><Button onClick="Probe_Page.Buy"/></image>
  <image name="field" at="-300 0" size="300 64"><InputField/><object fill="8"><text name="textLabel" fill="0"/></object></image>
  <image name="list" at="400 -50" size="300 400">
    <ScrollRectExtended/>
    <object name="content" anchor="top-stretch" size="0 2400"/>
  </image>
</object>)";

// The type written here has to stay the same as kDialog, by which the tests ask for this dialog.
constexpr const char* kDialogTemplate = R"(<image name="ProbeDialog" size="400 300">
  <Modal modalType="SETTINGS_TERMS"/>
  <image name="close" size="80"><Button onClick="Modal.Close"/></image>
</image>)";

}  // namespace

// Takes the map by value and adds the probes to it, so a caller's entry under a probe's path is
// overwritten.
ProbeTest::ProbeTest(std::map<std::string, std::string> templates) {
  const std::filesystem::path folder = assets.Path();
  // A file stream creates no folders, so the paths of further templates have to begin with one of
  // these two.
  for (const char* kind : {"Pages", "Modals"}) std::filesystem::create_directory(folder / kind);
  for (const auto& [state, name] : kProbes) templates[Format("Pages/Probe{0}", name)] = Format(kPage, NameOf(state));
  templates["Modals/Probe"] = kDialogTemplate;
  // Each stream is a temporary that closes at the end of its statement, so the files are complete
  // before the folder is added.
  for (const auto& [path, xml] : templates) std::ofstream(folder / (path + ".xml")) << xml;
  Assets::AddFolder(folder);
  LogIn();
}

std::string ProbeTest::History() { return Shortened(Pages().GetHistoryString(10)); }

// Leaves an empty list behind, so each call returns just the steps since the one before.
std::vector<std::string> ProbeTest::TakeSteps() { return std::exchange(PerApp<Steps>(), {}); }

// Works only from a probe page and to A, B or C. Other names aren't shortened and match none of
// the probe's buttons.
void ProbeTest::GoTo(PageState page) {
  driver.Tap("to" + Shortened(NameOf(page)));
  WaitForPage(page);
}

}  // namespace vexa
