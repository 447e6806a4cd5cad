"""The two men at a mortar.  The loader faces its muzzle, which is 0.6 m ahead of him at the height of his belt."""
from dataclasses import replace

from clips.people import AT_EASE
from kit.figures.clips import ClipFile, from_keys

KNEELING = replace(
    AT_EASE, hips=(8, 0, 0), hips_shift=(0, -.42, -.05), spine=(6, 0, 0), chest=(4, 0, 0), head=(4, 0, 0),
    foot_r=(.15, .20, -.48), foot_turn_r=(65, 8, 0), knee_r=(.15, -.6, 1), foot_l=(-.14, .095, .30), knee_l=(-.1, .4, 1),
    right_hand=(.20, 1.02, .22), left_hand=(-.16, 1.10, .32), elbow_r=(.6, -.4, -1), elbow_l=(-.8, -.4, -.6))
WATCHING = replace(
    AT_EASE, head=(-2, 0, 0), left_hand=(-.16, 1.66, .19), elbow_l=(-1, -.5, .4), open_l=.9, right_hand=(.22, 1.03, .03),
    elbow_r=(1, 0, -.5))


def waiting(look):
    return lambda: from_keys([(0, KNEELING), (1, replace(KNEELING, chest=(1, look * .2, 0), head=(0, look, 0))),
                              (2, replace(KNEELING, head=(2, look * .8, 0)))], 3, loop=True)


def load():
    """Takes a round from his right, drops it into the tube, and ducks away with his hands on his ears.  It goes off after 1.5 s."""
    fetch = replace(KNEELING, spine=(18, 24, -8), chest=(12, 20, -6), head=(24, 30, 0), right_hand=(.26, 1.02, .30),
                    left_hand=(.02, 1.10, .32))
    drop = replace(KNEELING, hips_shift=(0, -.38, .02), spine=(10, 0, 0), head=(-8, 0, 0), right_hand=(.07, 1.62, .42),
                   left_hand=(-.07, 1.62, .42), elbow_r=(1, -1, 0), elbow_l=(-1, -1, 0))
    duck = replace(KNEELING, hips_shift=(0, -.46, -.12), spine=(22, 22, 0), chest=(18, 18, 0), head=(34, 30, 0),
                   right_hand=(.16, 1.53, .12), left_hand=(-.15, 1.55, .14), elbow_r=(.6, -1, .6), elbow_l=(-.6, -1, .6), open_r=.8,
                   open_l=.8)
    return from_keys([(0, KNEELING), (.4, fetch), (.95, drop), (1.12, drop), (1.45, duck), (1.9, duck), (2.4, KNEELING)], 2.4)


def watch():
    """Shades his eyes and searches the front."""
    def look(yaw):
        return replace(WATCHING, chest=(2, yaw - 16, 0), head=(-2, yaw, 0))

    return from_keys([(0, look(0)), (1, look(-14)), (2, look(0)), (3, look(16))], 4, loop=True)


def signal():
    """His arm goes up, and comes down after 1 s."""
    level = replace(WATCHING, right_hand=(.36, 1.40, .30), elbow_r=(1, -1, -.2), left_hand=(-.25, 1.25, .24), open_r=.9)
    raised = replace(level, right_hand=(.30, 1.88, .10), elbow_r=(1, -.3, 0), left_hand=(-.26, .94, .08), elbow_l=(-.5, -.3, -1),
                     shoulder_r=(0, 0, 14), head=(0, 25, 0))
    ahead = replace(raised, right_hand=(.24, 1.42, .48), elbow_r=(1, -.6, 0), shoulder_r=(0, -10, 4), head=(0, 0, 0))
    return from_keys([(0, WATCHING), (.3, level), (.6, raised), (.85, raised), (1.1, ahead), (2.2, ahead), (3, WATCHING)], 3)


ASSETS = {
    'Mortar_Clips': ClipFile(
        {'LoaderWait': waiting(-35), 'LoaderWaitOther': waiting(30), 'LoaderLoad': load, 'LeaderWatch': watch, 'LeaderSignal': signal}),
}
