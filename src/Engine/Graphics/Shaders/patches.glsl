// Dry and fresh patches of all sizes, the same for the ground and for the grass on it.
uniform sampler2D _Noise;

// Four numbers each, from -.5 to .5.
vec4 wideSpots(vec2 place) {
#if defined(PLAIN) && (defined(SNOW) || defined(SNOW_IN_PATCHES))
    return texture(_Noise, place / 24.) - .5;       // the only ones there are, or snow on earth would be one grey haze
#endif
    return texture(_Noise, place / 310.) - .5;
}

vec4 fineSpots(vec2 place, vec4 wide) {
#ifdef PLAIN
    return wide.gbra;
#endif
    return texture(_Noise, mat2(.8, .6, -.6, .8) * place / 13. + wide.ba * .7) - .5;
}

// Multiplies the paint; strongest on what is green.
vec3 patches(vec3 paint, vec4 wide, vec4 fine) {
    float green = clamp((paint.g - paint.r) / paint.g * 4. + .3, .3, 1.);
    vec3 hue = mix(vec3(.66, .80, .84), vec3(1.26, 1.08, .84), smoothstep(-.38, .38, wide.r + fine.b * .3));
    return mix(vec3(1.), hue, green) * (1. + fine.a * .14 + wide.g * .14);
}
