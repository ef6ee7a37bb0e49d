/*
 * Keeps one cast of actors for all the map's encounters. To play a clip it trims each side to the
 * cast's size, switches on one random controller and hands the clip to it. `SetCast` has to come
 * before that, since it gives the encounters their actors.
 */
#include "game/viewer/clips/maps/Map.h"

#include <algorithm>

#include "engine/core/Random.h"
#include "game/viewer/clips/maps/ClipCast.h"

namespace vexa {

DESCRIBE_COMPONENT(Map, Component, _mapType, _encounterControllers)

namespace {

// With five a side and seven players, a viewpoint at index 6 swaps places with index 4, and the
// resize then drops indices 5 and 6. A side without the viewpoint just loses its tail.
void LeaveOutExtras(std::vector<ActorStartConfig>& side, int povId) {
  if (side.size() <= ClipCast::kActorsASide) return;
  const auto last = side.begin() + ClipCast::kActorsASide - 1;
  const auto viewpoint = std::ranges::find(side, povId, &ActorStartConfig::playerId);
  if (viewpoint != side.end() && viewpoint > last) std::iter_swap(viewpoint, last);
  side.resize(ClipCast::kActorsASide);
}

}  // namespace

void Map::SetCast(const Template& counterTerrorist, const Template& terrorist, ClipScreen screen) {
  if (!cast) {
    cast = Object::Create("Cast", &GetObject())->Add<ClipCast>();
    cast->Spawn(counterTerrorist, terrorist);
    for (const Ref<EncounterController>& controller : _encounterControllers)
      for (const Ref<Encounter>& encounter : controller->encounters) encounter->LoadTeam(cast);
  }
  // The encounters reach the screen through the shared cast, so a later call replaces it for them
  // all, though its templates go unused.
  cast->screen = std::move(screen);
}

Ref<Encounter> Map::RunMatchClip(MatchClip clip, Encounter::Completed callback) {
  LeaveOutExtras(clip.ct, clip.povId);
  LeaveOutExtras(clip.t, clip.povId);
  EncounterController& chosen = PickController();
  EnableEncounterController(chosen);
  return chosen.StartEncounterFromMatchClip(clip, std::move(callback));
}

std::optional<MatchClip> Map::CreateRandomMatchClip(const ClipHighlight& clipHighlight) const {
  return PickController().GenerateFakeMatchClip(clipHighlight);
}

EncounterController& Map::PickController() const {
  // `at` throws when the map has no controllers.
  return *_encounterControllers.at(Random::Shared().Range(0, static_cast<int>(_encounterControllers.size())));
}

void Map::EnableEncounterController(const EncounterController& chosen) {
  // Controllers are compared by address, so `chosen` must be one of this map's own, or all are
  // turned off.
  for (const Ref<EncounterController>& controller : _encounterControllers)
    controller->SetActive(controller.Get() == &chosen);
}

Ref<EncounterController> Map::GetActiveEncounterController() const {
  Ref<EncounterController> active;
  for (const Ref<EncounterController>& controller : _encounterControllers)
    if (controller->IsActiveInTree()) active = controller;
  return active;
}

void Map::SetFirstPersonCamerasRenderTexture(const Ref<RenderTexture>& renderTexture) {
  if (const Ref<EncounterController> controller = GetActiveEncounterController())
    controller->SetFirstPersonCamerasRenderTexture(renderTexture);
}

}  // namespace vexa
