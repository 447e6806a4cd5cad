#version 330 core
layout(location = 0) in vec2 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 colour;
layout(location = 3) in vec4 outline;
layout(location = 4) in float letter;       // -1: a picture; else a letter with an outline of so many pixels

uniform mat4 projection;

out vec2 place;
out vec4 tint, rimTint;
flat out float rimWidth;

void main() {
    place = uv;
    tint = colour;
    rimTint = outline;
    rimWidth = letter;
    gl_Position = projection * vec4(position, 0., 1.);
}
