// Lamps and flashes.  Lamps.cs tells how the table is laid out.
uniform samplerBuffer lampTable;
uniform int firstLampRow, rowsASlice;
uniform vec3 lampCorner, slicesAMetre;

const int SLICES = 128;

// Its rows: place and range; colour and the cosine of half its cone's angle, -1 without a cone; direction; the middle of its
// room and half the size, with the level direction of the room's x axis in their last numbers.
vec3 lamp(int row, vec3 at, vec3 normal) {
    vec4 place = texelFetch(lampTable, row), colour = texelFetch(lampTable, row + 1);
    vec3 way = place.xyz - at;
    float far = dot(way, way) / (place.w * place.w), left = max(1. - far, 0.);
    way *= inversesqrt(dot(way, way) + 1e-6);
    float strength = left * left / (1. + 10. * far) * clamp(dot(normal, way) * .85 + .15, 0., 1.);
    if (colour.w > -1.)
        strength *= smoothstep(colour.w, mix(colour.w, 1., .35), -dot(way, texelFetch(lampTable, row + 2).xyz));
    vec4 middle = texelFetch(lampTable, row + 3), room = texelFetch(lampTable, row + 4);
    vec3 off = at - middle.xyz;
    vec3 inside = room.xyz - abs(vec3(off.x * middle.w + off.z * room.w, off.y, off.z * middle.w - off.x * room.w));
    return colour.rgb * strength * smoothstep(0., .2, min(inside.x, min(inside.y, inside.z)));
}

#ifdef LAMPS
vec3 lamps(vec3 at, vec3 normal) {
    vec3 sum = vec3(0.);
    vec3 slice = (at - lampCorner) * slicesAMetre;
    int last = slice == clamp(slice, 0., float(SLICES) - .01) ? rowsASlice : 0;         // none reaches out of the box
    ivec3 rows = firstLampRow + (ivec3(slice) + ivec3(0, SLICES, 2 * SLICES)) * rowsASlice;
    int firstLamp = firstLampRow + 3 * SLICES * rowsASlice;
    for (int i = 0; i < last; i++) {
        ivec4 bits = ivec4(texelFetch(lampTable, rows.x + i)) & ivec4(texelFetch(lampTable, rows.y + i))
                   & ivec4(texelFetch(lampTable, rows.z + i));
        for (int first = i * 96; bits != ivec4(0); first += 24, bits = ivec4(bits.yzw, 0))
            for (int left = bits.x; left != 0; left &= left - 1) {
                int lowest = (floatBitsToInt(float(left & -left)) >> 23) - 127;         // the exponent of a power of two
                sum += lamp(firstLamp + (first + lowest) * 5, at, normal);
            }
    }
    return sum;
}
#else
vec3 lamps(vec3 at, vec3 normal) {
    return vec3(0.);
}
#endif
