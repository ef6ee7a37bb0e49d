#include <algorithm>
#include <cmath>

#include "engine/core/Clock.h"
#include "game/matchday/bans/DragObject.h"
#include "game/matchday/bans/PlaneRayCast.h"

namespace vexa {

/// Slides its children into a row by their order, around its origin; all but the one that is being dragged. They and
/// their captions share the stage's width, and grow with it as far as its height allows.
class BanBoardLayout : public Component {
  COMPONENT(BanBoardLayout)

 private:
  /// A tile covers all but a twentieth of its way in 0.2 s.
  static constexpr float kSpeed = 15;
  /// On the usual screen.
  static constexpr float kUsualSpacing = 1.52f;
  static constexpr float kMostScale = 1.15f;
  /// At both sides together. It and the stage are in canvas units.
  static constexpr float kMargin = 32, kCanvasUnits = 100;

  void LateUpdate() override {
    const auto tiles = GetObject().ChildPointers();
    const float width = dragManager->GetObject().Size().x - kMargin;
    const float spacing = width / kCanvasUnits / std::ssize(tiles);
    captions->SetSize({width, captions->Size().y});
    const float share = 1 - std::exp(-kSpeed * Clock::DeltaTime());
    for (Object* tile : tiles) {
      tile->SetLocalScale(std::min(spacing / kUsualSpacing, kMostScale));
      if (dragManager->isDragging && tile == &dragManager->dragObject->GetObject()) continue;
      const Vec3 place(spacing * (tile->SiblingIndex() - 0.5f * (std::ssize(tiles) - 1)), 0, 0);
      tile->SetLocalPosition(glm::mix(tile->LocalPosition(), place, share));
    }
  }

  Needed<PlaneRayCast> dragManager;
  Needed<Object> captions;
};

DESCRIBE_COMPONENT(BanBoardLayout, Component, dragManager, captions)

}  // namespace vexa
