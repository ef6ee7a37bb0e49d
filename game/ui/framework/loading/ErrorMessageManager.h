#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/motion/Tween.h"
#include "game/Engine.h"

namespace engine {
class CanvasGroup;
class Label;
}  // namespace engine

namespace vexa {

struct APIRequest;
class ErrorDetails;
class MainButton;

/// The one pop-up that tells the player of a failure, above pages, dialogs and the load screen. It is reached through
/// `PageManager::errorMessageManager`.
class ErrorMessageManager : public Component {
  COMPONENT(ErrorMessageManager)

 public:
  /// General, CALL_ERROR and NoConnection offer to send their request again, and any other that has failed while they
  /// were open; PageLoad offers the latest request, and Home; the other two can't be closed. Home is also offered for a
  /// request that fails again. A request that has succeeded is never sent again: the page is opened anew instead. So it
  /// is for an error without a request, unless that takes the place of one that had it.
  MEMBER_ENUM(ErrorType, General = 0, PageLoad = 1, VersionDeprecated = 2, CALL_ERROR = 3, NoConnection = 4,
              Maintenance = 5);

  /// `errorMsg` is already translated. The request is reset at once. `exception` can be unfolded below the message.
  void PopError(const std::string& errorMsg, std::shared_ptr<APIRequest> request = nullptr,
                ErrorType errorType = ErrorType::General, const std::string& exception = "");
  bool IsVisible() const { return overallErrorHolder->IsActive(); }
  void CloseError();

  /// Moves the open pop-up to the top of the screen, and leaves the page below it lit and usable.
  void MakeRoomForThePage() { SetCoversThePage(false); }

  /// The load screen's time-out. It gives the player no way past a pop-up that can't be closed, and leaves one that
  /// offers to send a request again.
  void PopTimeout();
  /// The same for requests that no load screen waits for. Once they are answered after all, the pop-up closes.
  void PopTimeout(std::vector<std::shared_ptr<APIRequest>> overdue);
  /// The page came after all. Any other error stays open.
  void CloseTimeout();

 private:
  void Wake() override { CloseError(); }

  /// Its heading and picture; none for a number that names no type.
  Ref<Object> LookOf(ErrorType type) const;
  bool IsFinal() const { return shownType == ErrorType::VersionDeprecated || shownType == ErrorType::Maintenance; }
  void SetCoversThePage(bool covers);
  void SetUpButtons();
  void RetryFailedRequests();
  void RetryUnansweredRequests();
  /// Opens the page anew afterwards, if it couldn't use an answer that it needs.
  void SendAgain(std::vector<std::shared_ptr<APIRequest>> requests, bool reopensPage = false);
  /// Most callers never showed the load screen, and so don't hide it. It stays for what the answer sends in turn, and
  /// for good when somebody has asked for it anew.
  Task FinishOnceAnswered(std::vector<std::shared_ptr<APIRequest>> requests, bool reopensPage);
  Task CloseTimeoutOnceAnswered(std::vector<std::shared_ptr<APIRequest>> overdue);
  void ReopenPage();
  void GoHome();

  Needed<CanvasGroup> canvasGroup;
  Needed<Object> overallErrorHolder, generalLook, pageLoadLook, noConnectionLook, deprecatedLook, maintenanceLook;
  Needed<MainButton> generalButton, homeButton;
  Needed<Label> generalErrorMessageTxt, userIDTxt;
  Needed<ErrorDetails> details;

  /// What the pop-up is about, as far as that is requests.
  std::vector<std::shared_ptr<APIRequest>> failedRequests;
  /// What Reload was last pressed for.
  std::vector<std::string> reloadedFunctions;
  ErrorType shownType = ErrorType::General;
  TweenId fadeIn = 0;
  TaskHandle retryWatch, lateAnswerWatch;
};

}  // namespace vexa
