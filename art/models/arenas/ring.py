"""The ring: an old arena of brick and pale stone, and what stands in it.

The pieces of the building have their origin in the middle of the ring, at the height of its pavement, and lie towards +z: a scene
only turns them.  Each of their functions takes `trim`: without it, it makes the collider.
"""
import math
from dataclasses import replace
from functools import partial

import bmesh

from kit.asset import Asset, with_levels
from kit.maths import Vector, turn
from kit.model import Model
from kit.shapes import OPEN, box, dice, join_rings, lathe, plainer, plate, prism
from kit.sheets import both_sides, cloth, oblong, painted, sag
from kit.struts import strut
from kit.timber import beam, hoop, standing

FOLDER = 'ring'

# Metres from the middle.
PIT, STANDS, WALK, BACK, WALL = 9, 17, 23, 25.4, 30
DEPTH, TOP = 2, 3.6                 # of the pit; of the walk above the stands
TIERS = 10
PASSAGE = 2.2                       # half the width of the four ways through the stands
BAYS = 32
STONE, DARK = 'travertine', 'travertine_dark'


# ---------------------------------------------------------------- shapes
def at_angle(radius, degrees, y=0):
    return Vector((radius * math.sin(math.radians(degrees)), y, radius * math.cos(math.radians(degrees))))


def quarter(profile, clear=PASSAGE, steps=10):
    """(radius, y) points drawn round from +z to +x, ending `clear` metres short of both axes."""
    shape = bmesh.new()

    def corner(radius, y, share):
        first = math.degrees(math.asin(clear / radius))
        return shape.verts.new(at_angle(radius, first + (90 - 2 * first) * share, y))

    join_rings(shape, [[corner(radius, y, i / steps) for radius, y in profile] for i in range(steps + 1)])
    bmesh.ops.recalc_face_normals(shape, faces=shape.faces)
    return shape


def round_arch(width, height, y=0):
    """Its outline from the left foot to the right one."""
    radius = width / 2
    bow = [(-radius * math.cos(math.pi * i / 6), y + height - radius + radius * math.sin(math.pi * i / 6)) for i in range(7)]
    return [(-radius, y), *bow, (radius, y)]


def arched_wall(model, width, y, height, opening, back, front, trim=True):
    """Bricks round an arch with a rim of stone."""
    outline = [(-width / 2, y + height), (-width / 2, y), *round_arch(*opening, y), (width / 2, y), (width / 2, y + height)]
    model.add(plate(outline, back, front), 'bricks', smooth=1)
    if trim:
        rim = round_arch(opening[0] + .6, opening[1] + .3, y) + round_arch(opening[0] - .06, opening[1] - .03, y)[::-1]
        model.add(plate(rim, back - .07, front + .07), STONE, smooth=1)
        model.add(box((.36, .6, front - back + .3), (0, y + opening[1] + .16, (back + front) / 2), taper=(1.4, 1)), DARK)


def block(model, size, at, paint=STONE, bevel=.04):
    """It stands on `at`."""
    model.add(box(size, (at[0], at[1] + size[1] / 2, at[2]), bevel), paint)


def column(model, x, y, z, height, radius=.3):
    block(model, (radius * 2.7, .4, radius * 2.7), (x, y, z), DARK, 0)
    model.add(standing([(.4, radius), (1.2, radius), (height - .5, radius * .85), (height - .25, radius * 1.25)], 8, (x, y, z), caps=OPEN),
              STONE, smooth=50)
    block(model, (radius * 2.7, .25, radius * 2.7), (x, y + height - .25, z), STONE, 0)


def bars(model, width, height, z):
    for i in range(1, round(width / .3)):
        x = i * width / round(width / .3) - width / 2
        model.add(strut((x, 0, z), (x, height, z), .05), 'iron')
    for y in (.5, 1.3, 2.1):
        model.add(strut((-width / 2, y, z), (width / 2, y, z), .07), 'iron')


def banner(model, width, length, at):
    """It hangs from `at` with a swallow tail, and takes the colour of the model's first material."""
    def place(across, along):
        tail = .35 * width * (1 - abs(2 * across - 1)) * along
        return at[0] + (across - .5) * width, at[1] - along * length + tail, at[2] + .05 * along * math.sin(across * 7 + along * 4)

    cloth(model, place, ['gold_dark', *['pennon'] * 6, 'gold_dark'], 3)
    model.add(box((width + .3, .08, .08), at), 'wood_dark')
    diamond = [(0, .32), (.22, 0), (0, -.32), (-.22, 0)]
    for side in (-.06, .06):
        both_sides(model, [(at[0] + x * width, at[1] - length * .35 + y * width, at[2] + side) for x, y in diamond], 'cotton')


# ---------------------------------------------------------------- the building
def floor(trim=True):
    """A quarter of the pavement, with the wall of the pit and its kerb.  The stairs fill the gaps on the axes."""
    model = Model()

    def paint(_, normal):
        return 'paving' if normal.y > .5 else 'bricks'

    model.add(quarter([(PIT, -DEPTH - .3), (PIT, -1.2), (PIT, 0), (PIT + 1.2, 0), (12, 0), (12, -DEPTH - .3)], 1.7), paint, smooth=1)
    model.add(quarter([(11.9, -.3), (11.9, -.002), (14.5, 0), (STANDS, 0), (WALK, 0), (BACK + 1, 0), (WALL - 1.6, 0), (WALL + .6, 0),
                       (WALL + .6, -.3)], 0 if trim else -.05), paint, smooth=1)        # colliders overlap, or rays slip through
    if trim:
        model.add(quarter([(PIT - .12, -.3), (PIT - .12, .04), (PIT + .6, .04), (PIT + .6, -.3)], 1.7), STONE, smooth=20)
        model.add(quarter([(PIT - .1, -DEPTH - .2), (PIT - .1, .4 - DEPTH), (PIT + .1, .45 - DEPTH), (PIT + .1, -DEPTH - .2)], 1.7),
                  DARK, smooth=20)
        for degrees in (27, 45, 63):
            cage = Model()
            cage.add(plate(round_arch(1.5, 1.6), -.16, .1), STONE, smooth=1)
            cage.add(plate(round_arch(1.1, 1.4), -.18, .1), 'recess', smooth=1)
            for x in (-.33, -.11, .11, .33):
                cage.add(strut((x, 0, -.2), (x, 1.32, -.2), .04), 'iron')
            model.add_model(cage, at_angle(PIT - .03, degrees, -DEPTH), turn(yaw=degrees))
    return model


def stairs(trim=True):
    """Down into the pit, between two low walls."""
    model = Model()
    if trim:
        steps = [(8 + .4 * i, -DEPTH + .2 * (i + up)) for i in range(10) for up in (0, 1)]
        model.add(prism([*steps, (12.05, .004), (12.05, -DEPTH)], -1.5, 1.5), lambda _, normal: STONE if normal.y > .5 else DARK)
    else:
        model.add(prism([(7.8, -DEPTH), (11.8, 0), (12.05, 0), (12.05, -DEPTH)], -1.5, 1.5), STONE)
    model.add(prism([(7.7, -DEPTH), (7.7, .7 - DEPTH), (8.7, .7 - DEPTH), (8.7, .9), (12.1, .9), (12.1, -DEPTH)], 1.5, 2),
              'bricks', mirror=True)
    if trim:
        model.add(box((.66, .14, 3.6), (1.75, .96, 10.4), .03), STONE, mirror=True)
        model.add(box((.62, .12, 1.1), (1.75, .75 - DEPTH, 8.15), .03), STONE, mirror=True)
    return model


def stands(trim=True):
    """A quarter: tiers up to a walk with a parapet.  What people tread on is a slope, so that they can run anywhere."""
    model = Model()
    tread, riser = (WALK - STANDS) / TIERS, TOP / TIERS
    slope = [(STANDS - tread / 2, 0), (WALK - tread / 2, TOP)]
    tiers = [(STANDS + tread * i, riser * (i + up)) for i in range(TIERS) for up in (0, 1)]

    def paint(middle, normal):
        if normal.y > .5:
            return STONE
        return DARK if normal.dot(middle) < 0 and middle.xz.length < WALK else 'bricks'

    body = [*(tiers if trim else slope), (BACK - .4, TOP), (BACK - .4, TOP + 1), (BACK, TOP + 1), (BACK, 1), (BACK, 0)]
    model.add(quarter(body, PASSAGE + .3), paint, smooth=20)
    for face in model.faces:            # bricks lie on each face: so far from the origin a rounded one would smear them
        face.smooth = 1 if face.paint == 'bricks' else face.smooth
    cheek = Model()
    side = [(STANDS - 1, 0), (STANDS - 1, 1), (STANDS - .4, 1), (WALK - .8, TOP + .9), (WALK - .3, TOP + .9), (WALK - .3, TOP - .01),
            (BACK - .1, TOP - .01), (BACK - .1, 0)]
    cheek.add(prism(side, PASSAGE - .1, PASSAGE + .45), 'bricks')
    if trim:
        cheek.add(prism(side[1:5] + [(z, y + .14) for z, y in side[4:0:-1]], PASSAGE - .16, PASSAGE + .51), STONE)
    model.add_model(cheek)
    model.add_model(cheek.mirrored(), turn=turn(yaw=90))
    if trim:
        model.add(quarter([(BACK - .48, TOP + 1), (BACK - .48, TOP + 1.12), (BACK + .08, TOP + 1.12), (BACK + .08, TOP + 1)], PASSAGE),
                  STONE)
        model.add(quarter([(BACK - .1, TOP - .3), (BACK - .1, TOP), (BACK + .16, TOP), (BACK + .1, TOP - .3)], PASSAGE), STONE)
        add_cushions(model, tread, riser)
        for i in range(6):
            model.add_model(niche(i), at_angle(BACK - .03, 13.6 + i * 12.56), turn(yaw=13.6 + i * 12.56))
    return model


def add_cushions(model, tread, riser):
    for i in range(34):
        tier, degrees = 1 + i * 7 % 9, 13 + i * 29 % 64
        place = at_angle(STANDS + tread * tier + .32, degrees, riser * (tier + 1) + .035)
        model.add(box((.5 + .45 * (i % 3), .07, .42), place, turn=turn(yaw=degrees)), ('pennon', 'pennon', 'cotton', 'pennon')[i % 4])


def niche(number):
    """In the back of the stands: a door or a blind arch."""
    model = Model()
    model.add(plate(round_arch(2.3, 2.85) + round_arch(1.8, 2.6)[::-1], -.2, .14), STONE, smooth=1)
    model.add(plate(round_arch(1.8, 2.6), -.2, .05), 'planks' if number % 2 else 'mosaic', smooth=1)
    for y in (.5, 1.6) if number % 2 else ():
        model.add(painted(oblong(1.8, .09), .065, 0, y), 'iron')
    return model


def bridge(trim=True):
    """Joins two walks above a passage."""
    model = Model()
    arched_wall(model, 2 * PASSAGE + .8, 0, TOP + .003, (2 * PASSAGE - .5, TOP - .5), WALK - .7, BACK + .02, trim)
    block(model, (2 * PASSAGE + .8, .02, BACK - WALK + .6), (0, TOP, (WALK + BACK - .7) / 2), STONE, 0)
    block(model, (2 * PASSAGE + .2, .95, .4), (0, TOP, WALK - .55))
    block(model, (2 * PASSAGE + .8, 1.1, .5), (0, TOP, BACK - .24))
    return model


def bay(trim=True):
    """One of the outer wall's, two arches high.  The lower one is barred."""
    model = Model()
    width = 2 * (WALL + .9) * math.tan(math.pi / BAYS)
    if not trim:
        block(model, (width, 14, 1), (0, -1, WALL + .3))
        block(model, (.8, 4.4, .8), (2.92, 0, WALL - .3))
        return model
    arched_wall(model, width, 0, 4.6, (3, 3.7), WALL, WALL + .9)
    arched_wall(model, width, 4.6, 4.4, (2.6, 3.3), WALL, WALL + .9)
    for y, height, out in ((4.4, .36, .55), (8.7, .4, .6), (9.1, .6, .12)):
        block(model, (width + .1, height, .9 + 2 * out), (0, y, WALL + .45), DARK if y > 9 else STONE, 0)
    block(model, (3, .3, .7), (0, 0, WALL + .45), DARK, 0)
    column(model, 2.92, 0, WALL - .25, 4.4)
    column(model, 2.92, 4.76, WALL - .2, 3.94, .25)
    bars(model, 3, 3.6, WALL + .1)
    model.add(standing([(9.6, .08), (12.6, .05)], 5, (2.92, 0, WALL + .3)), 'wood_dark', smooth=80)
    both_sides(model, [(2.92, 12.5, WALL + .3), (2.92, 11.6, WALL + .3), (.7, 11.9, WALL)], 'pennon')
    return model


def gate(trim=True):
    """A tower in place of a bay, with a shut door and two long banners."""
    model = Model()
    if not trim:
        block(model, (7.2, 15, 4), (0, -1, WALL + 1.3))
        return model
    arched_wall(model, 7.2, 0, 7.6, (3.6, 5), WALL - .7, WALL + 3.3)
    arched_wall(model, 7.2, 7.6, 5.4, (2.4, 3.8), WALL - .7, WALL + 3.3)
    model.add(plate(round_arch(3.6, 5), WALL - .55, WALL - .4), 'planks', smooth=1)
    model.add(box((.06, 5, .04), (0, 2.5, WALL - .56)), 'recess')
    for y in (.7, 2, 3.3):
        model.add(box((3.6, .16, .05), (0, y, WALL - .57)), 'iron')
    for y, height, out in ((7.2, .4, .25), (12.7, .5, .4)):
        block(model, (7.2 + 2 * out, height, 4 + 2 * out), (0, y, WALL + 1.3))
    model.add(plate([(-4, 13.2), (0, 15), (4, 13.2)], WALL - .9, WALL + 3.5), lambda _, normal: 'tile' if normal.y > .5 else STONE)
    for x in (-2.75, 2.75):
        banner(model, 1.25, 5.2, (x, 12.3, WALL - 1.15))
        block(model, (1.5, .9, 4.2), (x * 1.05, 0, WALL + 1.3), DARK)
    return model


def awning():
    """Shades the middle of a stand."""
    model = Model()

    def place(across, along):
        degrees = 21 + 48 * across
        return at_angle(BACK - .2 - 4.6 * along, degrees, TOP + 3.7 - .7 * along - .2 * sag(along) - .3 * sag(across * 4 % 1))

    cloth(model, place, ['pennon', 'cotton'] * 10, 3)
    for i in range(5):
        degrees = 21 + 12 * i
        top = at_angle(BACK - .2, degrees, TOP + 3.75)
        tip = at_angle(BACK - 4.9, degrees, TOP + 3.05)
        model.add(strut(at_angle(BACK - .2, degrees, TOP + 1), top + Vector((0, 1.3, 0)), .16, 6), 'wood_dark', smooth=80)
        model.add(strut(top, tip, .1), 'wood_dark')
        model.add(strut(top + Vector((0, 1.2, 0)), tip, .03), 'sack')
    return model


def monument(trim=True):
    """Four arches that carry a statue.  It stands on its origin."""
    model = Model()
    for side in range(4):
        wall = Model()
        arched_wall(wall, 4.2, 0, 4.9, (2.1, 3.1), 1.2, 2.11, trim)
        if trim:
            column(wall, 2.1, 0, 2.1, 4.9, .28)
            banner(wall, 1.1, 1.2, (0, 4.8, 2.3))
        else:
            block(wall, (.7, 4.9, .7), (2.1, 0, 2.1))
        model.add_model(wall, turn=turn(yaw=90 * side))
    block(model, (5.2, .45, 5.2), (0, 4.9, 0))
    block(model, (3, .7, 3), (0, 5.35, 0), DARK)
    return repainted(model, pennon='plum')


# ---------------------------------------------------------------- what stands in it
def plinth():
    """For a statue, 2.3 m high."""
    model = Model()
    block(model, (2.3, .4, 2.3), (0, 0, 0), DARK)
    model.add(dice(box((2, 1.7, 2), (0, 1.25, 0)), 1), 'bricks')
    block(model, (2.3, .25, 2.3), (0, 2.05, 0))
    model.add(box((1, .6, 2.08), (0, 1.3, 0), .02), STONE)
    model.add(box((.8, .4, 2.1), (0, 1.3, 0)), 'verdigris')
    return model


def brazier():
    model = Model()
    model.add(standing([(.85, .1), (.95, .34), (1.15, .46), (1.15, .4), (1.08, .38), (1.14, 0)], 10),
              lambda middle, normal: 'coals' if normal.y > .5 and middle.xz.length < .36 else 'iron', smooth=40)
    for leg in range(3):
        model.add(strut(at_angle(.4, leg * 120), at_angle(.14, leg * 120, .55), .06), 'iron')
        model.add(strut(at_angle(.14, leg * 120, .53), at_angle(.36, leg * 120, 1), .06), 'iron')
    model.add(standing([(.48, .18), (.58, .18)], 8), 'brass')
    model.mount('TagFire', (0, 1.15, 0))
    return model


def round_shield(model, at, paint):
    model.add(lathe([(0, .4), (.04, .4), (.05, .35), (.09, .1)], 12, at), paint, smooth=30)
    model.add(hoop(.36, .42, .07, 12, Vector(at) + Vector((0, 0, .03))), 'iron')
    model.add(lathe([(.08, .11), (.14, .07), (.16, 0)], 8, at, caps=OPEN), 'brass', smooth=60)


def palisade():
    """Cover for a standing man, 3 m wide."""
    model = Model()
    for i in range(9):
        height = 2.15 + .09 * (i * 5 % 4)
        outline = [(-.16, 0), (-.16, height - .2), (0, height), (.16, height - .2), (.16, 0)]
        model.add(dice(plate(outline, -.06, .06, ((i - 4) / 3, 0, 0)), .8), ('wood', 'wood_dark', 'wood')[i % 3])
    for y in (.45, 1.7):
        model.add(box((3.1, .14, .26), (0, y, 0), .015), 'wood_dark')
    model.add(box((.2, .2, .7), (1.3, .1, 0), .02), 'wood_dark', mirror=True)
    for facing, paints in ((0, ('madder', 'cotton')), (180, ('indigo', 'saffron'))):
        shields = Model()
        for x, paint in zip((-.7, .7), paints):
            round_shield(shields, (x, 1.1, .07), paint)
        model.add_model(shields, turn=turn(yaw=facing))
    return model


def weapon_rack():
    """Spears and a shield."""
    model = Model()
    model.add(box((.1, 1.5, .1), (.9, .75, -.15), .01), 'wood_dark', mirror=True)
    model.add(box((.12, .1, .7), (.9, .05, 0), .01), 'wood_dark', mirror=True)
    model.add(box((2, .1, .08), (0, 1.35, -.12), .01), 'wood')
    model.add(box((1.8, .06, .3), (0, .13, .1), .01), 'wood')
    for i in range(5):
        foot, neck = Vector((i * .3 - .7, .15, .15)), Vector((i * .3 - .7, 2.05 + .12 * (i % 2), -.18))
        model.add(strut(foot, neck, .04, 5), 'wood', smooth=80)
        spear = [(0, -.05), (-.055, .08), (0, .36), (.055, .08)]
        halberd = [(0, -.3), (-.2, -.36), (-.24, -.05), (-.03, -.1), (0, .25), (.03, -.1)]
        model.add(plate(spear if i % 2 else halberd, -.012, .012, neck), 'steel', smooth=1)
    round_shield(model, (.65, .58, .2), 'madder')
    return model


def straw_man():
    """To be hit, with a bucket for a helmet."""
    model = Model()
    model.add(standing([(0, .06), (1.7, .05)], 6), 'wood_dark', smooth=80)
    for yaw in (45, 135):
        model.add(box((.9, .1, .12), (0, .05, 0), .01, turn(yaw=yaw)), 'wood_dark')
    model.add(standing([(.66, .26), (.86, .15)], 8), 'hay', smooth=20)
    model.add(standing([(.82, .13), (.95, .23), (1.3, .27), (1.46, .2), (1.52, .07)], 8, squash=(1, .75)), 'sack', smooth=60)
    model.add(beam((-.62, 1.36, 0), (.62, 1.36, 0), .08), 'wood')
    model.add(standing([(1.52, .08), (1.6, .14), (1.72, .14)], 8), 'sack_dark', smooth=60)
    model.add(standing([(1.68, .17), (1.9, .12)], 8), 'iron', smooth=40)
    round_shield(model, (-.52, 1.15, .06), 'indigo')
    return model


def bonus_pad():
    """Marks where a bonus turns up."""
    model = Model()
    model.add(standing([(0, .75), (.05, .7), (.05, .56), (.055, .55), (.055, .48), (.05, .47), (.05, 0)], 16),
              lambda middle, _: 'visor_light' if middle.y > .054 else 'gun', smooth=20)
    return model


# ---------------------------------------------------------------- for the menu
def show_stand():
    """A drum 0.4 m high and 1.7 m wide."""
    model = Model()
    model.add(standing([(-.2, .9), (.1, .9), (.12, .8), (.3, .8), (.32, .85), (.38, .85), (.4, .82), (.4, 0)], 16),
              lambda middle, _: 'visor_light' if .305 < middle.y < .315 else STONE if middle.y > .3 else DARK, smooth=30)
    return model


def map_table():
    """Round, 0.9 m high and 2.5 m wide."""
    model = Model()
    model.add(standing([(.76, 1.1), (.8, 1.25), (.88, 1.25), (.9, 1.22), (.9, 1.16), (.9, 0)], 24),
              lambda middle, normal: 'fabric' if normal.y > .99 and middle.xz.length < 1.1 else 'wood_dark', smooth=30)
    for leg in range(4):
        model.add(beam(at_angle(1, 45 + leg * 90, -.1), at_angle(.85, 45 + leg * 90, .8), .12, bevel=.01), 'wood_dark')
    return model


def miniature():
    """The whole ring, 2.2 m wide, in plain colours."""
    whole = Model()
    for side, colour in enumerate(('indigo', 'saffron', 'madder', 'teal')):
        piece = Model()
        with plainer(3.1):
            for part in (floor(trim=False), stairs(trim=False), stands(), bridge(trim=False), gate()):
                piece.add_model(part)
        piece.add(quarter([(BACK - 4, TOP + 3), (BACK - 4, TOP + 3.2), (BACK, TOP + 3.9), (BACK, TOP + 3.7)], 8, 5), colour)
        for y in (4.2, 8.6):
            piece.add(quarter([(WALL - .4, y), (WALL - .4, y + .6), (WALL + 1.3, y + .6), (WALL + 1.3, y)], 3.6, 7), STONE, smooth=20)
        for i in range(1, BAYS // 4):
            piece.add_model(small_bay(), turn=turn(yaw=i * 360 / BAYS))
        whole.add_model(repainted(piece, pennon=colour), turn=turn(yaw=90 * side))
    whole.add_model(monument(trim=False), (0, -DEPTH, 0))
    whole.add(standing([(-2.6, 0), (-2.6, 34.5), (-.2, 34.5), (-.1, 34), (-.1, 29)], 32, caps=OPEN), 'wood', smooth=30)
    whole.add(standing([(-DEPTH - .2, 12), (-DEPTH, 12), (-DEPTH, 0)], 16, caps=OPEN), 'hay_light')
    model = Model()
    model.add_model(repainted(whole, bricks='pot', paving='concrete_dark', planks='wood'), scale=1 / 32)
    return model


def small_bay():
    model = Model()
    for y in (0, 4.5):
        outline = [(-3.05, 4.4), (-3.05, 0), (-1.5, 0), (-1.5, 2.5), (-.7, 3.5), (.7, 3.5), (1.5, 2.5), (1.5, 0), (3.05, 0), (3.05, 4.4)]
        model.add(plate(outline, WALL, WALL + .9, (0, y, 0)), 'bricks', smooth=1)
    return model


def repainted(model, **paints):
    model.faces = [replace(face, paint=paints.get(face.paint, face.paint)) for face in model.faces]
    return model


LARGE = {'reach': 1.6, 'rays': 48}
STANDING = {**LARGE, 'on_ground': True}
SMALL = {'reach': .5, 'on_ground': True}


def piece(name, make, shade):
    return {**with_levels(name, make, shade, .3),
            name + '_Collider': Asset(partial(make, trim=False), {'reach': .1, 'rays': 8}, smallest_part=.1)}


ASSETS = {
    **piece('Ring_Floor', floor, LARGE), **piece('Ring_Stairs', stairs, LARGE), **piece('Ring_Stands', stands, STANDING),
    **piece('Ring_Bridge', bridge, STANDING), **piece('Ring_Bay', bay, STANDING), **piece('Ring_Gate', gate, STANDING),
    **piece('Ring_Monument', monument, STANDING), 'Ring_Awning': Asset(awning, {'reach': .2}),
    **with_levels('Ring_Plinth', plinth, SMALL), **with_levels('Brazier', brazier, SMALL, .2),
    **with_levels('Palisade', palisade, SMALL, .3), **with_levels('Weapon_Rack', weapon_rack, SMALL, .25),
    **with_levels('Straw_Man', straw_man, SMALL, .25), 'Bonus_Pad': Asset(bonus_pad, SMALL),
    'Show_Stand': Asset(show_stand, SMALL), 'Map_Table': Asset(map_table, SMALL),
    'Miniature_Ring': Asset(miniature, {'reach': .08, 'rays': 32}),
}
