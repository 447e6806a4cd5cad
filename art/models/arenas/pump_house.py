"""The pump house: its machines, and the parts that locks are made of.  What hangs on a wall has its origin there and faces +z."""
from kit.asset import Asset, with_levels
from kit.household import block, bottle, cup, panel, pile, turned
from kit.maths import Vector, turn
from kit.model import Model
from kit.shapes import OPEN, box, dice, lathe, plate
from kit.struts import strut
from models.things.map_items import hand_wheel, ring, wrench

FOLDER = 'maps/PumpHouse'

UPRIGHT, SIDEWAYS, CLOSED = turn(pitch=-90), turn(yaw=90), (True, True)
SMALL, MACHINE, LARGE = {'reach': .12}, {'reach': .5, 'on_ground': True}, {'reach': .5}


def pipe(model, points, width, paint, flange='iron'):
    """With a ball in each bend and a flange at both ends."""
    points = [Vector(point) for point in points]
    for start, end in zip(points, points[1:]):
        model.add(strut(start, end, width, 10), paint, smooth=60)
    for point in points[1:-1]:
        r = width * .6
        model.add(lathe([(-r, 0), (-r * .7, r * .7), (0, r), (r * .7, r * .7), (r, 0)], 8, point), paint, smooth=70)
    for end, before in ((points[0], points[1]), (points[-1], points[-2])):
        model.add(strut(end, end + (before - end).normalized() * width * .25, width * 1.45, 10, CLOSED), flange, smooth=50)


def gauge(model, at, radius=.1, needle=30):
    at = Vector(at)
    model.add(lathe([(0, radius), (.05, radius)], 10, at), 'brass', smooth=50)
    model.add(lathe([(.05, radius * .82), (.054, radius * .82)], 10, at), 'sight')
    model.add(box((radius * .1, radius * 1.2, .004), at + Vector((0, 0, .057)), turn=turn(roll=needle)), 'signal')


def stripes(model, width, at, height=.16):
    count = round(width / .18)
    for i in range(count):
        place = Vector(at) + Vector(((i + .5) * width / count - width / 2, 0, 0))
        model.add(box((width / count, height, .012), place), 'gun_dark' if i % 2 else 'hazard_yellow')


# ---------------------------------------------------------------- doors
def steel_door():
    """For a way of 1.2 x 2.2 m; it reaches from its hinge to +x."""
    model = Model()
    model.add(dice(box((1.19, 2.19, .05), (.6, 1.1, 0)), .5), 'steel_red')
    for y in (.08, 1.1, 2.12):
        model.add(box((1.17, .12, .08), (.6, y, 0), .01), 'steel_red')
    for x in (.07, 1.13):
        model.add(box((.11, 2.17, .076), (x, 1.1, 0), .01), 'steel_red')
    for y in (.4, 1.8):
        model.add(box((.4, .07, .1), (.2, y, 0), .01), 'iron')
    model.add(box((.11, .28, .1), (1.06, 1.06, 0), .01), 'brass')
    model.add(box((.018, .05, .104), (1.06, .99, 0)), 'hole')
    for z in (-.08, .08):
        model.add(strut((1.07, 1.13, z), (.9, 1.13, z), .03, 6, CLOSED), 'steel')
    model.add(strut((1.06, 1.13, -.09), (1.06, 1.13, .09), .03, 6, CLOSED), 'steel')
    return model


def door_frame():
    """Round a way of 1.2 x 2.2 m in a wall of 0.4 m."""
    model = Model()
    model.add(box((.12, 2.2, .48), (.655, 1.1, 0), .015), 'iron', mirror=True)
    model.add(box((1.5, .16, .5), (0, 2.275, 0), .015), 'iron')
    return model


def sluice_gate():
    model = Model()
    model.add(dice(box((2.1, 2.5, .08), (0, 1.25, 0)), .6), 'steel_blue')
    for y in (.5, 1.1, 1.7, 2.3):
        model.add(box((2.1, .1, .16), (0, y, 0), .015), 'steel_blue_dark')
    stripes(model, 2.1, (0, .18, .046), .3)
    model.add(strut((0, 2.5, 0), (0, 5, 0), .08, 8), 'steel', smooth=60)
    return model


def sluice_frame():
    model = Model()
    model.add(box((.18, 5, .3), (1.13, 2.5, .15), .02), 'iron', mirror=True)
    model.add(box((2.5, .2, .34), (0, 5.05, .17), .02), 'iron')
    pipe(model, [(0, 5.15, .14), (0, 6.3, .14)], .24, 'pump_green', 'brass')
    return model


def vent_door():
    """Rotten slats for a way of 1.4 x 2.1 m, with the night between them."""
    model = Model()
    model.add(box((.12, 2.1, .1), (.64, 1.05, 0), .012), 'wood_dark', mirror=True)
    for y in (.06, 2.04):
        model.add(box((1.2, .12, .1), (0, y, 0), .012), 'wood_dark')
    for i in range(10):
        model.add(box((1.18, .13, .02), (0, .22 + i * .185, 0), .004, turn(pitch=-35, roll=(i * 7 % 5 - 2) * 1.1)), 'painted')
    for y, roll in ((.7, 14), (1.4, -10)):
        model.add(box((1.4, .13, .03), (0, y, .075), .006, turn(roll=roll)), 'wood')
    return model


def cage_panel():
    """2 x 3.2 m of wire mesh."""
    model = Model()
    model.add(box((.06, 3.2, .06), (.97, 1.6, 0)), 'iron', mirror=True)
    for y in (.03, 2.3, 3.17):
        model.add(box((2, .06, .05), (0, y, 0)), 'iron')
    for i in range(-15, 10):
        first, last = max(0, -i * .2), min(3.2, 2 - i * .2)
        model.add(strut((i * .2 - 1 + first, first, 0), (i * .2 - 1 + last, last, 0), .014, 3), 'steel', mirror=True)
    return model


def barred_window(width, height):
    """For a hole of this size in a wall of 0.4 m; the origin is the middle of the sill."""
    def make():
        model = Model()
        model.add(box((width + .24, .12, .56), (0, -.05, 0), .02), 'concrete')
        model.add(box((width + .3, .22, .48), (0, height + .1, 0), .02), 'concrete')
        across, up = round(width / .3), round(height / .55)
        for i in range(across + 1):
            model.add(box((.035, height, .04), (i * width / across - width / 2, height / 2, 0)), 'iron')
        for i in range(up + 1):
            model.add(box((width, .04, .05), (0, i * height / up, 0)), 'iron')
        return model
    return make


# ---------------------------------------------------------------- the current
def fuse_box():
    """The fuse stands 0.11 m below the origin and 0.17 m before the wall."""
    model = Model()
    panel(model, (.44, .6, .1), (0, 0, 0), 'hazard_yellow', .015)
    panel(model, (.32, .46, .11), (0, 0, 0), 'gun_dark')
    panel(model, (.08, .17, .113), (0, 0, 0), 'concrete_dark')
    for y in (-.125, .125):
        panel(model, (.13, .07, .1), (0, y * 1.15, .1), 'porcelain', .01)
        model.add(box((.014, .06, .09), (.026, y * .85, .16)), 'copper', mirror=True)
    return model


def keypad():
    model = Model()
    panel(model, (.3, .44, .06), (0, 0, 0), 'steel_blue_dark', .012)
    panel(model, (.22, .07, .005), (0, .15, .06), 'pilot_green')
    for i in range(12):
        paint = {9: 'pot_plant', 11: 'apple'}.get(i, 'sight')
        panel(model, (.06, .052, .016), (i % 3 * .078 - .078, .06 - i // 3 * .072, .06), paint, .005)
    return model


def push_button():
    model = Model()
    panel(model, (.24, .3, .09), (0, 0, 0), 'hazard_yellow', .015)
    model.add(lathe([(.09, .07), (.11, .07)], 10), 'gun_dark', smooth=50)
    model.part('Knob', (0, 0, .14))
    model.add(lathe([(.08, .03), (.145, .03), (.145, .065), (.165, .06), (.175, 0)], 10), 'red_dot', smooth=50, part='Knob')
    return model


def live_wires():
    """Strung across a way of 2 x 2.6 m."""
    model = Model()
    model.part('Strands', (0, 0, 0))
    model.add(box((.08, 2.6, .1), (.96, 1.3, 0), .01), 'hazard_yellow', mirror=True)
    for i in range(7):
        y = .3 + i * .34
        model.add(lathe([(0, .03), (.02, .055), (.04, .03), (.06, .055), (.08, .03), (.1, .05), (.12, .015)], 6, (-.92, y, 0), SIDEWAYS),
                  'porcelain', smooth=60, mirror=True)
        model.add(strut((-.8, y, 0), (0, y - .04, 0), .018, 4), 'screen', mirror=True, part='Strands')
    return model


def wire_feed():
    """The bare stretch of a cable, 0.9 m along x."""
    model = Model()
    model.add(strut((-.45, 0, .1), (0, -.05, .12), .05, 6), 'steel_red', smooth=60, mirror=True)
    return model


def wire_holders():
    model = Model()
    for x in (-.55, .55):
        panel(model, (.22, .3, .16), (x, 0, 0), 'hazard_yellow', .015)
        panel(model, (.05, .05, .01), (x, .08, .16), 'red_dot')
    return model


def switchboard():
    """Three bays, 2.4 x 2.2 x 0.5 m."""
    model = Model()
    block(model, (2.4, .12, .46), (0, 0, .23), 'gun_dark')
    for bay, x in enumerate((-.8, 0, .8)):
        model.add(dice(box((.78, 2.05, .5), (x, 1.145, .25), .015), .5), 'enamel_mint')
        panel(model, (.66, .75, .012), (x, 1.72, .5), 'gun_dark', .004)
        panel(model, (.66, .7, .015), (x, .55, .5), 'enamel_mint', .006)
        for i, side in enumerate((-.16, .16)):
            gauge(model, (x + side, 1.86, .51), .11, bay * 35 + i * 50 - 60)
            panel(model, (.09, .26, .02), (x + side, 1.13, .5), 'porcelain', .006)
            model.add(strut((x + side, 1.13, .52), (x + side, 1.13 + (.12 if (bay + i) % 2 else -.12), .64), .028, 6, CLOSED), 'bakelite')
        for i in range(4):
            panel(model, (.05, .05, .02), (x - .21 + i * .14, 1.52, .51), ('red_dot', 'pilot_green', 'tracer', 'iron')[(i * 3 + bay) % 4])
        model.add(strut((x, 2.17, .1), (x, 3.2, .1), .07, 6), 'iron', smooth=60)
    return model


def transformer():
    """1.5 x 2.1 x 1 m."""
    model = Model()
    block(model, (1.5, .15, 1), (0, 0, 0), 'concrete_dark', .02)
    block(model, (1.1, 1.25, .66), (0, .15, 0), 'steel_blue', .03)
    for i in range(8):
        block(model, (.035, .95, .92), (i * .13 - .455, .3, 0), 'steel_blue_dark')
    for x in (-.35, 0, .35):
        turned(model, [(1.4 + i * .05, .1 if i % 2 else .05) for i in range(11)], (x, 0, 0), 'bakelite')
        model.add(strut((x, 1.9, 0), (x, 3.2, 0), .025), 'copper')
    model.add(plate([(-.16, 0), (.16, 0), (0, .28)], .46, .475, (0, .75, 0)), 'hazard_yellow')
    return model


def cage_lamp():
    model = Model()
    model.add(lathe([(0, .11), (.05, .1)], 8, squash=(1.3, 1)), 'iron')
    model.add(lathe([(.05, .085), (.11, .07), (.14, 0)], 8, squash=(1.3, 1)), 'bulb', smooth=70)
    model.add(ring(.08, .012, (0, 0, .1), sides=8), 'iron')
    return model


# ---------------------------------------------------------------- the water
PIPE, OFF_WALL, SOCKET = .17, .24, .31
SOCKETS = [(-3.6, 1.3), (-2.1, 1.6), (-.6, 1.6), (.9, 1.6), (2.4, 1.3), (3.8, 1.3)]


def pipe_piece(bent):
    """It turns about y.  Open towards +x, and towards +z or -x."""
    def make():
        model = Model()
        reach = SOCKET - .012
        pipe(model, [(reach, 0, 0), (0, 0, 0), (0, 0, reach) if bent else (-reach, 0, 0)], PIPE, 'hazard_yellow', 'brass')
        turned(model, [(-OFF_WALL, .04), (.13, .04)], (0, 0, 0), 'brass', 6)
        return model
    return make


def pipe_wall():
    """The fixed pipes between the sockets, with some dead ends, from the floor to a valve at x = 5.2 and on to a gate."""
    model = Model()

    def run(*points, paint='steel_blue'):
        pipe(model, [(x, y, OFF_WALL) for x, y in points], PIPE, paint, 'brass' if paint == 'steel_blue' else 'iron')

    s = SOCKET
    run((-4.9, 0), (-4.9, 1.3), (-3.6 - s, 1.3))
    run((-3.6, 1.3 + s), (-3.6, 2.45), (-2.1, 2.45), (-2.1, 1.6 + s))
    run((-2.1 + s, 1.6), (-.6 - s, 1.6))
    run((-.6 + s, 1.6), (.9 - s, 1.6))
    run((.9, 1.6 - s), (.9, .45), (2.4, .45), (2.4, 1.3 - s))
    run((2.4 + s, 1.3), (3.8 - s, 1.3))
    run((3.8 + s, 1.3), (6.1, 1.3), (6.1, 5.8), (7.7, 5.8))
    for x, y, way in ((-3.6, 1.3, -1), (-2.1, 1.6, -1), (.9, 1.6, 1), (2.4, 1.3, 1)):
        run((x, y + way * s), (x, y + way * .7), paint='burnt')
    for x, y in SOCKETS:
        model.add(lathe([(0, .4), (.03, .38)], 16, (x, y, 0)), 'enamel')
    model.add(box((.36, .36, .36), (5.2, 1.3, OFF_WALL), .05), 'steel_red')
    model.add(lathe([(.4, .09), (.46, .09), (.46, .025), (.58, .025)], 6, (5.2, 1.3, 0)), 'brass')
    for x, y in ((-4.9, 1.62), (6.1, 2)):
        gauge(model, (x, y, OFF_WALL + .06), .14)
    model.add(strut((-4.9, 1.3, OFF_WALL), (-4.9, 1.55, OFF_WALL + .07), .04), 'brass')
    return model


def pump():
    """4.2 m along z, 2 m wide: motor, flywheel and the snail, whose pipe rises to the main at 4.6 m."""
    model = Model()
    model.add(dice(box((1.7, .3, 4.2), (0, .15, 0), .04), .7), 'concrete_dark')
    block(model, (1.1, .35, 1.3), (0, .3, 1.2), 'iron', .03)
    model.add(lathe([(.5, .3), (.6, .55), (1.75, .55), (1.92, .36), (1.96, 0)], 14, (0, 1.2, 0)), 'pump_green', smooth=40)
    for z in (.7, 1.0, 1.3, 1.6):
        model.add(lathe([(z, .58), (z + .06, .58)], 14, (0, 1.2, 0)), 'brass' if z in (.7, 1.6) else 'pump_green', smooth=40)
    model.add(ring(.08, .04, (0, 1.83, 1.15)), 'iron')
    model.add(lathe([(-.9, .08), (.6, .08)], 8, (0, 1.2, 0)), 'steel', smooth=60)
    block(model, (.9, .4, .8), (0, .3, -1.1), 'iron', .03)
    model.add(lathe([(-1.6, .3), (-1.5, .62), (-1.3, .82), (-.9, .82), (-.7, .62), (-.55, .2)], 16, (0, 1.2, 0)), 'pump_green', smooth=50)
    model.add(lathe([(-1.13, .87), (-1.07, .87)], 16, (0, 1.2, 0)), 'brass', smooth=40)
    pipe(model, [(0, 1.2, -1.55), (0, 1.2, -1.95), (0, .3, -1.95)], .36, 'steel_blue')
    pipe(model, [(0, 1.95, -1.1), (0, 2.9, -1.1)], .4, 'pump_green', 'brass')
    pipe(model, [(0, 2.9, -1.1), (0, 4.6, -1.1), (0, 4.6, -2.6)], .38, 'steel_blue')
    hand_wheel(model, .24, (0, 2.5, -.72), turn(), 'steel_red')
    model.add(strut((0, 2.5, -1), (0, 2.5, -.72), .05), 'brass')
    gauge(model, (0, 3.2, -.93), .14)
    return model


def flywheel():
    """It turns about y."""
    model = Model()
    model.add(lathe([(-.09, .72), (-.09, .86), (.09, .86), (.09, .72), (-.09, .72)], 20, turn=UPRIGHT, caps=OPEN), 'steel_red', smooth=40)
    turned(model, [(-.14, .17), (.14, .17)], (0, 0, 0), 'brass', caps=CLOSED)
    for i in range(6):
        model.add(strut((0, 0, 0), turn(yaw=i * 60) @ Vector((0, 0, .76)), .09), 'steel_red')
    return model


def hall_frame():
    """What a hall of 11.2 x 6.6 x 16 m has above the heads: girders, a crane, and the main along the west wall."""
    model = Model()
    for z in (-6, -2, 2, 6):
        for y in (5.85, 6.53):
            model.add(dice(box((11.2, .12, .18), (0, y, z)), 1.4), 'iron')
        for i in range(8):
            model.add(strut((i * .7, 5.85 + i % 2 * .68, z), (i * .7 + .7, 6.53 - i % 2 * .68, z), .06), 'iron', mirror=True)
    model.add(dice(box((.2, .25, 16), (4.9, 5.65, 0)), 2), 'iron', mirror=True)
    model.add(dice(box((10, .35, .3), (0, 5.38, -.4), .02), 1.2), 'hazard_yellow')
    model.add(box((.6, .4, .5), (1.4, 5.05, -.4), .04), 'steel_red')
    model.add(strut((1.4, 4.9, -.4), (1.4, 3.5, -.4), .03), 'gun_light')
    model.add(box((.2, .26, .12), (1.4, 3.42, -.4), .03), 'hazard_yellow')
    model.add(ring(.1, .045, (1.4, 3.2, -.4), sides=8), 'steel')
    for start, end in ((-8, -3.2), (-3.2, .6), (.6, 8)):
        pipe(model, [(-5, 4.6, start), (-5, 4.6, end)], .7, 'steel_blue')
    return model


def roof():
    """Over the hall, with its ridge along z; and the chimney beside it."""
    model = Model()
    model.add(plate([(-6, 0), (6, 0), (0, 2.8)], -8.4, 8.4), 'bricks')
    model.add(plate([(-6.5, -.25), (0, 2.8), (0, 3.02), (-6.5, -.03)], -8.8, 8.8), 'rock_dark', mirror=True)
    for z in (-8.46, 8.4):
        model.add(lathe([(0, .75), (.06, .75)], 14, (0, 1.1, z)), 'concrete')
        model.add(lathe([(-.01, .58), (.07, .58)], 14, (0, 1.1, z)), 'dock_window')
        for roll in (0, 90):
            model.add(box((.05, 1.2, .1), (0, 1.1, z + .03), turn=turn(roll=roll)), 'iron')
    model.add(box((12.2, .25, 17), (0, -.1, 0), .03), 'concrete')
    turned(model, [(-3.5, 1.05), (-1.5, 1.05), (-1.3, .85), (9, .55), (9.1, .72), (9.6, .72), (9.7, .5)], (7.6, 0, -4.6), 'bricks', 8)
    return model


def boiler():
    """2 m wide and 3.6 m long, its fire door towards +z."""
    model = Model()
    block(model, (1.9, .8, 3.3), (0, 0, -.1), 'bricks')
    model.add(lathe([(-1.8, .5), (-1.65, .95), (1.6, .95), (1.72, .8), (1.75, 0)], 16, (0, 1.4, 0)), 'iron', smooth=40)
    for z in (-1.3, -.4, .5, 1.4):
        model.add(lathe([(z, .975), (z + .1, .975)], 16, (0, 1.4, 0)), 'copper', smooth=40)
    panel(model, (.8, .55, .08), (0, 1.05, 1.73), 'gun_dark', .02)
    for i in range(5):
        panel(model, (.08, .34, .01), (i * .135 - .27, 1.05, 1.81), 'firebox')
    gauge(model, (.2, 1.85, 1.73), .17)
    pipe(model, [(-.45, 1.5, 1.7), (-.45, 1.5, 1.86), (-.45, 2, 1.86), (-.45, 2, 1.65)], .06, 'brass', 'brass')
    pipe(model, [(0, 2.3, -1), (0, 3.2, -1)], .6, 'burnt')
    pipe(model, [(0, 2.3, .9), (0, 2.85, .9), (-1.3, 2.85, .9)], .18, 'copper')
    return model


# ---------------------------------------------------------------- the keeper's things
def keepers_desk():
    model = Model()
    model.add(box((1.6, .05, .75), (0, .795, 0), .012), 'stock_wood')
    model.add(box((.4, .77, .68), (.57, .385, 0), .01), 'stock_wood_dark', mirror=True)
    model.add(box((.76, .5, .03), (0, .52, -.3)), 'stock_wood_dark')
    pile(model, (-.55, .82, -.1), ('fabric_blue', 'paper', 'card'))
    cup(model, (-.3, .82, .15))
    turned(model, [(0, .09), (.02, .015), (.3, .015)], (.55, .82, -.18), 'brass')
    turned(model, [(.28, .15), (.4, .07)], (.55, .82, -.18), 'lampshade', 10)
    model.part('Drawer', (0, .68, .35))
    model.add(box((.72, .17, .03), (0, .68, .35), .008), 'wood', part='Drawer')
    model.add(box((.2, .03, .04), (0, .68, .38), .008), 'brass', part='Drawer')
    model.add(box((.68, .015, .58), (0, .62, .05)), 'paper', part='Drawer')
    model.add(box((.015, .12, .58), (.34, .68, .05)), 'wood', mirror=True, part='Drawer')
    return model


def workbench():
    """2.4 x 0.9 x 0.7 m, under a board of tools."""
    model = Model()
    model.add(dice(box((2.4, .08, .7), (0, .86, .35), .012), .5), 'wood')
    model.add(box((2.2, .04, .56), (0, .25, .35)), 'wood_dark')
    for z in (.08, .62):
        model.add(box((.09, .82, .09), (1.08, .41, z)), 'wood_dark', mirror=True)
    model.add(dice(box((2.3, 1, .03), (0, 1.6, .015)), .4), 'painted')
    for i in range(5):
        model.add_model(wrench(), (-.95 + i * .15, 1.65, .045), turn(yaw=90, pitch=-90), .9 + i * .16)
    for x in (.15, .45):
        model.add(box((.035, .45, .03), (x, 1.6, .05)), 'wood')
        model.add(box((.17, .07, .06), (x, 1.84, .06), .01), 'iron')
    model.add(plate([(0, 0), (.07, 0), (.16, .6), (0, .6)], .03, .036, (.8, 1.2, 0)), 'steel')
    panel(model, (.17, .15, .03), (.88, 1.86, .03), 'signal', .02)
    block(model, (.2, .16, .32), (-.95, .9, .56), 'steel_blue', .02)
    block(model, (.55, .22, .26), (.5, .27, .4), 'steel_red', .02)
    bottle(model, (1, .9, .2))
    return model


def axe_case():
    """0.6 x 1.2 m round its origin; its shutter slides up."""
    model = Model()
    panel(model, (.6, 1.2, .02), (0, 0, 0), 'enamel')
    model.add(box((.04, 1.2, .2), (.3, 0, .1), .008), 'steel_red', mirror=True)
    for y in (-.6, .6):
        model.add(box((.64, .04, .2), (0, y, .1), .008), 'steel_red')
    model.part('Shutter', (0, 0, .215))
    model.add(box((.64, 1.22, .024), (0, 0, .215), .008), 'steel_red', part='Shutter')
    for outline in ([(-.025, -.42), (.025, -.42), (.025, .4), (-.025, .4)], [(-.16, .3), (.03, .25), (.2, .16), (.2, .43), (.03, .36)]):
        model.add(plate(outline, .225, .229 + len(outline) * .001), 'sight', part='Shutter')
    return model


ASSETS = {
    'Steel_Door_Red': Asset(steel_door, SMALL), 'Steel_Door_Green': Asset(steel_door, SMALL, repaint={'steel_red': 'pump_green'}),
    'Steel_Frame': Asset(door_frame, SMALL), 'Lift_Gate': Asset(sluice_gate, SMALL), 'Lift_Gate_Frame': Asset(sluice_frame, SMALL),
    'Vent_Door': Asset(vent_door, SMALL), 'Cage_Panel': Asset(cage_panel, {'reach': .02}),
    'Barred_Window': Asset(barred_window(1.2, 1.1), SMALL), 'Barred_Window_Tall': Asset(barred_window(1.8, 3.3), SMALL),
    'Fuse_Box': Asset(fuse_box, SMALL), 'Keypad': Asset(keypad, SMALL), 'Push_Button': Asset(push_button, SMALL),
    'Live_Wires': Asset(live_wires, SMALL), 'Wire_Feed': Asset(wire_feed, SMALL), 'Wire_Holders': Asset(wire_holders, SMALL),
    'Cage_Lamp': Asset(cage_lamp, SMALL), 'Pipe_Bend': Asset(pipe_piece(True), SMALL), 'Pipe_Straight': Asset(pipe_piece(False), SMALL),
    'Pipe_Wall': Asset(pipe_wall, SMALL), 'Flywheel': Asset(flywheel, SMALL), 'Pump_Hall_Frame': Asset(hall_frame, LARGE),
    'Pump_House_Roof': Asset(roof, LARGE), 'Keepers_Desk': Asset(keepers_desk, {'reach': .1, 'on_ground': True}),
    'Axe_Case': Asset(axe_case, SMALL),
    **with_levels('Switchboard', switchboard, MACHINE, .2), **with_levels('Transformer', transformer, MACHINE, .2),
    **with_levels('Water_Pump', pump, MACHINE, .3), **with_levels('Steam_Boiler', boiler, MACHINE, .3),
    **with_levels('Keepers_Workbench', workbench, MACHINE, .3),
}
