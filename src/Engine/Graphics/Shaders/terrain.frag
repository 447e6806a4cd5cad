#version 330 core
// The ground: up to six layers and the rock of steep slopes, by the weights that GroundCover keeps.
#include "light.glsl"
#include "patches.glsl"
#include "snow.glsl"

in vec3 worldNormal;
in vec2 vertexPlace;                        // 0 to 1 across the terrain, beyond that on the way to the horizon
out vec4 result;

uniform sampler2D _Splat0, _Splat1, _Splat2, _Splat3, _Splat4, _Splat5, _Steep;
uniform float _Splat0Size, _Splat1Size, _Splat2Size, _Splat3Size, _Splat4Size, _Splat5Size, _SteepSize;     // metres a picture
uniform sampler2D _Control0;                // weights of the layers 1 to 4
uniform sampler2D _Control1;                // of layer 5; of the rock; nothing; the share of the sky's light

const float BLEND = .16;                    // layers whose weights differ by less are mixed

// From the two sides, so that its beds lie level.
vec3 rock(vec3 normal) {
    vec3 place = worldPosition / _SteepSize;
    float fromX = smoothstep(.35, .65, abs(normal.x) / (abs(normal.x) + abs(normal.z) + .0001));
    return mix(texture(_Steep, vec2(place.x, -place.y)).rgb, texture(_Steep, vec2(place.z, -place.y)).rgb, fromX);
}

// Deep on the first layer and on all that was green; paths show through as slush, and rock where it is steep.
vec3 snowedUnder(vec3 paint, float bare, float rocky, float level, vec4 fine) {
    float deep = max(bare, smoothstep(-.25, 0., (paint.g - paint.r) / paint.g));
    float soft = mix(.08 + .55 * smoothstep(-.12, .25, fine.b + fine.a * .5), 1., deep);
    float lies = mix(soft, smoothstep(.68, .76, level + fine.g * .12), rocky), isSnow = smoothstep(.2, .4, paint.b);
    return mix(mix(paint * vec3(.62, .68, .85), SNOW_WHITE, lies), paint, isSnow * bare);
}

void main() {
    vec3 normal = normalize(worldNormal), facet = normalize(cross(dFdx(worldPosition), dFdy(worldPosition)));
    vec2 place = worldPosition.xz;
    vec4 wide = wideSpots(place), fine = fineSpots(place, wide);

    // Beyond the terrain its paint fades, and the slope alone says where there is rock.
    vec2 beyond = abs(vertexPlace - .5) - .5;
    float within = smoothstep(.06, 0., max(beyond.x, beyond.y));
    vec4 first = texture(_Control0, vertexPlace) * within, control = texture(_Control1, vertexPlace);
    vec3 rest = vec3(control.r * within, mix(smoothstep(.87, .76, normal.y), control.g, within), 0.);
    rest.z = 1. - dot(first, vec4(1.)) - rest.x - rest.y;

    // The strongest wins, and chance helps now one, now the other: edges fray.
    vec4 firstShares = first * (1. + fine * 1.3);
    vec3 restShares = rest * (1. + vec3(-fine.r, fine.a, -fine.g * .5) * 1.3);
    vec3 most = max(restShares, vec3(max(firstShares.xy, firstShares.zw), 0.));
    float least = max(most.x, max(most.y, most.z)) * (1. - 2. * BLEND);
    firstShares = max(firstShares - least, 0.);
    restShares = max(restShares - least, 0.);

    // Asked by weight, not by share: a layer is read well beyond where it shows, or its mipmaps would go wrong at that edge.
    vec3 paint = vec3(0.);
    if (rest.z > .02) paint += restShares.z * texture(_Splat0, (place + wide.gb * 5.) / _Splat0Size).rgb;
    if (first.x > 0.) paint += firstShares.x * texture(_Splat1, place / _Splat1Size).rgb;
    if (first.y > 0.) paint += firstShares.y * texture(_Splat2, place / _Splat2Size).rgb;
    if (first.z > 0.) paint += firstShares.z * texture(_Splat3, place / _Splat3Size).rgb;
    if (first.w > 0.) paint += firstShares.w * texture(_Splat4, place / _Splat4Size).rgb;
    if (rest.x > 0.) paint += restShares.x * texture(_Splat5, place / _Splat5Size).rgb;
    if (rest.y > 0.) paint += restShares.y * rock(normal);
    float all = dot(firstShares, vec4(1.)) + dot(restShares, vec3(1.));
    paint = lightOf(paint / all);

    float bare = restShares.z / all;
#ifdef SNOW
    paint = snowedUnder(paint, bare, restShares.y / all, normal.y, fine);
    normal = normalize(normal + vec3(fine.r, 0., fine.g) * .35);          // drifts
#else
    paint *= patches(paint, wide, fine) * (1. - .5 * bare * (1. - bare));        // a darker seam where the first layer ends
#endif

    // Rock shows its facets, like the boulders that lie on it.
    normal = normalize(mix(normal, facet * sign(facet.y), .75 * restShares.y / all));
    float occlusion = mix(1., control.a, within);
    result = seen(shade(paint * mix(.62, 1., occlusion), normal, occlusion, 0.));
}
