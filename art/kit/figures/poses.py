"""One pose of the skeleton.  Hands and feet are put where they belong; arms and legs follow."""
import math

from kit.figures.skeleton import (CALF, CURL, FINGER_TIPS, FINGERS, FOOT, FOREARM, HAND, JOINT, PALM, PARENT, ROOT, THIGH,
                          UPPER_ARM, finger_direction, other_side)
from kit.maths import Quaternion, Vector, mirror_turn, turn_between

RIGHT_ARM, RIGHT_LEG = (UPPER_ARM, FOREARM, HAND), (THIGH, CALF, FOOT)
LEFT_ARM, LEFT_LEG = ([other_side(bone) for bone in limb] for limb in (RIGHT_ARM, RIGHT_LEG))
ELBOW, KNEE = (0, 0, -1), (0, 0, 1)             # where they point in the bind pose
BIND_BEND = {RIGHT_ARM[0]: ELBOW, LEFT_ARM[0]: ELBOW, RIGHT_LEG[0]: KNEE, LEFT_LEG[0]: KNEE}


class Pose:
    """Places and turns of bones in model axes, to be filled from the root outwards."""

    def __init__(self):
        self.places = {ROOT: JOINT[ROOT]}
        self.turns = {ROOT: Quaternion()}
        self.mounts = []            # nodes that the pose shifts on their bones
        self.missed = {}            # how far hands and feet stay away from their targets, in metres

    def set(self, bone, turn=Quaternion(), shift=(0, 0, 0)):
        """Turn a bone, and move it, relative to its parent."""
        parent = PARENT[bone]
        offset = JOINT[bone] - JOINT[parent] + Vector(shift)
        self.places[bone] = self.places[parent] + self.turns[parent] @ offset
        self.turns[bone] = self.turns[parent] @ turn

    def reach(self, limb, target, end_turn, bend, twist=0):
        """Put the end of a limb at a place.

        bend: direction of the elbow or knee.  twist: share of the hand's roll that the forearm takes over, so that
        the sleeve does not wring.
        """
        upper, lower, end = limb
        self.set(upper)
        first, second = JOINT[lower] - JOINT[upper], JOINT[end] - JOINT[lower]
        joint, reached = two_bones(self.places[upper], target, first.length, second.length, Vector(bend))
        self.missed[end] = (target - reached).length
        # Square to the whole limb: a direction that lies along one of its bones would turn that bone over.
        bend = Vector(bend) - Vector(bend).project(reached - self.places[upper])
        self.turns[upper] = turn_between(first, BIND_BEND[upper], joint - self.places[upper], bend)
        self.turns[lower] = turn_between(second, BIND_BEND[upper], reached - joint, bend)
        self.turns[end] = end_turn
        self.places[lower], self.places[end] = joint, reached
        if twist:
            axis = second.normalized()
            wrist = self.turns[lower].inverted() @ end_turn
            roll = 2 * math.atan2(Vector((wrist.x, wrist.y, wrist.z)).dot(axis), wrist.w)
            roll = (roll + math.pi) % math.tau - math.pi
            self.turns[lower] = self.turns[lower] @ Quaternion(axis, roll * twist)

    def open_hand(self, side, amount):
        """Bend the fingers back: 0 leaves them closed as modelled, 1 makes them straight."""
        axis = finger_direction(side).cross(PALM)
        for bone, bend in zip((FINGERS, FINGER_TIPS), CURL[side]):
            back = Quaternion(axis, -math.radians(bend) * amount)
            if side == 'R':
                self.set(bone, back)
            else:
                self.set(other_side(bone), mirror_turn(back))

    def local_turn(self, bone):
        """Relative to the parent, as clips store it."""
        if bone not in self.turns:
            return Quaternion()
        parent = self.turns.get(PARENT[bone], Quaternion())
        return (parent.inverted() @ self.turns[bone]).normalized()

    def local_place(self, bone):
        parent = PARENT[bone]
        if not parent:
            return self.places[bone]
        return self.turns[parent].inverted() @ (self.places[bone] - self.places[parent])


def two_bones(start, target, first, second, bend):
    """Places of the joint between two bones and of their end, which stops short of a target out of reach."""
    way = target - start
    distance = min(way.length, (first + second) * .999)
    distance = max(distance, abs(first - second) + .01)
    way.normalize()
    bend = (bend - way * bend.dot(way)).normalized()
    along = (first ** 2 - second ** 2 + distance ** 2) / (2 * distance)
    aside = math.sqrt(max(0, first ** 2 - along ** 2))
    return start + way * along + bend * aside, start + way * distance
