#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Keeps its object's scale in proportion to the screen.
class QuadScaleToAspectRatio : public Component {
  COMPONENT(QuadScaleToAspectRatio)

 public:
  /// The screen's size against 1280 × 720.
  static Vec2 GetPageScale();

  Vec2 OriginalSize{1};

 private:
  void Start() override;
  void Rescale() { GetObject().SetLocalScale({OriginalSize * GetPageScale(), 1}); }
};

}  // namespace vexa
