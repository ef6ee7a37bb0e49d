#pragma once

#include <optional>
#include <span>

#include "engine/core/Json.h"
#include "game/ladder/fixtures/Fixture.h"

namespace vexa {

// What the replies of all stages and brands are made of.

using TeamList = std::vector<std::shared_ptr<Team>>;

/// The maps of a fixture's team 1 and team 2.
struct MatchScore {
  /// None unless its text is two numbers joined by "-".
  static std::optional<MatchScore> Of(const Fixture& match);

  int first = 0, second = 0;
};

bool IsScored(const Fixture& match);
/// Whether it is the player's.
bool IsOwn(int teamID);
bool IsOwn(const Team* team);
bool IsOwn(const Fixture& match);

/// The payload's "teams".
TeamList ReadTeams(const Json& payload);
/// The "matches" of a payload or a round, each with its teams and the own one that is to be watched first.
std::vector<Fixture> ReadMatches(const Json& holder, const TeamList& teams);
/// Hands each of the rounds under `key` to `take`, with its number.
void ReadRounds(const Json& payload, std::string_view key, const TeamList& teams,
                FunctionRef<void(int, std::vector<Fixture>)> take);
/// Makes the list's entry of the player's team the session's team.
void HandOwnTeamToSession(const TeamList& teams);

/// The rows under `key`, each with its team.
template <class Row>
std::vector<Row> ReadTable(const Json& holder, std::string_view key, const TeamList& teams, Row (*read)(const Json&)) {
  std::vector<Row> table;
  WithElements(holder, key, [&](const Json& row) { table.emplace_back(read(row)).SetTeamFromID(teams); });
  return table;
}

/// Null past the list's end: a server may send fewer than a page has room for.
template <class T>
const T* EntryAt(const std::vector<T>& list, std::size_t index) {
  return index < list.size() ? &list[index] : nullptr;
}

template <class T>
const T* EntryOf(const std::optional<T>& entry) {
  return entry ? &*entry : nullptr;
}

/// The player's last match in the list, or else its first; null for an empty one.
const Fixture* LastOwnOrFirst(const std::vector<Fixture>& matches);

}  // namespace vexa
