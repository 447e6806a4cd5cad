#version 330 core
// Brings the finished picture into the window and smooths the steps along edges.
in vec2 screen;
out vec4 result;

uniform sampler2D picture;
uniform vec2 pixel;                         // size of one in the picture

float brightness(vec2 place) {
    return dot(texture(picture, place).rgb, vec3(.3, .6, .1));
}

void main() {
    vec2 place = screen * .5 + .5;
    vec4 colour = texture(picture, place);
    float upLeft = brightness(place + vec2(-.5, .5) * pixel), upRight = brightness(place + vec2(.5, .5) * pixel),
          downLeft = brightness(place + vec2(-.5, -.5) * pixel), downRight = brightness(place + vec2(.5, -.5) * pixel);
    float brightest = max(max(upLeft, upRight), max(downLeft, downRight)), darkest = min(min(upLeft, upRight), min(downLeft, downRight));
    result = colour;
    if (brightest - darkest < max(.03, brightest * .10))
        return;
    // Across the edge the brightness changes most; along it the neighbours are what the step should have blended.
    vec2 across = vec2(upRight + downRight - upLeft - downLeft, upLeft + upRight - downLeft - downRight);
    vec2 along = vec2(-across.y, across.x);
    along *= pixel / max(max(abs(along.x), abs(along.y)), .001);
    result = (texture(picture, place + along * .5) + texture(picture, place - along * .5)) * .35
           + (texture(picture, place + along * 1.5) + texture(picture, place - along * 1.5)) * .15;
}
