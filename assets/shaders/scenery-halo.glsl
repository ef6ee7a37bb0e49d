// The glow around lamps. A halo's four vertices stand at its middle, and their uv tells how far out each goes.

#ifdef VERTEX
#include "mesh-vertex.glsl"

out vec2 offset;
out vec3 color;

void main() {
  // Half its radius nearer, so that its own lamp doesn't cut it.
  vec3 inView = vec3(vertexUv, -0.5 * abs(vertexUv.x));
  gl_Position = objectToClip * (vertexPosition + vec4(inView * mat3(objectToView), 0.0));
  offset = sign(vertexUv);
  color = vertexColor.rgb;
}
#endif

#ifdef FRAGMENT
in vec2 offset;
in vec3 color;

out vec4 result;

void main() {
  float nearness = max(1.0 - length(offset), 0.0);
  result = vec4(color * nearness * nearness * 0.7, 0.0);
}
#endif
