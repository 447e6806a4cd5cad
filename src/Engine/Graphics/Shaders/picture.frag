#version 330 core
// Brings the finished picture into the window and, unless PLAIN, smooths the steps along edges.
in vec2 place;
out vec4 result;

uniform sampler2D picture;

#ifdef PLAIN
void main() {
    result = texture(picture, place);
}
#else
float brightness(vec3 colour) {
    return dot(colour, vec3(.3, .6, .1));
}

float brightness(int x, int y) {
    return brightness(texelFetch(picture, ivec2(x, y), 0).rgb);
}

void main() {
    ivec2 at = ivec2(gl_FragCoord.xy), before = max(at - 1, 0), after = min(at + 1, textureSize(picture, 0) - 1);
    result = texelFetch(picture, at, 0);
    // Brightness of the four corners, where four pixels meet.
    vec3 low = vec3(brightness(before.x, before.y), brightness(at.x, before.y), brightness(after.x, before.y)),
         middle = vec3(brightness(before.x, at.y), brightness(result.rgb), brightness(after.x, at.y)),
         high = vec3(brightness(before.x, after.y), brightness(at.x, after.y), brightness(after.x, after.y));
    low += middle;
    high += middle;
    vec4 corners = vec4(low.xy + low.yz, high.xy + high.yz) * .25;
    vec2 most = max(corners.xy, corners.zw), least = min(corners.xy, corners.zw);
    float brightest = max(most.x, most.y), darkest = min(least.x, least.y);
    // Across the edge the brightness changes most; along it the neighbours are what the step should have blended.
    vec2 along = vec2(corners.x + corners.y - corners.z - corners.w, corners.y + corners.w - corners.x - corners.z);
    along *= 1.2 / max(max(abs(along.x), abs(along.y)), .001) / vec2(textureSize(picture, 0));
    vec4 blended = (texture(picture, place + along) + texture(picture, place - along)) * .36 + result * .28;
    if (brightest - darkest > max(.03, brightest * .10))
        result = blended;
}
#endif
