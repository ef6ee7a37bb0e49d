#pragma once

#include "engine/core/Object.h"
#include "game/Engine.h"

namespace vexa {

struct CharacterAppearanceSettings;
class PlayerBase;

/// Puts players on a screen's stage.
struct SquadStage {
  /// In his own looks, or in random ones when his record has none.
  static Ref<Object> Build(const PlayerBase& player);
  static Ref<Object> Build(const CharacterAppearanceSettings& looks);
  /// Under `parent`, with the place, turn and scale of `spawnPoint`, and in its light if that is a `CharacterLocation`.
  static Ref<Object> Stand(Ref<Object> character, const Ref<Object>& parent, const Object& spawnPoint, int layer);
  /// For where a hand on the hip would stick out of his card, or into a neighbour.
  static void KeepArmsClose(Object& character);
};

}  // namespace vexa
