// What a mesh renderer hands to the vertex stage. TANGENTS is defined for meshes that have them.
layout(location = 0) in vec4 vertexPosition;
layout(location = 1) in vec3 vertexNormal;
layout(location = 2) in vec4 vertexTangent;
layout(location = 3) in vec2 vertexUv;
layout(location = 4) in vec4 vertexColor;
layout(location = 5) in vec2 vertexSecondUv;

uniform mat4 objectToClip;
uniform mat4 objectToView;
uniform mat4 normalToView;
uniform float handedness;  // -1 for a mirrored object

vec3 NormalInView() { return normalize(mat3(normalToView) * vertexNormal); }
