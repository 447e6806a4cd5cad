"""What lies below the pump house: vaults, stairs, the drain and the turbine.  What hangs on a wall has its origin there and faces +z."""
from math import cos, pi, sin

from kit.asset import Asset
from kit.household import block, panel, turned
from kit.maths import turn
from kit.model import Model
from kit.shapes import box, dice, lathe, plate, prism
from kit.struts import strut
from models.arenas.pump_house import CLOSED, LARGE, MACHINE, OFF_WALL, PIPE, SMALL, SOCKET, gauge, pipe, stripes
from models.things.map_items import hand_wheel
from models.town.towers import FLAT

FOLDER = 'maps/PumpHouse'

BAY, VAULT, SPRING = 4, 4.6, 2.5            # from pier to pier; floor to ceiling; where the arches begin


def arch():
    """Spans a bay along x."""
    model, radius, pieces = Model(), BAY / 2 - .35, 10
    curve = [(radius * cos(pi * i / pieces), SPRING + radius * sin(pi * i / pieces)) for i in range(pieces + 1)]
    for (x0, y0), (x1, y1) in zip(curve, curve[1:]):
        model.add(plate([(x0, y0), (x0, VAULT), (x1, VAULT), (x1, y1)], -.3, .3), 'bricks')
    model.add(box((.3, .42, .68), (0, SPRING + radius + .15, 0), taper=(1.3, 1)), 'concrete')
    return model


def vaults():
    """Three bays along x and four along z, round the origin.  The outer piers stand half in the walls."""
    model, xs, zs = Model(), range(-6, 7, BAY), range(-8, 9, BAY)
    for x in xs:
        for z in zs:
            model.add(dice(box((.72, VAULT, .72), (x, VAULT / 2, z)), 1.2), 'bricks')
            block(model, (.84, .9, .84), (x, 0, z), 'rock_dark', .04)
            model.add(box((.78, .2, .78), (x, SPRING - .1, z), taper=(1.15, 1.15)), 'concrete')
            if x < xs[-1]:
                model.add_model(arch(), (x + BAY / 2, 0, z))
            if z < zs[-1]:
                model.add_model(arch(), (x, 0, z + BAY / 2), turn(yaw=90))
    return model


def stairs(run, rise, width, trim=True):
    """They climb along +z from the origin.  One walks on a ramp; the steps are only seen."""
    def make():
        model, count = Model(), round(rise / .18)
        if not trim:
            model.add(prism([(0, 0), (run, rise), (run, 0)], -width / 2, width / 2), 'cast')
            return model
        for i in range(count):
            top, front = rise * (i + 1) / count, run * i / count
            block(model, (width, top, run / count), (0, 0, front + run / count / 2), 'concrete_dark')
            block(model, (width, .012, .05), (0, top, front + .025), 'hazard_yellow')
        side = width / 2 - .06
        model.add(strut((side, 1, 0), (side, rise + 1, run), .05, 6, CLOSED), 'iron', smooth=60, mirror=True)
        for share in (0, .5, 1):
            model.add(strut((side, rise * share, run * share), (side, rise * share + 1, run * share), .04), 'iron', mirror=True)
        return model
    return make


def drain_pipes():
    """From the floor at x = 2.4 past four sockets to a valve at x = -2.6, with some dead ends."""
    model, s = Model(), SOCKET

    def run(*points, paint='steel_blue'):
        pipe(model, [(x, y, OFF_WALL) for x, y in points], PIPE, paint, 'brass' if paint == 'steel_blue' else 'iron')

    run((2.4, 0), (2.4, 1.2 - s))
    run((2.4 - s, 1.2), (1.2 + s, 1.2))
    run((1.2, 1.2 + s), (1.2, 2.4), (0, 2.4), (0, 1.5 + s))
    run((0, 1.5 - s), (0, .4), (-1.2, .4), (-1.2, 1.5 - s))
    run((-1.2 - s, 1.5), (-3.3, 1.5), (-3.3, 0))
    run((2.4, 1.2 + s), (2.4, 1.9), paint='burnt')
    run((1.2, 1.2 - s), (1.2, .5), paint='burnt')
    run((-1.2, 1.5 + s), (-1.2, 2.2), paint='burnt')
    for x, y in ((2.4, 1.2), (1.2, 1.2), (0, 1.5), (-1.2, 1.5)):
        model.add(lathe([(0, .4), (.03, .38)], 16, (x, y, 0)), 'enamel')
    model.add(box((.36, .36, .36), (-2.6, 1.5, OFF_WALL), .05), 'steel_red')
    model.add(lathe([(.4, .09), (.46, .09), (.46, .025), (.58, .025)], 6, (-2.6, 1.5, 0)), 'brass')
    gauge(model, (-3.3, .9, OFF_WALL + .06), .14)
    return model


def turbine():
    """An upright generator, 2.8 m across, and the pipe that feeds it from +x."""
    model = Model()
    turned(model, [(0, 1.45), (.3, 1.45), (.34, 1.4)], (0, 0, 0), 'concrete_dark', 16)
    turned(model, [(.3, 1.2), (1.45, 1.2), (1.75, .8), (1.8, .45), (2.3, .45), (2.4, .3)], (0, 0, 0), 'pump_green', 16)
    for y in (.45, 1.35):
        turned(model, [(y, 1.24), (y + .09, 1.24)], (0, 0, 0), 'brass', 16)
    for i in range(16):
        model.add(box((.2, .5, .05), (1.18 * sin(i * pi / 8), .95, 1.18 * cos(i * pi / 8)), turn=turn(yaw=i * 22.5)), 'gun_dark')
    turned(model, [(2.3, .09), (3.6, .09)], (0, 0, 0), 'steel')
    pipe(model, [(.7, .9, -.9), (1.1, .9, -1.7), (1.1, 3.6, -1.7)], .6, 'steel_blue')
    gauge(model, (0, 2.05, .44), .16)
    hand_wheel(model, .24, (-.6, 1.7, .85), turn(), 'steel_red')
    return model


def main_switch():
    """A slate of 1 x 1.4 m.  Its lever hangs down, and is thrown up about x."""
    model = Model()
    panel(model, (1, 1.4, .08), (0, .15, 0), 'gun_dark', .02)
    stripes(model, 1, (0, -.46, .086))
    for x in (-.25, .25):
        gauge(model, (x, .62, .08), .14, -50)
    model.part('Lever', (0, 0, .16))
    for x in (-.18, 0, .18):
        for y in (0, .3):
            panel(model, (.09, .11, .1), (x, y, .08), 'porcelain', .01)
        model.add(box((.02, .42, .045), (x, -.19, .17)), 'copper', part='Lever')
        model.add(strut((x, .85, .04), (x, 2.3, .04), .05, 6), 'tyre', smooth=60)
    model.add(strut((-.26, -.42, .17), (.26, -.42, .17), .07, 8, CLOSED), 'steel_red', smooth=60, part='Lever')
    return model


def alarm_horn():
    model = Model()
    panel(model, (.34, .34, .14), (0, 0, 0), 'steel_red', .02)
    model.add(lathe([(.14, .06), (.34, .09), (.5, .24), (.36, .06), (.36, 0)], 10), 'steel', smooth=50)
    return model


def floor_grate():
    """1.2 m square, over the light of the cellar."""
    model = Model()
    block(model, (1.3, .01, 1.3), (0, 0, 0), 'iron')
    block(model, (1.1, .014, 1.1), (0, 0, 0), 'coals')
    for i in range(7):
        block(model, (.07, .04, 1.2), (i * .18 - .54, 0, 0), 'iron')
        block(model, (1.2, .03, .05), (0, 0, i * .18 - .54), 'iron')
    return model


def oil_lantern():
    model = Model()
    turned(model, [(0, .075), (.05, .075), (.07, .04)], (0, 0, 0), 'steel_red')
    turned(model, [(.07, .035), (.13, .055), (.21, .035)], (0, 0, 0), 'lantern_flame')
    turned(model, [(.21, .065), (.25, .03), (.28, .03)], (0, 0, 0), 'steel_red', caps=CLOSED)
    for start, end in (((.07, .05, 0), (.075, .24, 0)), ((.075, .24, 0), (0, .36, 0))):
        model.add(strut(start, end, .012, 3), 'iron', mirror=True)
    return model


ASSETS = {
    'Cellar_Vaults': Asset(vaults, {'reach': 1.2}),
    'Cellar_Stairs': Asset(stairs(8, 4.6, 1.8), LARGE), 'Cellar_Stairs_Collider': Asset(stairs(8, 4.6, 1.8, False), FLAT, collider=True),
    'Cellar_Steps': Asset(stairs(1.8, 1, 2.2), LARGE), 'Cellar_Steps_Collider': Asset(stairs(1.8, 1, 2.2, False), FLAT, collider=True),
    'Drain_Pipes': Asset(drain_pipes, LARGE), 'Turbine': Asset(turbine, MACHINE), 'Main_Switch': Asset(main_switch, SMALL),
    'Alarm_Horn': Asset(alarm_horn, SMALL), 'Floor_Grate': Asset(floor_grate, FLAT), 'Oil_Lantern': Asset(oil_lantern, FLAT),
}
