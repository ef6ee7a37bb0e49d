// A dome that stays around the camera, behind all else.
uniform sampler2D _Diffuse;

#ifdef VERTEX
#include "mesh-vertex.glsl"

out vec2 uv;

void main() {
  gl_Position = objectToClip * vec4(vertexPosition.xyz, 0.0);
  gl_Position.z = gl_Position.w * 0.99999;
  uv = vertexUv;
}
#endif

#ifdef FRAGMENT
in vec2 uv;

out vec4 result;

void main() { result = vec4(textureLod(_Diffuse, uv, 0.0).rgb, 1.0); }
#endif
