#pragma once

#include "engine/assets/Template.h"
#include "game/viewer/clips/MatchClipInfo.h"

namespace engine {
class RenderTexture;
}

namespace vexa {

class ClipCast;
struct ClipHighlight;

/// A part of a map on which clips are staged.
class Encounter : public Component {
  COMPONENT(Encounter)

 public:
  using Completed = Callback<void(Ref<Encounter>)>;

  /// Stages a demo clip.
  virtual void Prepare() = 0;
  /// Places the actors. The clip must name its viewpoint on one of its sides.
  virtual void Prepare(const MatchClip& matchClip) = 0;
  virtual void LoadTeam(Ref<ClipCast> mapCast) = 0;
  /// Whoever gives a callback also calls `CleanUp`.
  virtual void StartEncounter(Completed onEncounterCompleteCallback) = 0;
  virtual bool HasActiveFirstPersonActor() const = 0;
  virtual void SetFirstPersonCamerasRenderTexture(const Ref<RenderTexture>& renderTexture) = 0;
  /// Ends the clip wherever it stands.
  virtual void CleanUp() = 0;

  /// The area, smoke and fire aren't asked.
  bool MeetsRequirements(const MatchClipInfo& requirements) const;
  static bool MeetsWeaponRequirements(const WeaponsAllowed& required, const WeaponsAllowed& provided);
  MatchClip GenerateFakeMatchClip(const ClipHighlight& clipHighlight) const;

  /// What it can play.
  MatchClipInfo support;

 protected:
  Encounter() = default;

 private:
  /// Has the `FakeMatchClipProvider`.
  Needed<Template> _fakeMatchClipProvider;
};

}  // namespace vexa
