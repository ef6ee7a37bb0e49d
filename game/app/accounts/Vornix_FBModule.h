#pragma once

#include <optional>
#include <string>

#include "engine/core/Callback.h"
#include "game/Engine.h"

namespace vexa {

/// The social login. The game offers none: the module is ready at once, and never holds an access token.
class Vornix_FBModule {
 public:
  void Vornix_FBInitialize([[maybe_unused]] const std::string& fbAppId, [[maybe_unused]] const std::string& giftID) {
    OnFBInit();
  }
  bool CheckAccessToken() const { return false; }
  std::optional<std::string> GetToken() const { return std::nullopt; }
  void Activate() {}

  Callback<> OnFBInit;
};

}  // namespace vexa
