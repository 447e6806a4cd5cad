"""Things on walls that the game moves: the hands of clocks, cameras that look round."""
from kit.asset import Asset
from kit.maths import Vector
from kit.model import Model
from kit.shapes import box, lathe

FOLDER = 'props'


def clock_hands():
    """For a dial of 1 m radius that looks along +z; at twelve o'clock."""
    model = Model()
    model.add(lathe([(0, .07), (.07, .06)], 12), 'ink')
    for name, length, width, depth in (('hour', .56, .1, .015), ('minutes', .86, .065, .035), ('seconds', .9, .022, .055)):
        part = 'rotation_axis_pointer_' + name
        model.part(part, (0, 0, 0), loose=True)
        model.add(box((width, length + .14, .014), (0, length / 2 - .07, depth)), 'fabric_red' if name == 'seconds' else 'ink', part=part)
    return model


def security_camera():
    """On a bracket at a wall behind it (-z), looking slightly down along +z."""
    model = Model()
    model.add(box((.14, .2, .03), (0, 0, .015), .01), 'steel')
    model.add(box((.05, .05, .22), (0, .03, .13), .008), 'steel')
    head = Vector((0, 0, .24))
    model.part('Head', head, loose=True)
    model.add(lathe([(0, .03), (.05, .03)], 10, head + Vector((0, -.01, 0))), 'steel', part='Head')
    model.add(box((.13, .11, .30), head + Vector((0, -.06, .06)), .012), 'paper', part='Head')
    model.add(box((.17, .015, .36), head + Vector((0, .005, .08)), .004), 'paper', part='Head')
    model.add(box((.09, .08, .02), head + Vector((0, -.06, .215)), .004), 'gun_dark', part='Head')
    model.add(box((.02, .02, .01), head + Vector((.045, -.02, .225))), 'fabric_red', part='Head')
    return model


ASSETS = {
    'Clock_Hands': Asset(clock_hands, {'reach': .05}),
    'Clock_Hands_Gilt': Asset(clock_hands, {'reach': .05}, repaint={'ink': 'gold', 'fabric_red': 'gold'}),
    'Security_Camera': Asset(security_camera, {'reach': .15}),
}
