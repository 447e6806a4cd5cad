#!/usr/bin/python3
"""Textures of the tomb: its painted walls, its ceilings, and lava.

Usage: murals.py FOLDER [NAME...]
"""
import sys

import numpy as np

from facades import between
from textures import U, V, ashlar, clouds, colour, mix, paint, pebbles, pieces, random, shade, step, write_all

FOLDER = 'surfaces'

SIDE = 4                    # metres that a wall's picture covers
HEIGHT = (1 - V) * SIDE


def script(size):
    """Signs in square fields, as 1 on a stroke; and a random number for each field."""
    column, row = np.floor(U * SIDE / size), np.floor(HEIGHT / size)
    x, y = U * SIDE / size % 1 - .5, HEIGHT / size % 1 - .5
    within = np.maximum(np.abs(x), np.abs(y)) - .33
    signs = [np.minimum(np.abs(np.hypot(x, y) - .25) - .05, np.hypot(x, y) - .08),                      # as distances from their outlines
             np.maximum(np.abs(np.abs(y + .07 - .28 * np.abs(x * 4 % 1 - .5)) - .14) - .06, within),
             np.maximum(np.abs(x) + y * .5 - .17, within),
             np.maximum(np.hypot(x, y) - .31, .26 - np.hypot(x - .15, y - .04)),
             np.maximum(np.abs(np.abs(x) - .14) - .06, within),
             np.minimum(np.abs(np.abs(x) * .55 + np.abs(y) - .19) - .045, np.hypot(x, y) - .07),
             np.maximum(np.minimum(np.abs(x), np.abs(np.abs(x) - y - .05) * .7) - .055, within),
             np.maximum(np.hypot(x, y - .16) - .34, y - .1)]
    chosen = (random(column, row, 3) * 7.99).astype(int)
    return step(.025, -.025, np.choose(chosen, signs)), random(column, row, 8)


def mural():
    """A red plinth, rows of writing and a border of blue and green; in places the plaster has come off."""
    wall = paint('CDB07E', 'DCC394', clouds(6), .1)
    strokes, number = script(.5)
    ink = mix(mix(colour('7A5232'), colour('A4452C'), 1. * (number > .5)), colour('2C6484'), 1. * (number > .78))
    wall = mix(wall, ink, strokes * between(1.5, 3, HEIGHT) * .85)
    wall = shade(wall, -.22 * between(1.5, 3, HEIGHT) * step(.47, .49, np.abs(U * 4 % 1 - .5)))
    wall = mix(wall, paint('8E4630', '9C5438', clouds(9), .15), between(-1, 1.05, HEIGHT))
    teeth = 1. * (np.abs(U * 16 % 1 - .5) * .7 < HEIGHT - 3.2)
    wall = mix(wall, mix(colour('2C8078'), colour('2A4C84'), teeth), between(3.2, 3.55, HEIGHT))
    for low, high, digits in ((1.05, 1.13, 'D6A43C'), (1.13, 1.28, '2A4C84'), (3.1, 3.2, '9C4430'), (3.55, 3.65, 'D6A43C')):
        wall = mix(wall, colour(digits), between(low, high, HEIGHT))
    wall = mix(wall, shade(ashlar(), -.12 + 0 * U), step(.66, .69, clouds(4, 4, 6)))
    return shade(wall, -.3 * step(.5, 0, HEIGHT) + .12 * (clouds(20, 3, 2) - .5))


def night_ceiling():
    row = np.floor(V * 4)
    x, y = (U * 4 + row / 2) % 1 - .5, V * 4 % 1 - .5
    star = np.sqrt(np.abs(x)) + np.sqrt(np.abs(y))
    return mix(paint('22386A', '2C4A80', clouds(5), .3), colour('E8BC50'), step(.52, .46, star))


def slabs():
    number, on_slab, edge = pieces(3, 4, .5, .003, .006)
    stones = shade(paint('9C8562', 'B59C74', number, .16), .1 * edge + .1 * (clouds(16, 3, 4) - .5))
    return mix(mix(colour('5C4A34'), stones, on_slab), colour('BFA374'), .8 * step(.58, .72, clouds(3, 4, 12)))


def lava():
    """Plates of crust with bright cracks between them."""
    _, from_edge = pebbles(5, 4)
    heat = step(.42, 0, from_edge + .5 * (clouds(6, 3, 2) - .5))
    return mix(mix(colour('481006'), colour('D8440A'), step(0, .6, heat)), colour('FF9C24'), step(.65, 1, heat))


ASSETS = {'Tomb_Mural': mural, 'Tomb_Stars': night_ceiling, 'Tomb_Slabs': slabs, 'Lava': lava}

if __name__ == '__main__':
    write_all(ASSETS, *sys.argv[1:])
