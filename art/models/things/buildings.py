"""Houses, walls and what people climb on.  Origin on the ground under the middle."""
import bmesh

from kit.asset import Asset, with_levels
from kit.maths import turn
from kit.model import Model
from kit.shapes import box, dice, face_outwards, lathe, move, plate, prism
from models.things.props import digits

FOLDER = 'buildings'

WALL = .18                  # thickness, metres
DOOR = 1.04, 2.04           # width and height of the hole; the way through is 1.0 x 2.0 m
WINDOW = 1.2, 1.05
RISER, TREAD = .2, .3       # of all stairs


# ---------------------------------------------------------------- houses
def house(half_width=3.0, half_depth=2.4, height=2.7):
    """One room under a tiled roof; the door is at the back (-z)."""
    model = Model()
    front_window, side_window = (-.6, .6, .9, 1.95), (-.5, .5, .9, 1.95)
    door, left_window, right_window = (-.5, .5, 0, 2.1), (1.3, 2.3, .9, 1.95), (-2.3, -1.3, .9, 1.95)
    wall(model, 2 * half_width, height, (0, 0, -half_depth), 0, [door, left_window, right_window])
    wall(model, 2 * half_width, height, (0, 0, half_depth), 0, [front_window])
    wall(model, 2 * half_depth - WALL, height, (half_width - WALL / 2, 0, 0), 90, [side_window])
    wall(model, 2 * half_depth - WALL, height, (-half_width + WALL / 2, 0, 0), 90, [])
    roof(model, half_width, half_depth, height)
    return model


def hut(trim=True):
    """Two rooms, 8 x 5 m, with a floor 0.1 m above the ground.

    The way leads in at the front (+z), through the inner wall and out at the back.  Doors hang at TagDoor1 to 3, panes
    stand at TagWindow1 to 6 and lamps hang at TagLamp1 and 2.  trim: frames, roof tiles and what else nobody bumps into.
    """
    model = Model()
    half_width, half_depth, height, inner = 4.0, 2.5, 2.7, .8
    floor = .1
    door = DOOR[0] / 2

    def window(x):
        return x - WINDOW[0] / 2, x + WINDOW[0] / 2, floor + .85, floor + .85 + WINDOW[1]

    def hole(x):
        return x - door, x + door, 0, floor + DOOR[1]

    paint = 'render'
    sides = 2 * half_depth - WALL
    wall(model, 2 * half_width, height, (0, 0, half_depth), 0, [hole(-1.1), window(-2.8), window(2.4)], paint, trim)
    wall(model, 2 * half_width, height, (0, 0, -half_depth), 0, [hole(2.6), window(-1.6)], paint, trim)
    wall(model, sides, height, (half_width - WALL / 2, 0, 0), 90, [window(.2)], paint, trim)
    wall(model, sides, height, (-half_width + WALL / 2, 0, 0), 90, [window(-1.0), window(1.0)], paint, trim)
    wall(model, sides, height, (inner, 0, 0), 90, [hole(.9)], paint, trim)

    model.add(dice(box((2 * half_width - .02, floor, 2 * half_depth - .02), (0, floor / 2, 0)), .8),
              lambda _, normal: 'planks' if normal.y > .5 else 'concrete_dark')
    for x, z in ((-1.1, half_depth + .32), (2.6, -half_depth - .32)):
        model.add(box((1.5, floor, .5), (x, floor / 2, z), .015), 'concrete')
    model.add(dice(box((2 * half_width - .1, .06, 2 * half_depth - .1), (0, height - .03, 0)), .8), 'planks')
    if trim:
        for x in (-3, -1.9, -.2, 1.9, 3):
            model.add(box((.12, .16, 2 * half_depth - WALL), (x, height - .13, 0), .012), 'wood_dark')
        for room in ((-half_width + WALL, inner - WALL / 2), (inner + WALL / 2, half_width - WALL)):
            skirting(model, *room, half_depth - WALL / 2, floor)
        roof(model, half_width, half_depth, height)
    else:
        slope = [(-half_depth - .35, height - .05), (0, height + 1.62), (half_depth + .35, height - .05)]
        model.add(prism(slope, -half_width - .35, half_width + .35), 'tile')

    # The leaves open inwards, into the room that lies at the hinge's -z once they hang.
    for number, at in enumerate(((-1.1 - door, floor, half_depth), (inner, floor, -.9 + door),
                                 (2.6 - door, floor, -half_depth)), 1):
        model.mount(f'TagDoor{number}', at)
    sill = floor + .85
    for number, at in enumerate(((-2.8, sill, half_depth), (2.4, sill, half_depth), (-1.6, sill, -half_depth),
                                 (half_width - WALL / 2, sill, -.2), (-half_width + WALL / 2, sill, 1.0),
                                 (-half_width + WALL / 2, sill, -1.0)), 1):
        model.mount(f'TagWindow{number}', at)
    for number, x in enumerate(((inner - half_width) / 2, (inner + half_width) / 2), 1):
        model.mount(f'TagLamp{number}', (x, height - .06, 0))
    return model


def skirting(model, left, right, depth, floor):
    """A dark line of wood along the foot of a room's long walls, left out where the doors are."""
    doors = {1: (-1.1 - .6, -1.1 + .6), -1: (2.6 - .6, 2.6 + .6)}
    for side in (-1, 1):
        edges = [left, *(min(max(edge, left), right) for edge in doors[side]), right]
        for start, end in (edges[:2], edges[2:]):
            if end - start > .05:
                model.add(box((end - start, .10, .02), ((start + end) / 2, floor + .05, side * (depth - .01))),
                          'wood_dark')


def wall(model, width, height, at, yaw, holes, paint='plaster', trim=True):
    """Boxes round the holes, which are given as left, right, lower and upper edge; each gets its frame."""
    def place(shape):
        return move(shape, at, turn(yaw=yaw))

    edges = sorted({-width / 2, width / 2, *(x for hole in holes for x in hole[:2])})
    for left, right in zip(edges, edges[1:]):
        hole = next((hole for hole in holes if hole[0] <= left and hole[1] >= right), None)
        for low, high in [(0, hole[2]), (hole[3], height)] if hole else [(0, height)]:
            if high - low > .01:
                piece = box((right - left, high - low, WALL), ((left + right) / 2, (low + high) / 2, 0))
                model.add(place(dice(piece, .8)), lambda centre, _: 'concrete_dark' if centre.y < .3 else paint)
    if trim:
        for hole in holes:
            frame(model, place, *hole, glass=paint == 'plaster')


def frame(model, place, left, right, low, high, glass):
    """Lintel and posts; a window, whose lower edge is above the floor, gets a sill and bars, and perhaps a pane."""
    x, y, width, height = (left + right) / 2, (low + high) / 2, right - left, high - low
    into = .008                 # the hole: in one plane with the wall's edges the frame would flicker

    def beam(size, at, paint='wood', bevel=.01):
        model.add(place(box(size, at, bevel)), paint)

    beam((width + .16, .10, WALL + .08), (x, high + .05 - into, 0))
    beam((.08, height, WALL + .08), (left - .04 + into, y, 0))
    beam((.08, height, WALL + .08), (right + .04 - into, y, 0))
    if low > .2:
        beam((width + .24, .07, WALL + .14), (x, low - .035 + into, 0))
        if glass:
            beam((width, height, .02), (x, y, 0), 'glass', bevel=0)
        beam((.04, height, .05), (x, y, 0), bevel=0)
        beam((width, .04, .05), (x, y, 0), bevel=0)


def roof(model, half_width, half_depth, height):
    """Gables, six rows of tiles on each side, the ridge and a chimney."""
    model.add(prism([(-half_depth, height), (0, height + 1.5), (half_depth, height)], -half_width, half_width),
              'plaster')
    eaves = half_depth + .35
    for side in (-1, 1):
        for row in range(6):
            z = eaves - (row + .5) * eaves / 6
            y = height + 1.62 - z / half_depth * 1.5
            tiles = box((2 * half_width + .7, .08, .56), (0, y, side * z), .012, turn(pitch=side * 29))
            model.add(tiles, 'tile', smooth=30)
    model.add(box((2 * half_width + .72, .12, .26), (0, height + 1.66, 0), .03), 'tile')
    model.add(box((.55, 1.3, .55), (1.6, height + 1.3, .8), .03), 'concrete_dark')
    model.add(box((.66, .12, .66), (1.6, height + 1.95, .8), .02), 'concrete')


def door():
    """A leaf for a way of 1.0 x 2.0 m.  The origin is at the foot of the hinge, the leaf reaches to +x."""
    model = Model()
    width, height = 1.03, 2.03
    for i in range(5):
        model.add(box((width / 5 - .003, height, .04), (.005 + (i + .5) * width / 5, height / 2, 0), .006), 'wood')
    for y in (.28, 1.0, 1.72):
        for z in (-.03, .03):
            model.add(box((width - .08, .13, .025), (.02 + width / 2, y, z), .006), 'wood_dark')
    for z in (-.05, .05):
        model.add(box((.05, .16, .012), (.94, 1.06, z), .004), 'iron')
        model.add(lathe([(-.055, .016), (.055, .016)], 6, (.90, 1.08, z * 1.5), turn(yaw=90)), 'brass')
    for y in (.28, 1.72):
        model.add(lathe([(-.08, .018), (.08, .018)], 6, (0, y, 0), turn(pitch=90)), 'iron')
    return model


def window_pane():
    """Fits the windows of the hut; stands on its origin."""
    model = Model()
    model.add(box((*WINDOW, .012), (0, WINDOW[1] / 2, 0)), 'glass')
    return model


# ---------------------------------------------------------------- the way through the yard
def kerb():
    """A paved step across a path, 5 m wide, 3 m long and 0.2 m high."""
    model = Model()
    model.add(dice(box((4.7, .19, 2.7), (0, .095, 0)), 1), 'paving')
    for side in (-1, 1):
        for i in range(5):
            model.add(box((.985, .2, .25), (-2 + i, .1, side * 1.375), .02), 'concrete')
        for i in range(2):
            model.add(box((.25, .2, 1.235), (side * 2.375, .1, (i - .5) * 1.25), .02), 'concrete')
    return model


def stairs(steps=8, width=2.8):
    """Rise to +z in steps of 0.2 m; the upper edge of the last one is at the end, 0.9 m behind the middle at 1.6 m."""
    model = Model()
    length = steps * TREAD
    for i in range(steps):
        depth = length - i * TREAD
        model.add(box((width - .02, RISER, depth), (0, (i + .5) * RISER - .01, length / 2 - depth / 2), 0), 'concrete_dark')
        model.add(box((width, .05, TREAD + .03), (0, (i + 1) * RISER - .025, -length / 2 + (i + .5) * TREAD - .019), .012),
                  'concrete')
    return model


def ramp(rise=1.6, run=3.6, width=2.8):
    """Rises to +z by 24 degrees."""
    model = Model()
    outline = [(-run / 2, 0), (run / 2, rise), (run / 2, 0)]
    model.add(dice(prism(outline, -width / 2, width / 2), 1), lambda _, normal: 'planks' if normal.y > .5 else 'concrete')
    return model


def bridge(trim=True):
    """A ramp up (from -z), a platform 1.6 m high with a view, and stairs down (to +z); 9 m long."""
    model = Model()
    width, height, run, platform, steps = 2.8, 1.6, 3.6, 3.0, 8
    foot = -(run + platform + steps * TREAD) / 2
    top, end = foot + run, foot + run + platform
    outline = [(foot, 0), (top, height), (end, height)]
    for i in range(steps - 1):
        z, y = end + (i + 1) * TREAD, height - (i + 1) * RISER
        outline += [(z - TREAD, y), (z, y)]
    outline += [(outline[-1][0], 0)]
    model.add(dice(prism(outline, -width / 2, width / 2), 1.4),
              lambda centre, normal: 'planks' if normal.y > .5 and centre.z < end else 'concrete')
    if not trim:
        for side in (-1, 1):
            model.add(box((.08, 1.0, platform), (side * (width / 2 - .06), height + .5, (top + end) / 2)), 'wood')
        return model
    for i in range(steps - 1):
        model.add(box((width + .02, .05, .06), (0, height - (i + 1) * RISER - .022, end + (i + 1) * TREAD - .022), .01),
                  'concrete_dark')
    model.add(box((width + .02, .07, .08), (0, height - .03, end - .035), .012), 'wood_dark')
    for side in (-1, 1):
        x = side * (width / 2 - .06)
        for z in (top + .08, (top + end) / 2, end - .08):
            model.add(box((.10, 1.05, .10), (x, height + .53, z), .012), 'wood_dark')
        model.add(box((.07, .09, platform), (x, height + 1.0, (top + end) / 2), .01), 'wood')
        model.add(box((.05, .09, platform - .1), (x, height + .52, (top + end) / 2), .01), 'wood')
        model.add(box((.10, .09, 4.0), (side * (width / 2 - .04), height / 2 + .04, (foot + top) / 2), .01,
                      turn(pitch=-23.96)), 'wood_dark')
    return model


def jump_wall():
    """Beams between posts: 4 m wide, 1.1 m high, flat on top."""
    model = Model()
    for i in range(4):
        model.add(box((4.0, .262, .34), (0, .131 + i * .262, 0), .03), 'wood')
    model.add(box((4.06, .052, .42), (0, 1.074, 0), .012), 'wood_dark')
    for x in (-1.7, 0, 1.7):
        for z in (-.20, .20):
            model.add(box((.14, 1.04, .08), (x, .52, z), .012), 'wood_dark')
    return model


def pipe():
    """4 m long, to be crouched through along z: 1.35 m high and flat on top inside, with a wall on both sides."""
    model = Model()
    inner = [(-.85, 0), (-.85, .95), (-.60, 1.35), (.60, 1.35), (.85, .95), (.85, 0)]
    outer = [(-1.08, 0), (-1.08, 1.05), (-.72, 1.60), (.72, 1.60), (1.08, 1.05), (1.08, 0)]
    model.add(dice(tunnel(inner, outer, -2, 2), 1), 'concrete', smooth=1)
    for z in (-1.93, -.65, .65, 1.93):
        rim = [(x * 1.07, y * 1.035) for x, y in outer]
        model.add(tunnel(outer, rim, z - .09, z + .09), 'concrete_dark', smooth=1)
    for side in (-1, 1):
        model.add(dice(box((1.5, 1.9, .4), (side * 1.80, .95, 0)), .8), 'bricks')
        model.add(box((1.56, .10, .50), (side * 1.80, 1.95, 0), .015), 'concrete')
        corner = [(side * x, y) for x, y in ((.60, 1.59), (.73, 1.59), (1.06, 1.0), (1.06, 1.9), (.60, 1.9))]
        model.add(plate(corner, -.2, .2), 'bricks')
    model.add(box((1.3, .32, .4), (0, 1.74, 0)), 'bricks')
    model.add(box((2.1, .10, .50), (0, 1.95, 0), .015), 'concrete')
    return model


def tunnel(inner, outer, start, end):
    """A shell between two outlines of (x, y) points, open below, from z = start to z = end."""
    shape = bmesh.new()
    rings = [[shape.verts.new((x, y, z)) for x, y in outline] for z in (start, end) for outline in (inner, outer)]
    near_inner, near_outer, far_inner, far_outer = rings
    for i in range(len(inner) - 1):
        k = i + 1
        shape.faces.new((near_inner[i], near_inner[k], far_inner[k], far_inner[i]))
        shape.faces.new((near_outer[i], near_outer[k], far_outer[k], far_outer[i]))
        shape.faces.new((near_inner[i], near_inner[k], near_outer[k], near_outer[i]))
        shape.faces.new((far_inner[i], far_inner[k], far_outer[k], far_outer[i]))
    for i in (0, -1):
        shape.faces.new((near_inner[i], near_outer[i], far_outer[i], far_inner[i]))
    face_outwards(shape)
    return shape


# ---------------------------------------------------------------- the range, the gate
def shooting_stand(trim=True):
    """A roof over five places, 14 x 4 m, open to the targets (+z); its floor is 0.1 m high."""
    model = Model()
    half, depth = 7.0, 2.0
    model.add(dice(box((2 * half, .1, 2 * depth), (0, .05, 0)), 1),
              lambda _, normal: 'planks' if normal.y > .5 else 'wood_dark')
    posts = -6.8, -3.9, -1.3, 1.3, 3.9, 6.8                     # between the places
    for x in posts:
        model.add(box((.16, 2.9, .16), (x, 1.55, depth - .2), .015), 'wood_dark')
        model.add(box((.16, 2.4, .16), (x, 1.30, -depth + .2), .015), 'wood_dark')
    for left, right in zip(posts, posts[1:-1]):                 # the way in is at the right end
        for i in range(5):
            model.add(box((right - left - .16, .19, .05), ((left + right) / 2, .22 + i * .2, -depth + .2), .008), 'wood')
    slope = 8.3
    if not trim:
        model.add(box((14.6, .16, 5.0), (0, 2.86, 0), turn=turn(pitch=-slope)), 'wood')
        return model
    for z in (-1.8, 1.8):
        model.add(box((14.2, .16, .14), (0, 2.74 + z * .146, z), .012), 'wood')
    for i in range(9):
        model.add(box((.09, .13, 4.9), (-6.8 + i * 1.7, 2.86, 0), .01, turn(pitch=-slope)), 'wood_dark')
    for i in range(7):
        z = -2.16 + i * .72
        model.add(box((14.6, .05, .78), (0, 2.965 + z * .146, z), .01, turn(pitch=-slope + 2.5)), 'tile')
    for i, x in enumerate((-5.2, -2.6, 0, 2.6, 5.2), 1):         # numbers of the places, seen from behind them
        sign = Model()
        sign.add(box((.36, .30, .03), bevel=.01), 'paper')
        digits(sign, str(i), (0, 0, .02), .19, 'signal')
        model.add_model(sign, (x, 2.93, 1.71), turn(yaw=180))                 # on the front beam
    return model


def gate():
    """Two brick posts and a beam, for a gap of 4.4 m.  The leaves hang at TagLeaf1 and TagLeaf2, front +z."""
    model = Model()
    for side in (-1, 1):
        x = side * 2.6
        model.add(dice(box((.8, 3.5, .8), (x, 1.75, 0)), .8), 'bricks')
        model.add(box((.94, .12, .94), (x, 3.54, 0), .02), 'concrete')
        model.add(box((.90, .30, .90), (x, .15, 0), .02), 'concrete_dark')
        model.add(lathe([(3.60, .12), (3.66, .20), (3.84, .20), (3.98, .10), (4.0, 0)], 10, (x, 0, 0), turn(pitch=-90)),
                  'lamp', smooth=50)
        model.mount('TagLeaf1' if side < 0 else 'TagLeaf2', (side * 2.2, .08, 0))
    model.add(box((4.6, .12, .12), (0, 3.34, 0), .012), 'iron')
    model.add(box((4.6, .12, .12), (0, 2.70, 0), .012), 'iron')
    model.add(box((3.6, .56, .06), (0, 3.02, 0), .012), 'scarf')
    model.mount('TagText', (0, 3.02, .04))
    return model


def gate_leaf():
    """2.1 x 2.4 m of steel.  The origin is at the foot of the hinge, the leaf reaches to +x."""
    model = Model()
    width, height = 2.12, 2.4
    for x in (.05, width - .04):
        model.add(box((.08, height, .08), (x, height / 2, 0), .01), 'iron')
    for y in (.06, 1.0, height - .04):
        model.add(box((width - .1, .08, .06), (width / 2, y, 0), .01), 'iron')
    model.add(box((width - .16, .86, .03), (width / 2, .53, 0), .006), 'car')
    for i in range(8):
        model.add(box((.03, 1.3, .03), (.24 + i * .235, 1.68, 0)), 'iron')
    return model


def solid(make):
    """The collider of a building: the same shapes without trim."""
    return Asset(lambda: make(trim=False), {'reach': .01, 'rays': 4}, smallest_part=.001, collider=True)


GROUND = {'reach': 1.2, 'on_ground': True}
ASSETS = {
    'House': Asset(house, GROUND),
    **with_levels('Hut', hut, {'reach': 1.0, 'strength': .65, 'on_ground': True}, .3), 'Hut_Collider': solid(hut),
    'Door': Asset(door, {'reach': .1}),
    'Window_Pane': Asset(window_pane, {'reach': .1}),
    'Kerb': Asset(kerb, {'reach': .2, 'on_ground': True}), 'Ramp': Asset(ramp, GROUND), 'Stairs': Asset(stairs, GROUND),
    'Bridge': Asset(bridge, GROUND), 'Bridge_Collider': solid(bridge),
    'Jump_Wall': Asset(jump_wall, {'reach': .3, 'on_ground': True}), 'Pipe': Asset(pipe, GROUND),
    'Shooting_Stand': Asset(shooting_stand, GROUND), 'Shooting_Stand_Collider': solid(shooting_stand),
    'Gate': Asset(gate, {'reach': .6, 'on_ground': True}), 'Gate_Leaf': Asset(gate_leaf, {'reach': .1}),
}
