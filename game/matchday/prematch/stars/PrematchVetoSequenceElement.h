#pragma once

#include <string>

#include "game/matchday/Veto.h"
#include "game/matchday/prematch/PrematchPart.h"

namespace engine {
class CanvasGroup;
class Label;
}  // namespace engine

namespace vexa {

/// One map of the pool, which lights up as picked or slides aside as banned.
class PrematchVetoSequenceElement : public PrematchPart {
  COMPONENT(PrematchVetoSequenceElement)

 public:
  enum class Behaviour { Ban, Pick, None };

  /// A map without a veto shows as banned. A ban goes to the left for a `side` of 1, and to the right for 0.
  void Init(const Veto* vetoData, int side);
  void DoVetoElementSequence();

  std::string identifier;

 private:
  void Reveal(const Ref<CanvasGroup>& badge, Color color);

  Behaviour sequenceBehaviour = Behaviour::None;
  int goToSide = 0;

  std::string termKey;
  int index = 0;
  /// The names are crossed: what is called right lies on the left.
  float rightSideChoiceXPosition = -90, leftSideChoiceXPosition = 90;
  Needed<Label> mapNameLabel;
  Needed<Object> animationObject;
  Needed<CanvasGroup> pickHolder, banHolder;
};

}  // namespace vexa
