#pragma once

#include <string>
#include <vector>

#include "game/Engine.h"

namespace vexa {

/// The shirts of players without a team, by the names of their textures.
struct TransferAgentShirtConfig {
  std::vector<std::string> shirts;
};
DESCRIBE(TransferAgentShirtConfig, shirts)

}  // namespace vexa
