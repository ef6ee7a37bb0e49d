/*
 * Keeps one map at a time and starts clips on it. Both ways to play go through ReadyMap, which
 * loads the map if it must and gives it the two soldier templates and the screen before the map is
 * asked for an encounter. Rehearse can come earlier, so that the map has been drawn once by the
 * time a clip needs it.
 */
#include "game/viewer/clips/MatchHighlightController.h"

#include "engine/draw/RenderTexture.h"
#include "game/viewer/clips/maps/ClipHighlight.h"
#include "game/viewer/clips/maps/Map.h"
#include "game/viewer/clips/maps/MapProvider.h"

namespace vexa {

DESCRIBE_COMPONENT(MatchHighlightController, Component, _mapProvider, rehearsal, counterTerroristTemplate,
                   terroristTemplate)

namespace {

constexpr int kRehearsalSide = 64;
/// Until the clip has begun: what isn't drawn may leave memory again.
constexpr float kRehearsalSeconds = 1.5f;

}  // namespace

void MatchHighlightController::LoadMap(MapType mapType) {
  if (IsMapLoaded(mapType)) return;
  if (_loadedMap) _loadedMap->GetObject().Destroy();
  if (const Ref<Template> map = _mapProvider->LoadMap(mapType)) _loadedMap = map->Instantiate<Map>(&GetObject());
}

bool MatchHighlightController::IsMapLoaded(MapType mapType) const {
  return _loadedMap && _loadedMap->GetMapType() == mapType;
}

void MatchHighlightController::Rehearse(MapType mapType) {
  // Leaving here keeps a repeated call for the same map from starting another DrawUnseen.
  if (IsMapLoaded(mapType)) return;
  LoadMap(mapType);
  StartTask(DrawUnseen());
}

Task MatchHighlightController::DrawUnseen() {
  co_await NextFrame();
  // The target is set before the camera goes on, so that its first picture already goes into this
  // small texture.
  rehearsal->SetTarget(Make<RenderTexture>(kRehearsalSide, kRehearsalSide));
  rehearsal->SetActive(true);
  co_await Seconds(kRehearsalSeconds);
  rehearsal->SetActive(false);
}

// The cast is set for every clip, even on a map that was loaded before: LoadMap and Rehearse leave
// a map without one, and `screen` is a public field that may have changed since the last clip.
bool MatchHighlightController::ReadyMap(MapType mapType) {
  LoadMap(mapType);
  // LoadMap doesn't report a failure, so the result is read from the map itself.
  if (!IsMapLoaded(mapType)) return false;
  _loadedMap->SetCast(*counterTerroristTemplate, *terroristTemplate, screen);
  return true;
}

Ref<Encounter> MatchHighlightController::RunMatchClip(const MatchClip& clip, Encounter::Completed callback) {
  return ReadyMap(clip.map) ? _loadedMap->RunMatchClip(clip, std::move(callback)) : nullptr;
}

Ref<Encounter> MatchHighlightController::RunDemo(const ClipHighlight& clipHighlight, Encounter::Completed callback) {
  if (!ReadyMap(clipHighlight.mapType)) return nullptr;
  // This demo runs without the callback, so null is returned although the map was asked to play
  // something.
  if (clipHighlight.overrideEncounter) {
    _loadedMap->RunDemoMatchEncounter();
    return nullptr;
  }
  // The map may have no clip to offer for this highlight. Then nothing starts and the callback is
  // dropped.
  const std::optional<MatchClip> clip = _loadedMap->CreateRandomMatchClip(clipHighlight);
  return clip ? _loadedMap->RunMatchClip(*clip, std::move(callback)) : nullptr;
}

void MatchHighlightController::SetFirstPersonCamerasRenderTexture(const Ref<RenderTexture>& renderTexture) {
  // Without a map the texture isn't remembered, so this call has to follow the loading, and has to
  // be repeated for a map that replaces this one.
  if (_loadedMap) _loadedMap->SetFirstPersonCamerasRenderTexture(renderTexture);
}

}  // namespace vexa
