"""The wheels that any car can wear: radius 0.3 m, turning about x, the fair side towards +x, origin at the hub.

Each file holds a wheel and, as the part `Burst`, the same after a bullet.
"""
import math

from kit.asset import Asset, with_lookalikes
from kit.maths import turn
from kit.model import Model
from kit.shapes import OPEN, box, lathe, move

FOLDER = 'vehicles'

SIDEWAYS = turn(yaw=90)
SIDES = 20                  # of the tyre


class Wheel:
    """Adds to one part of a model."""

    def __init__(self, model, burst):
        self.model, self.burst = model, burst
        self.part = 'Burst' if burst else ''

    def add(self, shape, paint, smooth=40):
        self.model.add(shape, paint, smooth=smooth, part=self.part)

    def disc(self, profile, paint):
        """(x, radius) pairs, from the rim inwards."""
        shape = lathe([(0, profile[0][1]), *profile], SIDES, turn=SIDEWAYS, caps=OPEN)
        self.add(shape, paint)

    def round_about(self, count, size, at, paint, lean=0):
        """Boxes in a ring, such as spokes or nuts."""
        for i in range(count):
            self.add(move(box(size, at, turn=turn(pitch=lean)), turn=turn(pitch=i * 360 / count)), paint, smooth=1)

    def tyre(self, rim, wall='tyre', radius=.3):
        profile = [(-.09, rim), (-.105, .25), (-.075, radius), (.075, radius), (.1, .275), (.108, .25), (.1, rim)]
        shape = lathe(profile, SIDES, turn=SIDEWAYS, caps=(True, False))
        if self.burst:
            for vertex in shape.verts:
                tear(vertex.co, rim)
        self.add(shape, lambda centre, _: wall if centre.x > .1 and math.hypot(centre.y, centre.z) < .245 else 'tyre',
                 20 if self.burst else 50)


def tear(point, rim):
    """Limp rubber: wider, lower and ragged all round, since the wheel goes on turning."""
    radius, angle = math.hypot(point.y, point.z), math.atan2(point.y, point.z)
    share = max(0, (radius - rim) / (.3 - rim))
    shrink = 1 - share * (.2 + .055 * math.sin(angle * 7 + point.x * 25) + .03 * math.sin(angle * 3))
    point.x *= 1 + share * (.3 + .25 * math.sin(angle * 5))
    point.y *= shrink
    point.z *= shrink


def hub_cap(wheel):
    """Pressed steel with a bright cap."""
    wheel.tyre(.19)
    wheel.disc([(.105, .192), (.1, .175), (.07, .16), (.085, .11)], 'steel_pale')
    wheel.disc([(.09, .112), (.12, .08), (.13, 0)], 'chrome')
    wheel.round_about(8, (.012, .022, .05), (.077, .138, 0), 'hole')


def five_spokes(wheel):
    wheel.tyre(.215)
    wheel.disc([(.107, .218), (.105, .2), (.04, .19)], 'chrome')
    wheel.disc([(.04, .192), (.04, 0)], 'gun_dark')
    wheel.round_about(5, (.04, .18, .052), (.08, .115, 0), 'chrome')
    wheel.disc([(.105, .055), (.115, .03), (.115, 0)], 'steel_red')


def off_road(wheel):
    """Studded, on a dark rim with nuts."""
    wheel.tyre(.17, radius=.288)
    wheel.disc([(.108, .172), (.1, .155), (.055, .14), (.075, .07), (.115, .055), (.115, 0)], 'gun_olive_dark')
    wheel.round_about(6, (.03, .018, .018), (.08, .095, 0), 'steel')
    for x, lean in ((.055, 0), (-.055, 4)) if not wheel.burst else ():
        wheel.round_about(15 if x > 0 else 14, (.09, .03, .065), (x, .286, 0), 'tyre', lean=lean)


def white_wall(wheel):
    wheel.tyre(.18, 'livery_white')
    wheel.disc([(.106, .183), (.09, .15)], 'livery_red')
    wheel.disc([(.095, .152), (.125, .11), (.14, .04), (.155, 0)], 'chrome')
    wheel.round_about(3, (.014, .09, .024), (.135, .05, 0), 'gun_light')


def golden_mesh(wheel):
    wheel.tyre(.225)
    wheel.disc([(.107, .228), (.105, .21), (.06, .19)], 'chrome')
    wheel.disc([(.05, .192), (.05, 0)], 'gun_dark')
    for lean in (-20, 20):
        wheel.round_about(9, (.02, .16, .016), (.07 + lean / 20000, .125, 0), 'gold', lean=lean)
    wheel.disc([(.09, .07), (.1, .04), (.1, 0)], 'gold_dark')


def wheel(name, design, fine=False):
    """fine: a lookalike of so few triangles would lose its spokes or its rim."""
    def make():
        model = Model()
        model.part('Burst', (0, 0, 0), loose=True)
        for burst in (False, True):
            design(Wheel(model, burst))
        return model
    shade = {'reach': .1, 'rays': 48, 'strength': .7}
    return with_lookalikes(name, make, shade, 2) | ({name + '_LOD3': Asset(make, shade, smallest_part=.05)} if fine else {})


ASSETS = {
    **wheel('Veh_Wheel_Cap', hub_cap),
    **wheel('Veh_Wheel_Star', five_spokes),
    **wheel('Veh_Wheel_Stud', off_road, fine=True),
    **wheel('Veh_Wheel_White', white_wall),
    **wheel('Veh_Wheel_Gold', golden_mesh, fine=True),
}
