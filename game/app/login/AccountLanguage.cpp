#include "game/app/login/AccountLanguage.h"

#include "engine/platform/Preferences.h"
#include "engine/platform/Settings.h"
#include "game/app/DataManager.h"
#include "game/app/preferences/PlayerPrefHelper.h"
#include "game/net/APICallManager.h"
#include "game/ui/toolkit/language/Localization.h"

namespace vexa {
namespace {

std::string UnansweredKey() { return PlayerPrefHelper::GetKey(PlayerPrefHelper::OwnTeamId(), "UnansweredLanguage"); }

}  // namespace

void AccountLanguage::Choose(const std::string& code) {
  DataManager::Instance().SetLanguage(code);
  const std::string key = UnansweredKey();
  Preferences::SetText(key, code);
  // An answered choice is never posted again, so that one made on another phone holds.
  APICallManager::Instance()->PostSilentSetting("language", {{"language", code}}, "settings/set-language",
                                                [key](const Json&) { Preferences::Delete(key); });
}

void AccountLanguage::Adopt(const std::string& code) {
  const std::string unanswered = Preferences::Text(UnansweredKey());
  Follow(unanswered.empty() ? code : unanswered);
  if (!unanswered.empty()) Choose(unanswered);
}

bool AccountLanguage::Follow(const std::string& code) {
  // The post of a choice is silent, and may be late or lost.
  if (!DataManager::Instance().LANGUAGE().empty() || !Settings::Text("language").empty()) return false;
  Localization& localization = Localization::Instance();
  const std::string_view shown = localization.CurrentLanguage().name;
  localization.SetLanguage(code);
  return localization.CurrentLanguage().name != shown;
}

}  // namespace vexa
