"""The block animals' clips: one set for those on four legs, one for the birds."""
from kit.figures.clips import sample
from kit.figures.quadruped import FrameClips, wave
from kit.figures.toys import Antic, Toy


def cycle(length, antic):
    return lambda: sample(lambda time: antic(time / length), length)


def beast_idle(at):
    return Antic(hop=.006 * wave(at, 3), head=(3 * wave(at, 3), 20 * wave(at, 1, .25), 9 * wave(at, 2, .125)),
                 tail=(0, 0, 24 * wave(at, 6)))


def beast_walk(at):
    swing = 42 * wave(at)
    return Antic(.05 * abs(wave(at, 1, .25)), (0, 0, 3 * wave(at)), (5 * wave(at, 2), 0, -4 * wave(at)), (-10, 0, 22 * wave(at, 1, .2)),
                 (swing, 0, 0), (-swing, 0, 0), -swing, swing)


def beast_jump(at):
    paddle = 10 * wave(at)
    return Antic(0, (-14, 0, 0), (-6, 0, 0), (-30, 0, paddle), (-65 + paddle, 0, -14), (-65 - paddle, 0, 14), 60 - paddle, 60 + paddle)


def wings(angle):
    return {'arm_l': (0, 0, -angle), 'arm_r': (0, 0, angle)}


def bird_idle(at):
    peck, shrug = max(0, wave(at, 1, .5)) ** 12, max(0, wave(at, 1, .85)) ** 10
    return Antic(body=(8 * peck, 0, 0), head=(32 * peck, 26 * wave(at, 2, .125) * (1 - peck), 0), tail=(0, 10 * wave(at, 5), 0),
                 **wings(4 + shrug * (30 + 20 * wave(at, 14))))


def bird_walk(at):
    return Antic(.04 * abs(wave(at, 1, .25)), (5, 7 * wave(at), 9 * wave(at, 1, .25)),
                 (8 * wave(at, 2), -7 * wave(at), -6 * wave(at, 1, .25)),
                 (0, 18 * wave(at), 0), leg_l=45 * wave(at), leg_r=-45 * wave(at), **wings(24 + 10 * wave(at, 2)))


def bird_jump(at):
    return Antic(body=(10, 0, 0), head=(-18, 0, 0), leg_l=35, leg_r=20, **wings(80 + 42 * wave(at)))


ASSETS = {'BlockAnimal_Clips': FrameClips(Toy(), {
    'BeastIdle': cycle(4, beast_idle), 'BeastWalk': cycle(.4, beast_walk), 'BeastJump': cycle(.4, beast_jump),
    'BirdIdle': cycle(4, bird_idle), 'BirdWalk': cycle(1 / 3, bird_walk), 'BirdJump': cycle(.2, bird_jump)})}
