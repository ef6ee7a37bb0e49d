#pragma once

#include <string_view>

#include "engine/platform/Preferences.h"
#include "server/world/World.h"
#include "tests/game/support/RunningGame.h"

namespace vexa {

constexpr const char* kTokenKey = "user_login_token";

/// Gives a new device a team that has done the tutorial's deeds up to this one, without playing them. Before `Start`.
inline void FoundTeamAndPlayUpTo(RunningGame& game, std::string_view lastDeed) {
  const std::pair<std::string, server::Fields> deeds[] = {
      {"public/create-user",
       {{"team_name", "Night Owls"}, {"language", "en-GB"}, {"logo", game.server.Snapshot().teams.front().logo}}},
      {"tutorial/select-star-player", {{"player", "1"}}},
      {"tutorial/get-fake-match", {}},
      {"tutorial/claim-mission", {{"type", "6"}}},
      {"tutorial/get-youth", {}},
      {"tutorial/spin-youth", {}},
      {"tutorial/respin-youth", {}},
      {"tutorial/accept-spin", {}},
      {"aux/create-entrance", {}},
  };
  Preferences::SetText(kTokenKey, "new-team");
  for (auto [path, fields] : deeds) {
    fields.emplace_back("token", "new-team");
    game.server.Ask(path, std::move(fields));
    if (path == lastDeed) return;
  }
}

}  // namespace vexa
