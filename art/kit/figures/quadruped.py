"""Animals on four legs: their skeleton, their hide, and how they stand and go.

As with people no bone is turned in the bind pose, and tables hold the right side.  The trunk's bones have "Spine" in
their names: the game looks for that word when a bullet hits.
"""
import math
import random
from dataclasses import dataclass, replace

from kit import glb
from kit.figures.clips import RATE, blend, sample
from kit.figures.poses import two_bones
from kit.figures.skeleton import ROOT, chain, other_side
from kit.maths import RIGHT, Quaternion, Vector, mirror_point, smoothstep, turn, turn_between, xyzw
from kit.shapes import loft

HIPS, CHEST, NECK, NAPE, HEAD, JAW, EAR = (f'Bip01 {x}' for x in ('Spine', 'Spine1', 'Neck', 'Neck1', 'Head', 'Jaw', 'R Ear'))
TAIL = [f'Bip01 {x}' for x in ('Tail', 'Tail1', 'Tail2')]
FORE = [f'Bip01 R {x}' for x in ('UpperArm', 'Forearm', 'Hand', 'Fingers')]
HIND = [f'Bip01 R {x}' for x in ('Thigh', 'Calf', 'Foot', 'Toes')]
SHOULDER_SLIDE = .3         # share of a foot's way that the top of its leg goes along
ON_THE_SPOT = (0, 0, 0, 0, 0)


@dataclass(frozen=True)
class Bearing:
    """Turns are (pitch, yaw, roll) relative to the parent.  A foot is (x, y, z) away from where it stands, then the
    degrees by which the leg's last long bone folds back, and those by which the hoof or paw does."""
    shift: tuple = (0, 0, 0)
    hips: tuple = (0, 0, 0)
    chest: tuple = (0, 0, 0)
    neck: tuple = (0, 0, 0)
    head: tuple = (0, 0, 0)
    jaw: float = 0
    ears: float = 0                     # laid back
    tail: tuple = (0, 0, 0)             # each of its bones
    fore_l: tuple = ON_THE_SPOT
    fore_r: tuple = ON_THE_SPOT
    hind_l: tuple = ON_THE_SPOT
    hind_r: tuple = ON_THE_SPOT


class Frame:
    """The skeleton of one kind of animal."""

    def __init__(self, back, jaw, ear, tail, fore, hind):
        """Places of the joints; `back` from the hips to the head."""
        self.parent, self.joint = {ROOT: ''}, {ROOT: Vector()}
        for parent, bones, places in ((ROOT, [HIPS, CHEST, NECK, NAPE, HEAD, JAW], [*back, jaw]), (HEAD, [EAR], [ear]),
                                      (HIPS, TAIL, tail), (CHEST, FORE, fore), (HIPS, HIND, hind)):
            for bone, place in zip(bones, places):
                self.parent[other_side(bone)], self.joint[other_side(bone)] = other_side(parent), mirror_point(place)
                self.parent[bone], self.joint[bone] = parent, Vector(place)
                parent = bone

    def nodes(self):
        return [glb.Node(bone, parent, tuple(self.joint[bone] - self.joint.get(parent, Vector())))
                for bone, parent in self.parent.items()]

    def weights(self, bones, blends):
        """Along a row of bones, each fading into the next over so many metres."""
        onward = [self.joint[b] - self.joint[a] for a, b in zip(bones, bones[1:])]
        return chain(bones, list(zip((self.joint[bone] for bone in bones[1:]), onward)), blends)

    def leg_weights(self, leg, blends):
        """The top of a leg stays with the trunk."""
        return chain([self.parent[leg[0]], *leg], [(self.joint[bone], (0, -1, 0)) for bone in leg], blends)

    def pose(self, bearing):
        """{bone: (place, turn)}, each relative to its parent."""
        places, turns = {ROOT: Vector()}, {ROOT: Quaternion()}

        def put(bone, angles, shift=(0, 0, 0)):
            parent = self.parent[bone]
            places[bone] = places[parent] + turns[parent] @ (self.joint[bone] - self.joint[parent]) + Vector(shift)
            turns[bone] = turns[parent] @ turn(*angles)

        def stand(leg, foot, bend):
            top, knee, hock, toes = (self.joint[bone] for bone in leg)
            put(leg[0], (0, 0, 0), (0, 0, foot[2] * SHOULDER_SLIDE))
            end = toes + Vector(foot[:3])
            lean = math.atan2(end.z - places[leg[0]].z, top.y - toes.y) - math.atan2(toes.z - top.z, top.y - toes.y)
            cannon = turn(foot[3] - math.degrees(lean))
            target = end - cannon @ (toes - hock)
            first, second = knee - top, hock - knee
            way = target - places[leg[0]]
            places[leg[0]] += way.normalized() * max(0, way.length - .995 * (first.length + second.length))
            joint, reached = two_bones(places[leg[0]], target, first.length, second.length, way.cross(RIGHT) * bend)
            places.update(zip(leg[1:], (joint, reached, reached + cannon @ (toes - hock))))
            turns.update(zip(leg, (turn_between(first, RIGHT, joint - places[leg[0]], RIGHT),
                                   turn_between(second, RIGHT, reached - joint, RIGHT), cannon, turn(foot[4]))))

        put(HIPS, bearing.hips, bearing.shift)
        half_neck = [angle / 2 for angle in bearing.neck]
        for bone, angles in ((CHEST, bearing.chest), (NECK, half_neck), (NAPE, half_neck), (HEAD, bearing.head), (JAW, (bearing.jaw,)),
                             (EAR, (-bearing.ears,)), (other_side(EAR), (-bearing.ears,)), *((bone, bearing.tail) for bone in TAIL)):
            put(bone, angles)
        for leg, right, left, bend in ((FORE, bearing.fore_r, bearing.fore_l, -1), (HIND, bearing.hind_r, bearing.hind_l, 1)):
            stand(leg, right, bend)
            stand([other_side(bone) for bone in leg], left, bend)
        return {bone: (turns[parent].inverted() @ (places[bone] - places[parent]), turns[parent].inverted() @ turns[bone])
                for bone, parent in self.parent.items() if parent}


# ---------------------------------------------------------------- the hide
def hide(model, rings, paint, bones, front=(0, 1, 0), sides=12, cuts=2, stripes=0, mirror=False):
    """Add a rounded skin over rings of (centre, half width, depth to the front, depth to the back).

    paint: a name, or a function of how far along a face lies (0 to 1), how far round (1 at the front, -1 at the back) and
    whether it is a stripe.  cuts: faces between two rings.  stripes: so many cross it, in place of the cuts.
    """
    rng = random.Random(len(rings) + stripes)
    keys, last = list(enumerate(rings)), len(rings) - 1
    if stripes:
        shares = [0, *((i + edge) / stripes for i in range(stripes) for edge in (.3, .7)), 1]
    else:
        shares = [i / (last * cuts) for i in range(last * cuts + 1)]
    shape = loft([blend(keys, share * last) for share in shares], sides, front, 2.3)
    corners, faces = list(shape.verts), list(shape.faces)
    sides = len(corners) // len(shares)
    for ring in range(1, len(shares) - 1, 2) if stripes else ():
        ragged(corners[ring * sides:(ring + 2) * sides], rng)
    paints = {}
    for i, face in enumerate(faces):
        band = min(i // sides, len(shares) - 2) if i != len(faces) - 2 else 0          # the two caps come last
        round_ = math.sin((i % sides + 1) * math.tau / sides)
        along = (shares[band] + shares[band + 1]) / 2
        paints[tuple(face.calc_center_median())] = paint(along, round_, stripes and band % 2) if callable(paint) else paint
    model.add(shape, lambda centre, _: paints[tuple(centre)], bones, smooth=60, mirror=mirror)


def ragged(corners, rng):
    """Two rings round a stripe: it wanders, swells, and runs out in points."""
    count = len(corners) // 2
    for one, other in zip(corners[:count], corners[count:]):
        middle, half = (one.co + other.co) / 2, (other.co - one.co) / 2
        middle += half * rng.uniform(-.7, .7)
        half *= rng.choice((.05, .6, .8, 1, 1))
        one.co, other.co = middle - half, middle + half


# ---------------------------------------------------------------- clips
@dataclass(frozen=True)
class Gait:
    """One way to go.  The feet come down at these shares of a stride: left and right in front, left and right behind."""
    speed: float                # metres a second
    stride: float               # seconds
    contact: float              # share of it that a foot is down
    beats: tuple
    lift: float                 # of a front foot, in metres
    fold: float = 70            # degrees by which a lifted front leg folds

    def foot(self, phase, fore):
        """It stays where it was put, then swings ahead in an arc."""
        reach = self.speed * self.stride * self.contact / 2
        if phase < self.contact:
            share = phase / self.contact
            return 0, .025 * smoothstep(.75, 1, share), reach * (1 - 2 * share), 0, 25 * smoothstep(.75, 1, share)
        share = (phase - self.contact) / (1 - self.contact)
        arc, early = math.sin(math.pi * share), math.sin(math.pi * share ** .7)
        ahead = -reach * (math.cos(math.pi * share) + .22 * math.sin(math.tau * share))
        height = .025 * (1 - share) + arc * self.lift * (1 if fore else .65)
        fold = self.fold * early if fore else -self.fold * .3 * arc
        return 0, height, ahead, fold, 25 * (1 - share) + early * self.fold * (1.2 if fore else .6)

    def clip(self, trunk):
        """trunk: a function from the share of the stride to a Bearing."""
        def bearing(time):
            phase = time / self.stride
            feet = [self.foot((phase - beat) % 1, i < 2) for i, beat in enumerate(self.beats)]
            return replace(trunk(phase), fore_l=feet[0], fore_r=feet[1], hind_l=feet[2], hind_r=feet[3])
        return sample(bearing, self.stride)


def wave(phase, times=1, peak=0):
    """Between -1 and 1, so many times in a stride."""
    return math.cos(math.tau * times * (phase - peak))


def looped(keys, length):
    """The bearings of an endless clip through [(time, Bearing)]."""
    return sample(lambda time: blend(keys, time, length), length)


@dataclass
class FrameClips:
    """A file with a bare skeleton and its clips."""
    frame: Frame                # or whatever else has `nodes` and `pose`
    clips: dict                 # {name: function that returns the bearings}

    def write(self, name, path):
        glb.write(path, self.frame.nodes(), [self.clip(name, make()) for name, make in self.clips.items()])
        return ''

    def clip(self, name, bearings):
        result = glb.Clip(name, RATE)
        for pose in map(self.frame.pose, bearings):
            for bone, (place, rotation) in pose.items():
                result.turns.setdefault(bone, []).append(xyzw(rotation if rotation.w > 0 else -rotation))
                if place is not None:
                    result.places.setdefault(bone, []).append(tuple(round(value, 4) for value in place))
        return result
