// The frame of every shader that a canvas draws with. Include it and define, for the fragment stage,
//   vec4 Shade()
// which returns the premultiplied colour. Masks are applied here.

#ifdef VERTEX
layout(location = 0) in vec4 vertexPosition;
layout(location = 1) in vec2 vertexUv;
layout(location = 2) in vec4 vertexColor;
layout(location = 3) in vec4 vertexSecondColor;
layout(location = 4) in vec4 vertexParameters;

// The colour must come first: the software renderer's quick rasteriser multiplies by the first input, whichever is meant.
out vec4 color;
out vec4 secondColor;
out vec2 uv;
out vec4 parameters;

void main() {
  gl_Position = vertexPosition;
  uv = vertexUv;
  color = vertexColor;
  secondColor = vertexSecondColor;
  parameters = vertexParameters;
}
#endif

#ifdef FRAGMENT
in vec4 color;        // premultiplied, tinted, and faded by the groups above
in vec4 secondColor;  // likewise
in vec2 uv;           // (0, 0) is the top left corner of the texture
in vec4 parameters;

uniform sampler2D _MainTex;   // the part's texture, premultiplied; the material's when the part has none
uniform float pixelsPerUnit;  // the canvas's scale factor
uniform float time;           // game time in seconds

out vec4 result;

vec4 Shade();

#ifdef MASKED
uniform sampler2D maskSheet;
void main() { result = Shade() * texelFetch(maskSheet, ivec2(gl_FragCoord.xy), 0).a; }
#else
void main() { result = Shade(); }
#endif
#endif
