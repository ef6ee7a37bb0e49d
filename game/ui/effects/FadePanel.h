#pragma once

#include "game/ui/effects/FadeContent.h"

namespace vexa {

/// The fade of a row or a panel; tabs' contents have the plain `FadeContent`.
class FadePanel : public FadeContent {
  COMPONENT(FadePanel)

 public:
  /// Takes the group on its object, unless a template has given it one.
  void InitializePanel();

 private:
  void Start() override { InitializePanel(); }
};

}  // namespace vexa
