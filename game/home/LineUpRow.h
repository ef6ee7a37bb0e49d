#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vexa {

class Player;

/// One player of the home page's line-up: flag, names, role and strength.
class LineUpRow : public Component {
  COMPONENT(LineUpRow)

 public:
  /// Also turns the row on.
  void Show(const Player& player);

 private:
  Needed<Image> flag, strengthBar;
  Needed<Label> nickname, fullName, role, strength;
};

}  // namespace vexa
