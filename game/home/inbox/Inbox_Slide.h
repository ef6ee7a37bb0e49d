#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Json.h"
#include "engine/ui/CanvasGroup.h"
#include "game/ui/framework/PageOptions.h"
#include "game/ui/framework/PageState.h"
#include "game/ui/framework/Slide.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

class InboxScrollerController;

/// The inbox: its pages of messages, and what their buttons ask of the server or lead to.
class Inbox_Slide : public Slide {
  COMPONENT(Inbox_Slide)

 public:
  static constexpr const char* kReadPath = "message/read-message";

  static bool IsSuccess(const Json& reply);

  void OnShow() override;
  std::string GetSlideName() const override;

  void ShowMoreButtonClick(bool nextMessageWasPressed);
  void UpdateNextButton();

  void ClaimOfferClick(std::int64_t messageID);
  void SendMessage(std::int64_t userID, const std::string& text);
  void PageButtonClick(const std::string& slideInfo, const std::string& pageInfo);
  /// The inbox will come back to the message that is open now.
  void LeaveFor(PageState page, PageOptions options = {});

 private:
  /// What follows when a page of messages is listed.
  enum class Then { OpenFirst, Stay, OpenFirstNew };

  void MovePanelsIn();
  void LoadData(int limit, int offset, Then then);
  void OnDataSuccess(const Json& reply, int offset, Then then);
  void OpenFirstMessage();
  void MarkAllAsRead();
  void OpenAnew();
  void RememberMessage();

  Needed<InboxScrollerController> inboxScroller;
  Needed<CanvasGroup> frameWindow, buttonWindow, messageWindow;
  Needed<MainButton> buttonNextMessage, buttonReadAll;
  Needed<Object> emptyNotice;

  /// Also those that weren't listed.
  int receivedCount = 0;
};

}  // namespace vexa
