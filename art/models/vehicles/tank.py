"""The battle tank.  Front along +z, origin 0.6 m above the road.

Turret and gun have their z upwards and their x along the barrel: the turret turns about z, the gun about y.
"""
import math

import bmesh

from kit.asset import Asset, with_lookalikes
from kit.coachwork import ORIGIN_HEIGHT, rectangle
from kit.maths import FORWARD, RIGHT, UP, Vector, turn, turn_between
from kit.model import Model
from kit.shapes import OPEN, box, dice, finish, join_rings, lathe, move, prism
from kit.struts import strut

FOLDER = 'vehicles'

UPRIGHT, SIDEWAYS = turn(pitch=-90), turn(yaw=90)
Z_UP = turn_between(FORWARD, RIGHT, UP, FORWARD)
DECK = 1.42
RING = Vector((0, DECK, .15))
TRUNNION = Vector((0, 1.86, 1.15))
TRACK_X, TRACK_WIDTH, TRACK_THICK = 1.27, .56, .07
PICTURE_LENGTH = 3.2            # metres of track that its texture shows
ROAD_WHEELS = [(z, .44, .37) for z in (1.7, .85, 0, -.85, -1.7)]        # z, y, radius
IDLER, SPROCKET = (2.55, .76, .28), (-2.55, .74, .3)


def tank():
    """6 m long without the gun, 3.2 m wide."""
    model = Model()
    model.parts[''] = Vector((0, ORIGIN_HEIGHT, 0))
    for add_part in (hull, track_guards, engine_deck, turret, turret_fittings, gun):
        add_part(model)
    for side, name in ((1, 'Right'), (-1, 'Left')):
        for i, place in enumerate((IDLER, *ROAD_WHEELS, SPROCKET)):
            wheel(model, f'wheel{name}{i}', side, *place, toothed=place is SPROCKET)
        track(model, 'track' + name, side * TRACK_X)
    return model


def hull(model):
    side_view = [(-2.55, .42), (-2.85, .85), (-2.8, DECK), (1.65, DECK), (2.9, .92), (2.35, .42)]
    model.add(dice(prism(side_view, -.98, .98, .03), 1), 'drab', smooth=20)
    model.add(dice(prism([(-2.75, 1.16), (-2.7, DECK - .005), (1.62, DECK - .005), (2.25, 1.16)], .9, 1.2, .03), 1.2), 'drab', mirror=True)
    slope = turn(pitch=21.8)
    model.add(lathe([(0, .27), (.05, .25), (.07, 0)], 10, (-.45, 1.33, 1.87), slope @ UPRIGHT), 'drab_dark')
    for i in range(3):          # spare links
        model.add(box((.5, .05, .15), (.4, 1.34 - i * .068, 1.9 + i * .17), .012, slope), 'iron')
    model.add(box((1.7, .1, .04), (0, 1.12, 2.5), .01, turn(pitch=35)), 'drab_dark')
    lamp = lathe([(-.08, .05), (-.03, .095), (.04, .1), (.06, 0)], 8, (.78, 1.25, 2.38))
    model.add(lamp, lambda centre, _: 'lamp' if centre.z > 2.425 else 'drab_dark', mirror=True, smooth=45)
    for z, y in ((2.8, .78), (-2.82, .72)):
        model.add(box((.07, .16, .2), (.6, y, z), .025), 'iron', mirror=True)


def track_guards(model):
    """Plates over the tracks, with skirts, lockers and tools."""
    top = [(-2.98, .98), (-2.8, 1.18), (2.65, 1.18), (2.98, 1.0)]
    model.add(dice(prism(top + [(z * .99, y - .035) for z, y in top[::-1]], .97, 1.6, .008), 1.4), 'drab', mirror=True)
    for i in range(5):
        back = -2.35 + i * .95
        outline = rectangle(back, back + .93, .8, 1.16)
        if i == 4:
            outline[3] = (back + .6, .8)
        model.add(prism(outline, 1.58, 1.62, .01), 'drab_dark' if i % 2 else 'drab', mirror=True)
        model.add(box((.025, .05, .12), (1.625, 1.11, back + .46)), 'iron', mirror=True)
    for z, length in ((.9, .9), (-1.9, 1.1)):
        model.add(box((.36, .24, length), (1.39, 1.3, z), .025), 'drab_dark', mirror=True)
        model.add(box((.375, .03, .06), (1.39, 1.36, z)), 'iron', mirror=True)
    model.add(lathe([(-.55, .1), (-.5, .14), (.5, .14), (.55, .1)], 8, (1.4, 1.31, -.45)), 'tarpaulin', smooth=60)
    model.add(strut((-1.42, 1.21, -1.1), (-1.42, 1.21, 0), .045, 6), 'wood', smooth=70)
    model.add(box((.2, .025, .3), (-1.42, 1.2, .1), .008), 'iron')
    model.add(box((.14, .08, .04), (1.35, 1.12, -2.9), .008), 'tail_lamp', mirror=True)


def engine_deck(model):
    """Louvres, silencers and a beam to pull it out of the mud."""
    model.add(box((.74, .04, 1), (.44, DECK + .015, -2.1), .01), 'gun_dark', mirror=True)
    for i in range(6):
        model.add(box((.7, .02, .09), (.44, DECK + .045, -2.5 + i * .16), turn=turn(pitch=25)), 'drab_dark', mirror=True)
    model.add(lathe([(-.3, .07), (-.27, .15), (.27, .15), (.3, .07)], 8, (.52, 1.2, -2.95), SIDEWAYS), 'burnt', mirror=True, smooth=50)
    model.add(strut((.7, 1.2, -2.95), (.7, 1.36, -3.16), .1, 6, (False, True)),
              lambda centre, _: 'hole' if centre.z < -3.15 else 'burnt', mirror=True, smooth=70)
    model.add(strut((-1.05, .93, -2.95), (1.05, .93, -2.95), .18, 7, (True, True)),
              lambda _, normal: 'wood_cut' if abs(normal.x) > .9 else 'bark', smooth=60)


def turret(model):
    model.part('turret_ring', RING, turn=Z_UP)
    model.add(lathe([(0, 1), (.1, .96)], 16, RING, UPRIGHT, caps=OPEN), 'gun_dark', part='turret_ring', smooth=40)
    model.part('tag_turret', RING, turn=Z_UP, parent='turret_ring', loose=True)
    half = [(.42, 1.2), (1.02, .62), (1.14, -.2), (.92, -1.15), (.62, -1.55)]
    plan = half + [(-x, z) for x, z in half[::-1]]
    shape = bmesh.new()
    join_rings(shape, [[shape.verts.new(RING + Vector((x * wide, y, z * long - back))) for x, z in plan]
                       for y, wide, long, back in ((.09, .86, .84, -.1), (.3, 1, 1, 0), (.78, .76, .86, .1))])
    model.add(finish(shape, .03), 'drab', smooth=20, part='tag_turret')


def turret_fittings(model):
    """Cupola with a machine gun, hatch, smoke pots, stowage, aerial and the unit's stripes."""
    def add(shape, paint, **more):
        model.add(move(shape, RING), paint, part='tag_turret', **more)

    add(lathe([(0, .38), (.15, .36), (.18, .3), (.24, .24), (.26, 0)], 12, (.38, .77, -.35), UPRIGHT), 'drab', smooth=30)
    for i in range(6):
        add(move(box((.14, .06, .04), (0, 0, .36)), (.38, .86, -.35), turn(yaw=i * 60)), 'lens')
    add(lathe([(0, .29), (.05, .28), (.07, 0)], 10, (-.4, .77, -.3), UPRIGHT), 'drab_dark')
    add(box((.2, .03, .03), (-.4, .86, -.3)), 'iron')
    add(box((.26, .17, .26), (-.35, .85, .5), .025), 'drab_dark')
    add(box((.18, .09, .02), (-.35, .86, .63)), 'lens')
    add(strut((.38, .9, .05), (.38, 1.1, .08), .05), 'gun_dark')
    add(box((.08, .1, .4), (.38, 1.14, .05), .012), 'gun_dark')
    add(strut((.38, 1.15, .2), (.38, 1.18, .85), .04, 6, (False, True)), 'gun_dark', smooth=70)
    add(box((.16, .12, .1), (.5, 1.11, .1), .01), 'drab_dark')
    for i in range(3):
        foot = Vector((.92 + i * .02, .45, .5 - i * .15))
        add(strut(foot, foot + Vector((.14, .2, .16)), .1, 6, (False, True)), 'drab_dark', mirror=True, smooth=70)
    for z in (-.3, -.5):
        add(box((.012, .36, .11), (1.014 + (z + .2) * .21, .53, z - .04), turn=turn(yaw=12, roll=29)), 'livery_white', mirror=True)
    for y in (.34, .62):
        rail = [(-.85, y, -1.2), (-.7, y, -1.9), (.7, y, -1.9), (.85, y, -1.2)]
        for start, end in zip(rail, rail[1:]):
            add(strut(start, end, .035), 'drab_dark')
    for x in (.7, .23):
        add(strut((x, .33, -1.9), (x, .63, -1.9), .03), 'drab_dark', mirror=True)
    add(box((1.4, .02, .42), (0, .33, -1.69)), 'drab_dark')
    add(box((.66, .36, .32), (-.3, .52, -1.7), .08), 'sack_dark', smooth=60)
    for x in (.22, .46):
        add(box((.19, .42, .3), (x, .55, -1.71), .03), 'drab_dark' if x < .3 else 'scarf')
    add(strut((-.6, .75, -1.1), (-.64, 2.1, -1.3), .014), 'gun_dark')
    add(strut((-.6, .75, -1.1), (-.603, .9, -1.12), .06, 6), 'gun_dark')


def gun(model):
    """The muzzle is 3.3 m before the trunnion."""
    model.part('tag_gun', TRUNNION, turn=Z_UP, parent='tag_turret', loose=True)
    model.add(lathe([(-.42, .2), (-.38, .3), (.38, .3), (.42, .2)], 12, TRUNNION, SIDEWAYS), 'drab_dark', smooth=40, part='tag_gun')
    barrel = [(.2, .21), (.55, .16), (.58, .115), (1.6, .1), (1.66, .14), (2.1, .14), (2.16, .092), (2.95, .082)]
    model.add(lathe(barrel, 12, TRUNNION, caps=OPEN), 'drab', smooth=32, part='tag_gun')
    brake = [(2.92, .08), (2.96, .135), (3.06, .135), (3.08, .1), (3.14, .1), (3.16, .135), (3.3, .125), (3.3, .07)]
    model.add(lathe(brake, 12, TRUNNION), lambda centre,
              normal: 'hole' if normal.z > .9 and (centre - TRUNNION).xy.length < .02 else 'iron',
              smooth=32, part='tag_gun')


def wheel(model, name, side, z, y, radius, toothed):
    hub = Vector((side * TRACK_X, y, z))
    model.part(name, hub, loose=True)
    facing = turn(yaw=90 * side)
    profile = [(-.2, radius), (.22, radius), (.23, radius - .05), (.16, radius - .08), (.18, .1), (.26, .07), (.26, 0)]
    model.add(lathe(profile, 14, hub, facing),
              lambda centre, _: 'drab' if (centre - hub).yz.length < radius - .05 else 'iron' if toothed else 'tyre', smooth=30, part=name)
    for i in range(5):
        model.add(move(box((.03, .07, .07), (side * .165, radius * .52, 0)), hub, turn(pitch=i * 72)), 'hole', part=name)
    for i in range(10 if toothed else 0):
        model.add(move(box((.04, .12, .08), (side * .27, radius, 0), taper=(1, .4)), hub, turn(pitch=i * 36)), 'iron', part=name)


def track(model, name, x):
    """A band round the wheels.  v runs along it, backwards on top, where the skirts hide the seam."""
    bends = [(SPROCKET, 90, 232, 5), (ROAD_WHEELS[-1], 244, 270, 2), (ROAD_WHEELS[0], 270, 294, 2), (IDLER, 304, 450, 5)]
    path = [(Vector((0, IDLER[1] + IDLER[2], 0)), UP)]
    for (z, y, radius), start, end, steps in bends:
        for i in range(steps + 1):
            angle = math.radians(start + (end - start) * i / steps)
            out = Vector((0, math.sin(angle), math.cos(angle)))
            path.append((Vector((0, y, z)) + out * radius, out))
    path.append((path[0][0] + FORWARD * .01, UP))
    shape, rings, places, way = bmesh.new(), [], [], 0
    for (point, out), (before, _) in zip(path, path[:1] + path):
        way += (point - before).length
        corners = ((-1, 0, .12), (-1, 1, 0), (1, 1, 1), (1, 0, .88))
        rings.append([shape.verts.new(point + out * TRACK_THICK * high + RIGHT * (x + across * TRACK_WIDTH / 2)) for across, high,
                      _ in corners])
        places += [(vertex.co.copy(), (u, way / PICTURE_LENGTH)) for vertex, (*_, u) in zip(rings[-1], corners)]
    join_rings(shape, rings)
    model.part(name, (x, ORIGIN_HEIGHT, 0), loose=True, lasting=True,
               uv=lambda point, _: min(places, key=lambda place: (place[0] - point).length)[1])
    model.add(finish(shape), 'track', smooth=40, part=name)


def shell():
    """In flight, with its tracer; the origin is in its middle."""
    model = Model()
    model.add(lathe([(-.22, .055), (.05, .06), (.16, .04), (.25, 0)], 8), 'gun_dark', smooth=50)
    model.add(lathe([(-1.8, 0), (-.4, .06), (-.22, .05)], 6), 'tracer')
    return model


ASSETS = {
    **with_lookalikes('Veh_BattleTank', tank, {'reach': .5, 'rays': 64, 'strength': .85, 'on_ground': True}, 3, 2),
    'Veh_TankShell': Asset(shell, {'reach': .01}),
}
