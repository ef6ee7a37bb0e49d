#include "game/app/login/ConnectTest.h"

#include "engine/motion/Tween.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"

namespace vexa {

DESCRIBE_COMPONENT(ConnectTest, Component, ConnectingText, dots, OnShow)

void ConnectTest::OnShow() {
  steps.Begin({this, [this](const std::string&) { FadeLabels(0); }});
  StartTask(ConnectingSteps::AnimateDots(ConnectingText, dots));
  FadeLabels(1);
  StartTask(steps.Connect());
}

void ConnectTest::FadeLabels(float alpha) {
  for (const Ref<Label>& label : {ConnectingText, dots}) Tween::Alpha(label->Get<CanvasGroup>(), alpha, 0.2f);
}

}  // namespace vexa
