"""The works: halls of 24 x 18 m, an office, sheds, and the tall things that are seen from all over the town."""
import math
from functools import partial

from kit.maths import turn
from kit.shapes import box, plate
from kit.shells import Shell, on_top, shells
from kit.struts import strut
from kit.timber import standing
from kit.walls import Sheets, Wall, Window, disc, layer, near, spread

FOLDER = 'town'

BARRED = Window(2, 3.6, 'town_iron', 'concrete_dark', (3, 4), head='arch', curtains=0)
STRIP = Window(3.2, 1.2, 'steel_pale', 'concrete_dark', (4, 1), head=None, curtains=0)


def guarded_gate(wall, x, width, height, paint):
    """With warning stripes on its jambs and a lamp above."""
    wall.gate(x, width, height, paint)
    for side in (-1, 1):
        wall.ledge(x + side * (width / 2 + .15), 0, .3, 1.8, .12, 'hazard_yellow')
        for i in range(3 if near() else 0):
            wall.panel(x + side * (width / 2 + .15), .25 + i * .55, .3, .27, .12 + layer(1), 'gun_dark')
    if near():
        wall.mass(box((.5, .12, .5), (x, height + .7, .3)), lambda _, normal: 'lamp' if normal.y < 0 else 'iron')


def ladder(wall, x, top):
    if near():
        for side in (-.25, .25):
            wall.mass(strut((x + side, 2.4, .2), (x + side, top + .8, .2), .05, 3), 'iron')
        for i in range(int((top - 2.4) / .4)):
            wall.panel(x, 2.6 + i * .4, .5, .04, .2, 'iron')


def vents(shell, places, y):
    for x, z in places:
        shell.mass(standing([(-1, .35), (.9, .35), (.9, .6), (1.3, 0)], 6, (x, y, z)), 'zinc')


def piers(wall, count):
    for x in spread(count + 1, (wall.width - .7) / count):
        wall.ledge(x, -2, .7, wall.height + 1.6, .28, wall.paint)
    wall.course(wall.height - .45, .45, .34, 'concrete_dark')


def hall():
    """Of brick, with a lantern along its ridge."""
    shell = Shell(24, 18, 7.5, 'bricks', 1)
    for wall, count in zip(shell.walls, (5, 4, 5, 4)):
        places, is_front = spread(count, (wall.width - .7) / count), wall is shell.front
        piers(wall, count)
        wall.windows([x for x in places if x or not is_front], [2], BARRED, plain=wall is shell.rear)
        wall.base = 1, 'sooty_bricks'
    guarded_gate(shell.front, 0, 3.4, 4.6, 'pump_green')
    shell.gable_roof(4.2, 'roof_slate', gable_out=-.01, edge='concrete_dark')
    shell.shaped_gable([(.9, 12), (4, 3.5), (5.4, 3.5), (6.4, 0)], 'concrete_dark')
    shell.front.sign('IRON WORKS', 0, 8, 12, 1.5, 'town_iron')
    shell.front.clock(0, 11.5, .9)
    lantern = Shell(4, 15, 1.6, 'iron', foot=-.5)
    for wall in (lantern.left, lantern.right):
        wall.windows(spread(4, 3.5), [.3], STRIP, plain=True)
    lantern.gable_roof(.7, 'roof_sheets', edge='iron')
    shell.add_model(lantern.done(), (0, 11, -1.5))
    shell.front.drainpipe(11.1, 7)
    return shell.done()


def sawtooth():
    shell = Shell(24, 18, 6, 'sooty_bricks', 2)
    look = Window(3.4, 2.4, 'steel_pale', 'concrete', (5, 3), curtains=0)
    for wall in shell.walls:
        wall.base = 1, 'concrete_dark'
        wall.course(5.8, .25, .12, 'concrete')
    shell.front.windows([-9, -3, 9], [1.8], look)
    guarded_gate(shell.front, 3, 4, 3.6, 'steel_blue')
    shell.front.door(6.2, 'steel_blue_dark', 1, 2.4, 'concrete')
    shell.front.write('PELLAN CANNERY', -4.5, 5.1, .75, layer(1))
    for wall in shell.others():
        wall.windows(spread(int(wall.width / 5.5), 5.5), [1.8], look, plain=True)
    for x in spread(4, 6):
        shell.mass(plate([(-3, 6), (3, 6), (2.2, 9)], -18, 0, (x, 0, 0)),
                   lambda _, normal: 'town_pane_pale' if normal.x > .5 else 'roof_sheets' if normal.y > .5 else 'sooty_bricks')
        shell.mass(plate([(-3, 6), (2.4, 9.1), (2.4, 9.3), (-3, 6.2)], -18.2, .2, (x, 0, 0)), on_top('roof_sheets', 'concrete'))
        shell.front.relief(disc(x + 1.2, 7.1, .5, 8), .05, 'iron')
    for x in (-11.85, 11.85):
        shell.front.drainpipe(x, 6)
    vents(shell, [(-9, -5), (3, -11)], 8.5)
    ladder(shell.right, 8, 6)
    return shell.done()


def depot():
    """Of sheet metal, with three gates under a canopy."""
    shell = Shell(24, 18, 7.4, 'cladding_blue', 3)
    front = shell.front
    for x in (-8, -2, 4):
        guarded_gate(front, x, 4, 3.9, 'steel_pale')
    front.door(9.5, 'steel_red', 1, 2.4, 'concrete')
    front.ledge(-2, 4.9, 19, .25, 2, 'steel_pale')
    for x in spread(4 if near() else 0, 6, -2):
        front.mass(strut((x, 6.6, 0), (x, 5.1, 1.8), .06), 'iron')
    front.sign('COASTAL FREIGHT', 0, 6.7, 15, 1.3, 'livery_white', 'livery_navy')
    front.window(9.5, 4.6, STRIP)
    for wall in shell.walls:
        wall.base = 1.2, 'cast'
    for wall in shell.others():
        wall.windows(spread(int(wall.width / 4), 4), [5], STRIP, plain=True)
    shell.gable_roof(2.4, 'cladding_pale', edge='steel_pale')
    vents(shell, [(0, -4), (0, -9), (0, -14)], 10)
    ladder(shell.left, 8.3, 7.4)
    return shell.done()


def office():
    """16 x 10 m."""
    shell = Shell(16, 10, 10.2, 'sooty_render', 4)
    front, look = shell.front, Window(2.2, 1.5, 'steel_pale', 'concrete_dark', (3, 1), head=None, curtains=.2)
    front.base = 3.3, 'sooty_bricks'
    front.windows([-6, -3, 3, 6], [1.2], look)
    front.windows(spread(5, 3), [4.3, 7.3], look)
    front.door(0, 'steel_blue_dark', 1.8, 2.5, 'concrete')
    front.sign('WORKS OFFICE', 0, 3, 4.6, .55, 'steel_blue_dark', out=1.3)
    front.course(9.5, .2, .3, 'concrete_dark')
    front.drainpipe(7.7, 9.5)
    for x, y in ((-4.5, 4.4), (1.5, 7.4)):
        front.ledge(x, y, .65, .5, .35, 'enamel')
    shell.plain_sides([1.2, 4.3, 7.3], look)
    shell.flat_roof()
    vents(shell, [(-4, -4), (5, -6)], 10.2)
    shell.aerial(1, 9.6, -2)
    return shell.done()


def shed(paint, gate, name):
    """12 x 10 m."""
    shell = Shell(12, 10, 4.6, paint, 5)
    guarded_gate(shell.front, 1.8, 4.4, 3.3, gate)
    shell.front.door(-1.9, 'steel_blue_dark', 1, 2.4, 'concrete_dark')
    shell.front.window(-4.2, 1.3, Window(1.8, 1.2, 'steel_pale', 'concrete_dark', (3, 2), head=None, curtains=0))
    shell.front.sign(name, 0, 4.4, 5.4, .85, 'paper', 'ink')
    shell.front.base = .6, 'concrete_dark'
    shell.plain_sides([2.4], STRIP, 4.5)
    shell.gable_roof(2, 'roof_sheets', edge='iron')
    vents(shell, [(-2, -6)], 6.4)
    return shell.done()


# ---------------------------------------------------------------- tall things; their origin is in the middle
def ring_of(count, radius):
    return [(radius * math.sin(i * math.tau / count), radius * math.cos(i * math.tau / count)) for i in range(count)]


def chimney():
    """42 m high."""
    model = Sheets()
    model.mass(box((4, 7, 4), (0, 1.5, 0)), 'sooty_bricks')
    model.mass(box((4.3, .4, 4.3), (0, 5.1, 0)), 'concrete_dark')
    model.mass(standing([(y, 1.9 - y * .02) for y in (5, 32, 34, 36, 38, 40.5)], 12),
               lambda centre, _: 'limewash' if 32 < centre.y < 34 or 36 < centre.y < 38 else 'bricks')
    model.mass(standing([(40.5, 1.1), (41, 1.4), (42, 1.4), (42, .9), (41, .9)], 12), 'burnt')
    for y in (12, 19, 26):
        model.mass(standing([(y, 1.95 - y * .02), (y + .25, 1.95 - y * .02)], 12), 'iron')
    return model


def water_tower():
    """A tank of 10 m on an eight-sided shaft of 7; 32 m high."""
    model = Sheets()
    for i in range(8):
        shaft, tank = Wall(2.9, 19, 'bricks', i), Wall(4.14, 6, 'stucco_cream', i, foot=0)
        shaft.base = 3.6, 'dressed_grey'
        shaft.course(3.6, .25, .12, 'travertine')
        shaft.windows([0], (6, 13) if i % 2 else (9.5,), Window(.8, 1.9, head='arch', curtains=0), plain=True)
        if i == 0:
            shaft.door(0, 'town_green', 1.3, 2.8, arch=True)
        tank.windows(spread(2, 1.6), [3.6], Window(.8, 1.3), plain=True)
        for x in (-2, 0, 2):
            tank.timber((x, 0), (x, 6), .25)
        for start, end in (((-2, .1), (2, .1)), ((-2, 3), (2, 3)), ((-2, 0), (0, 3)), ((2, 0), (0, 3))):
            tank.timber(start, end, .25)
        facing = turn(yaw=i * 45)
        for wall, y, radius in ((shaft, 0, 3.5), (tank, 20.5, 5)):
            x, z = ring_of(8, radius)[i]
            model.add_model(wall.close(), (x, y, z), facing)
    model.mass(standing([(18.4, 3.8), (20.5, 5.55)], 8), 'travertine_dark', smooth=1)
    model.mass(standing([(26.4, 6.1), (30, 1), (31, .9), (32.5, 0)], 8), 'roof_copper', smooth=1)
    return model


def gas_holder():
    """20 m across and 17 high."""
    model = Sheets()
    model.mass(standing([(-2, 9.6), (1, 9.6), (1, 9.2), (6, 9.2), (6, 8.9), (12, 8.9), (13.2, 5), (13.6, 0)], 20),
               lambda centre, _: 'concrete_dark' if centre.y < 1.1 else 'dock_deck' if centre.y < 6.1 else 'enamel_mint', smooth=25)
    posts = ring_of(10, 9.8)
    for (x, z), (x2, z2) in zip(posts, posts[1:] + posts[:1]):
        model.mass(strut((x, -2, z), (x, 17, z), .45, caps=(False, True)), 'primer')
        for y in (6, 11.3, 16.6):
            model.mass(strut((x, y, z), (x2, y, z2), .28), 'primer')
        for low, high in ((11.3, 16.6), (16.6, 11.3)):
            model.mass(strut((x, low, z), (x2, high, z2), .12, 3), 'primer')
    return model


ASSETS = shells({
    'Works_Hall': hall, 'Works_Sawtooth': sawtooth, 'Works_Depot': depot, 'Works_Office': office,
    'Works_Shed': partial(shed, 'cladding_pale', 'pump_green', 'TYRES'),
    'Works_Shed_Red': partial(shed, 'cladding_red', 'steel_pale', 'BOAT YARD'),
    'Works_Chimney': chimney, 'Water_Tower': water_tower, 'Gas_Holder': gas_holder,
})
