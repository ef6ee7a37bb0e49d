#include "game/home/OuterLinks.h"

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/platform/AppEvents.h"
#include "engine/platform/Settings.h"
#include "engine/platform/Url.h"
#include "game/app/Config.h"

namespace vexa {
namespace {

void OpenWebPage(const char* setting, const char* usualAddress) {
  const std::string address = Settings::Text(setting, usualAddress);
  if (!address.starts_with(Config::URL_PROTOCOL_SECURE))
    return Log::Error(Format("The setting \"{0}\" is no https address", setting));
  AppEvents::OpenLink(address);
}

}  // namespace

void OuterLinks::OpenForum() { OpenWebPage("forum-url", "https://forum.vexa.example"); }

void OuterLinks::OpenChat() { OpenWebPage("chat-url", "https://chat.vexa.example"); }

void OuterLinks::OpenStore() {
  const std::string package = EscapeUrl(Config::APPSFLYER_ANDROID_PACKAGE_NAME());
  if (package.empty()) return;
  const bool isAmazon = Config::ANDROID_STORE == ANDROID_STORES::AMAZON;
  AppEvents::OpenLink((isAmazon ? "https://www.amazon.com/gp/mas/dl/android?p=" : "market://details?id=") + package);
}

}  // namespace vexa
