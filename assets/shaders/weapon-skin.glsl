// A weapon that wears a skin.
#include "worn-paint.glsl"
uniform sampler2D _Skin;  // default 0 0 0 0

#ifdef FRAGMENT
vec4 Shade() { return LitWithPaint(texture(_Skin, uv)); }
#endif
