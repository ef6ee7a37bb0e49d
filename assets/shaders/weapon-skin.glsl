// A skin painted over a weapon's own finish, and worn off again. The mask's red says how long the paint lasts: where
// it is black there never is any, and where it is white it stays even at a wear level of 1.
#include "mesh.glsl"
uniform sampler2D _Diffuse;
uniform sampler2D _Skin;  // default 0 0 0 0
uniform sampler2D _Mask;
uniform float _WearLevel;

#ifdef FRAGMENT
vec4 Shade() {
  float wornTo = mix(0.04, 0.78, sqrt(clamp(_WearLevel, 0.0, 1.0)));
  float paintLeft = smoothstep(wornTo, wornTo + 0.06, texture(_Mask, uv).r);
  vec4 paint = texture(_Skin, uv) * paintLeft;
  vec3 color = texture(_Diffuse, uv).rgb * (1.0 - paint.a) + paint.rgb;
  return Lit(vec4(color, 1.0), _Gloss * (1.0 - 0.5 * _WearLevel * paint.a));
}
#endif
