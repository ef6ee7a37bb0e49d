#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Fills the label beside it with two terms or figures, a blank between them.
class TournamentCaption : public Component {
  COMPONENT(TournamentCaption)

 private:
  void Wake() override;

  std::string first, second;
};

}  // namespace vexa
