/*
 * Plays the pages of the squad: training, streams, the academy, free agents, promotion, staff
 * talents and the sponsor. Each deed decides from the server's snapshot what is worth doing, acts
 * on the screen by names and places worked out from it, and compares the outcome. Players are
 * ranked by Worth, and a place in a list is an index into the team's own order, so the list a deed
 * counts in must be the one its dialog shows.
 */
#include "game/squad/overview/PlayerOverviewPlayerHolderTrainingElement.h"
#include "game/ui/toolkit/UtilityFunctions.h"
#include "game/youth/sponsors/negotiation/NegotationDistractionScript.h"
#include "tests/game/week/Deeds.h"

namespace vexa::deeds {
namespace {

using enum PageState;
using server::Player;

/// How well he plays in a match, whatever he is called.
double Worth(const Player& player) {
  using enum server::Role;
  // The best of the four roles counts: 60 as Rifler and 72 as Sniper make him worth 72, even if he
  // plays as Rifler.
  double best = 0;
  for (const server::Role role : {Rifler, Sniper, Support, Leader})
    best = std::max(best, server::RoleValue(player.skills, role));
  return best;
}

// Returns copies in the team's order, so a place counts within the five or within the academy, not
// within the whole team.
std::vector<Player> Those(const server::Team& team, bool onTeam) {
  std::vector<Player> players = team.players;
  std::erase_if(players, [&](const Player& player) { return player.onTeam != onTeam; });
  return players;
}

// Of equals the first is taken. For an empty list it gives 0, which is no valid place, so callers
// that index with it need at least one player.
std::ptrdiff_t WeakestOf(const std::vector<Player>& players) {
  return std::ranges::min_element(players, {}, Worth) - players.begin();
}

/// As a page shows what it was sent.
std::string Whole(double skill) { return std::to_string(static_cast<int>(server::Hundredths(skill))); }

// Labels and skills are matched by their order: the label numbered 0 must show the first skill.
void ExpectSkills(Phone& phone, std::string_view labels, const Player& player) {
  for (std::size_t skill = 0; skill < player.skills.size(); ++skill)
    phone.ExpectText(Format("{0} {1}", labels, skill), Whole(player.skills[skill]));
}

void ExpectSquad(Phone& phone) {
  phone.GoTo(PLAYERSOVERVIEW);
  // Every name must be found, and the number of buttons must agree. The names alone wouldn't show
  // a player too many.
  for (const Player& player : phone.Team().players)
    phone.Expect(phone.driver.Sees("playerBtn/text:" + player.nickname), player.nickname + " is not listed");
  phone.Expect(phone.driver.FindAll("playerBtn").size() == phone.Team().players.size(), "one who has left is listed");
}

/// In the dialog that asks whom a change of the squad concerns.
void Choose(Phone& phone, std::ptrdiff_t place) {
  // The place must be counted in the list the dialog offers: the academy for a hired youth, the
  // whole team for a free agent, the five for a promotion.
  const std::string button = Format("ActionButton[{0}]", place);
  // ScrollTo taps the button once it can be reached, so the Tap after it is the second one.
  phone.ScrollTo(button, {900, 300}, {-400, 0});
  phone.Tap(button, 2);
}

/// Follows the sponsor's hand at a good distance, and swats what distracts him.
void ShakeHands(Phone& phone) {
  constexpr float kGap = 430;
  Driver& driver = phone.driver;
  const auto fingerAt = [&](const char* hand, float gap) {
    // Turns a hand's own position into a point for the finger. A negotiator's hand at -100 with
    // the gap of 430 gives 580 - 100 + 430 = 910.
    return Vec2(580 + driver.Get(hand)->AnchoredPosition().x + gap, 200);
  };
  const auto swat = [&] {
    // Distractions at rest are left alone. One may be out of reach by the time of the tap, so it
    // is only tried.
    for (const auto& each : driver.Get("negotiation")->GetAllBelow<NegotationDistractionScript>())
      if (each->isDistracting) phone.TryToTap(each);
  };
  phone.Tap("startButton");
  // The first time, a lesson comes before the game.
  for (int moves = 0; moves < 300 && !driver.Sees("skipButton"); ++moves) {
    // Goes on until the skip button shows that the real game is there, and tries by turns what a
    // lesson may ask for: moving the hand, a tap to go on, and a distraction to swat.
    if (driver.Sees("playerHand")) driver.Drag(fingerAt("playerHand", 0), Vec2(480, 200));
    driver.Tap(Vec2(900, 500));
    phone.TryToTap("distractions 2");
  }
  while (driver.Sees("hands")) {
    driver.Drag(fingerAt("playerHand", 0), fingerAt("negotiatorHand", kGap), 0.1);
    // The drag may have ended the game, so it looks again before it searches the negotiation for
    // distractions.
    if (driver.Sees("hands")) swat();
  }
  // A poor result may be tried again.
  driver.WaitUntil([&] { return phone.game.CurrentPage() == SPONSOR || phone.TryToTap("text:Proceed"); });
}

}  // namespace

// The skills on the page are held against the player handed in, so he should come from a recent
// snapshot.
void OpenPlayer(Phone& phone, const Player& player) {
  phone.GoTo(PLAYERSOVERVIEW);
  // ScrollTo also taps the name, which is what opens the page.
  phone.ScrollTo("playerBtn/text:" + player.nickname, {640, 150}, {0, 200});
  phone.game.WaitForPage(PLAYER);
  phone.Settle();
  phone.onSight("PLAYER");
  ExpectSkills(phone, "statFieldAmountTxts", player);
}

bool Train(Phone& phone) {
  // Kept from before the training, so that the staff's experience can show that it was booked.
  const server::Team before = phone.Team();
  if (before.trainingTokens.Count(phone.Now()) == 0) return false;
  phone.GoTo(GAMEROOM);
  // The page counts down to a new token, and may be a moment behind the server.
  phone.WaitUntil([&] { return phone.CanPress("runTeamTrainingBtn"); });
  phone.Tap("runTeamTrainingBtn");
  phone.WaitUntil([&] { return phone.driver.Sees("closeButton"); });
  phone.onSight("training");
  phone.Tap("closeButton");
  phone.WaitUntil([&] {
    // A new room is announced, and waits for a tap.
    if (phone.driver.Sees("changingRoomMessageTxt")) phone.driver.Tap(Vec2(640, 360));
    return phone.driver.Sees("trainingButtonCanvasGroup");
  });
  phone.Settle();
  const server::Team after = phone.Team();
  phone.Expect(after.staff.xp > before.staff.xp, "the training wasn't booked");
  // The value of a Rifler is cut, not rounded: 71.9 is expected as "71". Seats are numbered in the
  // order of the line-up.
  for (int seat = 0; const Player* player : after.LineUp())
    phone.ExpectText(Format("mainPlayerHolders {0}/amountTxts 0", seat++),
                     std::to_string(static_cast<int>(server::RoleValue(player->skills, server::Role::Rifler))));
  return true;
}

bool AssignStreams(Phone& phone) {
  const server::Team team = phone.Team();
  // With exactly five players there may be no one in the academy to stream, so the weakest of them
  // does it while a mission asks for it.
  const bool needsOne = team.players.size() == 5 && IsAsked(phone, server::Mission::Type::TrainWithAStreamer);
  const auto streams = [&](const Player& player) {
    // Compares addresses, so it holds only for elements of this very team, not for copies of them.
    return !player.onTeam || (needsOne && &player == &team.players[WeakestOf(team.players)]);
  };
  // One switch is set at each call. The caller repeats the deed until no one is wrong.
  const auto wrong =
      std::ranges::find_if(team.players, [&](const Player& each) { return each.isStreaming != streams(each); });
  if (wrong == team.players.end()) return false;
  phone.GoTo(PLAYERSOVERVIEW);
  phone.Tap("tabs 1");
  // Goes from the nickname up to the row that holds it and down to its switch, so that the right
  // player's switch is tapped.
  const Ref<Object> toggle = phone.driver.Get("playerBtn/text:" + wrong->nickname)
                                 ->GetInParents<PlayerOverviewPlayerHolderTrainingElement>()
                                 ->GetObject()
                                 .FindBelow("switchUIElementBtn");
  phone.ScrollTo(toggle, {640, 150}, {0, 200});
  phone.Tap("tabs 0");
  // The place from the old snapshot is used in the new one, which holds because a switch doesn't
  // change who is in the team.
  phone.Expect(phone.Team().players[wrong - team.players.begin()].isStreaming == streams(*wrong),
               "the switch did nothing");
  return true;
}

bool SpinYouth(Phone& phone) {
  const auto tokens = [&] { return phone.Team().youthTokens.Count(phone.Now()); };
  const server::Team team = phone.Team();
  // Either a spin is free to start, or he pays to skip the wait. He does the latter only with 6
  // tokens or more and over 10,000 in cash.
  const bool isReady = team.NextSpinIn(phone.Now()) == 0 && !team.academy.HasResult();
  const bool skipsWait =
      !team.academy.IsComplete() && phone.Now() >= team.academy.youthReadyAt && tokens() >= 6 && team.cash > 10'000;
  if (tokens() < 2 || !(isReady || skipsWait)) return false;
  phone.GoTo(YOUTH);
  // Skipping takes two taps on the same button. The second, below, is given as much time as a
  // spin.
  if (!isReady) phone.Tap("resetTimerBtn", 0.5);
  phone.Tap(isReady ? "spinBtn" : "resetTimerBtn", 5.5);
  // He keeps the good chips, and spins the others again while tokens are plenty.
  std::set<int> held;
  // At most two more spins, and only while more than 2 tokens are left.
  for (int respins = 0; respins < 2 && tokens() > 2; ++respins) {
    // Read again in each round, since the last spin has changed the chips.
    const server::Academy academy = phone.Team().academy;
    for (int column = 0; column < std::ssize(academy.spin); ++column) {
      const server::Academy::Chip& chip = academy.spin[column][server::Academy::kMiddleRow];
      Player youth = academy.youth;
      // Chips count skills from 1 and gains in tenths: skill 3 with 12 tenths adds 1.2 to
      // skills[2].
      youth.skills[chip.skill - 1] += chip.tenths / 10.0;
      // A chip is good if it lifts the youth's best role by more than 0.3. A gain in a skill that
      // hardly matters there isn't kept. The insert fails for a column already held, so its button
      // isn't tapped a second time.
      if (Worth(youth) > Worth(academy.youth) + 0.3 && held.insert(column).second)
        phone.Tap(Format("holdButtons {0}", column), 0.3);
    }
    // With every column held there is nothing left to spin.
    if (held.size() == academy.spin.size()) break;
    phone.Tap("spinBtn", 5.5);
  }
  phone.Tap("acceptSpinBtn", 3);
  const server::Academy academy = phone.Team().academy;
  phone.ExpectText("upgradeAmountTxt", Format("Upgrades: {0}/7", academy.acceptedSpins));
  ExpectSkills(phone, "statFieldAmountTexts", academy.youth);
  return true;
}

bool HireYouth(Phone& phone) {
  const server::Team team = phone.Team();
  if (!team.academy.IsComplete()) return false;
  phone.GoTo(YOUTH);
  phone.Tap("hireBtn", 2);
  // The size is that from before the hire. In a full team someone has to make room, and the
  // dialog's places are those of the academy alone.
  if (team.players.size() == server::Team::kMostPlayers) Choose(phone, WeakestOf(Those(team, false)));
  phone.Expect(phone.driver.Sees("nextYouthInParent"), "the hired youth is still there");
  phone.onSight("no youth");
  phone.ExpectTopBar();
  ExpectSquad(phone);
  return true;
}

bool SignFreeAgent(Phone& phone) {
  // Offers may be out of date. Then the page is opened first and the team read only afterwards, so
  // that places and prices are those of the offers now in force.
  if (!phone.Team().freeAgents.AreOf(phone.Now())) phone.GoTo(TRANSFER_FREEAGENTS);
  const server::Team team = phone.Team();
  const std::vector<Player> five = Those(team, true);
  const bool isAsked = IsAsked(phone, server::Mission::Type::SignFreeAgent);
  // An offer must beat the weakest of the five by more than 2: against 60 it needs over 62. If a
  // mission asks for a signing, any offer he can pay may do, and the best is taken.
  double best = isAsked ? 0 : Worth(five[WeakestOf(five)]) + 2;
  std::optional<int> choice;
  for (int place = 0; place < std::ssize(team.freeAgents.offers); ++place) {
    const auto& offer = team.freeAgents.offers[place];
    // The coach points out two bargains to a newcomer, one after the other.
    const bool isBargain = offer.price <= 500;
    // The bar rises with each choice, so the best offer wins. A bargain passes without beating it,
    // and ends the search even if a better one was chosen before.
    if (offer.bought || offer.price > team.cash || (Worth(offer.thing) <= best && !isBargain)) continue;
    best = Worth(offer.thing);
    choice = place;
    if (isBargain) break;
  }
  if (!choice) return false;
  phone.GoTo(TRANSFER_FREEAGENTS);
  phone.TapTwice(Format("freeAgentHolders {0}/signPlayerBtn", *choice));
  // Unlike for a hired youth, the weakest is sought among the whole team.
  if (team.players.size() == server::Team::kMostPlayers) Choose(phone, WeakestOf(team.players));
  phone.ExpectText(Format("freeAgentHolders {0}/soldOutLabel", *choice), "Signed");
  phone.ExpectTopBar();
  ExpectSquad(phone);
  return true;
}

bool Promote(Phone& phone) {
  const std::vector<Player> five = Those(phone.Team(), true), academy = Those(phone.Team(), false);
  const auto best = std::ranges::max_element(academy, {}, Worth);
  // The first test covers an empty academy, and must come before the iterator is read. An equal
  // player isn't moved up.
  if (best == academy.end() || Worth(*best) <= Worth(five[WeakestOf(five)])) return false;
  OpenPlayer(phone, *best);
  phone.Tap("MoveBtn", 1);
  // He takes the place of the weakest, counted among the five.
  Choose(phone, WeakestOf(five));
  phone.GoTo(GAMEROOM);
  // The game room must show the new five in the team's order, each at his seat.
  for (int seat = 0; const Player& player : Those(phone.Team(), true))
    phone.ExpectText(Format("mainPlayerHolders {0}/playerProfileButton", seat++), player.nickname);
  return true;
}

bool SpendTalentPoint(Phone& phone) {
  constexpr const char* kMembers[] = {"coach", "sportsDir", "financialDir"};
  const server::Staff staff = phone.Team().staff;
  for (int member = 0; member < server::Staff::kMembers; ++member) {
    // The first member of the staff with a free point gets it. One point is spent at each call, so
    // further ones need another.
    if (staff.UnspentPoints(member) == 0) continue;
    // He fills the cards from the left.
    const auto [place, ticks] =
        std::div(staff.Points(member) - staff.UnspentPoints(member), server::Staff::kTopTalentLevel);
    // The points already spent are divided by a talent's top level. If that were 5, 7 spent points
    // would be one full card and 2 ticks, so card 1 is raised and must then show 3 ticks.
    const std::string card = Format("{0}TalentCategoryHolders {1}", kMembers[member], place);
    phone.GoTo(STAFFTALENTTREE);
    phone.Tap(Format("tabs {0}", member));
    // The button needs two taps. The first is given less time than the second, which books the
    // point.
    phone.Tap(card + "/levelUpBtn", 0.5);
    phone.Tap(card + "/levelUpBtn", 1.5);
    phone.Expect(std::ssize(phone.driver.FindAll(card + "/checkmarkSet")) == ticks + 1, "the talent has no new tick");
    phone.Expect(phone.Team().staff.UnspentPoints(member) < staff.UnspentPoints(member), "the point wasn't booked");
    return true;
  }
  return false;
}

bool SignSponsor(Phone& phone) {
  constexpr int kSkipPrice = 890;
  // Reads the server anew at each call and returns a copy, which outlives the snapshot it came
  // from.
  const auto contract = [&] { return phone.World().sponsorships[phone.Team().id].contract; };
  if (contract()) return false;
  phone.GoTo(SPONSOR);
  phone.Follow("signButton", SPONSOR_MINIGAME);
  // With enough credits he pays to skip the handshake, otherwise he plays it. Both ways end on the
  // sponsor's page.
  if (phone.Team().credits >= kSkipPrice) {
    phone.Tap("startButton");
    phone.TapTwice("skipButton");
  } else {
    ShakeHands(phone);
  }
  phone.game.WaitForPage(SPONSOR);
  // The same name serves twice: the first press led to the negotiation, this one signs the
  // contract, and only once the button takes a press.
  phone.WaitUntil([&] { return phone.CanPress("signButton"); });
  phone.Tap("signButton");
  phone.driver.WaitFor("expirationPanel");
  phone.Settle(1.5);
  phone.onSight("contract");
  phone.Expect(Contains(phone.driver.Text("totalLabel"), UtilityFunctions::CashToString(contract().value().deal.total)),
               "the paper's total is not the contract's");
  return true;
}

}  // namespace vexa::deeds
