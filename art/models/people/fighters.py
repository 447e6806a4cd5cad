"""Those who fight in the ring: the knight, the veteran, the arena's fighter in coloured plates, and the robots."""
from kit.asset import Asset
from kit.figures.people import enlarge_hands, enlarge_head, hand, head
from kit.figures.skeleton import CALF, HEAD, HELMET, LEG, LOOSE_ARM, PELVIS, THIGH, TORSO, people_rig, stiff
from kit.maths import RIGHT, UP, smoothstep, turn
from kit.model import Model
from kit.shapes import OPEN, Detail, loft, pad, plate, prism
from models.people import soldier
from models.people.soldier import SHADE, along_arm, level_rings, person

FOLDER = 'characters'

CHEST_PLATE = stiff(TORSO, (0, 1.3, 0))


def dressed(*pieces, gloved=True):
    """A whole person, from functions that each add something to the model."""
    def make():
        model = Model()
        for add_piece in pieces:
            add_piece(model)
        model.add_model(hand('R', gloved))
        model.add_model(hand('L', gloved))
        enlarge_head(model)
        enlarge_hands(model)
        return model
    return make


def face(model):
    model.add_model(head())
    neck(model)


def neck(model):
    model.add(loft([((0, 1.47, -.012), .058, .056, .06), ((0, 1.575, 0), .052, .05, .060)], 8, caps=OPEN), 'skin', TORSO, smooth=60)


def on_helmet(model):
    """Starts the helmet, which can fly off, and returns the function that adds to it."""
    model.part('Helmet', HELMET, worn_on='TagHelmet')
    return lambda shape, paint, **options: model.add(shape, paint, HEAD, part='Helmet', **options)


# ---------------------------------------------------------------- a suit of plates
def undersuit(model):
    """Close-fitting; it shows at the joints."""
    trunk = level_rings([(.83, .05, .056, .07), (.87, .112, .088, .105), (.94, .160, .100, .116), (1.09, .132, .094, .090),
                         (1.32, .172, .108, .108), (1.448, .155, .078, .094), (1.49, .070, .058, .066), (1.56, .056, .054, .062)])
    model.add(loft(trunk, 10, squareness=2.4, caps=(True, False)), 'chainmail', TORSO, smooth=50)
    leg = [((.078, .96, -.004), .072, .090), ((.099, .84, 0), .082, .088), ((.106, .56, .005), .056, .060),
           ((.107, .46, .002), .054, .058), ((.112, .09, -.016), .040, .044)]
    model.add(loft(leg, 8, caps=OPEN), 'chainmail', LEG, smooth=50, mirror=True)
    arm = along_arm([(-.06, 0, 0), (-.02, .055, .058), (.22, .046, .048), (.32, .043, .043), (.53, .029, .032)])
    model.add(loft(arm, 8, caps=(True, False)), 'chainmail', LOOSE_ARM, smooth=50, mirror=True)


def limb_plates(model):
    """Shoulders, arms, thighs, knees, shins and feet."""
    def on_arm(rings, paint, caps=OPEN):
        model.add(loft(along_arm(rings), 8, squareness=2.3, caps=caps), paint, LOOSE_ARM, smooth=40, mirror=True)

    def on_leg(rings, paint, weights=LEG):
        model.add(loft(rings, 8, squareness=2.3), paint, weights, smooth=40, mirror=True)

    on_arm([(-.086, 0, 0), (-.066, .056, .060), (-.02, .086, .088), (.062, .090, .092), (.066, .06, .06)], 'livery', (True, False))
    on_arm([(.05, .074, .076), (.128, .076, .078), (.132, .05, .05)], 'livery_dark')
    on_arm([(.235, .046, .046), (.275, .062, .066), (.315, .044, .044)], 'harness')
    on_arm([(.328, .04, .04), (.332, .058, .058), (.47, .044, .046)], 'livery')
    on_arm([(.462, .04, .04), (.466, .055, .056), (.536, .038, .042)], 'harness')
    on_leg([((.101, .83, .004), .092, .102, .094), ((.104, .70, .006), .083, .094, .078), ((.106, .585, .008), .066, .076, .060)], 'livery')
    on_leg([((.106, .585, .05), .03, .02), ((.106, .545, .058), .06, .04), ((.106, .49, .058), .058, .042),
            ((.107, .445, .045), .028, .02)], 'harness', lambda _: {CALF: .55, THIGH: .45})
    on_leg([((.108, .455, 0), .060, .064, .062), ((.109, .35, -.006), .068, .068, .078), ((.112, .13, -.014), .050, .056, .054)], 'livery')
    foot = [((.112, .05, -.095), .04, .045, .05), ((.112, .05, -.01), .054, .075, .05), ((.118, .04, .11), .056, .04, .04),
            ((.124, .025, .2), .028, .016, .025)]
    model.add(loft(foot, 8, front=(0, 1, 0), squareness=3.2), 'harness', LEG, smooth=40, mirror=True)


def cuirass(model, paint='livery'):
    def keel(point):
        point.z += .022 * smoothstep(.09, 0, abs(point.x)) * (point.z > 0)
        return point

    chest = level_rings([(1.135, .130, .09, .09), (1.14, .152, .112, .106), (1.27, .186, .140, .126), (1.39, .192, .126, .130),
                         (1.465, .160, .086, .108), (1.495, .086, .07, .078)])
    model.add(loft(chest, 12, squareness=2.5, caps=OPEN, deform=keel), paint, TORSO, smooth=35)
    collar = level_rings([(1.475, .104, .088, .094), (1.525, .088, .080, .090), (1.527, .06, .06, .066)])
    model.add(loft(collar, 10, caps=OPEN), 'harness', TORSO, smooth=35)
    band = level_rings([(.985, .15, .10, .11), (.99, .170, .116, .124), (1.045, .162, .116, .114), (1.05, .13, .09, .09)])
    model.add(loft(band, 12, squareness=2.4, caps=OPEN), 'strap', TORSO, smooth=40)
    model.add(pad((.07, .066, .018), (0, 1.017, .12), .005), 'brass', TORSO)


# ---------------------------------------------------------------- the knight
def surcoat(model):
    """Blue with a golden tower on the chest.  Below the belt it is slit, and goes with the thighs."""
    cuirass(model, 'indigo')
    hips = level_rings([(.8, .19, .13, .14), (.98, .164, .114, .122), (1.04, .150, .108, .106), (1.15, .150, .112, .104)])
    model.add(loft(hips, 12, squareness=2.6, caps=(True, False)), 'indigo', TORSO)
    tower = [(-.05, 0), (-.04, .1), (-.06, .1), (-.06, .15), (-.034, .15), (-.034, .128), (-.013, .128), (-.013, .15)]
    model.add(plate(tower + [(-x, y) for x, y in tower[::-1]], .135, .163, (0, 1.225, 0)), 'saffron', CHEST_PLATE, smooth=1)

    def weights(point):
        share = smoothstep(1.0, .8, point.y)
        return {PELVIS: 1 - share + .001, THIGH: share + .001}

    skirt = [((.070, 1.0, -.002), .098, .114, .120), ((.092, .88, 0), .108, .122, .128), ((.106, .70, 0), .108, .124, .122),
             ((.107, .66, 0), .108, .124, .122), ((.107, .661, 0), .07, .08, .08)]
    model.add(loft(skirt, 8, squareness=2.6, caps=OPEN), lambda middle, _: 'saffron' if middle.y < .7 else 'indigo', weights, 40, True)


def great_helm(model):
    add = on_helmet(model)
    rings = [(1.545, .07, .08, .08), (1.535, .094, .124, .108), (1.640, .103, .138, .120), (1.646, .101, .122, .118),
             (1.668, .101, .122, .118), (1.674, .104, .134, .121), (1.765, .094, .112, .114), (1.812, .05, .058, .062)]

    def paint(middle, _):
        return 'hole' if 1.641 < middle.y < 1.673 and middle.z > .04 else 'harness'

    add(loft([((0, y, 0), *ring) for y, *ring in rings], 12, squareness=2.1), paint, smooth=30)
    add(prism([(.118, 1.54), (.124, 1.65), (.104, 1.77), (.116, 1.772), (.142, 1.65), (.128, 1.538)], -.011, .011), 'brass')
    plume = [((0, 1.80, .01), .014, .014), ((0, 1.87, -.01), .028, .036), ((0, 1.895, -.08), .036, .044), ((0, 1.85, -.165), .030, .036),
             ((0, 1.74, -.2), 0, 0)]
    add(loft(plume, 6, front=(0, 1, 1)), 'madder', smooth=40)


# ---------------------------------------------------------------- the arena's fighter, and the robot
def power_pack(model):
    """On the back, with a light on the chest."""
    model.add(pad((.22, .24, .08), (0, 1.31, -.16), .018, taper=(.85, .8), hidden=(0, 0, 1)), 'gun', CHEST_PLATE)
    model.add(pad((.03, .15, .012), (.05, 1.3, -.2), 0, hidden=(0, 0, 1)), 'visor_light', CHEST_PLATE, mirror=True)
    for radius, front, paint in ((.058, .164, 'gun_dark'), (.034, .168, 'visor_light')):
        model.add(plate([(0, -radius), (-radius, radius * .55), (radius, radius * .55)], .12, front, (0, 1.325, 0)), paint, CHEST_PLATE)


def crested_helmet(model):
    """Open at the face."""
    add = on_helmet(model)

    def brim(point):
        if point.y < 1.70:
            point.y -= .075 * smoothstep(.06, -.02, point.z)
        return point

    rings = [(1.74, .085, .1, .11), (1.686, .09, .11, .115), (1.684, .101, .122, .126), (1.745, .100, .116, .124), (1.79, .084, .092, .104),
             (1.826, .03, .036, .044)]
    add(loft([((0, y, -.004), *ring) for y, *ring in rings], 12, squareness=2.2, deform=brim), 'livery', smooth=50)
    add(prism([(.1, 1.76), (.11, 1.83), (.03, 1.885), (-.08, 1.87), (-.16, 1.77), (-.11, 1.74)], -.012, .012, .004), 'livery_dark')
    goggles = [((0, y, 0), .088, .118, .02) for y in (1.638, 1.69)]
    add(loft(goggles, 12, squareness=2.6), 'lens', smooth=50)
    add(pad((.02, .06, .06), (.1, 1.66, -.004), .006, hidden=-RIGHT), 'harness', mirror=True)


def robot_head(model):
    rings = [(1.555, .045, .07, .04), (1.585, .080, .100, .085), (1.64, .094, .108, .104), (1.645, .088, .098, .1), (1.70, .090, .098, .1),
             (1.705, .098, .116, .108), (1.76, .088, .096, .100), (1.79, .05, .05, .064)]

    def paint(middle, _):
        return 'gun_dark' if 1.641 < middle.y < 1.704 and middle.z > 0 else 'livery'

    model.add(loft([((0, y, 0), *ring) for y, *ring in rings], 12, squareness=3), paint, HEAD, smooth=35)
    model.add(pad((.04, .024, .012), (.036, 1.672, .094), .004, turn(yaw=9, roll=6)), 'visor_light', HEAD, mirror=True)
    for x in (-.024, 0, .024):
        model.add(pad((.009, .032, .01), (x, 1.606, .101), 0, turn(pitch=8)), 'gun_dark', HEAD)
    model.add(pad((.03, .07, .07), (.102, 1.672, -.008), .01, hidden=-RIGHT), 'harness', HEAD, mirror=True)
    model.add(loft([((.106, 1.7, -.01), .006, .006), ((.112, 1.85, -.03), .003, .003)], 4), 'gun_dark', HEAD)
    model.add(pad((.03, .016, .13), (0, 1.79, -.004), .005, hidden=-UP), 'livery_dark', HEAD)


# ---------------------------------------------------------------- the veteran
def old_face(model):
    """A grey beard and a patch over one eye."""
    model.add_model(head(hair='steel_pale'))
    beard = [((0, 1.5, .055), .025, .03, .02), ((0, 1.545, .02), .06, .085, .05), ((0, 1.58, .01), .071, .094, .05)]
    model.add(loft(beard, 8, squareness=2.4), 'steel_pale', HEAD, smooth=40)
    model.add(pad((.062, .014, .014), (0, 1.601, .1), .004), 'steel_pale', HEAD)
    model.add(pad((.04, .032, .012), (-.035, 1.65, .093), .005, turn(yaw=-14)), 'tape', HEAD)


def beret(model):
    """It stays on his head."""
    def slant(point):
        point.y -= .3 * point.x * smoothstep(1.73, 1.77, point.y)
        return point

    rings = [((0, 1.712, 0), .088, .108), ((0, 1.736, 0), .09, .11), ((.014, 1.778, 0), .116, .126), ((.012, 1.812, 0), .07, .08)]
    model.add(loft(rings, 12, squareness=2.2, deform=slant), lambda middle, _: 'strap' if middle.y < 1.73 else 'madder', HEAD, smooth=50)
    model.add(pad((.026, .03, .008), (-.035, 1.764, .112), .003, turn(pitch=16, yaw=-20)), 'brass', HEAD)


def bandolier(model):
    """From the right shoulder to the left hip."""
    if Detail.smallest > .05:           # no rounds any more, but their colour
        rings = [((.105, 1.41, .113), .030, .014), ((0, 1.2525, .132), .030, .014), ((-.105, 1.095, .109), .030, .014)]
        model.add(loft(rings, 4, squareness=8), 'brass', TORSO, smooth=50)
        return
    for i in range(8):
        x, y = .105 - i * .03, 1.41 - i * .045
        z = .118 - abs(x) * .16 - max(0, 1.25 - y) * .05
        at_chest = stiff(TORSO, (0, y, 0))
        model.add(pad((.07, .058, .02), (x, y, z), 0, turn(roll=-34)), 'strap', at_chest)
        model.add(pad((.06, .02, .016), (x, y, z + .014), .004, turn(roll=-34)), 'brass', at_chest)


GAUNTLETS = {'glove': 'chainmail', 'glove_light': 'harness'}
BRIGHT_STEEL = {**GAUNTLETS, 'livery': '8C969F', 'livery_dark': '747D86', 'harness': '828B94', 'chainmail': '43484E'}
BLACK_SUIT = {'chainmail': '33363B', 'glove': '33363B', 'glove_light': 'gun_light', 'harness': 'gun_light', 'strap': 'gun_dark'}
WORK_ROBOT = {**BLACK_SUIT, 'livery': 'D9A02C', 'livery_dark': '3A3D42', 'visor_light': 'FF4A2A'}
DARK_CLOTHES = {'shirt': '303338', 'shirt_dark': '26282C', 'trousers': '454A40', 'trousers_dark': '373B33', 'trousers_light': '555A4E',
                'pack': '3E4238', 'scarf': '7C2622', 'madder': '7C2622', 'boot': '2F2D2C'}

ASSETS = {
    **person('Knight', dressed(undersuit, limb_plates, surcoat, face, great_helm), BRIGHT_STEEL),
    **person('ArenaFighter', dressed(undersuit, limb_plates, cuirass, power_pack, face, crested_helmet), BLACK_SUIT),
    **person('CombatVeteran', dressed(soldier.legs, soldier.boots, soldier.belt, soldier.holster, soldier.shirt, soldier.sleeves,
                                      soldier.scarf, bandolier, old_face, beret), DARK_CLOTHES),
    **person('RobotVarn', dressed(undersuit, limb_plates, cuirass, power_pack, robot_head), WORK_ROBOT),
    'Menu_Robot': Asset(dressed(undersuit, limb_plates, cuirass, power_pack, robot_head), SHADE, rig=people_rig, repaint=BLACK_SUIT),
}
