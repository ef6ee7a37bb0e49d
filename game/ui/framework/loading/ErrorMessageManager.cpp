#include "game/ui/framework/loading/ErrorMessageManager.h"

#include <algorithm>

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
                   noConnectionLook, deprecatedLook, maintenanceLook, generalButton, homeButton, generalErrorMessageTxt,
                   userIDTxt, details)

constexpr float kFadeInSeconds = 0.5f;
constexpr float kRaisedHeight = 134;

namespace {

/// Those that have waited for as long as a load screen may last.
std::vector<std::shared_ptr<APIRequest>> UnansweredRequests() {
  return APICallManager::Instance()->UnansweredFor(PageManager::Instance()->loadingSpinner->LoadingTimeout);
}

/// What goes out in one frame are the parts of a page, which each want an answer: a second tap comes later. And
/// settings undo one another, so that a repeated one counts.
bool AreAlike(const APIRequest& one, const APIRequest& other) {
  return one.sentAt != other.sentAt && one.kind != APIRequest::Kind::Setting && one.apiFunction == other.apiFunction &&
         one.form == other.form && one.OnSuccess.Name() == other.OnSuccess.Name();
}

/// A player whose tap seems to do nothing taps again. That is one wish, and is sent once.
std::vector<std::shared_ptr<APIRequest>> OneOfEachWish(std::vector<std::shared_ptr<APIRequest>> requests) {
  std::ranges::stable_sort(requests, {}, [](const auto& request) { return request->sentAt; });
  std::vector<std::shared_ptr<APIRequest>> wishes;
  for (const std::shared_ptr<APIRequest>& request : requests) {
    const auto alike = std::ranges::find_if(wishes, [&](const auto& wish) { return AreAlike(*wish, *request); });
    if (alike == wishes.end()) {
      wishes.push_back(request);
      continue;
    }
    APICallManager::Instance()->GiveUp(request);
    if (request->OnSuccess.IsOrphaned()) continue;
    // The page that asked first may have gone, which the callbacks of claims don't tell.
    (*alike)->OnSuccess = request->OnSuccess;
    (*alike)->OnFail = request->OnFail;
  }
  return wishes;
}

}  // namespace

void ErrorMessageManager::CloseError() {
  overallErrorHolder->SetActive(false);
  failedRequests.clear();
}

void ErrorMessageManager::PopError(const std::string& errorMsg, std::shared_ptr<APIRequest> request,
                                   ErrorType errorType, const std::string& exception) {
  if (request) request->Reset();
  const Ref<Object> look = LookOf(errorType);
  if (!look) return;
  // A page may also follow up on an open error with words of its own, and is still about that one's request.
  if (request && !std::ranges::count(failedRequests, request)) failedRequests.push_back(std::move(request));

  LookOf(shownType)->SetActive(false);
  shownType = errorType;
  lateAnswerWatch.Stop();
  look->SetActive(true);
  generalErrorMessageTxt->SetText(errorMsg);
  userIDTxt->SetText("user id: " + std::to_string(DataManager::Instance().GetUser().id));
  SetCoversThePage(true);
  SetUpButtons();
  const bool mayTellCause = !IsFinal() && errorType != ErrorType::PageLoad;
  details->Offer(mayTellCause ? exception : "");

  overallErrorHolder->SetActive(true);
  Tween::Cancel(fadeIn);
  canvasGroup->SetAlpha(0);
  fadeIn = Tween::Alpha(canvasGroup, 1, kFadeInSeconds).With(Ease::InQuad);
}

void ErrorMessageManager::PopTimeout() {
  if (IsVisible() && (IsFinal() || !failedRequests.empty())) return;
  PopError(LocalizeHelper::Get(
               "Game/Error/This loading screen is excesively long try reloading the page or wait a little longer"),
           nullptr, ErrorType::PageLoad);
}

void ErrorMessageManager::PopTimeout(std::vector<std::shared_ptr<APIRequest>> overdue) {
  PopTimeout();
  lateAnswerWatch = StartTask(CloseTimeoutOnceAnswered(std::move(overdue)));
}

Task ErrorMessageManager::CloseTimeoutOnceAnswered(std::vector<std::shared_ptr<APIRequest>> overdue) {
  const auto isAnswered = [](const std::shared_ptr<APIRequest>& request) {
    return !std::ranges::count(APICallManager::Instance()->UnansweredFor(0), request);
  };
  while (!std::ranges::all_of(overdue, isAnswered)) co_await NextFrame();
  CloseTimeout();
}

void ErrorMessageManager::CloseTimeout() {
  if (shownType == ErrorType::PageLoad) CloseError();
}

Ref<Object> ErrorMessageManager::LookOf(ErrorType type) const {
  switch (type) {
    case ErrorType::General:
    case ErrorType::CALL_ERROR: return generalLook;
    case ErrorType::PageLoad: return pageLoadLook;
    case ErrorType::NoConnection: return noConnectionLook;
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
      {this, isPageLoad ? &ErrorMessageManager::RetryUnansweredRequests : &ErrorMessageManager::RetryFailedRequests});
  // What the server never takes, or never answers readably, would else hold the player for good.
  const bool failedAgain = !IsFinal() && std::ranges::any_of(failedRequests, [this](const auto& request) {
    return std::ranges::count(reloadedFunctions, request->apiFunction) > 0;
  });
  // There is no home before the login, and the tutorial allows no way but its own.
  homeButton->SetActive((isPageLoad || failedAgain) &&
                        PageManager::Instance()->DestinationPageState() != PageState::CONNECTING &&
                        !TutorialManager::IsRunning());
  homeButton->Setup("", MainButtonColorPreset::BLUE_ALTERNATIVE, MainButtonSpritePreset::FORM,
                    {this, &ErrorMessageManager::GoHome});
}

void ErrorMessageManager::RetryFailedRequests() {
  std::vector<std::shared_ptr<APIRequest>> requests = failedRequests;
  CloseError();
  if (!ModalManager::Instance()->IsShowingRewardModal()) ModalManager::Instance()->Hide();
  if (!requests.empty()) reloadedFunctions.clear();
  for (const auto& request : requests) reloadedFunctions.push_back(request->apiFunction);
  const bool hasUnused = std::erase_if(requests, [](const auto& request) { return request->settled; }) > 0;
  if (requests.empty()) return ReopenPage();
  // A network that fails one request may have swallowed others.
  std::ranges::copy(UnansweredRequests(), std::back_inserter(requests));
  SendAgain(std::move(requests), hasUnused);
}

void ErrorMessageManager::RetryUnansweredRequests() {
  CloseError();
  const Ref<LoadSpinner> loadScreen = PageManager::Instance()->loadingSpinner;
  // A dialog that no load screen covers may itself be what waits for the reply.
  if (loadScreen->IsLoadScreenShown()) ModalManager::Instance()->CloseAllButCrates();
  loadScreen->StopInfiniteTest();
  std::vector<std::shared_ptr<APIRequest>> requests = UnansweredRequests();
  if (requests.empty()) {
    const std::shared_ptr<APIRequest> latest = APICallManager::Instance()->CurrentRequest();
    if (!latest) return PageManager::HideLoadingOverlay();
    if (latest->settled) return ReopenPage();
    requests = {latest};
  }
  SendAgain(std::move(requests));
}

void ErrorMessageManager::SendAgain(std::vector<std::shared_ptr<APIRequest>> requests, bool reopensPage) {
  requests = OneOfEachWish(std::move(requests));
  // Directly, so that the time-out begins anew also while the load screen is up.
  PageManager::Instance()->loadingSpinner->Show();
  for (const auto& request : requests) {
    request->Reset();
    APICallManager::Instance()->RetryRequest(request);
  }
  retryWatch.Stop();
  // A page that opened before the pop-up may still be loading.
  for (const auto& other : APICallManager::Instance()->UnansweredFor(0))
    if (!std::ranges::count(requests, other)) requests.push_back(other);
  // Nobody waits for a silent request: the load screen is somebody else's.
  std::erase_if(requests, [](const auto& request) { return request->silent; });
  if (!requests.empty()) retryWatch = StartTask(FinishOnceAnswered(std::move(requests), reopensPage));
}

Task ErrorMessageManager::FinishOnceAnswered(std::vector<std::shared_ptr<APIRequest>> requests, bool reopensPage) {
  const Ref<LoadSpinner> loadScreen = PageManager::Instance()->loadingSpinner;
  const int timesWanted = loadScreen->TimesWanted();
  for (std::shared_ptr<APIRequest> request : requests)
    for (; request; request = request->followUp) {
      while (APICallManager::Instance()->IsUnderWay(request)) co_await NextFrame();
      // Whoever tells of its failure hides the load screen. Later deeds wait for as long as somebody holds this one.
      if (!request->settled) co_return;
    }
  if (loadScreen->TimesWanted() != timesWanted) co_return;
  reopensPage ? ReopenPage() : loadScreen->Hide();
}

void ErrorMessageManager::ReopenPage() {
  const Ref<PageManager> pages = PageManager::Instance();
  // Only a load screen that was closed starts its time-out anew.
  pages->loadingSpinner->Hide(true);
  // A tutorial's step would show the reply that it has kept once more. The login takes the road up where it is.
  if (TutorialManager::IsRunning() && DataManager::Instance().GetUser().id != 0)
    return pages->ShowPage(PageState::CONNECTING, false);
  pages->ReloadPageWith(pages->GetPageOptions());
}

void ErrorMessageManager::GoHome() {
  CloseError();
  PageManager::Instance()->loadingSpinner->LeaveForHome();
}

}  // namespace vexa
