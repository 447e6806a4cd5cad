"""What shuts a road.  Origin on the ground; they stand across z."""
from kit.asset import Asset
from kit.lettering import write
from kit.maths import turn
from kit.model import Model
from kit.shapes import box, dice, lathe
from kit.struts import strut
from models.military.front_line import CLOSED, SMALL
from models.things.props import UPRIGHT

FOLDER = 'road_blocks'

LEAF = 4.4          # metres: half of the gateway


def stripes(model, left, right, y, height, z=0):
    count = round((right - left) / .4)
    for i in range(count):
        model.add(box(((right - left) / count, height, .06), (left + (i + .5) * (right - left) / count, y, z)),
                  'paper' if i % 2 else 'madder')


def trestle():
    """2.4 m long: it stops only those who want to stop."""
    model = Model()
    for y in (.6, 1.05):
        stripes(model, -1.2, 1.2, y, .22)
    for z in (-.35, .35):
        model.add(strut((1, 0, z), (1, 1.2, z * .1), .07, caps=CLOSED), 'timber', mirror=True)
    model.add(lathe([(1.2, .07), (1.34, .09), (1.42, 0)], 6, (1, 0, 0), UPRIGHT), 'neon_amber')
    return model


def notice():
    """On two posts, 2.5 m high."""
    model = Model()
    model.add(box((.1, 2.5, .1), (.9, 1.2, -.08)), 'timber_dark', mirror=True)
    model.add(box((2.3, 1.05, .06), (0, 1.95, 0), .015), 'madder')
    write(model, 'ROAD', .3, (0, 2.17, .04), 'paper')
    write(model, 'SHUT', .3, (0, 1.73, .04), 'paper')
    return model


def gateway():
    """Piers, a girder 5.8 m above the road, and walls that fill a street of 13.6 m.  The switch is on the pier towards -x."""
    model, x = Model(), LEAF + .45
    model.add(dice(box((.9, 6, .9), (x, 2.8, 0)), 1.5), 'sooty_bricks', mirror=True)
    model.add(box((1.6, 3.4, .45), (x + 1.2, 1.5, 0)), 'sooty_bricks', mirror=True)
    model.add(box((1.7, .15, .6), (x + 1.2, 3.25, 0), .03), 'concrete', mirror=True)
    model.add(dice(box((2 * x + 1.1, .95, .3), (0, 6.27, 0), .03), 3), 'steel_blue_dark')
    write(model, 'EAST GATE', .5, (0, 6.27, .16), 'paper')
    model.add(box((.4, .2, .3), (x, 4.6, .6), .03), 'lamp', mirror=True)
    model.add(box((.55, .75, .22), (-x, 1.4, .55), .03), 'hazard_yellow')
    model.add(strut((-x, 1.35, .64), (-x, 1.6, .88), .05), 'iron')
    model.add(box((.22, .08, .08), (-x, 1.62, .9), .02), 'signal')
    model.add(strut((-x, 1.75, .5), (-x, 4.5, .5), .05), 'gun_dark')
    return model


def leaf():
    """3 m high, hinged at the origin, reaching to +x."""
    model = Model()
    model.add(dice(box((LEAF - .05, 1.1, .05), (LEAF / 2, .7, 0)), 1.5), 'steel_blue')
    stripes(model, .02, LEAF - .02, 1.4, .3)
    for y in (.15, 2.75):
        model.add(box((LEAF - .04, .1, .1), (LEAF / 2, y, 0)), 'steel_blue_dark')
    for i in range(17):
        end = i in (0, 16)
        model.add(box((.12, 2.9, .12) if end else (.04, 1.5, .04), (.08 + i * (LEAF - .16) / 16, 1.55 if end else 2.25, 0),
                      turn=None if end else turn(yaw=45)), 'steel_blue_dark')
    return model


ASSETS = {
    'Road_Trestle': Asset(trestle, {'reach': .1}), 'Road_Notice': Asset(notice, {'reach': .1}),
    'Works_Gateway': Asset(gateway, SMALL), 'Works_Gate_Leaf': Asset(leaf, {'reach': .1}),
}
