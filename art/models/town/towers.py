"""What two unfinished towers are stacked from, and the crane between them.  A storey is 48 x 24 m and 4 m high.

Its floor lies at the origin.  The east half is built and then turned about the middle, so both ends are alike.
"""
import random

import bmesh

from kit.asset import Asset, with_levels
from kit.maths import Vector, turn
from kit.model import Model
from kit.shapes import OPEN, box, dice, lathe, move, pad, prism
from kit.struts import strut
from models.things.props import UPRIGHT

FOLDER = 'towers'

LENGTH, DEPTH, STOREY = 48, 24, 4
SCREED, CEILING = .15, 3.6          # of a slab, so much belongs to the storey above it; where its underside lies
COLUMNS = [(x, z) for x in (8, 16, 23.4) for z in (-11.4, -4, 4, 11.4) if x != 16 or abs(z) > 5] + [(0, 4), (0, 11.4)]
SLAB = [(0, 14.2, -12, 12), (17.4, 24, -12, 12), (14.2, 17.4, -12, -4.8), (14.2, 17.4, -2.4, 0), (14.2, 17.4, 4.8, 12)]
RUN, STEPS = 3.3, 11                # of a flight, which climbs half a storey


def block(x, y, z):
    """A box from three pairs of bounds."""
    return box([high - low for low, high in (x, y, z)], [(low + high) / 2 for low, high in (x, y, z)])


def both_halves(half):
    model = Model()
    model.add_model(half)
    model.add_model(half, turn=turn(yaw=180))
    return model


# ---------------------------------------------------------------- concrete
def add_slab(model, bottom, top, paint, hidden):
    """With holes for the stairs and the lift."""
    for west, east, south, north in SLAB:
        at = (west + east) / 2, (bottom + top) / 2, (south + north) / 2
        model.add(dice(pad((east - west, top - bottom, north - south), at, 0, hidden=hidden), 4), paint)


def add_core(model, height, trim):
    """The lift's shaft opens towards the middle, the landing between it and the stairs towards the end."""
    up = 0, height
    walls = [((14, 14.2), up, (-2.8, 5)), ((14, 14.2), up, (-5, -4.4)), ((14, 14.2), (2.4, height), (-4.4, -2.8)),
             ((17.4, 17.6), up, (0, 5)), ((17.4, 17.6), up, (-5, -2.2)), ((17.4, 17.6), (2.5, height), (-2.2, 0)),
             ((14.2, 17.4), up, (4.8, 5)), ((14.2, 17.4), up, (-5, -4.8)), ((14.2, 17.4), up, (-2.4, -2.2)),
             ((15.75, 15.85), up, (0, RUN))]
    for wall in walls:
        model.add(dice(block(*wall), 2.6), 'cast')
    if not trim:
        model.add(block((14, 14.2), (0, 2.4), (-4.4, -2.8)), 'cast')
        return
    for i in range(1, 8):
        model.add(strut((13.97, 0, -4.4 + i * .2), (13.97, 2.35, -4.4 + i * .2), .03, 3), 'iron')
    for y in (.15, 1.1, 2.25):
        model.add(box((.04, .16, 1.8), (13.94, y, -3.6)), 'hazard_yellow')
    model.add(box((.03, .42, .6), (13.98, 1.6, -2.1)), 'hazard_yellow')
    model.add(box((.16, .7, .5), (13.92, 1.35, 3.4), .02), 'steel_blue')
    model.add(strut((13.96, 1.7, 3.4), (13.96, height, 3.4), .05), 'tyre')
    for z in (-2.27, .07):
        model.add(box((.26, 2.5, .16), (17.5, 1.25, z)), 'hazard_yellow')
    model.add(box((.26, .14, 2.5), (17.5, 2.55, -1.1)), 'hazard_yellow')
    model.add(box((.04, .3, .6), (17.62, 2.1, .7)), 'bonus_green')
    model.add(box((.5, .12, .1), (15.8, 2.6, -2.15)), 'bulb')
    for z in (-4.1, -3.1):
        model.add(strut((17.3, 0, z), (17.3, height, z), .1), 'steel')


def add_stairs(model, trim):
    """One climbs a ramp; the steps are only seen."""
    rise, tread = STOREY / 2, RUN / STEPS
    steps = [(tread * i, rise * (i + k) / STEPS) for i in range(STEPS) for k in (0, 1)] if trim else [(0, 0)]
    outline = steps + [(RUN, rise), (RUN, rise - .2), (0, -.2)]
    model.add(prism(outline, 14.2, 15.75), 'cast')
    model.add(prism([(RUN - z, y + rise) for z, y in outline], 15.85, 17.4), 'cast')
    model.add(block((14.2, 17.4), (rise - .2, rise), (RUN, 4.8)), 'cast')


def storey(trim=True):
    half = Model()
    add_slab(half, -SCREED, 0, 'screed', (0, -1, 0))
    add_slab(half, CEILING, STOREY - SCREED, 'cast', (0, 1, 0))
    for x, z in COLUMNS:
        half.add(lathe([(0, .5), (CEILING / 2, .5), (CEILING, .5)], 4, (x, 0, z), UPRIGHT, caps=OPEN), 'cast')
    for z in (-4, 4) if trim else ():
        half.add(dice(block((0, 14), (CEILING - .3, CEILING), (z - .25, z + .25)), 5), 'cast')
    add_core(half, STOREY - SCREED, trim)
    half.add(block((15.75, 15.85), (-SCREED, -.001), (0, RUN)), 'cast')
    add_stairs(half, trim)
    return both_halves(half)


def deck(trim=True):
    """The last slab, under the open sky.  The stairs end in a head with a lid."""
    half = Model()
    add_slab(half, -SCREED, 0, 'screed_open', (0, -1, 0))
    add_core(half, 3, trim)
    half.add(block((14.2, 15.75), (0, 3), (0, .15)), 'cast')
    half.add(dice(block((13.85, 17.75), (3, 3.2), (-2.4, 5.15)), 2), 'screed_open')
    for z in (-4.9, -4.3, -3.6, -2.9) if trim else ():
        for x in (14.1, 17.5):
            half.add(strut((x, 3, z), (x + z % .2 - .1, 4.1, z), .03), 'rebar')
    return both_halves(half)


# ---------------------------------------------------------------- glass and steel
def add_glazing(model, rng, width, floor):
    """A storey of panes 2 m wide, facing -z from z = 0, over a band that hides the slab."""
    for left in range(-width // 2, width // 2, 2):
        pane = bmesh.new()
        pane.faces.new([pane.verts.new((left + x, floor + y, -.06)) for x, y in ((0, .35), (0, 3.4), (2, 3.4), (2, .35))])
        model.add(pane, rng.choice(('curtain',) * 4 + ('curtain_pale', 'curtain_dark')))
    model.add(box((width, .95, .14), (0, floor - .125, -.07)), 'spandrel')


def glazed_storeys():
    """Eight of them, finished and closed, from the street up."""
    rng, model = random.Random(5), Model()
    for yaw, width, depth in ((0, LENGTH, DEPTH), (90, DEPTH, LENGTH), (180, LENGTH, DEPTH), (270, DEPTH, LENGTH)):
        side = Model()
        for floor in range(8):
            add_glazing(side, rng, width, floor * STOREY)
        for bay in range(width // 2 + 1):
            side.add(box((.1, 31.6, .34 if bay % 4 == 0 else .2), (bay * 2 - width / 2, 15.8, -.12)), 'mullion')
        side.add(box((width + .3, .6, .14), (0, 31.7, -.07)), 'spandrel')
        model.add_model(side, turn(yaw=yaw) @ Vector((0, 0, -depth / 2)), turn(yaw=yaw))
    model.add(box((16, .4, 5), (0, 4, -14.6), .05), 'mullion')
    model.add(strut((7, 0, -16.4), (7, 4, -16.4), .3, 8), 'mullion', mirror=True)
    return model


def glass_bay():
    """8 m of the curtain, hung before the edge of a slab that runs along x."""
    rng, model = random.Random(2), Model()
    add_glazing(model, rng, 8, 0)
    for i in range(5):
        model.add(box((.1, STOREY, .2), (i * 2 - 4, 1.4, -.1)), 'mullion')
    model.add(box((8, STOREY, .04), (0, 1.4, .02)), 'curtain_dark')
    return model


def girder(length, height=.45, width=.3):
    """Along z, round the origin."""
    web, flange = .03, .04
    half = [(width / 2, height / 2), (width / 2, height / 2 - flange), (web, height / 2 - flange)]
    half += [(a, -b) for a, b in reversed(half)]
    return prism(half + [(-a, -b) for a, b in half], -length / 2, length / 2, turn=turn(yaw=90))


def steel_frame():
    """Two storeys of girders on a deck.  The second has only got as far as the middle.

    They are blue, so that neither team is lost before them.
    """
    model = Model()
    xs, zs = (-23.4, -16, -8, 0, 8, 16, 23.4), (-11.4, -4, 4, 11.4)
    for x in xs:
        floors = 2 if x <= 0 else 1
        for z in zs:
            foot = 3.2 if abs(x) == 16 and abs(z) < 5 else 0
            top = floors * 4.6 + .8
            model.add(move(girder(top - foot, .36, .36), (x, (top + foot) / 2, z), UPRIGHT), 'steel_blue')
            model.add(box((.6, .05, .6), (x, foot + .025, z)), 'iron')
        for floor in range(floors):
            model.add(move(girder(22.8), (x, 4.6 * (floor + 1), 0)), 'steel_blue')
    for z in zs:
        model.add(move(girder(46.8), (0, 4.6, z), turn(yaw=90)), 'steel_blue')
        model.add(move(girder(23.4), (-11.7, 9.2, z), turn(yaw=90)), 'steel_blue')
    for z in (-11.4, 11.4):
        for first, second in ((-23.4, -16), (-16, -23.4)):
            model.add(strut((first, 4.8, z), (second, 9, z), .12), 'steel_blue')
    for x in (-23.4, 23.4):
        for z in (-4, 4):
            model.add(strut((x, .2, z), (x, 4.4, -z), .12), 'steel_blue')
    for x, z in ((-19.7, -7.7), (-19.7, 0), (-19.7, 7.7), (19.7, 7.7), (19.7, 0)):
        for i in range(12):
            model.add(box((7.4, .05 + i % 2 * .08, .63), (x, 4.9, z + (i - 5.5) * .63)), 'zinc')
    return model


# ---------------------------------------------------------------- the crane
def add_lattice(model, corners, step, count, paint, chord=.2):
    """Chords from the corners, `count` times `step` long, with a zigzag between neighbours."""
    corners, step = [Vector(corner) for corner in corners], Vector(step)
    for first, second in zip(corners, corners[1:] + corners[:1]):
        model.add(strut(first, first + step * count, chord), paint)
        for i in range(count):
            start, end = (first, second) if i % 2 else (second, first)
            model.add(strut(start + step * i, end + step * (i + 1), chord * .55), paint)
            model.add(strut(first + step * i, second + step * i, chord * .45), paint)


def crane_mast():
    """2.4 m square and 66 m high, on a foot of 7 m."""
    model = Model()
    model.add(box((7, 1.2, 7), (0, .4, 0), .08), 'cast')
    add_lattice(model, [(-1.2, 1, -1.2), (1.2, 1, -1.2), (1.2, 1, 1.2), (-1.2, 1, 1.2)], (0, 2.5, 0), 26, 'crane', .24)
    for x in (-.25, .25):
        model.add(strut((x, 1, .9), (x, 66, .9), .06), 'iron')
    for y in range(11, 66, 10):
        model.add(box((2.3, .08, 2.3), (0, y, 0)), 'iron')
    return model


def crane_jib(trolley=34, loaded=True):
    """Turns on top of the mast.  It reaches 56 m along +z; a bundle of girders hangs 6 m below it."""
    model = Model()
    model.add(lathe([(0, 1.7), (.9, 1.7)], 12, turn=UPRIGHT), 'iron')
    model.add(box((2.6, 1.4, 2.6), (0, 1.6, 0), .08), 'crane')
    add_lattice(model, [(-.8, 2.3, 1), (.8, 2.3, 1), (0, 4, 1)], (0, 0, 2.2), 25, 'crane')
    model.add(box((2, .3, 17), (0, 2.3, -9)), 'crane')
    for x, z in ((1.1, 1.1), (1.1, -1.1)):
        model.add(strut((x, 2.3, z), (0, 11, 0), .24), 'crane', mirror=True)
    for end in ((0, 4, 18.6), (0, 4, 42.8), (.9, 2.4, -16), (-.9, 2.4, -16)):
        model.add(strut((0, 11, 0), end, .09), 'iron')
    for i in range(4):
        model.add(box((2.2, 3.2, .7), (0, 1.6, -13.8 - i * .8), .06), 'concrete')
    model.add(box((1.6, 1.3, 2.4), (0, 3.1, -9), .06), 'steel_red')
    model.add(box((.08, 1.3, 6), (1.02, 3.1, -4.6)), 'livery_white', mirror=True)
    model.add(box((1.6, 2.1, 2.2), (2.1, 1.2, 1), .1), 'livery_white')
    model.add(box((1.66, 1.1, 1.5), (2.1, 1.5, 1.4)), 'curtain_dark')
    model.add(box((.3, .3, .3), (0, 11.2, 0)), 'red_dot')
    model.add(box((1.8, .4, 1.8), (0, 2, trolley)), 'iron')
    if loaded:
        add_load(model, trolley)
    return model


def add_load(model, reach):
    model.add(strut((.3, 2, reach), (.15, -3, reach), .06), 'iron', mirror=True)
    model.add(box((.6, .9, .35), (0, -3.3, reach), .08), 'steel_red')
    model.add(strut((0, -3.6, reach), (2.2, -5.9, reach), .06), 'iron', mirror=True)
    for z in (-.35, 0, .35):
        model.add(move(girder(8), (0, -6.1, reach + z), turn(yaw=90)), 'primer')


# ---------------------------------------------------------------- on the outside
def add_railing(model, corners, paint):
    for first, second in zip(corners, corners[1:]):
        for y in (.55, 1.05):
            model.add(strut((first[0], y, first[1]), (second[0], y, second[1]), .05), paint)
    for x, z in corners:
        model.add(strut((x, 0, z), (x, 1.08, z), .06), paint)


def loading_platform():
    """Juts 5 m along +z from the edge of a slab, 4 m wide, and hangs from the next slab."""
    model = Model()
    model.add(dice(box((4, .1, 5.4), (0, -.04, 2.3)), 1.4), 'deck_plate')
    model.add(move(girder(5), (1.9, -.3, 2.5)), 'crane', mirror=True)
    model.add(box((4, .4, .1), (0, -.2, 5)), 'crane')
    model.add(box((.05, .3, 5), (1.98, .15, 2.5)), 'crane', mirror=True)
    add_railing(model, [(-1.98, .1), (-1.98, 2.5), (-1.98, 5), (1.98, 5), (1.98, 2.5), (1.98, .1)], 'crane')
    model.add(strut((2, 0, 4.6), (2, 3.7, 0), .04), 'iron', mirror=True)
    return model


def hanging_platform():
    """A cradle, 6 x 1.8 m, along the edge of a slab and on its +z side.  Its ropes go to two arms on the slab 8 m above."""
    model = Model()
    model.add(dice(box((6, .12, 1.9), (0, -.05, .85)), 1.5), 'deck_plate')
    model.add(box((6, .3, .05), (0, .08, 1.8)), 'steel_red')
    add_railing(model, [(-3, .1), (-3, 1.8), (-1, 1.8), (1, 1.8), (3, 1.8), (3, .1)], 'steel_red')
    for z in (.1, 1.8):
        model.add(strut((3, 1.05, z), (3, 2.1, .95), .06), 'steel_red', mirror=True)
    model.add(box((.3, .45, .35), (3, 2.1, .95), .03), 'steel_blue', mirror=True)
    model.add(strut((3, 2.2, .95), (3, 8.1, .95), .035), 'iron', mirror=True)
    model.add(box((.16, .2, 3.4), (3, 8.1, -.5)), 'steel_red', mirror=True)
    model.add(box((.5, .45, .6), (3, 8.23, -1.9), .03), 'concrete_dark', mirror=True)
    return model


def edge_rail():
    """8 m along x: posts, two laths and a striped toe board.  There are hundreds, so all is three-sided."""
    model = Model()
    for x in (-2.67, 0, 2.67):
        model.add(strut((x, 0, .03), (x, 1.1, .03), .06, 3), 'iron', smooth=1)
    for y, paint in ((.55, 'wood'), (1, 'wood_cut')):
        model.add(strut((-4, y, 0), (4, y, 0), .08, 3), paint, smooth=1)
    for x, paint in ((-4, 'rail_red'), (0, 'wood_white')):
        model.add(strut((x, .06, 0), (x + 4, .06, 0), .16, 3), paint, smooth=1)
    return model


def scaffold():
    """A bay of 8 m along x, a storey high and 1.2 m deep on the +z side, wrapped in net on the outside."""
    model = Model()
    for x in (-4, -1.33, 1.33, 4):
        for z in (.1, 1.25):
            model.add(strut((x, 0, z), (x, STOREY, z), .07), 'zinc')
    for y in (0, 2):
        model.add(box((8, .06, 1), (0, y, .65)), 'wood')
        model.add(strut((-4, y + 1, 1.25), (4, y + 1, 1.25), .06), 'zinc')
    model.add(strut((-4, 0, 1.3), (-1.33, STOREY, 1.3), .06), 'zinc')
    for x, paint in ((0, 'site_net'), (2.67, 'site_net_pale')):
        model.add(dice(box((2.55, 3.9, .02), (x, 2, 1.31)), 1.4), paint)
    return model


def brick_bay():
    """Fills 7.3 m between two columns up to the ceiling, with two openings for windows."""
    model = Model()
    thick = -.15, .15
    for wall in (((-3.65, 3.65), (0, 1)), ((-3.65, 3.65), (2.8, CEILING)), ((-3.65, -3), (1, 2.8)), ((-.5, .5), (1, 2.8)),
                 ((3, 3.65), (1, 2.8))):
        model.add(block(*wall, thick), 'bricks')
    for y in (1.03, 2.86):
        model.add(box((2.7, .12, .38), (1.75, y, 0)), 'concrete', mirror=True)
    return model


# Long bars and walls have corners only where they meet others, so they would be dark all along: they get no shade.
ROOM, OPEN_AIR, FLAT = {'reach': 4.5, 'strength': .85}, {'reach': 1.5}, {'reach': .0001, 'rays': 8, 'strength': 0}

ASSETS = {
    **with_levels('Tower_Storey', storey, ROOM, .5),
    'Tower_Storey_Collider': Asset(lambda: storey(False), FLAT, smallest_part=.01, collider=True),
    **with_levels('Tower_Deck', deck, OPEN_AIR, .5),
    'Tower_Deck_Collider': Asset(lambda: deck(False), FLAT, smallest_part=.01, collider=True),
    'Tower_Glazed': Asset(glazed_storeys, FLAT), 'Glass_Bay': Asset(glass_bay, FLAT), 'Brick_Bay': Asset(brick_bay, FLAT),
    'Tower_Girders': Asset(steel_frame, FLAT), 'Crane_Mast': Asset(crane_mast, FLAT), 'Crane_Jib': Asset(crane_jib, FLAT),
    'Loading_Platform': Asset(loading_platform, FLAT), 'Hanging_Platform': Asset(hanging_platform, FLAT),
    'Edge_Rail': Asset(edge_rail, FLAT), 'Scaffold_Bay': Asset(scaffold, FLAT),
}
