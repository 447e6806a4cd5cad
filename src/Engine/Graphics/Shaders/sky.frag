#version 330 core
#include "common.glsl"

in vec3 ahead;
out vec4 result;

uniform sampler2D clouds;                   // see clouds.frag
uniform sampler2D sheet;                    // its spots are the moon's seas
uniform vec2 cloudTurn;                     // how far they have drifted: cosine and sine

#ifdef NIGHT
// At most one in each cell of a grid; most are faint.
vec3 stars(vec3 direction) {
    vec3 place = direction * 70., cell = floor(place);
    float number = chance(cell), size = fract(number * 57.3), size3 = size * size * size;
    vec3 star = cell + .3 + .4 * fract(number * vec3(131., 217., 389.));
    float away = length(direction - normalize(star)) * 70. / (.08 + .05 * size * size);
    float off = dot(direction, vec3(.75, .45, .48)) * 4., band = exp(-off * off), twinkle = .8 + .2 * sin(time * 3. + number * 900.);
    float shine = step(number, .12 + .3 * band) * exp(-away * away) * (.06 + 1.6 * size3 * size3 * size) * twinkle;
    return (mix(vec3(.7, .82, 1.), vec3(1., .88, .72), fract(number * 91.)) * shine + vec3(.006, .007, .014) * band)
         * smoothstep(.03, .3, direction.y);
}

// Stars, and the moon in place of the sun.
vec3 bodies(vec3 direction, float near) {
    vec3 side = normalize(vec3(sun.z, 0., -sun.x) + 1e-5);
    vec2 place = vec2(dot(direction, side), dot(direction, cross(sun, side))) / .036;
    float seas = smoothstep(.4, .62, textureLod(sheet, place * .22 + .3, 2.).g);
    vec3 face = vec3(1.5, 1.55, 1.6) * (1. - .5 * seas) * (.45 + .55 * smoothstep(1.25, .5, length(place - vec2(.25, .12))));
    return mix(stars(direction) + sunlight * pow(near, 350.) * .5, face, smoothstep(1., .94, length(place)) * step(.5, near));
}
#else
// A weak sun is one behind clouds or fog.
vec3 bodies(vec3 direction, float near) {
    return sunlight * smoothstep(.5, 1.8, sunlight.r) * (smoothstep(.99955, .99972, near) * 9. + pow(near, 500.) * .8);
}
#endif

// Where the picture of the clouds shows a direction.
vec2 placeOfClouds(vec3 direction) {
    vec2 turned = direction.xz * cloudTurn.x + vec2(direction.z, -direction.x) * cloudTurn.y;
    vec2 place = turned / (abs(turned.x) + abs(turned.y) + max(direction.y, 0.));
    return vec2(place.x + place.y, place.x - place.y) * .5 + .5;
}

void main() {
    vec3 direction = normalize(ahead), clear = air(direction);
    vec4 cloud = texture(clouds, placeOfClouds(direction));
    vec3 shining = bodies(direction, max(dot(direction, sun), 0.)) * cloud.a, shown = tone(clear) * cloud.a + cloud.rgb;
    shown = 1. - (1. - shown) * (clear + .2) / (clear + .2 + shining);      // nearly as if it had been added before the tone
    result = vec4(shown + (grain() - .5) / 255., 1.);
}
