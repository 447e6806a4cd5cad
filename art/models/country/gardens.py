"""The suburb's gardens, each in one piece with hedge, path and drive, and what stands in them.  The street is at +z."""
import random
from functools import partial

import bmesh

from kit.asset import with_levels
from kit.lettering import flat
from kit.maths import turn
from kit.model import Model
from kit.shapes import Detail, box, finish, join_rings, lathe, move, pad, plate, prism
from kit.struts import strut
from kit.timber import hoop, standing
from models.country.nature import FACETS, blob

FOLDER = 'garden'

SIDE, FRONT = 8.65, 12.15               # from the middle of a garden to its hedges
PATH, DRIVE = -2.2, 6.4                 # x of the gate and of the drive
ALONG_STREET = ((-9, PATH - .8), (PATH + .8, DRIVE - 1.9), (DRIVE + 1.9, 9))
BELOW, ACROSS = (0, -1, 0), turn(yaw=90)


# ---------------------------------------------------------------- boundaries: each lies along x, from 0 to its length
def hedge(length, height=1.25):
    model, shape, rng = Model(), bmesh.new(), random.Random(round(length * 9))
    steps = max(1, round(length / 1.1)) if Detail.bevels else 1
    outline = ((-.36, 0), (-.42, height * .8), (-.22, height), (.22, height), (.42, height * .8), (.36, 0))
    join_rings(shape, [[shape.verts.new((length * i / steps, y and y + rng.uniform(-.11, .11), z + rng.uniform(-.09, .09)))
                        for z, y in outline] for i in range(steps + 1)])
    bmesh.ops.triangulate(shape, faces=shape.faces)
    model.add(finish(shape), lambda _, normal: rng.choice(('leaf_light', 'leaf') if normal.y > .7 else ('leaf', 'leaf_dark')),
              smooth=FACETS)
    return model


def pickets(length):
    model = Model()
    for y in (.3, .72):
        model.add(box((length, .08, .04), (length / 2, y, -.025)), 'wood_white')
    count = round(length / (.22 if Detail.bevels else .44))
    picket = [(-.06, .04), (.06, .04), (.06, .92), (0, 1.02), (-.06, .92)] if Detail.bevels else [(-.14, 0), (.14, 0), (0, 1.1)]
    for i in range(count):
        for yaw in (0, 180):
            model.add(move(flat(picket), ((i + .5) * length / count, 0, 0), turn(yaw=yaw)), 'wood_white')
    for x in (.07, length - .07):
        model.add(pad((.14, 1.12, .14), (x, .56, 0), 0, hidden=BELOW), 'wood_white')
    return model


def boards(length):
    model = Model()
    count = round(length / 2.5) if Detail.bevels else 1
    for i in range(count):
        model.add(pad((length / count, 1.5, .06), ((i + .5) * length / count, .75, 0), 0, hidden=BELOW), 'planks')
        model.add(pad((.14, 1.62, .14), (i * length / count, .81, 0), 0, hidden=BELOW), 'wood_dark')
    return model


def low_wall(length):
    model = Model()
    model.add(pad((length, .7, .3), (length / 2, .35, 0), 0, hidden=BELOW), 'bricks')
    model.add(box((length, .08, .4), (length / 2, .74, 0)), 'travertine')
    for x in (.22, length - .22):
        model.add(pad((.46, 1.15, .46), (x, .575, 0), 0, hidden=BELOW), 'bricks')
        model.add(box((.58, .16, .58), (x, 1.23, 0), taper=(.5, .5)), 'travertine')
    return model


# ---------------------------------------------------------------- gardens
def flower_bed(model, x, z, length, paints):
    rng = random.Random(round(x * 9))
    model.add(pad((length, .12, 1), (x, .06, z), 0, hidden=BELOW), 'crater_earth')
    for i in range(int(length / .75)):
        at, paint = (x - length / 2 + .45 + i * .75, .3, z + rng.uniform(-.15, .15)), rng.choice(paints)
        model.add(blob((.4, .34, .4), at, i, .2, 1), lambda _, normal: paint if normal.y > .5 else 'leaf', smooth=FACETS)


def bins(model, x, z):
    for i, lid in enumerate(('hazard_yellow', 'pump_green')):
        model.add(pad((.44, .9, .5), (x, .5, z - i * .7), 0, taper=(1.2, 1.2), hidden=BELOW), 'iron')
        model.add(box((.58, .08, .66), (x, .99, z - i * .7), taper=(.85, .85)), lid)


def letter_box(model, x, z, paint):
    model.add(strut((x, 0, z), (x, 1.15, z), .07), 'wood_dark')
    model.add(plate([(-.14, 0), (.14, 0), (.14, .2), (0, .3), (-.14, .2)], -.22, .22, (x, 1.15, z)), paint)


def garden(front, sides, flowers, paint):
    """18 x 25 m.  The house's front belongs at z = 6.5, with its door at the path."""
    model = Model()
    for start, end in ALONG_STREET:
        model.add_model(front(end - start), (start, 0, FRONT))
    for x in (-SIDE, SIDE):
        model.add_model(sides(2 * FRONT - .4), (x, 0, FRONT - .4), ACROSS)
    model.add_model(sides(2 * SIDE), (-SIDE, 0, -FRONT))
    for (width, depth), (x, z) in (((1.4, 4.7), (PATH, 10.15)), ((8.6, 1.3), (.3, 7.15)), ((3.6, 10.5), (DRIVE, 7.25))):
        model.add(pad((width, .06, depth), (x, .03, z), 0, hidden=BELOW), 'paving')
    if Detail.bevels:
        flower_bed(model, -5.9, 7.9, 3.2, flowers)
        flower_bed(model, 1.5, 8.5, 4.6, flowers)
        bins(model, 7.85, 4)
        letter_box(model, PATH + 1, 11.5, paint)
    return model


# ---------------------------------------------------------------- in the garden
def swing():
    """2.4 m high, with a slide beside it."""
    model = Model()
    model.add(strut((-1.6, 2.3, 0), (1.6, 2.3, 0), .1, 6), 'steel_red')
    for z in (-1, 1):
        model.add(strut((1.5, 2.3, 0), (1.7, 0, z), .09, 5), 'steel_red', mirror=True)
    for x, out in ((-.65, .25), (.65, 0)):
        model.add(box((.5, .05, .22), (x, .55, out)), 'hazard_yellow')
        for side in (-.22, .22):
            model.add(strut((x + side, 2.3, 0), (x + side, .55, out), .025, 3), 'iron')
    model.add(prism([(-.9, 1.5), (-.4, 1.5), (1.5, .25), (2, .2), (2, .1), (1.45, .15), (-.45, 1.4), (-.9, 1.4)], 2.3, 2.9), 'site_label')
    for x in (2.3, 2.9):
        model.add(strut((x, 2, -.8), (x, 0, -1.4), .06), 'hazard_yellow')
    for i in range(1, 5):
        model.add(strut((2.3, i * .33, -1.4 + i * .1), (2.9, i * .33, -1.4 + i * .1), .05), 'hazard_yellow')
    return model


def hut(wall, trim, door):
    """2.4 x 2.4 m, of boards: for tools, or on the beach."""
    model = Model()
    model.add(plate([(-1.2, -.3), (1.2, -.3), (1.2, 2.1), (0, 2.9), (-1.2, 2.1)], -1.2, 1.2), wall)
    model.add(plate([(0, 2.9), (1.4, 1.97), (1.4, 2.09), (0, 3.02)], -1.4, 1.5),
              lambda _, normal: 'dock_slate' if normal.y > .3 else trim, mirror=True)
    model.add(pad((1.1, 2, .05), (0, 1.05, 1.22), 0), trim)
    model.add(pad((.9, 1.85, .08), (0, 1.02, 1.23), 0), door)
    model.add(lathe([(0, .17), (.03, .17)], 8, (0, 2.4, 1.2)), 'dock_window')
    for along in (-1.17, -.8, .8, 1.17):
        model.add(box((.12, 2.1, 2.44), (along, 1.05, 0)), trim)
    for along in (-.8, -.27, .27, .8):
        model.add(box((2.44, 2.1, .12), (0, 1.05, along)), trim)
    return model


def greenhouse():
    """3 x 4 m."""
    model, outline = Model(), [(-1.5, .5), (-1.5, 1.9), (0, 2.8), (1.5, 1.9), (1.5, .5)]
    model.add(box((3.1, .5, 4.1), (0, .25, 0)), 'bricks')
    model.add(plate(outline, -2, 2), 'mirror')
    for z in range(-2, 3):
        for a, b in zip(outline, outline[1:]):
            model.add(strut((*a, z), (*b, z), .08), 'wood_white')
    for x, y in outline[1:4]:
        model.add(strut((x, y, -2), (x, y, 2), .08), 'wood_white')
    for z in (-2, 2):
        model.add(strut((.45, .5, z), (.45, 2.5, z), .07), 'wood_white', mirror=True)
    return model


def pool():
    """4 m across."""
    model = Model()
    model.add(standing([(0, 2), (.85, 2), (.85, 2.08), (.95, 2.08), (.95, 1.85), (.8, 1.85)], 14, caps=(False, False)),
              lambda centre, _: 'porcelain' if centre.y > .84 else 'site_label')
    model.add(standing([(.7, 1.9), (.82, 1.9)], 14), 'glaze')
    model.add(hoop(.2, .42, .18, 8, (.6, .86, -.4), turn(pitch=90)), 'orange')
    return model


def wheels(model, x, z):
    model.add(lathe([(-.1, .33), (.1, .33)], 10, (x, .33, z), ACROSS), 'tyre', mirror=True)
    model.add(lathe([(-.11, .18), (.11, .18)], 8, (x, .33, z), ACROSS), 'steel_pale', mirror=True)


def tow_bar(model, start, end):
    model.add(strut((.6, .45, start), (0, .45, end), .08), 'iron', mirror=True)
    model.add(strut((0, 0, end - .2), (0, .8, end - .2), .06), 'iron')


def caravan():
    """2.1 x 5.6 m."""
    model = Model()
    side = [(-2, .4), (1.8, .4), (2.15, 1.1), (2, 1.9), (1.4, 2.45), (-1.6, 2.45), (-2.1, 1.9), (-2.2, 1)]
    model.add(prism(side, -1.05, 1.05, .08), 'livery_white')
    model.add(box((2.13, .18, 4.1), (0, 1.05, -.03)), 'dock_orange')
    for z in (-1.1, 1):
        model.add(box((2.14, .6, 1.1), (0, 1.65, z), .02), 'dock_window')
    model.add(box((1.5, .55, 4.2), (0, 1.58, -.01), .02), 'dock_window')
    model.add(box((.04, 1.6, .62), (-1.06, 1.3, -.05)), 'steel_pale')
    model.add(box((.6, .12, .6), (0, 2.5, 0), .03), 'steel_pale')
    wheels(model, 1, -.2)
    tow_bar(model, 1.6, 3.3)
    return model


def kennel():
    model = Model()
    model.add(plate([(-.4, 0), (.4, 0), (.4, .6), (0, .9), (-.4, .6)], -.5, .5), 'rail_red')
    model.add(plate([(0, .9), (.5, .53), (.5, .6), (0, .97)], -.58, .6), 'dock_slate', mirror=True)
    model.add(flat([(-.18, .04), (.18, .04), (.18, .42), (0, .56), (-.18, .42)], (0, 0, .51)), 'hole')
    model.add(standing([(0, .15), (.08, .12)], 8, (.45, 0, .85)), 'zinc')
    return model


def goal():
    """For football, 5 x 2 m."""
    model = Model()
    model.add(strut((-2.55, 2, 0), (2.55, 2, 0), .11, 6), 'livery_white')
    model.add(strut((2.5, 0, 0), (2.5, 2, 0), .11, 6), 'livery_white', mirror=True)
    for i in range(13):
        x = i * 5 / 12 - 2.5
        model.add(strut((x, 2, 0), (x, 0, -1.4), .025, 3), 'cotton')
    for i in range(1, 6):
        model.add(strut((-2.5, 2 - i * .39, -i * .28), (2.5, 2 - i * .39, -i * .28), .025, 3), 'cotton')
    return model


NEAR = {'reach': .4, 'rays': 16, 'on_ground': True}
TALL_HEDGE = partial(hedge, height=1.5)

ASSETS = {
    **with_levels('Garden_Pickets', partial(garden, pickets, TALL_HEDGE, ('rose', 'flower'), 'steel_red'), NEAR, 1),
    **with_levels('Garden_Hedge', partial(garden, hedge, TALL_HEDGE, ('petal', 'apple'), 'hazard_yellow'), NEAR, 1),
    **with_levels('Garden_Bricks', partial(garden, low_wall, boards, ('blossom', 'linen_blue'), 'pump_green'), NEAR, 1),
    **with_levels('Swing', swing, NEAR, 2), **with_levels('Greenhouse', greenhouse, NEAR, 3), **with_levels('Paddling_Pool', pool, NEAR, 1),
    **with_levels('Caravan', caravan, NEAR, .6), **with_levels('Kennel', kennel, NEAR, .4), **with_levels('Football_Goal', goal, NEAR, 1),
    **with_levels('Tool_Shed', partial(hut, 'wood', 'wood_dark', 'door_green'), NEAR, 1),
    **with_levels('Beach_Hut_Red', partial(hut, 'rail_red', 'wood_white', 'rail_red'), NEAR, 1),
    **with_levels('Beach_Hut_Blue', partial(hut, 'door_blue', 'wood_white', 'door_blue'), NEAR, 1),
    **with_levels('Beach_Hut_Yellow', partial(hut, 'petal', 'wood_white', 'petal'), NEAR, 1),
}
