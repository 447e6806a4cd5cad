"""The tuning garage from the street and from within, and the street lamp that cars knock over."""
import math
import random

from kit.asset import Asset, with_levels
from kit.lettering import write_in_tubes
from kit.maths import turn
from kit.model import Model
from kit.shapes import box, dice, lathe, loft, move, plate
from kit.struts import strut
from models.things.props import UPRIGHT

FOLDER = 'garage'

ACROSS = turn(yaw=90)           # for lathe: its axis points along x
CLOSED = True, True
HALF, HIGH = 8, 5.6             # of the hall: metres from its middle to the walls, and to the ceiling
TINS = 'madder', 'saffron', 'indigo', 'teal', 'plum', 'orange', 'porcelain', 'door_green'


# ---------------------------------------------------------------- fittings: their backs lie at z = 0, and they face +z
def neon_sign(unit):
    model = Model()
    model.add(box((20.5 * unit, 5 * unit, .12), (0, 1.5 * unit, .06), .03), 'livery_navy')
    write_in_tubes(model, 'TUNING', 3 * unit, (0, 1.5 * unit, .17), 'neon_amber')
    return model


def roller_door(width=5.6, height=4):
    model = Model()
    for i in range(10):
        model.add(box((width, height / 10 - .02, .1), (0, (i + .5) * height / 10, .05), .03), 'steel_blue' if i != 5 else 'steel_blue_dark')
    for x in (.7, 2):
        model.add(box((.9, .22, .04), (x, height * .55, .1)), 'lens', mirror=True)
    model.add(box((width + .7, .5, .45), (0, height + .25, .22), .06), 'steel_blue_dark')
    for i in range(8):
        model.add(box((.3, height / 8, .24), (width / 2 + .15, (i + .5) * height / 8, .12)), ('saffron', 'gun_dark')[i % 2], mirror=True)
    return model


def tyre(model, at, axis):
    model.add(lathe([(-.07, .19), (-.11, .24), (-.1, .31), (-.06, .34), (.06, .34), (.1, .31), (.11, .24), (.07, .19), (-.07, .19)],
                    12, at, axis, caps=(False, False)), 'tyre', smooth=50)


def tyre_pile(count):
    model = Model()
    for i in range(count):
        tyre(model, (.03 * math.sin(i * 2.4), .11 + i * .22, .4 + .03 * math.cos(i * 3)), UPRIGHT)
    return model


def rack(width, boards):
    model = Model()
    for z in (.04, .66):
        model.add(box((.07, boards[-1] + .7, .07), (width / 2, (boards[-1] + .7) / 2, z)), 'indigo', mirror=True)
    for y in boards:
        model.add(box((width, .06, .7), (0, y, .35), .01), 'orange')
    return model


def tyre_rack():
    model = rack(3.2, (.15, 1.05, 1.95))
    for row, y in enumerate((.52, 1.42, 2.32)):
        for i in range(12 - row * 2):
            tyre(model, (-1.38 + i * .25, y, .36), ACROSS)
    return model


def paint_rack():
    model, rng = rack(2.6, (.15, .8, 1.45, 2.1)), random.Random(5)
    for y in (.18, .83, 1.48, 2.13):
        for i in range(7):
            high, at = rng.choice((.26, .34, .42)), (-1.05 + i * .35, y, .45)
            model.add(lathe([(0, .135), (high - .04, .135)], 8, at, UPRIGHT), rng.choice(TINS), smooth=50)
            model.add(lathe([(high - .04, .142), (high, .142)], 8, at, UPRIGHT), 'steel', smooth=50)
    return model


def tool_chest():
    model = Model()
    model.add(box((1.2, 1.05, .6), (0, .66, .35), .03), 'livery_red')
    model.add(box((1.24, .04, .64), (0, 1.2, .35), .01), 'tyre')
    for i in range(5):
        model.add(box((1.0, .03, .04), (0, .32 + i * .18, .66)), 'chrome')
    model.add(lathe([(.44, .07), (.5, .07)], 8, (0, .07, .55), ACROSS), 'tyre', mirror=True)
    return model


def workbench():
    """With a board of spanners above it."""
    model = Model()
    model.add(box((3.2, .08, .8), (0, .92, .4), .015), 'wood')
    model.add(box((.8, .88, .7), (1.15, .44, .37), .02), 'steel_blue', mirror=True)
    for y in (.25, .5, .75):
        model.add(box((.5, .03, .04), (1.15, y, .73)), 'chrome', mirror=True)
    model.add(box((3, 1.2, .04), (0, 1.85, .02), .01), 'card')
    for i in range(9):
        x, length = -1.3 + i * .17, .3 + i * .05
        model.add(box((.04, length, .02), (x, 2.25 - length / 2, .05)), 'chrome')
        model.add(lathe([(.04, .05), (.06, .05)], 6, (x, 2.27, 0)), 'chrome')
    for x, paint in ((.5, 'livery_red'), (.85, 'saffron'), (1.2, 'indigo')):
        model.add(box((.05, .55, .04), (x, 1.85, .06)), paint)
        model.add(box((.22, .09, .06), (x, 2.15, .07), .01), 'iron')
    model.add(box((.3, .2, .22), (1.2, 1.06, .62), .03), 'door_green')
    model.add(box((.55, .24, .26), (-.7, 1.08, .4), .03), 'livery_red')
    return model


def rim_board():
    """Six wheels on show."""
    model = Model()
    model.add(box((3.2, 2.1, .06), (0, 2.35, .03), .02), 'livery_navy')
    for i in range(6):
        at, paint, spokes = ((i % 3 - 1), 1.87 + i // 3 * .96, .17), ('chrome', 'gold', 'porcelain')[(i + i // 3) % 3], 5 + i
        tyre(model, at, None)
        model.add(lathe([(.05, .21), (.1, .21), (.1, .18), (.05, .18)], 12, at, caps=(False, False)), paint)
        for k in range(spokes):
            model.add(move(box((.04, .2, .03), (0, .1, .08)), at, turn(roll=k * 360 / spokes)), paint)
    return model


def drums():
    model = Model()
    for at, paint in (((-.35, 0, .4), 'teal'), ((.33, 0, .42), 'livery_red'), ((0, 0, 1), 'saffron')):
        model.add(lathe([(0, .3), (.28, .3), (.3, .32), (.32, .3), (.58, .3), (.6, .32), (.62, .3), (.9, .3)], 10, at, UPRIGHT), paint)
    return model


def compressor():
    model = Model()
    model.add(lathe([(0, .2), (.1, .36), (1.25, .36), (1.4, .2)], 10, (0, 0, .45), UPRIGHT), 'saffron', smooth=50)
    model.add(box((.6, .32, .36), (0, 1.55, .45), .04), 'iron')
    model.add(lathe([(.8, .09), (.84, .09)], 8, (0, 1.1, 0)), 'porcelain')
    model.add(strut((0, 1.7, .3), (0, 4.3, .1), .05), 'copper')
    return model


# ---------------------------------------------------------------- the hall; the car stands on its origin
def wall():
    """Along x, seen from +z."""
    model = Model()
    for low, high, paint in ((-.1, 1.3, 'steel_blue_dark'), (1.3, 1.5, 'orange'), (1.5, HIGH, 'bricks')):
        model.add(dice(box((2 * HALF, high - low, .3), (0, (low + high) / 2, -.15)), 1.4), paint)
    model.add(box((.4, HIGH, .35), (4.2, HIGH / 2, .17), .03), 'concrete', mirror=True)
    model.add(box((.07, 2.4, .05), (4.2, 2.9, .37)), 'neon_ice', mirror=True)
    model.add(strut((-HALF, 5, .12), (HALF, 5, .12), .12, 6), 'steel')
    return model


def floor(model):
    """Flat, so that nothing lifts a wheel: a dark disc with a ring of light, in a chequered square."""
    model.add(dice(box((2 * HALF, .3, 2 * HALF), (0, -.16, 0)), 1), 'concrete_dark')
    for i in range(144):
        x, z = (i % 12 - 5.5) * .8, (i // 12 - 5.5) * .8
        model.add(box((.8, .02, .8), (x, -.012, z)), ('garage_tile', 'gun')[(i + i // 12) % 2])
    for radius, top, paint in ((3.75, .004, 'steel'), (3.6, .008, 'neon_ice'), (3.54, .012, 'garage_deck')):
        model.add(lathe([(-.02, radius), (top, radius)], 48, turn=UPRIGHT), paint)
    for yaw in range(0, 360, 90):
        model.add(move(box((9.96, .02, .18), (0, -.01, 4.89)), turn=turn(yaw=yaw)), 'saffron')


def hall():
    model = Model()
    floor(model)
    model.add(dice(box((2 * HALF + 1, .3, 2 * HALF + 1), (0, HIGH + .15, 0)), 2), 'concrete_dark')
    for z in (-4.2, 0, 4.2):
        model.add(box((2 * HALF, .4, .22), (0, HIGH - .2, z), .02), 'steel_blue_dark')
        model.add(box((2.4, .1, .34), (2.6, HIGH - .45, z), .02), 'bulb', mirror=True)
    sides = {
        0: [(roller_door(), 0, 0), (tyre_pile(4), 5.2, 0), (tyre_pile(2), 6, 0), (drums(), -5.6, 0)],
        90: [(workbench(), -1.6, 0), (tool_chest(), 1.2, 0), (tool_chest(), 2.7, 0), (paint_rack(), 6.1, 0), (compressor(), -5.4, 0)],
        180: [(neon_sign(.3), 0, 3), (tool_chest(), -2.8, 0), (paint_rack(), 0, 0), (tyre_pile(3), 2.6, 0), (tyre_rack(), 6.1, 0),
              (rim_board(), -6.1, 0)],
        270: [(rim_board(), 1.8, 0), (tyre_rack(), -1.9, 0), (workbench(), -6.1, 0), (drums(), 5.6, 0), (tyre_pile(2), 1.2, 0)]}
    for yaw, fittings in sides.items():
        side = wall()
        for fitting, x, y in fittings:
            side.add_model(fitting, (x, y, 0))
        angle = math.radians(yaw)
        model.add_model(side, (-HALF * math.sin(angle), 0, -HALF * math.cos(angle)), turn(yaw=yaw))
    return model


# ---------------------------------------------------------------- in the street
def front():
    """14 x 7 x 11 m.  The origin is the middle of the painted bay, 6 m before its door."""
    model, face = Model(), Model()
    model.add(dice(box((14, 5.4, 11), (0, 2.7, -11.5)), 1.8), 'bricks')
    model.add(dice(box((14.2, 1.4, 11.2), (0, .2, -11.5)), 1.8), 'concrete_dark')
    model.add(box((14.4, .3, 11.4), (0, 5.55, -11.5), .04), 'concrete')
    model.add(box((13.6, .1, 10.6), (0, 5.7, -11.5)), 'iron')
    for z in (-8.5, -11.5, -14.5):
        model.add(box((.16, 1.5, 2.1), (7, 3.3, z), .02), 'concrete', mirror=True)
        model.add(box((.2, 1.26, 1.86), (7, 3.3, z)), 'glass', mirror=True)
        model.add(lathe([(5.7, .3), (6.3, .3), (6.3, .5), (6.55, .1)], 8, (3, 0, z), UPRIGHT), 'steel')
    face.add(plate([(-4, 5.4), (4, 5.4), (4, 6.6), (3.4, 7), (-3.4, 7), (-4, 6.6)], -.4, .1), 'bricks')
    face.add_model(roller_door(), (0, 0, .1))
    face.add_model(neon_sign(.33), (0, 5.25, .22))
    face.add(box((2.3, 1.5, .16), (5.1, 2.7, .02), .02), 'concrete', mirror=True)
    for x in (4.55, 5.65):
        face.add(box((.98, 1.26, .2), (x, 2.7, .02)), 'glass', mirror=True)
    for fitting, x in ((tyre_pile(4), 4.3), (tyre_pile(3), 5.1), (drums(), -5.2)):
        face.add_model(fitting, (x, 0, .1))
    model.add_model(face, (0, 0, -6))
    model.add(box((6, .1, 10), (0, -.03, -1)), 'concrete_dark')
    model.add(box((.18, .1, 7), (2.3, -.02, 0)), 'saffron', mirror=True)
    model.add(box((4.78, .1, .18), (0, -.02, -3.59)), 'saffron')
    for z in (-1.6, 0, 1.6):
        model.add(box((1.5, .1, .3), (.48, -.02, z), turn=turn(yaw=-38)), 'saffron', mirror=True)
    return model


def street_lamp():
    """6.2 m high, with its head over +z; its light is at TagLight."""
    model = Model()
    model.add(lathe([(0, .19), (.08, .19), (.12, .13), (1, .12), (1.1, .08), (5.4, .055)], 8, turn=UPRIGHT), 'steel_blue_dark', smooth=40)
    model.add(loft([((0, 5.4, 0), .055, .055), ((0, 5.85, .15), .05, .05), ((0, 6.1, .6), .045, .045), ((0, 6.15, 1.2), .04, .04)],
                   6, front=(1, 0, 0)), 'steel_blue_dark', smooth=60)
    model.add(box((.36, .14, .8), (0, 6.16, 1.5), .04, taper=(.7, .85)), 'steel_pale')
    model.add(box((.26, .07, .56), (0, 6.07, 1.54), .025), 'lamp')
    model.mount('TagLight', (0, 5.95, 1.54))
    return model


ASSETS = {
    'Garage_Hall': Asset(hall, {'reach': .9}), **with_levels('Garage_Front', front, {'reach': 1, 'on_ground': True}, 1),
    'Street_Lamp': Asset(street_lamp, {'reach': .2, 'on_ground': True}),
}
