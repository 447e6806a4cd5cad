#!/usr/bin/python3
"""What one hears in the town's interiors.

Usage: indoor_sounds.py FOLDER [NAME...]
"""
import sys

import numpy as np

from ambiences import Loop, call, series
from kit.synth import add_at, burst, modes, times, write_sounds

FOLDER = 'ambience'


def room(seed, length):
    loop = Loop(seed, length)
    loop.air(140, .7, .8)
    loop.air(700, .9, .12)
    return loop


def every(loop, seconds, make, gain):
    for i in range(round(loop.length / seconds)):
        sound = make(i)
        add_at(loop.samples, i * seconds, sound / np.abs(sound).max() * gain)


def chime(*pitches):
    return series([modes(1.2, (pitch, 1, .3), (pitch * 2, .2, .15)) for pitch in pitches], .45)


def note(semitones, length):
    """Hollow, as from a small loudspeaker."""
    t, pitch = times(length), 220 * 2 ** (semitones / 12)
    return sum(np.sin(2 * np.pi * pitch * n * t) / n for n in (1, 3, 5)) * np.minimum(t * 300, 1) * (1 - t / length)


def hospital():
    loop = room(501, 18)
    every(loop, 1.125, lambda _: call(.09, 960, 0), .7)
    loop.scatter(1, lambda _: chime(659, 523), 2.5, far=True)
    return loop.done(louder=-4)


def gun_shop():
    """The fan of the range."""
    loop = room(502, 8)
    loop.air(310, .15, .5 + .15 * np.sin(2 * np.pi * 7 * loop.t))
    return loop.done(louder=-4)


def shop():
    """Chillers, and the till."""
    loop = room(503, 16)
    loop.air(100, .01, .5)
    loop.scatter(5, lambda rng: series([call(.07, 1760, 0)] * rng.integers(1, 4), .7), 1.5)
    loop.scatter(3, lambda rng: burst(.4, rng, 1500, 6000, .08, .12), 1, far=True)
    return loop.done(louder=-4)


def library():
    """The tall clock, and pages."""
    loop = room(504, 16)
    every(loop, 1, lambda i: modes(.2, (900 + i % 2 * 170, 1, .012), (2100, .4, .006)), 3.5)
    loop.scatter(3, lambda rng: burst(.5, rng, 1800, 7000, .15, .1), 1.2, far=True)
    return loop.done(louder=-7)


def gaming_hall():
    """One machine's tune, and the others' bleeps."""
    loop, roots = room(505, 19.2), (0, -4, 3, -2)
    chords = (0, 3, 7, 12), (0, 4, 7, 12), (0, 4, 7, 12), (0, 4, 7, 12)
    every(loop, .3, lambda i: note(roots[i // 8 % 4] - 12 + i % 2 * 12, .24), 2.4)
    every(loop, .15, lambda i: note(12 + roots[i // 16 % 4] + chords[i // 16 % 4][(0, 2, 1, 3, 2, 1, 3, 2)[i % 8]], .13), 1.1)
    loop.scatter(14, lambda rng: call(rng.uniform(.1, .3), rng.uniform(900, 2200), rng.choice([.7, -.6]), 3), 1.6, far=True)
    loop.scatter(4, lambda rng: series([note(step, .07) for step in (19, 24, 27, 31)], .07), 1.8, far=True)
    return loop.done()


ASSETS = {'Ambience_Hospital': hospital, 'Ambience_GunShop': gun_shop, 'Ambience_Shop': shop, 'Ambience_Library': library,
          'Ambience_GamingHall': gaming_hall}

if __name__ == '__main__':
    write_sounds(ASSETS, *sys.argv[1:])
