#version 330 core
// Everything made of triangles.  For shadow maps: the sun's matrix as viewProjection and an empty fragment shader.

layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 colour;        // linear red, green, blue; occlusion
layout(location = 3) in vec2 uv;
layout(location = 4) in vec2 material;      // gloss, glow
layout(location = 5) in vec4 joints;
layout(location = 6) in vec4 weights;

uniform mat4 viewProjection;
uniform samplerBuffer instances;            // for each: three columns of its matrix; first bone, lights, shadow; colour
uniform samplerBuffer bones;                // for each: three columns of its matrix
uniform int firstRow, firstBone;            // where the two begin

out vec3 worldPosition, worldNormal;
out vec4 vertexColour;
out vec2 vertexPlace, vertexMaterial;
flat out ivec2 lights;
flat out float takesShadow;
flat out vec4 tint;                         // linear colour and opacity

void main() {
    int instance = firstRow + gl_InstanceID * 5;
    vec4 x, y, z, more = texelFetch(instances, instance + 3);
    if (more.x < 0.) {
        x = texelFetch(instances, instance);
        y = texelFetch(instances, instance + 1);
        z = texelFetch(instances, instance + 2);
    } else {
        x = y = z = vec4(0.);
        for (int i = 0; i < 4; i++) {
            int bone = firstBone + (int(more.x) + int(joints[i])) * 3;
            x += texelFetch(bones, bone) * weights[i];
            y += texelFetch(bones, bone + 1) * weights[i];
            z += texelFetch(bones, bone + 2) * weights[i];
        }
    }
    vec4 place = vec4(position, 1.);
    worldPosition = vec3(dot(x, place), dot(y, place), dot(z, place));
    // Normals stay upright on stretched and mirrored things.
    vec3 across = cross(y.xyz, z.xyz);
    worldNormal = vec3(dot(across, normal), dot(cross(z.xyz, x.xyz), normal), dot(cross(x.xyz, y.xyz), normal)) * sign(dot(x.xyz, across));
    vertexColour = colour;
    vertexPlace = uv;
    vertexMaterial = material;
    lights = ivec2(more.yz);
    takesShadow = more.w;
    tint = texelFetch(instances, instance + 4);
    gl_Position = viewProjection * vec4(worldPosition, 1.);
}
