"""Rocks, grey and desert red.  Origin on the ground; they reach well below it, so that they can stand on slopes."""
import random

import bmesh

from kit.asset import with_levels
from kit.maths import Vector, turn
from kit.model import Model
from kit.shapes import face_outwards, move
from models.country.nature import FACETS, levels

FOLDER = 'plants'

RED = {'rock': 'A2704C', 'rock_light': 'B58558', 'rock_dark': '8A573C'}


def block(size, at, seed, level, squareness=.55, lean=0, root=0):
    """A broken block: the hull round chance points between a ball (squareness 1) and a box (0).  size: its three radii.

    root: metres by which its lower corners are drawn further down.
    """
    shape, rng = bmesh.new(), random.Random(seed)
    points = [(x, y, z) for x in (-1, 1) for y in (-1, 1) for z in (-1, 1)] + [(0, 1, 0), (1, 0, 0), (-1, 0, 0), (0, 0, 1), (0, 0, -1)]
    points += [(x, y, z) for x in (-1, 0, 1) for y in (0, 1) for z in (-1, 0, 1) if abs(x) + y + abs(z) == 2 and not level]
    for point in points:
        way = Vector([value + rng.uniform(-.3, .3) for value in point]).normalized()
        way /= max(map(abs, way)) ** (1 - squareness)
        corner = shape.verts.new([value * radius * rng.uniform(.88, 1.05) for value, radius in zip(way, size)])
        if point[1] < 0 < root:
            corner.co = corner.co * 1.25 - Vector((0, root, 0))
    hull = bmesh.ops.convex_hull(shape, input=shape.verts)
    bmesh.ops.delete(shape, geom=list(set(hull['geom_interior'] + hull['geom_unused'])), context='VERTS')
    face_outwards(shape)
    return move(shape, at, turn(yaw=seed * 47, roll=lean))


def heap(level, *blocks, **form):
    model = Model()
    for seed, (size, at) in enumerate(blocks, len(blocks)):
        model.add(block(size, at, seed, level, **form),
                  lambda _, normal: 'rock_light' if normal.y > .6 else 'rock_dark' if normal.y < -.1 else 'rock', smooth=FACETS)
    return model


def stones():
    """A few to step over, 0.2 m high."""
    return heap(1, ((.3, .2, .24), (0, .03, 0)), ((.17, .12, .2), (.5, .01, .25)), ((.14, .1, .12), (-.4, .01, .4)))


def rock(level):
    """0.8 m high, with a small one beside it."""
    return heap(level, ((.75, .62, .6), (0, .18, 0)), ((.36, .34, .42), (.8, .06, .25)))


def boulder(level):
    """2.3 m high and 4 m wide: cover for a standing man."""
    return heap(level, ((1.55, 1.7, 1.25), (0, .6, 0)), ((.95, 1.0, .9), (1.5, .2, .5)), ((.6, .55, .7), (-1.4, .05, -.6)), lean=8)


def cliff(level):
    """Pillars 7 m high and 8 m wide, to be sunk into steep slopes or to stand alone."""
    return heap(level, ((2.0, 5.4, 1.8), (0, 1.6, 0)), ((1.6, 4.3, 1.7), (2.3, .9, .6)), ((1.7, 3.7, 1.5), (-2.3, .5, -.3)),
                ((1.5, 2.9, 1.4), (.4, -.1, -2.1)), ((1.4, 2.6, 1.4), (-.8, -.3, 2.1)), squareness=.25, lean=2, root=11)


def shade(reach):
    return {'reach': reach, 'strength': .8}


ASSETS = {
    **with_levels('Stones', stones, shade(.2), levels=3), **with_levels('Stones_Red', stones, shade(.2), levels=3, repaint=RED),
    **levels('Rock', rock, 2, shade(.6)), **levels('Rock_Red', rock, 2, shade(.6), repaint=RED),
    **levels('Boulder', boulder, 2, shade(1.3)), **levels('Boulder_Red', boulder, 2, shade(1.3), repaint=RED),
    **levels('Cliff', cliff, 2, shade(2.5)), **levels('Cliff_Red', cliff, 2, shade(2.5), repaint=RED),
}
