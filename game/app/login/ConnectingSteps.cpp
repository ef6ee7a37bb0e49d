#include "game/app/login/ConnectingSteps.h"

#include "engine/core/Clock.h"
#include "engine/ui/Label.h"
#include "game/app/login/LoginManager.h"
#include "game/app/login/TokenStores.h"
#include "game/ui/toolkit/language/Localization.h"

namespace vexa {
namespace {

constexpr double kLeastSecondsOnScreen = 0.5;
constexpr double kSecondsADot = 0.5;
/// From the end of the text to the middle of the dots' label.
constexpr float kDotsOffset = 45;

}  // namespace

void ConnectingSteps::Begin(Callback<void(const std::string&)> showFail) {
  LoginManager::Instance().OnConnectFail = std::move(showFail);
  connectTime = Clock::RealTime();
}

Task ConnectingSteps::Connect() const {
  LoginManager& login = LoginManager::Instance();
  if (login.GivesUp()) co_return login.OnConnectFail("the server keeps rejecting the session");
  if (!TokenStores::Instance().ResolveLoginToken()) co_return login.OnConnectFail(kCannotSave);
  const double remaining = kLeastSecondsOnScreen - (Clock::RealTime() - connectTime);
  if (remaining > 0) co_await Seconds(remaining);
  login.Connect(false);
}

Task ConnectingSteps::AnimateDots(Ref<Label> text, Ref<Label> dots) {
  Object& place = dots->GetObject();
  const bool mirrored = Localization::Instance().CurrentLanguage().rightToLeft;
  const float x = text->PreferredWidth() / 2 + kDotsOffset;
  if (mirrored) place.SetLocalScale({-1, 1, 1});
  place.SetLocalPosition({mirrored ? -x : x, place.LocalPosition().y, 0});
  for (;;)
    for (const char* shown : {".", "..", "...", ""}) {
      dots->SetText(shown);
      co_await Seconds(kSecondsADot);
    }
}

}  // namespace vexa
