#pragma once

#include <cstdint>
#include <deque>
#include <map>
#include <set>
#include <string>

#include "server/world/Achievements.h"
#include "server/world/Agenda.h"
#include "server/world/Dice.h"
#include "server/world/Inbox.h"
#include "server/world/Sponsorship.h"
#include "server/world/Team.h"
#include "server/world/Transfers.h"
#include "server/world/competitions/Calendar.h"
#include "server/world/competitions/Ladder.h"
#include "server/world/competitions/Tournament.h"

namespace server {

/// All that the sample server knows. It is plain data that is copied whole: things name each other by id, and pointers
/// lead only into the catalogue.
struct World {
  std::uint32_t seed = 0;
  Time madeAt = 0;
  std::deque<Team> teams;                  // the first is the home team; adding one moves no other
  std::map<std::string, Id> teamsByToken;  // who has logged in as whom
  bool adoptsUnknownTokens = false;        // else they are new devices
  std::string country;                     // where its players are, if that is known
  bool skipsIntroVideo = false;            // what a new device is told
  bool offersAnUpdate = false;             // of the app, which the home page then tells
  std::deque<FormerPlayer> formerPlayers;  // the latest last
  Calendar calendar;
  Fortune luck;

  // Empty at first: each is made when it is first asked for.
  std::map<Id, Match> matches;
  std::deque<Tournament> tournaments;
  std::map<Id, LadderRecord> ladderRecords;              // by team
  std::map<Id, Inbox> inboxes;                           // by team
  std::map<Id, MapForm> mapForms;                        // by team
  std::map<Id, Sponsorship> sponsorships;                // by team
  std::map<Id, Agenda> agendas;                          // by team
  std::map<Id, RewardGroup> claimedRewards;              // of matches and tournaments, by reward id
  std::map<std::pair<std::string, Id>, int> treePoints;  // of the older talent tree, by talent and team
  std::map<Id, std::map<Deed, int>> deeds;               // by team
  std::set<Id> teamsAskedToRate;

  Id lastId = 100'000;
  int nicknamesGiven = 0;
  int ladderSeasonsEnded = 0;
  int ladderSeasonsTrained = 0;                         // of these, by the teams that nobody plays
  int ladderDaysPassed = 0;                             // for the same, since the world was made
  std::map<std::pair<std::string, Id>, int> diceGiven;  // by purpose and team

  /// The first of `count` unused ids in a row.
  Id NextId(std::size_t count = 1);
  std::string NextNickname();
  /// The same throws for the same seed, purpose and number, whatever else has happened.
  Dice DiceFor(std::string_view purpose, std::int64_t number = 0) const { return Dice(seed).For(purpose, number); }
  /// Other throws each time that this team asks for this purpose.
  Dice NextDice(const std::string& purpose, Id team) {
    return DiceFor(purpose, team).For("turn", diceGiven[{purpose, team}]++);
  }

  /// None when there is no such match, whatever number a player has sent.
  Match* FindMatch(std::int64_t id);
  /// Each answers none when there is no such team.
  Team* FindTeam(std::int64_t id);
  const Team* FindTeam(std::int64_t id) const;
  Team* TeamOfToken(const std::string& token);
  const Team* TeamOfToken(const std::string& token) const;

  /// Whether somebody plays it. Before anybody has come, the home team is there to be played.
  bool IsPlayed(Id team) const;

  /// The token's team. One that has none gets the first team that nobody plays.
  Team& Adopt(const std::string& token);
};
// clang-format off: one field a line, so that features can add theirs side by side
SAVED(World,
      seed,
      madeAt,
      teams,
      teamsByToken,
      adoptsUnknownTokens,
      country,
      skipsIntroVideo,
      offersAnUpdate,
      formerPlayers,
      calendar,
      luck,
      matches,
      inboxes,
      mapForms,
      sponsorships,
      tournaments,
      ladderRecords,
      deeds,
      teamsAskedToRate,
      agendas,
      claimedRewards,
      treePoints,
      lastId,
      nicknamesGiven,
      ladderSeasonsEnded,
      ladderSeasonsTrained,
      ladderDaysPassed,
      diceGiven)
// clang-format on

/// Eighty established teams, from beginners to the best. Only dates depend on `now`.
World MakeWorld(std::uint32_t seed, Time now);

}  // namespace server
