#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "game/ui/framework/PageOptions.h"

namespace vexa {

/// Opens one page, dialog, row or control in the logged-in game, for `./play --show`. What it opens is named by its
/// template's path, and a further example of one template by that and a word: "Pages/Youth_Page#demo".
class Preview : public Component {
  COMPONENT(Preview)

 public:
  using Fill = std::function<void(Object& copy)>;

  /// What a template needs beyond the session to look as it does in the game. They stand beside their feature:
  ///
  ///     const Preview::Example example("Controls/Badge", [](Object& badge) { badge.Get<Badge>()->Setup(3); });
  struct Example {
    /// For a template that needs the game around it, and lies in no folder that says so.
    Example(const char* name);
    /// For a page: its options.
    Example(const char* name, PageOptions (*options)());
    /// For a dialog before it is shown, a row, a control, or a page that has started.
    Example(const char* name, void (*fill)(Object& copy));
    /// For one that has to wait, as for the server. It ends with `Show`.
    Example(const char* name, Task (*open)(Preview& preview));
  };

  /// Whether it has an example, or lies in one of the folders whose templates need the game around them.
  static bool NeedsGame(std::string_view name);
  /// All that do, sorted.
  static std::vector<std::string> Names();
  /// For an app that has just been launched. Throws when the template is missing or broken, or has no such example.
  static Ref<Preview> Open(std::string name);

  /// Whether it has been opened, or has failed to.
  bool IsDone() const { return !opening.IsRunning(); }

  void Show(Fill fill = [](Object&) {});
  void Show(PageOptions options);

 private:
  Task OpenAfterLogin(std::string name);
  Task FillPage(Fill fill);

  std::string path;
  TaskHandle opening;
};

}  // namespace vexa
