#version 330 core
// Everything made of triangles.  For shadow maps: the sun's matrix as viewProjection and an empty fragment shader.

layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 colour;        // linear red, green, blue; occlusion
layout(location = 3) in vec2 uv;
layout(location = 4) in vec2 material;      // gloss, glow
layout(location = 5) in vec4 joints;
layout(location = 6) in vec4 weights;
layout(location = 7) in float sway;         // metres by which the wind moves this point
// The same for all points of a thing.
layout(location = 8) in vec4 columnX;       // of its matrix
layout(location = 9) in vec4 columnY;
layout(location = 10) in vec4 columnZ;
layout(location = 11) in vec2 more;         // first bone, shadow
layout(location = 12) in vec4 look;         // linear colour and opacity

uniform mat4 viewProjection;
uniform samplerBuffer bones;                // for each: three columns of its matrix
uniform int firstBone;                      // where they begin
uniform float time;
#ifdef GRASS
uniform vec3 eye;
uniform float _Reach;                       // metres
#endif

#ifndef textures                            // shadows have none
#define textures 0
#endif

out vec3 worldPosition, worldNormal;
out vec3 fromOrigin;
flat out vec3 objectSide;                   // one of the object's axes that does not stand upright
out vec4 vertexPaint;                       // linear colour and opacity; what a texture is multiplied with
out float vertexOcclusion;
out vec2 vertexPlace, vertexMaterial;
flat out float takesShadow;
flat out float leafy;                       // moved by the wind, and no bark: 1 for leaves, 2 for needles, -1 for blades

// Slow gusts that wander over the land, and a quick trembling.
vec2 wind(vec3 at) {
    float gust = time * 1.1 - at.x * .15 - at.z * .1;
    return vec2(sin(gust) + .4 * sin(gust * 2.3 + at.y), .5 * sin(gust * .7) + .25 * sin(time * 4. + at.x * 2. + at.z * 3.));
}

void main() {
#ifdef BONES
    vec4 x = vec4(0.), y = x, z = x;
    for (int i = 0; i < 4; i++) {
        int bone = firstBone + (int(more.x) + int(joints[i])) * 3;
        x += texelFetch(bones, bone) * weights[i];
        y += texelFetch(bones, bone + 1) * weights[i];
        z += texelFetch(bones, bone + 2) * weights[i];
    }
#else
    vec4 x = columnX, y = columnY, z = columnZ;
#endif
    vec4 place = vec4(position, 1.);
    worldPosition = vec3(dot(x, place), dot(y, place), dot(z, place));
    fromOrigin = vec3(dot(x.xyz, position), dot(y.xyz, position), dot(z.xyz, position));
    objectSide = normalize(vec3(x.x, y.x, z.x));
    if (abs(objectSide.y) > .9)
        objectSide = normalize(vec3(x.y, y.y, z.y));
    vec3 tint = look.rgb;
    leafy = 0.;
#ifdef SWAY
    worldPosition.xz += wind(worldPosition) * sway;
    leafy = sway > 0. && (colour.g > colour.r || colour.b < colour.r * .15) ? colour.b > colour.r * .75 ? 2. : 1. : 0.;
    if (normal.y > .9999)                   // blades take the light of the ground
        leafy = -1.;
    if (sway > 0. && colour.g > colour.r)   // no two trees are of quite the same green
        tint *= mix(vec3(1.12, 1., .75), vec3(.80, .95, 1.), fract(sin(x.w * 12.9 + z.w * 78.2) * 437.5));
#endif
#ifdef GRASS
    // It sinks little by little, here earlier and there later, so that it ends in no ring.
    float far = distance(worldPosition.xz, eye.xz) / max(_Reach, 1.);
    worldPosition.y -= .7 * smoothstep(.42 + .12 * sin(position.x * .4) * sin(position.z * .5), 1.1, far) * step(1., _Reach);
#endif
    // Normals stay upright on stretched and mirrored things.
    vec3 across = cross(y.xyz, z.xyz);
    worldNormal = vec3(dot(across, normal), dot(cross(z.xyz, x.xyz), normal), dot(cross(x.xyz, y.xyz), normal)) * sign(dot(x.xyz, across));
#if textures == 1 || textures == 3
    vertexPaint = vec4(tint, look.a);
#else
    vertexPaint = vec4(colour.rgb * tint, look.a);
#endif
    vertexOcclusion = colour.a;
    vertexPlace = uv;
    vertexMaterial = material;
    takesShadow = more.y;
    gl_Position = viewProjection * vec4(worldPosition, 1.);
}
