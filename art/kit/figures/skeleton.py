"""The one skeleton of all people: joints, weights, and the mounts for weapons, helmet and shield.

In the bind pose every bone is unturned and the arms hang 45 degrees down.  So a bone's turn in a clip is its turn away
from the bind pose in model axes, and any clip fits any person.  Tables hold the right side; the left is mirrored.
"""
import math
from typing import NamedTuple

from kit.figures.mounts import EYE_TURN, WEAPON_MOUNTS
from kit.glb import Node
from kit.maths import FORWARD, UP, Vector, mirror_point, smoothstep, turn, turn_between, xyzw

ROOT, PELVIS, SPINE, CHEST = 'Bip01', 'Bip01 Pelvis', 'Bip01 Spine', 'Bip01 Spine1'
NECK, HEAD = 'Bip01 Neck', 'Bip01 Head'
CLAVICLE, UPPER_ARM, FOREARM, HAND = 'Bip01 R Clavicle', 'Bip01 R UpperArm', 'Bip01 R Forearm', 'Bip01 R Hand'
FINGERS, FINGER_TIPS = 'Bip01 R Fingers', 'Bip01 R FingerTips'          # all four fingers: knuckles, middle joints
THIGH, CALF, FOOT = 'Bip01 R Thigh', 'Bip01 R Calf', 'Bip01 R Foot'

EYES = Vector((0, 1.60, .06))               # of the player
HELMET = Vector((0, 1.75, 0))               # the middle of what is worn on the head
ARM = Vector((1, -1, 0)).normalized()       # from the right shoulder to the hand
PALM = Vector((-1, -1, 0)).normalized()     # where the right palm faces
THUMB = FORWARD                             # the thumb's side of the hand

# Hands are modelled half closed: the right one round a pistol grip, the left one round a bar.
HAND_SIZE = 1.10                            # factor by which people's hands are too large; the player's are not
CURL = {'R': (58, 70, 30), 'L': (74, 28, 32)}       # bend of the three finger joints in degrees
SLANT = {'R': 0, 'L': 28}                   # how far the fingers lean towards the little finger's side
KNUCKLES = ARM * .084 + PALM * .002         # from the wrist, before HAND_SIZE
FIRST_PHALANX = .040


class Finger(NamedTuple):
    """One of the player's own fingers, straight.  For the triples see in_hand."""
    start: tuple            # from the wrist
    direction: tuple
    lengths: tuple          # of its three bones
    radius: float


# The player sees his hands from near: there every finger has three bones, "Bip01 R Index1" to "Bip01 R Index3".
PLAYER_FINGERS = {
    'Thumb': Finger((.018, .010, .024), (.66, .26, .70), (.041, .035, .028), .0114),
    'Index': Finger((.086, .003, .0320), (1, 0, .05), (.041, .026, .021), .0106),
    'Middle': Finger((.090, .001, .0108), (1, 0, .01), (.045, .029, .022), .0108),
    'Ring': Finger((.086, .002, -.0105), (1, 0, -.03), (.041, .027, .021), .0104),
    'Little': Finger((.078, .005, -.0305), (1, 0, -.07), (.032, .021, .019), .0094),
}


def other_side(bone):
    """The name of a bone's twin; a bone in the middle keeps its name."""
    for side, other in ((' R ', ' L '), (' L ', ' R ')):
        if side in bone:
            return bone.replace(side, other)
    return bone


def in_hand(along_arm, to_palm, to_thumb):
    """A direction or distance in the axes of the right hand."""
    return ARM * along_arm + PALM * to_palm + THUMB * to_thumb


def finger_bones(name):
    """The three bones of one of the player's right fingers."""
    return [f'Bip01 R {name}{i}' for i in (1, 2, 3)]


def finger_direction(side, bend=0):
    """Where a finger points when it is bent by so many degrees; in right-hand axes for both hands."""
    slant, bend = math.radians(SLANT[side]), math.radians(bend)
    straight = ARM * math.cos(slant) - THUMB * math.sin(slant)
    return straight * math.cos(bend) + PALM * math.sin(bend)


def finger_joints(side, wrist):
    """Places of the knuckles and the middle joints; in right-hand axes for both hands."""
    knuckles = wrist + KNUCKLES * HAND_SIZE
    return knuckles, knuckles + finger_direction(side, CURL[side][0]) * FIRST_PHALANX * HAND_SIZE


def all_joints():
    """{bone: (parent, place)}, parents first."""
    shoulder = Vector((.185, 1.415, -.01))
    wrist = shoulder + ARM * .525
    knuckles, middle = finger_joints('R', wrist)
    joints = {
        ROOT: ('', (0, 0, 0)),
        PELVIS: (ROOT, (0, .96, 0)), SPINE: (PELVIS, (0, 1.07, 0)), CHEST: (SPINE, (0, 1.22, 0)),
        NECK: (CHEST, (0, 1.475, -.012)), HEAD: (NECK, (0, 1.56, -.005)),
        CLAVICLE: (CHEST, (.045, 1.425, 0)), UPPER_ARM: (CLAVICLE, shoulder),
        FOREARM: (UPPER_ARM, shoulder + ARM * .275), HAND: (FOREARM, wrist),
        FINGERS: (HAND, knuckles), FINGER_TIPS: (FINGERS, middle),
        THIGH: (PELVIS, (.095, .93, 0)), CALF: (THIGH, (.106, .51, .004)), FOOT: (CALF, (.112, .095, -.018)),
    }
    for name, finger in PLAYER_FINGERS.items():
        parent, place = HAND, wrist + in_hand(*finger.start)
        for bone, length in zip(finger_bones(name), finger.lengths):
            joints[bone] = parent, place
            parent, place = bone, place + in_hand(*finger.direction).normalized() * length
    for bone, (parent, place) in list(joints.items()):
        if other_side(bone) != bone:
            joints[other_side(bone)] = other_side(parent), mirror_point(place)
    for bone, place in zip((FINGERS, FINGER_TIPS), finger_joints('L', wrist)):
        joints[other_side(bone)] = other_side(joints[bone][0]), mirror_point(place)
    return joints


PARENT = {bone: parent for bone, (parent, _) in all_joints().items()}
JOINT = {bone: Vector(place) for bone, (_, place) in all_joints().items()}
PLAYER_ONLY = {side_bone for name in PLAYER_FINGERS for bone in finger_bones(name)
               for side_bone in (bone, other_side(bone))}
NOT_PLAYER = {side_bone for bone in (FINGERS, FINGER_TIPS, THIGH, CALF, FOOT) for side_bone in (bone, other_side(bone))}
BONES = [bone for bone in JOINT if bone not in PLAYER_ONLY]                 # of all people
PLAYER_BONES = [bone for bone in JOINT if bone not in NOT_PLAYER]           # of the player's arms


# ---------------------------------------------------------------- weights
def chain(bones, joints, blends):
    """Weights along a row of bones.

    joints: for each pair of neighbours a point and a direction, the plane between the two bones.
    blends: half the width, in metres, over which the one fades into the other.
    """
    def weights(point):
        result = {bones[0]: 1.0}
        for bone, (place, direction), blend in zip(bones[1:], joints, blends):
            share = smoothstep(-blend, blend, (point - Vector(place)).dot(Vector(direction).normalized()))
            if share <= 0:
                break
            result = {other: value * (1 - share) for other, value in result.items()}
            result[bone] = share
        return {bone: share for bone, share in result.items() if share > .01}
    return weights


def stiff(weights, point):
    """Weights for a part that does not bend: everywhere those of one point."""
    return lambda _: weights(Vector(point))


TORSO = chain([PELVIS, SPINE, CHEST, NECK, HEAD],
              [((0, 1.07, 0), (0, 1, 0)), ((0, 1.22, 0), (0, 1, 0)),
               ((0, 1.478, 0), (0, 1, .2)), ((0, 1.565, 0), (0, 1, .15))], [.06, .07, .03, .02])
WHOLE_ARM = chain([CHEST, CLAVICLE, UPPER_ARM, FOREARM, HAND],
                  [((.10, 1.42, 0), (1, 0, 0)), ((.178, 1.415, 0), (1, -.55, 0)),
                   (JOINT[FOREARM], ARM), (JOINT[HAND], ARM)], [.04, .05, .045, .02])
LOOSE_ARM = chain([UPPER_ARM, FOREARM, HAND], [(JOINT[FOREARM], ARM), (JOINT[HAND], ARM)], [.045, .02])
LEG = chain([PELVIS, THIGH, CALF, FOOT],
            [((.10, .915, 0), (.25, -1, 0)), (JOINT[CALF], (0, -1, 0)), ((.112, .11, 0), (0, -1, .15))],
            [.075, .055, .035])


# ---------------------------------------------------------------- hands on a long gun
def hand_turn(arm, fingers, thumb):
    """The turn of a hand whose straight fingers and thumb's side point in these directions."""
    return turn_between(arm, THUMB, fingers, thumb)


def hold(hand, palm, grip):
    """Place and turn of the wrist in the gun's axes, when the middle of the palm lies on `grip`."""
    return Vector(grip) - hand @ palm, hand


def left_hand_turn():
    """Under a bar along +z: the fingers go round it square, the palm lies slanted."""
    slant = math.radians(SLANT['L'])
    across = Vector((.95, .30, 0)).normalized()
    return hand_turn(mirror_point(ARM), across * math.cos(slant) + FORWARD * math.sin(slant),
                     FORWARD * math.cos(slant) - across * math.sin(slant))


RIGHT_PALM = (ARM * .066 + PALM * .035) * HAND_SIZE                     # from the wrist to the axis of what it holds
LEFT_PALM = mirror_point((ARM * .046 + PALM * .051) * HAND_SIZE)
RIGHT_HOLD = hold(hand_turn(ARM, (-.22, -.30, .92), (0, .95, .30)), RIGHT_PALM, (0, -.012, -.014))
LEFT_HOLD = hold(left_hand_turn(), LEFT_PALM, (0, .080, .265))
FLAT_LEFT_HAND = hand_turn(mirror_point(ARM), (-.5, -.12, .85), (.85, 0, .5))
LAP_HAND = hand_turn(ARM, (-.28, -.20, .94), (-.94, .06, -.28))         # the right one, palm down on a thigh or a table
# The left hand round something upright: the right hand on a pistol, or a magazine.
SUPPORT_HOLD = hold(hand_turn(mirror_point(ARM), (.20, -.05, .95), (0, .95, .10)), LEFT_PALM, (.006, -.028, .010))
# The player sees his hand from near and from behind: there it lies behind the grip, and the thumb goes round it.
PLAYER_HOLD = hold(hand_turn(ARM, (.58, -.28, .74), (0, .95, .30)), ARM * .068 + PALM * .0375, (0, -.014, -.014))


# ---------------------------------------------------------------- nodes for the files
def bone_nodes(bones=BONES):
    """The bare skeleton, in the bind pose."""
    return [Node(bone, PARENT[bone], tuple(JOINT[bone] - JOINT.get(PARENT[bone], Vector()))) for bone in bones]


def weapon_mount(name, held):
    """The node in the right hand on which a weapon, hung as the game does it, lies in the palm."""
    hang = WEAPON_MOUNTS[name]
    wrist, hand = held
    weapon_turn = hand.inverted()
    mount_turn = weapon_turn @ turn(*hang.turn).inverted()
    return Node(name, HAND, tuple(weapon_turn @ -wrist - mount_turn @ Vector(hang.at) / hang.scale),
                xyzw(mount_turn), 1 / hang.scale)


def people_rig():
    """Bones and mounts: weapon, helmet (unturned) and shield (front along +z, outside the left forearm)."""
    outside = -mirror_point(PALM)
    forearm = other_side(FOREARM)
    return [*bone_nodes(), weapon_mount('WeaponContainer', RIGHT_HOLD), Node('TagWeaponNew', 'WeaponContainer'),
            Node('TagHelmet', HEAD, tuple(HELMET - JOINT[HEAD])),
            Node('TagShield', forearm, tuple(mirror_point(ARM) * .13 + outside * .06),
                 xyzw(turn_between(UP, FORWARD, THUMB, outside)))]


def first_person_rig():
    """Bones and mounts: right hand, left hand and eyes.

    While a gun is held, both hand mounts have x along its barrel, y right, z up.
    """
    gun_axes = turn(*WEAPON_MOUNTS['Bone49'].turn).inverted()
    _, left = LEFT_HOLD
    return [*bone_nodes(PLAYER_BONES), weapon_mount('Bone49', PLAYER_HOLD),
            Node('Bone27', other_side(HAND), tuple(LEFT_PALM), xyzw(left.inverted() @ gun_axes)),
            Node('Bone7', ROOT, tuple(EYES), xyzw(turn(*EYE_TURN).inverted()))]
