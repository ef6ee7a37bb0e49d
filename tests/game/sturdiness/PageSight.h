#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/driving/Driver.h"
#include "game/Engine.h"

namespace vexa {

/// Names of controls that only change the player's view of a page, as filters do. The storm leaves them alone, since
/// the page that is opened anew has forgotten them.
extern const std::vector<std::string> kViewControls;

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
