"""Clips of the two older view models, which an animator plays.

Their gun camera never moves, and their barrel points where the player looks.  No code hands things over: the clips themselves
move the magazine, and bring knife and grenade into the left hand from far below the picture.
"""
from dataclasses import replace

from clips import hands
from kit.figures.clips import RATE, ClipFile, from_keys, sample
from kit.figures.hands import facing
from kit.figures.skeleton import ARM, HAND, PLAYER_BONES, hand_turn, other_side
from kit.glb import Node
from kit.maths import Vector

IN_PALM, AWAY = (0, 0, 0), (0, -5, 0)
FIST = hands.LOWER_HAND


def with_nodes(poses, nodes):
    """nodes: from the seconds into the clip to the nodes that it moves beside the bones."""
    for frame, pose in enumerate(poses):
        pose.mounts += nodes(frame / RATE)
    return poses


def striding(stance, sway, length):
    return from_keys([(0, stance.moved(-sway, 0, 0)), (length / 4, stance.moved(0, -sway, 0)), (length / 2, stance.moved(sway, 0, 0)),
                      (length * 3 / 4, stance.moved(0, -sway, 0))], length, loop=True)


def reload(stance, tilt, grip, away, magazine_at):
    """tilt: how the gun is moved and turned for it."""
    poses = hands.change_magazine(stance, stance.moved(*tilt[0]).turned(*tilt[1]), grip, away, (-.14, -.34, -.12))

    def magazine(time):
        pose = poses[round(time * RATE)]
        to_gun = hand_turn(ARM, *stance.right.turn) @ pose.turns[HAND].inverted()
        wrist = Vector(stance.right.wrist) + to_gun @ (pose.places[other_side(HAND)] - pose.places[HAND])
        return [Node('Clip', at=tuple(Vector(magazine_at) + (wrist - Vector(grip.wrist)) * (.28 <= time <= 2.02)))]

    return with_nodes(poses, magazine)


def inspect(stance):
    """He looks at one side of the gun, then at the other."""
    near = stance.moved(-.03, .05, .06)
    return from_keys([(0, stance), (.5, near.turned(-12, -42, -24)), (1.2, near.turned(-16, -46, -30)), (1.8, near.turned(-14, 14, 44)),
                      (2.4, near.turned(-10, 17, 50)), (3, stance)], 3)


def left_hand(stance, thing, held, keys):
    """The gun makes way.  keys: (seconds, wrist, direction of the fingers, of the thumb); held: from when to when it has the thing."""
    aside = replace(stance.moved(.07, -.08, -.02).turned(10, 14, -12), left=FIST, wrists=60)
    length = keys[-1][0] + .2
    way = [(0, stance), *((time, aside.left_free(*hand)) for time, *hand in keys), (length, stance)]
    return with_nodes(from_keys(way, length), lambda time: [Node(thing, at=IN_PALM if held[0] <= time <= held[1] else AWAY)])


AT_BELT = (-.17, -.42, .30), (.3, .3, .9), (0, .95, -.3)


def stab(stance):
    """Straight ahead: it lands after 1.1 s."""
    return left_hand(stance, 'HeldKnife', (.2, 1.4), [
        (.2, *AT_BELT), (.5, (-.17, -.14, .36), (.3, .2, .93), (0, .97, -.2)), (.95, (-.2, -.11, .28), (.3, -.2, .93), (-.1, .95, .25)),
        (1.1, (-.07, -.05, .6), (.25, -.72, .65), (.1, .68, .72)), (1.4, *AT_BELT)])


def slash(stance):
    """From left to right: it lands after 1.1 s."""
    return left_hand(stance, 'HeldKnife', (.2, 1.4), [
        (.2, *AT_BELT), (.5, (-.2, -.12, .38), (.1, .2, .97), (-.4, .9, -.14)), (.95, (-.3, -.04, .38), (-.1, .3, .95), (-.8, .55, -.25)),
        (1.1, (-.08, -.09, .54), (.6, -.3, .74), (-.45, .64, .62)), (1.2, (.04, -.2, .48), (.8, -.45, .4), (0, .66, .75)), (1.4, *AT_BELT)])


def throw(stance):
    """The grenade leaves the hand after 0.35 s."""
    return left_hand(stance, 'HeldGrenade', (.13, .35), [
        (.13, *AT_BELT), (.25, (-.22, -.06, .3), (.2, .7, .68), (.5, .52, -.69)), (.36, (-.12, -.02, .52), (.2, .3, .93), (.7, .62, -.35)),
        (.6, *AT_BELT)])


def slide_back(stance):
    return with_nodes(sample(lambda _: stance.pose(), .1), lambda _: [Node('Slide', at=(0, 0, -.032))])


def gun_clips(group, hip, sights, carried, kick, *magazine):
    stance, aimed = replace(hip, gun_turn=facing(0, -.4, 0)), replace(sights, aiming=0)
    lowered = stance.moved(.04, -.40, -.06).turned(38, -26, 12)
    clips = {
        'Idle': lambda: hands.idle(stance), 'Walk': lambda: striding(stance, .005, .9), 'Run': lambda: striding(carried, .012, .6),
        'Aim': lambda: sample(lambda _: aimed.pose(), .1), 'Fire': lambda: hands.shot(stance, *kick),
        'AimFire': lambda: hands.shot(aimed, kick[0], kick[1] / 4), 'Reload': lambda: reload(stance, *magazine),
        'Inspect': lambda: inspect(stance), 'Holster': lambda: hands.lower(stance, lowered),
        'Stab': lambda: stab(stance), 'Slash': lambda: slash(stance), 'Throw': lambda: throw(stance)}
    return {group + name: make for name, make in clips.items()}


ASSETS = {
    'Older_Gun_Clips': ClipFile({
        **gun_clips('Rifle', hands.RIFLE, hands.RIFLE_AIMED, hands.RIFLE_CARRIED, (.045, 1),
                    ((-.03, .075, .05), (-12, -19, -34)), hands.MAGAZINE, (-.01, -.1, .03), (0, .02, .087)),
        **gun_clips('Pistol', hands.PISTOL, hands.PISTOL_AIMED, hands.PISTOL_CARRIED, (.035, 9),
                    ((-.005, .035, .04), (-25, -22, -26)), hands.UNDER_GRIP, (0, -.13, -.028), (0, -.02, -.018)),
        'SlideBack': lambda: slide_back(hands.PISTOL),
    }, PLAYER_BONES),
}
