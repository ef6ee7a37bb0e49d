#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "game/youth/SlotRowData.h"

namespace engine {
class Animator;
class Image;
class ParticleSystem;
}  // namespace engine

namespace vexa {

class AnimatorEventListener;
class SlotSpinnerRow;

/// One reel: a strip of chips that its animator pulls from the first three to the last three. To turn again it is
/// rewound, with the chips that it stopped on copied to the front, so that nobody sees the jump.
class SlotSpinnerCollumn : public Component {
  COMPONENT(SlotSpinnerCollumn)

 public:
  /// Stands still on these chips.
  void Init(SlotColumn spin);

  void NewSpinSetup(SlotColumn spin, bool boughtNewSpin);
  void ReSpinSetup(SlotColumn spin);
  void SpinBackToDefaultSetup() { ReSpinSetup({}); }

  /// Rewinds it. A turn that waits or runs is given up, and never reports.
  void ResetSpinAnimation();
  void StartSpinAnimation(Callback<> onDone, float delay);
  void StartSpinBackToDefaultAnimation(Callback<> onDone, float delay);

  void ShowHeld(bool held) { heldMark->SetActive(held); }

 private:
  void ShowChips(const SlotColumn& spin, int firstRow);
  Task Turn(std::string trigger, Callback<> onDone, float delay);
  /// From the clip, as the reel meets its stop.
  void OnLanded();

  Needed<Animator> animator;
  Needed<AnimatorEventListener> listener;
  std::vector<Needed<SlotSpinnerRow>> slotSpinnerRows;
  Needed<Object> heldMark;
  Needed<Image> flash;
  Needed<ParticleSystem> sparks;
  std::vector<Color> rarityColors;

  /// What it stands on, or is turning to.
  SlotColumn newSpin;
  TaskHandle start;
};

}  // namespace vexa
