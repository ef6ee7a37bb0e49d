#pragma once

#include "game/ui/toolkit/glides/Glide_Runnable.h"

namespace vexa {

/// Puts its own object at `startPos` and moves `transformToMove`, mostly the same, to the anchored position `endPos`.
/// The move goes on while it is disabled.
class Glide_LocalMove : public Glide_Runnable {
  COMPONENT(Glide_LocalMove)

 public:
  Needed<Object> transformToMove;
  Vec3 startPos{0}, endPos{0};

  void Run() override;
};

}  // namespace vexa
