#version 330 core
in vec2 place;
in vec4 tint, rimTint;
flat in float rimWidth;
out vec4 result;

uniform sampler2D image;

#ifdef WORLD
// Letters have no smaller copies: seen from afar a pixel takes the mean of what it covers.
vec4 texel() {
    vec2 right = dFdx(place), up = dFdy(place);
    vec2 size = vec2(textureSize(image, 0));
    if (rimWidth < 0. || max(length(right * size), length(up * size)) < 1.3)
        return texture(image, place);
    vec4 sum = vec4(0.);
    for (int y = 0; y < 4; y++)
        for (int x = 0; x < 4; x++)
            sum += texture(image, place + right * (float(x) - 1.5) / 4. + up * (float(y) - 1.5) / 4.);
    return sum / 16.;
}
#else
vec4 texel() {
    return texture(image, place);
}
#endif

void main() {
    vec4 shown = texel();
    if (rimWidth < 0.) {
        result = shown * tint;
        return;
    }
    // Red covers the letter exactly; green is the distance to its edge, 36 steps a pixel.
    float fill = shown.r * tint.a;
    float rim = rimWidth == 0. ? 0. : clamp((shown.g * 255. - 128.) / 36. + rimWidth + .5, 0., 1.) * rimTint.a;
    float alpha = fill + rim * (1. - fill);
    result = vec4((tint.rgb * fill + rimTint.rgb * rim * (1. - fill)) / max(alpha, .001), alpha);
}
