// A grey picture that a ramp colours, lit by a sphere map: hair and bare skin.
#include "mesh.glsl"
uniform sampler2D _Diffuse;
uniform sampler2D _ColorRamp;

#ifdef FRAGMENT
vec4 Shade() { return Lit(vec4(Ramped(_ColorRamp, texture(_Diffuse, uv).rgb), 1.0), _Gloss); }
#endif
