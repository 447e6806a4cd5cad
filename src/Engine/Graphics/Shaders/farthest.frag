#version 330 core
// A small picture of how far one sees: each pixel takes the farthest of those that it stands for, in metres.
// 0 where one sees only what lies over all others.
#include "depth.glsl"

out float result;

void main() {
    ivec2 first = ivec2(gl_FragCoord.xy) * SIDE, last = textureSize(solid, 0) - 1;
    float farthest = 0.;
    for (int y = 0; y < SIDE; y++)
        for (int x = 0; x < SIDE; x++)
        {
            float depth = texelFetch(solid, min(first + ivec2(x, y), last), 0).r;
            farthest = max(farthest, depth < OVER ? 0. : depth);
        }
    result = farthest > 0. ? metresOf(farthest) : 0.;
}
