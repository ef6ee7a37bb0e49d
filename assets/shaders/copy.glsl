// The source as it is.
#include "effect.glsl"

#ifdef FRAGMENT
vec4 Shade() { return texture(_MainTex, uv); }
#endif
