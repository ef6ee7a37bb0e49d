#include "game/identity/logo/LogoCacheManager.h"

#include "engine/core/App.h"
#include "game/squad/TeamBase.h"

namespace vexa {

LogoCacheManager& LogoCacheManager::Instance() { return PerApp<LogoCacheManager>(); }

void LogoCacheManager::GetLogo(const TeamBase& team, OnPicture onSuccess, Callback<> onFail) {
  if (team.logo().empty()) return onFail();
  logoTextures.Get(RenderedPictureName::Logo(team.teamID(), team.logo()), std::move(onSuccess), std::move(onFail));
}

void LogoCacheManager::GetTexture(std::string_view logoString, int teamID, OnPicture onComplete, Callback<> onFail) {
  if (logoString.empty()) return onFail();
  logoTextures.FindOnDisk(RenderedPictureName::Logo(teamID, logoString), std::move(onComplete), std::move(onFail));
}

void LogoCacheManager::SaveLogo(int teamID, std::string_view logoString, Ref<Texture> picture) {
  logoTextures.Save(RenderedPictureName::Logo(teamID, logoString), std::move(picture));
}

}  // namespace vexa
