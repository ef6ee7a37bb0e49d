/*
 * Builds one map at a time and lists its views, first the idle cameras and then the encounters'
 * lanes. `NextMap` replaces the map and refills `views`, `ShowView` picks one and restarts its
 * clock, and `Update` places the eye by the time since then. `Update` indexes `views` unchecked,
 * so a map must yield at least one.
 */
#include "game/viewer/clips/tools/MapTour.h"

#include "engine/core/Clock.h"
#include "engine/core/Text.h"
#include "engine/draw/Camera.h"
#include "game/viewer/clips/actors/AimTarget.h"
#include "game/viewer/clips/maps/DynamicGuardEncounter.h"
#include "game/viewer/clips/routes/WaypointElement.h"

namespace vexa {

DESCRIBE_COMPONENT(MapTour, Component, maps, eye, controls, title, NextMap, NextView, ToggleControls)

namespace {

constexpr Vec3 kEyeAboveFeet(0, 1.66f, 0);
constexpr float kSecondsALane = 12;

// Gives each leg the same time, however long it is. With four points a share of 0.5 is place 1.5,
// halfway from the second to the third. At the end, `std::min` keeps the second index inside,
// which also lets a single point work. The list must not be empty.
Vec3 PointAlong(const std::vector<Vec3>& points, float share) {
  const float place = Clamp01(share) * static_cast<float>(points.size() - 1);
  const auto before = static_cast<std::size_t>(place);
  return glm::mix(points[before], points[std::min(before + 1, points.size() - 1)], glm::fract(place));
}

}  // namespace

void MapTour::Start() {
  // A canvas would scale it, and keep the map from it.
  eye->SetParent(nullptr);
  // `mapIndex` starts at -1, so this shows the first map.
  NextMap();
}

void MapTour::Destroyed() {
  // The eye has left its parent in `Start`, so it has to be destroyed by hand.
  if (eye) eye->Destroy();
  if (map) map->GetObject().Destroy();
}

void MapTour::NextMap() {
  if (map) map->GetObject().Destroy();
  mapIndex = (mapIndex + 1) % static_cast<int>(maps.size());
  map = maps[mapIndex]->Instantiate<Map>();

  views.clear();
  const Ref<EncounterController> controller = map->GetObject().GetBelow<EncounterController>();
  for (const Ref<Camera>& camera : controller->idleCams) {
    const Object& stand = camera->GetObject();
    // The target is one step ahead of the eye, which keeps the camera's own direction.
    views.push_back({stand.Name(), {stand.Position()}, {stand.Position() + stand.Forward()}});
  }
  for (const Ref<Encounter>& encounter : controller->encounters) views.push_back(Along(*encounter));
  ShowView(0);
}

MapTour::View MapTour::Along(const Encounter& encounter) {
  const SpawnLocations& routes = encounter.GetObject().Get<DynamicGuardEncounter>()->_allSpawnLocations;
  const Ref<clips::Path> lane =
      (encounter.support.povTerrorist ? routes.terrorists : routes.counterTerrorists).paths[0];
  View view{encounter.GetObject().Name()};
  for (const Ref<WaypointElement>& waypoint : lane->GetObject().GetAllBelow<WaypointElement>()) {
    // Each waypoint adds to both lists, so one share finds an eye and the target that belongs to
    // it.
    view.eyes.push_back(waypoint->GetObject().Position() + kEyeAboveFeet);
    view.targets.push_back(waypoint->GetObject().GetBelow<AimTarget>()->GetObject().Position());
  }
  return view;
}

void MapTour::NextView() { ShowView((viewIndex + 1) % static_cast<int>(views.size())); }

void MapTour::ShowView(int index) {
  viewIndex = index;
  viewStart = Clock::GameTime();
  title->SetText(Format("{0}: {1}", NameOf(map->GetMapType()), views[index].name));
}

void MapTour::ToggleControls() { controls->SetActive(!controls->IsActive()); }

void MapTour::Update() {
  const View& view = views[viewIndex];
  const float share = static_cast<float>(Clock::GameTime() - viewStart) / kSecondsALane;
  eye->SetPosition(PointAlong(view.eyes, share));
  eye->SetRotation(LookRotation(PointAlong(view.targets, share) - eye->Position()));
}

}  // namespace vexa
