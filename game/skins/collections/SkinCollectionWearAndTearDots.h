#pragma once

#include <array>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

class StarSteppedProgressBar;

/// Marks the wear classes in which the team owns a design, on the stepped bar beside it.
class SkinCollectionWearAndTearDots : public Component {
  COMPONENT(SkinCollectionWearAndTearDots)

 public:
  /// By wear index.
  using Owned = std::array<bool, 5>;

  void SetupDots(const Owned& owned);

 private:
  Needed<StarSteppedProgressBar> bar;
};

}  // namespace vexa
