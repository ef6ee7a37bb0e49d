#include "game/app/login/Connecting_Slide.h"

#include "game/ui/toolkit/buttons/MainButton.h"

namespace vexa {

DESCRIBE_COMPONENT(Connecting_Slide, Slide, retryConnect)

void Connecting_Slide::Wake() { retryConnect->Setup("Game/Retry", {this, &Connecting_Slide::Connect}); }

void Connecting_Slide::OnShow() {
  steps.Begin({this, &Connecting_Slide::ShowFail});
  Connect();
}

void Connecting_Slide::Connect() {
  retryConnect->SetActive(false);
  StartTask(steps.Connect());
}

void Connecting_Slide::ShowFail(const std::string&) { retryConnect->SetActive(true); }

}  // namespace vexa
