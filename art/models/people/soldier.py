"""The soldier: helmet, scarf, plate vest with pouches, rolled sleeves, gloves, knee pads, boots."""
import bmesh

from kit.asset import Asset
from kit.figures.people import enlarge_hands, enlarge_head, hand, head
from kit.figures.skeleton import (ARM, CALF, HEAD, HELMET, JOINT, LEG, LOOSE_ARM, PALM, THIGH, TORSO, UPPER_ARM, WHOLE_ARM,
                          people_rig, stiff)
from kit.maths import FORWARD, RIGHT, UP, smoothstep, turn
from kit.model import Model
from kit.shapes import OPEN, cut, finish, loft, move, pad, prism

FOLDER = 'characters'


def soldier():
    model = Model()
    for add_part in (legs, boots, belt, holster, shirt, sleeves, vest, pouches, backpack, scarf, helmet):
        add_part(model)
    model.add_model(head())
    model.add_model(hand('R', gloved=True))
    model.add_model(hand('L', gloved=True))
    enlarge_head(model)
    enlarge_hands(model)
    return model


def level_rings(rings):
    """Rings round the body's axis from rows of height, half width, depth to the front and to the back."""
    return [((0, height, 0), *ring) for height, *ring in rings]


def along_arm(rings):
    """Rings round the right arm from rows of distance from the shoulder, half width and depth."""
    return [(JOINT[UPPER_ARM] + ARM * distance, *ring) for distance, *ring in rings]


def legs(model):
    """Wide at the thigh, bloused over the boot, with cargo pockets and knee pads."""
    trousers = [
        ((.075, .970, -.004), .074, .094, .106), ((.096, .890, -.004), .090, .097, .107),
        ((.101, .780, .000), .088, .092, .097), ((.104, .640, .005), .073, .080, .074),
        ((.106, .555, .007), .066, .072, .062), ((.106, .505, .008), .065, .073, .060),
        ((.108, .440, .000), .064, .064, .067), ((.110, .330, -.008), .068, .061, .078),
        ((.112, .215, -.014), .074, .070, .074), ((.112, .188, -.014), .050, .050, .052)]
    model.add(loft(trousers, 8, squareness=2.3, caps=OPEN),
              lambda centre, _: 'trousers_dark' if centre.y < .21 else 'trousers', LEG, smooth=50, mirror=True)

    thigh = stiff(LEG, (.15, .70, 0))
    model.add(pad((.030, .120, .110), (.186, .700, -.004), .008, turn(roll=2), hidden=-RIGHT),
              'trousers_dark', thigh, mirror=True)
    model.add(pad((.034, .030, .116), (.1885, .752, -.004), .006, turn(roll=2), hidden=-RIGHT),
              'trousers_light', thigh, mirror=True)

    knee_pad = [((.106, .588, .055), .034, .016, .02), ((.106, .560, .068), .051, .020, .03),
                ((.106, .495, .072), .053, .022, .03), ((.107, .448, .056), .036, .018, .03)]
    model.add(loft(knee_pad, 6, squareness=3), 'padding', lambda _: {CALF: .55, THIGH: .45}, smooth=40, mirror=True)


def boots(model):
    shaft = [((.112, .215, -.016), .049, .051, .054), ((.112, .070, -.012), .047, .060, .056)]
    model.add(loft(shaft, 8, squareness=2.4, caps=OPEN), 'boot', LEG, smooth=50, mirror=True)

    upper = [((.112, .050, -.086), .030, .030, .030), ((.112, .055, -.062), .044, .040, .035),
             ((.112, .056, .020), .046, .050, .035), ((.112, .052, .100), .051, .032, .030),
             ((.112, .047, .162), .044, .021, .026), ((.112, .040, .188), .026, .010, .02)]
    sole = [((.112, .013, -.096), .030, .013), ((.112, .013, -.076), .048, .013), ((.112, .013, .000), .048, .013),
            ((.112, .013, .110), .057, .013), ((.112, .013, .170), .048, .013), ((.112, .015, .197), .026, .011)]
    for rings, sides, squareness, paint, smooth in ((upper, 8, 2.7, 'boot', 50), (sole, 4, 20, 'sole', 30)):
        shape = loft(rings, sides, front=(0, 1, 0), squareness=squareness)
        model.add(move(shape, turn=turn(yaw=7), pivot=(.112, 0, -.02)), paint, LEG, smooth=smooth, mirror=True)


def belt(model):
    """The seat of the trousers, the belt with its buckle, and two bags."""
    hips = level_rings([(.826, .050, .056, .070), (.862, .112, .090, .110), (.935, .166, .106, .122),
                        (1.015, .156, .104, .110)])
    model.add(loft(hips, 12, squareness=2.4, caps=(True, False)), 'trousers', TORSO, smooth=50)
    band = level_rings([(1.006, .159, .107, .113), (1.048, .160, .113, .113), (1.054, .142, .098, .098)])
    model.add(loft(band, 12, squareness=2.4, caps=OPEN), 'strap', TORSO, smooth=40)
    model.add(pad((.05, .044, .012), (0, 1.030, .115), .004), 'gun_light', TORSO)

    waist = stiff(TORSO, (0, 1.0, 0))
    model.add(pad((.050, .080, .070), (-.176, 1.0, .02), .009, hidden=RIGHT), 'pack', waist)
    model.add(pad((.053, .026, .074), (-.177, 1.034, .02), .005, hidden=RIGHT), 'trousers_light', waist)
    model.add(pad((.090, .078, .080), (.055, 1.0, -.120), 0, hidden=FORWARD), 'pack', waist)


def holster(model):
    """On the right thigh, with a pistol in it."""
    thigh = stiff(LEG, (.15, .80, 0))
    sheath = [(-.045, .89), (.040, .89), (.036, .79), (.012, .735), (-.020, .735), (-.032, .79)]
    model.add(prism(sheath, .178, .214, .006, bevel_where=lambda edge: all(v.co.x > .2 for v in edge.verts)),
              'gun_dark', thigh)
    grip = [(-.052, .895), (-.062, .955), (-.034, .962), (-.012, .895)]
    model.add(prism(grip, .187, .209), 'gun_light', thigh)
    strap = [((.101, .825, 0), .0925, .097, .103), ((.101, .797, 0), .0915, .095, .1005)]
    model.add(loft(strap, 8, squareness=2.3, caps=OPEN), 'strap', LEG, smooth=50)


def shirt(model):
    trunk = level_rings([(1.03, .143, .098, .098), (1.11, .143, .100, .092), (1.32, .184, .116, .116),
                         (1.400, .184, .103, .116), (1.448, .162, .080, .098), (1.470, .134, .070, .084), (1.490, .076, .060, .070)])
    model.add(loft(trunk, 12, squareness=2.4, caps=OPEN), 'shirt', TORSO, smooth=50)


def sleeves(model):
    """Rolled up; below them bare forearms and the cuffs of the gloves."""
    # The shoulder is a ball round the joint that turns with the arm, so no seam opens in any pose.
    sleeve = along_arm([(-.066, 0, 0), (-.048, .042, .042), (-.018, .061, .064), (.030, .063, .067),
                        (.225, .051, .053), (.275, .050, .050), (.337, .053, .053), (.339, .059, .059),
                        (.374, .058, .058), (.380, .044, .044)])

    def paint(centre, _):
        return 'shirt' if (centre - JOINT[UPPER_ARM]).dot(ARM) < .337 else 'shirt_dark'

    model.add(loft(sleeve, 8, squareness=2.1, caps=(True, False)), paint, LOOSE_ARM, smooth=50, mirror=True)
    forearm = along_arm([(.35, .043, .043), (.42, .042, .043), (.53, .029, .032)])
    model.add(loft(forearm, 8, squareness=2.2, caps=OPEN), 'skin', WHOLE_ARM, smooth=55, mirror=True)
    cuff = along_arm([(.478, .033, .036), (.483, .041, .043), (.536, .0365, .041)])
    model.add(loft(cuff, 8, squareness=2.2, caps=OPEN), 'glove_light', WHOLE_ARM, smooth=40, mirror=True)

    badge = JOINT[UPPER_ARM] + ARM * .085 - PALM * .059
    model.add(pad((.052, .012, .048), badge, 0, turn(roll=-45), hidden=-UP),
              'scarf', stiff(WHOLE_ARM, JOINT[UPPER_ARM] + ARM * .1))


def vest(model):
    """Side band, two armour plates, shoulder straps."""
    band = level_rings([(1.098, .142, .098, .09), (1.103, .160, .114, .108), (1.245, .184, .126, .122),
                        (1.250, .166, .11, .10)])
    model.add(loft(band, 12, squareness=2.5, caps=OPEN), 'vest_dark', TORSO, smooth=40)
    model.add(armour_plate(1, 1.400), 'vest', TORSO, smooth=40)
    model.add(armour_plate(-1, 1.410), 'vest', TORSO, smooth=40)
    strap = [((.082, 1.375, .112), .027, .010), ((.090, 1.436, .084), .028, .011), ((.098, 1.482, .000), .030, .012),
             ((.092, 1.456, -.084), .028, .011), ((.082, 1.385, -.118), .027, .010)]
    model.add(loft(strap, 4, front=(0, 1, .2), squareness=8, caps=OPEN), 'vest_dark', TORSO, smooth=50, mirror=True)


def armour_plate(side, top, inner=.100, thickness=.046):
    """A plate with chamfered corners, bent round the chest.  side: 1 in front, -1 at the back."""
    outline = [(-.130, 1.085), (.130, 1.085), (.140, 1.10), (.140, 1.27), (.092, top), (-.092, top), (-.140, 1.27),
               (-.140, 1.10)]
    outer = inner + thickness
    shape = bmesh.new()
    near = [shape.verts.new((x, y, inner * side)) for x, y in outline]
    far = [shape.verts.new((x, y, outer * side)) for x, y in outline]
    shape.faces.new(far)
    for i in range(len(outline)):
        k = (i + 1) % len(outline)
        shape.faces.new((near[i], near[k], far[k], far[i]))
    finish(shape, .011, lambda edge: all(abs(vertex.co.z) > inner + thickness / 2 for vertex in edge.verts))
    for x in (-.078, .078):
        cut(shape, 0, x)
    for vertex in shape.verts:
        x, y, _ = vertex.co
        vertex.co.z -= side * (max(0, abs(x) - .078) * .50 + max(0, y - 1.27) * .16)
    return shape


def pouches(model):
    """Three magazines, a chest pocket, and a radio with its aerial."""
    belly, chest = stiff(TORSO, (0, 1.14, 0)), stiff(TORSO, (0, 1.3, 0))
    for x, z, yaw in ((-.088, .1426, -14), (0, .158, 0), (.088, .1426, 14)):
        model.add(pad((.074, .112, .040), (x, 1.145, z), .007, turn(yaw=yaw)), 'pack', belly)
        model.add(pad((.078, .034, .046), (x, 1.190, z), .005, turn(yaw=yaw)), 'trousers_light', belly)
    model.add(pad((.100, .056, .022), (.030, 1.305, .150), .005, turn(pitch=-8)), 'vest_dark', chest)
    model.add(pad((.046, .095, .036), (-.092, 1.300, .142), .006, turn(pitch=-6, yaw=-16)), 'gun_dark', chest)
    aerial = [((-.106, 1.34, .132), .0045, .0045), ((-.120, 1.50, .120), .003, .003)]
    model.add(loft(aerial, 4), 'gun_dark', chest)


def backpack(model):
    """A small pack with a rolled mat on top."""
    back = stiff(TORSO, (0, 1.27, 0))
    model.add(pad((.220, .240, .090), (0, 1.240, -.178), .020, taper=(.88, .8), hidden=FORWARD), 'pack', back)
    model.add(pad((.150, .090, .040), (0, 1.185, -.232), .010, hidden=FORWARD), 'trousers_light', back)

    def roll(left, right, radius, caps):
        return loft([((x, 1.378, -.172), radius, radius) for x in (left, right)], 8, front=(0, 1, 0), caps=caps)

    model.add(roll(-.120, .120, .036, (True, True)), 'shirt_dark', back, smooth=50)
    for x in (-.07, .07):
        model.add(roll(x - .011, x + .011, .039, OPEN), 'strap', back, smooth=50)


def scarf(model):
    """The neck and the scarf round it, lower in front than behind."""
    neck = [((0, 1.48, -.012), .058, .056, .06), ((0, 1.575, .0), .052, .05, .060)]
    model.add(loft(neck, 8, caps=OPEN), 'skin', TORSO, smooth=60)

    def droop(point):
        point.y -= (.26 if point.z > 0 else .12) * point.z
        return point

    cloth = [((0, 1.448, -.004), .102, .098, .092), ((0, 1.488, -.006), .108, .106, .100),
             ((0, 1.530, -.008), .090, .088, .094), ((0, 1.545, -.006), .060, .060, .066)]
    model.add(loft(cloth, 10, squareness=2.1, caps=OPEN, deform=droop), 'scarf', TORSO, smooth=30)


def helmet(model):
    """With headset and chin strap: an object of its own that can fly off."""
    model.part('Helmet', HELMET, worn_on='TagHelmet')

    def brim(point):
        if point.y < 1.70:
            point.y += .020 * smoothstep(0, .09, point.z) - .034 * smoothstep(.02, -.09, point.z)
        return point

    def paint(centre, normal):
        inside = normal.dot(centre - HELMET) < 0
        return 'helmet_dark' if inside or normal.y < -.3 else 'helmet'

    def add(shape, colour, **options):
        model.add(shape, colour, HEAD, part='Helmet', **options)

    inner = [(1.795, .062, .068, .078), (1.738, .089, .104, .113), (1.690, .091, .110, .115)]
    outer = [(1.664, .098, .118, .122), (1.695, .0995, .118, .124), (1.740, .0975, .112, .121),
             (1.785, .084, .092, .104), (1.815, .056, .058, .070), (1.828, .022, .022, .030)]
    dome = [((0, y, -.004), *ring) for y, *ring in inner + outer]
    add(loft(dome, 12, squareness=2.15, deform=brim), paint, smooth=55)
    add(pad((.040, .036, .016), (0, 1.752, .108), .004, turn(pitch=-14)), 'gun_dark')
    add(pad((.010, .020, .090), (.099, 1.716, -.005), 0, hidden=-RIGHT), 'gun_dark', mirror=True)

    headset = [((.074, 1.640, -.006), .030, .036), ((.099, 1.640, -.006), .030, .036),
               ((.107, 1.640, -.006), .021, .026)]
    add(loft(headset, 8, front=(0, 1, 0), squareness=2.6), 'gun_dark', smooth=40, mirror=True)
    strap = [((.0805, 1.640, .024), .004, .008), ((.0675, 1.588, .060), .004, .008), ((.036, 1.556, .088), .004, .008),
             ((-.003, 1.547, .097), .004, .008)]
    add(loft(strap, 4, front=(0, .6, 1), squareness=6, caps=OPEN), 'strap', smooth=50, mirror=True)


# Known at 100 m, also against the light, by red from the belt up; by the dark trousers too, because not everybody tells
# red from green.  The green team wears nothing red.
RED_TEAM = {
    'helmet': 'C2402C', 'helmet_dark': '6E2A22', 'scarf': 'E0D5BF', 'vest': 'B53C2A', 'vest_dark': '45484E',
    'pack': '9C3628', 'shirt': 'CC4A34', 'shirt_dark': '9C3628', 'trousers': '45484E', 'trousers_dark': '393C41',
    'trousers_light': '5A5D63', 'boot': '2F2D2C'}
# Light below where the reds are dark, and deeper than any sky that he may stand before.
BLUE_TEAM = {
    'helmet': '2F62B5', 'helmet_dark': '22375E', 'scarf': 'D8B84E', 'vest': '2B559E', 'vest_dark': '26344F',
    'pack': '284A85', 'shirt': '4279C9', 'shirt_dark': '2F5A9E', 'trousers': '8C949C', 'trousers_dark': '6F7780',
    'trousers_light': 'A3AAB1', 'boot': '2F2D2C'}
GREEN_TEAM = {'scarf': 'D8B84E'}
SHADE = {'reach': .30, 'rays': 128, 'strength': .95}


def person(name, make, repaint=None):
    return {name: Asset(make, SHADE, rig=people_rig, repaint=repaint),
            **{f'{name}_LOD{i}': Asset(make, SHADE, rig=people_rig, repaint=repaint) for i in (1, 2, 3)}}


ASSETS = {**person('Soldier', soldier, GREEN_TEAM), **person('Soldier_Red', soldier, RED_TEAM),
          **person('Soldier_Blue', soldier, BLUE_TEAM)}
