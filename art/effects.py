#!/usr/bin/python3
"""Pictures for particles and bullet holes.

Usage: effects.py FOLDER [NAME...]
Each file holds four variants, two by two.  A variant is a function of a seed that returns colours and opacity for all
points of a square; X and Y run from -1 to 1 and leave a rim free, so that nothing bleeds into the neighbours.
"""
import sys
import time
from pathlib import Path

import numpy as np

from kit.png import write_png
from kit.report import report

SIZE = 128              # pixels of a variant
OVERSAMPLING = 2
Y, X = np.mgrid[0:SIZE * OVERSAMPLING, 0:SIZE * OVERSAMPLING] / (SIZE * OVERSAMPLING) * 2.2 - 1.1
ANGLE, DISTANCE = np.arctan2(Y, X), np.hypot(X, Y)


def colour(digits):
    return np.array(list(bytes.fromhex(digits))) / 255


def step(start, end, value):
    """0 at start, 1 at end, with soft ends; start may be the larger one."""
    t = np.clip((value - start) / (end - start), 0, 1)
    return t * t * (3 - 2 * t)


def picture(colours, opacity):
    return np.dstack((np.broadcast_to(colours, X.shape + (3,)), opacity))


def blend(first, second, share):
    return first + (second - first) * share[..., None]


def balls(seed, count, reach, size, smallest=.75):
    """A heap of balls: how deep a point lies in them, and the light on them from above."""
    numbers = np.random.default_rng(seed)
    depth, light = np.zeros(X.shape), np.zeros(X.shape)
    for i in range(count):
        angle, far = numbers.uniform(0, 6.3), reach * numbers.uniform(.3, 1) * (i > 0)
        x, y, radius = np.cos(angle) * far, np.sin(angle) * far, size * numbers.uniform(smallest, 1.1) * (1 if i else 1.3)
        height = np.clip(1 - ((X - x) ** 2 + (Y - y) ** 2) / radius ** 2, 0, 1) ** .5
        light = np.where(height > depth, .5 - (Y - y) / radius * .5, light)
        depth = np.maximum(depth, height)
    return depth, light


def star(seed, points, inner, outer):
    """The distance to a jagged outline, 1 on it, smaller inside."""
    numbers = np.random.default_rng(seed)
    corners = np.linspace(0, 2 * np.pi, points * 2 + 1)
    radii = np.where(np.arange(points * 2) % 2, inner, outer) * numbers.uniform(.72, 1, points * 2)
    # Between two corners the inverse of the radius is nearly even on a straight line.
    return DISTANCE * np.interp((ANGLE + numbers.uniform(0, 6)) % (2 * np.pi), corners, 1 / np.append(radii, radii[0]))


# ---------------------------------------------------------------- particles
def smoke(seed):
    depth, light = balls(seed, 9, .52, .42)
    return picture(blend(colour('B9B6B0'), colour('FFFFFF'), light), step(.05, .75, depth) * .9)


def fire(seed):
    depth, _ = balls(seed + 20, 7, .45, .46)
    hot = step(.35, .9, depth)
    return picture(blend(blend(colour('E2501E'), colour('FF9A2E'), hot), colour('FFF0B0'), hot ** 4), step(.1, .5, depth))


def flash(seed):
    edge = star(seed + 40, 6, .30, 1)
    hot = step(.9, .2, edge)
    return picture(blend(colour('FF9A35'), colour('FFFBE0'), hot), np.maximum(step(1, .65, edge), .5 * step(1, .1, DISTANCE)))


def spark(seed):
    return picture(colour('FFFFFF'), np.clip(1 - np.hypot(X, Y * .98), 0, 1) ** 1.5)


# ---------------------------------------------------------------- bullet holes
def hole(seed, dark, rim, chipped, size=.22):
    """A dark hole in a patch where the surface has flaked off."""
    patch, deep = star(seed, 5, .66, .92), star(seed + 7, 4, size * .9, size * 1.2)
    lit = .5 + .5 * np.clip((X + Y) / np.maximum(DISTANCE, .05), -1, 1)            # the far wall of the dent is in the sun
    dent = blend(colour(chipped) * .78, colour(rim), lit)
    return picture(blend(dent, colour(dark), step(1.25, .95, deep)), step(1, .88, patch))


def hole_stone(seed):
    return hole(seed, '3A352E', 'DCD5C6', 'A39B8C')


def hole_wood(seed):
    return hole(seed + 50, '2E1D12', 'D9B27C', '9A7145', .26)


def hole_metal(seed):
    """Bare metal pressed inwards, without flaking."""
    lit = .5 + .5 * np.clip((X + Y) / np.maximum(DISTANCE, .05), -1, 1)
    ring = blend(colour('565B60'), colour('D5DADD'), lit)
    deep = star(seed + 90, 5, .28, .34)
    return picture(blend(ring, colour('17181A'), step(1.1, .9, deep)), step(.56, .46, DISTANCE + .04 * np.sin(ANGLE * 5 + seed)))


def hole_glass(seed):
    """A small hole and cracks around it."""
    numbers = np.random.default_rng(seed + 130)
    cracks = np.zeros(X.shape)
    for angle in np.linspace(0, 2 * np.pi, 11)[:-1] + numbers.uniform(-.2, .2, 10):
        along, across = X * np.cos(angle) + Y * np.sin(angle), np.abs(X * np.sin(angle) - Y * np.cos(angle))
        length = numbers.uniform(.55, 1)
        cracks = np.maximum(cracks, step(.022, .004, across - .012 * (1 - along / length)) * (along > 0) * step(length, length * .7, along))
    for radius in (.3, .55):
        ring = np.abs(star(seed + int(radius * 100), 5, radius * .92, radius) - 1)
        cracks = np.maximum(cracks, .7 * step(.05, .015, ring))
    deep = step(.14, .11, DISTANCE)
    return picture(blend(colour('F2FAFF'), colour('20282C'), deep), np.maximum(cracks * .85, deep))


def blood(seed):
    depth, light = balls(seed + 160, 18, .80, .30, .15)
    return picture(blend(colour('5E1512'), colour('8E231C'), light), step(.1, .3, depth) * .92)


ASSETS = {'FX_Smoke': smoke, 'FX_Fire': fire, 'FX_Flash': flash, 'FX_Spark': spark, 'Hole_Stone': hole_stone,
          'Hole_Wood': hole_wood, 'Hole_Metal': hole_metal, 'Hole_Glass': hole_glass, 'Blood': blood}


def main(folder, *names):
    for name, paint in ASSETS.items():
        if not names or name in names:
            start = time.perf_counter()
            variants = [paint(seed) for seed in range(1, 5)]
            whole = np.vstack((np.hstack(variants[:2]), np.hstack(variants[2:])))
            # Colours are averaged by their opacity: nothing dark creeps in at the edges.
            whole[..., :3] *= whole[..., 3:]
            small = whole.reshape(SIZE * 2, OVERSAMPLING, SIZE * 2, OVERSAMPLING, 4).mean((1, 3))
            mean = small[..., :3].sum((0, 1)) / small[..., 3].sum()
            solid = small[..., 3:] > .002
            small[..., :3] = np.where(solid, small[..., :3] / np.maximum(small[..., 3:], .002), mean)
            path = Path(folder, name + '.png')
            write_png(path, small)
            report(path, start)


if __name__ == '__main__':
    main(*sys.argv[1:])
