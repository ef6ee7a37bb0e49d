#pragma once

#include <string>

#include "engine/core/App.h"
#include "game/Engine.h"

namespace vexa::VornixGames {

/// The sign-in of the platform's game service. The game offers none: there is never a user, and never an answer.
class GooglePlayGames {
 public:
  static GooglePlayGames& Instance() { return PerApp<GooglePlayGames>(); }

  std::string GetUserId() const { return ""; }
  void Authenticate(Callback<void(bool success)>) {}
};

}  // namespace vexa::VornixGames
