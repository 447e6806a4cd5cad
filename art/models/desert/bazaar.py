"""What is sold, stored and hung up in the desert town.  Origin on the ground under the middle, unless said otherwise."""
import math
from functools import partial

from kit.asset import Asset, with_levels
from kit.maths import turn
from kit.model import Model
from kit.shapes import OPEN, Detail, box, lathe, loft
from kit.sheets import both_sides, cloth, oblong, painted, sag

FOLDER = 'bazaar'

UPRIGHT = turn(pitch=-90)
DYES = ['madder', 'saffron', 'indigo', 'teal', 'plum']
FINE = .03                  # metres that a pixel may measure while straps and bands still show


def standing(profile, sides, at=(0, 0, 0), caps=(False, True), **more):
    """(height, radius) pairs turned about an upright axis."""
    return lathe(profile, sides, at, UPRIGHT, caps=caps, **more)


def pole(model, x, z, height, radius=.045):
    model.add(standing([(0, radius), (height, radius * .8)], 5, (x, 0, z)), 'wood_dark', smooth=80)


# ---------------------------------------------------------------- wares
def jar(model, at, height, paint='terracotta', band='limewash'):
    profile = [(0, .17), (.42, .37), (.6, .36), (.84, .15), (1, .2)]
    model.add(standing([(y * height, radius * height) for y, radius in profile], 8, at),
              lambda middle, normal: 'recess' if normal.y > .99 else band if .42 < (middle.y - at[1]) / height < .6 else paint, smooth=60)


def amphora(model, at, height, paint='terracotta', band='limewash'):
    """A jar to be seen from near, with a lip, two handles and a painted belly."""
    pixels = height / Detail.pixel if Detail.pixel else math.inf
    sides, vessel = 10, Model()

    def belly(middle, normal):
        if normal.y > .99:
            return 'recess'
        gap = .46 < middle.y < .56 and round(math.atan2(middle.z, middle.x) / math.tau * sides) % 2
        return band if .42 < middle.y < .6 and not gap else paint
    curve = [(0, .17), (.2, .3), (.42, .37), (.47, .375), (.55, .37), (.6, .355), (.74, .24), (.85, .15), (.93, .145), (.95, .19), (1, .19)]
    if not Detail.bevels:
        curve = [place for place in curve if place[0] not in (.74, .93)]
    if pixels > 90:
        vessel.add(standing(curve, sides, all_sides=True), belly, smooth=50)
    else:
        jar(model, at, height, paint, band)
    handle = [((.13, .9, 0), .018, .03), ((.27, .9, 0), .018, .03), ((.3, .8, 0), .018, .03), ((.25, .7, 0), .018, .03)]
    if pixels > 60:
        vessel.add(loft(handle if pixels > 90 else handle[::2] + handle[3:], 4, caps=OPEN), paint, smooth=60, mirror=True)
    model.add_model(vessel, at, scale=height)


def heap(model, at, radius, height, holder, filling):
    """A basket or an open sack, filled to a point."""
    model.add(standing([(0, radius * .8), (height, radius)], 8, at, OPEN), holder, smooth=60)
    model.add(standing([(height, radius), (height + .02, radius * .85), (height + radius * .8, 0)], 8, at, OPEN),
              lambda middle, _: holder if middle.y < at[1] + height + .02 else filling, smooth=50)


def fruit(model, at, paint, radius=.085):
    """A tray of it."""
    x, y, z = at
    model.add(box((.62, .12, .5), (x, y + .06, z)), lambda _, normal: paint if normal.y > .5 else 'wood')
    for right, ahead, up in ((-.19, .11, 0), (0, .12, 0), (.19, .1, 0), (-.17, -.1, .02), (.18, -.11, .02), (0, -.04, .08)):
        model.add(standing([(-.05, radius * .8), (radius * .4, radius), (radius * 1.1, 0)], 5, (x + right, y + .14 + up, z + ahead), OPEN),
                  paint, smooth=90)


def jars():
    """2 x 1.3 m."""
    model = Model()
    amphora(model, (-.45, 0, -.1), 1.35)
    amphora(model, (.48, 0, -.2), 1.05, 'adobe', 'terracotta')
    amphora(model, (.15, 0, .42), .65, 'glaze', 'glaze_dark')
    jar(model, (.78, 0, .38), .5)
    return model


def great_jar():
    model = Model()
    amphora(model, (0, 0, 0), 1.7, band='glaze')
    return model


def jar_shelf():
    """3 m long and 2 m high, with a back of boards."""
    model = Model()
    model.add(box((3, 2, .06), (0, 1, 0)), 'planks')
    model.add(box((.08, 2.05, .9), (1.5, 1.025, 0)), 'wood_dark', mirror=True)
    for level, y in enumerate((.12, 1.05)):
        model.add(box((2.95, .05, .86), (0, y, 0)), 'wood')
        for i in range(8):
            paint = ('terracotta', 'glaze', 'terracotta', 'limewash', 'glaze_dark')[(i + 2 * level) % 5]
            jar(model, (-1.08 + i % 4 * .72, y + .025, .24 if i < 4 else -.24), .55 + .07 * ((i + level) % 3), paint, 'adobe')
    return model


def spice_sacks():
    model = Model()
    for (x, z, height), paint in zip(((-.65, -.2, .7), (0, -.25, .8), (.66, -.18, .65), (-.33, .33, .42), (.35, .35, .38)),
                                     ('saffron', 'madder', 'olive', 'orange', 'plum')):
        heap(model, (x, 0, z), .32, height, 'sack' if z < 0 else 'wicker', paint)
    return model


def bales():
    """2.6 x 1.3 m and higher than a man."""
    model = Model()
    for x, y, yaw, paint in ((-.66, 0, 3, 'sack'), (.66, 0, -4, 'sack_dark'), (-.58, .75, -7, 'wicker'), (.68, .75, 6, 'sack')):
        bale = Model()
        bale.add(box((1.22, .76, 1.15), bevel=.07), paint)
        for right in (-.33, .33) if Detail.pixel < FINE else ():
            bale.add(box((.05, .78, 1.17), (right, 0, 0)), 'strap')
        bale.add(box((.2, .77, 1.16)), 'signal' if x * (y - .3) > 0 else 'door_blue')
        model.add_model(bale, (x, y + .38, 0), turn(yaw=yaw))
    rolled_rugs(model, (0, 1.5, 0), 1.4)
    return model


def rolled_rugs(model, at, length):
    """A pile of five that lie along z."""
    for (x, y), paint in zip(((-.38, .19), (0, .19), (.38, .19), (-.19, .52), (.19, .52)), DYES):
        end = length / 2
        profile = [(-end, .2), (.15 - end, .2), (.25 - end, .2), (end - .25, .2), (end - .15, .2), (end, .2)]
        middle = at[2] + x * y * .8
        model.add(lathe(profile if Detail.pixel < FINE else profile[::5], 6, (at[0] + x, at[1] + y, middle), all_sides=True),
                  lambda spot, _: 'cotton' if .15 < end - abs(spot.z - middle) < .25 else paint, smooth=70)


# ---------------------------------------------------------------- rugs and cloth
def rug(ground, border, width=1.8, length=2.7):
    """It stands on its origin and looks along +z."""
    model = Model()
    for layer, (inset, paint) in enumerate(((0, border), (.12, 'cotton'), (.18, ground))):
        model.add(painted(oblong(width - 2 * inset, length - 2 * inset), .006 * layer, y=inset), paint)
    for share, size in ((.22, .15), (.5, .3), (.78, .15)):
        for layer, (part, paint) in enumerate(((1, 'cotton'), (.78, border), (.35, 'saffron'))):
            reach = size * part * width
            model.add(painted([(-reach, 0), (0, reach), (reach, 0), (0, -reach)], .018 + .006 * layer, y=length * share), paint)
    return model


def lying_rug(ground, border):
    model = Model()
    model.add_model(rug(ground, border), (0, .02, 1.35), UPRIGHT)
    return model


def rug_rack():
    """4 m long and 2.6 m high; nobody sees through."""
    model = Model()
    for x in (-2, 2):
        pole(model, x, 0, 2.7, .06)
    model.add(box((4.3, .08, .08), (0, 2.55, 0)), 'wood_dark')
    for x, ground, border in ((-.97, 'madder', 'indigo'), (.97, 'teal', 'plum')):
        for yaw in (0, 180):
            model.add_model(rug(ground, border, 1.85, 2.3), (x, .25, .02 - yaw / 4500), turn(yaw=yaw))
    return model


def tea_corner():
    model = lying_rug('madder', 'indigo')
    for x, z, yaw, paint in ((-.55, -1, 20, 'saffron'), (.5, -1.05, -10, 'teal'), (-.4, 1, 50, 'plum')):
        model.add(box((.62, .2, .62), (x, .13, z), .08, turn(yaw=yaw)), paint, smooth=70)
    model.add(standing([(0, .28), (.24, .2), (.25, .45), (.28, .47)], 10), 'brass')
    jar(model, (.08, .28, 0), .3, 'copper', 'brass')
    return model


def drying_cloth():
    """Five lengths on a frame 7 m long and 4 m high."""
    model = Model()
    for x in (-3.5, 3.5):
        pole(model, x, 0, 4.2, .08)
    model.add(box((7.4, .1, .1), (0, 4, 0)), 'wood_dark')
    for i, paint in enumerate(DYES):
        def place(across, along):
            folds = (.02 + .08 * along) * math.sin(across * 14 + i * 2 + along)
            return -3.3 + i * 1.33 + across * 1.27, 3.97 - along * (3.5 + .12 * (i * 2 % 3)), folds
        cloth(model, place, [paint] * 10, 2)
    return model


def cloth_line():
    """Dyed lengths high over a yard, between two poles 14 m apart along x."""
    model = Model()
    for x in (-7, 7):
        pole(model, x, 0, 6.2, .09)
    cloth(model, lambda across, along: ((along - .5) * 14, 6.1 - .8 * sag(along) + .04 * across, 0), ['strap'], 11)
    for i in range(11):
        def place(across, along):
            share = (i + .08 + across * .84) / 11
            return (share - .5) * 14, 6.1 - .8 * sag(share) - along * (1.7 + .3 * (i * 2 % 3)), .3 * along * math.sin(across * 4 + i * 2)
        cloth(model, place, [DYES[i * 2 % 5]] * 2, 1)
    return model


def sun_sail(paint):
    """3.6 m wide, over a street of 11 m along z.  The origin is at the height of its ends."""
    model = Model()
    cloth(model, lambda across, along: ((across - .5) * (3.6 - .6 * sag(along)), -.7 * sag(along), (along - .5) * 9.4),
          [paint, 'cotton', paint, paint, paint, 'cotton', paint], 6)
    for z in (-1, 1):
        model.add(box((3.8, .06, .06), (0, 0, z * 4.7)), 'wood_dark')
        model.add(box((.025, .025, 1), (1.7, 0, z * 5.2)), 'strap', mirror=True)
        model.add(box((.08, 2.6, .08), (1.7, -1.2, z * 5.65)), 'wood_dark', mirror=True)
    return model


def lantern(model, at, paint):
    model.add(standing([(-.5, 0), (-.42, .1), (-.22, .14), (-.1, .04), (0, .01)], 6, at, OPEN),
              lambda middle, _: paint if -.42 < middle.y - at[1] < -.22 else 'brass', smooth=1)


def pennants():
    """A line of 11 m along z with flags and lanterns.  The origin is at the height of its ends, which stand on short poles."""
    model = Model()
    count = 20
    points = [(0, -.8 * sag(i / count), (i / count - .5) * 11.2) for i in range(count + 1)]
    for i, (near, far) in enumerate(zip(points, points[1:])):
        both_sides(model, [near, far, (0, far[1] + .03, far[2]), (0, near[1] + .03, near[2])], 'strap')
        if i % 5 == 2:
            lantern(model, (0, (near[1] + far[1]) / 2, (near[2] + far[2]) / 2), DYES[i // 5])
        else:
            both_sides(model, [near, (0, far[1], far[2] - .08), (.06, near[1] - .55, near[2] + .24)], DYES[i * 2 % 5])
    for z in (-5.6, 5.6):
        model.add(box((.07, 1.9, .07), (0, -.85, z)), 'wood_dark')
    return model


def awning(model, width, depth, high, low, paint, back=0):
    """Striped, falling along +z, with a scalloped hem."""
    stripes = [paint if i % 2 == 0 else 'cotton' for i in range(round(width / .9) * 2 + 1)]
    cloth(model, lambda across, along: ((across - .5) * width, high + (low - high) * along - .14 * sag(along), back + along * depth),
          stripes, 3)
    step = width / len(stripes)
    for i, stripe in enumerate(stripes):
        left = i * step - width / 2
        hem = [(0, 0), (step, 0), (step, -.15), (step / 2, -.26), (0, -.15)]
        both_sides(model, [(left + x, low + y, back + depth) for x, y in hem], stripe)


def tent():
    """7 x 5 m, open to the front."""
    model = Model()
    stripes = ['madder', 'seat', 'cotton', 'seat', 'madder', 'saffron', 'madder', 'seat', 'cotton', 'seat', 'madder']

    def roof(across, along):
        return (across - .5) * 7, 2.1 + 1.2 * (1 - abs(2 * along - 1)) ** 1.5 * (1 - .7 * abs(2 * across - 1)), (along - .5) * 5
    cloth(model, roof, stripes, 6)
    cloth(model, lambda across, along: ((across - .5) * 7, 2.1 * along, -2.9 + .4 * along), stripes, 1)
    for side in (-1, 1):
        cloth(model, lambda across, along: (side * (3.9 - .4 * along), 2.1 * along, -2.7 + across * 3.6), stripes[:5], 1)
        for z in (-2.45, 2.45):
            pole(model, side * 3.45, z, 2.3)
    pole(model, 0, 0, 3.5, .06)
    model.add_model(tea_corner(), (-1.6, 0, 0), turn(yaw=80))
    model.add_model(lying_rug('indigo', 'saffron'), (1.7, 0, .4), turn(yaw=10))
    return model


# ---------------------------------------------------------------- the market
def stall(paint, wares):
    """3.2 x 2.4 m; the customers stand at +z."""
    model = Model()
    model.add(box((2.9, .85, 1.1), (0, .425, .3)), 'planks')
    model.add(box((3, .06, 1.2), (0, .88, .3)), 'wood_dark')
    model.add_model(rug(paint, 'indigo' if paint != 'indigo' else 'madder', .7, 2.4), (1.2, .47, .86), turn(roll=90))
    for x in (-1.5, 1.5):
        pole(model, x, -.9, 2.85)
        pole(model, x, .9, 2.4)
    awning(model, 3.3, 2.4, 2.85, 2.35, paint, -1)
    lantern(model, (1.1, 2.3, 1), 'saffron')
    for i in range(8):
        wares(model, (-1.05 + i % 4 * .7, .91, .6 if i < 4 else .02), i)
    return model


def fruits(model, at, i):
    fruit(model, at, ('orange', 'leaf_light', 'madder', 'saffron', 'plum')[i % 5])


def spices(model, at, i):
    heap(model, at, .27, .1 if i < 4 else .28, 'brass' if i < 4 else 'wicker', ('saffron', 'madder', 'olive', 'orange', 'seat')[i % 5])


def pots(model, at, i):
    jar(model, at, .38 if i < 4 else .62, ('glaze', 'terracotta', 'glaze_dark', 'brass', 'limewash')[i % 5], 'adobe')


def bolts(model, at, i):
    for level in range(2 + i // 4 + i % 2):
        model.add(box((.56, .11, .48), (at[0], at[1] + .055 + .11 * level, at[2]), turn=turn(yaw=level * 7 - i)), DYES[(i + 2 * level) % 5])


def handcart(paint, load):
    """1.7 m wide and 3.2 m long."""
    model = Model()
    model.add(box((1.3, .55, 2), (0, .85, 0), taper=(1.1, 1.05)), 'planks')
    for y, width in ((.62, 1.38), (1.07, 1.5)):
        model.add(box((width, .1, width + .68), (0, y, 0)), paint)
    model.add(box((.07, .07, 3.1), (.55, .56, .55)), 'wood', mirror=True)
    model.add(box((.07, .56, .07), (.55, .28, .9)), 'wood_dark', mirror=True)
    model.add(lathe([(-.04, .46), (-.04, .56), (.04, .56), (.04, .46), (-.04, .46)], 12, (.82, .55, -.25), turn(yaw=90), caps=OPEN),
              'wood_dark', mirror=True)
    for pitch in (0, 60, 120):
        model.add(box((.05, .06, 1), (.82, .55, -.25), turn=turn(pitch)), 'wood', mirror=True)
    load(model)
    return model


def melons(model):
    for i in range(12):
        model.add(standing([(0, .19), (.12, .23), (.26, .15), (.3, 0)], 6, (-.44 + i % 3 * .44, 1.1, -.72 + i // 3 * .48), OPEN),
                  'leaf' if i % 5 else 'flower_warm', smooth=90)


def rugs(model):
    rolled_rugs(model, (0, 1.08, 0), 2.3)


# ---------------------------------------------------------------- water and green
def basin(model, radius, height, sides, wall, filling, at=(0, 0, 0), edge='limewash'):
    model.add(standing([(0, radius), (height - .12, radius)], sides, at, OPEN), wall)
    outer, inner = radius + .06, radius - .22       # the filling lies above the rim's lower side, or a wide one is inside out
    rim = [(height - .12, radius), (height - .12, outer), (height, outer), (height, inner), (height - .11, inner)]
    model.add(standing(rim, sides, at), lambda middle, normal: filling if normal.y > .9 and middle.y < at[1] + height - .1 else edge)


def dye_vats(first):
    """Four of them on 4.4 x 4.4 m, up to the hip."""
    model = Model()
    for i in range(4):
        basin(model, 1.08, (1.05, .9, .85, 1)[i], 10, 'bricks' if i % 2 else 'clay_pale', DYES[(first + i) % 5],
              (i % 2 * 2.2 - 1.1, 0, i // 2 * 2.2 - 1.1), 'adobe')
    return model


def well():
    model = Model()
    basin(model, 1.15, 1, 8, 'mosaic', 'water')
    model.add(box((.25, 1.9, .3), (1, 1.9, 0), .03), 'limewash', mirror=True)
    model.add(box((2.7, .14, .14), (0, 2.7, 0)), 'wood_dark')
    model.add(box((.025, .9, .025), (0, 2.2, 0)), 'strap')
    model.add(standing([(0, .13), (.3, .18)], 7, (0, 1.45, 0), (True, True)), 'copper')
    return model


def fountain():
    """6 m across."""
    model = Model()
    basin(model, 3, .85, 8, 'mosaic', 'water')
    bowl = standing([(.6, .7), (1, .35), (1.7, .3), (2, 1.25), (2.1, 1.25)], 8)
    model.add(bowl, lambda _, normal: 'water' if normal.y > .9 else 'limewash')
    model.add(standing([(2.1, .2), (2.7, .13), (2.9, .55), (2.96, .55), (3, .12), (3.5, 0)], 8), 'glaze')
    return model


def shrub(model, at, radius, flowers, in_bloom=False):
    """A clump of leaves with so many flowers on it, most of them on top and at the front.  in_bloom: they hide the leaves."""
    twist = at[0] * 7 + at[1] * 13
    profile = [(-radius, 0), (-radius * .5, radius * .85), (radius * .4, radius), (radius, 0)]
    paint = 'blossom_dark' if in_bloom else 'leaf' if math.sin(twist * 3) > 0 else 'leaf_dark'
    model.add(lathe(profile, 5, at, turn(twist * 25, twist * 40)), paint, smooth=1)
    for i in range(flowers):
        facing = turn(-85 + 105 * i / flowers, twist * 50 + i * 137)
        model.add(lathe([(radius * .7, radius * .45), (radius * 1.1, 0)], 3, at, facing, caps=OPEN), 'blossom', smooth=1)


def planter():
    """3 x 1.1 m, with a hedge in flower."""
    model = Model()
    model.add(box((3, .7, 1.1), (0, .35, 0)), 'mosaic')
    model.add(box((3.12, .12, 1.22), (0, .74, 0), .02), 'limewash')
    for i in range(14):
        shrub(model, (-1.24 + i * .19, .98 + .07 * (i % 3), .2 - .4 * (i % 2)), .33, 3)
    return model


def creeper():
    """It climbs 4.5 m up a wall that lies behind its origin."""
    model = Model()
    jar(model, (0, 0, .35), .8)
    model.add(box((.06, 2.4, .06), (.08, 1.8, .2), turn=turn(-6, roll=-4)), 'bark')
    for i in range(18) if Detail.bevels else range(0, 18, 2):
        height = 4.4 - 2.6 * (i / 18) ** 2
        at = math.sin(i * 2.4) * (height - 1.6) * .65, height + .2 * math.cos(i * 5), .15 + .08 * (i % 3)
        shrub(model, at, (.36 + .05 * (i % 4)) * (1 if Detail.bevels else 1.25), 6, i % 3 < 2)
    return model


def prop(name, make, smallest=.35, levels=2, **more):
    return with_levels(name, make, {'reach': .5, 'strength': .6, 'on_ground': True}, smallest, levels, **more)


AIRY = {'reach': .01, 'rays': 4}
ASSETS = {
    **prop('Jars', jars, .1, 3), **prop('Great_Jar', great_jar, .1, 3), **prop('Jar_Shelf', jar_shelf, .6),
    **prop('Spice_Sacks', spice_sacks, .3),
    **prop('Bales', bales, levels=3), **prop('Tea_Corner', tea_corner, alike_from=2), **prop('Rug_Rack', rug_rack),
    **prop('Melon_Cart', partial(handcart, 'door_blue', melons)),
    **prop('Rug_Cart', partial(handcart, 'signal', rugs)),
    **prop('Stall_Fruit', partial(stall, 'madder', fruits)), **prop('Stall_Spices', partial(stall, 'indigo', spices)),
    **prop('Stall_Pots', partial(stall, 'saffron', pots)), **prop('Stall_Cloth', partial(stall, 'teal', bolts)),
    **prop('Dye_Vats_Warm', partial(dye_vats, 4)), **prop('Dye_Vats_Cool', partial(dye_vats, 1)),
    **prop('Desert_Well', well), **prop('Tiled_Fountain', fountain), **prop('Tiled_Planter', planter),
    **prop('Creeper', creeper, .5),
    'Rug_Red': Asset(partial(lying_rug, 'madder', 'teal'), AIRY), 'Rug_Blue': Asset(partial(lying_rug, 'indigo', 'madder'), AIRY),
    'Sun_Sail_Red': Asset(partial(sun_sail, 'madder'), AIRY), 'Sun_Sail_Gold': Asset(partial(sun_sail, 'saffron'), AIRY),
    'Sun_Sail_Teal': Asset(partial(sun_sail, 'teal'), AIRY), **with_levels('Pennants', pennants, AIRY, .54, 2),
    **with_levels('Drying_Cloth', drying_cloth, AIRY), 'Cloth_Line': Asset(cloth_line, AIRY), **with_levels('Caravan_Tent', tent, AIRY, 1),
}
