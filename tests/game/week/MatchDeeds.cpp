/*
 * Plays the tutorial, ladder matches and tournament matches, from the button that opens the viewer
 * to the claimed reward. Ladder and tournament share SeeMatch, which needs the viewer to be open
 * already and leaves the phone on the page after the match, from where the caller proceeds.
 * Results and rewards are read from the server's snapshot and compared with the screen.
 */
#include "game/app/preferences/PlayerPrefsManager.h"
#include "server/world/competitions/Circuit.h"
#include "tests/game/support/Road.h"
#include "tests/game/week/Deeds.h"

#include "game/ui/framework/PageManager.h"

namespace vexa::deeds {
namespace {

using enum PageState;

void ExpectLadder(Phone& phone) {
  phone.ExpectText("rankingPointsAmountTxt", Format("{0} pts", phone.Team().ladder.PointsInTier()));
}

/// From the viewer to the result and its reward.
void SeeMatch(Phone& phone, bool watches) {
  // The id stands in the options of the viewer's page, so it must be read before a tap leads to
  // another page.
  const server::Id id = std::stoll(PageManager::Instance()->GetPageOptions().GetString("match_id"));
  if (watches) {
    phone.Tap("beginMatchBtn", 20);
    phone.onSight("broadcast");
    phone.driver.WaitUntil([&] { return phone.game.CurrentPage() == MATCHES_POSTMATCH; }, 3600);
    phone.Settle(1.5);
  } else {
    phone.Follow("skipToPostmatchBtn", MATCHES_POSTMATCH);
  }

  const server::Match match = phone.World().matches.at(id);
  // The comparison serves as an index: with teams {7, 3} and own team 3 it is 1, so the main label
  // must show rounds[1] and the other rounds[0].
  const int own = match.teams[1] == phone.Team().id;
  // The labels are compared with rounds only if the match is a single map.
  if (match.bestOf == 1) {
    phone.ExpectText("Score/MainTeamScoreLabel", std::to_string(match.result->rounds[own]));
    phone.ExpectText("Score/OpposingTeamScoreLabel", std::to_string(match.result->rounds[1 - own]));
  }
  phone.Tap("ClaimButton", 1.5);
  phone.Expect(phone.World().claimedRewards.contains(match.RewardId(own)), "the match's reward wasn't booked");
  phone.ExpectTopBar();
}

bool PlayLadderMatch(Phone& phone, bool watches) {
  if (phone.Team().ladderTokens.Count(phone.Now()) == 0) return false;
  // Being on this page matters for the claims below: the last one finds nothing to claim, and then
  // checks the points on show.
  phone.GoTo(TOURNAMENTS_LADDER);
  // The ladder offers no match while a reward waits.
  while (ClaimLadderReward(phone)) continue;
  phone.Follow("playLadderMatchBtn", MATCHVIEWER);
  SeeMatch(phone, watches);
  phone.Follow("ProceedBtn", TOURNAMENTS_LADDER);
  return true;
}

}  // namespace

void PlayTutorial(Phone& phone) {
  // The step is read anew before each move. A tutorial that doesn't reach its end within about a
  // thousand moves is given up with an error.
  for (int moves = 0; road::Step() < road::kEnd; ++moves) {
    if (moves > 1000) throw DriverError(Format("stranded in the tutorial's step {0}", road::Step()));
    road::Follow(phone.driver);
  }
  phone.game.WaitForPage(HOME);
  phone.Settle(3);
  phone.onSight("HOME");
}

bool WatchLadderMatch(Phone& phone) { return PlayLadderMatch(phone, true); }

bool SkipLadderMatch(Phone& phone) { return PlayLadderMatch(phone, false); }

bool ClaimLadderReward(Phone& phone) {
  // Rewards unlocked less rewards claimed: 5 unlocked and 3 claimed leave 2. It is asked before
  // and after the tap, and must have fallen.
  const auto waiting = [&] {
    server::World world = phone.World();
    const server::Team& team = world.teams.back();
    return server::LadderRecord::Unlocked(team.ladder) - LadderRecordOf(world, team).rewardsClaimed;
  };
  const int before = waiting();
  if (before <= 0) {
    if (phone.game.CurrentPage() == TOURNAMENTS_LADDER) ExpectLadder(phone);
    return false;
  }
  phone.GoTo(TOURNAMENTS_LADDER);
  // The button can be in sight before it takes a press.
  phone.driver.WaitUntil([&] { return phone.CanPress("claimRewardMatchBtn"); });
  phone.Tap("claimRewardMatchBtn", 2);
  phone.Settle(1.5);
  phone.Expect(waiting() < before, "the ladder's reward wasn't booked");
  phone.ExpectTopBar();
  return true;
}

bool FollowTournamentMatch(Phone& phone) {
  server::World world = phone.World();
  const server::Team& team = world.teams.back();
  for (const server::Tournament* tournament : TournamentsOf(world, team, phone.Now()))
    for (const server::Match* match : MatchesOf(world, *tournament, team.id)) {
      // Whether he has seen a match is kept in the game's preferences, not in the server's world.
      // Matches still to be played are passed over.
      if (!match->IsOver() || PlayerPrefsManager::MatchIsWatched(std::to_string(match->id))) continue;
      phone.GoTo(HOME);
      // The major is opened from its own panel at home, other tournaments from the list of matches
      // under its Official filter.
      if (tournament->format == &server::MajorFormat()) {
        phone.Follow("tournamentStatusPanel/ClickEventArea", MATCHVIEWER);
      } else {
        phone.Tap("filters/text:Official");
        phone.Follow("MatchesPanel/text:Ready", MATCHVIEWER);
      }
      SeeMatch(phone, false);
      phone.Tap("ProceedBtn", 3);
      // Proceeding may lead to different pages, so the sight is named after the one it has
      // reached.
      phone.onSight(std::string(NameOf(phone.game.CurrentPage())));
      return true;
    }
  return false;
}

}  // namespace vexa::deeds
