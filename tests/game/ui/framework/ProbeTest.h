#pragma once

#include <map>

#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/framework/loading/ErrorMessageManager.h"
#include "game/ui/framework/loading/LoadSpinner.h"
#include "tests/game/support/GameTest.h"

namespace vexa {

/// The logged-in game at home, with three pages and a dialog of the tests' own under identifiers that the game leaves
/// unused.
///
/// A probe page has the buttons "toA", "toB" and "toC", which open that page with the option "from"; "dialog"; "buy",
/// which posts `kPurchase` behind the load screen and forgets to hide it; an input field "field"; a scroll view "list";
/// and three slides. It shows its option "from" in the label "origin". Its other options are
///  - "asks": a path; the page hides the load screen only when that has answered
///  - "redirect": a page that it opens, without history, while it is being enabled
class ProbeTest : public GameTest {
 public:
  static constexpr PageState A = PageState::FEATUREDSKINS, B = PageState::FEATUREDPLAYERS,
                             C = PageState::PLAYER_AUCTION;
  static constexpr ModalType kDialog = ModalType::SETTINGS_TERMS;
  static constexpr const char* kQuery = "player/get-players";
  static constexpr const char* kPurchase = "test/give-chest";

 protected:
  /// With further templates, by their paths under assets/.
  explicit ProbeTest(std::map<std::string, std::string> templates = {});

  static PageManager& Pages() { return *PageManager::Instance(); }
  static ModalManager& Modals() { return *ModalManager::Instance(); }
  static LoadSpinner& LoadScreen() { return *Pages().loadingSpinner; }
  static ErrorMessageManager& Popup() { return *Pages().errorMessageManager; }

  /// The history's text with the probes' short names: "B <- A <- HOME".
  static std::string History();
  /// What the probes did since the last call: "enable A", "start A", "show slide 0".
  static std::vector<std::string> TakeSteps();
  /// Taps a probe's button to that page, and waits for it.
  void GoTo(PageState page);

 private:
  TemporaryFolder assets;
};

}  // namespace vexa
