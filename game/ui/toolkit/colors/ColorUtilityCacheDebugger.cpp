/*
 * Compares the registry's keys with its own list on each update and appends the new ones. Entries
 * already listed aren't refreshed.
 */
#include "game/ui/toolkit/colors/ColorUtilityCacheDebugger.h"

#include <algorithm>

#include "game/ui/toolkit/colors/ColorUtility.h"

namespace vexa {

DESCRIBE_COMPONENT(ColorUtilityCacheDebugger, Component, ColorEntries)

void ColorUtilityCacheDebugger::Update() {
  const ColorUtility& registry = ColorUtility::Instance();
  // `GetKeys` returns a copy and has released the lock by now, so `GetColor` can take it inside
  // the loop.
  for (const std::string& key : registry.GetKeys())
    if (std::ranges::find(ColorEntries, key, &ColorEntry::VaultKey) == ColorEntries.end())
      ColorEntries.push_back({key, registry.GetColor(key)});
}

}  // namespace vexa
