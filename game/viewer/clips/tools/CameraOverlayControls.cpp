/*
 * Blends a texture over the camera's picture through a material. Apply first calls CheckResources,
 * which makes the material or disables the component.
 */
#include "game/viewer/clips/tools/CameraOverlayControls.h"

#include "engine/core/Log.h"
#include "engine/draw/Material.h"
#include "engine/draw/RenderTexture.h"

namespace vexa {

DESCRIBE_COMPONENT(CameraOverlayControls, ImageEffect, blendMode, intensity, texture, overlayShader)

bool CameraOverlayControls::CheckResources() {
  if (!overlayShader || !overlayShader->Compiled()) {
    Log::Warning("The overlay on " + GetObject().Path() + " has no working shader and switches itself off");
    SetEnabled(false);
    return false;
  }
  // Rebuilt only when the shader has changed.
  if (!mat || mat->GetShader() != overlayShader) mat = Make<Material>(overlayShader);
  return true;
}

void CameraOverlayControls::Apply(RenderTexture& source, RenderTexture& destination) {
  // The plain copy still fills the destination when the overlay can't work.
  if (!CheckResources()) return destination.CopyFrom(source);
  mat->SetVector("_UV_Transform", {1, 0, 0, 1});
  mat->SetFloat("_Intensity", intensity);
  mat->SetTexture("_Overlay", texture);
  // The mode is sent as its number, so reordering the enum changes what the shader receives.
  mat->SetInt("_Pass", static_cast<int>(blendMode));
  destination.CopyFrom(source, mat.Get());
}

}  // namespace vexa
