#version 330 core
// Cards with blades cut out of them, lit like the ground that they stand on.
#include "light.glsl"
#include "patches.glsl"

in vec2 vertexPlace;
in vec4 vertexPaint;
out vec4 result;

uniform sampler2D firstTexture;

void main() {
    vec4 image = texture(firstTexture, vec2(vertexPlace.x, 1. - vertexPlace.y));
    vec4 wide = wideSpots(worldPosition.xz), fine = fineSpots(worldPosition.xz, wide);
    // In the smaller copies of the picture thin blades turn faint; far grass would go bald.
#ifdef PLAIN
    if (image.a < .45)
        discard;
#else
    float pixels = length(fwidth(vertexPlace) * vec2(textureSize(firstTexture, 0)));
    if (image.a < mix(.5, .3, smoothstep(2., 16., pixels)))
        discard;
#endif
    const vec3 UP = vec3(0., 1., 0.);
    vec3 paint = lightOf(image.rgb) * vertexPaint.rgb;
    paint *= patches(paint, wide, fine);
#ifdef PLAIN
    result = seen(paint * lightOn(UP, 1., sunlit(UP, 1.)));
#else
    float sunshine = sunlit(UP, 1.) * passingClouds(), against = max(dot(normalize(worldPosition - eye), sun), 0.);
    result = seen(paint * (lightOn(UP, 1., sunshine) + sunlight * sunshine * against * against * .3));      // the sun shines through
#endif
}
