#version 330 core
// Particles, trails and lines: triangles that were turned to the camera already.
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 colour;
layout(location = 3) in float shaded;       // 1: takes the colour of the daylight, 0: shines by itself
layout(location = 4) in float thickness;    // metres

uniform mat4 viewProjection;
#ifdef SEEN_BEFORE
uniform mat4 lastViewProjection;
out vec4 before;
#endif

out vec3 worldPosition;
out vec2 place;
out vec4 tint;
out float daylight, thick;

void main() {
    worldPosition = position;
    place = uv;
    tint = colour;
    daylight = shaded;
    thick = thickness;
#ifdef SEEN_BEFORE
    before = lastViewProjection * vec4(position, 1.);
#endif
    gl_Position = viewProjection * vec4(position, 1.);
}
