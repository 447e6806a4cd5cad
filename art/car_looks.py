#!/usr/bin/python3
"""What cars mirror, the cracks in their windows, and the chart from which their paint is picked.

Usage: car_looks.py FOLDER [NAME...]
"""
import sys

import numpy as np

from kit.png import write_pictures
from textures import step

FOLDER = 'vehicles'


def mix(a, b, share):
    return np.asarray(a) + (np.asarray(b) - np.asarray(a)) * share[..., None]


def street(way):
    """A dark road, a row of houses all round, and a sky that is brightest just above their roofs."""
    x, y, z = np.moveaxis(way / np.linalg.norm(way, axis=-1, keepdims=True), -1, 0)
    around = np.arctan2(x, z)
    roofs = .16 + .07 * np.tanh(6 * np.sin(around * 5)) + .04 * np.tanh(6 * np.sin(around * 11 + 1))
    sky = mix((1, 1, .97), (.50, .62, .78), step(.15, .8, y))
    sky = mix(sky, (1, 1, 1), step(.5, .9, np.sin(x * 6 + 2 * np.sin(z * 4)) * np.sin(z * 5 + 1)) * step(.3, .5, y))
    walls = mix((.30, .29, .28), (.52, .47, .40), step(-.3, .3, np.sin(around * 8)))
    below = mix((.16, .16, .17), walls, step(-.08, .02, y))
    return mix(below, sky, step(-.025, .025, y - roofs))


def cube(size=64):
    """Six faces in a row, as the shader of car paint reads them."""
    down, right = (np.mgrid[:size, :size] + .5) / size * 2 - 1
    one = np.ones_like(right)
    faces = [(one, -down, -right), (-one, -down, right), (right, one, down), (right, -one, -down),
             (right, -down, one), (-right, -down, -one)]
    return np.concatenate([street(np.stack(face, -1)) for face in faces], 1)


def cracks(size=256):
    """Splinters that get smaller towards a few blows, with white seams between them.  It repeats."""
    rng = np.random.default_rng(4)
    blows = rng.uniform(0, 1, (3, 2))
    middles = np.concatenate([rng.uniform(0, 1, (26, 2)), *(blow + rng.normal(0, .07, (26, 2)) for blow in blows)])
    places = np.moveaxis(np.mgrid[:size, :size], 0, -1)[:, :, None] / size

    def distances(points):
        return np.sort(np.linalg.norm((places - points + .5) % 1 - .5, axis=-1), -1)

    near = distances(middles)
    seams = step(.008, .001, near[..., 1] - near[..., 0])
    opacity = np.maximum(seams * .9, .08 + .5 * step(.09, 0, distances(blows)[..., 0]))
    return np.dstack([np.full((size, size, 3), (.92, .97, 1)), opacity])


def chart(width=384, height=64):
    """Hues from left to right, white above and black below; the last columns are greys."""
    down, right = np.mgrid[:height, :width] / np.array((height - 1, width * .92))[:, None, None]
    hues = np.clip(np.abs((right[..., None] * 6 + (0, 4, 2)) % 6 - 3) - 1, 0, 1)
    hues[right > 1] = .5
    return mix(mix(hues, (1, 1, 1), np.clip(1 - down * 2, 0, 1)), (0, 0, 0), np.clip(down * 2 - 1, 0, 1))


ASSETS = {'Cube_Street': cube, 'Glass_Cracks': cracks, 'UI_PaintChart': chart}


if __name__ == '__main__':
    write_pictures(ASSETS, *sys.argv[1:])
