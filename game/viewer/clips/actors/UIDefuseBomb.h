#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Label;
class Slider;
}  // namespace engine

namespace vexa {

/// The bar and the seconds that run down while the viewpoint defuses.
class UIDefuseBomb : public Component {
  COMPONENT(UIDefuseBomb)

 public:
  Task CoDefuse(float durationToDefuseInSeconds);

 private:
  Needed<Slider> _defuseProgressSlider;
  Needed<Label> timeLeftText;
};

}  // namespace vexa
