// The team's logo on a shirt's front. Include "shirt.glsl" first.
uniform sampler2D _Logo;  // default 0 0 0 0
uniform float _LogoScale;  // default 3.4
uniform vec2 _LogoOffset;  // default 1 0.5

#ifdef FRAGMENT
// In body space: the logo's side at a scale of 1, where an offset of (1, 0) puts its middle, and how far one more moves it.
const float logoSide = 0.82;
const vec2 logoOrigin = vec2(0.5, 0.67);
const vec2 logoTravel = vec2(0.55, -0.5);

// Premultiplied.
vec4 Print(vec2 place, vec3 cloth) {
  vec2 middle = logoOrigin + (_LogoOffset - vec2(1.0, 0.0)) * logoTravel;
  vec2 fromMiddle = (place - middle) * _LogoScale / logoSide;
  vec4 logo = texture(_Logo, fromMiddle + 0.5);
  // A scale of 0 would spread one texel over the whole front.
  bool isInside = max(abs(fromMiddle.x), abs(fromMiddle.y)) < 0.5 && _LogoScale > 0.0;
  return isInside ? vec4(logo.rgb * cloth.r, logo.a) * cloth.b * (1.0 - cloth.g) : vec4(0.0);
}
#endif
