"""The mortar, its shell and what that leaves in the ground; and the pennant with which a team mate is sent somewhere."""
import math
import random
from functools import partial

from kit.asset import Asset
from kit.maths import Vector, turn
from kit.model import Model
from kit.shapes import OPEN, box, lathe, plate
from kit.struts import strut

FOLDER = 'props'
UPRIGHT = turn(pitch=-90)
ELEVATION, BARREL = 68, 1.05            # degrees, metres


def mortar():
    """Its tube leans towards +z."""
    model = Model()
    aim, foot = turn(pitch=-ELEVATION), Vector((0, .06, -.30))

    def along(metres):
        return foot + aim @ Vector((0, 0, metres))

    model.add(lathe([(-.08, .30), (.03, .30), (.05, .26), (.08, .08)], 10, (0, 0, foot.z), UPRIGHT), 'car_dark')
    tube = [(0, .03), (.06, .062), (.16, .062), (.18, .052), (BARREL - .06, .052), (BARREL - .05, .062), (BARREL, .062), (BARREL, .044),
            (BARREL - .12, .044)]
    model.add(lathe(tube, 10, foot, aim), lambda centre, _: 'hole' if (centre - along(BARREL - .08)).length < .046 else 'car')
    model.add(lathe([(0, .07), (.08, .07)], 8, along(.62), aim), 'gun')
    yoke = along(.66) + Vector((0, -.05, .09))
    model.add(box((.30, .04, .04), yoke, .008), 'gun')
    model.add(box((.05, .12, .05), yoke + Vector((-.16, .07, 0)), .008), 'gun_dark')
    model.add(strut(yoke, (0, .28, .27), .04), 'steel')
    model.add(strut(yoke + Vector((.03, -.08, .03)), (.34, -.04, .44), .032, 6), 'car_dark', mirror=True)
    model.add(strut((-.19, .28, .27), (.19, .28, .27), .022), 'car_dark')
    model.mount('Muzzle', along(BARREL + .25))
    return model


def shell():
    """Nose to +z."""
    model = Model()
    body = [(-.20, .014), (-.10, .016), (-.03, .036), (.03, .042), (.06, .042), (.13, .028), (.15, .015), (.19, 0)]
    model.add(lathe(body, 8), lambda centre, _: 'brass' if centre.z > .14 else 'gold' if .03 < centre.z < .06 else 'car_dark', smooth=50)
    for roll in (0, 60, 120):
        model.add(box((.084, .004, .06), (0, 0, -.175), turn=turn(roll=roll)), 'steel')
    return model


def crater(sides=14, clods=8):
    """A hollow in a low ring of earth. That has a picture which fades out into the ground; the game bends it along that."""
    chance, model, radius = random.Random(4), Model(), 2.7
    model.mapped[''] = lambda point, _: (.5 + point.x / radius / 2, .5 + point.z / radius / 2)
    ring = [(.02, radius), (.04, 1.9), (.11, 1.35), (.23, 1), (.18, .82), (.03, .45), (.02, 0)]
    shape = lathe(ring, sides, turn=UPRIGHT, caps=OPEN)
    for vertex in shape.verts:
        if vertex.co.y > .1:
            vertex.co = Vector((vertex.co.x, vertex.co.y * chance.uniform(.65, 1.3), vertex.co.z)) * chance.uniform(.93, 1.07)
    model.add(shape, 'thrown_earth', smooth=180)
    for _ in range(clods):
        angle, far, size = chance.uniform(0, math.tau), chance.uniform(1, 2.3), chance.uniform(.07, .17)
        clod = box((size, size, size * 1.3), (far * math.cos(angle), .04 + .1 * (far < 1.3), far * math.sin(angle)),
                   turn=turn(25, angle * 90, 20), taper=(.6, .6))
        model.add(clod, 'crater_earth')
    return model


def order_flag():
    model = Model()
    model.add(strut((0, 0, 0), (0, 1.5, 0), .035, 6, (False, True)), 'sight')
    model.add(plate([(0, 1.48), (.62, 1.28), (0, 1.08)], -.008, .008), 'order_green')
    model.add(lathe([(0, .50), (0, .60), (.05, .58), (.05, .52), (0, .50)], 16, turn=UPRIGHT, caps=OPEN), 'order_green')
    return model


ASSETS = {
    'Mortar': Asset(mortar, {'reach': .25, 'on_ground': True}),
    'Mortar_Round': Asset(shell, {'reach': .05}),
    'Mortar_Crater': Asset(crater, {'reach': .3}),
    'Mortar_Crater_LOD1': Asset(partial(crater, 8, 0), {'reach': .3}),
    'Order_Flag': Asset(order_flag, {'reach': .05}),
}
