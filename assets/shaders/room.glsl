// A gamer room and its furniture, with all light painted in. What has just been revealed glows at _Fade 0.
#pragma no_mipmaps
uniform sampler2D _MainTex;  // default 1 1 1 1
uniform float _Fade;  // default 1

#include "uv-stage.glsl"

#ifdef FRAGMENT
in vec2 uv;
out vec4 result;

const vec3 kGlow = vec3(0.62, 0.38, 0.06);

void main() {
  // The patches lie edge to edge, so a smaller level of the picture would mix neighbours.
  result = vec4(textureLod(_MainTex, uv, 0.0).rgb + kGlow * max(1.0 - _Fade, 0.0), 1.0);
}
#endif
