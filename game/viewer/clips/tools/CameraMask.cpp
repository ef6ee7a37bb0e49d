/*
 * Copies the camera's picture through a material made in Start. The parameters are set again on
 * each Apply, so changed fields show in the next picture.
 */
#include "game/viewer/clips/tools/CameraMask.h"

#include "engine/draw/Material.h"
#include "engine/draw/RenderTexture.h"

namespace vexa {

DESCRIBE_COMPONENT(CameraMask, ImageEffect, alpha, intensity, bgMat, Clear_Alpha)

void CameraMask::Start() { mat = Make<Material>(Clear_Alpha); }

void CameraMask::Apply(RenderTexture& source, RenderTexture& destination) {
  mat->SetFloat("_Alpha", alpha);
  mat->SetTexture("_Bands", bgMat);
  mat->SetFloat("_Intensity", intensity);
  destination.CopyFrom(source, mat.Get());
}

}  // namespace vexa
