#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Fills the label beside it with two terms or figures in the order of `pattern`, a blank between them unless it says
/// otherwise. The second's form goes with a count before it: "1 team", "8 teams".
class TournamentCaption : public Component {
  COMPONENT(TournamentCaption)

 private:
  void Wake() override;

  std::string pattern = "{0} {1}", first, second;
};

}  // namespace vexa
