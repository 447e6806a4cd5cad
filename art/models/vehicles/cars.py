"""Saloons to drive.  Front along +z, origin 0.6 m above the road."""
from dataclasses import replace

from kit.asset import with_lookalikes
from kit.coachwork import (SHADE, SIDES, SIDEWAYS_HINGE, WING, Coach, Lines, arch, bumper, cab, extras, front_end, outer, rectangle,
                           roof, seat, tail_lamps, wheel_house, wheel_places)
from kit.maths import Vector, turn
from kit.shapes import box, lathe, prism
from kit.struts import strut

FOLDER = 'vehicles'

SALOON = Lines(half=.88, sill=.25, belt=.95, roof=1.52, nose=2.02, nose_height=.83, cowl=.78, header=.34, pillar=-.36, tail=-2.08,
               axles=(1.32, -1.2), lean=.26)
DECK = -1.46, .95           # where the rear window meets the boot
ROOF_END = -1.04


def passenger_car():
    """A two-door saloon, 4.3 m long."""
    car = saloon(SALOON)
    waist_line(car, .79, .812, 'chrome')
    taxi_sign(car)
    return car


def saloon(lines):
    car = Coach(lines)
    front_end(car)
    cab(car, -.8)
    rear_cabin(car)
    rear_end(car)
    bumper(car, 'bump_front', lines.nose, .43)
    bumper(car, 'bump_rear', lines.tail, .45)
    wheel_places(car)
    extras(car, (-.42, lines.roof), .42, (lines.tail + .2, .915), .56, 'boot_ok')
    return car


def rear_cabin(car):
    at = car.lines
    eaves, foot = at.roof - .06, at.belt - .01
    roof(car, ROOF_END - .04)
    car.flank(rectangle(at.pillar - .07, at.pillar, foot, eaves), .06, at.roof_paint)
    car.flank([(DECK[0] - .03, foot), (ROOF_END - .02, eaves), (ROOF_END + .2, eaves), (DECK[0] + .34, foot)], .09, at.roof_paint)
    for side, letter in SIDES:
        window = [(DECK[0] + .32, at.belt), (at.pillar - .06, at.belt), (at.pillar - .06, eaves), (ROOF_END + .18, eaves)]
        car.side_pane('glass_side_' + letter, window, side)
    car.cross_pane('glass_rear', DECK, (ROOF_END, eaves), at.half - .08)
    seat(car, 0, -.8, 1.16, headrest=False)
    car.panel(prism(rectangle(DECK[0], -1.16, at.sill, at.belt - .03), WING - at.half - .03, at.half - WING + .03), 'car_carpet')


def rear_end(car):
    """Rear wings, and a boot with a spare wheel in it."""
    at = car.lines
    top = [(at.tail, .8), (at.tail + .08, .9), (at.tail + .55, .945)]
    wing = [(at.tail + .2, at.sill), (at.tail, at.sill + .16), *top, (DECK[0], at.belt), (at.pillar, at.belt), (at.pillar, at.sill),
            *arch(at, at.axles[1])]
    car.flank(wing, WING, outer(at.paint, 'car_carpet'), bevel=.03)
    wheel_house(car, at.axles[1])
    half = at.half - WING
    car.panel(prism(rectangle(at.tail + .012, at.tail + .1, at.sill + .1, .79), -half - .03, half + .03), at.paint)
    car.panel(prism(rectangle(DECK[0] - .07, DECK[0] + .02, .88, at.belt - .003), -half - .03, half + .03), at.paint)
    car.piece('boot_ok', (0, .945, DECK[0] - .08), SIDEWAYS_HINGE)
    lid = [*top[:2], (DECK[0] - .08, .948), (DECK[0] - .08, .91), (at.tail + .1, .865), (at.tail + .05, .8)]
    car.panel(prism(lid, .006 - half, half - .006, .01), lambda _, normal: 'underbody' if normal.y < -.5 else at.paint, 'boot_ok')
    car.panel(box((.2, .025, .025), (0, .83, at.tail + .012), .006), 'chrome', 'boot_ok')
    spare = [(0, .2), (.03, .235), (.13, .235), (.16, .2), (.15, .13), (.11, .12), (.12, 0)]
    car.add(lathe(spare, 12, (.2, .36, at.tail + .36), turn(pitch=-90)), lambda centre, _: 'steel' if .46 < centre.y < .5 and
            abs(centre.x - .2) < .13 and abs(centre.z - at.tail - .36) < .13 else 'tyre', smooth=50)
    car.add(box((.3, .26, .2), (-.34, .42, at.tail + .34), .02), 'steel_red')
    tail_lamps(car, .6, .69, at.tail, (.4, .12))
    car.add(strut((-.5, .26, at.tail + .4), (-.5, .26, at.tail - .04), .06, 6, (False, True)),
            lambda _, normal: 'hole' if normal.z < -.9 else 'steel', smooth=70)
    car.add(strut((-.74, .92, at.tail + .4), (-.74, 1.55, at.tail + .28), .008), 'chrome')


def waist_line(car, low, high, paint):
    """A band along the side, of which each door takes its share."""
    at = car.lines
    car.stripe(at.tail + .1, at.pillar - .03, low, high, paint)
    car.stripe(at.cowl + .03, at.nose - .34, low, high, paint)
    for side, letter in SIDES:
        car.stripe(at.pillar + .02, at.cowl - .02, low, high, paint, side, 'door_' + letter)


def taxi_sign(car):
    """A lit sign with a chequered band."""
    foot = Vector((0, car.lines.roof, .24))
    car.part('taxiSign', foot, loose=True, lasting=True)
    car.add(box((.56, .03, .2), foot + Vector((0, .015, 0)), .008), 'gun_black', part='taxiSign')
    car.add(box((.5, .16, .13), foot + Vector((0, .11, 0)), .016), 'lampshade', part='taxiSign')
    for i in range(9):
        car.add(box((.046, .046, .136), foot + Vector((i * .046 - .184, .087 + i % 2 * .046, 0))), 'gun_black', part='taxiSign')


def police_car():
    """The saloon in navy and white.  Only a thin line shows the car's own colour."""
    car = saloon(replace(SALOON, paint='livery_navy', door_paint='livery_white', roof_paint='livery_white', seats='glove'))
    waist_line(car, .79, .812, 'coach')
    for side, letter in SIDES:
        badge(car, side, 'door_' + letter)
    push_bar(car)
    light_bar(car)
    return car


def badge(car, side, door):
    """A golden shield with a blue field."""
    shield = [(0, -.15), (-.11, -.05), (-.12, .1), (-.05, .1), (0, .13), (.05, .1), (.12, .1), (.11, -.05)]
    for size, proud, paint in ((1, .005, 'gold'), (.62, .009, 'livery_navy')):
        car.flank([(.2 + z * size, .63 + y * size) for z, y in shield], .02, paint, side, proud, door, bevel=0)


def push_bar(car):
    z = car.lines.nose + .15
    car.add(box((.05, .44, .07), (.3, .56, z), .015), 'gun_black', part='bump_front', mirror=True)
    for y in (.62, .74):
        car.add(strut((-.3, y, z), (.3, y, z), .04, 6), 'gun_black', smooth=70, part='bump_front')


def light_bar(car):
    foot, name = Vector((0, car.lines.roof, .25)), 'policeCarTopLights'
    car.part(name, foot, loose=True)
    car.add(box((1.12, .035, .2), foot + Vector((0, .055, 0)), .01), 'chrome', part=name)
    car.add(box((.06, .05, .16), foot + Vector((.48, .02, 0))), 'gun_black', part=name, mirror=True)
    car.add(box((.22, .1, .19), foot + Vector((0, .12, 0)), .015), 'livery_white', part=name)
    for x, paint in ((-.33, 'beacon_red'), (.33, 'beacon_blue')):
        car.add(box((.42, .12, .2), foot + Vector((x, .13, 0)), .03, taper=(.94, .8)), paint, smooth=50, part=name)


ASSETS = {
    **with_lookalikes('Veh_PassengerCar', passenger_car, SHADE, 3, 2),
    **with_lookalikes('Veh_PoliceCar', police_car, SHADE, 3, 2),
}
