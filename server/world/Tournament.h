#pragma once

#include <span>

#include "server/world/Match.h"
#include "server/world/Season.h"

namespace server {

/// One stage of a tournament. It takes the best of the stage before it.
struct StageFormat {
  enum class Kind {
    Groups,  // of four, each against each
    Swiss,   // until three wins or three losses
    Knockout,
  };

  static constexpr int kBronzeRound = 2;

  std::string_view key;
  Kind kind;
  int teams;
  int bestOf;
  std::vector<int> rounds;      // their numbers on the wire, in playing order
  bool hasBronzeMatch = false;  // played beside the final
};

struct Prize {
  int place;               // the best of its band
  std::string_view stage;  // of the major: the one that ends there
  int cash;
};

struct Format {
  std::string_view type;
  Time interval;  // from one round to the next
  std::vector<StageFormat> stages;
  std::vector<Prize> prizes;  // best first

  const Prize& PrizeFor(int place) const;
};

/// The major's, then the secondary ones.
std::span<const Format> Formats();
SAVED_BY(Format, type, Formats())

const Format& MajorFormat();
/// The four brands.
std::span<const Format> SecondaryFormats();

/// A team's results in one stage.
struct Standing {
  Id team = 0;
  int group = 0;  // from 0
  int wins = 0, losses = 0;
  int roundsWon = 0, roundsLost = 0;
  bool wonBronze = false;
};

struct Tournament {
  struct Stage {
    std::vector<Id> teams;                // by seed
    std::vector<std::vector<Id>> rounds;  // the matches of those that are drawn
  };

  Id id = 0;
  const Format* format = nullptr;
  Season season = {};  // its first round is played one interval after the season's start
  std::string_view city = {};
  std::vector<Stage> stages = {};  // those that have begun
  bool isOver = false;

  const std::vector<Id>& Entrants() const { return stages.front().teams; }
  /// The last of `stages` that a team is in; none for one that didn't enter.
  std::optional<std::size_t> StageOf(Id team) const;
  /// What an entrant claims its prize by.
  Id PrizeId(Id team) const;
  /// When a round of a stage is played, drawn or not.
  Time RoundTime(std::size_t stage, std::size_t round) const;
};
SAVED(Tournament::Stage, teams, rounds)
SAVED(Tournament, id, format, season, city, stages, isOver)

/// Adds a tournament to the world and draws its first round. `entrants` go by seed.
Tournament& Found(World& world, const Format& format, Season season, std::vector<Id> entrants);
/// Plays the rounds that are due, and draws the one after.
void Advance(World& world, Tournament& tournament, Time now);

/// Best first. Of groups, all the winners come first, then all the seconds, and so on.
std::vector<Standing> Ranking(const World& world, const Tournament& tournament, std::size_t stage);
/// The team's matches, in playing order.
std::vector<const Match*> MatchesOf(const World& world, const Tournament& tournament, Id team);
/// Its final place, from 1; none until the last stage that it is in has ended.
std::optional<int> PlaceOf(const World& world, const Tournament& tournament, Id team);
/// "not_qualified", "active" or "eliminated". One that is through a stage of the major, or has won it, is "qualified";
/// only a secondary tournament has a "winner".
std::string_view StatusOf(const World& world, const Tournament& tournament, Id team);

}  // namespace server
