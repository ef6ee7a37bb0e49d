/*
 * Turns wishes such as "go to this page" into taps, and waits between them until the game is at
 * rest. Tap, TapTwice and Follow go through TapWhenReachable, which clears pop-ups out of the way,
 * and then through Settle, which does the same until nothing moves. The Expect methods compare the
 * screen with the server and write differences into disagreements, so a wrong label doesn't stop
 * the run. A game that never comes to rest does, with a DriverError.
 */
#include "tests/game/week/Phone.h"

#include <map>

#include "game/app/DataManager.h"
#include "game/home/support/RateUs_Modal.h"
#include "game/tutorial/help/OnPageHelp_Modal.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/loading/LoadSpinner.h"
#include "game/ui/framework/menu/TopBarV3.h"
#include "game/ui/toolkit/UtilityFunctions.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "tests/game/support/GiftCrates.h"
#include "tests/game/support/Road.h"

namespace vexa {
namespace {

using enum PageState;

// The last name opens the page, and one before it opens the submenu where it lies. HOME has no
// entry, as GoTo uses the top bar's button for it.
const std::map<PageState, std::vector<std::string>> kMenuPaths = {
    {GAMEROOM, {"teamSubmenuBtn", "organizationBtn"}},
    {PLAYERSOVERVIEW, {"teamSubmenuBtn", "playerOverviewBtn"}},
    {SPONSOR, {"teamSubmenuBtn", "sponsorsBtn"}},
    {TOURNAMENTS_OVERVIEW, {"tournamentsSubmenuBtn", "majorBtn"}},
    {TOURNAMENTS_LADDER, {"tournamentsSubmenuBtn", "ladderBtn"}},
    {MAPTACTICS, {"tacticsSubmenuBtn", "mapTacticsBtn"}},
    {BANMAPS, {"tacticsSubmenuBtn", "mapSelectBtn"}},
    {TACTICSCARDINVENTORY, {"tacticsSubmenuBtn", "tacticCardInventoryBtn"}},
    {PLAYER_INVENTORY, {"skinsSubmenuBtn", "skinInventoryBtn"}},
    {SKINTRADE, {"skinsSubmenuBtn", "skinTradeUpBtn"}},
    {SKINOFFERS, {"skinsSubmenuBtn", "skinOffersBtn"}},
    {SKINCOLLECTIONS, {"skinsSubmenuBtn", "collectionsBtn"}},
    {YOUTH, {"youthBtn"}},
    {TRANSFER_FREEAGENTS, {"transferBtn"}},
    {STAFFTALENTTREE, {"staffBtn"}},
    {TRADEOFFERS, {"tradeOffersBtn"}},
    {INBOX, {"inboxBtn"}},
};

constexpr double kMoment = 0.4;
// At 0.4 seconds each, 75 moments make about 30 seconds of patience.
constexpr int kMostMoments = 75;
/// The top bar learns of a refilled token with the next reply.
constexpr server::Time kLongestRest = server::kMinute;

}  // namespace

void Phone::GoTo(PageState page) {
  if (game.CurrentPage() == page) return;
  if (page == HOME) return Follow("topBar/homeBtn", page);
  Tap("buttonMainMenu");
  // A page without an entry in the map makes at() throw.
  const std::vector<std::string>& path = kMenuPaths.at(page);
  if (path.size() > 1) Tap("MainMenu_Modal/" + path.front());
  Follow("MainMenu_Modal/" + path.back(), page);
}

void Phone::Follow(const FingerTarget& button, PageState page) {
  TapWhenReachable(button);
  game.WaitForPage(page);
  Settle(1.2);
  onSight(std::string(NameOf(page)));
}

void Phone::Tap(const FingerTarget& target, double seconds) {
  TapWhenReachable(target);
  Settle(seconds);
}

void Phone::TapTwice(const FingerTarget& target) {
  Tap(target, 0.4);
  Tap(target);
}

bool Phone::TryToTap(const FingerTarget& target) { return vexa::TryToTap(driver, target); }

void Phone::TapWhenReachable(const FingerTarget& target) {
  // A pop-up may cover the target, so after each failed try one is dismissed before the next.
  for (int moment = 0; moment < kMostMoments; ++moment) {
    if (TryToTap(target)) return;
    DismissPopUp();
    driver.Wait(kMoment);
  }
  // After some 30 seconds the tap is left to the driver, rather than passed over in silence.
  driver.Tap(target);
}

void Phone::ScrollTo(const FingerTarget& target, Vec2 from, Vec2 by) {
  for (int drags = 0; drags < 10; ++drags) {
    // The tap is part of the scrolling: when this returns, the target has been tapped. Callers
    // that need a single tap must not add another.
    if (TryToTap(target)) return Settle();
    driver.Drag(from, from + by);
    driver.Wait(0.7);
  }
  Tap(target);
}

// Says whether it has tapped something away. Settle then looks again, as another may follow.
bool Phone::DismissPopUp() {
  const Ref<Modal> dialog = ModalManager::Instance()->CurrentModal();
  if (dialog.As<OnPageHelp_Modal>())
    return TryToTap("OnPageHelp_Modal/closeBtn") || TryToTap("OnPageHelp_Modal/nextBtn");
  if (dialog.As<RateUs_Modal>()) {
    onSight("rating");
    return TryToTap("RateUs_Modal/closeBtn");
  }
  if (!CrateDialog()) return driver.Sees("StaffModal") && TryToTap("StaffModal/continueBtn");
  // The crate is shown to onSight only when its content is revealed. The taps that open it pass
  // without.
  if (CrateDialog()->State() == Reward2_Modal::RewardModalState::WaitingToProgressAfterReveal) onSight("crate");
  driver.Tap(Vec2(640, 40));
  return true;
}

void Phone::Settle(double seconds) {
  driver.Wait(seconds);
  const Ref<PageManager> pages = PageManager::Instance();
  for (int moment = 0; moment < kMostMoments; ++moment) {
    // Pop-ups come first, since one can appear while the page behind it is already quiet. Each one
    // dismissed uses up a moment, so an endless row of them ends in the error below.
    if (DismissPopUp()) {
      driver.Wait(0.7);
      continue;
    }
    if (!pages->loadingSpinner->IsLoadScreenShown() && !pages->topBar->PendingCurrencyReward() &&
        !pages->topBar->CreditsUpdatingInProgress)
      return;
    driver.Wait(kMoment);
  }
  throw DriverError(Format("{0} never came to rest: {1}", NameOf(game.CurrentPage()), driver.Text("")));
}

void Phone::WaitUntil(const std::function<bool()>& condition) {
  // The condition is called up to once a second for a minute, and the driver has the last word.
  // Some callers tap inside it, so it must bear being called many times.
  for (int seconds = 0; seconds < 60 && !condition(); ++seconds) driver.Wait(1);
  driver.WaitUntil(condition, 1);
}

bool Phone::CanPress(std::string_view button) const {
  return driver.Sees(button) && driver.Get(button)->Get<MainButton>()->IsInteractable();
}

void Phone::Expect(bool holds, std::string_view what) {
  if (holds) return;
  // Both times are cut to whole days before they are subtracted, so the day of the start is 1.
  // From day 100.9 to day 101.1 gives 101 - 100 + 1 = 2.
  const server::Time day = Now() / server::kDay - static_cast<server::Time>(RunningGame::kStartUtc) / server::kDay + 1;
  disagreements.push_back(Format("day {0}, {1}: {2}", day, NameOf(game.CurrentPage()), what));
}

void Phone::ExpectText(std::string_view path, const std::string& text) {
  std::string shown;
  // It may still be counting up, or sliding in.
  for (int moment = 0; moment < 10; ++moment) {
    shown = driver.Sees(path) ? driver.Text(path) : "nothing";
    if (shown == text) return;
    driver.Wait(kMoment);
  }
  Expect(false, Format("{0} says {1}, not {2}", path, shown, text));
}

void Phone::ExpectTopBar() {
  const server::Team team = Team();
  ExpectText("topBar/cash/amount", UtilityFunctions::CashToString(team.cash));
  // Two counts are accepted: that of a minute ago and that of now. If a token came 20 seconds ago
  // and made 4 into 5, a bar that still says 4 is right.
  for (const auto& [counter, tokens] : {std::pair{"topBar/trainingTokens/amount", team.trainingTokens},
                                        {"topBar/youthTokens/amount", team.youthTokens},
                                        {"topBar/ladderTokens/amount", team.ladderTokens}})
    if (driver.Text(counter) != std::to_string(tokens.Count(Now() - kLongestRest)))
      ExpectText(counter, std::to_string(tokens.Count(Now())));
  Expect(DataManager::Instance().CREDITS() == team.credits, "the session's credits are not the team's");
}

}  // namespace vexa
