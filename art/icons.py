#!/usr/bin/python3
"""Pictures for the interface: icons, panels that stretch, and the game's sign.

Usage: icons.py FOLDER [NAME...]
Icons are white on nothing, to be tinted, and come in two sizes: UI_Play_64 and UI_Play_128.
"""
import sys

import numpy as np

from effects import colour
from kit.flat import arc, box, disc, joined, polygon, star, stroke
from kit.png import write_pictures

FOLDER = 'interface'

SIDES = 64, 128         # pixels
LINE = 2.4              # width of thin lines; an icon is 24 units wide


# ---------------------------------------------------------------- people and weapons
def person(head, *limbs):
    """A head and lines for body and limbs; each line is its width and its points."""
    return joined(disc(2.5, head), *(stroke(*points, width=width) for width, *points in limbs))


def stand():
    return person((0, 8.9), (5.2, (-1, 3.2), (1, 3.2)), (5.2, (0, 3.2), (0, -.6)), (2.2, (-4.1, 3.6), (-4.5, -2)),
                  (2.2, (4.1, 3.6), (4.5, -2)), (2.7, (-1.55, -.5), (-1.7, -10)), (2.7, (1.55, -.5), (1.7, -10)))


def crouch():
    return person((3.2, 5.6), (4.4, (1.4, .4), (-2.4, -4)), (2.3, (2, .8), (5.2, -1.6), (8.2, -.4)),
                  (3, (-2.4, -4.9), (3.6, -4), (3, -10), (5.4, -10.1)), (3, (-2.6, -5.2), (-2, -9.9), (-7.4, -10.1)))


def sprint():
    return person((4.4, 8.9), (4.4, (2.3, 3.8), (-.2, -1.4)), (2.3, (3, 4.4), (6, .9), (9.4, 3)),
                  (2.3, (1.6, 4.8), (-4, 4.4), (-5.8, .4)), (2.9, (.2, -2), (4.8, -3.8), (3.8, -9.9)),
                  (2.9, (-.6, -2), (-3.4, -6.8), (-9.2, -7)))


def jump():
    figure = person((.8, 9.2), (4.2, (.4, 3.8), (0, -.4)), (2.3, (.8, 4.6), (4.9, 4.2), (7.2, 8)),
                    (2.3, (0, 4.6), (-4, 3.2), (-7.2, 6)), (2.9, (.6, -1.2), (4.8, -2.6), (3.4, -7)),
                    (2.9, (-.4, -1.2), (-3, -5), (-7.6, -4.2)))
    return figure | stroke((-6, -11), (6, -11), width=1.7)


def bullet():
    """Stands upright."""
    tip = disc(12.6, (-9.1, 1.6)) & disc(12.6, (9.1, 1.6)) & box(12, 12, (0, 7.6), 0)
    return joined(tip.grown(-.3).grown(.3), box(7, 9.4, (0, -4.5), .6), box(8.4, 1.9, (0, -10.6), .7))


def attack():
    return bullet().scaled(.98).turned(-45)


def aim():
    ticks = joined(*(stroke((0, 6), (0, 10.9)).turned(turn) for turn in (0, 90, 180, 270)))
    return joined(disc(7.6).line(LINE), ticks, disc(1.6)).scaled(.95)


def turning_arrow():
    """Most of a ring, with an arrow head at its upper end."""
    return arc(9, 105, 385, LINE) | polygon((-4.6, 9), (.4, 11.2), (.4, 6.6), corner=.6).mirrored().turned(12)


def reload():
    return turning_arrow() | bullet().scaled(.5)


def pistol():
    """Points to the right."""
    frame = box(19, 5.2, (.4, 4.6), .8) - stroke((-6.4, 3), (-6.4, 6), width=.9) - stroke((-4.6, 3), (-4.6, 6), width=.9)
    grip = polygon((-7.4, 2.4), (-2.2, 2.4), (-4.2, -7), (-9.4, -7), corner=.9)
    return joined(frame, grip, disc(2.9, (.4, .8)).line(1.5), box(1.4, 1.4, (8.4, 7.4), .3))


def change_weapon(turn):
    arrow = stroke((-7, 0), (6, 0)) | stroke((2.8, 3.2), (6, 0), (2.8, -3.2))
    return pistol().scaled(.92).at(-.6, 3.6) | arrow.scaled(.85).turned(turn).at(4, -7.6)


def grenade():
    body = box(13.2, 15, (-1, -3.9), 6.2) - stroke((-1, -12), (-1, 5), width=1.1)
    for y in (-6.6, -1.4):
        body -= stroke((-10, y), (8, y), width=1.1)
    lever = stroke((-1.4, 8.4), (4.4, 8.4), (8, 2.6), (8, -2), width=2.1)
    return joined(body, box(5.6, 3.2, (-1, 5.6), .8), lever, disc(2.6, (-6, 8.2)).line(1.5))


def knife():
    blade = polygon((-2, 1), (-2, 9.6), (1.6, 5.4), (1.6, 1), corner=.6)
    return joined(blade, box(8, 1.9, (0, -1), .8), box(3.6, 8, (0, -7), 1.3)).scaled(1.15).turned(-45)


def helmet():
    dome = (disc(9.4, (0, -1)) & box(24, 12, (0, 5), 0)).grown(.3)
    strap = arc(7, 190, 350, 1.8, (0, -1.6))
    return joined(dome, box(22, 3, (0, -1), 1.4), strap).at(0, 1.2)


# ---------------------------------------------------------------- things
def use():
    finger = stroke((-2, -3), (-2, 8.8), width=3.5)
    folded = joined(*(stroke((x, -4), (x, top), width=3) for x, top in ((1.9, 1.8), (5.1, 1.1), (8, -.4))))
    folded -= stroke((3.5, -1.2), (3.5, 4), width=.8) | stroke((6.6, -1.8), (6.6, 3), width=.8)
    palm = polygon((-2.2, -2.4), (7.6, -3.4), (6, -9.6), (0, -9.6), corner=1.6)
    return joined(finger, folded - finger.grown(.9) | palm, stroke((-.6, -8.4), (-6.8, -1.8), width=3.2)).at(-.6, .6)


def heal():
    return box(7.4, 20.5, corner=1.8) | box(20.5, 7.4, corner=1.8)


def inventory():
    body = box(15.6, 17.4, (0, -2), 4.6)
    pocket = box(10.4, 6.4, (0, -5.6), 1.6)
    flap = stroke((-7.8, 1), (7.8, 1), width=1.3) | box(3.4, 3.4, (0, .4), .8).line(1.3)
    side = stroke((10.2, -3.6), (10.2, -7.6), width=2.4).both_sides()
    return joined(body - pocket.line(1.3) - flap, box(3.4, 3.4, (0, .4), .8).grown(-.6), side,
                  arc(3.2, 0, 180, 2, (0, 7.2)))


def magnifier(sign):
    lens = disc(7.4, (-2.2, 2.2)).line(LINE)
    return joined(lens, stroke((4.4, -4.4), (9.2, -9.2), width=3.6), sign.at(-2.2, 2.2))


def minus(half=3):
    return stroke((-half, 0), (half, 0))


def plus(half=3):
    return minus(half) | minus(half).turned(90)


def mission():
    sheet = box(16.6, 19.6, (0, -1.2), 2.2) - box(12.6, 15.2, (0, -1.8), .8)
    lines = joined(*(stroke((-.8, y), (4, y), width=1.7) | disc(1.2, (-4, y)) for y in (2.2, -2, -6.2)))
    return joined(box(8.4, 4.6, (0, 8.6), 1.5).over(sheet, 1), lines)


def brake():
    sides = arc(10.4, -48, 48, 2.1).both_sides()
    return joined(disc(6.6).line(2.1), sides, stroke((0, 3.2), (0, -.2), width=2.1), disc(1.2, (0, -3.2)))


def spanner():
    jaw = disc(5.4, (0, 6.4)) - box(4.2, 8, (0, 9.6), corner=.6)
    return (jaw | stroke((0, 3), (0, -10.4), width=4)).turned(-45)


def paint_drop():
    return (disc(7, (0, -3.4)) | polygon((0, 10.6), (-5.4, .4), (5.4, .4))) - arc(4.2, 195, 265, 1.6, (0, -3.4))


def car_roof():
    body = box(23, 5.6, (0, -4.2), corner=2) | polygon((-7, -2), (-4.4, 2.4), (3.4, 2.4), (6.6, -2)).line(1.8)
    wheels = disc(2.6, (6.4, -7)).both_sides()
    return body | wheels | box(13, 3.4, (-.6, 7), corner=1.6)


def spoiler():
    return joined(box(21, 3.6, (0, 3.4)), box(2.2, 9, (10.4, 4)).both_sides(), stroke((4.6, 2), (4.6, -4)).both_sides(),
                  box(19, 2.6, (0, -5.6)))


def number_plate():
    return box(22, 12, corner=2).line(2) | joined(*(stroke((x, -2), (x, 2), width=2.2) for x in (-6, -2.4, 2.4, 6)))


def wheel():
    spokes = joined(*(stroke((0, 0), (0, 7), width=2).turned(i * 72) for i in range(5)))
    return disc(9).line(4.2) | spokes | disc(2.6)


def training():
    """A round target on two legs."""
    board = disc(8.6, (0, 3)).line(LINE) | disc(4.6, (0, 3)).line(2) | disc(1.4, (0, 3))
    return (board | stroke((3.6, -6.4), (5.6, -11)).both_sides()).scaled(.93)


def options():
    teeth = joined(*(polygon((-1.6, 7), (1.6, 7), (1.1, 10.2), (-1.1, 10.2), corner=.7).turned(i * 45)
                     for i in range(8)))
    return (disc(8) | teeth) - disc(3.5)


def credits():
    def bust(size):
        return joined(disc(4, (0, 4.6)), (disc(8, (0, -8.6)) & box(20, 9, (0, -4.6), 1.4))).scaled(size)
    return bust(.95).at(-3.2, -.6).over(bust(.8).at(5.4, 1), 1.1)


def exit_door():
    arrow = stroke((-2.6, 0), (9.8, 0)) | stroke((5.8, 4), (9.8, 0), (5.8, -4))
    return arrow.over(box(14, 20, (-3.4, 0), 2.2).line(LINE), 1.6)


def coin():
    return disc(10.8) - disc(8.3).line(1.2) - star(5, 4.8, 2.2, .7)


def gift():
    lid = box(20.4, 5, (0, 3.2), 1.2)
    body = box(17.2, 10.2, (0, -5.8), 1.6)
    bow = arc(2.7, -60, 220, 2, (3.4, 8)).both_sides()
    return joined(lid, body & box(30, 9.4, (0, -6.2), 0)) - stroke((0, -14), (0, 5.4), width=2.2) | bow


def lock():
    body = box(16.4, 12, (0, -4.8), 2.4) - disc(1.9, (0, -3.6)) - stroke((0, -4), (0, -7), width=1.7)
    return body | arc(4.9, 0, 180, LINE, (0, 4)) | stroke((4.9, 4), (4.9, 1), width=LINE).both_sides()


def check():
    return stroke((-8.4, -.4), (-3, -6), (8.6, 6.4), width=3.6)


def paw():
    toes = (disc(2.7, (3.2, 6.4)) | disc(2.5, (8.2, 1.6))).both_sides()
    return toes | polygon((0, -1.6), (3.8, -6.4), (-3.8, -6.4), corner=3)


def skull():
    head = disc(8.8, (0, 2.4)) | box(10.4, 9, (0, -6), 1.8)
    eyes = disc(2.5, (3.7, .8)).both_sides()
    nose = polygon((0, -2.4), (.9, -4), (-.9, -4), corner=.5)
    teeth = stroke((1.7, -8), (1.7, -12), width=1).both_sides()
    return head - eyes - nose - teeth


def heart():
    side = 6.9          # half the diagonal of a square that stands on its corner; the discs sit on its upper sides
    square = polygon((0, -side), (side, 0), (0, side * .6), (-side, 0), corner=.9)
    return (square | disc(side / 2 ** .5 + .9, (side / 2, side / 2)).both_sides()).at(0, -1.8)


def map_sheet():
    panels = polygon((-9.6, 5.4), (-4.2, 7.8), (-4.2, -6.6), (-9.6, -9), corner=.8)
    panels |= polygon((-2, 7.8), (2, 5.6), (2, -8.8), (-2, -6.6), corner=.8)
    panels |= polygon((4.2, 5.6), (9.6, 7.8), (9.6, -6.6), (4.2, -8.8), corner=.8)
    pin = disc(3.9, (4, 6.6)) | polygon((1.3, 4.6), (6.7, 4.6), (4, -.6), corner=.4)
    return (pin - disc(1.5, (4, 6.6))) | (panels - pin.grown(1.2) - disc(1.5, (4, 6.6)))


def shop():
    basket = polygon((-5.6, 3.6), (8.8, 3.6), (6.4, -3), (-4.2, -3), corner=1)
    handle = stroke((-10.4, 8), (-7.6, 8), (-4.4, -6), (6.8, -6), width=2)
    return joined(handle, basket, disc(1.9, (-2.4, -9.4)), disc(1.9, (5.2, -9.4)))


def hint():
    """A light bulb."""
    glass = disc(7.2, (0, 3.4)) | polygon((-3, -1), (3, -1), (2.4, -4.4), (-2.4, -4.4), corner=1)
    return joined(glass - arc(4.3, 95, 170, 1.4, (0, 3.4)), stroke((-2.6, -7.6), (2.6, -7.6), width=1.8),
                  stroke((-1.4, -10.4), (1.4, -10.4), width=1.8))


def save():
    disk = polygon((-8, 8), (5, 8), (8, 5), (8, -8), (-8, -8), corner=2)
    return disk - box(9, 5.6, (-1.4, 7.6), .8) - box(11, 7.4, (0, -5), .9) | stroke((-3, -5), (3, -5), width=1.6)


def flag():
    cloth = polygon((-5, 8.6), (8.6, 8.6), (5.4, 4.4), (8.6, .2), (-5, .2), corner=1)
    return cloth | stroke((-7.6, 10), (-7.6, -10.6), width=2.4)


# ---------------------------------------------------------------- signs
def arrow_right():
    return stroke((-3.6, 8.2), (4.6, 0), (-3.6, -8.2), width=3.6)


def arrow_down():
    return arrow_right().turned(-90).scaled(.8)


def back():
    return stroke((-9, 0), (9, 0), width=3.4) | stroke((-2, 7), (-9, 0), (-2, -7), width=3.4)


def close():
    return stroke((-6.8, 6.8), (6.8, -6.8), width=3.6) | stroke((-6.8, -6.8), (6.8, 6.8), width=3.6)


def play():
    return polygon((-5.4, 8), (7.8, 0), (-5.4, -8), corner=2)


def pause():
    return box(6, 18, (5.1, 0), 1.6).both_sides()


def target_arrow():
    return polygon((9.6, 0), (-8.4, 8), (-4.2, 0), (-8.4, -8), corner=1.3)


def book():
    page = polygon((1, 6), (10, 8), (10, -6), (1, -8), corner=.8)
    return page | page.mirrored()


def shirt():
    half = polygon((0, 8.6), (4, 8.6), (10.6, 4), (8, 0), (5.4, 1.8), (5.4, -9), (0, -9), corner=.6)
    return (half | half.mirrored()) - disc(2.8, (0, 9.2))


def joystick():
    return joined(disc(3.8, (0, 6)), stroke((0, 4), (0, -4), width=2.4), box(18, 5.4, (0, -6.6), 1.6), box(3.4, 2.4, (5.6, -3.4), .8))


ICONS = {
    'UI_Paw': paw(), 'UI_Book': book(), 'UI_Shirt': shirt(), 'UI_Joystick': joystick(),
    'UI_Spanner': spanner(), 'UI_Paint': paint_drop(), 'UI_CarRoof': car_roof(), 'UI_Spoiler': spoiler(),
    'UI_NumberPlate': number_plate(), 'UI_CarWheel': wheel(),
    'UI_Attack': attack(), 'UI_Aim': aim(), 'UI_Jump': jump(), 'UI_Reload': reload(), 'UI_Crouch': crouch(),
    'UI_Stand': stand(), 'UI_Sprint': sprint(), 'UI_Use': use(), 'UI_Grenade': grenade(), 'UI_Heal': heal(),
    'UI_Inventory': inventory(), 'UI_Pause': pause(), 'UI_NextWeapon': change_weapon(0),
    'UI_PrevWeapon': change_weapon(180), 'UI_Knife': knife(), 'UI_Helmet': helmet(), 'UI_ZoomPlus': magnifier(plus()),
    'UI_ZoomMinus': magnifier(minus()), 'UI_Mission': mission(), 'UI_Brake': brake(), 'UI_Close': close(),
    'UI_Back': back(), 'UI_ArrowLeft': arrow_right().turned(180), 'UI_ArrowRight': arrow_right(),
    'UI_ArrowDown': arrow_down(), 'UI_Plus': plus(8), 'UI_Minus': minus(8), 'UI_Play': play(),
    'UI_Training': training(), 'UI_Options': options(), 'UI_Credits': credits(), 'UI_Exit': exit_door(),
    'UI_Coin': coin(), 'UI_Gift': gift(), 'UI_Lock': lock(), 'UI_Check': check(), 'UI_Skull': skull(),
    'UI_Heart': heart(), 'UI_Map': map_sheet(), 'UI_Shop': shop(), 'UI_Hint': hint(), 'UI_Restart': turning_arrow(),
    'UI_Save': save(), 'UI_Flag': flag(), 'UI_TargetArrow': target_arrow(),
}


# ---------------------------------------------------------------- panels, made for two pixels a unit
def bevelled(width, height, corner, face=.90, light=1.0, lip=0, units=None):
    """A plate with a light line along its upper edge and, if asked for, a dark lower lip.  Grey, to be tinted."""
    units = units or width / 2
    tall = units * height / width
    plate = box(units, tall, corner=corner)
    top = box(units, tall - lip, (0, lip / 2), corner)
    grey = np.full((height, width), face * .70 if lip else face)
    grey += (face - grey) * top.draw(width, height, units)
    rim = (top - top.at(0, -.8)).draw(width, height, units)
    grey += (light - grey) * rim
    return np.dstack((grey, grey, grey, plate.draw(width, height, units)))


def field():
    """Lies deeper than the panel: its upper edge is dark."""
    plate, units = box(32, 32, corner=6), 32
    rim = (plate - plate.at(0, -1)).draw(64, units=units)
    grey = 1 - .35 * rim
    return np.dstack((grey, grey, grey, plate.draw(64, units=units)))


def frame():
    return white(box(30, 30, corner=5).line(1.5).draw(64, units=32))


def shadow():
    """Soft all round, to lie behind a panel that is 16 units smaller on each side."""
    y, x = (np.mgrid[0:128, 0:128] + .5 - 64) / 2
    distance = box(40, 40, corner=10).distance(x, y)
    return tinted(np.clip(.5 - distance / 20, 0, 1) ** 1.6 * .7, 0)


def pill(width, height):
    return white(box(width / 2, height / 2, corner=min(width, height) / 4).draw(width, height, width / 2))


def knob(side, corner=None):
    """A round button with the plates' light edge."""
    return bevelled(side, side, side / 4 - .5 if corner is None else corner, .93, lip=1.5)


def joystick_pad():
    """A dim disc with a rim and four small arrows."""
    arrows = joined(*(polygon((8.9, -1), (8.9, 1), (9.9, 0), corner=.2).turned(turn) for turn in (0, 90, 180, 270)))
    return white(np.maximum(.28 * disc(11.6).draw(256), .85 * (disc(11.4).line(.35) | arrows).draw(256)))


def radar():
    """A dim disc with rings and the field of view; the player is in the middle and looks up."""
    rings = disc(11.4).line(.45).draw(256), .35 * disc(5.7).line(.25).draw(256)
    cross = .25 * (stroke((0, -11.2), (0, 11.2), width=.2) | stroke((-11.2, 0), (11.2, 0), width=.2)).draw(256)
    view = polygon((0, 0), (7.6, 12), (-7.6, 12), corner=0) & disc(11.2)
    player = polygon((0, 1.1), (.8, -.9), (0, -.4), (-.8, -.9), corner=.25).draw(256)
    return white(np.maximum.reduce((.30 * disc(11.6).draw(256), .42 * view.draw(256), *rings, cross, player)))


def pie_slice():
    """The top quarter of a ring."""
    quarter = polygon((0, .25), (13, 13.25), (-13, 13.25), corner=0)
    return white((quarter & (disc(11.8) - disc(3.9))).draw(512))


def scope():
    """What lies outside the lens is black; the game fills the screen to both sides with the edge's colour."""
    side = 1024
    y, x = (np.mgrid[0:side, 0:side] + .5) * 24 / side - 12
    rim = np.clip((np.hypot(x, y) - 11.0) / .75, 0, 1) ** 2
    thin = stroke((0, -12), (0, 12), width=.045) | stroke((-12, 0), (12, 0), width=.045)
    thick = joined(*(stroke((4.6, 0), (13, 0), width=.22).turned(turn) for turn in (0, 180, 270)))
    marks = joined(*(stroke((-.28, -i * .9), (.28, -i * .9), width=.06) for i in range(1, 5)),
                   *(stroke((i * .9, -.18), (i * .9, .18), width=.06).both_sides() for i in range(1, 5)))
    return tinted(np.maximum(rim, (thin | thick | marks).draw(side)), 0)


def blood():
    """Closes in from the rim of the screen, with an uneven edge."""
    y, x = (np.mgrid[0:288, 0:512] + .5) / np.array((144, 256))[:, None, None] - 1
    turn = np.arctan2(y, x)
    uneven = .05 * np.sin(5 * turn + 1) + .04 * np.sin(11 * turn) + .025 * np.sin(23 * turn + 2)
    depth = (np.abs(x) ** 3 + np.abs(y) ** 3) ** (1 / 3) + uneven
    return white(np.clip((depth - .62) / .5, 0, 1) ** 1.6)


def white(opacity):
    return tinted(opacity, 1)


def tinted(opacity, *colour):
    """One colour, or grey, under an opacity for each pixel."""
    return np.dstack((np.ones(opacity.shape + (3,)) * colour, opacity))


# ---------------------------------------------------------------- the game's sign
CREAM, OLIVE, OLIVE_DARK, OLIVE_LIGHT, SCARF, SKIN = ('F3E9D2', '6F7A50', '4C5538', '8B965F', 'B4573A', 'D9A077')


def painted(width, height, units, *layers):
    """Shapes in colours, one above the other; the first one is the lowest."""
    picture, opacity = np.ones((height, width, 3)) * colour(layers[0][1]), np.zeros((height, width))
    for shape, digits in layers:
        cover = shape.draw(width, height, units)
        picture += (colour(digits) - picture) * cover[..., None]
        opacity = np.maximum(opacity, cover)
    return np.dstack((picture, opacity))


def app_icon():
    """A soldier's helmet and scarf."""
    plate = box(23, 23, corner=5)
    head = box(9.6, 11, (0, -1.6), 4)
    dome = (disc(7.4, (0, 1.4)) & box(24, 12, (0, 7), 0)).grown(.2)
    scarf = polygon((-6.2, -6.6), (6.2, -6.6), (4.6, -10), (0, -11.4), (-4.6, -10), corner=1)
    return painted(256, 256, 24, (plate, 'A9BFC4'), (plate & disc(15, (0, -15.5)), OLIVE_DARK), (head, SKIN),
                   (stroke((2.1, -1.4), (2.1, -2.1), width=1.3).both_sides(), '2B2320'),
                   (scarf & plate, SCARF), (scarf & stroke((-7, -8.6), (7, -7.4), width=.5), '8F412A'),
                   (dome, OLIVE), (dome & disc(5, (-2, 4.6)), OLIVE_LIGHT), (box(18.6, 2.3, (0, 1.1), 1.1), OLIVE_DARK),
                   (plate.grown(-.25).line(.5), 'DCE4DF'))


def word_mark():
    """The name in round letters, with a line in the scarf's colour under it."""
    line = 2.5                  # width of the strokes
    r, top = 3.1, 7.6           # radius of the small letters and end of the tall ones, in the middle of the stroke
    tall = stroke((0, -r), (0, top), width=line)
    letters = (                 # each with its width, from the middle of its first stroke to that of its last
        (5.4, tall | box(5.4, 6.2, (2.7, top - 3.1), 2.6).line(line)),
        (2 * r, (arc(r, 0, 296, line) | stroke((-r, 0), (r, 0), width=line * .7)).at(r, 0)),
        (0, tall), (0, tall),
        (2 * r, (disc(r).line(line) | stroke((r, r), (r, -r), width=line)).at(r, 0)),
        (2 * r, (arc(r, 0, 180, line) | stroke((-r, r), (-r, -r), width=line) | stroke((r, 0), (r, -r), width=line)
                 ).at(r, 0)))
    gap = line + 1.15
    x = -(sum(width for width, _ in letters) + gap * (len(letters) - 1)) / 2
    end = -x + line / 2
    name = []
    for width, letter in letters:
        name.append(letter.at(x, -.6))
        x += width + gap
    name = joined(*name)
    under = polygon((-end + .3, -6.5), (end - .3, -6.5), (end - 1.6, -7.6), (-end + .3, -7.6), corner=.3)
    return painted(1024, 368, 48.6, ((name | under).grown(.5), '2E3324'), (name, CREAM), (under, SCARF))


def loading():
    """The valley at night, behind the sign: wooded ridges, and a mast with its lamp."""
    width, height = 2560, 1440          # of which each pixel of the picture takes four
    x, rng = np.arange(width), np.random.default_rng(4)
    y = np.arange(height)[::-1, None]
    shade = colour('2A3022') + (colour('59633F') - colour('2A3022')) * np.clip(1.15 - y / 900, 0, 1)[..., None]
    picture = np.broadcast_to(shade, (height, width, 3)).copy()
    for level, tall, tone in ((400, 90, '3E482F'), (250, 150, '2E3724'), (60, 260, '1D2318')):
        ridge = level + 50 * np.sin(x / 410 + level) + 22 * np.sin(x / 170 + level)
        skyline = ridge.copy()
        for at in np.cumsum(rng.uniform(.08, .42, 300) * tall) - tall / 2:
            if 0 <= at < width:
                tree = tall * rng.uniform(.6, 1.1)
                part = np.abs(x - at) / (tree * .24)
                drop = .7 * part + .3 * np.floor(part * 5) / 5
                skyline = np.maximum(skyline, ridge[int(at)] + np.where(part < 1, tree * (1 - drop), -tall))
        picture[y < skyline] = colour(tone)
        if level == 400:
            foot, middle = ridge[1950], 1950
            side = 5 + (foot + 330 - y) * .05
            mast = (np.abs(np.abs(x - middle) - side) < 2.5) | (np.abs(x - middle) < side) & ((y + (x - middle) // 2) % 44 < 5)
            picture[mast & (y < foot + 330) & (y > foot)] = colour('262B1E')
            glow = np.exp(-np.hypot(x - middle, y - foot - 336) / 16)[..., None]
            picture += (colour('E0603C') - picture) * np.clip(1.6 * glow, 0, 1)
    return picture.reshape(height // 2, 2, width // 2, 2, 3).mean((1, 3))


PICTURES = {
    'UI_Panel': lambda: bevelled(96, 96, 10), 'UI_Button': lambda: bevelled(64, 64, 7, lip=2.5),
    'UI_Button_Pressed': lambda: bevelled(64, 64, 7, .82, .72), 'UI_Field': field, 'UI_Frame': frame,
    'UI_Shadow': shadow, 'UI_Slider_Track': lambda: pill(48, 16), 'UI_Slider_Fill': lambda: pill(48, 16),
    'UI_Slider_Knob': lambda: knob(56), 'UI_Toggle_Box': field,
    'UI_Round_Button': lambda: knob(128), 'UI_Joystick_Pad': joystick_pad, 'UI_Joystick_Knob': lambda: knob(128),
    'UI_Radar': radar, 'UI_Radar_Back': lambda: white(disc(9).draw(384)), 'UI_Radar_Dot': lambda: white(disc(9).draw(32)),
    'UI_Pie_Slice': pie_slice,
    'UI_Scope': scope, 'UI_Blood': blood,
    'UI_Loading': loading, 'UI_Wordmark': word_mark, 'App_Icon_256': app_icon,
}


def main(folder, *names):
    pictures = {f'{name}_{side}': lambda shape=shape, side=side: white(shape.draw(side))
                for name, shape in ICONS.items() for side in SIDES} | PICTURES
    write_pictures({name: make for name, make in pictures.items() if not names or name.startswith(names)}, folder)


if __name__ == '__main__':
    main(*sys.argv[1:])
