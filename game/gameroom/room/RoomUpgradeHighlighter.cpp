/*
 * Drives one fade value from 0, full highlight, to 1, the usual look. ActivateHighlighting shows
 * the start and sets a deadline in real time; once that has passed, Update advances the value each
 * frame and ShowFade writes it to the materials.
 */
#include "game/gameroom/room/RoomUpgradeHighlighter.h"

#include "engine/core/Clock.h"
#include "engine/draw/Material.h"

namespace vexa {

DESCRIBE_COMPONENT(RoomUpgradeHighlighter, Component, TwoDimensionMeshes, CustomOutlineSize, ThreeDimensionMeshes,
                   Duration, FadeSpeed)

namespace {

constexpr float kOutlineWidth = 3;

void SetOnOwnMaterials(const Ref<MeshRenderer>& mesh, std::string_view name, float value) {
  if (!mesh) return;
  for (int slot = 0; slot < mesh->MaterialCount(); ++slot) {
    const Ref<Material> shown = mesh->SharedMaterial(slot);
    // The shared material is asked first, so only slots that have the property get a material of
    // their own.
    if (shown && shown->HasProperty(name)) mesh->OwnMaterial(slot)->SetFloat(name, value);
  }
}

}  // namespace

void RoomUpgradeHighlighter::ActivateHighlighting() {
  ShowFade(0);
  timeToFade = Clock::RealTime() + Duration;
}

void RoomUpgradeHighlighter::Update() {
  if (timeToFade <= 0 || Clock::RealTime() <= timeToFade) return;
  // At a FadeSpeed of 500 the fade takes 2 s. The update after it reaches 1 resets the deadline,
  // which ends the work.
  if (fadeProgress < 1)
    fadeProgress = std::min(fadeProgress + Clock::DeltaTime() * FadeSpeed * 0.001f, 1.f);
  else
    timeToFade = 0;
  ShowFade(fadeProgress);
}

void RoomUpgradeHighlighter::ShowFade(float progress) {
  for (const Ref<MeshRenderer>& mesh : ThreeDimensionMeshes) SetOnOwnMaterials(mesh, "_Fade", progress);
  for (size_t index = 0; index < TwoDimensionMeshes.size(); ++index) {
    const float width = index < CustomOutlineSize.size() ? CustomOutlineSize[index] : kOutlineWidth;
    SetOnOwnMaterials(TwoDimensionMeshes[index], "_OutlineWidth", width - width * progress);
  }
}

}  // namespace vexa
