"""The town's centre: blocks of four and five floors above shops, 16 or 8 m wide and 12 deep; those for corners are 12 by 12."""
from dataclasses import replace
from functools import partial

from kit import wares
from kit.shapes import box
from kit.shells import Shell, bay, dormer, shells
from kit.timber import standing
from kit.walls import Window, disc, layer, near, spread

FOLDER = 'town'

GROUND, STOREY = 4.4, 3.2       # metres: the ground floor, and each above it
BAY = 2.55
TALL = Window(1.2, 1.9, head='hood')
WIDE = Window(2.1, 1.6, 'mullion', 'concrete', (3, 1), head=None, curtains=.4)


# ---------------------------------------------------------------- ground floors
def store(wall, x, width, name, paint, goods, awning=None):
    """A window, a door at its side towards the middle of the house, and the name above both."""
    side = 1 if x > 0 else -1
    window = x + side * .75
    wall.shop_window(window, width - 1.9, paint, goods, .65, 2.4)
    wall.door(x - side * (width / 2 - .75), paint, 1.1, 2.6, paint)
    wall.sign(name, x, 3.3, width, .75, paint)
    if awning:
        wall.awning(window, 3.3, width - 1.7, awning, 1.5)


def stores(wall, first, second):
    store(wall, 4.35, 6.4, *first)
    store(wall, -4.35, 6.4, *second)
    wall.door(0, 'town_brown', 1.3, 3.1, arch=True)


def narrow_store(wall, trade):
    store(wall, 0, 7, *trade)


def corner_store(wall, trade):
    name, paint, goods, awning = trade
    for x in (-3.3, 3.3):
        wall.shop_window(x, 4, paint, goods, .65, 2.4)
        wall.awning(x, 3.3, 4.3, awning, 1.5)
    wall.door(0, paint, 1.7, 2.7, paint)
    wall.sign(name, 0, 3.3, 11, .75, paint)


def hall(wall, name, board):
    """Arched windows on both sides of a portal."""
    wall.windows([-6.2, -3.5, 3.5, 6.2], [1], Window(1.7, 2.6, 'town_brown', head='arch', curtains=0))
    wall.door(0, 'town_brown', 2, 2.8)
    wall.sign(name, 0, 3.35, 4.6, .75, board, 'town_gilt', 1.7 if board == 'town_wine' else .3)
    for x in (-1.8, 1.8):
        wall.lantern(x, 2.3)


def flats(wall):
    wall.windows([x for x in spread(6, BAY) if abs(x) > 2], [1.5], replace(TALL, head='lintel', flowers=.3))
    wall.door(0, 'town_green', 1.9, 3.4, arch=True)
    for x in (-1.75, 1.75):
        wall.lantern(x, 2.5)


def poster(wall, x, y, i, z=.06):
    """A sun over a horizon, a title and two lines of small print; 1.2 x 1.7 m."""
    wall.panel(x, y, 1.2, 1.7, z + layer(1), wares.colour(i))
    wall.flat(disc(x + (i % 3 - 1) * .2, y + 1.15, .32, 10), z + layer(2), wares.colour(i + 2))
    wall.flat([(x - .6, y), (x + .6, y), (x + .6, y + .8), (x + .2 - i % 2 * .4, y + 1.15), (x - .6, y + .7)], z + layer(3), 'toy_navy')
    wall.write(('DUSK', 'TIDE', 'FOX', 'NORTH', 'WALTZ')[i % 5], x, y + .45, .2, z + layer(4))
    if near():
        wall.panel(x, y + .15, .8, .05, z + layer(4), 'paper')


def cinema(wall):
    for x in (-2.1, 0, 2.1):
        wall.door(x, 'town_wine', 1.7, 2.7, 'brass')
    for i, x in enumerate((-6.4, -4.6, 4.6, 6.4)):
        wall.ledge(x, .9, 1.4, 1.9, .06, 'brass')
        poster(wall, x, 1, i)
    wall.ledge(0, 3.4, 10, 1.1, 1.9, 'town_wine')
    wall.panel(0, 3.6, 9.4, .7, 1.9 + layer(1), 'town_letters')
    wall.write('TONIGHT  THE LONG TIDE', 0, 3.95, .38, 1.9 + layer(2), 'ink')
    for x in spread(24 if near() else 0, .41):
        for y in (3.5, 4.4):
            wall.flat(disc(x, y, .06, 4), 1.92, 'bulb')
    wall.blade('CINEMA', 0, 5.2, 'town_navy', 'town_neon', .85)


# ---------------------------------------------------------------- upper floors
def classical(wall, sills, look, balconies=(), bays=(), pilasters=False):
    """balconies: (x, floor) of those that span two windows.  bays: the numbers of the windows that stand out."""
    places = spread(round(wall.width / BAY - .3), BAY)
    for floor, y in enumerate(sills):
        head = look.head if look.head == 'arch' else 'pediment' if floor == 0 else 'lintel' if y == sills[-1] else look.head
        wall.windows([x for i, x in enumerate(places) if i not in bays or y == sills[-1]], [y], replace(look, head=head))
    for i in bays:
        bay(wall, places[i], sills[0] - .4, 2.3, [y - sills[0] + .4 for y in sills[:-1]], look, 'roof_slate')
    for x, floor in balconies:
        wall.balcony(x, sills[floor] - .25, BAY + 1.7, look.trim)
    for x in spread(len(places) + 1, BAY) if pilasters else ():
        wall.ledge(x, GROUND + .1, .45, wall.height - GROUND - .6, .12, look.trim)
    if not pilasters:
        wall.course(sills[-1] - .3, .18, .1, look.trim)
    wall.cornice(wall.height, look.trim, .55, round(wall.width / .9))


def modern(wall, sills, look, panels):
    """Wide windows above coloured panels; two rows of them are loggias."""
    for y in sills:
        wall.windows(spread(6, BAY), [y], look)
        wall.course(y - 1.05, .22, .14, look.trim)
        for i, x in enumerate(spread(6, BAY)):
            if i in (1, 4):
                wall.balcony(x, y - .8, 2.4, look.trim, panels, 1)
            else:
                wall.panel(x, y - .8, look.width, .68, layer(1), panels)
    wall.course(wall.height - .3, .3, .3, look.trim)


# ---------------------------------------------------------------- roofs
def mansard(shell, roof, fronts):
    shell.hip_roof(3, roof, 0, 1.5, 'city_roof', 'zinc')
    for wall in fronts:
        for x in spread(round(wall.width / 4), 3.6):
            dormer(wall, x, shell.eaves + .5, -.15, 'travertine', 'zinc', depth=1.4)
    for x in (-shell.width / 2 + 2, shell.width / 2 - 2):
        shell.chimney(x, -4, shell.eaves + 4.4)


def terrace(shell, paint, _):
    shell.flat_roof()
    shell.mass(box((3.4, 3, 4), (-2, shell.eaves + .9, -6)), paint)
    shell.mass(box((3.8, .15, 4.4), (-2, shell.eaves + 2.45, -6)), 'concrete_dark')
    shell.aerial(-2, shell.eaves + 2.5, -5)
    shell.mass(standing([(-.6, .8), (1.2, .8), (1.2, 1.3), (3, 1.3), (3.7, 0)], 8, (shell.width / 4, shell.eaves, -5)), 'zinc')


def block(seed, paint, base, floors, ground, upper, look, top, roof, blade=None, width=16):
    """floors: how many there are above the ground floor.  blade: text and paint of a sign that stands out."""
    is_corner = width == 12
    shell = Shell(width, 12, GROUND + floors * STOREY + .6, paint, seed)
    sills = [GROUND + .85 + floor * STOREY for floor in range(floors)]
    fronts = shell.others(shell.rear) if is_corner else [shell.front]
    shell.plain_sides([1.5, *sills], replace(look, width=1.2), 3, fronts)
    for wall in fronts:
        wall.base = GROUND, base
        if wall is shell.front:
            ground(wall)
        else:
            wall.windows(spread(4, BAY), [1.1], Window(1.6, 2.5, head='arch'))
        wall.course(GROUND - .15, .3, .22, look.trim)
        upper(wall, sills, look)
        wall.drainpipe(wall.width / 2 - .2, shell.eaves - .5)
    if blade:
        shell.front.blade(blade[0], -2 * BAY, GROUND + 1.2, blade[1])
    top(shell, roof, fronts)
    if is_corner:
        shell.mass(standing([(3, 2.2), (4.4, 2.2), (5.6, 1.8), (6.5, 1), (6.9, .2), (9, 0)], 8, (0, shell.eaves, -3.8)), 'roof_copper',
                   smooth=1)
    return shell.done()


def striped(paint):
    return paint, 'cotton'


FASHION, TAILOR = ('FASHION', 'town_iron', wares.clothes, ('plum',)), ('TAILOR', 'town_wine', wares.clothes)
CHEMIST, RADIO = ('CHEMIST', 'pump_green', wares.bottles, striped('banner_green')), ('RADIO', 'town_navy', wares.packets, ('indigo',))
DINER, TOYS = ('DINER', 'livery_red', wares.loaves, striped('madder')), ('TOYS', 'door_blue', wares.packets, striped('saffron'))
PAPERS, JEWELS = ('PAPERS', 'town_brown', wares.books, ('teal',)), ('WATCHES', 'town_navy', wares.clocks)
BARBER, RECORDS = ('BARBER', 'town_navy', wares.bottles, striped('indigo')), ('RECORDS', 'town_iron', wares.books, ('saffron',))
COFFEE = 'COFFEE HOUSE', 'town_green', wares.loaves, striped('banner_green')
OUTFITTER = 'OUTFITTER', 'town_wine', wares.clothes, ('madder',)

ASSETS = shells({
    'Centre_Bank': partial(block, 1, 'dressed_stone', 'dressed_grey', 3, partial(hall, name='BANK', board='town_navy'),
                           partial(classical, pilasters=True), TALL, mansard, 'roof_copper'),
    'Centre_Hotel': partial(block, 2, 'stucco_cream', 'dressed_stone', 4, partial(hall, name='GRAND HOTEL', board='town_wine'),
                            partial(classical, balconies=[(0, 1), (0, 2)]), TALL, mansard, 'roof_slate', ('HOTEL', 'town_wine')),
    'Centre_Cinema': partial(block, 3, 'stucco_white', 'stucco_red', 2, cinema, partial(classical, pilasters=True),
                             replace(TALL, head='arch', frame='town_iron'), terrace, 'stucco_white'),
    'Centre_Fashion': partial(block, 4, 'stucco_grey', 'dressed_grey', 3, partial(stores, first=FASHION, second=TAILOR),
                              partial(classical, bays=(1, 4)), TALL, mansard, 'roof_slate'),
    'Centre_Chemist': partial(block, 5, 'bricks', 'dressed_stone', 3, partial(stores, first=CHEMIST, second=RADIO),
                              partial(classical, balconies=[(0, 1)]), TALL, terrace, 'bricks', ('RADIO', 'town_navy')),
    'Centre_Diner': partial(block, 6, 'stucco_white', 'dressed_grey', 3, partial(stores, first=DINER, second=TOYS),
                            partial(modern, panels='glaze'), WIDE, terrace, 'stucco_grey'),
    'Centre_Flats_1': partial(block, 7, 'stucco_rose', 'dressed_stone', 3, flats, partial(classical, bays=(0, 5), balconies=[(0, 1)]),
                              TALL, mansard, 'roof_slate'),
    'Centre_Flats_2': partial(block, 8, 'sooty_bricks', 'dressed_grey', 4, partial(stores, first=PAPERS, second=JEWELS), classical,
                              replace(TALL, head='arch'), terrace, 'sooty_bricks'),
    'Centre_Flats_3': partial(block, 9, 'stucco_cream', 'bricks', 4, flats, partial(modern, panels='terracotta'), WIDE, terrace, 'bricks'),
    'Centre_Barber': partial(block, 12, 'stucco_sage', 'dressed_stone', 3, partial(narrow_store, trade=BARBER),
                             partial(classical, bays=(1,)), TALL, mansard, 'roof_red', width=8),
    'Centre_Records': partial(block, 13, 'stucco_ochre', 'dressed_grey', 2, partial(narrow_store, trade=RECORDS), classical, TALL,
                              mansard, 'roof_slate', width=8),
    'Centre_Corner_1': partial(block, 10, 'stucco_cream', 'dressed_stone', 3, partial(corner_store, trade=COFFEE),
                               classical, TALL, mansard, 'roof_slate', width=12),
    'Centre_Corner_2': partial(block, 11, 'bricks', 'dressed_grey', 3, partial(corner_store, trade=OUTFITTER),
                               classical, TALL, mansard, 'roof_slate', width=12),
})
