#version 330 core
#include "common.glsl"

in vec2 screen;
out vec4 result;

uniform mat4 inverseViewProjection;
uniform vec3 eye;

float random(vec2 cell) {
    uvec2 numbers = uvec2(ivec2(cell));
    uint bits = numbers.x * 0x9E3779B9u ^ numbers.y * 0xC2A1F7D5u;
    bits = (bits ^ bits >> 15) * 0x2C1B5E97u;
    return float(bits >> 16) / 65535.;
}

float noise(vec2 place) {
    vec2 cell = floor(place), share = fract(place);
    share = share * share * (3. - 2. * share);
    return mix(mix(random(cell), random(cell + vec2(1, 0)), share.x),
               mix(random(cell + vec2(0, 1)), random(cell + vec2(1, 1)), share.x), share.y);
}

// How thick the clouds are: large heaps with round edges.
float heaps(vec2 place) {
    float large = noise(place) * .62 + noise(place * 2.3 + 7.) * .30;
    return large + (1. - abs(noise(place * 5.1) * 2. - 1.)) * .13 + noise(place * 11.) * .05;
}

void main() {
    vec4 far = inverseViewProjection * vec4(screen, 1., 1.);
    vec3 direction = normalize(far.xyz / far.w - eye);
    vec3 colour = air(direction) + sunlight * vec3(1.4, 1.19, .9) * pow(max(dot(direction, sun), 0.), 600.);
    if (direction.y > .01) {
        // A layer that bends down to the horizon.
        vec2 place = direction.xz / (direction.y * .9 + .22) * 1.9 + 11.;
        float depth = heaps(place), towardsSun = heaps(place + sun.xz * .16);
        float cover = smoothstep(.60, .67, depth) * smoothstep(.01, .16, direction.y);
        float lit = clamp(.62 + (depth - towardsSun) * 3.2, 0., 1.);
        vec3 shade = mix(horizon, zenith, .22) * .98;
        vec3 bright = sunlight * .50 + horizon * .22;
        colour = mix(colour, mix(shade, bright, lit), cover * .92);
    }
    result = vec4(tone(colour), 1.);
}
