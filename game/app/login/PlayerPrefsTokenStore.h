#pragma once

#include "game/app/login/ITokenStore.h"

namespace vexa {

/// Keeps the token in a file of its own, with a checksum. Earlier versions kept it in the preferences: that one serves
/// while there is no file, until a token is saved.
class PlayerPrefsTokenStore : public ITokenStore {
 public:
  void Init() override {}
  void Authenticate(Callback<void(bool)> callback) override;
  void LoadToken() override;
  void SaveToken(const std::string& newToken) override;

 private:
  TokenStatus Load();
  TokenStatus Save(const std::string& newToken);
};

}  // namespace vexa
