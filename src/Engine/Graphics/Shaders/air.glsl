#include "common.glsl"

uniform vec3 eye;                           // place of the camera
uniform vec2 fog;                           // metres at which it begins, and 1 / metres until it hides everything

// Far things melt into the sky behind them.
vec3 behind(vec3 toEye) {
    return air(vec3(-toEye.x, max(-toEye.y, 0.), -toEye.z));
}

// The eye makes much of a little light: only as a square does the fog look as if it grew evenly.
float fogged(float metres) {
    float share = clamp((metres - fog.x) * fog.y, 0., 1.);
    return share * mix(.2, 1., share);
}
