#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

/// Seeds that somebody chose for their looks. The set bears its object's name.
class CuratedSeeds : public Component {
  COMPONENT(CuratedSeeds)

 public:
  /// The path of the list that they were chosen for.
  std::string items;
  std::vector<int> seeds;
};

}  // namespace vexa
