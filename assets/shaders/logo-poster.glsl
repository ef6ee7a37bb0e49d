// A logo on a 3D surface, laid over the material's colour.
#include "mesh.glsl"
uniform sampler2D _TextureAlpha;  // default 0 0 0 0
uniform vec4 _Ground;  // default 0.1 0.13 0.22 1

#ifdef FRAGMENT
vec4 Shade() {
  vec4 logo = texture(_TextureAlpha, uv);
  return Lit(logo + _Ground * (1.0 - logo.a), _Gloss);
}
#endif
