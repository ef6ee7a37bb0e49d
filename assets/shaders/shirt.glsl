// How a shirt's record becomes colours, for the two layers of a bake and for the editors' preview alike.
// Patterns and the logo lie in body space, the person seen from the front with (0, 0) at the top left, and so meet at
// every seam. `_Place` tells where each texel of the shirt's picture lies in that space.
uniform sampler2D _Place;
// r: the cloth's shading; g: collar and cuffs; b: the front half.
uniform sampler2D _Cloth;

#ifdef FRAGMENT
ivec2 TexelAt(vec2 pictureUv) { return ivec2(clamp(pictureUv, 0.0, 0.9999) * vec2(textureSize(_Place, 0))); }

// Twelve bits a coordinate, which no filter may touch.
vec2 PlaceOf(ivec2 texel) {
  vec3 bytes = floor(texelFetch(_Place, texel, 0).rgb * 255.0 + 0.5);
  return (bytes.rg * 16.0 + vec2(floor(bytes.b / 16.0), mod(bytes.b, 16.0))) / 4095.0;
}
#endif
