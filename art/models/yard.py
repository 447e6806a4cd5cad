"""The training yard's ground, wall and surroundings, each in one piece.  Origin in the middle of the yard."""
import math
import random

import bmesh

import yard_plan as plan
from kit.asset import Asset
from kit.maths import Vector, turn
from kit.model import SHADE_ONLY, Model
from kit.shapes import box, dice
from models import nature, props

FOLDER = 'maps/Training'

GRID = 1.25             # metres between the ground's corners
WALL = .36, 2.3         # thickness and height
STAND = 47.2, 52.8, -37.8, -22.2        # floor of the shooting stand
SAND_RIM = 1.6          # how far the sand's own material reaches into the grass round it
# What darkens the ground round it: width, height and depth.
SHADOWS = {'Hut': (8, 2.7, 5), 'Bridge': (2.8, 1.0, 7), 'Jump_Wall': (4, 1.1, .4), 'Tree_Oak': (.5, 2, .5),
           'Tree_Pine': (1.6, .8, 1.6), 'Tree_Birch': (.3, 1, .3), 'Crate': (.9, .9, .9), 'Rock': (1.3, .6, 1.1),
           'Bush': (1.2, .6, 1.0), 'Pipe': (5, 1.5, 1.5)}


def ground():
    """Paths and sand are blended into the grass; what stands on it darkens it."""
    model = Model()
    columns, rows = (round(2 * half / GRID) for half in (plan.HALF_WIDTH, plan.HALF_DEPTH))
    places = [[(-plan.HALF_WIDTH + column * GRID, -plan.HALF_DEPTH + row * GRID) for column in range(columns + 1)]
              for row in range(rows + 1)]
    model.add(sheet([[(x, plan.height(x, z), z) for x, z in row] for row in places]),
              lambda centre, _: 'sand' if plan.from_sand(centre.x, centre.z) < SAND_RIM else 'grass', smooth=180)
    model.second_ground = second_ground

    for at, length, yaw in wall_lines():
        model.add(dice(box((length, 2, .2), (at.x, 1, at.z), turn=turn(yaw=yaw)), 4), 'bricks', part=SHADE_ONLY)
    for name, (x, y, z), yaw in plan.places():
        if name in SHADOWS:
            size = SHADOWS[name]
            model.add(box(size, (x, y + size[1] / 2, z), turn=turn(yaw=yaw)), 'bricks', part=SHADE_ONLY)
    return model


def second_ground(paint, point):
    distance = plan.from_sand(point.x, point.z) if paint == 'sand' else plan.from_path(point.x, point.z)
    return min(1, max(0, .51 - distance * .22))


def sheet(rows):
    """A net through rows of points, facing up when the rows run to the right and follow one another forwards."""
    shape = bmesh.new()
    corners = [[shape.verts.new(point) for point in row] for row in rows]
    for near, far in zip(corners, corners[1:]):
        for i in range(len(near) - 1):
            shape.faces.new((near[i], far[i], far[i + 1], near[i + 1]))
    shape.normal_update()
    if next(iter(shape.faces)).normal.y < 0:
        bmesh.ops.reverse_faces(shape, faces=shape.faces)
    return shape


# ---------------------------------------------------------------- walls and fences
def wall_lines():
    """Middle, length and yaw of the straight walls, which leave a gap for the gate."""
    width, depth, gap = plan.HALF_WIDTH, plan.HALF_DEPTH, 3.0
    gate = plan.GATE[1]
    lower, upper = gate - gap + depth, depth - gate - gap
    return ((Vector((0, 0, depth)), 2 * width, 0), (Vector((0, 0, -depth)), 2 * width, 0),
            (Vector((width, 0, 0)), 2 * depth, 90), (Vector((-width, 0, -depth + lower / 2)), lower, 90),
            (Vector((-width, 0, depth - upper / 2)), upper, 90))


def wall(trim=True):
    """Plastered, with a stone foot, a tiled top and brick pillars."""
    model = Model()
    thick, high = WALL
    for at, length, yaw in wall_lines():
        def add(shape, paint, at=at, yaw=yaw):
            for vertex in shape.verts:
                vertex.co = turn(yaw=yaw) @ vertex.co + at
            model.add(shape, paint)

        if not trim:
            add(box((length, high + 1.2, thick), (0, high / 2, 0)), 'render')
            continue
        count = round(length / 10)
        step = length / count
        for i in range(count):
            x = (i + .5) * step - length / 2
            add(dice(box((step, high, thick), (x, high / 2, 0)), 2), 'render')
            add(dice(box((step, .36, thick + .10), (x, .18, 0)), 2), 'concrete_dark')
            for side in (-1, 1):
                add(box((step, .05, thick * .80), (x, high + .08, side * .15), turn=turn(pitch=side * 24)), 'tile')
        for i in range(count + 1):
            x = i * step - length / 2
            add(dice(box((.62, high + .32, .62), (x, high / 2 + .16, 0)), 1.4), 'bricks')
            add(box((.76, .12, .76), (x, high + .38, 0), .02), 'concrete')
    return model


def fence():
    """Along the range, with a way through near the middle."""
    model, piece = Model(), props.fence()
    for i in range(30):
        if i not in (13, 14):
            model.add_model(piece, (-45.5 + i * 3, 0, -20.4))
    return model


# ---------------------------------------------------------------- grass, hills and woods
def grass():
    """Tufts and flowers everywhere but on paths and sand and under things."""
    model, rng = Model(), random.Random(1)
    kinds = [nature.grass(6, seed) for seed in range(4)] + [nature.flowers()]
    taken = [(x, z, 4.4 if name in ('Hut', 'Pipe', 'Bridge') else .7) for name, (x, _, z), _ in plan.places()]
    left = 2000
    while left:
        x, z = rng.uniform(-59.5, 59.5), rng.uniform(-39.5, 39.5)
        patch = math.sin(x * .31 + 1) * math.sin(z * .37) + math.sin(x * .13 + z * .17)
        if (patch < rng.uniform(-1, 1) or plan.from_path(x, z) < .4 or plan.from_sand(x, z) < .6
                or plan.from_box(x, z, *STAND) < .2
                or any(math.hypot(x - other_x, z - other_z) < room for other_x, other_z, room in taken)):
            continue
        meadow = .45 if math.sin(x * .21 + 4) * math.sin(z * .23 + 1) > .45 else .04
        kind = kinds[4] if rng.random() < meadow else kinds[rng.randrange(4)]
        model.add_model(kind, (x, plan.height(x, z) - .01, z), turn(yaw=rng.uniform(0, 360)), rng.uniform(.8, 1.35))
        left -= 1
    return model


def pond():
    """The water's surface. It ends just before the shore rises above it, whose net is too coarse for a fair line."""
    model, shape = Model(), bmesh.new()
    (x, z), (width, depth) = plan.POND, plan.POND_SIZE
    corners = [shape.verts.new((x + width * .81 * math.cos(a), plan.WATER, z + depth * .81 * math.sin(a)))
               for a in (i * math.tau / 48 for i in range(48))]
    shape.faces.new(corners)
    shape.normal_update()
    if next(iter(shape.faces)).normal.y < 0:
        bmesh.ops.reverse_faces(shape, faces=shape.faces)
    model.add(shape, 'water', smooth=180)
    return model


RINGS = 0, 4, 9, 15, 22, 30, 39, 49, 60, 72, 86, 102, 120          # metres outside the wall


def outside(distance, angle):
    """A point so far outside the wall, and the height of the hills there; the road from the gate runs through a dip."""
    width, depth, corner = plan.HALF_WIDTH, plan.HALF_DEPTH, distance
    x, z = math.cos(angle), math.sin(angle)
    reach = min((width + corner) / max(abs(x), 1e-6), (depth + corner) / max(abs(z), 1e-6))
    x, z = x * reach, z * reach
    round_corner = 1 - .16 * min(1, distance / 40) * (abs(math.sin(2 * angle)) ** 2)
    x, z = x * round_corner, z * round_corner
    return x, hill(x, z), z


def hill(x, z):
    distance = max(0, plan.from_box(x, z, -plan.HALF_WIDTH, plan.HALF_WIDTH, -plan.HALF_DEPTH, plan.HALF_DEPTH))
    rise = min(1, distance / 95)
    waves = (math.sin(x * .045 + 1.3) * math.cos(z * .051 + .4) + .6 * math.sin(x * .021 - z * .033 + 2)
             + .25 * math.sin(x * .13 + z * .09))
    height = rise ** 1.3 * (19 + 9 * waves) + min(1, distance / 6) * .5 * (1 + waves)
    if x < -plan.HALF_WIDTH:
        height *= min(1, max(0, (abs(z - plan.GATE[1]) - 4) / 26)) ** 1.5
    return height


def hills():
    """Round the yard, 120 m wide."""
    model, around = Model(), 112
    rows = [[outside(distance, -i * math.tau / around) for i in range(around)] for distance in RINGS]
    shape = sheet([row + row[:1] for row in rows])
    bmesh.ops.remove_doubles(shape, verts=shape.verts, dist=.001)
    model.add(shape, 'grass', smooth=180)
    model.second_ground = lambda _, point: (
        min(1, max(0, .51 - (abs(point.z - plan.GATE[1]) - 2.4) * .10)) if point.x < -55 else 0)
    return model


def woods():
    """Trees on the hills, plain because nobody gets near them."""
    model, rng = Model(), random.Random(7)
    kinds = nature.far_pine(), nature.far_pine(), nature.far_oak(1), nature.far_oak(5)
    trees = []
    while len(trees) < 170:
        x, z = rng.uniform(-150, 150), rng.uniform(-125, 125)
        distance = plan.from_box(x, z, -plan.HALF_WIDTH, plan.HALF_WIDTH, -plan.HALF_DEPTH, plan.HALF_DEPTH)
        grove = math.sin(x * .06 + 2) + math.sin(z * .07 + x * .02)
        if (not 3 < distance < 85 or grove < rng.uniform(-1.6, 1.2) or x < -55 and abs(z - plan.GATE[1]) < 8
                or any(math.hypot(x - other_x, z - other_z) < 3.2 for other_x, other_z in trees)):
            continue
        trees.append((x, z))
        model.add_model(rng.choice(kinds), (x, hill(x, z) - .2, z), turn(yaw=rng.uniform(0, 360)), rng.uniform(1.1, 2.0))
    return model


ASSETS = {
    'Yard_Ground': Asset(ground, {'reach': 1.6, 'rays': 48}),
    'Yard_Wall': Asset(wall, {'reach': .8, 'rays': 48, 'on_ground': True}),
    'Yard_Wall_Collider': Asset(lambda: wall(False), {'reach': .01, 'rays': 4}, smallest_part=.01, collider=True),
    'Yard_Fence': Asset(fence, {'reach': .2, 'rays': 24, 'on_ground': True}),
    'Yard_Grass': Asset(grass, {'reach': .15, 'rays': 16}, two_sided=True,
                        sway=lambda x, y, z: nature.bends(.3, .03)(x, y - plan.height(x, z), z)),
    'Yard_Pond': Asset(pond, {'reach': .1, 'rays': 4}),
    'Yard_Hills': Asset(hills, {'reach': .1, 'rays': 4}),
    'Yard_Woods': Asset(woods, {'reach': 1.5, 'rays': 24, 'strength': .6}),
}
