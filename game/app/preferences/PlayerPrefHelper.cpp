/*
 * Puts the team's id before each key, so that one name holds a separate value for each team, and
 * fits times into the ints that preferences store.
 */
#include "game/app/preferences/PlayerPrefHelper.h"

#include "engine/core/Text.h"
#include "engine/platform/Preferences.h"
#include "game/app/DataManager.h"

namespace vexa {

int PlayerPrefHelper::OwnTeamId() { return static_cast<int>(DataManager::Instance().GetUser().id); }

std::string PlayerPrefHelper::GetKey(int teamId, std::string_view key) { return Format("{0}:{1}", teamId, key); }

void PlayerPrefHelper::SetInt(int teamId, std::string_view key, int value) {
  Preferences::SetInt(GetKey(teamId, key), value);
}

int PlayerPrefHelper::GetInt(int teamId, std::string_view key, int defaultValue) {
  return Preferences::Int(GetKey(teamId, key), defaultValue);
}

void PlayerPrefHelper::SetTime(int teamId, std::string_view key, std::int64_t seconds) {
  SetInt(teamId, key, static_cast<int>(seconds));
}

std::int64_t PlayerPrefHelper::GetTime(int teamId, std::string_view key) {
  // Undoes the wrap of `SetTime`: 2,147,483,648 is stored as -2,147,483,648, and the unsigned cast
  // restores it. Widened directly, it would stay negative.
  return static_cast<std::uint32_t>(GetInt(teamId, key));
}

}  // namespace vexa
