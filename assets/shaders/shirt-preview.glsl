// A whole shirt design on a model, without a bake, so that it follows an editor's sliders.
#include "mesh.glsl"
#include "shirt.glsl"
#include "shirt-design.glsl"
#include "shirt-logo.glsl"

#ifdef FRAGMENT
vec4 Shade() {
  vec2 place = PlaceOf(TexelAt(uv));
  vec3 cloth = texture(_Cloth, uv).rgb;
  vec4 print = Print(place, cloth);
  return Lit(vec4(print.rgb + Design(place, cloth) * (1.0 - print.a), 1.0), _Gloss);
}
#endif
