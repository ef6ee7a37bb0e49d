#include "game/ui/framework/PageHistory.h"

#include <utility>

namespace vexa {

void PageHistory::Add(HistoryElement entry) {
  // A post-match entry holds its whole match, megabytes of it, so only the newest is kept. The viewer's entry before
  // an older one still leads to it.
  if (entry.pageState == PageState::MATCHES_POSTMATCH)
    std::erase_if(stack_, [](const HistoryElement& older) { return older.pageState == PageState::MATCHES_POSTMATCH; });
  addStacked_ = current_ && (stack_.empty() || current_->pageState != entry.pageState);
  if (addStacked_) stack_.push_back(*current_);
  beforeAdd_ = std::exchange(current_, std::move(entry));
}

void PageHistory::TakeBackAdd() {
  if (std::exchange(addStacked_, false)) stack_.pop_back();
  current_ = std::exchange(beforeAdd_, std::nullopt);
}

HistoryElement PageHistory::Pop() {
  const HistoryElement newest = stack_.at(stack_.size() - 1);
  stack_.pop_back();
  current_.reset();
  beforeAdd_.reset();
  addStacked_ = false;
  return newest;
}

void PageHistory::ReplaceCurrent(HistoryElement entry) {
  if (current_) current_ = std::move(entry);
}

void PageHistory::Clear() {
  stack_.clear();
  addStacked_ = false;
}

std::string PageHistory::Describe(int elementCount) const {
  std::string text = current_ ? NameOf(current_->pageState) : "";
  for (auto entry = stack_.rbegin(); entry != stack_.rend() && elementCount > 0; ++entry, --elementCount)
    text += " <- " + NameOf(entry->pageState);
  return text;
}

}  // namespace vexa
