"""The desert town's buildings that nobody enters, and what people climb on.  Origin on the ground under the middle, front +z.

Each function takes `trim`: without it, it makes the collider.
"""
import math
from functools import partial

from kit.asset import Asset, with_levels
from kit.maths import turn
from kit.model import Model
from kit.shapes import OPEN, Detail, box, cut, lathe, plate, prism
from kit.sheets import oblong, painted
from models.desert.bazaar import awning, lantern, rug, standing

FOLDER = 'desert'

ROOF = 3.45                 # of all that is walked on, as high as that of a built house
STOREY = 3.2
PLOT = 10                   # the width of a house
GAP = 1.8                   # in the middle of each parapet, for planks and stairs


# ---------------------------------------------------------------- shapes
def pointed(width, height):
    """The outline of a pointed arch, from its left foot to its right one."""
    rise = min(width * .6, height * .5)
    half = [(1, 0), (.95, .3), (.78, .57), (.45, .8)]
    side = [(width / 2, 0)] + [(x * width / 2, height - rise + y * rise) for x, y in half]
    return [(-x, y) for x, y in side] + [(0, height)] + side[::-1]


def block(model, width, height, depth, paint, at=(0, 0, 0), top='adobe'):
    """It stands on `at`.  The cut keeps the shade of the ground at its foot."""
    shape = box((width, height, depth), (at[0], at[1] + height / 2, at[2]))
    if height > 2:
        cut(shape, 1, at[1] + 1)
    model.add(shape, lambda _, normal: top if normal.y > .5 else paint)


def archway(width, height, depth, opening, paint, frame=None):
    """A wall along x with a pointed arch through it; the frame runs round that on both faces."""
    model = Model()
    hole = pointed(*opening)
    model.add(plate([(-width / 2, height), (-width / 2, 0), *hole, (width / 2, 0), (width / 2, height)], -depth / 2, depth / 2),
              lambda _, normal: 'terrace' if normal.y > .9 else paint, smooth=1)
    if frame:
        band = .2 + opening[0] * .05
        inner = pointed(opening[0] - .06, opening[1] - .04)
        model.add(plate(pointed(opening[0] + 2 * band, opening[1] + band * 1.2) + inner[::-1], -depth / 2 - .06, depth / 2 + .06), frame,
                  smooth=1)
    return model


def dome(model, radius, at, paint, sides=12):
    profile = [(0, .94), (.25, 1), (.55, .9), (.85, .62), (1.08, .25), (1.22, 0)]
    model.add(standing([(y * radius, r * radius) for y, r in profile], sides, at, OPEN), paint, smooth=50)
    spike = [(1.15, .03), (1.3, .03), (1.36, .09), (1.43, .02), (1.7, 0)]
    model.add(standing([(y * radius, r * radius) for y, r in spike], 5, at, OPEN), 'gold', smooth=80)


def merlons(length, y=0, z=0, paint='adobe', size=1.0):
    """Stepped teeth along x."""
    model = Model()
    count = round(length / size / 1.25)
    tooth = [(-.42, 0), (-.42, .3), (0, .75), (.42, .3), (.42, 0)] if Detail.bevels else [(-.52, 0), (0, .75), (.52, 0)]
    for i in range(count):
        middle = (i + .5) * length / count - length / 2
        model.add(plate([(x * size, up * size) for x, up in tooth], z - .15 * size, z + .15 * size, (middle, y, 0)), paint, smooth=1)
    return model


def around(model, width, depth, make, at=(0, 0, 0)):
    """Puts make(length, side) on the four walls, the front first: things that lie in the plane z = 0 and look along +z."""
    for side in range(4):
        facing = turn(yaw=90 * side)
        length, out = (width, depth / 2) if side % 2 == 0 else (depth, width / 2)
        angle = side * math.pi / 2
        model.add_model(make(length, side), (at[0] + out * math.sin(angle), at[1], at[2] + out * math.cos(angle)), facing)


# ---------------------------------------------------------------- on walls
def door(model, x, y, paint, width=1.3, height=2.4):
    model.add(plate(pointed(width + .5, height + .3), 0, .06, (x, y, 0)), 'limewash', smooth=1)
    model.add(painted(pointed(width, height), .075, x, y), paint)
    model.add(painted(oblong(.03, height - .03), .09, x, y), 'recess')
    for share in (.2, .55):
        model.add(painted(oblong(width, .06), .09, x, y + height * share), 'brass')


def window(model, x, y, paint):
    model.add(painted(pointed(1.05, 1.6), .02, x, y), 'limewash')
    model.add(painted(pointed(.75, 1.35), .04, x, y + .05), 'recess')
    model.add(box((1.15, .09, .2), (x, y, .1)), 'adobe')
    for side in (-1, 1):
        model.add(painted(oblong(.36, 1), .09, x + side * .58, y + .06), paint)


def oriel(model, x, y):
    """A bay of wooden lattice."""
    model.add(box((2.2, 1.9, .7), (x, y + .95, .35)), 'wood')
    model.add(box((2.6, .3, 1), (x, y + 2.05, .45), taper=(.8, .6)), 'glaze')
    model.add(prism([(0, y - .5), (0, y), (.7, y)], x - 1, x + 1), 'wood_dark')
    for i in range(4):
        model.add(painted(pointed(.38, 1), .715, x - .78 + i * .52, y + .72), 'recess')
        model.add(painted(oblong(.38, .4), .715, x - .78 + i * .52, y + .15), 'wood_dark')


def shop_front(model, x, paint):
    model.add(painted(pointed(2.4, 2.5), .02, x), 'wood_dark')
    model.add(painted(pointed(2.1, 2.3), .04, x), 'recess')
    model.add(box((2.1, .9, .12), (x, .45, .07)), 'planks')
    shade = Model()
    awning(shade, 3, 1.3, 3, 2.5, paint)
    model.add_model(shade, (x, 0, 0))


def wall_niche():
    """A tiled blind arch with a lantern.  Like all that hangs on a wall, its origin is at the wall's foot."""
    model = Model()
    model.add(plate(pointed(2.3, 3.1) + pointed(1.8, 2.8)[::-1], 0, .12), 'limewash', smooth=1)
    model.add(painted(pointed(1.8, 2.8), .03), 'mosaic')
    model.add(box((.03, .03, .45), (0, 3.05, .3)), 'iron')
    lantern(model, (0, 3.05, .48), 'saffron')
    return model


def wall_rugs(first, second, shade):
    """Two for sale, under an awning."""
    model = Model()
    model.add_model(rug(first, second, 1.5, 2.2), (-.85, .45, .03))
    model.add_model(rug(second, 'plum', 1.5, 1.9), (.85, .75, .03))
    awning(model, 3.7, 1.3, 3.2, 2.7, shade)
    model.add(box((.04, .04, 1.3), (1.8, 2.68, .65)), 'wood_dark', mirror=True)
    return model


def facade(length, storeys, wood, cloth):
    """storeys: a text for each, a letter for each bay: Door, Window, Oriel, Shop, Rug, or a space."""
    model = Model()
    for level, bays in enumerate(storeys):
        y = level * STOREY
        for i, bay in enumerate(bays):
            x = length / 2 - (i + .5) * length / len(bays)
            if bay == 'D':
                door(model, x, y, wood)
            elif bay == 'W':
                window(model, x, y + 1.15, wood)
            elif bay == 'O':
                oriel(model, x, y + .9)
            elif bay == 'S':
                shop_front(model, x, cloth)
            elif bay == 'R':
                model.add_model(rug(cloth, 'indigo', 1.6, 2.3), (x, y + .55, .04))
        for i in range(round(length / 2.4)):
            x = (i + .5) * length / round(length / 2.4) - length / 2
            model.add(lathe([(0, .08), (.4, .07)], 4, (x, y + 3.07, 0), caps=(False, True)), 'wood_dark')
    return model


# ---------------------------------------------------------------- houses
def parapet(model, paint, sides=range(4)):
    def make(_, side):
        wall = Model()
        if side in sides:
            length = (PLOT - GAP) / 2 - .3
            wall.add(box((length, .9, .3), ((GAP + length) / 2, .45, -.15)), lambda _, n: 'limewash' if n.y > .5 else paint, mirror=True)
        wall.add(box((.44, 1.25, .44), (PLOT / 2 - .17, .625, -.17), taper=(.8, .8)), 'limewash')
        return wall
    around(model, PLOT, PLOT, make, (0, ROOF, 0))


def terrace_house(paint, wood, cloth, front, upper=None, crown=None, trim=True):
    """10 x 10 m with a roof to walk on.  upper: the front of a storey on the side of the street; the way leads behind it."""
    model = Model()
    block(model, PLOT, ROOF, PLOT, paint, top='terrace')
    parapet(model, paint, range(1, 4) if upper else range(4))
    if upper:
        block(model, PLOT - .1, 3.6, 3.6, paint, (0, ROOF, 3.15))
    if trim:
        around(model, PLOT, PLOT, lambda length, side: facade(length, [(front, 'WD', 'W W', 'RW')[side]], wood, cloth))
    if trim and upper:
        around(model, PLOT - .1, 3.6, lambda length, side: facade(length, [(upper, 'W', 'RDW', 'W')[side]], wood, cloth), (0, ROOF, 3.15))
        block(model, PLOT + .2, .18, 3.9, 'limewash', (0, ROOF + 3.6, 3.15))
        if crown:
            dome(model, 1.7, (-2.6, ROOF + 3.75, 3.15), crown)
        else:
            model.add_model(merlons(PLOT, ROOF + 3.78, 4.9, 'limewash', .8))
    return model


def passage_house(trim=True):
    """A terrace house with a lane through it along z."""
    model = Model()
    model.add_model(archway(PLOT, ROOF, PLOT, (4.4, 2.9), 'clay_red', 'mosaic' if trim else None))
    parapet(model, 'clay_red')
    if trim:
        around(model, PLOT, PLOT, lambda length, side: facade(length, ['WDW' if side % 2 else 'R  W'], 'door_green', 'teal'))
    return model


def tall_house(paint, wood, cloth, front, crown, trim=True):
    """10 x 8 m, to stand in a row, with as many storeys as its front has (parted by '/').

     crown: the paint of a dome; without one it has a wind catcher.
    """
    model = Model()
    storeys = front.count('/') + 1
    height = storeys * STOREY + .6
    block(model, PLOT, height, 8, paint)
    if not trim:
        return model
    model.add_model(facade(PLOT, front.split('/'), wood, cloth), (0, 0, 4))
    around(model, PLOT, 8, lambda _, side: slits(2 * (side > 0), 3.4, .75, 1.35), (0, height - 2.6, 0))
    block(model, PLOT + .2, .2, 8.2, 'limewash', (0, height, 0))
    if crown:
        model.add(standing([(0, 2.9), (.9, 2.9)], 8, (1, height + .2, 0)), 'limewash')
        dome(model, 2.7, (1, height + 1.1, 0), crown)
    else:
        model.add_model(merlons(PLOT, height + .2, 3.9, 'limewash', .9))
        block(model, 2.4, 4, 2.4, paint, (-2.8, height, 0))
        block(model, 2.7, .25, 2.7, 'limewash', (-2.8, height + 4, 0))
        around(model, 2.4, 2.4, lambda *_: slits(3, .65, .35, 1.8), (-2.8, height + 1.8, 0))
    return model


def slits(count, step, width, height, paint='recess'):
    model = Model()
    for i in range(count):
        model.add(painted(pointed(width, height), .03, (i - (count - 1) / 2) * step), paint)
    return model


def domed_hut(paint, crown, trim=True):
    """5 x 5 m."""
    model = Model()
    block(model, 5, 3.5, 5, paint)
    dome(model, 2.1, (0, 3.5, 0), crown)
    if trim:
        around(model, 5, 5, lambda length, side: facade(length, ['DWRW'[side]], 'door_blue', 'madder'))
        block(model, 5.2, .16, 5.2, 'limewash', (0, 3.4, 0))
    return model


def kiln(trim=True):
    """4.4 m across."""
    model = Model()
    model.add(standing([(0, 2.2), (1.5, 2.15), (2.8, 1.6), (3.7, .6), (4.8, .45)], 10), lambda at, _: 'recess' if at.y > 4.7 else 'bricks')
    model.add(plate(pointed(1.7, 1.9), 1.5, 2.35), 'adobe', smooth=1)
    if trim:
        model.add(painted(pointed(1.1, 1.45), 2.36), 'recess')
        model.add(painted(pointed(.7, .45), 2.37, y=.05), 'tail_lamp')
        model.add(standing([(0, 2.22), (.18, 2.2)], 10, (0, 1.3, 0), OPEN), 'iron')
    return model


# ---------------------------------------------------------------- landmarks
def star_tower(trim=True):
    """43 m high on a foot of 9 x 9 m, through which two ways cross."""
    model = Model()
    open_hall(model, 9, 7.5, 2.2, (4.4, 5.2), 'ashlar', trim)
    for low, high, radius in ((7.5, 21, 3.7), (21, 30, 2.8), (30, 35, 1.9)):
        model.add(standing([(low, radius), (high - 3, radius * .93)], 8, caps=OPEN), 'ashlar', smooth=1)
        model.add(standing([(high - 3, radius * .93), (high - 1.2, radius * .92)], 8, caps=OPEN), 'mosaic', smooth=1)
        balcony = [(high - 1.2, radius * .92), (high - .2, radius * 1.25), (high + .7, radius * 1.25)]
        model.add(standing(balcony, 8), 'limewash', smooth=1)
        for side in range(8 * trim):
            face = Model()
            face.add_model(slits(1, 0, radius * .42, (high - low) * .3, 'glaze_dark'), (0, low + (high - low) * .2, radius * .925))
            face.add_model(slits(1, 0, radius * .22, (high - low) * .22), (0, low + (high - low) * .22, radius * .925 + .03))
            face.add_model(merlons(radius * .95, high + .7, radius * 1.1, 'limewash', .7))
            model.add_model(face, turn=turn(yaw=45 * side))
    model.add(standing([(35, 1.5), (38, 1.5)], 8), 'glaze_dark', smooth=1)
    dome(model, 2.4, (0, 37.8, 0), 'gold')
    return model


def open_hall(model, size, height, wall, opening, paint, trim):
    """Four arches under a flat roof."""
    def side(*_):
        part = Model()
        part.add_model(archway(size - .02, height - .01, wall, opening, paint, 'mosaic' if trim else None), (0, 0, -wall / 2))
        if trim:
            part.add_model(merlons(size, height + .3, 0, 'limewash', .8))
        return part
    around(model, size, size, side)
    block(model, size + .4, .6, size + .4, 'limewash', (0, height - .3, 0))


def pavilion(trim=True):
    """8 x 8 m, open to all sides."""
    model = Model()
    open_hall(model, 8, 5.2, .8, (4, 4), 'clay_pale', trim)
    dome(model, 3.3, (0, 5.5, 0), 'glaze', 16)
    return model


def palace(trim=True):
    """46 x 18 m, with a tiled portal and three domes."""
    model = Model()
    block(model, 46, 9.6, 18, 'clay_pale')
    model.add_model(archway(14, 15, 2.4, (8, 12), 'mosaic', 'limewash'), (0, 0, 10.2))
    block(model, 13.9, 14.9, 1, 'clay_pale', (0, 0, 8.6))
    if not trim:
        return model
    front = Model()
    door(front, 0, 0, 'door_blue', 3.6, 5.6)
    front.add_model(slits(3, 1.7, 1.1, 2.6), (0, 7, 0))
    model.add_model(front, (0, 0, 9.1))
    model.add_model(merlons(14, 15, 11.2, 'limewash', 1.3))
    model.add(standing([(9.6, 8), (16, 8)], 16, (0, 0, -1)), 'mosaic')
    dome(model, 8.4, (0, 16, -1), 'glaze', 20)
    for x in (-15, 15):
        model.add_model(facade(15, ['WWDWW', 'WOWOW', 'WWWWW'], 'door_blue', 'madder'), (x, 0, 9))
        model.add_model(merlons(16, 9.6, 8.85, 'limewash', 1.1), (x, 0, 0))
        model.add(standing([(9.6, 3.8), (11.5, 3.8)], 12, (x, 0, 2)), 'limewash')
        dome(model, 4, (x, 11.5, 2), 'glaze_dark', 16)
    return model


# ---------------------------------------------------------------- walls and gates
def wall_tower(trim=True):
    """7 x 7 m at the foot and 12 m high."""
    model = Model()
    model.add(box((7, 11, 7), (0, 5.5, 0), taper=(.84, .84)), 'ashlar')
    block(model, 6.6, 1, 6.6, 'ashlar', (0, 10.8, 0))
    if trim:
        block(model, 6.1, .9, 6.1, 'mosaic', (0, 9.9, 0))
        around(model, 6.3, 6.3, lambda length, _: merlons(length, 11.8, 0, size=1.2))
        around(model, 6.3, 6.3, lambda *_: slits(2, 2, .45, 1.5), (0, 7.2, 0))
    return model


def town_gate(trim=True):
    """24 m wide with its towers; the way through is 6.5 m."""
    model = archway(12, 10.5, 4, (6.5, 7.4), 'ashlar', 'mosaic')
    for x in (-8.5, 8.5):
        model.add_model(wall_tower(trim), (x, 0, 0))
    for yaw in (0, 180) if trim else ():
        face = merlons(11, 10.5, 1.8, size=1.2)
        for x in (-4.75, 4.75):
            face.add_model(rug('madder', 'saffron', 1.3, 4.2), (x, 5.6, 2.1))
        model.add_model(face, turn=turn(yaw=yaw))
    return model


def gateway(width, height, opening, paint, trim=True):
    model = archway(width, height, 1.4, opening, paint, 'mosaic')
    if trim:
        block(model, width + .3, .25, 1.7, 'limewash', (0, height, 0))
        model.add_model(merlons(width, height + .25, 0, 'limewash'))
        model.add(box((.02, .7, .02), (0, opening[1] - .35, 0)), 'iron')
        lantern(model, (0, opening[1] - .7, 0), 'saffron')
    return model


def arcade(trim=True):
    """A bay 4 m wide and 4 m deep that is open on both sides, with a roof to walk on and a low parapet at the front."""
    model = Model()
    for z in (-1.75, 1.75):
        model.add_model(archway(4, ROOF - .25, .5, (3, 2.8), 'clay_pale', 'terracotta' if trim else None), (0, 0, z))
    block(model, 4, .25, 4.1, 'limewash', (0, ROOF - .25, 0), 'terrace')
    block(model, 4, .6, .3, 'clay_pale', (0, ROOF, 1.85), 'limewash')
    if trim:
        model.add_model(merlons(4, ROOF + .6, 1.85, 'limewash', .6))
        lantern(model, (0, 2.75, 1.75), 'teal')
    return model


# ---------------------------------------------------------------- ways up and across
def clay_stairs():
    """2 m wide.  The origin is under the middle of the landing, and the steps come up to it from 6.1 m along -z."""
    model = Model()
    count = 18
    outline = [(1, 0), (1, ROOF)]
    for i in range(count):
        outline += [(-1 - .3 * i, ROOF * (1 - i / count)), (-1 - .3 * i, ROOF * (1 - (i + 1) / count))]
    model.add(prism(outline, -1, 1), lambda _, normal: 'limewash' if normal.y > .5 else 'adobe' if normal.z < -.5 else 'ashlar', smooth=1)
    return model


def roof_planks():
    """1.6 m wide and 4 m along z; the origin is at the height of the roofs."""
    model = Model()
    for i in range(4):
        model.add(box((.385, .06, 4 + .12 * (i * 2 % 3)), (-.6 + i * .4, .04, 0)), 'wood' if i % 2 else 'wood_cut')
    for z in (-1.1, 0, 1.1):
        model.add(box((1.8, .08, .1), (0, -.03, z)), 'wood_dark')
    return model


def canal_bridge(trim=True):
    """6 m wide, over 7 m of canal along x; the origin is at the height of the street."""
    model = Model()
    deck = [(-5.5, 0), (-1.5, .55), (1.5, .55), (5.5, 0)]
    vault = [(3.6, -.05), (3.6, -1.3), (2.9, -.5), (1.6, .05), (0, .2)]
    model.add(plate(deck + vault + [(-x, y) for x, y in vault[-2::-1]], -3, 3), 'ashlar', smooth=1)
    for z in (-2.85, 2.85):
        rail = [(x * .85, y + .95) for x, y in deck] + [(x * .85, y - .1) for x, y in deck[::-1]]
        model.add(plate(rail, z - .2, z + .2), lambda _, normal: 'limewash' if normal.y > .5 else 'mosaic', smooth=1)
        model.add(box((.6, 1.4, .6), (4.7, .7, z), .04), 'limewash', mirror=True)
        if trim:
            for x in (-4.7, 4.7):
                dome(model, .3, (x, 1.4, z), 'glaze', 6)
    return model


# ---------------------------------------------------------------- the old temple
def column(height, trim=True):
    """1.5 m thick; below 6 m it is broken off."""
    model = Model()
    model.add(standing([(0, .95), (.35, .95), (.35, .7), (1.2, .78), (height, .78 - height * .025)], 10), 'ashlar')
    for y, paint in ((1.5, 'terracotta'), (4.6, 'glaze'), (5, 'terracotta'), (5.4, 'glaze_dark')):
        if trim and y < height - .3:
            model.add(standing([(y, .81 - y * .024), (y + .25, .8 - y * .024)], 10, caps=OPEN), paint)
    if height >= 6:
        model.add(standing([(height, .62), (height + .6, .8), (height + 1, 1.2)], 10), 'glaze')
        block(model, 1.5, .4, 1.5, 'adobe', (0, height + 1, 0))
    return model


def obelisk(trim=True):
    """14 m high."""
    model = Model()
    block(model, 2.6, 1.3, 2.6, 'ashlar')
    model.add(box((1.7, 11.5, 1.7), (0, 7.05, 0), taper=(.6, .6)), 'terracotta')
    model.add(standing([(12.8, .72), (14.1, 0)], 4, caps=OPEN), 'gold', smooth=1)
    signs = [[(-.25, .25), (0, .55), (.25, .25), (0, 0)], oblong(.5, .14), pointed(.36, .6), [(-.28, 0), (0, .5), (.28, 0)]]
    for i in range(44 * trim):
        y, face = 2 + i // 4 * .92, Model()
        face.add(painted(signs[(i + i // 4) % 4], .865 - (y - 1.3) * .0296, y=y), 'limewash')
        model.add_model(face, turn=turn(yaw=90 * i))
    return model


def building(name, make, lookalike=0):
    shade = {'reach': 1.0, 'strength': .5, 'on_ground': True}
    return {name: Asset(make, shade), name + '_LOD1': Asset(make, shade, smallest_part=1.2, painted=True),
            name + '_LOD2': Asset(make, shade, smallest_part=2.2, painted=True, lookalike=lookalike),
            name + '_Collider': Asset(partial(make, trim=False), {'reach': .01, 'rays': 4})}


NEAR = {'reach': .2, 'strength': .5}
ASSETS = {
    **building('Terrace_White', partial(terrace_house, 'clay_pale', 'door_blue', 'indigo', 'SDS')),
    **building('Terrace_Ochre', partial(terrace_house, 'clay', 'door_green', 'madder', 'SRD', 'WOR')),
    **building('Terrace_Blue', partial(terrace_house, 'clay_blue', 'wood_dark', 'saffron', 'DSR', 'OWO', 'limewash')),
    **building('Terrace_Red', partial(terrace_house, 'clay_red', 'door_blue', 'teal', 'RDS', 'RWO', 'glaze')),
    **building('Terrace_Passage', passage_house),
    **building('Tall_White', partial(tall_house, 'clay_pale', 'door_blue', 'madder', 'WDS/OWR', 'glaze')),
    **building('Tall_Ochre', partial(tall_house, 'clay', 'door_green', 'teal', 'SDW/WOW/WWW', None)),
    **building('Tall_Red', partial(tall_house, 'clay_red', 'door_blue', 'saffron', 'DWS/RWO', None)),
    **building('Tall_Blue', partial(tall_house, 'clay_blue', 'wood_dark', 'plum', 'WDR/OWO/WRW', 'limewash')),
    **building('Domed_Hut_White', partial(domed_hut, 'clay_pale', 'glaze_dark'), 1),
    **building('Domed_Hut_Ochre', partial(domed_hut, 'clay', 'limewash'), 1),
    **building('Kiln', kiln), **building('Star_Tower', star_tower), **building('Pavilion', pavilion), **building('Palace', palace),
    **building('Wall_Tower', wall_tower), **building('Town_Gate', town_gate), **building('Arcade', arcade),
    **building('Court_Gate', partial(gateway, 7, 5.8, (4, 4.4), 'clay_pale')),
    **building('Street_Arch', partial(gateway, 11.4, 8.6, (8.2, 7.2), 'clay_red')),
    **building('Canal_Bridge', canal_bridge), **building('Obelisk', obelisk),
    **building('Temple_Column', partial(column, 6)), **building('Temple_Stump', partial(column, 2.4)),
    'Clay_Stairs': Asset(clay_stairs, NEAR), 'Roof_Planks': Asset(roof_planks, NEAR),
    **with_levels('Wall_Niche', wall_niche, NEAR, .6, 3, painted=True),
    **with_levels('Wall_Rugs_Red', partial(wall_rugs, 'madder', 'teal', 'saffron'), NEAR, .7, 3, painted=True),
    **with_levels('Wall_Rugs_Blue', partial(wall_rugs, 'indigo', 'saffron', 'madder'), NEAR, .7, 3, painted=True),
    **with_levels('Merlons', partial(merlons, 7.5), NEAR),
}
