// The shadow and the glow that a piece of furniture casts: the picture's alpha darkens, and its colours are added.
#pragma no_mipmaps
uniform sampler2D _MainTex;  // default 0 0 0 0

#include "uv-stage.glsl"

#ifdef FRAGMENT
in vec2 uv;
out vec4 result;

void main() { result = textureLod(_MainTex, uv, 0.0); }
#endif
