#version 330 core
#include "air.glsl"

in vec3 worldPosition;
in vec2 place;
in vec4 tint;
in float daylight;
out vec4 result;

uniform sampler2D image;
uniform bool adds;                          // light that is added to what lies behind; fog swallows it

void main() {
    vec4 colour = texture(image, place) * tint;
    float mist = fogged(worldPosition);
    if (daylight > 0.) {
        vec3 light = sunlight * .45 + mix(horizon, zenith, .5) * .8;
        colour.rgb = tone(pow(colour.rgb, vec3(2.2)) * light);
    }
    if (adds)
        colour.a *= 1. - mist;
    else
        colour.rgb = mix(colour.rgb, tone(behind(normalize(eye - worldPosition))), mist);
    result = colour;
}
