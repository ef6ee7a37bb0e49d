#pragma once

#include <memory>

#include "server/match/Simulation.h"
#include "server/world/Team.h"

namespace server {

struct Veto {
  std::string_view map;
  bool isPick;
  int side;  // 0 for team 1
};
SAVED(Veto, map, isPick, side)

/// A team's last results on each of `kMaps`, newest first: when, and whether it won. They outlast their matches.
struct MapForm {
  static constexpr std::size_t kTold = 5, kKept = 10;  // more, since some may still be secrets

  std::array<std::vector<std::pair<Time, bool>>, kMaps.size()> results;

  /// Matches aren't always played in the order of their times.
  void Note(std::string_view map, Time time, bool won);
};
SAVED(MapForm, results)

/// Two teams as they went to a match. They never change, so the save writes them once, apart from the world.
struct LineUps : std::array<Team, 2> {
  mutable std::array<std::string, 2> savedAs = {};  // the save's own note of their files
};

/// The part of a team that goes to a match: those who play, their skins, and the active cards.
Team Travelling(Team team);

/// A match, scheduled or played. Its log isn't kept: `Replay` makes it again from the line-ups and the dice.
struct Match {
  /// All in pairs of team 1 and team 2.
  struct Result {
    Time started;
    LineUps teams;
    std::array<int, 2> maps = {}, rounds = {};
    std::vector<Veto> vetoes = {};
    MatchRules weights = MatchRules::First;  // the rules; saves know them by this name, and the first don't tell

    int WinningSide() const { return maps[1] > maps[0]; }
  };

  Id id = 0;
  std::string_view type;  // "ladder", "major" or a brand
  std::array<Id, 2> teams = {};
  int bestOf = 1;
  Time start = 0;
  Dice dice{0};
  Id tournamentId = 0;  // 0 on the ladder, as are the three below
  std::string_view stage = {};
  int round = 0;
  int groupRound = 0;
  std::shared_ptr<const Result> result = {};  // none until it is played
  bool isLive = false;                        // played, but the result isn't told yet
  int take = 0;                               // how often it was played again to end as luck would have it
  /// By the players of its teams. Saves from before results were secrets don't tell, and all knew them.
  std::array<bool, 2> isSeen = {true, true};

  bool Has(Id team) const { return teams[0] == team || teams[1] == team; }
  bool IsOver() const { return result && !isLive; }
  bool IsSeen() const { return result && (isSeen[0] || isSeen[1]); }
  /// Only of a played match.
  Id Winner() const { return teams[result->WinningSide()]; }
  Id Loser() const { return teams[1 - result->WinningSide()]; }
  /// What a side claims its reward by.
  Id RewardId(int side) const { return id + 1 + side; }

  /// Every map is banned or picked, the decider last. Until it is played they follow the teams' orders.
  std::vector<Veto> Vetoes(const World& world) const;
  /// The picks, in order.
  std::vector<std::string_view> Maps(const World& world) const;
  /// Only of a played match.
  MatchLog Replay() const;
  /// How it goes between these line-ups, or how each map begins.
  MatchLog SimulateWith(const Team& first, const Team& second, int mostRounds = kWholeMap) const;
};
SAVED(Match::Result, started, teams, maps, rounds, vetoes, weights)
SAVED(Match, id, type, teams, bestOf, start, dice, tournamentId, stage, round, groupRound, result, isLive, take, isSeen)

/// Gives the match its ids and adds it to the world.
Match& Schedule(World& world, Match match);
/// Plays it with the teams as they are now, unless it is played already. With `winningSide`, again and again until
/// that side wins: its log stays a true one.
void Play(World& world, Match& match, Time now, std::optional<int> winningSide = {});
/// Whether `team` has played it and is yet to collect what it pays.
bool HasUnclaimedReward(const World& world, const Match& match, Id team);
/// All such ones, newest first.
std::vector<const Match*> UnclaimedMatches(const World& world, Id team);
/// What a side gets for a played match: a crate for a win, cash for a loss.
RewardGroup MatchReward(World& world, const Match& match, int side, Time now);

}  // namespace server
