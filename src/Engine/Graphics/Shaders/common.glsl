// Light and air that surfaces and sky share.  Colours are linear.
uniform vec3 zenith, horizon;               // the clear sky overhead and at its rim
uniform vec3 ground;                        // light thrown back by the ground
uniform vec3 sunlight;
uniform vec3 sun;                           // direction to the sun
uniform float time;                         // seconds, for what the wind moves

// The clear sky in a direction, without the sun itself.
vec3 air(vec3 direction) {
    float near = max(dot(direction, sun), 0.), near2 = near * near, near4 = near2 * near2;
    return mix(horizon, zenith, 1. - exp(-max(direction.y, 0.) * 3.4)) + sunlight * vec3(.102, .087, .066) * (near4 * near4 * near2);
}

// Filmic curve and conversion to the screen's colours.
vec3 tone(vec3 colour) {
    colour *= .80;
    colour = colour * (2.51 * colour + .03) / (colour * (2.43 * colour + .59) + .14);
    return pow(clamp(colour, 0., 1.), vec3(1. / 2.2));
}
