/*
 * Runs a value from `fromValue` to `toValue` into the local scale, whatever the scale was before.
 */
#include "game/ui/toolkit/glides/Glide_Scale.h"

namespace vexa {

DESCRIBE_COMPONENT(Glide_Scale, Glide_Base, fromValue, toValue)

Tween Glide_Scale::Begin(float seconds) {
  return Tween::Value(this, fromValue, toValue, seconds, [this](Vec3 scale) { GetObject().SetLocalScale(scale); });
}

}  // namespace vexa
