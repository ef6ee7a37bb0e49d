/*
 * Looks up the parent once at the start and then moves the line's points 0 and 1 in every frame.
 */
#include "game/ui/effects/motion/SimpleLineFollow.h"

namespace vexa {

DESCRIBE_COMPONENT(SimpleLineFollow, Component, lineLenght, line)

void SimpleLineFollow::Start() {
  line->SetPointCount(lineLenght);
  pingPoint = GetObject().Parent();
}

void SimpleLineFollow::Update() {
  line->SetPoint(0, pingPoint->Position());
  line->SetPoint(1, GetObject().Position());
}

}  // namespace vexa
