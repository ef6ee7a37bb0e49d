/*
 * Picks an encounter for a clip and starts it, has fake clips made, and passes on the first-person
 * render texture. For a given clip the first fitting entry of `encounters` wins, so their order
 * matters. Fake clips and `PickRandomEncounter` draw from the shared random generator instead.
 */
#include "game/viewer/clips/maps/EncounterController.h"

#include "engine/core/Log.h"
#include "engine/draw/Camera.h"
#include "game/viewer/clips/maps/ClipHighlight.h"

namespace vexa {

DESCRIBE_COMPONENT(EncounterController, Component, encounters, idleCams)

namespace {

Ref<Encounter> AnyOf(const auto& encounters) {
  if (encounters.empty()) return nullptr;
  return encounters[Random::Shared().Range(0, static_cast<int>(encounters.size()))];
}

}  // namespace

Ref<Encounter> EncounterController::StartEncounterFromMatchClip(const MatchClip& clip, Encounter::Completed callback) {
  // The full requirements only decide whether this error is logged. The choice below goes by area,
  // side and room, so a clip can be logged here and still be played.
  if (GetValidEncountersForMatchClip(clip).empty()) Log::Error("No valid encounters found for match clip");
  const Ref<Encounter> encounter = GetEncounterForMatchClip(clip);
  // `Prepare` needs a viewpoint who is on one of the sides, so a clip without one stops here,
  // before it is prepared.
  if (!encounter || clip.GetTeam(clip.povId) == clips::Team::None) return nullptr;
  Log::Info("Running: " + encounter->GetObject().Name());
  encounter->Prepare(clip);
  encounter->StartEncounter(std::move(callback));
  return encounter;
}

std::vector<Ref<Encounter>> EncounterController::GetValidEncountersForMatchClip(const MatchClip& clip) const {
  const MatchClipInfo requirements = MatchClipInfo::GetRequirementFromMatchClip(clip);
  std::vector<Ref<Encounter>> valid;
  for (const Ref<Encounter>& encounter : encounters)
    if (encounter->MeetsRequirements(requirements)) valid.push_back(encounter);
  return valid;
}

Ref<Encounter> EncounterController::GetEncounterForMatchClip(const MatchClip& clip) const {
  for (const Ref<Encounter>& encounter : encounters) {
    const MatchClipInfo& support = encounter->support;
    // With room for 5 and 4, a clip of 3 counter-terrorists and 5 terrorists is passed over, since
    // 4 is below 5.
    if (support.mapArea == clip.mapArea && support.povTerrorist == clip.isTerroristPOV &&
        support.counterTerroristCount >= std::ssize(clip.ct) && support.terroristCount >= std::ssize(clip.t))
      return encounter;
  }
  return nullptr;
}

std::optional<MatchClip> EncounterController::GenerateFakeMatchClip(const ClipHighlight& clipHighlight) const {
  // Any team but `Counter` counts as terrorist, which matters only when `overridePOV` is set;
  // otherwise the area alone decides.
  const bool wantsTerrorist = clipHighlight.povTeam != clips::Team::Counter;
  std::vector<Ref<Encounter>> asked;
  for (const Ref<Encounter>& encounter : encounters)
    if (encounter->support.mapArea == clipHighlight.mapArea &&
        (!clipHighlight.overridePOV || encounter->support.povTerrorist == wantsTerrorist))
      asked.push_back(encounter);
  const Ref<Encounter> encounter = AnyOf(asked);
  if (!encounter) return std::nullopt;
  return encounter->GenerateFakeMatchClip(clipHighlight);
}

Ref<Encounter> EncounterController::PickRandomEncounter() const { return AnyOf(encounters); }

void EncounterController::SetFirstPersonCamerasRenderTexture(const Ref<RenderTexture>& renderTexture) {
  // The first encounter with a viewpoint actor gets the texture; without one nothing happens.
  for (const Ref<Encounter>& encounter : encounters)
    if (encounter->HasActiveFirstPersonActor()) return encounter->SetFirstPersonCamerasRenderTexture(renderTexture);
}

}  // namespace vexa
