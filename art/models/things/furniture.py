"""Living rooms, and the lamps of all rooms.

Houses put a piece against a wall by the box around it, and keep that box clear of windows: so nothing sticks out behind, and
what should fit under a sill stays below 0.85 m.  Nothing is deeper than 0.9 m, or small rooms would be blocked.
"""
import random

from kit.asset import Asset, with_levels
from kit.household import (block, books, bottle, chair, cup, dish, doors, drawers, legs, panel, picture, pile, plant, rug, turned)
from kit.maths import turn
from kit.model import Model
from kit.shapes import box, lathe, plate

FOLDER = 'furniture/living'


# ---------------------------------------------------------------- lamps: they hang from their origin
def hanging(length):
    model = Model()
    turned(model, [(-.04, .03), (0, .07)], (0, 0, 0), 'enamel', 6, caps=(True, False))
    turned(model, [(-length, .008), (-.04, .008)], (0, 0, 0), 'gun_black', 3, caps=(False, False))
    return model


def shade_lamp():
    model = hanging(.26)
    turned(model, [(-.44, .20), (-.47, .25), (-.25, .13)], (0, 0, 0), 'lampshade', 10, caps=(True, True))
    turned(model, [(-.52, 0), (-.49, .05), (-.44, .05)], (0, 0, 0), 'bulb', 6)
    return model


def globe_lamp():
    model = hanging(.2)
    turned(model, [(-.25, .07), (-.18, .04)], (0, 0, 0), 'brass')
    turned(model, [(-.52, 0), (-.49, .09), (-.42, .145), (-.34, .145), (-.25, .07)], (0, 0, 0), 'bulb', 10)
    return model


def dish_lamp():
    model = hanging(.3)
    turned(model, [(-.39, .18), (-.43, .26), (-.34, .08), (-.28, .04)], (0, 0, 0), 'enamel_mint', 10, caps=(True, True))
    turned(model, [(-.51, 0), (-.47, .06), (-.39, .06)], (0, 0, 0), 'bulb', 6)
    return model


# ---------------------------------------------------------------- to sit and to lie on
def seating(seats, paint, light):
    model, inner = Model(), seats * .56
    legs(model, inner + .16, .58, .10, 'wood_dark', .06)
    model.add(box((inner + .04, .22, .70), (0, .21, 0), .02), paint)
    model.add(box((inner + .04, .66, .16), (0, .43, -.30), .04), paint)
    model.add(box((.16, .50, .76), (inner / 2 + .08, .35, 0), .05), paint, mirror=True)
    for i in range(seats):
        x = (i + .5) * .56 - inner / 2
        block(model, (.55, .13, .56), (x, .32, .09), light, .04)
        model.add(box((.54, .38, .13), (x, .62, -.17), .045, turn(pitch=-12)), light)
    return model


def sofa():
    model = seating(3, 'fabric', 'fabric_light')
    model.add(box((.34, .32, .11), (-.64, .60, -.02), .045, turn(yaw=28, pitch=-22)), 'fabric_gold')
    model.add(box((.32, .30, .11), (.65, .59, -.02), .045, turn(yaw=-24, pitch=-25)), 'fabric_red')
    return model


def armchair():
    """With a lamp to read by."""
    model = seating(1, 'fabric_red', 'scarf')
    turned(model, [(0, .14), (.03, .13), (.05, .015), (1.36, .012)], (.66, 0, -.16), 'brass', 6)
    turned(model, [(1.30, .21), (1.58, .12)], (.66, 0, -.16), 'lampshade', 10, caps=(True, True))
    return model


def bed():
    """Its long side stands against the wall."""
    model = Model()
    for x, height in ((-.98, .80), (.98, .56)):
        model.add(box((.04, height - .22, .80), (x, height / 2 + .07, 0), .01), 'wood')
        for z in (-.41, .41):
            block(model, (.07, height, .07), (x, 0, z), 'wood_dark', .012)
    model.add(box((1.92, .15, .86), (0, .25, 0)), 'wood')
    block(model, (1.90, .14, .82), (0, .32, 0), 'gauze', .035)
    block(model, (1.30, .21, .885), (.30, .28, 0), 'fabric_blue', .04)
    block(model, (.22, .215, .89), (-.30, .285, 0), 'gauze', .04)
    block(model, (.36, .225, .89), (.62, .275, 0), 'fabric_gold', .04)
    model.add(box((.36, .12, .58), (-.72, .51, 0), .05, turn(yaw=6, roll=-8)), 'gauze')
    return model


# ---------------------------------------------------------------- tables
def desk():
    """With its chair pushed under; it serves in kitchens and offices too."""
    model = Model()
    model.add(box((1.20, .04, .60), (0, .72, 0), .01), 'wood')
    model.add(box((1.06, .10, .48), (0, .65, 0)), 'wood_dark')
    legs(model, 1.06, .48, .70, 'wood_dark')
    chair(model, (-.12, 0, .24), 174)
    pile(model, (.38, .74, -.10), ('fabric_blue', 'paper'))
    block(model, (.30, .004, .22), (-.12, .74, .04), 'paper', yaw=-9)
    cup(model, (-.42, .74, -.06))
    return model


def coffee_table():
    model = Model()
    rug(model, 2.1, 1.4, ('fabric_red', 'fabric_gold', 'fabric_blue', 'fabric_red'))
    model.add(box((1.0, .045, .55), (0, .43, 0), .012), 'stock_wood')
    legs(model, .86, .42, .41, 'stock_wood_dark')
    pile(model, (-.26, .452, .04), ('fabric', 'paper', 'fabric_red'))
    cup(model, (.04, .452, -.12))
    plant(model, (.28, .452, .05), .7)
    return model


def dining_table(on_rug=True):
    model = Model()
    if on_rug:
        rug(model, 2.2, 1.4, ('fabric_blue', 'sack', 'fabric_blue', 'sack_dark'))
    model.add(box((.95, .045, .70), (0, .73, 0), .012), 'wood')
    legs(model, .80, .55, .71, 'wood_dark', .06)
    block(model, (.96, .006, .30), (0, .75, 0), 'gauze')
    for side in (-1, 1):
        chair(model, (side * .46, 0, 0), -side * 90 + 6)
        dish(model, (side * .30, .756, 0))
        cup(model, (side * .22, .752, side * .22))
    bottle(model, (0, .756, .03))
    return model


def round_table():
    model = Model()
    for i, paint in enumerate(('fabric', 'sack', 'fabric_red', 'sack')):
        turned(model, [(0, .72 - i * .11), (.008 + i * .003, .72 - i * .11)], (0, 0, 0), paint, 14)
    turned(model, [(0, .24), (.05, .22), (.10, .05), (.40, .07), (.66, .04)], (0, 0, 0), 'stock_wood_dark')
    turned(model, [(.60, .385), (.70, .38), (.715, .36)], (0, 0, 0), 'gauze', 12, caps=(True, True))
    turned(model, [(0, .05), (.07, .15), (.04, .10)], (.04, .715, 0), 'pot')
    for x, z, paint in ((-.01, .02, 'scarf'), (.08, .04, 'flower_warm'), (.05, -.05, 'pot_plant')):
        turned(model, [(0, .02), (.03, .045), (.06, .04), (.08, 0)], (x, .75, z), paint, 6)
    return model


# ---------------------------------------------------------------- along the walls
def old_television():
    model = Model()
    legs(model, .86, .32, .16, 'stock_wood_dark')
    model.add(box((1.0, .36, .44), (0, .34, 0), .012), 'stock_wood')
    doors(model, .94, .29, (0, .34, .22), 'wood')
    block(model, (.66, .48, .38), (-.10, .52, 0), 'stock_wood_dark', .025)
    panel(model, (.48, .38, .025), (-.16, .76, .19), 'lens', .02)
    for y in (.88, .79):
        model.add(lathe([(0, .025), (.025, .02)], 6, (.15, y, .19)), 'steel')
    for roll in (-28, 28):
        model.add(box((.008, .36, .008), (-.10 - roll * .003, 1.15, -.05), turn=turn(roll=roll)), 'steel')
    plant(model, (.37, .52, 0), .65)
    return model


def flat_television():
    model = Model()
    block(model, (1.30, .40, .38), (0, 0, 0), 'painted_pale', .012)
    for x in (-.32, .32):
        drawers(model, .60, (.17, .17), (x, .04, .19), 'wood', 'steel')
    block(model, (.30, .015, .18), (0, .40, -.02), 'gun_black')
    block(model, (.07, .10, .03), (0, .41, -.05), 'gun_black')
    model.add(box((.92, .54, .04), (0, .75, -.02), .008), 'gun_black')
    panel(model, (.87, .49, .004), (0, .75, 0), 'lens')
    block(model, (.11, .24, .14), (.56, .40, 0), 'seat', .008)
    pile(model, (-.50, .40, .07), ('fabric_red', 'fabric_blue'), (.16, .02, .13))
    return model


def wardrobe():
    model = Model()
    block(model, (1.0, .10, .48), (0, 0, 0), 'stock_wood_dark')
    block(model, (.96, 1.76, .46), (0, .10, 0), 'stock_wood')
    model.add(box((1.0, .07, .50), (0, 1.88, .01), .02), 'stock_wood_dark')
    doors(model, .90, 1.40, (0, 1.11, .23), 'wood')
    drawers(model, .88, (.26,), (0, .13, .23), 'wood')
    block(model, (.60, .17, .36), (.08, 1.915, 0), 'seat', .025, 6)
    return model


def dresser():
    """Under a picture."""
    model = Model()
    legs(model, .82, .32, .10, 'wood_dark', .06)
    block(model, (.92, .74, .42), (0, .10, 0), 'painted')
    model.add(box((.98, .035, .46), (0, .857, .02), .01), 'wood')
    drawers(model, .84, (.24, .23, .22), (0, .13, .21), 'painted')
    picture(model, .72, .52, (0, 1.62, -.21), 'mirror')
    plant(model, (.28, .875, .02), .85)
    pile(model, (-.22, .875, .03), ('fabric_red', 'card'))
    return model


def sideboard():
    """Plates stand on its rack."""
    model = Model()
    block(model, (1.10, .82, .42), (0, 0, 0), 'wood_dark')
    model.add(box((1.14, .04, .46), (0, .84, .02), .01), 'wood')
    doors(model, 1.04, .68, (0, .44, .21), 'wood')
    block(model, (1.06, .92, .02), (0, .86, -.20), 'painted')
    model.add(box((.03, .92, .20), (.535, 1.32, -.11)), 'wood_dark', mirror=True)
    model.add(box((1.14, .05, .25), (0, 1.80, -.085), .012), 'wood')
    for y in (1.16, 1.47):
        model.add(box((1.04, .025, .18), (0, y, -.11)), 'wood')
    for x in (-.33, 0, .33):
        model.add(lathe([(0, .07), (.02, .125), (.01, .075)], 8, (x, 1.61, -.16), caps=(False, True)),
                  lambda _, normal: 'fabric_blue' if normal.z > .99 else 'porcelain')
        cup(model, (x * .6 - .15, 1.172, -.09))
    bottle(model, (.38, .86, .02))
    return model


def bookshelf():
    model, rng = Model(), random.Random(2)
    block(model, (.84, 1.80, .02), (0, 0, -.14), 'wood_dark')
    model.add(box((.035, 1.82, .30), (.42, .91, 0), .006), 'wood', mirror=True)
    for i, y in enumerate((.06, .49, .92, 1.35, 1.80)):
        model.add(box((.81, .035, .28), (0, y, 0)), 'wood')
        if i < 4:
            books(model, rng, *((-.40, .40), (-.40, .10), (-.22, .40), (-.40, .22))[i], y + .018, 0)
    pile(model, (.26, .508, .02), ('paper', 'fabric_red', 'fabric'))
    return model


def tall_clock():
    """Beside a large plant."""
    model = Model()
    for size, y in (((.42, .40, .28), 0), ((.32, 1.05, .24), .40), ((.42, .44, .28), 1.45)):
        model.add(box(size, (0, y + size[1] / 2, size[2] / 2 - .14), .018), 'stock_wood_dark')
    panel(model, (.20, .85, .005), (0, .93, .10), 'boot')
    panel(model, (.015, .62, .012), (0, 1.04, .10), 'brass')
    model.add(lathe([(0, .07), (.02, .06)], 8, (0, .70, .10)), 'brass')
    model.add(lathe([(0, .165), (.01, .155)], 12, (0, 1.67, .14)), 'paper')
    model.mount('TagClock', (0, 1.67, .15))
    plant(model, (.55, 0, .22), 2)
    return model


def coat_rack():
    """Coats and a hat on their pegs, boots below a bench."""
    model = Model()
    panel(model, (1.30, .14, .03), (0, 1.62, -.20), 'wood_dark', .008)
    model.add(box((1.36, .03, .26), (0, 1.82, -.07), .008), 'wood')
    for x in (-.52, -.26, 0, .26, .52):
        model.add(lathe([(0, .014), (.09, .020)], 5, (x, 1.62, -.17)), 'brass')
    for x, length, paint in ((-.40, .98, 'linen_blue'), (.13, .84, 'fabric_red')):
        half = [(0, 1.66), (.17, 1.56), (.21, 1.62 - length), (0, 1.60 - length)]
        model.add(plate([(x + a, y) for a, y in half] + [(x - a, y) for a, y in half[2:0:-1]], -.17, -.04, bevel=.03), paint)
    model.add(lathe([(0, .17), (.02, .16), (.03, .10), (.12, .08)], 8, (.45, 1.84, -.06), turn(pitch=-90)), 'fabric_gold')
    legs(model, 1.20, .34, .40, 'wood_dark', .05)
    model.add(box((1.30, .05, .38), (0, .42, 0), .01), 'wood')
    for x in (-.42, -.28, .24, .38):
        model.add(box((.10, .09, .27), (x, .045, .02), .02), 'boot')
        model.add(box((.10, .22, .11), (x, .17, -.06), .02), 'boot')
    return model


def hall_rug():
    model = Model()
    rug(model, 3.2, 1.3, ('fabric_red', 'fabric', 'fabric_blue', 'fabric_red'), step=.007)
    return model


def hall_pictures():
    """Three in a row; the origin is on the wall, at the height of the eyes."""
    model = Model()
    picture(model, .62, .46, (0, .04, 0))
    picture(model, .36, .46, (-.66, -.02, 0), 'fabric_blue', 'painted')
    picture(model, .40, .32, (.68, .08, 0), 'mirror', 'fabric_red')
    return model


def iron_stove():
    """With its pipe and some logs."""
    model = Model()
    block(model, (.95, .02, .56), (.14, 0, .02), 'concrete_dark')
    legs(model, .36, .30, .16, 'iron')
    model.add(box((.48, .58, .42), (0, .45, 0), .025), 'iron')
    panel(model, (.34, .34, .02), (0, .46, .21), 'gun_dark', .008)
    panel(model, (.22, .14, .024), (0, .46, .21), 'tracer')
    turned(model, [(.74, .06), (1.95, .06)], (0, 0, -.08), 'gun_dark')
    model.add(lathe([(-.26, .062), (-.02, .062)], 8, (0, 1.93, 0)), 'gun_dark', smooth=50)
    for x, y in ((.38, .08), (.51, .08), (.445, .19)):
        model.add(lathe([(-.17, .062), (.19, .062)], 6, (x, y, 0)), lambda _, normal: 'wood_cut' if abs(normal.z) > .9 else 'bark')
    return model


PIECES = {
    'Sofa': sofa, 'Armchair': armchair, 'Bed': bed, 'Desk': desk,
    'Table_Coffee': coffee_table, 'Table_Dining': dining_table, 'Table_Round': round_table,
    'Table_Kitchen': lambda: dining_table(False), 'Television_Old': old_television, 'Television_Flat': flat_television,
    'Wardrobe': wardrobe, 'Dresser': dresser, 'Sideboard': sideboard, 'Bookshelf': bookshelf, 'Clock_Tall': tall_clock,
    'Stove_Iron': iron_stove, 'Coat_Rack': coat_rack, 'Hall_Pictures': hall_pictures,
}
ASSETS = {
    'Lamp_Shade': Asset(shade_lamp, {'reach': .1}), 'Lamp_Globe': Asset(globe_lamp, {'reach': .1}),
    'Lamp_Dish': Asset(dish_lamp, {'reach': .1}), 'Hall_Rug': Asset(hall_rug, {'reach': .3, 'on_ground': True}),
}
for piece, make in PIECES.items():
    ASSETS |= with_levels(piece, make, {'reach': .3, 'on_ground': True}, .3, 2, alike_from=2)
