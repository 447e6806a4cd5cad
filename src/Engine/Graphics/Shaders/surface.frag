#version 330 core
#include "light.glsl"
#include "snow.glsl"
#if defined(EARTH) || defined(SNOW_IN_PATCHES)
#include "patches.glsl"
#endif

in vec3 worldNormal;
in vec3 fromOrigin;                         // of the object, along the axes of the world
flat in vec3 objectSide;
in vec4 vertexPaint;                        // linear colour and opacity; what a texture is multiplied with
in float vertexOcclusion;
in vec2 vertexPlace, vertexMaterial;
flat in float leafy;                        // moved by the wind, and no bark: 1 for leaves, 2 for needles, -1 for blades
out vec4 result;

uniform vec2 finish;                        // gloss and glow beyond those of the vertices
// The game makes a program for each of these; art/kit asks in each call.
#ifndef textures
uniform int textures;                       // 0: none, 1: laid on each face, 2: by texture coordinates, 3: water
#endif
#ifndef glass
uniform bool glass;
#endif
uniform sampler2D firstTexture;
uniform float tileSize;                     // metres that a texture covers in world space
uniform vec4 tiling;                        // scale and offset of texture coordinates

vec3 texel(sampler2D image, vec2 place) {
    return lightOf(texture(image, place).rgb);
}

// Metres along a face and down it, from the origin of its object; level faces follow the object's own axes.
vec2 placeOnFace(vec3 normal) {
    // The mesh's normal is exact, but may be rounded off towards a neighbour; the one of the pixels is flat, but trembles.
    vec3 face = normalize(cross(dFdx(fromOrigin), dFdy(fromOrigin)));
    float agreement = dot(face, normal);
    face = abs(agreement) > .9995 ? normal : face * sign(agreement);
    vec3 level = abs(face.y) > .995 ? objectSide : normalize(vec3(-face.z, 0., face.x));
    return vec2(dot(fromOrigin, level), dot(fromOrigin, cross(face, level)));
}

// No texture coordinates to make: a texture lies in the plane of each face.  Only glass lets something through it.
vec4 textured(vec3 normal) {
    vec2 place = placeOnFace(normal);
#if defined(EARTH) || defined(SNOW_IN_PATCHES)
    place = normal.y > .7 ? worldPosition.xz : place;       // as on the ground
#endif
    vec4 image = texture(firstTexture, place / tileSize * tiling.xy);
    return vec4(lightOf(image.rgb), glass ? image.a : 1.);
}

// Water: two sheets of ripples drift across each other; where their light lines meet, it glitters.
vec3 water(inout vec3 normal) {
    vec2 place = worldPosition.xz / tileSize;
    vec3 first = texel(firstTexture, place + time * vec2(.013, .007)), second = texel(firstTexture, place * .7 - time * vec2(.005, .012));
    normal = normalize(normal + vec3(first.g - second.g, 0., first.b - second.b) * .8);
    return first + second * second * 3.;
}

#if (defined(LEAVES) || defined(SNOW_ON_LEAVES)) && !defined(PLAIN)
// From near one sees the single leaves of a bush, each turned its own way and lying over others. Cold greens have needles.
vec3 leaves(vec3 paint, vec3 normal) {
    float near = min(leafy, 1.) * (1. - smoothstep(4., 13., distance(worldPosition, eye)));
    if (near <= 0.)
        return paint;
    bool needles = leafy > 1.;
    vec2 place = placeOnFace(normal) / (needles ? vec2(.05, .22) : vec2(.16)), cell = floor(place);
    float top = 0., shade = .62;            // of the gaps
    for (int i = 0; i < 9; i++) {
        vec2 at = cell + vec2(i % 3 - 1, i / 3 - 1);
        vec4 chance = fract(at.xyxy * vec4(.1371, .2113, .1717, .1279));
        chance = fract((chance + dot(chance, chance.yzwx + 19.7)) * (chance.wxyz + 3.1));
        vec2 along = normalize(needles ? vec2(chance.z - .5, 1.) : vec2(chance.z, fract(chance.z * 7.3)) - .501);
        vec2 way = place - at - chance.xy;
        float length = dot(way, along), side = dot(way, vec2(along.y, -along.x));
        if (chance.w > top && abs(side) < .42 - length * length * .7) {
            top = chance.w;
            shade = .82 + .4 * top + .07 * sign(side);
        }
    }
    return paint * mix(1., shade, near);
}
#else
vec3 leaves(vec3 paint, vec3 normal) {
    return paint;
}
#endif

#if defined(SNOW_BLEND)
uniform sampler2D _Snow;

// A thick cover, through which the pattern beneath can just be felt.
vec3 wintry(vec3 paint, inout vec3 normal) {
    vec3 snow = texel(_Snow, worldPosition.xz / 4.) * (.85 + .8 * paint.r);
    return mix(paint, snow, snowOn(worldPosition, normal, .45));
}
#elif defined(SNOW_EFFECT)
uniform float _Snow;

vec3 wintry(vec3 paint, inout vec3 normal) {
    return mix(paint, SNOW_WHITE, snowOn(worldPosition, normal, .85 - _Snow * 1.2));
}
#elif defined(SNOW_IN_PATCHES)
uniform float _Snow;

vec3 wintry(vec3 paint, inout vec3 normal) {
    vec2 place = worldPosition.xz;
    vec4 fine = fineSpots(place, wideSpots(place));
    float lies = mix(slush(fine), 1., _Snow) * smoothstep(0., .4, normal.y);
    normal = blown(normal, fine);
    return mix(paint * FROZEN, SNOW_WHITE, lies);
}
#elif defined(SNOW_ON_LEAVES)
// Frost takes the colour out of what stays free, and little snow gets into the shelter of the branches above. Blades are withered.
vec3 wintry(vec3 paint, inout vec3 normal) {
    if (leafy < 0.)
        return paint.g * vec3(1.3, 1., .5);
    vec3 frozen = paint.r <= paint.g ? mix(paint, paint.g * vec3(.42, .62, .62), .7) : leafy > 0. ? paint * vec3(.56, .6, 1.3) : paint;
    return mix(frozen, SNOW_WHITE, snowOn(worldPosition, normal, .38 + (1. - vertexOcclusion) * .9));
}
#elif defined(EARTH)
vec3 wintry(vec3 paint, inout vec3 normal) {
    vec4 wide = wideSpots(worldPosition.xz);
    return paint * patches(paint, wide, fineSpots(worldPosition.xz, wide));
}
#else
vec3 wintry(vec3 paint, inout vec3 normal) {
    return paint;
}
#endif

#ifdef CAR_PAINT
uniform sampler2D _Cube;
uniform vec4 _ReflectColor;

// Its six faces stand in a row, each as it is seen from the middle; the upper and the lower one with +x to the right.
vec3 cube(vec3 way) {
    vec3 size = abs(way);
    vec3 face = size.x >= max(size.y, size.z) ? vec3(vec2(-way.z * sign(way.x), -way.y) / size.x, step(way.x, 0.))
              : size.y >= size.z ? vec3(vec2(way.x, way.z * sign(way.y)) / size.y, 2. + step(way.y, 0.))
              : vec3(vec2(way.x * sign(way.z), -way.y) / size.z, 4. + step(way.z, 0.));
    float edge = .5 / float(textureSize(_Cube, 0).y);
    vec2 place = clamp(face.xy * .5 + .5, edge, 1. - edge);
    return lightOf(textureLod(_Cube, vec2((face.z + place.x) / 6., place.y), 0.).rgb);
}

// The cube map is as bright as the place where the car stands.
vec3 lacquer(vec3 normal) {
    vec3 way = normalize(worldPosition - eye);
    float grazing = 1. - abs(dot(way, normal));
    vec3 light = skylight + sunlight * .15 + lamps(worldPosition, vec3(0., 1., 0.)) * .2;
    return cube(reflect(way, normal)) * _ReflectColor.rgb * light * (.2 + .8 * grazing * grazing);
}
#endif

void main() {
    vec3 normal = normalize(worldNormal);
    float gloss = max(vertexMaterial.x, finish.x);
    vec4 paint = vertexPaint;
    if (textures == 1)
        paint *= textured(normal);
    if (textures == 3)
        paint.rgb *= water(normal);
    if (textures == 2) {
        vec2 place = vertexPlace * tiling.xy + tiling.zw;
        vec4 image = texture(firstTexture, vec2(place.x, 1. - place.y));       // pictures begin at the top
        paint *= vec4(lightOf(image.rgb), image.a);
    }
    paint.rgb = wintry(leaves(paint.rgb, normal), normal);

    vec3 colour = shade(paint.rgb, normal, vertexOcclusion, gloss);
#ifdef CAR_PAINT
    colour += lacquer(normal) * vertexOcclusion;
#endif
    if (glass) {
        colour += reflection(normal) * .25;
        paint.a = mix(paint.a, 1., rimOf(normal) * .8);
    }

    float glow = finish.y + (textures == 0 || textures == 2 ? vertexMaterial.y : 0.);
    result = seen(colour + paint.rgb * glow * 6.) * vec4(1., 1., 1., paint.a);
}
