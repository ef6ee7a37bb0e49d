// A picture times the graphic's colour, times the share of the pixel that lies inside the graphic's outline.
// parameters: the distances from its left, bottom, right and top side (engine/ui/SoftEdges.h).
#include "canvas.glsl"

#ifdef FRAGMENT
vec4 Shade() {
  vec2 unitsPerPixel = sqrt(dFdx(parameters.xy) * dFdx(parameters.xy) + dFdy(parameters.xy) * dFdy(parameters.xy));
  vec4 inside = clamp(parameters / max(unitsPerPixel.xyxy, 1e-6) + 0.5, 0.0, 1.0);
  vec2 between = inside.xy + inside.zw - 1.0;
  return texture(_MainTex, uv) * color * (between.x * between.y);
}
#endif
