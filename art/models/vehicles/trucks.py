"""Trucks to drive: one cab in three sizes, and what each carries behind it.  Front along +z, origin 0.6 m above the road."""
import math

from kit.asset import Asset, with_lookalikes
from kit.coachwork import (SHADE, SIDES, SIDEWAYS_HINGE, Coach, Lines, arch, bumper, cab, extras, front_end, rectangle, roof, tail_lamps,
                           wheel_places)
from kit.maths import Vector, turn
from kit.shapes import box, dice, lathe, move, plate, prism
from kit.struts import strut

FOLDER = 'vehicles'

WALL = .05          # of a box body


def chassis(lines, rear_bumper):
    """All but the load: front, a cab that ends behind its doors, bumpers and wheels."""
    car, back = Coach(lines), lines.pillar - .16
    front_end(car)
    cab(car, back)
    roof(car, back - .03)
    car.flank(rectangle(back, lines.pillar, lines.sill, lines.roof - .06), .1, lines.paint, bevel=.025)
    car.panel(prism(rectangle(back + .005, back + .05, lines.sill, lines.roof - .06), .05 - lines.half, lines.half - .05),
              lambda _, normal: 'car_lining' if normal.z > .5 else lines.paint)
    bumper(car, 'bump_front', lines.nose, lines.sill + .16, .16)
    bumper(car, 'bump_rear', lines.tail, rear_bumper, .13)
    wheel_places(car)
    return car


def running_gear(car, bed):
    """What shows under a load that stands above the wheels: frame, mudguards, tank, steps, exhaust and tail lamps."""
    at = car.lines
    for z in (at.tail + .15, at.axles[1] - .7, at.axles[1] + .7, .2):
        car.add(box((2 * at.half - .1, .1, .1), (0, bed - .05, z)), 'underbody')
    car.add(prism(rectangle(at.tail + .02, at.pillar - .2, at.sill, bed - .08), .3, .42), 'underbody', mirror=True)
    guard = arch(at, at.axles[1], .1) + arch(at, at.axles[1], .07)[::-1]
    car.add(prism(guard, at.half - .38, at.half + .03, .006), 'gun_black', mirror=True)
    car.add(box((.38, .3, .015), (at.half - .17, at.sill - .1, at.axles[1] - at.wheel - .09)), 'tyre', mirror=True)
    middle = (at.sill + bed) / 2 - .1
    car.add(lathe([(-.45, .14), (-.41, .21), (.41, .21), (.45, .14)], 10, (at.half - .26, middle, -.25)), at.bright, smooth=40)
    for z in (-.5, 0):
        car.add(lathe([(-.025, .218), (.025, .218)], 10, (at.half - .26, middle, z)), 'gun_black', smooth=40)
    car.add(box((.4, .38, .8), (.25 - at.half, middle, -.25), .025), 'gun_black')
    car.add(box((.2, .03, .6), (at.half - .06, at.sill - .08, (at.pillar + at.cowl) / 2), .008), 'iron', mirror=True)
    for z in (-.27, .27):
        car.add(box((.03, .12, .03), (at.half - .11, at.sill - .03, (at.pillar + at.cowl) / 2 + z)), 'iron', mirror=True)
    tail_lamps(car, at.half - .3, bed - .17, at.tail + .03, (.36, .11))


def box_body(car, side_view, floor, paint):
    """A closed body whose whole back is a hatch, hinged at the top.  Returns half its width."""
    at = car.lines
    half, front, top = at.half + .05, max(z for z, _ in side_view), max(y for _, y in side_view)
    middle, length = (front + at.tail) / 2, front - at.tail
    car.add(dice(prism(side_view, half - WALL, half), .9), paint, mirror=True)
    car.add(dice(box((2 * half + .03, .1, length + .03), (0, top, middle), .035), 1.2), paint, smooth=50)
    for i in range(1, 5):
        car.add(box((2 * half - .3, .03, .06), (0, top + .05, at.tail + length * i / 5), .01), paint)
    car.add(dice(box((2 * half - .02, top - floor, WALL), (0, (top + floor) / 2, front - .03)), .9), paint)
    car.add(dice(box((2 * half - .04, .06, length - .04), (0, floor + .02, middle)), .9), 'gun_light')
    low = side_view[0][1]
    for z in (front - .04, at.tail + .04):
        car.add(box((.16, top - low, .1), (half - .068, (top + low) / 2, z), .025), paint, mirror=True, smooth=50)
    for x in (.2, half - .14):
        car.add(box((.1, .04, .03), (x, top, at.tail - .02)), 'tail_lamp', mirror=True)
    car.part('boot_ok', (0, top - .06, at.tail + .02), turn=SIDEWAYS_HINGE, loose=True)
    car.add(box((2 * half - .31, top - floor - .12, .04), (0, (top + floor) / 2, at.tail + .02), .012), paint, part='boot_ok')
    car.add(box((.3, .035, .04), (0, floor + .22, at.tail - .01), .01), 'chrome', part='boot_ok')
    return half


def decal(car, outline, half, paint, layer=1):
    """A flat sign, given as a side view, on both sides of a body."""
    car.add(prism(outline, half - .002, half + .004 * layer), paint, mirror=True)


def hatch_decal(car, outline, paint, layer=1):
    car.add(plate(outline, car.lines.tail - .004 * layer, car.lines.tail + .002), paint, part='boot_ok')


def disc(centre, radius, corners=16):
    return [(centre[0] + radius * math.cos(i * math.tau / corners), centre[1] + radius * math.sin(i * math.tau / corners))
            for i in range(corners)]


def moved(outline, centre, size):
    return [(centre[0] + a * size, centre[1] + b * size) for a, b in outline]


def delivery_truck():
    """5.8 m long, with a parcel on its box and more of them inside."""
    lines = Lines(half=1, sill=.46, belt=1.36, roof=2.06, nose=2.82, nose_height=1.2, cowl=1.6, header=1.38, pillar=.58, tail=-2.8,
                  axles=(2.18, -1.55), wheel=.42, lean=.12, tail_round=0)
    car, floor, top = chassis(lines, .56), 1, 2.7
    running_gear(car, floor)
    half = box_body(car, rectangle(lines.tail, .34, floor, top), floor, 'enamel')
    for low, high, paint in ((1.1, 1.36, 'coach'), (1.41, 1.46, 'coach_shade')):
        decal(car, rectangle(lines.tail + .1, .24, low, high), half, paint)
        hatch_decal(car, rectangle(.17 - half, half - .17, low + .2 * (low < 1.2), high), paint)
    parcel_sign(lambda *shape: decal(car, shape[0], half, *shape[1:]), (-.72, 2.06), .48)
    parcel_sign(lambda *shape: hatch_decal(car, *shape), (0, 2.05), .4)
    for i, length in enumerate((1.1, .8, .95)):
        decal(car, moved([(0, 0), (0, .1), (-length, .1), (-length - .08, 0)], (-1.32, 2.24 - i * .22), 1), half, 'coach')
    for x, y, z, size in ((-.5, 0, -.2, .8), (.45, 0, -.15, .7), (-.45, .8, -.2, .55), (.5, 0, -1.3, .65), (.5, .65, -1.3, .4),
                          (-.5, 0, -2, .5)):
        car.add(box((size,) * 3, (x, floor + .05 + y + size / 2, z), .012, turn(yaw=z * 20)), 'card')
    for x, width, paint in ((.74, .26, 'coach'), (.53, .05, 'coach_shade')):       # the roof is what its driver sees most of
        car.add(dice(box((width, .034, 3), (x, top + .052, -1.23)), 1), paint, mirror=True)
    car.add(box((.5, .07, .4), (0, top + .07, -.02), .025), 'steel')
    extras(car, (-1.1, top + .06), .6, (lines.tail + .22, top + .05), .75)
    return car


def parcel_sign(put, centre, size):
    """A box, seen over one corner, on a disc."""
    put(disc(centre, size), 'coach', 1)
    for outline, paint in (([(0, .06), (-.55, .34), (0, .62), (.55, .34)], 'enamel'),
                           ([(-.03, 0), (-.58, .28), (-.58, -.36), (-.03, -.66)], 'polymer'),
                           ([(.03, 0), (.58, .28), (.58, -.36), (.03, -.66)], 'polymer_dark')):
        put(moved(outline, centre, size), paint, 2)


def ambulance():
    """White and red, 5.3 m long, with a stretcher behind the hatch.  Only a thin line shows the car's own colour."""
    lines = Lines(half=.98, sill=.34, belt=1.22, roof=1.92, nose=2.52, nose_height=1.04, cowl=1.4, header=1.04, pillar=.3, tail=-2.55,
                  axles=(1.92, -1.35), wheel=.36, lean=.16, tail_round=0, paint='livery_white', door_paint='livery_white',
                  roof_paint='livery_white', seats='fabric_blue')
    car, floor, top, front = chassis(lines, .5), .8, 2.36, .12
    side_view = [(lines.tail, .46), (lines.tail, top), (front, top), (front, lines.sill), *arch(lines, lines.axles[1]), (-2.1, lines.sill)]
    half = box_body(car, side_view, floor, 'livery_white')
    car.add(prism(arch(lines, lines.axles[1], .12) + arch(lines, lines.axles[1], .07)[::-1], half - .36, half + .025), 'gun_black',
            mirror=True)
    car.add(prism(rectangle(lines.tail + .1, front, .4, floor), -.66, .66), 'underbody')
    for z in (lines.tail + .03, front - .03):
        car.add(box((2 * half - .04, floor - .42, .05), (0, (floor + .5) / 2, z)), 'livery_white')
    tail_lamps(car, half - .07, 1.1, lines.tail - .01, (.09, .42))
    ambulance_livery(car, half, front)
    stretcher(car, floor)
    beacons(car, Vector((0, top + .05, front - .2)))
    return car


def ambulance_livery(car, half, front):
    at = car.lines
    for low, high, paint in ((.86, 1.06, 'livery_red'), (2.16, 2.24, 'livery_red'), (1.09, 1.11, 'coach')):
        decal(car, rectangle(at.tail + .1, front - .1, low, high), half, paint)
        hatch_decal(car, rectangle(.17 - half, half - .17, low + .02 * (low < 1), high), paint)
    for side, letter in SIDES:
        car.stripe(at.pillar + .02, at.cowl - .02, .86, 1.06, 'livery_red', side, 'door_' + letter)
    car.flank([(at.cowl + .03, .86), (at.cowl + .03, 1.06), (at.nose - .36, .9), (at.nose - .36, .86)], .02, 'livery_red', proud=.006,
              bevel=0)
    cross = rectangle(-1, 1, -3, 3), rectangle(-3, 3, -1, 1)
    decal(car, disc((-1.72, 1.63), .42), half, 'livery_red')
    hatch_decal(car, disc((0, 1.36), .19), 'livery_red')
    for bar in cross:
        decal(car, moved(bar, (-1.72, 1.63), .095), half, 'livery_white', 2)
        hatch_decal(car, moved(bar, (0, 1.36), .043), 'livery_white', 2)
        car.add(prism(moved(bar, (0, 0), .11), 0, .008, turn=turn(roll=90), at=(0, 2.446, -1.35)), 'livery_white')
    for margin, paint, layer in ((.03, 'gun_black', 1), (0, 'glass', 2)):
        decal(car, rectangle(-.95 - margin, -.2 + margin, 1.45 - margin, 1.95 + margin), half, paint, layer)
        for x in (-.74, .1):
            hatch_decal(car, rectangle(x - margin, x + .64 + margin, 1.64 - margin, 2.04 + margin), paint, layer)
    car.add(prism(disc((0, 0), .5), 0, .004, turn=turn(roll=90), at=(0, 2.446, -1.35)), 'livery_red')


def stretcher(car, floor):
    car.add(box((.6, .1, 1.9), (-.2, floor + .5, -1.3), .035), 'orange', smooth=50)
    car.add(box((.44, .09, .3), (-.2, floor + .59, -.55), .035), 'gauze', smooth=50)
    for z in (-2, -.6):
        car.add(box((.5, .42, .04), (-.2, floor + .24, z)), 'steel')
    car.add(box((.36, 1, 1.6), (.78, floor + .55, -.85), .02), 'enamel_mint')


def beacons(car, foot):
    name = 'ambulance_lamp'
    car.part(name, foot, loose=True)
    car.add(box((1.7, .05, .26), foot + Vector((0, .025, 0)), .015), 'chrome', part=name)
    car.add(box((.6, .11, .2), foot + Vector((0, .1, 0)), .025), 'livery_white', part=name)
    for x, paint in ((-.58, 'beacon_red'), (.58, 'beacon_blue')):
        car.add(box((.5, .16, .24), foot + Vector((x, .13, 0)), .04, taper=(.92, .8)), paint, smooth=50, part=name)


def military_truck(covered=True):
    """6.3 m long, with benches under a tarpaulin."""
    lines = Lines(half=1.1, sill=.64, belt=1.62, roof=2.3, nose=3.06, nose_height=1.5, cowl=1.65, header=1.54, pillar=.62, tail=-2.95,
                  axles=(2.32, -1.6), wheel=.51, lean=.07, tail_round=0, paint='drab', door_paint='drab', roof_paint='drab',
                  bright='drab_dark', seats='seat')
    car, floor = chassis(lines, .7), 1.2
    running_gear(car, floor)
    troop_bed(car, floor, .36)
    if covered:
        tarpaulin(car, floor + .56, .36)
    for side, letter in SIDES:
        for size, proud, paint in ((.2, .005, 'livery_white'), (.13, .009, 'livery_red')):
            car.flank(moved([(0, 1), (1, 0), (0, -1), (-1, 0)], (1.14, 1.2), size), .02, paint, side, proud, 'door_' + letter, bevel=0)
    for x in (.2, .58):         # a guard before the grille
        car.add(box((.05, .62, .05), (x, 1.14, lines.nose + .07), .01), 'drab_dark', part='bump_front', mirror=True)
    car.add(box((1.22, .05, .05), (0, 1.45, lines.nose + .07), .01), 'drab_dark', part='bump_front')
    car.add(strut((-1.08, 1.3, .41), (-1.08, 2.55, .41), .1, 8, (False, True)), lambda _, normal: 'hole' if normal.y > .9 else 'burnt',
            smooth=60)
    return car


def troop_bed(car, floor, front):
    """Boards between steel posts.  The tailboard is hinged at its foot, and so turns the other way."""
    at = car.lines
    middle, length = (front + at.tail) / 2, front - at.tail
    car.add(dice(box((2 * at.half + .06, .08, length), (0, floor + .03, middle), .01), .9), 'drab_dark')
    for i in range(3):
        y = floor + .16 + i * .18
        car.add(dice(box((.04, .17, length), (at.half, y, middle), .01), 1.2), 'drab', mirror=True)
        car.add(box((2 * at.half, .17, .04), (0, y, front - .02), .01), 'drab')
    for i in range(5):
        car.add(box((.07, .64, .08), (at.half + .02, floor + .3, at.tail + .04 + (length - .08) * i / 4), .012), 'drab_dark', mirror=True)
    car.add(box((.36, .05, length - .3), (at.half - .24, floor + .48, middle), .012), 'wood', mirror=True)
    for x, y, z in ((-.25, 0, -.1), (.3, 0, -.3), (0, .42, -.15), (.1, 0, -2.2)):
        car.add(box((.52, .42, .8), (x, floor + .28 + y, z), .015, turn(yaw=x * 30)), 'gun_olive_dark')
    car.part('boot_ok', (0, floor + .08, at.tail), turn=turn(roll=90), loose=True)
    for i in range(3):
        car.add(box((2 * at.half - .06, .17, .04), (0, floor + .17 + i * .18, at.tail + .01), .01), 'drab', part='boot_ok')
    car.add(box((.08, .53, .03), (.65, floor + .35, at.tail - .02), .008), 'drab_dark', part='boot_ok', mirror=True)


def tarpaulin(car, foot, front):
    """Cloth that sags between five hoops; it is rolled up at the back."""
    at = car.lines
    right = [(at.half + .035, foot), (at.half + .02, foot + .78), (at.half - .14, foot + 1.02), (at.half - .5, foot + 1.12)]
    outside = right + [(-x, y) for x, y in right[::-1]]
    inside = [(x * .975, foot + (y - foot) * .975) for x, y in outside]
    bay = (front - at.tail) / 4
    for i in range(4):
        cloth = dice(plate(outside + inside[::-1], at.tail + i * bay, at.tail + (i + 1) * bay), bay / 2)
        for vertex in cloth.verts:
            sag = math.sin((vertex.co.z - at.tail) / bay * math.pi) ** 2 * min(1, (vertex.co.y - foot) * 2)
            vertex.co.x *= 1 - .035 * sag
            vertex.co.y -= .045 * sag * (vertex.co.y - foot)
        car.add(cloth, 'tarpaulin', smooth=45)
        car.add(box((.012, .3, .04), (at.half + .035, foot - .04, at.tail + (i + .5) * bay)), 'strap', mirror=True)
    seam = [(x * 1.01, foot + (y - foot) * 1.012) for x, y in outside]
    for i in range(5):
        car.add(plate(seam + inside[::-1], at.tail + i * bay - .03, at.tail + i * bay + .03), 'tarpaulin_dark', smooth=45)
    car.add(plate(inside, front - .02, front), 'tarpaulin')
    roll = lathe([(-.92, .07), (-.88, .11), (0, .12), (.88, .11), (.92, .07)], 8, turn=turn(yaw=90))
    car.add(move(roll, (0, foot + .93, at.tail - .03)), 'tarpaulin_dark', smooth=60)


ASSETS = {
    **with_lookalikes('Veh_DeliveryTruck', delivery_truck, SHADE, 3, 2),
    'Veh_DeliveryTruck_LOD2': Asset(delivery_truck, SHADE, lookalike=4),        # its parcels cost some too
    **with_lookalikes('Veh_Ambulance', ambulance, SHADE, 3, 2),
    **with_lookalikes('Veh_MilitaryTruck', military_truck, SHADE, 3, 2),
    **with_lookalikes('Veh_QuayTruck', lambda: military_truck(covered=False), SHADE, 3, 2,
                      repaint={'drab': '2F7F8C', 'drab_dark': '3B3F42'}),
}
