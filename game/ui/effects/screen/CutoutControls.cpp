/*
 * For each picture, Apply checks the shader, hands the current settings to the material and copies
 * the source through it. The material is made on demand and kept between calls.
 */
#include "game/ui/effects/screen/CutoutControls.h"

#include "engine/core/Log.h"
#include "engine/draw/RenderTexture.h"

namespace vexa {

DESCRIBE_COMPONENT(CutoutControls, ImageEffect, cutoutThreshold, cutoutAlphaTexture, blendAmount, overlayShader,
                   renderCamera)

bool CutoutControls::CheckResources() {
  if (!overlayShader || !overlayShader->Compiled()) {
    Log::Warning("The cutout on " + GetObject().Path() + " has no working shader and switches itself off");
    SetEnabled(false);
    return false;
  }
  // Giving the component another shader replaces the material at the next check.
  if (!mat || mat->GetShader() != overlayShader) mat = Make<Material>(overlayShader);
  return true;
}

void CutoutControls::Apply(RenderTexture& source, RenderTexture& destination) {
  // Even without a working shader the destination gets the plain picture.
  if (!CheckResources()) return destination.CopyFrom(source);
  mat->SetVector("_UV_Transform", {1, 0, 0, 1});
  mat->SetFloat("_CutoutThreshold", cutoutThreshold);
  mat->SetFloat("_BlendSize", blendAmount);
  mat->SetTexture("_Overlay", renderCamera ? renderCamera->Target().Get() : nullptr);
  mat->SetTexture("_Cutout", cutoutAlphaTexture);
  destination.CopyFrom(source, mat.Get());
}

}  // namespace vexa
