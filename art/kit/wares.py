"""What stands in shop windows: each function makes the i-th piece of a display, 0.7 m wide, 0.5 deep and up to 1.5 high."""
from kit.maths import Vector, turn
from kit.shapes import box, lathe
from kit.timber import standing
from kit.walls import BLOOMS, Sheets, disc, spread

COLOURS = 'madder', 'indigo', 'saffron', 'teal', 'cotton', 'plum', 'banner_green'
SHELVES = 0, .5, 1
FISH = [(-.45, 0), (-.25, -.16), (.1, -.15), (.28, -.03), (.45, -.18), (.45, .18), (.28, .03), (.1, .15), (-.25, .16)]


def colour(i):
    return COLOURS[i % len(COLOURS)]


def shelved(put):
    """Wares on three boards; `put` adds those of one board, given its height and a number."""
    def make(i):
        piece = Sheets()
        for row, y in enumerate(SHELVES):
            if y:
                piece.ledge(0, y - .04, .84, .04, .12 - row * .08, 'wood_dark', -.3)
            put(piece, y, -row * .08, i * 3 + row)
        return piece
    return make


@shelved
def loaves(piece, y, z, i):
    for x in spread(2, .36):
        if i % 4 == 1:
            piece.mass(standing([(0, .15), (.16, .15)], 6, (x, y, z), caps=(False, True)), ('rose', 'cotton')[x > 0], smooth=70)
        else:
            piece.mass(box((.3, .17, .2), (x, y + .085, z), taper=(.65, .5)), 'town_crust', smooth=80)


@shelved
def books(piece, y, z, i):
    for k, x in enumerate(spread(4, .18)):
        piece.panel(x, y, .16, .24 + (i + k * 2) % 3 * .05, z, colour(i * 2 + k * 3))


@shelved
def bottles(piece, y, z, i):
    for k, x in enumerate(spread(3, .24)):
        outline = [(-.06, 0), (.06, 0), (.06, .2), (.02, .26), (.02, .34), (-.02, .34), (-.02, .26), (-.06, .2)]
        piece.flat([(x + dx, y + dy) for dx, dy in outline], z, ('town_green', 'gun_amber', 'porcelain', 'town_wine')[(i + k) % 4])


@shelved
def packets(piece, y, z, i):
    for x in spread(2, .36):
        piece.relief([(x - .14, y), (x + .14, y), (x + .14, y + .3), (x - .14, y + .3)], z + .05, colour(i), z - .15, (0,))
        piece.panel(x, y + .1, .2, .1, z + .06, 'paper')


@shelved
def fish(piece, y, z, i):
    piece.panel(0, y, .76, .3, z - .05, 'porcelain')
    piece.flat([(x * .7, y + .15 + dy * .7) for x, dy in FISH], z, ('steel_blue', 'steel', 'orange')[i % 3])


@shelved
def clocks(piece, y, z, i):
    radius = .14 + i % 3 * .03
    piece.flat(disc(0, y + radius, radius, 8), z, ('town_brown', 'brass')[i % 2])
    piece.flat(disc(0, y + radius, radius * .8, 8), z + .01, 'paper')
    piece.flat([(-.08, y + radius + .05), (0, y + radius - .02), (.03, y + radius + .12), (0, y + radius + .01)], z + .02, 'ink')


def meat(i):
    piece = Sheets()
    for k, x in enumerate(spread(3, .22)):
        piece.mass(standing([(.85 + (i + k) % 2 * .15, 0), (1.05, .06), (1.35, .05), (1.6, 0)], 4, (x, 0, 0)), 'gun_oxblood', smooth=90)
    piece.mass(box((.66, .05, .4), (0, .025, 0)), 'porcelain')
    piece.mass(lathe([(-.25, .15), (0, .16), (.25, .04)], 6, (0, .2, 0), turn(yaw=60)), ('rose', 'apple')[i % 2], smooth=60)
    return piece


def blossom(paint, size):
    """Five petals that face +z."""
    model = Sheets()
    model.flat([(x * share, y * share) for (x, y), share in zip(disc(0, 0, size, 10), (1, .5) * 5)], 0, paint)
    model.flat(disc(0, 0, size * .3, 5), .01, 'hazard_yellow' if paint != 'petal' else 'town_brown')
    return model


def bouquets(i):
    piece, y, paint = Sheets(), i % 2 * .4, BLOOMS[i % 4]
    piece.mass(standing([(0, .12), (y + .35, .17)], 5, caps=(False, False)), ('zinc', 'pot')[i % 2], smooth=80)
    piece.mass(standing([(y + .33, .12), (y + .58, .22), (y + .74, .14)], 6), 'pot_plant', smooth=1)
    for k in range(7):
        facing = turn(yaw=i * 30 + k * 60, pitch=(-12, -50)[k % 2] if k < 6 else -90)
        piece.add_model(blossom(paint, .16), Vector((0, y + .6, 0)) + facing @ Vector((0, 0, .24)), facing)
    return piece


def clothes(i):
    piece = Sheets()
    hem = (.15, .3) if i % 2 else (.6, .2)
    piece.mass(standing([(0, .03), (.7, .03)], 3, caps=(False, False)), 'town_iron')
    piece.mass(standing([hem, (.9, .13), (1.25, .23), (1.34, .05)], 6, squash=(1, .6), caps=(False, False)), colour(i), smooth=70)
    piece.mass(standing([(.87, .145), (.93, .145)], 6, squash=(1, .6), caps=(False, False)), colour(i + 3), smooth=70)
    piece.mass(standing([(1.33, .04), (1.4, .08), (1.52, .1), (1.61, .05)], 6, caps=(False, True)), 'porcelain', smooth=90)
    return piece
