// Light and air that surfaces and sky share.  Colours are linear.
uniform vec3 zenith, horizon;               // the clear sky overhead and at its rim
uniform vec3 halo;                          // what the air adds towards the sun, most of it low down
uniform vec3 skylight, ground;              // light that comes from above, and that the ground throws back
uniform vec3 sunlight;
uniform vec3 sun;                           // direction to the sun
uniform float time;                         // seconds, for what the wind moves

// The clear sky in a direction, without the sun itself.
vec3 air(vec3 direction) {
    float near = dot(direction, sun) * .5 + .5, near4 = near * near * near * near, low = exp(-max(direction.y, 0.) * 4.2);
    return mix(zenith, horizon, low) + halo * near4 * (low * .6 + near4 * near4 * near4 * .4);
}

// Filmic curve and conversion to the screen's colours.
vec3 tone(vec3 colour) {
    colour *= .80;
    colour = colour * (2.51 * colour + .03) / (colour * (2.43 * colour + .59) + .14);
    return pow(clamp(colour, 0., 1.), vec3(1. / 2.2));
}
