"""A coaster, the crane that loads her, and what stands about on a quay.  Origin at the height of the quay; the water is 2 m below it."""
import random
from functools import partial

import bmesh

from kit.asset import Asset, with_levels
from kit.maths import turn
from kit.model import Model
from kit.shapes import OPEN, box, dice, finish, join_rings, lathe, loft, move, plainer, plate, prism
from kit.struts import strut
from kit.timber import beam, hoop, standing
from models.military.freight import ACROSS, CLOSED, painted_container, pallet

FOLDER = 'harbour'

WATER = -2
DECK = 1.6
HALF_BEAM = 5.5
WHITE = 'livery_white'


def railing(model, points, paint, height=1):
    """Two bars on posts along a row of places on the floor."""
    for (x, y, z), (x2, y2, z2) in zip(points, points[1:]):
        for share in (.5, 1):
            model.add(strut((x, y + height * share, z), (x2, y2 + height * share, z2), .06), paint)
    for x, y, z in points:
        model.add(strut((x, y, z), (x, y + height + .03, z), .07, caps=CLOSED), paint)


# ---------------------------------------------------------------- ships
def hull(model, stations, strakes, deck):
    """stations: (z, half width, half width at the keel, rake) from stern to bow.  strakes: (y, paint of the band above it), upwards."""
    low, high = strakes[0][0], strakes[-1][0]
    shape = bmesh.new()
    rings = []
    for y, _ in strakes:
        share = (y - low) / (high - low)
        side = [(keel + (half - keel) * share, y, z + rake * (share - 1)) for z, half, keel, rake in stations]
        rings.append([shape.verts.new(point) for point in side + [(-x, y, z) for x, y, z in reversed(side)]])
    join_rings(shape, rings)
    model.add(finish(shape), lambda centre, normal: deck if normal.y > .95 else
              next((paint for y, paint in reversed(strakes[:-1]) if centre.y > y), deck), smooth=30)


def windows(model, count, every, size, at, across=True):
    """A row of them that shows on both sides of a cabin."""
    for i in range(count):
        along = (i - (count - 1) / 2) * every
        model.add(box(size, (at[0] + along * across, at[1], at[2] + along * (not across))), 'dock_window')


def bridge_house(model):
    """Three decks and the funnel, at the stern."""
    for level, (width, length) in enumerate(((10.9, 8), (8.4, 7), (9.6, 4.6))):
        floor, z = DECK + level * 2.7, -17 - length / 2 - level % 2 * .5
        model.add(dice(box((width, 2.7, length), (0, floor + 1.35, z)), 2), WHITE)
        model.add(box((width + .8, .16, length + .8), (0, floor + 2.7, z), .04), 'dock_orange' if level == 2 else WHITE)
        pane = (1.05, 1, 1.15) if level == 2 else (.5, .55, 1.5)
        windows(model, 7 if level == 2 else 5, pane[2] + .12, (pane[0], pane[1], length + .06), (0, floor + 1.7, z))
        windows(model, 3, pane[2] + .2, (width + .06, pane[1], pane[0]), (0, floor + 1.7, z), across=False)
    railing(model, [(-5.7, 4.38, -25), (-5.7, 4.38, -21), *((x, 4.38, -16.75) for x in (-5.7, -2.8, 0, 2.8, 5.7)), (5.7, 4.38, -21),
                    (5.7, 4.38, -25)], WHITE)
    model.add(box((.95, 2, .1), (4.4, DECK + 1.1, -16.97), .04), 'dock_deck', mirror=True)
    model.add(hoop(.22, .38, .12, 10, (2.4, DECK + 1, -16.94)), 'dock_orange', mirror=True)
    model.add(standing([(7, 1.3), (10.6, 1.2), (11.6, 1.17), (12.4, 1.15), (12.4, .9)], 12, (0, 0, -23.2)),
              lambda centre, _: 'gun_dark' if centre.y > 11.6 else WHITE if centre.y > 10.6 else 'dock_orange')
    model.add(lathe([(-2, 0), (-1.5, .6), (1.5, .6), (2, 0)], 8, (5, 5.1, -22)), 'dock_orange', mirror=True, smooth=50)
    mast(model, (0, 9.7, -19), 5)


def mast(model, at, height):
    x, y, z = at
    model.add(standing([(0, height * .03), (height, height * .012)], 6, at), WHITE)
    model.add(box((height * .45, .09, .09), (x, y + height * .7, z)), WHITE)
    model.add(box((.2, .25, .2), (x, y + height, z)), 'bulb')


def forecastle(model):
    bow = Model()
    stations = [(17, HALF_BEAM, HALF_BEAM, 0), (21, 5, 4.6, 0), (25.5, 3.3, 2.7, .5), (30.4, .15, .1, 1.4)]
    hull(bow, stations, [(DECK, WHITE), (3.7, 'dock_hull'), (4.1, '')], 'dock_deck')
    model.add_model(bow)
    side = [(half - .1, 4.1, z) for z, half, _, _ in stations]
    railing(model, side + [(-x, y, z) for x, y, z in reversed(side)] + [(-1.8, 4.1, 17), (1.8, 4.1, 17), side[0]], WHITE)
    model.add(box((.95, 1.9, .1), (3, DECK + 1.05, 16.97), .04), 'dock_deck', mirror=True)
    model.add(lathe([(-1.6, .7), (-1.4, .7), (-1.4, .4), (1.4, .4), (1.4, .7), (1.6, .7)], 10, (0, 4.8, 22), ACROSS), 'iron')
    mast(model, (0, 4.1, 25), 8)


def coaster():
    """58 m long and 11 wide, the bow at +z.  Her deck is free from z = -17 to 17; the bulwark at +x has gaps at z = -12 and 12."""
    model = Model()
    middle = [(z, HALF_BEAM, HALF_BEAM, 0) for z in range(-21, 18, 2)]
    stations = [(-28, 3.6, 2, -2), (-25.2, HALF_BEAM, 4.4, 0), *middle, (21, 4.6, 3.6, .6), (25, 2.7, 1.6, 1.6), (29, .1, .05, 3.2)]
    hull(model, stations, [(WATER - .6, 'dock_keel'), (-1.1, WHITE), (-.9, 'dock_hull'), (.3, 'dock_hull'), (DECK, '')], 'dock_deck')
    for x, stretches in ((-5.4, [(-17, 17)]), (5.4, [(-17, -13.2), (-10.8, 10.8), (13.2, 17)])):
        for start, end in stretches:
            model.add(dice(box((.2, .9, end - start), (x, DECK + .45, (start + end) / 2)), 2.5),
                      lambda centre, normal: 'dock_hull' if normal.x * centre.x > 0 else WHITE)
            model.add(box((.3, .1, end - start), (x, DECK + .95, (start + end) / 2), .02), WHITE)
            for z in range(round(start) + 1, round(end), 2):
                model.add(box((.25, .9, .08), (x * .965, DECK + .45, z), taper=(.3, 1)), WHITE)
    for z in (-5.5, 5.5):
        model.add(box((5.4, .8, 7), (0, DECK + .4, z)), 'dock_keel')
        for i in range(4):
            model.add(box((5.6, .2, 1.76), (0, DECK + .9, z + (i - 1.5) * 1.8), .04), 'gun_light')
    bridge_house(model)
    forecastle(model)
    for z, to in ((-26, -35), (24, 35)):
        model.add(strut((3.4 if z > 0 else 4.9, DECK, z), (6.7, .35, to), .09, 5), 'sack')
    return model


def cutter():
    """A fishing boat of 11 m.  Origin on the water."""
    model = Model()
    stations = [(-5, 1.3, .8, -.6), (-3, 1.8, 1.3, 0), (1, 1.8, 1.3, 0), (4, 1.1, .5, .5), (6, .08, .04, 1.3)]
    hull(model, stations, [(-.4, 'dock_keel'), (.2, 'door_blue'), (.95, 'wood_white'), (1.25, '')], 'wood')
    model.add(box((2, 2.1, 2.4), (0, 2.3, -2.4), .06), 'wood_white')
    model.add(box((2.3, .12, 2.8), (0, 3.4, -2.4), .03), 'dock_orange')
    windows(model, 3, .6, (.48, .6, 2.46), (0, 2.8, -2.4))
    windows(model, 2, .9, (2.06, .6, .7), (0, 2.8, -2.4), across=False)
    mast(model, (0, 1.25, 1.6), 6)
    model.add(strut((0, 2.2, 1.6), (0, 4.5, 4.3), .12), 'wood_dark')
    for foot in ((0, 4.5, 4.3), (0, 1.25, 5.8), (0, 3.45, -3.6), (1.7, 1.25, 1), (-1.7, 1.25, 1)):
        model.add(strut((0, 6.8, 1.6), foot, .035), 'iron')
    model.add(standing([(1.25, .8), (1.6, .7), (2.4, .25), (4.5, .03)], 7, (0, 0, 4.3), squash=(.7, 1)), 'teal', smooth=50)
    for x, z in ((.7, .2), (-.6, 0), (.1, -.6)):
        model.add(box((.7, .45, .55), (x, 1.47, z), .02, turn(yaw=x * 30)), 'orange' if x > .5 else 'door_blue')
    for z in (-2.5, -.5, 1.5):
        model.add(hoop(.16, .34, .18, 8, (1.85, .75, z), ACROSS), 'tyre', mirror=True)
    return model


def buoy():
    """3 m high.  Origin on the water, or on the ground."""
    model = Model()
    model.add(standing([(-.1, .7), (.15, 1), (.7, 1), (.95, .6)], 12), 'steel_red')
    model.add(standing([(.95, .5), (1.5, .4), (2, .31), (2.6, .2)], 8), lambda centre, _: WHITE if 1.5 < centre.y < 2 else 'steel_red')
    model.add(standing([(2.6, .13), (2.9, .13), (3, 0)], 6), 'beacon_red')
    return model


# ---------------------------------------------------------------- the crane
def crane_leg(model, z):
    """At +x, and mirrored."""
    model.add(dice(box((1, 16, 1), (7, 9.3, z), .05), 4), 'dock_orange', mirror=True)
    for i in range(6):
        model.add(box((.6, .75, 1.1), (7 + (i - 2.5) * .6, .95, z)), 'hazard_yellow' if i % 2 else 'gun_dark', mirror=True)
    for x in (5.7, 6.5, 7.5, 8.3):
        model.add(lathe([(z - .3, .36), (z + .3, .36)], 10, (x, .36, 0)), 'iron', mirror=True)
    model.add(beam((7, 13, z), (3, 17, z), .5), 'dock_orange_dark', mirror=True)
    model.add(box((15, 1.3, 1.1), (0, 17.3, z), .06), 'dock_orange')


def crane():
    """A gantry of 29 m on rails along x that lie 10 m apart.  Its boom reaches out over +z; a box hangs with its floor at (0, 9, 0)."""
    model = Model()
    for z in (-5, 5):
        crane_leg(model, z)
    for y in (7.5, 17.3):
        model.add(box((.8, .9, 9.2), (7, y, 0), .05), 'dock_orange', mirror=True)
    for z in (-4.7, 4.7):
        model.add(beam((7, 7.8, z), (7, 17, 0), .45), 'dock_orange_dark', mirror=True)
    model.add(dice(box((.7, 1.3, 38), (1.8, 18.6, 5), .05), 5),
              lambda centre, _: WHITE if 15 < centre.z < 20 else 'dock_orange', mirror=True)
    for z in range(-13, 25, 6):
        model.add(box((3.2, .4, .4), (0, 18.9, z)), 'dock_orange_dark')
    for z, width in ((5, .6), (-5, .4), (-13, .14), (14, .14), (23, .14)):
        model.add(beam((1.8, 19, z), (.5, 28.5, 4), width), 'dock_orange' if width > .3 else 'iron', mirror=True)
    model.add(box((2, .9, 1.2), (0, 28.5, 4), .08), WHITE)
    model.add(box((.3, .4, .3), (0, 29.15, 4)), 'red_dot')
    model.add(box((5.4, 3, 7), (0, 20.8, -9.5), .12), WHITE)
    model.add(box((5.46, .5, 7.06), (0, 21.2, -9.5)), 'dock_hull')
    railing(model, [(2.1, 19.25, z) for z in range(-5, 25, 4)], 'hazard_yellow')
    for i in range(30):
        model.add(box((.06, .05, .5), (7.62, 2 + i * .5, -5)), 'iron')
    for z in (-5.25, -4.75):
        model.add(strut((7.62, 1.4, z), (7.62, 17, z), .06), 'iron')
    trolley(model)
    return model


def trolley(model):
    model.add(box((4.4, .7, 3.4), (0, 17.6, 0), .08), 'gun_light')
    model.add(box((2, 2.2, 2.2), (0, 16.2, -2.9), .1), WHITE)
    model.add(box((2.06, 1, 1.7), (0, 16.1, -2.6)), 'dock_window')
    model.add(box((5, .4, 1), (0, 12.05, 0), .05), 'hazard_yellow')
    model.add(box((.35, .5, 2.4), (2.75, 11.85, 0), .05), 'hazard_yellow', mirror=True)
    for z in (-.4, .4):
        model.add(strut((1.2, 12.2, z), (1.7, 17.3, z * 3), .07), 'gun_dark', mirror=True)


# ---------------------------------------------------------------- on the quay
def open_container():
    """To walk through: its doors are gone."""
    model = Model()
    model.add(dice(box((.06, 2.4, 5.88), (1.11, 1.3, 0)), 1.5), 'car', mirror=True)
    model.add(dice(box((2.28, .06, 5.88), (0, 2.51, 0)), 1.5), 'car')
    model.add(dice(box((2.28, .06, 5.96), (0, .03, 0)), 1.5), 'wood')
    for i in range(14):
        model.add(box((.16, 2.25, .22), (1.11, 1.3, (i - 6.5) * .4)), 'car', mirror=True)
    for y in (.08, 2.52):
        model.add(box((.16, .16, 5.7), (1.13, y, 0), .015), 'car_dark', mirror=True)
    for z in (-2.92, 2.92):
        model.add(box((.18, 2.6, .16), (1.12, 1.3, z), .015), 'car_dark', mirror=True)
        model.add(box((2.1, .16, .14), (0, 2.52, z), .015), 'car_dark')
    return model


def steps(height, length, width, trim=True):
    """They climb from the origin along +z."""
    model = Model()
    if not trim:
        model.add(prism([(-.3, 0), (length - .3, height), (length, height), (length, 0)], -width / 2, width / 2), 'iron')
        return model
    count = round(height / .2)
    for i in range(count):
        top, z = (i + 1) * height / count, i * length / count
        model.add(box((width - .1, top, length / count), (0, top / 2, z + length / count / 2)), 'gun_light')
        model.add(box((width - .1, .03, .07), (0, top, z + .025)), 'hazard_yellow')
    model.add(prism([(-.3, 0), (-.3, .15), (length - .3, height + .15), (length, height + .15), (length, 0)], width / 2 - .08, width / 2),
              'steel_blue', mirror=True)
    for x in (.04 - width / 2, width / 2 - .04):
        railing(model, [(x, .1 + height * i / 3, (length - .1) * i / 3 - .2) for i in range(4)], 'hazard_yellow', .9)
    return model


def forklift():
    """1.3 x 2.5 x 3.6 m with its forks, which point along +z."""
    model = Model()
    model.add(prism([(-1.4, .3), (-1.45, 1.15), (-.6, 1.25), (-.35, .8), (.45, .8), (.6, 1.2), (.8, 1.2), (.85, .3)], -.55, .55, .07),
              'hazard_yellow')
    model.add(box((1.14, .6, .3), (0, .65, -1.38), .08), 'gun_dark')
    model.add(box((.55, .14, .5), (0, .92, -.15), .04), 'tape')
    model.add(box((.55, .6, .12), (0, 1.25, -.42), .04), 'tape')
    model.add(hoop(.15, .19, .04, 10, (0, 1.38, .42), turn(pitch=55)), 'gun_dark')
    for foot, top in ((-.7, -.65), (.72, .45)):
        model.add(strut((.5, 1.1, foot), (.5, 2.15, top), .07), 'gun_dark', mirror=True)
    model.add(box((1.14, .07, 1.3), (0, 2.17, -.1), .02), 'gun_dark')
    model.add(standing([(0, .07), (.14, .07), (.18, 0)], 6, (.35, 2.2, -.55)), 'indicator')
    for z, radius in ((.45, .38), (-.95, .3)):
        model.add(lathe([(.42, radius), (.64, radius), (.68, radius * .8), (.66, radius * .5)], 12, (0, radius, z), ACROSS),
                  lambda _, normal: 'steel_pale' if abs(normal.x) > .999 else 'tyre', mirror=True)
    model.add(box((.1, 2.4, .14), (.34, 1.3, 1), .015), 'iron', mirror=True)
    for y in (.3, .75, 2.45):
        model.add(box((.9, .1, .08), (0, y, 1.06)), 'iron')
    model.add(prism([(1.1, .8), (1.15, .8), (1.15, .12), (2.2, .08), (2.2, .06), (1.1, .06)], .2, .32), 'steel', mirror=True)
    return model


def bollard():
    model = Model()
    model.add(standing([(0, .36), (.06, .36), (.08, .22), (.42, .19), (.5, .32), (.6, .3), (.66, .12)], 10),
              lambda centre, _: 'hazard_yellow' if centre.y > .45 else 'gun_dark', smooth=50)
    return model


def gull():
    """It stands, and looks along +z."""
    model = Model()
    model.add(lathe([(-.3, 0), (-.1, .08), (.06, .1), (.18, .05)], 7, (0, .2, 0), turn(pitch=-14)),
              lambda centre, normal: 'steel' if normal.y > .3 and centre.z < .08 else 'gauze', smooth=60)
    model.add(lathe([(-.07, 0), (-.04, .055), (.03, .055), (.07, .02)], 7, (0, .33, .16)), 'gauze', smooth=60)
    model.add(lathe([(.06, .02), (.15, 0)], 4, (0, .325, .16)), 'petal')
    model.add(strut((.035, 0, 0), (.035, .13, 0), .014), 'orange', mirror=True)
    return model


def fender():
    """Two tyres on a chain, for a wall that faces +z."""
    model = Model()
    for y in (-.6, -1.5):
        model.add(hoop(.22, .46, .26, 10, (0, y, .14)), 'tyre', smooth=50)
    model.add(strut((0, .1, .05), (0, -1.2, .05), .05), 'iron')
    return model


def fish_boxes():
    """On a pallet, 1.1 m high."""
    model = Model()
    rng = random.Random(2)
    pallet(model)
    for x, z, count in ((-.42, -.42, 4), (.42, -.42, 4), (-.42, .42, 3), (.42, .42, 4)):
        for i in range(count):
            paint = rng.choice(('door_blue', 'door_blue', 'wood_white', 'orange'))
            model.add(box((.7, .235, .7), (x, .25 + i * .24, z), .015, turn(yaw=rng.uniform(-5, 5)), taper=(1.1, 1.1)), paint)
        model.add(box((.66, .02, .66), (x, .13 + count * .24, z)), 'mirror')
        for k in range(4):
            fish = [(-.27, .045), (-.19, .015), (0, .06), (.16, .05), (.26, 0)]
            at = x + (k - 1.5) * .15, .15 + count * .24, z
            model.add(lathe(fish, 5, at, turn(yaw=180 * k + rng.uniform(-9, 9))), 'steel_blue', smooth=60)
    return model


def pipes():
    """A strapped bundle along z, 1.7 x 1.1 x 4.5 m."""
    model = Model()
    for y, row in ((.4, (-.56, 0, .56)), (.86, (-.28, .28))):
        for x in row:
            model.add(hoop(.22, .275, 4.5, 10, (x, y, y * x)), lambda _, normal: 'steel' if abs(normal.z) > .9 else 'pump_green', smooth=50)
    for z in (-1.4, 1.4):
        model.add(box((1.9, .13, .18), (0, .065, z)), 'wood')
        strap = [(-.82, .13), (.82, .13), (.86, .48), (.52, 1.04), (.3, 1.15), (-.3, 1.15), (-.52, 1.04), (-.86, .48)]
        model.add(plate(strap, z - .04, z + .04), 'orange')
    return model


def rope_coil():
    """1.1 m across, of loose loops and an end."""
    model, rng = Model(), random.Random(3)
    for i in range(6):
        radius = .47 - i // 3 * .06 + rng.uniform(-.02, .02)
        rope = [(-.04, radius), (0, radius + .04), (.04, radius), (0, radius - .04), (-.04, radius)]
        at = rng.uniform(-.05, .05), .04 + i * .042, rng.uniform(-.05, .05)
        model.add(move(standing(rope, 12, caps=OPEN), at, turn(rng.uniform(-2, 2), 0, rng.uniform(-2, 2))),
                  'sack' if i % 2 else 'sack_dark', smooth=70)
    end = [(.3, .04, -.36), (.6, .04, 0), (.6, .04, .4), (.85, .04, .65)]
    model.add(loft([(at, .035, .035) for at in end], 4, front=(0, 1, 0)), 'sack', smooth=80)
    return model


def life_ring():
    """On a post, facing +z."""
    model = Model()
    model.add(box((.1, 1.7, .1), (0, .85, 0)), 'iron')
    model.add(box((.85, .9, .05), (0, 1.35, .07), .015), 'signal')
    model.add(hoop(.2, .36, .12, 12, (0, 1.35, .16)),
              lambda centre, _: 'gauze' if min(abs(centre.x), abs(centre.y - 1.35)) < .05 else 'orange')
    return model


def small_warehouse(floors):
    model = Model()
    eaves = floors * 2.6
    model.add(plate([(-5, 0), (5, 0), (5, eaves), (0, eaves + 4), (-5, eaves)], -6, 6),
              lambda _, normal: 'dock_slate' if normal.y > .3 else 'pot')
    for floor in range(floors):
        model.add(box((1.8, 1.8, 12.2), (0, floor * 2.6 + 1.3, 0)), 'door_green')
        windows(model, 2, 6, (1.2, 1.5, 12.2), (0, floor * 2.6 + 1.5, 0))
    return model


def miniature():
    """Crane, ship and boxes on a board, 1.8 m wide and 0.8 m high."""
    whole = Model()
    with plainer(1.5):
        whole.add_model(crane(), (0, 0, -6.5))
        whole.add_model(coaster(), (0, 0, 6), turn(yaw=90))
        for x, floors in ((-22, 3), (-11, 4), (11, 3), (22, 4)):
            whole.add_model(small_warehouse(floors), (x, 0, -30))
    whole.add(box((72, 3, 37), (0, -1.5, -18.5)), 'concrete_dark')
    whole.add(box((72, 1, 16), (0, -2.5, 8)), 'door_blue')
    rng = random.Random(4)
    stacks = [(x, z, 0, rng.randint(1, 3)) for x in (-30, -22, -14, 14, 22, 30) for z in (-18, -15, -9)]
    for x, z, floor, count in stacks + [(0, -6.5, 9, 1), (-5.5, 6, 2.6, 2), (5.5, 6, 2.6, 1)]:
        for level in range(count):
            paint = rng.choice(('steel_red', 'hazard_yellow', 'steel_blue', 'pump_green', WHITE))
            whole.add(box((6, 2.55, 2.4), (x, floor + 1.3 + level * 2.6, z), .1), paint)
    model = Model()
    model.add_model(whole, scale=1 / 40.4)
    return model


LARGE, SMALL = {'reach': 1.5, 'rays': 32}, {'reach': .4, 'on_ground': True}


def flight(name, *size):
    return {name: Asset(partial(steps, *size), SMALL),
            name + '_Collider': Asset(partial(steps, *size, trim=False), {'reach': .1, 'rays': 8})}


ASSETS = {
    **with_levels('Coaster', coaster, LARGE, 1.2), **with_levels('Cutter', cutter, LARGE, .8), **with_levels('Buoy', buoy, SMALL),
    **with_levels('Gantry_Crane', crane, LARGE, 1.2),
    **painted_container('Container_Yellow', 'D2A033', 'A27722'), **painted_container('Container_Teal', '2F8C86', '226762'),
    **painted_container('Container_White', 'CFCBBE', '9A978C'),
    'Container_Open': Asset(open_container, {'reach': 1.2}, repaint={'car': 'B5432F', 'car_dark': '853022'}),
    **flight('Gangway', DECK, 3.6, 2.4), **flight('Container_Steps', 2.6, 5.2, 2.2),
    **with_levels('Forklift', forklift, SMALL, .5), 'Bollard': Asset(bollard, SMALL), 'Gull': Asset(gull, {'reach': .05}),
    'Quay_Fender': Asset(fender, {'reach': .2}), **with_levels('Fish_Boxes', fish_boxes, SMALL, .6),
    **with_levels('Pipe_Bundle', pipes, SMALL), 'Rope_Coil': Asset(rope_coil, SMALL), 'Life_Ring': Asset(life_ring, SMALL),
    'Miniature_Quay': Asset(miniature, {'reach': .06, 'rays': 24}),
}
