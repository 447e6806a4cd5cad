"""The monster's skeleton.  As with people, no bone is turned in the bind pose, and the tables hold the right side."""
import math

from kit.figures.skeleton import ROOT, other_side
from kit.glb import Node
from kit.maths import Vector, mirror_point

THORAX, BELLY, FANG = 'Bip01 Thorax', 'Bip01 Belly', 'Bip01 R Fang'
LEGS = [(f'Bip01 R Thigh{i}', f'Bip01 R Shin{i}') for i in range(4)]            # from the front to the back


def all_joints():
    """{bone: (parent, place)}, and {shin: place of its foot}."""
    joints = {ROOT: ('', Vector()), THORAX: (ROOT, Vector((0, .38, .08))), BELLY: (THORAX, Vector((0, .42, -.12))),
              FANG: (THORAX, Vector((.055, .37, .37)))}
    feet = {}
    for (thigh, shin), z, degrees in zip(LEGS, (.21, .13, .04, -.05), (34, 70, 106, 142)):
        hip, out = Vector((.13, .36, z)), Vector((math.sin(math.radians(degrees)), 0, math.cos(math.radians(degrees))))
        joints[thigh], joints[shin] = (THORAX, hip), (thigh, hip + out * .36 + Vector((0, .40, 0)))
        feet[shin] = hip + out * .76 - Vector((0, .36, 0))
    joints.update({other_side(bone): (other_side(parent), mirror_point(place))
                   for bone, (parent, place) in joints.items() if other_side(bone) != bone})
    return joints, {**feet, **{other_side(shin): mirror_point(foot) for shin, foot in feet.items()}}


JOINTS, FEET = all_joints()
JOINT = {bone: place for bone, (_, place) in JOINTS.items()}


def spider_rig():
    return [Node(bone, parent, tuple(place - JOINT.get(parent, Vector()))) for bone, (parent, place) in JOINTS.items()]
