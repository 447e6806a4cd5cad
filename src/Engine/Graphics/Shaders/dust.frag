#version 330 core
#include "air.glsl"

in vec3 worldPosition;
in vec2 place;
in vec4 tint;
in float daylight, depth;
out vec4 result;

uniform sampler2D image;
uniform sampler2D solid;                    // how far away solid things are
uniform vec2 depthCurve;                    // two numbers of the projection that turn this into metres
uniform bool adds;                          // light that is added to what lies behind; fog swallows it

void main() {
    vec4 colour = texture(image, place) * tint;
    float behindUs = depthCurve.y / (texelFetch(solid, ivec2(gl_FragCoord.xy), 0).r * 2. - 1. - depthCurve.x) - 1. / gl_FragCoord.w;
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
