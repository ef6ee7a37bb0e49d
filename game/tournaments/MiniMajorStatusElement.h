#pragma once

#include <optional>
#include <vector>

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/Engine.h"

namespace vexa {

/// A bar with a notch between the major's stages, filled as far as the team has come.
class MiniMajorStatusElement : public Component {
  COMPONENT(MiniMajorStatusElement)

 public:
  /// 0 to 5; any other stage leaves the bar empty.
  void Init(int stage);

  int majorStageAsInt = 0;
  /// Whether they show is the caller's business.
  Needed<Label> EliminatedLabel;
  Needed<Image> EliminatedGlow;

 private:
  void SetupFill();

  Needed<Image> barFill;
  std::vector<Needed<Image>> notches;
  /// The template's, which the last stage has.
  std::optional<float> fullWidth;
};

}  // namespace vexa
