"""The buildings by which one finds one's way.  Those that can be entered keep 6 x 4 m of wall free at their origin, for the entrance."""
from dataclasses import replace

from kit import wares
from kit.shapes import box, plate
from kit.shells import Shell, dormer, on_top, shells
from kit.struts import strut
from kit.timber import standing
from kit.walls import Sheets, Wall, Window, disc, layer, near, spread
from models.town.town_centre import TALL, WIDE, poster

FOLDER = 'town'

LANCET = Window(1.7, 6, 'travertine_dark', panes=(2, 5), head='arch', curtains=0)
LOUVRES = Window(1.2, 3.6, 'town_brown', panes=(1, 6), head='arch', curtains=0)


def beyond(places, half=3.6):
    return [x for x in places if abs(x) > half]


def pediment(wall, y, width, rise, out, paint='travertine'):
    wall.mass(plate([(-width / 2, y), (width / 2, y), (0, y + rise)], -3, out), paint)
    for side in (-1, 1):
        x = side * (width / 2 + .4)
        wall.mass(plate([(x, y - .1), (x, y + .25), (0, y + rise + .35), (0, y + rise)], -3, out + .3), on_top('roof_copper', paint))


def flag(wall, x, y, paint):
    if near():
        wall.mass(strut((x, y, 0), (x, y + 2, 2), .06), 'wood_white')
        for drop, end, colour in ((0, .7, paint), (.7, 1.1, 'cotton'), (1.1, 1.8, paint)):
            wall.both_sides([(x, y + .9 - end, .9), (x, y + 1.9 - end, 1.9), (x, y + 1.9 - drop, 1.9), (x, y + .9 - drop, .9)], colour)


def buttress(wall, x, height):
    for out, top in ((.9, height * .55), (.5, height)):
        wall.ledge(x, -2, .8 + out / 10, top + 2, out, 'dressed_stone')
        wall.mass(box((.9, .8, out * 2), (x, top + .4, 0), taper=(1, .02)), 'roof_slate')


# ---------------------------------------------------------------- seen over the roofs
def steeple():
    """7 x 7 m, and 42 high."""
    tower = Shell(7, 7, 25, 'dressed_stone', 1)
    tower.front.door(0, 'town_wine', 2.6, 4.6, arch=True)
    tower.front.arch_stones(0, 3.56, 1.62, 'travertine_dark', .3)
    tower.front.window(0, 7, replace(LANCET, width=2, height=4.6))
    for wall in tower.walls:
        for x in (-3.1, 3.1):
            wall.ledge(x, -2, .8, 27, .25, 'dressed_stone')
        for y in (6, 13, 18.4):
            wall.course(y, .3, .35, 'travertine')
        wall.cornice(25.2, 'travertine', .5)
        wall.windows(spread(2, 2), [19.6], LOUVRES)
        wall.clock(0, 15.8, 1.7, 'town_navy', 'town_gilt')
    tower.crown(box((7.6, 1.8, 7.6), (0, 1.1, 0), taper=(.62, .62)), 'roof_copper')
    tower.mass(standing([(26, 3.1), (40, .1)], 8, (0, 0, -3.5)), 'roof_copper', smooth=1)
    for x in (-3, 3):
        for z in (-.5, -6.5):
            tower.mass(standing([(25, .65), (26.8, .65), (29.6, 0)], 4, (x, 0, z)),
                       lambda centre, _: 'roof_copper' if centre.y > 26.8 else 'travertine')
    tower.mass(box((.16, 2.6, .16), (0, 41, -3.5)), 'town_gilt')
    tower.mass(box((1.3, .16, .15), (0, 41.5, -3.5)), 'town_gilt')
    return tower.done()


def church():
    """The nave is 14 m wide, 16 with its buttresses, and lies from 6 to 34 m behind the door of the tower."""
    nave = Shell(14, 28, 11, 'dressed_stone', 2)
    for wall in (nave.left, nave.right):
        wall.windows(spread(5, 5.4), [3.2], LANCET)
        for x in spread(6, 5.4):
            buttress(wall, x, 8.6)
        wall.course(10.2, .4, .2, 'travertine')
    nave.front.windows([-5.2, 5.2], [3.6], replace(LANCET, width=1.3, height=4.4))
    nave.rear.windows(spread(3, 3.2), [3.6], LANCET)
    for wall in nave.walls:
        wall.plinth((), 'dressed_grey', 1.2)
    nave.gable_roof(8.6, 'roof_slate', edge='travertine')
    model = Sheets()
    model.add_model(nave.done(), (0, 0, -6))
    model.add_model(steeple())
    return model


def town_hall():
    """24 x 14 m, with a clock tower of 31."""
    shell = Shell(24, 14, 11.6, 'stucco_red', 3)
    front, places, look = shell.front, spread(7, 3.2), Window(1.4, 2.5, panes=(2, 3), head='pediment', flowers=1)
    for wall in shell.walls:
        row = places if wall.width > 14 else spread(4, 3.2)
        wall.base = 4.4, 'dressed_stone'
        wall.windows([x for x in row if x or wall is not front], [1.1], Window(1.7, 2.7, head='arch'), wall is shell.rear)
        wall.windows(row, [5.3], look if wall is front else replace(look, flowers=0), wall is shell.rear)
        wall.windows(row, [9], Window(1.4, 1.4), wall is not front)
        wall.course(4.3, .3, .2, 'travertine')
        wall.quoins(4.6, 11)
        wall.cornice(11.6, 'travertine')
    front.door(0, 'town_brown', 2.1, 3.5, arch=True)
    front.ledge(0, 4.3, 7, .3, 1.3, 'travertine')
    front.balcony(0, 4.8, 7, out=1.3)
    for side in (-1, 1):
        front.lantern(side * 1.7, 2.6)
        flag(front, side * 4.8, 7.6, 'indigo')
        for x in (5.4, 8.2):
            dormer(front, side * x, 12.5, -.5, 'travertine', 'roof_copper')
        shell.chimney(side * 6, -8, 18.6)
    shell.hip_roof(6, 'roof_slate', .3)
    tower = Shell(5, 5, 10.5, 'stucco_red', foot=0)
    tower.front.window(0, 2, Window(1.4, 2.8, head='arch'))
    tower.front.sign('TOWN HALL', 0, .5, 4.6, .9, 'town_navy', 'town_gilt')
    for wall in tower.walls:
        wall.quoins(.2, 9.9)
        wall.clock(0, 7.6, 1.5)
        wall.cornice(10.5, 'travertine')
    dome = [(10.5, 3.4), (11, 2.6), (12.2, 2.5), (13.4, 1.7), (14, 1), (15.8, 1), (15.8, 1.4), (16.8, .9), (17.4, .15), (20, 0)]
    tower.mass(standing(dome, 8, (0, 0, -2.5)), lambda centre, _: 'town_gilt' if 14.2 < centre.y < 15.5 else 'roof_copper', smooth=1)
    tower.crown(box((5.9, .2, 5.9), (0, .1, 0)), 'roof_copper')
    shell.add_model(tower.done(), (0, 11.6, .05))
    return shell.done()


# ---------------------------------------------------------------- with an entrance
def cross(wall, x, y, size, z):
    """White on red."""
    wall.relief(disc(x, y, size * .72, 16), z, 'livery_red')
    wall.panel(x, y - size / 2, size / 3, size, z + layer(1), 'town_letters')
    wall.panel(x, y - size / 6, size, size / 3, z + layer(1), 'town_letters')


def hospital():
    """32 x 16 m."""
    shell = Shell(32, 16, 15, 'stucco_white', 4)
    front, sills, look = shell.front, [5.2, 8.4, 11.6], replace(WIDE, curtains=.8)
    for wall in shell.walls:
        row = beyond(spread(11, 2.8)) if wall is front else spread(int(wall.width / 3), 2.8)
        wall.base = 4.1, 'dressed_grey'
        wall.windows(row, [1.3, *sills], look, wall is not front)
        for y in sills:
            wall.course(y - .95, .7, .07, 'enamel_mint')
            wall.course(y + 1.7, .12, .5 if wall is front else .1, 'porcelain')
    stairs = Wall(7, 13.4, 'stucco_white', foot=0)
    stairs.windows([0], [1.2, 4.2], Window(4.6, 2.5, 'mullion', 'concrete', (5, 2), head=None, curtains=0))
    cross(stairs, 0, 10.2, 3.2, .2)
    front.add_model(stairs.close(), (0, 4.6, .7))
    front.rim([(-3.5, 4.6), (3.5, 4.6), (3.5, 18), (-3.5, 18)], -4, .7, 'stucco_white', 1)
    front.flat([(3.5, 14), (-3.5, 14), (-3.5, 18), (3.5, 18)], -4, 'stucco_white')
    front.ledge(0, 4.25, 9, .35, 2, 'enamel_mint')
    front.sign('CITY', 9.6, 15, 7, 2, 'livery_red', out=.1)
    front.sign('HOSPITAL', -9.8, 15, 11, 2, 'livery_red', out=.1)
    for x, width in ((9.6, 7), (-9.8, 11)):
        front.flat([(x + width / 2, 15), (x - width / 2, 15), (x - width / 2, 17), (x + width / 2, 17)], 0, 'livery_red')
    shell.flat_roof('porcelain')
    return shell.done()


def police_station():
    """24 x 14 m; its door stays shut."""
    shell = Shell(24, 14, 11.4, 'sooty_bricks', 5)
    front, places = shell.front, spread(7, 3.2)
    front.base = 4, 'dressed_grey'
    front.windows(beyond(places, 1), [1.4], Window(1.5, 1.8, 'town_iron', panes=(5, 3), curtains=0))
    front.windows(places, [5.5, 8.4], replace(TALL, height=1.7, head='lintel', curtains=0))
    front.door(0, 'town_navy', 2, 2.9)
    front.sign('POLICE', 0, 3.6, 6.4, 1.3, 'livery_navy', out=.4)
    for wall in shell.walls:
        for i, x in enumerate(spread(round(wall.width), 1)):
            wall.panel(x, 4, 1, .45, layer(2), ('livery_navy', 'livery_white')[i % 2])
        wall.cornice(11.2, 'travertine')
    for x in (-1.75, 1.75):
        front.mass(standing([(0, .12), (.45, .22)], 6, (x, 2.5, .3)), 'bonus_blue')
        front.mass(standing([(.45, .27), (.64, 0)], 6, (x, 2.5, .3)), 'town_iron')
        front.mass(box((.08, .08, .4), (x, 2.47, .2)), 'town_iron')
        flag(front, x * 2.75, 6.6, 'indigo')
    front.blade('POLICE', 11.2, 4.8, 'livery_navy')
    shell.plain_sides([1.4, 5.5, 8.4], TALL)
    shell.flat_roof()
    shell.mass(standing([(10.8, .3), (21, .04)], 4, (6, 0, -6)), 'steel_red')
    shell.aerial(6, 16, -6)
    return shell.done()


def library():
    """24 x 14 m, with half columns and a dome."""
    shell = Shell(24, 14, 11, 'dressed_stone', 6)
    front, look = shell.front, Window(1.7, 3.6, 'town_brown', panes=(3, 3), head='arch', curtains=0)
    front.windows([-9.6, -5.6, 5.6, 9.6], [1.2], replace(look, height=2.6, head='hood'))
    front.windows([-9.6, -5.6, -1.8, 1.8, 5.6, 9.6], [5.3], look)
    front.course(4.4, .25, .12, 'travertine')
    for x in (-7.6, -3.7, 3.7, 7.6):
        front.ledge(x, -2, 1.2, 3, .45, 'travertine_dark')
        front.mass(standing([(1, .56), (1.3, .46), (9, .4), (9.3, .58)], 12, (x, 0, .05)), 'travertine', smooth=45)
    front.sign('PUBLIC LIBRARY', 0, 9.3, 16.6, 1.5, 'travertine', 'town_brown', .65)
    pediment(front, 10.8, 16.6, 3, .65)
    front.relief(disc(0, 12.1, .75), .75, 'town_gilt', .65)
    for wall in shell.walls:
        wall.cornice(11, 'travertine')
    shell.plain_sides([1.2, 5.8], look, 3.4)
    shell.hip_roof(2.4, 'roof_copper', .3)
    shell.mass(standing([(12, 3.8), (15, 3.8), (15, 4.1), (16.6, 3.5), (17.9, 2.2), (18.5, .6), (19.6, .5), (20.4, 0)], 14, (0, 0, -7.5)),
               lambda centre, _: 'travertine' if centre.y < 15.1 else 'verdigris')
    return shell.done()


def store():
    """16 x 12 m."""
    shell = Shell(16, 12, 11.4, 'stucco_ochre', 7)
    front = shell.front
    front.base = 4.2, 'bricks'
    for x in (-5.5, 5.5):
        front.shop_window(x, 4, 'livery_red', wares.packets if x < 0 else wares.bottles, .65, 2.4)
        front.awning(x, 3.6, 4.4, ('madder', 'cotton'), 1.5)
    front.sign('GENERAL STORE', 0, 4.02, 15.6, 1.1, 'livery_red', out=.3)         # below the marker of its door
    front.windows(spread(6, 2.55), [6, 8.7], replace(TALL, height=1.6, head='lintel', flowers=.3))
    front.cornice(11.4, 'travertine', teeth=18)
    front.blade('SHOP', -7.6, 6, 'livery_red')
    shell.plain_sides([1.4, 6, 8.7], TALL)
    shell.hip_roof(3.6, 'roof_red')
    shell.chimney(3, -7, 16)
    return shell.done()


def gaming_hall():
    """16 x 12 m, with a stepped front of neon."""
    shell = Shell(16, 12, 9, 'stucco_grey', 8)
    front = shell.front
    front.paint = 'toy_navy'
    shell.flat_roof()
    shell.shaped_gable([(.01, 6), (1.4, 6), (1.4, 3.6), (2.8, 3.6)], 'town_gilt')
    for i, x in enumerate((-6.7, -4.6, 4.6, 6.7)):
        front.ledge(x, .9, 1.4, 1.9, .06, 'neon_ice')
        poster(front, x, 1, i + 2)
    for y, paint in ((4.3, 'town_neon'), (4.7, 'neon_amber'), (8.3, 'neon_ice')):
        front.course(y, .12, .14, paint)
    front.write('LUCKY  STAR', .6, 6.55, 1.2, layer(2), 'neon_amber')         # the marker of the door hangs between the words
    points = zip(disc(0, 10.1, 1.25, 5), disc(0, 10.1, .5, 10)[1::2])
    front.relief([(10.1 - y, 10.1 + x) for pair in points for x, y in pair], .2, 'town_neon')
    front.blade('GAMES', 7.6, 5, 'plum', 'neon_ice')
    shell.plain_sides([5.6], WIDE)
    return shell.done()


def gun_shop():
    """8 x 10 m."""
    shell = Shell(8, 10, 9.6, 'sooty_bricks', 9)
    front, look = shell.front, Window(frame='town_iron', panes=(4, 3), head='hood', curtains=0)
    front.windows(spread(3, 2.4), [7.2], look)
    front.windows([-2.6, 2.6], [4.8], look)
    for i, paint in enumerate(('paper', 'ink', 'paper', 'apple')):
        front.relief(disc(0, 5.6, 1.1 - i * .28, 16), .1 + layer(i), paint)
    front.course(4.1, .25, .2, 'travertine')
    front.blade('GUNS', -3.7, 4.6, 'town_green', 'town_gilt')
    front.drainpipe(3.85, 9.6)
    shell.gable_roof(3.4, 'roof_slate', eaves_out=.1, gable_out=-.01)
    shell.shaped_gable([(1, 4), (2.2, 2), (3.9, 2)])
    front.write('HUNTING', 0, 10.4, .6, layer(1))
    shell.chimney(1.6, -6, 13.6)
    shell.plain_sides([4.8, 7.2], look)
    return shell.done()


ASSETS = shells({
    'Town_Church': church, 'Town_Hall': town_hall, 'Town_Hospital': hospital, 'Town_Police': police_station, 'Town_Library': library,
    'Town_Shop': store, 'Town_GamingHall': gaming_hall, 'Town_GunShop': gun_shop})
