#pragma once

#include <vector>

#include "game/skins/tiles/WeaponTile.h"

namespace vexa {

class SkinCollectionWearAndTearDots;

/// One design of a collection, whose type id the template gives as `indexInList`.
class SkinCollectionsWeaponTile : public WeaponTile {
  COMPONENT(SkinCollectionsWeaponTile)

 public:
  /// The team's copies of its design; none shows the question mark. The picture waits for `SetIcon`.
  void SetSkins(const std::vector<Skin>& skinsOfThisTypeID);
  /// Asks for the picture, once.
  void SetIcon();

  bool hidden = true;
  bool iconInitialized = false;

 private:
  Needed<Object> questionMark;
  Needed<SkinCollectionWearAndTearDots> skinCollectionWearAndTearDots;
  bool removeTypeLabel = false;
};

}  // namespace vexa
