"""The skeleton of the block animals: a body with head, tail and four stiff limbs.  Each animal has the joints elsewhere, so
their clips only turn bones, and move nothing but the root."""
from dataclasses import dataclass

from kit.figures.skeleton import ROOT, other_side
from kit.glb import Node
from kit.maths import mirror_point, turn

HEAD, TAIL, ARM, LEG = 'Bip01 Head', 'Bip01 Tail', 'Bip01 R Arm', 'Bip01 R Leg'
STILL = (0, 0, 0)


@dataclass(frozen=True)
class Antic:
    """Turns are (pitch, yaw, roll).  The arms are front legs or wings."""
    hop: float = 0
    body: tuple = STILL
    head: tuple = STILL
    tail: tuple = STILL
    arm_l: tuple = STILL
    arm_r: tuple = STILL
    leg_l: float = 0
    leg_r: float = 0


@dataclass
class Toy:
    """Places of the joints; of arm and leg, those on the right."""
    head: tuple = STILL
    tail: tuple = STILL
    arm: tuple = STILL
    leg: tuple = STILL

    def nodes(self):
        places = {HEAD: self.head, TAIL: self.tail, ARM: self.arm, LEG: self.leg,
                  other_side(ARM): mirror_point(self.arm), other_side(LEG): mirror_point(self.leg)}
        return [Node(ROOT), *(Node(bone, ROOT, tuple(place)) for bone, place in places.items())]

    @staticmethod
    def pose(antic):
        turns = {HEAD: antic.head, TAIL: antic.tail, ARM: antic.arm_r, other_side(ARM): antic.arm_l,
                 LEG: (antic.leg_r,), other_side(LEG): (antic.leg_l,)}
        return {ROOT: ((0, antic.hop, 0), turn(*antic.body)), **{bone: (None, turn(*angles)) for bone, angles in turns.items()}}
