#pragma once

#include <functional>
#include <string>
#include <vector>

#include "server/world/World.h"
#include "tests/game/support/RunningGame.h"

namespace vexa {

/// The game in a player's hand: it finds the way by taps, and notes where the screen and the server disagree.
class Phone {
 public:
  explicit Phone(RunningGame& game) : game(game), driver(game.driver) {}

  /// By the home button or the main menu.
  void GoTo(PageState page);
  /// Taps what leads to that page, and waits until it is at rest.
  void Follow(const FingerTarget& button, PageState page);
  /// As soon as a finger can reach it. Then it waits for what the tap has begun, and opens the crates that come.
  void Tap(const FingerTarget& target, double seconds = 0.7);
  /// For a button that asks whether it is meant.
  void TapTwice(const FingerTarget& target);
  bool TryToTap(const FingerTarget& target);
  /// Drags a list by this much at a time, until the thing can be tapped.
  void ScrollTo(const FingerTarget& target, Vec2 from, Vec2 by);
  /// Until the load screen, pop-ups, crates and flying rewards have gone.
  void Settle(double seconds = 0.7);
  /// Looks once a second: searching the screen costs more than a frame.
  void WaitUntil(const std::function<bool()>& condition);
  bool CanPress(std::string_view button) const;

  server::World World() const { return game.server.Snapshot(); }
  server::Team Team() const { return World().teams.back(); }
  server::Time Now() const { return static_cast<server::Time>(game.server.Now()); }

  void Expect(bool holds, std::string_view what);
  void ExpectText(std::string_view path, const std::string& text);
  void ExpectTopBar();

  RunningGame& game;
  Driver& driver;
  std::vector<std::string> disagreements;
  /// Called on each page that has come to rest, and for other sights worth a look.
  std::function<void(const std::string& sight)> onSight = [](const std::string&) {};

 private:
  void TapWhenReachable(const FingerTarget& target);
  bool DismissPopUp();
};

}  // namespace vexa
