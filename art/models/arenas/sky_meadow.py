"""The animals' arena: its tiles of turf, and the isles, clouds and balloons that float round it."""
import math
import random
from functools import partial

from kit.asset import Asset
from kit.maths import Vector, turn
from kit.model import Model
from kit.shapes import box, lathe, loft

FOLDER = 'maps/Kestrove'

UPRIGHT = turn(-90)
BLOOMS = ('toy_white', 'toy_pink', 'toy_gold', 'toy_sky')


def soil(model, rng):
    """What hangs below a tile."""
    model.add(box((1.5, .42, 1.5), (0, -.39, 0), .04, taper=(1.22, 1.22)), 'toy_soil')
    model.add(box((.7, .36, .7), (0, -.78, 0), .04, taper=(1.9, 1.9)), 'toy_brown')
    for side in range(4):
        facing = turn(yaw=90 * side)
        model.add(box((.26, .14, .2), facing @ Vector((rng.uniform(-.5, .5), -.42, .78)), .03, facing), 'toy_grey')


def tile(seed, turf):
    """Its top is at the origin, 1.92 m wide."""
    model, rng = Model(), random.Random(seed)
    model.add(box((1.92, .2, 1.92), (0, -.1, 0), .045), turf)
    soil(model, rng)
    for side in range(4):
        facing = turn(yaw=90 * side)
        for x in (-.62, 0, .62):
            model.add(box((rng.uniform(.25, .42), rng.uniform(.14, .3), .07), facing @ Vector((x, -.2, .915)), 0, facing), turf)
    for i in range(7):
        angle, away = i * 2.4 + seed, rng.uniform(.4, .82)
        at = Vector((math.cos(angle) * away, 0, math.sin(angle) * away))
        if i < seed % 4:
            flower(model, at, rng.choice(BLOOMS))
        else:
            for dx, high in ((-.04, .07), (0, .12), (.04, .08)):
                model.add(box((.035, high, .035), at + Vector((dx, high / 2, dx * .6))), 'toy_leaf')
    return model


def flower(model, at, paint):
    model.add(box((.025, .12, .025), at + Vector((0, .06, 0))), 'toy_leaf')
    for size in ((.19, .03, .065), (.065, .03, .19)):
        model.add(box(size, at + Vector((0, .125, 0))), paint)
    model.add(box((.066, .04, .066), at + Vector((0, .135, 0))), 'toy_orange')


def cracked_tile():
    """Withered and in pieces: nobody should want to stay on it."""
    model, rng = Model(), random.Random(3)
    soil(model, rng)
    model.add(box((1.8, .1, 1.8), (0, -.14, 0)), 'toy_red')
    for z, cuts in ((-.65, (-.96, -.1, .96)), (0, (-.96, -.45, .4, .96)), (.65, (-.96, .15, .96))):
        for left, right in zip(cuts, cuts[1:]):
            tilt = turn(*(rng.uniform(-3, 3) for _ in range(3)))
            model.add(box((right - left - .07, .17, .58), ((left + right) / 2, -.085, z), .035, tilt),
                      rng.choice(('toy_orange', 'toy_mane')))
    return model


def isle():
    """A piece of meadow, 9 m across, on a point of earth."""
    model, rng = Model(), random.Random(5)
    bulges = [rng.uniform(.88, 1.1) for _ in range(11)]

    def uneven(shape):
        for vertex in shape.verts:
            bulge = bulges[int(math.atan2(vertex.co.z, vertex.co.x) / math.tau * 11 % 11)]
            vertex.co.x, vertex.co.z = vertex.co.x * bulge, vertex.co.z * bulge
        return shape

    model.add(uneven(lathe([(-.6, 4.4), (-.15, 4.6), (0, 4.3), (.05, 0)], 11, turn=UPRIGHT)), 'toy_turf', smooth=20)
    model.add(uneven(lathe([(-6.5, 0), (-4.4, 1.5), (-3.2, 2), (-2.2, 3.4), (-.5, 4.2)], 11, turn=UPRIGHT)),
              lambda middle, _: 'toy_soil' if middle.y > -2.2 else 'toy_brown', smooth=1)
    return model


def cloud():
    """About 12 m long."""
    model, rng = Model(), random.Random(2)
    for x, z, radius in ((0, 0, 2.8), (-3, .5, 2.1), (3, -.4, 2.2), (-5, -.2, 1.3), (5.1, .4, 1.4), (1.2, 2.2, 1.8), (-1.3, -2.1, 1.8)):
        profile = [(math.sin(a) * radius * (.8 if a > 0 else .35), math.cos(a) * radius) for a in (-1, -.4, 0, .4, .8, 1.2)]
        model.add(lathe([(-radius * .35, 0), *profile, (radius * .8, 0)], 10, (x, 0, z), UPRIGHT, rng.random()), 'toy_cloud', smooth=180)
    return model


def balloon(paint):
    """7 m high, with the basket at its origin."""
    model = Model()
    profile = [(1.7, .5), (2.5, 1.3), (3.5, 2.1), (4.6, 2.45), (5.7, 2.15), (6.5, 1.3), (6.85, 0)]
    model.add(lathe(profile, 16, turn=UPRIGHT, phase=0, all_sides=True),
              lambda middle, _: paint if int(math.atan2(middle.z, middle.x) % math.tau / math.tau * 16) % 2 else 'toy_white', smooth=60)
    model.add(box((.8, .6, .8), (0, .3, 0), .05, taper=(1.15, 1.15)), 'wicker')
    for z in (-.38, .38):
        model.add(loft([((.4, .6, z), .025, .025), ((.4, 1.85, z), .025, .025)], 4), 'tack', mirror=True)
    return model


SMALL, LARGE = {'reach': .15, 'strength': .4}, {'reach': 1, 'strength': .3}
ASSETS = {
    'Turf_1': Asset(partial(tile, 1, 'toy_turf'), SMALL), 'Turf_2': Asset(partial(tile, 2, 'toy_turf_dark'), SMALL),
    'Turf_3': Asset(partial(tile, 3, 'toy_turf'), SMALL), 'Turf_4': Asset(partial(tile, 4, 'toy_turf_dark'), SMALL),
    'Turf_Cracked': Asset(cracked_tile, SMALL), 'Sky_Isle': Asset(isle, LARGE), 'Sky_Cloud': Asset(cloud, LARGE),
    'Balloon_Red': Asset(partial(balloon, 'toy_red'), LARGE), 'Balloon_Gold': Asset(partial(balloon, 'toy_gold'), LARGE),
    'Balloon_Blue': Asset(partial(balloon, 'toy_sky'), LARGE),
}
