/*
 * Keeps a tween running back and forth, as the end of one calls FireTween to start the next the
 * other way.
 */
#include "game/ui/effects/motion/TweenMaterialValue.h"

#include "engine/draw/Material.h"

namespace vexa {

DESCRIBE_COMPONENT(TweenMaterialValue, Component, ease, matProperty, topValue, bottomValue, image, FireTween)

void TweenMaterialValue::FireTween() {
  const float from = bounce ? bottomValue : topValue, to = bounce ? topValue : bottomValue;
  bounce = !bounce;
  // A call in mid-swing replaces the running tween, so two never write the property at once.
  Tween::Cancel(tweenId);
  tweenId = Tween::Value(this, from, to, 1, [this](float value) { image->OwnMaterial()->SetFloat(matProperty, value); })
                .With(ease)
                .Then({this, &TweenMaterialValue::FireTween});
}

}  // namespace vexa
