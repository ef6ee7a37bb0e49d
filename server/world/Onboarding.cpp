#include "server/world/Onboarding.h"

#include <algorithm>
#include <stdexcept>

#include "server/world/World.h"

namespace server {
namespace {

constexpr std::string_view kLastDeed = "youth_accept_spin";
constexpr std::string_view kStatuses[] = {"create",         "pick_player",  "ladder",     "ladder_reward",
                                          "ladder_mission", "youth_create", "youth_spin", "youth_respin",
                                          kLastDeed,        "finished"};

/// About one match in 1,000 goes as the tutorial tells it.
constexpr int kMostMatchesTried = 50'000;
/// More would be overtime, of which the coach says nothing.
constexpr int kRoundsThatTakeTheMap = 16;

bool HasReached(const Team& team, std::string_view status) {
  return std::ranges::find(kStatuses, team.tutorial) >= std::ranges::find(kStatuses, status);
}

/// The player through whose eyes a round is seen, if it has a highlight.
Id StarOf(const RoundLog& round) {
  for (const Action& action : round.actions)
    if (action.highlight) return action.highlight->star;
  return 0;
}

/// Most matches don't, as their first two rounds already tell.
bool GoesAsTold(const Match& match, const Team& own, const Team& opponent) {
  const MapLog start = match.SimulateWith(own, opponent, 2).maps.front();
  const RoundLog &first = start.rounds.at(0), &second = start.rounds.at(1);
  if (first.winner == 0 || StarOf(first) || second.winner == 1 ||
      !std::ranges::count(own.players, StarOf(second), &Player::id))
    return false;
  const MapLog map = match.SimulateWith(own, opponent).maps.front();
  return map.Winner() == 0 && map.score[0] == kRoundsThatTakeTheMap;
}

Match FindTutorialMatch(const World& world, const Team& team, Time now) {
  const auto distance = [&](const Team& other) {
    return std::pair(other.id == team.id, std::abs(other.Strength() - team.Strength()));
  };
  const Team own = Travelling(team), opponent = Travelling(*std::ranges::min_element(world.teams, {}, distance));
  for (int attempt = 0; attempt < kMostMatchesTried; ++attempt) {
    const Match match{.type = "ladder",
                      .teams = {own.id, opponent.id},
                      .start = now,
                      .dice = world.DiceFor("tutorial match", team.id).For("attempt", attempt)};
    if (GoesAsTold(match, own, opponent)) return match;
  }
  throw std::logic_error("No match goes as the tutorial tells it");
}

}  // namespace

void NoteTutorialDeed(Team& team, std::string_view status) {
  if (!HasReached(team, status)) team.tutorial = status;
  if (team.tutorial == kLastDeed && !team.awaitsEntrance) team.tutorial = "finished";
}

bool RepeatsTutorialDeed(const Team& team, std::string_view status) {
  return team.tutorial != "finished" && HasReached(team, status);
}

void NoteEntrance(Team& team) {
  team.awaitsEntrance = false;
  NoteTutorialDeed(team, team.tutorial);
}

const Match& TutorialMatchOf(World& world, const Team& team, Time now) {
  LadderRecord& record = LadderRecordOf(world, team);
  if (record.tutorialMatch) return world.matches.at(record.tutorialMatch);
  Match& match = Schedule(world, FindTutorialMatch(world, team, now));
  PlayLadderMatch(world, match, now);
  record.tutorialMatch = match.id;
  // One that is still to be played stays the last.
  const bool oneWaits = !record.matches.empty() && !world.matches.at(record.matches.back()).result;
  record.matches.insert(record.matches.end() - oneWaits, match.id);
  return match;
}

}  // namespace server
