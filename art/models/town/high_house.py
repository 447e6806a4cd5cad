"""What the Reds have made of the south tower, and the basket that the crane lets down from it."""
import random

from kit.asset import Asset
from kit.household import block, turned
from kit.maths import turn
from kit.model import Model
from kit.shapes import box, dice
from kit.struts import strut
from models.arenas.pump_house import stripes
from models.town.towers import CEILING, FLAT, add_railing, crane_jib

FOLDER = 'towers'

REACH = 41.5            # from the crane's mast to the basket


def basket():
    """3 m square.  Its slings meet 4.4 m above the floor; the gate is on the -z side."""
    model = Model()
    model.add(dice(box((3, .12, 3), (0, -.06, 0)), 1), 'deck_plate')
    posts = [(-.8, -1.5), (-1.5, -1.5), (-1.5, 0), (-1.5, 1.5), (0, 1.5), (1.5, 1.5), (1.5, 0), (1.5, -1.5), (.8, -1.5)]
    add_railing(model, posts, 'crane')
    for yaw in (0, 90, 270):
        side = Model()
        side.add(box((3, .4, .04), (0, .16, 1.5)), 'crane')
        stripes(side, 3, (0, .2, 1.53), .24)
        model.add_model(side, turn=turn(yaw=yaw))
    for z in (-1.5, 1.5):
        model.add(strut((1.5, 0, z), (1.5, 2.5, z), .08), 'crane', mirror=True)
        model.add(strut((-1.5, 2.5, z), (1.5, 2.5, z), .08), 'crane')
        model.add(strut((1.5, 2.5, z), (0, 4.4, 0), .035), 'iron', mirror=True)
    model.add(strut((1.5, 2.5, -1.5), (1.5, 2.5, 1.5), .08), 'crane', mirror=True)
    model.add(box((.6, .9, .35), (0, 4.8, 0), .08), 'steel_red')
    turned(model, [(2.3, .06), (2.46, .09)], (0, 0, 1.5), 'bulb', caps=(True, True))
    model.part('Gate', (0, 0, -1.5))
    for y in (.3, .65, 1.05):
        model.add(strut((-.8, y, -1.5), (.8, y, -1.5), .05), 'rail_red', part='Gate')
    return model


def rope():
    """Two runs, 1 m down from the origin: scale it."""
    model = Model()
    model.add(strut((.18, 0, 0), (.18, -1, 0), .06), 'iron', mirror=True)
    return model


def barricade():
    """Shuts a flight of stairs 1.55 m wide that climbs along +z."""
    rng, model = random.Random(3), Model()
    model.add(box((.1, 2.9, .1), (.7, 1.45, .1)), 'wood_dark', mirror=True)
    model.add(dice(box((1.4, 1.5, .03), (0, .8, .16), turn=turn(roll=2)), .5), 'site_ply')
    for i in range(7):
        model.add(box((1.6, .2, .04), (0, .35 + i * .38, .03), .006, turn(roll=rng.uniform(-9, 9))), rng.choice(('wood', 'wood_cut')))
    for roll in (-52, 52):
        model.add(box((2.2, .16, .03), (0, 1.4, -.02 + roll * .0002), .006, turn(roll=roll)), 'rail_red')
    return model


def fallen_stairs():
    """A heap of broken flights with their rods, 1.5 m wide and 3 m high, that leans towards +z."""
    rng, model = random.Random(8), Model()
    for i in range(9):
        size = rng.uniform(.8, 1.4), .22, rng.uniform(.8, 1.5)
        at = rng.uniform(-.2, .2), i * .33 - .1, .3 + i * .06
        model.add(box(size, at, .03, turn(rng.uniform(-50, -10), rng.uniform(-25, 25), rng.uniform(-25, 25))), 'concrete_dark')
        model.add(strut(at, (rng.uniform(-.7, .7), at[1] + rng.uniform(0, .6), -.6), .025), 'rebar')
    for _ in range(12):
        size = [rng.uniform(.12, .35) for _ in range(3)]
        block(model, size, (rng.uniform(-.7, .7), 0, rng.uniform(-1.3, -.3)), 'concrete', .03, rng.uniform(0, 90))
    return model


def festoon():
    """8 m of bulbs along x, under the ceiling of the storey on whose floor its origin lies."""
    model = Model()
    points = [(x - 4, CEILING - .05 - x * (8 - x) * .045, 0) for x in range(9)]
    for start, end in zip(points, points[1:]):
        model.add(strut(start, end, .02, 3), 'tyre')
    for point in points[1:-1]:
        turned(model, [(-.17, 0), (-.13, .05), (-.07, .04), (0, .015)], point, 'bulb', 5)
    return model


ASSETS = {
    'Crane_Jib_Bare': Asset(lambda: crane_jib(REACH, loaded=False), FLAT), 'Crane_Basket': Asset(basket, FLAT),
    'Crane_Rope': Asset(rope, FLAT), 'Stair_Barricade': Asset(barricade, {'reach': .3}),
    'Fallen_Stairs': Asset(fallen_stairs, {'reach': .6}), 'Bulb_String': Asset(festoon, FLAT),
}
