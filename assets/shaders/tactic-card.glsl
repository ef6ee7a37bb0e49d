// A tactic card in one piece: its frame over the tinted middle of a map's picture, cut to the card's outline.
#include "canvas.glsl"
uniform sampler2D _Map;  // default 0.11 0.16 0.27 1
uniform sampler2D _Outline;
uniform vec4 _MapColorizer;  // default 1 1 1 1
uniform vec4 _MapRegion;  // default 0 0 1 1

#ifdef FRAGMENT
vec4 Shade() {
  vec4 frame = texture(_MainTex, uv);
  vec3 map = texture(_Map, _MapRegion.xy + uv * _MapRegion.zw).rgb * _MapColorizer.rgb;
  return (frame + vec4(map, 1.0) * texture(_Outline, uv).a * (1.0 - frame.a)) * color;
}
#endif
