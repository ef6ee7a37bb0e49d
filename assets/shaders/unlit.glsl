// A picture as it is, times a colour: for meshes whose light is painted on, and for screens and beams.
uniform sampler2D _MainTex;  // default 1 1 1 1
uniform vec4 _Color;  // default 1 1 1 1

#include "uv-stage.glsl"

#ifdef FRAGMENT
in vec2 uv;
out vec4 result;

void main() { result = texture(_MainTex, uv) * vec4(_Color.rgb, 1.0) * _Color.a; }
#endif
