#!/usr/bin/python3
"""Pictures for particles and for the marks that hits leave.

Usage: effects.py FOLDER [NAME...]
Each file holds four variants, two by two, or a single large one.  A variant is a function of random numbers that returns
colours and opacity, 0 to 1, for all points: `X` to the right and `Y` upwards, both from -1 to 1, `R` and `ANGLE` the same
in circles.  It leaves a rim free, so that nothing bleeds into its neighbours.  Smoke and dust are pale, to be tinted.
"""
import sys
from functools import partial

import numpy as np

from kit.png import write_pictures
from textures import U, V, clouds, mix, step, stones

FOLDER = 'effects'

SIDE = 128              # pixels of a variant
X, Y = U * 2 - 1, 1 - V * 2
R, ANGLE = np.hypot(X, Y), np.arctan2(Y, X)


# ---------------------------------------------------------------- tools
def colour(digits):
    return np.array(list(bytes.fromhex(digits))) / 255


def ramp(value, *stops):
    """Colours for values; stops are (value, hexadecimal digits), with rising values."""
    places, colours = zip(*stops)
    return np.stack([np.interp(value, places, channel) for channel in np.array([colour(each) for each in colours]).T], -1)


def picture(colours, opacity):
    return np.dstack((np.broadcast_to(colours, X.shape + (3,)), np.clip(opacity, 0, 1)))


def wobble(rng, waves, first=2):
    """An uneven number for each direction, from about -1 to 1."""
    return sum(rng.uniform(.5, 1) * np.sin(k * ANGLE + rng.uniform(0, 7)) for k in range(first, first + waves)) / waves ** .5


def blot(rng, radius, unevenness, soft=.03, waves=7, x=0, y=0):
    """A spot with a wavy edge."""
    edge = radius * (1 + unevenness * wobble(rng, waves))
    return step(edge + soft, edge - soft, np.hypot(X - x, Y - y))


def segment(x1, y1, x2, y2, width, end_width=0):
    """A line that gets thinner."""
    across, up = x2 - x1, y2 - y1
    share = np.clip(((X - x1) * across + (Y - y1) * up) / (across ** 2 + up ** 2), 0, 1)
    distance = np.hypot(X - x1 - share * across, Y - y1 - share * up)
    return step(1, .6, distance / np.maximum(1e-3, width + (end_width - width) * share))


def balls(rng, count, spread, size):
    """A heap of balls seen from the front: their height, and how bright the light from the upper left makes them."""
    height = np.zeros(X.shape)
    for i in range(count):
        angle, away = i * 2.4 + rng.uniform(-.3, .3), spread * ((i + .5) / count) ** .5
        x, y = away * np.cos(angle), away * np.sin(angle)
        radius = size * (1 - .45 * away / max(spread, .01)) * rng.uniform(.85, 1.15)
        bump = np.maximum(0, radius ** 2 - (X - x) ** 2 - (Y - y) ** 2) ** .7
        height += (bump * (1.3 - .5 * away / max(spread, .01))) ** 5
    height = height ** .2 * 1.6             # the balls melt into one another
    down, right = np.gradient(height, 2 / len(X))
    return height, np.clip(.52 + .26 * right + .34 * down + .10 * (height - .4), 0, 1)


def cloudy(rng, cells, octaves=3):
    return clouds(cells, octaves, int(rng.integers(999)))


# ---------------------------------------------------------------- smoke and fire
def smoke(rng, dark='AFAFAD', light='FFFFFF', solid=.85):
    height, bright = balls(rng, 11, .50, .48)
    ragged = height + .16 * (cloudy(rng, 7) - .5)
    return picture(ramp(bright, (.15, dark), (.85, light)), solid * step(.03, .34, ragged) * step(1, .72, R))


def haze(rng):
    """Smoke without any shape of its own."""
    return picture(colour('FFFFFF'), step(.95, 0, R + .35 * (cloudy(rng, 5, 4) - .5)) * .75)


def fire(rng):
    """A tongue of flame; particles let it rise and fade."""
    height, _ = balls(rng, 9, .34, .36)
    lean = rng.choice((-1, 1)) * .08 * np.sin(Y * 4)
    body = np.hypot((X - lean) / np.clip(.66 - .42 * (Y + .3), .08, 1), (Y + .14) / .82)
    heat = 1 - body + .35 * (cloudy(rng, 6) - .5) + .25 * (height - .3)
    return picture(ramp(heat, (0, 'C43A1E'), (.22, 'EE6A24'), (.45, 'FBB03B'), (.75, 'FFF0A8')),
                   step(.02, .16, heat) * step(1, .92, R))


def explosion(rng):
    """Fire that turns into smoke at its edges."""
    height, bright = balls(rng, 13, .54, .46)
    heat = height * 1.15 + .25 * bright - .55 * R + .25 * (cloudy(rng, 6) - .5)
    return picture(ramp(heat, (-.10, '3C332E'), (.12, '6E4A38'), (.26, 'C8502A'), (.42, 'F59432'), (.62, 'FFD873'),
                        (.8, 'FFF6D0')),
                   step(.03, .22, height + .12 * (cloudy(rng, 8) - .5)) * step(1, .8, R))


def spikes(count, start):
    """1 in the direction of each pointed ray, 0 half way between them."""
    return np.abs((ANGLE + start) * count / np.pi % 2 - 1) ** 2.4


def burst(rng):
    """The first instant of an explosion."""
    rays = .46 + .26 * spikes(11, rng.uniform(0, 7)) + .22 * spikes(7, rng.uniform(0, 7)) + .05 * wobble(rng, 5)
    heat = 1 - R / np.maximum(rays, .2)
    return picture(ramp(heat, (0, 'FF8A2A'), (.3, 'FFC861'), (.6, 'FFF3C8'), (.8, 'FFFFFF')), step(0, .45, heat))


def flash(rng):
    """At a muzzle, seen from behind the gun."""
    rays = .24 + .62 * spikes(rng.integers(3, 7), rng.uniform(0, 7)) * (1 + .20 * wobble(rng, 3, 1))
    heat = 1 - R / np.maximum(rays, .1)
    return picture(ramp(heat, (0, 'F58A2C'), (.25, 'FFC04D'), (.55, 'FFF0B0'), (.8, 'FFFFFF')),
                   np.maximum(step(0, .30, heat), .35 * step(.8, 0, R) ** 2))


# ---------------------------------------------------------------- small flying things
def spark(_):
    """White, to be tinted and drawn out by its flight."""
    return picture(colour('FFFFFF'), np.clip(1 - R, 0, 1) ** 1.5)


def polygon_cover(points):
    """A convex shape, corners counter-clockwise."""
    inside = np.full(X.shape, 9.)
    for (x1, y1), (x2, y2) in zip(points, points[1:] + points[:1]):
        length = np.hypot(x2 - x1, y2 - y1)
        inside = np.minimum(inside, ((x2 - x1) * (Y - y1) - (y2 - y1) * (X - x1)) / length)
    return np.clip(inside * SIDE / 2 + .5, 0, 1)


def flake(shape, ridge, light, dark):
    """A flat piece with a bent surface: light on one side of the ridge, dark on the other."""
    (x1, y1), (x2, y2) = ridge
    upper = (x2 - x1) * (Y - y1) - (y2 - y1) * (X - x1) > 0
    return picture(np.where(upper[..., None], colour(light), colour(dark)), polygon_cover(shape))


def jagged(rng, corners, width, height):
    """A convex outline."""
    angles = (np.arange(corners) + rng.uniform(-.25, .25, corners)) * 2 * np.pi / corners
    return [(width * np.cos(angle), height * np.sin(angle)) for angle in angles]


def splinter(rng):
    return flake(jagged(rng, 5, .92, rng.uniform(.12, .22)), [(-.95, 0), (.94, rng.uniform(-.05, .05))], 'D3A067', '9A6A3E')


def chip(rng):
    return flake(jagged(rng, 6, .86, .80), [(-.82, rng.uniform(-.2, .3)), (.7, rng.uniform(-.4, .1))], 'C9C4B6', '928D81')


def shard(rng):
    """Glass: clear, with two bright edges."""
    shape = jagged(rng, 3, .92, .92)
    (ax, ay), (bx, by), (cx, cy) = shape
    edge = np.maximum(segment(ax, ay, bx, by, .06, .04), segment(bx, by, cx, cy, .035, .02))
    return picture(ramp(edge, (0, 'A9CBD6'), (1, 'FFFFFF')), polygon_cover(shape) * (.45 + .5 * edge))


def dot(_):
    return picture(colour('FFFFFF'), step(.96, 0, R))


def ring(rng):
    """The air of an explosion."""
    return picture(colour('FFFFFF'), step(.60, .88, R) * step(.97, .90, R) * (.8 + .2 * cloudy(rng, 6)))


# ---------------------------------------------------------------- marks of hits
def layers(*stack):
    """Colours with their opacity, the lowest first."""
    colours, opacity = np.zeros(X.shape + (3,)) + stack[0][0], np.zeros(X.shape)
    for paint, cover in stack:
        share = (cover / np.maximum(1e-6, cover + opacity * (1 - cover)))[..., None]
        colours = colours + (paint - colours) * share
        opacity = cover + opacity * (1 - cover)
    return picture(colours, opacity)


# A mark is 10 cm wide: what is to be seen from across a street must fill most of it.
def hole_in_metal(rng):
    """Paint flaked off, bright torn steel, a black hole."""
    scratches = np.zeros(X.shape)
    for _ in range(7):
        angle = rng.uniform(0, 7)
        x, y, end = np.cos(angle), np.sin(angle), rng.uniform(.66, .94)
        scratches = np.maximum(scratches, segment(x * .3, y * .3, x * end, y * end, .07, .01))
    return layers((colour('5B6064'), np.maximum(blot(rng, .68, .16, .03), scratches) * .9),
                  (ramp(Y - X, (-.5, '8E959A'), (.5, 'E4E8E8')), blot(rng, .52, .14)),
                  (colour('15171A'), blot(rng, .36, .12)))


def hole_in_stone(rng):
    """A deep crater in pale dust, with short cracks."""
    cracks = np.zeros(X.shape)
    for i in range(5):
        angle = i * 1.257 + rng.uniform(-.4, .4)
        x, y = .45 * np.cos(angle), .45 * np.sin(angle)
        for _ in range(3):
            angle += rng.uniform(-.5, .5)
            nx, ny = x + .16 * np.cos(angle), y + .16 * np.sin(angle)
            cracks = np.maximum(cracks, segment(x, y, nx, ny, .045, .02))
            x, y = nx, ny
    return layers((colour('D8D2C4'), blot(rng, .76, .18, .16) * .6), (colour('4E4A41'), cracks * .9),
                  (ramp(Y - X, (-.5, 'B9B1A0'), (.5, '6B6558')), blot(rng, .58, .18)), (colour('2B2823'), blot(rng, .38, .20, .05)))


def hole_in_wood(rng):
    """Pale splinters along the grain."""
    splinters = np.zeros(X.shape)
    for _ in range(14):
        side, y = rng.choice((-1, 1)), rng.uniform(-.38, .38)
        splinters = np.maximum(splinters, segment(0, y * .6, side * rng.uniform(.50, .95), y * 1.25, .11, .012))
    return layers((colour('8A5B34'), blot(rng, .56, .16, .10) * .6), (ramp(np.sin(Y * 40), (-1, 'C99A62'), (1, 'E2BA82')), splinters),
                  (colour('6B4427'), blot(rng, .42, .16)), (colour('2B1B10'), blot(rng, .30, .14)))


def hole_in_glass(rng):
    """White cracks like a spider's web round a clean hole."""
    web = np.zeros(X.shape)
    spokes = np.sort(rng.uniform(0, 2 * np.pi, 11))
    ends = rng.uniform(.55, .95, 11)
    for angle, end in zip(spokes, ends):
        x, y = np.cos(angle), np.sin(angle)
        web = np.maximum(web, segment(x * .12, y * .12, x * end, y * end, .022, .007))
    for share in (.30, .52):
        for i in range(11):
            k = (i + 1) % 11
            if rng.random() < .8:
                a, b = share * ends[i], share * ends[k]
                web = np.maximum(web, .8 * segment(a * np.cos(spokes[i]), a * np.sin(spokes[i]), b * np.cos(spokes[k]),
                                                   b * np.sin(spokes[k]), .014, .012))
    frost = blot(rng, .24, .25, .10) * .6
    hole = blot(rng, .09, .15, .02)
    return layers((colour('E9F3F5'), np.maximum(web * .9, frost)), (colour('22313A'), hole * .9))


def blood(rng):
    """A splash with drops that ran down a little."""
    cover = blot(rng, .36, .30, .03, 9)
    for _ in range(16):
        angle, away = rng.uniform(0, 7), rng.uniform(.40, .85)
        x, y, size = away * np.cos(angle), away * np.sin(angle), rng.uniform(.02, .07)
        cover = np.maximum(cover, segment(x * .85, y * .85, x, y, size * .6, size))
    for _ in range(3):
        x = rng.uniform(-.25, .25)
        cover = np.maximum(cover, segment(x, -.2, x, rng.uniform(-.85, -.5), .045, .035))
    return layers((ramp(clouds(5, 3, int(rng.integers(99))), (.3, '651110'), (.7, '8F1C17')), cover * .92))


def thrown_earth(rng):
    """Fresh earth that a shell threw out of its hole, burnt in the middle and in rays towards the rim."""
    rays = .5 * spikes(9, rng.uniform(0, 7)) + .4 * spikes(14, rng.uniform(0, 7)) + .12 * wobble(rng, 7, 3)
    cover = step(-.20, .22, .50 + .34 * rays - R + .55 * (cloudy(rng, 22) - .5)) * step(.98, .80, R)
    earth = stones(mix(colour('4A3A2B'), colour('5D4936'), step(.3, .7, cloudy(rng, 14, 4))), '6E5A45', 34, .72, 60, .4)
    return picture(mix(earth, colour('2C241E'), .85 * step(.36, .16, R + .2 * (cloudy(rng, 9) - .5))), cover)


ASSETS = {
    'FX_Smoke': smoke, 'FX_Haze': haze, 'FX_Dust': partial(smoke, dark='C9B48C', light='F0E2C0', solid=.7), 'FX_Fire': fire,
    'FX_Explosion': explosion, 'FX_Burst': burst, 'FX_Ring': ring, 'FX_Flash': flash, 'FX_Spark': spark,
    'FX_Splinter': splinter, 'FX_Chip': chip, 'FX_Shard': shard, 'FX_Dot': dot,
    'Hole_Metal': hole_in_metal, 'Hole_Stone': hole_in_stone, 'Hole_Wood': hole_in_wood, 'Hole_Glass': hole_in_glass,
    'Blood': blood,
}
LARGE = {'Thrown_Earth': thrown_earth}      # one variant


def small(drawing, side=SIDE):
    """Scaled down; colours count by their opacity, so that nothing dark creeps in at the edges."""
    blocks = drawing.reshape(side, -1, side, drawing.shape[1] // side, 4)
    weights = blocks[..., 3:] + 1e-4
    return np.dstack(((blocks[..., :3] * weights).sum((1, 3)) / weights.sum((1, 3)), blocks[..., 3].mean((1, 3))))


def two_by_two(draw):
    variants = [small(draw(np.random.default_rng(seed))) for seed in range(10, 14)]
    return np.vstack((np.hstack(variants[:2]), np.hstack(variants[2:])))


if __name__ == '__main__':
    write_pictures(ASSETS, *sys.argv[1:], draw=two_by_two)
    write_pictures(LARGE, *sys.argv[1:], draw=lambda draw: small(draw(np.random.default_rng(10)), 2 * SIDE))
