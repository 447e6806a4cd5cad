"""The town's sea front: the big wheel, boats and the beach.  Fronts face +z."""
import math
from functools import partial

from kit.asset import Asset, with_levels
from kit.maths import Vector, turn
from kit.model import Model
from kit.shapes import Detail, box, lathe, plate, prism
from kit.struts import strut
from kit.timber import beam, hoop, standing
from models.country.gardens import tow_bar, wheels
from models.town.harbour import hull

FOLDER = 'seafront'

WHEEL_RADIUS, AXLE_HEIGHT, CABINS = 11, 14.2, 12


def wheel():
    """Its axle lies along z, through the origin."""
    model = Model()

    def at(i, radius, z):
        return radius * math.sin(i * math.tau / CABINS), radius * math.cos(i * math.tau / CABINS), z
    model.add(lathe([(-1.6, .9), (1.6, .9)], 12), 'steel_red')
    for i in range(CABINS):
        model.add(strut(at(i, WHEEL_RADIUS, -1.1), at(i, WHEEL_RADIUS, 1.1), .12), 'iron')
        for z in (-1.1, 1.1):
            model.add(strut((0, 0, z), at(i, WHEEL_RADIUS, z), .17), 'livery_white')
            for radius, paint in ((WHEEL_RADIUS, 'steel_red'), (7, 'hazard_yellow')):
                model.add(strut(at(i, radius, z), at(i + 1, radius, z), .2), paint)
            for other in (i - .5, i + .5):
                model.add(strut(at(i, 7, z), at(other, WHEEL_RADIUS * .966, z), .09, 3), 'livery_white')
    return model


def wheel_stand():
    model = Model()
    for z in (-1, 1):
        model.add(strut((6, 0, z * 3), (0, AXLE_HEIGHT, z * 1.8), .5), 'steel_blue', mirror=True)
        model.add(strut((-3.4, 6, z * 2.5), (3.4, 6, z * 2.5), .25), 'steel_blue')
        model.add(box((1.2, .6, 1.2), (6, .3, z * 3), .05), 'concrete', mirror=True)
    model.add(lathe([(-2.2, .5), (2.2, .5)], 10, (0, AXLE_HEIGHT, 0)), 'hazard_yellow')
    model.add(box((9, .5, 5), (0, .25, 0), .04), 'planks')
    return model


def cabin(paint):
    """Hangs from its origin."""
    model = Model()
    model.add(standing([(-2.4, .6), (-2.1, .95), (-1.5, 1), (-1.5, .9), (-1.9, .8)], 8), paint, smooth=1)
    model.add(standing([(-.6, 1.05), (-.15, .2), (0, .05)], 8), paint, smooth=1)
    for z in (-.65, .65):
        model.add(strut((.65, -1.5, z), (.65, -.6, z), .06, 3), 'livery_white', mirror=True)
    return model


def by_turns(count, *paints):
    """Paint for something round and upright, in so many sectors."""
    return lambda centre, _: paints[int((math.atan2(centre.x, centre.z) + math.pi) / math.tau * count) % len(paints)]


def wooden_horse(paint):
    """On its pole; it looks along +x."""
    model = Model()
    model.add(strut((0, .3, 0), (0, 3.1, 0), .06), 'brass')
    side = [(-.55, .95), (.4, .95), (.6, 1.5), (.85, 1.4), (.92, 1.55), (.55, 1.9), (.25, 1.35), (-.55, 1.35)]
    model.add(plate(side, -.14, .14, bevel=.04), paint)
    model.add(box((.42, .3, .32), (-.1, 1.25, 0)), 'madder')
    for start, end in (((.3, 1), (.7, .7)), ((-.45, 1), (-.7, .5)), ((-.55, 1.3), (-.85, .95))):
        model.add(strut((*start, 0), (*end, 0), .1), paint)
    return model


def roundabout():
    """7 m across."""
    model = Model()
    model.add(standing([(0, 3.3), (.3, 3.3), (.3, .8)], 16), lambda _, normal: 'wood' if normal.y > .5 else 'rail_red')
    model.add(standing([(.3, .8), (3.2, .8)], 8, phase=0, all_sides=True), by_turns(8, 'mirror', 'petal'), smooth=1)
    model.add(standing([(2.8, 3.5), (3.25, 3.5)], 16, phase=0, all_sides=True, caps=(False, False)),
              by_turns(16, 'saffron', 'indigo'), smooth=1)
    model.add(standing([(3.2, 3.6), (4, 1.4), (5, .1), (5.6, 0)], 16, phase=0, all_sides=True), by_turns(16, 'madder', 'cotton'), smooth=1)
    for i in range(8):
        facing = turn(yaw=i * 45)
        model.add_model(wooden_horse(('wood_white', 'toy_tan', 'toy_slate')[i % 3]), facing @ Vector((0, i % 2 * .25, 2.5)), facing)
    return model


def flying_gull():
    """Along +z."""
    model = Model()
    model.add(lathe([(-.35, 0), (-.1, .08), (.15, .08), (.36, 0)], 5), 'gauze', smooth=60)
    model.add(plate([(0, 0), (.35, .14), (.8, .04), (.35, .18), (0, .05)], -.08, .14), 'gauze', mirror=True)
    return model


def yacht(paint, under_sail):
    """8 m long.  Origin on the water."""
    model = Model()
    stations = [(-3.6, .9, .4, -.5), (-1.5, 1.3, .8, 0), (1, 1.25, .7, 0), (3, .7, .3, .4), (4.4, .05, .03, 1.2)]
    hull(model, stations, [(-.5, 'dock_keel'), (.12, paint), (.6, 'livery_white'), (.8, '')], 'wood')
    model.add(box((1.6, .55, 2.8), (0, 1.07, .2), .06, taper=(.85, .8)), 'livery_white')
    model.add(box((1.56, .16, 1.6), (0, 1.1, .2)), 'dock_window')
    model.add(strut((0, .8, 1.2), (0, 10, 1.2), .13, 5), 'steel_pale')
    model.add(strut((0, 2, 1.2), (0, 2, -2.6), .12 if under_sail else .3, 5, (True, True)), paint)
    for foot in ((0, .8, 4.3), (0, .8, -3.5), (1.2, .8, 1), (-1.2, .8, 1)) if Detail.bevels else ():
        model.add(strut((0, 9.8, 1.2), foot, .03, 3), 'iron')
    if under_sail:
        model.add(prism([(1.1, 2.1), (1.1, 9.8), (-1.4, 5.5), (-2.6, 2.1)], -.02, .02), 'cotton')
        model.add(prism([(4.1, 1.2), (1.4, 9), (1.5, 1.5)], -.02, .02), 'madder')
    return model


def boat_on_trailer():
    """1.9 x 5.6 m."""
    model, boat = Model(), Model()
    stations = [(-2.2, .85, .5, 0), (.3, .95, .45, 0), (1.6, .6, .2, .3), (2.5, .05, .03, .8)]
    hull(boat, stations, [(0, 'livery_navy'), (.45, 'livery_white'), (.75, '')], 'linen_blue')
    boat.add(box((1.3, .35, .06), (0, .9, .5), turn=turn(pitch=-25)), 'dock_window')
    boat.add(box((.35, .9, .4), (0, .6, -2.4), .06), 'gun_black')
    model.add_model(boat, (0, .6, 0))
    model.add(box((1.5, .12, 3.2), (0, .52, -.3)), 'zinc')
    wheels(model, .88, -.6)
    tow_bar(model, 1.2, 3.1)
    return model


def sunshade(paint):
    """With two deck chairs that face +z."""
    model = Model()
    model.add(strut((0, -.3, 0), (0, 2.4, 0), .05), 'wood_white')
    model.add(standing([(1.9, 1.35), (2.05, 1.35), (2.45, 0)], 12, phase=0, all_sides=True), by_turns(12, 'cotton', paint), smooth=1)
    model.add(prism([(-.5, .9), (.05, .25), (.7, .4), (.7, .37), (.05, .22), (-.52, .88)], .55, 1.1), paint, mirror=True)
    for x in (.53, 1.12):
        for start, end in (((x, .92, -.52), (x, -.1, .6)), ((x, .42, .72), (x, -.1, -.6))):
            model.add(strut(start, end, .04), 'wood', mirror=True)
    return model


def railing():
    """3 m along x."""
    model = Model()
    model.add(standing([(0, .08), (1.05, .06), (1.1, .09), (1.2, 0)], 5, (-1.5, 0, 0), caps=(False, False)), 'steel_blue_dark')
    for y, width in ((.4, .04), (.7, .04), (1, .07)):
        model.add(strut((-1.5, y, 0), (1.5, y, 0), width), 'livery_white')
    return model


def jetty():
    """Boards on posts, 2.4 m wide and 6 along z.  The origin is on top."""
    model = Model()
    model.add(box((2.4, .16, 6), (0, -.08, 0)), 'planks')
    model.add(standing([(-3, .14), (.6, .14)], 6, (1.25, 0, 2.6)), 'timber_dark', mirror=True)
    model.add(beam((-1.2, -.28, 2.6), (1.2, -.28, 2.6), .2), 'timber_dark')
    return model


def anchor():
    """A monument, 3.6 m high."""
    model = Model()
    model.add(box((2.6, .7, 1.6), (0, .35, 0), .06), 'travertine_dark')
    model.add(strut((0, .8, 0), (0, 3.2, 0), .2, 6), 'iron')
    model.add(hoop(.17, .28, .1, 10, (0, 3.4, 0)), 'iron')
    model.add(box((1.5, .18, .18), (0, 2.8, 0), .03), 'wood_dark')
    model.add(plate([(0, .68), (.6, .85), (1.05, 1.35), (1.25, 1.3), (1.1, 1.9), (.7, 1.5), (.88, 1.45), (.5, 1.08), (0, .98)], -.1, .1),
              'iron', mirror=True)
    return model


NEAR, AFLOAT = {'reach': .4, 'rays': 16, 'on_ground': True}, {'reach': .4, 'rays': 16}

ASSETS = {
    'Big_Wheel_Rim': Asset(wheel, AFLOAT), 'Big_Wheel_Stand': Asset(wheel_stand, NEAR),
    'Big_Wheel_Cabin_Red': Asset(partial(cabin, 'steel_red'), AFLOAT), 'Big_Wheel_Cabin_Blue': Asset(partial(cabin, 'site_label'), AFLOAT),
    'Big_Wheel_Cabin_Yellow': Asset(partial(cabin, 'hazard_yellow'), AFLOAT),
    **with_levels('Yacht_Blue', partial(yacht, 'livery_navy', False), AFLOAT),
    **with_levels('Yacht_Red', partial(yacht, 'livery_red', False), AFLOAT),
    'Yacht_Sailing': Asset(partial(yacht, 'livery_white', True), AFLOAT), **with_levels('Boat_Trailer', boat_on_trailer, NEAR, .6),
    **with_levels('Sunshade_Red', partial(sunshade, 'madder'), NEAR, 1.2),
    **with_levels('Sunshade_Teal', partial(sunshade, 'teal'), NEAR, 1.2),
    **with_levels('Roundabout', roundabout, NEAR, 1), 'Gull_Flying': Asset(flying_gull, AFLOAT),
    'Sea_Railing': Asset(railing, AFLOAT), 'Jetty': Asset(jetty, AFLOAT), 'Anchor': Asset(anchor, NEAR),
}
