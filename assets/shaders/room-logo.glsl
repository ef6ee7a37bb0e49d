// The club's logo on a poster, as bright as its vertices. The page's rooms set _TextureAlpha, the older set _MainTex.
uniform sampler2D _TextureAlpha;  // default 0 0 0 0
uniform sampler2D _MainTex;  // default 0 0 0 0

#ifdef VERTEX
#include "mesh-vertex.glsl"
out vec2 uv;
out vec3 light;

void main() {
  gl_Position = objectToClip * vertexPosition;
  uv = vertexUv;
  light = vertexColor.rgb;
}
#endif

#ifdef FRAGMENT
in vec2 uv;
in vec3 light;
out vec4 result;

void main() {
  vec4 logo = texture(_TextureAlpha, uv);
  result = (logo + texture(_MainTex, uv) * (1.0 - logo.a)) * vec4(light, 1.0);
}
#endif
