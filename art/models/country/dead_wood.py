"""What is left of the woodcutters: the buried, the hanged and the eaten."""
import math

from mathutils import noise

from kit.asset import with_levels
from kit.maths import UP, Vector, turn
from kit.model import Model
from kit.shapes import OPEN, box, lathe, loft, move

FOLDER = 'scenery'

# A body in a sheet, from the feet up: height, half width, depth.
BODY = [(0, .05, .05), (.05, .11, .12), (.2, .09, .07), (.5, .15, .10), (.72, .16, .10), (.92, .21, .13), (1.1, .18, .12),
        (1.3, .23, .14), (1.44, .22, .11), (1.52, .075, .075), (1.6, .10, .115), (1.72, .10, .11), (1.79, .04, .05)]
TIES = (2, 4, 6, 9)         # the rings that a rope goes round


def pole(start, end, radius, sides=6):
    return loft([(start, radius, radius), (end, radius * .85, radius * .85)], sides, front=(.3, .2, 1))


def wrapped():
    """Upright, with the feet at the origin."""
    def soaked(centre, _):
        return 'rot_blood' if noise.noise(centre * 4.5) + (centre.y > 1.15) * .2 > .22 else 'sack_dark'

    model = Model()
    model.add(loft([((0, y, 0), *ring) for y, *ring in BODY], 10), soaked, smooth=40)
    for y, width, depth in (BODY[i] for i in TIES):
        model.add(loft([((0, y + up, 0), width + .012, depth + .012) for up in (-.016, .016)], 10, caps=OPEN), 'strap', smooth=50)
    return model


def shroud():
    model = Model()
    model.add_model(wrapped(), (0, .1, .9), turn(pitch=-90))
    return model


def gibbet():
    """Three poles lashed together, and somebody hung from them by the feet."""
    model = Model()
    for yaw in (0, 120, 240):
        out = turn(yaw=yaw) @ Vector((0, 0, 1.5))
        model.add(pole(out - UP * .4, out * -.16 + UP * 4.3, .06), 'wood_dark', smooth=60)
    model.add(pole((0, 3.75, 0), (0, 3.55, 0), .13), 'strap', smooth=60)
    model.add(pole((0, 3.6, 0), (0, 2.75, 0), .014, 4), 'strap')
    model.add_model(wrapped(), (0, 2.8, 0), turn(roll=180))
    return model


def skull():
    model = Model()
    rings = [(0, .045, .07, .02), (.05, .06, .085, .06), (.09, .074, .09, .09), (.15, .072, .085, .095), (.19, .04, .05, .06)]
    model.add(loft([((0, y, 0), *ring) for y, *ring in rings], 10), 'rot_bone', smooth=50)
    model.add(box((.04, .036, .03), (.031, .10, .069), turn=turn(yaw=18)), 'rot_hollow', mirror=True)
    model.add(box((.022, .03, .03), (0, .06, .07), taper=(.3, 1)), 'rot_hollow')
    model.add(box((.07, .008, .03), (0, .018, .058)), 'rot_hollow')
    return model


def skull_stake():
    model = Model()
    model.add(pole((0, -.3, 0), (.05, 1.6, .03), .035), 'wood_dark', smooth=60)
    model.add(pole((-.38, 1.2, .05), (.42, 1.32, .05), .02), 'wood_dark', smooth=60)
    for x, y, length in ((-.3, 1.21, .5), (-.18, 1.23, .3), (.3, 1.3, .62)):
        model.add(box((.03, length, .01), (x, y - length / 2, .07), taper=(3, 1)), 'rot_blood')
    model.add_model(skull(), (.05, 1.55, .04), turn(pitch=12, roll=-9), 1.3)
    return model


def remains():
    """Ribs, a skull and long bones in a dark pool."""
    model = Model()
    pool = move(lathe([(-.05, .85), (.025, .7), (.03, 0)], 14), turn=turn(pitch=-90))
    for vertex in pool.verts:
        spread = 1 + .7 * noise.noise(vertex.co * 2.3)
        vertex.co.x, vertex.co.z = vertex.co.x * spread * .7, vertex.co.z * spread
    model.add(pool, 'rot_blood', smooth=80)
    model.add(pole((0, .05, -.3), (0, .06, .34), .025), 'rot_flesh', smooth=60)
    for i, size in enumerate((.13, .16, .17, .16, .13)):
        arc = [((size * math.sin(a), .05 + size * (1 - math.cos(a)) * .8, .28 - i * .07), .011, .014) for a in (0, .8, 1.6, 2.4)]
        model.add(loft(arc, 4), 'rot_bone', smooth=60, mirror=True)
    for start, end in (((.12, .05, -.35), (.3, .05, -.75)), ((-.15, .05, -.4), (-.5, .05, -.6)), ((.3, .05, .2), (.55, .05, .05))):
        start, end = Vector(start), Vector(end)
        model.add(loft([(start.lerp(end, u), r, r) for u, r in ((0, .032), (.12, .016), (.88, .016), (1, .034))], 5, front=UP),
                  'rot_bone', smooth=60)
    model.add_model(skull(), (-.12, .08, .5), turn(-50, 30, 20), 1.15)
    return model


SHADE = {'reach': .4, 'on_ground': True}
ASSETS = {**with_levels('Shroud', shroud, SHADE), **with_levels('Gibbet', gibbet, SHADE),
          **with_levels('Skull_Stake', skull_stake, SHADE), **with_levels('Remains', remains, SHADE)}
