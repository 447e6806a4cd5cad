"""What is built on an army post: mast, dish, tents, tower, fences.  Origin on the ground under the middle.

trim: what nobody bumps into; the colliders are made without it.
"""
import math
import random
from functools import partial

from kit.asset import Asset, with_levels
from kit.maths import Vector, turn
from kit.model import Model
from kit.shapes import Detail, box, dice, lathe, move, plate, prism
from kit.struts import strut
from models.things.buildings import RISER, TREAD, solid
from models.things.props import UPRIGHT

FOLDER = 'military'

CORNERS = (-1, -1), (1, -1), (1, 1), (-1, 1)
CLOSED = True, True


# ---------------------------------------------------------------- radio
def mast(trim=True):
    """A red and white lattice, 46 m high with its aerial, on feet 6 m apart.  Its beacon is at TagLight."""
    model = Model()
    levels = [.4, 5.5, 10.2, 14.6, 18.6, 22.4, 26, 29.4, 32.6, 35.5, 38]

    def corners(y):
        half = .55 + 2.45 * (1 - y / 38) ** 1.6
        return [Vector((x * half, y, z * half)) for x, z in CORNERS]

    for foot in corners(0):
        model.add(box((1.1, 1, 1.1), foot, .05, taper=(.8, .8)), 'concrete')
    for storey, (low, high) in enumerate(zip(levels, levels[1:] if trim else levels[1:2])):
        paint = 'steel_pale' if storey // 2 % 2 else 'steel_red'
        below, above = corners(low), corners(high)
        for k in range(4):
            model.add(strut(below[k], above[k], .26), paint)
            if trim:
                model.add(strut(above[k], above[k - 1], .14), paint)
                model.add(strut(below[k].lerp(above[k], 0 if storey else .45), above[k - 1], .11), paint)
                model.add(strut(below[k - 1].lerp(above[k - 1], 0 if storey else .45), above[k], .11), paint)
    if trim:
        for y, half in ((22.4, 2.0), (35.5, 1.4)):
            gallery(model, y, half)
        for y, yaw, radius in ((25, 200, 1.1), (28.5, 120, .85), (19, 260, .9), (31, 290, .7)):
            drum = lathe([(.9, .2), (1.2, radius * .6), (1.5, radius), (2.0, radius), (2.15, radius * .6), (2.2, 0)], 12)
            model.add(move(drum, (0, y, 0), turn(yaw=yaw)), 'steel_pale')
        for x, z in CORNERS:
            model.add(box((.3, 2.4, .3), (x * 1.4, 37.2, z * 1.4), .04), 'steel_pale')
        model.add(lathe([(38, .5), (38.3, .16), (46, .07)], 6, turn=UPRIGHT), 'steel_red')
        for y in (41, 42.5, 44):
            model.add(strut((-1.1, y, 0), (1.1, y, 0), .08), 'steel_pale')
        model.add(lathe([(46, .2), (46.4, .2), (46.55, 0)], 6, turn=UPRIGHT), 'red_dot')
    model.mount('TagLight', (0, 46.3, 0))
    return model


def gallery(model, y, half):
    model.add(box((2 * half, .14, 2 * half), (0, y, 0)), 'iron')
    rail = [Vector((x * half, y + 1, z * half)) for x, z in CORNERS]
    for k in range(4):
        model.add(strut(rail[k], rail[k - 1], .08), 'iron')
        model.add(strut(rail[k], rail[k] - Vector((0, 1, 0)), .08), 'iron')


def dish():
    """5 m wide, on a block of 2.4 x 2.4 x 1.6 m; it looks up along +z."""
    model, head = Model(), Model()
    model.add(box((2.4, 1.9, 2.4), (0, .65, 0), .06, taper=(.88, .88)), 'concrete')
    model.add(lathe([(1.6, .7), (1.8, .7), (1.9, .42), (3.7, .34)], 10, turn=UPRIGHT), 'car')
    head.add(box((1.1, .9, 1.1), (0, 0, -.1), .06), 'car_dark')
    bowl = [(.35, 0), (.45, .9), (.75, 1.8), (1.2, 2.5), (1.28, 2.46), (.86, 1.76), (.58, .9), (.48, 0)]
    head.add(lathe(bowl, 18), 'steel_pale', smooth=25)
    for k in range(3):
        angle = math.tau * (k / 3 + .25)
        head.add(strut((2.1 * math.cos(angle), 2.1 * math.sin(angle), 1.05), (0, 0, 2.7), .06), 'iron')
    head.add(lathe([(2.5, .2), (2.9, .14)], 8), 'steel_red')
    model.add_model(head, (0, 3.9, 0), turn(pitch=-32))
    return model


def radio_desk():
    """A folding table with three sets, 2.2 m long; the operator sits at +z."""
    model = Model()
    model.add(box((2.2, .05, .8), (0, .76, 0), .01), 'wood')
    for z in (-.32, .32):
        model.add(box((.05, .74, .05), (1, .37, z)), 'iron', mirror=True)
    for x, y, width, height in ((-.6, .785, .8, .42), (.3, .785, .7, .34), (-.55, 1.205, .6, .28)):
        model.add(box((width, height, .42), (x, y + height / 2, -.14), .015), 'car')
        model.add(box((width - .08, height - .08, .02), (x, y + height / 2, .075)), 'gun_dark')
        model.add(box((.22, .08, .02), (x - width / 5, y + height * .62, .085)), 'tracer')
        for k in range(3):
            model.add(lathe([(.08, .028), (.12, .024)], 6, (x + .07 + k * .08, y + height * .4, 0)), 'steel')
    model.add(box((.3, .012, .22), (.8, .79, .18), turn=turn(yaw=14)), 'paper')
    model.add(strut((.55, 1.1, -.25), (.6, 2.0, -.3), .015), 'steel')
    return model


# ---------------------------------------------------------------- canvas
def tent(trim=True, closed=False):
    """5 x 7 m and 3.2 m high, with a doorway of 2 m at both ends.  A lamp hangs at TagLamp."""
    model = Model()
    half, length, eaves, ridge = 2.5, 3.5, 1.9, 3.2
    side = [(half + .12, -.1), (half, eaves), (0, ridge), (0, ridge - .06), (half - .05, eaves - .03), (half + .07, -.1)]
    model.add(dice(plate(side, -length, length), 1.4), lambda _, normal: 'pack' if abs(normal.y) > .5 else 'trousers', mirror=True)
    gable = [(half + .08, -.1), (half - .02, eaves), (0, ridge - .03), (0, 2.25), (.9, 2.25), (1.05, -.1)]
    for end in (-1, 1):
        z = end * (length - .08)
        model.add(plate(gable, z - .03, z + .03), 'trousers', mirror=True)
        if closed:
            model.add(plate([(0, -.1), (1.08, -.1), (.93, 2.28), (0, 2.28)], z - .015, z + .015), 'trousers_dark', mirror=True)
        elif trim:
            model.add(strut((-1, 2.3, z + end * .1), (1, 2.3, z + end * .1), .22, 8, CLOSED), 'trousers_light')
    if trim:
        for z in (-length + .06, -1.17, 1.17, length - .06):
            seam = [(half + .14, 0), (half + .02, eaves + .015), (0, ridge + .025), (0, ridge - .1), (half - .09, eaves - .06),
                    (half + .03, 0)]
            model.add(plate(seam, z - .07, z + .07), 'trousers_dark', mirror=True)
            model.add(strut((half, eaves, z), (half + 1.1, 0, z), .025), 'sack', mirror=True)
            model.add(box((.05, .3, .05), (half + 1.1, .05, z)), 'wood', mirror=True)
        for z in (-2.3, 0, 2.3):
            model.add(box((.03, .45, .8), (half + .045, 1.3, z), turn=turn(roll=3.4)), 'padding', mirror=True)
    model.mount('TagLamp', (0, ridge - .1, 0))
    return model


def camouflage_net():
    """A roof of rags on four poles, 10 x 10 m; a lorry fits under it."""
    model = Model()
    rng = random.Random(4)

    def height(x, z):
        to_pole = math.hypot(abs(x) - 4, abs(z) - 4)
        return 3.7 + .9 * math.exp(-to_pole / 1.6) - .55 * max(0, max(abs(x), abs(z)) - 4)

    for x, z in CORNERS:
        model.add(strut((x * 4, -.2, z * 4), (x * 4, 4.6, z * 4), .14, 6), 'wood_dark')
    for i in range(11):
        for k in range(11):
            x, z = (i - 5) * .92 + rng.uniform(-.15, .15), (k - 5) * .92 + rng.uniform(-.15, .15)
            slope = turn(pitch=math.degrees(height(x, z - .4) - height(x, z + .4)),
                         roll=math.degrees(height(x + .4, z) - height(x - .4, z)))
            rag = lathe([(-.02, 0), (0, rng.uniform(.62, .8)), (.03, 0)], 5, turn=UPRIGHT, phase=rng.random())
            model.add(move(rag, (x, height(x, z) + rng.uniform(-.04, .04), z), slope),
                      rng.choice(('olive', 'olive_dark', 'vest_dark', 'pack')))
    return model


# ---------------------------------------------------------------- what people climb
def flight(model, steps, half_width, top, paint, trim, filled):
    """Stairs that rise along +z and arrive at z = top, with a rail on each side."""
    foot, height = top - steps * TREAD, steps * RISER
    outline = [point for i in range(steps) for point in ((foot + i * TREAD, i * RISER), (foot + i * TREAD, (i + 1) * RISER))]
    back = [(top, -.3), (foot, -.3)] if filled else [(top, height - .3), (foot + .4, 0)]
    model.add(prism([*outline, (top, height), *back], -half_width, half_width), paint)
    if trim:
        x = half_width - .04
        model.add(strut((x, 1.1, foot + .1), (x, height + 1, top), .06), 'iron', mirror=True)
        for share in (0, .33, .66, 1):
            y, z = .1 + share * (height - .1), foot + .1 + share * (top - foot - .1)
            model.add(strut((x, y, z), (x, y + 1, z), .05), 'iron', mirror=True)


def terrace_stairs(trim=True):
    """3 m wide; they rise by 3.2 m along +z and arrive above the origin."""
    model = Model()
    flight(model, 16, 1.5, 0, 'concrete', trim, filled=True)
    return model


def watchtower(trim=True):
    """A roofed platform of 3.6 x 3.6 m, 4 m up.  Its stairs come from -z and begin 7.8 m from the middle."""
    model = Model()
    half, floor, eaves = 1.8, 4, 6.5
    legs = [(Vector((x * 2.05, -.4, z * 2.05)), Vector((x * 1.65, floor, z * 1.65))) for x, z in CORNERS]
    for k, (foot, top) in enumerate(legs):
        model.add(strut(foot, top, .24), 'wood_dark')
        model.add(strut(top, top + Vector((0, eaves - floor, 0)), .15), 'wood_dark')
        if trim:
            other_foot, other_top = legs[k - 1]
            model.add(strut(foot.lerp(top, .58), other_top, .11), 'wood')
            model.add(strut(other_foot.lerp(other_top, .58), top, .11), 'wood')
            model.add(strut(foot.lerp(top, .58), other_foot.lerp(other_top, .58), .11), 'wood')
    model.add(box((2 * half, .2, 2 * half), (0, floor - .1, 0)), 'wood')
    boards = [(.18, .32), (.52, .32), (.86, .32)] if trim else [(.51, 1.02)]
    for y, height in boards:
        model.add(box((2 * half, height, .07), (0, floor + y, half - .03), .012), 'car')
        model.add(box((.07, height, 2 * half), (half - .03, floor + y, 0), .012), 'car', mirror=True)
        model.add(box((.9, height, .07), (half - .45, floor + y, .03 - half), .012), 'car', mirror=True)
    model.add(box((4.7, 1, 4.7), (0, eaves + .55, 0), taper=(.04, .04)), 'car_dark')
    model.add(box((4.7, .1, 4.7), (0, eaves, 0)), 'wood_dark')
    flight(model, 20, .85, -half, 'wood', trim, filled=False)
    return model


# ---------------------------------------------------------------- fences and lights
def wire_fence(every=1):
    """3 m along x and 2.5 m high, with a post at its left end.  From afar fewer wires do."""
    model = Model()
    model.add(box((.14, 2.6, .14), (-1.5, .9, 0), .015), 'concrete')
    model.add(strut((-1.5, 2.15, 0), (-1.5, 2.6, .35), .1, caps=CLOSED), 'concrete')
    for y, z in ((.1, 0), (2.1, 0), (2.35, .16), (2.55, .31)):
        model.add(strut((-1.5, y, z), (1.5, y, z), .03, 3), 'iron')
    for i in range(-5, 9, every):
        start, end = max(0, i) / 3 - 1.5, min(9, i + 6) / 3 - 1.5
        low, high = .1 + max(0, -i) / 3, 2.1 - max(0, i - 3) / 3
        model.add(strut((start, low, 0), (end, high, 0), .018, 3), 'gun_light', mirror=True)
    return model


def boom_gate():
    """Raised; lowered it would reach along +x."""
    model = Model()
    model.add(box((.5, 1.4, .45), (0, .5, 0), .04), 'car')
    lifted = turn(roll=68)
    for i in range(8):
        model.add(move(box((.8, .14, .1), (.4 + i * .8, 0, .3)), (0, 1, 0), lifted), 'steel_pale' if i % 2 else 'steel_red')
    model.add(move(box((.7, .34, .2), (-.4, 0, .3), .03), (0, 1, 0), lifted), 'iron')
    return model


def floodlight():
    """Two lamps on a pole of 7 m; they shine down along +z from TagLight."""
    model = Model()
    model.add(box((.6, .6, .6), (0, 0, 0), .04), 'concrete')
    model.add(lathe([(.3, .12), (7, .07)], 8, turn=UPRIGHT), 'gun_light')
    model.add(box((1.3, .08, .08), (0, 6.9, .05)), 'iron')
    model.add(box((.3, .45, .18), (0, 1.4, .16), .02), 'car')
    down = turn(pitch=45)
    model.add(move(box((.55, .42, .3), bevel=.04), (.42, 6.8, .25), down), 'car_dark', mirror=True)
    model.add(move(box((.45, .32, .02), (0, 0, .155)), (.42, 6.8, .25), down), 'lamp', mirror=True)
    model.mount('TagLight', (0, 6.55, .55))
    return model


def baskets():
    """Three wire baskets with sacking full of earth, 3.6 x 1.2 m and 1.9 m high: cover for one who stands."""
    model, rng, wire = Model(), random.Random(4), .035 if Detail.smallest else .02
    for i, height in enumerate((1.9, 1.82, 1.93)):
        x = (i - 1) * 1.2
        filling = dice(box((1.19, height + .3, 1.15), (x, height / 2 - .15, 0)), 2 if Detail.smallest else .42)
        for vertex in filling.verts:
            inwards = Vector((x - vertex.co.x, 0, -vertex.co.z)).normalized()
            vertex.co += inwards * rng.uniform(0, .07) + Vector((0, rng.uniform(-.04, .02), 0))
        shades = ('burlap', 'burlap_dark', 'burlap', 'burlap_grey')
        model.add(filling, lambda middle, normal:
                  'bark' if normal.y > .7 else shades[int(middle.x * 31 + middle.y * 17 + middle.z * 13) % 4])
        model.add(heap_of_earth(rng, (x, height - .06, 0)), 'bark')
        for y in (.3, .75, 1.2, 1.65):
            model.add(box((1.2, wire, 1.16), (x, y, 0)), 'iron')
        for offset in (-.4, 0, .4):
            model.add(box((wire, height - .02, 1.16), (x + offset, height / 2 - .01, 0)), 'iron')
    for z in (-.3, .3):
        model.add(box((3.6, 1.8, wire), (0, .9, z)), 'iron')
    return model


def heap_of_earth(rng, at):
    """The earth that rises over a basket's rim."""
    heap = lathe([(0, .52), (.10, .38), (.16, 0)], 7, at, UPRIGHT)
    for vertex in heap.verts:
        vertex.co += Vector([rng.uniform(-.05, .05) for _ in range(3)])
    return heap


def tank_trap():
    """Three girders, 1.3 m high."""
    model = Model()
    for k in range(3):
        model.add(move(box((.17, .17, 2.2), bevel=.015), (0, .58, 0), turn(pitch=35, yaw=120 * k)), 'burnt')
    model.add(box((.34, .34, .34), (0, .58, 0), .03, turn(20, 30, 20)), 'bakelite')
    return model


def signpost():
    """A board that points along +z.  Words go to TagText, in its middle."""
    model = Model()
    model.add(box((.1, 1.96, .1), (0, .68, 0), .01), 'wood_dark')
    model.add(prism([(-.8, 1.6), (-.8, 2), (.75, 2), (1, 1.8), (.75, 1.6)], -.02, .02, .008), 'paper')
    model.mount('TagText', (0, 1.8, 0))
    return model


BIG, SMALL = {'reach': 1.2, 'on_ground': True}, {'reach': .4, 'on_ground': True}
ASSETS = {
    **with_levels('Radio_Mast', mast, {'reach': .4}, .1, repaint={'steel_pale': 'E4E0D6'}, counts_as=12),
    'Radio_Mast_Collider': solid(mast),
    'Radio_Dish': Asset(dish, BIG, repaint={'steel_pale': 'D8D5CB'}), **with_levels('Radio_Desk', radio_desk, SMALL, .2),
    **with_levels('Army_Tent', tent, BIG, .9, 3), 'Army_Tent_Collider': solid(tent),
    **with_levels('Army_Tent_Closed', lambda: tent(closed=True), BIG, .9, 3),
    'Army_Tent_Closed_Collider': solid(lambda trim: tent(trim, closed=True)),
    'Camouflage_Net': Asset(camouflage_net, {'reach': .1}),
    'Terrace_Stairs': Asset(terrace_stairs, SMALL), 'Terrace_Stairs_Collider': solid(terrace_stairs),
    **with_levels('Watchtower', watchtower, SMALL), 'Watchtower_Collider': solid(watchtower),
    'Wire_Fence': Asset(wire_fence, {'reach': .02}),
    **{f'Wire_Fence_LOD{i}': Asset(partial(wire_fence, every), {'reach': .02}, smallest_part=.05) for i, every in ((1, 2), (2, 3), (3, 5))},
    **with_levels('Boom_Gate', boom_gate, SMALL, levels=3, alike_from=3),
    **with_levels('Floodlight', floodlight, SMALL, levels=3, alike_from=3),
    **with_levels('Earth_Baskets', baskets, SMALL, levels=3, painted=True),
    **with_levels('Tank_Trap', tank_trap, SMALL, levels=3), **with_levels('Army_Sign', signpost, {'reach': .1}, levels=3),
}
