#version 330 core
// One triangle that covers the screen behind everything: draw 3 vertices without any buffer.
uniform float nearer;                       // than the far end of the depth range

out vec2 screen;

void main() {
    screen = vec2(gl_VertexID == 2 ? 3. : -1., gl_VertexID == 1 ? 3. : -1.);
    gl_Position = vec4(screen, 1. - nearer, 1.);
}
