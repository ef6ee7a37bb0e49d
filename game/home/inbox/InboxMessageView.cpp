#include "game/home/inbox/InboxMessageView.h"

#include "engine/draw/Sprite.h"
#include "engine/platform/Preferences.h"
#include "game/app/preferences/PlayerPrefHelper.h"
#include "game/home/inbox/InboxScrollerData.h"
#include "game/home/inbox/InboxTexts.h"
#include "game/home/inbox/Inbox_Slide.h"
#include "game/home/inbox/chat/InboxChatScrollerController.h"
#include "game/home/inbox/frames/PPClubLogoFrame.h"
#include "game/home/inbox/frames/PlayerProfileFrame.h"
#include "game/home/inbox/frames/StaffConfig.h"
#include "game/ui/toolkit/UtilityFunctions.h"

namespace vexa {

DESCRIBE_COMPONENT(InboxMessageView, Component, inboxPage, msgFromGameObj, msgFromPlayerObj, systemPicture,
                   nextButtonHolder, message, date, titleLabel, chatCorrespondantName, staffPicture, clubColor,
                   buttonLeft, buttonRight, buttonCenter, buttonReply, buttonChatOtherClub, frameLeft, frameRight,
                   frameCenter, clubLogo, inputFieldMsg, messageScroll, inboxChatScroller)

namespace {

using Kind = InboxScrollerData::Kind;
using enum MainButtonColorPreset;

struct LabelArea {
  float width, x;
};
constexpr LabelArea kWholeButton{245.67f, -6.88f}, kBesideTheFrame{175, 66.4f};

/// A button of another type, or of none, is still a club's if it names this page.
std::string_view TypeOf(const InboxButton& action) {
  for (const std::string_view type : {"player", "claim_offer", "pop_cash_injection", "page", "pop_shop"})
    if (action.type == type) return type;
  return action.type == "club" || action.page == "Page_Club" ? "club" : "";
}

}  // namespace

void InboxMessageView::Wake() { inputFieldMsg->onValueChanged.Add(this, &InboxMessageView::KeepReply); }

void InboxMessageView::KeepReply(const std::string& text) {
  text.empty() ? Preferences::Delete(replyKey) : Preferences::SetText(replyKey, text);
}

void InboxMessageView::ClearReply() { inputFieldMsg->SetText(""); }

void InboxMessageView::Show(const InboxScrollerData& row) {
  const bool isFromPlayer = row.kind == Kind::Player;
  msgFromGameObj->SetActive(!isFromPlayer);
  msgFromPlayerObj->SetActive(isFromPlayer);
  nextButtonHolder->SetActive(!isFromPlayer);
  inputFieldMsg->SetActive(isFromPlayer);
  buttonReply->SetActive(isFromPlayer);
  date->SetText(row.messageTime());
  ShowActions(row);
  isFromPlayer ? ShowPlayerMessage(row) : ShowGameMessage(row);
}

void InboxMessageView::ShowGameMessage(const InboxScrollerData& row) {
  const bool isStaff = row.kind == Kind::Staff;
  staffPicture->SetActive(isStaff);
  systemPicture->SetActive(!isStaff);
  titleLabel->SetPlainText(isStaff ? StaffConfig::GetStaffTitle(row.staffType, false) : row.messageSubjectLine);
  if (isStaff) {
    staffPicture->SetSprite(StaffConfig::GetStaffSpriteLarge(row.staffType, false));
    const std::string text = LocalizeHelper::Get(Format("Staff/Messages/MSG_{0}", row.messageType), "-");
    message->SetText(InboxTexts::Fill(text, row.replaceTextToken));
  } else {
    message->SetPlainText(row.messageContent);
  }
  messageScroll->SetVerticalPosition(1);
}

void InboxMessageView::ShowPlayerMessage(const InboxScrollerData& row) {
  buttonReply->Setup("Users/Inbox/Reply", ORANGE_IMPORTANT,
                     {this, [this, sender = row.messageFromID] { SendMessage(sender); }});
  replyKey = PlayerPrefHelper::GetKey(PlayerPrefHelper::OwnTeamId(), Format("replyTo{0}", row.messageFromID));
  inputFieldMsg->SetText(Preferences::Text(replyKey));
  buttonChatOtherClub->Setup("", ClubOpener(row.messageFromClubID));
  // Team 0 would be the player's own.
  buttonChatOtherClub->SetInteractable(row.messageFromClubID != 0);
  clubLogo->Setup(static_cast<int>(row.messageFromClubID), false);
  clubColor->SetColor(UtilityFunctions::HexToColor(row.clubKit ? row.clubKit->shirt_color_1 : ""));
  chatCorrespondantName->SetPlainText(row.messageSubjectLine);
  inboxChatScroller->FillData(row.chatMessages);
}

void InboxMessageView::ShowActions(const InboxScrollerData& row) {
  for (const Ref<MainButton>& button : {buttonLeft, buttonRight, buttonCenter}) button->SetActive(false);
  const std::vector<InboxButton>& actions = row.buttonsList;
  if (actions.empty()) return;
  if (actions.size() == 1) return SetUpAction(*buttonCenter, *frameCenter, row, actions[0]);
  SetUpAction(*buttonLeft, *frameLeft, row, actions[0]);
  SetUpAction(*buttonRight, *frameRight, row, actions[1]);
}

void InboxMessageView::SetUpAction(MainButton& button, PlayerProfileFrame& frame, const InboxScrollerData& row,
                                   const InboxButton& action) {
  const std::string_view type = TypeOf(action);
  const auto setUp = [&](std::string label, Callback<> onClick) {
    button.SetActive(true);
    button.Setup("", WHITE_STANDARD, std::move(onClick));
    button.SetInteractable(type != "claim_offer" || !row.claimRecieved);
    button.SetClearHighlight(type == "claim_offer" && !row.claimRecieved);
    button.buttonLabel->SetPlainText(std::move(label));
  };
  const Callback<> openShop{this, [this] { inboxPage->LeaveFor(PageState::SHOP); }};

  if (type == "player")
    setUp(action.name, {this, [this, id = action.id] {
                          inboxPage->LeaveFor(PageState::PLAYER, PageOptions().Add("player_id", id));
                        }});
  else if (type == "club")
    setUp(action.name, ClubOpener(action.id));
  else if (type == "claim_offer")
    setUp(LocalizeHelper::Get("Misc/Buttons/Claim"),
          {this, [this, id = row.messageID] { inboxPage->ClaimOfferClick(id); }});
  else if (type == "pop_cash_injection")
    setUp(LocalizeHelper::Get("Game/Cash Injection/Cash Injection"), openShop);
  else if (type == "pop_shop")
    setUp(LocalizeHelper::Get("POP SHOP"), openShop);
  else if (type == "page")
    setUp(InboxTexts::PageNameTranslate(action.page, action.slide),
          {this, [this, action] { inboxPage->PageButtonClick(action.slide, action.page); }});

  const bool hasFrame = row.playerKit && (type == "player" || type == "club");
  frame.SetActive(hasFrame);
  if (hasFrame) frame.Setup(*row.playerKit);
  const LabelArea area = hasFrame ? kBesideTheFrame : kWholeButton;
  Object& label = button.buttonLabel->GetObject();
  label.SetWidth(area.width);
  label.SetAnchoredPosition({area.x, label.AnchoredPosition().y});
}

Callback<> InboxMessageView::ClubOpener(std::int64_t clubID) {
  return {this, [this, clubID] { inboxPage->LeaveFor(PageState::GAMEROOM, PageOptions().Add("teamID", clubID)); }};
}

void InboxMessageView::SendMessage(std::int64_t userID) {
  std::string text = inputFieldMsg->Text();
  text.erase(text.find_last_not_of(" \t\r\n") + 1);
  if (!text.empty()) inboxPage->SendMessage(userID, text);
}

}  // namespace vexa
