// An unlit picture times the vertex's colour, for particles and lines.

#ifdef VERTEX
layout(location = 0) in vec3 vertexPosition;
layout(location = 1) in vec2 vertexUv;
layout(location = 2) in vec4 vertexColor;  // premultiplied

uniform mat4 objectToClip;

out vec2 uv;
out vec4 color;

void main() {
  gl_Position = objectToClip * vec4(vertexPosition, 1.0);
  uv = vertexUv;
  color = vertexColor;
}
#endif

#ifdef FRAGMENT
in vec2 uv;
in vec4 color;

uniform sampler2D _MainTex;  // default 1 1 1 1

out vec4 result;

void main() {
  // The last pixel towards the long edges fades, or a plain line would be jagged.
  float coverage = clamp(min(uv.y, 1.0 - uv.y) / max(fwidth(uv.y), 1e-5), 0.0, 1.0);
  result = texture(_MainTex, uv) * color * coverage;
}
#endif
