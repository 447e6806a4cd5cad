"""The player's own hands: where they and the weapon are, as he sees them.

A turn is kept as two directions, because those blend between keys without detours.
"""
import math
from dataclasses import dataclass, replace

from kit.figures.fingers import bend, closed, reaching
from kit.figures.mounts import AIM_CAMERA, HIP_CAMERA
from kit.figures.poses import LEFT_ARM, RIGHT_ARM, Pose
from kit.figures.skeleton import (ARM, CHEST, CLAVICLE, EYES, JOINT, PELVIS, PLAYER_FINGERS, PLAYER_HOLD, SPINE,
                          THUMB, hand_turn, in_hand, other_side, weapon_mount)
from kit.maths import FORWARD, UP, Vector, mirror_point, turn, turn_between

ELBOW = 75                                          # degrees by which it bends at most
BEHIND = FORWARD * .3                               # upper arms point away from a place behind the shoulders
STRAIGHT = {'R': ARM, 'L': mirror_point(ARM)}       # where the fingers point in the bind pose


def facing(pitch=0, yaw=0, roll=0):
    """Turn of a weapon: where its barrel and its top point."""
    rotation = turn(pitch, yaw, roll)
    return tuple(rotation @ FORWARD), tuple(rotation @ UP)


def standing(tip, edge):
    """Turn of a blade or tool: where its tip and its edge point."""
    return edge, tip


@dataclass(frozen=True)
class Grip:
    """A hand in the weapon's axes."""
    wrist: tuple
    turn: tuple             # where its straight fingers and its thumb's side point
    fingers: tuple          # for each finger its angles, see fingers.bend

    def moved(self, x, y, z):
        return replace(self, wrist=tuple(Vector(self.wrist) + Vector((x, y, z))))

    def turned(self, pitch=0, yaw=0, roll=0, pivot=(0, 0, 0)):
        """Turned about a place."""
        rotation, pivot = turn(pitch, yaw, roll), Vector(pivot)
        return replace(self, wrist=tuple(pivot + rotation @ (Vector(self.wrist) - pivot)),
                       turn=tuple(tuple(rotation @ Vector(direction)) for direction in self.turn))

    def opened(self, share):
        """With less bent fingers: 1 makes them straight."""
        return replace(self, fingers=tuple((aside, *(angle * (1 - share) for angle in bends))
                                           for aside, *bends in self.fingers))

    def with_finger(self, name, aside, first, second, third, beside=0):
        angles = aside, first, second, third, beside
        return replace(self, fingers=tuple(angles if name == each else old
                                           for each, old in zip(PLAYER_FINGERS, self.fingers)))

    def with_finger_at(self, side, name, *places):
        """With the two outer joints and the tip of a finger at these places, as far as it gets there."""
        rotation = hand_turn(STRAIGHT[side], *self.turn)
        return self.with_finger(name, *reaching(side, Vector(self.wrist), rotation, name, places))


def right_grip(shape, thumb=30, most=None, held=PLAYER_HOLD):
    """The right hand round the weapon's grip.  held: place and turn of the wrist."""
    wrist, rotation = held
    directions = tuple(rotation @ ARM), tuple(rotation @ THUMB)
    return Grip(tuple(wrist), directions, closed('R', wrist, rotation, shape, (thumb, 0, 0, 0, 0), most))


def left_grip(shape, at, fingers, thumb, palm, spread=(20, 0, 0, 0, 0), most=None):
    """The left hand round a shape.

    at: a place inside the shape that shall lie before the palm.  palm: that place as the hand sees it, metres along the
    arm and away from the palm.  fingers, thumb: where the straight fingers and the thumb's side of the hand point.
    """
    rotation = hand_turn(STRAIGHT['L'], fingers, thumb)
    wrist = Vector(at) - rotation @ mirror_point(in_hand(*palm, 0))
    return Grip(tuple(wrist), (fingers, thumb), closed('L', wrist, rotation, shape, spread, most))


@dataclass(frozen=True)
class Hands:
    """Places are what the player sees: metres to the right, up, and away from the gun camera."""
    gun: tuple                          # the weapon's grip
    gun_turn: tuple
    left: Grip
    right: Grip
    elbow_r: tuple = (.15, -.85, -.50)  # where the forearms come from, as far as the wrists can bend
    elbow_l: tuple = (-.60, -.60, -.55)
    wrists: float = 50                  # degrees
    aiming: float = 0                   # 0: the camera at the hip looks at it, 1: the one for aiming

    def moved(self, right, up, away):
        """Both hands together with the weapon."""
        return replace(self, gun=tuple(Vector(self.gun) + Vector((right, up, away))))

    def turned(self, pitch=0, yaw=0, roll=0):
        """Turned about the weapon's grip, as the player sees it."""
        rotation = turn(pitch, yaw, roll)
        return replace(self, gun_turn=tuple(tuple(rotation @ Vector(direction)) for direction in self.gun_turn))

    def left_free(self, wrist, fingers, thumb):
        """With the left hand off the weapon; place and directions as the player sees them."""
        back = turn_between(FORWARD, UP, *self.gun_turn).inverted()
        directions = tuple(back @ Vector(fingers)), tuple(back @ Vector(thumb))
        return replace(self, left=replace(self.left, wrist=tuple(back @ (Vector(wrist) - Vector(self.gun))),
                                          turn=directions))

    def pose(self):
        aiming = min(1, max(0, self.aiming))
        eye = EYES + Vector(HIP_CAMERA.at).lerp(Vector(AIM_CAMERA.at), aiming)
        view = turn(*HIP_CAMERA.turn).slerp(turn(*AIM_CAMERA.turn), aiming)
        pose = Pose()
        for bone in (PELVIS, SPINE, CHEST, CLAVICLE, other_side(CLAVICLE)):
            pose.set(bone)
        gun, gun_turn = eye + view @ Vector(self.gun), view @ turn_between(FORWARD, UP, *self.gun_turn)
        for side, limb, grip, elbow in (('R', RIGHT_ARM, self.right, self.elbow_r),
                                        ('L', LEFT_ARM, self.left, self.elbow_l)):
            hand = gun_turn @ hand_turn(STRAIGHT[side], *grip.turn)
            place_arm(pose, limb, gun + gun_turn @ Vector(grip.wrist), hand, view @ Vector(elbow), self.wrists)
            for name, angles in zip(PLAYER_FINGERS, grip.fingers):
                bend(pose, side, name, *angles)
        pose.mounts = [weapon_mount('Bone49', (Vector(self.right.wrist), hand_turn(ARM, *self.right.turn)))]
        return pose


def place_arm(pose, limb, wrist, hand_turn, elbow, wrist_bend):
    """Build the arm from the hand backwards: the player never sees the shoulder, so it stands where the elbow needs it.

    elbow: where the forearm comes from, as far as the wrist can bend.
    """
    upper, lower, hand = limb
    fingers = hand_turn @ (JOINT[hand] - JOINT[lower]).normalized()
    forearm = towards(fingers, -elbow, wrist_bend)
    joint = wrist - forearm * (JOINT[hand] - JOINT[lower]).length
    upper_arm = towards(forearm, joint - JOINT[upper] + BEHIND, ELBOW)
    pose.places[hand], pose.turns[hand] = wrist, hand_turn
    pose.places[lower] = joint
    pose.turns[lower] = fingers.rotation_difference(forearm) @ hand_turn
    pose.places[upper] = joint - upper_arm * (JOINT[lower] - JOINT[upper]).length
    pose.turns[upper] = forearm.rotation_difference(upper_arm) @ pose.turns[lower]


def towards(start, end, most):
    """The direction `start`, turned towards `end` by so many degrees at most."""
    end = end.normalized()
    angle = math.degrees(start.angle(end))
    return start.slerp(end, most / angle) if angle > most else end
