#pragma once

#include <string>
#include <vector>

#include "engine/draw/Texture.h"
#include "game/ui/toolkit/LazyLoadImage.h"
#include "game/ui/toolkit/buttons/MainButton.h"
#include "game/ui/toolkit/buttons/MainButtonDivided.h"

namespace vexa {

/// Puts the controls of the page "Samples/Controls" into the states that only code can give them.
class ControlsSample : public Component {
  COMPONENT(ControlsSample)

 public:
  /// Makes the page anew in this language.
  void ShowIn(const std::string& language);

 private:
  void Wake() override;

  Needed<MainButton> sell, buy, tokensReady, tokensWaiting, tokensSoon, pictured, shaking;
  Needed<MainButtonDivided> sale;
  std::vector<Needed<Countdown>> countdowns;
  Needed<LazyLoadImage> logo;
  Needed<Texture> portrait;
};

}  // namespace vexa
