#pragma once

#include "game/viewer/clips/MatchClip.h"
#include "game/viewer/clips/maps/Encounter.h"

namespace engine {
class Camera;
}

namespace vexa {

/// A map's set of encounters.
class EncounterController : public Component {
  COMPONENT(EncounterController)

 public:
  /// The encounter that now plays it. None when none fits, and then no callback comes.
  Ref<Encounter> StartEncounterFromMatchClip(const MatchClip& clip, Encounter::Completed callback);
  std::vector<Ref<Encounter>> GetValidEncountersForMatchClip(const MatchClip& clip) const;
  /// The first with the clip's area and side, and room for its players.
  Ref<Encounter> GetEncounterForMatchClip(const MatchClip& clip) const;
  /// For any encounter of the asked area and side; none without one.
  std::optional<MatchClip> GenerateFakeMatchClip(const ClipHighlight& clipHighlight) const;
  Ref<Encounter> PickRandomEncounter() const;
  void SetFirstPersonCamerasRenderTexture(const Ref<RenderTexture>& renderTexture);

  /// The first that fits a clip plays it.
  std::vector<Needed<Encounter>> encounters;
  /// Turned off; they mark the map's best views.
  std::vector<Optional<Camera>> idleCams;
};

}  // namespace vexa
