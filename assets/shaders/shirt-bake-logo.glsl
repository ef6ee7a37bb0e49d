// The upper layer of a shirt's bake.
#include "canvas.glsl"
#include "shirt.glsl"
#include "shirt-logo.glsl"

#ifdef FRAGMENT
vec4 Shade() {
  ivec2 texel = TexelAt(uv);
  return Print(PlaceOf(texel), texelFetch(_Cloth, texel, 0).rgb);
}
#endif
