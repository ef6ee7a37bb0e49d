// One of the ten digits that stand side by side in a graphic's texture.
#include "canvas.glsl"

#ifdef FRAGMENT
uniform float _Number;  // default 0

vec4 Shade() { return texture(_MainTex, vec2((uv.x + _Number) / 10.0, uv.y)) * color; }
#endif
