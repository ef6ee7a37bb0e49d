#pragma once

#include <string>

#include "engine/core/Callback.h"
#include "game/ui/framework/dialogs/Modal.h"

namespace vexa {

/// The base of the dialogs that each edit one setting of a list. A dialog changes nothing itself: it answers once, and
/// its opener applies the answer and removes it.
class FilterDialog : public Modal {
  COMPONENT(FilterDialog)

 public:
  /// What the two numbers mean is up to each dialog.
  struct Choice {
    int fromIndex = 0;
    int toIndex = 0;
    std::string name = {};
  };
  using Answer = Callback<void(const Choice&)>;

  /// The OK button.
  void OnClick() { Tell(Chosen()); }
  /// The cross.
  void OnCloseClick();

  /// Runs when it has gone without an answer.
  Callback<> OnDismissed;

 protected:
  virtual Choice Chosen() const = 0;
  /// Answers, or closes when its opener has gone with its page.
  void Tell(const Choice& choice) { OnClickCallback.IsOrphaned() ? Close() : OnClickCallback(choice); }

  Answer OnClickCallback;

 private:
  /// Whether the cross does what the OK button does.
  bool answersOnClose = false;
};

}  // namespace vexa
