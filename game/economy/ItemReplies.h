#pragma once

#include <vector>

#include "engine/core/FunctionRef.h"
#include "engine/core/Json.h"
#include "game/economy/TacticCard.h"
#include "game/skins/Skin.h"

namespace vexa {

/// Reads the team's skins and cards out of a reply's "data". A list that is missing or can't be read throws.
class ItemReplies {
 public:
  static constexpr const char* kGetCards = "tactics/get-cards";
  /// Begins the topic of each card's upgrade. What offers upgrades waits for them (`APICallManager::PostAfter`).
  static constexpr const char* kCardUpgrades = "upgrade of card ";

  static std::vector<Skin> Skins(const Json& data);
  static std::vector<TacticCard> Cards(const Json& data);

  /// For pages that keep what they show when a reply is unreadable: runs `read`, and tells whether it came through.
  /// If not, `what` and the reason go to the developers' log.
  static bool Try(std::string_view what, FunctionRef<void()> read);
};

}  // namespace vexa
