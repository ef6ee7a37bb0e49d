#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Scales `content`, which keeps its own size, so that it fills this object's width or height and sticks out of
/// neither.
class ScaleToFit : public Component {
  COMPONENT(ScaleToFit)

 public:
  /// Once more, after the content's own size has changed.
  void Fit();

 private:
  void Wake() override { Fit(); }
  void SizeChanged() override { Fit(); }

  Needed<Object> content;
};

}  // namespace vexa
