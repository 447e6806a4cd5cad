// How far away solid things are, as the depth of a picture tells it.
uniform sampler2D solid;
uniform vec2 depthCurve;                    // two numbers of the projection that turn depth into metres

float metresOf(float depth) {
    return depthCurve.y / (depth * 2. - 1. - depthCurve.x);
}
