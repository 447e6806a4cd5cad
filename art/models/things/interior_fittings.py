"""What stands in the town's interiors.  Each piece faces +z and has its origin on the floor under its middle."""
import math
import random

from kit.asset import Asset
from kit.household import UPRIGHT, block, bottle, chair, cup, panel, pile, plant, turned
from kit.lettering import flat, patch, stroke, write
from kit.maths import Vector, turn
from kit.model import Model
from kit.shapes import box, lathe, move, prism
from kit.struts import strut

FOLDER = 'interiors'

ACROSS = turn(yaw=90)           # for lathe: its axis points along x
WARES = 'madder', 'saffron', 'indigo', 'teal', 'orange', 'cotton', 'banner_green', 'plum', 'linen_blue'
SPINES = 'fabric_red', 'hall_wine', 'fabric_blue', 'hall_green', 'fabric_gold', 'card', 'seat', 'indigo', 'fabric'
LIGHTS = 'lit_pink', 'neon_ice', 'lit_yellow', 'lit_green'
SPRITES = {
    'frog': ['.##...##.', '#.#####.#', '#########', '##.....##', '.#######.', '#.#####.#', '##.....##'],
    'rocket': ['...#...', '..###..', '..#.#..', '..###..', '.#####.', '##.#.##', '...#...'],
    'star': ['...#...', '..###..', '#######', '.#####.', '..###..', '.##.##.', '.#...#.'],
    'racer': ['..###..', '#.###.#', '#######', '..#.#..', '..###..', '#######', '#.###.#'],
    'skull': ['.#####.', '#######', '#..#..#', '#######', '.##.##.', '.#####.', '.#.#.#.']}


# ---------------------------------------------------------------- small things
def pixels(model, rows, size, at, paint):
    for row, line in enumerate(rows):
        for column in (i for i, dot in enumerate(line) if dot == '#'):
            offset = Vector(((len(line) - 1) / 2 - column, (len(rows) - 1) / 2 - row, 0)) * size
            model.add(patch(size * .92, size * .92, Vector(at) + offset), paint)


def cross(model, size, at, paint):
    arm = [(1, 1), (3, 1), (3, -1)]
    outline = [point for c, s in ((1, 0), (0, -1), (-1, 0), (0, 1)) for point in ((x * c - y * s, x * s + y * c) for x, y in arm)]
    model.add(flat([(x * size / 6, y * size / 6) for x, y in outline], at), paint)


def ball(model, radius, at, paint, sides=6, smooth=80):
    rings = max(3, sides // 2 + 1)
    profile = [(-radius * math.cos(math.pi * i / rings), round(radius * math.sin(math.pi * i / rings), 4)) for i in range(rings + 1)]
    model.add(lathe(profile, sides, at, UPRIGHT), paint, smooth=smooth)


def door_mat():
    """Shows where to stand."""
    model = Model()
    block(model, (1.7, .02, 1.5), (0, 0, 0), 'tape')
    for top, radius, paint in ((.023, .64, 'lit_yellow'), (.026, .55, 'tape')):
        turned(model, [(.02, radius), (top, radius)], (0, 0, 0), paint, 24)
    for x in (-.13, .13):
        model.add(lathe([(.02, .17), (.029, .17)], 10, (x, 0, 0), UPRIGHT, squash=(.45, 1.1), caps=(False, True)), 'lit_yellow')
    return model


def till(model, at):
    x, y, z = at
    block(model, (.4, .1, .38), at, 'gun', .015)
    model.add(box((.34, .24, .04), (x, y + .26, z + .08), .01, turn(pitch=12)), 'gun_dark')
    model.add(patch(.22, .07, (x, y + .29, z + .125)), 'lit_green')


def counter(width, body, top, stripe):
    model = Model()
    block(model, (width - .1, .1, .6), (0, 0, 0), 'gun_dark')
    model.add(box((width, .88, .7), (0, .54, 0), .02), body)
    model.add(box((width + .1, .05, .82), (0, 1, 0), .015), top)
    panel(model, (width - .06, .1, .015), (0, .82, .35), stripe)
    return model


def shelves(width, boards, depth, paint, back):
    model, height = Model(), boards[-1] + .42
    model.add(box((.05, height, depth), (width / 2 - .025, height / 2, 0)), paint, mirror=True)
    for low, high in zip((0, *boards), (*boards, height)):
        model.add(box((width - .1, high - low, .02), (0, (low + high) / 2, .01 - depth / 2)), back)
    for y in (*boards, height):
        model.add(box((width - .1, .04, depth - .01), (0, y - .02, 0)), paint)
    block(model, (width - .1, boards[0] - .04, depth - .06), (0, 0, 0), paint)
    return model


def goods(model, rng, width, y, z, paints=WARES):
    """A board full of boxes, tins and bottles, three or four of each kind."""
    x = -width / 2
    while x < width / 2 - .2:
        kind, paint, high, wide = rng.randrange(4), rng.choice(paints), rng.uniform(.17, .29), rng.uniform(.13, .19)
        for _ in range(rng.randint(3, 4)):
            if x + wide > width / 2:
                break
            at = (x + wide / 2, y, z)
            if kind == 0:
                model.add(lathe([(0, .05), (.17, .05), (.23, .018), (.3, .018)], 5, at, UPRIGHT, caps=(False, False)), paint, smooth=80)
            elif kind == 1:
                turned(model, [(0, .06), (.15, .06)], at, lambda _, normal: 'steel' if normal.y > .9 else paint, 6)
            else:
                block(model, (wide - .015, high, .16), at, paint)
                model.add(patch(wide * .6, high * .35, (at[0], y + high * .55, z + .083)), 'paper' if paint != 'cotton' else 'madder')
            x += wide
        x += .04


def big_plant():
    model = Model()
    plant(model, (0, 0, 0), 3.4)
    return model


# ---------------------------------------------------------------- the hospital
def reception():
    model = counter(4.4, 'hall_white', 'wood', 'hall_mint')
    write(model, 'RECEPTION', .2, (0, .5, .355), 'teal')
    model.add(box((.52, .34, .04), (1.2, 1.3, -.05), .01, turn(yaw=20)), 'gun_dark')
    block(model, (.06, .14, .06), (1.2, 1.02, -.03), 'gun_dark')
    pile(model, (-.9, 1.025, 0), ('paper', 'linen_blue', 'paper', 'madder'), (.24, .025, .32))
    plant(model, (-1.85, 1.025, 0), 1.1)
    turned(model, [(0, .05), (.035, .04), (.055, .008), (.07, .008)], (.5, 1.025, .25), 'brass')
    cup(model, (1.75, 1.025, -.1), 'madder')
    return model


def waiting_seats():
    """Three, 0.65 m apart."""
    model = Model()
    model.add(box((1.9, .06, .08), (0, .36, 0)), 'chrome')
    model.add(box((.05, .36, .46), (.8, .18, 0), taper=(1, .3)), 'chrome', mirror=True)
    for x in (-.65, 0, .65):
        model.add(box((.56, .07, .5), (x, .42, .02), .025), 'teal')
        model.add(box((.56, .44, .06), (x, .7, -.27), .025, turn(pitch=-10)), 'teal')
    return model


def hospital_bed():
    """With its head at -z, beside a drip and a screen."""
    model = Model()
    model.add(box((.95, .08, 2.05), (0, .45, 0), .02), 'enamel')
    model.add(box((.88, .16, 1.4), (0, .57, .3), .05), 'gauze')
    model.add(box((.88, .16, .68), (0, .69, -.66), .05, turn(pitch=22)), 'gauze')
    model.add(box((.58, .12, .34), (0, .86, -.72), .05, turn(pitch=22)), 'hall_white')
    model.add(box((.94, .22, 1.15), (0, .57, .42), .05), 'linen_blue')
    model.add(box((.95, .23, .2), (0, .575, -.12), .05), 'hall_white')
    for z, high in ((-1.04, 1.15), (1.04, .9)):
        model.add(box((.045, high - .1, .045), (.46, high / 2 + .05, z)), 'chrome', mirror=True)
        model.add(box((.9, .3, .04), (0, high - .17, z), .015), 'wood')
        model.add(lathe([(.44, .06), (.48, .06)], 8, (0, .06, z), ACROSS), 'tyre', mirror=True)
    panel(model, (.2, .27, .015), (.1, .68, 1.06), 'paper')
    turned(model, [(0, .22), (.04, .03), (.06, .012), (1.9, .012)], (-.75, 0, -.75), 'chrome', 5)
    model.add(box((.3, .015, .015), (-.75, 1.9, -.75)), 'chrome')
    model.add(box((.12, .22, .05), (-.63, 1.75, -.75), .02), 'screen')
    model.add(strut((-.63, 1.65, -.75), (-.42, .72, -.4), .01), 'hall_white')
    block(model, (.46, .8, .44), (.82, 0, -.8), 'enamel_mint', .02)
    block(model, (.42, .34, .22), (.82, .8, -.84), 'enamel', .02)
    model.add(patch(.35, .25, (.82, .98, -.727)), 'lit_navy')
    pulse = [(.98, .97), (.89, .97), (.86, 1.07), (.82, .89), (.79, .97), (.66, .97)]
    for start, end in zip(pulse, pulse[1:]):
        model.add(stroke(start, end, .014, -.722), 'lit_green')
    return model


def medicine_cabinet():
    model, rng = shelves(1.5, (.7, 1.1, 1.5), .42, 'enamel', 'hall_mint'), random.Random(2)
    for y in (.7, 1.1, 1.5):
        goods(model, rng, 1.36, y, .06, ('hall_white', 'bakelite', 'linen_blue', 'cotton'))
    cross(model, .34, (0, .36, .185), 'madder')
    return model


def wheelchair():
    model = Model()
    model.add(box((.46, .05, .44), (0, .5, .02), .015), 'indigo')
    model.add(box((.46, .42, .04), (0, .74, -.22), .015), 'indigo')
    model.add(lathe([(.28, .27), (.28, .31), (.32, .31), (.32, .27), (.28, .27)], 14, (0, .31, -.12), ACROSS, caps=(False, False)), 'tyre',
              mirror=True)
    for i in range(4):
        model.add(box((.01, .56, .012), (.3, .31, -.12), turn=turn(pitch=i * 45)), 'chrome', mirror=True)
    frame = [(.98, -.38), (.98, -.24), (.68, -.22), (.68, .22), (.12, .34), (.12, .48)]
    for start, end in zip(frame, frame[1:]):
        model.add(strut((.25, *start), (.25, *end), .028), 'chrome', mirror=True)
    model.add(lathe([(.23, .07), (.27, .07)], 8, (0, .07, .3), ACROSS), 'tyre', mirror=True)
    return model


# ---------------------------------------------------------------- the gun shop
def gun_counter():
    """Pistols are laid on its felt, 1.03 m up."""
    model = counter(4.2, 'hall_green', 'hall_oak', 'brass')
    block(model, (2.6, .008, .6), (-.55, 1.025, 0), 'hall_wine')
    for x in (-1.4, 0, 1.4):
        panel(model, (1.2, .5, .02), (x, .45, .35), 'hall_oak', .008)
    till(model, (1.6, 1.025, 0))
    return model


def ammo_shelf():
    model, rng = shelves(2, (.15, .65, 1.1, 1.55), .5, 'hall_oak', 'hall_green'), random.Random(7)
    for x in (-.62, 0, .62):
        block(model, (.54, .32, .36), (x, .15, .04), 'drab', .015)
        model.add(patch(.3, .06, (x, .33, .223)), 'saffron')
    for y in (.65, 1.1, 1.55):
        for i in range(7):
            paint = rng.choice(('madder', 'saffron', 'banner_green', 'card', 'indigo'))
            for layer in range(rng.randint(1, 3)):
                block(model, (.22, .095, .22), (i * .26 - .78, y + layer * .1, .1), paint)
                model.add(patch(.13, .04, (i * .26 - .78, y + layer * .1 + .05, .213)), 'paper')
    return model


def range_booth():
    """2 m wide; the shooter stands at +z."""
    model = Model()
    model.add(box((2, .9, .4), (0, .45, 0)), 'hall_green')
    model.add(box((2, .05, .56), (0, .925, 0), .01), 'hall_oak')
    model.add(box((.05, 2.4, 1.1), (.975, 1.2, .1), .01), 'padding', mirror=True)
    model.add(box((2, .34, .1), (0, 2.55, .6)), 'saffron')
    for x in (.55, .72):
        ball(model, .055, (x, 1, .1), 'madder')
    model.add(strut((.55, 1.06, .1), (.72, 1.06, .1), .025), 'gun_dark')
    return model


# ---------------------------------------------------------------- the shop
def grocery_shelf(seed):
    model, rng = shelves(2, (.18, .58, .98, 1.38), .5, 'enamel', 'painted_pale'), random.Random(seed)
    for y in (.18, .58, .98, 1.38):
        goods(model, rng, 1.86, y, .12)
        model.add(patch(1.9, .035, (0, y - .02, .25)), 'madder')
    return model


def chiller():
    model, rng = shelves(2, (.4, .8, 1.2, 1.6), .7, 'enamel', 'hall_daylight'), random.Random(9)
    for y in (.4, .8, 1.2, 1.6):
        goods(model, rng, 1.86, y, .2, ('hall_white', 'linen_blue', 'saffron', 'orange', 'banner_green'))
    model.add(box((2, .3, .74), (0, 2.17, .02), .02), 'indigo')
    write(model, 'FRESH', .17, (0, 2.17, .395), 'lit_white')
    return model


def checkout():
    model = counter(3, 'door_green', 'wood', 'cotton')
    till(model, (-.95, 1.025, 0))
    block(model, (1.5, .012, .5), (.55, 1.025, 0), 'tyre')
    bottle(model, (.2, 1.035, .05), 'hall_white')
    block(model, (.2, .28, .08), (.55, 1.035, -.05), 'saffron', yaw=20)
    model.add(box((.42, .09, .11), (.95, 1.08, .05), .04, turn(yaw=-25)), 'wicker')
    for x, z in ((1.15, -.12), (1.22, -.05), (1.12, -.03)):
        ball(model, .04, (x, 1.075, z), 'apple')
    for y in (.25, .5):
        panel(model, (2.4, .03, .14), (0, y, .35), 'enamel')
        for i in range(14):
            block(model, (.13, .13, .04), (i * .165 - 1.07, y + .015, .43), WARES[(i // 2 + int(y * 8)) % 5])
    return model


def fruit_island():
    model, rng = Model(), random.Random(1)
    block(model, (2.3, .6, 1.3), (0, 0, 0), 'wood_dark', .02)
    for i, paint in enumerate(('apple', 'petal', 'cabbage', 'orange', 'plum', 'leaf_light')):
        crate = Model()
        block(crate, (.72, .14, .62), (0, 0, 0), lambda _, normal: 'boot' if normal.y > .9 else 'wood_cut')
        for k in range(20):
            ball(crate, .07, ((k % 5 - 2) * .13, .16 + rng.uniform(0, .04), (k // 5 - 1.5) * .135), paint, 5)
        panel(crate, (.16, .09, .005), (0, .07, .31), 'paper')
        side = 1 if i < 3 else -1
        model.add_model(crate, ((i % 3 - 1) * .76, .68, side * .32), turn(yaw=90 - side * 90, pitch=16))
    return model


# ---------------------------------------------------------------- the library
def bookcase(seed, boards=(.15, .6, 1.05, 1.5, 1.95, 2.4)):
    model, rng = shelves(2, boards, .42, 'hall_oak', 'recess'), random.Random(seed)
    model.add(box((2, .12, .5), (0, boards[-1] + .48, .02), .03), 'hall_oak')
    for y in boards:
        x, end = -.94, rng.choice((.94, .94, .8, .55))
        while x < end - .1:
            paint, high, thick = rng.choice(SPINES), rng.uniform(.24, .36), rng.uniform(.06, .1)
            for _ in range(min(rng.randint(1, 4), int((end - x) / thick))):
                panel(model, (thick - .008, high, .17), (x + thick / 2, y + high / 2, 0), paint)
                model.add(patch(thick * .6, .025, (x + thick / 2, y + high * .75, .173)), 'brass')
                x += thick
            x += .004
    return model


def reading_lamp(model, at):
    turned(model, [(0, .08), (.025, .07), (.04, .012), (.36, .012)], at, 'brass', 6)
    model.add(box((.34, .09, .16), Vector(at) + Vector((0, .38, 0)), .02, taper=(.85, .5)),
              lambda _, normal: 'bulb' if normal.y < -.9 else 'lit_green')


def reading_table():
    """With two chairs on each side, 1.05 m from its middle."""
    model = Model()
    model.add(box((2.6, .07, 1.1), (0, .75, 0), .02), 'hall_oak')
    block(model, (2.3, .006, .8), (0, .785, 0), 'hall_green')
    for z in (-.42, .42):
        model.add(lathe([(0, .035), (.45, .06), (.55, .035), (.72, .06)], 6, (1.15, 0, z), UPRIGHT), 'hall_oak', mirror=True)
    for x in (-.65, .65):
        reading_lamp(model, (x, .79, 0))
        for side in (-1, 1):
            chair(model, (x, 0, side * 1.05), 90 + side * 90, 'hall_oak', 'hall_wine')
            for page in (-1, 1):
                model.add(box((.15, .02, .22), (x * side + page * .075, .812, side * .33), turn=turn(roll=page * 7)), 'paper')
    pile(model, (0, .79, .1), SPINES[:4])
    pile(model, (1.05, .79, -.25), SPINES[4:6])
    return model


def lending_desk():
    model = counter(3, 'hall_oak', 'wood', 'brass')
    write(model, 'LOANS', .2, (0, .5, .355), 'gold')
    reading_lamp(model, (1.1, 1.025, 0))
    pile(model, (-1.1, 1.025, .1), SPINES[:7])
    pile(model, (-.75, 1.025, 0), SPINES[5:8])
    return model


def globe():
    model = Model()

    def world(at, _):
        return 'fabric_gold' if math.sin(at.x * 9 + 1) + math.sin(at.y * 8) + math.sin(at.z * 11) > .5 else 'fabric_blue'
    turned(model, [(0, .36), (.06, .34), (.12, .07), (.4, .11), (.6, .05)], (0, 0, 0), 'hall_oak', 10)
    ball(model, .48, (0, 1.13, 0), world, 22)
    model.add(lathe([(-.015, .52), (-.015, .56), (.015, .56), (.015, .52), (-.015, .52)], 20, (0, 1.13, 0), caps=(False, False)), 'brass')
    return model


# ---------------------------------------------------------------- the gaming hall
def arcade_machine(name, sprite, paint, light):
    model, screen, rng = Model(), Model(), random.Random(name)
    side = [(-.4, 0), (.3, 0), (.3, .85), (.46, .95), (.46, 1.05), (.16, 1.12), (.06, 1.68), (.34, 1.76), (.34, 2), (-.4, 2)]
    model.add(prism(side, -.37, .37), 'gun_dark')
    model.add(prism([(z + .03 if z > 0 else z, y * 1.01) for z, y in side], .37, .41), paint, mirror=True)
    for start, end in zip(side[1:8], side[2:9]):
        model.add(strut((.39, start[1], start[0] + .035), (.39, end[1], end[0] + .035), .018), light, mirror=True)
    model.add(patch(.72, .22, (0, 1.88, .345)), light)
    write(model, name, .11, (0, 1.88, .35), 'hall_night', .22)
    screen.add(patch(.66, .5, (0, 0, 0)), 'lit_navy')
    pixels(screen, SPRITES[sprite], .028, (rng.uniform(-.1, .1), -.08, .004), light)
    for i in range(4):
        pixels(screen, ['.#.', '###', '#.#'], .018, (i * .15 - .225, rng.uniform(.1, .19), .004), rng.choice(LIGHTS))
    model.add_model(screen, (0, 1.4, .118), turn(pitch=-10))
    turned(model, [(0, .008), (.09, .008)], (.2, 1.08, .33), 'chrome', 4)
    ball(model, .028, (.2, 1.18, .33), 'lit_red')
    for i in range(3):
        turned(model, [(0, .024), (.03, .024)], (-.02 - i * .1, 1.07, .33), LIGHTS[i], 6)
    panel(model, (.26, .34, .015), (0, .5, .3), 'iron')
    model.add(patch(.05, .07, (.06, .58, .32)), 'lit_red', mirror=True)
    return model


def pinball():
    model, field, rng = Model(), Model(), random.Random(3)
    model.add(prism([(-.7, .7), (.7, .7), (.7, .95), (-.7, 1.12)], -.36, .36, .015), 'madder')
    for z in (-.62, .62):
        model.add(box((.05, .7, .05), (.31, .35, z)), 'chrome', mirror=True)
    block(field, (.62, .01, 1.2), (0, 0, 0), 'lit_navy')
    for i in range(12):
        turned(field, [(0, .04), (.04, .045)], (rng.uniform(-.24, .24), 0, i * .075 - .5), LIGHTS[i % 4], 6)
    field.add(box((.16, .02, .03), (.11, .02, .48), turn=turn(yaw=25)), 'lit_white', mirror=True)
    model.add_model(field, (0, 1.035, .04), turn(pitch=7))
    model.add(box((.76, .8, .2), (0, 1.5, -.62), .02), 'madder')
    model.add(patch(.66, .7, (0, 1.5, -.515)), 'lit_blue')
    pixels(model, SPRITES['star'], .06, (0, 1.6, -.51), 'lit_yellow')
    write(model, '34120', .09, (0, 1.26, -.51), 'lit_white')
    return model


def pool_table():
    model, rng = Model(), random.Random(8)
    model.add(box((2.5, .2, 1.35), (0, .68, 0), .02), lambda _, normal: 'hall_baize' if normal.y > .9 else 'hall_oak')
    model.add(box((.13, .1, 1.5), (1.26, .79, 0), .02), 'wood', mirror=True)
    for side in (-1, 1):
        model.add(box((2.4, .1, .13), (0, .79, side * .685), .02), 'wood')
        model.add(box((.16, .6, .16), (1.05, .3, side * .5), taper=(1.5, 1.5)), 'hall_oak', mirror=True)
        for x in (-1.17, 0, 1.17):
            turned(model, [(0, .07), (.065, .07)], (x, .78, side * .62), 'hole')
    for paint in WARES:
        ball(model, .036, (rng.uniform(-1, 1), .816, rng.uniform(-.5, .5)), paint)
    model.add(strut((-.2, .8, .1), (1.35, .86, .5), .022, 5), 'wood_cut')
    return model


def toy(model, at, paint):
    x, y, z = at
    ball(model, .1, (x, y + .09, z), paint)
    ball(model, .075, (x, y + .23, z + .01), paint)
    for side in (-1, 1):
        ball(model, .03, (x + side * .06, y + .3, z), paint, 4)
        model.add(patch(.016, .02, (x + side * .028, y + .245, z + .084)), 'ink')


def claw_machine():
    model, rng = Model(), random.Random(2)
    block(model, (1, .9, .9), (0, 0, 0), 'blossom', .02)
    model.add(box((1, .3, .9), (0, 2, 0), .02), 'blossom')
    model.add(box((.94, .95, .03), (0, 1.375, -.42)), 'neon_ice')
    for z in (-.42, .42):
        model.add(box((.04, .95, .04), (.47, 1.375, z)), 'lit_yellow', mirror=True)
    write(model, 'GRAB', .17, (0, 2, .455), 'lit_white')
    for i in range(9):
        toy(model, ((i % 3 - 1) * .28, .88 + (2 - i // 3) * .05, (i // 3 - 1) * .24), rng.choice(WARES))
    model.add(strut((.1, 1.85, 0), (.1, 1.6, 0), .02), 'chrome')
    for yaw in (0, 120, 240):
        model.add(move(strut((0, 0, 0), (0, -.17, .1), .02), (.1, 1.6, 0), turn(yaw=yaw)), 'chrome')
    panel(model, (.34, .3, .01), (.2, .35, .45), 'hole')
    return model


def prize_counter():
    model = counter(3.4, 'hall_violet', 'gun_dark', 'lit_pink')
    write(model, 'TOKENS', .2, (0, .48, .355), 'neon_ice')
    till(model, (1.2, 1.025, 0))
    toy(model, (-1.3, 1.025, .1), 'saffron')
    for i in range(4):
        turned(model, [(0, .03), (.04 + i % 3 * .03, .03)], (.5 + i * .08, 1.025, .2 - i % 2 * .07), 'gold', 6)
    return model


def prize_shelf():
    model, rng = shelves(3, (.9, 1.35, 1.8), .4, 'gun_dark', 'hall_violet'), random.Random(6)
    for y in (.9, 1.35, 1.8):
        model.add(patch(2.9, .02, (0, y - .02, .2)), 'neon_ice')
        for i in range(8):
            toy(model, (i * .35 - 1.22, y, .03), rng.choice(WARES))
    return model


def mirror_ball():
    """Hangs 0.7 m below its origin."""
    model, rng = Model(), random.Random(1)
    model.add(strut((0, 0, 0), (0, -.4, 0), .02), 'chrome')
    facets = 'chrome', 'chrome', 'mirror', 'mirror', 'lit_white', 'neon_ice', 'lit_pink'
    ball(model, .34, (0, -.7, 0), lambda *_: rng.choice(facets), 16, 1)
    return model


PIECES = {
    'Plant_Large': big_plant, 'Hospital_Reception': reception, 'Waiting_Seats': waiting_seats, 'Hospital_Bed': hospital_bed,
    'Medicine_Cabinet': medicine_cabinet, 'Wheelchair': wheelchair, 'Gun_Counter': gun_counter, 'Ammo_Shelf': ammo_shelf,
    'Range_Booth': range_booth, 'Grocery_Shelf': lambda: grocery_shelf(1), 'Grocery_Shelf_Tins': lambda: grocery_shelf(5),
    'Chiller': chiller, 'Checkout': checkout, 'Fruit_Island': fruit_island, 'Bookcase': lambda: bookcase(1),
    'Bookcase_Low': lambda: bookcase(2, (.15, .6, 1.05)), 'Reading_Table': reading_table, 'Lending_Desk': lending_desk, 'Globe': globe,
    'Arcade_Frog': lambda: arcade_machine('HOPS', 'frog', 'banner_green', 'lit_green'),
    'Arcade_Rocket': lambda: arcade_machine('ORBIT', 'rocket', 'indigo', 'neon_ice'),
    'Arcade_Racer': lambda: arcade_machine('RALLY', 'racer', 'saffron', 'lit_yellow'),
    'Arcade_Skull': lambda: arcade_machine('CRYPT', 'skull', 'plum', 'lit_pink'),
    'Pinball': pinball, 'Pool_Table': pool_table, 'Claw_Machine': claw_machine, 'Prize_Counter': prize_counter, 'Prize_Shelf': prize_shelf}
ASSETS = {name: Asset(make, {'reach': .3, 'on_ground': True}) for name, make in PIECES.items()}
ASSETS['Mirror_Ball'] = Asset(mirror_ball, {'reach': .05})
