#version 330 core
// The picture of all clouds that sky.frag lays over the clear sky.
#include "common.glsl"

in vec2 screen;
out vec4 result;                            // their colour as it is shown, and the share of the clear sky that they let through

uniform sampler2D heaps, sheet;             // art/sky.py tells what they hold
uniform vec2 cover;                         // share of the places for heaped clouds that have one; how dense the high sheet is
uniform vec3 cloudLight, cloudShade;

const float TURN = 6.2831853;

// Lays a cloud over those behind it.
vec4 over(vec4 behind, float light, float dense) {
    return mix(behind, vec4(mix(cloudShade, cloudLight, light), 0.), dense);
}

// Thin clouds in a plane high above.
vec4 withSheet(vec4 behind, vec3 direction, float near) {
    vec2 place = direction.xz / (max(direction.y, 0.) + .2) * .2;
    vec3 texel = textureLod(sheet, place, 0.).rgb;
    float wisps = texel.r * .65 + textureLod(sheet, place * 2.7 + .4, 0.).r * .35;
    float dense = smoothstep(.62 - cover.y * .6, 1.05 - cover.y * .6, wisps) * smoothstep(0., .22, direction.y) * step(.001, cover.y);
    float light = clamp(1.05 - cover.y * (.2 + texel.g) + near * near * .25, 0., 1.);
    return over(behind, light, dense * dense * mix(.3, 1., cover.y));
}

// A ring of heaped clouds, with `count` places for them at about this height.  All is in radians.
vec4 withRing(vec4 behind, vec2 angles, float count, float height, float haze, float near) {
    float along = angles.x / TURN * count + height * 31., cell = floor(along);
    float number = chance(vec3(mod(cell, count), count, 3.)), other = fract(number * 37.7), size = .62 + .38 * fract(number * 113.1);
    vec2 place = vec2((along - cell - (1. - size) * other) / size, 0.);
    place.y = 1. - (angles.y - height * (.55 + .9 * other)) / (size * TURN / count * .5 * cos(height * 1.5));
    float kind = floor(fract(number * 19.3) * 8.), mirrored = step(.5, fract(number * 71.9));
    place.x = mix(place.x, 1. - place.x, mirrored);
    vec4 cloud = textureLod(heaps, (clamp(place, .004, .996) + vec2(mod(kind, 2.), floor(kind / 2.))) / vec2(2., 4.), haze);
    float fromRight = .5 + .5 * sin(atan(sun.x, sun.z) - angles.x) * (1. - 2. * mirrored);
    // With the sun behind it a cloud is dark, and has a bright rim.
    float light = mix(pow(mix(cloud.r, cloud.g, fromRight), 1.8), cloud.b * 1.3 + .12, near * near * .75);
    return over(behind, light, cloud.a * (1. - haze) * step(number + 1e-4, cover.x));
}

void main() {
    vec2 place = vec2(screen.x + screen.y, screen.x - screen.y) * .5;       // the picture's corners lie on the horizon
    vec3 direction = normalize(vec3(place.x, 1. - abs(place.x) - abs(place.y), place.y));
    float near = max(dot(direction, sun), 0.);
    vec4 clouds = withSheet(vec4(0., 0., 0., 1.), direction, near);
    vec2 angles = vec2(atan(direction.x, direction.z), asin(direction.y));
    clouds = withRing(clouds, angles, 19., .035, .55, near);
    clouds = withRing(clouds, angles, 12., .13, .2, near);
    clouds = withRing(clouds, angles, 7., .30, 0., near);
    vec3 clear = air(direction);
    result = vec4(tone(clear * clouds.a + clouds.rgb) - tone(clear) * clouds.a + (grain() - .5) / 255., clouds.a);
}
