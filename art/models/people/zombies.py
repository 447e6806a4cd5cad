"""The zombies: a woodcutter, and a thin one in rags.  Each is twelve parts that end in raw flesh, so any of them can come off."""
import math
from dataclasses import dataclass, replace
from functools import partial

from mathutils import noise

from kit import glb
from kit.figures import afar
from kit.figures.people import CHIN
from kit.figures.skeleton import (ARM, CALF, CHEST, FOOT, FOREARM, HAND, HEAD, JOINT, LEG, LOOSE_ARM, NECK, PALM, PELVIS, SPINE, THIGH,
                          THUMB, TORSO, UPPER_ARM, in_hand, other_side, people_rig, stiff)
from kit.maths import FORWARD, UP, Vector, turn
from kit.model import Model
from kit.shapes import OPEN, Detail, box, loft, move, pad

FOLDER = 'characters'

# The bones that move each part, its own first.
LIMBS = {'UpperArm': [UPPER_ARM, FOREARM], 'Forearm': [FOREARM, UPPER_ARM, HAND], 'Hand': [HAND, FOREARM],
         'Thigh': [THIGH, PELVIS, CALF], 'Calf': [CALF, THIGH, FOOT]}
SKINS = {'mesh_Torso': [PELVIS, SPINE, CHEST, NECK, HEAD], 'mesh_Head': [HEAD, NECK, CHEST],
         **{f'mesh_R_{name}': bones for name, bones in LIMBS.items()},
         **{f'mesh_L_{name}': [other_side(bone) for bone in bones] for name, bones in LIMBS.items()}}
SHADE = {'reach': .25, 'rays': 96, 'strength': .95}
HEAD_SIZE = 1.14
LEVELS = {1: (.03, 1, .018, (.0001, 0)), 2: (.07, 1, .05, (.0012, .00005)), 3: afar.LEVELS[3]}       # all sides, or the checks would change


# ---------------------------------------------------------------- paint
def blotch(point, size, seed=0):
    """From about -.6 to .6, in patches of a size in metres."""
    return noise.noise(Vector(point) / size + Vector((seed, 3.3, 7.7)))


def bloodied(paint, above=.34):
    return lambda centre, normal: 'rot_blood' if blotch(centre, .13, 5) > above else paint(centre, normal)


def pale(centre, _):
    shade = blotch(centre, .09)
    return 'rot_bruise' if shade < -.36 else 'rot_skin_dark' if shade < -.05 else 'rot_skin'


def plaid(centre, _):
    stripes = math.floor(centre.y / .06) % 2 + math.floor(math.atan2(centre.x, centre.z) / math.tau * 16) % 2
    return ('rot_plaid', 'rot_plaid_dark', 'rot_plaid_black')[stripes]


def denim(centre, _):
    return 'rot_denim' if blotch(centre, .12, 2) > 0 else 'rot_denim_dark'


skin = bloodied(pale, .42)


# ---------------------------------------------------------------- shapes
def severable(model, rings, paint, weights, raw=(True, True), sides=8):
    """A length of limb.  A raw end is closed by flesh with the bone sticking out, all hidden inside the next part."""
    rings = [(Vector(centre), *size) for centre, *size in rings]
    ends = [(rings[i], (rings[i][0] - rings[k][0]).normalized()) for i, k in ((0, 1), (-1, -2))]
    flesh = [[(ring[0] + out * .016, ring[1] * .6, ring[2] * .6)] if is_raw else [] for (ring, out), is_raw in zip(ends, raw)]

    def painted(centre, normal):
        beyond = max([(centre - ring[0]).dot(out) for (ring, out), is_raw in zip(ends, raw) if is_raw])
        return 'rot_flesh' if beyond > .003 else paint(centre, normal)

    model.add(loft(flesh[0] + rings + flesh[1], sides), painted, weights, smooth=50)
    for (ring, out), is_raw in zip(ends, raw):
        if is_raw:
            bone_end(model, ring[0], out, ring[1] * .3, weights)


def bone_end(model, at, out, radius, weights):
    model.add(loft([(at - out * .02, radius, radius), (at + out * (.02 + radius), radius * .8, radius)], 5, caps=(False, True)),
              'rot_bone', stiff(weights, at), smooth=60)


def socket(model, at, out, radius):
    """What is left on the trunk of an arm, a leg or the head."""
    at, out = Vector(at), Vector(out).normalized()
    model.add(loft([(at - out * .03, radius, radius), (at, radius * .9, radius * .9), (at + out * .014, radius * .5, radius * .5)], 7,
                   caps=(False, True)), 'rot_flesh', stiff(TORSO, at), smooth=30)
    bone_end(model, at, out, radius * .3, TORSO)


def tatters(model, start, end, paint, weights, sides=10):
    """A hem torn into points: from the ring `start` to about the ring `end`."""
    origin, way = Vector(start[0]), Vector(end[0]) - Vector(start[0])

    def torn(point):
        return point + way * 1.6 * blotch(point, .023) if (point - origin).dot(way) > way.length_squared / 2 else point

    model.add(loft([start, end], sides, caps=OPEN, deform=torn), paint, weights, smooth=30)


def down_arm(girth, *rings):
    return [(JOINT[UPPER_ARM] + ARM * distance, radius * girth, radius * girth * 1.06) for distance, radius in rings]


def down_leg(girth, *rings):
    return [((x, y, z), radius * girth, radius * girth * 1.08) for x, y, z, radius in rings]


def round_trunk(*rings):
    return [((0, height, 0), *ring) for height, *ring in rings]


# ---------------------------------------------------------------- limbs, all of the right side
def upper_arm(thin):
    model = Model()
    rings = down_arm(.78 if thin else 1, (-.062, .02), (-.04, .052), (.01, .066), (.09, .056), (.15, .052), (.21, .044), (.275, .046))
    severable(model, rings, skin if thin else bloodied(plaid), LOOSE_ARM, (False, True))
    if not thin:
        tatters(model, *down_arm(1, (.17, .053), (.24, .058)), 'rot_plaid_dark', LOOSE_ARM)
    return model


def forearm(thin):
    def paint(centre, normal):
        return 'rot_blood' if (centre - JOINT[HAND]).length < .06 + .16 * blotch(centre, .04) else skin(centre, normal)

    model = Model()
    girth = .78 if thin else 1
    severable(model, down_arm(girth, (.275, .046), (.33, .049), (.40, .042), (.47, .032), (.525, .031)), paint, LOOSE_ARM)
    return model


def claw(thin):
    """A hand with its fingers spread and hooked."""
    model, wrist, long = Model(), JOINT[HAND], 1.45 if thin else 1.1
    girth = .78 if thin else 1
    palm = [(wrist, .031 * girth, .033 * girth), (wrist + ARM * .04, .021, .044), (wrist + ARM * .095, .015, .048)]
    far = Detail.smallest >= .1
    severable(model, palm + [(wrist + ARM * .17, .006, .052)] * far, bloodied(pale, .1), LOOSE_ARM, (True, False))
    if far:
        return model

    def finger(start, spread, lengths):
        point, rings = wrist + in_hand(*start), []
        for length, bend, radius in zip(lengths, (5, 35, 68), (.0115, .0105, .008)):
            rings.append((point, radius, radius))
            bend = math.radians(bend)
            point = point + (ARM * math.cos(bend) + PALM * math.sin(bend) + THUMB * spread).normalized() * length * long
        tip = point
        model.add(loft(rings + [(tip, 0, 0)], 4, caps=OPEN),
                  lambda centre, _: 'rot_blood' if (centre - tip).length < .045 * long else 'rot_skin', HAND, smooth=60)

    for across, spread in ((.036, .28), (.012, .08), (-.012, -.12), (-.036, -.34)):
        finger((.085, 0, across), spread, (.046, .034, .034))
    finger((.028, .008, .030), 1, (.036, .028, .028))
    return model


def thigh(thin):
    model = Model()
    rings = down_leg(.8 if thin else 1, (.085, 1.0, 0, .03), (.088, .965, 0, .074), (.096, .89, 0, .094), (.10, .79, 0, .090),
                     (.102, .69, 0, .080), (.104, .60, .004, .070), (.106, .51, .004, .066))
    legwear = bloodied(denim)
    severable(model, rings, lambda centre, normal: (skin if thin and centre.y < .69 else legwear)(centre, normal), LEG, (False, True))
    if thin:
        tatters(model, *down_leg(1, (.101, .74, 0, .072), (.103, .63, 0, .076)), legwear, LEG)
    return model


def calf(thin):
    model = Model()
    rings = down_leg(.8 if thin else 1, (.106, .51, .004, .066), (.107, .44, -.004, .062), (.109, .36, -.012, .066),
                     (.111, .23, -.014, .044), (.112, .07, -.016, .042))
    legwear = bloodied(denim)

    def paint(centre, normal):
        return (skin if thin else legwear)(centre, normal) if thin or centre.y > .23 else 'boot'

    severable(model, rings, paint, LEG, (True, False))
    size = .8 if thin else 1
    foot = [((.112, y * size, z), width * size, up * size, y * size) for y, z, width, up in (
        (.04, -.082, .03, .02), (.05, -.055, .045, .05), (.05, .02, .048, .055), (.035, .11, .055, .035), (.025, .185, .040, .018))]
    model.add(loft(foot, 6, front=UP, squareness=2.8), skin if thin else 'boot', FOOT, smooth=50)
    if not thin:
        tatters(model, *down_leg(1, (.109, .36, -.012, .067), (.111, .24, -.014, .068)), legwear, LEG)
    return model


# ---------------------------------------------------------------- trunks
def torso(thin):
    model = Model()
    (starved_trunk if thin else woodcutters_trunk)(model)
    size = .8 if thin else 1
    for side in (1, -1):
        socket(model, (side * .172, 1.412, -.01), (side, -.25, 0), .05 * size)
        socket(model, (side * .095, .885, 0), (side * .3, -1, 0), .068 * size)
    severable(model, [((0, 1.44, -.012), .066 * size, .062 * size), ((0, 1.53, -.006), .052 * size, .052 * size)],
              bloodied(pale, .1), TORSO, (False, True))
    return model


def ribs(model, heights, angles, radii):
    """Arcs round the chest, between two angles from the breastbone.  radii: half width and depth at a height."""
    for height in heights:
        width, depth = radii(height)
        arc = [math.radians(angles[0] + (angles[1] - angles[0]) * i / 3) for i in range(4)]
        rings = [((width * math.sin(a), height - .03 * math.sin(abs(a)), depth * math.cos(a)), .008, .008) for a in arc]
        if Detail.smallest < .08:
            model.add(loft(rings, 4, front=UP, caps=OPEN), 'rot_bone', TORSO, smooth=60)


def woodcutters_trunk(model):
    """A checked shirt and braces.  Something has eaten into his left side."""
    wound = Vector((-.085, 1.25, .11))

    def paint(centre, normal):
        near = (centre - wound).length
        if near < .135:
            return 'rot_hollow' if near < .07 else 'rot_flesh' if near < .105 else 'rot_blood'
        return 'rot_blood' if centre.z > 0 and abs(centre.x) < (centre.y - 1.3) * .5 else bloodied(plaid)(centre, normal)

    def eaten(point):
        point.z -= max(0, .10 - (point - wound).length) * .5
        return point

    model.add(loft(round_trunk((.86, .07, .06, .08), (.92, .15, .10, .115), (1.02, .165, .115, .11)), 12), denim, TORSO, smooth=50)
    shirt = round_trunk((1.02, .168, .122, .113), (1.08, .172, .138, .11), (1.14, .172, .14, .108), (1.20, .174, .134, .112),
                        (1.26, .178, .128, .12), (1.32, .182, .122, .128), (1.38, .18, .108, .128), (1.44, .165, .082, .108),
                        (1.485, .066, .056, .07))
    model.add(loft(shirt, 16, squareness=2.3, deform=eaten), paint, TORSO, smooth=50)
    tatters(model, *round_trunk((1.04, .172, .13, .116), (.95, .186, .135, .135)), bloodied(plaid), TORSO, 16)
    ribs(model, (1.235, 1.275, 1.315), (-4, -62), lambda _: (.182, .132))
    brace = [((.075, 1.03, .126), .016, .005), ((.08, 1.13, .136), .016, .005), ((.09, 1.36, .112), .016, .005),
             ((.10, 1.45, .066), .016, .005), ((.10, 1.474, -.01), .016, .005), ((.09, 1.44, -.104), .016, .005),
             ((.06, 1.32, -.131), .016, .005), ((.0, 1.03, -.12), .016, .005)]
    model.add(loft(brace, 4, front=(0, 1, .2), squareness=8, caps=OPEN), 'strap', TORSO, smooth=50)


def starved_trunk(model):
    """The belly has fallen in; ribs and backbone come through the skin."""
    def paint(centre, normal):
        if centre.z > .02 and 1.2 < centre.y < 1.38:
            return 'rot_blood' if blotch(centre, .06) > -.1 else 'rot_hollow'
        return skin(centre, normal)

    model.add(loft(round_trunk((.87, .06, .05, .07), (.93, .135, .085, .10), (1.02, .138, .085, .09)), 12), denim, TORSO, smooth=50)
    trunk = round_trunk((1.0, .13, .075, .085), (1.07, .10, .05, .07), (1.14, .098, .048, .075), (1.20, .135, .10, .09),
                        (1.26, .146, .11, .10), (1.32, .15, .108, .112), (1.38, .158, .094, .116), (1.435, .168, .062, .095),
                        (1.48, .05, .044, .06))
    model.add(loft(trunk, 12), paint, TORSO, smooth=45)
    tatters(model, *round_trunk((1.025, .139, .087, .092), (.93, .168, .11, .12)), 'rot_denim_dark', TORSO, 12)
    for side in (1, -1):
        ribs(model, (1.23, 1.27, 1.31, 1.35), (side * 4, side * 85), lambda y: (.146 + (y - 1.23) * .1, .114 - abs(y - 1.28) * .1))
    model.add(box((.022, .17, .014), (0, 1.30, .11), turn=turn(pitch=-4)), 'rot_bone', TORSO)
    for height, depth in ((1.08, .07), (1.14, .075), (1.20, .09), (1.26, .10), (1.32, .112), (1.38, .114), (1.44, .092)):
        model.add(pad((.024, .034, .03), (0, height, -depth - .004), 0, hidden=FORWARD), 'rot_bone', stiff(TORSO, (0, height, 0)))


# ---------------------------------------------------------------- the head
def head(thin):
    """Lights deep in their sockets, no nose, no lips, and the jaw hanging askew."""
    model, narrow = Model(), .9 if thin else 1
    eye = Vector((.034 * narrow, 1.668, .088))

    def to_eye(point):
        return (Vector((abs(point.x), point.y, point.z)) - eye).length

    def sunken(point):
        if point.z > .03:
            point.z -= max(0, .034 - to_eye(point)) * 1.1
            if point.y < 1.63 and abs(point.x) > .035:
                point.x *= .84          # hollow cheeks
        return point

    def paint(centre, normal):
        if centre.z > .03 and 1.645 < centre.y < 1.69 and .012 < abs(centre.x) < .06 * narrow:
            return 'rot_hollow'
        if (centre - Vector((.06, 1.75, .04))).length < .05:
            return 'rot_bone' if thin else 'rot_flesh'
        if not thin and centre.y > 1.65 + max(0, centre.z + .02) * 1.1 and blotch(centre, .05) > -.2:
            return 'hair'
        return 'rot_blood' if centre.y < 1.622 and centre.z > .06 else pale(centre, normal)

    skull = [(1.603, .054, .092, .06), (1.622, .066, .096, .08), (1.645, .080, .096, .094), (1.668, .077, .094, .10),
             (1.69, .080, .104, .104), (1.73, .080, .096, .106), (1.768, .064, .074, .088), (1.788, .03, .036, .046)]
    model.add(loft([((0, y, 0), width * narrow, *depths) for y, width, *depths in skull], 16, squareness=2.3, deform=sunken),
              paint, HEAD, smooth=45)
    glint = max(.012, Detail.smallest * 1.01)       # as deep as it takes to be kept at every level: the eyes are seen first
    model.add(box((.015, .011, glint), (eye.x, 1.667, .085 - glint / 2), turn=turn(roll=12)), 'rot_eye', HEAD, mirror=True)
    model.add(box((.022, .028, .012), (0, 1.637, .093), taper=(.25, 1)), 'rot_hollow', HEAD)
    model.add(pad((.012, .04, .022), (.08 * narrow, 1.65, -.008), 0, turn(yaw=-20), hidden=(-1, 0, 0)), 'rot_skin_dark', HEAD, mirror=True)
    model.add(box((.07 * narrow, .075, .07), (0, 1.575, .025)), 'rot_hollow', HEAD)
    jaw(model, narrow, turn(pitch=36 if thin else 24, roll=0 if thin else 9))
    teeth(model, 1.597, -1, narrow, turn())
    model.grow([HEAD], CHIN, HEAD_SIZE)
    size = .8 if thin else 1
    severable(model, [((0, 1.53, -.006), .052 * size, .052 * size), ((0, 1.63, -.012), .054 * size, .056 * size)],
              skin, TORSO, (True, False))
    return model


JAW_HINGE = (0, 1.61, -.005)


def jaw(model, narrow, dropped):
    bow = [((x * narrow, y, z), .011, depth) for x, y, z, depth in (
        (-.060, 1.61, 0, .02), (-.050, 1.578, .045, .019), (-.024, 1.574, .088, .02), (.024, 1.574, .088, .02),
        (.050, 1.578, .045, .019), (.060, 1.61, 0, .02))]
    model.add(move(loft(bow, 4, front=UP, squareness=4), turn=dropped, pivot=JAW_HINGE),
              lambda centre, _: 'rot_blood' if abs(centre.x) < .03 else 'rot_skin_dark', HEAD, smooth=50)
    teeth(model, 1.597, 1, narrow * .9, dropped)


def teeth(model, height, way, narrow, dropped):
    """way: 1 if they point up."""
    for angle, length in ((-58, .013), (-35, .021), (-12, .014), (12, .016), (35, .02), (58, .011)):
        x, z = math.sin(math.radians(angle)) * .044 * narrow, .048 + math.cos(math.radians(angle)) * .042
        tooth = loft([((x, height - way * .008, z), .008, .006), ((x, height + way * length, z), 0, 0)], 4, caps=OPEN)
        model.add(move(tooth, turn=dropped, pivot=JAW_HINGE), 'rot_bone', HEAD)


# ---------------------------------------------------------------- the files
def zombie(thin):
    parts = {'mesh_Torso': torso(thin), 'mesh_Head': head(thin)}
    for name, make in zip(LIMBS, (upper_arm, forearm, claw, thigh, calf)):
        parts[f'mesh_R_{name}'] = make(thin)
        parts[f'mesh_L_{name}'] = parts[f'mesh_R_{name}'].mirrored()
    model = Model()
    for name, part in parts.items():
        model.part(name, (0, 0, 0))
        model.add_model(replace(part, faces=[replace(face, part=name) for face in part.faces]))
    share_corners(model)
    return model


def share_corners(model):
    """Where two parts meet they have the same corners, so that no plainer model opens a gap."""
    places = {}
    for face in model.faces:
        for i, corner in enumerate(face.corners):
            part, owner = places.setdefault(tuple(round(value, 4) for value in model.points[corner]), (face.part, corner))
            if part != face.part:
                face.corners[i] = owner


@dataclass
class ZombieFile:
    """All parts at all levels of detail in one file, side by side: the game merges what is left of each level."""
    thin: bool

    def write(self, name, path):
        nodes, make = [], partial(zombie, self.thin)
        for level in range(4):
            model = afar.make(make, level, lambda *_: True, LEVELS) if level else make()
            meshes = model.meshes(SHADE, bones=SKINS)
            nodes += [glb.Node(part + (f'_LOD{level}' if level else ''), mesh=mesh, skin=SKINS[part]) for part, mesh in meshes.items()]
        glb.write(path, people_rig() + nodes)
        return sum(len(node.mesh.all_triangles()) for node in nodes[:len(SKINS)])


ASSETS = {'Zombie_Walker': ZombieFile(thin=False), 'Zombie_Thin': ZombieFile(thin=True)}
