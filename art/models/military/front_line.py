"""What armies dig in with, and what they leave behind.  Origin on the ground under the middle; +z faces the enemy.

Pieces for rows are 3 m long, along z.  trim: what nobody bumps into; the colliders are made without it.
"""
import math
import random
from functools import partial

import bmesh

from kit.asset import Asset, with_levels
from kit.maths import UP, Vector, turn
from kit.model import Model
from kit.shapes import OPEN, Detail, box, dice, finish, join_rings, lathe, loft, move, plate, prism
from kit.sheets import both_sides
from kit.struts import strut
from models.military import freight
from models.things.buildings import solid
from models.things.props import UPRIGHT, cloth
from models.vehicles import tank

FOLDER = 'front'

CLOSED = True, True
BAG, COURSE = .2, 1          # plainer models without parts of these sizes show no single bags, and no courses of them
THIN = .08                  # nor do those whose pixels are this large: thin bars would be drawn together until nothing is left of them
SLAT, STALK, PETAL = 2, .15, .06     # the same for duckboards and poppies


# ---------------------------------------------------------------- trenches
def bags(model, rng, start, end, rows):
    """Courses of sandbags between two points, 0.15 m each.  From afar each bag is a box, then each course, and at last all together."""
    start, way = Vector(start), Vector(end) - Vector(start)
    yaw, count = math.degrees(math.atan2(way.x, way.z)), max(1, round(way.length / .6))
    if Detail.smallest > COURSE or Detail.pixel > THIN:
        block = box((.4, rows * .15, way.length), start + way / 2 + UP * rows * .075, turn=turn(yaw=yaw), taper=(.9, 1))
        model.add(block, 'burlap_sheltered')
        return
    if Detail.smallest > BAG:
        for row in range(rows):
            size = .42 - row % 2 * .05, .15, way.length * (1 - row % 2 / count)
            bar = box(size, start + way / 2 + UP * (row * .15 + .075), turn=turn(yaw=yaw), taper=(.9, 1))
            model.add(bar, bag_paint(('burlap_dark', 'burlap')[row % 2], row, rows))
        return
    for row in range(rows):
        for i in range(count - row % 2):
            rings = [((0, 0, z), wide, high) for z, wide, high in ((-.32, .1, .003), (-.21, .21, .1), (.21, .21, .1), (.32, .1, .003))]
            at = start + way * (i + .5 + row % 2 / 2) / count + Vector((rng.uniform(-.03, .03), .075 + row * .15, 0))
            bag = box((.4, .17, .6), taper=(.8, .95)) if Detail.smallest else loft(rings, 6, front=UP, squareness=2.6, caps=OPEN)
            if row:
                bmesh.ops.delete(bag, geom=[face for face in bag.faces if face.normal.y < -.9], context='FACES')      # they lie on others
            move(bag, at, turn(rng.uniform(-3, 3), yaw + rng.uniform(-7, 7)))
            paint = bag_paint(rng.choice(('burlap', 'burlap', 'burlap_dark', 'burlap_grey')), row, rows)
            model.add(bag, paint, smooth=70 if Detail.smallest else 180)


def bag_paint(paint, row, rows):
    """In winter snow lies on the uppermost only."""
    return paint if row == rows - 1 else paint + '_sheltered'


def parapet(rows):
    model = Model()
    bags(model, random.Random(rows), (0, 0, -1.5), (0, 0, 1.5), rows)
    return model


def trench_frame(left, right):
    """Duckboards, and the posts that hold walls of these heights, 2.5 m apart."""
    model, rng = Model(), random.Random(3)
    for x in (-.38, .38):
        model.add(box((.08, .07, 3), (x, .02, 0)), 'timber_dark')
    if Detail.smallest > SLAT:
        model.add(box((1.1, .03, 2.9), (0, .065, 0)), 'timber')
    for i in range(0 if Detail.smallest > SLAT else 9):
        slat = box((1.1, .03, .22), (rng.uniform(-.04, .04), .065, (i - 4) / 3), turn=turn(yaw=rng.uniform(-4, 4)))
        model.add(slat, rng.choice(('timber', 'timber', 'timber_dark')))
    for z in (-.7, .7):
        for side, height in ((-1, left), (1, right)):
            top = (side * 1.3, height + rng.uniform(.05, .25), z + rng.uniform(-.06, .06))
            model.add(strut((side * 1.2, -.1, z), top, .16, 6, (False, True)), 'timber_dark', smooth=70)
    return model


def sap_arch():
    """A few beams and a sheet across a sap, 2.3 m above its floor."""
    model, rng = Model(), random.Random(8)
    for z in (-.6, .6):
        model.add(strut((1.22, -.1, z), (1.28, 2.3, z), .2, 6), 'timber_dark', smooth=70, mirror=True)
        model.add(strut((-1.7, 2.36, z), (1.7, 2.36, z), .2, 6, CLOSED), 'timber', smooth=70)
    for i in range(6):
        board = box((.36, .04, rng.uniform(1.7, 2.2)), (i * .42 - 1.2, 2.48, 0), turn=turn(yaw=rng.uniform(-7, 7)))
        model.add(board, rng.choice(('timber', 'tin_rusty')))
    lantern(model, Vector((.85, 2.0, -.6)))
    return model


def lantern(model, at):
    model.add(lathe([(0, .07), (.16, .06)], 6, at, UPRIGHT), 'bulb')
    model.add(lathe([(.16, .1), (.22, .02), (.3, .01)], 6, at, UPRIGHT), 'iron')
    model.mount('TagLight', at + UP * .08)


def barbed_wire(turns=7, steps=8):
    """A coil on crossed stakes, 1.2 m high."""
    model, rng = Model(), random.Random(6)
    for z in (-.9, .9):
        for side in (-1, 1):
            top = (-side * rng.uniform(.4, .55), rng.uniform(1.15, 1.4), z + rng.uniform(-.15, .15))
            model.add(strut((side * .65, -.25, z), top, .08, caps=(False, True)), 'timber_dark')
    coil = [Vector((.52 * math.cos(k * math.tau / steps), .56 + .52 * math.sin(k * math.tau / steps), 3 * k / (turns * steps) - 1.5))
            * rng.uniform(.94, 1.06) for k in range(turns * steps + 1)]
    for start, end in zip(coil, coil[1:]):
        model.add(strut(start, end, .035 if Detail.smallest else .022, 3), 'burnt', smooth=180)
    if turns > 3:
        model.add(strut((0, .72, -1.5), (0, .72, 1.5), .07), 'timber_dark')
    return model


def slab(plan, levels):
    """A plan of (x, z) points, drawn up through (y, scale) levels."""
    shape = bmesh.new()
    join_rings(shape, [[shape.verts.new((x * scale, y, z * scale)) for x, z in plan] for y, scale in levels])
    return finish(shape, .05)


def wall(model, start, end, low, high, paint):
    """0.7 m thick, between two (x, z) points."""
    way = Vector((end[0] - start[0], 0, end[1] - start[1]))
    middle = ((start[0] + end[0]) / 2, (low + high) / 2, (start[1] + end[1]) / 2)
    shape = dice(box((.7, high - low, way.length), bevel=.04), 1.2)
    model.add(move(shape, middle, turn(yaw=math.degrees(math.atan2(way.x, way.z)))), paint, mirror=True)


def bunker(trim=True):
    """7 m wide, with a door in each side at z = 0 and slits from 1.2 to 1.9 m in its three front walls."""
    model, rng = Model(), random.Random(1)
    wall(model, (0, -2.3), (3.5, -2.3), -.3, 2.4, 'bunker')
    wall(model, (3.15, -1.95), (3.15, -.8), -.3, 2.4, 'bunker')
    wall(model, (3.15, .8), (3.15, 2.3), -.3, 2.4, 'bunker')
    wall(model, (3.15, -.8), (3.15, .8), 2.15, 2.4, 'bunker')
    for start, end in (((3.2, 2), (1.4, 3.9)), ((1.6, 3.8), (0, 3.8))):
        wall(model, start, end, -.3, 1.2, 'bunker')
        wall(model, start, end, 1.9, 2.4, 'bunker')
    model.add(box((.6, 2.3, .8), (1.55, 1.15, 3.75), .05, turn(yaw=22)), 'bunker_dark', mirror=True)
    half = [(1.8, 4.5), (3.85, 2.35), (3.85, -2.95)]
    plan = half + [(-x, z) for x, z in half[::-1]]
    model.add(dice(slab(plan, ((2.36, .97), (2.5, 1), (2.95, 1), (3.35, .84))), 1.6),
              lambda _, normal: 'bunker_top' if normal.y > .4 else 'bunker_dark')
    model.add(dice(slab(plan, ((-.3, .86), (.04, .86))), 1.6), 'bunker_dark')
    if trim:
        bags(model, rng, (-1.5, 3.33, 3.2), (1.5, 3.33, 3.2), 2)
        bags(model, rng, (1.8, 3.33, 3), (2.9, 3.33, 1.6), 3)
        model.add(lathe([(3.3, .7), (3.6, .66), (3.85, .42), (3.93, 0)], 10, (-1.4, 0, .6), UPRIGHT), 'iron', smooth=50)
        model.add(box((.5, .07, .1), (-1.4, 3.58, 1.24)), 'hole')
        model.add(strut((2.2, 3.3, -1.8), (2.2, 4.2, -1.8), .16, 6), 'tin_rusty')
        model.add(lathe([(4.2, .2), (4.35, 0)], 6, (2.2, 0, -1.8), UPRIGHT), 'iron')
        for z in (-.84, .84):
            model.add(box((.76, 2.2, .12), (3.15, 1.1, z)), 'iron', mirror=True)
        lantern(model, Vector((0, 2.08, -.6)))
    return model


def dugout(trim=True):
    """An arch of tin under earth, 6 x 5 m.  Its door faces +z and has a curtain: nobody sees who comes about inside."""
    model, rng = Model(), random.Random(2)
    inner = [(1.5, -.4), (1.5, 1.3), (1.05, 2.05), (0, 2.35)]
    outer = [(0, 2.8), (1.4, 2.5), (2.3, 1.5), (3.2, -.4)]
    model.add(dice(plate(inner + outer, -2, 1.9), 1.3), lambda centre, normal: 'spoil' if normal.y > .1 else 'tin_rusty', mirror=True)
    shape = bmesh.new()
    rim = outer[::-1] + [(-x, y) for x, y in outer[1:]]
    join_rings(shape, [[shape.verts.new((x * wide, max(-.4, y * high), z)) for x, y in rim]
                       for z, wide, high in ((-1.95, 1, 1), (-2.7, .85, .7), (-3.7, .6, -.1))])
    model.add(finish(shape), lambda _, normal: 'timber_dark' if normal.z > .9 else 'spoil')
    model.add(plate([(.7, -.4), (2.2, -.4), (2.2, 1.4), (1.3, 2.45), (0, 2.7), (0, 2.1), (.7, 2.1)], 1.85, 2), 'timber_dark', mirror=True)
    if trim:
        model.add(strut((.78, -.2, 2.06), (.78, 2.2, 2.06), .2, 6), 'timber', smooth=70, mirror=True)
        model.add(strut((-1.3, 2.24, 2.08), (1.3, 2.24, 2.08), .24, 6, CLOSED), 'timber', smooth=70)
        for side in (-1, 1):
            bags(model, rng, (side * .95, 0, 2.25), (side * 2.8, 0, 2.15), 5)
            bags(model, rng, (side * .95, .75, 2.2), (side * 2.2, .75, 2.15), 5)
        bags(model, rng, (-1.2, 2.36, 2), (1.2, 2.36, 2), 3)
        model.add(cloth([[(i * .175 - .7, y, 1.9 + .05 * (i % 2)) for i in range(9)] for y in (2.1, .05)]), 'tarpaulin_dark', smooth=180)
        lantern(model, Vector((1.12, 1.85, 2.25)))
    return model


def flag(field, hoist):
    """A swallow-tailed flag on a pole of 5 m: it tells from afar whose place this is."""
    model = Model()
    model.add(strut((0, -.3, 0), (0, 5, 0), .09, 6, CLOSED), 'timber_dark', smooth=70)
    rows = [[(-.05 - x, y - .07 * x, .09 * x * math.sin(x * 3.4)) for x in (long * i / 10 for i in range(11))]
            for y, long in ((4.9, 2.5), (4.27, 1.7), (3.65, 2.5))]
    model.add(cloth(rows), lambda centre, _: hoist if centre.x > -.48 else field, smooth=180)
    return model


def field_gun():
    """On two wheels, with its trails spread; 5.5 m from spades to muzzle."""
    model, barrel = Model(), Model()
    wheel = [(-.1, .5), (-.1, .64), (.1, .64), (.1, .5), (-.1, .5)]
    model.add(lathe(wheel, 14, (1, .64, 0), turn(yaw=90), caps=OPEN), 'tyre', mirror=True)
    model.add(lathe([(-.05, .52), (.05, .52), (.08, .16), (.2, .1)], 14, (1, .64, 0), turn(yaw=90)), 'drab_dark', mirror=True)
    model.add(strut((-1, .64, 0), (1, .64, 0), .18), 'iron')
    model.add(strut((.3, .66, 0), (1.25, .1, -2.8), .2, caps=CLOSED), 'drab', mirror=True)
    model.add(box((.5, .45, .06), (1.27, .08, -2.85), turn=turn(20, -18)), 'iron', mirror=True)
    shield = [(.2, .55), (.88, .55), (.88, 1.3), (1.15, 1.35), (1.05, 1.85), (0, 1.95), (0, 1.55), (.2, 1.5)]
    model.add(move(plate(shield, .34, .39, bevel=.01), turn=turn(pitch=-10), pivot=(0, .6, .36)), 'drab', mirror=True)
    model.add(box((.5, .5, .6), (0, .9, -.05), .04), 'drab_dark')
    barrel.add(lathe([(-.6, .15), (.5, .14), (.55, .1), (2.5, .08), (2.52, .13), (2.8, .13), (2.8, .06)], 10), 'drab', smooth=40)
    barrel.add(box((.34, .34, .45), (0, 0, -.8), .03), 'iron')
    barrel.add(box((.26, .2, 1.9), (0, -.2, .2), .03), 'drab_dark')
    model.add_model(barrel, (0, 1.25, 0), turn(pitch=-14))
    return model


# ---------------------------------------------------------------- what is left
def in_one_piece(model):
    for face in model.faces:
        face.part = ''
    return model


def tank_wreck():
    """It has shed a track, and its turret sits askew."""
    body, top = Model(), Model()
    for add_part in (tank.hull, tank.track_guards, tank.engine_deck):
        add_part(body)
    for side in (1, -1):
        for i, place in enumerate((tank.IDLER, *tank.ROAD_WHEELS, tank.SPROCKET)):
            tank.wheel(body, f'wheel{side}{i}', side, *place, toothed=False)
    for add_part in (tank.turret, tank.gun):
        add_part(top)
    model = Model()
    model.add_model(in_one_piece(body), (0, -.2, 0))
    model.add_model(in_one_piece(top), (.1, -.15, -.2), turn(6, 38, 4))
    for i in range(14):
        model.add(box((.56, .07, .26), (1.3 + .006 * i * i, .03, 2.3 + .29 * i), turn=turn(yaw=i * 2.4)), 'burnt')
    return model


def rubble(model, rng, at, radius, count):
    for i in range(count):
        angle, far, size = rng.uniform(0, math.tau), radius * rng.random(), rng.uniform(.2, .5)
        place = Vector(at) + Vector((far * math.cos(angle), .22 * (radius - far), far * math.sin(angle)))
        model.add(box((size, size * .6, size * 1.4), place, turn=turn(rng.uniform(-30, 30), angle * 99, rng.uniform(-30, 30))),
                  ('sooty_bricks', 'sooty_bricks', 'rock_dark')[i % 3])


def rubble_heap():
    model, rng = Model(), random.Random(7)
    model.add(lathe([(-.3, 2.1), (.22, .9), (.36, 0)], 9, turn=UPRIGHT, caps=OPEN), 'spoil')
    rubble(model, rng, (0, 0, 0), 2, 34)
    model.add(strut((-1.6, 0, .4), (.9, .9, -.5), .16, caps=CLOSED), 'bark_burnt')
    return model


def broken_wall(model, outline, at=(0, 0, 0), yaw=0):
    """Plastered brickwork, 0.4 m thick: the bricks show where it broke."""
    shape = move(dice(plate(outline, -.2, .2), 1.5), at, turn(yaw=yaw))
    across = turn(yaw=yaw) @ Vector((0, 0, 1))
    model.add(shape, lambda _, normal: 'sooty_render' if normal.dot(across) < -.9 else 'sooty_bricks')


def steps(*corners):
    """A line through the points that climbs and falls by whole courses of bricks."""
    return [point for (x, y), (next_x, _) in zip(corners, corners[1:] + corners[-1:]) for point in ((x, y), (next_x, y))][:-1]


def ruin_gable(trim=True):
    """The end of a house, 7 m wide and 6.5 m high, with a door, a window and stumps of its side walls towards -z."""
    model = Model()
    broken_wall(model, [(-3.5, -.5), *steps((-3.5, 3.2), (-3, 3.9), (-2.4, 4.6), (-1.8, 5.3), (-1.2, 5.3)), (-1.2, -.5)])
    broken_wall(model, [(-1.2, 2.2), *steps((-1.2, 5.9), (-.7, 6.5), (.2, 6.5)), (.2, 2.2)])
    broken_wall(model, [(.2, -.5), *steps((.2, 5.6), (.6, 4.3), (1, 3.6), (1.4, 3.6)), (1.4, -.5)])
    broken_wall(model, [(1.4, -.5), (1.4, 1), (2.6, 1), *steps((2.6, 2.3), (3, 1.8), (3.5, 1.8)), (3.5, -.5)])
    broken_wall(model, [(.2, -.5), *steps((.2, 3.2), (1.4, 2.6), (2, 1.7), (3.1, 1), (4.2, .5), (5, .5)), (5, -.5)], (-3.3, 0, 0), 90)
    broken_wall(model, [(-2.8, -.5), *steps((-2.8, .6), (-1.9, 1.1), (-.9, 1.8), (-.2, 1.8)), (-.2, -.5)], (3.3, 0, 0), -90)
    if trim:
        model.add(box((1.9, .2, .46), (-.5, 2.25, 0)), 'bark_burnt')
        model.add(box((.8, 1.2, .6), (-.3, 6.9, 0)), 'sooty_bricks')
        for x, end in ((-2.7, (-2.9, 3.3, -2.6)), (-1.6, (-1.9, .1, -3.8)), (.7, (.7, 3, -1.3))):
            model.add(strut((x, 3.1, 0), end, .18, caps=CLOSED), 'bark_burnt')
        rubble(model, random.Random(1), (2.6, 0, .9), 1.2, 12)
    return model


def ruin_corner(trim=True):
    """Two walls that meet at the origin and fall off along +x and -z: cover to stand and to kneel behind."""
    model = Model()
    broken_wall(model, [(-.2, -.5), *steps((-.2, 2.9), (.6, 2.4), (1.2, 1.6), (1.7, 1.1), (3.4, .6), (4, .6)), (4, -.5)])
    broken_wall(model, [(.2, -.5), *steps((.2, 2.9), (.9, 2), (1.6, 1.1), (2.4, .5), (3, .5)), (3, -.5)], yaw=90)
    if trim:
        rubble(model, random.Random(2), (3.6, 0, .7), 1.1, 10)
    return model


def windmill(trim=True):
    """A stone tower of 17 m that has lost half its cap; what remains of the sails faces +z and reaches 26 m."""
    model, rng = Model(), random.Random(5)
    tower = lathe([(-1, 4.9), (1.2, 4.7), (1.3, 4.4), (5, 4), (9, 3.6), (13, 3.2), (16.5, 2.9)], 14, turn=UPRIGHT)
    model.add(tower, lambda centre, _: 'rubble' if centre.y < 5 or centre.x + centre.y * .25 > 4.6 else 'render', smooth=1)
    if not trim:
        return model
    for k in range(14):
        rib = turn(yaw=k * 360 / 14)
        if 2 < k < 9:
            model.add(strut(rib @ Vector((0, 16.4, 3)), rib @ Vector((0, rng.uniform(18, 19.6), 1.5)), .2), 'bark_burnt')
        else:
            model.add(move(prism([(3.3, 16.3), (2.3, 18.6), (0, 20.2), (0, 19.9), (2.1, 18.4), (3, 16.3)], -.72, .72), turn=rib), 'shingle')
        if k not in (4, 5, 11):
            model.add(move(box((2.1, .14, 1.6), (0, 5.2, 4.6)), turn=rib), 'timber_dark')
            model.add(strut(rib @ Vector((0, 3.4, 4.1)), rib @ Vector((0, 5.2, 5.2)), .16), 'timber_dark')
            model.add(strut(rib @ Vector((0, 5.2, 5.3)), rib @ Vector((0, 6.2, 5.3)), .1), 'timber_dark')
            model.add(strut(rib @ Vector((-1.2, 6.2, 5.3)), rib @ Vector((1.2, 6.2, 5.3)), .1), 'timber_dark')
    model.add(box((2.1, 4, .9), (0, .8, 4.5), .02), 'timber_dark')
    model.add(box((1.5, 3.6, .02), (0, .7, 4.96)), 'recess')
    for y, yaw, far, size in ((8, 26, 3.55, (.8, 1.3)), (12, -26, 3.15, (.8, 1.2)), (8, -77, 3.55, (.8, 1.3))):
        model.add(move(box((*size, .4), (0, y, far)), turn=turn(yaw=yaw)), 'recess')
    hub = Vector((0, 16.6, 4.6))
    model.add(strut((0, 16.4, 1), hub + Vector((0, 0, .5)), .7, 8, CLOSED), 'bark_burnt')
    for roll, long in ((32, 11), (122, 10.5), (212, 4.2), (302, 8)):
        model.add_model(sail(rng, long), hub, turn(roll=roll))
    return model


def sail(rng, long):
    model = Model()
    model.add(strut((0, 0, 0), (0, long, 0), .34, caps=CLOSED), 'timber_dark')
    for x in (1.1, 2.2):
        model.add(strut((x, 2, 0), (x, max(2.6, long - x * rng.uniform(.2, 1.2)), 0), .13), 'timber_dark')
    for i in range(int((long - 2) / .8)):
        y = 2 + i * .8
        model.add(strut((-.4, y, 0), (rng.choice((2.3, 2.3, 2.3, 1.3)), y, 0), .12), 'timber_dark')
        if i < 6 and rng.random() < .7:
            model.add(box((rng.choice((1, 2, 2)), .8, .03), (1.15, y + .4, -.06)), 'cotton')
    return model


def telegraph_pole():
    """7 m high, leaning, with the ends of its wires."""
    model, pole = Model(), Model()
    pole.add(strut((0, -.5, 0), (0, 7, 0), .22, 6, CLOSED), 'timber_dark', smooth=70)
    for y, roll in ((6.5, 0), (5.8, 14)):
        pole.add(box((1.7, .1, .1), (0, y, .12), turn=turn(roll=roll)), 'timber_dark')
    for x in (-.75, -.35, .35, .75):
        pole.add(lathe([(6.55, .05), (6.72, .035)], 5, (x, 0, .12), UPRIGHT), 'porcelain')
    wire = [(.75, 6.6, .12), (.9, 4.6, .7), (.7, 2.9, 1), (1.1, 1.9, .8)]
    for start, end in zip(wire, wire[1:]):
        pole.add(strut(start, end, .03, 3), 'burnt')
    model.add_model(pole, turn=turn(5, 0, 7))
    return model


def litter():
    """Boards, a sheet of tin, spent cases and a helmet, on 2 m of ground."""
    model, rng = Model(), random.Random(9)
    for _ in range(4):
        at = (rng.uniform(-.9, .9), .05, rng.uniform(-.9, .9))
        model.add(box((.18, .04, rng.uniform(.8, 1.6)), at, turn=turn(rng.uniform(-16, 16), rng.uniform(0, 180))), 'timber')
    for i in range(5):
        model.add(box((.15, .02, 1.1), (.5 + i * .135, .1, -.6), turn=turn(12, 0, 25 if i % 2 else -25)), 'tin_rusty')
    for _ in range(3):
        model.add(lathe([(0, .06), (.45, .05)], 6, (rng.uniform(-1, 0), .05, rng.uniform(0, 1)), turn(yaw=rng.uniform(0, 360))), 'brass')
    helmet = lathe([(0, .17), (.03, .14), (.12, .11), (.16, 0)], 8, turn=UPRIGHT)
    model.add(move(helmet, (-.7, .03, -.6), turn(roll=14)), 'helmet', smooth=60)
    return model


def poppies():
    model, rng = Model(), random.Random(1)
    for i in range(9):
        foot = Vector((rng.uniform(-.6, .6), -.05, rng.uniform(-.6, .6)))
        head = foot + Vector((rng.uniform(-.08, .08), rng.uniform(.3, .5), rng.uniform(-.08, .08)))
        tilt = rng.uniform(-35, 35)
        if 0 < Detail.smallest < STALK:
            side = Vector((.015, 0, .007) if i % 2 else (-.007, 0, .015))       # some of them across any view
            both_sides(model, [foot - side, foot + side, head], 'blade')
            cup = [(0, 0), (.03, .055)]
        elif not Detail.smallest:
            model.add(strut(foot, head, .016, 3), 'blade')
            cup = [(0, 0), (.04, .055), (.025, 0)]
        if Detail.smallest > PETAL:
            both_sides(model, [head + Vector(place) for place in ((-.05, .05, -.03), (.05, .05, -.03), (0, .01, .05))], 'apple')
            continue
        model.add(move(lathe(cup, 4, turn=UPRIGHT), head, turn(tilt)), 'apple')
    return model


def flies(x, y, _):
    return .1 * max(0, -x - .1) if y > 3 else 0


BIG, SMALL = {'reach': 1.2, 'on_ground': True}, {'reach': .35, 'on_ground': True}
BURNT_OUT = {'drab': '5B4336', 'drab_dark': '332B27', 'car': '654535', 'car_dark': '332B27', 'glass': 'hole', 'lamp': 'hole',
             'tarpaulin': '3B352F', 'tarpaulin_dark': '2B2724', 'pack': '3B352F', 'trousers': '3B352F'}
ASSETS = {
    **with_levels('Parapet', partial(parapet, 2), {'reach': .2}, levels=3), **with_levels('Bag_Wall', partial(parapet, 8), SMALL, levels=3),
    **with_levels('Trench_Frame', lambda: trench_frame(1.5, .9), {'reach': .1}, 1.2, 3),
    **with_levels('Sap_Frame', lambda: trench_frame(1.9, 1.9), {'reach': .1}, 1.2, 3),
    **with_levels('Sap_Arch', sap_arch, {'reach': .3}, levels=3),
    'Barbed_Wire': Asset(barbed_wire, {'reach': .02}),
    **{f'Barbed_Wire_LOD{i}': Asset(partial(barbed_wire, turns, steps), {'reach': .02}, smallest_part=.05)
       for i, turns, steps in ((1, 5, 5), (2, 3, 3), (3, 2, 3))},
    **with_levels('Bunker', bunker, BIG, .3, 3), 'Bunker_Collider': solid(bunker),
    **with_levels('Dugout', dugout, BIG, .3, 3), 'Dugout_Collider': solid(dugout),
    'Army_Flag_Red': Asset(lambda: flag('madder', 'tape_dark'), {'reach': .02}, sway=flies),
    'Army_Flag_Green': Asset(lambda: flag('vest', 'sack'), {'reach': .02}, sway=flies),
    **with_levels('Field_Gun', field_gun, SMALL, .3, 3),
    'Tank_Wreck': Asset(tank_wreck, SMALL, repaint=BURNT_OUT, smallest_part=.15),
    **{f'Tank_Wreck_LOD{i}': Asset(tank_wreck, SMALL, repaint=BURNT_OUT, lookalike=more) for i, more in ((1, 1), (2, 2), (3, 1))},
    'Lorry_Wreck': Asset(freight.lorry, BIG, repaint=BURNT_OUT, smallest_part=.2),
    **{f'Lorry_Wreck_LOD{i}': Asset(freight.lorry, BIG, repaint=BURNT_OUT, lookalike=more) for i, more in ((1, 1), (2, 2), (3, 1))},
    **with_levels('Ruin_Gable', ruin_gable, BIG, .6, 3), 'Ruin_Gable_Collider': solid(ruin_gable),
    **with_levels('Ruin_Corner', ruin_corner, BIG, .6, 3), 'Ruin_Corner_Collider': solid(ruin_corner),
    **with_levels('Rubble_Heap', rubble_heap, SMALL, .6, 3),
    'Windmill_Ruin': Asset(windmill, BIG), 'Windmill_Ruin_Collider': solid(windmill),
    **with_levels('Telegraph_Pole', telegraph_pole, {'reach': .1}, .2, 3), **with_levels('Battle_Litter', litter, {'reach': .1}, 1.15, 3),
    **with_levels('Poppies', poppies, {'reach': .02}, levels=3),
}
