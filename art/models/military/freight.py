"""Stores, a parked lorry, a railway and what woodcutters leave about.  Origin on the ground under the middle; long things lie along z."""
import math
import random

from kit.asset import Asset, with_levels
from kit.maths import turn
from kit.model import Model
from kit.shapes import box, dice, lathe, move, plate, prism
from kit.struts import strut
from models.things.props import UPRIGHT

FOLDER = 'military'

ACROSS = turn(yaw=90)           # for lathe: its axis points along x
CLOSED = True, True
GAUGE = .75                     # metres from the middle of a track to a rail


# ---------------------------------------------------------------- stores
def container():
    """2.4 x 2.6 x 6 m, with its doors at +z."""
    model = Model()
    model.add(dice(box((2.28, 2.48, 5.88), (0, 1.3, 0)), 1.5), 'car')
    for i in range(14):
        model.add(box((2.25, .06, .24), (1.16, 1.3, (i - 6.5) * .4), turn=turn(roll=-90), taper=(1, .55)), 'car', mirror=True)
    for y in (.08, 2.52):
        model.add(box((.14, .16, 5.7), (1.13, y, 0), .015), 'car_dark', mirror=True)
        for z in (-2.93, 2.93):
            model.add(box((2.1, .16, .14), (0, y, z), .015), 'car_dark')
    for z in (-2.92, 2.92):
        model.add(box((.16, 2.6, .16), (1.12, 1.3, z), .015), 'car_dark', mirror=True)
    for x in (.2, .7):
        model.add(strut((x, .1, 2.98), (x, 2.5, 2.98), .04), 'steel', mirror=True)
        model.add(box((.26, .04, .03), (x + .1, 1.1, 2.99)), 'steel', mirror=True)
    model.add(box((.03, 2.3, .02), (0, 1.3, 2.945)), 'hole')
    model.add(box((.02, .4, 1.1), (1.2, 1.95, 1.8)), 'steel_pale', mirror=True)
    return model


def fuel_tank():
    """On two saddles, 2.6 x 3.2 x 7 m."""
    model = Model()
    shell = [(-3.5, 0), (-3.4, .7), (-3.1, 1.3), (-.4, 1.3), (.4, 1.3), (3.1, 1.3), (3.4, .7), (3.5, 0)]
    model.add(lathe(shell, 16, (0, 1.7, 0)), lambda centre, _: 'steel_red' if abs(centre.z) < .3 else 'steel_pale')
    for z in (-2, 2):
        model.add(box((2.4, 1.3, .5), (0, .45, z), .04, taper=(.9, 1)), 'concrete')
        model.add(lathe([(z - .06, 1.325), (z + .06, 1.325)], 16, (0, 1.7, 0)), 'iron')
    model.add(lathe([(2.9, .36), (3.15, .36), (3.15, .43), (3.22, .43)], 10, turn=UPRIGHT), 'iron')
    model.add(strut((0, .9, 3.1), (0, .9, 3.7), .14, 6), 'iron')
    model.add(strut((0, .97, 3.7), (0, -.1, 3.7), .14, 6, CLOSED), 'iron')
    model.add(lathe([(3.8, .18), (3.84, .18)], 8, (0, .7, 0)), 'steel_red')
    return model


def generator():
    """On skids, 1.2 x 1.4 x 2.4 m."""
    model = Model()
    model.add(box((.14, .16, 2.5), (.48, .08, 0), .02), 'iron', mirror=True)
    model.add(box((1.2, 1.2, 2.3), (0, .76, 0), .06), 'car')
    for i in range(6):
        model.add(box((.04, .05, .8), (.6, .5 + i * .12, -.5)), 'gun_dark', mirror=True)
    model.add(box((.03, .8, .8), (.6, .8, .55), .01), 'car_dark', mirror=True)
    model.add(box((.8, .5, .04), (0, .95, 1.15), .01), 'gun_dark')
    model.add(box((.16, .08, .02), (-.2, 1.05, 1.175)), 'tracer')
    model.add(lathe([(1.36, .05), (1.5, .05), (1.5, .11), (1.9, .11), (1.9, .05), (2.1, .05)], 8, (.3, 0, -.8), UPRIGHT), 'burnt')
    return model


def cable_drum():
    """1.6 m high and 1.1 m wide."""
    model = Model()
    for x in (-.55, .47):
        model.add(lathe([(x, .8), (x + .08, .8)], 14, (0, .78, 0), ACROSS), 'wood')
    model.add(lathe([(-.47 + i * .094, .58 + i % 2 * .04) for i in range(11)], 12, (0, .78, 0), ACROSS), 'tyre', smooth=60)
    model.add(lathe([(-.58, .15), (.58, .15)], 8, (0, .78, 0), ACROSS), 'iron')
    return model


def case(model, size, at, yaw, paint):
    """A box with a lid, two battens and a label; `at` is the middle of its bottom."""
    width, height, depth = size
    one = Model()
    one.add(box(size, (0, height / 2, 0), .02), paint)
    one.add(box((width + .03, .05, depth + .03), (0, height - .07, 0)), 'ink')
    one.add(box((.07, height + .01, depth + .05), (width * .33, height / 2, 0)), 'wood_dark', mirror=True)
    one.add(box((width * .3, height * .25, depth + .01), (0, height * .42, 0)), 'paper')
    model.add_model(one, at, turn(yaw=yaw))


def ammunition_cases():
    """A stack of 2.3 x 1.1 x 1.2 m: cover for one who crouches."""
    model = Model()
    rng = random.Random(3)
    for y, places in enumerate((((-.58, -.3), (.58, -.3), (-.58, .3), (.58, .3)),) * 2 + (((-.5, -.25), (.6, .2)),)):
        for x, z in places:
            case(model, (1.1, .37, .52), (x, y * .37, z), rng.uniform(-3, 3) * (1 + y), rng.choice(('gun_olive', 'gun_olive_dark')))
    return model


def pallet(model):
    for z in (-.75, 0, .75):
        model.add(box((1.7, .1, .12), (0, .05, z)), 'wood_dark')
    for i in range(6):
        model.add(box((.22, .03, 1.7), ((i - 2.5) * .295, .115, 0)), 'wood')


def stores():
    """Boxes on a pallet, half under a sheet: 1.7 x 2 x 1.7 m."""
    model = Model()
    pallet(model)
    for x, z in ((-.4, -.4), (.4, -.4), (-.4, .4), (.4, .4)):
        case(model, (.76, .8, .74), (x, .13, z), x * z * 14, 'wood')
    model.add(box((1.68, 1.1, 1.68), (0, 1.42, 0), .13, taper=(.86, .88)), 'vest')
    for yaw in (0, 90):
        for x in (-.4, .4):
            model.add(move(box((.05, 1.12, 1.7), (x, 1.42, 0), .015, taper=(1, .88)), turn=turn(yaw=yaw)), 'sack')
    return model


def drums():
    """Four empty drums on a pallet, 1.1 m high.  They are not red, and do not explode."""
    model = Model()
    pallet(model)
    profile = [(.13, .33), (.42, .33), (.45, .35), (.48, .33), (.74, .33), (.77, .35), (.8, .33), (1.08, .34), (1.05, .3), (1.05, 0)]
    for x, z, paint in ((-.38, -.38, 'car'), (.38, -.4, 'gun_light'), (-.4, .38, 'car_dark'), (.37, .39, 'car')):
        model.add(lathe(profile, 10, (x, 0, z), UPRIGHT), paint, smooth=40)
    return model


# ---------------------------------------------------------------- the lorry
def lorry():
    """Six wheels and a canvas back, 2.4 x 3 x 6.8 m."""
    model = Model()
    model.add(box((1.1, .3, 6.3), (0, .75, -.05)), 'gun_dark')
    model.add(prism([(.9, .9), (.9, 2.5), (1.85, 2.5), (2.15, 1.8), (2.15, .9)], -1.05, 1.05, .06), 'car')
    model.add(prism([(2.1, .9), (2.1, 1.78), (3.15, 1.66), (3.25, 1.5), (3.25, .9)], -.66, .66, .06), 'car')
    model.add(box((.84, .52, .03), (.47, 2.14, 2.015), turn=turn(pitch=-23)), 'glass', mirror=True)
    model.add(prism([(1.1, 1.85), (1.1, 2.35), (1.75, 2.35), (1.96, 1.85)], 1.04, 1.06), 'glass', mirror=True)
    model.add(prism([(1.75, .8), (2, 1.3), (3, 1.3), (3.25, 1), (3.18, .98), (2.96, 1.22), (2.05, 1.22), (1.83, .8)], .64, 1.18, .015),
              'car_dark', mirror=True)
    model.add(box((.3, .05, .9), (1.05, .75, 1.35)), 'iron', mirror=True)
    model.add(box((2.3, .2, .16), (0, .78, 3.35), .03), 'car_dark')
    model.add(lathe([(2.95, .07), (3.05, .13), (3.14, .13), (3.16, 0)], 8, (.88, 1.44, 0)),
              lambda centre, _: 'steel_pale' if centre.z > 3.14 else 'car_dark', mirror=True)
    for i in range(7):
        model.add(box((.07, .5, .03), ((i - 3) * .15, 1.22, 3.25)), 'gun_dark')
    model.add(box((2.36, .7, 4.1), (0, 1.45, -1.3), .03), 'car')
    hood = [(-1.16, 1.8), (1.16, 1.8), (1.16, 2.65), (.85, 2.98), (0, 3.06), (-.85, 2.98), (-1.16, 2.65)]
    model.add(plate(hood, -3.33, .72, bevel=.04), 'pack', smooth=50)
    model.add(plate([(-.8, 1.85), (.8, 1.85), (.7, 2.75), (-.7, 2.75)], -3.345, -3.3), 'padding')
    for z in (-3.2, -1.95, -.65, .6):
        model.add(plate([(x * 1.015, y + .015) for x, y in hood], z - .04, z + .04), 'trousers_dark')
        model.add(box((.05, .7, .1), (1.19, 1.45, z)), 'car_dark', mirror=True)
    model.add(box((.16, .1, .03), (.95, 1.2, -3.36)), 'tail_lamp', mirror=True)
    for z in (2.5, -1.1, -2.35):
        model.add(lathe([(.78, .44), (.84, .54), (1.12, .54), (1.18, .44), (1.18, .32)], 14, (0, .52, z), ACROSS), 'tyre', mirror=True)
        model.add(lathe([(1.15, .31), (1.19, .29), (1.19, .13), (1.25, .1)], 8, (0, .52, z), ACROSS), 'car', mirror=True)
    return model


# ---------------------------------------------------------------- the railway
def track():
    """3 m of it, low enough to walk over."""
    model = Model()
    for i in range(4):
        model.add(box((2.4, .2, .26), (0, -.04, (i - 1.5) * .75)), 'bark' if i % 2 else 'bark_grey')
    model.add(box((.08, .11, 3.04), (GAUGE, .11, 0)), lambda _, normal: 'steel' if normal.y > .5 else 'bakelite', mirror=True)
    return model


def undercarriage(model):
    """8 m long; its floor is 1.2 m up."""
    model.add(box((2.6, .26, 8), (0, 1.07, 0), .02), 'gun_dark')
    model.add(box((1.2, .5, 3), (0, .7, 0)), 'gun_dark')
    for end in (-1, 1):
        model.add(lathe([(GAUGE - .08, .47), (GAUGE - .04, .42), (GAUGE + .06, .42)], 14, (0, .58, end * 2.5), ACROSS), 'iron', mirror=True)
        model.add(box((.12, .5, .5), (.92, .72, end * 2.5), .02, taper=(1, 3)), 'burnt', mirror=True)
        model.add(lathe([(end * 4, .09), (end * 4.35, .09), (end * 4.35, .2), (end * 4.4, .2)], 8, (.85, 1.05, 0)), 'iron', mirror=True)


def box_wagon():
    """3.7 m high."""
    model = Model()
    undercarriage(model)
    for i in range(7):
        model.add(box((2.6, .31, 7.9), (0, 1.355 + i * .31, 0), .015), 'signal')
    roof = [(1.42 * math.cos(math.pi * k / 6), 3.36 + .36 * math.sin(math.pi * k / 6)) for k in range(7)]
    model.add(plate(roof, -4.1, 4.1), 'gun_light', smooth=40)
    for end in (-1, 1):
        for z in (1.1, 3.9):
            model.add(box((.08, 2.2, .12), (1.32, 2.28, end * z)), 'burnt', mirror=True)
        model.add(strut((1.31, 1.25, end * 3.9), (1.31, 3.3, end * 1.1), .07), 'burnt', mirror=True)
        model.add(box((.12, 2.2, .08), (.5, 2.28, end * 3.97)), 'burnt', mirror=True)
    model.add(box((.08, 2, 2), (1.34, 2.25, 0), .015), 'stock_wood_dark', mirror=True)
    model.add(box((.06, .07, 4.2), (1.38, 3.28, .9)), 'iron', mirror=True)
    model.add(box((.02, .35, .55), (1.39, 2.1, -.4)), 'paper', mirror=True)
    return model


def log(model, start, end, width):
    along = [b - a for a, b in zip(start, end)]
    length = math.hypot(*along)
    model.add(strut(start, end, width, 8, CLOSED), lambda _, normal: 'wood_cut' if abs(normal.dot(along)) > .9 * length else 'bark_red',
              smooth=50)


def timber_wagon():
    """Loaded to 2.8 m."""
    model = Model()
    rng = random.Random(5)
    undercarriage(model)
    for z in (-3, -1, 1, 3):
        model.add(box((.1, 1.8, .1), (1.25, 2, z)), 'steel_red', mirror=True)
    for row, count in enumerate((4, 3, 4)):
        for i in range(count):
            x, y = (i - (count - 1) / 2) * .6, 1.5 + row * .5
            log(model, (x, y, rng.uniform(-3.9, -3.5)), (x, y, rng.uniform(3.5, 3.9)), rng.uniform(.56, .64))
    return model


def buffer_stop():
    """For wagons that come from +z."""
    model = Model()
    model.add(prism([(.3, -.1), (.3, 1.3), (-.1, 1.3), (-1.3, -.1)], -1.1, 1.1, .04), 'concrete')
    for i in range(5):
        model.add(box((.5, .34, .2), ((i - 2) * .5, 1.05, .4)), 'paper' if i % 2 else 'signal')
    return model


def tunnel_mouth():
    """A frame round an opening of 6 x 5.6 m in a wall at z = 0; it faces +z."""
    model = Model()
    inner = [(3, -.5), (3, 1.4), (3, 2.8), (3, 4.1), (2.25, 4.85), (1.5, 5.6), (.4, 5.6)]
    outer = [(3.9, -.5), (3.9, 1.4), (3.9, 2.8), (3.9, 4.45), (2.9, 5.5), (1.85, 6.5), (.5, 6.5)]
    for k in range(len(inner) - 1):
        model.add(plate([inner[k], outer[k], outer[k + 1], inner[k + 1]], -.3, .3 + k % 2 * .08, bevel=.05), 'concrete', mirror=True)
    model.add(plate([(-.4, 5.5), (.4, 5.5), (.55, 6.8), (-.55, 6.8)], -.3, .48, bevel=.05), 'concrete')
    model.add(prism([(-.3, -.5), (1.6, -.5), (.4, 7), (-.3, 7)], 5, 6.2, .06), 'concrete_dark', mirror=True)
    model.add(box((14.4, .5, 1), (0, 7.2, .1), .06), 'concrete')
    return model


# ---------------------------------------------------------------- the woodcutters'
def sawhorse():
    """With a log on it and some rounds beside it, 1.1 m high."""
    model = Model()
    for z in (-.5, .5):
        model.add(strut((.45, -.05, z), (-.25, 1.1, z), .08, caps=CLOSED), 'wood', mirror=True)
    log(model, (0, .95, -1.1), (0, .95, 1.2), .34)
    for x, z, height in ((.3, 1.5, .3), (-.25, 1.7, .36), (.1, 2.05, .24)):
        log(model, (x, -.05, z), (x, height, z), .34)
    return model


def campfire():
    """A ring of stones and a pot on three sticks, 1.6 m across.  Flames belong at TagFire."""
    model = Model()
    rng = random.Random(6)
    model.add(lathe([(-.05, .65), (.04, .55), (.06, 0)], 10, turn=UPRIGHT), 'bark_burnt')
    for k in range(11):
        stone = box((rng.uniform(.3, .38), rng.uniform(.2, .3), .24), (0, .06, .68), .06, taper=(.8, .8))
        model.add(move(stone, turn=turn(yaw=k * 360 / 11)), rng.choice(('rock', 'rock_dark')))
    for k in range(5):
        model.add(move(strut((0, .06, .45), (0, .35, .03), .11, 6, CLOSED), turn=turn(yaw=k * 72)), 'bark_burnt')
    for k in range(3):
        model.add(move(strut((0, 0, .9), (0, 1.6, -.08), .04), turn=turn(yaw=k * 120)), 'iron')
    model.add(strut((0, 1, 0), (0, 1.45, 0), .015), 'iron')
    model.add(lathe([(.75, .12), (.82, .19), (1, .17)], 8, turn=UPRIGHT), 'gun_dark')
    model.mount('TagFire', (0, .15, 0))
    return model


BIG, SMALL = {'reach': 1, 'on_ground': True}, {'reach': .4, 'on_ground': True}


def painted_container(name, paint, frame):
    repaint = {'car': paint, 'car_dark': frame}
    return with_levels(name, container, SMALL, 2.3, 3, repaint=repaint)


ASSETS = {
    **painted_container('Container', 'car', 'car_dark'), **painted_container('Container_Rust', '9C5238', '743C2A'),
    **painted_container('Container_Blue', '4F7088', '3B5468'),
    **with_levels('Fuel_Tank', fuel_tank, BIG, .4, 3), **with_levels('Generator', generator, SMALL, .3, 3),
    **with_levels('Cable_Drum', cable_drum, SMALL, levels=3), **with_levels('Ammunition_Cases', ammunition_cases, SMALL, .6, 3),
    **with_levels('Covered_Stores', stores, SMALL, .5, 3), **with_levels('Drums', drums, SMALL, levels=3),
    **with_levels('Parked_Lorry', lorry, BIG, .8, 3),
    'Rail_Track': Asset(track, {'reach': .1}), **with_levels('Box_Wagon', box_wagon, BIG, .6, 3),
    **with_levels('Timber_Wagon', timber_wagon, BIG, .6, 3), 'Buffer_Stop': Asset(buffer_stop, SMALL),
    'Tunnel_Mouth': Asset(tunnel_mouth, BIG),
    **with_levels('Sawhorse', sawhorse, SMALL, levels=3), **with_levels('Campfire', campfire, SMALL, .2, 3),
}
