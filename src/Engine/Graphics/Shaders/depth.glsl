// How far away solid things are, as the depth of a picture tells it.
uniform sampler2D solid;
uniform vec2 depthCurve;                    // two numbers of the projection that turn depth into metres

const float OVER = .02;                     // what is nearer lies over all others; SceneDrawer.cs knows it, too

float metresOf(float depth) {
    return depthCurve.y / (depth * 2. - 1. - depthCurve.x);
}
