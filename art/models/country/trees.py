"""Trees for the green valley, the pine wood and the desert, and what is left of felled ones.  Origin on the ground.

Most come in three levels: 0 for near, 1 with a quarter of the triangles, 2 little more than an outline.
"""
import random

import bmesh

from kit.asset import Asset, with_levels
from kit.maths import RIGHT, Vector, turn
from kit.model import Model
from kit.shapes import OPEN, dice, face_outwards, join_rings, lathe, loft, melted
from models.country.nature import FACETS, add_lumps, bends, blob, frond, leaves, levels

FOLDER = 'plants'

ROOTS = -.5         # trunks begin below the ground, or they would stand on one leg on a slope


def limb(points, sides):
    """Through (place, radius) pairs."""
    level = abs(points[-1][0][1] - points[0][0][1]) < (Vector(points[-1][0]) - Vector(points[0][0])).length / 2
    return loft([(at, radius, radius) for at, radius in points], sides, front=(0, 1, 0) if level else RIGHT, caps=OPEN)


def add_trunk(model, points, level, paint='bark'):
    if level:
        points = [(points[0][0], points[1][1] * 1.15), (points[-1][0], max(points[-1][1], points[1][1] * .6))]
    model.add(limb(points, (7, 4, 3)[level]), paint, smooth=130)


def add_branch(model, start, end, radius, paint='bark', level=0):
    """It leaves the trunk flat and turns upwards."""
    start, end = Vector(start), Vector(end)
    knee = start.lerp(end, .55) - Vector((0, (end - start).length * .1, 0))
    bends = [(end, 0)] if level else [(knee, radius * .72), (end, radius * .4)]
    model.add(limb([(start, radius), *bends], 3 if level else 5), paint, smooth=80)


def add_crown(model, balls, level, paint, seed=0, from_afar=6):
    """balls: (radii, middle) pairs, the largest first.  From afar the first few do, from farther one skin over them all."""
    lumps = []
    for i, (size, at) in enumerate(balls[:from_afar] if level == 1 else balls):
        fine = level == 0 and size[0] > balls[0][0][0] * .55
        lumps.append(blob([radius * (1 if fine else 1.12) for radius in size], at, seed + i, .11, 2 if fine else 1))
    if level == 2:
        lumps = [melted(lumps, max(balls[0][0]) / 12, 52)]
    add_lumps(model, lumps, paint, Vector(balls[0][1]) if level == 1 else None)


def broadleaf(level, trunk, balls, paint, seed=0, bark='bark', branches=3, from_afar=6):
    """A trunk with branches to the first few side balls of its crown."""
    model = Model()
    add_trunk(model, trunk, level, bark)
    top, radius = Vector(trunk[-1][0]), trunk[-1][1]
    for i, (_, at) in enumerate(balls[1:(branches, min(branches, 2), 0)[level] + 1]):
        add_branch(model, Vector(trunk[-2][0]).lerp(top, .1 + .15 * i), at, radius * .85, bark, level)
    add_crown(model, balls, level, paint, seed, from_afar)
    return model


# ---------------------------------------------------------------- the valley
def oak(level):
    """4.6 m high."""
    trunk = [((0, ROOTS, 0), .32), ((.02, .35, 0), .17), ((.06, 1.4, .03), .13), ((0, 2.4, 0), .09)]
    balls = (((1.25, .95, 1.2), (0, 3.2, 0)), ((.85, .7, .85), (.85, 2.7, .45)), ((.8, .65, .8), (-.8, 2.85, .35)),
             ((.8, .62, .85), (.1, 2.65, -.9)), ((.7, .6, .7), (.35, 3.9, -.1)))
    return broadleaf(level, trunk, balls, leaves(.55, -.25))


def beech(level):
    """11 m high and 9 m wide: one can stand beneath it."""
    trunk = [((0, ROOTS, 0), .72), ((0, .6, 0), .40), ((.1, 2.7, .05), .32), ((-.1, 6, 0), .2)]
    balls = (((2.7, 2.1, 2.6), (0, 7.7, 0)), ((2.0, 1.5, 1.9), (2.5, 5.9, .7)), ((2.0, 1.45, 2.1), (-2.3, 6.3, 1.3)),
             ((2.1, 1.5, 1.9), (-.4, 5.8, -2.6)), ((1.7, 1.3, 1.7), (.7, 9.5, -.4)), ((1.6, 1.2, 1.6), (.4, 6.9, 2.7)),
             ((1.3, 1.0, 1.3), (2.2, 7.6, -1.8)), ((1.3, 1.0, 1.2), (-2.3, 8.1, -.9)), ((1.0, .7, 1.0), (3.6, 5.0, -.7)),
             ((1.0, .7, 1.0), (-3.4, 5.2, -.6)))
    return broadleaf(level, trunk, balls, leaves(.5, -.25), 10, 'bark_grey')


def maple(level):
    """7 m high, already turning: the accent among the greens."""
    trunk = [((0, ROOTS, 0), .42), ((0, .4, 0), .22), ((-.08, 1.9, .04), .18), ((.05, 3.8, 0), .11)]
    balls = (((1.8, 1.5, 1.8), (0, 4.7, 0)), ((1.25, 1.0, 1.2), (1.4, 3.7, -.5)), ((1.2, 1.0, 1.3), (-1.3, 3.9, -.6)),
             ((1.25, .95, 1.2), (0, 3.6, 1.5)), ((1.1, .95, 1.1), (-.3, 6.0, .2)), ((.8, .65, .8), (1.2, 5.3, .9)))
    return broadleaf(level, trunk, balls, leaves(.45, -.3, 'autumn'), 20)


def poplar(level):
    """13 m high and slender: for avenues."""
    trunk = [((0, ROOTS, 0), .40), ((0, .5, 0), .24), ((.03, 2, 0), .2), ((0, 3.6, 0), .15)]
    balls = (((1.45, 3.2, 1.4), (0, 6.2, 0)), ((1.05, 2.7, 1.05), (.1, 9.2, -.1)), ((1.0, 1.8, 1.0), (.55, 4.1, .3)),
             ((1.0, 1.9, 1.0), (-.5, 4.5, -.35)), ((.6, 1.6, .6), (-.05, 11.4, .05)), ((.7, 1.5, .7), (-.6, 7.8, .5)))
    return broadleaf(level, trunk, balls, leaves(.3, -.3), 40, 'bark_grey', 0)


def birch(level):
    """5 m high, with a white trunk."""
    model = Model()
    trunk = [((0, ROOTS, 0), .17), ((.03, .5, 0), .095), ((-.03, 1.9, .03), .075), ((.04, 3.4, 0), .05)]
    balls = (((.66, .50, .64), (.16, 3.40, -.12)), ((.58, .42, .56), (.42, 2.55, .30)), ((.60, .44, .58), (-.40, 2.95, -.28)),
             ((.50, .40, .50), (-.34, 3.75, .26)), ((.46, .44, .46), (.10, 4.25, .04)), ((.28, .34, .28), (.02, 4.75, 0)),
             ((.36, .26, .36), (.62, 3.15, -.42)), ((.34, .24, .34), (-.58, 2.35, .30)))
    if level == 2:
        add_trunk(model, trunk[:2] + [((0, 2.3, 0), .085)], level, 'paper')
    else:
        bark = dice(limb(trunk, 6), .3) if not level else dice(limb(trunk[:2] + [((-.03, 2.3, .03), .075)], 4), .5)
        model.add(bark, lambda centre, _: 'ink' if int(centre.y * 3.7 + centre.x * 19) % 5 == 0 else 'paper', smooth=80)
        for _, at in balls[1:3] + balls[6:]:
            add_branch(model, (0, at[1] - .7, 0), at, .03, level=level)
    add_crown(model, balls, level, lambda _, normal: 'birch_light' if normal.y > .45 else 'leaf' if normal.y < -.3 else 'birch', 30, 8)
    return model


# ---------------------------------------------------------------- the pine wood
def tier(y, radius, height, sides, seed, level):
    """A ring of hanging boughs; from afar a plain cone."""
    shape, rng = bmesh.new(), random.Random(seed)

    def ring(share, up, jagged):
        for k in range(sides):
            tip = k % 2 == 0
            reach = radius * share * (rng.uniform(.92, 1.1) if tip or not jagged else 1 - jagged)
            droop = radius * jagged * rng.uniform(.3, .6) if tip else 0
            yield shape.verts.new(turn(yaw=360 * k / sides + seed * 37) @ Vector((0, y + up - droop, reach)))

    rings = [list(ring(.9, -radius * .08, 0))] if level else [list(ring(1, 0, .26)), list(ring(.5, height * .42, .12))]
    underside = [[shape.verts.new((0, y + height * .2, 0))]] if level < 2 else []
    join_rings(shape, underside + rings + [[shape.verts.new((0, y + height, 0))]], OPEN)
    face_outwards(shape)
    return shape


def conifer(level, height, bare, radius, tiers, paint):
    model = Model()
    thick = height * .021 + .03
    add_trunk(model, [((0, ROOTS, 0), thick * 1.7), ((0, .5, 0), thick), ((0, bare + height * .15, 0), thick * .8)], level)
    tiers = (tiers, min(tiers, 5), 3)[level]
    step = (height - bare) / (tiers + .7)
    for i in range(tiers):
        model.add(tier(bare + i * step, radius * (1 - i / (tiers + .35)) ** .9, step * 1.7, (14, 7, 5)[level], i, level),
                  lambda _, normal: paint + '_light' if normal.y > .62 else paint, smooth=FACETS)
    return model


def pine(level):
    """4.3 m high, green down to the ground."""
    return conifer(level, 4.3, .8, 1.25, 4, 'pine')


def spruce(level):
    """13 m high; its boughs begin above a man's head."""
    return conifer(level, 13, 2.7, 2.9, 8, 'spruce')


def red_pine(level):
    """15 m high: a bare red trunk and flat tufts far up."""
    trunk = [((0, ROOTS, 0), .46), ((0, .6, 0), .28), ((.2, 5, .1), .23), ((.1, 9.2, -.1), .18), ((.4, 13.6, 0), .1)]
    balls = (((2.0, 1.0, 1.9), (.4, 13.9, 0)), ((1.7, .75, 1.5), (-1.7, 11.0, .7)), ((1.6, .7, 1.7), (2.0, 11.8, 1.0)),
             ((1.6, .75, 1.5), (.3, 12.4, -1.9)), ((1.2, .6, 1.2), (-1.0, 13.0, 1.2)), ((1.0, .45, .9), (1.5, 9.9, -1.1)))
    return broadleaf(level, trunk, balls, lambda _, normal: 'pine_light' if normal.y > .5 else 'pine', 50, 'bark_red', 5)


def dead_tree(level):
    """6 m high, bare and grey."""
    model, rng = Model(), random.Random(4)
    trunk = [((0, ROOTS, 0), .46), ((0, .4, 0), .25), ((.15, 2.2, .05), .19), ((-.1, 4, .1), .12), ((.25, 6, 0), .02)]
    model.add(limb(trunk if level < 3 else trunk[::2], (7, 4, 3, 3)[level]), 'bark_grey', smooth=100)
    for i, (y, reach) in enumerate(((1.9, 2.0), (2.5, 1.9), (3.1, 1.6), (3.8, 1.3), (4.4, .9))):
        start = Vector((.05, y, .05))
        way = turn(yaw=i * 137) @ Vector((0, 0, reach))
        knee, end = start + way * .6 + Vector((0, reach * .3, 0)), start + way + Vector((0, reach, 0))
        places = [(start, .05 * reach), (knee, .035 * reach), (end, .008 if level < 2 else 0)]
        model.add(limb(places if level < 3 else places[::2], 3 if level else 5), 'bark_grey', smooth=130)
        if not level:
            twig = knee + turn(yaw=rng.choice((-55, 55))) @ way * .5 + Vector((0, reach * .25, 0))
            model.add(limb([(knee, .026 * reach), (twig, .006)], 4), 'bark_grey', smooth=130)
    return model


def shattered_tree(level):
    """3.4 m of a trunk, burnt and splintered."""
    model, rng = Model(), random.Random(2)
    rings = [((0, ROOTS, 0), .5, .5), ((0, .4, 0), .3, .3), ((.1, 2.0, 0), .24, .24), ((.16, 2.7, 0), .22, .22)]
    trunk = loft(rings[:2] + rings[3:] if level else rings, 8, caps=(False, True))
    for i, vertex in enumerate([vertex for vertex in trunk.verts if vertex.co.y > 2.5]):
        vertex.co.y += rng.uniform(.2, .8) if i % 2 else -.3
    bmesh.ops.triangulate(trunk, faces=[face for face in trunk.faces if len(face.verts) > 4])
    model.add(trunk, lambda centre, _: 'wood_cut' if centre.y > 2.62 else 'bark_burnt', smooth=40)
    model.add(limb([((.05, 1.5, 0), .1), ((-.55, 1.9, .15), .07), ((-.7, 2.3, .2), .01)], 3 if level else 5), 'bark_burnt', smooth=80)
    return model


def felled(axis, at, heart, rng, moss=2):
    """Paint for bark in strips, sawn ends with a darker heart, and moss where it looks up that steeply."""
    def paint(centre, normal):
        if abs(normal[axis]) > .95:
            out = centre - Vector(at)
            out[axis] = 0
            return 'wood' if out.length < heart else 'wood_cut'
        if normal.y > moss and rng.random() < .6:
            return 'moss'
        return rng.choice(('bark', 'bark_light', 'bark_dark')) + ('_top' if normal.y > .6 else '')
    return paint


def add_round_wood(model, rng, length, radius, at, joints=(), moss=2):
    """Along x.  joints: where between its ends, from -1 to 1, the bark changes."""
    half = length / 2
    profile = [(-half, 0), (-half, radius * .5), (-half, radius), *((joint * half, radius * rng.uniform(.93, 1.03)) for joint in joints),
               (half, radius * .9), (half, radius * .45), (half, 0)]
    model.add(lathe(profile, 8, at, turn(yaw=90), rng.random()), felled(0, at, radius * .5, rng, moss), smooth=50)


def log():
    """4.4 m long, along x, and knee-high."""
    model, rng = Model(), random.Random(3)
    add_round_wood(model, rng, 4.4, .32, (0, .22, 0), (-.75, -.55, -.3, -.1, .1, .35, .5, .7), .6)
    for x, z in ((-.9, .3), (1.1, -.35)):
        model.add(limb([((x, .3, 0), .09), ((x + .2, .85, z), .05), ((x + .21, .86, z), 0)], 5), 'bark', smooth=80)
    return model


def log_pile():
    """4 m long, along x, and 1.4 m high: cover."""
    model, rng = Model(), random.Random(1)
    for row in range(3):
        for i in range(4 - row):
            add_round_wood(model, rng, rng.uniform(3.7, 4.1), .28,
                           (rng.uniform(-.15, .15), .24 + row * .45, (i + row / 2 - 1.5) * .52), (rng.uniform(-.6, .6),))
    return model


def stump():
    """0.5 m high."""
    model = Model()
    wood = lathe([(-.3, .58), (.08, .42), (.25, .33), (.46, .32), (.5, .29), (.5, .15), (.5, 0)], 10, turn=turn(pitch=-90), caps=OPEN)
    for i, vertex in enumerate(wood.verts):
        if vertex.co.y < .1 and i % 2:
            vertex.co.x, vertex.co.z = vertex.co.x * 1.35, vertex.co.z * 1.35
    model.add(wood, felled(1, (0, 0, 0), .15, random.Random(6), .5), smooth=45)
    return model


# ---------------------------------------------------------------- the desert
def palm(level, height=8.5, lean=1.3, length=3.4):
    """8.5 m high, leaning towards +x."""
    model, rng = Model(), random.Random(height)
    joints = 2 if level else round(height * 1.5)

    def at(share):
        return Vector((lean * share * share, ROOTS + (height - .8 - ROOTS) * share, 0))

    for i in range(joints):
        radius = .15 + .16 * (1 - i / joints) ** 3
        rings = [(at(i / joints - .005), radius * (1.1 if level else .86)), (at((i + 1) / joints), radius * (.9 if level else 1.1))]
        model.add(limb(rings, 4 if level else 6), 'palm_trunk', smooth=100)
    for i in range(19):
        age = i / 18
        paint = 'straw' if age > .92 else 'palm_light' if age < .4 else 'palm'
        long = length * rng.uniform(.8, 1.05)
        if not level or i % 9 != 4:
            frond(model, at(1), i * 137.5, 72 - 95 * age, long, .5, 75, 7, paint, level)
    if not level:
        model.add(blob((.32, .4, .32), at(1) - Vector((0, .15, 0)), 1, .1, 1), 'bark', smooth=FACETS)
    return model


def short_palm(level):
    """4 m high."""
    return palm(level, 3.8, .25, 2.7)


def acacia(level):
    """5.5 m high, with a flat crown 8 m wide."""
    trunk = [((0, ROOTS, 0), .36), ((0, .3, 0), .2), ((.2, 1.7, 0), .16), ((-.1, 4.8, .1), .09)]
    balls = (((2.2, .55, 2.1), (-.1, 5.0, .1)), ((1.7, .45, 1.6), (2.3, 4.3, .6)), ((1.6, .42, 1.7), (-2.1, 4.1, 1.1)),
             ((1.7, .45, 1.5), (-.2, 4.4, -2.2)))
    return broadleaf(level, trunk, balls, leaves(.7, -.2, 'olive'), 60)


def tree(name, make, height, sway, count=3):
    return levels(name, make, count, {'reach': height * .22, 'strength': .45, 'on_ground': True}, sway=bends(height, sway))


ASSETS = {
    **tree('Tree_Oak', oak, 4.6, .05), **tree('Tree_Beech', beech, 11, .1), **tree('Tree_Maple', maple, 7, .07),
    **tree('Tree_Poplar', poplar, 13, .2), **tree('Tree_Birch', birch, 5, .09),
    **tree('Tree_Pine', pine, 4.3, .06), **tree('Tree_Spruce', spruce, 13, .14), **tree('Tree_RedPine', red_pine, 15, .2),
    **tree('Tree_Palm', palm, 8.5, .16, 2), **tree('Tree_Palm_Short', short_palm, 4, .07, 2), **tree('Tree_Acacia', acacia, 5.5, .05),
    **levels('Tree_Dead', dead_tree, 4, {'reach': .8, 'on_ground': True}),
    **levels('Tree_Shattered', shattered_tree, 2, {'reach': .8, 'on_ground': True}),
    **with_levels('Log', log, {'reach': .5, 'on_ground': True}, levels=3, alike_from=2),
    **with_levels('Log_Pile', log_pile, {'reach': .5, 'strength': .7, 'on_ground': True}, levels=3),
    'Stump': Asset(stump, {'reach': .4, 'on_ground': True}),
}
