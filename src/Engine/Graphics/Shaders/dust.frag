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
    vec4 colour = texture(image, place);
    colour = vec4(pow(colour.rgb * tint.rgb, vec3(2.2)), colour.a * tint.a);
    vec3 light = sunlight * .45 + mix(horizon, zenith, .5) * .8;
    colour.rgb *= mix(vec3(2.5), light, daylight);
    float mist = fogged(worldPosition);
    if (adds)
        colour.a *= 1. - mist;
    else
        colour.rgb = mix(colour.rgb, behind(normalize(eye - worldPosition)), mist);
    result = vec4(tone(colour.rgb), colour.a);
}
