/*
 * Makes the server calls of a tutorial step, passes their replies on and leads from one step to
 * the next. Start and complete calls both go through Call, which lets one run at a time, and come
 * back to EndStartCall or EndCompleteCall. These clear the busy flag, keep the reply, set the
 * call's field to None and raise the event. TutorialManager is then asked to initialize the step
 * again, or to complete it again if nobody listens. A fake match's reply also goes into the page
 * options, of this step after a start call and of the next step after a complete call.
 */
#include "game/tutorial/steps/TutorialTypeData.h"

#include <utility>

#include "engine/motion/Tween.h"
#include "game/net/APICallManager.h"
#include "game/net/ApiCalls.h"
#include "game/net/JsonUtility.h"
#include "game/tutorial/TutorialManager.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/framework/loading/ErrorMessageManager.h"
#include "game/ui/framework/menu/TopBarV3.h"
#include "game/ui/toolkit/language/LocalizeHelper.h"

namespace vexa {

DESCRIBE_COMPONENT(TutorialTypeData, Component, OnTutorialStart, OnTutorialComplete, DataBackup,
                   AllowTopBarHighlighting, HideTopBar, BlockScrolling, HideHomeMatchPanel, ShowHelpOnPage,
                   ProgressCheckPoint)

namespace {

constexpr int kFakeMatchRepeats = 3;
constexpr float kSecondsBetweenRepeats = 1;

// Null stands for every way of having no result: the option is missing, its pointer is empty, or
// its JSON isn't an object.
SharedJson ResultIn(const PageOptions& options) {
  const SharedJson* result = options.GetObject<SharedJson>(TutorialTypeData::kResultOption);
  return result && *result && IsObject(**result) ? *result : nullptr;
}

}  // namespace

Ref<TutorialStep> TutorialTypeData::Step() const { return Get<TutorialStep>(); }

int TutorialTypeData::LastIndex() const { return Step()->Index; }

void TutorialTypeData::LoadTutorialPage(PageState pageState) {
  const Ref<PageManager> pages = PageManager::Instance();
  // Must come before LoadingFinished is cleared. No page is asked for here, and in this class only
  // OnFinishedLoading sets the flag again, so MayShow would stay false.
  if (pageState == pages->DestinationPageState()) return;
  LoadingFinished = false;
  pages->ShowPage(pageState, TutorialPageOptions.value_or(PageOptions()));
}

void TutorialTypeData::OnFinishedLoading() {
  LoadingFinished = true;
  StartTutorialStep();
}

void TutorialTypeData::SetTopBar() const { PageManager::Instance()->topBar->ToggleVisibility(!HideTopBar, true); }

bool TutorialTypeData::MayShow() const {
  // isCalling is already false once the complete reply is in, so a kept reply together with a
  // listener is what tells that the page is still busy with it.
  const bool pageShowsReply = TutorialCompleteResult && OnCompleteCallFinished.Count() > 0;
  return LoadingFinished && !isCalling && !pageShowsReply;
}

void TutorialTypeData::FinishStep() {
  TutorialManager::Instance()->LogTutorialStepEnded(*Step());
  MoveOn();
}

void TutorialTypeData::MoveOn() {
  const Ref<TutorialManager> tutorial = TutorialManager::Instance();
  // Progress goes up to LastIndex, not just this step's own Index, because a derived step may end
  // several at once. CleanUp follows before another step or the home page is asked for.
  tutorial->UpdateTutorialProgress(LastIndex());
  CleanUp();
  if (TutorialManager::IsRunning()) return tutorial->NextForcedTutorial(false);
  tutorial->EndForcedTutorial();
  PageManager::Instance()->ShowPage(PageState::HOME);
}

bool TutorialTypeData::HasTutorialResult() const { return TutorialPageOptions && ResultIn(*TutorialPageOptions); }

void TutorialTypeData::ReceivePageOptions(const PageOptions& options) {
  if (TutorialPageOptions) return SetTutorialResult(ResultIn(options));
  TutorialPageOptions = options;
}

void TutorialTypeData::SetTutorialResult(SharedJson result) {
  // A result can arrive before any options do, from the step before. ReceivePageOptions then finds
  // options here and takes only the result from the ones it is given.
  if (!TutorialPageOptions) TutorialPageOptions.emplace();
  result ? TutorialPageOptions->Add(kResultOption, result) : TutorialPageOptions->Add(kResultOption, nullptr);
}

void TutorialTypeData::ServerCallOnTutorialStart() {
  Call(OnTutorialStart, {}, {this, &TutorialTypeData::EndStartCall});
}

void TutorialTypeData::ServerCallOnTutorialComplete(const WebFields& postData) {
  Call(OnTutorialComplete, postData, {this, &TutorialTypeData::EndCompleteCall});
}

void TutorialTypeData::Call(TutorialAPICalls call, const WebFields& fields, Answer onAnswer) {
  // Tests and sets the flag in one go; a call that comes too early is dropped and its onAnswer
  // never runs. Only the two End methods clear the flag, so each branch below has to lead to
  // onAnswer in the end.
  if (std::exchange(isCalling, true)) return;
  const Ref<APICallManager> api = APICallManager::Instance();
  // A deed that the academy refuses was done before: its present state serves as the answer.
  const Answer orPresentYouth(this, [api, onAnswer](const Json& reply) {
    if (JsonUtility::NotNull(reply, "data")) return onAnswer(reply);
    // This second answer goes straight to onAnswer, with or without data, so the request isn't
    // repeated.
    api->Post(ApiCalls::TUTORIAL_GET_YOUTH, onAnswer);
  });

  using enum TutorialAPICalls;
  switch (call) {
    case GET_FAKE_MATCH:
      return api->Post(ApiCalls::TUTORIAL_GET_FAKE_MATCH, FakeMatchReader(onAnswer, kFakeMatchRepeats));
    case CLAIM_MISSION: return api->Post(fields, ApiCalls::TUTORIAL_CLAIM_MISSION, onAnswer);
    case GET_YOUTH: return api->Post(ApiCalls::TUTORIAL_GET_YOUTH, onAnswer);
    case SPIN_YOUTH: return api->Post(ApiCalls::TUTORIAL_SPIN_YOUTH, orPresentYouth);
    case RESPIN_YOUTH: return api->Post(ApiCalls::TUTORIAL_RESPIN_YOUTH, orPresentYouth);
    case ACCEPT_SPIN: return api->Post(ApiCalls::TUTORIAL_ACCEPT_SPIN, orPresentYouth);
    // None is answered with an empty object before Call returns, and the step goes on as it does
    // after a server's reply.
    default: return onAnswer(*ParseJson("{}"));
  }
}

// The count is bound into each reader, so a reply knows how many repeats are left after it.
// isCalling stays true through them all, since only onAnswer ends the call.
TutorialTypeData::Answer TutorialTypeData::FakeMatchReader(Answer onAnswer, int repeatsLeft) {
  return {this, [this, onAnswer, repeatsLeft](const Json& reply) {
            JsonUtility::NotNull(reply, "data") ? onAnswer(reply) : RepeatFakeMatch(onAnswer, repeatsLeft);
          }};
}

// Counts down from 3: the first request and three repeats, a second apart, make four tries. If the
// fourth has no data either, repeatsLeft is 0 and the error pop-up gets the next request.
void TutorialTypeData::RepeatFakeMatch(Answer onAnswer, int repeatsLeft) {
  const Ref<APICallManager> api = APICallManager::Instance();
  // At 0 the reader starts again from 3, so a Reload that brings no data is followed by three more
  // repeats of its own.
  const Answer reader = FakeMatchReader(onAnswer, repeatsLeft > 0 ? repeatsLeft - 1 : kFakeMatchRepeats);
  const auto request =
      api->createRequest(APIRequest::Method::POST, ApiCalls::TUTORIAL_GET_FAKE_MATCH, {}, {}, reader, {}, false);
  if (repeatsLeft > 0) {
    Tween::Call(this, kSecondsBetweenRepeats, [api, request] { api->StartWaitForRequest(request); });
    return;
  }
  // Given a request that is still unsent, the pop-up's Reload sends it and leaves the page alone.
  PageManager::HideLoadingOverlay();
  PageManager::Instance()->errorMessageManager->PopError(
      LocalizeHelper::Get("Game/Error/Oops") + "\n" + LocalizeHelper::Get("Game/Error/NoDataAvailable"), request);
}

void TutorialTypeData::EndStartCall(const Json& reply) {
  // Cleared first, since a listener or the step initialized again may make the next call, which
  // Call would drop otherwise.
  isCalling = false;
  TutorialStartResult = Share(reply);
  // Reads which call was answered and resets the field in one step, so the step is initialized
  // again with no start call left to make.
  if (std::exchange(OnTutorialStart, TutorialAPICalls::None) == TutorialAPICalls::GET_FAKE_MATCH)
    SetTutorialResult(TutorialStartResult);
  OnStartCallFinished.Raise(reply);
  TutorialManager::Instance()->ReInitializeTutorialStep();
}

void TutorialTypeData::EndCompleteCall(const Json& reply) {
  const Ref<TutorialManager> tutorial = TutorialManager::Instance();
  isCalling = false;
  TutorialCompleteResult = Share(reply);
  // The match fetched at the end of this step is meant for the next one, so it is stored there
  // before listeners can move on.
  if (std::exchange(OnTutorialComplete, TutorialAPICalls::None) == TutorialAPICalls::GET_FAKE_MATCH)
    if (const Ref<TutorialTypeData> next = tutorial->GetNextTutorialTypeData())
      next->SetTutorialResult(TutorialCompleteResult);

  OnCompleteCallFinished.Raise(reply);
  // A listener may have completed the step and left with its page.
  if (OnCompleteCallFinished.Count() == 0 && tutorial->CurrentStep == Step()) tutorial->ReCompleteTutorialStep();
}

}  // namespace vexa
