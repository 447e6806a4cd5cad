#version 330 core
#include "common.glsl"

in vec2 screen;
out vec4 result;

uniform mat4 inverseViewProjection;
uniform vec3 eye;

float random(vec2 cell) {
    return fract(sin(dot(cell, vec2(127.1, 311.7))) * 43758.5453);
}

float noise(vec2 place) {
    vec2 cell = floor(place), share = fract(place);
    share = share * share * (3. - 2. * share);
    return mix(mix(random(cell), random(cell + vec2(1, 0)), share.x),
               mix(random(cell + vec2(0, 1)), random(cell + vec2(1, 1)), share.x), share.y);
}

// Two octaves are enough for the shade of a cloud, three for its outline.
float cloud(vec2 place) {
    return noise(place) * .55 + noise(place * 2.1) * .28;
}

void main() {
    vec4 far = inverseViewProjection * vec4(screen, 1., 1.);
    vec3 direction = normalize(far.xyz / far.w - eye);
    vec3 colour = sky(direction);
    if (direction.y > .02) {
        vec2 place = direction.xz / (direction.y + .12) * 1.6 + 3.;
        float cover = smoothstep(.56, .66, cloud(place) + noise(place * 4.3) * .17) * smoothstep(.02, .22, direction.y);
        float thickness = smoothstep(.40, .72, cloud(place + sun.xz * .25) + .08);      // on the way to the sun
        colour = mix(colour, mix(vec3(1.15, 1.10, 1.04), vec3(.72, .79, .90), thickness), cover * .85);
    }
    result = vec4(tone(colour), 1.);
}
