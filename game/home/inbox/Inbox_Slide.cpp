#include "game/home/inbox/Inbox_Slide.h"

#include <algorithm>
#include <memory>

#include "engine/motion/Tween.h"
#include "game/home/inbox/InboxMessageView.h"
#include "game/home/inbox/InboxScrollerController.h"
#include "game/home/inbox/InboxTexts.h"
#include "game/net/APICallManager.h"
#include "game/net/JsonUtility.h"
#include "game/ui/framework/PageManager.h"
#include "game/ui/toolkit/Renewal.h"

namespace vexa {

DESCRIBE_COMPONENT(Inbox_Slide, Slide, inboxScroller, frameWindow, buttonWindow, messageWindow, buttonNextMessage,
                   buttonReadAll, emptyNotice)

namespace {

using enum MainButtonColorPreset;

constexpr int kPageSize = 10, kMostMessages = 100;
/// Begins the topic of each claim.
constexpr const char* kClaims = "claim of letter ";
/// How far the first page reaches beyond a remembered row.
constexpr int kRowsPastRemembered = 5;
constexpr float kScrollToRememberedSeconds = 0.5f, kScrollToNewSeconds = 0.25f;
/// The message to come back to is kept in the page's options, which only the way back brings again.
constexpr const char* kRememberedMessage = "message_id";
constexpr const char* kRememberedRow = "message_row";

}  // namespace

bool Inbox_Slide::IsSuccess(const Json& reply) {
  return JsonUtility::IsNull(reply, "error") && JsonUtility::NotNull(reply, "data");
}

std::string Inbox_Slide::GetSlideName() const { return LocalizeHelper::Get("Users/Inbox/Inbox"); }

void Inbox_Slide::OnShow() {
  const int rememberedRow = PageManager::Instance()->GetPageOptions().GetInt(kRememberedRow);
  LoadData(rememberedRow <= kPageSize ? kPageSize : rememberedRow + kRowsPastRemembered, 0, Then::OpenFirst);
  const Ref<Renewal> renewal = GetObject().GetOrAdd<Renewal>();
  renewal->NoteLoad();
  renewal->RenewAfterPause({this, &Inbox_Slide::OpenAnew});
  MovePanelsIn();
  buttonReadAll->Setup("Users/Inbox/Mark all as read", GREY_UNDECIDED, {this, &Inbox_Slide::MarkAllAsRead});
  buttonReadAll->clickBehaviour->isForGood = true;
  buttonNextMessage->Setup("", ORANGE_IMPORTANT, {this, [this] { inboxScroller->NextUnreadMessage(); }});
  UpdateNextButton();
}

void Inbox_Slide::MovePanelsIn() {
  for (const Ref<CanvasGroup>& panel : {frameWindow, buttonWindow, messageWindow}) {
    panel->SetAlpha(0);
    panel->GetObject().SetLocalPosition({-150, 0, 0});
    Tween::Alpha(panel, 1, 0.2f).With(Ease::InCirc);
    Tween::MoveLocal(panel, Axis::X, 0, 0.1f).After(0.1f);
  }
}

void Inbox_Slide::LoadData(int limit, int offset, Then then) {
  ShowLoadingOverlay();
  // What is being claimed would else be offered again.
  APICallManager::Instance()->PostAfter(
      kClaims, {{"limit", std::to_string(limit)}, {"offset", std::to_string(offset)}}, "message/get-messages",
      {this, [this, offset, then](const Json& reply) { OnDataSuccess(reply, offset, then); }});
}

void Inbox_Slide::OnDataSuccess(const Json& reply, int offset, Then then) {
  HideLoadingOverlay();
  if (JsonUtility::NotNull(reply, "error")) return;
  const Json& data = Member(reply, "data");
  const Json& messages = Member(data, "messages");
  if (const int count = std::ssize(Elements(messages)); count == 0) {
    inboxScroller->RemoveShowMore();
  } else {
    const int received = std::max(receivedCount, offset + count);
    const int firstNew =
        inboxScroller->FillData(messages, received < std::min(Read<int>(data, "total_count"), kMostMessages));
    receivedCount = received;
    if (then == Then::OpenFirst) OpenFirstMessage();
    if (then == Then::OpenFirstNew && inboxScroller->IsMessage(firstNew))
      inboxScroller->GoToMessage(firstNew, kScrollToNewSeconds);
  }
  emptyNotice->SetActive(inboxScroller->Rows().empty());
  buttonReadAll->SetInteractable(!inboxScroller->Rows().empty());
  UpdateNextButton();
}

void Inbox_Slide::OpenFirstMessage() {
  PageOptions options = PageManager::Instance()->GetPageOptions();
  // By its id, since newer messages may have moved it down.
  const int remembered = inboxScroller->Find(options.GetLong(kRememberedMessage));
  options.Add(kRememberedMessage, 0).Add(kRememberedRow, 0);
  if (inboxScroller->IsMessage(remembered)) return inboxScroller->ReturnTo(remembered, kScrollToRememberedSeconds);
  inboxScroller->NextUnreadMessage();
}

void Inbox_Slide::ShowMoreButtonClick(bool nextMessageWasPressed) {
  LoadData(std::min(kPageSize, kMostMessages - receivedCount), receivedCount,
           nextMessageWasPressed ? Then::OpenFirstNew : Then::Stay);
}

void Inbox_Slide::UpdateNextButton() { buttonNextMessage->SetInteractable(inboxScroller->HasNext()); }

void Inbox_Slide::MarkAllAsRead() {
  const auto rows = inboxScroller->Rows();
  if (std::ranges::all_of(rows, &InboxScrollerData::isRead)) return;
  ShowLoadingOverlay();
  // Each press has its own count, so that one that failed halfway doesn't spoil the next.
  const auto awaited = std::make_shared<int>(std::ranges::count_if(rows, &InboxScrollerData::IsMessage));
  const auto onRead = [awaited](const Json&) {
    if (--*awaited == 0) PageManager::Instance()->ShowPage(PageState::INBOX);
  };
  for (const InboxScrollerData& row : rows)
    if (row.IsMessage())
      APICallManager::Instance()->Post({{"message_id", std::to_string(row.messageID)}, {"type", ""}}, kReadPath,
                                       {this, onRead});
}

void Inbox_Slide::ClaimOfferClick(std::int64_t messageID) {
  const auto onReply = [this, messageID](const Json& reply) {
    if (IsSuccess(reply)) inboxScroller->MarkClaimed(messageID);
    HideLoadingOverlay();
  };
  ShowLoadingOverlay();
  const std::string id = std::to_string(messageID);
  APICallManager::Instance()->PostDeed(kClaims + id, {{"message_id", id}}, "message/claim-message", {this, onReply});
}

void Inbox_Slide::SendMessage(std::int64_t userID, const std::string& text) {
  // It keeps a second tap from sending the message twice.
  ShowLoadingOverlay();
  const auto onSent = [this](const Json& reply) {
    if (JsonUtility::NotNull(reply, "error")) return HideLoadingOverlay();
    GetObject().Get<InboxMessageView>()->ClearReply();
    OpenAnew();
  };
  APICallManager::Instance()->Post({{"to_user_id", std::to_string(userID)}, {"message", text}}, "user/send-message",
                                   {this, onSent});
}

void Inbox_Slide::PageButtonClick(const std::string& slideInfo, const std::string& pageInfo) {
  if (slideInfo == "Staff") return RememberMessage();
  if (const PageState page = InboxTexts::PageOf(pageInfo); page != PageState::EMPTY) LeaveFor(page);
}

void Inbox_Slide::LeaveFor(PageState page, PageOptions options) {
  PageManager::Instance()->ShowPage(page, options);
  RememberMessage();
}

void Inbox_Slide::OpenAnew() {
  RememberMessage();
  PageManager::Instance()->ReloadPageWith(PageManager::Instance()->GetPageOptions());
}

void Inbox_Slide::RememberMessage() {
  const int selection = inboxScroller->Selection();
  if (!inboxScroller->IsMessage(selection)) return;
  PageManager::Instance()
      ->GetPageOptions()
      .Add(kRememberedMessage, inboxScroller->Rows()[selection].messageID)
      .Add(kRememberedRow, selection);
}

}  // namespace vexa
