"""The pass above the old trenches, and what the Reds shut it with.  Origin on the ground under the middle; fronts face +z."""
import math
import random

import bmesh

from kit.asset import Asset, with_levels
from kit.coachwork import ORIGIN_HEIGHT
from kit.lettering import write
from kit.maths import Vector, turn
from kit.model import Model
from kit.shapes import OPEN, box, dice, face_outwards, join_rings, lathe, move, plate
from kit.struts import strut
from models.military.front_line import BIG, BURNT_OUT, CLOSED, SMALL, bags
from models.things.props import UPRIGHT
from models.vehicles import tank

FOLDER = 'pass'

RED_ARMOUR = {'drab': '3A3C40', 'drab_dark': '8E2622', 'sack_dark': '2B2B2E', 'tarpaulin': '2B2B2E'}
SHED_WIDTH, SHED_DEPTH, SHED_EAVES = 7.6, 10, 5.4       # who leaves a tank is dropped from above it


def mountain(seed):
    """100 m high and 220 m wide, of ridges that run down from one summit."""
    model, shape, rng = Model(), bmesh.new(), random.Random(seed)
    sides, rings = 22, []
    ridges = [rng.uniform(.95, 1.25) if i % 2 else rng.uniform(.6, .85) for i in range(sides)]
    for height, radius in ((-30, 135), (8, 100), (26, 72), (43, 56), (58, 36), (74, 25), (88, 11)):
        ring = []
        for i in range(sides):
            angle, reach = (i + rng.uniform(-.3, .3)) * math.tau / sides, radius * ridges[i] * rng.uniform(.9, 1.1)
            ring.append(shape.verts.new((math.sin(angle) * reach + height * .15, height + rng.uniform(-5, 5), math.cos(angle) * reach)))
        rings.append(ring)
    join_rings(shape, rings + [[shape.verts.new((16, 102, 0))]], caps=OPEN)
    bmesh.ops.triangulate(shape, faces=shape.faces)
    face_outwards(shape)
    model.add(shape, lambda centre, normal: 'pass_snow' if normal.y + centre.y / 300 > .62 else 'pass_rock', smooth=1)
    return model


def snow_pole():
    """Shows where the road lies under the snow."""
    model = Model()
    for i in range(5):
        model.add(strut((0, i * .45 - .25, 0), (0, i * .45 + .2, 0), .08, 5, (False, i == 4)), 'paper' if i % 2 else 'madder', smooth=80)
    return model


def tooth():
    """A stump of concrete, 1.1 m high, that no tank gets over."""
    model = Model()
    model.add(box((1, 1.7, 1), (0, .25, 0), taper=(.35, .35)), 'bunker', smooth=1)
    model.add(box((.4, .12, .4), (0, 1.14, 0), taper=(.7, .7)), 'pass_snow')
    return model


def nest_base():
    """A drum of concrete, 5 m wide and 1.8 m high, with sandbags round its foot."""
    model, rng = Model(), random.Random(3)
    model.add(lathe([(-1, 2.7), (1.3, 2.4), (1.35, 2.55), (1.65, 2.55), (1.8, 2.3), (1.8, 0)], 10, turn=UPRIGHT),
              lambda _, normal: 'bunker_top' if normal.y > .5 else 'bunker', smooth=1)
    model.add(box((1, 1.3, .2), (0, .6, -2.42), .03), 'iron')
    corners = [turn(yaw=yaw) @ Vector((0, -.1, 3.1)) for yaw in range(-120, 121, 40)]
    for start, end in zip(corners, corners[1:]):
        bags(model, rng, start, end, 6)
    return model


def nest_gun():
    """A cupola with a long gun, which turns about its origin.  The muzzle is 0.7 m up and 4.4 m ahead."""
    model = Model()
    model.add(lathe([(-.3, 1.8), (.35, 1.8), (.4, 1.72)], 12, turn=UPRIGHT, caps=OPEN), 'drab_dark', smooth=20)
    model.add(lathe([(.4, 1.72), (1.05, 1.45), (1.45, .9), (1.55, 0)], 12, turn=UPRIGHT, caps=OPEN), 'drab', smooth=20)
    model.add(box((1, .8, .7), (0, .7, 1.55), .08), 'drab_dark')
    model.add(lathe([(1.8, .24), (2.5, .22), (2.55, .15), (4, .12), (4.05, .2), (4.4, .2), (4.4, .1)], 10, (0, .7, 0)), 'drab', smooth=32)
    model.add(strut((.3, .95, 1.8), (.3, .95, 2.6), .16, 6, CLOSED), 'iron', mirror=True, smooth=70)
    model.add(lathe([(0, .42), (.22, .4), (.3, 0)], 8, (.5, 1.36, -.45), UPRIGHT), 'drab_dark')
    model.add(box((.4, .1, .2), (-.75, 1.1, 1.15), turn=turn(yaw=-33)), 'hole')
    model.add(strut((-.7, 1.2, -.8), (-.75, 3, -.95), .03), 'gun_dark')
    return model


def red_armour():
    """The painted parts of a tank, to take the place of the green ones."""
    model = Model()
    model.parts[''] = Vector((0, ORIGIN_HEIGHT, 0))
    for add_part in (tank.hull, tank.track_guards, tank.engine_deck, tank.turret, tank.turret_fittings, tank.gun):
        add_part(model)
    return model


def barricade():
    """Logs across a road of 6 m, each a part of its own, so that they can fly."""
    model, rng = Model(), random.Random(4)
    logs = [((-3.1, y, z), (3.1, y + rng.uniform(-.06, .06), z)) for y, z in ((.2, .25), (.2, -.25), (.62, 0), (1.08, 0), (1.54, 0))]
    logs += [((x, -.2, side), (x, 2.3, -side * .6)) for x in (-2.2, 2.2) for side in (-1.1, 1.1)]
    for i, (start, end) in enumerate(logs):
        along = (Vector(end) - Vector(start)).normalized()
        model.part(f'Log{i}', (Vector(start) + Vector(end)) / 2)
        model.add(strut(start, end, .48 if i < 5 else .26, 7, CLOSED),
                  lambda _, normal: 'wood_cut' if abs(normal.dot(along)) > .9 else 'bark', smooth=60, part=f'Log{i}')
    return model


def boards(model, rng, start, end, top):
    """Upright ones between two points; top gives their height at a place."""
    start, way = Vector(start), Vector(end) - Vector(start)
    count, yaw = round(way.length / .55), math.degrees(math.atan2(way.x, way.z))
    for i in range(count):
        at = start + way * (i + .5) / count
        size = (.1 + i % 2 * .05, top(at) - start.y, way.length / count)
        model.add(box(size, at + Vector((0, size[1] / 2, 0)), turn=turn(yaw=yaw)), rng.choice(('timber', 'timber', 'pass_boards')))


def shed():
    """A barn that holds a tank, open at the front."""
    model, rng, x, z = Model(), random.Random(5), SHED_WIDTH / 2, SHED_DEPTH / 2

    def gable(at):
        return SHED_EAVES + (x - abs(at.x)) * .55

    for side in (-x, x):
        boards(model, rng, (side, .8, -z), (side, .8, z), lambda _: SHED_EAVES)
    boards(model, rng, (-x, .8, -z), (x, .8, -z), gable)
    boards(model, rng, (-x, 4.7, z), (x, 4.7, z), gable)
    model.add(dice(box((.45, 1.8, SHED_DEPTH), (x, 0, 0)), 2), 'rubble', mirror=True)
    model.add(dice(box((SHED_WIDTH, 1.8, .45), (0, 0, -z)), 2), 'rubble')
    for along in (-z, 0, z):
        model.add(box((.5, SHED_EAVES + .5, .36), (x, SHED_EAVES / 2 - .3, along), .03), 'timber_dark', mirror=True)
    model.add(box((SHED_WIDTH, .36, .3), (0, 4.6, z + .05), .03), 'timber_dark')
    model.add(strut((x, 3.5, z + .05), (x - 1.1, 4.6, z + .05), .2), 'timber_dark', mirror=True)
    ridge, edge = gable(Vector()) + .1, x + .8
    roof = plate([(0, ridge), (edge, ridge - edge * .55), (edge, ridge - edge * .55 + .25), (0, ridge + .28)], -z - .7, z + .8)
    model.add(dice(roof, 2.5), lambda _, normal: 'pass_snow' if normal.y > .5 else 'timber_dark', mirror=True)
    return model


def shed_doors():
    """In the shed's opening.  Every board is a part of its own."""
    model, rng = Model(), random.Random(6)
    for i in range(10):
        at = Vector(((i - 4.5) * .71, 2.25, 0))
        model.part(f'Board{i}', at)
        model.add(box((.69, 4.4, .1), at), rng.choice(('timber', 'pass_boards')), part=f'Board{i}')
        for y in (.8, 3.7):
            model.add(box((.7, .22, .08), (at.x, y, .09)), 'timber_dark', part=f'Board{i}')
    return model


def gatehouse():
    """Two towers and the arch between them, 18 m wide; the way through is 6 m wide and 6 m high."""
    model = Model()
    model.add(dice(box((6, 13, 6), (6, 4.5, 0)), 2.2), 'rubble', mirror=True)
    model.add(box((6.6, .5, 6.6), (6, 11.1, 0), .06), 'fieldstone', mirror=True)
    model.add(lathe([(11.35, 5), (13, 2.6), (16, 0)], 4, (6, 0, 0), UPRIGHT),
              lambda _, normal: 'pass_snow' if normal.y > .6 else 'timber_dark' if normal.y < 0 else 'tile', mirror=True, smooth=1)
    model.add(dice(plate([(0, 6.8), (1.6, 6.55), (3, 5.6), (3, 9.2), (0, 9.2)], -2.2, 2.2), 2.3), 'rubble', mirror=True)
    model.add(plate([(0, 6.7), (1.55, 6.45), (3, 5.4), (3, 6), (1.75, 6.95), (0, 7.2)], 2.1, 2.35), 'fieldstone', mirror=True)
    model.add(box((6, .3, 4.9), (0, 9.3, 0), .05), 'fieldstone')
    for x in (.9, 2.4):
        model.add(box((.9, .8, .5), (x - .15, 9.8, 2.1), .05), 'fieldstone', mirror=True)
    for y in (4.4, 8.8):
        model.add(box((1, 1.6, .16), (6, y, 3), .04), 'fieldstone', mirror=True)
        model.add(box((.5, 1.15, .2), (6, y, 3.01)), 'hole', mirror=True)
    model.add(box((5.2, 1, .12), (0, 8.15, 2.25), .03), 'timber_dark')
    write(model, 'HIGH PASS', .42, (0, 8.15, 2.32), 'paper')
    return model


def portcullis():
    """6 m wide and 6.6 m high."""
    model = Model()
    for i in range(11):
        model.add(box((.14, 6.8, .14), ((i - 5) * .56, 3.4, 0)), 'iron')
    for i in range(8):
        model.add(box((6, .14, .1), (0, .6 + i * .82, .1)), 'tin_rusty')
    return model


def winch():
    """1.4 m high.  Its part Drum turns about x."""
    model = Model()
    for z in (-.5, .5):
        model.add(strut((.6, -.2, z), (.6, 1.1, 0), .14, caps=CLOSED), 'timber_dark', mirror=True)
    model.part('Drum', (0, 1, 0))
    model.add(lathe([(-.55, .36), (-.48, .36), (-.48, .22), (.48, .22), (.48, .36), (.55, .36)], 10, (0, 1, 0), turn(yaw=90)),
              lambda centre, _: 'iron' if abs(centre.x) < .4 else 'signal', part='Drum')
    model.add(strut((-.9, 1, 0), (.9, 1, 0), .07, 6, CLOSED), 'iron', part='Drum')
    for pitch in (0, 60, 120):
        model.add(move(box((.06, 1.2, .06), (.85, 0, 0)), (0, 1, 0), turn(pitch=pitch)), 'signal', part='Drum', mirror=True)
    model.add(strut((0, 1.2, -.1), (0, 6.5, -1.2), .05), 'iron')
    return model


ASSETS = {
    'Mountain_1': Asset(lambda: mountain(1), {'reach': 5}), 'Mountain_2': Asset(lambda: mountain(7), {'reach': 5}),
    'Snow_Pole': Asset(snow_pole, {'reach': .02}), 'Concrete_Tooth': Asset(tooth, {'reach': .02}),
    **with_levels('Nest_Base', nest_base, SMALL),
    'Nest_Gun': Asset(nest_gun, {'reach': .4}, repaint=RED_ARMOUR), 'Nest_Gun_Wreck': Asset(nest_gun, {'reach': .4}, repaint=BURNT_OUT),
    'Log_Barricade': Asset(barricade, SMALL),
    'Tank_Shed': Asset(shed, BIG), 'Shed_Doors': Asset(shed_doors, {'reach': .2}),
    'Pass_Gatehouse': Asset(gatehouse, BIG), 'Portcullis': Asset(portcullis, {'reach': .1}), 'Gate_Winch': Asset(winch, SMALL),
    'Veh_RedTank': Asset(red_armour, {'reach': .5, 'rays': 64, 'strength': .85, 'on_ground': True}, repaint=RED_ARMOUR),
}
