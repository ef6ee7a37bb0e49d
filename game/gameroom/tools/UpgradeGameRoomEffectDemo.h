#pragma once

#include <vector>

#include "engine/assets/Template.h"
#include "game/gameroom/room/RevealFlight.h"
#include "game/ui/effects/TransformListClass.h"

namespace vexa {

/// Shows the arcs of a reveal's sparks as lines, and lets them fly, at half speed, whenever A is pressed.
class UpgradeGameRoomEffectDemo : public Component {
  COMPONENT(UpgradeGameRoomEffectDemo)

 public:
  void Run() { runDemo = true; }
  /// Goes on to the next list of end points.
  void NextList();

 private:
  void Start() override;
  void Update() override;
  void DrawLines();
  Task RunDemo();

  Needed<Object> tweenStartPoint, lines;
  std::vector<TransformListClass> tweenPoints_end;
  Needed<Template> particleTemplate, lineTemplate;
  bool runDemo = false;
  int index = 0;

  /// For each list, one for each of its end points.
  std::vector<std::vector<RevealFlight>> flights;
  std::vector<Ref<Object>> copies;
};

}  // namespace vexa
