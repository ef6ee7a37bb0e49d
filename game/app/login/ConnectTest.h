#pragma once

#include "game/app/login/ConnectingSteps.h"

namespace vexa {

/// For developers: the login without a page, started by a binding. Its two labels, each with a canvas group, fade out
/// when it fails.
class ConnectTest : public Component {
  COMPONENT(ConnectTest)

 public:
  void OnShow();

 private:
  void FadeLabels(float alpha);

  Needed<Label> ConnectingText, dots;
  ConnectingSteps steps;
};

}  // namespace vexa
