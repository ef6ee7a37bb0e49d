#pragma once

#include <string>

#include "game/Engine.h"

namespace vexa {

/// One seed always gives the same person, for as long as the lists stay as they are.
struct CharacterSeedConfig {
  int version = 1;
  int seed = 0;
  int templateId = 0;  ///< no build reads it
};
DESCRIBE(CharacterSeedConfig, version, seed, templateId)

/// The form in which a seed is stored.
struct CharacterAppearanceSeed {
  std::string version;
  int templateId = 0;
  int seed = 0;
};
DESCRIBE(CharacterAppearanceSeed, version, templateId, seed)

}  // namespace vexa
