#pragma once

#include "game/app/login/ConnectingSteps.h"
#include "game/ui/framework/GamePage.h"

namespace engine {
class Image;
}

namespace vexa {

class MainButton;

/// The title screen: it logs in, and offers another try when that fails.
class Connecting_Page : public GamePage {
  COMPONENT(Connecting_Page)

 public:
  void Connect();

 private:
  void Wake() override;
  void Enable() override;
  void Update() override;

  void FollowLoadScreen();
  void ShowConnecting();
  void ShowFail(const std::string& err);
  void ShowRetryView(bool shown);

  Needed<Label> ConnectingText, dots, heading, advice;
  Needed<Image> icon;
  Needed<Object> connectingHolder, spinner, connectionErrorHolder;
  Needed<MainButton> retryConnectBtn;
  ConnectingSteps steps;
};

}  // namespace vexa
