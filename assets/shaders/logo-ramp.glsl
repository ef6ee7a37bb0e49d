// A layer of a logo: a picture in greys, each of which picks its colour from a ramp.
#include "canvas.glsl"

#ifdef FRAGMENT
uniform sampler2D _GradientMap;

vec4 Shade() {
  vec4 grey = texture(_MainTex, uv);
  vec3 ramped = texelFetch(_GradientMap, ivec2(min(grey.g / max(grey.a, 0.004), 1.0) * 255.0 + 0.5, 0), 0).rgb;
  return vec4(ramped, 1.0) * grey.a * color;
}
#endif
