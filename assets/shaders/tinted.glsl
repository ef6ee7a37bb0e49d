// A picture on a canvas whose material holds a colour and an opacity of its own.
#include "canvas.glsl"

#ifdef FRAGMENT
uniform vec4 _Color;   // default 1 1 1 1
uniform float _Alpha;  // default 1

vec4 Shade() { return texture(_MainTex, uv) * color * vec4(_Color.rgb, 1.0) * (_Color.a * _Alpha); }
#endif
