#pragma once

#include <string>

#include "engine/core/Component.h"
#include "game/ui/framework/PageOptions.h"

namespace vexa {

/// Opens one page, dialog or control in the logged-in game, for `./play --show`.
class Preview : public Component {
  COMPONENT(Preview)

 public:
  /// What a template needs beyond the session to look as it does in the game. They stand in PreviewExamples.cpp:
  ///
  ///     const Preview::Example example("Controls/Badge", [](Object& badge) { badge.Get<Badge>()->Setup(3); });
  struct Example {
    /// For a page: its options.
    Example(std::string path, PageOptions (*options)());
    /// For a dialog, before it is shown, and for a control.
    Example(std::string path, void (*fill)(Object& copy));
  };

  /// Whether this template lies in one of the folders whose templates need the game around them.
  static bool NeedsGame(std::string_view path);
  /// For an app that has just been launched. Throws when the template is missing or broken.
  static Ref<Preview> Open(std::string path);

  /// Whether it has been opened, or has failed to.
  bool IsDone() const { return !opening.IsRunning(); }

 private:
  Task OpenAfterLogin(std::string path);

  TaskHandle opening;
};

}  // namespace vexa
