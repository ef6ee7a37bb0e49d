#include "game/viewer/feed/ViewerFeed.h"

#include <algorithm>

#include "engine/assets/Template.h"
#include "engine/core/Log.h"
#include "engine/ui/ScrollView.h"
#include "game/viewer/feed/FeedEntryHandlerV2.h"
#include "game/viewer/feed/KillFeedCardHolder.h"

namespace vexa {

DESCRIBE_COMPONENT(ViewerFeed, Component, KillFeedScrollRect, container, rowTemplate, cardRowTemplate, MaxMessages,
                   AutoScrollToBottom)

void ViewerFeed::AddMessage(FeedEntryData msg) {
  if (msg.msgTypeID == MatchTypes::Type::NOTHING) {
    Log::Info("Message Type not specified");
    return KillFeedUpdate();
  }
  msg.isBackground = messages.size() % 2 == 0;
  messages.push_back(rowTemplate->Instantiate(container));
  messages.back()->Get<FeedEntryHandlerV2>()->Init(std::move(msg));
  if (std::ssize(messages) > MaxMessages) {
    messages.front()->Destroy();
    messages.pop_front();
  }
  KillFeedUpdate();
}

void ViewerFeed::EventDelayedMessage(FeedEntryData feedEntry, float seconds) {
  StartTask(AddLater(std::move(feedEntry), seconds));
}

Task ViewerFeed::AddLater(FeedEntryData feedEntry, float seconds) {
  co_await Seconds(seconds);
  AddMessage(std::move(feedEntry));
}

void ViewerFeed::AddCards(const TacticCard* left, const TacticCard* right) {
  messages.push_back(cardRowTemplate->Instantiate(container));
  messages.back()->Get<KillFeedCardHolder>()->Init(left, right);
}

void ViewerFeed::ClearAllMessages() {
  // Rows that are still on their way belong to the round that is over.
  StopAllTasks();
  for (const Ref<Object>& row : std::exchange(messages, {})) row->Destroy();
  KillFeedUpdate();
}

void ViewerFeed::KillFeedUpdate() {
  if (AutoScrollToBottom) StartTask(SmoothScrollKillFeed());
}

Task ViewerFeed::SmoothScrollKillFeed() {
  for (int divisor = 15; divisor >= 2; --divisor) {
    // Asked a frame after the row came, when the list has its new length.
    co_await NextFrame();
    // He holds what he reads.
    if (KillFeedScrollRect->IsDragged()) co_return;
    const float y = KillFeedScrollRect->VerticalPosition();
    KillFeedScrollRect->SetVerticalPosition(std::max(y - y / divisor, 0.f));
  }
}

}  // namespace vexa
