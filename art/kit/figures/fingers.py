"""How the player's fingers bend, and how they close round what they hold."""
import math
from itertools import product

from mathutils.bvhtree import BVHTree

from kit.figures.poses import Pose
from kit.figures.skeleton import ARM, HAND, PALM, PLAYER_FINGERS, THUMB, finger_bones, in_hand, other_side
from kit.maths import Quaternion, Vector, mirror_point, mirror_turn

STEP = 2                    # degrees
MOST = 92, 105, 70          # how far the joints bend
THUMB_MOST = 25, 50, 60
BACKWARDS = 24              # how far the outer joints give way when a finger is laid somewhere
SOFT = .92                  # share of a finger's thickness that is left when it presses on something


def bend(pose, side, name, aside, first, second, third, beside=0):
    """Set a finger's bones.

    aside: degrees towards the thumb; the thumb itself swings round in front of the palm.
    first, second, third: bends of its joints, from the hand outwards.  beside: how far the thumb is laid towards the
    index finger, as along the side of a gun.
    """
    straight = in_hand(*PLAYER_FINGERS[name].direction).normalized()
    if name == 'Thumb':
        sideways, inwards = THUMB.cross(PALM), in_hand(0, .70, -.70)
    else:
        sideways, inwards = straight.cross(THUMB), PALM
    axis = straight.cross(inwards).normalized()
    turns = [Quaternion(axis, math.radians(angle)) for angle in (first, second, third)]
    turns[0] = (Quaternion(sideways.normalized(), math.radians(aside)) @ turns[0]
                @ Quaternion(straight.cross(ARM).normalized(), math.radians(beside)))
    for bone, bone_turn in zip(finger_bones(name), turns):
        if side == 'R':
            pose.set(bone, bone_turn)
        else:
            pose.set(other_side(bone), mirror_turn(bone_turn))


def posed_hand(side, wrist, turn):
    pose = Pose()
    hand = HAND if side == 'R' else other_side(HAND)
    pose.places[hand], pose.turns[hand] = wrist, turn
    return pose


def along(pose, side, name, angles, shares):
    """Bend a finger, and give the places at these shares of each of its bones."""
    bend(pose, side, name, *angles)
    finger = PLAYER_FINGERS[name]
    straight, bones = in_hand(*finger.direction).normalized(), finger_bones(name)
    if side == 'L':
        straight, bones = mirror_point(straight), [other_side(bone) for bone in bones]
    return [pose.places[bone] + pose.turns[bone] @ straight * (length * share)
            for bone, length in zip(bones, finger.lengths) for share in shares]


def reaching(side, wrist, turn, name, places):
    """The angles, as in `bend`, that bring the ends of a finger's three bones nearest to three places."""
    ways = [(*way, beside) for way in product((0, -1, 1), repeat=4) for beside in ((0, -1, 1) if name == 'Thumb' else (0,))]
    pose = posed_hand(side, wrist, turn)

    def miss(angles):
        return sum((end - Vector(place)).length_squared for end, place in zip(along(pose, side, name, angles, (1,)), places))

    best = (0, 0, 0, 0, 0)
    for step in (16, 8, 4, 2):
        while True:
            tries = [tuple(angle + step * share for angle, share in zip(best, way)) for way in ways]
            nearest = min((each for each in tries if min(each[2:4]) >= -BACKWARDS), key=miss)
            if nearest == best:
                break
            best = nearest
    return best


def closed(side, wrist, turn, shape, asides, most=None):
    """Close the hand round a shape until each bone touches it: for every finger the angles that `bend` takes.

    wrist, turn: where the hand is, in the shape's axes.  asides: as in `bend`, one for each finger.
    most: {finger: its own limits}.
    """
    tree = BVHTree.FromBMesh(shape)
    pose = posed_hand(side, wrist, turn)

    def gaps(name, angles):
        """Between the shape and the finger's skin, at several places."""
        skin = PLAYER_FINGERS[name].radius * SOFT
        return [tree.find_nearest(point)[3] - skin for point in along(pose, side, name, angles, (.5, .95))]

    result = []
    for name, aside in zip(PLAYER_FINGERS, asides):
        angles = [aside, 0, 0, 0, 0]
        for joint, limit in enumerate((most or {}).get(name, THUMB_MOST if name == 'Thumb' else MOST), 1):
            before = gaps(name, angles)
            while angles[joint] < limit:
                angles[joint] += STEP
                now = gaps(name, angles)
                if any(gap < 0 <= earlier for gap, earlier in zip(now, before)):
                    angles[joint] -= STEP
                    break
                before = now
        result.append(tuple(angles))
    return tuple(result)
