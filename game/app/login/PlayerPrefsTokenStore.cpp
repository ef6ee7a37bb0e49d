#include "game/app/login/PlayerPrefsTokenStore.h"

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/platform/Files.h"
#include "engine/platform/Preferences.h"
#include "game/net/MD5Helper.h"

namespace vexa {
namespace {

constexpr std::string_view kFile = "token-store.txt";
constexpr std::string_view kFormerKey = "token_store_uuid";

std::string FileOf(std::string_view token) { return Format("{0}\n{1}\n", token, MD5Helper::MD5Hash(token)); }

}  // namespace

void PlayerPrefsTokenStore::Authenticate(Callback<void(bool)> callback) {
  authenticated = true;
  callback(true);
}

void PlayerPrefsTokenStore::LoadToken() {
  const TokenStatus status = Load();
  if (DEBUG) Log::Info(Format("[GS]LoadToken {0} ", static_cast<int>(status)));
  OnPlatformTokenLoaded(status, token);
}

void PlayerPrefsTokenStore::SaveToken(const std::string& newToken) {
  const TokenStatus status = Save(newToken);
  if (DEBUG) Log::Info(Format("[GS]SaveToken {0} ", static_cast<int>(status)));
  OnPlatformTokenSaved(status, newToken);
}

TokenStatus PlayerPrefsTokenStore::Load() {
  const std::optional<std::string> file = Files::Read(kFile);
  token = file ? file->substr(0, file->find('\n')) : "";
  sound = !token.empty() && file == FileOf(token);
  if (sound) return TokenStatus::SUCCESS;

  token.clear();
  if (!file && !Files::IsMissing(kFile)) {
    Log::Error(Format("can't read {0}/{1}", Files::DataFolder(), kFile));
    return TokenStatus::LOAD_ERROR;
  }
  const auto setAside = [] {
    Log::Warning(Format("{0} is damaged, and was set aside as {1}", kFile, Files::CopyAside(kFile)));
    Files::Delete(kFile);
  };
  if (file && !Guard("setting the token store aside", setAside)) return TokenStatus::LOAD_ERROR;
  token = Preferences::Text(kFormerKey);
  return token.empty() ? TokenStatus::NO_TOKEN : TokenStatus::SUCCESS;
}

TokenStatus PlayerPrefsTokenStore::Save(const std::string& newToken) {
  const std::string file = FileOf(newToken);
  if (Files::Read(kFile) != file && !Guard("saving the token", [&] { Files::WriteAndFlush(kFile, file); }))
    return TokenStatus::SAVE_ERROR;
  token = newToken;
  sound = true;
  Preferences::Delete(kFormerKey);
  return TokenStatus::SUCCESS;
}

}  // namespace vexa
