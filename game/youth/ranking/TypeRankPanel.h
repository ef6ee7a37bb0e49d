#pragma once

#include "engine/ui/Label.h"
#include "game/squad/roles/TypeRank.h"

namespace vexa {

/// One player's row in a role's ranking.
class TypeRankPanel : public Component {
  COMPONENT(TypeRankPanel)

 public:
  void SetData(const TypeRank& typeRank);

 private:
  Needed<Label> NameLabel, ScoreLabel;
  Needed<Object> highlight;
};

}  // namespace vexa
