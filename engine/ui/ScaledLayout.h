#pragma once

#include "engine/ui/LayoutGroup.h"

namespace engine {

/// Lays its child out at one width, and scales it to the width there is. The height that it asks for grows with it.
class ScaledLayout : public LayoutGroup {
  COMPONENT(ScaledLayout)

 public:
  void SetContentWidth(float width);

 private:
  float ContentSize(Dimension dimension) const override;
  void Arrange(Dimension dimension) override;
  float Scale() const { return Room(Horizontal) / contentWidth_; }

  float contentWidth_ = 100;
};

}  // namespace engine
