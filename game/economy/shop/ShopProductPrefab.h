#pragma once

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace engine {
class Label;
}  // namespace engine

namespace vexa {

/// Strikes a former price through.
class ShopProductPrefab : public Component {
  COMPONENT(ShopProductPrefab)

 public:
  /// In the next frame, shows `strike` a little wider than what `text` says by then.
  void SetStrikeSize(Ref<Label> text, Ref<Object> strike) { StartTask(FitStrike(std::move(text), std::move(strike))); }

 private:
  Task FitStrike(Ref<Label> text, Ref<Object> strike);
};

}  // namespace vexa
