// One picture turning into another: the new one burns through in patches with glowing edges.
#include "mesh.glsl"
uniform sampler2D _Diffuse;
uniform sampler2D _DiffuseTo;
uniform float _Transition;
uniform vec4 _EdgeColor;  // default 1 0.6 0.2 1

#ifdef FRAGMENT
const float kEdgeWidth = 0.08;

vec4 Shade() {
  vec2 wavy = uv * 31.0 + 1.7 * sin(uv.yx * 19.0);
  float turnsAt = 0.5 + 0.25 * (sin(wavy.x) + sin(wavy.y));
  float turned = clamp((_Transition * (1.0 + kEdgeWidth) - turnsAt) / kEdgeWidth, 0.0, 1.0);
  vec4 lit = Lit(mix(texture(_Diffuse, uv), texture(_DiffuseTo, uv), turned), _Gloss);
  return lit + vec4(_EdgeColor.rgb, 0.0) * _EdgeColor.a * 4.0 * turned * (1.0 - turned);
}
#endif
