"""The fronts behind which the town's interiors lie.  Each is 6 m wide and 4 m high, and stands with its back against a wall at z = 0."""
import random

from kit.asset import Asset
from kit.household import block, books, panel, turned
from kit.lettering import flat, patch, write, write_in_tubes
from kit.maths import turn
from kit.model import Model
from kit.shapes import box, dice, lathe, plate
from models.things.interior_fittings import SPRITES, WARES, cross, door_mat, pixels

FOLDER = 'interiors'

WINDOW_X, GLASS = 1.95, .2      # the middle of each shop window, and how far its pane stands out


def front(frame, board, pane='hall_window'):
    """A double door between two windows, under a board for the name."""
    model = Model()
    model.add(dice(box((6, 4, .18), (0, 2, .09)), 1), frame)
    for x in (1.02, 2.86):
        model.add(box((.28, 3.2, .4), (x, 1.4, .2), .03), frame, mirror=True)
    model.add(box((1.6, .9, .34), (WINDOW_X, .25, .17), .03), frame, mirror=True)
    model.add(patch(1.56, 2.1, (WINDOW_X, 1.75, GLASS)), pane, mirror=True)
    model.add(box((6, .9, .42), (0, 3.4, .21), .03), board)
    for y in (2.92, 3.92):
        model.add(box((6.1, .16, .52), (0, y, .26), .04), frame)
    model.add(box((.85, 2.5, .1), (.44, 1.15, .2), .02), frame, mirror=True)
    model.add(patch(.6, 1.55, (.44, 1.45, .255)), 'hall_window', mirror=True)
    model.add(box((.04, .5, .06), (.09, 1.15, .3)), 'brass', mirror=True)
    model.add(patch(1.7, .32, (0, 2.63, GLASS)), 'hall_window')
    model.add_model(door_mat(), (0, .02, 1.2))
    return model


def hospital():
    model = front('hall_white', 'hall_white', 'curtain_pale')
    write(model, 'HOSPITAL', .5, (0, 3.4, .43), 'lit_red', .2)
    for side in (-1, 1):
        cross(model, .56, (side * 2.55, 3.4, .43), 'lit_red')
        model.add(patch(1.56, .9, (side * WINDOW_X, 1.6, GLASS + .01)), 'hall_mint')
        cross(model, .66, (side * WINDOW_X, 1.6, GLASS + .02), 'lit_white')
    return model


def gun_shop():
    model = front('hall_green', 'ink')
    write(model, 'GUNS - AMMO', .44, (0, 3.4, .43), 'lit_yellow')
    for i, radius in enumerate((.62, .5, .38, .26, .12)):
        ring = lathe([(0, radius), (.01 + i * .008, radius)], 20, (WINDOW_X, 1.8, GLASS), caps=(False, True))
        model.add(ring, ('madder', 'paper')[i % 2])
    rifle = [(-.7, -.12), (-.7, .05), (-.3, .05), (-.25, .09), (.72, .09), (.72, .05), (.4, .04), (.38, 0), (-.18, -.02), (-.3, -.03)]
    for y in (1.2, 1.75, 2.3):
        model.add(plate(rifle, 0, .03, (-WINDOW_X, y, GLASS), roll=8), 'ink')
    for i in range(5):
        model.add(box((.025, 2.1, .025), (WINDOW_X - .6 + i * .3, 1.75, .33)), 'iron', mirror=True)
    return model


def shop():
    model, rng = front('door_green', 'paper'), random.Random(3)
    write(model, 'GROCERIES', .5, (0, 3.4, .43), 'madder', .2)
    for i in range(15):
        stripe = ('madder', 'cotton')[i % 2]
        model.add(box((.4, .03, 1.1), (i * .4 - 2.8, 2.72, .95), turn=turn(pitch=18)), stripe)
        model.add(plate([(-.2, 0), (.2, 0), (.2, -.12), (.08, -.2), (-.08, -.2), (-.2, -.12)], 0, .02, (i * .4 - 2.8, 2.55, 1.46)), stripe)
    for side in (-1, 1):
        for y in (.75, 1.3, 1.85):
            panel(model, (1.56, .04, .14), (side * WINDOW_X, y - .02, GLASS), 'wood')
            for i in range(6):
                block(model, (.19, rng.uniform(.2, .36), .08), (side * WINDOW_X - .62 + i * .25, y, GLASS + .06), rng.choice(WARES))
    return model


def library():
    model, rng = front('travertine', 'hall_wine'), random.Random(4)
    write(model, 'LIBRARY', .52, (0, 3.4, .43), 'gold')
    for side in (-1, 1):
        for y in (.75, 1.2, 1.65, 2.1):
            panel(model, (1.56, .04, .16), (side * WINDOW_X, y - .02, GLASS), 'hall_oak')
            books(model, rng, side * WINDOW_X - .7, side * WINDOW_X + rng.uniform(.1, .7), y, GLASS + .02)
        turned(model, [(0, .22), (.2, .22), (.26, .17), (2.6, .14), (2.68, .21), (2.84, .21)], (side * 1.04, 0, .42), 'travertine', 10)
        page = [(0, -.2), (.3, -.14), (.3, .24), (0, .18)]
        for half in (-1, 1):
            model.add(flat([(half * (x + .015), y) for x, y in page], (side * 2.45, 3.4, .43)), 'paper')
    return model


def gaming_hall():
    model = front('hall_violet', 'hall_night', 'lit_navy')
    write_in_tubes(model, 'ARCADE', .56, (0, 3.4, .46), 'lit_pink')
    for i in range(20):
        for y in (2.92, 3.92):
            model.add(patch(.1, .1, (i * .3 - 2.85, y, .53)), ('lit_yellow', 'neon_ice')[i % 2])
    for side, sprite, paint in ((-1, 'frog', 'lit_green'), (1, 'rocket', 'neon_ice')):
        pixels(model, SPRITES[sprite], .16, (side * WINDOW_X, 1.8, GLASS + .01), paint)
        pixels(model, SPRITES['star'], .08, (side * 2.45, 3.4, .43), 'lit_yellow')
        model.add(box((.05, 2.6, .05), (side * 1.02, 1.45, .42)), 'neon_ice')
    return model


FRONTS = {'Entrance_Hospital': hospital, 'Entrance_GunShop': gun_shop, 'Entrance_Shop': shop, 'Entrance_Library': library,
          'Entrance_GamingHall': gaming_hall}
ASSETS = {name: Asset(make, {'reach': .4, 'on_ground': True}) for name, make in FRONTS.items()}
