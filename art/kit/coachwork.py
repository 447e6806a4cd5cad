"""What all cars share: a front with an engine under its hood, a cab with doors, panes, lamps, bumpers and wheels.

A car is drawn as if it were a box, in side views, with the road at y = 0; `Coach` then rounds it.  Child objects have
the names and axes by which the game finds and hinges them.
"""
import math
from dataclasses import dataclass

import bmesh
import numpy as np

from kit.maths import FORWARD, Vector, turn, turn_between
from kit.model import Model
from kit.shapes import box, cut, finish, join_rings, lathe, prism
from kit.struts import strut

ORIGIN_HEIGHT = .6                  # of a car's origin above the road
WHEEL_RADIUS = .3                   # larger wheels are scaled
UPRIGHT_HINGE = turn(pitch=-90)     # doors turn about their forward axis,
SIDEWAYS_HINGE = turn(roll=-90)     # hood and boot about their up axis
WING = .27                          # how wide the body is over a wheel
SIDES = ((1, 'r'), (-1, 'l'))
SHADE = {'reach': .45, 'rays': 64, 'strength': .8, 'on_ground': True}


@dataclass
class Lines:
    """The measures of a body.  Heights count from the road, lengths are values of z."""
    half: float             # of the width
    sill: float
    belt: float             # the lower edge of the windows
    roof: float
    nose: float
    nose_height: float
    cowl: float             # the foot of the windscreen
    header: float           # its upper edge
    pillar: float           # the rear edge of the doors
    tail: float
    axles: tuple            # front, rear
    wheel: float = WHEEL_RADIUS
    lean: float = .2        # how much narrower it gets with each metre above the belt
    tail_round: float = .08     # how far the corners of the tail stand back
    paint: str = 'coach'
    door_paint: str = 'coach'
    roof_paint: str = 'coach'
    bright: str = 'chrome'  # bumpers, rims of lamps, handles
    seats: str = 'car_leather'

    @property
    def floor(self):
        return max(self.sill + .04, self.belt - .68)


class Coach(Model):
    """A model that bends what is added with `panel`: sides tuck under and lean in, nose and tail are rounded."""

    def __init__(self, lines):
        super().__init__()
        self.lines = lines
        self.parts[''] = Vector((0, ORIGIN_HEIGHT, 0))

    def bent(self, point):
        at = self.lines
        x, y, z = point
        width = np.interp(y, (at.sill, at.sill + .25, at.belt - .14, at.belt, at.belt + 2), (.95, 1, 1, .975, .975 - 2 * at.lean))
        front, rear = max(0, (z - at.nose + .55) / .55), max(0, (at.tail + .55 - z) / .55)
        outside = (x / at.half) ** 2
        return Vector((x * width * (1 - .045 * front - at.tail_round / 2 * rear), y, z + outside * (at.tail_round * rear - .1 * front)))

    def panel(self, shape, paint, part='', mirror=False, smooth=32):
        """Add a shape of the boxlike car, cut where it has to bend."""
        at = self.lines
        low, high = (Vector(pick(vertex.co[axis] for vertex in shape.verts) for axis in range(3)) for pick in (min, max))
        at_an_end = high.z > at.nose - .5 or (low.z < at.tail + .5 and at.tail_round > 0)
        planes = [(1, y) for y in (at.sill + .25, at.belt - .14, at.belt)] + [(2, at.nose - .55), (2, at.tail + .55)]
        planes += [(0, at.half * share) for share in (-.62, -.22, .22, .62) if at_an_end]
        for axis, value in planes:
            if low[axis] + .04 < value < high[axis] - .04:
                cut(shape, axis, value)
        for vertex in shape.verts:
            vertex.co = self.bent(vertex.co)
        self.add(shape, paint, smooth=smooth, mirror=mirror, part=part)

    def flank(self, outline, thick, paint, side=0, proud=0, part='', bevel=.014):
        """A side view as a piece of the car's side: of both, or of the one with this sign."""
        outer, sign = self.lines.half + proud, side or 1
        self.panel(prism(outline, sign * (outer - thick), sign * outer, bevel), paint, part, mirror=not side)

    def stripe(self, back, front, low, high, paint, side=0, part='', proud=.006):
        self.flank(rectangle(back, front, low, high), proud + .01, paint, side, proud, part, bevel=0)

    def piece(self, name, at, axes=None, parent=''):
        """Start a child object that comes off or is hidden."""
        self.part(name, self.bent(at), turn=axes, parent=parent, loose=True)

    def pane(self, name, corners, parent=''):
        """A window, flat in its own x and y, so that a box fits it."""
        corners = [self.bent(corner) for corner in corners]
        along = corners[1] - corners[0]
        normal = along.cross(corners[-1] - corners[0]).normalized()
        middle = sum(corners, Vector()) / len(corners)
        self.part(name, middle, turn=turn_between(FORWARD, (1, 0, 0), normal, along), parent=parent, loose=True, lasting=True)
        shape = bmesh.new()
        join_rings(shape, [[shape.verts.new(corner + normal * offset) for corner in corners] for offset in (-.005, .005)])
        self.add(finish(shape), 'pane', smooth=1, part=name)

    def side_pane(self, name, outline, side, parent=''):
        self.pane(name, [(side * (self.lines.half - .03), y, z) for z, y in outline], parent)

    def cross_pane(self, name, foot, top, half, parent=''):
        """From side to side, between two points (z, y)."""
        self.pane(name, [(x, y, z) for x, (z, y) in ((-half, foot), (half, foot), (half, top), (-half, top))], parent)


def rectangle(back, front, low, high):
    return [(back, low), (back, high), (front, high), (front, low)]


def arch(lines, axle, gap=.075):
    """The edge of a wheel's opening, from its front to its back."""
    radius = lines.wheel + gap
    start = math.asin(max(0, lines.sill - lines.wheel) / radius)
    angles = (start + (math.pi - 2 * start) * i / 8 for i in range(9))
    return [(axle + radius * math.cos(angle), lines.wheel + radius * math.sin(angle)) for angle in angles]


def outer(paint, inner='underbody'):
    """Paint for a piece of the side: dark under the arch and towards the middle of the car."""
    return lambda centre, normal: inner if normal.y < -.45 or normal.x * math.copysign(1, centre.x) < -.8 else paint


def wheel_house(car, axle):
    """The lip round a wheel's opening, and the wall behind the wheel."""
    at = car.lines
    car.flank(arch(at, axle, .115) + arch(at, axle, .07)[::-1], .05, at.paint, proud=.022, bevel=0)
    wall = at.half - WING
    car.panel(prism(rectangle(axle - at.wheel - .1, axle + at.wheel + .1, at.sill - .04, at.wheel * 2 + .1), wall - .06, wall), 'underbody',
              mirror=True)


def front_end(car):
    """Wings, the face with grille and lamps, the hood and what is under it."""
    at = car.lines
    top = [(at.cowl, at.belt), (at.nose - .55, at.nose_height + .07), (at.nose - .09, at.nose_height + .015),
           (at.nose, at.nose_height - .07)]
    wing = [(at.cowl, at.sill), *top, (at.nose, at.sill + .12), (at.nose - .1, at.sill), *arch(at, at.axles[0])]
    car.flank(wing, WING, outer(at.paint), bevel=.03)
    wheel_house(car, at.axles[0])
    bay = at.half - WING
    car.panel(prism(rectangle(at.nose - .12, at.nose - .012, at.sill + .04, at.nose_height - .08), -bay - .03, bay + .03), at.paint)
    car.panel(prism(rectangle(at.cowl, at.cowl + .16, at.sill, at.belt - .004), -bay - .03, bay + .03),
              lambda _, normal: at.paint if normal.y > .5 else 'underbody')
    hood(car, [(at.cowl + .17, at.belt - .008), *top[1:]], bay - .006)
    face(car, bay)
    engine(car)


def hood(car, top, half):
    at = car.lines
    car.piece('hood_ok', (0, top[0][1], top[0][0]), SIDEWAYS_HINGE)
    under = [(z - .01, y - .035) for z, y in top[:-1]] + [(at.nose - .05, top[-1][1])]
    car.panel(prism(top + under[::-1], -half, half, .01), lambda _, normal: 'underbody' if normal.y < -.5 else at.paint, 'hood_ok')
    bulge = [(top[0][0] + .04, top[0][1] - .01), (top[0][0] + .08, top[0][1] + .022), (top[1][0], top[1][1] + .03),
             (top[2][0] - .04, top[2][1])]
    car.panel(prism(bulge + [(top[1][0], top[1][1] - .02)], -half * .5, half * .5, .016), at.paint, 'hood_ok')
    car.panel(box((.09, .035, .02), (0, top[-1][1] + .035, at.nose - .036), .006, turn(pitch=-45)), at.bright, 'hood_ok')


def face(car, bay):
    at = car.lines
    high, low = at.nose_height - .1, at.sill + .27
    car.panel(box((2 * bay - .1, high - low, .04), (0, (high + low) / 2, at.nose)), 'hole')
    bars = max(2, round((high - low) / .055))
    for i in range(bars + 1):
        edge = i in (0, bars)
        car.panel(box((2 * bay - .08, .026 if edge else .014, .04), (0, low + (high - low) * i / bars, at.nose + .012)), at.bright)
    car.panel(box((.026, high - low, .04), (bay - .05, (high + low) / 2, at.nose + .013)), at.bright, mirror=True)
    lamp = car.bent((at.half - .165, at.nose_height - .18, at.nose - .03))
    car.add(lathe([(0, .112), (.06, .112), (.066, .09)], 12, lamp, caps=(False, False)), at.bright, smooth=50, mirror=True)
    car.add(lathe([(.03, .095), (.064, .09), (.085, .055), (.092, 0)], 12, lamp, caps=(False, False)), 'headlamp', smooth=60, mirror=True)
    car.panel(box((.04, .04, .1), (at.half - .008, at.nose_height - .1, at.nose - .24), .008), 'indicator', mirror=True)


def engine(car):
    """Block, air filter, radiator and battery."""
    at = car.lines
    middle, top = (at.cowl + at.nose) / 2, at.nose_height - .07
    length = min(.6, at.nose - at.cowl - .45)
    car.add(box((.42, top - at.sill - .1, length), (0, (top + at.sill - .1) / 2, middle), .03), 'gun_light')
    car.add(box((.13, .08, length - .04), (.15, top - .08, middle), .02, turn(roll=-25)), 'steel_red', mirror=True)
    car.add(lathe([(0, .13), (.045, .14), (.06, .1), (.065, 0)], 10, (0, top - .03, middle - .04), turn(pitch=-90)), 'chrome', smooth=50)
    car.add(box((.72, top - at.sill - .08, .06), (0, (top + at.sill) / 2 - .02, at.nose - .18), .01), 'gun_dark')
    car.add(strut((.1, top - .1, middle), (.22, top - .06, at.nose - .18), .05, 6), 'tyre', smooth=70)
    battery = Vector((-.39, top - .12, at.cowl + .32))
    car.add(box((.18, .18, .22), battery, .012), 'gun_black')
    for z, paint in ((-.06, 'coach'), (.06, 'coach_trim')):         # every car needs both of the game's paints, in a livery too
        car.add(box((.05, .03, .05), battery + Vector((0, .1, z))), paint)
    car.add(box((.14, .18, .16), (.39, top - .12, at.cowl + .3), .03), 'porcelain')


def cab(car, back):
    """Floor, windscreen, doors, seats and controls.  The floor reaches to `back`."""
    at = car.lines
    car.panel(prism(rectangle(at.tail + .15, at.nose - .1, at.sill - .06, at.sill + .03), WING + .03 - at.half, at.half - WING - .03),
              'underbody')
    car.panel(prism(rectangle(back, at.cowl, at.sill + .01, at.floor), .09 - at.half, at.half - .09), 'car_carpet')
    car.flank(rectangle(at.pillar, at.cowl, at.sill, at.sill + .075), .1, at.paint)
    eaves = at.roof - .06
    car.flank([(at.cowl, at.belt - .01), (at.header, eaves), (at.header + .08, eaves), (at.cowl + .1, at.belt - .01)], .07, at.roof_paint)
    car.cross_pane('glass_front', (at.cowl + .075, at.belt), (at.header + .055, eaves), at.half - .06)
    for x in (-.42, .14):
        car.add(strut((x, at.belt + .005, at.cowl + .12), (x + .34, at.belt + .07, at.cowl + .07), .014), 'gun_black')
    for side, letter in SIDES:
        door(car, side, letter)
        seat(car, side * at.half * .45, at.pillar + .4, .52)
    controls(car)
    for name, side in (('tag_driver', -1), ('tag_passenger', 1)):
        car.mount(name, (side * at.half * .45, at.floor, at.pillar + .35))
    car.mount('tag_engineFire', (0, at.nose_height, (at.cowl + at.nose) / 2))


def door(car, side, letter):
    at, name = car.lines, 'door_' + letter
    back, front, eaves = at.pillar + .006, at.cowl - .006, at.roof - .075
    car.piece(name, (side * (at.half - .02), at.belt - .2, front), UPRIGHT_HINGE)
    car.flank(rectangle(back, front, at.sill + .082, at.belt), .08, outer(at.door_paint, at.seats), side, part=name)
    window = [(back, at.belt), (front, at.belt), (at.header - .012, eaves), (back, eaves)]
    inner = [(back + .035, at.belt), (front - .05, at.belt), (at.header - .03, eaves - .03), (back + .035, eaves - .03)]
    car.flank(window[1:] + window[:1] + inner[:1] + inner[:0:-1], .035, at.bright, side, -.01, name, bevel=0)
    car.side_pane('glass_door_' + letter, inner, side, name)
    car.panel(box((.03, .028, .15), (side * (at.half + .008), at.belt - .11, back + .16), .008), at.bright, name)
    car.panel(box((.06, .05, .4), (side * (at.half - .1), at.belt - .27, back + .4), .015), 'car_carpet', name)
    mirror_paint = 'coach_trim' if at.paint == 'coach' else 'gun_black'
    mirror = Vector((side * (at.half + .1), at.belt + .09, front - .14))
    car.panel(strut(mirror, mirror + Vector((-side * .12, -.1, .03)), .022), at.bright, name)
    car.panel(box((.16, .1 + (at.roof - 1.5) * .2, .05), mirror, .018), lambda _, normal: 'mirror' if normal.z < -.9 else mirror_paint,
              name)


def seat(car, x, z, width, headrest=True):
    at = car.lines
    car.add(box((width, .2, .5), (x, at.floor + .11, z), .045), at.seats, smooth=50)
    car.add(box((width, .52, .12), (x, at.floor + .44, z - .28), .045, turn(pitch=-12)), at.seats, smooth=50)
    if headrest:
        car.add(box((.24, .15, .09), (x, at.floor + .78, z - .345), .03, turn(pitch=-8)), at.seats, smooth=50)


def controls(car):
    """The driver sits on the left."""
    at = car.lines
    x = at.half * -.45
    car.panel(box((2 * at.half - .17, .2, .28), (0, at.belt - .085, at.cowl - .09), .035), 'gun_black')
    car.add(box((.36, .1, .14), (x, at.belt + .01, at.cowl - .18), .03), 'gun_black')
    for offset in (-.07, .07):
        car.add(lathe([(0, 0), (0, .042)], 8, (x + offset, at.belt, at.cowl - .253), caps=(False, False)), 'sight')
    hub, tilt = Vector((x, at.belt - .03, at.cowl - .38)), turn(pitch=22)
    car.add(lathe([(-.014, .165), (0, .18), (.014, .165), (0, .15), (-.014, .165)], 12, hub, tilt, caps=(False, False)), 'gun_black',
            smooth=100)
    car.add(box((.31, .04, .02), hub, turn=tilt), 'chrome')
    car.add(strut(hub, hub + tilt @ FORWARD * .25, .06, 6, (True, False)), 'gun_black')
    car.add(strut((0, at.floor, at.cowl - .35), (0, at.floor + .36, at.cowl - .45), .025), 'chrome')
    car.add(box((.2, .06, .025), (0, at.roof - .14, at.header + .03), .008), 'gun_black')


def roof(car, back):
    """From the windscreen to `back`."""
    at = car.lines
    front = at.header + .1
    car.panel(box((2 * at.half + .01, .085, front - back), (0, at.roof - .036, (front + back) / 2), .028, taper=(.92, .93)),
              lambda _, normal: 'car_lining' if normal.y < -.9 else at.roof_paint, smooth=50)


def bumper(car, name, z, height, thick=.11):
    """A bar that reaches round the corners, with a number plate."""
    at, out = car.lines, math.copysign(1, z)
    car.piece(name, (0, height, z))
    car.panel(box((2 * at.half + .05, thick, .11), (0, height, z + out * .04), .025), at.bright, name, smooth=50)
    car.panel(box((.06, thick, .26), (at.half, height, z - out * .11), .022), at.bright, name, mirror=True, smooth=50)
    car.panel(box((.07, thick + .08, .07), (.42, height + .01, z + out * .085), .02), 'tyre', name, mirror=True)
    number_plate(car, name.replace('bump', 'plate'), car.bent((0, height, z + out * .115)), name)


def number_plate(car, name, middle, parent=''):
    """A sheet that faces away from the car's middle and shows the whole of its picture."""
    out, width, height = math.copysign(1, middle.z), .4, .15
    car.add(box((width + .03, height + .03, .03), middle - FORWARD * out * .018), 'gun_black', part=parent)
    car.part(name, middle, parent=parent, loose=True, lasting=True,
             uv=lambda point, _: (.5 - out * point.x / width, .5 + (point.y - middle.y) / height))
    shape = bmesh.new()
    shape.faces.new([shape.verts.new(middle + Vector((out * x * width / 2, y * height / 2, 0))) for x,
                     y in ((-1, -1), (1, -1), (1, 1), (-1, 1))])
    car.add(shape, 'number_plate', part=name)


def tail_lamps(car, x, y, z, size):
    """Red, amber and white, side by side or, in a tall lamp, one over the other."""
    width, height = size
    car.panel(box((width + .03, height + .03, .03), (x, y, z), .008), car.lines.bright, mirror=True)
    for paint, offset, share in (('tail_lamp', 0, .56), ('indicator', .39, .22), ('porcelain', -.39, .22)):
        lens = (box((width * share, height, .03), (x + offset * width, y, z - .012)) if width > height
                else box((width, height * share, .03), (x, y + offset * height, z - .012)))
        car.panel(lens, paint, mirror=True)


def wheel_places(car):
    """Plain wheels, in place of which the game shows those that it has chosen.  Those on the left are turned round."""
    at = car.lines
    scale = at.wheel / WHEEL_RADIUS
    for axle, z in zip(('front', 'back'), at.axles):
        car.add(strut((-at.half + .15, at.wheel, z), (at.half - .15, at.wheel, z), .08 * scale, 6), 'underbody')
        for side, letter in SIDES:
            name, hub = f'wheel_{axle}_{letter}', (side * (at.half - .1 * scale), at.wheel, z)
            car.part(name, hub, turn=turn(yaw=90 - side * 90), loose=True, lasting=True, scale=scale)
            profile = [(-.1, .17), (-.1, .3), (.1, .3), (.1, .17)]
            car.add(lathe([(x * scale, radius * scale) for x, radius in profile], 12, hub, turn(yaw=90)), 'tyre', part=name)


def extras(car, top, back, deck, half, deck_parent=''):
    """What the garage offers, all in the one material that the game paints: three roofs and three spoilers.

    top: a point (z, y) in the middle of the roof.  back: how far the roof reaches behind it.  deck: where spoilers stand.
    """
    for i, add in enumerate((air_scoop, luggage_rack, roof_box)):
        car.part(f'roof_{i}', (0, top[1], top[0]), loose=True, lasting=True)
        add(lambda shape, paint, **more: car.add(shape, paint, part=f'roof_{i}', **more), Vector((0, top[1], top[0])), back)
    for i, add in enumerate((duck_tail, low_wing, racing_wing)):
        car.part(f'spoiler_{i}', (0, deck[1], deck[0]), parent=deck_parent, loose=True, lasting=True)
        add(lambda shape, paint, **more: car.add(shape, paint, part=f'spoiler_{i}', **more), Vector((0, deck[1], deck[0])), half)


def air_scoop(add, at, _):
    for x in (-.2, .2):
        add(prism([(-.35, -.01), (.1, .09), (.24, .09), (.2, -.01)], x - .13, x + .13, .014, at),
            lambda _, normal: 'coach_black' if normal.z > .8 else 'coach_trim')


def luggage_rack(add, at, reach):
    for y in (.06, .16):
        add(strut(at + Vector((.48, y, -reach)), at + Vector((.48, y, reach)), .024, caps=(True, True)), 'coach_black', mirror=True)
    for z in (-reach, 0, reach):
        add(strut(at + Vector((.48, -.02, z)), at + Vector((.48, .17, z)), .024, caps=(True, True)), 'coach_black', mirror=True)
        add(strut(at + Vector((-.48, .06, z)), at + Vector((.48, .06, z)), .024), 'coach_black')
    for x, size, paint in ((-.18, (.48, .22, .72), 'coach_trim'), (.26, (.32, .16, .56), 'coach_shade')):
        middle = at + Vector((x, .07 + size[1] / 2, 0))
        add(box(size, middle, .03), paint)
        for z in (-.17, .17):
            add(box((size[0] + .012, size[1] + .012, .04), middle + FORWARD * z, .012), 'coach_black')


def roof_box(add, at, reach):
    long = reach + .12
    add(prism([(-long, .14), (-long + .06, .27), (long * .3, .28), (long, .17), (long, .14)], -.34, .34, .04, at), 'coach_trim', smooth=50)
    add(prism([(-long, .145), (long, .145), (long - .12, .06), (-long + .06, .06)], -.33, .33, .015, at), 'coach_black')
    for z in (-reach * .7, reach * .7):
        add(box((.96, .07, .05), at + Vector((0, .025, z)), .012), 'coach_black')


def duck_tail(add, at, half):
    add(prism([(.18, -.015), (-.13, .11), (-.15, .095), (-.08, -.03)], -half, half, .01, at), 'coach_trim')


def low_wing(add, at, half):
    add(prism([(.11, .13), (.05, .16), (-.16, .17), (-.16, .15), (.05, .12)], -half - .1, half + .1, .008, at), 'coach_trim')
    add(prism([(.1, -.02), (.04, .135), (-.08, .145), (-.05, -.02)], half - .12, half - .07, .008, at), 'coach_trim', mirror=True)


def racing_wing(add, at, half):
    add(prism([(.06, .29), (0, .315), (-.26, .37), (-.26, .35), (0, .28)], -half - .18, half + .18, .006, at), 'coach_black')
    add(prism([(.09, .25), (.04, .35), (-.29, .42), (-.29, .27)], half + .18, half + .2, .005, at), 'coach_trim', mirror=True)
    add(prism([(.1, -.02), (-.04, .3), (-.13, .32), (0, -.02)], half * .6, half * .6 + .025, 0, at), 'coach_black', mirror=True)
