"""The valley's relay mast and the spare parts that keep it speaking.  Origin on the ground under the middle.

trim: what nobody bumps into; the collider is made without it.
"""
from kit.asset import Asset, with_levels
from kit.maths import Vector, turn
from kit.model import Model
from kit.shapes import box, lathe, move
from kit.struts import strut
from models.military.radio_base import CLOSED, CORNERS, flight
from models.things.buildings import solid
from models.things.props import UPRIGHT

FOLDER = 'story'

FLOOR, HALF, TOP = 4, 2.7, 19.5             # the platform's height and half width, and where the lattice ends
LAMP = (0, TOP + .75, 0)


def mast(trim=True):
    """23 m high with its aerial, on a platform of 5.4 x 5.4 m, 4 m up.  The stairs come from -z and begin 8.7 m from the middle."""
    model = Model()
    trestle(model, trim)
    flight(model, 20, .95, -HALF, 'deck_plate', trim, filled=False)
    railing(model, trim)
    cabinet(model, trim)
    model.add(box((.7, 1.1, .35), (0, FLOOR + .95, -.62), .03), 'steel_blue')
    if trim:
        lattice(model)
        aerials(model)
        panel(model, Vector((0, FLOOR + 1.15, -.80)))
        model.add(strut((.93, .1, -8.4), (.93, FLOOR - .15, -HALF), .2), 'steel_red', mirror=True)
        model.add(strut((.8, -.4, -5.4), (.8, 2, -5.4), .12), 'steel_red', mirror=True)
    else:
        model.add(box((1.7, 2.4, 1.7), (0, FLOOR + 1.2, .4)), 'iron')
    return model


def trestle(model, trim):
    """Four splayed legs on concrete feet, and the deck that they carry."""
    legs = [(Vector((x * 3, .3, z * 3)), Vector((x * 2.3, FLOOR - .2, z * 2.3))) for x, z in CORNERS]
    for k, (foot, top) in enumerate(legs):
        model.add(box((.9, 1.5, .9), (foot.x, -.3, foot.z), .05, taper=(.75, .75)), 'concrete')
        model.add(strut(foot, top, .24), 'steel_red')
        if trim:
            other_foot, other_top = legs[k - 1]
            middle = top.lerp(other_top, .5)
            model.add(strut(top, other_top, .22), 'steel_red')
            model.add(strut(foot.lerp(top, .55), middle, .11), 'steel_red')
            model.add(strut(other_foot.lerp(other_top, .55), middle, .11), 'steel_red')
    model.add(box((2 * HALF, .16, 2 * HALF), (0, FLOOR - .08, 0), .02), 'deck_plate')


def railing(model, trim):
    """Round the deck, but for the head of the stairs.  The collider has only its bars, so shots pass between them."""
    edge = HALF - .06
    posts = [Vector((x, FLOOR, z)) for x, z in ((.95, -edge), (edge, -edge), (edge, 0), (edge, edge), (0, edge))]
    for post, after in zip(posts, posts[1:]):
        for y in (.55, 1.05):
            model.add(strut(post + Vector((0, y, 0)), after + Vector((0, y, 0)), .06, caps=CLOSED), 'hazard_yellow', mirror=True)
    for post in posts if trim else ():
        model.add(strut(post, post + Vector((0, 1.05, 0)), .07), 'iron', mirror=post.x > 0)


def lattice(model):
    levels = [FLOOR, 6.4, 8.7, 10.9, 12.9, 14.8, 16.5, 18.1, TOP]

    def corners(y):
        half = .3 + .55 * ((TOP - y) / (TOP - FLOOR)) ** 1.3
        return [Vector((x * half, y, .4 * (TOP - y) / (TOP - FLOOR) + z * half)) for x, z in CORNERS]

    for storey, (low, high) in enumerate(zip(levels, levels[1:])):
        paint = 'steel_pale' if storey // 2 % 2 == 0 else 'steel_red'
        below, above = corners(low), corners(high)
        for k in range(4):
            model.add(strut(below[k], above[k], .15), paint)
            model.add(strut(above[k], above[k - 1], .09), paint)
            model.add(strut(below[k], above[k - 1], .065), paint)
            model.add(strut(below[k - 1], above[k], .065), paint)
    model.add(strut((.2, FLOOR + 1.4, -.5), (.1, TOP, -.2), .06), 'tyre')


def aerials(model):
    """Two drums that look along the valley, a ring of rods, and the lamp, dark, in its cage."""
    for y, yaw, radius in ((11.6, 105, .85), (14.2, 250, .7)):
        drum = lathe([(.4, .15), (.7, radius * .6), (.95, radius), (1.3, radius), (1.42, radius * .6), (1.46, 0)], 12)
        model.add(move(drum, (0, y, .15), turn(yaw=yaw)), 'steel_pale')
    for x, z in CORNERS:
        model.add(box((.22, 1.7, .22), (x * .95, 17.4, z * .95), .04), 'steel_pale')
        for y in (16.9, 17.9):
            model.add(strut((x * .3, y, z * .3), (x * .95, y, z * .95), .06), 'iron')
        model.add(strut((x * .42, TOP, z * .42), (x * .42, TOP + 1.35, z * .42), .04), 'iron')
    model.add(lathe([(TOP, .7), (TOP + .12, .7), (TOP + .3, .4)], 10, turn=UPRIGHT), 'iron')
    model.add(lamp_glass(.36), 'tail_lamp', smooth=60)
    model.add(lathe([(TOP + 1.3, .68), (TOP + 1.55, .08), (23, .03)], 8, turn=UPRIGHT), 'steel_red')
    for y, half in ((21.7, .7), (22.3, .45)):
        model.add(strut((-half, y, 0), (half, y, 0), .05), 'steel_pale')


def lamp_glass(radius):
    return lathe([(-.45, radius * .85), (-.1, radius), (.25, radius * .9), (.5, 0)], 10, LAMP, UPRIGHT)


def cabinet(model, trim):
    """The switch cabinet, right of the stairs; its doors look to -z."""
    at = Vector((2.0, 0, -3.9))
    model.add(box((1.5, .9, .9), at + Vector((0, -.3, 0)), .03), 'concrete')
    model.add(box((1.25, 1.6, .6), at + Vector((0, .95, 0)), .03), 'steel_blue')
    if trim:
        model.add(box((1.45, .07, .85), at + Vector((0, 1.8, -.04)), .015, turn(pitch=-6)), 'deck_plate')
        model.add(box((.54, 1.42, .03), at + Vector((-.29, .95, -.31)), .01), 'steel_blue_dark')
        model.add(box((.54, 1.42, .03), at + Vector((.29, .95, -.31)), .01), 'steel_blue_dark')
        panel(model, at + Vector((-.29, 1.3, -.33)))
        model.add(lathe([(-.012, .17), (0, .17)], 3, at + Vector((.29, 1.35, -.33)), turn(roll=30)), 'hazard_yellow')
        for y in (.4, .48, .56):
            model.add(box((.36, .03, .02), at + Vector((.29, y, -.33))), 'hole')
        way = [at + Vector((.3, 1.5, .3)), Vector((2.55, 2.6, -2.7)), Vector((2.2, FLOOR - .3, -2.2)), Vector((.2, FLOOR - .3, -.5))]
        for start, end in zip(way, way[1:]):
            model.add(strut(start, end, .07, 5), 'tyre')


def panel(model, at):
    """Two dials and a red lever on a face that looks to -z."""
    for x in (-.12, .12):
        model.add(lathe([(-.03, .075), (0, .085)], 10, at + Vector((x, .12, 0))), 'iron')
        model.add(lathe([(-.034, .06), (-.03, .06)], 10, at + Vector((x, .12, 0))), 'paper')
        model.add(box((.008, .05, .004), at + Vector((x + .01, .135, -.037)), turn=turn(roll=-30)), 'ink')
    model.add(box((.14, .26, .04), at + Vector((0, -.2, -.01)), .008), 'iron')
    model.add(strut(at + Vector((0, -.2, -.02)), at + Vector((0, -.1, -.15)), .025), 'steel')
    model.add(box((.13, .04, .04), at + Vector((0, -.1, -.15)), .008), 'steel_red')


def burning_lamp():
    """A glowing skin over the mast's dark lamp."""
    model = Model()
    model.add(lamp_glass(.40), 'red_dot', smooth=60)
    return model


# ---------------------------------------------------------------- spare parts
def valve(model, at):
    """A radio valve, 16 cm high."""
    model.add(lathe([(0, .034), (.055, .034)], 8, at, UPRIGHT), 'brass')
    model.add(lathe([(.055, .029), (.13, .029), (.148, .016), (.165, 0)], 8, at, UPRIGHT), 'glass', smooth=50)
    model.add(lathe([(.08, .031), (.098, .031)], 8, at, UPRIGHT), 'neon_amber')


def waves(model, at, size, yaw):
    """The sign of the relay service, on a face that looks to -z before it is turned: a mast between two waves."""
    sign = Model()
    sign.add(box((size * .3, size * .7, .006), (0, -size * .15, 0), taper=(.15, 1)), 'paper')
    sign.add(lathe([(-.004, size * .11), (.003, size * .11)], 8, (0, size * .25, 0)), 'steel_red')
    for x, length in ((.27, .24), (.45, .36)):
        for up in (-1, 1):
            place = (size * x, size * (.25 + up * length * .42), 0)
            sign.add(box((size * .06, size * length, .006), place, turn=turn(roll=up * 22)), 'paper', mirror=True)
    model.add_model(sign, at, turn(yaw=yaw))


def parts_box():
    """A blue carrying case, 0.56 m long, with its lid open over eight valves."""
    model = Model()
    model.add(box((.56, .24, .34), (0, .12, 0), .015), 'dock_hull')
    model.add(box((.50, .01, .28), (0, .24, 0)), 'hay_light')
    model.add(move(box((.56, .34, .05), (0, .17, 0), .015), (0, .24, .18), turn(pitch=14)), 'dock_hull')
    model.add(move(box((.48, .26, .006), (0, .17, -.027)), (0, .24, .18), turn(pitch=14)), 'paper')
    model.add(box((.03, .245, .35), (.22, .12, 0)), 'hazard_yellow', mirror=True)
    model.add(box((.04, .025, .14), (.295, .16, 0), .006), 'iron', mirror=True)
    for x in (-.18, -.06, .06, .18):
        for z in (-.07, .07):
            valve(model, (x, .22, z))
    waves(model, (0, .115, -.172), .17, 0)
    return model


def parts_crate():
    """The same blue, 1.3 x 0.9 x 0.9 m, on skids: a load for a truck."""
    model = Model()
    model.add(box((1.24, .76, .84), (0, .49, 0), .01), 'door_blue')
    for y in (.15, .86):
        model.add(box((1.3, .09, .9), (0, y, 0), .012), 'wood')
    for z in (-.4, .4):
        model.add(box((.1, .66, .1), (.6, .5, z), .012), 'wood', mirror=True)
    model.add(box((.12, .11, .9), (.45, .055, 0), .01), 'wood_dark', mirror=True)
    model.add(box((.05, .81, .915), (.42, .51, 0)), 'hazard_yellow', mirror=True)
    for yaw, at in ((0, (0, .5, -.423)), (180, (0, .5, .423)), (90, (-.623, .5, 0)), (270, (.623, .5, 0))):
        waves(model, at, .5, yaw)
    return model


SHADE, PAINT = {'reach': .4, 'on_ground': True}, {'steel_pale': 'E4E0D6', 'tail_lamp': '5A1C18'}
ASSETS = {
    'Relay_Mast': Asset(mast, SHADE, repaint=PAINT), 'Relay_Mast_LOD1': Asset(mast, SHADE, repaint=PAINT, smallest_part=.6),
    'Relay_Mast_Collider': solid(mast), 'Relay_Lamp': Asset(burning_lamp, {'reach': .01}),
    **with_levels('Parts_Box', parts_box, {'reach': .12, 'on_ground': True}, .1), **with_levels('Parts_Crate', parts_crate, SHADE, .1),
}
