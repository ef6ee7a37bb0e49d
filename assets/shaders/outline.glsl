// A glowing outline where something hides the mesh; its material tests for hidden depth. Only what stands more than
// _Clearance ahead, in the mesh's own units, counts as hiding it: otherwise an arm would outline the chest behind it.
uniform vec4 _Color;  // default 1 1 1 1
uniform float _Clearance;  // default 0.6
uniform float _Fill;  // default 0.15

#ifdef VERTEX
#include "mesh-vertex.glsl"
out vec3 normal;

void main() {
  vec3 ahead = normalize(transpose(mat3(objectToView))[2]);
  vec4 nearer = objectToClip * (vertexPosition - vec4(ahead * _Clearance, 0.0));
  gl_Position = objectToClip * vertexPosition;
  gl_Position.z = max(nearer.z / max(nearer.w, 1e-6), -0.999) * gl_Position.w;
  normal = NormalInView();
}
#endif

#ifdef FRAGMENT
in vec3 normal;
out vec4 result;

void main() {
  float rim = smoothstep(0.55, 0.9, length(normalize(normal).xy));
  result = vec4(_Color.rgb, 1.0) * _Color.a * mix(_Fill, 1.0, rim);
}
#endif
