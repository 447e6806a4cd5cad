#!/usr/bin/python3
"""The tomb and the voices in it.

Usage: tomb_sounds.py FOLDER [NAME...]
"""
import sys
from functools import partial

import numpy as np

from kit.synth import (AIR, BREAK, HIT, PINK, RATE, WORK, add_at, band, burst, echoes, finish, grains, mix, noise, sweep, times, variants,
                       whoosh, write_sounds)
from sounds import AH, EH, OH, OO, throat

FOLDER = 'tomb'

rattle = partial(throat, length=1.9, pitches=(46, 62, 55, 38), vowels=(AH, EH, AH, OH), rasp=1, level=-17)
curse = partial(throat, length=.7, pitches=(70, 130, 95, 55), vowels=(EH, AH, OO), rasp=1, level=-13)


def rumble(seed, length, level):
    """A throat of grinding stones."""
    rng = np.random.default_rng(seed)
    voice = throat(seed, length, (30, 48, 40, 26), (OO, OH, OO), .8, level)
    length = len(voice) / RATE
    return finish(mix(length, (0, 1, band(voice, 40, 700)), (0, .35, grains(length, rng, 60, .05, length / 3, 300, 2200, .04))), level, .2)


def bleeps(seed, count, pitch):
    rng = np.random.default_rng(seed)
    tones = [np.tanh(4 * sweep(.12, *pitch * rng.uniform(.6, 1.8, 2), .04, .004, .04)) for _ in range(count)]
    return finish(mix(count * .09 + .15, *((i * .09, 1, tone) for i, tone in enumerate(tones))), WORK)


def bite(seed):
    """A hiss, and the fangs meet after 0.2 s."""
    rng = np.random.default_rng(seed)
    return finish(mix(.55, (0, .6, burst(.3, rng, 3000, 9000, .1, .06)), (.19, 1, grains(.25, rng, 14, 0, .03, 900, 5000)),
                      (.2, .7, sweep(.15, 420, 110, .02, .001, .03))), HIT + 2)


def chitter(seed):
    rng = np.random.default_rng(seed)
    shiver = burst(.9, rng, 2200, 7500, .15, .25) * (times(.9) * rng.uniform(24, 34) % 1 < .4)
    return finish(echoes(mix(1.2, (0, 1, shiver), (0, .6, grains(1, rng, 30, 0, .35, 1200, 4000, .01))), rng, .06, .25, 5000, .12), HIT, .2)


def cave_in(seed):
    rng = np.random.default_rng(seed)
    return finish(mix(2.4, (0, 1, burst(2.4, rng, 40, 500, .02, .6, PINK)), (0, .8, grains(2.4, rng, 120, 0, .6, 250, 2500, .06))), BREAK,
                  .3)


def looped(samples, level):
    """The last second is blended into the first."""
    share = np.linspace(0, 1, RATE)
    samples[:RATE] = samples[:RATE] * np.sqrt(share) + samples[-RATE:] * np.sqrt(1 - share)
    return samples[:-RATE] / samples.std() * 10 ** (level / 20)


def lava(seed, length=7):
    """Thick bubbles over a low roar."""
    rng = np.random.default_rng(seed)
    result = band(noise(length, rng, PINK), 40, 380)
    for start in rng.uniform(0, length, 26):
        pitch = rng.uniform(70, 190)
        add_at(result, start, .3 * sweep(.25, pitch, pitch * 2.2, .12, .02, .05))
    return looped(result, AIR + 10)


def sizzle(seed, length=3):
    rng = np.random.default_rng(seed)
    return looped(mix(length, (0, .5, band(noise(length, rng), 2000, 8000)), (0, 1, grains(length, rng, 160, 0, length, 800, 5000))), -24)


def halls(seed, length=17):
    """A draught that hums in the passages, and sand that trickles."""
    rng, t = np.random.default_rng(seed), times(length)
    drone = sum(np.sin(2 * np.pi * tone * t) * (1 + np.sin(2 * np.pi * t * turns / 16)) for tone, turns in ((73.5, 1), (110, 2), (156, 3)))
    gusts = [(start, .7, whoosh(5, rng, 180, 260, 390)) for start in (.5, 6, 11)]
    sand = [(start, .07, grains(2, rng, 90, 0, .6, 2500, 7000, .01)) for start in (4, 12.5)]
    return looped(mix(length, (0, .3, drone), (0, .4, band(noise(length, rng, PINK), 60, 500)), *gusts, *sand), AIR + 4)


ASSETS = {
    'SpiderBit': partial(bite, 1), **variants('Monster_Chitter', chitter, 2, 2),
    **variants('Mummy_Rattle', rattle, 3, 11), **variants('Mummy_Curse', curse, 2, 21),
    **variants('Elemental_Rumble', partial(rumble, length=2, level=-16), 2, 31), 'Elemental_Roar': partial(rumble, 35, .9, -12),
    **variants('Robot_Chatter', partial(bleeps, count=5, pitch=900), 2, 41), 'Robot_Alarm': partial(bleeps, 45, 3, 380),
    'Cave_In': partial(cave_in, 51), 'Lava_Bubbles': partial(lava, 52), 'Lava_Burn': partial(sizzle, 53),
    'Ambience_Tomb': partial(halls, 54),
}

if __name__ == '__main__':
    write_sounds(ASSETS, *sys.argv[1:])
