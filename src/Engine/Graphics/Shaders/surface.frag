#version 330 core
#include "air.glsl"

in vec3 worldPosition, worldNormal;
in vec3 fromOrigin;                         // of the object, along the axes of the world
flat in vec3 objectSide;
in vec4 vertexColour;
in vec2 vertexPlace, vertexMaterial;
flat in ivec2 lights;                       // eight numbers of 6 bits, 63 for none
flat in float takesShadow;
flat in vec4 tint;                          // linear colour and opacity
out vec4 result;

uniform vec2 finish;                        // gloss and glow beyond those of the vertices
uniform bool glass;
uniform int textures;                       // 0: none, 1: laid on each face, 2: ground of two, 3: by texture coordinates, 4: water
uniform sampler2D firstTexture, secondTexture;
uniform float tileSize;                     // metres that a texture covers in world space
uniform vec4 tiling;                        // scale and offset of texture coordinates

uniform samplerBuffer lampTable;            // for each: place and range; colour and the cosine of half its cone's angle, -1 without a cone; direction
uniform int firstLamp;

const int CASCADES = 3;
uniform mat4 shadowMatrices[CASCADES];      // from the finest map to the widest; they stand side by side in one picture
uniform int cascades, softness;
uniform float shadowPixel;                  // metres that a pixel of the finest map covers
uniform sampler2DShadow shadowMap;

vec3 texel(sampler2D image, vec2 place) {
    return pow(texture(image, place).rgb, vec3(2.2));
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

// No texture coordinates to make: a texture lies in the plane of each face, that of the ground in the world as seen from above.
// On ground the second number of the material is the share of the second texture.
vec3 textured(vec3 normal) {
    if (textures == 1)
        return texel(firstTexture, placeOnFace(normal) / tileSize);
    vec2 place = worldPosition.xz / tileSize;
    vec3 first = texel(firstTexture, place);
    // Large patches, dry and fresh, hide the repetition.
    float patches = sin(worldPosition.x * .11 + 1.) * sin(worldPosition.z * .13) + texture(secondTexture, place * .09).g;
    first *= mix(vec3(.70, .86, .84), vec3(1.08, .96, .78), smoothstep(-.4, 1.3, patches));
    float share = vertexMaterial.y + (texture(firstTexture, place * .37).g - .5) * .9;
    return mix(first, texel(secondTexture, place * .83), smoothstep(.46, .56, share));
}

// Water: two sheets of ripples drift across each other; where their light lines meet, it glitters.
vec3 water(inout vec3 normal) {
    vec2 place = worldPosition.xz / tileSize;
    vec3 first = texel(firstTexture, place + time * vec2(.013, .007)), second = texel(firstTexture, place * .7 - time * vec2(.005, .012));
    normal = normalize(normal + vec3(first.g - second.g, 0., first.b - second.b) * .8);
    return first + second * second * 3.;
}

// Their shadows wander over the land, so wide and soft that one feels them more than one sees them.
float passingClouds() {
    vec2 place = worldPosition.xz * .035 + time * vec2(.05, .02);
    return 1. - .3 * smoothstep(.1, .9, sin(place.x + 1.5 * sin(place.y * .7)) * sin(place.y + sin(place.x * .6)));
}

// Share of the sun's light that arrives.
float sunlit(vec3 normal) {
    if (takesShadow == 0.)
        return 1.;
    float raised = shadowPixel * (1. + .8 * float(softness));       // or surfaces would throw shadows on themselves
    float sum = 0., open = 1.;              // the share that finer maps leave to wider ones: at their edges they blend
    for (int i = 0; i < cascades; i++, raised *= 3.5) {
        vec3 place = (shadowMatrices[i] * vec4(worldPosition + normal * raised, 1.)).xyz;
        vec2 rim = abs(place.xy);
        float edge = max(rim.x, rim.y);
        float share = open * (1. - smoothstep(.85, .97, edge));
        if (share <= 0. || abs(place.z) > 1.)
            continue;
        place = place * .5 + .5;
        place.x = (place.x + float(i)) / float(cascades);
        vec2 pixel = 1. / vec2(textureSize(shadowMap, 0));
        // Each sample is a blend of four pixels already.
        float light = 0., first = -.75 * float(softness);
        for (int y = 0; y <= softness; y++)
            for (int x = 0; x <= softness; x++)
                light += texture(shadowMap, vec3(place.xy + (first + vec2(x, y) * 1.5) * pixel, place.z - .0004));
        sum += light / float((softness + 1) * (softness + 1)) * share;
        open -= share;
        if (open <= 0.)
            break;
    }
    return sum + open;
}

// Lamps and flashes near by.
vec3 lamps(vec3 normal) {
    vec3 sum = vec3(0.);
    for (int i = 0; i < 8; i++) {
        int number = ((i < 4 ? lights.x : lights.y) >> (6 * (i & 3))) & 63;
        if (number == 63)
            break;
        int row = firstLamp + number * 3;
        vec4 place = texelFetch(lampTable, row), colour = texelFetch(lampTable, row + 1);
        vec3 way = place.xyz - worldPosition;
        float far = length(way) / place.w, left = max(1. - far * far, 0.);
        way = normalize(way);
        float strength = left * left / (1. + 10. * far * far) * clamp(dot(normal, way) * .85 + .15, 0., 1.);
        if (colour.w > -1.)
            strength *= smoothstep(colour.w, mix(colour.w, 1., .35), -dot(way, texelFetch(lampTable, row + 2).xyz));
        sum += colour.rgb * strength;
    }
    return sum;
}

void main() {
    vec3 normal = normalize(worldNormal);
    vec3 toEye = normalize(eye - worldPosition);
    float occlusion = vertexColour.a, gloss = max(vertexMaterial.x, finish.x);
    vec4 paint = textures == 1 || textures == 2 ? vec4(textured(normal), 1.) * tint : vec4(vertexColour.rgb, 1.) * tint;
    if (textures == 4)
        paint.rgb = water(normal) * tint.rgb;
    if (textures == 3) {
        vec2 place = vertexPlace * tiling.xy + tiling.zw;
        vec4 image = texture(firstTexture, vec2(place.x, 1. - place.y));       // pictures begin at the top
        paint *= vec4(pow(image.rgb, vec3(2.2)), image.a);
    }

    // Warm sun, blue light from the sky, brown light from the ground.  Occlusion works mostly on the latter two.
    float facing = dot(normal, sun), sunshine = facing > -.09 ? sunlit(normal) * passingClouds() : 0.;
    vec3 direct = sunlight * clamp(facing * .92 + .08, 0., 1.) * sunshine * mix(1., occlusion, .35);
    vec3 above = mix(horizon * .55, zenith, .45) * 1.1;
    vec3 around = mix(ground * .9, above, normal.y * .5 + .5) * mix(.2, 1., occlusion);
    vec3 colour = paint.rgb * (direct + around * .95 + lamps(normal));

    // Highlight of the sun, the sky's reflection, and a light rim.
    float sharpness = exp2(2. + gloss * 8.);
    float highlight = pow(max(dot(normal, normalize(sun + toEye)), 0.), sharpness) * (sharpness + 8.) / 60.;
    colour += sunlight * sunshine * max(facing, 0.) * highlight * gloss * gloss * .35;
    vec3 mirrored = reflect(-toEye, normal);
    vec3 reflection = mix(ground, air(mirrored), smoothstep(-.25, .25, mirrored.y));
    float rim = pow(1. - max(dot(normal, toEye), 0.), 4.);
    colour += reflection * (gloss * gloss * .10 + rim * (.06 + gloss * .35)) * occlusion;
    if (glass) {
        colour += reflection * .25;
        paint.a = mix(paint.a, 1., rim * .8);
    }

    float glow = finish.y + (textures == 0 || textures == 3 ? vertexMaterial.y : 0.);
    colour += paint.rgb * glow * 6.;

    result = vec4(tone(mix(colour, behind(toEye), fogged(worldPosition))), paint.a);
}
