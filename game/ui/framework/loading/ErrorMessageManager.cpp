#include "game/ui/framework/loading/ErrorMessageManager.h"

#include "engine/ui/CanvasGroup.h"
#include "game/app/DataManager.h"
#include "game/net/APICallManager.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/dialogs/ModalManager.h"
#include "game/ui/framework/loading/ErrorDetails.h"
#include "game/ui/framework/loading/LoadSpinner.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(ErrorMessageManager, Component, canvasGroup, overallErrorHolder, generalLook, pageLoadLook,
                   deprecatedLook, maintenanceLook, generalButton, homeButton, generalErrorMessageTxt, userIDTxt,
                   details)

constexpr float kFadeInSeconds = 0.5f;
constexpr float kRaisedHeight = 134;

void ErrorMessageManager::PopError(const std::string& errorMsg, std::shared_ptr<APIRequest> request,
                                   ErrorType errorType, const std::string& exception) {
  if (request) {
    failedRequest = std::move(request);
    failedRequest->Reset();
  }
  const Ref<Object> look = LookOf(errorType);
  if (!look) return;

  LookOf(shownType)->SetActive(false);
  shownType = errorType;
  overdueRequest = nullptr;
  look->SetActive(true);
  generalErrorMessageTxt->SetText(errorMsg);
  userIDTxt->SetText("user id: " + std::to_string(DataManager::Instance().GetUser().id));
  SetCoversThePage(true);
  SetUpButtons();
  details->Offer(look == generalLook ? exception : "");

  overallErrorHolder->SetActive(true);
  Tween::Cancel(fadeIn);
  canvasGroup->SetAlpha(0);
  fadeIn = Tween::Alpha(canvasGroup, 1, kFadeInSeconds).With(Ease::InQuad);
}

void ErrorMessageManager::PopTimeout() {
  if (IsVisible() && IsFinal()) return;
  PopError(LocalizeHelper::Get(
               "Game/Error/This loading screen is excesively long try reloading the page or wait a little longer"),
           nullptr, ErrorType::PageLoad);
}

void ErrorMessageManager::PopTimeout(std::shared_ptr<APIRequest> overdue) {
  PopTimeout();
  overdueRequest = std::move(overdue);
  StartTask(CloseTimeoutOnceAnswered());
}

Task ErrorMessageManager::CloseTimeoutOnceAnswered() {
  while (overdueRequest && !overdueRequest->succeeded) co_await NextFrame();
  if (std::exchange(overdueRequest, nullptr)) CloseTimeout();
}

void ErrorMessageManager::CloseTimeout() {
  if (shownType == ErrorType::PageLoad) CloseError();
}

Ref<Object> ErrorMessageManager::LookOf(ErrorType type) const {
  switch (type) {
    case ErrorType::General:
    case ErrorType::CALL_ERROR: return generalLook;
    case ErrorType::PageLoad: return pageLoadLook;
    case ErrorType::VersionDeprecated: return deprecatedLook;
    case ErrorType::Maintenance: return maintenanceLook;
  }
  return {};
}

void ErrorMessageManager::SetCoversThePage(bool covers) {
  overallErrorHolder->Get<Image>()->SetEnabled(covers);
  details->GetObject().SetAnchoredPosition({0, covers ? 0 : kRaisedHeight});
}

void ErrorMessageManager::SetUpButtons() {
  const bool isPageLoad = shownType == ErrorType::PageLoad;
  generalButton->SetActive(!IsFinal());
  generalButton->Setup(
      "Buttons/Reload", MainButtonColorPreset::ORANGE_IMPORTANT,
      {this, isPageLoad ? &ErrorMessageManager::RetryLatestRequest : &ErrorMessageManager::RetryFailedRequest});
  // A request that the server will never take would else hold the player for good.
  const bool failedAgain = !IsFinal() && failedRequest && failedRequest == reloadedRequest.lock();
  // There is no home before the login, and the tutorial allows no way but its own.
  homeButton->SetActive((isPageLoad || failedAgain) &&
                        PageManager::Instance()->DestinationPageState() != PageState::CONNECTING &&
                        !TutorialManager::Instance()->CheckForForcedTutorial());
  homeButton->Setup("", MainButtonColorPreset::BLUE_ALTERNATIVE, MainButtonSpritePreset::FORM,
                    {this, &ErrorMessageManager::GoHome});
}

void ErrorMessageManager::RetryFailedRequest() {
  CloseError();
  ModalManager::Instance()->Hide();
  if (!failedRequest || failedRequest->succeeded) return ReopenPage();
  reloadedRequest = failedRequest;
  SendAgain(failedRequest);
}

void ErrorMessageManager::RetryLatestRequest() {
  CloseError();
  ModalManager::Instance()->HideInstantly();
  PageManager::Instance()->loadingSpinner->StopInfiniteTest();
  const std::shared_ptr<APIRequest> latest =
      overdueRequest ? overdueRequest : APICallManager::Instance()->CurrentRequest();
  if (!latest) return PageManager::HideLoadingOverlay();
  if (latest->succeeded) return ReopenPage();
  latest->Reset();
  SendAgain(latest);
}

void ErrorMessageManager::SendAgain(const std::shared_ptr<APIRequest>& request) {
  // Directly, so that the time-out begins anew also while the load screen is up.
  PageManager::Instance()->loadingSpinner->Show();
  APICallManager::Instance()->RetryRequest(request);
  retryWatch.Stop();
  // Nobody waits for a silent request: the load screen is somebody else's.
  if (!request->silent) retryWatch = StartTask(HideLoadScreenOnceAnswered(request));
}

Task ErrorMessageManager::HideLoadScreenOnceAnswered(std::shared_ptr<APIRequest> request) {
  const Ref<LoadSpinner> loadScreen = PageManager::Instance()->loadingSpinner;
  const int timesWanted = loadScreen->TimesWanted();
  for (; request; request = request->followUp)
    while (!request->succeeded) co_await NextFrame();
  if (loadScreen->TimesWanted() == timesWanted) loadScreen->Hide();
}

void ErrorMessageManager::ReopenPage() {
  const Ref<PageManager> pages = PageManager::Instance();
  // Only a load screen that was closed starts its time-out anew.
  pages->loadingSpinner->Hide(true);
  // A tutorial's step would show the reply that it has kept once more. The login takes the road up where it is.
  if (TutorialManager::Instance()->CheckForForcedTutorial() && DataManager::Instance().GetUser().id != 0)
    return pages->ShowPage(PageState::CONNECTING, false);
  pages->ReloadPageWith(pages->GetPageOptions());
}

void ErrorMessageManager::GoHome() {
  CloseError();
  PageManager::Instance()->loadingSpinner->LeaveForHome();
}

}  // namespace vexa
