"""Those who guard the tomb, three mummies and the earth elemental, and the monk and the peasant who camp before it."""
import random

from kit.figures.hair import beard, cropped, moustache, tonsure
from kit.figures.people import friendly_head
from kit.figures.skeleton import (ARM, CALF, CHEST, FOOT, FOREARM, HAND, HEAD, JOINT, LEG, LOOSE_ARM, PALM, PELVIS, SPINE,
                          THIGH, TORSO, UPPER_ARM, WHOLE_ARM, stiff)
from kit.maths import UP, Vector, turn
from kit.model import Model
from kit.shapes import OPEN, box, lathe, loft, pad, plate
from models.people import soldier
from models.people.fighters import dressed, neck
from models.people.soldier import along_arm, level_rings, person
from models.people.villagers import ball, skirt_weights

FOLDER = 'characters'

ON_CHEST = stiff(TORSO, (0, 1.35, 0))


# ---------------------------------------------------------------- mummies
def wind(model, rings, weights, width=.062, sides=8, mirror=False):
    """Strips of linen round a limb, each a little askew, over dark flesh.  rings: centre, half width, depth."""
    chance = random.Random(len(rings))
    model.add(loft([(at, a * .93, b * .93) for at, a, b in rings], sides), 'wrap_gap', weights, smooth=60, mirror=mirror)
    for (start, *first), (end, *last) in zip(rings, rings[1:]):
        start, along = Vector(start), Vector(end) - Vector(start)
        count = max(1, round(along.length / width))
        for i in range(count):
            slant, middle = chance.uniform(-.22, .22), start + along * (i + .5) / count

            def ring(share, swell):
                return start + along * share, *(a + (b - a) * share + swell for a, b in zip(first, last))

            def askew(point):
                return point + along.normalized() * slant * (point.z - middle.z + (point - middle).dot(along.normalized().cross((0, 0, 1))))

            strip = loft([ring((i - .06) / count, .001), ring((i + 1.02) / count, .008)], sides, caps=OPEN, deform=askew)
            model.add(strip, chance.choice(('wrap', 'wrap', 'wrap_dark')), weights, smooth=60, mirror=mirror)


def wrapped_body(model):
    wind(model, level_rings([(.84, .11, .08), (.96, .155, .105), (1.1, .118, .084), (1.3, .165, .115), (1.42, .17, .1), (1.49, .06, .056),
                             (1.56, .046, .05)]), TORSO, sides=10)
    wind(model, [((.085, .93, 0), .074, .084), ((.104, .66, .004), .06, .066), ((.106, .51, .006), .05, .054),
                 ((.109, .35, -.008), .052, .058), ((.112, .07, -.014), .034, .04)], LEG, .07, mirror=True)
    wind(model, along_arm([(-.03, .05, .054), (.1, .047, .05), (.275, .037, .039), (.37, .04, .041), (.53, .027, .03)]), LOOSE_ARM,
         mirror=True)
    model.add(ball(JOINT[UPPER_ARM], .062), 'wrap', UPPER_ARM, smooth=60, mirror=True)
    foot = [((.112, .04, -.075), .03, .036), ((.112, .048, -.01), .044, .048), ((.118, .03, .1), .046, .03), ((.122, .016, .17), .03, .015)]
    model.add(loft(foot, 6, UP, 2.8), 'wrap_dark', LEG, smooth=50, mirror=True)
    for bone, at, down in ((FOREARM, JOINT[FOREARM] + ARM * .1 - PALM * .04, ARM * .2),
                           (PELVIS, Vector((.1, .95, .09)), Vector((0, -.32, 0)))):
        rag = [(at, .022, .003), (at + down / 2 + Vector((.012, 0, .02)), .02, .003), (at + down + Vector((-.01, 0, .012)), .01, .003)]
        model.add(loft(rag, 4, squareness=9), 'wrap', bone, mirror=bone == FOREARM)


def wrapped_head(model):
    """The linen leaves a slit for two lights, and one for the teeth."""
    wind(model, level_rings([(1.535, .045, .06), (1.578, .064, .088)]), HEAD, .04)
    wind(model, level_rings([(1.602, .07, .094), (1.638, .077, .097)]), HEAD, .04)
    wind(model, level_rings([(1.68, .08, .1), (1.74, .077, .096), (1.785, .045, .06)]), HEAD, .03)
    model.add(loft(level_rings([(1.56, .052, .07), (1.65, .07, .088), (1.77, .055, .07)]), 8), 'wrap_gap', HEAD, smooth=60)
    model.add(ball((0, 1.755, 0), .052), 'wrap', HEAD, smooth=60)
    eyes(model, .084)
    for x in (.008, .025):
        model.add(pad((.012, .022, .012), (x, 1.59, .08 - x * .2), 0), 'rot_bone', HEAD, mirror=True)


def eyes(model, z, y=1.659, x=.033, paint='wrap_eye'):
    model.add(pad((.03, .016, .014), (x, y, z), .004, turn(yaw=16, roll=12)), paint, HEAD, mirror=True)


def kilt(paint, hem=.68):
    def add(model):
        rings = [(hem, .215, .16), (hem + .04, .212, .156), (.8, .202, .147), (.9, .186, .134), (1.02, .156, .112)]
        model.add(loft(level_rings(rings), 12, caps=OPEN),
                  lambda middle, _: 'tomb_gold' if middle.y < hem + .04 else paint, skirt_weights, smooth=50)
        model.add(loft(level_rings([(.99, .168, .122), (1.05, .152, .112), (1.052, .12, .08)]), 12, caps=OPEN), 'tomb_gold', TORSO,
                  smooth=40)
        model.add(loft([((0, 1, .122), .04, .006), ((0, .86, .148), .052, .006), ((0, hem - .04, .176), .07, .006)], 4, squareness=9),
                  'tomb_gold_dark', skirt_weights)
    return add


def broad_collar(paint):
    def add(model):
        rings = level_rings([(1.325, .186, .142), (1.36, .196, .14), (1.42, .2, .128), (1.455, .168, .106), (1.49, .115, .084),
                             (1.515, .06, .06)])
        model.add(loft(rings, 12, squareness=2.3, caps=OPEN),
                  lambda middle, _: paint if 1.36 < middle.y < 1.42 or 1.455 < middle.y < 1.49 else 'tomb_gold', ON_CHEST, smooth=40)
        model.add(loft(along_arm([(.42, .046, .048), (.51, .04, .043)]), 8), 'tomb_gold', FOREARM, smooth=50, mirror=True)
    return add


def jackal_mask(model):
    model.add(loft(level_rings([(1.52, .06, .07), (1.6, .084, .1), (1.7, .09, .106), (1.77, .07, .084), (1.8, .03, .04)]), 8), 'tape',
              HEAD, smooth=40)
    snout = [((0, 1.635, .06), .056, .055), ((0, 1.615, .16), .034, .034), ((0, 1.608, .25), .02, .02)]
    model.add(loft(snout, 6, UP), 'tape', HEAD, smooth=30)
    for size, front, paint in ((1, .0, 'tape'), (.62, .006, 'tomb_gold')):
        model.add(plate([(-.036 * size, 0), (.036 * size, 0), (.012 * size, .2 * size)], -.025 * size, front, (.052, 1.75, .01), roll=-8),
                  paint,
                  HEAD, mirror=True)
    eyes(model, .095, 1.695, .044)
    model.add(box((.05, .2, .03), (.088, 1.52, .06), .008), 'tomb_blue', HEAD, mirror=True)


def royal_mask(model):
    """A golden face under a striped cloth, crowned by the sun."""
    model.add(loft(level_rings([(1.535, .036, .06), (1.58, .064, .094), (1.66, .08, .098), (1.73, .08, .1)]), 10), 'tomb_gold', HEAD,
              smooth=40)
    model.add(box((.026, .06, .03), (0, 1.635, .1), taper=(.5, .3)), 'tomb_gold', HEAD)
    model.add(pad((.042, .008, .01), (0, 1.585, .091), 0), 'wrap_gap', HEAD)
    model.add(box((.026, .09, .026), (0, 1.5, .07)), 'tomb_blue', HEAD)
    eyes(model, .091)
    rings = [(1.5, .14, .03), (1.55, .165, .05), (1.6, .168, .06), (1.65, .158, .07), (1.7, .14, .08), (1.705, .136, .135),
             (1.745, .118, .128),
             (1.78, .092, .1), (1.81, .05, .06)]
    model.add(loft([((0, y, -.025), wide, front, .095) for y, wide, front in rings], 12, squareness=2.8),
              lambda middle, _: 'tomb_gold' if sum(middle.y > y for y, _, _ in rings) % 2 else 'tomb_blue', HEAD, smooth=35)
    model.add(lathe([(-.01, .062), (.01, .062)], 10, (0, 1.86, .02)), 'tomb_gold', HEAD)
    model.add(lathe([(-.014, .04), (.014, .04)], 10, (0, 1.86, .02)), 'tomb_red', HEAD)


# ---------------------------------------------------------------- the earth elemental
def elemental():
    """Boulders round a core that glows through the cracks."""
    model, chance = Model(), random.Random(5)

    def rock(bone, at, size, roll=0, mirror=True):
        shape = lathe([(-1, .45), (-.45, .95), (.4, 1), (1, .5)], 6, turn=turn(pitch=90, yaw=chance.uniform(0, 60)), all_sides=True)
        for vertex in shape.verts:
            point = Vector([value * half * chance.uniform(.9, 1.12) for value, half in zip(vertex.co, size)])
            vertex.co = turn(roll=roll) @ point + Vector(at)
        model.add(shape, lambda _, normal: 'basalt_light' if normal.y > .3 else 'basalt', bone, smooth=1, mirror=mirror)

    model.add(loft(level_rings([(.88, .1, .08), (1.1, .13, .1), (1.35, .19, .13), (1.5, .09, .08), (1.62, .06, .06)]), 8), 'magma', TORSO)
    model.add(loft(along_arm([(0, .055, .055), (.275, .05, .05), (.55, .045, .045)]), 6), 'magma', LOOSE_ARM, mirror=True)
    model.add(loft([((.1, .93, 0), .06, .06), ((.11, .51, 0), .06, .06), ((.112, .08, 0), .05, .05)], 6), 'magma', LEG, mirror=True)
    rock(PELVIS, (0, .94, 0), (.21, .11, .16), mirror=False)
    rock(SPINE, (.075, 1.13, .04), (.1, .075, .12))
    rock(SPINE, (0, 1.13, -.08), (.16, .1, .1), mirror=False)
    rock(CHEST, (.125, 1.35, .07), (.13, .14, .14))
    rock(CHEST, (0, 1.42, -.13), (.25, .23, .16), mirror=False)
    rock(CHEST, (.14, 1.64, -.16), (.06, .16, .07), -22)
    rock(HEAD, (0, 1.67, .03), (.115, .11, .12), mirror=False)
    rock(HEAD, (0, 1.565, .07), (.1, .04, .1), mirror=False)
    model.add(box((.22, .045, .07), (0, 1.715, .135), .012), 'basalt', HEAD)
    eyes(model, .146, 1.675, .046, 'firebox')
    shoulder = JOINT[UPPER_ARM]
    rock(UPPER_ARM, shoulder + Vector((.06, .04, 0)), (.15, .13, .15))
    rock(UPPER_ARM, shoulder + ARM * .18, (.085, .09, .09), 45)
    rock(FOREARM, shoulder + ARM * .4, (.105, .125, .11), 45)
    rock(HAND, shoulder + ARM * .61, (.1, .095, .115), 45)
    rock(THIGH, (.125, .71, .01), (.115, .17, .13))
    rock(CALF, (.115, .52, .07), (.07, .06, .06))
    rock(CALF, (.125, .3, -.01), (.115, .17, .125))
    rock(FOOT, (.125, .06, .04), (.11, .062, .18))
    return model


# ---------------------------------------------------------------- the living
def habit(model):
    """To the ankles, with wide sleeves, a cowl and a rope."""
    trunk = level_rings([(1, .16, .125, .115), (1.12, .165, .14, .105), (1.32, .182, .122, .116), (1.44, .165, .088, .1),
                         (1.49, .07, .06, .07)])
    model.add(loft(trunk, 12, squareness=2.3, caps=OPEN), 'shirt', TORSO, smooth=50)
    skirt = level_rings([(.17, .25, .22, .25), (.41, .240, .198, .212), (.51, .235, .19, .2), (.62, .225, .176, .187),
                         (.8, .205, .15, .16), (1.03, .16, .125, .115)])
    model.add(loft(skirt, 14, caps=(True, False)), 'shirt', skirt_weights, smooth=50)
    sleeve = along_arm([(-.066, 0, 0), (-.045, .045, .045), (0, .064, .067), (.275, .058, .06), (.49, .08, .084), (.48, .03, .03)])
    model.add(loft(sleeve, 8, caps=(True, False)), 'shirt', LOOSE_ARM, smooth=50, mirror=True)
    model.add(loft(along_arm([(.44, .034, .036), (.54, .027, .03)]), 8, caps=OPEN), 'skin', WHOLE_ARM, smooth=55, mirror=True)
    cowl = level_rings([(1.33, .222, .146, .14), (1.44, .21, .118, .135), (1.52, .11, .085, .13), (1.53, .05, .05, .06)])
    model.add(loft(cowl, 12, caps=OPEN), 'shirt_dark', ON_CHEST, smooth=50)
    model.add(loft([((0, 1.56, -.12), .1, .05), ((0, 1.44, -.16), .11, .055), ((0, 1.25, -.15), 0, 0)], 6), 'shirt_dark', ON_CHEST,
              smooth=50)
    model.add(loft(level_rings([(1.015, .17, .136, .126), (1.045, .169, .138, .122)]), 12, caps=OPEN), 'sack', TORSO, smooth=50)
    model.add(loft([((.08, 1.02, .13), .012, .012), ((.1, .85, .15), .011, .011), ((.11, .6, .18), .018, .018)], 4), 'sack', skirt_weights)
    bare_legs(model, .7, 'boot')


def bare_legs(model, top, shoe):
    below = [((.106, .5, .004), .05, .054), ((.109, .35, -.008), .054, .06), ((.112, .07, -.014), .034, .038)]
    leg = [((.104, top, 0), .052, .057), *[ring for ring in below if ring[0][1] < top]]
    model.add(loft(leg, 8, caps=OPEN), 'trousers_light', LEG, smooth=55, mirror=True)
    foot = [((.112, .04, -.08), .032, .038), ((.112, .05, -.01), .048, .05), ((.118, .034, .11), .05, .034),
            ((.122, .026, .185), .026, .02)]
    model.add(loft(foot, 8, UP, 2.8), shoe, LEG, smooth=50, mirror=True)


def kind_face(*look):
    def add(model):
        model.add_model(friendly_head())
        neck(model)
        for add_look in look:
            add_look(model)
    return add


def smock(model):
    """Over trousers that end below the knee, with a patch and a sash."""
    soldier.shirt(model)
    sleeve = along_arm([(-.060, 0, 0), (-.045, .032, .034), (-.012, .050, .056), (.04, .058, .062), (.26, .052, .054),
                        (.3, .058, .058), (.305, .04, .04)])
    model.add(loft(sleeve, 8, caps=(True, False)), 'shirt', LOOSE_ARM, smooth=50, mirror=True)
    model.add(loft(along_arm([(.27, .042, .042), (.38, .042, .043), (.54, .028, .031)]), 8, caps=OPEN), 'skin', WHOLE_ARM, smooth=55,
              mirror=True)
    model.add(loft(level_rings([(.76, .212, .15), (.92, .182, .126), (1.05, .146, .102)]), 12, caps=OPEN), 'shirt', skirt_weights, 50)
    model.add(loft(level_rings([(1, .166, .118), (1.08, .152, .108)]), 12, squareness=2.4, caps=OPEN), 'scarf', TORSO, smooth=50)
    model.add(pad((.07, .07, .014), (-.07, 1.29, .120), 0, turn(yaw=-12, roll=10)), 'shirt_dark', TORSO)
    trousers = [((.090, .88, 0), .070, .080), ((.106, .58, .005), .07, .074), ((.107, .48, .004), .068, .074),
                ((.108, .4, 0), .072, .076), ((.108, .38, 0), .05, .054)]
    model.add(loft(trousers, 8, caps=OPEN), 'trousers', LEG, smooth=50, mirror=True)
    bare_legs(model, .44, 'sack_dark')


def straw_hat(model):
    rings = [(1.725, .08), (1.69, .23), (1.7, .23), (1.75, .108), (1.77, .102), (1.83, .07), (1.845, 0)]
    model.add(loft([((0, y, 0), radius, radius * 1.08) for y, radius in rings], 12, caps=OPEN),
              lambda middle, _: 'strap' if 1.75 < middle.y < 1.77 else 'sack', HEAD, smooth=35)


DEAD_HANDS = {'glove': '5A4630', 'glove_light': 'wrap_dark'}
BARE_HANDS = {'glove': 'skin', 'glove_light': 'skin'}

ASSETS = {
    **person('Mummy1', dressed(wrapped_body, wrapped_head, gloved=False), DEAD_HANDS),
    **person('Mummy2', dressed(wrapped_body, kilt('tomb_red'), broad_collar('tomb_teal'), jackal_mask, gloved=False),
             {**DEAD_HANDS, 'wrap': 'A89878', 'wrap_dark': '7C6C50'}),
    **person('Mummy3', dressed(wrapped_body, kilt('tomb_blue', .56), broad_collar('tomb_blue'), royal_mask, gloved=False), DEAD_HANDS),
    **person('EarthElemental', elemental),
    **person('Monk', dressed(habit, kind_face(tonsure, beard), gloved=False),
             {**BARE_HANDS, 'hair': 'D2CBBB', 'shirt': '7A5236', 'shirt_dark': '5E3E2A', 'trousers_light': '7A5236'}),
    **person('Peasant', dressed(smock, kind_face(cropped, moustache), straw_hat, gloved=False),
             {**BARE_HANDS, 'shirt': 'D6CBB0', 'trousers': '5C6470', 'trousers_light': 'skin'}),
}
