#version 330 core
// One triangle that covers the screen behind everything: draw 3 vertices without any buffer.
uniform float nearer;                       // than the far end of the depth range
uniform mat4 inverseViewProjection;

out vec2 screen;
out vec3 ahead;                             // from the eye through this point, of any length

void main() {
    screen = vec2(gl_VertexID == 2 ? 3. : -1., gl_VertexID == 1 ? 3. : -1.);
    gl_Position = vec4(screen, 1. - nearer, 1.);
    vec4 from = inverseViewProjection * vec4(screen, -1., 1.), to = inverseViewProjection * vec4(screen, .999, 1.);
    ahead = to.xyz / to.w - from.xyz / from.w;
}
