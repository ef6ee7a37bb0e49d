// The source as it is.
precision highp sampler2D;
#include "effect.glsl"

#ifdef FRAGMENT
vec4 Shade() { return texture(_MainTex, uv); }
#endif
