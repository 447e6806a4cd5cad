"""What lies about where people build.  Origin on the floor under the middle; cover is widest along x."""
import random

from kit.asset import Asset, with_levels, with_lookalikes
from kit.maths import turn
from kit.model import Model
from kit.shapes import box, dice, lathe, move, prism
from kit.struts import strut
from models.things.props import UPRIGHT
from models.town.towers import girder

FOLDER = 'towers'

ACROSS = turn(yaw=90)           # for lathe: its axis points along x


# ---------------------------------------------------------------- stores
def add_pallet(model, width=1.3):
    for x in (-width / 2 + .06, 0, width / 2 - .06):
        model.add(box((.12, .1, 1.1), (x, .05, 0)), 'wood_dark')
    model.add(box((width, .04, 1.1), (0, .12, 0)), 'wood')


def brick_pallet():
    """1.3 x 1.1 x 1.1 m; the top layer has been broken into."""
    rng, model = random.Random(1), Model()
    add_pallet(model)
    for layer in range(4):
        for column in range(3):
            for row in range(2):
                if layer < 3 or (column, row) not in ((2, 0), (1, 0)):
                    at = (column - 1) * .41 + rng.uniform(-.008, .008), .26 + layer * .24, (row - .5) * .52
                    model.add(box((.395, .23, .505), at, .012), rng.choice(('site_brick', 'site_brick', 'site_brick_dark')))
    model.add(box((.03, .97, 1.045), (-.4, .625, 0)), 'tyre')
    return model


def cement_pallet():
    """Bags, 1.3 x 1 x 1.1 m."""
    rng, model = random.Random(2), Model()
    add_pallet(model)
    for layer in range(5):
        for side in (-1, 1)[:1 if layer == 4 else 2]:
            bag = Model()
            bag.add(box((1.08, .19, .53), bevel=.06), 'site_bag')
            bag.add(box((.3, .194, .535), bevel=.06), 'linen_blue')
            yaw = turn(yaw=layer % 2 * 90 + rng.uniform(-4, 4))
            model.add_model(bag, (side * .28 * (layer % 2), .23 + layer * .175, side * .27 * (1 - layer % 2)), yaw)
    return model


def board_stack():
    """Packs of insulation under straps, 2.5 x 2.2 x 1.25 m: nobody looks over it."""
    rng, model = random.Random(3), Model()
    add_pallet(model, 2.4)
    for layer in range(4):
        for x in (-.61, .61):
            at = x + rng.uniform(-.02, .02), .4 + layer * .51, rng.uniform(-.03, .03)
            model.add(box((1.2, .5, 1.2), at, .05), 'site_wrap')
            model.add(box((.6, .22, 1.215), at), 'site_label')
    model.add(box((.04, 2.06, 1.28), (1.05, 1.17, 0)), 'tyre', mirror=True)
    return model


def pipe_stack():
    """4 x 1.05 x 1.3 m."""
    model = Model()
    for layer in range(3):
        for i in range(4 - layer):
            at = (i * .13 + layer * .2) % .3 - .15, .27 + layer * .3, (i - (3 - layer) / 2) * .34
            model.add(lathe([(-1.9, .17), (1.9, .17)], 10, at, ACROSS), lambda _, normal: 'hole' if abs(normal.x) > .9 else 'site_pipe')
    model.add(box((.14, .1, 1.5), (1.2, .05, 0)), 'wood', mirror=True)
    return model


def girder_stack():
    """5 x 1.1 x 1.1 m."""
    model = Model()
    for layer, count in enumerate((3, 3)):
        model.add(box((.12, .1, 1.2), (1.6, .05 + layer * .55, 0)), 'wood', mirror=True)
        for i in range(count):
            model.add(move(girder(4.8), ((i + layer) % 3 * .1 - .1, .325 + layer * .55, (i - 1) * .36), ACROSS), 'primer')
    return model


# ---------------------------------------------------------------- work in hand
def block_wall():
    """4 m long and 1.15 m high; one end steps down."""
    rng, model = random.Random(4), Model()
    for course in range(5):
        x = -2
        while x < 1.9 - max(0, course - 2) * .5:
            length = .25 if course % 2 and (x == -2 or x > 1.7) else .5
            model.add(box((length - .012, .218, .3), (x + length / 2, .115 + course * .23, 0), .008),
                      rng.choice(('site_block', 'site_block', 'site_block_dark')))
            x += length
    model.add(box((3.96, .66, .28), (0, .33, 0)), 'concrete_dark')
    model.add(box((2.9, .46, .28), (-.52, .89, 0)), 'concrete_dark')
    return model


def formwork():
    """A wall that is being cast, 3.6 x 2.6 x 0.6 m, with a brace on the -z side."""
    model = Model()
    model.add(dice(box((3.6, 2.5, .34), (0, 1.25, 0)), 1.2), lambda _, normal: 'site_ply' if abs(normal.z) > .9 else 'concrete')
    for z in (-.21, .21):
        for i in range(7):
            model.add(box((.09, 2.6, .09), (i * .58 - 1.74, 1.3, z)), 'crane')
        for y in (.5, 1.9):
            model.add(box((3.6, .12, .08), (0, y, z * 1.4)), 'steel_red')
    model.add(strut((1.2, 1.9, -.3), (1.2, 0, -1), .06), 'zinc', mirror=True)
    for i in range(9):
        model.add(strut((i * .4 - 1.6, 2.5, 0), (i * .41 - 1.64, 3.2, i % 2 * .06), .025), 'rebar')
    return model


def column_stub():
    """1.15 m of concrete, and the rods for the rest."""
    model = Model()
    model.add(box((.7, 1.15, .7), (0, .575, 0), .02), 'screed_open')
    corners = [(-.26, -.26), (.26, -.26), (.26, .26), (-.26, .26)]
    for i, (x, z) in enumerate(corners):
        model.add(strut((x, 1.1, z), (x * 1.1, 3 + i % 3 * .15, z * (1.2 - i * .1)), .03), 'rebar')
        for y in (1.4, 1.75, 2.1):
            model.add(strut((x, y, z), (corners[i - 1][0], y, corners[i - 1][1]), .018), 'rebar')
    return model


def mixer():
    """1.4 m high."""
    model = Model()
    drum = [(-.4, .12), (-.3, .38), (.1, .42), (.5, .24), (.5, .2), (.2, .01)]
    model.add(lathe(drum, 12, (0, .98, 0), turn(pitch=-35)), 'site_orange')
    model.add(box((.32, .42, .36), (.58, .85, 0), .03), 'site_orange')
    model.add(lathe([(-.6, .26), (-.57, .26)], 10, (0, .9, 0), ACROSS), 'iron')
    model.add(strut((-.6, .9, 0), (.5, .9, 0), .06), 'iron')
    for z in (-.35, .35):
        model.add(strut((-.48, .9, 0), (-.55, 0, z), .05), 'iron')
        model.add(strut((.5, .7, 0), (.5, .16, z), .05), 'iron')
        model.add(lathe([(-.04, .16), (.04, .16)], 10, (.5, .16, z)), 'tyre')
    return model


def wheelbarrow():
    model = Model()
    model.add(box((.42, .28, .55), (0, .5, .1), .03, taper=(1.5, 1.6)), lambda _, normal: 'concrete' if normal.y > .9 else 'pump_green')
    model.add(lathe([(-.04, .19), (.04, .19)], 10, (0, .19, .6), ACROSS), 'tyre')
    model.add(strut((.07, .19, .6), (.28, .6, -.85), .035), 'iron', mirror=True)
    model.add(strut((.2, .42, -.2), (.24, 0, -.3), .035), 'iron', mirror=True)
    return model


def litter():
    """Boards, a bucket and broken bricks on 3 x 2 m, too flat to be in anybody's way."""
    rng, model = random.Random(6), Model()
    for i in range(3):
        model.add(box((2.2, .035, .2), (i * .15, .018 + i * .035, i * .1), turn=turn(yaw=i * 17 - 10)), ('wood', 'wood_cut')[i % 2])
    model.add(lathe([(0, .12), (.28, .16), (.28, .14), (.2, .01)], 10, (-.9, 0, -.6), UPRIGHT), 'tyre')
    for _ in range(7):
        at = rng.uniform(-1.4, 1.4), .035, rng.uniform(-1, -.4)
        model.add(box((rng.uniform(.12, .25), .07, .12), at, turn=turn(yaw=rng.uniform(0, 180))), 'site_brick')
    return model


def work_lamp():
    """Two lamps on a tripod, 2.1 m high, that shine along +z."""
    model = Model()
    for k in range(3):
        model.add(move(strut((0, .8, 0), (0, 0, .5), .035), turn=turn(yaw=k * 120)), 'crane')
    model.add(strut((0, .7, 0), (0, 1.9, 0), .04), 'iron')
    model.add(strut((-.25, 1.9, 0), (.25, 1.9, 0), .04), 'iron')
    model.add(box((.3, .22, .12), (.2, 2.03, 0), .015), 'crane', mirror=True)
    model.add(box((.24, .16, .02), (.2, 2.03, .06)), 'bulb', mirror=True)
    return model


def work_lamp_glow():
    """What lights up on Work_Lamp_Dark."""
    model = Model()
    model.add(box((.25, .17, .03), (.2, 2.03, .06)), 'bulb', mirror=True)
    return model


# ---------------------------------------------------------------- the yard
def skip():
    """3.6 x 1.2 x 1.8 m, full of rubble."""
    rng, model = random.Random(7), Model()
    outline = [(-1.1, 0), (1.1, 0), (1.8, .8), (1.6, 1.15), (-1.6, 1.15), (-1.8, .8)]
    model.add(prism(outline, -.85, .85, .03, turn=ACROSS), lambda _, normal: 'crater_earth' if normal.y > .9 else 'crane')
    for z in (-.88, .88):
        model.add(box((3.3, .1, .1), (0, 1.15, z)), 'crane')
        model.add(box((.1, 1.1, .08), (.7, .55, z)), 'crane', mirror=True)
    for _ in range(16):
        size, at = (rng.uniform(.4, .9), .16, rng.uniform(.2, .5)), (rng.uniform(-1.1, 1.1), 1.17, rng.uniform(-.5, .5))
        model.add(box(size, at, turn=turn(rng.uniform(-20, 20), rng.uniform(0, 180))),
                  rng.choice(('rock', 'site_brick', 'wood', 'rock_light')))
    return model


def cabin():
    """6 x 2.7 x 2.5 m, with its door and windows at +z.  They can be stacked."""
    model = Model()
    model.add(dice(box((5.9, 2.5, 2.4), (0, 1.35, 0)), 1.5), 'enamel')
    for y in (.08, 2.6):
        model.add(box((6, .16, 2.5), (0, y, 0), .02), 'steel_blue')
    model.add(box((5.8, .04, 2.3), (0, 2.68, 0)), 'site_block_dark')
    for z in (-1.18, 1.18):
        model.add(box((.16, 2.5, .16), (2.93, 1.35, z), .02), 'steel_blue', mirror=True)
    model.add(box((.9, 2, .05), (-1.9, 1.18, 1.21), .01), 'steel_blue')
    for x in (0, 1.7):
        model.add(box((1.3, 1, 2.46), (x, 1.6, 0), .01), 'steel_pale')
        model.add(box((1.14, .84, 2.48), (x, 1.6, 0)), 'glass')
    return model


def toilet():
    model = Model()
    model.add(box((1.1, 2.15, 1.1), (0, 1.075, 0), .05), 'site_label')
    model.add(box((1.2, .22, 1.2), (0, 2.24, 0), .04, taper=(.7, .7)), 'site_bag')
    model.add(box((.76, 1.85, .04), (0, 1.05, .56), .01), 'glaze_dark')
    model.add(box((.3, .2, .02), (0, 1.6, .585)), 'paper')
    return model


def silo():
    """For cement: 2.6 m across and 9 m high."""
    model = Model()
    shell = [(1.4, .2), (3, 1.3), (6, 1.3), (7, 1.3), (8.6, 1.3), (9, .3)]
    model.add(lathe(shell, 14, turn=UPRIGHT), lambda centre, _: 'site_orange' if 6 < centre.y < 7 else 'enamel')
    for z in (-.95, .95):
        model.add(strut((.95, 0, z), (.95, 3.4, z), .16), 'steel_blue', mirror=True)
        model.add(strut((.95, .2, z), (-.95, 2.6, z), .07), 'steel_blue', mirror=True)
    model.add(strut((0, 1, 1.4), (0, 9, 1.4), .12, 6), 'zinc')
    return model


def digger():
    """3 x 3 x 4.4 m, and an arm that rests its bucket 7 m ahead."""
    model = Model()
    track = [(-1.9, 0), (1.9, 0), (2.2, .4), (1.9, .85), (-1.9, .85), (-2.2, .4)]
    model.add(prism(track, .85, 1.45, .05), 'tyre', mirror=True)
    for z in (-1.7, -.85, 0, .85, 1.7):
        model.add(lathe([(1.4, .28), (1.48, .28)], 8, (0, .42, z), ACROSS), 'iron', mirror=True)
    model.add(box((1.8, .5, 2), (0, .8, 0)), 'iron')
    model.add(box((2.7, 1.1, 3.6), (0, 1.6, -.5), .12), 'site_orange')
    model.add(box((2.74, .6, .7), (0, 1.35, -2), .1), 'gun_dark')
    model.add(box((1.1, 1.15, 1.6), (-.8, 2.5, .55), .08, taper=(.95, .85)), 'curtain_dark')
    model.add(box((1.15, .1, 1.5), (-.8, 3.1, .55), .03), 'site_orange')
    model.add(prism([(.6, 1.6), (1.2, 1.5), (2.9, 3.7), (5.4, 4), (5.4, 4.4), (2.5, 4.4)], .1, .6, .04), 'site_orange')
    model.add(prism([(5, 4.9), (5.5, 4.6), (6.8, 1.1), (6.5, 1)], .17, .53, .03), 'site_orange')
    model.add(strut((.35, 4.5, 2.8), (.35, 4.85, 5.1), .14, 6), 'steel')
    model.add(strut((.35, 1.6, 1.5), (.35, 3.7, 3.2), .16, 6), 'steel')
    model.add(prism([(6.4, 1.2), (7.1, 1), (7.2, .3), (6.7, 0), (5.7, 0)], -.2, .9, .04), 'iron')
    return model


def hoarding():
    """4 m of the fence round a site, 2.5 m high."""
    model = Model()
    model.add(box((4, 1.7, .08), (0, .85, 0)), 'site_fence')
    model.add(box((4, .35, .08), (0, 1.875, 0)), 'wood_white')
    model.add(box((4, .4, .08), (0, 2.25, 0)), 'site_fence')
    model.add(box((.14, 2.55, .2), (-2, 1.275, 0)), 'steel_blue_dark')
    return model


BIG, SMALL = {'reach': 1, 'on_ground': True}, {'reach': .4, 'on_ground': True}

ASSETS = {
    **with_levels('Brick_Pallet', brick_pallet, SMALL, .3), **with_lookalikes('Cement_Pallet', cement_pallet, SMALL, levels=1),
    **with_levels('Block_Wall', block_wall, SMALL, .3, 3),
    **with_levels('Board_Stack', board_stack, SMALL), **with_levels('Pipe_Stack', pipe_stack, SMALL),
    'Girder_Stack': Asset(girder_stack, SMALL), 'Formwork': Asset(formwork, SMALL),
    **with_levels('Column_Stub', column_stub, SMALL, 1), **with_levels('Cement_Mixer', mixer, SMALL, .6),
    'Wheelbarrow': Asset(wheelbarrow, SMALL),
    **with_levels('Site_Litter', litter, {'reach': .1, 'on_ground': True}, 1, 3), 'Work_Lamp': Asset(work_lamp, SMALL),
    'Work_Lamp_Dark': Asset(work_lamp, SMALL, repaint={'bulb': '1C1E20'}), 'Work_Lamp_Glow': Asset(work_lamp_glow, SMALL),
    'Rubble_Skip': Asset(skip, SMALL), **with_levels('Site_Cabin', cabin, SMALL), 'Site_Toilet': Asset(toilet, SMALL),
    'Cement_Silo': Asset(silo, BIG), **with_levels('Digger', digger, BIG), 'Hoarding': Asset(hoarding, {'reach': .1}),
}
