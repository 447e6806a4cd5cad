"""The old town: narrow gabled houses in many colours, 8 m wide and 10 deep; those for corners are 10 by 10."""
from dataclasses import replace
from functools import partial

from kit import wares
from kit.shells import Shell, bay, dormer, shells
from kit.walls import Window, disc, spread

FOLDER = 'town'

GROUND, STOREY = 3.8, 2.9       # metres: the ground floor, and each above it
BAYS = spread(3, 2.4)
LOAF = [(-.42, -.16), (.42, -.16), (.45, .02), (.3, .2), (0, .26), (-.3, .2), (-.45, .02)]
PIG = [(-.45, -.05), (-.3, -.12), (-.25, -.3), (-.15, -.3), (-.12, -.16), (.15, -.16), (.2, -.3), (.3, -.3), (.42, .05), (.28, .22),
       (-.15, .22), (-.27, .3), (-.3, .14), (-.45, .07)]
BOOK = [(-.4, -.22), (0, -.3), (.4, -.22), (.4, .28), (0, .2), (-.4, .28)]
CUP = [(-.36, -.28), (.3, -.28), (.14, -.2), (.22, -.08), (.42, 0), (.42, .16), (.28, .16), (.28, .24), (-.34, .24), (-.2, -.2)]
TULIP = [(-.03, -.45), (.03, -.45), (.03, -.08), (.22, .05), (.24, .38), (.1, .24), (0, .42), (-.1, .24), (-.24, .38), (-.22, .05),
         (-.03, -.08)]
ANCHOR = [(0, -.45), (.36, -.25), (.42, -.02), (.26, -.2), (.05, -.28), (.05, .2), (.22, .2), (.22, .29), (.05, .29), (0, .45), (-.05, .29),
          (-.22, .29), (-.22, .2), (-.05, .2), (-.05, -.28), (-.26, -.2), (-.42, -.02), (-.36, -.25)]


# ---------------------------------------------------------------- roofs
def attic(house, look):
    house.front.windows(spread(2, 1.9), [house.eaves + .55], replace(look, width=.85, height=1.25, shutters=None, flowers=0))
    house.front.relief(disc(0, house.eaves + 3.2, .42, 8), .05, look.trim)
    house.front.flat(disc(0, house.eaves + 3.2, .28, 8), .09, 'town_pane_dark')
    house.rear.window(0, house.eaves + .7, replace(look, head=None), plain=True)
    house.chimney(1.6, -6, house.eaves + 5.3)


def pointed(house, roof, look):
    house.gable_roof(5, roof, eaves_out=.1, gable_out=.45, edge='town_brown')
    attic(house, look)


def stepped(house, roof, look):
    house.gable_roof(4.6, roof, eaves_out=.1, gable_out=-.01)
    house.shaped_gable([(y, 4 - i * .82) for i in range(5) for y in (i * 1.1, i * 1.1 + 1.1)][1:])
    attic(house, look)


def curved(house, roof, look):
    house.gable_roof(4.2, roof, eaves_out=.1, gable_out=-.01)
    house.shaped_gable([(.7, 4), (1.1, 3.3), (1.8, 2.7), (2.8, 2.1), (4.1, 1.7), (4.1, 1.3), (4.75, 1.13), (5.23, .65), (5.4, 0)])
    house.front.ledge(0, house.eaves + 3.95, 3.6, .16, .14, look.trim)
    attic(house, look)


def with_dormers(house, roof, look):
    house.gable_roof(4.6, roof, across=True, eaves_out=.45, gable_out=0, edge=look.trim)
    house.front.course(house.eaves - .7, .4, .14, look.trim)
    for x in spread(2, 3.4):
        dormer(house.front, x, house.eaves + .7, -.5, house.paint, roof)
    house.chimney(-3, -4.4, house.eaves + 5.7)
    house.aerial(2, house.eaves + 4.6, -5)


# ---------------------------------------------------------------- ground floors
def shop(wall, look, name, paint, goods, emblem, awning=None):
    door, half = wall.width / 2 - 1.5, wall.width / 2 - .5
    wall.plinth([(door, 1.15)], paint, .66)
    wall.shop_window(-1, wall.width - 3.7, paint, goods)
    wall.door(door, paint, height=2.45, trim=paint)
    for x in (-half - .15, door - .98, half):
        wall.ledge(x, 0, .32, 3, .12, paint)
    wall.sign(name, -.07, 2.98, half * 2 + .5, .68, paint, 'town_gilt', .22)
    wall.ledge(-.07, 3.66, half * 2 + .7, .1, .34, look.trim)
    if awning:
        wall.awning(-1, 3, wall.width - 3.5, (awning, 'cotton'), 1.2)
    wall.emblem(-half - .15, 5, emblem)


def home(wall, look, paint, door=0):
    bays = spread(3, wall.width * .3)
    wall.plinth([(bays[door], 1.2)])
    wall.door(bays[door], paint, 1.2, 2.75, look.trim, arch=door == 1)
    wall.windows([x for x in bays if x != bays[door]], [1.25], replace(look, height=1.65))
    wall.lantern(bays[door] + 1.05, 2.75)
    wall.course(GROUND - .2, .2, .1, look.trim)


# ---------------------------------------------------------------- houses
def half_timber(wall, floors):
    """Posts beside the windows, rails above and below them, and crosses in the parapets."""
    posts = [-3.88, *(x + side * .63 for x in BAYS for side in (-1, 1)), 3.88]
    for y in (GROUND + floor * STOREY for floor in range(floors)):
        wall.course(y - .06, .3, .16, 'town_brown')
        for x in posts:
            wall.timber((x, y), (x, y + STOREY))
        for i, (left, right) in enumerate(zip(posts, posts[1:])):
            top = .8 if i % 2 else STOREY
            wall.timber((left, y + .82), (right, y + .82), .14)
            if i % 2 or i < 3:
                wall.timber((left, y + .2), (right, y + top), .13)
            if i % 2 or i > 3:
                wall.timber((right, y + .2), (left, y + top), .13)
    top = GROUND + floors * STOREY
    wall.course(top - .06, .3, .16, 'town_brown')
    wall.timber((-2, top + 2.3), (2, top + 2.3))
    for x, height in ((0, 2.3), (-1.6, 2.9), (1.6, 2.9), (-2.7, 1.5), (2.7, 1.5)):
        wall.timber((x, top), (x, top + height))


def house(seed, paint, floors, top, roof, look, ground, oriel=False):
    """floors: how many there are above the ground floor."""
    shell = Shell(8, 10, GROUND + floors * STOREY, paint, seed)
    front, sills = shell.front, [GROUND + .9 + floor * STOREY for floor in range(floors)]
    timbered = look is TIMBERED
    ground(front, look)
    front.windows(BAYS[::2] if oriel else BAYS, sills, look)
    if oriel:
        bay(front, 0, GROUND + .5, 2.2, [y - GROUND - .5 for y in sills], look, 'roof_copper')
    if timbered:
        half_timber(front, floors)
    elif top is not with_dormers:
        front.course(shell.eaves - .1, .2, .12, look.trim)
    if not timbered and not look.shutters:
        front.quoins(GROUND + .1, shell.eaves - .1, look.trim)
    front.drainpipe(3.85, shell.eaves)
    top(shell, roof, look)
    shell.plain_sides([1.3, *sills], look, 2.6)
    return shell.done()


def corner(seed, paint, floors, roof, look, ground):
    """Has a front on three sides, so that it fits at either end of a row."""
    shell = Shell(10, 10, GROUND + floors * STOREY + .3, paint, seed)
    sills, places = [GROUND + .9 + floor * STOREY for floor in range(floors)], spread(3, 3)
    ground(shell.front, look)
    for wall in (shell.left, shell.right):
        wall.plinth()
        wall.windows(places, [1.25], look)
        wall.course(GROUND - .2, .2, .1, look.trim)
        wall.drainpipe(4.4, shell.eaves)
    for wall in shell.others(shell.rear):
        wall.windows(places, sills, look)
        wall.quoins(GROUND + .1, shell.eaves - .4, look.trim)
        wall.course(shell.eaves - .35, .35, .14, look.trim)
        dormer(wall, 0, shell.eaves + 1.1, -.5, paint, roof, 1.7)
    shell.plain_sides([1.3, *sills], look, fronts=shell.others(shell.rear))
    shell.hip_roof(5.4, roof)
    shell.chimney(1.5, -6.5, shell.eaves + 5.4)
    return shell.done()


def selling(name, paint, goods, emblem, awning=None):
    return partial(shop, name=name, paint=paint, goods=goods, emblem=emblem, awning=awning)


def living(paint, door=0):
    return partial(home, paint=paint, door=door)


def shuttered(paint):
    return Window(shutters=paint, flowers=.45)


TIMBERED = Window(trim='town_brown', head=None, flowers=.6)
HOODED, ARCHED = Window(head='hood', flowers=.2), Window(head='arch', height=1.6)

ASSETS = shells({
    'Old_Bakery': partial(house, 1, 'stucco_ochre', 1, stepped, 'roof_red', shuttered('town_green'),
                          selling('BAKERY', 'town_brown', wares.loaves, LOAF, 'saffron')),
    'Old_Butcher': partial(house, 2, 'stucco_white', 2, pointed, 'roof_red', TIMBERED,
                           selling('BUTCHER', 'town_wine', wares.meat, PIG, 'madder')),
    'Old_Books': partial(house, 3, 'bricks', 2, stepped, 'roof_slate', ARCHED, selling('OLD BOOKS', 'town_green', wares.books, BOOK)),
    'Old_Cafe': partial(house, 4, 'stucco_rose', 2, curved, 'roof_brown', HOODED,
                        selling('TEA ROOM', 'town_navy', wares.loaves, CUP, 'indigo')),
    'Old_Flowers': partial(house, 5, 'stucco_sage', 1, with_dormers, 'roof_red', shuttered('wood_white'),
                           selling('FLOWERS', 'town_green', wares.bouquets, TULIP, 'banner_green')),
    'Old_Inn': partial(house, 6, 'stucco_cream', 1, pointed, 'roof_brown', TIMBERED,
                       selling('TAVERN', 'town_brown', wares.bottles, ANCHOR)),
    'Old_Clocks': partial(house, 7, 'stucco_red', 2, curved, 'roof_slate', HOODED,
                          selling('CLOCKS', 'town_navy', wares.clocks, disc(0, 0, .36)), oriel=True),
    'Old_Fish': partial(house, 8, 'stucco_blue', 1, pointed, 'roof_red', shuttered('wood_white'),
                        selling('FRESH FISH', 'town_navy', wares.fish, wares.FISH, 'teal')),
    'Old_House_1': partial(house, 9, 'stucco_blue', 2, curved, 'roof_red', HOODED, living('town_wine', 1)),
    'Old_House_2': partial(house, 10, 'stucco_ochre', 2, with_dormers, 'roof_brown', shuttered('town_wine'), living('town_green')),
    'Old_House_3': partial(house, 11, 'stucco_ochre', 2, pointed, 'roof_red', TIMBERED, living('door_green', 1)),
    'Old_House_4': partial(house, 12, 'stucco_red', 1, stepped, 'roof_red', shuttered('wood_white'), living('town_navy', 2)),
    'Old_House_5': partial(house, 13, 'stucco_sage', 2, pointed, 'roof_slate', HOODED, living('town_brown'), oriel=True),
    'Old_House_6': partial(house, 14, 'stucco_white', 1, with_dormers, 'roof_red', shuttered('door_blue'), living('door_blue', 1)),
    'Old_House_7': partial(house, 17, 'bricks', 1, pointed, 'roof_brown', TIMBERED, living('town_green', 2)),
    'Old_House_8': partial(house, 18, 'stucco_cream', 2, stepped, 'roof_red', shuttered('signal'), living('town_brown', 1)),
    'Old_Corner_1': partial(corner, 15, 'stucco_cream', 2, 'roof_red', shuttered('town_green'),
                            selling('GROCER', 'town_green', wares.packets, LOAF, 'banner_green')),
    'Old_Corner_2': partial(corner, 16, 'stucco_rose', 1, 'roof_slate', HOODED,
                            selling('WINE CELLAR', 'town_wine', wares.bottles, CUP, 'madder')),
    'Old_Corner_3': partial(corner, 19, 'stucco_blue', 1, 'roof_red', shuttered('wood_white'), living('town_wine', 1)),
    'Old_Corner_4': partial(corner, 20, 'bricks', 2, 'roof_brown', HOODED, living('town_green', 1)),
})
