"""Tools and blades that stand up from the hand, the edge towards +z.

Two hands hold them: the handle reaches from 0.05 m above the grip to 0.16 m below it.
"""
from kit.asset import with_levels
from kit.guns import WEAPON
from kit.maths import turn
from kit.model import Model
from kit.shapes import Detail, lathe

FOLDER = 'weapons'

STANDING = turn(pitch=-90)          # what is turned about z stands up


def baseball_bat():
    """Pale wood, a taped handle and two rings of paint."""
    model = Model()

    def add(profile, paint, sides=10):
        model.add(lathe(profile, sides, turn=STANDING), paint, smooth=50)

    add([(-.172, .012), (-.170, .0225), (-.162, .0240), (-.154, .0190), (-.146, .0145)], 'wood')
    add([(-.150, .0145), (.105, .0155)], 'tape')
    add([(.105, .0148), (.180, .0165), (.330, .0245)], 'wood')
    add([(.330, .0252), (.345, .0262)], 'scarf')
    add([(.345, .0252), (.362, .0264)], 'wood')
    add([(.362, .0272), (.370, .0278)], 'scarf')
    add([(.370, .0268), (.470, .0335), (.620, .0350), (.655, .0330), (.672, .0240), (.676, 0)], 'wood', 12)
    if Detail.bevels:
        for i in range(9):          # the tape's turns
            y = -.138 + i * .027
            add([(y, .0140), (y + .002, .0172), (y + .007, .0172), (y + .009, .0140)], 'tape_dark')
    model.mount('TagBarrel', (0, .60, .035))
    return model


ASSETS = {**with_levels('WP_BaseballBat', baseball_bat, WEAPON)}
