#version 330 core
in vec2 place;
in vec4 tint, rimTint;
flat in float rimWidth;
out vec4 result;

uniform sampler2D image;

void main() {
    vec4 texel = texture(image, place);
    if (rimWidth < 0.) {
        result = texel * tint;
        return;
    }
    // Red covers the letter exactly; green is the distance to its edge, 36 steps a pixel.
    float fill = texel.r * tint.a;
    float rim = rimWidth == 0. ? 0. : clamp((texel.g * 255. - 128.) / 36. + rimWidth + .5, 0., 1.) * rimTint.a;
    float alpha = fill + rim * (1. - fill);
    result = vec4((tint.rgb * fill + rimTint.rgb * rim * (1. - fill)) / max(alpha, .001), alpha);
}
