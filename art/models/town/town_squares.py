"""The market and the park."""
import random
from functools import partial

from kit import wares
from kit.asset import Asset
from kit.maths import Vector, turn
from kit.shapes import OPEN, Detail, box, lathe, plate
from kit.struts import strut
from kit.timber import standing
from kit.walls import BLOOMS, Sheets, arc, bar, disc, near, spread
from models.country.nature import blob
from models.town.town_streets import IRON, lantern, prop

FOLDER = 'town'


# ---------------------------------------------------------------- the market
def tray(paint, size=.09):
    """A crate of round things, 0.7 x 0.55 m."""
    model = Sheets()
    model.add(box((.7, .16, .55), (0, .08, 0)), lambda _, normal: paint if normal.y > .9 else 'wood_cut')
    for i, (x, z) in enumerate((x, z) for x in spread(round(.3 / size), size * 2.1) for z in spread(round(.24 / size), size * 2)):
        at, first = (x, .15 + i % 3 * .012, z), len(model.faces)
        if near():
            model.mass(standing([(0, size), (size * .8, size * .8), (size * 1.25, 0)], 5, at, phase=i * .37, caps=OPEN), paint, smooth=90)
        elif size > 2.5 * Detail.pixel:
            model.mass(standing([(0, size * 1.1), (size * 1.25, 0)], 4, at, phase=i * .37, caps=OPEN), paint, smooth=90)
            for face in model.faces[first:]:
                face.small = False
    return model


def produce(*paints):
    def fill(model):
        for i, (x, row) in enumerate((x, row) for x in spread(4, .78) for row in (0, 1)):
            model.add_model(tray(paints[i % len(paints)], (.1, .13)[i % 3 == 0]), (x, 1 + row * .2, .35 - row * .55), turn(pitch=16))
    return fill


def displayed(goods, scale):
    def fill(model):
        for i, x in enumerate(spread(round(3.2 / (.8 * scale)), .8 * scale)):
            model.add_model(goods(i), (x, .92, .35 - i % 2 * .4), scale=scale)
    return fill


def cheeses(model):
    for i, x in enumerate(spread(6, .52)):
        for level in range(1 + i * 2 % 3):
            model.add(standing([(0, .2), (.07, .23), (.14, .2)], 8, (x, .92 + level * .145, -.2)),
                      ('petal', 'pumpkin', 'apple')[(i + level) % 3])
        model.add(box((.4, .15, .2), (x, 1, .35), .04, turn(yaw=i * 25), (.7, .6)), 'town_crust', smooth=60)


def catch(model):
    ice = Sheets()
    ice.add(box((3.1, 1.1, .08), (0, 0, -.04)), 'porcelain')
    for i, (x, y) in enumerate((x, y) for x in spread(5, .6) for y in spread(3, .33)):
        ice.relief([(x + dx * .6, y + dy * .7) for dx, dy in wares.FISH], .04, ('steel_blue', 'steel', 'orange')[i // 3 % 3],
                   skip=(0, 3, 4, 5))
        ice.flat(disc(x - .19, y + .03, .018, 5), .045, 'ink')
        ice.flat(bar((x - .13, y - .08), (x - .12, y + .08), .012), .045, 'ink')
        ice.flat([(x - .06, y - .02), (x + .05, y - .045), (x + .05, y + .005)], .045, 'gauze')
    model.add_model(ice, (0, 1.14, 0), turn(pitch=-68))


def stall(name, paint, fill):
    """3.4 x 1.4 m under a roof of 3.8 x 2.8; the customers stand at +z."""
    model = Sheets()
    model.add(box((3.3, .85, 1.3), (0, .425, 0)), paint)
    model.add(box((3.4, .06, 1.4), (0, .89, 0)), 'wood')
    for z in (-1.2, .7):
        model.add(box((.07, 2.6, .07), (1.72, 1.3, z)), 'wood_dark', mirror=True)
    count = 9
    for i, x in enumerate(spread(count, 3.8 / count)):
        left, right, line = x - 1.9 / count, x + 1.9 / count, [(2.15, 1.2), (2.4, 1.2), (3.05, -.2), (2.45, -1.6), (2.2, -1.6)]
        for start, end in zip(line, line[1:]):
            model.both_sides([(left, *start), (right, *start), (right, *end), (left, *end)], (paint, 'cotton')[i % 2])
    model.panel(0, .3, 2, .42, .67, 'ink')
    model.write(name, 0, .51, .22, .685)
    for x, y, yaw in ((-1.1, 0, 8), (-1.1, .32, -6), (.9, 0, 20)):
        model.add(box((.65, .31, .45), (x, y + .155, -1.1), turn=turn(yaw=yaw)), 'wood_cut')
    fill(model)
    return model


def crates():
    """Piled up beside a stall."""
    model = Sheets()
    for x, z, high, paint, yaw in ((0, 0, 3, 'apple', 4), (.78, .1, 2, 'cabbage', -10), (.3, .68, 1, 'orange', 14)):
        for level in range(high):
            model.add(box((.7, .25, .55), (x, level * .27 + .125, z), turn=turn(yaw=yaw + level * 7)), ('wood_cut', 'wood')[level % 2])
        model.add_model(tray(paint, .11), (x, high * .27 - .02, z), turn(yaw=yaw))
    return model


def fountain():
    """8 m across and 6 high; a fish spouts on top."""
    model = Sheets()
    stone = 'concrete_dark'
    model.mass(standing([(0, 4.5), (.16, 4.5), (.16, 4), (.7, 3.9), (.72, 4.05), (.88, 4.05), (.88, 3.55), (.3, 3.55)], 8, caps=OPEN),
               lambda centre, _: stone if centre.y > .7 else 'dressed_grey', smooth=1)
    model.mass(standing([(.66, 3.6), (.661, 0)], 8, caps=OPEN), 'water')
    model.add(standing([(.3, 1), (1.1, .9), (1.3, .5), (2, .42), (2.25, 1.3), (2.6, 1.8), (2.7, 1.8), (2.62, 1.6), (2.62, .3), (3.7, .22),
                        (3.9, .7), (4.1, .95), (4.16, .95), (4.1, .2), (4.5, .3), (4.7, 0)], 12),
              lambda centre, normal: 'glaze' if normal.y > .99 else 'verdigris' if centre.y > 1.3 else stone, smooth=40)
    for count, fall in ((12, [(1.75, 2.68), (2.15, 2.55), (2.45, 1.9), (2.65, .66)]), (6, [(.9, 4.14), (1.15, 3.9), (1.3, 2.62)])):
        for x, z in disc(0, 0, 1, count):
            for (out, y), (out2, y2) in zip(fall, fall[1:]):
                model.mass(strut((x * out, y, z * out), (x * out2, y2, z * out2), .07, 3), 'spout', smooth=130)
    model.add(plate([(x * 1.7, y * 1.7) for x, y in wares.FISH], -.1, .1, (0, 5.3, 0), .05, -70), 'town_gilt')
    return model


def pigeons():
    model, chance = Sheets(), random.Random(4)
    for i in range(5):
        bird = Sheets()
        bird.add(lathe([(-.2, 0), (-.03, .07), (.07, .07), (.13, 0)], 5, (0, .12, 0), turn(pitch=-18)), 'pigeon', smooth=90)
        neck = [(-.04, .05), (.08, .028), (.12, .036), (.16, 0)]
        bird.add(lathe(neck, 5, (0, .14, .07), turn(pitch=(-65, 35)[i % 2])), 'toy_slate', smooth=90)
        bird.add(strut((0, 0, 0), (0, .08, 0), .025, 3), 'rose')
        model.add_model(bird, (chance.uniform(-1.2, 1.2), 0, chance.uniform(-1.2, 1.2)), turn(yaw=chance.uniform(0, 360)))
    return model


# ---------------------------------------------------------------- flowers
def blooms(model, places, y, paints, flowers=5):
    """Bushes of leaves with so many flowers on each."""
    for i, (x, z) in enumerate(places):
        paint = paints[i % len(paints)]
        if not near():
            model.mass(standing([(-.05, .27), (.24, .16)], 4, (x, y, z), phase=i * .3, caps=(False, True)), 'pot_plant', smooth=1)
        else:
            model.mass(standing([(-.05, .2), (.1, .2), (.24, .1)], 5, (x, y, z), phase=i * .3, caps=(False, True)), 'pot_plant', smooth=1)
            for k in range(5):
                leaf = Sheets()
                leaf.both_sides([(-.13, .06, .12), (.13, .06, .12), (0, .04 + k % 2 * .14, .34)], ('cabbage', 'pot_plant')[k % 2])
                model.add_model(leaf, (x, y + .06, z), turn(yaw=i * 25 + k * 72))
        for k in range(flowers):
            facing = turn(yaw=i * 40 + k * 360 / flowers, pitch=(-62, -45)[k % 2])
            blossom = wares.blossom(paint, .12) if near() else far_blossom(paint)
            model.add_model(blossom, Vector((x, y + .1, z)) + facing @ Vector((0, 0, .24)), facing)


def far_blossom(paint):
    model = Sheets()
    model.flat(disc(0, 0, .1, 4), .04, paint)
    for face in model.faces:
        face.small = False
    return model


def trough():
    """2.2 x 0.8 m of stone."""
    model = Sheets()
    model.add(box((2.1, .6, .7), (0, .3, 0), .03, taper=(1.05, 1.14)),
              lambda _, normal: 'town_soil' if normal.y > .99 else 'travertine_dark')
    blooms(model, [(x, (i % 2 - .5) * .16) for i, x in enumerate(spread(5, .4))], .6, ('apple', 'petal', 'blossom'))
    return model


def flower_bed():
    """5 m across."""
    model = Sheets()
    model.mass(standing([(-.1, 2.5), (.2, 2.5), (.2, 2.3), (.15, 2.3), (.55, 0)], 14, caps=OPEN),
               lambda centre, _: 'town_soil' if centre.xz.length < 2 else 'travertine')
    for radius, count, paint in ((1.95, 21, BLOOMS[3]), (1.4, 15, BLOOMS[0]), (.85, 9, 'flower'), (.3, 3, BLOOMS[2])):
        blooms(model, disc(0, 0, radius, count), .55 - radius * .18, (paint,), 3)
    return model


# ---------------------------------------------------------------- the park
def bandstand():
    """9 m across; its floor is 0.45 m up, over steps all round."""
    model = Sheets()
    model.mass(standing([(-.2, 5.2), (.15, 5.2), (.15, 4.8), (.3, 4.8), (.3, 4.4), (.45, 4.4), (.451, 0)], 8, caps=OPEN),
               lambda centre, _: 'planks' if centre.y > .45 else 'travertine_dark', smooth=1)
    for i in range(8):
        side = Sheets()
        side.mass(standing([(.45, .14), (1.4, .09), (4, .07)], 6, (1.53, 0, 0), caps=OPEN), 'wood_white', smooth=70)
        side.both_sides([(x, y, 0) for x, y in [(1.53, 4), (-1.53, 4), *((x, 3 + y * .5) for x, y in arc(0, 0, 1.53)[::-1])]], 'wood_white')
        for x in spread(9, .3) if i % 2 and near() else ():
            side.mass(strut((x, .45, 0), (x, 1.35, 0), .05, 3), 'wood_white')
        if i % 2:
            side.mass(box((3.06, .08, .1), (0, 1.38, 0)), 'town_green')
        facing = turn(yaw=i * 45)
        model.add_model(side, facing @ Vector((0, 0, 3.7)), facing)
    model.mass(standing([(4, 4.9), (4.18, 4.9), (4.8, 3), (6, 1), (6.5, .9), (6.5, 1.2), (7.2, .15), (8.2, 0)], 8),
               lambda centre, normal: 'roof_copper' if normal.y > .1 else 'wood_white', smooth=1)
    return model


def park_gate():
    """Two piers 5 m apart, and an arch of iron with the name."""
    model, face = Sheets(), Sheets()
    for x in (-2.9, 2.9):
        model.mass(box((.8, 3.2, .8), (x, 1.4, 0)), 'dressed_stone')
        model.add(box((1, .2, 1), (x, 3.1, 0), .04), 'travertine')
        lantern(model, x, 3.34)
    for lift in (0, .75):
        bow = [(x, 2.9 + lift + y * .22, 0) for x, y in arc(0, 0, 2.6, steps=8)]
        for start, end in zip(bow, bow[1:]):
            model.mass(strut(start, end, .07), IRON)
    for x, letter in zip(spread(9, -.48), 'TOWN PARK'):
        face.write(letter, x, 3.27 + (2.6 ** 2 - x * x) ** .5 * .22, .42, .01, IRON)
    model.add_model(face)
    model.add_model(face, turn=turn(yaw=180))
    return model


def railing():
    """3 m along x and 1.5 high, on a low wall."""
    model = Sheets()
    model.mass(box((3, .6, .35), (0, .15, 0)), 'dressed_stone')
    model.mass(box((.1, 1.2, .1), (1.45, 1.05, 0)), IRON)
    for y in (.6, 1.3):
        model.both_sides([(-1.5, y, 0), (1.5, y, 0), (1.5, y + .05, 0), (-1.5, y + .05, 0)], IRON)
    for x in spread(14, 3 / 15):
        model.both_sides([(x - .03, .45, .004), (x + .03, .45, .004), (x, 1.6, .004)], IRON)
    return model


def swings():
    """4 m along x."""
    model = Sheets()
    for z in (-1, 1):
        model.add(strut((2, -.1, z), (1.85, 2.5, 0), .11, 5), 'steel_red', mirror=True, smooth=80)
    model.add(strut((-1.95, 2.5, 0), (1.95, 2.5, 0), .11, 5, (True, True)), 'hazard_yellow', smooth=80)
    for x in (.55, 1.05):
        model.add(strut((x, 2.5, 0), (x, .55, 0), .025, 3), 'zinc', mirror=True)
    model.add(box((.6, .05, .22), (.8, .55, 0)), 'door_blue', mirror=True)
    return model


def slide():
    """A little house on posts; its chute runs 3 m to +z."""
    model = Sheets()
    for z in (-.55, .55):
        model.add(box((.1, 2.9, .1), (.55, 1.45, z)), 'wood', mirror=True)
    model.add(box((1.2, .08, 1.2), (0, 1.5, 0)), 'wood')
    model.add(box((.04, .55, 1), (.55, 1.9, 0)), 'hazard_yellow', mirror=True)
    model.add(plate([(-.85, 2.85), (.85, 2.85), (0, 3.55)], -.75, .75), 'steel_red')
    model.add(box((.6, .05, 3), (0, .83, 1.9), turn=turn(pitch=27)), 'steel')
    model.add(box((.05, .2, 3), (.32, .9, 1.9), turn=turn(pitch=27)), 'steel_blue', mirror=True)
    for y in (.3, .7, 1.1):
        model.add(box((1.1, .06, .06), (0, y, -.55)), 'wood_dark')
    return model


def ducks():
    """Origin on the water."""
    model = Sheets()
    for x, z, yaw, body, head in ((0, 0, 20, 'gauze', 'gauze'), (.9, -.8, 50, 'timber', 'town_green'),
                                  (-.6, -1.3, 0, 'timber', 'timber_dark')):
        duck = Sheets()
        duck.add(lathe([(-.32, 0), (-.12, .13), (.12, .14), (.24, 0)], 6, (0, .05, 0), turn(pitch=10)), body, smooth=90)
        duck.add(blob((.07, .11, .08), (0, .22, .17), 1, .02, 1), head, smooth=90)
        duck.add(box((.05, .025, .1), (0, .24, .28)), 'orange')
        model.add_model(duck, (x, 0, z), turn(yaw=yaw))
    return model


ASSETS = {
    **prop('Market_Fruit', partial(stall, 'FRUIT', 'madder', produce('apple', 'orange', 'petal', 'plum', 'leaf_light')), .6),
    **prop('Market_Greens', partial(stall, 'GREENS', 'banner_green', produce('cabbage', 'pumpkin', 'leaf', 'apple', 'sack')), .6),
    **prop('Market_Flowers', partial(stall, 'FLOWERS', 'plum', displayed(wares.bouquets, .65)), .6),
    **prop('Market_Cheese', partial(stall, 'CHEESE', 'saffron', cheeses), .45),
    **prop('Market_Fish', partial(stall, 'FISH', 'indigo', catch), .6),
    **prop('Market_Clothes', partial(stall, 'CLOTHES', 'teal', displayed(wares.clothes, .7)), .6),
    **prop('Market_Crates', crates), **prop('Market_Fountain', fountain, reach=.6), **prop('Pigeons', pigeons, .15, .05, 2),
    **prop('Flower_Trough', trough), **prop('Flower_Bed', flower_bed, levels=2), **prop('Bandstand', bandstand),
    **prop('Park_Gate', park_gate),
    'Park_Railing': Asset(railing, {'reach': .1}), **prop('Swings', swings), **prop('Slide', slide), **prop('Ducks', ducks, .15, .05, 2),
}
