"""The halls behind the town's entrances, with all that hangs on their walls and ceilings.  The door is at the origin, the hall at +z."""
import math
import random

from kit.asset import Asset
from kit.household import UPRIGHT, block, panel, picture, rug, turned
from kit.lettering import flat, patch, stroke, write, write_in_tubes
from kit.maths import turn
from kit.model import Model
from kit.shapes import box, dice, lathe, move
from kit.struts import strut
from models.things.interior_fittings import LIGHTS, SPRITES, ball, cross, door_mat, pixels

FOLDER = 'interiors'

DOWNWARDS = turn(pitch=90)      # for flat shapes: they face the floor


class Hall(Model):
    """bands: (height up to which it reaches, paint, how far it stands out) from the floor up."""

    def __init__(self, width, depth, bands, ceiling):
        super().__init__()
        self.width, self.depth, self.height = width, depth, bands[-1][0]
        for name, length, middle in (('door', width, 0), ('far', width, 0), ('left', depth, depth / 2), ('right', depth, depth / 2)):
            self.hang(name, wall(length, bands), middle)
        self.add(move(dice(patch(width, depth, (0, 0, 0)), 1.3), (0, self.height, depth / 2), DOWNWARDS), ceiling)
        self.hang('door', way_out(), 0)

    def hang(self, side, thing, along, y=0):
        """along: x on the wall with the door and on the far one, z on the others."""
        x, z, yaw = {'door': (along, 0, 0), 'far': (along, self.depth, 180), 'left': (-self.width / 2, along, 90),
                     'right': (self.width / 2, along, 270)}[side]
        self.add_model(thing, (x, y, z), turn(yaw=yaw))

    def lay(self, shape, x, z, paint, y=.004):
        self.add(move(shape, (x, y, z), UPRIGHT), paint)

    def floor(self, paints, tile=1):
        across = round(self.width / tile)
        for row in range(round(self.depth / tile)):
            for i in range(across):
                self.lay(patch(tile, tile, (0, 0, 0)), (i + .5 - across / 2) * tile, (row + .5) * tile, paints[(i + row) % len(paints)], 0)

    def strip_lights(self, xs, zs):
        for x in xs:
            for z in zs:
                self.add(box((1.4, .08, .5), (x, self.height - .04, z)), lambda _, normal: 'bulb' if normal.y < -.9 else 'enamel')

    def beams(self, zs, paint):
        for z in zs:
            self.add(dice(box((self.width, .3, .26), (0, self.height - .15, z)), 2), paint)

    def pendant(self, x, z, y, paint):
        self.add(strut((x, self.height, z), (x, y, z), .02), 'gun_dark')
        turned(self, [(0, .34), (.16, .2), (.24, .05)], (x, y - .2, z), lambda _, normal: 'bulb' if normal.y < -.9 else paint, 10,
               caps=(True, True))

    def hanging_sign(self, text, x, z, paint):
        """To be read from both sides."""
        for yaw in (0, 180):
            self.add_model(sign(text, .2, paint, 'lit_white'), (x, 2.75, z), turn(yaw=yaw))
        for side in (-.3, .3):
            self.add(strut((x + side, 2.9, z), (x + side, self.height, z), .015), 'chrome')


# ---------------------------------------------------------------- for walls: their backs lie at z = 0
def wall(length, bands):
    model, low = Model(), 0
    for high, paint, out in bands:
        middle = (low + high) / 2
        band = box((length, high - low, out * 2), (0, middle, 0)) if out else patch(length, high - low, (0, middle, 0))
        model.add(dice(band, 1.3), paint)
        low = high
    return model


def sign(text, height, board, paint):
    model = Model()
    model.add(box(((len(text) + 1) * height, height * 1.9, .06), (0, 0, .03), .01), board)
    write(model, text, height, (0, 0, .065), paint)
    return model


def way_out():
    model = Model()
    panel(model, (2.1, 2.55, .1), (0, 1.275, 0), 'gun', .02)
    model.add(patch(.78, 2, (.47, 1.35, .105)), 'hall_daylight', mirror=True)
    model.add(box((.7, .05, .05), (.47, 1.05, .15)), 'chrome', mirror=True)
    model.add_model(sign('EXIT', .17, 'gun_dark', 'lit_green'), (0, 2.8, .03))
    model.add_model(door_mat(), (0, 0, 1.1))
    return model


def window(width, height, frame, panes=2):
    """Of frosted glass; its origin is the middle of its sill."""
    model = Model()
    panel(model, (width + .2, height + .2, .07), (0, height / 2, 0), frame, .015)
    panel(model, (width + .3, .06, .16), (0, -.1, 0), frame, .01)
    for i in range(panes):
        for y, high in ((.345, .67), (.86, .27)):
            model.add(patch(width / panes - .06, height * high, ((i + .5 - panes / 2) * width / panes, height * y, .075)), 'hall_daylight')
    return model


def disc(model, radius, at, paint, sides=20):
    model.add(flat([(radius * math.cos(i * math.tau / sides), radius * math.sin(i * math.tau / sides)) for i in range(sides)], at), paint)


def clock(radius):
    model = Model()
    model.add(lathe([(0, radius * 1.12), (.06, radius * 1.12)], 20), 'gun_dark')
    disc(model, radius, (0, 0, .065), 'paper')
    for hour in range(12):
        x, y = math.sin(hour * math.tau / 12) * radius, math.cos(hour * math.tau / 12) * radius
        model.add(stroke((x * .78, y * .78), (x * .9, y * .9), radius * .06, .07), 'ink')
    return model


def painting(width, height, land='fabric'):
    model = Model()
    picture(model, width, height, (0, 0, 0), 'linen_blue', land)
    return model


def poster(lines, paper, paint):
    """lines: (text, height) from the top down."""
    model, y = Model(), .62
    panel(model, (1, 1.4, .02), (0, 0, 0), paper)
    gap = (1.24 - sum(height for _, height in lines)) / (len(lines) + 1)
    for text, height in lines:
        y -= gap + height
        write(model, text, height, (0, y + height / 2, .024), paint)
    return model


def inner_door(text, paint):
    model = Model()
    panel(model, (1.9, 2.3, .08), (0, 1.15, 0), 'steel', .015)
    model.add(box((.84, 2.15, .06), (.43, 1.1, .09), .01), paint, mirror=True)
    for side in (-1, 1):
        disc(model, .17, (side * .43, 1.6, .125), 'lens')
    model.add(patch(.8, .25, (.43, .2, .125)), 'chrome', mirror=True)
    model.add_model(sign(text, .15, 'gun_dark', 'lit_red'), (0, 2.55, 0))
    return model


# ---------------------------------------------------------------- the hospital, 16 x 3.8 x 13 m
def chest_picture():
    model = Model()
    panel(model, (1.1, 1.2, .08), (0, 0, 0), 'enamel', .015)
    model.add(patch(.96, 1.06, (0, 0, .085)), 'lit_navy')
    for i in range(9):
        model.add(patch(.07, .075, (0, .42 - i * .1, .09)), 'hall_daylight')
    for i, reach in enumerate((.2, .29, .34, .36, .33, .27)):
        rib = [(.07, .38 - i * .11), (reach * .75, .39 - i * .11), (reach, .3 - i * .11)]
        for start, end in zip(rib, rib[1:]):
            model.add(stroke(start, end, .04, .09), 'hall_daylight', mirror=True)
    return model


def curtain(length):
    """Between two beds: half drawn, under a rail."""
    model = Model()
    model.add(box((.04, .04, length), (0, 2.6, length / 2)), 'chrome')
    model.add(strut((0, 2.6, length), (0, 3.8, length), .025), 'chrome')
    for i in range(12):
        model.add(box((.015, 2.2, .14), (0, 1.48, .1 + i * .11), turn=turn(yaw=35 if i % 2 else -35)), 'hall_mint')
    return model


def hospital():
    hall = Hall(16, 13, [(.12, 'teal', .02), (1, 'hall_mint', 0), (1.1, 'wood', .04), (3.8, 'hall_white', 0)], 'hall_white')
    hall.floor(('hall_lino', 'hall_lino_pale'))
    for paint, way in (('madder', [(-.25, 2.2), (-.25, 5), (-3.6, 5), (-3.6, 12.8)]),
                       ('indigo', [(.25, 2.2), (.25, 5), (3.6, 5), (3.6, 12)])):
        for (x0, z0), (x1, z1) in zip(way, way[1:]):
            hall.lay(stroke((x0, -z0), (x1, -z1), .14, 0), 0, 0, paint)
    hall.strip_lights((-5, 0, 5), (2.5, 6, 11))
    screen = Model()            # behind the reception
    screen.add(dice(box((5, 3.8, .3), (0, 1.9, 0)), 1), 'teal')
    disc(screen, .52, (0, 2.95, .155), 'lit_white', 28)
    cross(screen, .72, (0, 2.95, .16), 'lit_red')
    write(screen, 'TOWN HOSPITAL', .24, (0, 2.12, .155), 'lit_white')
    hall.add_model(screen, (0, 0, 9), turn(yaw=180))
    hall.hanging_sign('WARD', 3.8, 6.8, 'indigo')
    hall.hanging_sign('SURGERY', -3.8, 6.8, 'madder')
    for z in (2.6, 5.2, 7.8, 10.4):
        hall.hang('right', window(1.5, 1.4, 'enamel'), z, 1.7)
        hall.hang('right', curtain(2.6), z + 1.3)
    for x in (-4.5, 4.5):
        hall.hang('door', window(3, 1.6, 'enamel', 3), x, 1.4)
    hall.hang('far', inner_door('SURGERY', 'hall_mint'), -3.6)
    hall.hang('far', chest_picture(), -6.2, 1.9)
    hall.hang('far', poster([('E', .3), ('K Z', .19), ('H N O', .13), ('R D V C', .09), ('S P A X T', .06)], 'paper', 'ink'), 4.2, 1.9)
    hall.hang('left', painting(2, 1.1), 2.6, 2)
    hall.hang('left', clock(.32), 4.6, 2.7)
    hall.hang('left', poster([('WASH', .18), ('YOUR', .18), ('HANDS', .16)], 'indigo', 'paper'), 6.2, 2)
    return hall


# ---------------------------------------------------------------- the gun shop, 14 x 3.8 x 17 m; its range lies right of x = 1
def gun_board(width):
    model = Model()
    panel(model, (width, 2, .06), (0, 0, 0), 'hall_oak', .015)
    model.add(dice(patch(width - .2, 1.8, (0, 0, .065)), 1), 'sack')
    panel(model, (width - .2, .04, .12), (0, .94, .06), 'lampshade')
    return model


def antlers():
    model = Model()
    model.add(lathe([(0, .26), (.05, .24)], 6, phase=0, squash=(1, 1.2)), 'hall_oak')
    model.add(box((.1, .34, .1), (0, -.04, .1), .03, taper=(1.9, 1.3)), 'gun_horn')
    beam = [(.06, .12, .12), (.3, .26, .18), (.48, .5, .22), (.46, .8, .2)]
    for start, end in zip(beam, beam[1:]):
        model.add(strut(start, end, .045, 5), 'gun_horn', mirror=True)
        model.add(strut(start, (start[0] - .03, start[1] + .24, start[2] + .14), .03, 4), 'gun_horn', mirror=True)
    return model


def paper_target(seed):
    model, rng = Model(), random.Random(seed)
    panel(model, (.7, .9, .01), (0, 0, 0), 'paper')
    for i, radius in enumerate((.3, .27, .19, .16, .07)):
        disc(model, radius, (0, 0, .013 + i * .002), ('ink', 'paper', 'ink', 'paper', 'madder')[i])
    for _ in range(6):
        disc(model, .014, (rng.gauss(0, .1), rng.gauss(0, .1), .025), 'hole', 6)
    return model


def gun_shop():
    bands = [(1.1, 'hall_green', .02), (1.18, 'hall_oak', .05), (3.8, 'bricks', 0)]
    hall = Hall(14, 17, bands, 'wood_dark')
    hall.floor(('hall_boards',))
    hall.lay(dice(patch(6, 11, (0, 0, 0)), 1), 4, 11.5, 'concrete_dark')
    hall.add_model(wall(8, bands), (-3, 0, 9), turn(yaw=180))
    for yaw, x in ((90, 1), (270, .8)):
        hall.add_model(wall(11, bands), (x, 0, 11.5), turn(yaw=yaw))
    hall.add(box((.3, 3.8, .3), (.9, 1.9, 6), .02), 'hall_oak')
    hall.add(dice(box((6, 1.1, .2), (4, 3.25, 5.55)), 1), 'hall_green')
    hall.add_model(sign('FIRING RANGE', .3, 'ink', 'lit_yellow'), (4, 3.15, 5.45), turn(yaw=180))
    for lane in range(3):
        number = Model()
        write(number, str(lane + 1), .22, (0, 0, 0), 'ink')
        hall.add_model(number, (2 + lane * 2, 2.55, 5.34), turn(yaw=180))
        hall.add(box((.06, .06, 11), (2 + lane * 2, 3.4, 11.5)), 'steel')
        hall.hang('far', paper_target(lane), 2 + lane * 2, 2.7)
    for z in (9, 12, 15):
        hall.lay(patch(6, .1, (0, 0, 0)), 4, z, 'saffron', .008)
    hall.beams((1.5, 4.5, 7.5, 10.5, 13.5), 'hall_oak')
    hall.add_model(gun_board(6), (-3.2, 2.15, 8.95), turn(yaw=180))
    hall.add_model(sign('GUNS - AMMO', .24, 'ink', 'lit_yellow'), (-3.2, 3.45, 7.36), turn(yaw=180))
    hall.hang('left', gun_board(3), 6.9, 2.15)
    hall.hang('left', antlers(), 3, 2.6)
    hall.hang('right', antlers(), 2.8, 2.6)
    for i, z in enumerate((1.2, 4.3)):
        hall.hang('right', paper_target(i + 5), z, 2)
    hall.add_model(poster([('EARS', .18), ('ON', .26), ('FIRST', .16)], 'saffron', 'ink'), (.78, 2, 7.4), turn(yaw=270))
    for x in (-4, 4):
        hall.hang('door', window(2.6, 1.5, 'hall_green', 4), x, 1.45)
    for x, z in ((-5.4, 6), (-.4, 6.4), (-4, 3), (3.5, 2.4)):
        hall.pendant(x, z, 3.1, 'hall_green')
    mat = Model()
    rug(mat, 3.6, 2.4, ('hall_wine', 'fabric_gold', 'hall_wine', 'hall_green'))
    hall.add_model(mat, (-3.2, 0, 4.2))
    return hall


# ---------------------------------------------------------------- the shop, 12 x 3.5 x 13 m
def shop():
    bands = [(.14, 'door_green', .02), (2.45, 'hall_yellow', 0), (3.1, 'door_green', .03), (3.5, 'hall_white', 0)]
    hall = Hall(12, 13, bands, 'hall_white')
    hall.floor(('porcelain', 'terracotta'), .5)
    hall.strip_lights((-3.6, 0, 3.6), (2.5, 6.5, 10.5))
    for side, text, along in (('far', 'MILK - CHEESE - JUICE', 0), ('left', 'FRUIT', 3), ('left', 'PANTRY', 9), ('right', 'BREAD', 3.5),
                              ('right', 'SWEETS', 9)):
        words = Model()
        write(words, text, .34, (0, 0, .035), 'cotton')
        hall.hang(side, words, along, 2.78)
    for text, x in (('TINS', -4), ('PASTA', 0), ('TEA', 4)):
        hall.hanging_sign(text, x, 7.5, 'madder')
    for x in (-3.6, 3.6):
        hall.hang('door', window(3, 1.4, 'door_green', 3), x, .9)
    hall.hang('left', poster([('PLUMS', .16), ('2 C', .26), ('A BAG', .13)], 'ink', 'paper'), 5.2, 1.65)
    hall.hang('right', clock(.24), 1.2, 2)
    for i in range(23):
        sag = .22 * math.sin(i % 12 / 11 * math.pi)
        hall.add(move(flat([(-.17, 0), (.17, 0), (0, -.34)]), (i * .5 - 5.5, 3.46 - sag, 4.6), turn(yaw=180)),
                 ('madder', 'saffron', 'teal')[i % 3])
    return hall


# ---------------------------------------------------------------- the library, 13 x 7.4 x 16 m
def gallery(length):
    """Its floor is 3.4 m up; nobody gets there."""
    model = Model()
    model.add(dice(box((length, .22, 1.4), (0, 3.29, .7)), 1.5), 'hall_oak')
    model.add(box((length, .07, .1), (0, 4.3, 1.33)), 'wood')
    for i in range(int(length / .25)):
        model.add(strut((i * .25 + .12 - length / 2, 3.4, 1.33), (i * .25 + .12 - length / 2, 4.3, 1.33), .035), 'brass')
    for i in range(int(length / 2) + 1):
        model.add(strut((i * 2 - length / 2, 2.7, .4), (i * 2 - length / 2, 3.2, 1.2), .1), 'hall_oak')
    return model


def stained_window():
    model, rng = Model(), random.Random(4)
    panel(model, (3.5, 3.7, .1), (0, 1.75, 0), 'travertine')
    model.add(lathe([(0, 1.75), (.098, 1.75)], 24, (0, 3.6, 0)), 'travertine')
    for row in range(6):
        for i in range(5):
            x, y = (i - 2) * .62, .4 + row * .58
            model.add(patch(.56, .52, (x, y, .105)), 'hall_daylight')
            model.add(flat([(-.16, 0), (0, .2), (.16, 0), (0, -.2)], (x, y, .11)), rng.choice(('lit_blue', 'neon_amber', 'lit_red')))
    for i in range(8):
        rays = [(i + .06) * math.pi / 8, (i + .94) * math.pi / 8]
        for inner, outer, paints in ((.08, .6, ('lit_yellow',) * 2), (.66, 1.52, ('neon_amber', 'lit_blue'))):
            corners = [(r * math.cos(rays[k]), r * math.sin(rays[k])) for r, k in ((inner, 0), (outer, 0), (outer, 1), (inner, 1))]
            model.add(flat(corners, (0, 3.63, .105)), paints[min(i, 7 - i) % 2])
    return model


def chandelier(hall, z):
    hall.add(strut((0, hall.height, z), (0, 5.5, z), .04), 'brass')
    hall.add(lathe([(0, .95), (0, 1.02), (.06, 1.02), (.06, .95), (0, .95)], 16, (0, 4.6, z), UPRIGHT, caps=(False, False)), 'brass')
    for i in range(8):
        x, ahead = math.cos(i * math.tau / 8), math.sin(i * math.tau / 8)
        hall.add(strut((0, 5.5, z), (x * .95, 4.65, z + ahead * .95), .018), 'brass')
        ball(hall, .13, (x, 4.78, z + ahead), 'lampshade', 8)


def library():
    hall = Hall(13, 16, [(1.2, 'hall_oak', .03), (3.2, 'hall_green', 0), (3.4, 'hall_oak', .06), (7, 'plaster', 0), (7.4, 'hall_oak', .12)],
                'fabric_blue')
    hall.floor(('hall_boards',))
    hall.beams((2, 5, 8, 11, 14), 'hall_oak')
    for x in (-3.2, 0, 3.2):
        hall.add(dice(box((.22, .24, 16), (x, 7.28, 8)), 2), 'hall_oak')
    runner = Model()
    rug(runner, 2, 11, ('hall_wine', 'fabric_gold', 'hall_wine'))
    hall.add_model(runner, (0, 0, 7.7))
    for side in ('left', 'right'):
        hall.hang(side, gallery(16), 8)
    hall.hang('far', stained_window(), 0, 1.55)
    for x in (-3.6, 3.6):
        hall.hang('far', painting(1.8, 1.3, 'autumn'), x, 5)
        hall.hang('door', window(1.6, 2.6, 'hall_oak'), x, 3.9)
    hall.hang('door', clock(.7), 0, 5)
    hall.hang('door', sign('SILENCE PLEASE', .16, 'hall_wine', 'gold'), 3.6, 2.3)
    hall.hang('door', painting(1.8, 1.1), -3.6, 2.2)
    ladder = Model()
    ladder.add(strut((.24, 0, 1.1), (.24, 3, .46), .05), 'wood', mirror=True)
    for i in range(1, 10):
        block(ladder, (.48, .03, .08), (0, i * .3, 1.1 - i * .064), 'wood')
    hall.hang('left', ladder, 12)
    for z in (5, 11):
        chandelier(hall, z)
    return hall


# ---------------------------------------------------------------- the gaming hall, 13 x 4 x 14 m
def neon(text, height, paint):
    model = Model()
    write_in_tubes(model, text, height, (0, 0, .08), paint)
    return model


def gaming_hall():
    bands = [(.1, 'gun_dark', .02), (.13, 'lit_blue', .03), (2.3, 'hall_violet', 0), (2.34, 'lit_pink', .03), (3.8, 'hall_night', 0),
             (3.84, 'neon_ice', .03), (4, 'hall_night', 0)]
    hall, rng = Hall(13, 14, bands, 'hall_night'), random.Random(11)
    hall.floor(('hall_night',))
    confetti = ([(-.1, -.07), (.1, -.07), (0, .11)], [(-.14, -.02), (.14, -.02), (.14, .02), (-.14, .02)],
                [(-.06, 0), (0, .06), (.06, 0), (0, -.06)])
    for i in range(21 * 23):
        shape = move(flat(rng.choice(confetti)), turn=turn(roll=rng.uniform(0, 360)))
        hall.lay(shape, (i % 21 - 10) * .6 + rng.uniform(-.15, .15), (i // 21 + .7) * .59 + rng.uniform(-.15, .15),
                 rng.choice(('blossom', 'teal', 'saffron', 'indigo')))
    for i in range(25):
        paint = ('lit_blue', 'lit_navy', 'lit_pink', 'lit_navy')[i % 4]
        hall.lay(patch(.66, .66, (0, 0, 0)), (i % 5 - 2) * .7, 7 + (i // 5 - 2) * .7, paint, .008)
    hall.beams((3.5, 10.5), 'gun_dark')
    hall.hang('far', neon('PRIZES', .6, 'lit_yellow'), 0, 3.05)
    hall.hang('left', neon('HIGH SCORE', .5, 'neon_ice'), 7, 3.05)
    hall.hang('right', neon('PLAY', .6, 'lit_green'), 7, 3.05)
    for i, (side, along) in enumerate((('far', -4.5), ('far', 4.5), ('left', 2.5), ('left', 11.5), ('right', 3), ('right', 11),
                                       ('door', -4), ('door', 4))):
        mural = Model()
        pixels(mural, list(SPRITES.values())[i % 5], .15, (0, 0, .02), LIGHTS[i % 4])
        hall.hang(side, mural, along, 3.05)
    for x in (3.1, 4.1):
        hall.pendant(x, 10.4, 2.4, 'hall_baize')
    return hall


HALLS = {'Hall_Hospital': hospital, 'Hall_GunShop': gun_shop, 'Hall_Shop': shop, 'Hall_Library': library, 'Hall_Gaming': gaming_hall}
ASSETS = {name: Asset(make, {'reach': .8}) for name, make in HALLS.items()}
