// Letters from their distance fields (engine/draw/text/DistanceField.h).
// parameters.x: by how many texels the shape is grown; parameters.y: over how many more its edge fades.
#include "canvas.glsl"

#ifdef FRAGMENT
const float sheetSize = 2048.0;
const float fieldRange = 16.0;
// Colours are blended as they are stored, which thins light strokes on a dark ground. This many pixels give it back.
const float extraWeight = 0.08;

vec4 Shade() {
  float texelsPerPixel = length(dFdx(uv)) * sheetSize;
  float inside = (texture(_MainTex, uv).r - 0.5) * fieldRange + parameters.x;
  // An edge wider than the field would show the whole quad of a tiny letter.
  float edge = min(texelsPerPixel * 0.9 + parameters.y + 0.001, fieldRange * 0.8);
  return color * clamp(inside / edge + 0.5 + extraWeight, 0.0, 1.0);
}
#endif
