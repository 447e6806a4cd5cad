"""Kiosks that sell through a hatch at +z.  From near one looks into a room with wares and whoever sells them."""
from functools import partial

from kit import wares
from kit.asset import with_levels
from kit.figures.hair import bob, cropped
from kit.figures.people import friendly_head
from kit.lettering import write
from kit.maths import FORWARD, Vector, turn
from kit.shapes import OPEN, box, loft, pad, prism
from kit.timber import standing
from kit.walls import Sheets, Wall, bar, disc, layer, oblong, spread
from models.people.soldier import level_rings
from models.people.townspeople import MAN, WOMAN
from models.town.town_centre import poster
from models.town.town_streets import prop

FOLDER = 'town'

COUNTER = 1.13      # metres: the lower edge of every hatch
ROOM = 1.5          # how far one looks in


def hut(width, height, depth, paint, hatch, lining):
    """Round the origin.  hatch: its width and height."""
    model, front = Sheets(), Wall(width, height, paint, foot=0)
    model.add(pad((width, height, depth), (0, height / 2, 0), 0, hidden=FORWARD), paint)
    front.holes.append((-hatch[0] / 2, hatch[0] / 2, COUNTER, COUNTER + hatch[1]))
    front.rim(oblong(0, COUNTER, *hatch), 0, -.08, 'wood_white', 1)
    inside = oblong(0, COUNTER - .2, width - .1, height - COUNTER + .15)
    front.rim(inside, -.08, -ROOM, lining, (1, 1, .8, .8))
    front.flat(inside, -ROOM, lining, (.8, .8, 1, 1))
    front.panel(0, COUNTER + hatch[1] + .12, width * .6, .06, .01 - ROOM, 'bulb')
    model.add_model(front.close(), (0, 0, depth / 2))
    return model


def seller(trunk, shirt, apron, hair):
    """From the hips up, with the hands on the counter; they reach 0.4 m ahead."""
    figure = Sheets()
    rings = level_rings([(y, w + .016, a + .016, b + .016) for y, w, a, b in trunk[:-1]] + [(1.5, .06, .055, .06)])
    figure.mass(loft(rings, 10, squareness=2.3, caps=OPEN),
                lambda centre, normal: apron if normal.z > .6 and centre.y < 1.36 else shirt, smooth=50)
    figure.mass(loft(level_rings([(1.47, .048, .04, .06), (1.575, .044, .044, .052)]), 8, caps=OPEN), 'skin', smooth=60)
    shoulder = trunk[5][1]
    arms = Sheets()
    sleeve = [((shoulder - .03, 1.44, 0), .03, .03), ((shoulder + .02, 1.4, 0), .055, .055), ((shoulder + .07, 1.24, .02), .05, .05)]
    forearm = [((shoulder + .06, 1.27, .015), .04, .04), ((shoulder + .08, 1.17, .06), .042, .042), ((shoulder + .02, 1.17, .28), .03, .03),
               ((shoulder, 1.165, .34), .045, .028), ((shoulder - .01, 1.155, .41), .035, .015)]
    arms.mass(loft(sleeve, 7), shirt, smooth=60)
    arms.mass(loft(forearm, 7, front=(0, 1, 0)), 'skin', smooth=60)
    figure.add_model(arms)
    figure.add_model(arms.mirrored())
    face = friendly_head()
    (bob if trunk is WOMAN else cropped)(face)
    for part in face.faces:
        part.paint = hair if part.paint == 'hair' else part.paint
    figure.add_model(face, (0, -.23, 0), scale=1.15)
    for part in figure.faces:
        part.shades = part.shades or [1] * len(part.corners)
    return figure


# ---------------------------------------------------------------- on the sea front
def cone(paint, size=1.0):
    """An ice, 0.3 m high."""
    model = Sheets()
    model.mass(standing([(0, .01), (.17 * size, .065 * size)], 6, caps=OPEN), 'town_crust', smooth=60)
    model.mass(standing([(.16 * size, .075 * size), (.22 * size, .085 * size), (.28 * size, .05 * size), (.3 * size, 0)], 7, caps=OPEN),
               paint, smooth=80)
    return model


def menu(model, x, y, prices, z):
    """A blackboard with so many lines."""
    model.panel(x, y, .9, .8, z, 'wood')
    model.panel(x, y + .04, .82, .72, z + .01, 'ink')
    for i, price in enumerate(prices):
        model.panel(x + .12, y + .6 - i * .17, .42 - i % 2 * .1, .035, z + .02, 'gauze')
        model.write(price, x - .27, y + .62 - i * .17, .1, z + .02, 'petal')


def sundae(face, x):
    face.flat([(x, 1.1), (x + .3, 1.75), (x - .3, 1.75)], layer(1), 'town_crust')
    for i, (dx, y) in enumerate(((-.17, 1.84), (.17, 1.84), (0, 2.1))):
        face.flat(disc(x + dx, y, .22, 10), layer(2 + i), ('petal', 'cabbage', 'rose')[i])


def three_fish(face, x):
    for i in range(3):
        face.flat([(x + dx, 1.35 + i * .4 + dy) for dx, dy in wares.FISH], layer(1), ('steel_blue', 'orange', 'steel_blue')[i])


def big_wheel(face, x):
    face.flat(disc(x, 1.72, .42, 12), layer(1), 'livery_navy')
    for i, end in enumerate(disc(x, 1.72, .34, 8)):
        face.flat(bar((x, 1.72), end, .025), layer(2), 'cotton')
        face.flat(disc(*end, .06, 6), layer(3), ('madder', 'petal', 'linen_blue', 'cotton')[i % 4])


def ices(counter, wall):
    menu(wall, 1, 1.3, '1234', 0)
    for i, x in enumerate((-.3, -.75, -1.2)):
        wall.add_model(cone(('rose', 'cabbage', 'petal')[i], 2.2), (x, 1.4, .12))
    counter.mass(box((1.15, .16, .36), (1.05, .08, 0), .01), 'livery_white')
    for i, x in enumerate(spread(4, .28, 1.05)):
        tub = standing([(.16, .13), (.2, .11), (.25, 0)], 7, (x, 0, 0), caps=OPEN)
        counter.mass(tub, ('rose', 'cabbage', 'orange', 'plum')[i], smooth=80)
    counter.mass(box((.62, .1, .16), (-1.2, .1, 0)), 'wood')
    for i, x in enumerate(spread(3, .2, -1.2)):
        counter.add_model(cone(('petal', 'rose', 'cotton')[i]), (x, .02, 0))


def fried_fish(counter, wall):
    menu(wall, 1, 1.3, '234', 0)
    wall.mass(box((1.5, .3, .5), (-.75, 2.2, .25), taper=(.5, .6)), 'steel')
    wall.mass(box((1.5, .35, .5), (-.75, 1.15, .25)), 'steel')
    for i, x in enumerate(spread(3, .42, -.75)):
        wall.flat([(x + dx * .42, 1.6 + dy * .5) for dx, dy in wares.FISH], .02, ('steel_blue', 'orange', 'steel_blue')[i])
    for i, x in enumerate((1.35, 1.1, .85, -1, -1.25)):
        counter.mass(standing([(0, .03), (.2, .09)], 6, (x, 0, 0), caps=OPEN), ('paper', 'linen_blue')[i % 2], smooth=60)
        for k, (dx, dz) in enumerate(disc(0, 0, .045, 4)):
            counter.mass(box((.03, .16, .03), (x + dx, .2 + k % 3 * .02, dz), turn=turn(roll=dx * -200, pitch=dz * 200)), 'saffron')
    for x, paint in ((-.4, 'apple'), (-.51, 'petal')):
        counter.mass(standing([(0, .04), (.15, .04), (.22, .01)], 6, (x, 0, .05)), paint, smooth=60)


def tickets(counter, wall):
    menu(wall, 1, 1.3, '123', 0)
    big_wheel(wall, -.8)
    for i, x in enumerate((1.25, 1, .75)):
        counter.mass(standing([(0, .1), (.1, .1)], 10, (x, 0, 0)), ('rose', 'petal', 'linen_blue')[i], smooth=50)
        counter.mass(standing([(.1, .035), (.105, .035)], 6, (x, 0, 0)), 'wood_dark')
    counter.mass(box((.4, .2, .3), (-.95, .1, 0), .01, taper=(1, .6)), 'brass')
    counter.mass(standing([(0, .07), (.05, .06), (.08, .01), (.1, .01)], 8, (-1.4, 0, .05)), 'chrome', smooth=60)


def seaside(name, paint, stripes, sign, fill, who):
    """4 x 2.6 m, with a hatch under a striped awning.

    sign: painted on the other walls.  fill: puts wares on the counter and on the wall behind the seller.
    """
    model = hut(4, 2.9, 2.6, 'wood_white', (3.3, 1.15), 'painted_pale')
    model.add(box((4.06, 1, 2.66), (0, .5, 0)), paint)
    model.add(box((4.4, .16, 3), (0, 2.95, 0), .03), paint)
    model.add(box((3.6, .07, .5), (0, 1.1, 1.5), .01), 'wood')
    model.add(box((4, .75, .1), (0, 3.4, 1.2), .03), paint)
    write(model, name, min(.45, 3.6 / len(name)), (0, 3.4, 1.26), 'sight')
    for i in range(10):
        model.add(prism([(1.3, 2.75), (2.3, 2.4), (2.3, 2.2), (2.27, 2.36), (1.3, 2.7)], i * .4 - 2, i * .4 - 1.6),
                  (stripes, 'cotton')[i % 2])
    model.add(pad((.9, 2, .04), (.8, 1.05, -1.34), 0, hidden=FORWARD), 'wood_dark')
    for yaw, out, x in ((90, 2, 0), (-90, 2, 0), (180, 1.3, .8)):
        face = Sheets()
        sign(face, x)
        model.add_model(face, turn(yaw=yaw) @ Vector((0, 0, out)), turn(yaw=yaw))
    counter, wall = Sheets(), Sheets()
    fill(counter, wall)
    model.add_model(counter, (0, COUNTER, 1.5))
    model.add_model(wall, (0, 0, 1.33 - ROOM))
    model.add_model(seller(*who), (.22, .06, .92))
    return model


# ---------------------------------------------------------------- in the old town
def cover(front, x, y, i):
    """A magazine: its title above a picture."""
    paint = ('paper', 'madder', 'linen_blue', 'saffron', 'cotton', 'teal')[i % 6]
    front.panel(x, y, .26, .36, layer(1), paint)
    front.panel(x, y + .27, .2, .05, layer(2), 'ink')
    if i % 3:
        front.flat(disc(x + (i % 2 - .5) * .06, y + .14, .07, 6), layer(2), wares.colour(i * 3 + 1))
    else:
        front.panel(x, y + .04, .2, .18, layer(2), wares.colour(i + 1))


def papers():
    """3 x 2.4 m, with papers on its front."""
    model = hut(3, 2.8, 2.4, 'town_green', (1.5, 1.05), 'town_display')
    model.add(box((3.7, .8, 3.1), (0, 3.2, 0), taper=(.35, .15)), 'verdigris')
    front, flank = Sheets(), Sheets()
    front.ledge(0, 1.05, 1.7, .08, .3, 'wood')
    front.write('PAPERS', 0, 2.48, .28, .015, 'town_gilt')
    poster(flank, 0, .7, 3, 0)
    places = [(x, y) for x in (-1.3, -.98, .98, 1.3) for y in (.45, .9, 1.35, 1.8)] + [(x, .45) for x in spread(5, .32)]
    for i, (x, y) in enumerate(places):
        cover(front, x, y, i)
    for x, high in ((.55, .16), (-.55, .1)):
        front.mass(box((.3, high, .24), (x, COUNTER + high / 2, .15)), 'paper')
        front.sheet([(x + dx, COUNTER + high + .004, z) for dx, z in ((-.11, .24), (.11, .24), (.11, .18), (-.11, .18))], 'ink')
    for i, x in enumerate(spread(4, .7)):
        front.add_model((wares.books, wares.packets)[i % 2](i), (x, COUNTER + .05, .3 - ROOM), scale=.85)
    front.add_model(seller(MAN, 'linen_blue', 'town_wine', 'hair_ginger'), (0, .06, -.42))
    model.add_model(front, (0, 0, 1.2))
    for yaw, at in ((90, (1.5, 0, 0)), (-90, (-1.5, 0, 0)), (180, (0, 0, -1.2))):
        model.add_model(flank, at, turn(yaw=yaw))
    return model


NEAR = {'reach': .4, 'rays': 16, 'on_ground': True}

ASSETS = {
    **prop('Kiosk', papers),
    **with_levels('Kiosk_Ices', partial(seaside, 'ICES', 'wood_blue', 'rose', sundae, ices, (WOMAN, 'cotton', 'rose', 'hair')), NEAR, .35),
    **with_levels('Kiosk_Fish', partial(seaside, 'FRIED FISH', 'door_blue', 'indigo', three_fish, fried_fish,
                                        (MAN, 'cotton', 'indigo', 'hair')), NEAR, .35),
    **with_levels('Kiosk_Tickets', partial(seaside, 'TICKETS', 'rail_red', 'madder', big_wheel, tickets,
                                           (WOMAN, 'saffron', 'saffron', 'hair_ginger')), NEAR, .35),
}
