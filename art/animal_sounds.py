#!/usr/bin/python3
"""The voices and steps of animals, and the tile that cracks under them.

Usage: animal_sounds.py FOLDER [NAME...]
A voice is a buzz that follows a tune, heard through the resonances of a throat.
"""
import sys
from functools import partial

import numpy as np

from kit.synth import BREAK, HIT, RATE, STEP, WORK, band, burst, drive, finish, grains, mix, modes, noise, sweep, times, write_sounds

FOLDER = 'animals'


def curve(length, *values):
    """Through values at even distances."""
    return np.interp(times(length), np.linspace(0, length, len(values)), values)


def voice(length, rng, tune, swell, resonances, rough=0.0, breath=.2, tremble=(0, 0)):
    """tune: hertz.  swell: loudness.  rough: how unsteady the pitch is.  tremble: rate and depth of a shake in both."""
    shake = np.sin(2 * np.pi * tremble[0] * times(length)) * tremble[1] * curve(length, .2, 1, 1, 1)
    jitter = band(noise(length, rng), 15, 120)
    phase = np.cumsum(curve(length, *tune) * (1 + shake * .2 + rough * jitter / jitter.std())) / RATE
    buzz = (2 * (phase % 1) - 1) * (1 + min(1, rough * 6) * .6 * np.sin(np.pi * phase)) + breath * 3 * noise(length, rng)
    heard = sum(gain * band(band(buzz, centre * .8, centre * 1.25), centre * .8, centre * 1.25) for centre, gain in resonances)
    return heard / np.abs(heard).max() * curve(length, *swell) * (1 + shake)


def whinny(seed, length, tune):
    rng = np.random.default_rng(seed)
    swell, throat = (0, 1, 1, .9, .7, .6, .4, 0), ((700, 1), (1400, 1), (2500, .7))
    return finish(mix(length, (0, 1, voice(length, rng, tune, swell, throat, .015, .15, (10.5, .7))),
                      (0, .4, voice(length, rng, [pitch * .37 for pitch in tune], swell, throat, .04, .1, (10.5, .8)))), HIT)


def snort(seed):
    """Air through fluttering nostrils."""
    return finish(voice(.7, np.random.default_rng(seed), (44, 36, 28), (0, 1, .8, .5, .2, 0), ((350, 1), (900, .6), (2200, .3)), .05, .4,
                        (30, .9)), STEP)


def roar(seed, length, tune, level, brightness):
    throat = ((200, 1), (480, 1), (1000, brightness), (2300, brightness / 2))
    return finish(drive(voice(length, np.random.default_rng(seed), tune, (0, .8, 1, .9, .7, .4, 0), throat, .12, .22, (27, .45)), 2), level)


def hoof(seed):
    rng = np.random.default_rng(seed)
    pitch = rng.uniform(.85, 1.2)
    clop = mix(.12, (0, 1, modes(.12, (520 * pitch, 1, .012), (1130 * pitch, .5, .007))), (0, .8, sweep(.12, 190, 80, .015, .001, .025)),
               (0, .4, burst(.1, rng, 400, 3000, .001, .02)))
    return finish(mix(.22, (0, 1, clop), (rng.uniform(.03, .05), .6, clop)), STEP)


def crack(seed):
    rng = np.random.default_rng(seed)
    return finish(mix(.9, (0, 1, burst(.1, rng, 500, 4000, .001, .015)), (0, .7, sweep(.4, 160, 60, .04, .002, .1)),
                      (0, .5, grains(.9, rng, 40, .04, .25, 600, 3500))), WORK)


ASSETS = {
    'Horse_Whinny': partial(whinny, 1, 1.5, (700, 1150, 1100, 950, 760, 560, 380)),
    'Horse_Squeal': partial(whinny, 2, .7, (900, 1350, 1200, 800)),
    'Horse_Snort': partial(snort, 3), 'Hoof1': partial(hoof, 4), 'Hoof2': partial(hoof, 5), 'Hoof3': partial(hoof, 6),
    'Tiger_Roar': partial(roar, 7, 1.7, (85, 150, 165, 130, 95, 60), BREAK, .6),
    'Tiger_Snarl': partial(roar, 8, .8, (110, 190, 160, 90), HIT, 1),
    'Tiger_Growl': partial(roar, 9, 1.6, (42, 55, 50, 58, 40), WORK, .25),
    'Tiger_Yowl': partial(roar, 10, .6, (240, 330, 260, 130), HIT, 1),
    'Tile_Crack': partial(crack, 11),
}

if __name__ == '__main__':
    write_sounds(ASSETS, *sys.argv[1:])
