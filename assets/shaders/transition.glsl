// A bare weapon getting its skin: the paint burns through in patches with glowing edges, already as worn as it will be.
#include "worn-paint.glsl"
uniform sampler2D _DiffuseTo;  // default 0 0 0 0
uniform float _Transition;
uniform vec4 _EdgeColor;  // default 1 0.6 0.2 1

#ifdef FRAGMENT
const float kEdgeWidth = 0.08;

vec4 Shade() {
  vec2 wavy = uv * 31.0 + 1.7 * sin(uv.yx * 19.0);
  float turnsAt = 0.5 + 0.25 * (sin(wavy.x) + sin(wavy.y));
  float turned = clamp((_Transition * (1.0 + kEdgeWidth) - turnsAt) / kEdgeWidth, 0.0, 1.0);
  vec4 lit = LitWithPaint(texture(_DiffuseTo, uv) * turned);
  return lit + vec4(_EdgeColor.rgb, 0.0) * _EdgeColor.a * 4.0 * turned * (1.0 - turned);
}
#endif
