#pragma once

#include <string>

namespace vexa {

/// Keeps the login token, by which the server knows this device and so its team. It lies in the preferences twice, so
/// that it outlasts the loss of either copy.
class TokenStores {
 public:
  static TokenStores& Instance();
  static std::string GenerateToken();

  /// Gives the session this device's token, which is made at the first call on a device. False when it would
  /// have to make one while the preferences can't be read or saved: that would hide a team, or lose the next one.
  [[nodiscard]] bool ResolveLoginToken();

  /// The second copy; empty when there is none.
  std::string LoadToken() const;
  /// An empty token is replaced by a new one.
  void SaveToken(const std::string& token);

 private:
  void TakeLoginToken();

  bool storeWasAsked = false;
};

}  // namespace vexa
