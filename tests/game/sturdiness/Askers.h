#pragma once

#include <functional>
#include <ostream>
#include <string>
#include <vector>

#include "server/world/World.h"

namespace vexa {

/// How a screen is brought to ask the server for a path.
struct Asker {
  /// In place of a screen: the game asks as it starts, or somewhere on a new player's road.
  static constexpr const char *kStart = "start", *kRoad = "road";

  std::string path;
  /// As `./play --show` names it.
  std::string screen;
  /// What is tapped there, or after "do " a script's commands.
  std::vector<std::string> steps;
  std::function<void(server::World&)> stage;
  /// Sets what the device must remember.
  std::function<void()> prepare = [] {};
  /// For what no control is wired to.
  std::function<void()> call;
};

inline void PrintTo(const Asker& asker, std::ostream* out) { *out << asker.path; }

/// At least one for each of the server's paths.
std::vector<Asker> Askers();

}  // namespace vexa
