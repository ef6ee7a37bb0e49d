#pragma once

#include <cstdint>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Texture;
}  // namespace engine

namespace vexa {

/// What one tab shows. The teams' logos may come before or after it is filled.
class PostMatchContent : public Component {
  COMPONENT(PostMatchContent)

 public:
  /// What a tap on a team's logo does: nothing in the tutorial.
  static void OpenGameRoom(std::int64_t teamID);

  virtual void SetMainTeamLogo(Ref<Texture> texture) = 0;
  virtual void SetOpposingTeamLogo(Ref<Texture> texture) = 0;
  bool IsContentReady() const { return isContentReady; }

 protected:
  bool isContentReady = false;
};

}  // namespace vexa
