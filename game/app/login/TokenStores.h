#pragma once

#include <memory>
#include <string>

#include "game/app/login/ITokenStore.h"

namespace vexa {

/// Keeps the login token, by which the server knows this device and so its team. It lies in the preferences and in a
/// store, so that it outlasts the loss of either.
class TokenStores {
 public:
  static TokenStores& Instance();
  static bool IsInitiated() { return Instance().gameService != nullptr; }
  static std::string GenerateToken();

  /// Gives the session this device's token, which is made at the first call on a device. False when it would have to
  /// make one while the disk can't be read or written: that would hide a team, or lose the next one.
  [[nodiscard]] bool ResolveLoginToken();

  // The store itself.
  void Init(bool debug);
  void Authenticate(Callback<void(bool signedIn)> callback) { gameService->Authenticate(std::move(callback)); }
  bool IsAuthenticated() const { return gameService && gameService->IsAuthenticated(); }
  void LoadToken() { gameService->LoadToken(); }
  /// An empty token is replaced by a new one.
  void SaveToken(const std::string& token) { gameService->SaveToken(token.empty() ? GenerateToken() : token); }

  /// Set by whoever wants the outcome of the next load or save.
  TokenCallback OnTokenLoaded, OnTokenSaved;

 private:
  TokenStatus SignInAndLoad();
  TokenStatus SaveToStore(const std::string& token);
  /// Empty when it can't be kept.
  std::string MakeFirstToken();

  std::unique_ptr<ITokenStore> gameService;
};

}  // namespace vexa
