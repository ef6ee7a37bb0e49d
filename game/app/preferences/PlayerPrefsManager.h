#pragma once

#include <string>
#include <string_view>

#include "game/Engine.h"
#include "game/ui/framework/PageState.h"

namespace vexa {

enum class FixtureType;

/// What the logged-in team has seen on this device: levels, help and matches.
class PlayerPrefsManager {
 public:
  MEMBER_ENUM(CheckType, StaffLevel, GameroomLevel, HelpSeen);

  /// `pageState` counts for `HelpSeen` alone.
  static bool HasKey(CheckType type, PageState pageState = PageState::EMPTY);

  /// False until a level has been stored.
  static bool HasNewLevel(CheckType type, int level);
  static void SetLastCheckedLevel(CheckType type, int level);
  /// 1 until one has been stored; 0 for `HelpSeen`, which has no level.
  static int GetLastCheckedLevel(CheckType type);
  /// For a team that has just been created.
  static void DefaultAllLastCheckedLevels();

  static void SetHasSeenHelp(PageState pageState);
  /// True also for a page that has no help.
  static bool GetHasSeenHelp(PageState pageState);
  static bool HasHelpSeenKey(PageState pageState);

  static void SetMatchIsWatched(std::string_view matchId);
  static bool MatchIsWatched(std::string_view matchId);
  static bool MatchIsWatchedOrOlderThan48Hours(std::string_view matchId, std::int64_t timeStart);

  /// The own tournament match whose result was seen last; empty before the first. Whatever asks the server for the
  /// tournaments sends it as "seen_match", so that the reply already counts with that result.
  static void SetLastSeenMatch(const std::string& matchId);
  static std::string LastSeenMatch();

  /// Without the team's prefix.
  static std::string GetNewestIsWatchedKey(FixtureType fixtureType, int tournamentID);
  /// The stored time only ever grows.
  static void TrySetNewestMatchInTournamentWatchedTimeStarted(FixtureType fixtureType, int tournamentID,
                                                              std::int64_t timeStarted);
  /// Whether a match of that tournament was watched that started at this time or later.
  static bool NewerMatchInTournamentIsWatched(FixtureType fixtureType, int tournamentID, std::int64_t timeStarted);
};

}  // namespace vexa
