#pragma once

#include <array>
#include <optional>
#include <string_view>
#include <vector>

#include "server/world/Player.h"

// All that happened in a match. What comes in pairs is team 1's, then team 2's; a `side` is an index into such a pair.

namespace server {

/// What has a weapon reference but is no player's own.
enum class Gear { Bomb, Molotov, Frag, Smoke, Flash, Helmet, Kevlar, Kit };
inline constexpr std::array<std::string_view, 8> kGearKeys = {"bomb", "mol", "he", "smo", "fla", "hel", "kev", "def"};
/// The same in every match, and below all that `World::NextId` gives.
constexpr Id GearId(Gear gear) { return 90'001 + static_cast<Id>(gear); }

/// What one player did to another.
struct Blow {
  Id player = 0;
  Id weapon = 0;
  int damage = 0;  // never more than the other had left
  bool kills = false;
};

/// An exchange of fire. At most one of the two dies.
struct Exchange {
  Blow dealt, returned;
  std::string_view hitArea = "CHEST";

  /// The deadly blow and the other one; of an exchange that both survive, either way round.
  const Blow& Winning() const { return returned.kills ? returned : dealt; }
  const Blow& Losing() const { return returned.kills ? dealt : returned; }
};

struct Purchase {
  Id player;
  Id weapon;
  int price;
};

/// One player's run of kills, and his own death if the next duel brings it, to be shown as a clip. The same fights
/// follow it in the log as ordinary actions.
struct Highlight {
  int seed = 0;
  Id star = 0;
  bool starAttacks = false;
  std::vector<Exchange> fights = {};
};

/// One entry of a round's log. The names of types and outcomes are those of the wire.
struct Action {
  std::string_view type;
  int time = 0;  // seconds into the round; 0 for what follows from another action
  std::string_view outcome = {};
  std::string_view area = {};
  Id player = 0;
  Id enemy = 0;
  Id weapon = 0;
  std::optional<int> side = {};  // that takes control of `area`
  int cash = 0;
  std::string_view cashType = {};
  int blastDamage = 0;  // from the bomb, which always kills
  std::optional<Exchange> exchange = {};
  std::vector<Purchase> purchases = {};
  std::optional<std::array<int, 2>> cards = {};
  std::vector<std::pair<Id, std::string_view>> roles = {};  // of those who carry out the attackers' card
  std::optional<Highlight> highlight = {};
  std::vector<Action> results = {};
};

struct RoundLog {
  /// A player once the buying is done.
  struct Start {
    Id player;
    int cash;
    std::vector<Id> weapons;
  };

  std::array<int, 2> score = {};  // at its start
  int attackers = 0;
  int winner = 0;
  std::string_view winType;
  std::array<int, 2> equipmentValue = {};
  std::vector<Start> starts;
  std::vector<Action> actions;
  std::array<int, 2> killed = {};
};

struct MapLog {
  std::string_view map;
  std::array<int, 2> score = {};  // in rounds, at its end
  std::vector<RoundLog> rounds;

  int Winner() const { return score[1] > score[0]; }
};

struct MatchLog {
  std::vector<MapLog> maps;
  std::array<std::vector<Stats>, 2> stats;  // in the order of the line-ups
};

}  // namespace server
