#pragma once

#include <optional>

#include "engine/core/Component.h"
#include "engine/platform/WebRequest.h"
#include "game/ui/framework/PageOptions.h"
#include "game/ui/framework/PageState.h"

namespace vexa {

class TutorialStep;

ENUM(TutorialAPICalls, None, GET_FAKE_MATCH, CLAIM_MISSION, GET_YOUTH, SPIN_YOUTH, RESPIN_YOUTH, ACCEPT_SPIN);

/// The base of the kinds of step: the flags that pages read, and the server calls at a step's start and end.
class TutorialTypeData : public Component {
  COMPONENT(TutorialTypeData)

 public:
  /// The page option under which the first match's whole reply travels.
  static constexpr const char* kResultOption = "TutorialResult";

  /// Once, before the page is asked for.
  virtual void InitializeTutorialStep() = 0;
  /// Opens the page, unless the player is on it.
  virtual void LoadTutorialPage(PageState pageState);
  /// Comes again after every load screen.
  virtual void StartTutorialStep() = 0;
  virtual void CloseTutorialStep(Callback<>) {}
  /// Before the complete call is made.
  virtual void HideBeforeClosing() {}
  virtual void CompleteTutorialStep() = 0;
  virtual void OnMaskPressed() {}
  virtual void OnFinishedLoading();
  /// The highest `Index` of the steps that end with this one.
  virtual int LastIndex() const;

  Ref<TutorialStep> Step() const;
  void ServerCallOnTutorialStart();
  /// Does nothing while a call is under way, so that a second tap books nothing twice.
  void ServerCallOnTutorialComplete(const WebFields& postData);
  bool HasTutorialResult() const;
  /// From the step before. Options that it already has take over only the result.
  void ReceivePageOptions(const PageOptions& options);

  TutorialAPICalls OnTutorialStart = TutorialAPICalls::None;
  TutorialAPICalls OnTutorialComplete = TutorialAPICalls::None;
  /// The start call of a step that wasn't handed its result, as after a restart.
  TutorialAPICalls DataBackup = TutorialAPICalls::None;
  /// The top bar may show its marks during the step *before* this one.
  bool AllowTopBarHighlighting = false;
  bool HideTopBar = false;
  bool BlockScrolling = false;
  bool HideHomeMatchPanel = false;
  bool ShowHelpOnPage = false;
  /// A restart goes on behind the last such step.
  bool ProgressCheckPoint = false;

  std::optional<PageOptions> TutorialPageOptions;
  SharedJson TutorialStartResult, TutorialCompleteResult;
  Event<Json> OnStartCallFinished;
  /// Who listens takes over: the step waits until they have shown the reply and complete it again.
  Event<Json> OnCompleteCallFinished;

 protected:
  void SetTopBar() const;
  /// Whether its page has come, and neither the server nor a page that shows the server's reply is being waited for.
  bool MayShow() const;
  /// Logs the step and goes on to the next, or ends the tutorial.
  void FinishStep();
  /// The same without the log.
  void MoveOn();
  virtual void CleanUp() {}

 private:
  using Answer = Callback<void(const Json& reply)>;

  void Call(TutorialAPICalls call, const WebFields& fields, Answer onAnswer);
  /// Takes the fake match from a reply, or has it asked for again.
  Answer FakeMatchReader(Answer onAnswer, int repeatsLeft);
  void RepeatFakeMatch(Answer onAnswer, int repeatsLeft);
  void EndStartCall(const Json& reply);
  void EndCompleteCall(const Json& reply);
  void SetTutorialResult(SharedJson result);

  bool LoadingFinished = true;
  bool isCalling = false;
};

}  // namespace vexa
