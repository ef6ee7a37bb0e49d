/*
 * Works out one set of flights for each list of end points at the start, and both the lines and
 * the sparks read from it. `index` says which set is in use: going on to the next list redraws the
 * lines, while a run sends one copy of the particle template along each flight. A key press or a
 * call of `Run` only sets a flag, which the next update turns into a task.
 */
#include "game/gameroom/tools/UpgradeGameRoomEffectDemo.h"

#include <utility>

#include "engine/draw/LineRenderer.h"
#include "engine/platform/Input.h"

namespace vexa {

DESCRIBE_COMPONENT(UpgradeGameRoomEffectDemo, Component, tweenStartPoint, lines, tweenPoints_end, particleTemplate,
                   lineTemplate, runDemo, index, Run, NextList)

void UpgradeGameRoomEffectDemo::Start() {
  for (const TransformListClass& ends : tweenPoints_end) {
    std::vector<RevealFlight>& ofList = flights.emplace_back();
    for (const Ref<Object>& end : ends.transforms) ofList.emplace_back(tweenStartPoint->Position(), end->Position());
  }
  DrawLines();
}

void UpgradeGameRoomEffectDemo::Update() {
  if (Input::KeyDown("a")) runDemo = !runDemo;
  // The exchange clears the flag as it is read, so one request starts one run.
  if (std::exchange(runDemo, false)) StartTask(RunDemo());
}

void UpgradeGameRoomEffectDemo::NextList() {
  // Wraps from the last list to the first: with 3 lists, 2 is followed by 0. There must be at
  // least one list.
  index = (index + 1) % flights.size();
  DrawLines();
}

void UpgradeGameRoomEffectDemo::DrawLines() {
  lines->DestroyChildren();
  for (const RevealFlight& flight : flights.at(index)) {
    // The line passes through the control points too, not just the start, middle and end.
    const Vec3 points[] = {flight.start, flight.startControl, flight.mid, flight.endControl, flight.end};
    const Ref<LineRenderer> line = lineTemplate->Instantiate<LineRenderer>(lines);
    line->SetPointCount(std::size(points));
    for (int at = 0; const Vec3& point : points) line->SetPoint(at++, point);
  }
}

Task UpgradeGameRoomEffectDemo::RunDemo() {
  // Clears away the sparks of the run before, which stay in the scene until then.
  for (const Ref<Object>& copy : std::exchange(copies, {})) copy->Destroy();
  for (const RevealFlight& flight : flights.at(index)) {
    copies.push_back(
        particleTemplate->Instantiate(&GetObject(), tweenStartPoint->Position(), tweenStartPoint->Rotation()));
    flight.Fly(copies.back(), 2);
    co_await Seconds(RevealFlight::kStaggerSeconds);
  }
}

}  // namespace vexa
