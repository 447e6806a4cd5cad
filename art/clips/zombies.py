"""Clips of zombies.  content/animators/Zombie.yaml says when they are played."""
import math
from dataclasses import replace
from functools import partial

from clips.people import get_up_from_back, get_up_from_belly
from kit.figures.clips import ClipFile, Stance, from_keys, sample
from kit.figures.gait import Gait, stepping
from kit.maths import Vector, smoothstep

# ---------------------------------------------------------------- on his feet
SLUMPED = Stance(
    hips=(4, 8, 3), hips_shift=(.01, -.05, 0), spine=(10, -4, -5), chest=(14, -4, -4), head=(10, 6, 20), look_ahead=1,
    shoulder_r=(0, -12, -8), shoulder_l=(0, 10, -4), right_grip=0, left_grip=0, right_hand=(.25, .96, .20), left_hand=(-.24, 1.0, .24),
    elbow_r=(.6, -.2, -1), elbow_l=(-.6, -.2, -1), foot_r=(.15, .095, -.10), foot_l=(-.13, .095, .10), foot_turn_r=(0, 22, 0),
    foot_turn_l=(0, 12, 0), knee_r=(0, 0, 1), knee_l=(.2, 0, 1))
REACHING = {'right_grip': 0, 'left_grip': 0, 'elbow_r': (1, -.35, -.2), 'elbow_l': (-1, -.35, -.2), 'shoulder_r': (0, -18, 4),
            'shoulder_l': (0, 18, -4)}

SHAMBLE = Gait(speed=1.25, frames=30, duty=.62, lands_at=.36, strike=-6, push=34, lift=.035, early=.7, track=.12,
               crouch=.075, bob=.022, lean=10, twist=9)
SPRINT = Gait(speed=4.5, frames=18, duty=.3, lands_at=.34, strike=-4, push=52, lift=.26, early=.75, track=.11,
              crouch=.11, bob=-.03, lean=44, twist=15)
HEADINGS = {'': 0, 'Right': 90, 'Back': 180, 'Left': -90}


def bent(angles, *more):
    return tuple(a + b for a, b in zip(angles, more))


def groping(stance, swing, bob):
    """Both arms out; he rocks from leg to leg and his head rolls after."""
    return replace(stance, **REACHING, spine=bent(stance.spine, 5, 0, 6 * swing), chest=bent(stance.chest, 6 + 2 * bob, 0, 4 * swing),
                   head=(-6 - 4 * bob, 5 * swing, 16 - 9 * swing),
                   right_hand=(.20 + .03 * swing, 1.50 - .03 * bob, .47), left_hand=(-.22 + .03 * swing, 1.36 + .04 * swing, .47))


def limping(stance, swing, bob):
    """The left foot trails, turned out; he drops onto it with each step.  One arm hangs, the other claws."""
    pitch, yaw, _ = stance.foot_turn_l
    drop = max(0, -swing)
    return replace(stance, **REACHING | {'elbow_l': (-.5, 0, -1), 'shoulder_l': (0, 6, 14), 'shoulder_r': (0, -20, 12)},
                   foot_turn_l=(pitch * .6, yaw - 38, 0), knee_l=bent(stance.knee_l, -.3, 0, 0),
                   hips_shift=bent(stance.hips_shift, 0, -.04 * drop, 0), hips=bent(stance.hips, 0, 0, 3 + 5 * drop),
                   spine=bent(stance.spine, 7 + 6 * drop, -6, 5), chest=bent(stance.chest, 8, -8, 4 + 4 * drop),
                   head=(-8 + 10 * drop, 0, -24 + 6 * swing),
                   right_hand=(.27, 1.56 + .05 * swing, .45 - .03 * bob), left_hand=(-.30, .97, .17 + .11 * swing))


def flailing(stance, swing, bob):
    """Bent low, head up, clawing at the air with one hand after the other."""
    return replace(stance, **REACHING, head=(-10 + 5 * bob, 0, 12 * swing),
                   right_hand=(.30, 1.50 - .24 * swing, .33), left_hand=(-.30, 1.50 + .24 * swing, .33))


def swaying(*changes, length=4):
    """From the slumped stance through these, at even steps, and back."""
    keys = [SLUMPED, *(replace(SLUMPED, **change) for change in changes)]
    return from_keys([(length * i / len(keys), key) for i, key in enumerate(keys)], length, loop=True)


SWAY_LEFT = {'hips_shift': (-.04, -.06, .02), 'spine': (14, 4, 4), 'head': (18, -14, -12)}
SWAY_RIGHT = {'hips_shift': (.05, -.06, -.01), 'chest': (8, -8, -8), 'head': (-4, 16, 26)}
HOWL = {'spine': (-8, 0, 0), 'chest': (-10, 0, 0), 'head': (-48, 0, 8), 'right_hand': (.42, 1.05, -.05), 'left_hand': (-.42, 1.05, -.05)}
CRAMP = {'hips_shift': (0, -.14, -.06), 'spine': (28, 0, 0), 'chest': (24, 0, 6), 'head': (50, 0, 0), 'right_hand': (.08, 1.14, .18),
         'left_hand': (-.08, 1.2, .19), 'elbow_r': (1, -.4, 0), 'elbow_l': (-1, -.4, 0)}
SCRATCH = [{'right_hand': (.16, height, .14), 'elbow_r': (1, -.4, .3), 'head': (16, 0, -22)} for height in (1.5, 1.6, 1.5, 1.6, 1.48)]
IDLES = {'Idle': partial(swaying, SWAY_LEFT, {}, SWAY_RIGHT),
         'IdleHowl': partial(swaying, SWAY_RIGHT, HOWL, HOWL | {'head': (-42, 12, -8)}, SWAY_LEFT),
         'IdlePain': partial(swaying, CRAMP, CRAMP | {'chest': (28, 8, -8)}, CRAMP, SWAY_LEFT),
         'IdleScratch': partial(swaying, *SCRATCH, length=2.4)}

# ---------------------------------------------------------------- blows: they land after 0.2 s
MENACING = replace(SLUMPED, **REACHING, spine=(8, 0, 0), chest=(8, 0, 0), head=(-8, 0, 12), right_hand=(.24, 1.42, .40),
                   left_hand=(-.24, 1.38, .40))


def blow(stance, wind_up, hit, through):
    wind_up, hit, through = (replace(stance, **key) for key in (wind_up, hit, through))
    return from_keys([(0, stance), (.1, wind_up), (.2, hit), (.33, through), (.6, stance)], .6)


def swipe(side):
    hand = 'right_hand' if side > 0 else 'left_hand'
    return blow(MENACING, {'chest': (-4, 22 * side, 0), hand: (.42 * side, 1.70, .20)},
                {'spine': (16, -10 * side, 0), 'chest': (8, -14 * side, 0), hand: (.26 * side, 1.66, .44), 'head': (-14, 0, -14 * side)},
                {'spine': (20, -18 * side, 0), 'chest': (14, -20 * side, 0), hand: (.02 * side, 1.34, .42)})


def maul():
    """Both hands come down."""
    def hands(x, y, z):
        return {'right_hand': (x, y, z), 'left_hand': (-x, y, z)}

    return blow(MENACING, {'spine': (-2, 0, 0), 'chest': (-6, 0, 0), 'head': (-22, 0, 0), **hands(.36, 1.74, .24)},
                {'spine': (18, 0, 0), 'chest': (10, 0, 0), **hands(.20, 1.68, .42)},
                {'spine': (24, 0, 0), 'chest': (16, 0, 0), **hands(.14, 1.36, .44)})


def lunge(tilt):
    """In place of a kick: he throws his arms wide and snaps at the face."""
    back = replace(MENACING, hips_shift=(0, -.10, -.08), spine=(-4, 0, 0), chest=(-6, 0, 0), head=(-30, 0, 0),
                   right_hand=(.52, 1.36, .2), left_hand=(-.52, 1.36, .2))
    snap = replace(back, hips=(16, 0, 0), hips_shift=(0, -.08, .16), spine=(12, 0, 0), chest=(6, 0, 0), head=(-20, 0, tilt),
                   right_hand=(.36, 1.55, .38), left_hand=(-.36, 1.55, .38))
    return from_keys([(0, MENACING), (.22, back), (.4, snap), (.5, replace(snap, head=(-8, 12, -tilt))),
                      (.6, replace(snap, head=(-16, -10, tilt))), (.9, MENACING)], .9)


def cower():
    covered = replace(MENACING, head=(20, 20, 10), right_hand=(.04, 1.60, .26), left_hand=(-.08, 1.50, .28))
    return from_keys([(0, MENACING), (.15, covered), (.5, covered), (.8, MENACING)], .8)


# ---------------------------------------------------------------- on his belly; hands are places in the model
CRAWL_SPEED, CRAWL_SECONDS, PULL_SHARE = 1.25, .9, .5
PRONE = Stance(
    hips=(80, 0, 0), hips_shift=(0, -.82, -.30), spine=(-12, 0, 0), chest=(-12, 0, 0), head=(-14, 0, 8), look_ahead=1, carried=0,
    right_grip=0, left_grip=0, right_hand=(.30, .07, .42), left_hand=(-.30, .07, .34), elbow_r=(1, .35, -.4), elbow_l=(-1, .35, -.4),
    foot_r=(.17, .10, -1.14), foot_l=(-.20, .10, -1.10), foot_turn_r=(150, 0, 0), foot_turn_l=(150, 0, 0),
    knee_r=(.8, -.5, 0), knee_l=(-.8, -.5, 0))


def crawl():
    """Hand over hand.  The one that pulls goes back as fast as he travels."""
    pull, far = CRAWL_SPEED * CRAWL_SECONDS * PULL_SHARE, .56

    def hand(side, phase):
        phase %= 1
        if phase < PULL_SHARE:
            return side * .30, .07, far - pull * phase / PULL_SHARE
        u = (phase - PULL_SHARE) / (1 - PULL_SHARE)
        return side * (.30 + .10 * math.sin(math.pi * u)), .07 + .26 * math.sin(math.pi * u ** 1.6), far - pull * smoothstep(1, 0, u)

    def stance(time):
        phase = time / CRAWL_SECONDS
        reach, heave = math.cos(phase * math.tau), math.sin(phase * 2 * math.tau)       # reach 1: the right hand is ahead
        return replace(PRONE, right_hand=hand(1, phase), left_hand=hand(-1, phase + .5), hips=(80, 0, 0),
                       hips_shift=(.03 * reach, -.82, -.30 + .025 * heave), spine=(-12 - 3 * heave, 0, 8 * reach),
                       chest=(-12, -8 * reach, 8 * reach), head=(-14 + 5 * heave, 0, 12 * reach),
                       shoulder_r=(0, 0, 14 * reach), shoulder_l=(0, 0, 14 * reach),
                       foot_r=tuple(Vector(PRONE.foot_r) + Vector((-.05 * reach, 0, .04 + .03 * reach))),
                       foot_l=tuple(Vector(PRONE.foot_l) + Vector((-.05 * reach, 0, -.03 * reach)))).pose()

    return sample(stance, CRAWL_SECONDS)


def lie_in_wait():
    up = replace(PRONE, spine=(-17, 0, 3), chest=(-16, 0, 0), head=(-30, 10, -14))
    return from_keys([(0, PRONE), (1.1, up)], 2.4, loop=True)


def grab(side):
    """He rears up on one arm and snatches with the other."""
    hand, reared = 'right_hand' if side > 0 else 'left_hand', {'spine': (-22, 0, 0), 'chest': (-20, 0, 0), 'head': (-36, 0, 10 * side)}
    prop = {'left_hand' if side > 0 else 'right_hand': (-.24 * side, .08, .2)}
    return blow(PRONE, reared | prop | {hand: (.42 * side, .62, .28)}, reared | prop | {hand: (.14 * side, .66, .5)},
                {hand: (.06 * side, .28, .54)})


def walks(name, gait, arms):
    return {name + way: partial(stepping, gait, heading, arms) for way, heading in HEADINGS.items()}


ASSETS = {
    'Zombie_Clips': ClipFile({
        **IDLES, **walks('Grope', SHAMBLE, groping), **walks('Limp', SHAMBLE, limping), **walks('Sprint', SPRINT, flailing),
        'SwipeRight': partial(swipe, 1), 'SwipeLeft': partial(swipe, -1), 'Maul': maul, 'Cower': cower,
        'LungeRight': partial(lunge, 30), 'LungeLeft': partial(lunge, -30),
        'Crawl': crawl, 'LieInWait': lie_in_wait, 'GrabRight': partial(grab, 1), 'GrabLeft': partial(grab, -1),
        'GetUpFromBack': get_up_from_back, 'GetUpFromBelly': get_up_from_belly}),
}
