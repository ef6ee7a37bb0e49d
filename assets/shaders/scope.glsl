// The view through a telescopic sight, for an image without a sprite. It stays round in a rectangle of any shape.
#include "canvas.glsl"

#ifdef FRAGMENT
vec4 Shade() {
  vec2 pixel = vec2(abs(dFdx(uv.x)), abs(dFdy(uv.y)));
  // In heights of the image, from its middle.
  vec2 at = abs(uv - 0.5) * vec2(pixel.y / pixel.x, 1.0);
  float radius = length(at);
  float along = max(at.x, at.y), across = min(at.x, at.y);

  float mark = step(abs(fract(along * 20.0 + 0.5) - 0.5), 0.03) * step(0.02, along) * 0.008;
  float width = max(along > 0.27 ? 0.004 : 0.0007, mark);
  float hairs = clamp((width - across) / pixel.y + 0.6, 0.0, 1.0);
  float tube = max(0.75 * smoothstep(0.36, 0.48, radius), clamp((radius - 0.47) / pixel.y, 0.0, 1.0));
  float point = clamp((0.003 - radius) / pixel.y + 0.5, 0.0, 1.0);
  float cover = max(max(hairs, tube), point);
  return vec4(vec3(1.0, 0.25, 0.1) * point + vec3(0.01, 0.015, 0.03) * cover, cover) * color.a;
}
#endif
