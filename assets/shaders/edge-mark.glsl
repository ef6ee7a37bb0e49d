// Nothing, at the greatest depth: all that has depth hides it (engine/draw/EdgeFilter.h).

#ifdef VERTEX
void main() { gl_Position = vec4(vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0 - 1.0, 1.0, 1.0); }
#endif

#ifdef FRAGMENT
out vec4 result;

void main() { result = vec4(0.0); }
#endif
