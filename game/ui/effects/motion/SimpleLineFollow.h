#pragma once

#include "engine/draw/LineRenderer.h"
#include "game/Engine.h"

namespace vexa {

/// Keeps the line on its object stretched from the parent to the object.
class SimpleLineFollow : public Component {
  COMPONENT(SimpleLineFollow)

 private:
  void Start() override;
  void Update() override;

  /// The line's number of points, at least 2.
  int lineLenght = 2;
  Needed<LineRenderer> line;

  Ref<Object> pingPoint;
};

}  // namespace vexa
