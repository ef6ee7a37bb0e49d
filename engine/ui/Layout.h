#pragma once

#include "engine/core/Object.h"

namespace engine {

/// A component that knows how large its object would like to be: a label, an image, a layout group. When the answer
/// changes for any other reason than the object's own size, it calls `Layout::Invalidate`.
class LayoutSource {
 public:
  virtual float PreferredWidth() = 0;
  /// At the object's present width: all widths are settled before a height is asked for.
  virtual float PreferredHeight() = 0;

 protected:
  ~LayoutSource() = default;
};

/// Brings layout groups and fitted objects up to date: once a frame, and only those in which something has changed.
class Layout {
 public:
  /// Tells that the size `object` would like has changed. It costs next to nothing where no layout depends on that.
  static void Invalidate(Object& object);
  /// Lays out at once what has changed in the layouts above `object`, its own and those below it, also while it is
  /// turned off.
  static void UpdateNow(Object& object);

 private:
  friend class LayoutController;

  /// Whether the layout that `object` is part of is being worked out right now.
  static bool IsArranging(Object& object);
};

}  // namespace engine
