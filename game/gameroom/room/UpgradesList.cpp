/*
 * Turns upgrade names into furniture by splitting them at the underscores and looking for children
 * whose names contain the words. ApplyTo switches versions off and on, and LandingPoints collects
 * positions for the sparks.
 */
#include "game/gameroom/room/UpgradesList.h"

#include <algorithm>
#include <span>

#include "engine/core/Text.h"

namespace vexa {

namespace {

/// "Plant_B_03" has three words, every other upgrade two. The last is always the version.
std::vector<std::string> WordsOf(GameRoomVisualsManager::AvailableUpgrades upgrade) {
  const std::string name = NameOf(upgrade);
  const std::vector<std::string_view> words = Split(name, '_');
  // The views look into the local name, so the words are copied before it goes out of scope.
  return {words.begin(), words.end()};
}

std::vector<Ref<Object>> ChildrenNamedWith(const Object& parent, std::span<const std::string> words) {
  std::vector<Ref<Object>> children = parent.Children();
  std::erase_if(children, [&](const Ref<Object>& child) {
    return !std::ranges::all_of(words, [&](const std::string& word) { return Contains(child->Name(), word); });
  });
  return children;
}

}  // namespace

std::vector<Ref<Object>> UpgradesList::ApplyTo(const Object& modelHolder) const {
  // Everything is switched off before anything is switched on. In a single pass, "Monitors_02"
  // could hide a "FloatingMonitors_01" that the same list had just shown.
  for (const auto upgrade : upgradesList) {
    const std::vector<std::string> words = WordsOf(upgrade);
    for (const Ref<Object>& anyVersion : ChildrenNamedWith(modelHolder, std::span(words).first(words.size() - 1)))
      anyVersion->SetActive(false);
  }

  std::vector<Ref<Object>> shown;
  for (const auto upgrade : upgradesList)
    for (const Ref<Object>& thisVersion : ChildrenNamedWith(modelHolder, WordsOf(upgrade))) {
      thisVersion->SetActive(true);
      shown.push_back(thisVersion);
    }
  return shown;
}

std::vector<Vec3> UpgradesList::LandingPoints(const Object& modelHolder) const {
  std::vector<Vec3> points;
  for (const auto upgrade : upgradesList) {
    const std::vector<std::string> words = WordsOf(upgrade);
    for (const Ref<Object>& thing : ChildrenNamedWith(modelHolder, std::span(words).first(2))) {
      // Markers are children whose names contain the second word, for "Desks_02" those with "02".
      for (const Ref<Object>& marker : ChildrenNamedWith(*thing, std::span(words).subspan(1, 1)))
        points.push_back(marker->Position());
      if (thing->ChildCount() == 0 || points.empty()) points.push_back(thing->Position());
    }
  }
  return points;
}

}  // namespace vexa
