/*
 * Keeps what the own team has checked, read or watched in the device's preferences, under keys
 * built from that team's id, so that teams sharing a device have separate records. The helpers in
 * the unnamed namespace build the keys, and readers and writers share them so that both meet on
 * the same entry. A missing key carries meaning too: it tells a level never checked from level 1,
 * and a watched match from an unwatched one. The newest watched start time is compared with the
 * stored one before it is replaced.
 */
#include "game/app/preferences/PlayerPrefsManager.h"

#include <algorithm>

#include "engine/core/Text.h"
#include "engine/platform/Preferences.h"
#include "game/app/preferences/PlayerPrefHelper.h"
#include "game/ladder/fixtures/Fixture.h"
#include "game/ui/toolkit/DateAndTimeHelper.h"

namespace vexa {
namespace {

using CheckType = PlayerPrefsManager::CheckType;

std::string OwnKey(std::string_view key) { return PlayerPrefHelper::GetKey(PlayerPrefHelper::OwnTeamId(), key); }

// Everything but `StaffLevel` gets the game room's key, so callers must turn `HelpSeen` away
// first.
std::string LevelKey(CheckType type) {
  return OwnKey(type == CheckType::StaffLevel ? "LastCheckedLevelInStaff" : "LastCheckedLevelInGameRoom");
}

// The page's name becomes part of the stored key, so renaming an enumerator loses what was stored
// for it.
std::string HelpKey(PageState pageState) { return OwnKey("HelpSeen_" + NameOf(pageState)); }

std::string WatchedKey(std::string_view matchId) { return OwnKey(Format("isWatched/{0}", matchId)); }

bool HasHelp(PageState pageState) {
  using enum PageState;
  constexpr PageState kWithoutHelp[] = {
      EMPTY,           LOADING,        CONNECTING, TOURNAMENTS_REDIRECT, PLAYER_AUCTION, FEATUREDSKINS,
      FEATUREDPLAYERS, NOTIMPLEMENTED, Test};
  return std::ranges::count(kWithoutHelp, pageState) == 0;
}

}  // namespace

bool PlayerPrefsManager::HasKey(CheckType type, PageState pageState) {
  return type == CheckType::HelpSeen ? HasHelpSeenKey(pageState) : Preferences::Has(LevelKey(type));
}

// With 3 stored, level 4 is new and level 3 isn't. The test for the key comes first because
// `GetLastCheckedLevel` answers 1 for a missing one, which would make level 2 look new.
bool PlayerPrefsManager::HasNewLevel(CheckType type, int level) {
  return type != CheckType::HelpSeen && HasKey(type) && GetLastCheckedLevel(type) < level;
}

void PlayerPrefsManager::SetLastCheckedLevel(CheckType type, int level) {
  if (type != CheckType::HelpSeen) Preferences::SetInt(LevelKey(type), level);
}

int PlayerPrefsManager::GetLastCheckedLevel(CheckType type) {
  return type == CheckType::HelpSeen ? 0 : Preferences::Int(LevelKey(type), 1);
}

void PlayerPrefsManager::DefaultAllLastCheckedLevels() {
  SetLastCheckedLevel(CheckType::StaffLevel, 1);
  SetLastCheckedLevel(CheckType::GameroomLevel, 1);
}

void PlayerPrefsManager::SetHasSeenHelp(PageState pageState) { Preferences::SetInt(HelpKey(pageState), 1); }

// For a page without help this is true while `HasHelpSeenKey` is false, so the two can't stand in
// for each other.
bool PlayerPrefsManager::GetHasSeenHelp(PageState pageState) {
  return !HasHelp(pageState) || Preferences::Int(HelpKey(pageState)) != 0;
}

bool PlayerPrefsManager::HasHelpSeenKey(PageState pageState) {
  return HasHelp(pageState) && Preferences::Has(HelpKey(pageState));
}

void PlayerPrefsManager::SetMatchIsWatched(std::string_view matchId) {
  if (!MatchIsWatched(matchId)) Preferences::SetInt(WatchedKey(matchId), 1);
}

// The key's presence alone counts; the number stored under it isn't read.
bool PlayerPrefsManager::MatchIsWatched(std::string_view matchId) { return Preferences::Has(WatchedKey(matchId)); }

// `timeStart` must be in the unit of `TwoDaysAgo`. A match that started exactly then already
// counts as old.
bool PlayerPrefsManager::MatchIsWatchedOrOlderThan48Hours(std::string_view matchId, std::int64_t timeStart) {
  return MatchIsWatched(matchId) || timeStart <= DateAndTimeHelper::TwoDaysAgo();
}

void PlayerPrefsManager::SetLastSeenMatch(const std::string& matchId) {
  Preferences::SetText(OwnKey("LastSeenMatch"), matchId);
}

std::string PlayerPrefsManager::LastSeenMatch() { return Preferences::Text(OwnKey("LastSeenMatch")); }

// All types but `Major` share one entry per tournament. `Major` in tournament 7 gives
// "NewestMajorMatchTimeStartedInTournament_7".
std::string PlayerPrefsManager::GetNewestIsWatchedKey(Fixture::FixtureType fixtureType, int tournamentID) {
  const char* kind = fixtureType == Fixture::FixtureType::Major ? "Major" : "AUX";
  return Format("Newest{0}MatchTimeStartedInTournament_{1}", kind, tournamentID);
}

void PlayerPrefsManager::TrySetNewestMatchInTournamentWatchedTimeStarted(Fixture::FixtureType fixtureType,
                                                                         int tournamentID, std::int64_t timeStarted) {
  // With 500 stored, 400 and 500 return here and 600 is written.
  if (NewerMatchInTournamentIsWatched(fixtureType, tournamentID, timeStarted)) return;
  PlayerPrefHelper::SetTime(PlayerPrefHelper::OwnTeamId(), GetNewestIsWatchedKey(fixtureType, tournamentID),
                            timeStarted);
}

bool PlayerPrefsManager::NewerMatchInTournamentIsWatched(Fixture::FixtureType fixtureType, int tournamentID,
                                                         std::int64_t timeStarted) {
  const std::string key = GetNewestIsWatchedKey(fixtureType, tournamentID);
  // `Has` needs the full key, while `GetTime` takes the team and the bare key apart.
  return Preferences::Has(OwnKey(key)) && PlayerPrefHelper::GetTime(PlayerPrefHelper::OwnTeamId(), key) >= timeStarted;
}

}  // namespace vexa
