"""A city to be looked at, not entered: blocks of 96 x 66 m with their pavement.

The windows are textures with bays and storeys of 3 m, counted from the origin, so all walls stand on that grid.
"""
import random
from functools import partial

from kit.asset import Asset
from kit.maths import turn
from kit.model import Model
from kit.shapes import box, lathe, pad
from kit.struts import strut
from models.things.props import UPRIGHT
from models.town.towers import FLAT

FOLDER = 'towers'

GRID = 3
HOUSES = 'city_brick', 'city_brick', 'city_cream', 'city_rose', 'city_grey', 'city_bands'
OFFICES = 'city_glass', 'city_glass_green', 'city_bands', 'city_grey', 'city_cream'
AWNINGS = 'fabric_red', 'fabric', 'fabric_blue', 'fabric_gold'
CARS = 'livery_white', 'livery_navy', 'livery_red', 'crane', 'zinc', 'enamel_mint'
NARROW, WIDE = [18, 18, 24, 12, 18], [30, 24, 36]       # the plots along a block: near the site, and further out
DOWN = 0, -1, 0


def add_body(model, plot, bottom, top, facade):
    """Walls, and a flat roof behind a cornice."""
    west, east, south, north = plot
    x, z, width, depth = (west + east) / 2, (south + north) / 2, east - west, north - south
    model.add(pad((width, top - bottom, depth), (x, (bottom + top) / 2, z), 0, hidden=DOWN),
              lambda _, normal: 'city_roof' if normal.y > .5 else facade)
    for side in (-1, 1):
        model.add(box((width + .5, .9, .6), (x, top + .3, z + side * (depth / 2 - .05))), 'fieldstone')
        model.add(box((.6, .9, depth - .7), (x + side * (width / 2 - .05), top + .3, z)), 'fieldstone')


def add_roof_gear(model, rng, plot, top):
    west, east, south, north = plot

    def somewhere(lift):
        return rng.uniform(west + 3.5, east - 3.5), top + lift, rng.uniform(south + 3.5, north - 3.5)

    model.add(pad((rng.uniform(3, 5), 2.8, rng.uniform(3, 5)), somewhere(1.4), 0, hidden=DOWN), 'rock_light')
    for _ in range(3):
        model.add(pad((rng.uniform(1.2, 2.6), 1.1, 1.4), somewhere(.55), 0, hidden=DOWN), 'zinc')
    if rng.random() < .4:
        model.add(lathe([(0, .9), (1.4, .9), (1.4, 1.5), (4, 1.5), (4.9, 0)], 8, somewhere(0), UPRIGHT), 'shingle')


def add_shops(model, rng, plot):
    """A dark ground floor with piers, under a coloured band."""
    west, east, south, north = plot
    x, z, width, depth = (west + east) / 2, (south + north) / 2, east - west, north - south
    model.add(pad((width + .1, 2.6, depth + .1), (x, 1.3, z), 0, hidden=DOWN), 'curtain_dark')
    model.add(box((width + .7, .7, depth + .7), (x, 2.9, z)), rng.choice(AWNINGS))
    for along in range(west, east + 1, 2 * GRID):
        model.add(pad((.7, 2.6, depth + .3), (along, 1.3, z), 0, hidden=DOWN), 'concrete')


def add_building(model, rng, plot, storeys, facades, is_near):
    """A high one steps back twice and carries a mast."""
    facade, bottom = rng.choice(facades), 0
    if is_near:
        add_shops(model, rng, plot)
    for share in (.6, .88, 1) if storeys > 18 else (1,):
        if bottom and min(plot[1] - plot[0], plot[3] - plot[2]) > 5 * GRID:
            plot = plot[0] + GRID, plot[1] - GRID, plot[2] + GRID, plot[3] - GRID
        top = round(storeys * share) * GRID
        add_body(model, plot, bottom, top, facade)
        bottom = top
    add_roof_gear(model, rng, plot, bottom)
    if storeys > 28:
        x, z = (plot[0] + plot[1]) / 2, (plot[2] + plot[3]) / 2
        model.add(strut((x, bottom, z), (x, bottom + 16, z), .6), 'livery_white')


def add_parked_cars(model, rng):
    """Along all four kerbs, plain enough to be seen from the next tower."""
    places = [(x, side * 34.3, 90) for x in range(-42, 43, 6) for side in (-1, 1)]
    places += [(side * 49.3, z, 0) for z in range(-27, 28, 6) for side in (-1, 1)]
    for x, z, yaw in rng.sample(places, 10):
        car, paint = Model(), rng.choice(CARS)
        car.add(pad((1.75, .6, 4.2), (0, .45, 0), 0, taper=(.96, .97), hidden=DOWN), paint)
        car.add(pad((1.6, .52, 2.5), (0, 1.01, -.25), 0, taper=(.85, .6), hidden=DOWN),
                lambda _, normal, paint=paint: paint if normal.y > .9 else 'curtain_dark')
        for axle in (-1.3, 1.3):
            car.add(lathe([(-.9, .33), (.9, .33)], 5, (0, .2, axle), turn(yaw=90)), 'tyre')
        model.add_model(car, (x, 0, z), turn(yaw=yaw))


def city_block(seed, storeys, widths, facades):
    """Two rows of buildings, back to back."""
    rng, model, is_near = random.Random(seed), Model(), widths == NARROW
    model.add(pad((96, .3, 66), (0, 0, 0), 0, hidden=DOWN), 'city_pavement')
    for side in (-1, 1):
        west = -45
        for width in rng.sample(widths, len(widths)):
            inner = rng.choice((3, 6, 9))
            south, north = sorted((side * 30, side * inner))
            add_building(model, rng, (west, west + width, south, north), rng.randint(*storeys), facades, is_near)
            west += width
    if is_near:
        add_parked_cars(model, rng)
    return model


def block(*arguments):
    return Asset(partial(city_block, *arguments), FLAT)


ASSETS = {
    'City_Low_1': block(1, (3, 7), NARROW, HOUSES), 'City_Low_2': block(2, (4, 8), NARROW, HOUSES),
    'City_Low_3': block(3, (3, 9), NARROW, HOUSES), 'City_Middle_1': block(4, (5, 15), WIDE, HOUSES + OFFICES),
    'City_Middle_2': block(5, (6, 21), WIDE, HOUSES + OFFICES), 'City_High_1': block(6, (10, 36), WIDE, OFFICES),
    'City_High_2': block(7, (8, 44), WIDE, OFFICES),
}
