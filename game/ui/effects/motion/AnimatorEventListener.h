#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Stands beside an animator and passes its clips' `<event call="CallbackFromAnimator"/>` on to code.
class AnimatorEventListener : public Component {
  COMPONENT(AnimatorEventListener)

 public:
  void Init(Callback<> action) { callback = std::move(action); }
  void CallbackFromAnimator() { callback(); }

  Callback<> callback;
};

}  // namespace vexa
