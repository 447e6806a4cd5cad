"""What the player collects and throws: ammunition, bandages, coins, grenades, casings."""
import math

from kit.asset import Asset
from kit.maths import Vector, turn
from kit.model import Model
from kit.shapes import Detail, box, lathe, loft, prism

FOLDER = 'items'

STANDING = turn(pitch=-90)          # what is turned about z stands up
SMALL = {'reach': .06}
LYING = {'reach': .08, 'on_ground': True}


# ---------------------------------------------------------------- rounds
def casing(length, radius, neck=0):
    """An empty case, mouth towards +z.  neck: radius of a bottle neck."""
    def make():
        model = Model()
        body = [(-length / 2, radius * 1.06), (-length * .44, radius * 1.06), (-length * .42, radius * .86),
                (-length * .38, radius)]
        mouth = [(length / 2, radius)]
        if neck:
            mouth = [(length * .25, radius * .96), (length * .32, neck), (length / 2, neck)]
        last = mouth[-1][1]
        model.add(lathe(body + mouth + [(length / 2, last * .8), (0, last * .8)], 8), 'brass', smooth=50)
        return model
    return make


def add_round(model, at, length, radius, neck=0, sides=6):
    """A whole round that stands upright."""
    shoulder = length * (.62 if neck else .66)
    case = [(0, radius), (shoulder * (.86 if neck else 1), radius)] + ([(shoulder, neck)] if neck else [])
    tip = neck or radius * .94
    model.add(lathe(case, sides, at, STANDING), 'brass', smooth=50)
    model.add(lathe([(shoulder, tip), (length * .84, tip * .8), (length, 0)], sides, at, STANDING), 'copper', smooth=60)


def bullet():
    """In flight, with a glowing tail: seen from behind as a short streak."""
    model = Model()
    model.add(lathe([(-.012, .0035), (.004, .0040), (.014, 0)], 6), 'copper', smooth=60)
    model.add(lathe([(-.160, 0), (-.060, .0030), (-.012, .0034)], 6), 'tracer', smooth=60)
    return model


# ---------------------------------------------------------------- ammunition boxes
def pistol_rounds():
    """An open carton with rounds in rows."""
    model = Model()
    carton(model, (.110, .050, .080), 'card', 'scarf')
    for row in range(3):
        for column in range(5):
            add_round(model, ((column - 2) * .0185, .022, (row - 1) * .0220), .040, .0070)
    return model


def carton(model, size, paint, stripe):
    """An open box without a lid, with a coloured band round it."""
    width, height, length = size
    wall = .004
    model.add(box((width, .005, length), (0, .0025, 0)), paint)
    for side in (-1, 1):
        model.add(box((wall, height, length), (side * (width - wall) / 2, height / 2, 0), .0012), paint)
        model.add(box((width, height, wall), (0, height / 2, side * (length - wall) / 2), .0012), paint)
    model.add(box((width + .001, height * .30, length + .001), (0, height * .40, 0)), stripe)
    model.add(box((width - wall * 2, .004, length - wall * 2), (0, height * .48, 0)), 'hole')
    leaning = turn(pitch=38)
    hinge = Vector((0, height, -length / 2))
    model.add(box((width, .003, length * .48), hinge + leaning @ Vector((0, 0, -length * .24)), turn=leaning), paint)


def rifle_rounds():
    """A steel box with a handle on its lid."""
    model = Model()
    model.add(box((.120, .130, .230), (0, .065, 0), .006), 'gun_olive')
    model.add(box((.128, .026, .238), (0, .140, 0), .006), 'gun_olive_dark')
    model.add(box((.1215, .030, .2315), (0, .070, 0)), 'polymer')
    model.add(box((.018, .046, .008), (0, .116, .122), .002), 'gun_light')
    for z in (-.045, .045):
        model.add(box((.012, .016, .010), (0, .158, z), .002), 'gun_light')
    model.add(box((.014, .007, .100), (0, .167, 0), .002), 'gun_light')
    for z in (-.050, .000, .050):
        model.add(prism([(z - .010, .060), (z - .010, .078), (z + .008, .078), (z + .014, .069), (z + .008, .060)],
                        -.0618, .0618), 'brass')
    return model


def sniper_rounds():
    """Long rounds, five in a row on a belt of cloth, in a flat olive box."""
    model = Model()
    carton(model, (.150, .052, .070), 'gun_olive', 'gauze')
    for row in (-1, 1):
        for column in range(5):
            add_round(model, ((column - 2) * .0265, .012, row * .0150), .092, .0098, .0066, 8)
    return model


def smg_rounds():
    """Two long magazines, strapped together and full."""
    model = Model()
    for x in (-.0225, .0225):
        model.add(box((.040, .036, .200), (x, .018, 0), .004), 'gun_dark')
        model.add(box((.044, .040, .012), (x, .020, -.103), .003), 'gun_black')
        model.add(box((.012, .0365, .130), (x, .0184, -.010), .001), 'brass')
        for i, y in enumerate((.012, .024)):
            tip = lathe([(-.010, .0068), (.008, .0068), (.018, .0050), (.023, 0)], 6, (x, y, .098 + i * .003))
            model.add(tip, 'copper', smooth=60)
    for z in (-.045, .050):
        model.add(box((.0880, .0400, .016), (0, .0190, z), .0015), 'scarf')
    return model


def rocket():
    """In flight, nose towards +z."""
    model = Model()
    model.add(lathe([(-.130, .013), (-.110, .019), (.040, .019), (.055, .024), (.100, .024)], 8), 'gun_ivory', smooth=50)
    model.add(lathe([(.100, .024), (.140, .017), (.175, 0)], 8), 'steel_red', smooth=50)
    for roll in (45, 135):
        fins = [(-.140, .046), (-.110, .046), (-.060, 0), (-.110, -.046), (-.140, -.046), (-.120, 0)]
        model.add(prism(fins, -.0015, .0015, turn=turn(roll=roll)), 'gun_olive_dark')
    return model


def rockets():
    """Five in a wooden cradle."""
    model = Model()
    for z in (-.060, .070):
        model.add(box((.250, .040, .030), (0, .020, z), .004), 'wood')
    for x in (-.117, .117):
        model.add(box((.016, .066, .190), (x, .033, .005), .003), 'gun_olive')
    for x, y in ((-.072, .058), (0, .058), (.072, .058), (-.036, .100), (.036, .100)):
        model.add_model(rocket(), (x, y, 0))
    return model


def blaster_cells():
    """Three flat packs in a rack."""
    model = Model()
    model.add(box((.150, .030, .090), (0, .015, 0), .005), 'gun_dark')
    for x in (-.046, 0, .046):
        model.add(box((.034, .110, .066), (x, .070, 0), .006), 'gun_ivory')
        model.add(box((.018, .070, .068), (x, .075, 0)), 'blaster_glow')
        model.add(box((.020, .012, .036), (x, .130, 0), .002), 'copper')
    return model


def plasma_cells():
    """A glowing flask in a cage."""
    model = Model()
    model.add(lathe([(.020, .040), (.050, .054), (.110, .054), (.140, .040)], 10, turn=STANDING), 'plasma_glow', smooth=60)
    model.add(lathe([(0, .066), (.022, .066), (.030, .050)], 10, turn=STANDING), 'gun_navy')
    model.add(lathe([(.130, .050), (.138, .066), (.152, .066), (.162, .026), (.180, .022)], 10, turn=STANDING), 'gun_navy')
    for yaw in range(45, 360, 90):
        model.add(box((.014, .124, .010), turn(yaw=yaw) @ Vector((0, .080, .058)), .002, turn(yaw=yaw)), 'steel')
    return model


def laser_cells():
    """Four rods, clamped together."""
    model = Model()
    for x in (-.020, .020):
        for y in (.024, .062):
            model.add(lathe([(-.070, .015), (.070, .015)], 6, (x, y, 0)), 'laser_glow', smooth=1)
            for z in (-.085, .085):
                model.add(lathe([(z - .016, .018), (z + .016, .018)], 8, (x, y, 0)), 'steel')
    model.add(box((.086, .086, .030), (0, .043, 0), .010), 'gun_black')
    return model


# ---------------------------------------------------------------- other things to collect
def bandage():
    """A roll with its loose end, held by a coloured strip."""
    model = Model()
    roll = [(-.040, .0), (-.040, .010), (-.038, .012), (-.038, .034), (-.036, .036), (.036, .036), (.038, .034),
            (.038, .012), (.040, .010), (.040, 0)]
    model.add(lathe(roll, 12, (0, .036, 0), turn(yaw=90)), 'gauze', smooth=40)
    model.add(lathe([(-.009, .0368), (.009, .0368)], 12, (0, .036, 0), turn(yaw=90)), 'leaf', smooth=40)
    loose = [(.000, .000), (.000, .003), (.040, .003), (.075, .006), (.100, .003), (.100, .000), (.075, .003)]
    model.add(prism(loose, -.036, .036), 'gauze_dark')
    return model


def bandage_box():
    """An open tin, 0.3 m wide, with rolls in it; its lid leans back and bears a white cross."""
    model = Model()
    carton(model, (.300, .110, .190), 'leaf', 'gauze')
    for x in (-.092, 0, .092):
        for z in (-.042, .042):
            model.add(lathe([(-.038, 0), (-.038, .036), (.038, .036), (.038, 0)], 10, (x, .088, z), turn(yaw=90)), 'gauze', smooth=40)
    lid = turn(pitch=78)
    hinge = Vector((0, .110, -.095))
    model.add(box((.300, .012, .190), hinge + lid @ Vector((0, 0, -.095)), .002, lid), 'leaf')
    for size in ((.110, .016, .034), (.034, .016, .110)):
        model.add(box(size, hinge + lid @ Vector((0, 0, -.095)), turn=lid), 'gauze')
    return model


def coin():
    """Stands on its edge, 6 cm high, a star on both faces."""
    model = Model()
    middle = (0, .030, 0)
    model.add(lathe([(-.0025, .0240), (-.0055, .0260), (-.0055, .0290), (-.0040, .0300), (.0040, .0300),
                     (.0055, .0290), (.0055, .0260), (.0025, .0240)], 20, middle), 'gold', smooth=40)
    model.add(lathe([(-.0042, 0), (-.0041, .0245), (.0041, .0245), (.0042, 0)], 20, middle), 'gold_dark')
    star = []
    for i in range(10):
        radius, angle = (.0175, .0075)[i % 2], math.radians(i * 36)
        star.append((math.sin(angle) * radius, math.cos(angle) * radius))
    model.add(prism(star, -.0056, .0056, .0010, middle, turn(yaw=90)), 'gold')
    return model


# ---------------------------------------------------------------- the hand grenade
def grenade():
    """As it is carried: with pin and ring.  The origin is its middle."""
    model = thrown_grenade()
    model.add(lathe([(-.012, .0016), (.014, .0016)], 6, (0, .047, .002), turn(yaw=90)), 'steel')
    ring = [((math.cos(a) * .0115, math.sin(a) * .0115 + .036, 0), .0014, .0014)
            for a in (math.tau * i / 12 for i in range(13))]
    shape = loft(ring, 4, (0, 0, 1), caps=(False, False))
    for vertex in shape.verts:
        vertex.co.x -= .018
    model.add(shape, 'steel')
    return model


def thrown_grenade():
    """In flight: the pin is out."""
    model = Model()
    body = [(-.040, .012), (-.036, .022), (-.022, .0300), (.000, .0325), (.020, .0290), (.033, .0200), (.036, .0125)]
    model.add(lathe(body, 10, turn=STANDING), 'gun_olive', smooth=50)
    if Detail.bevels:
        for y, radius in ((-.020, .0316), (.000, .0336), (.019, .0302)):
            model.add(lathe([(y - .0030, radius - .0016), (y - .0018, radius), (y + .0018, radius),
                             (y + .0030, radius - .0016)], 10, turn=STANDING), 'gun_olive_dark', smooth=50)
    model.add(lathe([(.030, .0125), (.040, .0125), (.042, .0105), (.052, .0105), (.054, .0080)], 8, turn=STANDING),
              'gun_light')
    lever = [(.000, .050), (.000, .055), (.016, .057), (.030, .046), (.039, .020), (.040, -.016), (.037, -.016),
             (.036, .018), (.027, .042), (.014, .052)]
    model.add(prism(lever, -.0060, .0060, .0008), 'steel')
    return model


ASSETS = {
    'Casing_Pistol': Asset(casing(.019, .0052), SMALL),
    'Casing_Smg': Asset(casing(.023, .0062), SMALL),
    'Casing_Assault': Asset(casing(.045, .0055, .0036), SMALL),
    'Casing_Rifle': Asset(casing(.054, .0064, .0044), SMALL),
    'Bullet': Asset(bullet, SMALL),
    'AmmoPistol': Asset(pistol_rounds, LYING),
    'AmmoAssault': Asset(rifle_rounds, LYING),
    'AmmoRifle': Asset(sniper_rounds, LYING),
    'AmmoSmg': Asset(smg_rounds, LYING),
    'AmmoRocket': Asset(rockets, LYING),
    'AmmoBlaster': Asset(blaster_cells, LYING),
    'AmmoPlasma': Asset(plasma_cells, LYING),
    'AmmoLaser': Asset(laser_cells, LYING),
    'Rocket_Flying': Asset(rocket, SMALL),
    'Bandage': Asset(bandage, LYING), 'Bandage_Box': Asset(bandage_box, LYING),
    'Coin': Asset(coin, SMALL),
    'Grenade': Asset(grenade, SMALL),
    'Grenade_Thrown': Asset(thrown_grenade, SMALL),
}
