#version 330 core
// A rectangle that covers the window: draw 6 vertices without any buffer.  Software OpenGL fills it faster than one large triangle.
const vec2 CORNERS[6] = vec2[](vec2(0.), vec2(0., 1.), vec2(1.), vec2(1., 0.), vec2(1.), vec2(0.));

out vec2 place;

void main() {
    place = CORNERS[gl_VertexID];
    gl_Position = vec4(place * 2. - 1., 0., 1.);
}
