#pragma once

#include <cstdint>
#include <string>

#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"
#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

class InboxChatScrollerController;
class Inbox_Slide;
class PPClubLogoFrame;
class PlayerProfileFrame;
struct InboxButton;
struct InboxScrollerData;

/// The open message, beside the list. Each of its buttons acts on the message that it was set up for.
class InboxMessageView : public Component {
  COMPONENT(InboxMessageView)

 public:
  void Show(const InboxScrollerData& row);
  /// The reply in the field was sent.
  void ClearReply();

 private:
  void Wake() override;
  void KeepReply(const std::string& text);
  void ShowGameMessage(const InboxScrollerData& row);
  void ShowPlayerMessage(const InboxScrollerData& row);
  void ShowActions(const InboxScrollerData& row);
  void SetUpAction(MainButton& button, PlayerProfileFrame& frame, const InboxScrollerData& row,
                   const InboxButton& action);
  Callback<> ClubOpener(std::int64_t clubID);
  void SendMessage(std::int64_t userID);

  Needed<Inbox_Slide> inboxPage;
  Needed<Object> msgFromGameObj, msgFromPlayerObj, systemPicture, nextButtonHolder;
  Needed<Label> message, date, titleLabel, chatCorrespondantName;
  Needed<Image> staffPicture, clubColor;
  Needed<MainButton> buttonLeft, buttonRight, buttonCenter, buttonReply, buttonChatOtherClub;
  Needed<PlayerProfileFrame> frameLeft, frameRight, frameCenter;
  Needed<PPClubLogoFrame> clubLogo;
  Needed<InputField> inputFieldMsg;
  Needed<ScrollView> messageScroll;
  Needed<InboxChatScrollerController> inboxChatScroller;

  /// Of the preference that keeps the open chat's reply until it is sent.
  std::string replyKey;
};

}  // namespace vexa
