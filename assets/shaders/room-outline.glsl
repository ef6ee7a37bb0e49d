// The rim around a flat thing that has just been revealed. Its mesh is a hairline frame, whose outer vertices have
// the way outwards as their normal.
uniform float _OutlineWidth;  // default 0

#ifdef VERTEX
#include "mesh-vertex.glsl"

const float kMetresPerUnit = 0.02;

void main() {
  vec4 widened = vertexPosition + vec4(vertexNormal * _OutlineWidth * kMetresPerUnit, 0.0);
  gl_Position = _OutlineWidth > 0.0 ? objectToClip * widened : vec4(2.0, 2.0, 2.0, 1.0);
}
#endif

#ifdef FRAGMENT
out vec4 result;

void main() { result = vec4(1.0, 0.85, 0.35, 1.0); }
#endif
