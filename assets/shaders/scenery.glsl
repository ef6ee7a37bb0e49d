// A map's walls, floors and props: a tiling picture, times the vertex's colour, times the light that was baked.
uniform sampler2D _Diffuse;
uniform sampler2D _Light;
uniform vec4 _Haze;
uniform float _Sight;  // default 200

#ifdef VERTEX
#include "mesh-vertex.glsl"

// What white in the baked light multiplies by.
const float kBrightest = 1.6;
// The first uv is stored as a share of this.
const float kMostTiles = 32.0;

out vec4 uv;
out vec4 tintAndHaze;

void main() {
  gl_Position = objectToClip * vertexPosition;
  uv = vec4(vertexUv * kMostTiles, vertexSecondUv);
  tintAndHaze = vec4(vertexColor.rgb * kBrightest, gl_Position.w / _Sight);
}
#endif

#ifdef FRAGMENT
in vec4 uv;
in vec4 tintAndHaze;

out vec4 result;

void main() {
  // The bias keeps a floor sharp, which is mostly seen at a grazing angle.
  vec4 painted = texture(_Diffuse, uv.xy, -0.6);
  vec3 lit = painted.rgb * tintAndHaze.rgb * textureLod(_Light, uv.zw, 0.0).rgb;
  result = vec4(mix(lit, _Haze.rgb * painted.a, tintAndHaze.a), painted.a);
}
#endif
