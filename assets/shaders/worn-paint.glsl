// Paint over a weapon's own finish, and worn off again. The mask's red says how long the paint lasts: where it is black
// there never is any, and where it is white it stays even at a wear level of 1. Its green is the weapon's shade, so that
// flat paint gets grooves and corners too, and its blue is the gloss.
#include "mesh.glsl"
uniform sampler2D _Diffuse;
uniform sampler2D _Mask;  // default 1 0.8 1 1
uniform float _WearLevel;

#ifdef FRAGMENT
const float kFullShade = 0.8;

// `paint` is premultiplied.
vec4 LitWithPaint(vec4 paint) {
  vec3 mask = texture(_Mask, uv).rgb;
  float wornTo = mix(0.04, 0.78, sqrt(clamp(_WearLevel, 0.0, 1.0)));
  paint *= smoothstep(wornTo, wornTo + 0.06, mask.r);
  paint.rgb = mix(paint.rgb, vec3(dot(paint.rgb, vec3(0.2))), 0.3 * _WearLevel);  // what is left grows dull
  vec3 color = texture(_Diffuse, uv).rgb * (1.0 - paint.a) + paint.rgb;
  float shade = mask.g / kFullShade;
  return Lit(vec4(color * shade, 1.0), _Gloss * mask.b * shade * (1.0 - 0.5 * _WearLevel * paint.a));
}
#endif
