#pragma once

#include <string>
#include <vector>

#include "game/Engine.h"

namespace engine {
class Texture;
}

namespace vexa {

/// The shirts of players without a team, by the names of their textures in `assets/RandomShirts/`.
struct TransferAgentShirtConfig {
  /// The same for one id every time; the shared generator is left as it was. None when the picture is missing.
  Ref<Texture> GetRandomShirt(int playerID);
  /// Lists all that the folder holds. An empty list does so at its first use.
  void EditorUpdateList();

  std::vector<std::string> shirts;
};
DESCRIBE(TransferAgentShirtConfig, shirts)

}  // namespace vexa
