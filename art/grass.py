#!/usr/bin/python3
"""The tufts of the grass that grows around the camera: six kinds in a picture, two by three, in a green and a dry variant.

Usage: grass.py FOLDER [NAME...]
A tuft is drawn on three cards that narrow towards the top, so all stays inside that shape.  Places are in widths of a card:
`X` from -.5 to .5, `Y` from the foot to .5.  The template Grass_Meadow says where each kind lies.
"""
import sys
from functools import partial

import numpy as np

from effects import colour, ramp
from kit.png import write_pictures
from textures import step

FOLDER = 'surfaces'

WIDE = 384
PIXEL = 1 / WIDE
X, Y = np.meshgrid((np.arange(WIDE) + .5) / WIDE - .5, .5 - (np.arange(WIDE // 2) + .5) / WIDE)

GREEN = {'foot': '657D3C', 'middle': '6C8841', 'tip': '9BB057', 'ear': 'C4BE74',
         'petals': (('F4F1E2', 'E8B838'), ('EFC93F', 'C88A2A'), ('D1503A', '4A2E26'))}
DRY = {'foot': '8E8449', 'middle': 'B39E62', 'tip': 'D6C286', 'ear': 'E2D3A0',
       'petals': (('C9B27A', 'A48B55'), ('A9A56C', '8C8752'), ('B9834E', '8A5E3A'))}


class Card:
    """Shapes laid over each other.  What stays clear has the colours of the grass, or small copies would get dark rims."""

    def __init__(self, paints):
        self.blades = ramp(Y, (0, paints['foot']), (.10, paints['middle']), (.34, paints['tip']))
        self.colours, self.opacity = self.blades.copy(), np.zeros(X.shape)

    def lay(self, inside, colours):
        """inside: distance from the shape's edge, positive within."""
        self.colours += (colours - self.colours) * step(-PIXEL, 0, inside)[..., None] \
            * np.maximum(step(-PIXEL, PIXEL, inside), 1 - self.opacity)[..., None]
        self.opacity = np.maximum(self.opacity, step(-PIXEL, PIXEL, inside))

    def blade(self, foot, lean, height, width, light=1):
        """Pointed at both ends, or the card would show its straight foot; bent to one side, and folded.  Returns its tip."""
        up = Y / height
        aside = X - foot - lean * (.35 * up + .65 * up ** 2)
        inside = np.minimum(width * (1 - up ** 2.2) * (.25 + .75 * step(0, .07, Y)) - np.abs(aside), height - Y)
        self.lay(inside, self.blades * (1 + (light - 1 + .035 * np.sign(aside)) * step(0, .1, Y))[..., None])
        return foot + lean, height

    def spot(self, x, y, wide, high, digits):
        self.lay((1 - np.hypot((X - x) / wide, (Y - y) / high)) * min(wide, high), colour(digits))


def tuft(card, rng, count, height, spread):
    """Highest in the middle, fanning out; the dark blades stand behind."""
    for number, along in enumerate(rng.permutation(np.linspace(-1, 1, count))):
        tall = height * (1 - .5 * along ** 2) * rng.uniform(.55, 1)
        lean = np.clip((along * .3 + rng.uniform(-.35, .35)) * tall, *(np.array((-1, 1)) * (.47 - tall / 2) - along * spread))
        card.blade(along * spread, lean, tall, rng.uniform(.009, .015), .90 + .17 * number / count)


def low(card, rng, _):
    tuft(card, rng, 30, .22, .40)


def high(card, rng, _):
    tuft(card, rng, 26, .36, .32)


def ears(card, rng, paints):
    for foot in np.linspace(-.14, .14, 5):
        x, y = card.blade(foot, foot * .4 + rng.uniform(-.04, .04), rng.uniform(.33, .45), .005)
        card.spot(x - foot * .05, y - .015, .008, .04, paints['ear'])
    tuft(card, rng, 20, .27, .32)


def flowers(card, rng, paints, kind):
    petal, heart = paints['petals'][kind]
    heads = [card.blade(foot, rng.uniform(-.05, .05), rng.uniform(.19, .33), .005) for foot in np.linspace(-.2, .2, 4 - kind // 2)]
    tuft(card, rng, 22, .22, .36)
    for x, y in heads:
        for angle in np.arange(5) * 2 * np.pi / 5 + rng.uniform(0, 1):
            card.spot(x + np.cos(angle) * .015, y - .01 + np.sin(angle) * .011, .012, .010, petal)
        card.spot(x, y - .01, .008, .007, heart)


KINDS = (low, high, ears, *(partial(flowers, kind=kind) for kind in range(3)))


def atlas(paints):
    cards = [Card(paints) for _ in KINDS]
    for seed, (card, draw) in enumerate(zip(cards, KINDS)):
        draw(card, np.random.default_rng(seed), paints)
    pictures = [np.dstack((card.colours, card.opacity)) for card in cards]
    return np.vstack([np.hstack(pictures[row:row + 2]) for row in (0, 2, 4)])


ASSETS = {'Tufts_Green': GREEN, 'Tufts_Dry': DRY}


if __name__ == '__main__':
    write_pictures(ASSETS, *sys.argv[1:], draw=atlas)
