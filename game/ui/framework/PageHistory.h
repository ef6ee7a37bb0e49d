#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/ui/framework/PageOptions.h"
#include "game/ui/framework/PageState.h"

namespace vexa {

struct HistoryElement {
  PageState pageState;
  PageOptions options;
};

/// The pages to go back to, and the entry of the latest page that was opened with history.
class PageHistory {
 public:
  /// Makes it the current entry. The one before is stacked, unless it is of the same page and a way back exists.
  void Add(HistoryElement entry);
  /// Forgets the current entry, whose page is over.
  void DropCurrent() { way_.current.reset(); }
  /// Undoes the `Add` just before, for a page that never came.
  void TakeBackAdd();
  /// The newest stacked entry. The page being left is forgotten. Only when one `Exists`.
  HistoryElement Pop();
  const std::optional<HistoryElement>& Current() const { return way_.current; }
  /// Does nothing without a current entry.
  void ReplaceCurrent(HistoryElement entry);

  bool Exists() const { return !way_.back.empty(); }
  /// The current entry stays.
  void Clear();
  /// The current entry and up to this many earlier ones: "HOME <- INBOX <- HOME".
  std::string Describe(int elementCount) const;

 private:
  struct Way {
    std::vector<HistoryElement> back;
    std::optional<HistoryElement> current;
  };

  Way way_;
  std::optional<Way> beforeAdd_;
};

}  // namespace vexa
