"""What grows on the mill valley's fields and stands about in its yards.  Origin on the ground under the middle."""
import math
import random

from kit.asset import Asset, with_levels
from kit.maths import FORWARD, RIGHT, Vector, turn
from kit.model import Model
from kit.shapes import OPEN, Detail, box, lathe, loft, move, plate, prism
from kit.sheets import patch
from kit.timber import add_gable_roof, beam, hoop, standing
from models.country.nature import FACETS, add_lumps, bends, blob, leaves, levels, sheet
from models.country.trees import ROOTS, broadleaf, tree

FOLDER = 'farm'

ACROSS = turn(yaw=90)           # for round things whose axis lies along x


# ---------------------------------------------------------------- hay and wood
def shaggy(shape, amount, seed=0):
    rng = random.Random(seed)
    for vertex in shape.verts:
        vertex.co += Vector([rng.uniform(-amount, amount) for _ in range(3)])
    return shape


def streaks(number):
    """Paint for straw.  number: from a point to that of its streak."""
    return lambda centre, _: ('hay', 'hay_light', 'hay', 'hay_dark', 'hay_light', 'hay', 'hay_dark')[math.floor(number(centre)) ** 2 % 7]


def add_thatch(model, seed, sides, layers, squash=(1, 1)):
    """Layers of straw with ragged hems, each over the one below.  layers: (height, radius) pairs from the hem upwards."""
    rng = random.Random(seed)
    for (low, wide), *above in layers:
        layer = standing([(low + .15, wide - .25), (low, wide), *above], sides, caps=OPEN, squash=squash)
        for i, vertex in enumerate(vertex for vertex in layer.verts if abs(vertex.co.y - low) < .01):
            vertex.co.y += rng.uniform(-.2, -.1) if i % 2 else rng.uniform(0, .06)
        model.add(layer, streaks(lambda centre: math.atan2(centre.x * squash[1], centre.z * squash[0]) / math.tau * sides), smooth=50)


def hay_stack():
    """3.3 m across and 3.3 m high, round a pole."""
    model = Model()
    add_thatch(model, 2, 26, (((-.3, 1.45), (.5, 1.6), (1.3, 1.5)), ((1.05, 1.68), (2.1, 1.12)), ((1.75, 1.52), (2.75, .64)),
                              ((2.4, 1.18), (2.85, .6), (3.3, .05))))
    model.add(beam((0, 3, 0), (.06, 4, .03), .08), 'wood_dark')
    return model


def hay_bale():
    """A roll 1.5 m high, its axis along x."""
    model, rng, rolled = Model(), random.Random(4), streaks(lambda centre: centre.x * 7)
    roll = [(-.6, .72), (-.56, .77), (-.4, .785), (-.27, .77), (-.1, .79), (.08, .78), (.27, .77), (.42, .79), (.56, .77), (.6, .72)]
    model.add(lathe(roll, 16, (0, .7, 0), ACROSS),
              lambda centre, normal: 'hay' if abs(normal.x) > .9 else rolled(centre, normal), smooth=50)
    for x in (-.27, .27):
        model.add(lathe([(-.012, .785), (.012, .785)], 16, (x, .7, 0), ACROSS, caps=OPEN), 'sack')
    if not Detail.bevels:
        return model

    def winding(i, width):
        angle, radius = i * math.tau / 11, .68 * (1 - i / 36) + width
        return .604, .7 + radius * math.sin(angle), radius * math.cos(angle)
    for i in range(36):
        model.add(patch([winding(i, 0), winding(i + 1, 0), winding(i + 1, .05), winding(i, .05)], RIGHT), 'hay_dark', mirror=True)
    for _ in range(26):
        out = turn(pitch=rng.uniform(0, 360)) @ Vector((0, .76, 0))
        at = out + Vector((rng.choice((-.58, .58, rng.uniform(-.5, .5))), .7, 0))
        way = out + Vector([rng.uniform(-.6, .6) for _ in range(3)])
        model.add(lathe([(-.05, .014), (rng.uniform(.12, .24), 0)], 3, at, FORWARD.rotation_difference(way), caps=OPEN), 'hay_light')
    return model


def add_wheel(model, at, radius):
    model.add(hoop(radius - .09, radius, .08, 14, at, ACROSS), 'wood_dark', mirror=True)
    model.add(lathe([(-.1, .09), (.1, .09)], 6, at, ACROSS), 'iron', mirror=True)
    for i in range(5):
        model.add(box((.04, 2 * radius - .1, .045), at, turn=turn(pitch=36 * i)), 'signal', mirror=True)


def cart():
    """1.9 x 3.4 m and 1.4 m high; its shaft lies on the ground at +z."""
    model = Model()
    model.add(box((1.3, .1, 3.2), (0, .72, 0), .01), 'wood_dark')
    for i in range(3):
        model.add(box((.05, .19, 3.3), (.66 + i * .045, .87 + i * .21, 0), .008, turn(roll=-12)), 'wood_blue', mirror=True)
        for z in (-1.58, 1.58):
            model.add(box((1.3 + i * .09, .19, .05), (0, .87 + i * .21, z), .008), 'wood_blue')
    for z in (-1.4, 0, 1.4):
        model.add(beam((.68, .65, z), (.86, 1.55, z), .06), 'wood_dark', mirror=True)
    for z, radius in ((-1, .62), (1.05, .5)):
        add_wheel(model, (.92, radius - .02, z), radius)
        model.add(box((1.8, .2, .12), (0, radius, z)), 'wood_dark')
    model.add(beam((0, .55, 1.1), (.1, .05, 3.4), .08), 'wood')
    return model


def hay_cart():
    """Loaded 2.5 m high."""
    model = cart()
    model.add(box((1.45, .3, 3.1), (0, 1.25, 0)), 'hay')
    add_thatch(model, 6, 22, (((1.42, 1), (1.7, .9), (2.05, .66)), ((1.85, .93), (2.2, .64), (2.45, 0))), (1, 1.72))
    return model


def flour_cart():
    """Loaded 1.8 m high."""
    model = cart()
    for z in (-.8, .7):
        model.add_model(flour_sacks(), (0, .8, z), turn(yaw=90), .85)
    return model


def wood_stack():
    """Split logs under a board: 2.6 x 0.7 m, 1.4 m high."""
    model, rng = Model(), random.Random(3)
    if Detail.smallest > .4:
        model.add(box((2.5, 1.5, .62), (0, .55, 0)), 'wood')
    else:
        model.add(box((2.4, 1.5, .5), (0, .55, 0)), 'bark_burnt')
    for row in range(0 if Detail.smallest > .4 else 5):
        for i in range(9 - row % 2):
            at = ((i - 4 + row % 2 / 2) * .28, .14 + row * .255, rng.uniform(-.04, .04))
            model.add(lathe([(-.32, .165), (.32, .165)], 5, at, phase=rng.random()),
                      lambda _, normal, end=rng.choice(('wood_cut', 'wood_cut', 'wood')): end if abs(normal.z) > .9 else 'bark')
    model.add(box((.1, 1.7, .6), (1.3, .5, 0)), 'wood_dark', mirror=True)
    model.add(box((2.9, .05, .9), (0, 1.39, 0), .01, turn(pitch=6)), 'shingle')
    return model


def open_shed():
    """7 x 4.6 m, boarded at the back and both ends, open to +z."""
    model = Model()
    model.add(box((7, 3, .1), (0, 1.1, -2.2)), 'planks')
    model.add(prism([(-2.2, -.4), (-2.2, 2.6), (0, 3.85), (2.2, 2.6), (0, 2.6), (0, -.4)], 3.4, 3.5), 'planks', mirror=True)
    for x in (-3.45, 0, 3.45):
        for z in (-2.2, 2.1):
            model.add(box((.2, 3, .2), (x, 1.1, z), .015), 'wood_dark')
    model.add(box((7.1, .18, .18), (0, 2.52, 2.1)), 'wood_dark')
    for foot, head in ((0, .7), (3.45, 2.75)):
        model.add(beam((foot, 1.8, 2.1), (head, 2.5, 2.1), .1), 'wood_dark', mirror=True)
    add_gable_roof(model, 7.8, 2.6, 2.5, 3.95, 'shingle', 6)
    return model


# ---------------------------------------------------------------- yards and gardens
def cask():
    """1.1 m high."""
    model = Model()
    model.add(standing([(-.03, .36), (.3, .44), (.55, .46), (.8, .44), (1.1, .36), (1.1, .32), (1.05, .32)], 12),
              lambda centre, _: 'wood' if int(math.atan2(centre.x, centre.z) * 6 / math.pi + 6) % 2 else 'stock_wood', smooth=25)
    for y, radius in ((.1, .405), (.32, .455), (.78, .455), (1, .4)):
        model.add(standing([(y - .03, radius), (y + .03, radius)], 12, caps=OPEN), 'iron')
    return model


def flour_sacks():
    """A heap of 1.6 x 1 m, 1 m high."""
    model, rng = Model(), random.Random(5)
    for row in range(3):
        for i in range(3 - row):
            rings = [((0, 0, z), width, width * .68) for z, width in ((-.5, .12), (-.4, .26), (.25, .27), (.43, .08), (.53, .13))]
            model.add(move(loft(rings, 8, front=(0, 1, 0), squareness=2.6), ((i + row / 2 - 1) * .54, .17 + row * .31, 0),
                           turn(yaw=rng.uniform(-9, 9))), rng.choice(('gauze_dark', 'gauze_dark', 'sack')), smooth=70)
    return model


def trough():
    """Of stone, 2.2 m along x, with a pump."""
    model = Model()
    for z in (-.35, .35):
        model.add(box((2.2, .9, .13), (0, .25, z), .025), 'fieldstone')
    model.add(box((.13, .9, .6), (1.03, .25, 0), .025), 'fieldstone', mirror=True)
    model.add(box((2, .1, .6), (0, .52, 0)), 'glass')
    model.add(standing([(-.2, .1), (1.35, .09), (1.4, .13), (1.55, 0)], 8, (-1.25, 0, 0)), 'verdigris')
    model.add(beam((-1.25, 1.1, 0), (-.85, 1, 0), .07), 'verdigris')
    model.add(beam((-1.28, 1.45, 0), (-1.7, .85, 0), .035), 'iron')
    return model


def beehives():
    """Three on a bench, 2.2 m along x."""
    model = Model()
    model.add(box((2.3, .07, .6), (0, .4, 0), .01), 'wood_dark')
    model.add(box((.1, .7, .5), (.95, .03, 0)), 'wood_dark', mirror=True)
    for i, paint in enumerate(('wood_blue', 'flower_warm', 'wood_white')):
        x = (i - 1) * .74
        for y in (.58, .87):
            model.add(box((.52, .28, .5), (x, y, 0), .012), paint)
        model.add(box((.22, .035, .02), (x, .5, .25)), 'ink')
        model.add(plate([(-.33, 0), (0, .17), (.33, 0)], -.32, .32, (x, 1.01, 0)), 'shingle')
    return model


def washing_posts():
    """6 m apart along x."""
    model = Model()
    model.add(box((.1, 2.6, .1), (3, 1, 0), .01), 'wood_dark', mirror=True)
    model.add(box((.07, .07, .7), (3, 2.15, 0)), 'wood_dark', mirror=True)
    model.add(box((6, .015, .015), (0, 2.12, 0)), 'gauze_dark')
    return model


def washing():
    """Hangs between the posts."""
    model, left = Model(), -2.7
    for width, drop, paint in ((1.4, 1.3, 'gauze'), (.6, .8, 'linen_blue'), (.5, .6, 'scarf'), (1.2, 1.15, 'gauze'), (.7, .75, 'petal')):
        def point(i, k):
            return left + width * i / 4, 2.12 - drop * k / 2, (k / 2) ** 2 * .22 + k * .04 * (i % 2)

        for i in range(4):
            for k in range(2):
                model.add(sheet(point(i, k), point(i + 1, k), point(i + 1, k + 1), point(i, k + 1)), paint, smooth=80)
        left += width + .24
    return model


def scarecrow():
    """2.3 m high.  In blue and with its arms out, so that nobody takes it for a soldier."""
    model = Model()
    model.add(beam((0, -.3, 0), (.05, 2, 0), .07), 'wood_dark')
    model.add(beam((-1, 1.55, 0), (1.05, 1.66, 0), .05), 'wood_dark')
    coat = [(-.8, 1.63), (.85, 1.72), (.8, 1.42), (.27, 1.4), (.38, .75), (.12, .88), (0, .7), (-.14, .86), (-.33, .72), (-.22, 1.38),
            (-.75, 1.33)]
    model.add(plate(coat, -.08, .08), 'linen_blue')
    model.add(blob((.2, .19, .2), (.05, 1.9, 0), 1, .04), 'pumpkin', smooth=80)
    model.add(standing([(2.02, .42), (2.08, .19), (2.3, .12)], 9, (.05, 0, 0)), 'hay')
    return model


def picket_fence():
    """3 m along x and 1 m high."""
    model = Model()
    for i in range(12):
        model.add(plate([(-.065, -.1), (-.065, .88), (0, 1), (.065, .88), (.065, -.1)], .02, .045, ((i - 5.5) * .25, 0, 0)), 'wood_white')
    for y in (.25, .7):
        model.add(box((3, .07, .04), (0, y, 0)), 'wood_white')
    return model


# ---------------------------------------------------------------- what grows
def wheat(level):
    """A patch of 3 x 3 m, 0.9 m high.  From afar a few broad stalks stand for many."""
    model, rng = Model(), random.Random(7)
    count, broad = ((170, 1), (80, 2), (40, 3.9))[level]
    for _ in range(count):
        foot = Vector((rng.uniform(-1.6, 1.6), -.1, rng.uniform(-1.6, 1.6)))
        tip = foot + Vector((rng.uniform(-.05, .2), rng.uniform(.85, 1.1), rng.uniform(-.1, .1)))
        side, neck = turn(yaw=rng.uniform(0, 180)) @ Vector((.028 * broad, 0, 0)), foot.lerp(tip, .7)
        ear = neck.lerp(tip, .4)
        model.add(sheet(foot - side * .7, foot + side * .7, ear), 'hay')
        model.add(sheet(neck - side, tip, neck + side) if level else sheet(neck, ear - side, tip, ear + side), 'hay_light')
    return model


def sunflowers(level):
    """Three, about 1.8 m high, looking to +z."""
    model = Model()
    for i, (x, z, height) in enumerate(((-.5, .1, 1.6), (0, -.2, 1.95), (.5, .15, 1.75))):
        head, top = Model(), Vector((x, height, z + .1))
        model.add(loft([((x, -.1, z), .025, .025), (top, .018, .018)], 3, caps=OPEN), 'leaf', smooth=130)
        points = 8 if level else 22
        star = [Vector((math.sin(math.tau * k / points), math.cos(math.tau * k / points), 0)) * (.22 if level else .27 - k % 2 * .11)
                for k in range(points)]
        head.add(sheet(*star), 'petal')
        head.add(lathe([(-.04, 0), (0, .12), (.05, 0)], 4 if level else 8), 'bark', smooth=80)
        model.add_model(head, top + Vector((0, 0, .03)), turn(-12, (i - 1) * 25))
        for k in range(5):
            way, at = turn(yaw=k * 137 + i * 50), Vector((x, height * (.72 - k * .12), z + .05))
            leaf = [at + way @ Vector(point) for point in ((0, 0, 0), (-.14, .03, .2), (0, -.1, .45), (.14, .03, .2))]
            model.add(sheet(*leaf[1:], *leaf[:0 if level else 1]), 'leaf')
    return model


def cabbages(level):
    """A row of five, 3 m along z."""
    model = Model()
    for i in range(5):
        at = Vector((0, .13, (i - 2) * .6))
        model.add(blob((.19, .17, .19), at, i, .08, 1), 'cabbage', smooth=80)
        leaves = [(-.16, .1), (.03, .33)] if level else [(-.16, .1), (.03, .33), (-.04, .12)]
        model.add(shaggy(standing(leaves, 5 if level else 7, at, caps=OPEN), .035, i), 'leaf', smooth=FACETS)
    return model


def pumpkins():
    """Three among their leaves, 2 m along z."""
    model = Model()
    for i, size in enumerate((.26, .19, .3)):
        at = Vector(((i % 2 - .5) * .4, 0, (i - 1) * .75))
        ball = [(-.02, size * .6), (size * .5, size), (size * 1.1, size * .92), (size * 1.45, size * .45), (size * 1.35, 0)]
        model.add(standing(ball, 8, at), 'pumpkin', smooth=40)
        model.add(box((.04, .12, .04), at + Vector((0, size * 1.45, 0))), 'leaf_dark')
        model.add(blob((.35, .12, .35), (-at.x * 1.5, .05, at.z + .2), i, .25, 1), 'leaf', smooth=FACETS)
    return model


def rose_bush(level):
    """1.1 m high."""
    model, rng = Model(), random.Random(9)
    balls = ((.6, (0, .5, 0)), (.45, (.55, .3, .1)), (.42, (-.5, .3, -.05)))
    add_lumps(model, [blob((radius, radius, radius * .85), at, seed, .1, 1) for seed, (radius, at) in enumerate(balls)], leaves(.5, -.1))
    rose = [(-.02, .13), (.08, 0)] if level else [(-.07, 0), (.01, .1), (.08, 0)]
    for radius, at in balls:
        for i in range(7):
            place = Vector(at) + turn(rng.uniform(-70, 0), i * 137) @ Vector((0, 0, radius * .82))
            if not level or i < 4:
                model.add(standing(rose, 3 if level else 5, place, caps=OPEN), 'rose', smooth=180)
    return model


def apple_tree(level):
    """4.8 m high and 5 m wide; a man can walk beneath it."""
    trunk = [((0, ROOTS, 0), .34), ((.03, .35, 0), .19), ((.16, 1.4, .05), .16), ((0, 2.9, 0), .1)]
    balls = (((1.6, 1.1, 1.55), (0, 3.7, 0)), ((1.15, .8, 1.1), (1.4, 2.95, .5)), ((1.1, .8, 1.15), (-1.3, 3.05, .7)),
             ((1.2, .8, 1.1), (-.1, 2.95, -1.45)))
    model, rng = broadleaf(level, trunk, balls, leaves(.4, -.35), 70), random.Random(8)
    for size, at in balls if level < 2 else ():
        for i in range(4 if level else 8):
            way = turn(rng.uniform(-35, 40), i * 137 + rng.uniform(0, 40)) @ Vector((0, 0, 1))
            radius = .13 if level else .1
            place = Vector(at) + Vector([share * length * .98 for share, length in zip(way, size)])
            model.add(standing([(-radius, 0), (0, radius * 1.15), (radius, 0)], 3 if level else 5, place), 'apple', smooth=180)
    return model


def willow(level):
    """8 m high and 9 m wide, with boughs that hang almost to a man's head."""
    trunk = [((0, ROOTS, 0), .75), ((.1, .6, 0), .45), ((.5, 2.6, .1), .36), ((.3, 5.5, 0), .2)]
    hanging = [((1.15, 2.2 - i % 3 * .25, 1.15), turn(yaw=i * 144 + i // 5 * 36) @ Vector((0, 4.4 + i % 3 * .3, 3.1))) for i in range(9)]
    return broadleaf(level, trunk, [((3, 1.7, 3), (.2, 6.4, 0)), *hanging], leaves(.45, -.3, 'willow'), 80, from_afar=10)


def millstones():
    """Two stones in their tub below the hopper; a shaft and a toothed wheel drive them from the ceiling, 2.95 m up."""
    model = Model()
    model.add(standing([(0, .98), (.5, .95)], 8), 'wood_dark', smooth=30)
    model.add(standing([(.12, .99), (.2, .985)], 8), 'iron')
    for low, high, wide, paint in ((.5, .72, .74, 'bunker_dark'), (.75, .98, .72, 'bunker')):
        model.add(standing([(low, wide), (high, wide)], 14), paint, smooth=40)
    for x in (-.86, .86):
        for z in (-.5, .5):
            model.add(beam((x, 0, z), (x * .8, 1.75, z), .09), 'wood_dark')
        model.add(beam((x * .8, 1.75, -.6), (x * .8, 1.75, .6), .09), 'wood')
    model.add(standing([(1.2, .10), (1.9, .56)], 4), 'wood')
    model.add(standing([(1.9, .50), (1.91, .50)], 4), 'hay')
    model.add(standing([(.98, .05), (2.95, .05)], 6), 'wood_dark')
    model.add(standing([(2.45, .78), (2.57, .78)], 16), 'wood')
    for i in range(16):
        at = turn(yaw=i * 22.5) @ Vector((.84, 0, 0))
        model.add(box((.09, .07, .09), (at.x, 2.51, at.z), turn=turn(yaw=i * 22.5)), 'wood_dark')
    model.add(beam((0, .72, .7), (0, .45, 1.2), .2), 'wood')
    return model


NEAR, THIN = {'reach': .4, 'on_ground': True}, {'reach': .1, 'rays': 8, 'strength': .3}
ASSETS = {
    **with_levels('Millstones', millstones, NEAR, .3),
    **with_levels('Hay_Stack', hay_stack, {'reach': .7, 'strength': .7, 'on_ground': True}, levels=3),
    **with_levels('Hay_Bale', hay_bale, NEAR, levels=2), **with_levels('Hay_Cart', hay_cart, NEAR, .3, 3, in_the_open=True),
    **with_levels('Flour_Cart', flour_cart, NEAR, .3, 3, in_the_open=True),
    **with_levels('Wood_Stack', wood_stack, {'reach': .15, 'strength': .7}, levels=3),
    **with_levels('Cask', cask, NEAR, levels=3), **with_levels('Flour_Sacks', flour_sacks, NEAR, levels=3),
    **with_levels('Open_Shed', open_shed, {'reach': 1, 'strength': .6}, levels=3), 'Trough': Asset(trough, NEAR, in_the_open=True),
    'Beehives': Asset(beehives, NEAR, in_the_open=True),
    'Washing_Posts': Asset(washing_posts, NEAR),
    'Washing': Asset(washing, THIN, two_sided=True, sway=lambda x, y, z: (2.12 - y) * .2),
    'Scarecrow': Asset(scarecrow, NEAR), 'Picket_Fence': Asset(picket_fence, THIN, in_the_open=True),
    **with_levels('Pumpkins', pumpkins, NEAR, levels=3),
    **levels('Wheat', wheat, 3, THIN, two_sided=True, sway=bends(1, .09)),
    **levels('Sunflowers', sunflowers, 2, THIN, two_sided=True, sway=bends(1.8, .06)),
    **levels('Cabbages', cabbages, 2, {'reach': .15, 'strength': .6}),
    **levels('Rose_Bush', rose_bush, 2, {'reach': .3, 'strength': .5}),
    **tree('Tree_Apple', apple_tree, 4.8, .05), **tree('Tree_Willow', willow, 8, .16),
}
