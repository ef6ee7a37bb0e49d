// A picture times the graphic's colour: what a canvas draws with unless a material says otherwise.
// Full precision lets the software renderer take its quick rasteriser.
precision highp sampler2D;
#include "canvas.glsl"

#ifdef FRAGMENT
vec4 Shade() { return texture(_MainTex, uv) * color; }
#endif
