"""What built houses are dressed with.

Things for a wall have their origin on it, at the height of the floor, and face +z.  Things for a ridge have theirs on it.
"""
import math

from kit.asset import Asset, with_levels
from kit.maths import turn
from kit.model import Model
from kit.shapes import box, lathe, move, pad, plate, prism
from models.country.nature import sheet

FOLDER = 'buildings'

HOLE = 1.2                  # width of a door or window
SILL, LINTEL = .85, 2.3     # of the windows that get shutters
UPRIGHT = turn(pitch=-90)   # for round things that stand


# ---------------------------------------------------------------- at windows
def shutters():
    model = Model()
    height, middle = LINTEL - SILL, (SILL + LINTEL) / 2
    for i in range(3):
        model.add(box((.16, height, .035), (HOLE / 2 + .11 + i * .168, middle, .03)), 'signal', mirror=True)
    for y in (SILL + .22, LINTEL - .22):
        model.add(box((.48, .09, .025), (HOLE / 2 + .278, y, .06)), 'wood_dark', mirror=True)
    return model


def flower_box(blossoms=2):
    model = Model()
    model.add(box((1.1, .17, .2), (0, SILL - .13, .17), taper=(1.04, 1.15)), 'wood_dark')
    for i in range(5):
        x, lift = (i - 2) * .21, .03 * (i % 2)
        model.add(box((.22, .15, .2), (x, SILL + lift, .19), turn=turn(20, i * 50, 15), taper=(.6, .6)), 'leaf' if i % 2 else 'leaf_dark')
        for k, (right, ahead) in enumerate(((-.05, .27), (.06, .2))[:blossoms]):
            model.add(box((.075, .06, .075), (x + right, SILL + .06 + lift + .04 * k, ahead), turn=turn(30, i * 70, 20)),
                      'flower' if (i + k) % 3 == 0 else 'signal')
    return model


def far_shutters():
    model = Model()
    model.add(pad((.5, LINTEL - SILL, .04), (HOLE / 2 + .278, (SILL + LINTEL) / 2, .03), bevel=0), 'signal', mirror=True)
    for y in (SILL + .22, LINTEL - .22):
        model.add(pad((.48, .09, .012), (HOLE / 2 + .278, y, .056), bevel=0), 'wood_dark', mirror=True)
    return model


def far_flower_box():
    """Two triangles for each plant and each blossom."""
    model = Model()
    model.add(pad((1.13, .17, .21), (0, SILL - .13, .17), bevel=0), 'wood_dark')

    def add_sheet(x, y, z, wide, high, paint):
        model.add(sheet((x - wide, y - high, z), (x + wide, y - high, z), (x + wide * .6, y + high, z - high),
                        (x - wide * .6, y + high, z - high)), paint)

    for i in range(5):
        x, lift = (i - 2) * .21, .03 * (i % 2)
        add_sheet(x, SILL + .015 + lift, .27, .13, .09, 'leaf' if i % 2 else 'leaf_dark')
        add_sheet(x - .05, SILL + .06 + lift, .31, .045, .04, 'flower' if i % 3 == 0 else 'signal')
    return model


def beam_ends():
    """The round beams of a flat roof look out of the wall."""
    model = Model()
    for x in (-.7, 0, .7):
        model.add(lathe([(0, .075), (.42, .07)], 6, (x, 2.72, 0), caps=(False, True)), 'wood_dark')
    model.add(box((HOLE + .4, .13, .06), (0, 2.165, .02), .01), 'wood_dark')
    return model


def window_hood():
    """Of stone, for town houses."""
    model = Model()
    model.add(box((HOLE + .2, .17, .05), (0, LINTEL + .09, .025)), 'plaster')
    model.add(box((HOLE + .36, .07, .13), (0, LINTEL + .21, .065)), 'concrete')
    model.add(box((HOLE + .2, .09, .12), (0, SILL - .05, .06)), 'concrete')
    return model


# ---------------------------------------------------------------- at doors
def porch():
    """A little gabled roof on two brackets."""
    model = Model()
    model.add(plate([(0, 2.84), (1.0, 2.30), (1.0, 2.38), (0, 2.93)], 0, .85), 'tile', mirror=True)
    model.add(plate([(0, 2.75), (.92, 2.25), (.92, 2.335), (0, 2.835)], .72, .80), 'wood_dark', mirror=True)
    model.add(box((.08, .09, .78), (.78, 2.32, .39)), 'wood_dark', mirror=True)
    model.add(box((.07, .8, .07), (.78, 2.02, .28), turn=turn(pitch=42)), 'wood_dark', mirror=True)
    return model


def canopy():
    """A flat one, with a lamp."""
    model = Model()
    model.add(box((1.9, .09, .9), (0, 2.42, .45), .015), 'concrete_dark')
    model.add(box((.04, .04, .95), (.8, 2.68, .40), turn=turn(pitch=31)), 'iron', mirror=True)
    model.add(box((.26, .1, .1), (0, 2.26, .06), .02), 'lamp')
    return model


def awning():
    """Striped, 2.8 m wide: for a shop window of two bays."""
    model = Model()
    for i in range(8):
        left = -1.4 + i * .35
        model.add(prism([(0, 2.52), (1.15, 2.16), (1.15, 2.0), (1.13, 2.0), (1.13, 2.145), (0, 2.5)], left, left + .35),
                  'scarf' if i % 2 else 'gauze')
    model.add(box((.025, .025, 1.14), (1.37, 2.12, .57)), 'iron', mirror=True)
    return model


def sun_roof():
    """Cloth on four poles, 3 x 2.6 m, standing on its origin."""
    model = Model()
    for z, height in ((-1.2, 2.5), (1.2, 2.25)):
        model.add(lathe([(0, .045), (height, .035)], 6, (1.4, 0, z), UPRIGHT), 'wood_dark', mirror=True)
        model.add(box((3.1, .05, .05), (0, height - .06, z)), 'wood_dark')
    for i in range(6):
        sag = [(-1.3, 2.48), (-.4, 2.29), (.4, 2.21), (1.25, 2.23), (1.3, 2.05)]
        model.add(prism(sag + [(z - .01, y - .02) for z, y in reversed(sag)], -1.5 + i * .5, -1.0 + i * .5), 'scarf' if i % 2 else 'sack')
    return model


def sign_board():
    """2.6 m wide, above a door or an awning; its words go to TagText."""
    model = Model()
    model.add(box((2.6, .42, .06), (0, 2.76, .03), .012), 'wood')
    model.add(box((2.5, .33, .02), (0, 2.76, .062)), 'ink')
    model.mount('TagText', (0, 2.76, .08))
    return model


def inn_sign():
    """A mug on a board that hangs out from the wall."""
    model = Model()
    model.add(box((.04, .04, 1.2), (0, 3.5, .6)), 'iron')
    model.add(box((.025, .025, 1.0), (0, 3.76, .43), turn=turn(pitch=31)), 'iron')
    for z in (.45, 1.0):
        model.add(box((.015, .16, .015), (0, 3.42, z)), 'iron')
    model.add(box((.05, .7, .76), (0, 3.0, .72), .015), 'ink')
    model.add(box((.07, .36, .27), (0, 2.95, .68), .008), 'gold')
    model.add(box((.08, .1, .31), (0, 3.16, .68), .02), 'paper')
    model.add(lathe([(-.033, .07), (-.033, .11), (.033, .11), (.033, .07), (-.033, .07)], 8, (0, 2.96, .84), turn(yaw=90),
                    caps=(False, False)), 'gold')
    return model


# ---------------------------------------------------------------- on roofs
def ridge():
    """One metre along x, to be stretched.  Its edges end inside the steepest roof: no snow lies below them."""
    model = Model()
    model.add(prism([(-.32, -.36), (-.04, .06), (.04, .06), (.32, -.36), (0, -.1)], -.5, .5), 'tile')
    return model


def chimney():
    model = Model()
    model.add(box((.7, 2.6, .7), (0, -.55, 0)), 'bricks')
    model.add(box((.86, .12, .86), (0, .8, 0), .02), 'concrete_dark')
    model.add(lathe([(0, .16), (.34, .13), (.34, .09), (.1, .09)], 8, (0, .85, 0), UPRIGHT), 'tile')
    return model


def turret():
    """With a bell, to ride on a ridge."""
    model = Model()
    model.add(box((1.5, 2.0, 1.5), (0, -.2, 0), .02), 'plaster')
    for z in (-.6, .6):
        model.add(box((.16, 1.3, .16), (.6, 1.45, z)), 'wood_dark', mirror=True)
    model.add(lathe([(0, .34), (.12, .25), (.5, .18), (.62, 0)], 10, (0, 1.3, 0), UPRIGHT), 'brass')
    model.add(lathe([(0, 1.4), (.5, .75), (3.4, 0)], 4, (0, 2.05, 0), UPRIGHT), 'tile', smooth=1)
    model.add(lathe([(0, 0), (.12, .12), (.24, .02), (.9, .015)], 6, (0, 5.3, 0), UPRIGHT), 'gold')
    return model


def water_tank():
    model = Model()
    for z in (-.4, .4):
        model.add(box((.07, .5, .07), (.4, .25, z)), 'iron', mirror=True)
    model.add(lathe([(0, .62), (.06, .65), (1.1, .65), (1.3, .15), (1.38, .15)], 12, (0, .5, 0), UPRIGHT), 'steel_pale')
    for y in (.75, 1.35):
        model.add(lathe([(0, .665), (.05, .665)], 12, (0, y, 0), UPRIGHT), 'iron')
    return model


def roof_vent():
    model = Model()
    model.add(box((1.6, .95, 1.0), (0, .55, 0), .03), 'steel_pale')
    model.add(box((1.4, .1, .8), (0, .05, 0)), 'iron')
    model.add(lathe([(0, .36), (.07, .36)], 12, (.35, 1.02, 0), UPRIGHT), 'iron')
    for i in range(5):
        model.add(box((.7, .04, 1.03), (-.3, .3 + i * .12, 0)), 'iron')
    return model


def aerial():
    model = Model()
    model.add(lathe([(0, .14), (.1, .05), (4.5, .02)], 6, (0, 0, 0), UPRIGHT), 'iron')
    for i in range(4):
        model.add(box((1.5 - i * .25, .03, .03), (0, 3.0 + i * .4, 0), turn=turn(yaw=20)), 'steel')
    return model


def mill_wheel():
    """4.4 m high; it turns about its upright axis, so it is laid on its side."""
    model = Model()
    radius, paddles = 2.2, 16
    for y in (-.45, .45):
        rim = [(-.04, radius - .38), (-.04, radius), (.04, radius), (.04, radius - .38), (-.04, radius - .38)]
        model.add(lathe(rim, paddles, (0, y, 0), UPRIGHT, caps=(False, False)), 'wood_dark', smooth=1)
        for i in range(4):
            model.add(box((.14, .1 + .004 * i, 2 * radius - .5), (0, y, 0), turn=turn(yaw=45 * i)), 'wood')
    for i in range(paddles):
        model.add(move(box((.05, .86, .55), (0, 0, radius - .2)), turn=turn(yaw=math.degrees(math.tau * i / paddles))), 'wood')
    model.add(lathe([(-1.0, .16), (-.6, .16), (-.6, .3), (.6, .3), (.6, .16), (1.0, .16)], 8, turn=UPRIGHT), 'iron')
    return model


NEAR, WIDE = {'reach': .15}, {'reach': .5}
ASSETS = {
    'Shutters_Red': Asset(shutters, NEAR), 'Shutters_Green': Asset(shutters, NEAR, repaint={'signal': '5F8460'}),
    'Shutters_Red_LOD1': Asset(far_shutters, NEAR), 'Shutters_Green_LOD1': Asset(far_shutters, NEAR, repaint={'signal': '5F8460'}),
    'Flower_Box_LOD1': Asset(lambda: flower_box(1), NEAR), 'Flower_Box_LOD2': Asset(far_flower_box, NEAR),
    'Flower_Box': Asset(flower_box, NEAR), **with_levels('Beam_Ends', beam_ends, NEAR), 'Window_Hood': Asset(window_hood, NEAR),
    'Porch': Asset(porch, NEAR), 'Canopy': Asset(canopy, NEAR),
    'Awning_Red': Asset(awning, NEAR), 'Awning_Green': Asset(awning, NEAR, repaint={'scarf': '5F8460'}),
    'Sun_Roof': Asset(sun_roof, NEAR), 'Sign_Board': Asset(sign_board, NEAR), 'Inn_Sign': Asset(inn_sign, NEAR),
    'Ridge_Red': Asset(ridge, NEAR, repaint={'tile': '9A4A34'}), 'Ridge_Dark': Asset(ridge, NEAR, repaint={'tile': '55565A'}),
    'Chimney': Asset(chimney, NEAR), 'Turret': Asset(turret, WIDE, repaint={'tile': '5F6872'}),
    'Water_Tank': Asset(water_tank, WIDE), 'Roof_Vent': Asset(roof_vent, NEAR), 'Aerial': Asset(aerial, NEAR),
    'Mill_Wheel': Asset(mill_wheel, WIDE),
}
