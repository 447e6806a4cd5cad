"""What locked rooms ask for: keys, spare parts and things of the house.  The small ones are larger than life, so that they are found."""
import math

from kit.asset import Asset, with_levels
from kit.guns import WEAPON
from kit.household import block, dish, panel, turned
from kit.maths import Vector, turn
from kit.model import Model
from kit.shapes import OPEN, box, lathe, move, prism
from kit.struts import strut

FOLDER = 'items'

UPRIGHT = turn(pitch=-90)
SIDEWAYS = turn(yaw=90)
CLOSED = (True, True)
SMALL = {'reach': .04}
STANDING = {'reach': .08, 'on_ground': True}


def ring(radius, thick, at=(0, 0, 0), turned_by=None, sides=12):
    half = thick / 2
    profile = [(-half, radius), (0, radius + half), (half, radius), (0, radius - half), (-half, radius)]
    return lathe(profile, sides, at, turned_by, caps=OPEN)


def key(metal, tag, teeth):
    """On its edge, the bit towards +z; the colour of its tag is that of its door."""
    def make():
        model = Model()
        model.add(ring(.026, .014, (0, 0, -.05), SIDEWAYS, 10), metal, smooth=60)
        model.add(lathe([(-.024, .006), (-.014, .011), (-.006, .006), (.09, .006), (.096, 0)], 6), metal, smooth=60)
        for i, length in enumerate(teeth):
            model.add(box((.006, length, .011), (0, -length / 2, .08 - i * .011)), metal)
        model.add(strut((0, -.012, -.068), (0, -.04, -.078), .005), 'cotton')
        label = prism([(-.008, 0), (.008, 0), (.02, -.016), (.02, -.065), (-.02, -.065), (-.02, -.016)], -.004, .004, .002)
        model.add(move(label, (0, -.036, -.078), turn(pitch=-35)), tag)
        return model
    return make


def wire_cutters():
    """Held like every tool: standing up from the hand."""
    model = Model()
    for side in (-1, 1):
        model.add(strut((0, -.18, side * .02), (0, .08, side * .017), .026, 8, CLOSED), 'steel_red', smooth=60)
        model.add(strut((0, .08, side * .017), (0, .26, side * .036), .016, 6), 'gun', smooth=60)
        model.add(strut((0, .26, side * .036), (0, .33, side * .016), .018, 6), 'gun', smooth=60)
        jaw = [(side * z, y) for z, y in ((.002, .32), (.036, .32), (.044, .38), (.034, .43), (.016, .455), (.012, .42), (.002, .385))]
        model.add(prism(jaw, -.008, .008, .003), 'steel')
        model.add(lathe([(-.017, .008), (.017, .008)], 6, (0, .35, side * .021), SIDEWAYS), 'brass')
    model.add(box((.025, .032, .074), (0, .35, 0), .004), 'gun_dark')
    model.mount('TagBarrel', (0, .43, .03))
    return model


def firewood():
    model = Model()
    for i, (x, y) in enumerate(((-.1, .05), (0, .05), (.1, .05), (-.05, .137), (.05, .137), (0, .224))):
        shift = (i * 7 % 5 - 2) * .015
        model.add(lathe([(-.26, .052), (.26, .05)], 7, (x, y, shift), phase=i * .3),
                  lambda _, normal: 'wood_cut' if abs(normal.z) > .9 else 'bark')
    cord = [(-.135, .005), (-.157, .06), (-.04, .268), (.04, .268), (.157, .06), (.135, .005)]
    for z in (-.13, .13):
        for start, end in zip(cord, cord[1:]):
            model.add(strut((*start, z), (*end, z), .016), 'sack')
    return model


def lighter():
    model = Model()
    block(model, (.05, .055, .02), (0, 0, 0), 'brass', .004)
    block(model, (.022, .024, .015), (-.002, .055, 0), 'steel', .002)
    model.add(lathe([(-.005, .007), (.005, .007)], 8, (.016, .068, 0)), 'gun_dark')
    model.add(box((.05, .028, .02), (-.045, .073, 0), .004, turn(roll=105)), 'brass')
    return model


def nails():
    model = Model()
    for i in range(5):
        nail = lathe([(-.05, .01), (-.047, .01), (-.047, .003), (.04, .003), (.052, 0)], 6)
        model.add(move(nail, (i * .016 - .032, .009, i % 2 * .01), turn(yaw=i * 13 - 26)), 'steel')
    return model


def battery():
    model = Model()
    turned(model, [(0, .024), (.06, .024)], (0, 0, 0), 'gun_black', 10)
    turned(model, [(.06, .0245), (.088, .0245)], (0, 0, 0), 'copper', 10)
    turned(model, [(.088, .009), (.095, .008)], (0, 0, 0), 'steel')
    return model


def tap_handle():
    model = Model()
    turned(model, [(0, .018), (.02, .012), (.04, .018), (.056, .016)], (0, 0, 0), 'brass')
    turned(model, [(.056, .012), (.06, .009)], (0, 0, 0), 'glaze_dark')
    for yaw in (0, 90):
        arm = [(-.056, 0), (-.05, .012), (-.036, .006), (.036, .006), (.05, .012), (.056, 0)]
        model.add(lathe(arm, 8, (0, .044, 0), turn(yaw=yaw)), 'brass', smooth=60)
    return model


def fuse():
    """A porcelain cartridge with a knife at each end, 0.22 m high."""
    model = Model()
    turned(model, [(.045, .036), (.175, .036)], (0, 0, 0), 'porcelain', 10)
    turned(model, [(.09, .037), (.13, .037)], (0, 0, 0), 'petal', 10, caps=OPEN)
    for y in (.025, .17):
        turned(model, [(y, .039), (y + .025, .039)], (0, 0, 0), 'brass', 10, caps=CLOSED)
    model.add(box((.034, .22, .008), (0, .11, 0)), 'copper')
    return model


def pot_plant(leaves, pot):
    def make():
        model = Model()
        turned(model, [(0, .06), (.12, .085), (.12, .095), (.145, .095)], (0, 0, 0), lambda _, up: 'boot' if up.y > .9 else pot, 8)
        for i in range(10):
            leaf = lathe([(0, 0), (.15, .045), (.28, 0)], 4, squash=(1, .25), turn=turn(pitch=-86 + i * 5))
            model.add(move(leaf, (0, .13, 0), turn(yaw=i * 137)), leaves, smooth=1)
        return model
    return make


def mug(full):
    def make():
        model = Model()
        turned(model, [(0, .045), (.1, .05)], (0, 0, 0), 'enamel', 12, caps=(True, False))
        model.add(ring(.049, .008, (0, .1, 0), UPRIGHT), 'glaze_dark', smooth=60)
        turned(model, [(.097, .049), (.098, .046)], (0, 0, 0), 'glaze' if full else 'iron', 12)
        model.add(ring(.028, .01, (.06, .055, 0), sides=8), 'enamel', smooth=60)
        return model
    return make


def plate():
    model = Model()
    dish(model, (0, 0, 0))
    model.add(ring(.108, .006, (0, .019, 0), UPRIGHT, 8), 'glaze_dark')
    return model


def matches():
    model = Model()
    block(model, (.055, .022, .08), (0, 0, 0), lambda _, normal: 'petal' if normal.y > .9 else 'boot')
    block(model, (.03, .001, .04), (0, .022, 0), 'apple')
    block(model, (.05, .016, .035), (0, .001, .055), 'card')
    for x in (-.017, -.006, .006, .017):
        model.add(box((.005, .004, .025), (x, .019, .048)), 'wood_cut')
        model.add(box((.007, .006, .009), (x, .019, .064)), 'apple')
    return model


def pills():
    model = Model()
    turned(model, [(0, .028), (.075, .028), (.085, .02)], (0, 0, 0), 'orange', 10)
    turned(model, [(.018, .029), (.06, .029)], (0, 0, 0), 'paper', 10, caps=OPEN)
    turned(model, [(.083, .024), (.102, .024)], (0, 0, 0), 'porcelain', 10)
    for x, z in ((.05, .02), (.04, .045)):
        turned(model, [(0, .01), (.006, .01)], (x, 0, z), 'porcelain')
    return model


def soap():
    model = Model()
    block(model, (.11, .036, .07), (0, 0, 0), 'rose', .012)
    turned(model, [(.036, .02), (.038, .017)], (0, 0, 0), 'flower', 10, squash=(1.5, 1))
    return model


def rolling_pin():
    model = Model()
    model.add(lathe([(-.14, .034), (.14, .034)], 10, (0, .034, 0)), 'wood_cut', smooth=50)
    model.add(lathe([(-.25, .008), (-.235, .017), (-.15, .01), (.15, .01), (.235, .017), (.25, .008)], 8, (0, .034, 0)), 'wood', smooth=50)
    return model


def knife():
    """On its edge, like the keys."""
    model = Model()
    model.add(prism([(0, .018), (.12, .018), (.18, .008), (.13, -.014), (.06, -.022), (0, -.022)], -.002, .002, .001), 'steel')
    model.add(prism([(0, .018), (0, -.01), (-.1, -.012), (-.12, -.02), (-.125, .016)], -.009, .009, .004), 'stock_wood')
    for z in (-.03, -.09):
        model.add(lathe([(-.01, .004), (.01, .004)], 6, (0, .003, z), SIDEWAYS), 'brass')
    return model


def hand_wheel(model, radius, at, turned_by, paint):
    """About its z."""
    made = Model()
    made.add(ring(radius, radius * .22, sides=14), paint, smooth=70)
    made.add(lathe([(-radius * .15, radius * .22), (radius * .2, radius * .18)], 6), 'brass')
    for i in range(5):
        angle = i * math.tau / 5
        made.add(strut((0, 0, 0), Vector((math.cos(angle), math.sin(angle), 0)) * radius, radius * .11), paint)
    model.add_model(made, at, turned_by)


def valve():
    model = Model()
    hand_wheel(model, .15, (0, .024, 0), UPRIGHT, 'copper')
    return model


def wrench():
    """On its edge, like the keys."""
    model = Model()
    model.add(box((.012, .028, .22), bevel=.004), 'steel')
    jaw = [(.1, .014), (.125, .038), (.16, .036), (.175, .016), (.138, .016), (.138, -.016), (.175, -.016), (.16, -.036), (.125, -.038),
           (.1, -.014)]
    model.add(prism(jaw, -.008, .008, .002), 'steel')
    model.add(ring(.024, .018, (0, 0, -.13), SIDEWAYS, 8), 'steel')
    return model


def fuel_can():
    model = Model()
    model.add(prism([(-.17, 0), (.17, 0), (.17, .33), (.08, .41), (-.17, .41)], -.08, .08, .018), 'steel_red')
    for pitch in (45, -45):
        model.add(box((.17, .3, .022), (0, .19, 0), .006, turn(pitch=pitch)), 'steel_red')
    for start, end in (((0, .4, -.14), (0, .46, -.12)), ((0, .46, -.125), (0, .46, .03)), ((0, .46, .025), (0, .4, .05))):
        model.add(strut(start, end, .022, caps=CLOSED), 'steel_red')
    model.add(lathe([(0, .028), (.045, .028), (.045, .035), (.065, .035)], 8, (0, .36, .12), turn(pitch=-48)), 'gun_dark')
    return model


def engine():
    model = Model()
    block(model, (.3, .09, .46), (0, 0, 0), 'gun_dark', .02)
    block(model, (.34, .24, .52), (0, .09, 0), 'iron', .02)
    block(model, (.24, .09, .48), (0, .33, 0), 'steel_red', .025)
    turned(model, [(.42, .04), (.45, .04), (.45, .11), (.5, .1)], (0, 0, -.08), 'steel', 10)
    for i in range(4):
        z = i * .11 - .165
        model.add(strut((.16, .29, z), (.24, .2, z), .045, 6), 'copper', smooth=60)
    model.add(strut((.24, .19, -.27), (.24, .19, .2), .06, 8, CLOSED), 'copper', smooth=60)
    for y, radius in ((.14, .075), (.29, .05)):
        model.add(lathe([(.26, radius), (.3, radius)], 10, (0, y, 0)), 'steel')
    model.add(strut((.072, .14, .28), (.048, .29, .28), .016), 'tyre', mirror=True)
    panel(model, (.06, .04, .004), (-.11, .28, .26), 'brass')
    return model


ASSETS = {
    'Key_Wooden': Asset(key('wood', 'wood_cut', (.03, .018, .03)), SMALL),
    'Key_Drawer': Asset(key('brass', 'paper', (.02, .02)), SMALL),
    'Key_Wardrobe': Asset(key('copper', 'fabric_light', (.03, .016)), SMALL),
    'Key_Golden': Asset(key('gold', 'petal', (.032, .014, .032)), SMALL),
    'Key_Blue': Asset(key('steel', 'indigo', (.03, .03, .014)), SMALL),
    'Key_Red': Asset(key('brass', 'madder', (.014, .032, .022)), SMALL),
    'Key_Gray': Asset(key('iron', 'concrete_dark', (.026, .012, .02)), SMALL),
    'Key_Silver': Asset(key('steel_pale', 'porcelain', (.03, .02, .012)), SMALL),
    'Key_Purple': Asset(key('steel', 'plum', (.014, .022, .03)), SMALL),
    **with_levels('WireCutter', wire_cutters, WEAPON),
    'BunchOfWood': Asset(firewood, STANDING),
    'Lighter': Asset(lighter, SMALL),
    'Nails': Asset(nails, SMALL),
    'Battery_Round': Asset(battery, SMALL),
    'FaucetHandle': Asset(tap_handle, SMALL),
    'Fuse': Asset(fuse, SMALL),
    'PotPlant_Green': Asset(pot_plant('pot_plant', 'pot'), STANDING),
    'PotPlant_Red': Asset(pot_plant('apple', 'porcelain'), STANDING),
    'Mug_Metal': Asset(mug(False), SMALL),
    'Mug_Metal_Water': Asset(mug(True), SMALL),
    'Plate': Asset(plate, SMALL),
    'Matchbox': Asset(matches, SMALL),
    'Pills': Asset(pills, SMALL),
    'Soap': Asset(soap, SMALL),
    'RollingPin': Asset(rolling_pin, SMALL),
    'KnifeWithWoodenHandle': Asset(knife, SMALL),
    'Valve_Rusty': Asset(valve, SMALL),
    'Wrench': Asset(wrench, SMALL),
    'FuelCan': Asset(fuel_can, STANDING),
    'Engine': Asset(engine, STANDING),
}
