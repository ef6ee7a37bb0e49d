#pragma once

#include <nlohmann/json.hpp>

#include "game/app/DataManager.h"
#include "server/world/World.h"
#include "tests/game/support/GameTest.h"

namespace vexa {

/// The logged-in game, with the own team as the server has it.
class SquadTest : public GameTest {
 protected:
  SquadTest() { LogIn(); }

  /// Answers the next request for `path` as usual, but for a change to its "data".
  void Doctor(const std::string& path, const std::function<void(Json& data)>& change, server::Fields fields = {}) {
    Json data = Ask(path, std::move(fields));
    change(data);
    AnswerWith(path, data);
  }

  /// Both presses of a button that flips.
  void Confirm(const FingerTarget& button) {
    driver.Tap(button);
    driver.Wait(0.4);
    driver.Tap(button);
  }
  void OpenPlayer(std::int64_t id) { Open(PageState::PLAYER, PageOptions().Add("player_id", id)); }
  /// What each object of this path says.
  std::vector<std::string> TextsOfAll(const std::string& path) {
    std::vector<std::string> texts;
    for (size_t place = 0; place < driver.FindAll(path).size(); ++place)
      texts.push_back(driver.Text(path + "[" + std::to_string(place) + "]"));
    return texts;
  }

  /// A new, unworn skin of the own team's, by the weapon's key.
  server::Skin GiveSkin(std::string_view weapon, server::Id wearer = 0) {
    server::Skin skin = OwnTeam().skins.front();
    skin.type = &*std::ranges::find(server::SkinTypes(), weapon, [](const auto& type) { return type.weapon->key; });
    skin.playerId = wearer;
    server.Change([&](server::World& world) { skin.id = world.NextId(); });
    ChangeOwnTeam([&](server::Team& team) { team.skins.push_back(skin); });
    return skin;
  }
};

}  // namespace vexa
