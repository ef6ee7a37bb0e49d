#pragma once

#include "engine/ui/CanvasGroup.h"
#include "game/Engine.h"

namespace vexa {

/// Fades the group on its object in and out, from the alpha that it has.
class FadeContent : public Component {
  COMPONENT(FadeContent)

 public:
  /// The caller turns the object on first.
  void Activate();
  /// Turns the object off when it has faded out.
  void Deactivate();

  /// Alpha a second.
  float FadeSpeed = 1.5f;
  /// Without its flag, a fade ends at once.
  bool FadeIn = true, FadeOut = false;

 protected:
  Needed<CanvasGroup> Group;

 private:
  void Update() override;
  void Begin(bool active, bool gradually);
  void EndFade();

  bool isFading = false;
  bool isActive = false;
};

}  // namespace vexa
