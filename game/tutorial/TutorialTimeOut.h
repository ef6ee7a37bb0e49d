#pragma once

#include <memory>

#include "engine/core/Component.h"
#include "game/Engine.h"

namespace vexa {

struct APIRequest;

/// The tutorial's deeds wait under its mask, with no load screen and no way back. So when one stays unanswered for as
/// long as a load screen may last, this offers to send it again.
class TutorialTimeOut : public Component {
  COMPONENT(TutorialTimeOut)

 private:
  void Update() override;

  std::shared_ptr<APIRequest> watched;
  /// In real time.
  double watchedSince = 0;
};

}  // namespace vexa
