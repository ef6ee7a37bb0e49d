#pragma once

#include <map>
#include <span>

#include "server/world/competitions/Match.h"
#include "server/world/competitions/Season.h"

namespace server {

/// One stage of a tournament. It takes the best of the stage before it.
struct StageFormat {
  enum class Kind {
    Groups,  // of four, each against each
    Swiss,   // until three wins or three losses
    Knockout,
    Qualifier,  // only teams that somebody plays are in it, each against a team of the world until it loses
  };

  static constexpr int kBronzeRound = 2;

  std::string_view key;
  Kind kind;
  int teams;
  int bestOf;
  std::vector<int> rounds;      // their numbers on the wire, in playing order
  bool hasBronzeMatch = false;  // played beside the final
  int invited = 0;              // of its teams, those that skip all earlier stages

  bool IsBronzeMatch(const Match& match) const { return hasBronzeMatch && match.round == kBronzeRound; }
};

struct Prize {
  int place;               // the best of its band
  std::string_view stage;  // of the major: the one that ends there
  int cash;
};

struct Format {
  std::string_view type;
  Time interval;  // from one round to the next, outside the qualifiers
  std::vector<StageFormat> stages;
  std::vector<Prize> prizes;  // best first

  const Prize& PrizeFor(int place) const;
  /// From the season's start to that of a round.
  Time RoundOffset(std::size_t stage, std::size_t round) const;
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
  /// A round is live for this long, or until a player has seen his match of it: its matches can be watched, but their
  /// results count for nothing yet.
  static constexpr Time kLiveFor = 20 * kMinute;

  struct Stage {
    std::vector<Id> teams;                // by seed
    std::vector<std::vector<Id>> rounds;  // the matches of those that are drawn
    std::size_t finished = 0;             // how many of them have their results
  };

  /// Where a team comes in.
  struct Entry {
    std::size_t stage = 0, round = 0;
  };

  Id id = 0;
  const Format* format = nullptr;
  Season season = {};
  std::vector<Id> entrants = {};     // by seed
  std::map<Id, Entry> entries = {};  // of those that don't begin with the first round
  std::string_view city = {};
  Id entranceOf = 0;               // the new team that it was founded for, if any
  std::vector<Stage> stages = {};  // those that have been drawn
  bool isOver = false;

  bool Has(Id team) const;
  Entry EntryOf(Id team) const;
  /// The last of `stages` that a team is in; none for one that didn't enter, or is still to come in.
  std::optional<std::size_t> StageOf(Id team) const;
  bool IsFinished(std::size_t stage) const;
  /// Whether the match's round has its results.
  bool IsDecided(const Match& match) const;
  /// What an entrant claims its prize by.
  Id PrizeId(Id team) const;
  /// When a round of a stage is played, drawn or not.
  Time RoundTime(std::size_t stage, std::size_t round) const {
    return season.start + format->RoundOffset(stage, round);
  }
  /// When its pairs become known.
  Time DrawTime(std::size_t stage, std::size_t round) const;
  /// The round that is on or comes next, by the calendar. A stage lasts until the next one is drawn.
  Entry RoundAt(Time now) const;
};
SAVED(Tournament::Stage, teams, rounds, finished)
SAVED(Tournament::Entry, stage, round)
SAVED(Tournament, id, format, season, entrants, entries, city, entranceOf, stages, isOver)

/// Gives the tournament its ids, adds it to the world and draws its first round.
Tournament& Found(World& world, Tournament tournament);
/// Plays and draws the rounds that are due.
void Advance(World& world, Tournament& tournament, Time now);

/// Best first. Of groups, all the winners come first, then all the seconds, and so on. With a `viewer`, it doesn't
/// count what is a secret to that team.
std::vector<Standing> Ranking(const World& world, const Tournament& tournament, std::size_t stage, Id viewer = 0,
                              Time now = 0);
/// The team's matches, in playing order.
std::vector<const Match*> MatchesOf(const World& world, const Tournament& tournament, Id team);
/// Its final place, from 1; none until the last stage that it is in has ended.
std::optional<int> PlaceOf(const World& world, const Tournament& tournament, Id team);

/// Where a team stands.
struct Placing {
  std::string_view status;
  std::size_t stage = 0;
};
/// "not_qualified", "prequalified", "active" or "eliminated". An hour after it is through a stage of the major, a team
/// is "qualified" in the next; the champion stays "active". Only a secondary tournament has a "winner".
Placing PlacingOf(const World& world, const Tournament& tournament, Id team, Time now);

}  // namespace server
