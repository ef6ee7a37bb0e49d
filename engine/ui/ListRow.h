#pragma once

#include "engine/core/Component.h"

namespace engine {

/// The base of a recycling list's row views. One view shows many rows in its life: it is turned off when its row leaves
/// the screen, and turned on and filled anew for another.
class ListRow : public Component {
  COMPONENT(ListRow)

 public:
  /// The row it shows, or showed last.
  int Index() const { return index_; }
  bool IsOnScreen() const { return onScreen_; }

  /// Draws its row again, for `RecyclingList::RedrawRows`.
  virtual void Redraw() {}

 private:
  friend class RecyclingList;

  int index_ = -1;
  bool onScreen_ = false;
  Ref<const Object> original_;
};

}  // namespace engine
