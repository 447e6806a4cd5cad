#version 330 core
#include "air.glsl"
#include "depth.glsl"

in vec3 worldPosition;
in vec2 place;
in vec4 tint;
in float daylight, thick;
out vec4 result;

uniform sampler2D image;
uniform bool adds;                          // light that is added to what lies behind; fog swallows it

// Metres to what is solid behind it.
#ifdef SEEN_BEFORE                          // as the last picture had it, where `solid` tells metres; see SightMap.cs
in vec4 before;                             // where this lay there

float roomBehind() {
    ivec2 size = textureSize(solid, 0);
    vec2 at = (before.xy / before.w * .5 + .5) * vec2(size);
    float room = texelFetch(solid, clamp(ivec2(at), ivec2(0), size - 1), 0).r - before.w;
    return room < -.5 ? 1e3 : room;         // what stood in front of it there does so no more, or this would not be drawn
}
#else
float roomBehind() {
    float depth = texelFetch(solid, ivec2(gl_FragCoord.xy), 0).r;
    return metresOf(depth < OVER ? 1. : depth) - 1. / gl_FragCoord.w;
}
#endif

void main() {
    vec4 colour = texture(image, place) * tint;
    colour.a *= clamp(roomBehind() / thick, 0., 1.);
    float mist = fogged(distance(worldPosition, eye));
    if (daylight > 0.) {
        vec3 light = sunlight * .45 + skylight * 1.1;
        colour.rgb = tone(lightOf(colour.rgb) * light);
    }
    if (adds)
        colour.a *= 1. - mist;
    else
        colour.rgb = mix(colour.rgb, tone(behind(normalize(eye - worldPosition))), mist);
    result = colour;
}
