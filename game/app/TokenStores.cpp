/*
 * Brings the session and both stored copies of the login token together. The first copy wins;
 * failing that, the second is used or a new token is made, and both copies are written.
 */
#include "game/app/TokenStores.h"

#include "engine/core/App.h"
#include "engine/platform/DeviceInfo.h"
#include "engine/platform/Preferences.h"
#include "game/app/DataManager.h"

namespace vexa {
namespace {

constexpr const char* kLoginTokenKey = "user_login_token";
constexpr const char* kStoreKey = "token_store_uuid";

}  // namespace

TokenStores& TokenStores::Instance() { return PerApp<TokenStores>(); }

std::string TokenStores::GenerateToken() { return DeviceInfo::NewGuid(); }

bool TokenStores::ResolveLoginToken() {
  // Refuses only when the sync fails and both copies are empty; one readable copy is enough to go
  // on.
  if (!Preferences::Sync() && Preferences::Text(kLoginTokenKey).empty() && LoadToken().empty()) return false;
  TakeLoginToken();
  return true;
}

void TokenStores::TakeLoginToken() {
  DataManager& session = DataManager::Instance();
  if (const std::string known = Preferences::Text(kLoginTokenKey); !known.empty()) return session.SetApiToken(known);
  // Keeps a later call in the same run from replacing the session's token when the first copy is
  // gone.
  if (storeWasAsked && !session.ApiToken().empty()) return;

  storeWasAsked = true;
  const std::string stored = LoadToken();
  const std::string token = stored.empty() ? GenerateToken() : stored;
  Preferences::SetText(kLoginTokenKey, token);
  SaveToken(token);
  // A new token replaces whatever the session holds, while a recovered one only fills an empty
  // session.
  if (stored.empty() || session.ApiToken().empty()) session.SetApiToken(token);
}

std::string TokenStores::LoadToken() const { return Preferences::Text(kStoreKey); }

void TokenStores::SaveToken(const std::string& token) {
  Preferences::SetText(kStoreKey, token.empty() ? GenerateToken() : token);
}

}  // namespace vexa
