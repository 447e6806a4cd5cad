// Snow lies on what faces upwards, with a frayed edge.
const vec3 SNOW_WHITE = vec3(.64, .67, .72);        // darker than it is, or the sun would leave no shapes in it
const vec3 FROZEN = vec3(.62, .68, .85);            // times the paint of bare earth

// The share of snow on trodden or bare earth, by the spots of patches.glsl.
float slush(vec4 fine) {
    return .08 + .55 * smoothstep(-.12, .25, fine.b + fine.a * .5);
}

// The wind lays it in waves.
vec3 blown(vec3 normal, vec4 fine) {
    return normalize(normal + vec3(fine.r, 0., fine.g) * .35);
}

// From about -1 to 1.
float drifts(vec3 at) {
    return sin(at.x * 2.3 + 1.7 * sin(at.z * 1.9 + at.y)) * sin(at.z * 2.9 + 1.3 * sin(at.x * 1.7 - at.y * 2.)) * .7
         + sin(at.x * 9.1 + at.y * 5.) * sin(at.z * 8.3 - at.y * 7.) * .3;
}

// 0 to 1.  `least`: how far a face has to look up to hold snow, from 0 for upright ones to 1.
float snowOn(vec3 at, vec3 normal, float least) {
    return smoothstep(0., .06, normal.y - least + drifts(at) * .1);
}
