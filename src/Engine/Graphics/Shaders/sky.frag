#version 330 core
#include "common.glsl"

in vec2 screen;
out vec4 result;

uniform mat4 inverseViewProjection;
uniform sampler2D heaps, sheet;             // art/sky.py tells what they hold
uniform vec2 cover;                         // share of the places for heaped clouds that have one; how dense the high sheet is
uniform vec3 cloudLight, cloudShade;
uniform float night;                        // 1: stars, and the moon in place of the sun

const float TURN = 6.2831853, DRIFT = .0012;        // radians a second

float chance(vec3 at) {
    at = fract(at * vec3(.1371, .2113, .1717));
    at += dot(at, at.yzx + 19.7);
    return fract((at.x + at.y) * at.z);
}

// At most one in each cell of a grid; most are faint.
vec3 stars(vec3 direction) {
    vec3 place = direction * 70., cell = floor(place);
    float number = chance(cell), size = fract(number * 57.3);
    vec3 star = cell + .3 + .4 * fract(number * vec3(131., 217., 389.));
    float away = length(direction - normalize(star)) * 70. / (.08 + .05 * size * size);
    float band = exp(-pow(abs(dot(direction, vec3(.75, .45, .48))) * 4., 2.)), twinkle = .8 + .2 * sin(time * 3. + number * 900.);
    float shine = step(number, .12 + .3 * band) * exp(-away * away) * (.06 + 1.6 * pow(size, 7.)) * twinkle;
    return (mix(vec3(.7, .82, 1.), vec3(1., .88, .72), fract(number * 91.)) * shine + vec3(.006, .007, .014) * band)
         * smoothstep(.03, .3, direction.y);
}

vec3 withMoon(vec3 colour, vec3 direction, float near) {
    vec3 side = normalize(vec3(sun.z, 0., -sun.x) + 1e-5);
    vec2 place = vec2(dot(direction, side), dot(direction, cross(sun, side))) / .036;
    float seas = smoothstep(.4, .62, textureLod(sheet, place * .22 + .3, 2.).g);
    vec3 face = vec3(1.5, 1.55, 1.6) * (1. - .5 * seas) * (.45 + .55 * smoothstep(1.25, .5, length(place - vec2(.25, .12))));
    return mix(colour + sunlight * pow(near, 350.) * .5, face, smoothstep(1., .94, length(place)) * step(.5, near));
}

// Thin clouds in a plane high above.
vec3 withSheet(vec3 colour, vec3 direction, float near) {
    vec2 place = direction.xz / (max(direction.y, 0.) + .2) * .2 + time * DRIFT * vec2(.6, .3);
    vec3 texel = textureLod(sheet, place, 0.).rgb;
    float wisps = texel.r * .65 + textureLod(sheet, place * 2.7 + .4, 0.).r * .35;
    float dense = smoothstep(.62 - cover.y * .6, 1.05 - cover.y * .6, wisps) * smoothstep(0., .22, direction.y) * step(.001, cover.y);
    float light = clamp(1.05 - cover.y * (.2 + texel.g) + near * near * .25, 0., 1.);
    return mix(colour, mix(cloudShade, cloudLight, light), dense * dense * mix(.3, 1., cover.y));
}

// A ring of heaped clouds, with `count` places for them at about this height.  All is in radians.
vec3 withRing(vec3 colour, vec2 angles, float count, float height, float haze, float near) {
    float along = (angles.x + time * DRIFT * (1. + height * 5.)) / TURN * count + height * 31., cell = floor(along);
    float number = chance(vec3(mod(cell, count), count, 3.)), other = fract(number * 37.7), size = .62 + .38 * fract(number * 113.1);
    vec2 place = vec2((along - cell - (1. - size) * other) / size, 0.);
    place.y = 1. - (angles.y - height * (.55 + .9 * other)) / (size * TURN / count * .5 * cos(height * 1.5));
    float kind = floor(fract(number * 19.3) * 8.), mirrored = step(.5, fract(number * 71.9));
    place.x = mix(place.x, 1. - place.x, mirrored);
    vec4 cloud = textureLod(heaps, (clamp(place, .004, .996) + vec2(mod(kind, 2.), floor(kind / 2.))) / vec2(2., 4.), haze);
    float fromRight = .5 + .5 * sin(atan(sun.x, sun.z) - angles.x) * (1. - 2. * mirrored);
    // With the sun behind it a cloud is dark, and has a bright rim.
    float light = mix(pow(mix(cloud.r, cloud.g, fromRight), 1.8), cloud.b * 1.3 + .12, near * near * .75);
    return mix(colour, mix(cloudShade, cloudLight, light), cloud.a * (1. - haze) * step(number + 1e-4, cover.x));
}

void main() {
    vec4 from = inverseViewProjection * vec4(screen, -1., 1.), to = inverseViewProjection * vec4(screen, .999, 1.);
    vec3 direction = normalize(to.xyz / to.w - from.xyz / from.w), colour = air(direction);
    float near = max(dot(direction, sun), 0.);
    if (night > 0.)
        colour = withMoon(colour + stars(direction), direction, near);
    else        // a weak sun is one behind clouds or fog
        colour += sunlight * smoothstep(.5, 1.8, sunlight.r) * (smoothstep(.99955, .99972, near) * 9. + pow(near, 500.) * .8);
    colour = withSheet(colour, direction, near);
    vec2 angles = vec2(atan(direction.x, direction.z), asin(direction.y));
    colour = withRing(colour, angles, 19., .035, .55, near);
    colour = withRing(colour, angles, 12., .13, .2, near);
    colour = withRing(colour, angles, 7., .30, 0., near);
    float grain = fract(52.98 * fract(dot(gl_FragCoord.xy, vec2(.0671, .0058))));       // or its soft colours would show steps
    result = vec4(tone(colour) + (grain - .5) / 255., 1.);
}
