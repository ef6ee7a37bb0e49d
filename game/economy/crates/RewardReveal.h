#pragma once

#include "game/economy/crates/RewardModalListElementV2.h"

namespace engine {
class Animator;
class Image;
}  // namespace engine

namespace vexa {

/// What the skin's and the card's elements share: the item spins up in 3D, the longer the rarer it is, bursts, and
/// gives way to its flat view.
class RewardReveal : public RewardModalListElementV2 {
  COMPONENT(RewardReveal)

 public:
  void Show(float delay) override { StartTask(Reveal(delay)); }
  /// Puts the flat view in place of the 3D one. The reveal's clip calls it; so may a screen that wants no reveal.
  void ShowAnimationEnd();
  void ShowRevealParticle();
  void Fall(float delay) override;

  /// From 1 to 5.
  int Rarity() const { return rarity; }
  /// From the end of its delay on.
  float SecondsToBurst() const;

 protected:
  /// Hides both views until the reveal.
  void Prepare(int itemRarity);
  /// The 3D view, before it moves.
  void ShowModel();
  /// At the burst.
  virtual void ShowTransition() {}

 private:
  Task Reveal(float delay);

  Needed<Object> flatHolder, modelHolder;
  Needed<Animator> modelAnimator;
  /// By rarity.
  std::vector<Needed<Object>> revealParticles;
  /// Takes the rarity's colour.
  Needed<Image> halo;
  /// Whether the 3D view stays after the burst, for its transition.
  bool paints = false;
  int rarity = 1;
};

}  // namespace vexa
