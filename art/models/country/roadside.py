"""What stands along the town's outer roads: a filling station, billboards, pipes, scrap.  Fronts face +z."""
import random
from functools import partial

from kit.asset import Asset, with_levels
from kit.lettering import flat, patch, write
from kit.maths import FORWARD, Vector, turn
from kit.model import Model
from kit.shapes import box, lathe, move, pad, prism
from kit.struts import strut
from kit.timber import standing

FOLDER = 'roadside'


def both_ways(model, side, at=(0, 0, 0)):
    for yaw in (0, 180):
        model.add_model(side, at, turn(yaw=yaw))


def fuel_pump():
    """One of its two like halves."""
    model = Model()
    model.add(pad((.9, 1.8, .25), (0, 1.1, .125), .03), 'livery_white')
    model.add(pad((.92, .7, .27), (0, .55, .135), 0), 'livery_red')
    model.add(patch(.6, .35, (0, 1.6, .26)), 'screen')
    for start, end in (((.46, 1.8, .1), (.7, .7, .15)), ((.7, .7, .15), (.5, 1.2, .2))):
        model.add(strut(start, end, .05), 'tyre')
    return model


def filling_station():
    """A roof of 14 x 9 m on two islands, which lie along x at x = -3.5 and 3.5."""
    model, rim = Model(), Model()
    model.add(box((14, .9, 9), (0, 5.15, 0), .08), 'livery_white')
    model.add(box((14.06, .25, 9.06), (0, 4.9, 0)), 'livery_red')
    write(rim, 'PELLAN FUEL', .42, (0, 5.3, 4.52), 'livery_red')
    both_ways(model, rim)
    for x in (-3.5, 3.5):
        model.add(box((4, .2, 1.2), (x, .1, 0), .04), 'concrete')
        model.add(box((.4, 4.5, .4), (x * 1.35, 2.45, 0), .03), 'livery_white')
        both_ways(model, fuel_pump(), (x * .85, 0, 0))
        for z in (-2.5, 2.5):
            model.add(box((1.6, .06, .5), (x, 4.68, z)), 'lamp')
    return model


def price_mast():
    model, side = Model(), Model()
    model.add(box((2, 6.5, .4), (0, 3.25, 0), .05), 'livery_white')
    side.add(patch(1.8, 1.4, (0, 5.6, .21)), 'livery_red')
    write(side, 'FUEL', .4, (0, 5.6, .22), 'sight')
    for y, price in ((4.3, '124'), (3.5, '131'), (2.7, '104')):
        side.add(patch(1.6, .62, (0, y, .21)), 'gun_dark')
        write(side, price, .38, (0, y, .22), 'neon_amber')
    both_ways(model, side)
    return model


def billboard(lines, ground, ink, picture):
    """8 x 3.4 m, on legs."""
    model = Model()
    model.add(box((8.2, 3.6, .2), (0, 4.6, 0), .03), 'wood_white')
    model.add(patch(7.9, 3.3, (0, 4.6, .11)), ground)
    for y, (text, height) in zip((5.2, 4), lines):
        write(model, text, height, (-1.2, y, .14), ink)
    for i, (outline, paint) in enumerate(picture):
        model.add(flat(outline, (2.7, 3.3, .13 + i * .02)), paint)
    model.add(strut((3, -.3, -.2), (3, 6.2, -.2), .2), 'iron', mirror=True)
    model.add(strut((3, -.3, -1.6), (3, 4.6, -.2), .12), 'iron', mirror=True)
    return model


BOTTLE = [([(-.45, 0), (.45, 0), (.45, 1.5), (.15, 2.1), (.15, 2.6), (-.15, 2.6), (-.15, 2.1), (-.45, 1.5)], 'petal'),
          ([(-.45, .5), (.45, .5), (.45, 1.2), (-.45, 1.2)], 'paper')]
SAILS = [([(-1, .5), (-.7, .1), (.7, .1), (1, .5)], 'rail_red'), ([(-.9, .65), (.1, .65), (.1, 2.6)], 'paper'),
         ([(.22, .65), (.9, .65), (.22, 2.2)], 'petal')]


def pipe_rack():
    """8 m along z, high enough to drive under."""
    model = Model()
    model.add(strut((.9, -.3, -3.8), (.9, 5.2, -3.8), .2), 'primer', mirror=True)
    model.add(strut((-1.1, 5.1, -3.8), (1.1, 5.1, -3.8), .2), 'primer')
    for x, radius, paint in ((-.55, .35, 'zinc'), (.15, .22, 'hazard_yellow'), (.65, .16, 'pump_green')):
        flanged = [(-4, radius * 1.25), (-3.85, radius * 1.25), (-3.85, radius), (4, radius)]
        model.add(lathe(flanged, 8, (x, 5.2 + radius, 0)), paint, smooth=50)
    return model


def oil_tank():
    """13 m across and 10 high, with stairs round it."""
    model = Model()
    model.add(standing([(-.5, 6.5), (.6, 6.5), (6.6, 6.5), (7.8, 6.5), (9, 6.5), (10, 0)], 20),
              lambda centre, _: 'concrete_dark' if centre.y < .6 else 'livery_red' if 6.6 < centre.y < 7.8 else 'enamel', smooth=25)
    for i in range(6):
        start, end = (turn(yaw=k * 14 - 40) @ FORWARD * 6.85 for k in (i, i + 1))
        for lift, width in ((0, .4), (1, .07)):
            model.add(strut((start.x, i * 1.5 + lift, start.z), (end.x, i * 1.5 + 1.5 + lift, end.z), width), 'iron')
    return model


def scrap_cars():
    """Four flattened cars on top of each other, along z."""
    model, rng = Model(), random.Random(3)
    for i, paint in enumerate(('tin_rusty', 'steel_blue', 'dock_keel', 'enamel_mint')):
        car = Model()
        car.add(prism([(-2, 0), (2, 0), (2.05, .35), (.9, .5), (-1.9, .52)], -.85, .85, .06), paint)
        car.add(box((1.55, .26, 2), (0, .62, -.35), taper=(.9, .75)), lambda _, normal: paint if normal.y > .9 else 'hole')
        for z in (-1.2, 1.3):
            car.add(lathe([(-.87, .26), (.87, .26)], 7, (0, .17, z), turn(yaw=90)), 'burnt')
        model.add_model(car, (rng.uniform(-.15, .15), i * .7 + .05, rng.uniform(-.3, .3)),
                        turn(yaw=i * 180 + rng.uniform(-9, 9), roll=rng.uniform(-4, 4)))
    return model


def heap(paint, lumps):
    """Of coal or sand, 9 m across.  lumps: how far its corners stray."""
    model, rng = Model(), random.Random(1)
    shape = standing([(-.2, 4.6), (.35, 3.9), (1, 2.95), (1.6, 2.1), (2.15, 1.25), (2.55, .55), (2.7, 0)], 17)
    for vertex in shape.verts:
        vertex.co += Vector([rng.uniform(-lumps, lumps) for _ in range(3)])
    model.add(shape, paint, smooth=60)
    return model


def manhole():
    """It lies on the asphalt."""
    model = Model()
    model.add(standing([(0, .52), (.03, .5), (.03, .4), (.032, 0)], 12, caps=(False, False)),
              lambda centre, _: 'concrete_dark' if centre.xz.length > .4 else 'iron', smooth=1)
    return model


def drain():
    """In the gutter, which it is as wide as; along z."""
    model = Model()
    model.add(box((.3, .02, .5), (0, .036, 0)), 'iron')
    for i in range(5):
        model.add(box((.2, .002, .04), (0, .047, i * .08 - .16)), 'hole')
    return model


def road_patch():
    """Where the asphalt has been mended."""
    model = Model()
    outline = [(-.6, -1.3), (.7, -1.3), (.7, .5), (1.2, .5), (1.2, 1.6), (-.6, 1.6)]
    model.add(move(flat(outline), (0, .03, 0), turn(pitch=-90)), 'city_roof')
    return model


NEAR = {'reach': .4, 'rays': 16, 'on_ground': True}

ASSETS = {
    **with_levels('Filling_Station', filling_station, NEAR, .6), **with_levels('Price_Mast', price_mast, NEAR, .5),
    'Billboard_Lemonade': Asset(partial(billboard, (('SUNNY', .9), ('LEMONADE', .55)), 'door_green', 'paper', BOTTLE), NEAR),
    'Billboard_Regatta': Asset(partial(billboard, (('REGATTA', .7), ('EVERY SUNDAY', .38)), 'door_blue', 'paper', SAILS), NEAR),
    'Pipe_Rack': Asset(pipe_rack, NEAR), 'Oil_Tank': Asset(oil_tank, NEAR), **with_levels('Scrap_Cars', scrap_cars, NEAR, 1.9),
    'Manhole': Asset(manhole, {'reach': .01}), 'Road_Patch': Asset(road_patch, {'reach': .01}),
    'Drain': Asset(drain, {'reach': .01}),
    'Heap_Coal': Asset(partial(heap, 'heaped_coal', .14), NEAR), 'Heap_Sand': Asset(partial(heap, 'heaped_sand', .08), NEAR),
}
