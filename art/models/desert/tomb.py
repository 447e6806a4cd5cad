"""The tomb: its steps and its gate, and what stands in its halls.  What hangs on a wall has its back at z = 0."""
import math
import random
from functools import partial

from kit.asset import Asset, with_levels
from kit.maths import UP, Vector, turn
from kit.model import Model
from kit.shapes import box, dice, lathe, loft, move, plate, prism
from kit.struts import strut
from models.desert.treasure import bars, cup, turned
from models.people.villagers import ball

FOLDER = 'tomb'


def block(model, size, at, paint='tomb_stone', bevel=.03, taper=(1, 1), **options):
    """A box that stands on `at`."""
    model.add(box(size, Vector(at) + UP * size[1] / 2, bevel, taper=taper), paint, **options)


def cornice(model, width, depth, at, height=.7):
    """Flares out above a blue band."""
    block(model, (width + .1, height * .25, depth + .1), at, 'tomb_blue', 0)
    block(model, (width, height * .55, depth), Vector(at) + UP * height * .25, 'tomb_red', 0, (1 + height / width, 1 + height / depth))
    block(model, (width + height * 1.1, height * .2, depth + height * 1.1), Vector(at) + UP * height * .8)


# ---------------------------------------------------------------- the four signs, a metre across
def spikes(count, outer, inner):
    return [((outer, inner)[i % 2] * math.sin(i * math.pi / count), (outer, inner)[i % 2] * math.cos(i * math.pi / count))
            for i in range(2 * count)]


def arc(radius, x, start, end):
    return [(x + radius * math.cos(a), radius * math.sin(a)) for a in (math.radians(start + (end - start) * i / 9) for i in range(10))]


def wave(y):
    crests = [(-.5 + i / 6, y + .07 * (-1) ** i) for i in range(7)]
    return [(x, h + .07) for x, h in crests] + [(x, h - .07) for x, h in crests[::-1]]


def ray(degrees):
    return [tuple((turn(roll=degrees) @ Vector((x, y, 0))).xy) for x, y in ((-.06, .34), (.06, .34), (0, .54))]


SIGNS = {'sun': [spikes(8, .28, .28), *(ray(i * 30) for i in range(12))], 'moon': [arc(.5, .08, 55, 305) + arc(.41, .3, 275, 85)],
         'water': [wave(-.3), wave(0), wave(.3)], 'star': [spikes(5, .55, .22)]}


def sign(name, paint=None):
    model = Model()
    for outline in SIGNS[name]:
        model.add(plate(outline, 0, .03), paint or 'sign_' + name)
    return model


def floor_plate(name):
    """2.6 x 1.7 m."""
    model = Model()
    block(model, (2.6, .05, 1.7), (0, 0, 0), bevel=.02)
    block(model, (2.3, .06, 1.45), (0, 0, 0), 'basalt', 0)
    model.add_model(sign(name), (0, .04, 0), turn(pitch=-90, yaw=180), 1.2)
    return model


def frieze():
    """The signs in the order in which their plates are to be trodden, each over its number.  8 m wide."""
    model = Model()
    block(model, (8.2, 2.2, .1), (0, 0, .05), 'tomb_gold_dark')
    block(model, (8, 2, .14), (0, .1, .07), 'basalt', 0)
    for i, name in enumerate(('sun', 'water', 'moon', 'star')):
        x = 3 - 2 * i
        model.add_model(sign(name), (x, 1.38, .14), turn(), 1.15)
        for stroke in range(i + 1):
            block(model, (.09, .42, .03), (x + (stroke - i / 2) * .2, .22, .15), 'sign_moon', 0)
    return model


def winged_sun(model, at, scale):
    wings = Model()
    wings.add(lathe([(0, .3), (.08, .28), (.12, 0)], 12), 'tomb_gold')
    for i, paint in enumerate(('tomb_gold', 'tomb_teal', 'tomb_blue')):
        y, reach = .2 - i * .14, 1.6 - i * .3
        wings.add(plate([(.25, y), (reach, y + .05), (reach - .2, y - .1), (.25, y - .12)], 0, .05), paint, mirror=True)
    model.add_model(wings, at, turn(), scale)


# ---------------------------------------------------------------- from outside
def steps():
    """What stands on the block of halls, which is 60 m square and 9 high, and the piers round that block."""
    model = Model()
    cornice(model, 60.2, 60.2, (0, 8.6, 0), 1.3)
    for i in range(5):
        width, y = 52 - i * 10, 9.9 + i * 5.4
        model.add(dice(box((width, 5, width), (0, y + 2.5, 0), taper=(1 - 3 / width,) * 2), 6), 'ashlar')
        block(model, (width - 2.6, .4, width - 2.6), (0, y + 5, 0), 'tomb_red' if i % 2 else 'tomb_stone', 0)
    model.add(turned([(36.9, 5.6), (43, 0)], 4), 'tomb_gold', smooth=1)
    return model


def pier():
    model = Model()
    model.add(prism([(-.1, -.5), (1.7, -.5), (.5, 8.6), (-.1, 8.6)], -.9, .9, .05), 'ashlar')
    return model


def pylon():
    """Two towers beside a gateway of 3 x 3.6 m."""
    model = Model()
    model.add(dice(box((8.4, 14.5, 4), (7, 6.75, 1), taper=(.8, .7)), 3), 'ashlar', mirror=True)
    for x in (-7, 7):
        cornice(model, 6.75, 2.85, (x, 14, 1), 1.2)
    for name, y in zip(SIGNS, (12.3, 10.2)):
        for x in (-7, 7):
            model.add_model(sign(name, 'tomb_gold'), (x, y, 2.96 - y * .0414), turn(pitch=-2.4), 1.6)
    block(model, (1.7, 7, 1.6), (2.35, 0, .8), mirror=True)
    block(model, (3, 3.4, 1.5), (0, 3.6, .75), 'tomb_stone_dark', 0)
    cornice(model, 6.4, 1.6, (0, 7, .8), 1)
    winged_sun(model, (0, 5.4, 1.6), 1.8)
    return model


# ---------------------------------------------------------------- building parts
def portal():
    """Round an opening of 3 x 3.2 m."""
    model = Model()
    block(model, (.55, 3.2, .3), (1.74, 0, .1), mirror=True)
    block(model, (.2, 2.6, .02), (1.74, .35, .255), 'tomb_teal', 0, mirror=True)
    block(model, (4.1, .7, .34), (0, 3.16, .1))
    winged_sun(model, (0, 3.5, .27), .95)
    return model


def door():
    """3.1 x 3.7 m, the same from both sides."""
    model, side = Model(), Model()
    block(model, (3.1, 3.7, .4), (0, 0, 0), 'tomb_stone_dark')
    block(side, (2.4, 2.7, .04), (0, .3, .2), 'tomb_blue', 0)
    side.add_model(sign('sun', 'tomb_gold'), (0, 1.85, .22), turn(), 1.7)
    side.add_model(sign('water', 'tomb_teal'), (0, .62, .22), turn(), .5)
    for yaw in (0, 180):
        model.add_model(side, turn=turn(yaw=yaw))
    return model


def column():
    """8 m high, with a capital like an open flower."""
    model = Model()
    rings = [(0, .85), (.3, .85), (.32, .6), (.9, .68), (1.3, .68), (1.45, .67), (3.2, .63), (5.2, .57), (5.4, .57), (5.6, .56), (5.8, .56),
             (6, .55), (6.5, .68), (7.1, .9), (7.4, 1.15), (7.5, 1.12)]
    paints = ['tomb_stone_dark'] * 2 + ['tomb_red'] * 2 + ['tomb_gold_dark', 'tomb_stone', 'tomb_stone', 'tomb_blue', 'tomb_gold_dark',
                                                           'tomb_red', 'tomb_blue', 'tomb_teal', 'tomb_teal', 'tomb_stone', 'tomb_red']

    def paint(middle, _):
        band = paints[min(len(paints), max(1, sum(middle.y > y for y, _ in rings))) - 1]
        return 'tomb_stone' if band == 'tomb_teal' and int(math.atan2(middle.x, middle.z) / math.tau * 12 + 12.25) % 2 else band

    model.add(turned(rings), paint, smooth=35)
    block(model, (1.2, .5, 1.2), (0, 7.5, 0))
    for i in range(12):
        mark, y = Model(), 2.1 + i // 4 * .95
        shape = sign(('moon', 'star', 'water')[i % 3], 'tomb_blue' if i // 4 % 2 else 'tomb_red')
        mark.add_model(shape, (0, y, .63 - (y - 2.1) * .026), turn(), .3)
        model.add_model(mark, turn=turn(yaw=i * 90))
    return model


def torch():
    model = Model()
    block(model, (.16, .36, .04), (0, -.2, .02), 'old_bronze', .01)
    model.add(strut((0, -.25, .04), (0, .18, .27), .05, 6), 'bark_burnt')
    model.add(strut((0, .08, 0), (0, .08, .22), .03), 'old_bronze')
    model.add(turned([(0, .035), (.15, .11), (.15, .09), (.11, 0)], 8, (0, .15, .27)),
              lambda _, normal: 'coals' if normal.y > .3 else 'old_bronze')
    return model


def altar():
    """A bowl on a block, 1.1 m high."""
    model = Model()
    block(model, (1.7, .18, 1.7), (0, 0, 0), 'tomb_stone_dark')
    block(model, (1.1, .6, 1.1), (0, .18, 0), taper=(.85, .85))
    cornice(model, .9, .9, (0, .66, 0), .28)
    model.add(turned([(.94, .3), (1.1, .56), (1.14, .58), (1.12, .5), (1.04, 0)]), lambda _, n: 'bark_burnt' if n.y > .97 else 'old_bronze')
    return model


def pedestal():
    """0.9 m high."""
    model = Model()
    block(model, (.8, .14, .8), (0, 0, 0), 'tomb_stone_dark')
    block(model, (.58, .56, .58), (0, .14, 0), taper=(.85, .85))
    cornice(model, .5, .5, (0, .68, 0), .22)
    return model


def stele():
    """Its words stand on a dark field of 1.1 x 1.1 m, whose middle is 1.3 m high and 0.13 m before the origin."""
    model = Model()
    block(model, (1.6, .3, .6), (0, 0, 0), 'tomb_stone_dark')
    top = [(.68 * math.cos(i * math.pi / 8), 1.9 + .5 * math.sin(i * math.pi / 8)) for i in range(9)]
    model.add(plate([(-.68, .3), (.68, .3), *top], -.11, .11, bevel=.02), 'tomb_stone')
    block(model, (1.16, 1.16, .02), (0, .72, .115), 'recess', 0)
    winged_sun(model, (0, 2.05, .11), .34)
    return model


def seal():
    """A golden sun to be pushed into its frame; the origin is its middle."""
    model = Model()
    block(model, (1, 1, .12), (0, -.5, .06), 'tomb_blue')
    model.part('Knob', (0, 0, .12))
    model.add(lathe([(.1, .24), (.26, .22), (.3, 0)], 12), 'sign_sun', part='Knob')
    for i in range(12):
        model.add(plate([(x * .85, y * .85) for x, y in ray(i * 30)], .12, .14), 'sign_sun')
    return model


def pendulum():
    """Hangs along -z, 6.6 m to its edge."""
    model = Model()
    model.add(lathe([(-.4, .22), (.4, .22)], 8, turn=turn(yaw=90)), 'old_bronze')
    model.add(lathe([(-5.8, .07), (0, .07)], 6), 'iron')
    for z in (-1.8, -3.6, -5.3):
        model.add(lathe([(z - .18, .07), (z, .15), (z + .18, .07)], 6), 'old_bronze')

    def crescent(sag, wide):
        return [(-5.45 - sag * math.cos(a), wide * math.sin(a)) for a in (math.radians(i * 15) for i in range(-6, 7))]

    model.add(prism(crescent(1.15, 1.25) + crescent(.3, 1.1)[-2:0:-1], -.02, .02), 'honed')
    model.add(prism(crescent(.92, 1.16) + crescent(.25, 1.1)[-2:0:-1], -.06, .06), 'old_bronze')
    model.add(lathe([(-.1, .26), (.1, .26)], 10, (0, 0, -5.9), turn(yaw=90)), 'tomb_red')
    return model


def trap_door():
    """4 m square, its top at the origin: nine cracked slabs, each a part."""
    model, chance = Model(), random.Random(2)
    for i in range(9):
        at = Vector(((i % 3 - 1) * 1.33, -.12, (i // 3 - 1) * 1.33))
        model.part(f'Slab{i}', at)
        model.add(box((1.29, .24, 1.29), at, .03, turn(chance.uniform(-1, 1), chance.uniform(-1.5, 1.5))), 'tomb_stone_dark',
                  part=f'Slab{i}')
    return model


def spout():
    """A beast's head from whose jaws lava runs 4.6 m down."""
    model = Model()
    model.add(loft([((0, .2, 0), .8, .9), ((0, .15, .6), .66, .7), ((0, .1, .75), .45, .34), ((0, .05, 1.3), .34, .22)], 6, UP),
              'basalt_light')
    model.add(box((.7, .16, 1.2), (0, -.55, .6), .04, turn(pitch=10)), 'basalt_light')
    model.add(plate([(.25, .8), (.75, .55), (.75, 1.6)], .1, .35), 'basalt_light', mirror=True)
    model.add(box((.22, .1, .1), (.3, .52, .66), 0, turn(roll=20)), 'firebox', mirror=True)
    fall = [((0, -.3, .3), .24, .08), ((0, -.5, 1.15), .26, .08), ((0, -1.1, 1.45), .2, .09), ((0, -2.8, 1.6), .15, .1),
            ((0, -4.4, 1.65), .2, .14), ((0, -4.7, 1.65), .7, .6)]
    model.add(loft(fall, 6, (0, 1, 1)), 'magma', smooth=60)
    return model


# ---------------------------------------------------------------- the dead and their goods
def sarcophagus(body, stripe):
    """On a chest of stone, the head towards +z.  2.7 m long."""
    model = Model()
    block(model, (1.25, .62, 2.6), (0, 0, 0), 'tomb_stone_dark')
    cornice(model, 1.2, 2.55, (0, .55, 0), .22)
    rings = [(-1.12, .2, .4), (-.95, .24, .36), (-.82, .26, .22), (-.5, .33, .25), (-.4, .35, .26), (-.1, .4, .29), (0, .42, .3),
             (.3, .47, .33),
             (.4, .48, .33), (.55, .45, .29), (.66, .34, .2), (.8, .36, .24), (.92, .35, .25), (1.04, .3, .22), (1.14, .16, .12)]
    model.add(loft([((0, .77, z), wide, high, .01) for z, wide, high in rings], 10, UP, 2.6),
              lambda middle, _: stripe if sum(middle.z > z for z, _, _ in rings) in (4, 6, 8, 10, 12, 14) else body, smooth=40)
    model.add(loft([((0, .98, z), wide, high) for z, wide, high in ((.6, .06, .06), (.7, .15, .13), (.92, .17, .14), (1.02, .1, .06))], 8,
                   UP),
              body, smooth=50)
    model.add(box((.05, .06, .13), (0, 1.12, .8), taper=(.4, .6)), body)
    model.add(box((.08, .02, .03), (.075, 1.108, .88)), 'recess', mirror=True)
    model.add(strut((.36, 1.02, .05), (-.16, 1.13, .42), .11, 6, (True, True)), body, mirror=True)
    return model


def hoard():
    """A heap of coins, 2.6 m across, with things in it."""
    model, chance = Model(), random.Random(3)

    def height(radius):
        return .62 * (1 - radius / 1.3) ** 1.2 if radius < 1.3 else 0

    heap = turned([(height(radius), radius) for radius in (1.3, 1.05, .8, .55, .3, .1)], 14)
    for vertex in heap.verts:
        vertex.co.y *= chance.uniform(.85, 1.1)
    model.add(heap, 'tomb_gold_dark', smooth=1)
    for i in range(90):
        radius, yaw = 1.65 * chance.random() ** .6, turn(yaw=chance.uniform(0, 360))
        coin = lathe([(0, .075), (.02, .075)], 6, (0, height(radius) + .012, radius),
                     turn(pitch=-90 + (radius < 1.3) * chance.uniform(10, 50)),
                     caps=(False, True))
        model.add(move(coin, turn=yaw), 'tomb_gold' if i % 12 else ('sign_star', 'tomb_teal')[i // 12 % 2])
    model.add_model(cup(), (.3, .36, .2), turn(25, 40, -20))
    model.add_model(bars(), (-1.1, 0, .8), turn(yaw=30))
    return model


def chest():
    """Open, and full."""
    model = Model()
    block(model, (1.3, .6, .8), (0, .06, 0), 'tomb_blue')
    block(model, (.12, .7, .86), (.6, 0, 0), 'tomb_gold', .015, mirror=True)
    block(model, (1.2, .07, .84), (0, .6, 0), 'tomb_gold', .015)
    model.add(box((1.3, .8, .08), (0, 1.04, -.53), .02, turn(pitch=-18)), 'tomb_red')
    winged_sun(model, (0, .36, .4), .33)
    model.add_model(hoard(), (0, .66, 0), turn(), .26)
    return model


def cobweb():
    """Across the corner between a wall at x = 0 and the ceiling at y = 0; it reaches 2 m along each."""
    model, middle = Model(), Vector((.62, -.62, 0))
    ends = [Vector((x, y, 0)) for x, y in ((0, 0), (.7, 0), (1.3, 0), (2, 0), (1.15, -.75), (.8, -1.1), (0, -2), (0, -1.3), (0, -.7))]
    for end, after in zip(ends, ends[1:] + ends[:1]):
        model.add(strut(middle, end, .014, 3), 'cobweb')
        for share in (.25, .48, .72, .97):
            model.add(strut(middle.lerp(end, share), middle.lerp(after, share), .011, 3), 'cobweb')
    return model


def eggs():
    model, chance = Model(), random.Random(4)
    for i in range(9):
        radius, out = chance.uniform(.16, .3), turn(yaw=i * 137) @ Vector((0, 0, .24 * i ** .5))
        model.add(ball(out + UP * (radius * .8 + .3 * (i == 0)), radius), 'spawn_egg', smooth=70)
    model.add(turned([(0, 1), (.14, .75), (.22, 0)], 9), 'cobweb', smooth=1)
    return model


SMALL, LARGE = {'reach': .3, 'strength': .7}, {'reach': 1.5, 'strength': .5}
STANDING = {**SMALL, 'on_ground': True}
ASSETS = {
    'Tomb_Steps': Asset(steps, LARGE), 'Tomb_Pier': Asset(pier, LARGE), 'Tomb_Pylon': Asset(pylon, LARGE),
    'Tomb_Portal': Asset(portal, SMALL), 'Tomb_Door': Asset(door, SMALL),
    **with_levels('Tomb_Column', column, SMALL, 1.15, 3, painted=True),
    'Tomb_Torch': Asset(torch, SMALL), 'Tomb_Altar': Asset(altar, STANDING), 'Tomb_Pedestal': Asset(pedestal, STANDING),
    'Tomb_Stele': Asset(stele, STANDING), 'Tomb_Seal': Asset(seal, SMALL), 'Tomb_Pendulum': Asset(pendulum, SMALL),
    'Tomb_Trap_Door': Asset(trap_door, SMALL), 'Tomb_Spout': Asset(spout, SMALL), 'Tomb_Frieze': Asset(frieze, SMALL),
    'Plate_Sun': Asset(partial(floor_plate, 'sun'), SMALL), 'Plate_Moon': Asset(partial(floor_plate, 'moon'), SMALL),
    'Plate_Water': Asset(partial(floor_plate, 'water'), SMALL), 'Plate_Star': Asset(partial(floor_plate, 'star'), SMALL),
    'Sarcophagus': Asset(partial(sarcophagus, 'tomb_stone', 'tomb_stone_dark'), STANDING),
    'Sarcophagus_Golden': Asset(partial(sarcophagus, 'tomb_gold', 'tomb_blue'), STANDING),
    **with_levels('Hoard', hoard, SMALL, .2, 3, painted=True), **with_levels('Treasure_Chest', chest, STANDING, .2, 3, painted=True),
    'Cobweb': Asset(cobweb, {'reach': .01, 'rays': 4}), 'Spider_Eggs': Asset(eggs, STANDING),
}
