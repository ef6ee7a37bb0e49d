#include "game/app/login/TokenStores.h"

#include "engine/core/App.h"
#include "engine/platform/DeviceInfo.h"
#include "engine/platform/Preferences.h"
#include "game/app/DataManager.h"
#include "game/app/login/PlayerPrefsTokenStore.h"

namespace vexa {
namespace {

constexpr const char* kLoginTokenKey = "user_login_token";

}  // namespace

TokenStores& TokenStores::Instance() { return PerApp<TokenStores>(); }

std::string TokenStores::GenerateToken() { return DeviceInfo::NewGuid(); }

void TokenStores::Init(bool debug) {
  gameService = std::make_unique<PlayerPrefsTokenStore>();
  gameService->OnPlatformTokenLoaded = [this](TokenStatus status, const std::string& token) {
    OnTokenLoaded(status, token);
  };
  gameService->OnPlatformTokenSaved = [this](TokenStatus status, const std::string& token) {
    OnTokenSaved(status, token);
  };
  gameService->Init();
  gameService->DEBUG = debug;
}

bool TokenStores::ResolveLoginToken() {
  DataManager& session = DataManager::Instance();
  if (IsAuthenticated() && !session.ApiToken().empty()) return true;

  const bool preferencesWork = Preferences::Sync();
  const TokenStatus loaded = SignInAndLoad();
  // The preferences have no checksum, so a sound store holds over them.
  std::string token = Preferences::Text(kLoginTokenKey);
  if (token.empty() || gameService->IsSound()) token = gameService->Token();

  if (token.empty() && loaded == TokenStatus::NO_TOKEN && preferencesWork) token = MakeFirstToken();
  if (token.empty()) return false;
  // A store that can't be read is never written over.
  if (loaded != TokenStatus::LOAD_ERROR) SaveToStore(token);
  Preferences::SetText(kLoginTokenKey, token);
  session.SetApiToken(token);
  return true;
}

std::string TokenStores::MakeFirstToken() {
  const std::string token = GenerateToken();
  return SaveToStore(token) == TokenStatus::SUCCESS ? token : "";
}

TokenStatus TokenStores::SignInAndLoad() {
  if (!IsInitiated()) Init(false);
  TokenStatus outcome = TokenStatus::LOAD_ERROR;
  OnTokenLoaded = [&](TokenStatus status, const std::string&) { outcome = status; };
  Authenticate([this](bool signedIn) {
    if (signedIn) LoadToken();
  });
  OnTokenLoaded = {};
  return outcome;
}

TokenStatus TokenStores::SaveToStore(const std::string& token) {
  TokenStatus outcome = TokenStatus::SAVE_ERROR;
  OnTokenSaved = [&](TokenStatus status, const std::string&) { outcome = status; };
  SaveToken(token);
  OnTokenSaved = {};
  return outcome;
}

}  // namespace vexa
