#pragma once

namespace vexa {

/// What every back input does.
class BackLogic {
 public:
  /// Closes the open dialog, or else returns to the page before. A crate closes once its content was shown. Nothing
  /// happens during the forced tutorial or while the load screen shows.
  static void GoBack();
};

}  // namespace vexa
