#pragma once

#include <optional>

#include "engine/ui/Label.h"
#include "game/squad/roles/TypeRank.h"

namespace vexa {

/// One player's row in a role's ranking.
class TypeRankPanel : public Component {
  COMPONENT(TypeRankPanel)

 public:
  void SetData(const TypeRank& rank) { typeRank = rank; }
  void ReloadPanel();

 private:
  Needed<Label> NameLabel, ScoreLabel;
  Needed<Object> highlight;

  std::optional<TypeRank> typeRank;
};

}  // namespace vexa
