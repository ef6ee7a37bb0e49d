#include "engine/draw/ImageEffect.h"

#include "engine/draw/FrameSum.h"
#include "engine/draw/Material.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/Shader.h"

namespace engine {

DESCRIBE_COMPONENT(ImageEffect, Component, material_)

void ImageEffect::SumUp(FrameSum& sum) { sum.NeverRests(); }

bool ImageEffect::IsSupported() { return material_.Shared() && material_.Shared()->GetShader()->Compiled(); }

void ImageEffect::Apply(RenderTexture& source, RenderTexture& destination) {
  destination.CopyFrom(source, material_.Shared().Get());
}

}  // namespace engine
