"""The Reds' jammer, welded to the radio base's mast from what they took of the relay masts, the map that gives it away,
and the straw men who guard that.

Core, horns and crown share the origin of Radio_Mast.
"""
import math

from kit.asset import Asset
from kit.maths import Vector, turn
from kit.model import Model
from kit.shapes import box, lathe, move, plate
from kit.struts import strut
from models.military.radio_base import BIG, CLOSED, SMALL, floodlight
from models.things.props import UPRIGHT

FOLDER = 'military'


def around(count, radius, y, start=0):
    """Places on a level circle, each with the yaw that looks outwards."""
    for k in range(count):
        yaw = start + 360 * k / count
        yield Vector((radius * math.sin(math.radians(yaw)), y, radius * math.cos(math.radians(yaw)))), yaw


def hoop(model, y, radius, width, paint, sides=16):
    points = [point for point, _ in around(sides, radius, y)]
    for k in range(sides):
        model.add(strut(points[k - 1], points[k], width), paint)


def valve(model, at, height):
    """A glowing glass bulb on a black socket."""
    r = height / 5
    model.add(lathe([(0, r * 1.1), (height * .2, r * 1.1)], 8, at, UPRIGHT), 'gun_dark')
    model.add(lathe([(height * .2, r * .8), (height * .4, r), (height * .8, r), (height, r * .3)], 8, at, UPRIGHT), 'jammer_glow')
    for share in (.42, .78):
        model.add(lathe([(height * share, r * 1.06), (height * (share + .04), r * 1.06)], 8, at, UPRIGHT), 'copper')


def cabinet():
    """A transformer with cooling ribs and three valves; its dials look along +z."""
    model = Model()
    model.add(box((1.9, 1.9, 1.2), (0, .85, 0), .06), 'gun_slate')
    model.add(box((2, .12, 1.3), (0, 1.82, 0), .02), 'gun_dark')
    for z in (-.4, -.2, 0, .2, .4):
        model.add(box((.25, 1.3, .05), (1.05, .9, z)), 'iron', mirror=True)
    for k in range(8):
        model.add(box((.22, .2, .03), (-.77 + k * .22, .3, .6)), 'gun_dark' if k % 2 else 'hazard_yellow')
    for x in (-.6, 0, .6):
        valve(model, (x, 1.88, 0), .9)
        model.add(lathe([(.6, .17), (.64, .17)], 10, (x, 1.4, 0)), 'gun_dark')
        model.add(lathe([(.64, .13), (.65, .13)], 10, (x, 1.4, 0)), 'tracer')
    return model


def core():
    """A coil 9 m high between the mast's feet, fed by two transformers.  The charge goes on its drum, at -z."""
    model = Model()
    model.add(lathe([(-.2, 1.9), (.25, 1.9), (.3, 1.45), (1.9, 1.45), (2.2, 1.1)], 12, turn=UPRIGHT), 'gun_slate')
    model.add(lathe([(2.2, .72), (8, .5)], 12, turn=UPRIGHT), 'jammer_glow')
    for k in range(9):
        y, radius = 2.5 + k * .62, 1.15 - k * .04
        model.add(lathe([(y, radius - .2), (y + .08, radius), (y + .24, radius), (y + .32, radius - .2)], 12, turn=UPRIGHT), 'copper')
    model.add(lathe([(8, .5), (8.2, 1.2), (8.6, 1.35), (9, 1), (9.15, 0)], 12, turn=UPRIGHT), 'steel')
    for at, yaw in around(24, 1.42, .55):
        model.add(box((.38, .26, .1), at, turn=turn(yaw=yaw)), 'hazard_yellow' if round(yaw / 15) % 2 else 'gun_dark')
    for at, _ in around(6, 1.25, 1.95, 30):
        valve(model, at, .8)
    for side in (-1, 1):
        model.add_model(cabinet(), (side * 4.6, 0, -.6), turn(yaw=180 + side * 15))
        for z in (-.5, .2):
            way = [(side * 3.7, 1.6, z - .4), (side * 2.9, .9, z - .2), (side * 2.1, 1, z), (side * 1.3, 1.7, z)]
            for start, end in zip(way, way[1:]):
                model.add(strut(start, end, .14, 6), 'tyre')
    return model


def horn(length):
    model = Model()
    mouth = length * .36
    funnel = [(0, .22), (length * .45, mouth * .4), (length, mouth), (length, mouth * .9), (length * .8, mouth * .66)]
    model.add(lathe(funnel, 4), 'gun_slate')
    model.add(lathe([(length * .8, mouth * .66), (length * .84, 0)], 4), 'jammer_glow')
    return model


def horns():
    """Three tiers that shout to all sides, each in a glowing hoop, and the feed that climbs to them."""
    model = Model()
    for y, radius, count, length in ((14.6, 5.2, 6, 3.2), (23.5, 4.2, 5, 2.8), (31.5, 3.2, 4, 2.4)):
        hoop(model, y - 1.3, radius, .2, 'jammer_glow')
        for at, yaw in around(count, radius, y - 1.3, y * 9):
            model.add(strut((0, y - 4, 0), at, .18), 'gun_dark')
            model.add(strut((0, y + 2.5, 0), at, .08), 'gun_dark')
            model.add_model(horn(length), Vector((at.x * .55, y, at.z * .55)), turn(pitch=8, yaw=yaw))
    model.add(lathe([(9, .22), (38, .16)], 6, turn=UPRIGHT), 'jammer_glow')
    return model


def crown():
    """A curved grid 13 m wide that turns about the mast's top."""
    model = Model()
    columns = [Vector((x, 0, .6 + x * x / 18)) for x in (-6.5, -4.3, -2.2, 0, 2.2, 4.3, 6.5)]
    for y in (39.4, 40.7, 42, 43.3):
        for left, right in zip(columns, columns[1:]):
            model.add(strut(left + Vector((0, y, 0)), right + Vector((0, y, 0)), .16), 'gun_dark')
    for column in columns:
        model.add(strut(column + Vector((0, 38.9, 0)), column + Vector((0, 43.8, 0)), .2, caps=CLOSED), 'steel_red')
        valve(model, column + Vector((0, 43.8, 0)), .9)
        model.add(strut(column + Vector((0, 39.4, 0)), (0, 38.6, -1.5), .1), 'gun_dark')
    model.add(box((1.4, 1.2, 1.4), (0, 39, -1.8), .08), 'gun_slate')
    return model


def wall_map():
    """The valley on a board of 1.5 x 1.1 m that looks along +z: five masts, and rings round the place from which they are jammed."""
    model = Model()
    model.add(box((1.5, 1.1, .04), bevel=.01), 'wood_dark')
    model.add(box((1.38, .98, .01), (0, 0, .022)), 'paper')
    for x, y, radius in ((.42, .2, .2), (.25, .3, .15), (.5, -.27, .14), (-.5, -.2, .16), (-.4, -.33, .12), (-.02, .33, .11)):
        model.add(lathe([(.027, radius), (.029 + radius / 200, radius)], 7, (x, y, 0), phase=x * 9), 'leaf_light')
    river = [(.68, -.05), (.4, -.1), (.2, .02), (0, -.12), (-.15, -.3), (-.1, -.48)]
    for start, end in zip(river, river[1:]):
        model.add(strut((*start, .022), (*end, .022), .02), 'site_label')
    for x, y in ((.52, -.3), (.12, -.3), (.36, .17), (-.02, .12), (-.45, -.25)):
        model.add(plate([(-.028, -.04), (.028, -.04), (0, .06)], .03, .034, (x, y, 0)), 'ink')
        for roll in (45, -45):
            model.add(box((.13, .01, .004), (x, y, .037), turn=turn(roll=roll)), 'steel_red')
    for radius in (.06, .125, .19):
        points = [(-.42 + radius * math.cos(math.tau * k / 16), .24 + radius * math.sin(math.tau * k / 16), .028) for k in range(16)]
        for k in range(16):
            model.add(strut(points[k - 1], points[k], .013), 'rail_red')
    model.add(move(lathe([(0, .004), (.04, .004), (.04, .018), (.07, .018)], 8), (-.42, .24, .03)), 'red_dot')
    return model


def decoy():
    """A sack on a stake, in a Red's coat and helmet, that aims a stick along +z."""
    model = Model()
    model.add(strut((0, -.2, 0), (0, 1.5, 0), .07), 'timber_dark')
    model.add(lathe([(.6, .05), (.78, .2)], 7, turn=UPRIGHT), 'hay')
    model.add(lathe([(.76, .25), (1, .2), (1.35, .26), (1.46, .1)], 8, turn=UPRIGHT, squash=(1, .7)), 'rail_red')
    model.add(lathe([(1.44, .06), (1.52, .14), (1.68, .14)], 8, turn=UPRIGHT), 'burlap')
    model.add(lathe([(1.64, .2), (1.67, .17), (1.77, .14), (1.83, 0)], 10, turn=UPRIGHT), 'steel_red', smooth=50)
    model.add(strut((.24, 1.36, 0), (.2, 1.22, .26), .12, 6, CLOSED), 'rail_red', mirror=True)
    model.add(strut((.2, 1.22, .26), (.02, 1.32, .42), .08, 5, CLOSED), 'hay', mirror=True)
    model.add(strut((.08, 1.36, .1), (0, 1.38, .95), .045, caps=CLOSED), 'bark_burnt')
    return model


ASSETS = {
    'Jammer_Core': Asset(core, BIG), 'Jammer_Horns': Asset(horns, {'reach': .4}), 'Jammer_Crown': Asset(crown, {'reach': .3}),
    'Jammer_Horns_Dead': Asset(horns, {'reach': .4}, repaint={'jammer_glow': '141216'}),
    'Jammer_Crown_Dead': Asset(crown, {'reach': .3}, repaint={'jammer_glow': '141216'}),
    'Straw_Soldier': Asset(decoy, SMALL),
    'Valley_Map': Asset(wall_map, {'reach': .01}), 'Floodlight_Dark': Asset(floodlight, SMALL, repaint={'lamp': '1C1E20'}),
}
