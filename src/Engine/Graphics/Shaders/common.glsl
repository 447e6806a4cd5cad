// Light and air that surfaces and sky share.  Colours are linear.
uniform vec3 zenith, horizon;               // the clear sky overhead and at its rim
uniform vec3 halo;                          // what the air adds towards the sun, most of it low down
uniform vec3 skylight, ground;              // light that comes from above, and that the ground throws back
uniform vec3 sunlight;
uniform vec3 sun;                           // direction to the sun
uniform float time;                         // seconds, for what the wind moves

// From 0 to 1, another one for each pixel: as a small addition it keeps soft colours from showing steps.
float grain() {
    return fract(52.98 * fract(dot(gl_FragCoord.xy, vec2(.0671, .0058))));
}

// From 0 to 1, by a place in a grid.
float chance(vec3 at) {
    at = fract(at * vec3(.1371, .2113, .1717));
    at += dot(at, at.yzx + 19.7);
    return fract((at.x + at.y) * at.z);
}

// The clear sky in a direction, without the sun itself.
vec3 air(vec3 direction) {
    float near = dot(direction, sun) * .5 + .5, near4 = near * near * near * near, low = exp(-max(direction.y, 0.) * 4.2);
    return mix(zenith, horizon, low) + halo * near4 * (low * .6 + near4 * near4 * near4 * .4);
}

// Filmic curve and conversion to the screen's colours: x = .8 * colour, x * (2.51 * x + .03) / (x * (2.43 * x + .59) + .14),
// to the power of 1 / 2.2.  Without powers it is a fifth of a step off at most, and much faster.
vec3 tone(vec3 colour) {
    vec3 root = sqrt(max(colour, 0.));
    return min(root * (root * (root * 12.4367 + .917161) + .611184) / (root * (root * (root * 12.2931 + .907039) + 1.69583) + 1.), 1.);
}

// The light that a picture's colours stand for: their power of 2.2, half a step off at most.
vec3 lightOf(vec3 shown) {
    return shown * shown * (.586224 + shown * (.714781 - shown * .305973));
}
