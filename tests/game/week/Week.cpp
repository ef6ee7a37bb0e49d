/*
 * Plays a number of days with two visits each and notes what became of the team. Play sets the
 * clock, OpenGame starts the game on each morning, and Visit goes through the deeds in a fixed
 * order by way of Repeat, which counts them and picks up the game if one gets stuck. NoteTheDay
 * then stores the team and its results in the last entry of days, which Table prints. The entry
 * must be added before the visits, as they write into it.
 */
#include "tests/game/week/Week.h"

#include <iomanip>
#include <sstream>

#include "engine/platform/Settings.h"
#include "server/world/competitions/Circuit.h"
#include "tests/game/week/Deeds.h"

namespace vexa {
namespace {

using namespace deeds;
using server::kDay, server::kHour;

constexpr int kVisitingHours[] = {8, 20};
constexpr int kFrameRate = 5;

/// "zavez 2-1 #5", for each that the team has played in.
std::string TournamentResults(server::World& world, server::Time now) {
  const server::Team& team = world.teams.back();
  std::vector<std::string> results;
  for (const server::Tournament* tournament : TournamentsOf(world, team, now)) {
    // Only finished matches count, and one the team hasn't won counts as a loss.
    int wins = 0, losses = 0;
    for (const server::Match* match : MatchesOf(world, *tournament, team.id))
      if (match->IsOver()) ++(match->Winner() == team.id ? wins : losses);
    // The place is left out as long as there is none, as in "zavez 2-1".
    const std::optional<int> place = PlaceOf(world, *tournament, team.id);
    results.push_back(Format("{0} {1}-{2}{3}", tournament->entranceOf ? "entrance" : tournament->format->type, wins,
                             losses, place ? Format(" #{0}", *place) : ""));
  }
  return Join(results, ", ");
}

}  // namespace

Week::Week(RunningGame& game, Manager manager) : phone(game), manager(manager) {}

void Week::Play(int dayCount, int repeats) {
  mostRepeats = repeats;
  // Cuts the time down to the start of its day, from which all visits are reckoned.
  const server::Time firstMidnight = phone.Now() / kDay * kDay;
  for (int day = 0; day < dayCount; ++day) {
    days.emplace_back();
    for (const int hour : kVisitingHours) {
      const bool isFirstOfTheDay = hour == kVisitingHours[0];
      // Aims at a fixed hour, so the time that deeds take doesn't add up: the evening of the
      // second day is 44 hours after the first midnight. If that hour has passed, the visit begins
      // at once.
      const double wait = std::max<server::Time>(0, firstMidnight + day * kDay + hour * kHour - phone.Now());
      // The game is opened anew for the first visit of a day. For the second it only pauses.
      isFirstOfTheDay ? OpenGame(wait) : phone.driver.PauseFor(wait);
      Visit(isFirstOfTheDay);
    }
    NoteTheDay();
  }
}

void Week::OpenGame(double secondsLater) {
  // Must be asked before the game starts, while the server still knows no one.
  const bool isNew = phone.World().teamsByToken.empty();
  phone.game.Reopen(secondsLater);
  Settings::Set("hints", "on");
  phone.game.Start();
  phone.driver.WaitFrames();
  phone.driver.SetFrameRate(kFrameRate);
  if (isNew) PlayTutorial(phone);
  phone.game.WaitForPage(PageState::HOME);
}

void Week::Visit(bool isFirstOfTheDay) {
  deedsOfThisVisit = 0;
  phone.Settle(2);
  Repeat("tournament", FollowTournamentMatch);
  Repeat("prize", ClaimPrize);
  // The careless manager only plays his matches and takes the rewards for them.
  if (manager == Manager::Caring) LookAfterTheTeam(isFirstOfTheDay);
  // Today is already in days, so this holds on days 2, 5, 8 and so on.
  if (isFirstOfTheDay && days.size() % 3 == 2) Once("watched", WatchLadderMatch);
  Repeat("skipped", SkipLadderMatch);
  Repeat("ladder reward", ClaimLadderReward);
  // Missions come after the deeds that may have fulfilled them, so that they can be claimed in the
  // same visit.
  if (manager == Manager::Caring) {
    Repeat("mission", ClaimMission);
    Repeat("key crate", OpenKeyCrate);
  }
  ExpectHome(phone);
  phone.onSight("HOME, done");
  days.back().fewestDeeds = std::min(days.back().fewestDeeds, deedsOfThisVisit);
  // What the game itself has reported joins the disagreements. Log and requests are then dropped,
  // so that they don't pile up over the days.
  for (const std::string& error : phone.game.TakeErrors()) phone.Expect(false, error);
  phone.game.ForgetLog();
  phone.game.server.ForgetRequests();
}

// The order matters: a spin may complete the youth who is hired next, and he or a new free agent
// can move up by the promotion after that.
void Week::LookAfterTheTeam(bool isFirstOfTheDay) {
  Once("inbox", ReadInbox);
  Once("chest", OpenDailyChest);
  Once("sponsor", SignSponsor);
  Repeat("spin", SpinYouth);
  Once("youth", HireYouth);
  Repeat("agent", SignFreeAgent, 2);
  Repeat("promotion", Promote);
  Repeat("stream", AssignStreams, 3);
  Repeat("training", Train);
  Repeat("talent", SpendTalentPoint);
  Once("free skin", TakeFreeSkin);
  Once("bought skin", BuySkin);
  Repeat("equip", EquipSkin, 2);
  Once("trade-up", TradeUpSkins);
  Repeat("upgrade", UpgradeCard);
  Repeat("card swap", SwapCard, 3);
  Repeat("offer", TakeTradeOffer);
  const bool isTacticsDay = isFirstOfTheDay && days.size() % 3 == 2;
  // A mission may ask for tactics on any visit. Otherwise they are set in the morning of every
  // third day.
  if (isTacticsDay || IsAsked(phone, server::Mission::Type::SaveTactics)) Once("positions", SetPositions);
  if (isTacticsDay || IsAsked(phone, server::Mission::Type::OrderMaps)) Once("map order", OrderMaps);
}

void Week::Once(const std::string& name, bool (*deed)(Phone&)) { Repeat(name, deed, 1); }

void Week::Repeat(const std::string& name, bool (*deed)(Phone&), int times) {
  try {
    // The smaller limit counts: 3 times with a mostRepeats of 2 makes 2. A deed that finds nothing
    // to do ends the loop and isn't counted.
    for (times = std::min(times, mostRepeats); times > 0 && deed(phone); --times) {
      phone.ExpectTopBar();
      ++days.back().deeds[name];
      ++deedsOfThisVisit;
    }
  } catch (const DriverError& error) {
    // A stranded deed is noted and not tried again in this call. The game is opened at home
    // without a wait, and the visit goes on with the next deed.
    phone.onSight("stranded in " + name);
    phone.Expect(false, Format("stranded in {0}: {1}", name, error.what()));
    OpenGame(0);
  }
}

void Week::NoteTheDay() {
  Day& day = days.back();
  server::World world = phone.World();
  day.team = world.teams.back();
  for (const server::Id id : LadderRecordOf(world, day.team).matches) {
    // Counts each match once over all days. After match 40, the ids 38, 40 and 43 add only 43,
    // which relies on later matches having higher ids.
    if (id <= lastLadderMatch) continue;
    ++(world.matches.at(id).Winner() == day.team.id ? day.ladderWins : day.ladderLosses);
    lastLadderMatch = id;
  }
  day.tournaments = TournamentResults(world, phone.Now());
  day.missionsLeft =
      std::ranges::count(AgendaOf(world, day.team, phone.Now()).missions, false, &server::Mission::claimed);
}

std::string Week::Table() const {
  std::ostringstream table;
  const auto writeRow = [&](const std::vector<std::string>& cells, const std::string& rest) {
    // The width holds for one output only, so it is set again for each cell.
    for (const std::string& cell : cells) table << std::setw(9) << cell;
    table << "  " << rest << '\n';
  };
  writeRow({"day", "cash", "credits", "tokens", "level", "strength", "tier", "ladder", "missions"}, "tournaments");
  for (int number = 0; const Day& day : days) {
    const server::Team& team = day.team;
    writeRow({std::to_string(++number), std::to_string(team.cash), std::to_string(team.credits),
              Format("{0}/{1}/{2}", team.trainingTokens.counted, team.youthTokens.counted, team.ladderTokens.counted),
              std::to_string(team.staff.Level()), std::to_string(std::lround(team.Strength())),
              Format("{0}+{1}", team.ladder.Tier(), team.ladder.PointsInTier()),
              Format("{0}-{1}", day.ladderWins, day.ladderLosses), Format("{0} left", day.missionsLeft)},
             day.tournaments);
    std::vector<std::string> deeds;
    for (const auto& [name, count] : day.deeds) deeds.push_back(Format("{0} {1}", count, name));
    // The day's deeds get a line of their own below its numbers, such as "3 training, 1 chest".
    // The empty cell indents it.
    writeRow({""}, Join(deeds, ", "));
  }
  return table.str();
}

}  // namespace vexa
