#include "game/ui/framework/PageHistory.h"

#include <utility>

namespace vexa {

void PageHistory::Add(HistoryElement entry) {
  beforeAdd_ = way_;
  auto& [back, current] = way_;
  // A post-match entry holds its whole match, megabytes of it, so only the newest is kept.
  if (entry.pageState == PageState::MATCHES_POSTMATCH)
    std::erase_if(back, [](const HistoryElement& older) { return older.pageState == PageState::MATCHES_POSTMATCH; });
  if (current) {
    if (back.empty() || current->pageState != entry.pageState) back.push_back(*current);
  } else {
    // A page that is over may lead to where it was begun.
    while (!back.empty() && back.back().pageState == entry.pageState) back.pop_back();
  }
  current = std::move(entry);
}

void PageHistory::TakeBackAdd() {
  if (beforeAdd_) way_ = *std::exchange(beforeAdd_, std::nullopt);
}

HistoryElement PageHistory::Pop() {
  const HistoryElement newest = way_.back.at(way_.back.size() - 1);
  way_.back.pop_back();
  way_.current.reset();
  beforeAdd_.reset();
  return newest;
}

void PageHistory::ReplaceCurrent(HistoryElement entry) {
  if (way_.current) way_.current = std::move(entry);
}

void PageHistory::Clear() {
  way_.back.clear();
  if (beforeAdd_) beforeAdd_->back.clear();
}

std::string PageHistory::Describe(int elementCount) const {
  std::string text = way_.current ? NameOf(way_.current->pageState) : "";
  for (auto entry = way_.back.rbegin(); entry != way_.back.rend() && elementCount > 0; ++entry, --elementCount)
    text += " <- " + NameOf(entry->pageState);
  return text;
}

}  // namespace vexa
