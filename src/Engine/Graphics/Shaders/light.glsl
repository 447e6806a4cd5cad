// What all surfaces share.  Their shaders find the paint, and end with `result = seen(shade(paint, normal, occlusion, gloss))`.
#include "air.glsl"

// All are the same one, and the last is read.  Software OpenGL makes a program with lamps again for each kind of texture that had
// the place of their table before.  So that is the fourth place, where other surfaces have a shadow map and all else has nothing.
#ifdef LAMPS
uniform sampler2DShadow shadowMaps[3];
#else
uniform sampler2DShadow shadowMaps[4];
#endif
#define shadowMap shadowMaps[shadowMaps.length() - 1]
#include "lamps.glsl"

in vec3 worldPosition;
flat in float takesShadow;

const float APART = 2.2;                    // pixels from one sample of a shadow to the next
uniform mat4 shadowMatrices[3];             // from the finest map to the widest; they stand side by side in one picture
// The game makes a program for each of these; art/kit sets them.
#ifndef cascades
uniform int cascades, softness;
const float growth = 1.;                    // there is only one
#endif
#ifdef GRASS                                // blades fray a shadow's edge by themselves
#undef softness
#define softness 0
#endif
uniform float shadowPixel;                  // metres that a pixel of the finest map covers

vec3 toEye() {
    return normalize(eye - worldPosition);
}

// Nearly the sine of both.
vec2 wave(vec2 angles) {
    vec2 turn = fract(angles * .15915494 + .5) * 2. - 1.;
    return turn * (1. - abs(turn)) * 4.;
}

// Their shadows wander over the land, so wide and soft that one feels them more than one sees them.
float passingClouds() {
    vec2 place = worldPosition.xz * .035 + time * vec2(.05, .02);
    vec2 waves = wave(place + vec2(1.5, 1.) * wave(place.yx * vec2(.7, .6)));
    return 1. - .3 * smoothstep(.1, .9, waves.x * waves.y);
}

#ifdef PLAIN
// One map, one sample.
float sunlit(vec3 normal, float occlusion) {
    vec3 place = (shadowMatrices[0] * vec4(worldPosition + normal * shadowPixel, 1.)).xyz;
    float within = takesShadow * clamp((.97 - max(abs(place.x), abs(place.y))) * 8., 0., 1.);
    return mix(1., texture(shadowMap, place * .5 + vec3(.5, .5, .4996)), within);
}
#else
// Share of the sun's light that arrives.  Beyond the shadow maps it is all, except where hardly any sky is seen, as in a tunnel.
float sunlit(vec3 normal, float occlusion) {
    if (takesShadow == 0.)
        return 1.;
    // Or surfaces would throw shadows on themselves, the more the sun grazes them. More than that, and a gun on the ground has none.
    float raised = shadowPixel * (1. + 1.2 * float(softness)) * length(cross(normal, sun));
    // From one map to the next pixels change over one by one, so that each looks into only one of them.
    float chance = grain(), within = 0.;
    vec3 place = vec3(0.);
    for (int i = cascades - 1; i >= 0; i--) {
        vec3 there = (shadowMatrices[i] * vec4(worldPosition + normal * raised * pow(growth, float(i)), 1.)).xyz;
        float inside = (1. - smoothstep(.85, .97, max(abs(there.x), abs(there.y)))) * step(abs(there.z), 1.);
        if (i == cascades - 1 || inside > chance) {
            place = vec3((there.x * .5 + .5 + float(i)) / float(cascades), there.yz * .5 + .5);
            within = i == cascades - 1 ? inside : 1.;
        }
    }
    vec2 pixel = 1. / vec2(textureSize(shadowMap, 0));
    // Each sample is a blend of four pixels already.
    float light = 0., first = -.5 * APART * float(softness);
    for (int y = 0; y <= softness; y++)
        for (int x = 0; x <= softness; x++)
            light += texture(shadowMap, vec3(place.xy + (first + vec2(x, y) * APART) * pixel, place.z - .0001));
    return mix(smoothstep(.1, .4, occlusion), light / float((softness + 1) * (softness + 1)), within);
}
#endif

// Warm sun, blue light from the sky, brown light from the ground, and the lamps.  Occlusion works mostly on sky and ground.
vec3 lightOn(vec3 normal, float occlusion, float sunshine) {
    vec3 direct = sunlight * clamp(dot(normal, sun) * .92 + .08, 0., 1.) * sunshine * mix(1., occlusion, .35);
    vec3 around = mix(ground * .85, skylight, normal.y * .5 + .5) * mix(.2, 1., occlusion);
    return direct + around + lamps(worldPosition, normal);
}

vec3 reflection(vec3 normal) {
    vec3 mirrored = reflect(-toEye(), normal);
    return mix(ground, air(mirrored), smoothstep(-.25, .25, mirrored.y));
}

// 1 where the eye grazes the surface.
float rimOf(vec3 normal) {
    float away = 1. - max(dot(normal, toEye()), 0.);
    return away * away * away * away;
}

// Linear paint in the light, with the sun's highlight, the sky's reflection and a light rim.
vec3 shade(vec3 paint, vec3 normal, float occlusion, float gloss) {
    float facing = dot(normal, sun);
#ifdef PLAIN
    return paint * lightOn(normal, occlusion, sunlit(normal, occlusion));
#else
    float sunshine = facing > -.09 ? sunlit(normal, occlusion) * passingClouds() : 0.;
    float sharpness = exp2(2. + gloss * 8.);
    float highlight = pow(max(dot(normal, normalize(sun + toEye())), 0.), sharpness) * (sharpness + 8.) / 60.;
    return paint * lightOn(normal, occlusion, sunshine)
         + sunlight * sunshine * max(facing, 0.) * highlight * gloss * gloss * .35
         + reflection(normal) * (gloss * gloss * .10 + rimOf(normal) * (.03 + gloss * .35)) * occlusion;
#endif
}

// Through the fog onto the screen.  At the fog's end things turn clear, and the sky is drawn beneath them with its clouds and stars.
vec4 seen(vec3 colour) {
    float mist = fogged(distance(eye, worldPosition));
    return vec4(tone(mix(colour, behind(toEye()), mist)), 1. - smoothstep(.75, 1., mist));
}
