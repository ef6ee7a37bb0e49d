#pragma once

#include "engine/core/Component.h"
#include "engine/motion/Animator.h"
#include "game/Engine.h"

namespace vexa {

/// A crate's model, with the animator that makes it fall, rest, burst, open and close.
class Crate : public Component {
  COMPONENT(Crate)

 public:
  MEMBER_ENUM(Size, Tiny, Small, Large);

  /// Puts the model of this name (see `CrateName`) in place of any earlier one. A name without a model shows none.
  void Show(std::string_view crateName);
  /// One of the states of assets/Reward/Crate/Motion.xml.
  void Play(const std::string& state);
  /// Of that state; 0 without a model.
  float SecondsOf(std::string_view state) const;
  void Open();
  void Close();

  Size size = Size::Small;
  int index = 0;
  /// As of an `Animator`.
  bool rests = false;
  Ref<Object> crateObject;
  Ref<Animator> crateAnimator;

 private:
  void Wake() override;

  /// What it shows until it is told otherwise.
  std::string model;
};

}  // namespace vexa
