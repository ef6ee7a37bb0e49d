// A picture as it is, for backgrounds: the software renderer then merely copies.
precision highp sampler2D;
#include "canvas.glsl"

#ifdef FRAGMENT
vec4 Shade() { return texture(_MainTex, uv); }
#endif
