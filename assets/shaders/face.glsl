// A face from layers. The skin and its decals are painted in greys that one ramp turns into a complexion; beard and
// eyebrows lie on top and take their colour from another.
#include "mesh.glsl"
uniform sampler2D _Diffuse;
uniform sampler2D _Zone1Eyes;  // default 0 0 0 0
uniform sampler2D _Zone2Nose;  // default 0 0 0 0
uniform sampler2D _Zone3Chin;  // default 0 0 0 0
uniform sampler2D _Freckles;  // default 0 0 0 0
uniform sampler2D _Beard;  // default 0 0 0 0
uniform sampler2D _Eyebrow;  // default 0 0 0 0
uniform sampler2D _SkinColorRamp;
uniform sampler2D _HairColorRamp;

#ifdef FRAGMENT
vec4 Under(vec4 below, sampler2D decal) {
  vec4 above = texture(decal, uv);
  return below * (1.0 - above.a) + above;
}

vec4 Shade() {
  vec4 skin = Under(Under(Under(Under(texture(_Diffuse, uv), _Zone1Eyes), _Zone2Nose), _Zone3Chin), _Freckles);
  vec4 hair = Under(texture(_Beard, uv), _Eyebrow);
  vec3 color = mix(Ramped(_SkinColorRamp, skin.rgb), Ramped(_HairColorRamp, hair.rgb / max(hair.a, 0.004)), hair.a);
  return Lit(vec4(color, 1.0), _Gloss);
}
#endif
