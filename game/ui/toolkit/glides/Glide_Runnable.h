#pragma once

#include "engine/motion/Tween.h"
#include "game/Engine.h"

namespace vexa {

/// A ready-made tween that a template can start: `onClick="Glide_Scale.Run"`.
class Glide_Runnable : public Component {
  COMPONENT(Glide_Runnable)

 public:
  float time = 0;
  Ease ease = Ease::Linear;

  virtual void Run() = 0;
};

}  // namespace vexa
