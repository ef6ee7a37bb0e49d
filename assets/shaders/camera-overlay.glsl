// A picture blended over the source. _Pass is 0 additive, 1 screen, 2 multiply, 3 overlay, 4 by its alpha.
#include "effect.glsl"

#ifdef FRAGMENT
uniform sampler2D _Overlay;  // default 0.5 0.5 0.5 1
uniform vec4 _UV_Transform;  // default 1 0 0 1
uniform float _Intensity;    // default 1
uniform int _Pass;           // default 3

vec4 Shade() {
  vec4 source = texture(_MainTex, uv);
  vec4 over = texture(_Overlay, mat2(_UV_Transform) * (uv - 0.5) + 0.5) * _Intensity;
  vec3 screened = 1.0 - (1.0 - source.rgb) * (1.0 - over.rgb);
  vec3 multiplied = source.rgb * over.rgb;
  if (_Pass == 0) return vec4(source.rgb + over.rgb, source.a);
  if (_Pass == 1) return vec4(screened, source.a);
  if (_Pass == 2) return vec4(multiplied, source.a);
  if (_Pass == 3) return vec4(mix(2.0 * multiplied, 2.0 * screened - 1.0, step(0.5, source.rgb)), source.a);
  return over + source * (1.0 - over.a);
}
#endif
