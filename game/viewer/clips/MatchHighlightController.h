#pragma once

#include "engine/draw/Camera.h"
#include "game/viewer/clips/MatchClip.h"
#include "game/viewer/clips/maps/ClipScreen.h"
#include "game/viewer/clips/maps/Encounter.h"

namespace vexa {

class Map;
class MapProvider;

/// The clips' front door: holds one map at a time, and plays clips on it. It stands at the origin, outside any canvas.
class MatchHighlightController : public Component {
  COMPONENT(MatchHighlightController)

 public:
  /// Replaces the loaded map unless it is this one. One that can't be loaded leaves none.
  void LoadMap(MapType mapType);
  bool IsMapLoaded(MapType mapType) const;
  /// The same, and draws a new map for a moment where nobody sees it. The first drawing takes so long that it would
  /// hold up a clip.
  void Rehearse(MapType mapType);

  // Both answer the encounter that now plays. With none, no callback will come.
  Ref<Encounter> RunMatchClip(const MatchClip& clip, Encounter::Completed callback);
  Ref<Encounter> RunDemo(const ClipHighlight& clipHighlight, Encounter::Completed callback);

  /// For the clip that runs.
  void SetFirstPersonCamerasRenderTexture(const Ref<RenderTexture>& renderTexture);

  ClipScreen screen;

 private:
  bool ReadyMap(MapType mapType);
  Task DrawUnseen();

  Needed<MapProvider> _mapProvider;
  Needed<Camera> rehearsal;
  Needed<Template> counterTerroristTemplate, terroristTemplate;
  Ref<Map> _loadedMap;
};

}  // namespace vexa
