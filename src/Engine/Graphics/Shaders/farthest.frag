#version 330 core
// A small picture of how far one sees: each pixel takes the farthest of those that it stands for, in metres.
out float result;

uniform sampler2D solid;
uniform vec2 depthCurve;                    // two numbers of the projection that turn depth into metres

const int SIDE = 4;                         // SightMap.cs knows it, too

void main() {
    ivec2 first = ivec2(gl_FragCoord.xy) * SIDE, last = textureSize(solid, 0) - 1;
    float farthest = 0.;
    for (int y = 0; y < SIDE; y++)
        for (int x = 0; x < SIDE; x++)
            farthest = max(farthest, texelFetch(solid, min(first + ivec2(x, y), last), 0).r);
    result = depthCurve.y / (farthest * 2. - 1. - depthCurve.x);
}
