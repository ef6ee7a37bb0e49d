// A picture lit by a sphere map.
#include "mesh.glsl"
uniform sampler2D _Diffuse;

#ifdef FRAGMENT
vec4 Shade() { return Lit(texture(_Diffuse, uv), _Gloss); }
#endif
