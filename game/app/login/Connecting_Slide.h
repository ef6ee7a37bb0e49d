#pragma once

#include "game/app/login/ConnectingSteps.h"
#include "game/ui/framework/Slide.h"

namespace vexa {

class MainButton;

/// The login as one slide of a page: no load screen, and only a button after a failure.
class Connecting_Slide : public Slide {
  COMPONENT(Connecting_Slide)

 public:
  void OnShow() override;

 private:
  void Wake() override;

  void Connect();
  void ShowFail(const std::string& err);

  Needed<MainButton> retryConnect;
  ConnectingSteps steps;
};

}  // namespace vexa
