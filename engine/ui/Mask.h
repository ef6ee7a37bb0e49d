#pragma once

#include "engine/core/Component.h"
#include "engine/draw/Drawn.h"

namespace engine {

/// Shows the graphics below its object only where the graphic on its object is, as softly as that one's picture
/// ends. The graphic's colour doesn't count. Input is cut off where the graphic doesn't cover the point.
class Mask : public Component, public Drawn {
  COMPONENT(Mask)

 public:
  /// Whether the graphic is also drawn, behind what it masks.
  bool ShowsGraphic() const { return showsGraphic_; }
  void SetShowsGraphic(bool showsGraphic) { showsGraphic_ = showsGraphic; }

  void SumUp(FrameSum& sum) override;

 private:
  bool showsGraphic_ = true;
};

}  // namespace engine
