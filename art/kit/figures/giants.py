"""How a giant of stone moves in place of people: it stomps, and its fists are hammers."""
from dataclasses import replace
from functools import partial

from kit.figures.clips import Stance, from_keys
from kit.figures.gait import Gait, stepping, turning

HUNCHED = Stance(
    hips=(4, 0, 0), hips_shift=(0, -.09, -.02), spine=(9, 0, 0), chest=(10, 0, 0), head=(4, 0, 0), look_ahead=1, right_grip=0, left_grip=0,
    right_hand=(.40, .98, .14), left_hand=(-.40, .98, .14), elbow_r=(1, 0, -.6), elbow_l=(-1, 0, -.6), foot_r=(.21, .095, -.04),
    foot_l=(-.21, .095, .06), foot_turn_r=(0, 20, 0), foot_turn_l=(0, -20, 0), knee_r=(.4, 0, 1), knee_l=(-.4, 0, 1))

# The feet rise late and come down hard.
STOMP = Gait(speed=1.25, frames=36, duty=.56, lands_at=.36, strike=-4, push=24, lift=.17, early=1.6, track=.17, crouch=.09, bob=.03,
             lean=16, twist=12)
CHARGE = Gait(speed=4.5, frames=22, duty=.28, lands_at=.34, strike=-4, push=40, lift=.30, early=1.3, track=.16, crouch=.11, bob=-.05,
              lean=34, twist=16)


def hands(x, y, z):
    return {'right_hand': (x, y, z), 'left_hand': (-x, y, z)}


def swinging(reach, height, stance, swing, bob):
    """The whole trunk rolls from leg to leg, and the arms are thrown after it."""
    def hand(side, ahead):
        return side * (.40 - .03 * ahead), height + .05 * ahead - .02 * bob, .12 + reach * ahead

    pitch, yaw, roll = stance.spine
    return replace(stance, right_grip=0, left_grip=0, spine=(pitch + 2 * bob, yaw, roll + 5 * swing), right_hand=hand(1, -swing),
                   left_hand=hand(-1, swing), elbow_r=(1, 0, -.6), elbow_l=(-1, 0, -.6))


def idle():
    heaved = replace(HUNCHED, hips_shift=(0, -.07, -.02), spine=(5, 0, 0), chest=(5, 0, 0), **hands(.42, 1.0, .12))
    return from_keys([(0, HUNCHED), (1.2, heaved), (2.2, HUNCHED), (3, replace(HUNCHED, head=(4, -25, 0))),
                      (4.2, replace(heaved, head=(4, 25, 0)))], 5.4, loop=True)


# ---------------------------------------------------------------- blows: they land after 0.2 s
RAISED = replace(HUNCHED, **hands(.42, 1.26, .24), elbow_r=(1, -.4, -.2), elbow_l=(-1, -.4, -.2))


def guard():
    """Shakes one fist after the other."""
    right = replace(RAISED, spine=(9, -8, 5), right_hand=(.40, 1.42, .26), left_hand=(-.44, 1.10, .14))
    left = replace(RAISED, spine=(9, 8, -5), right_hand=(.44, 1.10, .14), left_hand=(-.40, 1.42, .26))
    return from_keys([(0, right), (.4, left)], .8, loop=True)


def blow(wind_up, hit, through):
    wind_up, hit, through = (replace(RAISED, **key) for key in (wind_up, hit, through))
    return from_keys([(0, RAISED), (.1, wind_up), (.2, hit), (.28, through), (.36, through), (.6, RAISED)], .6)


def hammer(side):
    """One fist comes down from above the head."""
    hand = 'right_hand' if side > 0 else 'left_hand'
    return blow({'spine': (-4, 12 * side, 0), 'chest': (-6, 12 * side, 0), hand: (.34 * side, 1.86, .14)},
                {'spine': (16, -12 * side, 0), 'chest': (14, -14 * side, 0), hand: (.26 * side, 1.62, .46)},
                {'spine': (24, -18 * side, 0), 'chest': (20, -18 * side, 0), hand: (.18 * side, 1.20, .46)})


def sweep():
    """The right arm comes round like a beam."""
    return blow({'spine': (6, 26, 0), 'chest': (4, 24, 0), 'right_hand': (.62, 1.36, .10), 'elbow_r': (.6, -.3, -1)},
                {'spine': (12, -10, 0), 'chest': (10, -12, 0), 'right_hand': (.40, 1.46, .46)},
                {'spine': (14, -34, 0), 'chest': (10, -30, 0), 'right_hand': (.22, 1.40, .50)})


def smash():
    """Both fists at once."""
    return blow({'spine': (-8, 0, 0), 'chest': (-10, 0, 0), **hands(.22, 1.90, .14)},
                {'spine': (18, 0, 0), 'chest': (14, 0, 0), **hands(.15, 1.62, .46)},
                {'spine': (28, 0, 0), 'chest': (24, 0, 0), **hands(.14, 1.18, .46)})


# ---------------------------------------------------------------- in place of kicks
def stamp():
    """A knee goes up to the belt, and the ground shakes."""
    up = replace(RAISED, hips=(-6, 0, 8), hips_shift=(-.12, -.06, 0), spine=(2, 0, -6), foot_r=(.22, .58, .26), knee_r=(.4, .6, 1),
                 **hands(.46, 1.5, .2))
    down = replace(HUNCHED, hips=(12, 0, -2), hips_shift=(.03, -.19, .10), spine=(18, 0, 0), foot_r=(.24, .095, .32),
                   **hands(.46, 1.05, .2))
    return from_keys([(0, RAISED), (.26, up), (.38, down), (.55, down), (.9, RAISED)], .9)


def pound():
    """Rears up and beats the ground with both fists."""
    wide = {'elbow_r': (1, -.1, .2), 'elbow_l': (-1, -.1, .2)}
    up = replace(RAISED, hips_shift=(0, -.04, -.04), spine=(-8, 0, 0), chest=(-10, 0, 0), **hands(.30, 1.86, .12), **wide)
    down = replace(up, hips=(44, 0, 0), hips_shift=(0, -.40, -.14), spine=(26, 0, 0), chest=(16, 0, 0), carried=0, **hands(.28, .26, .50))
    return from_keys([(0, RAISED), (.24, up), (.4, down), (.54, down), (.9, RAISED)], .9)


def clips(headings):
    """By the names of the people's clips that they replace."""
    moves = {'FreeIdle': idle, 'FreeTurnLeft': partial(turning, HUNCHED, -180), 'FreeTurnRight': partial(turning, HUNCHED, 180),
             'FreeStatue': lambda: [HUNCHED.pose()], 'Guard': guard, 'PunchLeft': partial(hammer, -1), 'PunchLeftMirr': partial(hammer, 1),
             'PunchRight2': sweep, 'PunchRight3': smash, 'KickAttack': stamp, 'StandingKick2': pound}
    for name, heading in headings.items():
        moves['FreeWalk' + name] = partial(stepping, STOMP, heading, partial(swinging, .20, .98))
        moves['FreeRun' + name] = partial(stepping, CHARGE, heading, partial(swinging, .26, 1.08))
    return {'Giant' + name: make for name, make in moves.items()}
