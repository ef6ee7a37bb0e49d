#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Template;
}

namespace vexa {

/// Makes the icons that pop up in the training's bar, and clears them away. Each waits for its trigger "Pop".
class PopIconHandler : public Component {
  COMPONENT(PopIconHandler)

 public:
  MEMBER_ENUM(PopIconType, CASH, LADDER, TRAINING, YOUTH, TACTICS_COMMON, TACTICS_UNCOMMON, TACTICS_RARE,
              TACTICS_EXCEPTIONAL, TACTICS_LEGENDARY);

  /// At a place in the world. Throws for an unknown type.
  Ref<Object> PopIcon(PopIconType type, const Ref<Object>& parent, Vec2 position);
  void ClearAllIcons();
  /// Counts from 1; an unknown rarity is common.
  static PopIconType GetTacticsIconTypeFromRarity(int rarity);

 private:
  /// By type.
  std::vector<Needed<Template>> iconTemplates;
  std::vector<Ref<Object>> icons;
};

}  // namespace vexa
