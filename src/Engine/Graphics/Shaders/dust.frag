#version 330 core
#include "air.glsl"
#include "depth.glsl"

in vec3 worldPosition;
in vec2 place;
in vec4 tint;
in float daylight, depth;
out vec4 result;

uniform sampler2D image;
uniform bool adds;                          // light that is added to what lies behind; fog swallows it

float metresTo(ivec2 pixel) {
#ifdef SQUARES                              // of so many pixels, and it is in metres already; see SightMap.cs
    return texelFetch(solid, pixel / SQUARES, 0).r;
#else
    float depth = texelFetch(solid, pixel, 0).r;
    return metresOf(depth < OVER ? 1. : depth);
#endif
}

void main() {
    vec4 colour = texture(image, place) * tint;
    float behindUs = metresTo(ivec2(gl_FragCoord.xy)) - 1. / gl_FragCoord.w;
    colour.a *= clamp(behindUs / depth, 0., 1.);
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
