#pragma once

#include <gmock/gmock.h>

#include <nlohmann/json.hpp>

#include "engine/core/Scene.h"
#include "game/app/DataManager.h"
#include "game/ui/framework/PageManager.h"
#include "tests/game/support/GameTest.h"

namespace vexa {

/// The logged-in game, and the ladder matches of its team.
class PlayedMatchTest : public GameTest {
 protected:
  PlayedMatchTest() {
    LogIn();
    teamId = DataManager::Instance().GetUser().id;
  }

  /// The id of a ladder match that isn't played yet.
  std::string NewMatch() {
    server.Wind(24 * 3600);  // for a ladder token
    return TextOf(Ask("ladder/create-match").at("match_id"));
  }

  /// "team1" or "team2".
  std::string OwnKey(const Json& match) const { return match["team1"]["id"] == teamId ? "team1" : "team2"; }
  std::string OtherKey(const Json& match) const { return OwnKey(match) == "team1" ? "team2" : "team1"; }

  void OpenViewer(const std::string& id) { Open(PageState::MATCHVIEWER, PageOptions().Add("match_id", id)); }

  /// Saved when PICTURES names a folder.
  void Picture(const std::string& name) const {
    if (const char* folder = std::getenv("PICTURES")) driver.SavePicture(Format("{0}/{1}.png", folder, name));
  }

  std::int64_t teamId = 0;
};

}  // namespace vexa
