// A second picture over the source, where a mask's alpha passes a threshold.
#include "effect.glsl"

#ifdef FRAGMENT
uniform sampler2D _Overlay;      // default 0 0 0 0
uniform sampler2D _Cutout;       // default 1 1 1 1
uniform vec4 _UV_Transform;      // default 1 0 0 1
uniform float _CutoutThreshold;  // default 1
uniform float _BlendSize;        // default 0.08

vec4 Shade() {
  vec2 overlayUv = mat2(_UV_Transform) * (uv - 0.5) + 0.5;
  // The edge travels a little further than the threshold, so that 0 and 1 leave nothing half blended.
  float edge = max(_BlendSize, 0.002);
  float begins = mix(-edge, 1.0, _CutoutThreshold);
  float share = clamp((texture(_Cutout, overlayUv).a - begins) / edge, 0.0, 1.0);
  vec4 overlay = texture(_Overlay, overlayUv) * share;
  return overlay + texture(_MainTex, uv) * (1.0 - overlay.a);
}
#endif
