// Two bands over the top and the bottom quarter of the source.
#include "effect.glsl"

#ifdef FRAGMENT
uniform sampler2D _Bands;  // default 1 1 1 1
uniform float _Alpha;      // default 0.5
uniform float _Intensity;  // default 0

vec4 Shade() {
  vec4 band = vec4(texture(_Bands, uv).rgb * _Intensity, 1.0);
  return mix(texture(_MainTex, uv), band, _Alpha * step(0.25, abs(uv.y - 0.5)));
}
#endif
