#include <cmath>

#include "engine/core/Clock.h"
#include "game/matchday/bans/DragObject.h"
#include "game/matchday/bans/PlaneRayCast.h"

namespace vexa {

/// Slides its children into a row by their order, from its origin to the right; all but the one that is being dragged.
class BanBoardLayout : public Component {
  COMPONENT(BanBoardLayout)

 private:
  /// A tile covers all but a twentieth of its way in 0.2 s.
  static constexpr float kSpeed = 15;

  void LateUpdate() override {
    const float share = 1 - std::exp(-kSpeed * Clock::DeltaTime());
    for (Object* tile : GetObject().ChildPointers()) {
      if (dragManager->isDragging && tile == &dragManager->dragObject->GetObject()) continue;
      const Vec3 place(spacing * static_cast<float>(tile->SiblingIndex()), 0, 0);
      tile->SetLocalPosition(glm::mix(tile->LocalPosition(), place, share));
    }
  }

  float spacing = 1;
  Needed<PlaneRayCast> dragManager;
};

DESCRIBE_COMPONENT(BanBoardLayout, Component, spacing, dragManager)

}  // namespace vexa
