#pragma once

#include "game/skins/Skin.h"

namespace vexa {

/// A team's progress in the skin collections, from "skin/get-skins-collected". All lists keep the reply's order.
struct SkinCollectionsData {
  /// One group of a collection's skins.
  struct Collected {
    static Collected CollectedFromToken(const Json& data);

    std::string collectionType;
    bool isCompleted = false;
    bool isClaimed = false;
    int rarity = 0;
    std::string wearQualityName;  ///< the key, such as "ft"
    int wearQualityIndex = 0;
    std::vector<Skin> collectedSkins;
  };

  struct SkinsCollection {
    static SkinsCollection SkinsCollectionFromToken(const Json& data);

    std::int64_t teamId = 0;
    int collectionId = 0;
    float progress = 0;  ///< in percent, unclamped
    std::vector<Collected> collecteds;
  };

  static SkinCollectionsData SkinCollectionsDataFromToken(const Json& data);

  std::vector<SkinsCollection> skinsCollections;
};

}  // namespace vexa
