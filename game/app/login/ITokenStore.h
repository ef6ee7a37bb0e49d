#pragma once

#include <string>

#include "engine/core/Callback.h"
#include "game/Engine.h"

namespace vexa {

enum class TokenStatus { SUCCESS, NO_TOKEN, LOAD_ERROR, SAVE_ERROR };
using TokenCallback = Callback<void(TokenStatus status, const std::string& token)>;

/// A place that keeps the login token apart from the preferences. It reports within the call.
class ITokenStore {
 public:
  virtual ~ITokenStore() = default;

  virtual void Init() = 0;
  virtual void Authenticate(Callback<void(bool signedIn)> callback) = 0;
  virtual void LoadToken() = 0;
  virtual void SaveToken(const std::string& token) = 0;

  bool IsAuthenticated() const { return authenticated; }
  /// The last one loaded or saved.
  const std::string& Token() const { return token; }
  /// Whether `Token` is known to be undamaged.
  bool IsSound() const { return sound; }

  /// The debug log's switch. That log never shows a token.
  bool DEBUG = false;
  TokenCallback OnPlatformTokenLoaded, OnPlatformTokenSaved;

 protected:
  bool authenticated = false;
  std::string token;
  bool sound = false;
};

}  // namespace vexa
