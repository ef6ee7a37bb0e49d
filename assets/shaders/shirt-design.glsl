// The cloth of a shirt: its base, two shapes over that, and a detail on top. Include "shirt.glsl" first.
uniform sampler2D _GradientRamp;
uniform sampler2D _DetailsMap;  // default 0 0 0 1
uniform sampler2D _ShapeAMap;  // default 0 0 0 1
uniform sampler2D _ShapeBMap;  // default 0 0 0 1
uniform float _DetailScale;  // default 1
uniform float _ShapeAScale;  // default 1
uniform float _ShapeBScale;  // default 1
uniform vec2 _DetailOffset;
uniform vec2 _ShapeAOffset;
uniform vec2 _ShapeBOffset;
uniform vec4 _DetailColor;
uniform vec4 _ShapeColor;
uniform vec4 _CanvasColor;

#ifdef FRAGMENT
float Coverage(sampler2D pattern, vec2 place, float scale, vec2 offset) {
  return textureLod(pattern, (place - 0.5) * scale + 0.5 + offset * vec2(-1.0, 1.0), 0.0).r;
}

vec3 ColourOf(vec4 level) { return texelFetch(_GradientRamp, ivec2(level.r * 255.0 + 0.5, 0), 0).rgb; }

vec3 Design(vec2 place, vec3 cloth) {
  float shapes = max(Coverage(_ShapeAMap, place, _ShapeAScale, _ShapeAOffset),
                     Coverage(_ShapeBMap, place, _ShapeBScale, _ShapeBOffset));
  float detail = max(Coverage(_DetailsMap, place, _DetailScale, _DetailOffset), cloth.g);
  return mix(mix(ColourOf(_CanvasColor), ColourOf(_ShapeColor), shapes), ColourOf(_DetailColor), detail) * cloth.r;
}
#endif
