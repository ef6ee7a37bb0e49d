// What the shaders of lit meshes share. One that includes it writes `vec4 Shade()`, mostly as `Lit(colour, gloss)`.
// All light comes from one sphere map, in which mid grey shows a colour as it is painted.
uniform sampler2D _MatcapTexture;  // default 0.502 0.502 0.502 1
uniform sampler2D _Normals;  // default 0.5 0.5 1 1
uniform vec4 _Color;  // default 1 1 1 1
uniform float _Gloss;  // default 0.3

#ifdef VERTEX
#define PASSED out
#else
#define PASSED in
#endif
PASSED vec2 uv;
PASSED vec4 tint;
PASSED vec3 normal;  // in the view's space, as are the next two
#ifdef TANGENTS
PASSED vec3 pictureRight;
PASSED vec3 pictureUp;
#endif

#ifdef VERTEX
#include "mesh-vertex.glsl"

void main() {
  gl_Position = objectToClip * vertexPosition;
  uv = vertexUv;
  tint = vertexColor * _Color;
  normal = NormalInView();
#ifdef TANGENTS
  pictureRight = normalize(mat3(objectToView) * vertexTangent.xyz);
  pictureUp = cross(normal, pictureRight) * vertexTangent.w * handedness;
#endif
}
#endif

#ifdef FRAGMENT
out vec4 result;

vec3 SurfaceNormal() {
#ifdef TANGENTS
  vec3 tilt = texture(_Normals, uv).xyz * 2.0 - 1.0;
  return normalize(pictureRight * tilt.x + pictureUp * tilt.y + normal * tilt.z);
#else
  return normalize(normal);
#endif
}

// `color` is premultiplied. Light beyond full strength adds its own colour, so that dark things shine too.
vec4 Lit(vec4 color, float gloss) {
  vec3 light = textureLod(_MatcapTexture, SurfaceNormal().xy * vec2(0.49, -0.49) + 0.5, 0.0).rgb * (255.0 / 128.0);
  vec3 shine = max(light - 1.0, 0.0) * gloss * color.a;
  return vec4(color.rgb * tint.rgb * min(light, 1.1) + shine, color.a) * tint.a;
}

// The ramp's colour at the lightness of `painted`, which keeps its tint: grey takes the ramp's colour exactly.
vec3 Ramped(sampler2D ramp, vec3 painted) {
  float lightness = dot(painted, vec3(1.0 / 3.0));
  return textureLod(ramp, vec2(lightness, 0.5), 0.0).rgb * (painted + 0.001) / (lightness + 0.001);
}

vec4 Shade();
void main() { result = Shade(); }
#endif
