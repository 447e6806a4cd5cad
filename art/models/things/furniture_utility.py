"""Kitchens, bathrooms, offices and shops.  See furniture.py for what a piece must keep to."""
import random

from kit.asset import with_levels
from kit.household import block, books, bottle, cup, dish, doors, drawers, legs, panel, pile, plant, turned
from kit.maths import turn
from kit.model import Model
from kit.shapes import box, lathe, move

FOLDER = 'furniture/utility'


def tap(model, at, height=.14):
    x, y, z = at
    block(model, (.03, height, .03), at, 'steel')
    model.add(box((.026, .024, .14), (x, y + height, z + .055)), 'steel')
    for side, paint in ((-1, 'steel_red'), (1, 'steel_blue')):
        block(model, (.04, .04, .04), (x + side * .08, y, z), paint)


def basin(model, radius, height, at, squash, paint='porcelain'):
    """A bowl whose rim is at `at`."""
    profile = [(-height, radius * .55), (-height * .4, radius * .93), (0, radius), (0, radius * .82), (-height * .6, radius * .5)]
    turned(model, profile, at, paint, 10, squash, (True, True))


# ---------------------------------------------------------------- bathrooms
def toilet(high):
    """high: the cistern hangs on the wall, with a chain."""
    model = Model()
    turned(model, [(0, .14), (.22, .11)], (0, 0, .02), 'porcelain', 8, (1, 1.5))
    basin(model, .19, .22, (0, .40, .08), (1, 1.25))
    turned(model, [(.40, .195), (.425, .19), (.425, .125), (.40, .125)], (0, 0, .08), 'wood_dark' if high else 'enamel', 10, (1, 1.25),
           (False, False))
    block(model, (.24, .38, .20), (0, 0, -.20), 'porcelain', .02)
    model.add(box((.42, .34, .18), (0, 1.85 if high else .57, -.22), .025), 'porcelain')
    if high:
        block(model, (.04, 1.32, .04), (0, .38, -.27), 'steel')
        block(model, (.008, .50, .008), (.23, 1.35, -.20), 'steel')
        block(model, (.03, .09, .03), (.23, 1.27, -.20), 'wood_dark')
    else:
        model.add(box((.44, .035, .20), (0, .755, -.21), .012), 'porcelain')
        block(model, (.06, .012, .04), (0, .772, -.21), 'steel')
    panel(model, (.15, .03, .05), (-.36, .70, -.31), 'steel')
    model.add(lathe([(-.055, .05), (.055, .05)], 8, (-.36, .66, -.24), turn(yaw=90)), 'gauze', smooth=50)
    return model


def mirror_on_wall(model, z, frame):
    panel(model, (.52, .64, .025), (0, 1.52, z), frame, .008)
    panel(model, (.45, .57, .029), (0, 1.52, z), 'mirror')


def pedestal_sink():
    model = Model()
    turned(model, [(0, .13), (.10, .085), (.70, .09)], (0, 0, -.06), 'porcelain')
    basin(model, .22, .17, (0, .85, .03), (1.3, 1))
    model.add(box((.54, .10, .12), (0, .81, -.18), .02), 'porcelain')
    tap(model, (0, .86, -.18), .09)
    cup(model, (.20, .86, -.18), 'enamel_mint')
    mirror_on_wall(model, -.24, 'steel')
    panel(model, (.22, .48, .04), (-.46, 1.0, -.24), 'fabric_blue', .015)
    return model


def washstand():
    model = Model()
    block(model, (.74, .72, .44), (0, 0, 0), 'painted')
    doors(model, .70, .58, (0, .39, .22), 'painted')
    model.add(box((.80, .035, .48), (0, .737, .02), .01), 'wood')
    basin(model, .18, .12, (-.06, .87, .04), (1.25, 1))
    tap(model, (-.06, .755, -.18), .20)
    pile(model, (.28, .755, .04), ('gauze', 'fabric_gold'), (.16, .04, .24))
    mirror_on_wall(model, -.22, 'wood')
    return model


def bathtub():
    """On feet, half full, with a towel over its rim."""
    model = Model()
    tub = lathe([(.10, .27), (.22, .33), (.54, .35), (.55, .385), (.59, .385), (.59, .32), (.40, .30)], 12, turn=turn(pitch=-90))
    for vertex in tub.verts:
        vertex.co.x += .42 if vertex.co.x > 0 else -.42
    model.add(tub, lambda centre, normal: 'mirror' if normal.y > .99 and centre.y < .45 else 'porcelain', smooth=50)
    legs(model, 1.0, .40, .14, 'brass', .07)
    tap(model, (0, .59, -.345), .10)
    block(model, (.32, .30, .10), (.26, .305, .345), 'fabric_gold', .02)
    return model


def washer(basket):
    model = Model()
    block(model, (.60, .82, .56), (0, 0, 0), 'enamel', .018)
    model.add(lathe([(0, .215), (.035, .20), (.035, .15), (.01, .13)], 12, (0, .38, .28), caps=(False, True)),
              lambda centre, normal: 'lens' if normal.z > .99 and centre.z < .30 else 'steel')
    panel(model, (.54, .10, .006), (0, .73, .28), 'steel_pale')
    panel(model, (.12, .04, .01), (.02, .73, .28), 'screen')
    model.add(lathe([(0, .032), (.03, .028)], 8, (-.18, .73, .28)), 'gun_light')
    if basket:
        turned(model, [(0, .16), (.46, .21), (.48, .19), (.42, .18)], (.56, 0, 0), 'sack_dark')
        model.add(box((.26, .12, .22), (.56, .46, .02), .04, turn(yaw=25, roll=12)), 'fabric_blue')
    else:
        block(model, (.18, .24, .10), (.14, .82, -.14), 'scarf', yaw=14)
        pile(model, (-.10, .82, .04), ('gauze', 'fabric_blue', 'gauze'), (.28, .045, .24))
    return model


# ---------------------------------------------------------------- kitchens
def fridge():
    """With a freezer on top and notes on its door."""
    model = Model()
    block(model, (.64, 1.76, .54), (0, 0, 0), 'enamel', .015)
    for y, height, grip in ((.65, 1.14, 1.02), (1.495, .50, 1.40)):
        panel(model, (.63, height, .055), (0, y, .27), 'enamel', .018)
        panel(model, (.025, .24, .035), (.25, grip, .325), 'steel')
    for x, y, paint in ((-.10, 1.05, 'fabric_gold'), (.04, .92, 'mirror'), (-.06, 1.52, 'scarf')):
        panel(model, (.10, .13, .003), (x, y, .325), paint)
    return model


def old_fridge():
    model = Model()
    legs(model, .48, .38, .08, 'gun_dark')
    model.add(box((.64, 1.32, .52), (0, .73, 0), .06), 'enamel_mint')
    panel(model, (.58, 1.14, .06), (0, .78, .26), 'enamel_mint', .04)
    panel(model, (.17, .035, .04), (.16, .92, .32), 'steel', .008)
    panel(model, (.16, .03, .005), (0, 1.20, .32), 'brass')
    block(model, (.34, .16, .22), (-.04, 1.39, 0), 'wood', .04)
    return model


def fridge_and_pantry():
    model = Model()
    model.add_model(old_fridge(), (-.42, 0, 0))
    for x in (0, .76):
        block(model, (.035, 1.70, .36), (x, 0, -.08), 'wood_dark')
    for y in (.12, .62, 1.02, 1.40):
        model.add(box((.73, .03, .36), (.38, y, -.08)), 'wood')
    for x in (.22, .54):
        block(model, (.28, .36, .26), (x, .135, -.06), 'sack', .06, x * 30)
    for i, paint in enumerate(('scarf', 'flower_warm', 'pot_plant', 'scarf')):
        turned(model, [(0, .06), (.14, .06), (.16, .045)], (.13 + i * .16, .635, -.02), paint, 6)
        bottle(model, (.14 + i * .10, 1.035, -.04), 'seat' if i % 2 else 'fabric')
    turned(model, [(0, .11), (.15, .12), (.17, .02)], (.45, 1.415, -.06), 'copper')
    return model


def runs_along_x(edge):
    start, end = (vertex.co for vertex in edge.verts)
    return abs(start.x - end.x) > 1e-4


def kitchen_counter():
    """Sink, cupboards and cooker in a row, 1.9 m long, under a shelf."""
    model = Model()
    block(model, (1.30, .10, .46), (.30, 0, -.05), 'gun_black')
    block(model, (1.30, .76, .56), (.30, .10, 0), 'painted_pale')
    doors(model, .82, .70, (.52, .48, .28), 'painted', 'steel')
    drawers(model, .41, (.28, .25, .195), (-.12, .118, .28), 'painted', 'steel')
    for x, width, z, depth in ((.07, .84, .02, .60), (.91, .08, .02, .60), (.68, .38, .275, .09), (.68, .38, -.205, .15)):
        model.add(box((width, .04, depth), (x, .88, z), .008, bevel_where=runs_along_x), 'wood')
    for x, width, z, depth in ((.335, .33, .02, .46), (.885, .05, .02, .46), (.68, .36, .235, .03), (.68, .36, -.165, .09)):
        block(model, (width, .048, depth), (x, .86, z), 'steel')
    block(model, (.36, .002, .34), (.68, .86, .05), 'gun_light')
    tap(model, (.68, .908, -.17), .13)
    for i in range(3):
        dish(model, (.33, .908 + i * .014, .05))
    block(model, (.28, .015, .20), (-.10, .90, .10), 'wood_cut', yaw=12)
    block(model, (.19, .08, .10), (-.10, .915, .10), 'card_dark', .03, 20)
    model.add_model(cooker(), (-.65, 0, 0))
    block(model, (1.9, .55, .012), (0, .90, -.274), 'porcelain')
    model.add(box((1.30, .56, .30), (.30, 1.73, -.13)), 'painted_pale')
    doors(model, .84, .52, (.52, 1.73, .02), 'painted', 'steel')
    panel(model, (.41, .52, .02), (-.12, 1.73, .02), 'painted', .008)
    model.add(box((.58, .03, .22), (-.65, 1.60, -.17)), 'wood')
    for x, paint in ((-.82, 'pot'), (-.66, 'porcelain'), (-.50, 'enamel_mint')):
        turned(model, [(0, .055), (.13, .055), (.15, .03)], (x, 1.615, -.17), paint, 6)
    return model


def cooker():
    model = Model()
    block(model, (.59, .89, .56), (0, 0, 0), 'enamel', .012)
    panel(model, (.46, .36, .012), (0, .45, .28), 'gun_dark')
    panel(model, (.42, .022, .04), (0, .69, .28), 'steel')
    for x in (-.14, .14):
        for z in (-.12, .13):
            turned(model, [(0, .09), (.012, .085)], (x, .89, z), 'gun_dark')
            panel(model, (.035, .035, .02), (x + z * .5, .80, .28), 'gun_dark')
    turned(model, [(0, .10), (.13, .11), (.15, .02), (.175, .025)], (-.14, .90, .13), 'steel_red')
    return model


# ---------------------------------------------------------------- offices and locker rooms
def swivel_chair(model, at, yaw, paint):
    made = Model()
    for i in range(5):
        made.add(move(box((.04, .05, .26), (0, .025, .13)), turn=turn(yaw=i * 72)), 'gun_black')
    block(made, (.05, .38, .05), (0, .05, 0), 'steel')
    made.add(box((.44, .07, .42), (0, .46, 0), .025), paint)
    made.add(box((.06, .30, .025), (0, .56, -.235)), 'gun_black')
    made.add(box((.40, .26, .05), (0, .70, -.21), .02), paint)
    model.add_model(made, at, turn(yaw=yaw))


def office_desk(top, body, seat):
    model = Model()
    model.add(box((1.45, .04, .66), (0, .72, 0), .008), top)
    block(model, (.40, .70, .58), (.50, 0, 0), body)
    drawers(model, .36, (.28, .19, .19), (.50, .03, .29), body, 'steel')
    block(model, (.04, .70, .58), (-.68, 0, 0), body)
    model.add(box((.96, .36, .02), (-.18, .50, -.26)), body)
    swivel_chair(model, (-.20, 0, .28), 165, seat)
    return model


def computer_desk():
    model = office_desk('painted_pale', 'steel_pale', 'fabric_blue')
    block(model, (.20, .012, .14), (-.18, .74, -.18), 'gun_black')
    block(model, (.05, .14, .025), (-.18, .75, -.21), 'gun_black')
    model.add(box((.54, .33, .03), (-.18, 1.02, -.18), .006), 'gun_black')
    panel(model, (.50, .29, .003), (-.18, 1.02, -.165), 'screen')
    panel(model, (.26, .19, .005), (-.12, 1.03, -.165), 'sight')
    block(model, (.40, .018, .13), (-.18, .74, .08), 'gun_light', yaw=4)
    cup(model, (.18, .74, .06), 'scarf')
    books(model, random.Random(1), .36, .68, .74, -.20)
    return model


def paper_desk():
    """Low enough to stand under a window."""
    model = office_desk('wood', 'car', 'seat')
    block(model, (.56, .004, .38), (-.20, .74, .04), 'fabric')
    block(model, (.21, .008, .28), (-.18, .74, .04), 'paper', yaw=-12)
    pile(model, (.48, .74, -.04), ('card', 'paper', 'paper', 'fabric_red'), (.24, .022, .31))
    block(model, (.16, .05, .18), (.16, .74, -.18), 'gun_black', .015)
    block(model, (.21, .035, .05), (.16, .79, -.21), 'gun_black', .012)
    cup(model, (-.56, .74, -.08))
    return model


def desk_with_files():
    """Under a pinboard, beside a rack of folders."""
    model, rng = Model(), random.Random(3)
    model.add_model(computer_desk(), (-.45, 0, 0))
    panel(model, (1.20, .62, .025), (-.45, 1.62, -.33), 'card', .008)
    for i, paint in enumerate(('paper', 'fabric_gold', 'paper', 'mirror', 'paper')):
        panel(model, (.16, .21, .029), (-.88 + i * .215, 1.62 + rng.uniform(-.13, .13), -.33), paint)
    block(model, (.80, 1.60, .02), (.76, 0, -.32), 'steel_pale')
    for x in (.36, 1.16):
        block(model, (.025, 1.62, .34), (x, 0, -.16), 'steel_pale')
    for i, y in enumerate((.06, .44, .82, 1.20, 1.60)):
        model.add(box((.78, .025, .32), (.76, y, -.16)), 'steel_pale')
        if i < 4:
            books(model, rng, .39, 1.12 - i % 2 * .25, y + .013, -.12)
    plant(model, (.76, 1.613, -.10), .75)
    return model


def desk_with_chart():
    """Under a chart and a clock, beside a large plant."""
    model = paper_desk()
    panel(model, (1.10, .72, .02), (-.10, 1.55, -.33), 'porcelain', .008)
    for i, height in enumerate((.16, .28, .22, .38, .50)):
        panel(model, (.12, height, .023), (-.46 + i * .18, 1.27 + height / 2, -.33), 'scarf' if i == 4 else 'fabric_blue')
    model.add(lathe([(0, .16), (.04, .16), (.03, .135)], 12, (.82, 1.85, -.33), caps=(False, True)),
              lambda centre, normal: 'paper' if normal.z > .99 else 'gun_black')
    panel(model, (.014, .11, .036), (.82, 1.90, -.33), 'ink')
    panel(model, (.08, .016, .036), (.785, 1.85, -.33), 'ink')
    plant(model, (1.15, 0, .05), 2)
    return model


def filing_cabinet():
    model = Model()
    block(model, (.46, 1.30, .52), (0, 0, 0), 'steel_pale', .01)
    drawers(model, .41, (.305,) * 4, (0, .05, .26), 'steel_pale', 'gun_light')
    for i in range(4):
        panel(model, (.09, .045, .021), (0, .28 + i * .305, .26), 'paper')
    pile(model, (0, 1.30, .04), ('card', 'paper'), (.24, .025, .32))
    return model


def lockers(count, paint, dark, on_top):
    model, width = Model(), count * .36
    block(model, (width + .04, 1.85, .46), (0, 0, 0), dark, .01)
    for i in range(count):
        x = (i + .5) * .36 - width / 2
        panel(model, (.335, 1.68, .018), (x, .97, .23), paint, .006)
        panel(model, (.02, .11, .04), (x - .12, 1.0, .23), 'steel')
        panel(model, (.08, .045, .021), (x, 1.42, .23), 'paper')
        for y in (1.58, 1.63, 1.68):
            panel(model, (.20, .014, .021), (x, y, .23), 'hole')
    block(model, (min(.46, width - .04), .22, .30), (.08 if count > 1 else 0, 1.85, 0), on_top, .06 if on_top == 'pack' else 0, 8)
    return model


def locker_with_bench():
    model = Model()
    model.add_model(lockers(1, 'car', 'car_dark', 'pack'), (-.74, 0, 0))
    for x in (-.36, .46):
        block(model, (.04, .40, .32), (x, 0, -.04), 'iron')
    model.add(box((1.04, .04, .38), (.05, .42, -.04), .008), 'wood')
    panel(model, (1.04, .10, .025), (.05, 1.65, -.23), 'wood', .006)
    for x, height, paint in ((-.18, .72, 'vest'), (.30, .50, 'gauze')):
        model.add(box((.32, height, .08), (x, 1.67 - height / 2, -.165), .03, taper=(.4, .8)), paint)
    for x in (0, .14):
        block(model, (.10, .09, .27), (x, 0, .02), 'boot', .025)
        block(model, (.095, .24, .11), (x, 0, -.06), 'boot')
    return model


def vending_machine(paint):
    """Without its wares: they stand before a lit back wall, from x = -0.16 to 0.38."""
    model = Model()
    block(model, (.92, 1.85, .52), (0, 0, -.06), paint, .015)
    for size, x, y in (((.24, 1.85), -.34, .925), ((.05, 1.85), .435, .925), ((.63, .55), .095, .275), ((.63, .22), .095, 1.74)):
        panel(model, (*size, .12), (x, y, .20), paint)
    panel(model, (.63, 1.08, .004), (.095, 1.09, .20), 'sight')
    panel(model, (.56, .12, .006), (.095, 1.74, .32), 'lampshade')
    panel(model, (.52, .17, .012), (.095, .30, .32), 'gun_dark')
    panel(model, (.16, .50, .008), (-.34, 1.22, .32), 'gun_dark')
    panel(model, (.12, .06, .012), (-.34, 1.41, .32), 'screen')
    for y in (1.05, 1.13, 1.21, 1.29):
        panel(model, (.10, .04, .016), (-.34, y, .32), 'steel')
    for y in SHELVES[1:]:
        panel(model, (.63, .02, .11), (.095, y - .01, .20), 'gun_light')
    return model


SHELVES = (.55, .82, 1.09, 1.36)
WRAPPERS = ('flower_warm', 'steel_red', 'pot_plant', 'fabric_blue', 'scarf')


def snack_machine():
    model, rng = vending_machine('steel_blue_dark'), random.Random(5)
    for y in SHELVES:
        for i in range(4):
            if rng.random() < .9:
                block(model, (.115, rng.uniform(.13, .19), .05), (-.13 + i * .15, y, .27), rng.choice(WRAPPERS))
    return model


def drinks_machine():
    model = vending_machine('steel_red')
    for y, paint in zip(SHELVES, WRAPPERS):
        for i in range(4):
            turned(model, [(0, .04), (.13, .04), (.21, .012)], (-.13 + i * .15, y, .265), paint, 5)
    return model


# ---------------------------------------------------------------- shops: these stand free, and are placed by hand
def shop_counter():
    """With a till, and loaves on boards."""
    model = Model()
    block(model, (1.70, .88, .58), (0, 0, 0), 'wood_dark')
    model.add(box((1.80, .05, .68), (0, .905, 0), .012), 'wood')
    for x in (-.55, 0, .55):
        panel(model, (.48, .66, .02), (x, .46, .29), 'painted', .01)
    block(model, (.36, .14, .36), (.60, .93, -.04), 'brass', .02)
    block(model, (.30, .16, .14), (.60, 1.07, .04), 'gun_dark', .02)
    for x in (-.58, -.08):
        block(model, (.44, .03, .50), (x, .93, 0), 'wood_cut')
        for i in range(3):
            block(model, (.32, .09, .12), (x, .96, -.15 + i * .15), 'card' if x < -.3 else 'stock_wood', .035, i * 7 - 7)
    return model


def produce_stand():
    model, rng = Model(), random.Random(6)
    legs(model, 1.10, .50, .66, 'wood_dark', .06)
    model.add(box((1.26, .04, .62), (0, .68, 0)), 'wood_dark')
    for x, paint in ((-.42, 'steel_red'), (0, 'flower_warm'), (.42, 'pot_plant')):
        block(model, (.39, .13, .58), (x, .70, 0), 'wood', .008)
        for i in range(6):
            at = (x + (i % 2 - .5) * .17, .81 + rng.uniform(0, .02), (i // 2 - 1) * .17)
            turned(model, [(0, .08), (.05, .075), (.09, .03)], at, paint, 6)
    return model


PIECES = {
    'Toilet': lambda: toilet(False), 'Toilet_Old': lambda: toilet(True), 'Sink': pedestal_sink, 'Washstand': washstand,
    'Bathtub': bathtub, 'Washer': lambda: washer(False), 'Washer_Basket': lambda: washer(True),
    'Fridge': fridge, 'Fridge_Old': old_fridge, 'Fridge_Pantry': fridge_and_pantry, 'Kitchen_Counter': kitchen_counter,
    'Desk_Computer': computer_desk, 'Desk_Papers': paper_desk, 'Filing_Cabinet': filing_cabinet,
    'Desk_Files': desk_with_files, 'Desk_Chart': desk_with_chart, 'Shop_Counter': shop_counter, 'Shop_Produce': produce_stand,
    'Lockers_Green': lambda: lockers(2, 'car', 'car_dark', 'pack'), 'Locker_Bench': locker_with_bench,
    'Lockers_Blue': lambda: lockers(3, 'steel_blue', 'steel_blue_dark', 'card'),
    'Vending_Snacks': snack_machine, 'Vending_Drinks': drinks_machine,
}
ASSETS = {}
for piece, make in PIECES.items():
    ASSETS |= with_levels(piece, make, {'reach': .3, 'on_ground': True}, .3, 2, alike_from=2)
