// Glass and beams of light: the vertices' colours, added.
#ifdef VERTEX
#include "mesh-vertex.glsl"
out vec3 light;

void main() {
  gl_Position = objectToClip * vertexPosition;
  light = vertexColor.rgb;
}
#endif

#ifdef FRAGMENT
in vec3 light;
out vec4 result;

void main() { result = vec4(light, 0.0); }
#endif
