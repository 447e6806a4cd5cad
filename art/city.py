#!/usr/bin/python3
"""Textures of the towers' bare concrete and of the city around them.

Usage: city.py FOLDER [NAME...]
A front is four bays wide and four storeys high, each 3 m.  Pale ones take their colour from the material.
"""
import sys
from functools import partial

import numpy as np

from facades import between
from textures import U, V, clouds, colour, mix, paint, pieces, random, shade, step, write_all

FOLDER = 'houses'

ACROSS, DOWN = U * 4 % 1, V * 4 % 1         # within one bay and storey
SOFT = .012


def chance(seed):
    """A number from 0 to 1 for each window."""
    return random(np.floor(U * 4), np.floor(V * 4), seed)


def opening(side, top, bottom):
    return between(side, 1 - side, ACROSS, SOFT) * between(top, bottom, DOWN, SOFT)


def panes(dark, pale):
    """Lighter towards the top, where they mirror the sky; some have their blinds down."""
    glass = shade(mix(colour(dark), colour(pale), chance(1) ** 2), .3 * (.5 - DOWN))
    return mix(glass, colour('CFC8B6'), (chance(2) > .72) * step(.02, 0, DOWN - .25 - chance(3) * .3))


def punched(wall):
    wall = mix(wall, colour('E8E3D6'), np.maximum(opening(.21, .19, .76), opening(.17, .74, .80)))
    wall = mix(wall, panes('42566A', '6A869A'), opening(.25, .23, .72) * (1 - between(.485, .515, ACROSS, .006)))
    return shade(wall, -.1 * between(.95, 1, DOWN, SOFT))


def front_brick():
    return punched(paint('96523E', 'A86248', clouds(16), .12))


def front_render():
    return punched(paint('DAD4C8', 'E6E0D4', clouds(8), .08))


def front_bands():
    wall = paint('C9C6BE', 'D6D3CB', clouds(8), .06)
    return mix(wall, panes('2C4252', '4C6E82'), opening(.025, .2, .68))


def front_glass():
    glass = shade(mix(colour('6E8EA6'), colour('8FADC0'), chance(4)), .16 * (.5 - DOWN) - .25 * step(.72, .74, DOWN))
    return mix(colour('46525C'), glass, opening(.025, .025, .985))


def lit(front, window):
    """The front after dark, eight bays by eight, for a material that glows: dim walls, and a light behind one window in three."""
    def quartered(picture):
        return np.concatenate([np.concatenate([picture[::2, ::2]] * 2)] * 2, axis=1)

    def draw(seed):
        return random(np.floor(U * 8), np.floor(V * 8), seed)

    lamp = mix(mix(colour('B8803C'), colour('FFD890'), draw(6)), colour('A8C8E0'), draw(7) > .88)
    return mix(quartered(front()) * colour('5C5668'), lamp, quartered(opening(*window)) * (draw(5) > .68))


def concrete_cast():
    """With the joints of its formwork, the holes of the ties, and streaks of rain."""
    number, on_panel, _ = pieces(2, 4, 0, .002, .003)
    surface = paint('A39F98', 'B1ADA6', number, .14)
    ties = step(.009, .005, np.hypot((U * 4 % 1 - .5) / 4, (V * 4 % 1 - .5) / 4))
    return shade(surface, -.16 * (1 - on_panel) - .35 * ties - .07 * step(.5, .7, clouds(6, 4, 3)))


def screed(stains):
    """Poured in fields; under the open sky puddles stain it."""
    number, on_field, _ = pieces(2, 2, 0, .0015, .002)
    surface = paint('928D82', '9E998D', number, .16)
    return shade(surface, -.2 * (1 - on_field) - stains * step(.56, .6, clouds(4, 5, 11)) + .05 * (clouds(64, 2, 5) - .5))


ASSETS = {'Front_Brick': front_brick, 'Front_Render': front_render, 'Front_Bands': front_bands, 'Front_Glass': front_glass,
          'Front_Brick_Lit': partial(lit, front_brick, (.25, .23, .72)), 'Front_Render_Lit': partial(lit, front_render, (.25, .23, .72)),
          'Front_Bands_Lit': partial(lit, front_bands, (.025, .2, .68)), 'Front_Glass_Lit': partial(lit, front_glass, (.025, .025, .72)),
          'Concrete_Cast': concrete_cast, 'Screed': partial(screed, .02), 'Screed_Open': partial(screed, .09)}

if __name__ == '__main__':
    write_all(ASSETS, *sys.argv[1:])
