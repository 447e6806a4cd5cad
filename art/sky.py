#!/usr/bin/python3
"""Clouds for clouds.frag, which gives them the colours of the time of day.

Usage: sky.py FOLDER [NAME...]
"""
import sys

import numpy as np

from kit.png import write_pictures
from textures import OVERSAMPLING, SIZE, U, V, clouds, step

FOLDER = 'sky'

WIDE, HIGH, DEEP = 512, 256, 160        # the space of one heap in pixels; its axes are up, right and away


def puffs(rng, tall):
    """Middles and radii: a row of large balls with smaller ones on top of them, and so on, like a cauliflower."""
    peak, level = rng.uniform(-.4, .4), []
    for along in np.linspace(-1, 1, 17):
        radius = 17 + tall * np.exp(-((along - peak) / .5) ** 2) * rng.uniform(.4, 1)
        level.append((np.array((46 + radius * .45, WIDE / 2 + along * (125 + tall), DEEP / 2 + rng.uniform(-22, 22))), radius))
    found = list(level)
    for count in (4, 5):
        parents, level = level, []
        for middle, radius in parents:
            for way in rng.normal(size=(count, 3)) * (.8, 1, .8) + (.45, 0, -.3):
                level.append((middle + way / np.linalg.norm(way) * radius * .8, radius * rng.uniform(.38, .62)))
        found += level
    return found


def blurred(values, reach):
    for axis in range(values.ndim):
        sums = np.cumsum(values, axis)
        values = np.clip(np.roll(sums, -reach, axis) - np.roll(sums, reach, axis), 0, None) / (2 * reach)
    return values


def density(rng, tall):
    """How much vapour there is in each place.  Towards its base it thins out, at an uneven height."""
    places = np.ogrid[:HIGH, :WIDE, :DEEP]
    solid = np.zeros((HIGH, WIDE, DEEP), np.float32)
    for middle, radius in puffs(rng, tall):
        box = tuple(slice(max(0, int(at - radius - 3)), int(at + radius + 4)) for at in middle)
        up, right, away = places[0][box[0]], places[1][:, box[1]], places[2][..., box[2]]
        distance = np.sqrt((up - middle[0]) ** 2 + (right - middle[1]) ** 2 + (away - middle[2]) ** 2)
        solid[box] = np.maximum(solid[box], step(radius + 2, radius - 2, distance))
    up, right, away = places
    waves = sum(np.sin(right * k / 40 + away * rng.uniform(-.1, .1) + rng.uniform(0, 7)) / k for k in (1, 1.9, 3.7, 6.1))
    base = step(0, 20, up - 50 + away * .16 + waves * 4).astype(np.float32)         # seen from below, its far edge is lower
    return (solid * .75 + blurred(solid, 4) * .25) * base ** 2


def lit_from(vapour, side):
    """The share of light that arrives from above one side.  It spreads on its way, which keeps shadows soft."""
    light, arrived = np.ones((WIDE, DEEP), np.float32), np.empty_like(vapour)
    for row in reversed(range(HIGH)):
        arrived[row] = light
        light = np.roll(light * np.exp(-vapour[row] * .028), (-side, row % 2), (0, 1))
        light[:, 0] = light[0] = light[-1] = 1
        for axis in (0, 1):
            light = (np.roll(light, 1, axis) + light * 2 + np.roll(light, -1, axis)) / 4
    return arrived


def heap(seed, tall):
    vapour = density(np.random.default_rng(seed), tall)
    depth = np.cumsum(vapour, 2)
    share = np.exp(-(depth - vapour) * .16) - np.exp(-depth * .16)          # of what the eye sees
    opacity = share.sum(2)
    left, right = (((lit_from(vapour, side) ** 1.6 * share).sum(2) + .001) / (opacity + .001) for side in (-1, 1))
    picture = np.dstack((left, right, np.exp(-depth[..., -1] * .035), opacity))[::-1]
    return np.round(picture * 85) / 85          # a third of the steps makes half the file


def heaps():
    """Eight clouds, two by four.  Red: lit from the left; green: from the right; blue: from behind."""
    made = [heap(seed, tall) for seed, tall in enumerate((62, 34, 50, 66, 28, 44, 58, 38), 3)]
    return np.vstack([np.hstack(made[row:row + 2]) for row in range(0, 8, 2)])


def sheet():
    """It tiles.  Red: wisps that the wind has drawn out; green: where a closed cover is thick."""
    def at(values, u, v):
        return values[(v * len(values)).astype(int) % len(values), (u * len(values)).astype(int) % len(values)]

    wisps = at(clouds(4, 6, 50), U + V + clouds(3, 3, 60) * .3, V * 2 + clouds(4, 3, 70) * .22)
    picture = np.dstack((step(.1, .9, wisps), step(.1, .9, clouds(6, 5, 80)), U * 0))
    return picture.reshape(SIZE, OVERSAMPLING, SIZE, OVERSAMPLING, 3).mean((1, 3))


ASSETS = {'Sky_Heaps': heaps, 'Sky_Sheet': sheet}


if __name__ == '__main__':
    write_pictures(ASSETS, *sys.argv[1:])
