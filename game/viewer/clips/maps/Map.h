#pragma once

#include "game/viewer/clips/MapType.h"
#include "game/viewer/clips/maps/ClipScreen.h"
#include "game/viewer/clips/maps/EncounterController.h"

namespace vexa {

/// The root of a map's template: its scenery, and the encounters that are staged in it.
class Map : public Component {
  COMPONENT(Map)

 public:
  MapType GetMapType() const { return _mapType; }
  /// Spawns the ten actors, the first time.
  void SetCast(const Template& counterTerrorist, const Template& terrorist, ClipScreen screen);

  /// Players beyond five a side are left out, never the viewpoint. None when the clip can't be played.
  Ref<Encounter> RunMatchClip(MatchClip clip, Encounter::Completed callback);
  /// Readies the map for an encounter that is started by hand.
  void RunDemoMatchEncounter() { EnableEncounterController(PickController()); }
  std::optional<MatchClip> CreateRandomMatchClip(const ClipHighlight& clipHighlight) const;

  void EnableEncounterController(const EncounterController& chosen);
  Ref<EncounterController> GetActiveEncounterController() const;
  void SetFirstPersonCamerasRenderTexture(const Ref<RenderTexture>& renderTexture);

 private:
  EncounterController& PickController() const;

  MapType _mapType = MapType::None;
  std::vector<Needed<EncounterController>> _encounterControllers;
  Ref<ClipCast> cast;
};

}  // namespace vexa
