#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/driving/Driver.h"
#include "game/Engine.h"

namespace vexa {

/// Whether a control only changes the player's view of a page, as a filter does. The page that is opened anew has
/// forgotten it.
bool OnlyChangesTheView(std::string_view path);

/// What the page on screen says: its texts, its pictures and the state of its controls, by their place. Countdowns,
/// what is typed or chosen but not yet sent, and what only passes by are left out.
class PageSight {
 public:
  /// Scrolls the page's lists to their beginning.
  explicit PageSight(Driver& driver);

  /// One line for each place that says something else, or is in only one of them.
  std::vector<std::string> DifferencesFrom(const PageSight& other) const;

 private:
  void Note(const Component& component, std::string_view verb, const std::string& value);

  std::string root;
  /// The rows of a list share their place.
  std::map<std::string, std::string> saysByPlace;
};

}  // namespace vexa
