"""The suburb: houses that stand by themselves, at most 12 m wide and 9 deep, and a garage."""
from dataclasses import replace
from functools import partial

from kit.shapes import box, plate
from kit.shells import Shell, bay, dormer, on_top, shells
from kit.walls import Sheets, Window, disc, spread

FOLDER = 'town'

LOW, HIGH = 1.15, 4         # the sills of both floors


def porch(wall, x, paint, roof):
    """The door, under a little gable on brackets."""
    wall.plinth([(x, 1.1)], 'bricks', .5)
    wall.door(x, paint, 1.1, 2.35, 'wood_white')
    wall.mass(plate([(-1.15, 2.75), (1.15, 2.75), (0, 3.4)], 0, 1.1, (x, 0, 0)), on_top(roof, 'wood_white'))
    for side in (-1, 1):
        wall.mass(box((.1, .4, .1), (x + side * .95, 2.55, .05), taper=(1, 16)), 'wood_white')
    wall.lantern(x + 1.2, 1.85)


def all_round(shell, sills, look):
    for wall in shell.others():
        wall.plinth((), 'bricks', .5)
        wall.windows(spread(2, wall.width * .45), sills, look, plain=wall is shell.rear)
    shell.front.drainpipe(shell.width / 2 - .15, shell.eaves)


def cottage(seed, paint, roof, look, door):
    """10 x 8 m, with dormers."""
    shell = Shell(10, 8, 3.7, paint, seed)
    porch(shell.front, 0, door, roof)
    shell.front.windows([-3.1, 3.1], [LOW], replace(look, width=1.5, panes=(3, 2)))
    all_round(shell, [LOW], look)
    shell.gable_roof(3.7, roof, across=True, eaves_out=.4)
    for x in (-2.6, 2.6):
        dormer(shell.front, x, 4.4, -.5, paint, roof, 1.6)
    for wall in (shell.left, shell.right):
        wall.window(0, 4.3, look)
    shell.chimney(3.6, -4.6, 8.2)
    return shell.done()


def villa(seed, paint, roof, look, door):
    """10 x 9 m, two floors under a hipped roof."""
    shell = Shell(10, 9, 6.2, paint, seed)
    front = shell.front
    porch(front, 0, door, roof)
    bay(front, -3.1, 0, 2.6, [LOW], look, roof, out=.7)
    front.window(3.1, LOW, look)
    front.windows(spread(3, 3.1), [HIGH], look)
    all_round(shell, [LOW, HIGH], look)
    shell.hip_roof(3, roof, .6)
    shell.chimney(-2, -5, 9.6)
    shell.aerial(.3, 9, -4.5)
    return shell.done()


def gabled(seed, paint, roof, look, door):
    """A gable of 7 m with a balcony, and a low wing at +x: 12 x 9 m together."""
    main, wing = Shell(7, 9, 4.6, paint, seed), Shell(5, 7, 3, paint, seed + 1)
    porch(main.front, 1.7, door, roof)
    main.front.window(-1.5, LOW, replace(look, width=1.6, panes=(3, 2)))
    main.front.windows(spread(2, 1.3), [HIGH + .1], replace(look, shutters=None, height=1.7, flowers=0))
    main.front.balcony(0, HIGH - .15, 3.4, 'wood_white')
    main.front.relief(disc(0, 6.8, .3, 8), .05, 'town_pane_dark')
    all_round(main, [LOW], look)
    main.gable_roof(3.4, roof, eaves_out=.5, gable_out=.5)
    main.chimney(-1.4, -5, 8.4)
    wing.front.plinth((), 'bricks', .5)
    wing.front.window(0, LOW, replace(look, width=1.8, height=1.3, panes=(3, 1)))
    all_round(wing, [LOW], replace(look, height=1.3, shutters=None))
    wing.gable_roof(2.2, roof, across=True)
    both = Sheets()
    both.add_model(main.done(), (-2.5, 0, 0))
    both.add_model(wing.done(), (3.5, 0, -1.2))
    return both


def garage():
    """4 x 6 m."""
    shell = Shell(4, 6, 2.9, 'stucco_white')
    shell.front.gate(0, 2.9, 2.2, 'painted')
    shell.plain_sides([1.3], Window(.9, .7), 4)
    shell.gable_roof(1.1, 'roof_brown')
    return shell.done()


def shuttered(paint):
    return Window(1.15, 1.4, trim='wood_white', shutters=paint, flowers=.5)


ASSETS = shells({
    'Suburb_House_1': partial(cottage, 1, 'stucco_white', 'roof_red', shuttered('door_green'), 'door_green'),
    'Suburb_House_2': partial(villa, 2, 'bricks', 'roof_slate', shuttered(None), 'town_navy'),
    'Suburb_House_3': partial(gabled, 3, 'siding_yellow', 'roof_brown', shuttered('wood_white'), 'town_wine'),
    'Suburb_House_4': partial(cottage, 4, 'siding_blue', 'roof_slate', shuttered('wood_white'), 'signal'),
    'Suburb_House_5': partial(villa, 5, 'stucco_cream', 'roof_red', shuttered('town_green'), 'town_brown'),
    'Suburb_House_6': partial(gabled, 6, 'siding_white', 'roof_red', shuttered('door_blue'), 'door_blue'),
    'Suburb_Garage': garage,
})
