// The whole vertex stage of a mesh that takes no light: it hands on `uv`.
#ifdef VERTEX
#include "mesh-vertex.glsl"
out vec2 uv;

void main() {
  gl_Position = objectToClip * vertexPosition;
  uv = vertexUv;
}
#endif
