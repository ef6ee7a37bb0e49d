#include "game/app/login/Connecting_Page.h"

#include "engine/draw/Sprite.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/app/login/LoginManager.h"
#include "game/net/APICallManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/framework/loading/ErrorMessageManager.h"
#include "game/ui/framework/loading/LoadSpinner.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(Connecting_Page, GamePage, ConnectingText, dots, connectingHolder, spinner, connectionErrorHolder,
                   retryConnectBtn, icon, heading, advice)

void Connecting_Page::Wake() { retryConnectBtn->Setup("Game/Retry", {this, &Connecting_Page::Connect}); }

void Connecting_Page::Enable() {
  ModalManager::Instance()->CloseAllButCrates();
  steps.Begin({this, &Connecting_Page::ShowFail});
  StartTask(ConnectingSteps::AnimateDots(ConnectingText, dots));
  Connect();
}

void Connecting_Page::Update() {
  spinner->SetLocalEuler({0, 0, static_cast<float>(std::fmod(Clock::GameTime(), 1) * 360)});
  FollowLoadScreen();
  // The error pop-up would half cover the retry view, and has a retry of its own.
  const bool popUpIsOpen = PageManager::Instance()->errorMessageManager->IsVisible();
  connectionErrorHolder->SetActive(!connectingHolder->IsActive() && !popUpIsOpen);
}

void Connecting_Page::FollowLoadScreen() {
  // The error pop-up sends the login again without this page, which shows through the load screen.
  const Ref<LoadSpinner> loadScreen = PageManager::Instance()->loadingSpinner;
  if (loadScreen->IsLoadScreenShown() && !loadScreen->IsFadingOut()) return ShowRetryView(false);

  // Others hide the load screen too, but its time-out is the only way out of a login that hangs.
  const std::shared_ptr<APIRequest> latest = APICallManager::Instance()->CurrentRequest();
  const bool awaitsLogin = latest && latest->apiFunction == LoginManager::API_CALL_CONNECT && !latest->call.IsDone();
  if (awaitsLogin) ShowConnecting();
}

void Connecting_Page::Connect() {
  ShowConnecting();
  StartTask(steps.Connect());
}

void Connecting_Page::ShowConnecting() {
  // Directly, so that the time-out runs also when a rejected request has just begun to fade the load screen out.
  PageManager::Instance()->loadingSpinner->Show();
  ShowRetryView(false);
}

void Connecting_Page::ShowFail(const std::string& err) {
  PageManager::HideLoadingOverlay();
  const bool cannotSave = err == ConnectingSteps::kCannotSave;
  icon->SetSprite(Sprite::Load(cannotSave ? "Icons/warning" : "Icons/no-connection"));
  heading->SetText(LocalizeHelper::Get(cannotSave ? "Game/Error/Cannot Save" : "Game/Connection fail"));
  advice->SetText(LocalizeHelper::Get(cannotSave ? "Game/Error/Free some space" : "Game/Error/Check your connection"));
  ShowRetryView(true);
}

void Connecting_Page::ShowRetryView(bool shown) {
  connectingHolder->SetActive(!shown);
  retryConnectBtn->SetActive(shown);
}

}  // namespace vexa
