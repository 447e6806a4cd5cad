"""What stands on the town's pavements.  The road is at +z.  Posts reach below their origin, so they suit kerb and square alike."""
from functools import partial

from kit.asset import Asset, with_levels
from kit.maths import Vector, turn
from kit.shapes import OPEN, box, lathe
from kit.shells import on_top
from kit.struts import strut
from kit.timber import standing
from kit.walls import Sheets, bar, disc, near, oblong, spread
from models.country.nature import bends, leaves, levels
from models.country.trees import broadleaf
from models.town.town_centre import poster

FOLDER = 'town'

IRON = 'town_iron'


# ---------------------------------------------------------------- lamps
def lantern(model, x, y):
    model.add(standing([(-.14, .04), (0, .15)], 4, (x, y, 0)), IRON, smooth=1)
    model.add(standing([(0, .13), (.46, .25)], 4, (x, y, 0), caps=OPEN), 'lamp', smooth=1)
    model.add(standing([(.46, .32), (.66, .09), (.86, 0)], 4, (x, y, 0)), IRON, smooth=1)
    for dx, dz in ((-1, -1), (-1, 1), (1, -1), (1, 1)) if near() else ():
        model.add(strut((x + dx * .095, y, dz * .095), (x + dx * .18, y + .46, dz * .18), .03, 3), IRON)


def cast_post(model, height):
    profile = [(0, .2), (.3, .19), (.38, .12), (1, .1), (1.06, .14), (1.16, .07), (height, .045)] if near() else [(0, .14), (height, .045)]
    model.add(standing(profile, 7, caps=(False, True)), 'town_green_iron', smooth=55)


def lamp():
    """4.4 m high."""
    model = Sheets()
    cast_post(model, 3.5)
    model.add(strut((-.35, 3.15, 0), (.35, 3.15, 0), .04), IRON)
    lantern(model, 0, 3.55)
    model.mount('TagLight', (0, 3.7, 0))
    return model


def double_lamp():
    """5.8 m high, with a banner."""
    model = Sheets()
    cast_post(model, 5.4)
    for side in (-1, 1):
        model.add(strut((0, 4.3, 0), (side * .75, 4.75, 0), .05), IRON)
        model.add(strut((0, 4.8, 0), (side * .78, 4.8, 0), .05), IRON)
        lantern(model, side * .75, 4.92)
    model.add(strut((0, 4, 0), (0, 4, -.75), .035), IRON)
    for low, high, paint in ((2.6, 3, 'indigo'), (3, 3.25, 'cotton'), (3.25, 4, 'indigo')):
        model.both_sides([(0, low, -.15), (0, low, -.72), (0, high, -.72), (0, high, -.15)], paint)
    model.mount('TagLight', (0, 5, 0))
    return model


# ---------------------------------------------------------------- signs and signals: these face the traffic, which comes from +z
def pole(model, height, radius=.045):
    model.add(standing([(0, radius), (height, radius)], 6, caps=(False, True)), 'zinc', smooth=70)


def board(model, outline, paint, z=.06):
    model.flat(outline, z, paint)
    model.flat(outline[::-1], z - .005, 'zinc')


def signal_head(model, x, y, lenses):
    """lenses: their paints, upwards."""
    model.add(box((.34, .3 * len(lenses) + .08, .2), (x, y + .15 * len(lenses), .15)), IRON)
    for i, paint in enumerate(lenses):
        model.flat(disc(x, y + .15 + i * .3, .11, 8), .26, paint)
        if near():
            model.both_sides([(x - .13, y + .29 + i * .3, .25), (x + .13, y + .29 + i * .3, .25), (x + .1, y + .26 + i * .3, .42),
                              (x - .1, y + .26 + i * .3, .42)], IRON)


CAUTION = 'town_green', 'neon_amber', 'town_wine'           # at amber: the cars take turns by themselves


def walker(model, y, size, z, paint):
    for start, end in (((0, .1), (.04, .55)), ((0, .1), (-.25, -.5)), ((0, .1), (.28, -.5)), ((.04, .5), (-.3, .15)),
                       ((.04, .5), (.3, .2))):
        model.flat(bar(*((x * size, y + dy * size) for x, dy in (start, end)), size * .16), z, paint)
    model.flat(disc(.05 * size, y + .74 * size, size * .14, 6), z, paint)


def signal():
    model = Sheets()
    pole(model, 3.3, .06)
    signal_head(model, 0, 2.35, CAUTION)
    return model


def signal_mast():
    """Its arm reaches 3.4 m to +x: over the lane, when it stands at the right kerb."""
    model = Sheets()
    pole(model, 6, .09)
    model.add(strut((0, 5.5, 0), (3.4, 5.7, 0), .1, 5), 'zinc', smooth=80)
    model.add(strut((0, 4.6, 0), (1.3, 5.57, 0), .05), 'zinc')
    signal_head(model, 3.2, 5.1, CAUTION)
    signal_head(model, 0, 2.35, CAUTION)
    board(model, oblong(1.8, 5.2, 1.7, .8), 'site_label', .08)
    model.flat(bar((1.3, 5.6), (2.1, 5.6), .14), .1, 'town_letters')
    for side in (-1, 1):
        model.flat([(1.7 + side * .4, 5.38), (1.7 + side * .7, 5.6), (1.7 + side * .4, 5.82)][::side], .1, 'town_letters')
    board(model, [(0, 3.6), (.42, 4.02), (0, 4.44), (-.42, 4.02)], 'town_letters', .1)
    model.flat([(0, 3.76), (.26, 4.02), (0, 4.28), (-.26, 4.02)], .115, 'hazard_yellow')
    return model


def walk_signal():
    model = Sheets()
    pole(model, 2.75)
    signal_head(model, 0, 2.1, ('town_green', 'town_wine'))
    walker(model, 2.23, .12, .27, 'pilot_green')
    model.add(box((.12, .2, .1), (0, 1.15, .07)), 'hazard_yellow')
    return model


def road_sign():
    """Warns of a crossing."""
    model = Sheets()
    pole(model, 3)
    board(model, oblong(0, 2.3, .7, .7), 'site_label')
    model.flat([(-.3, 2.37), (.3, 2.37), (0, 2.93)], .075, 'town_letters')
    walker(model, 2.52, .22, .09, 'ink')
    return model


def finger_post():
    """3.4 m high; the arms hang on it."""
    model = Sheets()
    cast_post(model, 3.25)
    model.add(standing([(3.2, .07), (3.27, .07), (3.36, .09), (3.45, 0)], 7), 'brass', smooth=60)
    return model


def finger(words):
    """An arm of that post, which points to +z; read from both sides."""
    model, height = Sheets(), .15
    end = len(words) * height + .2
    outline = [(.06, .13), (.06, -.13), (end, -.13), (end + .16, 0), (end, .13)]
    for side in (-1, 1):
        face = Sheets()
        face.flat([(side * x, y) for x, y in outline[::-side]], .012, 'town_letters')
        face.write(words, side * (end + .1) / 2, 0, height, .018, 'town_green_iron')
        model.add_model(face, turn=turn(yaw=-90 * side))
    return model


def hydrant_sign():
    model = Sheets()
    pole(model, 1.9, .03)
    board(model, oblong(0, 1.55, .42, .36), 'steel_red', .04)
    model.panel(0, 1.6, .32, .26, .05, 'town_letters')
    model.write('H', 0, 1.73, .16, .06, 'ink')
    return model


def hydrant():
    """0.95 m high."""
    model = Sheets()
    model.add(standing([(0, .19), (.18, .19), (.2, .12), (.7, .12), (.72, .17), (.78, .16), (.9, .08), (.96, 0)], 8), 'steel_red',
              smooth=50)
    model.add(strut((-.21, .58, 0), (.21, .58, 0), .12, 6, (True, True)), 'brass')
    model.add(strut((0, .48, 0), (0, .48, .2), .16, 6, (False, True)), 'brass')
    return model


# ---------------------------------------------------------------- shade
def lime(level):
    """7 m high and 4 wide, so that it keeps off the houses."""
    trunk = [((0, 0, 0), .2), ((0, .4, 0), .14), ((.03, 2.6, 0), .12), ((0, 4, 0), .08)]
    balls = (((1.6, 1.5, 1.6), (0, 4.9, 0)), ((1.1, .9, 1.1), (1, 4, .4)), ((1.1, .9, 1.1), (-1, 4.2, .3)), ((.85, .8, .85), (0, 3.9, -1)),
             ((.85, .8, .85), (.2, 6.2, .1)))
    return broadleaf(level, trunk, balls, leaves(.5, -.25), 30, 'bark_grey', 2)


def umbrella(paint):
    """3 m across."""
    model = Sheets()
    model.add(standing([(0, .28), (.16, .26), (.2, .03), (2.85, .025)], 6, caps=(False, True)),
              lambda centre, _: IRON if centre.y < .3 else 'wood')
    rim = disc(0, 0, 1.5, 8)
    for i, ((x, z), (x2, z2)) in enumerate(zip(rim, rim[1:] + rim[:1])):
        model.both_sides([(x2, 2.25, z2), (x, 2.25, z), (0, 2.8, 0)], (paint, 'cotton')[i % 2])
        model.both_sides([(x2, 2.08, z2), (x, 2.08, z), (x, 2.25, z), (x2, 2.25, z2)], (paint, 'cotton')[i % 2])
    return model


# ---------------------------------------------------------------- furniture
def litter_bin():
    model = Sheets()
    model.add(standing([(0, .2), (.2, .24), (.9, .27), (.9, .22), (.7, .2)], 8), 'town_green_iron', smooth=50)
    model.add(standing([(.74, .28), (.8, .28)], 8, caps=OPEN), 'brass', smooth=50)
    return model


def dustbins():
    """Three on wheels, 2.1 m along x."""
    model = Sheets()
    for i, (x, paint) in enumerate(zip(spread(3, .72), ('gun_slate', 'site_label', 'pump_green'))):
        lying = turn(yaw=(i - .7) * 9)
        model.add(box((.48, 1.05, .55), (x, .55, 0), .02, lying, (1.22, 1.25)), 'gun_slate')
        model.add(box((.64, .08, .76), (x, 1.11, 0), .02, lying), paint)
        model.add(strut((x - .3, .13, -.27), (x + .3, .13, -.27), .24, 6, (True, True)), 'tyre')
    return model


def post_box():
    model = Sheets()
    model.add(standing([(0, .3), (.3, .3), (.32, .26), (1.35, .26), (1.37, .32), (1.45, .3), (1.58, 0)], 10),
              lambda centre, _: IRON if centre.y < .31 else 'hazard_yellow', smooth=40)
    model.ledge(0, 1.18, .26, .06, .27, 'hole', .2)
    model.ledge(0, .5, .34, .56, .262, 'hazard_yellow', .2)
    model.panel(0, .72, .26, .3, .27, 'paper')
    if near():
        model.write('POST', 0, .96, .07, .275, 'town_navy')
        for y in (.76, .81, .86):
            model.panel(0, y, .18, .015, .275, 'ink')
        model.flat(disc(.11, .62, .025, 6), .27, 'brass')
        model.ledge(0, 1.26, .4, .035, .32, 'hazard_yellow', .2)
    return model


def phone_box():
    """1.1 x 2.6 x 1.1 m; the telephone hangs on the back, at -z."""
    model, side, paint = Sheets(), Sheets(), 'livery_red'
    model.add(box((1.24, .24, 1.24), (0, 2.52, 0), .03, taper=(.7, .7)), paint)
    side.panel(0, 2.1, .92, .22, .565, 'town_letters')
    side.write('PHONE', 0, 2.21, .14, .575, 'town_navy')
    for x, z in ((-.49, -.49), (-.49, .49), (.49, -.49), (.49, .49)):
        model.add(box((.12, 2.4, .12), (x, 1.2, z), .015), paint)
    for y, height in ((.24, .48), (2.21, .38)):
        model.add(box((1.06, height, 1.06), (0, y, 0)), paint)
    model.add(box((.9, 1.6, .04), (0, 1.25, -.5)), lambda _, normal: 'enamel' if normal.z > 0 else paint)
    telephone(model)
    for yaw in (0, 90, 180, 270):
        model.add_model(side, turn=turn(yaw=yaw))
    for yaw in (0, 90, 270):
        window = Sheets()
        window.panel(0, .48, .86, 1.54, .5, 'shop_glass')
        for x, y, width, height in ((0, .48, .04, 1.54), *((0, .48 + row * .385, .86, .04) for row in (1, 2, 3))):
            window.both_sides([(dx, dy, .515) for dx, dy in oblong(x, y, width, height)], paint)
        model.add_model(window, turn=turn(yaw=yaw))
    model.ledge(-.36, 1.05, .04, .26, .58, 'brass', .52)
    return model


def telephone(model):
    """Below it a shelf with the directory."""
    model.add(box((.4, .56, .14), (0, 1.5, -.41), .015), 'gun_black')
    model.panel(.07, 1.58, .2, .1, -.335, 'screen')
    for x in spread(3, .065, .07):
        for y in (1.3, 1.37, 1.44, 1.51):
            model.panel(x, y, .045, .045, -.335, 'chrome')
    model.add(strut((-.12, 1.36, -.3), (-.12, 1.68, -.3), .05, 5, (True, True)), 'gun_slate')
    for y in (1.37, 1.67):
        model.add(box((.08, .08, .09), (-.12, y, -.32), .01), 'gun_slate')
    for start, end in (((-.12, 1.34, -.3), (-.2, 1.08, -.28)), ((-.2, 1.08, -.28), (-.1, 1.24, -.38))):
        model.add(strut(start, end, .02, 3), 'chrome')
    model.add(box((.8, .04, .26), (0, .95, -.37)), 'wood')
    model.add(box((.24, .07, .2), (.22, 1, -.36), turn=turn(yaw=12)), 'petal')


def poster_column():
    """1.5 m square."""
    model = Sheets()
    model.add(standing([(0, 1.1), (.55, 1.1), (.6, 1), (2.7, 1), (2.8, 1.3), (3, 1.1), (3.45, .3), (3.9, 0)], 4), 'town_green_iron',
              smooth=1)
    for i in range(4):
        face = Sheets()
        poster(face, 0, .8, i, .71)
        model.add_model(face, turn=turn(yaw=i * 90))
    return model


def timetable(model, x, y, z):
    """The line with its stops, above the hours."""
    model.add(box((.8, 1, .03), (x, y + .5, z + .015)), 'town_green_iron')
    model.panel(x, y + .04, .72, .92, z + .04, 'paper')
    if near():
        model.panel(x, y + .8, .72, .16, z + .05, 'site_label')
        model.write('LINE 1', x, y + .88, .08, z + .06)
        model.panel(x, y + .66, .6, .025, z + .05, 'madder')
        for stop in spread(6, .115, x):
            model.flat(disc(stop, y + .672, .028, 6), z + .06, 'madder')
        for row in range(6):
            for column in spread(3, .2, x):
                model.panel(column, y + .12 + row * .08, .15, .02, z + .05, 'ink')


def bus_shelter():
    """4 x 1.4 m; its back is at z = -0.7."""
    model, advert = Sheets(), Sheets()
    for x in (-1.9, 0, 1.9):
        model.add(box((.08, 2.5, .08), (x, 1.25, -.65)), 'town_green_iron')
    model.add(box((4.2, .12, 1.7), (0, 2.55, .05), .03, turn(pitch=-4)), on_top('zinc', 'town_green_iron'))
    model.both_sides([(x, y, -.65) for x, y in oblong(0, .35, 3.8, 2)], 'shop_glass')
    model.add(box((3.8, .06, .05), (0, .35, -.65)), 'town_green_iron')
    model.add(box((.12, 2.5, 1.34), (1.95, 1.25, 0)), 'town_green_iron')
    poster(advert, 0, .55, 1)
    for yaw in (90, -90):
        model.add_model(advert, (1.95, 0, 0), turn(yaw=yaw))
    for x in (-1.2, .6) if near() else ():
        model.add(box((.06, .5, .3), (x, .28, -.42)), 'town_green_iron')
    for z in (-.53, -.4, -.27) if near() else (-.4,):
        model.add(box((2.6, .05, .11 if near() else .4), (-.3, .56, z), .01), 'wood')
    timetable(model, -.95, 1.15, -.62)
    model.ledge(-1.4, 2.62, .9, .4, .85, 'hazard_yellow', .8)
    model.write('BUS', -1.4, 2.82, .22, .865, 'ink')
    return model


def bicycle(paint):
    """Along x."""
    model = Sheets()
    rear, front, crank, seat, head = (-.52, .34), (.52, .34), (-.1, .3), (-.26, .88), (.36, .92)
    for x, y in (rear, front):
        model.add(lathe([(-.02, .3), (0, .35), (.02, .3), (-.02, .3)], 12, (x, y, 0), caps=OPEN), 'tyre', smooth=60)
    for start, end in ((rear, crank), (rear, seat), (crank, seat), (crank, head), (seat, head), (front, (.33, 1.04))):
        model.add(strut((*start, 0), (*end, 0), .045, 3), paint, smooth=130)
    model.add(strut((.33, 1.04, -.26), (.33, 1.04, .26), .035, 3), 'chrome')
    model.add(box((.26, .06, .13), (-.28, .93, 0)), 'seat')
    return model


def bicycles():
    """Three at their stands; 2.4 m along x."""
    model = Sheets()
    for x, paint, yaw in zip(spread(3, .9), ('steel_red', 'enamel_mint', 'livery_navy'), (86, -92, 97)):
        model.add_model(bicycle(paint), (x + .12, .06, 0), turn(yaw=yaw, pitch=5))
        for start, end in (((0, -.35), (.85, -.35)), ((.85, -.37), (.85, .37)), ((.85, .35), (0, .35))):
            model.add(strut((x - .08, *start), (x - .08, *end), .05), 'zinc')
    return model


def chair():
    model = Sheets()
    model.add(box((.42, .04, .42), (0, .46, 0)), 'wicker')
    model.add(box((.42, .22, .03), (0, .78, -.22)), 'wicker')
    for z, top in ((.18, .45), (-.2, .88)):
        model.add(strut((.2, 0, z * 1.2), (.19, top, z), .035, 3), IRON, mirror=True)
    return model


def cafe_table():
    """With three chairs; an umbrella fits through its middle."""
    model = Sheets()
    model.add(standing([(0, .26), (.05, .04), (.72, .04), (.72, .48), (.76, .48)], 10),
              lambda centre, _: 'porcelain' if centre.y > .71 else IRON)
    for yaw, aside in ((10, 8), (125, -14), (245, 20)):
        model.add_model(chair(), turn(yaw=yaw) @ Vector((0, 0, -.8)), turn(yaw=yaw + aside))
    for x, z in ((.2, .15), (-.1, -.25)):
        model.add(standing([(.76, .03), (.84, .045)], 5, (x, 0, z)), 'glaze')
    return model


def chalkboard():
    model, face = Sheets(), Sheets()
    face.ledge(0, 0, .62, 1.1, 0, 'wood', -.03)
    face.flat(oblong(0, 0, .62, 1.1)[::-1], -.03, 'wood_dark')
    face.panel(0, .28, .52, .76, .01, 'ink')
    face.write('TODAY', 0, .92, .09, .02)
    for i, width in enumerate((.4, .3, .36, .22)):
        face.panel(.2 - width / 2, .76 - i * .12, width, .025, .02, 'gauze_dark')
    for yaw, z in ((0, .26), (180, -.26)):
        model.add_model(face, (0, 0, z), turn(pitch=-12, yaw=yaw))
    return model


def bills(first, *places):
    """Posters pasted on a wall at z 0: x, y, tilt and size of each."""
    model = Sheets()
    for i, (x, y, tilt, size) in enumerate(places):
        sheet = Sheets()
        poster(sheet, 0, 0, first + i, 0)
        model.add_model(sheet, (x, y, i * .006), turn(roll=tilt), size)
    return model


def bollard():
    model = Sheets()
    model.add(standing([(0, .11), (.78, .08), (.82, .11), (.92, .1), (1, 0)], 6, caps=OPEN), IRON, smooth=70)
    return model


POST = {'reach': .3, 'rays': 48, 'on_ground': True}


def prop(name, make, smallest=.3, reach=.3, levels=3, **more):
    return with_levels(name, make, POST | {'reach': reach}, smallest, levels, **more)


ASSETS = {
    **prop('Town_Lamp', lamp, alike_from=3), **prop('Town_LampDouble', double_lamp, alike_from=3),
    'Town_Signal': Asset(signal, POST), 'Town_SignalMast': Asset(signal_mast, POST), 'Town_WalkSignal': Asset(walk_signal, POST),
    'Town_RoadSign': Asset(road_sign, POST), 'Town_HydrantSign': Asset(hydrant_sign, POST),
    'Bills_1': Asset(partial(bills, 0, (.5, .5, 2, .7), (-.42, .62, -1, .7)), {'reach': .01}),
    'Bills_2': Asset(partial(bills, 2, (.95, .55, -2, .62), (.12, .6, 1, .62), (-.62, .5, 3, .62)), {'reach': .01}),
    'Bills_3': Asset(partial(bills, 4, (0, .45, -2, .85)), {'reach': .01}),
    'Finger_Post': Asset(finger_post, {'reach': .2}),
    'Finger_Market': Asset(partial(finger, 'MARKET'), {'reach': .01}),
    'Finger_Hospital': Asset(partial(finger, 'HOSPITAL'), {'reach': .01}),
    'Finger_Police': Asset(partial(finger, 'POLICE'), {'reach': .01}), 'Finger_Garage': Asset(partial(finger, 'GARAGE'), {'reach': .01}),
    'Finger_Beach': Asset(partial(finger, 'BEACH'), {'reach': .01}), 'Finger_Harbour': Asset(partial(finger, 'HARBOUR'), {'reach': .01}),
    'Finger_Park': Asset(partial(finger, 'PARK'), {'reach': .01}),
    **prop('Town_Hydrant', hydrant, .5), **prop('Town_UmbrellaRed', partial(umbrella, 'madder'), alike_from=1),
    **prop('Town_UmbrellaGreen', partial(umbrella, 'banner_green'), alike_from=1),
    **prop('Town_UmbrellaBlue', partial(umbrella, 'indigo'), alike_from=1),
    **levels('Town_Tree', lime, 3, {'reach': 1.5, 'strength': .45, 'on_ground': True}, sway=bends(7, .07)),
    **prop('Litter_Bin', litter_bin, .6), **prop('Dustbins', dustbins, .7), **prop('Post_Box', post_box, alike_from=1),
    **prop('Phone_Box', phone_box), **prop('Poster_Column', poster_column, alike_from=2), **prop('Bus_Shelter', bus_shelter, alike_from=1),
    **prop('Bicycles', bicycles, .6, levels=2),
    **prop('Cafe_Table', cafe_table, .4), 'Chalkboard': Asset(chalkboard, {'reach': .2}), 'Iron_Bollard': Asset(bollard, {'reach': .2}),
}
