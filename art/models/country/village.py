"""What is built in the mill valley: tower, bridges, and the furniture of its streets.  Origin on the ground under the middle."""
import math
import random
from functools import partial

from kit.asset import Asset, with_levels
from kit.maths import Vector, turn
from kit.model import Model
from kit.shapes import OPEN, box, dice, lathe, move, plate, prism
from kit.timber import UPRIGHT, add_gable_roof, beam, hoop, standing
from models.country.nature import FACETS, blob, sheet

FOLDER = 'village'

SIDES = [turn(yaw=90 * i) for i in range(4)]


# ---------------------------------------------------------------- the bell tower
HALF, WALL = 3.6, .5            # of its width; thickness of its walls
INSIDE = HALF - WALL
WELL = 1.5                      # half the width of the open middle, round which the stairs wind
FLOOR, FLIGHT, FLIGHTS = .1, 1.8, 10
BELFRY = FLOOR + FLIGHT * FLIGHTS
EAVES = BELFRY + 4.2


def bell_tower(trim=True):
    """7.2 m square and 34 m high, with doorways at +z and -x.  Stairs wind up to the belfry, 18.1 m above the ground."""
    model = Model()
    model.add(dice(box((2 * HALF + .3, 1, 2 * HALF + .3), (0, FLOOR - .5, 0)), 2), 'paving')
    for number, facing in enumerate(SIDES):
        side = Model()
        add_tower_wall(side, doorway=number in (0, 3), trim=trim)
        add_belfry_side(side, trim)
        model.add_model(side, turn=facing)
    for number in range(FLIGHTS):
        model.add_model(flight(number, trim), (0, FLOOR + number * FLIGHT, 0), SIDES[(number + 1) % 4])
    model.add_model(belfry_floor(trim), (0, BELFRY, 0), SIDES[FLIGHTS % 4])
    if trim:
        add_bell(model)
    add_spire(model, trim)
    return model


def arch(half, spring, steps=8):
    """From left to right."""
    return [(-half * math.cos(math.pi * i / steps), spring + half * math.sin(math.pi * i / steps)) for i in range(steps + 1)]


def add_tower_wall(model, doorway, trim):
    """The one at +z; it reaches round its right corner.  Rubble below, plaster above, and a slit on each turn of the stairs."""
    def piece(left, right, low, high, paint):
        model.add(dice(box((right - left, high - low, WALL), ((left + right) / 2, (low + high) / 2, HALF - WALL / 2)), 2.5), paint)

    base = 4.2
    if doorway:
        model.add(plate([(-INSIDE, 0), (-.85, 0), *arch(.85, 2), (.85, 0), (HALF, 0), (HALF, base), (-INSIDE, base)], INSIDE, HALF),
                  'rubble')
    else:
        piece(-INSIDE, HALF, 0, base, 'rubble')
    piece(-INSIDE, -.35, base, BELFRY, 'render')
    piece(.35, HALF, base, BELFRY, 'render')
    for low, high in ((base, 6.4), (7.9, 11.2), (12.7, BELFRY)):
        piece(-.35, .35, low, high, 'render')
    if not trim:
        return
    for y, height in ((base, .3), (BELFRY - .1, .36)):
        model.add(box((2 * HALF + .14, height, .2), (.07, y, HALF + .04), .03), 'fieldstone')
    for i in range(22):
        long, short = (.9, .5) if i % 2 else (.5, .9)
        model.add(box((long, .56, short), (HALF + .04 - long / 2, base + .5 + i * .6, HALF + .04 - short / 2)), 'fieldstone')
    for y in (6.35, 7.95, 11.15, 12.75):
        model.add(box((1.05, .18, .16), (0, y, HALF)), 'fieldstone')
    if doorway:
        model.add(plate([(-1.15, 0), *arch(1.15, 2), (1.15, 0), (.84, 0), *arch(.84, 2)[::-1], (-.84, 0)], HALF - .1, HALF + .08),
                  'fieldstone')
    add_clock(model, Vector((0, BELFRY - 2.4, HALF)))


def add_clock(model, at):
    model.add(lathe([(0, 1.15), (.08, 1.15)], 20, at), 'wood_blue')
    model.add(hoop(1.1, 1.25, .26, 20, at), 'gold')
    for hour in range(12):
        model.add(move(box((.09, .24, .04), (0, .9, .09)), at, turn(roll=30 * hour)), 'gold')


def add_belfry_side(model, trim):
    """One wide arch over a parapet: it shows all, and hides only who crouches."""
    half = 2.5
    spring = [(x, BELFRY + 2.3 + (y - 2.3) * .55) for x, y in arch(half, 2.3, 10)]
    model.add(plate([(-INSIDE, BELFRY), (-half, BELFRY), *spring, (half, BELFRY), (HALF, BELFRY), (HALF, EAVES), (-INSIDE, EAVES)],
                    INSIDE, HALF), 'render')
    model.add(box((2 * half, .8, .3), (0, BELFRY + .4, HALF - .17)), 'render')
    model.add(box((2 * half, .12, .44), (0, BELFRY + .86, HALF - .17), .02), 'fieldstone')
    if trim:
        model.add(box((2 * HALF + .25, .3, .4), (.125, EAVES - .1, HALF + .05), .04), 'fieldstone')
        model.add(box((1.2, .16, 1.2), (HALF - .53, BELFRY + 2.25, HALF - .53), .02), 'fieldstone')


def flight(number, trim):
    """Along the wall at +z, rising to +x, with the landing in the corner.  What the feet meet is a ramp."""
    model, middle, width = Model(), (INSIDE + WELL) / 2, INSIDE - WELL
    foot, head = Vector((-WELL, 0, WELL + .05)), Vector((WELL, FLIGHT, WELL + .05))
    model.add(box((width, .16, width), (middle, FLIGHT - .08, middle)), 'planks')
    if not trim:
        model.add(plate([(-WELL, 0), (WELL, FLIGHT), (WELL, FLIGHT - .16), (-WELL, -.16)], WELL, INSIDE), 'wood')
        model.add(plate([(-WELL, 0), (-WELL, 1), (WELL, FLIGHT + 1), (WELL, FLIGHT)], WELL, WELL + .06), 'wood')
        return model
    for i in range(9):
        model.add(box((.36, .07, width), (-WELL + (i + .75) * WELL / 4.5, (i + 1) * .2 - .04, middle)), 'wood')
    for z in (0, width - .1):
        model.add(beam(foot + Vector((0, -.08, z)), head + Vector((0, -.12, z)), .1, .26), 'wood_dark')
    for lift in (.55, 1):
        model.add(beam(foot + Vector((0, lift, 0)), head + Vector((0, lift, 0)), .06, .09), 'wood')
    model.add(beam(head - Vector((0, min(number + 1, 4) * FLIGHT, 0)), head + Vector((0, 1.1 if number == FLIGHTS - 1 else 0, 0)), .14),
              'wood_dark')
    model.add(beam(foot, foot + Vector((0, 1.1, 0)), .12), 'wood_dark')
    return model


def belfry_floor(trim):
    """For headroom it is open and railed above the last flight, which comes up along +z, and the one before it at -x."""
    model = Model()
    model.add(dice(box((INSIDE + WELL, .16, INSIDE + WELL), ((INSIDE - WELL) / 2, -.08, (WELL - INSIDE) / 2)), 1.6), 'planks')
    model.add(box((INSIDE - WELL, .16, INSIDE - WELL), (-(INSIDE + WELL) / 2, -.08, -(INSIDE + WELL) / 2)), 'planks')
    corners = [Vector((x, 0, z)) for x, z in ((-INSIDE, -WELL), (-WELL, -WELL), (-WELL, WELL), (WELL, WELL))]
    for start, end in zip(corners, corners[1:]):
        for lift, thick in ((.55, .09), (1, .09)) if trim else ((.5, 1),):
            model.add(beam(start + Vector((0, lift, 0)), end + Vector((0, lift, 0)), .06, thick), 'wood')
        model.add(beam(start, start + Vector((0, 1.1, 0)), .1), 'wood_dark')
    return model


def add_bell(model):
    model.add(box((2 * INSIDE, .3, .3), (0, EAVES - .35, 0)), 'wood_dark')
    bell = [(.3, 0), (0, .66), (0, .76), (.16, .66), (.45, .48), (1.0, .4), (1.2, .24), (1.25, .1), (1.5, .1)]
    model.add(standing(bell, 14, (0, EAVES - 2, 0)), 'brass', smooth=50)
    model.add(standing([(1.2, .025), (BELFRY - .1, .025)], 5), 'sack')


def add_spire(model, trim):
    corner = math.sqrt(2)
    model.add(standing([(0, (HALF + .55) * corner), (.12, (HALF + .55) * corner), (1.5, 2.5 * corner)], 4, (0, EAVES, 0)),
              lambda _, normal: 'wood_dark' if normal.y < -.5 else 'verdigris', smooth=FACETS)
    model.add(standing([(1.3, 2.75), (3.2, 1.8), (10, .08)], 8, (0, EAVES, 0)), 'verdigris', smooth=FACETS)
    if trim:
        top = EAVES + 10
        model.add(blob((.3, .3, .3), (0, top + .1, 0), 0, 0), 'gold', smooth=80)
        model.add(box((.06, 1.5, .06), (0, top + .8, 0)), 'iron')
        cock = [(-.7, .75), (-.6, .2), (-.2, 0), (.25, 0), (.5, .3), (.5, .6), (.72, .62), (.45, .9), (.28, .7), (.15, .35), (-.2, .38)]
        model.add(plate(cock, -.03, .03, (0, top + 1.2, 0)), 'gold')


# ---------------------------------------------------------------- over the water
def hump(half, height, steps):
    """(z, y) along a deck that begins and ends just below the ground."""
    return [(half * share, (height + .06) * (1 - share * share) - .06) for share in (2 * i / steps - 1 for i in range(steps + 1))]


def band(line, low, high):
    """The outline between two copies of a line."""
    return [(z, y + high) for z, y in line] + [(z, y + low) for z, y in reversed(line)]


def stone_bridge(trim=True):
    """18 m along z with a way of 4.6 m; its arch spans water 0.8 m below the origin."""
    model, deck = Model(), hump(9, 1.25, 12)
    opening = [(z, -1.8 + y * .68) for z, y in arch(3.8, 0, 10)]
    model.add(prism([*deck, (9, -1.8), *opening[::-1], (-9, -1.8)], -2.75, 2.75),
              lambda centre, normal: 'paving_open' if normal.y > .5 else 'rubble')
    model.add(prism(band(deck[1:-1], 0, .8), 2.3, 2.75), 'rubble', mirror=True)
    model.add(prism(band(deck[1:-1], .8, .92), 2.24, 2.81), 'fieldstone', mirror=True)
    for z in (-7.6, 7.6):
        model.add(box((.75, 1.7, .75), (2.55, .65, z), .03), 'fieldstone', mirror=True)
        model.add(standing([(0, .62), (.08, .62), (.36, 0)], 4, (2.55, 1.5, z)), 'fieldstone', mirror=True, smooth=FACETS)
    if trim:
        for (z, y), (next_z, next_y) in zip(opening, opening[1:]):
            model.add(beam((2.7, y + .12, z * 1.04), (2.7, next_y + .12, next_z * 1.04), .26, .42, .03), 'fieldstone', mirror=True)
    return model


def footbridge(trim=True):
    """13 m along z, with a way of 2 m."""
    model, deck = Model(), hump(6.5, .7, 8)
    if not trim:
        model.add(prism(band(deck, -.2, 0), -1.15, 1.15), 'wood')
        model.add(prism(band(deck[1:-1], 0, 1), 1.05, 1.15), 'wood', mirror=True)
        return model
    rng, boards = random.Random(1), hump(6.5, .7, 36)
    for (z, y), (next_z, next_y) in zip(boards, boards[1:]):
        x = rng.uniform(-.04, .04)
        model.add(beam((x, y - .03, z + .012), (x, next_y - .03, next_z - .012), 2.3, .06), rng.choice(('wood', 'wood', 'stock_wood')))
    model.add(prism(band(deck, -.34, -.06), .85, 1.05), 'wood_dark', mirror=True)
    for low, high in ((.48, .56), (.94, 1.04)):
        model.add(prism(band(deck[1:-1], low, high), 1.05, 1.14), 'wood', mirror=True)
    for i, (z, y) in enumerate(deck[1:-1]):
        model.add(beam((1.13, -1.8 if i % 2 else y - .4, z), (1.13, y + 1.12, z), .14, bevel=.012), 'wood_dark', mirror=True)
    return model


def sluice():
    """A gate of boards 2 m wide, with its winch; it stands on the edge of a dam, the water at +z."""
    model = Model()
    model.add(box((.22, 3.8, .22), (1.1, .1, 0), .015), 'wood_dark', mirror=True)
    model.add(box((2.8, .22, .28), (0, 1.9, 0), .015), 'wood_dark')
    for i in range(6):
        model.add(box((2, .28, .08), (0, .55 - i * .3, 0), .008), 'wood')
    model.add(box((.07, 2, .05), (.6, .9, -.06)), 'iron', mirror=True)
    model.add(hoop(.36, .42, .05, 14, (0, 1.4, -.2)), 'steel_red')
    for i in range(3):
        model.add(box((.76, .04, .03), (0, 1.4, -.2), turn=turn(roll=60 * i)), 'steel_red')
    model.add(box((2, .08, .3), (0, 1.4, -.04)), 'iron')
    return model


def culvert_mouth():
    """2 m wide; it stands out from a wall that leans back.  The water leaves it towards +z, 0.15 m deep."""
    model = Model()
    model.add(box((2, .8, .02), (0, .4, .22)), 'recess')
    model.add(box((.4, 1.3, .9), (1.2, .25, .05), .03, taper=(.9, 1)), 'rock_light', mirror=True)
    for x in (-1, 0, 1):
        model.add(box((.98, .4, .9), (x, .98, .05), .03), 'rock_light' if x else 'rock')
    model.add(box((2.9, .3, 1.3), (0, -.15, .1), .03), 'rock')
    return model


def rowing_boat():
    """3.8 m along z; the origin is on the water."""
    model = Model()
    ribs = ((-1.7, .46, .36), (-.8, .68, .32), (.3, .7, .32), (1.3, .44, .38), (2.0, .03, .5))
    for (z, half, y), (next_z, next_half, next_y) in zip(ribs, ribs[1:]):
        for low, high, paint in ((0, .55, 'wood_blue'), (.55, 1, 'wood_white')):
            def point(at, width, top, share):
                return width * (.6 + .4 * share), -.1 + (top + .1) * share, at

            corners = [point(z, half, y, low), point(z, half, y, high), point(next_z, next_half, next_y, high),
                       point(next_z, next_half, next_y, low)]
            model.add(sheet(*corners), paint, mirror=True)
            model.add(sheet(*corners[::-1]), 'wood', mirror=True)
        model.add(beam((half, y, z), (next_half, next_y, next_z), .07, .05), 'wood_dark', mirror=True)
        model.add(sheet((-half * .75, .05, z), (-next_half * .75, .05, next_z), (next_half * .75, .05, next_z), (half * .75, .05, z)),
                  'wood')
    model.add(plate([(-.28, -.1), (-.46, .36), (.46, .36), (.28, -.1)], -1.73, -1.68), 'wood_blue')
    for z, width in ((-1.45, .9), (-.2, 1.3), (1.1, .9)):
        model.add(box((width, .04, .3), (0, .25, z)), 'wood_dark')
    model.add(beam((.3, .3, -1.2), (.1, .42, 1.3), .05), 'wood_cut')
    return model


# ---------------------------------------------------------------- to climb
def add_open_stair(model, height, trim):
    """1.6 m wide, rising along x to the origin's upright, with a rail on each side."""
    run, steps = height / .6, round(height / .2)
    for z in (-.8, .8):
        if not trim:
            model.add(plate([(-run, 0), (-run, 1), (0, height + 1), (0, height)], z - .03, z + .03), 'wood')
            continue
        model.add(beam((-run, -.05, z), (0, height - .1, z), .08, .28), 'wood_dark')
        model.add(beam((-run, 1, z), (0, height + 1, z), .07, .09), 'wood')
        for share in (.02, .35, .68):
            model.add(box((.1, 1.1, .1), (-run * (1 - share), height * share + .47, z)), 'wood_dark')
    if not trim:
        model.add(plate([(-run, 0), (0, height), (0, height - .2), (-run, -.2)], -.8, .8), 'wood')
    for i in range(steps if trim else 0):
        model.add(box((.35, .06, 1.56), (-run + (i + .6) * run / steps, (i + 1) * height / steps - .035, 0), .008), 'wood')


def add_platform(model, height, length, half, railed, trim):
    """On four posts, from the origin's upright to +x.  railed: the corners that its rail joins, as (x, z)."""
    model.add(box((length, .14, 2 * half), (length / 2, height - .07, 0)), 'planks')
    for x in (.07, length - .07):
        for z in (.07 - half, half - .07):
            model.add(box((.16, height + 1.5, .16), (x, height / 2 + .3, z), .012), 'wood_dark')
    for (x, z), (next_x, next_z) in zip(railed, railed[1:]):
        for lift, thick in ((.2, .24), (.52, .24), (.86, .26)) if trim else ((.5, 1),):
            model.add(beam((x, height + lift, z), (next_x, height + lift, next_z), .05, thick), 'wood')


def back_stair(trim=True):
    """Up to a door on the first floor of a wall at z = 0.9, between x = 0 and 2.6."""
    model = Model()
    add_open_stair(model, 3.45, trim)
    add_platform(model, 3.45, 2.6, .88, ((0, -.83), (2.55, -.83), (2.55, .85)), trim)
    return model


def raised_hide(trim=True):
    """A hunter's stand 2.4 m high, under a roof; its stair comes from -x."""
    model, roof = Model(), Model()
    add_open_stair(model, 2.4, trim)
    add_platform(model, 2.4, 3, 1.4, ((0, .85), (0, 1.35), (2.95, 1.35), (2.95, -1.35), (0, -1.35), (0, -.85)), trim)
    for z in (-1.33, 1.33):
        model.add(beam((.1, .2, z), (2.9, 2.2, z), .08), 'wood_dark')
        for x in (.07, 2.93):
            model.add(box((.1, 1.5, .1), (x, 4.15, z)), 'wood_dark')
    add_gable_roof(roof, 3.6, 1.8, 4.7, 5.4, 'shingle')
    model.add_model(roof, (1.5, 0, 0))
    return model


# ---------------------------------------------------------------- in the streets
def well():
    """2.2 m across and 0.9 m high, under a roof."""
    model = Model()
    model.add(standing([(-.3, 1.05), (.8, 1.05)], 12, caps=OPEN), 'rubble')
    model.add(hoop(.75, 1.13, .14, 12, (0, .86, 0), UPRIGHT), 'fieldstone')
    model.add(standing([(.7, .9), (.8, .9)], 12), 'lens')
    model.add(box((.15, 1.7, .15), (.94, 1.75, 0), .012), 'wood_dark', mirror=True)
    for z in (-.7, .7):
        model.add(beam((.94, 1.8, 0), (.94, 2.35, z), .08), 'wood_dark', mirror=True)
    model.add(lathe([(-.9, .09), (.9, .09)], 8, (0, 1.65, 0), turn(yaw=90)), 'wood')
    model.add(lathe([(-.2, .12), (.2, .12)], 8, (0, 1.65, 0), turn(yaw=90)), 'sack')
    model.add(box((.02, .4, .02), (0, 1.4, .11)), 'sack')
    model.add(standing([(0, .12), (.26, .16), (.26, .13), (.1, .11)], 8, (0, .98, .11)), 'wood')
    add_gable_roof(model, 2.6, 1.05, 2.25, 2.95, 'tile', 3)
    return model


def lantern_post():
    """3.4 m high; its light goes to TagLight."""
    model = Model()
    model.add(standing([(-.2, .14), (.5, .12), (.65, .06), (2.6, .04), (2.7, .12)], 8), 'iron')
    model.add(standing([(2.7, .16), (3.12, .27)], 4), 'lamp', smooth=FACETS)
    model.add(standing([(3.12, .34), (3.3, .08), (3.45, 0)], 4), 'iron', smooth=FACETS)
    for facing in SIDES:
        model.add(move(beam((.115, 2.7, .115), (.195, 3.12, .195), .025), turn=facing), 'iron')
    model.mount('TagLight', (0, 2.9, 0))
    return model


def signpost():
    """2.7 m high, with three arms. The template writes on them."""
    model = Model()
    model.add(box((.13, 3, .13), (0, 1.2, 0), .015), 'wood_dark')
    for i, yaw in enumerate((10, 100, 200)):
        arm = Model()
        arm.add(plate([(-.15, -.11), (-.15, .11), (.85, .11), (1, 0), (.85, -.11)], .065, .1, bevel=.006), 'wood_white')
        model.add_model(arm, (0, 2.45 - i * .28, 0), turn(yaw=yaw))
    return model


def farm_stall():
    """3 x 1.2 m with a striped roof; the customers stand at +z."""
    model, rng = Model(), random.Random(2)
    model.add(box((2.9, .85, 1.1), (0, .42, 0), .015), 'planks')
    for z, height in ((-.7, 2.6), (.7, 2.25)):
        model.add(box((.08, height, .08), (1.45, height / 2, z)), 'wood_dark', mirror=True)
    for i in range(8):
        model.add(prism([(-.9, 2.68), (1.1, 2.18), (1.1, 1.98), (1.08, 1.98), (1.08, 2.16), (-.9, 2.66)], i * .4 - 1.6, i * .4 - 1.2),
                  'scarf' if i % 2 else 'gauze')
    for i, paint in enumerate(('apple', 'lettuce', 'orange', 'petal')):
        x = i * .7 - 1.05
        model.add(box((.62, .16, .85), (x, .98, 0), turn=turn(pitch=12)), 'wood')
        for k in range(6):
            z = (k // 2 - 1) * .25
            model.add(blob((.13, .11, .13), (x + (k % 2 - .5) * .27, 1.1 - z * .2 + rng.uniform(0, .03), z), k, .05, 1), paint, smooth=80)
    return model


def bunting():
    """A line of pennants 16 m along x, that sags by 0.9 m below its origin."""
    model = Model()
    line = [Vector((x, y - .9, 0)) for x, y in ((x, .9 * (x / 8) ** 2) for x in (i * .5 - 8 for i in range(33)))]
    for i, (left, right) in enumerate(zip(line, line[1:])):
        cord = Vector((0, .02, 0))
        model.add(sheet(left, right, right + cord, left + cord), 'ink')
        model.add(sheet(left, left.lerp(right, .75), left.lerp(right, .37) - Vector((0, .48, 0))),
                  ('apple', 'gauze', 'linen_blue', 'petal')[i % 4])
    return model


def gravestone(cross):
    """About 1 m high, with its bed before it at +z."""
    model = Model()
    if cross:
        model.add(box((.16, 1.5, .14), (0, .5, 0), .02), 'rock_light')
        model.add(box((.66, .16, .13), (0, .9, 0), .02), 'rock_light')
    else:
        model.add(plate([(-.33, -.2), *arch(.33, .65, 6), (.33, -.2)], -.08, .08, bevel=.015, roll=2), 'rock_light')
    model.add(box((.8, .3, 1.6), (0, -.03, .85), .03), 'rock')
    model.add(blob((.26, .14, .5), (0, .14, .9), 1, .2, 1), 'leaf_dark', smooth=FACETS)
    return model


def wall_post():
    """Ends a garden wall; 1.9 m high."""
    model = Model()
    model.add(box((.7, 2.2, .7), (0, .6, 0)), 'rubble')
    model.add(standing([(1.7, .6), (1.8, .6), (2.02, 0)], 4), 'fieldstone', smooth=FACETS)
    return model


def with_collider(name, make, shade, **more):
    return {**with_levels(name, make, shade, .3, **more),
            name + '_Collider': Asset(partial(make, False), {'reach': .1, 'rays': 4}, smallest_part=.01, collider=True)}


NEAR, WIDE = {'reach': .4, 'on_ground': True}, {'reach': 1.2, 'strength': .7}
ASSETS = {
    **with_collider('Bell_Tower', bell_tower, WIDE, counts_as=10), **with_collider('Bridge_Stone', stone_bridge, WIDE),
    **with_collider('Footbridge', footbridge, {'reach': .3}), **with_collider('Back_Stair', back_stair, NEAR),
    **with_collider('Raised_Hide', raised_hide, NEAR),
    **with_levels('Village_Well', well, NEAR, .45, 3, in_the_open=True), **with_levels('Farm_Stall', farm_stall, NEAR, .2, 3),
    **with_levels('Farm_Stall_Green', farm_stall, NEAR, .2, 3, repaint={'scarf': '5F8460'}),
    'Sluice': Asset(sluice, {'reach': .3}), 'Culvert_Mouth': Asset(culvert_mouth, {'reach': .5}),
    'Rowing_Boat': Asset(rowing_boat, {'reach': .3, 'strength': .5}),
    **with_levels('Lantern_Post', lantern_post, NEAR, levels=3), 'Signpost': Asset(signpost, NEAR, in_the_open=True),
    'Wall_Post': Asset(wall_post, {'reach': .2, 'strength': .3}),
    'Bunting': Asset(bunting, {'reach': .01, 'rays': 4}, two_sided=True, sway=lambda x, y, z: .12 * (1 - (x / 8) ** 2)),
    **with_levels('Gravestone', partial(gravestone, False), NEAR, levels=3),
    **with_levels('Grave_Cross', partial(gravestone, True), NEAR, levels=3),
}
