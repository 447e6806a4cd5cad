#!/usr/bin/python3
"""The voices of the armoury.  No two guns share a shot.

Usage: gun_sounds.py FOLDER [NAME...]
"""
import sys
from functools import partial

import numpy as np

from kit.synth import (HIT, PINK, RATE, SHOT, WORK, band, burst, drive, echoes, envelope, finish, grains, mix, modes, noise, sweep, times,
                       whoosh, write_sounds)
from sounds import shot

FOLDER = 'weapons'


# ---------------------------------------------------------------- powder
def powder_shot(seed, pitch, weight, tail, power, clatter=None, length=.9):
    """A shot.  pitch: 1 is the service rifle's.  weight: how long its bang lasts, likewise.  tail: seconds in which its roll dies
    away.  power: how overloaded it sounds.  clatter: (time, gain, frequency, decay) of what rings in the gun."""
    bang = shot(seed, (1100 * pitch, min(14000, 9000 * pitch), .0075 * weight), (420 * pitch, 95 * pitch, .026 * weight),
                (260 * pitch, 2600 * pitch, .034 * weight), (160 * pitch, 1900 * pitch, tail, min(.4, tail)), power, length)
    if not clatter:
        return bang
    start, gain, frequency, decay = clatter
    steel = modes(.5, (frequency, 1, decay), (frequency * 1.58, .6, decay * .7), (frequency * 2.71, .35, decay * .5))
    return finish(mix(length, (0, 1, bang), (start, gain, steel)), SHOT, .2)


def hushed(seed):
    """Through a silencer: a cough, and the bolt is louder than the powder."""
    rng, length = np.random.default_rng(seed), .5
    cough = mix(.2, (0, 1, burst(.15, rng, 500, 2600, .002, .016)), (0, .6, sweep(.12, 520, 170, .012, .001, .016)),
                (0, .4, burst(.12, rng, 3000, 8000, .004, .022)))
    bolt = modes(.1, (1480, .8, .008), (2870, .6, .006))
    return finish(echoes(mix(length, (0, 1, cough), (.030, .5, bolt)), rng, .04, .1, 2000, .04), SHOT - 4, .1)


def horned_shot(seed):
    """A deep boom that ends in a howl."""
    t = times(1.2)
    phase = 2 * np.pi * np.cumsum(150 + 70 * np.exp(-t / .3) + 3 * np.sin(2 * np.pi * 6 * t)) / RATE
    howl = sum(np.sin(phase * k) / k for k in range(1, 7)) * envelope(1.2, .08, .28)
    return finish(mix(1.2, (0, 1, powder_shot(seed, .72, 1.7, .26, 3, length=1.2)), (.03, .48, howl)), SHOT, .3)


# ---------------------------------------------------------------- energy
def buzz(length, start, end, speed, wobble, depth):
    """A falling tone that another one, `wobble` times as high, shakes."""
    phase = 2 * np.pi * np.cumsum(end + (start - end) * np.exp(-times(length) / speed)) / RATE
    return np.sin(phase + depth * np.sin(phase * wobble))


def blaster_shot(seed):
    """A bright twang that falls fast."""
    rng, length = np.random.default_rng(seed), .6
    twang = buzz(.35, 3400, 330, .040, 1.5, 1.1) * envelope(.35, .001, .070)
    return finish(echoes(mix(length, (0, 1, twang), (0, .4, burst(.02, rng, 2000, 9000, .0003, .004)),
                             (0, .4, sweep(.1, 300, 110, .02, .001, .025))), rng, .05, .2, 3000, .07), SHOT - 2, .15)


def plasma_shot(seed):
    """A deep wet throb, and sizzling after it."""
    rng, length = np.random.default_rng(seed), .9
    throb = buzz(.6, 620, 105, .070, .5, 3) * envelope(.6, .006, .15) * (1 + .5 * np.sin(2 * np.pi * 27 * times(.6)))
    sizzle = grains(length, rng, 120, .03, .18, 2500, 8000, .005)
    return finish(echoes(mix(length, (0, 1, drive(throb, 2)), (0, .5, whoosh(.25, rng, 300, 700, 1500, .15)), (0, .2, sizzle)),
                         rng, .06, .25, 1600, .07), SHOT - 1, .2)


def laser_shot(seed):
    """A thin steady hum: ten of them a second melt into one beam."""
    rng, length = np.random.default_rng(seed), .24
    shape = np.minimum(1, times(length) / .006) * np.clip((length - times(length)) / .15, 0, 1) ** 2
    hum = (buzz(length, 1900, 1560, .012, 2.01, .7) + .6 * buzz(length, 200, 195, .1, 2, 2)) * shape
    return finish(mix(length, (0, 1, hum), (0, .15, band(noise(length, rng), 5000, 11000) * shape)), SHOT - 7)


def rocket_shot(seed):
    """A thump, then the motor hisses away."""
    rng, length = np.random.default_rng(seed), 1.2
    thump = drive(mix(.3, (0, 1, sweep(.3, 210, 55, .03, .002, .06)), (0, .8, burst(.2, rng, 150, 1500, .001, .035))), 2.5)
    motor = burst(length, rng, 1400, 6500, .04, .16) + 1.3 * burst(length, rng, 300, 1700, .10, .34, PINK)
    return finish(mix(length, (0, 1, thump), (.02, .85, motor), (0, .2, grains(length, rng, 70, .05, .3, 700, 3000, .01))), SHOT, .3)


def rail_shot(seed):
    """A whip's crack, and the rails sing on."""
    rng, length = np.random.default_rng(seed), 1.2
    crack = drive(mix(.3, (0, 1, burst(.1, rng, 2000, 13000, .0002, .012)), (0, .8, sweep(.3, 900, 60, .02, .0005, .06))), 3)
    song = buzz(length, 5200, 880, .09, 1.41, 1.4) * envelope(length, .002, .24)
    return finish(echoes(mix(length, (0, 1, crack), (0, .45, song)), rng, .07, .35, 4000, .08), SHOT, .3)


def cell(seed, going_in):
    """A latch and a whine, which rises when the cell goes in and sinks when it comes out."""
    rng, length = np.random.default_rng(seed), .5
    latch = mix(.1, (0, 1, modes(.1, (520, .8, .014), (1460, .6, .009))), (0, .5, burst(.02, rng, 1500, 7000, .0003, .003)))
    whine = buzz(.36, *((400, 2100) if going_in else (1700, 240)), .14, 2, .4) * np.hanning(int(.36 * RATE))
    return finish(mix(length, (.10 * going_in, 1, latch), (.02 + .11 * going_in, .35, whine)), WORK)


def scorch(seed, pitch):
    """Where a charge of energy lands."""
    rng, length = np.random.default_rng(seed), .45
    pop = buzz(.15, 900 * pitch, 160 * pitch, .02, .7, 2) * envelope(.15, .001, .03)
    return finish(mix(length, (0, 1, pop), (0, .6, burst(length, rng, 2500, 9000, .004, .09)),
                      (0, .4, grains(length, rng, 40, .01, .1, 2000, 7000, .004))), HIT - 2, .1)


# ---------------------------------------------------------------- taking things in hand
def draw_blade(seed, pitch):
    """Steel slides out of its sheath and rings."""
    rng, length = np.random.default_rng(seed), .8
    steel = modes(.6, (2140 * pitch, 1, .16), (3390 * pitch, .7, .12), (5260 * pitch, .4, .08))
    return finish(mix(length, (0, .8, whoosh(.28, rng, 2200 * pitch, 3800 * pitch, 6400 * pitch, .75)), (.20, .7, steel)), WORK - 3, .15)


def heft(seed, pitch, ringing):
    """A handle slaps into the palm.  ringing: seconds for which its head answers."""
    rng, length = np.random.default_rng(seed), .6
    slap = mix(.15, (0, 1, modes(.15, (230 * pitch, 1, .020), (510 * pitch, .6, .012))), (0, .6, burst(.04, rng, 500, 3000, .001, .008)))
    head = modes(.4, (870 * pitch, 1, ringing), (1960 * pitch, .6, ringing * .7))
    return finish(mix(length, (0, .4, whoosh(.22, rng, 200, 420, 800)), (.18, 1, slap), (.18, .35, head)), WORK - 2, .1)


ASSETS = {
    'WP_Makarov_Shot': partial(powder_shot, 11, 1.75, .42, .06, 1.6, length=.6),
    'WP_Glock_Shot': partial(powder_shot, 12, 1.10, .60, .09, 3.6, (.034, .50, 3100, .012), .7),
    'WP_MP40_Shot': partial(powder_shot, 13, .74, .60, .07, 1.4, (.060, .70, 900, .022), .7),
    'WP_Thompson_Shot': partial(powder_shot, 14, .56, 1.15, .13, 3.2, (.040, .20, 540, .018), .8),
    'WP_PPSH_Shot': partial(powder_shot, 15, 1.55, .80, .16, 5.0, (.004, .60, 1750, .060), .7),
    'WP_Uzi_Shot': partial(powder_shot, 16, 1.02, .40, .05, 2.6, (.026, .40, 1250, .008), .5),
    'WP_MP5_Shot': partial(hushed, 17),
    'WP_M4A1_Shot': partial(powder_shot, 18, 1.28, .90, .14, 2.8, (.020, .09, 1180, .070)),
    'WP_LE6920_Shot': partial(powder_shot, 19, 1.50, 1.20, .22, 1.7),
    'WP_G36_Shot': partial(powder_shot, 20, .92, .62, .11, 4.4, (.036, .24, 380, .014)),
    'WP_ScarH_Shot': partial(powder_shot, 21, .54, 1.90, .15, 5.0, (.030, .35, 440, .040), 1.1),
    'WP_M1_Shot': partial(powder_shot, 22, .84, 1.45, .27, 2.0, (.085, .42, 2480, .110), 1.2),
    'WP_M1_Sniper_Shot': partial(powder_shot, 23, .70, 1.35, .36, 1.7, (.085, .15, 1900, .080), 1.2),
    'WP_ScarH_Sniper_Shot': partial(powder_shot, 24, .78, 1.15, .17, 5.0, (.060, .55, 690, .050), 1.1),
    'WP_G28_Sniper_Shot': partial(powder_shot, 25, 1.30, 1.55, .24, 4.2, (.070, .40, 1420, .020), 1.2),
    'WP_AWP_Sniper_Shot': partial(powder_shot, 26, 1.00, 2.60, .40, 4.6, length=1.2),
    'WP_Ksvk_Sniper_Shot': partial(powder_shot, 27, .46, 3.00, .46, 5.5, (.010, .12, 310, .120), 1.2),
    'WP_Horned_Sniper_Shot': partial(horned_shot, 28), 'WP_SciFi_Sniper_Shot': partial(rail_shot, 29),
    'WP_SciFiGun_Shot': partial(blaster_shot, 30), 'WP_SciFiBluePlasmaGun_Shot': partial(plasma_shot, 31),
    'WP_SciFiLaserGun_Shot': partial(laser_shot, 32), 'WP_SciFiRocketLauncher_Shot': partial(rocket_shot, 33),
    'Cell_Out': partial(cell, 34, False), 'Cell_In': partial(cell, 35, True),
    'Scorch_Blaster': partial(scorch, 36, 1.6), 'Scorch_Plasma': partial(scorch, 37, .7),

    'WP_ShortSword_Draw': partial(draw_blade, 41, 1.25), 'WP_BocoSword_Draw': partial(draw_blade, 42, .66),
    'WP_LongSword_Draw': partial(draw_blade, 43, .86), 'WP_Saber_Draw': partial(draw_blade, 44, 1.5),
    'WP_MummySickle_Draw': partial(draw_blade, 45, .48),
    'WP_FireAxe_Draw': partial(heft, 46, 1, .03), 'WP_DoubleAxe_Draw': partial(heft, 47, .8, .14),
    'WP_IceAxe_Draw': partial(heft, 48, 2.1, .05), 'WP_Crowbar_Draw': partial(heft, 49, 1.45, .18),
    'WP_SledgeHammer_Draw': partial(heft, 50, .58, .02), 'WP_BaseballBat_Draw': partial(heft, 51, 1.3, .008),
}

if __name__ == '__main__':
    write_sounds(ASSETS, *sys.argv[1:])
