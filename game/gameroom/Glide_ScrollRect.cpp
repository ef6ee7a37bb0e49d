#include "game/gameroom/Glide_ScrollRect.h"

#include "engine/ui/ScrollView.h"

namespace vexa {

DESCRIBE_COMPONENT(Glide_ScrollRect, Glide_Base, toValue, scrollView)

Tween Glide_ScrollRect::Begin(float seconds) {
  return Tween::Value(this, scrollView->VerticalPosition(), toValue, seconds,
                      [this](float position) { scrollView->SetVerticalPosition(position); });
}

}  // namespace vexa
