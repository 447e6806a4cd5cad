"""Harbour and works, beside the halls: boarded stores, a brick granary, workers' cottages, a brewery."""
from dataclasses import replace
from functools import partial

from kit.shapes import box
from kit.shells import Shell, dormer, shells
from kit.struts import strut
from kit.timber import standing
from kit.walls import Window, disc, layer, near, spread
from models.town.town_works import BARRED, guarded_gate, ladder, piers, vents

FOLDER = 'town'

SMALL = Window(.9, 1.2, 'wood_white', 'wood_white', head=None, curtains=0)


def hatches(wall, x, sills, paint, top):
    """Loading doors above each other, and the beam of their hoist."""
    for y in sills:
        wall.ledge(x, y - .1, 1.8, 2.2, .05, 'wood_white')
        wall.ledge(x, y, 1.5, 1.95, .09, paint)
        wall.panel(x, y, .05, 1.95, .09 + layer(1), 'hole')
    wall.mass(box((.25, .25, 1.6), (x, top, .8)), 'town_brown')
    if near():
        wall.mass(strut((x, top, 1.4), (x, sills[0] + 1, 1.4), .04, 3), 'sack_dark')


def store(seed, paint, doors, roof, floors, name):
    """Of boards, 9 x 14 m, with its gable to the street."""
    eaves = floors * 2.9 + .8
    shell = Shell(9, 14, eaves, paint, seed)
    front, sills = shell.front, [4.3 + i * 2.9 for i in range(floors)]
    front.base = 1, 'dressed_grey'
    front.door(0, doors, 2.4, 2.8, 'wood_white')
    front.windows([-3, 3], [1.3] + [y + .5 for y in sills[:-1]], replace(SMALL, shutters=doors))
    hatches(front, 0, sills, doors, eaves + 3.4)
    front.sign(name, 0, 3.35, 6.4, .65, 'town_navy')
    for side in (-1, 1):
        front.ledge(side * 4.38, 1, .24, eaves - 1, .05, 'wood_white')
    shell.plain_sides([1.3] + sills[:-1], SMALL, 4)
    shell.gable_roof(4.6, roof, eaves_out=.05, gable_out=.45)
    return shell.done()


def granary():
    """Of brick, 16 x 14 m and five floors high."""
    shell, look = Shell(16, 14, 15, 'sooty_bricks', 7), Window(1.1, 1.6, 'town_iron', 'concrete_dark', head='arch', curtains=0)
    front, sills = shell.front, [4.3, 7, 9.7, 12.2]
    piers(front, 4)
    for x in (-5.7, 5.7):
        guarded_gate(front, x, 2.5, 3, 'town_wine')
        hatches(front, x, sills, 'town_wine', 14.7)
    front.windows([-1.9, 1.9], [1.3] + sills, look)
    shell.plain_sides([1.3] + sills, replace(look, head=None), 4)
    shell.gable_roof(4, 'roof_slate', across=True, gable_out=.02, edge='concrete_dark')
    for x in spread(3, 4.5):
        dormer(front, x, 15.6, -.8, 'sooty_bricks', 'roof_slate')
    return shell.done()


def cottages(seed, paint, doors):
    """Three in a row, 15 x 9 m together."""
    shell, look = Shell(15, 9, 6, paint, seed), Window(1.1, 1.45, trim='concrete', flowers=.3)
    for x, door in zip(spread(3, 5), doors):
        shell.front.door(x + 1.2, door, 1, 2.4, 'concrete')
        shell.front.window(x - 1, 1.1, replace(look, width=1.5, panes=(3, 2)))
        shell.front.windows([x - 1, x + 1.2], [3.9], look)
        shell.front.drainpipe(x - 2.35, 6)
        shell.chimney(x - 2, -4.5, 10.2, paint)
    shell.front.course(3.3, .15, .06, 'concrete')
    shell.plain_sides([1.1, 3.9], look, 4.5)
    shell.gable_roof(3, 'roof_slate', across=True, gable_out=.02)
    shell.aerial(1, 8.8, -4.5)
    return shell.done()


def brewery():
    """20 x 16 m, with copper hoods on its roof."""
    shell = Shell(20, 16, 11, 'stucco_ochre', 9)
    front = shell.front
    piers(front, 5)
    guarded_gate(front, 0, 2.8, 3.6, 'town_green')
    front.windows([-7.7, -3.9, 3.9, 7.7], [1.6], BARRED)
    front.windows(spread(5, 3.86), [7.4], replace(BARRED, width=1.6, height=2.2, panes=(2, 2)))
    front.sign('GULL BREWERY', 0, 5.85, 11, 1.1, 'town_green', 'town_gilt', out=.34)
    front.base = 1.2, 'bricks'
    shell.plain_sides([2, 7.4], replace(BARRED, width=1.6, height=2.2, head=None), 4, plinth='bricks')
    shell.gable_roof(3.5, 'roof_red', gable_out=-.01)
    shell.shaped_gable([(.8, 10), (3, 3), (4.6, 2.4), (5.4, 0)])
    front.relief(disc(0, 13.2, 1), .1, 'town_gilt')
    for z in (-6, -12):
        shell.mass(standing([(13, 1.8), (16, 1.8), (18.5, .4), (20, .4)], 8, (0, 0, z)), 'roof_copper', smooth=1)
    vents(shell, [(6, -8)], 12.4)
    ladder(shell.right, 7, 11)
    return shell.done()


ASSETS = shells({
    'Dock_Store_Red': partial(store, 1, 'cladding_red', 'town_green', 'roof_slate', 3, 'ROPES AND NETS'),
    'Dock_Store_Yellow': partial(store, 2, 'siding_yellow', 'town_wine', 'roof_red', 2, 'SAILS'),
    'Dock_Store_White': partial(store, 3, 'siding_white', 'door_blue', 'roof_brown', 3, 'TEA AND SPICES'),
    'Dock_Granary': granary, 'Works_Brewery': brewery,
    'Works_Cottages': partial(cottages, 4, 'bricks', ('town_green', 'door_blue', 'town_wine')),
    'Works_Cottages_Sooty': partial(cottages, 5, 'sooty_bricks', ('petal', 'town_navy', 'signal')),
})
