// The graphic's colour alone, for large areas without a picture.
#include "canvas.glsl"

#ifdef FRAGMENT
vec4 Shade() { return color; }
#endif
