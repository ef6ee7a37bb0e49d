#pragma once

#include "engine/ui/Button.h"
#include "game/viewer/clips/weapons/WeaponControl.h"

namespace vexa {

/// The bench of the first-person hands: `./play --show Clips/HandsBench`.
class TestFPVAnimation : public Component {
  COMPONENT(TestFPVAnimation)

 public:
  void SetCrouching(bool crouching);
  void SetWalking(bool walking);
  void Flourish();

 private:
  void Start() override;

  void AddChoice(int index);
  void Select(int index);

  Needed<WeaponControl> _weaponControl;
  Needed<Object> choices;
  /// A toggle with a label.
  Needed<Template> choiceTemplate;
  Needed<Button> flourishButton;

  Ref<Animator> _animator;
  std::vector<WeaponId> _weaponIds;
};

}  // namespace vexa
