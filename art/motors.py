#!/usr/bin/python3
"""The sounds of vehicles.

Usage: motors.py FOLDER [NAME...]
Engines are played from a fifth of their pitch to five times it, and backwards: they are made for 3 m/s, and their
overtones fall evenly, so that no resonance wanders with the speed.  Lower ones than 90 Hz would only move air when it
idles.  Loops have no seam.
"""
import sys
from functools import partial

import numpy as np

from kit.synth import (BLAST, BREAK, HIT, PINK, RATE, WORK, add_at, burst, drive, echoes, envelope, finish, grains, loudness, mix, modes,
                       sweep, times, write_sounds)

FOLDER = 'vehicles'


def looped(samples, low, high, slope=0):
    """Filtered in one turn, so that the end runs into the beginning; `slope` -1 falls by 6 dB an octave.  Its power is 1."""
    frequencies = np.fft.rfftfreq(len(samples), 1 / RATE) + 1e-6
    gain = np.maximum(frequencies, low) ** slope / np.sqrt(1 + (frequencies / high) ** 4) / np.sqrt(1 + (low / frequencies) ** 4)
    result = np.fft.irfft(np.fft.rfft(samples) * gain, len(samples))
    return result / result.std()


def beats(length, rng, rate, pattern, unsteady):
    """Single samples, `rate` a second, as strong as the repeating pattern says."""
    count, result = round(length * rate), np.zeros(int(length * RATE))
    for i in range(count):
        place = (i + .5 + rng.normal(0, unsteady / 8)) / count
        result[int(place * len(result)) % len(result)] = pattern[i % len(pattern)] * (1 + rng.normal(0, unsteady))
    return result


def ringing(strokes, response):
    """Each stroke sounds as the response does; what rings past the end is heard at the beginning."""
    return np.fft.irfft(np.fft.rfft(strokes) * np.fft.rfft(response, len(strokes)), len(strokes))


def level_loop(samples, level):
    return .7 * np.tanh(samples * 10 ** ((level - loudness(samples)) / 20) / .7)


def engine(seed, rate, cylinders, knock, links=0):
    """Strokes, the puff of each, and rumble.  knock: how hard a diesel rattles.  links: clanks of a track in a second."""
    rng, length = np.random.default_rng(seed), 3
    strokes = beats(length, rng, rate, cylinders, .1)
    hiss = rng.standard_normal(len(strokes))
    puffs = hiss * ringing(strokes, envelope(.05, .002, .3 / rate))
    result = looped(strokes, 90, 700, -.55) + knock * looped(puffs, 250, 1500, -.4) + .2 * looped(hiss, 90, 300, -.5)
    if links:
        clank = modes(.12, (310, 1, .02), (545, .8, .016), (890, .6, .012), (1430, .3, .008))
        result += .35 * looped(ringing(beats(length, rng, links, (1, .55), .3), clank), 150, 2500)
    return level_loop(result, WORK - 5)


def turret_motor(seed):
    """An electric whine over grinding teeth."""
    rng, t = np.random.default_rng(seed), times(2)
    phase = 2 * np.pi * 210 * t + 1.2 * np.sin(2 * np.pi * 3 * t)
    whine = np.sin(phase) + .5 * np.sin(2 * phase) + .3 * np.sin(3 * phase) + .12 * np.sin(7 * phase)
    teeth = ringing(beats(2, rng, 36, (1, .7, .8), .2), modes(.04, (420, 1, .006), (960, .6, .004)))
    return level_loop(whine + .6 * looped(teeth, 100, 3000) + .3 * looped(rng.standard_normal(len(t)), 80, 900), WORK - 5)


def jammer_hum(seed):
    """Two mains tones that beat against each other, and a crackle."""
    rng, t = np.random.default_rng(seed), times(3)
    tones = sum(np.sin(2 * np.pi * pitch * k * t) / k for pitch in (55, 56) for k in (1, 2, 3, 5, 7, 9))
    return level_loop(tones + .12 * looped(beats(3, rng, 110, (1, .2), .8), 1500, 6000), WORK)


def siren():
    """Up and down in 3.14 s, which is two flashes of each lamp."""
    t = times(3.14)
    pitch = 620 + 640 * (.5 - .5 * np.cos(2 * np.pi * t / 3.14)) ** .7
    turns = np.cumsum(pitch) / RATE
    phase = 2 * np.pi * turns * round(turns[-1]) / turns[-1]
    return level_loop(np.sin(phase) + .18 * np.sin(2 * phase) + .28 * np.sin(3 * phase) + .08 * np.sin(5 * phase), HIT - 7)


def tank_shot(seed):
    """Crack and a deep boom; then the breech opens and the case falls."""
    rng, length = np.random.default_rng(seed), 2.4
    bang = drive(mix(length, (0, 1, burst(.1, rng, 600, 9000, .0003, .014)), (0, .6, sweep(1.2, 190, 44, .05, .001, .22)),
                     (0, 1.2, burst(1.2, rng, 110, 3200, .001, .11, PINK))), 4)
    breech = modes(.3, (240, 1, .04), (610, .8, .03), (1370, .5, .02))
    case = modes(.5, (470, 1, .1), (1130, .7, .08), (2050, .4, .05))
    everything = mix(length, (0, 1, bang), (.02, .3, burst(length, rng, 45, 500, .04, .55, PINK)), (.55, .12, breech), (.78, .07, case))
    return finish(echoes(everything, rng, .12, .7, 1500, .08), BLAST, fade=.5)


def sheet_metal(length, rng, low, high, decay):
    """A panel that is struck: many tones without order."""
    tones = np.exp(rng.uniform(np.log(low), np.log(high), 22))
    return modes(length, *((tone, rng.uniform(.3, 1), decay * rng.uniform(.4, 1) * (low / tone) ** .4) for tone in tones))


def crash(seed):
    """A thud, panels that buckle, and small things that fall."""
    rng, length = np.random.default_rng(seed), .9
    buckling = np.zeros(int(length * RATE))
    for i in range(6):
        add_at(buckling, i * .03 + rng.uniform(0, .02), sheet_metal(.4, rng, 170, 2600, .07) * .72 ** i)
    blow = drive(mix(length, (0, .8, sweep(.4, 130, 55, .03, .002, .07)), (0, 1, buckling),
                     (0, .7, burst(.3, rng, 300, 5000, .001, .05, PINK))), 2)
    return finish(mix(length, (0, 1, blow), (0, .14, grains(length, rng, 30, .12, .22, 2500, 8000))), BREAK - 2, fade=.2)


def tyre_burst(seed):
    """A pop, and air that leaves through flapping rubber."""
    rng, length = np.random.default_rng(seed), 1.3
    t = times(length)
    air = burst(length, rng, 1500, 7500, .01, .35) * (1 + .5 * np.sin(2 * np.pi * (34 * t - 9 * t * t)))
    pop = drive(mix(.3, (0, 1, burst(.1, rng, 250, 5000, .0003, .014)), (0, .9, sweep(.3, 260, 80, .015, .001, .045))), 3)
    return finish(mix(length, (0, 1, pop), (.02, .25, air)), BREAK, fade=.3)


def knocked_pole(seed):
    """A steel tube that is hit and torn from its bolts."""
    rng, length = np.random.default_rng(seed), 1.4
    tube = modes(length, (164, .7, .3), (167, .5, .35), (452, 1, .25), (886, .8, .18), (1465, .5, .12), (2190, .3, .07))
    return finish(mix(length, (0, 1, tube), (0, .8, sheet_metal(.3, rng, 300, 3500, .04)), (0, .6, sweep(.2, 140, 60, .02, .001, .04)),
                      (0, .15, grains(length, rng, 18, .05, .12, 1200, 5000))), BREAK - 2, fade=.3)


ASSETS = {
    'Engine_Car': partial(engine, 1, 32, (1, .8, .92, .72), .3), 'Engine_Truck': partial(engine, 2, 26, (1, .7, .9, .65, .95, .75), .55),
    'Engine_Tank': partial(engine, 3, 36, (1, .6, .85, .9, .55, .8), .6, links=14),
    'Tank_Shot': partial(tank_shot, 4), 'Tank_Turret': partial(turret_motor, 5), 'Jammer_Hum': partial(jammer_hum, 9),

    # Named as the game asks for them.
    'CarHitCar': partial(crash, 6), 'TireExplode': partial(tyre_burst, 7), 'SirenPolice': siren,
    'KnockTrafficLamp': partial(knocked_pole, 8),
}

if __name__ == '__main__':
    write_sounds(ASSETS, *sys.argv[1:])
