"""Clips made from a few keys: a Stance for people, hands.Hands for the player's own view.

Between the keys all values are blended, and 30 times a second they are turned into a Pose.  Both hands are solved onto
the gun, so they never slip off it.
"""
from dataclasses import dataclass, fields, is_dataclass

from kit import glb
from kit.figures.poses import LEFT_ARM, LEFT_LEG, RIGHT_ARM, RIGHT_LEG, Pose
from kit.figures.skeleton import (BONES, CHEST, CLAVICLE, FLAT_LEFT_HAND, HAND, HEAD, JOINT, LAP_HAND, LEFT_HOLD, NECK, PELVIS, RIGHT_HOLD,
                          ROOT, SPINE, SUPPORT_HOLD, UPPER_ARM, bone_nodes, other_side)
from kit.maths import Quaternion, Vector, mirror_turn, turn, xyzw

RATE = 30               # frames a second
WAY = 'Way'             # the node whose places the game takes for the way of the whole figure
STEADY = .8             # cosine of half the largest turn of a bone between two frames
TOLERANCE = .015        # metres by which a hand or a foot may miss its target


@dataclass(frozen=True)
class Stance:
    """Turns are (pitch, yaw, roll) in degrees relative to the parent, places are in metres."""
    hips: tuple = (0, 0, 0)
    hips_shift: tuple = (0, 0, 0)
    spine: tuple = (0, 0, 0)
    chest: tuple = (0, 0, 0)
    neck: tuple = (0, 0, 0)
    head: tuple = (0, 0, 0)
    look_ahead: float = 0               # 1: `head` counts from straight ahead, whatever the body does
    shoulder_r: tuple = (0, 0, 0)
    shoulder_l: tuple = (0, 0, 0)
    gun: tuple = (.10, 1.36, .20)       # its grip, as if the chest stood upright; the chest carries it
    gun_turn: tuple = (0, 0, 0)
    gun_ahead: float = 0                # 1: `gun_turn` counts from straight ahead, whatever the chest does
    carried: float = 1                  # 0: `gun` and the free hands are places in the model, not carried by the chest
    right_grip: float = 1               # 1: the hand holds the gun, 0: its wrist is at `right_hand`
    left_grip: float = 1
    right_hand: tuple = (.25, .92, .05)
    left_hand: tuple = (-.25, .92, .05)
    support: float = 0                  # the left hand on the gun; 0: under the barrel, 1: round the grip
    left_shift: tuple = (0, 0, 0)       # from there, in the gun's axes
    flat_l: float = 0                   # 1: the free left hand lies on the floor
    on_lap: float = 0                   # 1: free hands lie on the thighs, palm down
    open_r: float = 0                   # 1: straight fingers, below 0: a fist
    open_l: float = 0
    elbow_r: tuple = (.9, -1, -.35)     # directions
    elbow_l: tuple = (-.75, -1, -.1)
    foot_r: tuple = (.14, .095, -.02)
    foot_l: tuple = (-.14, .095, .05)
    foot_turn_r: tuple = (0, 14, 0)
    foot_turn_l: tuple = (0, -10, 0)
    knee_r: tuple = (.25, 0, 1)         # directions
    knee_l: tuple = (-.2, 0, 1)

    def pose(self):
        look_ahead = within(self.look_ahead)
        pose = Pose()
        pose.set(PELVIS, turn(*self.hips), self.hips_shift)
        for bone, angles in ((SPINE, self.spine), (CHEST, self.chest), (NECK, self.neck), (HEAD, self.head)):
            pose.set(bone, turn(*angles))
        if look_ahead:
            ahead = pose.turns[HEAD].slerp(turn(*self.head), look_ahead)
            pose.turns[NECK] = pose.turns[CHEST].slerp(ahead, .5)
            pose.set(HEAD, pose.turns[NECK].inverted() @ ahead)
        pose.set(CLAVICLE, turn(*self.shoulder_r))
        pose.set(other_side(CLAVICLE), turn(*self.shoulder_l))
        self.pose_arms(pose)
        pose.reach(RIGHT_LEG, Vector(self.foot_r), turn(*self.foot_turn_r), self.knee_r)
        pose.reach(LEFT_LEG, Vector(self.foot_l), turn(*self.foot_turn_l), self.knee_l)
        return pose

    def pose_arms(self, pose):
        def placed(point):
            on_chest = pose.places[CHEST] + pose.turns[CHEST] @ (Vector(point) - JOINT[CHEST])
            return Vector(point).lerp(on_chest, within(self.carried))

        def arm(limb, hold, grip, free_wrist, elbow, lap_hand, flat=0):
            wrist, hand = on_gun(hold, placed(self.gun), gun_turn)
            wrist = placed(free_wrist).lerp(wrist, within(grip))
            pose.reach(limb, wrist, hand, elbow)            # to learn how the forearm lies: a free hand goes on like it
            free = pose.turns[limb[1]].slerp(FLAT_LEFT_HAND, within(flat)).slerp(lap_hand, within(self.on_lap))
            pose.reach(limb, wrist, free.slerp(hand, within(grip)), elbow, twist=.5)

        gun_turn = pose.turns[CHEST].slerp(Quaternion(), within(self.gun_ahead)) @ turn(*self.gun_turn)
        support = within(self.support)
        left_hold = (LEFT_HOLD[0].lerp(SUPPORT_HOLD[0], support) + Vector(self.left_shift),
                     LEFT_HOLD[1].slerp(SUPPORT_HOLD[1], support))
        arm(RIGHT_ARM, RIGHT_HOLD, self.right_grip, self.right_hand, self.elbow_r, LAP_HAND)
        arm(LEFT_ARM, left_hold, self.left_grip, self.left_hand, self.elbow_l, mirror_turn(LAP_HAND), self.flat_l)
        pose.open_hand('R', self.open_r)
        pose.open_hand('L', self.open_l)


@dataclass
class Travel:
    """The poses of a clip in which the whole figure moves on, at so many metres a second."""
    poses: list
    velocity: Vector


def within(share):
    """A share between 0 and 1: the curve through the keys may lead a little past them."""
    return min(1, max(0, share))


def on_gun(hold, gun, gun_turn):
    """Place and turn of the wrist that holds a gun."""
    wrist, hand = hold
    return gun + gun_turn @ wrist, gun_turn @ hand


def blend(keys, time, loop=0):
    """The key at a time, on a smooth curve through the keys [(time, key)].  loop: length of an endless clip."""
    times = [key_time for key_time, _ in keys]
    last = len(keys) - 1
    if loop:
        time %= loop
    here = max(i for i in range(len(keys)) if times[i] <= time + 1e-9)

    def key(i):
        if loop:
            return times[i % len(keys)] + loop * (i // len(keys)), keys[i % len(keys)][1]
        return keys[min(last, max(0, i))]

    (t0, before), (t1, start), (t2, end), (t3, after) = (key(here + i) for i in (-1, 0, 1, 2))
    if t2 <= t1:
        return start
    u = (time - t1) / (t2 - t1)
    slope1 = (u ** 3 - 2 * u ** 2 + u) * (t2 - t1) / (t2 - t0)
    slope2 = (u ** 3 - u ** 2) * (t2 - t1) / (t3 - t1)
    at_end = 3 * u ** 2 - 2 * u ** 3
    return mix((-slope1, 1 - at_end - slope2, at_end + slope1, slope2), (before, start, end, after))


def mix(shares, values):
    """A weighted sum of four numbers, tuples of them, or whole keys: one before, two round the moment, one after."""
    if is_dataclass(values[0]):
        if values[1] == values[2]:
            return values[1]            # a hand that stays on something does not swing past it
        return type(values[0])(*(mix(shares, [getattr(value, each.name) for value in values])
                                 for each in fields(values[0])))
    if isinstance(values[0], tuple):
        return tuple(mix(shares, column) for column in zip(*values))
    return sum(share * value for share, value in zip(shares, values))


def sample(function, length):
    """A list with the function's value at each frame of a clip that lasts `length` seconds."""
    return [function(frame / RATE) for frame in range(round(length * RATE) + 1)]


def from_keys(keys, length, loop=False):
    """Poses of a clip through the given keys."""
    return sample(lambda time: blend(keys, time, length if loop else 0).pose(), length)


def clip(name, poses, bones):
    """The clip that a file stores; says so when an arm or a leg is too short for what it shall do, or turns over."""
    result = glb.Clip(name, RATE)
    if isinstance(poses, Travel):
        result.places[WAY] = [tuple(poses.velocity * frame / RATE) for frame in range(len(poses.poses))]
        poses = poses.poses
    for limb in (RIGHT_ARM, LEFT_ARM, RIGHT_LEG, LEFT_LEG):
        miss, frame = max((pose.missed.get(limb[2], 0), frame) for frame, pose in enumerate(poses))
        if miss > TOLERANCE:
            print(f'{name}: {limb[2]} misses its target by {miss * 100:.0f} cm at frame {frame}')
    for bone in bones:
        turns = []
        for pose in poses:
            turn_now = pose.local_turn(bone)
            if turns and turns[-1].dot(turn_now) < 0:
                turn_now.negate()           # the same turn, without a long way round between two frames
            turns.append(turn_now)
            if len(turns) > 1 and turns[-2].dot(turn_now) < STEADY:
                print(f'{name}: {bone} turns over at frame {len(turns) - 1}')
        result.turns[bone] = [xyzw(each) for each in turns]
    for bone in (ROOT, PELVIS, UPPER_ARM, other_side(UPPER_ARM)):
        result.places[bone] = [tuple(pose.local_place(bone)) for pose in poses]
    for frames in zip(*(pose.mounts for pose in poses)):
        result.places[frames[0].name] = [mount.at for mount in frames]
        result.turns[frames[0].name] = [mount.turn for mount in frames]
    return result


@dataclass
class ClipFile:
    """A file with the bare skeleton and clips for it, which fit every model on that skeleton."""
    clips: dict             # {name: function that returns the poses}
    bones: tuple = tuple(BONES)

    def write(self, name, path):
        clips = [clip(clip_name, make(), self.bones) for clip_name, make in self.clips.items()]
        others = sorted({node for each in clips for node in each.places} - set(self.bones))     # the way, and mounts
        glb.write(path, bone_nodes(self.bones) + [glb.Node(node) for node in others], clips)
        return ''           # no triangles


@dataclass
class OffsetsFile:
    """A template that tells the game where barrel, trunk and head face on their bones, read off a pose that aims straight ahead."""
    kind: str               # of character
    aim: Stance
    ending = '.yaml'

    def write(self, name, path):
        pose = self.aim.pose()
        points = {'HandR': (HAND, 0), 'HandL': (HAND, 180), 'Spline': (SPINE, 0), 'Chest': (CHEST, 0), 'Head': (HEAD, 0)}
        lines = [f'# Written by art/build {name}.', 'components:', '- AnimOffsetsData:', f'    charType: {self.kind}']
        for point, (bone, yaw) in points.items():
            numbers = [round(number, 5) for number in xyzw(pose.turns[bone].inverted() @ turn(yaw=yaw))]
            lines.append(f'    corrected{point}: {{localRot: {numbers}}}')
        path.write_text('\n'.join(lines) + '\n')
        return ''


@dataclass
class HingeFile:
    """A file with clips for things that have a hinge."""
    part: str               # name of the child object that turns
    at: tuple               # its origin in the model
    clips: dict             # {name: [(time, (pitch, yaw, roll)), ...]}

    def write(self, name, path):
        clips = []
        for clip_name, keys in self.clips.items():
            def turned(time, keys=keys):
                after = next((i for i, key in enumerate(keys) if key[0] >= time - 1e-6), len(keys) - 1)
                (start, before), (end, then) = keys[max(0, after - 1)], keys[after]
                share = min(1, (time - start) / (end - start)) if end > start else 0
                return xyzw(turn(*(a + (b - a) * share for a, b in zip(before, then))))
            clips.append(glb.Clip(clip_name, RATE, {self.part: sample(turned, keys[-1][0])}))
        glb.write(path, [glb.Node(self.part, at=self.at)], clips)
        return ''
