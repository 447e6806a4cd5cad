#version 330 core
#include "common.glsl"

in vec2 screen;
out vec4 result;

uniform mat4 inverseViewProjection;
uniform vec3 eye;

const float TURN = 6.2831853, DRIFT = .004;     // places for clouds a second

// A heap of balls on a flat base: how solid it is at a place, and the light on it.  `at` and `width` are angles.
vec2 cloud(vec2 at, float width, float number, float sunSide) {
    float solid = 0., nearest = 0., light = 0.;
    for (int i = 0; i < 7; i++) {
        float along = float(i) / 3. - 1., size = width * (.20 + .26 * (1. - along * along)) * (.7 + .6 * fract(number * (9.7 + float(i) * 5.3)));
        vec2 way = (at - vec2(along * width * .8, size * .45)) / size;
        float depth = 1. - dot(way, way), front = sqrt(max(depth, 0.));
        solid = max(solid, depth);
        if (front * size > nearest) {
            nearest = front * size;
            light = .5 + .45 * way.y + .3 * way.x * sunSide + .2 * front;
        }
    }
    float height = at.y / width;
    return vec2(solid * smoothstep(-.02, .08, height), light * (.35 + .65 * smoothstep(0., .5, height)));
}

// A ring of clouds round the horizon, `count` places for them at a height.
vec2 ring(vec2 angles, float count, float height, float width, float seed) {
    float place = (angles.x / TURN + .5) * count + time * DRIFT, left = floor(place), cell = mod(left, count);
    float number = fract(sin(cell * 2.399 + seed) * 917.3), other = fract(number * 37.7);
    if (number < .3)
        return vec2(0.);
    vec2 at = vec2((place - left - .5 - (other - .5) * .2) * TURN / count * cos(angles.y), angles.y - height * (.8 + .5 * other));
    return cloud(at, width * (.6 + .4 * number), number, sign(sin(atan(sun.x, sun.z) - angles.x)));
}

void main() {
    vec4 far = inverseViewProjection * vec4(screen, 1., 1.);
    vec3 direction = normalize(far.xyz / far.w - eye);
    float near = max(dot(direction, sun), 0.);
    vec3 colour = air(direction) + sunlight * vec3(1.4, 1.19, .9) * (pow(near, 1500.) * 4. + pow(near, 90.) * .15);
    if (direction.y > 0.) {
        vec2 angles = vec2(atan(direction.x, direction.z), asin(direction.y));
        vec2 distant = ring(angles, 15., .13, .15, 1.), nearer = ring(angles, 9., .32, .27, 4.);
        vec2 seen = nearer.x > 0. ? nearer : distant;
        vec3 shade = mix(horizon, zenith, .35), bright = sunlight * .65 + horizon * .45;
        colour = mix(colour, mix(shade, bright, clamp(seen.y, 0., 1.)), smoothstep(0., .2, seen.x) * (nearer.x > 0. ? .95 : .7));
    }
    float grain = fract(52.98 * fract(dot(gl_FragCoord.xy, vec2(.0671, .0058))));       // or its soft colours would show steps
    result = vec4(tone(colour) + (grain - .5) / 255., 1.);
}
