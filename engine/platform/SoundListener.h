#pragma once

#include "engine/core/Component.h"

namespace engine {

/// The player's ear. Once a scene has listeners, sound is heard only while one of them is on.
class SoundListener : public Component {
  COMPONENT(SoundListener)

  void Wake() override { Count(1, 0); }
  void Enable() override { Count(0, 1); }
  void Disable() override { Count(0, -1); }
  void Destroyed() override { Count(-1, 0); }

  static void Count(int listeners, int enabled);
};

}  // namespace engine
