// The lower layer of a shirt's bake.
#include "canvas.glsl"
#include "shirt.glsl"
#include "shirt-design.glsl"

#ifdef FRAGMENT
vec4 Shade() {
  ivec2 texel = TexelAt(uv);
  return vec4(Design(PlaceOf(texel), texelFetch(_Cloth, texel, 0).rgb), 1.0);
}
#endif
