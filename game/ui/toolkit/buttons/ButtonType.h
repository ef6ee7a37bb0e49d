#pragma once

#include "engine/ui/Button.h"
#include "game/Engine.h"

namespace vexa {

/// Gives the plain `Button` on its object the colour of a role, and says whether it can be used. It does so in every
/// frame, over whatever code has set.
class ButtonType : public Component {
  COMPONENT(ButtonType)

 public:
  MEMBER_ENUM(ButtonTypeMethod, Normal, Cash, Highlight, Active, Form, Unimportant, Disabled);

  ButtonTypeMethod buttonTypeMethod = ButtonTypeMethod::Normal;

 private:
  void Enable() override { Update(); }
  void Update() override;

  Needed<Button> button;
};

}  // namespace vexa
