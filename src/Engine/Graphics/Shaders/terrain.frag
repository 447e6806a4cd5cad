#version 330 core
// The ground: up to six layers and the rock of steep slopes, by the weights that GroundCover keeps.
#include "light.glsl"
#include "patches.glsl"
#include "snow.glsl"

in vec3 worldNormal;
in vec2 vertexPlace;                        // 0 to 1 across the terrain, beyond that on the way to the horizon
out vec4 result;

uniform sampler2DArray layers;              // the six and the rock
uniform float _Splat0Size, _Splat1Size, _Splat2Size, _Splat3Size, _Splat4Size, _Splat5Size, _SteepSize;     // metres a picture
uniform sampler2D _Control0;                // weights of the layers 1 to 4
uniform sampler2D _Control1;                // of layer 5; of the rock; nothing; the share of the sky's light

const float ROCK = 6.;                      // its number
const float BLEND = .16;                    // layers whose weights differ by less are mixed

struct Layer { float share, number, size; };

// Keeps the two strongest.
void choose(inout Layer best, inout Layer next, Layer one) {
    bool isBest = one.share > best.share, isNext = one.share > next.share;
    next.share = isBest ? best.share : isNext ? one.share : next.share;
    next.number = isBest ? best.number : isNext ? one.number : next.number;
    next.size = isBest ? best.size : isNext ? one.size : next.size;
    best.share = isBest ? one.share : best.share;
    best.number = isBest ? one.number : best.number;
    best.size = isBest ? one.size : best.size;
}

// Steep rock is seen from one of two sides, so that its beds lie level, all else from above.
vec2 flattened(vec3 at, bool steepRock, bool fromX) {
    return steepRock ? vec2(fromX ? at.z : at.x, -at.y) : at.xz;
}

// The first layer is bent a little, or one would see that it repeats.
vec3 paintOf(Layer layer, bool steep, bool fromX, vec2 bend) {
    bool steepRock = steep && layer.number == ROCK;
    vec2 place = flattened(worldPosition, steepRock, fromX) + (layer.number == 0. ? bend : vec2(0.)),
         right = flattened(dFdx(worldPosition), steepRock, fromX), up = flattened(dFdy(worldPosition), steepRock, fromX);
    return layer.share * textureGrad(layers, vec3(place / layer.size, layer.number), right / layer.size, up / layer.size).rgb;
}

// Deep on the first layer and on all that was green; paths show through as slush, and rock where it is steep.
vec3 snowedUnder(vec3 paint, float bare, float rocky, float level, vec4 fine) {
    float deep = max(bare, smoothstep(-.25, 0., (paint.g - paint.r) / paint.g));
    float soft = mix(slush(fine), 1., deep);
    float lies = mix(soft, smoothstep(.68, .76, level + fine.g * .12), rocky), isSnow = smoothstep(.2, .4, paint.b);
    return mix(mix(paint * mix(FROZEN, vec3(1.), rocky), SNOW_WHITE, lies), paint, isSnow * smoothstep(.8, 1., bare));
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

    // More than two meet hardly anywhere.
    Layer best = Layer(0., 0., 1.), next = best;
    choose(best, next, Layer(restShares.z, 0., _Splat0Size));
    choose(best, next, Layer(firstShares.x, 1., _Splat1Size));
    choose(best, next, Layer(firstShares.y, 2., _Splat2Size));
    choose(best, next, Layer(firstShares.z, 3., _Splat3Size));
    choose(best, next, Layer(firstShares.w, 4., _Splat4Size));
    choose(best, next, Layer(restShares.x, 5., _Splat5Size));
    choose(best, next, Layer(restShares.y, ROCK, _SteepSize));
    // Between the two sides pixels change over one by one, or a round cliff would have a seam.
    bool fromX = abs(normal.x) > (abs(normal.x) + abs(normal.z)) * (.35 + .3 * grain()), steep = abs(facet.y) < .9;
    vec3 both = paintOf(best, steep, fromX, wide.gb * 5.) + paintOf(next, steep, fromX, wide.gb * 5.);
    vec3 paint = lightOf(both / (best.share + next.share));

    float all = dot(firstShares, vec4(1.)) + dot(restShares, vec3(1.));
    float bare = restShares.z / all;
#ifdef SNOW
    paint = snowedUnder(paint, bare, restShares.y / all, normal.y, fine);
    normal = blown(normal, fine);
#else
    paint *= patches(paint, wide, fine) * (1. - .5 * bare * (1. - bare));        // a darker seam where the first layer ends
#endif

    // Rock shows its facets, like the boulders that lie on it.
    normal = normalize(mix(normal, facet * sign(facet.y), .75 * restShares.y / all));
    float occlusion = mix(1., control.a, within);
    result = seen(shade(paint * mix(.62, 1., occlusion), normal, occlusion, 0.));
}
