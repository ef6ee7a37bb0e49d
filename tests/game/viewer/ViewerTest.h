#pragma once

#include <gmock/gmock.h>

#include <nlohmann/json.hpp>

#include "engine/core/Scene.h"
#include "game/viewer/MatchViewerV2_Page.h"
#include "game/viewer/feed/FeedEntryData.h"
#include "tests/game/support/GameTest.h"

namespace vexa {

class PlayerStatusEntryHandler;

/// The logged-in game, and a played match whose log a test may write itself.
///
/// In that match the player's team is team 1, whose players are called a1 to a5; the others are b1 to b5. In a log,
/// `@a1` stands for that player's id, and `@ak47`, `@glock`, `@awp`, `@he` and `@kev` for weapons.
class ViewerTest : public GameTest {
 protected:
  /// One round of a given log.
  struct GivenRound {
    std::string actions;
    int winner = 1;
    int terrorist = 1;
    std::string winType = "KILL";
    /// Further members of its summary.
    std::string info;
  };

  ViewerTest();

  /// Makes the player's team team 2; its players are then the b's.
  void SwapTeams();
  /// Gives the match these maps, the first on Inferno and the next on Nuke.
  void Give(const std::vector<std::vector<GivenRound>>& maps);
  /// Opens the viewer with `match` as it stands.
  void OpenGiven();
  /// Taps Begin, and waits for the first round.
  void Begin();
  void Watch(std::vector<GivenRound> rounds);
  /// So many rounds without actions, won in turn, in which team 1 attacks until `switchAt`.
  static std::vector<GivenRound> QuietRounds(int count, int switchAt = 15);

  Ref<MatchViewerV2_Page> Page() const { return Scene::FindFirst<MatchViewerV2_Page>(); }
  Ref<PlayerStatusEntryHandler> Row(std::string_view nickname) const;
  /// Of the feed's rows, without the cards.
  std::vector<FeedEntryData> Entries() const;
  bool RoundIsOver() const;
  void WaitForRoundEnd();
  std::string Score() const;
  /// The name of the picture that the image of this name shows; empty for none.
  static std::string IconOf(const Object& holder, std::string_view name);
  /// The game time that passes until it is so.
  double SecondsUntil(const std::function<bool()>& condition);
  /// Saved when PICTURES names a folder.
  void Picture(std::string_view name) const;

  /// The whole reply to "match/get-info", and the match in it.
  Json reply;
  Json& Match() { return reply["data"]["match"]; }

 private:
  void NamePlayers();
  Json WithIds(std::string text);
};

}  // namespace vexa
