// The frame of every shader that turns one whole picture into another. Include it and define, for the fragment stage,
//   vec4 Shade()
// which returns the premultiplied colour.

#ifdef VERTEX
out vec2 uv;

void main() {
  uv = vec2(gl_VertexID & 1, gl_VertexID >> 1);
  gl_Position = vec4(uv * 2.0 - 1.0, 0.0, 1.0);
}
#endif

#ifdef FRAGMENT
in vec2 uv;                  // (0, 0) is the top left corner
uniform sampler2D _MainTex;  // the source, premultiplied
uniform float time;          // game time in seconds

out vec4 result;

vec4 Shade();

void main() { result = Shade(); }
#endif
