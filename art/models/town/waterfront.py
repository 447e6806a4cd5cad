"""Buildings that nobody enters: warehouses, a harbour town's houses for the horizon, silos, a lighthouse.  Their fronts face +z."""
from dataclasses import replace
from functools import partial

from kit.asset import Asset, with_levels
from kit.lettering import write
from kit.maths import Vector, turn
from kit.model import Model
from kit.shapes import Detail, box, dice, lathe, pad, plate
from kit.struts import strut
from kit.timber import hoop, standing

FOLDER = 'harbour'

STOREY = 3


def gabled_block(model, width, depth, eaves, ridge, wall, roof):
    """The gable faces +z.  The walls go on below the ground, for slopes."""
    half = width / 2
    model.add(plate([(-half, -4), (half, -4), (half, eaves), (0, ridge), (-half, eaves)], -depth / 2, depth / 2), wall)
    drop = (ridge - eaves) / half * .35
    slope = [(0, ridge), (half + .35, eaves - drop), (half + .35, eaves - drop + .3), (0, ridge + .3)]
    model.add(plate(slope, -depth / 2 - .3, depth / 2 + .3), roof, mirror=True)


def arch(half, low, high):
    return [(-half, low), (half, low), (half, high - half * .45), (half * .55, high - half * .1), (0, high),
            (-half * .55, high - half * .1), (-half, high - half * .45)]


def barred_window(wall, x, y):
    wall.add(plate(arch(.68, -.1, 1.85), 0, .05, (x, y, 0)), 'travertine_dark')
    wall.add(plate(arch(.54, 0, 1.7), 0, .07, (x, y, 0)), 'dock_window')
    wall.add(pad((.06, 1.68, .04), (x, y + .84, .08), 0), 'wood_white')
    wall.add(pad((1.08, .06, .04), (x, y + 1, .08), 0), 'wood_white')
    wall.add(pad((1.5, .12, .24), (x, y - .12, .1), 0), 'travertine')


def loading_door(wall, half, y, height):
    wall.add(plate(arch(half + .2, 0, height + .2), 0, .06, (0, y, 0)), 'travertine_dark')
    wall.add(plate(arch(half, 0, height), 0, .1, (0, y, 0)), 'door_green')
    wall.add(pad((.05, height, .02), (0, y + height / 2, .11), 0), 'hole')
    for share in (.2, .7):
        wall.add(pad((half * 1.9, .1, .03), (0, y + height * share, .11), 0), 'iron')
    wall.add(pad((half * 2 + .6, .14, .5), (0, y - .05, .25), 0), 'concrete_dark')


def warehouse(floors):
    """11 m wide and 16 deep, with a hoist in its stepped gable.  The origin is under the middle of the front."""
    eaves = floors * STOREY + 1
    model, block = Model(), Model()
    gabled_block(block, 10.9, 15.2, eaves, eaves + 4.6, 'bricks', 'dock_slate')
    model.add_model(block, (0, 0, -8.3))
    model.add(dice(box((11, eaves, .8), (0, eaves / 2, -.4)), 2.8), 'bricks')
    for i in range(5):
        width, y = 11 - i * 2.2, eaves + i * 1.15
        model.add(box((width, 1.15, .8), (0, y + .575, -.4)), 'bricks')
        model.add(box((1.3, .14, 1), (width / 2 - .55, y + 1.2, -.4)), 'travertine', mirror=True)
    model.add(box((.6, eaves, .2), (5.2, eaves / 2, .1)), 'bricks', mirror=True)
    model.add(box((3.7, .8, .26), (3.65, .4, .12), .03), 'concrete_dark', mirror=True)
    model.add(box((11, .2, .3), (0, 3.75, .12)), 'travertine')
    loading_door(model, 1.5, .08, 3.2)
    for floor in range(floors):
        y = floor * STOREY + 1.3 + (floor > 0) * .5
        for x in (-3.3, 3.3):
            barred_window(model, x, y)
        if not floor:
            continue
        loading_door(model, .85, y - .5, 2.2)
        for yaw in (90, -90):
            side = Model()
            for x in (-3.5, 3.5):
                barred_window(side, x, y)
            model.add_model(side, (yaw / 90 * 5.45, 0, -8), turn(yaw=yaw))
    model.add(hoop(.45, .65, .14, 10, (0, eaves + 3.6, .04)), 'travertine')
    model.add(lathe([(0, .46), (.06, .46)], 10, (0, eaves + 3.6, 0)), 'dock_window')
    model.add(box((.28, .32, 2), (0, eaves + 2, 1)), 'wood_dark')
    model.add(strut((0, eaves + .8, 0), (0, eaves + 1.9, 1.3), .18), 'wood_dark')
    model.add(strut((0, eaves + 1.9, 1.8), (0, 6.2, 1.8), .05), 'sack_dark')
    model.add(hoop(.12, .19, .06, 8, (0, 6.05, 1.8)), 'iron')
    return model


def town_house(width, floors, wall, roof):
    """9 m deep.  Plain: it is seen from 30 m and more."""
    model = Model()
    eaves = floors * STOREY
    gabled_block(model, width, 9, eaves, eaves + width * .55, wall, roof)
    model.add(box((.8, 2.6, .8), (width * .2, eaves + width * .5, -1.5)), 'pot')
    across = round(width / 2.5)
    places = [((i - (across - 1) / 2) * 2.2, floor * STOREY + 1.7) for i in range(across) for floor in range(floors)] + [(0, eaves + 1.3)]
    for x, y in places:
        if Detail.bevels:
            model.add(box((1.25, 1.65, 9.08), (x, y, 0)), 'wood_white')
        model.add(box((.95, 1.35, 9.16), (x, y, 0)), 'dock_window')
    for floor in range(floors):
        for z in (-2.2, 2.2):
            model.add(box((width + .12, 1.35, .95), (0, floor * STOREY + 1.7, z)), 'dock_window')
    return model


def silos():
    """Three in a row along x, 21 x 27 x 7 m."""
    model = Model()
    for x in (-6.8, 0, 6.8):
        model.add(standing([(-1, 3.5), (3, 3.5), (16, 3.5), (18, 3.5), (21, 3.5), (22.5, 1.2)], 16, (x, 0, 0)),
                  lambda centre, _: 'steel_blue' if 16 < centre.y < 18 or centre.y < 3 else 'limewash')
    model.add(box((18, 2.6, 3), (0, 23.4, 0), .05), 'steel_blue')
    model.add(box((4, 5, 4), (6.8, 24.6, 0), .05), 'dock_keel')
    for x in range(-7, 5, 2):
        model.add(box((1, .9, 3.06), (x, 23.6, 0)), 'dock_window')
    for yaw in (0, 180):
        model.add_model(silo_fronts(), turn=turn(yaw=yaw))
    return model


def silo_fronts():
    """Doors, a ladder up to the roof, numbers, and a chute for the lorries."""
    model = Model()
    for i, x in enumerate((6.8, 0, -6.8)):
        write(model, str(i + 1), 2.2, (x, 6.2, 3.56), 'steel_blue')
        model.add(box((1.5, 2.5, .5), (x, 1.25, 3.36), .03), 'concrete_dark')
        model.add(box((1.1, 2.1, .56), (x, 1.15, 3.36)), 'dock_keel')
    for x in (1.5, 2.1):
        model.add(strut((x, .3, 3.5), (x, 21.5, 3.5), .07, 4), 'iron')
    for i in range(30):
        model.add(strut((1.5, .7 + i * .7, 3.5), (2.1, .7 + i * .7, 3.5), .04, 3), 'iron')
    model.add(strut((-3.4, 12, 2.4), (-3.4, 4.6, 4.6), .5, 8), 'zinc')
    model.add(standing([(3.6, .55), (4.7, .34)], 8, (-3.4, 0, 4.65)), 'gun_black')
    return model


def lighthouse():
    """21 m high; the lamp belongs 18.2 m up."""
    model = Model()
    model.add(standing([(-4, 6), (.4, 5.4), (.4, 0)], 14), 'rubble')
    model.add(standing([(y, 2.7 - y * .06) for y in (0, 3.3, 6.6, 9.9, 13.2, 16.5)], 14, phase=0),
              lambda centre, _: 'steel_red' if int(centre.y / 3.3) % 2 else 'limewash')
    model.add(standing([(16, 1.75), (16.6, 2.7), (16.9, 2.7), (16.9, 0)], 14), 'gun_dark')
    model.add(standing([(17.8, 2.55), (17.8, 2.65), (17.9, 2.65), (17.9, 2.55)], 14, caps=(False, False)), 'gun_dark')
    model.add(standing([(16.9, 1.2), (19.3, 1.2)], 8), 'bulb')
    model.add(standing([(19.3, 1.7), (20.6, .3), (21.4, 0)], 8), 'steel_red')
    for y in (4.4, 8, 11.4):
        for yaw in (0, 180):
            window = Model()
            window.add(box((.76, 1.2, .1)), 'limewash')
            window.add(box((.56, 1, .14)), 'dock_window')
            leaning = turn(yaw=yaw) @ turn(pitch=-3.4)
            model.add_model(window, turn(yaw=yaw) @ Vector((0, y, (2.7 - y * .06) * .975)), leaning)
    entry = Model()
    entry.add(plate(arch(.82, 0, 2.6), -.3, .12), 'travertine_dark')
    entry.add(plate(arch(.62, 0, 2.4), 0, .16), 'door_blue')
    entry.add(pad((.07, .16, .08), (.42, 1.1, .19), 0), 'gun_dark')
    entry.add(pad((1.9, .14, .8), (0, .07, .3), 0), 'travertine')
    model.add_model(entry, (0, .4, 2.62), turn(pitch=-3.4))
    return model


NEAR, FAR = {'reach': .8, 'rays': 24, 'on_ground': True}, {'reach': .1, 'rays': 8}


def painted_house(name, width, floors, colour, roof):
    whole = Asset(partial(town_house, width, floors, 'plaster', roof), FAR, repaint={'plaster': colour})
    return {name: whole, name + '_LOD1': replace(whole, smallest_part=.1)}


ASSETS = {
    **with_levels('Warehouse', partial(warehouse, 3), NEAR, 1.7), **with_levels('Warehouse_Tall', partial(warehouse, 4), NEAR, 1.7),
    **painted_house('Gable_Ochre', 8, 3, 'D9AE62', 'tile'), **painted_house('Gable_Red', 7, 2, 'AE5843', 'dock_slate'),
    **painted_house('Gable_Blue', 7, 3, '8CABBE', 'tile'), **painted_house('Gable_White', 9, 2, 'E3DAC4', 'tile'),
    **painted_house('Gable_Green', 8, 4, '9DB294', 'dock_slate'),
    'Grain_Silos': Asset(silos, {'reach': 2, 'rays': 24}), 'Lighthouse': Asset(lighthouse, NEAR),
}
