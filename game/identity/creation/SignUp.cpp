#include "game/identity/creation/SignUp.h"

#include <algorithm>

#include "engine/platform/Files.h"
#include "game/app/DataManager.h"
#include "game/character/studio/PlayerHeadPhotoCacheManager.h"
#include "game/identity/LogoShoot.h"
#include "game/identity/logo/LogoCacheManager.h"
#include "game/identity/shirt/TShirtCacheManager.h"
#include "game/identity/shirt/TShirtSettings.h"
#include "game/net/APICallManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/language/Localization.h"

namespace vexa {
namespace {

/// No page but an old match asks for the old pictures again.
void ForgetOwnKit() {
  const std::int64_t teamID = DataManager::Instance().GetUser().id;
  LogoCacheManager::Instance().RemoveLogoFromMemory(static_cast<int>(teamID));
  TShirtCacheManager::Instance().RemoveShirtFromMemory(teamID);
  PlayerHeadPhotoCacheManager::Instance().ClearHeadshotsFromMemory();
}

}  // namespace

std::optional<SignUp::Language> SignUp::ChooseLanguage(const std::vector<Language>& offered) {
  auto found = std::ranges::find(offered, DataManager::Instance().LANGUAGE(), &Language::suffix);
  if (found == offered.end())
    found = std::ranges::find(offered, Localization::Instance().CurrentLanguage().name, &Language::nameOstrel);
  if (found == offered.end()) found = std::ranges::find(offered, "en-GB", &Language::suffix);
  if (found == offered.end()) return {};
  DataManager::Instance().SetLanguage(found->suffix);
  return *found;
}

WebFields SignUp::FieldsFor(std::string teamName, std::string country) {
  WebFields fields = {{"team_name", std::move(teamName)},
                      {"country", std::move(country)},
                      {"language", DataManager::Instance().LANGUAGE()},
                      {"logo", PageManager::Instance()->logoShoot->RetrieveJson()}};
  if (const std::optional<std::string> shirt = Files::Read(TShirtSettings().OwnFiles().RecordPath()))
    fields.emplace_back("shirt", *shirt);
  return fields;
}

void SignUp::ChangeKit(const char* path, WebFields change, APIRequest::SuccessCallback onReply) {
  const auto onAnswer = [onReply](const Json& reply) {
    ForgetOwnKit();
    onReply(reply);
  };
  const std::string topic = Format("{0} {1}", path, change.front().first);
  APICallManager::Instance()->PostSetting(topic, std::move(change), path, onAnswer);
}

}  // namespace vexa
